// needs: game
// The story of Quorin played by itself, from the old wanderer on: somebody stands on a map, is asked, answered, perhaps
// fought, and comes home.

#include <numeric>
#include <set>

#include "items/shop.h"
#include "items/sources.h"
#include "record/growth.h"
#include "screen/sound.h"
#include "story/news.h"
#include "tables/items.h"
#include "tables/quests.h"
#include "tables/species.h"
#include "talk/lacks.h"
#include "travel.h"
#include "world/fishing.h"
#include "world/gathering.h"

namespace {

using Giver = obj_Zuvo_QUEST_NPC;

// Plays the story by visiting maps, talking and fighting through the helpers of Travel. The three
// long parts share one save and have to run in their order: each starts from the quests, maps and
// residents that the one before has left behind.
class Journey : public Travel {
 protected:
  // This hides the talk() of Travel that takes a kind of character. For anybody who is not a quest
  // giver, call Travel::talk by its full name.
  void talk(double giver, Choices choices = {}) { Travel::talk("obj_Zuvo_QUEST_NPC", giver, choices); }
  // Somebody who lives there has news.
  void hear(int map, double resident, std::string_view kind = "obj_Zuvo_NPC") {
    visit(map);
    Travel::talk(kind, resident);
  }
  // Whoever lives there and has something new to say, until nothing more comes of it; what they need is in the bag.
  void hearNews(int map) {
    // Any step in a quest changes this sum, so comparing two readings tells whether a round of
    // talks has led to anything.
    const auto progress = [] {
      return std::accumulate(std::begin(global.quest), std::end(global.quest), 0.) +
             std::accumulate(std::begin(global.quest_finished), std::end(global.quest_finished), 0.);
    };
    // The sum is not below 0, so -1 makes sure of a first round. After that the rounds go on until
    // one of them changes nothing, since one resident's news may give another something to say.
    for (double before = -1; before != progress();) {
      before = progress();
      visit(map);
      // Made anew for each round. Within a round nobody is addressed twice, or somebody whose
      // balloon stays up would hold the loop forever.
      std::set<double> heard;
      while (const Character* next = withNews(heard)) {
        heard.insert(next->ID);
        ASSERT_NO_FATAL_FAILURE(address(*next));
        while (shownLine()) {
          if (shownLine()->IsAsking) frames(readingPause);
          // A question is answered with the upper choice at 268; any other line is tapped away at
          // 240. A question is given its reading pause first.
          tap(269, shownLine()->IsAsking ? 268 : 240), frames(1);
        }
        // The last word may lead to another room. The next resident can be looked for when that
        // change is over.
        ASSERT_TRUE(until([] { return mayTalk() && !exists<obj_Transition>(); }));
      }
    }
  }
  void hearMerchants(int map) {
    visit(map);
    // Eight visits of a merchant in a row. The tap leaves his counter, and the second read() takes
    // in what he says on parting.
    for (int merchants = 8; merchants > 0; merchants--) {
      ASSERT_NO_FATAL_FAILURE(address(merchantComes()));
      read();
      tap(462, 259);
      read();
    }
  }
  void meet(int map, double giver, Choices choices = {}) {
    visit(map);
    ASSERT_NO_FATAL_FAILURE(talk(giver, choices));
  }
  bool stands(double giver) { return person<Giver>(giver); }

  void loseAndWin(double giver, Choices again = {upper}) {
    // The talk before this call must already have led to a fight. It is lost first, to show that
    // the giver stays and can be challenged again, and then won, after which he leaves.
    ASSERT_NO_FATAL_FAILURE(fight(false));
    read();
    ASSERT_TRUE(stands(giver)) << "whoever has won waits for another fight";
    ASSERT_NO_FATAL_FAILURE(talk(giver, again));
    ASSERT_NO_FATAL_FAILURE(fight(true));
    read();
    EXPECT_FALSE(stands(giver));
  }

  // Who is met where, and how many live in the city then.
  enum Mood { peace, war };
  // One step towards a full city. A stop whose after is 0 is a step on the way, such as hearing
  // what somebody wants, and checks no count.
  struct Stop {
    int map;
    double giver;
    Choices choices = {};
    Mood mood = peace;
    int after = 0;
  };
  void welcome(const std::vector<Stop>& stops) {
    for (const Stop& stop : stops) {
      SCOPED_TRACE(testing::Message() << "giver " << stop.giver);
      ASSERT_NO_FATAL_FAILURE(meet(stop.map, stop.giver, stop.choices));
      if (stop.mood == war) {
        ASSERT_NO_FATAL_FAILURE(fight(true));
      }
      read();
      // The giver may well still stand there after such a stop, so neither his leaving nor the
      // news in the city is checked.
      if (stop.after == 0) continue;
      ASSERT_EQ(global.City_NPC_count, stop.after);
      EXPECT_FALSE(stands(stop.giver));
      // The news is heard after each newcomer, so that whatever his arrival has set going in the
      // city is dealt with before the next stop.
      ASSERT_NO_FATAL_FAILURE(hearNews(bralkenCity));
    }
  }

  void theVillageFills();
  void theFriend();
  void theCityFills();

 private:
  const Character* withNews(const std::set<double>& heard) {
    // A quest giver may show the same balloon but is left out, because the tests talk to givers
    // with answers of their own.
    for (const Character& one : all<Character>())
      if (one.balloon() == Character::news && !one.is("obj_Zuvo_QUEST_NPC") && !heard.contains(one.ID)) return &one;
    return nullptr;
  }
};

}  // namespace

void Journey::theVillageFills() {
  // 60e6 make a minute, so this is half an hour of play.
  global.TimePlayed = 30 * 60e6;
  PLAY(meet(villageOfOstrevel, 1, {lower}));  // other things to do
  PLAY(talk(1, {upper}));
  // Saying yes is enough to be taken there; the test does not travel itself.
  ASSERT_TRUE(arrive(logInVillage));
  EXPECT_FALSE(loudspeaker().playing(audio::number("BGM_Ostrevel"))) << "two tunes at once";
  EXPECT_EQ(global.MapUnlocked[logInVillage], 1);
  frames(1);
  read();
  EXPECT_EQ(global.quest_finished[1], 1);

  PLAY(meet(villageOfOstrevel, 4));
  PLAY(hear(logInVillage, 7));
  PLAY(meet(villageOfOstrevel, 2));
  EXPECT_EQ(global.NPC_count, 2);

  PLAY(meet(dinaPlains, 3));
  PLAY(talk(3));
  PLAY(meet(villageOfOstrevel, 3.5, {lower}));
  PLAY(talk(3.5, {upper}));
  PLAY(loseAndWin(3.5));
  // The two sisters come together, which takes the count from 2 to 4.
  EXPECT_EQ(global.NPC_count, 4);
  EXPECT_FALSE(stands(3.1) || stands(3.2)) << "sisters leave together, and the bully has run";

  // Wins are written down instead of being fought for, as the medal is below. The fights that
  // belong to the story itself are still played.
  global.EnemiesDefeated = 150;
  PLAY(meet(dinaPlains, 5, {upper}));
  PLAY(loseAndWin(5));
  global.medal[14] = 1;
  PLAY(meet(dinaPlains, 6));
  PLAY(meet(jaggedRocks, 7, {lower, upper, lower}));  // granite is harsh, indeed
  // The first answers end the talk without a step forward. The giver has to stay and ask again,
  // and only the longer row of answers brings the quest to 1.
  EXPECT_EQ(global.quest[9], 0);
  PLAY(talk(7, {lower, upper, upper, lower, upper, lower}));
  EXPECT_EQ(global.quest[9], 1);

  PLAY(meet(bootJungle, 8));
  // Three have to be found in three places. After the first of them the giver is asked too early,
  // and he must neither be satisfied nor leave.
  PLAY(meet(dinaPlains, 8.1));
  PLAY(meet(bootJungle, 8, {upper}));  // not all of them yet
  EXPECT_TRUE(stands(8));
  PLAY(meet(clearOasis, 8.2));
  PLAY(meet(jaggedRocks, 8.3));
  PLAY(meet(bootJungle, 8, {upper}));
  EXPECT_EQ(global.NPC_count, 8);

  PLAY(meet(sizzlingDesert, 9));
  give(197), give(254);
  PLAY(talk(9, {upper}));
  PLAY(meet(villageOfOstrevel, 16));  // first come, first served
  PLAY(meet(villageOfOstrevel, 10));
  PLAY(talk(10, {upper}));  // nothing to give
  give(247), give(22);
  // The upper answer offers the thing that does not help, and it must not be used up by that. The
  // lower answer then settles the matter.
  PLAY(talk(10, {upper}));  // grapes do not cheer anybody
  EXPECT_EQ(owned(22), 1);
  PLAY(talk(10, {lower}));
  EXPECT_EQ(global.NPC_count, 10);

  PLAY(meet(dinaPlains, 11));
  showPickup(14, 1, 300, 300), frames(3);
  EXPECT_EQ(global.quest[12], 1) << "a fish is not hidden";
  showPickup(183, 1, 300, 300), frames(3);
  EXPECT_EQ(global.quest[12], 2);
  PLAY(talk(11));
  PLAY(meet(dinaPlains, 12));
  for (int fish = 0; fish < 10; fish++) showPickup(14, 2, 300, 300), frames(2);
  // The stage of this quest is also its counter: it stands at 1 once the task is given, and ten
  // catches bring it to 11.
  EXPECT_EQ(global.quest[13], 11);
  PLAY(talk(12));
  EXPECT_EQ(owned(256), 5);

  global.EnemiesDefeated = 200;
  PLAY(meet(waveCoast, 13, {upper}));
  PLAY(loseAndWin(13));
  global.medal[12] = 1;
  PLAY(meet(villageOfOstrevel, 14, {lower}));
  give(3), give(57);
  PLAY(talk(14, {upper}));
  PLAY(meet(magmaMountain, 15, {upper}));
  EXPECT_EQ(global.NPC_count, 15);

  // Enough material for whatever the residents ask, because hearNews() says yes to each question.
  for (const int material : {81, 177, 178, 180, 181}) give(material, 99);
  PLAY(hearNews(logInVillage));
  for (int quest = 1; quest <= 16; quest++) EXPECT_EQ(global.quest_finished[quest], 1) << quest;
}

// He hides, he dares, he loses, and loses himself.
void Journey::theFriend() {
  global.EnemiesDefeated = 500;
  // A reference into the record and not a copy, so each check below reads the stage as it is at
  // that moment.
  const double& stage = global.quest[Quest::story];
  for (const int map : {bootJungle, clearOasis, jaggedRocks}) PLAY(meet(map, 16));
  EXPECT_EQ(stage, 4);

  PLAY(meet(dinaPlains, 16));
  EXPECT_EQ(stage, 5);
  // The talk goes on by itself after he has gone, so the test waits for the next line instead of
  // addressing anybody.
  ASSERT_TRUE(until([] { return shownLine() != nullptr; }));
  EXPECT_FALSE(stands(16));
  read({lower});
  EXPECT_EQ(stage, 6);
  PLAY(talk(17, {upper}));
  PLAY(loseAndWin(17));
  EXPECT_EQ(stage, 8);
  EXPECT_EQ(global.MapUnlocked[friendsHouse], 1);

  PLAY(hear(friendsHouse, 23));
  EXPECT_EQ(stage, 9);
  PLAY(meet(bootJungle, 17.1, {upper}));
  PLAY(loseAndWin(17.1));
  PLAY(meet(sizzlingDesert, 17.2, {upper}));
  PLAY(loseAndWin(17.2));
  EXPECT_EQ(stage, 15);
  visit(friendsHouse);
  EXPECT_FALSE(exists<obj_Zuvo_NPC>()) << "nobody is at home";
  // Four villagers are asked, and the story moves from 15 to 19, one stage for each.
  for (const double villager : {16, 1, 2, 3}) PLAY(hear(logInVillage, villager));
  EXPECT_EQ(stage, 19);
  PLAY(meet(sewerRoad, 17.3, {upper}));
  PLAY(loseAndWin(17.3));
  EXPECT_EQ(stage, 22);

  // Shopkeepers are another kind of character than the residents, so hear() has to be told whom to
  // look for.
  constexpr std::string_view shopkeeper = "obj_Vendedor_Cidade";
  PLAY(hear(logInVillage, 7, shopkeeper));
  PLAY(hear(logInVillage, 9, shopkeeper));
  PLAY(hear(logInVillage, 2));
  PLAY(hear(logInVillage, 25));
  EXPECT_EQ(stage, 26);
  EXPECT_EQ(global.MapUnlocked[bralkenCity], 1);
  visit(bralkenCity);
  EXPECT_EQ(view().y, 235) << "one sees the ruins";
  read();
  EXPECT_EQ(view().y, 577) << "and then him";
  // This fight starts without a question, once his lines are read. Losing it does not stop the
  // story: the player finds himself at home, and the stage moves on to 27.
  PLAY(fight(false));
  read();
  ASSERT_TRUE(until([] { return room().number == mainRoom && !exists<obj_Transition>(); }));
  EXPECT_EQ(stage, 27);

  // Entering the city once more starts the scene again with its lines and its fight, so there is
  // no talk() before the fight here either.
  world.go(maps()[bralkenCity].room);
  frames(2);
  read();
  PLAY(fight(true));
  read();
  // He speaks of his own accord after the fight. When his last line is read he is gone, and no
  // other giver may be left on the map.
  ASSERT_TRUE(until([] { return shownLine() != nullptr; }));
  EXPECT_TRUE(stands(17.4));
  read();
  EXPECT_EQ(stage, 28);
  EXPECT_FALSE(exists<Giver>());
  PLAY(Travel::talk("obj_Zuvo_NPC", 25));
  EXPECT_EQ(stage, 29);
  EXPECT_EQ(global.quest_finished[Quest::story], 1);
}

// Everybody who wants to live in the city, one after another.
void Journey::theCityFills() {
  // What the wishes of the newcomers cost is handed out at once. What remains to be tested is who
  // appears where, what he asks and whom he brings.
  for (int medal = 1; medal < 130; medal++) global.medal[medal] = 1;
  for (int item = 1; item < 470; item++) give(item, 50);
  global.quest[34] = 1;  // a rare fish was among them
  global.EnemiesDefeated = 10000, global.PeixesPescados = 1000, global.Money = 5e6, global.PlayerLv = 2;
  global.KelvarSkill[19] = 1, global.AgeEnabled = 1, global.escombros = 0;
  Monster& partner = active();
  partner.zuvo = 21;  // the sculptor looks for its blood
  // One partner has to satisfy several givers who look at different things: its level, its family,
  // its past lives, what it holds and, below, how it is trained.
  partner.level = 80, partner.Revert = 1, partner.family = 5, partner.HeldItem = 346;
  for (double* training :
       {&partner.hpTRAIN, &partner.atkTRAIN, &partner.spatkTRAIN, &partner.defTRAIN, &partner.spdefTRAIN})
    *training = 300;

  PLAY(meet(bridgeValley, 29));
  PLAY(talk(29, {upper}));
  EXPECT_EQ(global.quest[53], 1) << "they are still lying about";
  std::vector<Instance*> bunches;
  // The bunches are gathered before the first tap. Tapping lets the game run on, which may change
  // the list that is being walked through here.
  for (const auto& one : world.everything())
    if (one->is("obj_Bripaos_Bananas")) bunches.push_back(one.get());
  EXPECT_EQ(bunches.size(), 5u);
  for (const Instance* bunch : bunches) tapInRoom(bunch->x, bunch->y - 5);
  // The bag already holds some of them, so the reward is measured as a difference of 3 and not as
  // a total.
  const int boosters = owned(343);
  PLAY(talk(29, {upper}));
  EXPECT_EQ(owned(343), boosters + 3);

  // Most givers come up twice: once to tell what they want, and again with the answer that makes
  // them move. Giver 20 is met on six maps in turn, and only the last meeting raises the count to
  // 2.
  PLAY(welcome({
      {slipperySwamp, 19},
      {slipperySwamp, 19, {upper}, peace, 1},
      {villageOfOstrevel, 20},
      {magmaMountain, 20},
      {mechaPlant, 20},
      {snowLand, 20},
      {slipperySwamp, 20},
      {dinaPlains, 20, {}, peace, 2},
      {magmaMountain, 22, {upper}, war, 3},
      {waveCoast, 23, {lower}},
      {waveCoast, 23, {upper}, peace, 4},
      {waveCoast, 26, {upper, upper, upper, lower}},
      {waveCoast, 26, {upper, upper, upper, lower, upper, lower, lower}, peace, 5},
      {mechaPlant, 27},
      {bralkenCity, 28, {upper}, war},
      {mechaPlant, 27, {upper}, peace, 6},
      {waveCoast, 30, {upper}},
      {waveCoast, 30, {upper}, peace, 7},
      {sewerRoad, 31, {upper}, war, 8},
      {chromeMines, 32},
      {chromeMines, 32, {}, peace, 9},
      {jaggedRocks, 33},
      {mechaPlant, 33, {}, peace, 10},
      {driveSavanna, 34, {upper}, war, 11},
      {chromeMines, 38, {lower}, peace, 12},
  }));
  PLAY(hearMerchants(dinaPlains));  // two want to settle, and one need not come any more
  // The count goes from 22 straight to 24, because the stop at 45.6 lies between them and checks
  // none.
  PLAY(welcome({
      {logInVillage, 35, {}, peace, 13},
      {dinaPlains, 36, {}, peace, 14},
      {linkRuins, 37, {}, peace, 15},
      {logInVillage, 41},
      {logInVillage, 41, {upper}, peace, 16},
      {snowLand, 42, {}, peace, 17},
      {linkRuins, 44, {upper}, peace, 18},
      {waveCoast, 21, {upper}, war, 19},
      {waveCoast, 39},
      {velmOcean, 40},
      {waveCoast, 39, {upper}, peace, 20},
      {clearOasis, 47, {upper}, war},
      {linkRuins, 48, {}, peace, 21},
      {sewerRoad, 45, {}, war, 22},
      {dinaPlains, 45.6},
      {driveSavanna, 49},
      {driveSavanna, 49, {upper}, peace, 24},
      {chromeMines, 51, {upper}, war, 25},
      {magmaMountain, 52, {}, peace, 26},
      {bridgeValley, 53, {}, peace, 27},
      {linkRuins, 54},
      {linkRuins, 54, {upper}, peace, 28},
      {bralkenCity, 55, {upper}, war, 29},
      {bridgeValley, 56, {}, peace, 30},
      {mechaPlant, 57},
      {mechaPlant, 57, {upper}, peace, 31},
      {villageOfOstrevel, 58, {}, peace, 32},
      {linkRuins, 61},
      {linkRuins, 61, {upper}, peace, 33},
      {slipperySwamp, 43, {}, peace, 34},
  }));

  PLAY(meet(modularForest, 60));
  PLAY(hear(bralkenCity, 56.1));  // the nurse knows about germs
  // The first meeting with 60 came to nothing yet; it is the nurse's advice that makes this second
  // one worthwhile.
  PLAY(meet(modularForest, 60));
  PLAY(meet(modularForest, 62, {upper}));
  PLAY(fight(true));
  read();
  // Giver 24 is not there on each visit, so the jungle is entered anew until he is, a hundred
  // times at most. If he stays away, the talks below fail.
  for (int visits = 0; visits < 100 && !stands(24); visits++) visit(bootJungle);
  PLAY(talk(25));
  PLAY(talk(24, {upper}));
  PLAY(meet(villageOfOstrevel, 59, {lower}));
  // A last round through both places. These final talks have to bring the city from 34 residents
  // to the 38 that the test expects.
  PLAY(hearNews(bralkenCity));
  PLAY(hearNews(logInVillage));
}

// ---- somebody always knows the way

// A player who does what he is told, and nothing else. Each thing he gets where he is sent for it.
class Guided : public Journey {
 protected:
  // Counts opened maps and skins besides the quests, so an answer whose sole effect is to open a
  // map is also seen as a step forward.
  static double progress() {
    const auto sum = [](const auto& cells) { return std::accumulate(std::begin(cells), std::end(cells), 0.); };
    return sum(global.quest) + sum(global.quest_finished) + sum(global.MapUnlocked) + sum(global.SkinUnlocked);
  }
  // Speaks to somebody again and again, until an answer moves something on.
  void findAnswer(const Aim& aim);
  void meetMerchant();
  void follow(const Way& way);

  void get(int item, int count);
  void pickUp(const std::function<bool()>& enough);
  // With a little drag, so that nobody behind it is meant.
  void grab(const Instance& thing) {
    constexpr double aside = 40;
    const Box box = thing.bounds();
    view().x = box.left - 269, view().y = box.top - 150;
    frames(1);
    // Worked out after the frame and from the view as it then stands, since the view may not have
    // stayed where it was put, for instance at the edge of a map.
    const double x = (box.left + box.right) / 2 - view().x, y = (box.top + box.bottom) / 2 - view().y;
    point(InputEvent::press, x, y);
    for (const auto kind : {InputEvent::move, InputEvent::release}) point(kind, x + aside, y + aside);
  }
  void buy(const Source& source, int item, int count);
  void hire(std::string_view worker);
  void fishWith(int lure);
  // Fights that would take hours are granted, with the money that they bring.
  static void win(double fights) {
    // A win brings 50 times the partner's level: 1000 at level 20, so 15000 take 15 wins from an
    // empty purse. The level must be above 0, or afford() would not come to an end.
    constexpr double aLevel = 50;
    global.EnemiesDefeated += fights;
    earn(fights * aLevel * active().level);
  }
  static void afford(double price) {
    while (global.Money < price) win(1);
  }
  // Into somebody of a stage. What it has learnt and lived through stays.
  static void evolve(double stage) {
    Monster& partner = active();
    // Takes the first species of that stage in the table, so there has to be one. Only the base
    // values are copied over from the grown one; level, training and family are kept.
    const auto kind = std::ranges::find(allSpecies(), int(stage), &Species::stage);
    const Monster grown = challenge_opponent_stats(kind->id, int(partner.level));
    for (const auto base : Monster::base) partner.*base = grown.*base;
    partner.zuvo = kind->id, partner.EvoStage = stage;
  }
  // Says yes to whatever is asked.
  void agree() {
    // The upper choice is taken each time, until no line is left.
    while (shownLine()) {
      if (shownLine()->IsAsking) frames(readingPause + 1);
      tap(269, shownLine()->IsAsking ? 268 : 240), frames(1);
    }
  }
  const Character* named(std::string_view name) {
    for (const Character& one : all<Character>())
      if (one.name() == name) return &one;
    return nullptr;
  }
};

void Guided::get(int item, int count) {
  int patience = 1000;
  // The goal is fixed at the start: with 2 in the bag, getting 3 means going on until there are 5.
  // The source is asked for anew in each round, because a stall may have sold out in the meantime.
  for (const int enough = owned(item) + count; owned(item) < enough; patience--) {
    const Source source = sourceOf(item);
    const int missing = enough - owned(item);
    SCOPED_TRACE(testing::Message() << missing << ' ' << ::item(item).name << ' ' << whereToGet(item));
    ASSERT_TRUE(patience > 0 && !source.kind.empty());
    if (source.kind == "home" || source.kind == "shop" || source.kind == "stall" || source.kind == "bench") {
      // What lies ready for one may not be there for the next.
      ASSERT_NO_FATAL_FAILURE(buy(source, item, source.kind == "bench" ? 1 : missing));
    } else if (source.kind == "worker" || source.kind == "find") {
      ASSERT_NO_FATAL_FAILURE(hire(source.keeper));
    } else if (source.kind == "lure") {
      // For a lure the keeper is the name of the bait and not a person. If none is in the bag it
      // is fetched first, by the same method.
      const auto lure = std::ranges::find(allItems(), source.keeper, &Item::name);
      if (owned(lure->id) == 0) get(lure->id, 1);
      ASSERT_NO_FATAL_FAILURE(fishWith(lure->id));
    } else if (source.kind == "fight" || source.kind == "card") {
      // Minutes stands for the number of fights here, rounded up so that a part of a fight counts
      // as a whole one.
      win(std::ceil(source.minutes)), give(item);  // one comes in so many fights
    } else {
      ASSERT_NE(source.map, nullptr);
      visit(source.map->id);
      ASSERT_NO_FATAL_FAILURE(pickUp([&] { return owned(item) >= enough; }));
    }
  }
}

// Takes whatever turns up in the open place. Nobody waits for it: each clock there is about to ring.
void Guided::pickUp(const std::function<bool()>& enough) {
  // enough() is asked before anything is done, so a need that is already met costs nothing. A turn
  // either grabs one thing or lets one frame pass.
  for (int patience = 200000; !enough(); patience--) {
    ASSERT_GT(patience, 0) << "it never turns up";
    const Instance* found = nullptr;
    for (const auto& one : world.everything()) {
      const bool brings =
          one->is("obj_Wild_ItemCreator") || one->is("obj_water") || one->called.starts_with("obj_Tree");
      // A clock that has longer to run is set to 1, and one at 1 or below is left as it is.
      if (brings && one->alarm[0] > 1) one->alarm[0] = 1;
      // Things that are gone may still be in the list and are passed over. The grab waits until
      // the loop is done, because it lets frames run and the list may change.
      const bool caught = dynamic_cast<const Node*>(one.get()) || dynamic_cast<const LeapingFish*>(one.get());
      if (caught && !one->gone()) found = one.get();
    }
    found ? grab(*found) : frames(1);
  }
}

void Guided::buy(const Source& source, int item, int count) {
  const Recipe* asks = source.kind == "bench" ? recipe(item) : nullptr;
  // Materials come first, since fetching them may lead to other maps. A blade of three rocks and
  // one wood, with one rock in the bag, sends for two rocks and one wood; a part that is there in
  // full is skipped.
  if (asks)
    for (const auto& [part, each] : {std::pair{asks->first, asks->count1}, std::pair{asks->second, asks->count2}})
      if (const int missing = each * count - owned(part); missing > 0) {
        ASSERT_NO_FATAL_FAILURE(get(part, missing));
      }
  // One turn is one visit to a counter. If its stock runs out before the count is reached, the
  // next turn opens another, up to fifty.
  for (int merchants = 50; count > 0; merchants--) {
    ASSERT_GT(merchants, 0) << "nobody sells it";
    if (source.kind == "home") {
      world.go(bitsShop);
      frames(2);
    } else {
      // A source without a map is the travelling merchant, who is waited for on the plains.
      visit(source.map ? source.map->id : dinaPlains);
      const Character* keeper = source.map ? named(source.keeper) : &merchantComes();
      ASSERT_NE(keeper, nullptr) << "nobody is behind the counter";
      ASSERT_NO_FATAL_FAILURE(address(*keeper));
      read();
    }
    Counter* counter = first<Counter>();
    ASSERT_NE(counter, nullptr);
    const auto ware = std::ranges::find(counter->shop.wares, item, &Ware::item);
    // Bought one by one, with the money for each made sure of just before. A ware without a stock
    // figure does not run out: value_or(count) stays above 0 as long as something is wanted.
    for (; count > 0 && ware != counter->shop.wares.end() && ware->stock.value_or(count) > 0; count--) {
      afford(ware->price);
      counter->choose(*ware);
      counter->strikeDeal();
    }
    if (source.kind != "home") tap(462, 259), read();
  }
}

// One hears his welcome, pays him, and takes what he has brought. He is back at once from his quarter of an hour.
void Guided::hire(std::string_view worker) {
  afford(1000);
  visit(logInVillage);
  const Character* one = named(worker);
  ASSERT_NE(one, nullptr) << "nobody works here";
  ASSERT_NO_FATAL_FAILURE(address(*one));
  agree();
  // He may have brought nothing yet, and then this visit has merely paid him. get() comes back
  // until the thing is in the bag.
  std::vector<const Instance*> brought;
  for (const auto& thing : world.everything())
    if (thing->is("obj_Expedition_Item_Loot")) brought.push_back(thing.get());
  for (const Instance* thing : brought) tap(thing->x, thing->y);
  frames(5);
  if (!brought.empty()) tap(269, 202), frames(2);  // the window closes once it is empty
  // Clearing both timers ends his waiting time, so that the next call can find him at work again.
  global.Wood_Timer = global.Stone_Timer = 0;
}

void Guided::fishWith(int lure) {
  constexpr int slot = 2;
  global.HuntGear[slot] = lure;
  visit(waveCoast);
  const Instance* water = only("obj_Fish_Area");
  ASSERT_NE(water, nullptr);
  // Brings the water to 200, 100 on the screen, so that the lure can be dragged there from its
  // slot in one stroke.
  view().x = water->x - 200, view().y = water->y - 100;
  frames(1);
  point(InputEvent::press, 510, 90);
  point(InputEvent::move, water->x + 16 - view().x, water->y + 16 - view().y);
  point(InputEvent::release, water->x + 16 - view().x, water->y + 16 - view().y);
  ASSERT_TRUE(until([this] { return only("obj_SpFish") != nullptr; }));
  frames(6);
  grab(*only("obj_SpFish"));
}

void Guided::findAnswer(const Aim& aim) {
  const double before = progress();
  // The answers are tried like the branches of a tree. A new question gets the upper one; after a
  // talk without effect the lower ones at the end are dropped and the last upper becomes lower.
  // With two questions: upper upper, upper lower, then lower.
  Choices answers;
  for (int tries = 0; tries < 60; tries++) {
    const Character* one = nullptr;
    for (int visits = 0; visits < 60 && !one; visits++) {
      // The first attempt uses the map as it is if one is already there. Later ones enter it
      // again, since who stands there may differ from visit to visit.
      if (here() != aim.map || tries + visits > 0) visit(aim.map->id);
      for (const Character& other : all<Character>()) {
        const auto* folk = dynamic_cast<const Folk*>(&other);
        const bool working = other.is("obj_Vendedor_Cidade") || other.is("obj_Expedition_NPC");
        // With a name given, the group that he leads is looked for. Without one it must be
        // somebody at work who shows that he has news.
        if (aim.who ? folk && &folk->leader == aim.who : working && other.balloon() == Character::news) one = &other;
      }
      if (!one && visits > 40) frames(2000);  // he wants to be alone for a while
    }
    ASSERT_NE(one, nullptr) << "nobody is there";
    const bool named = tries == 0 && aim.lacks.empty();
    // If nothing is lacking, the person should show on the first try that he wants to talk, or a
    // player sent to him would walk past.
    EXPECT_TRUE(!named || shownLine() || one->calls()) << one->name() << " seems to have nothing to say";
    ASSERT_NO_FATAL_FAILURE(address(*one));
    std::size_t asked = 0;
    for (int taps = 0; taps < 900 && !mayTalk(); taps++) {
      // A talk can turn into a fight before it is over. It is won here, and the questions after it
      // continue the same row of answers.
      if (!shownLine() && global.NPC_battle_stage == 1) {
        ASSERT_NO_FATAL_FAILURE(fight(true));
      } else if (shownLine() && shownLine()->IsAsking) {
        if (asked == answers.size()) answers.push_back(upper);
        frames(readingPause + 1);
        tap(269, answers[asked++] == upper ? 268 : 282);
      } else {
        tap(269, 240), frames(1);
      }
    }
    // What an answer sets going may take some frames to reach the record, so progress is compared
    // after a pause.
    frames(30);
    if (progress() > before) return;
    while (!answers.empty() && answers.back() == lower) answers.pop_back();
    ASSERT_FALSE(answers.empty()) << "nothing that one can say moves anything on";
    answers.back() = lower;
  }
  FAIL() << "he has nothing for the player";
}

// He turns up when he likes, and says what he has to say as one leaves.
void Guided::meetMerchant() {
  const double before = progress();
  visit(dinaPlains);
  for (int merchants = 16; merchants > 0 && progress() == before; merchants--) {
    ASSERT_NO_FATAL_FAILURE(address(merchantComes()));
    read();
    tap(462, 259);
    read();
  }
  EXPECT_GT(progress(), before);
}

void Guided::follow(const Way& way) {
  const Aim& aim = way.aim;
  // Nothing lacking means that only a talk is left; an aim without a map is the merchant.
  // Otherwise the first lack alone is met, and the caller then asks for the way again.
  if (aim.lacks.empty()) return aim.map ? findAnswer(aim) : meetMerchant();
  const auto& [word, which, number] = aim.lacks[0];
  Monster& partner = active();
  // Growing, and winning challenges, are nothing but fights and hours.
  const std::map<std::string_view, std::function<void()>> efforts = {
      {"foes", [&] { win(number); }},
      {"minutes", [&] { global.TimePlayed += number * 60e6; }},
      {"medal", [&] { global.medal[which] = 1; }},
      {"money", [&] { afford(global.Money + number); }},
      {"skill", [&] { global.KelvarSkill[which] = 1; }},
      {"family", [&] { partner.family = which; }},
      {"stage", [&] { evolve(which); }},
      {"level", [&] { partner.level += number; }},
      {"strength", [&] { number > highestLevel ? evolve(partner.EvoStage + 1) : void(partner.level = number); }},
      {"growth", [&] { evolve(partner.EvoStage + 1); }},
      {"lives", [&] { partner.Revert += number; }},
      {"trained",
       [&] {
         for (const auto training : Monster::trained) partner.*training = 300;
         partner.hpTRAIN = 300;
       }},
      {"item", [&] { get(which, int(number)); }},
      {"holds", [&] { get(which, 1), take(which), partner.HeldItem = which; }},
      {"fish",
       [&] {
         visit(waveCoast);
         // The goal is worked out once, when the function is made. Reckoned inside it, the goal
         // would move away with each fish caught.
         pickUp([enough = global.PeixesPescados + number] { return global.PeixesPescados >= enough; });
       }},
      {"seabass", [&] { get(222, 1); }},
      {"rubble",
       [&] {
         afford(15000);
         visit(bralkenCity);
         address(*find("obj_Zuvo_NPC", 13)), agree();
       }},
      {"map",
       [&] {
         // The way names two maps: the thing is the one to be opened, and the place ends with the
         // name of the one where its guard stands. The guard is found by the number of the map he
         // keeps.
         const auto guarded = std::ranges::find(maps(), way.telling.thing, &Map::name);
         const auto station =
             std::ranges::find_if(maps(), [&](const Map& map) { return way.telling.place.ends_with(map.name); });
         visit(station->id);
         ASSERT_NO_FATAL_FAILURE(Travel::talk("obj_Transport_NPC", guarded->id, {upper}));
         fight(true);
       }},
      {"dragon", [&] { partner.zuvo = 21, findAnswer(aim); }},
      {"oneIn", [&] { findAnswer(aim); }},
      {"find",
       [&] {
         visit(aim.map->id);
         if (aim.map->id == bridgeValley) {
           std::vector<Instance*> bunches;
           for (const auto& one : world.everything())
             if (one->is("obj_Bripaos_Bananas")) bunches.push_back(one.get());
           for (const Instance* bunch : bunches) tapInRoom(bunch->x, bunch->y - 5);
         } else {
           pickUp([] { return global.quest[12] == 2; });
         }
         findAnswer(aim);
       }},
      {"catch",
       [&] {
         visit(aim.map->id);
         pickUp([] { return global.quest[13] > 10; });
         findAnswer(aim);
       }},
  };
  const auto effort = efforts.find(word);
  // A new kind of lack without an effort in the table stops the test here and is named in the
  // message.
  ASSERT_NE(effort, efforts.end()) << "and how does one do that? " << word << ' ' << which << ' ' << number;
  effort->second();
  partner.computeStats();  // at home, where new levels count
}

TEST_F(Guided, WhoDoesWhatTheElderSaysFillsTheCity) {
  global.MapUnlocked[villageOfOstrevel] = 1;
  for (int steps = 0; steps < 1000; steps++) {
    // Before the first quest is done the advice comes from the box at home; from then on it comes
    // from the elder, and the player has to be in his village.
    if (global.quest_finished[1])
      visit(logInVillage);
    else
      world.go(mainRoom);
    const Way way = wayOn(global.quest_finished[1] ? "R3" : "hint");
    if (way.words == "R3 nobody") break;
    SCOPED_TRACE(testing::Message() << way.words << ' ' << way.telling.place << ' ' << way.telling.thing << " after "
                                    << global.EnemiesDefeated << " wins");
    EXPECT_EQ(spoken("{way R3}").find("in Log-In Village"), std::string::npos) << "he stands there";
    EXPECT_TRUE(way.words != "R3 neighbour" || !way.telling.thing.empty()) << "nobody by that name";
    EXPECT_TRUE(way.words != "R3 strength" || way.telling.n <= highestLevel) << way.telling.n << " is too high";
    // Nobody is sent to win more often than the next one asks for, nor for days while anything quicker is to be done.
    const bool wins = way.words.starts_with("R3 foes");
    const auto days = [](const Way& way) { return takesDays(way.aim.missing()); };
    for (const auto& [giver, person] : givers()) {
      // The comparison with the other givers matters only when one is sent to win fights or to
      // wait for days. With any other advice there is nothing to compare.
      if (!wins && !days(way)) break;
      const Way his = wayOn("R3", giver);
      const bool fewer = his.words.starts_with("R3 foes") && his.telling.n < way.telling.n;
      const bool quicker = his.words != "R3 nobody" && !days(his);
      EXPECT_FALSE(wins ? fewer : quicker) << person.name << " comes earlier";
    }
    ASSERT_NO_FATAL_FAILURE(follow(way));
  }
  // The same two numbers as at the end of the journey played by hand, so following the advice
  // alone misses nobody.
  EXPECT_EQ(global.City_NPC_count, 38);
  EXPECT_EQ(global.NPC_count, 16);
  constexpr int doctor = 44, saved = 3;
  EXPECT_EQ(global.quest[doctor], saved) << "he was sent there before her patient could be helped";
}

// Whoever does what the box at home says, and nothing else, may soon win a medal.
TEST_F(Guided, TheBoxLeadsToTheFirstMedal) {
  global.Tutorial[1] = 32, global.EnemiesDefeated = 1;
  Monster& partner = active() = expectedOpponent(3, 12);
  partner.CanEVOLVE = 0;
  for (int steps = 0; steps < 30 && !global.quest_finished[Quest::challenges]; steps++) {
    world.forgetRooms();
    world.go(mainRoom);
    const std::vector<Way> told = whatIsAhead();
    ASSERT_FALSE(told.empty());
    SCOPED_TRACE(told[0].words);
    ASSERT_NE(told[0].aim.map, nullptr);
    // Just the first piece of advice is followed, and then the box is read again, because one step
    // may change what comes first.
    ASSERT_NO_FATAL_FAILURE(follow(told[0]));
  }
  EXPECT_LE(global.TimePlayed, 30 * 60e6);
  // One win was there at the start, so the advice may cost nine more at most.
  EXPECT_LE(global.EnemiesDefeated, 10);
  world.go(mainRoom);
  // The first challenge is closed to this partner, so the advice has to pass over it and name the
  // next one that is open.
  global.Chal_Lv01[1] = 12;  // only for smaller ones
  global.Chal_Lv01[2] = 5;
  EXPECT_EQ(whatIsAhead()[0].telling.thing, "Bird Challenge I");
  partner.level = 7;  // they are nearly as strong
  // The same challenges are still there, but at level 7 the partner is too weak for them, so the
  // advice must change from winning a medal now to coming back later.
  EXPECT_TRUE(std::ranges::count(whatIsAhead(), "hint challenge later", &Way::words));
  EXPECT_FALSE(std::ranges::count(whatIsAhead(), "hint medal", &Way::words)) << "those for it are twice as strong";
}

// One save, from the first word of the old wanderer on.
TEST_F(Journey, FromAnEmptyVillageToAFullCity) {
  PLAY(theVillageFills());
  PLAY(theFriend());
  PLAY(theCityFills());
  EXPECT_EQ(global.City_NPC_count, 38);
  EXPECT_EQ(global.NPC_count, 16);
  // Both sets are expected to end unfinished, and the other quests up to 66 finished. A quest that
  // starts or stops being completed has to be moved in or out of them.
  const std::set<int> neverAsked = {46, 50, 54, 57, 65}, neverDone = {48};
  for (int quest = 1; quest <= 66; quest++)
    EXPECT_EQ(global.quest_finished[quest], !neverAsked.contains(quest) && !neverDone.contains(quest)) << quest;
}
