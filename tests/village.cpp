// needs: game
// Stations and those who work for hire, played as a player does.

#include <set>

#include "record/growth.h"
#include "record/save.h"
#include "record/skills.h"
#include "screen/sound.h"
#include "shell/start.h"
#include "story/news.h"
#include "story/reminder.h"
#include "tables/items.h"
#include "tables/quests.h"
#include "tables/species.h"
#include "tables/table.h"
#include "talk/answers.h"
#include "talk/lacks.h"
#include "talk/way.h"
#include "travel.h"
#include "village/town.h"

namespace {

class VillageTest : public Travel {
 protected:
  static double told(const Instance& one, std::string_view field) {
    double found = -1;
    one.tell([&](std::string_view name, double value) {
      if (name == field) found = value;
    });
    return found;
  }
};

}  // namespace

TEST_F(VillageTest, WhoBeatsAGuardianMayRide) {
  visit(villageOfOstrevel);
  EXPECT_EQ(find("obj_Transport_NPC", dinaPlains), nullptr) << "nobody sells tickets yet";
  global.quest_finished[2] = 1;
  visit(villageOfOstrevel);
  constexpr Opponent guardian{.species = 67, .level = 3};
  active().EvoStage = 3, active().level = 30;
  EXPECT_TRUE(lacksAgainst(guardian).empty());
  PLAY(talk("obj_Transport_NPC", dinaPlains, {upper}));
  PLAY(fight(false));
  EXPECT_EQ(lacksAgainst(guardian).at(0).number, 34) << "nobody is sent into the same defeat";
  active().EvoStage = 4;
  EXPECT_TRUE(lacksAgainst(guardian).empty()) << "another stage is stronger";
  active().EvoStage = 3;
  EXPECT_EQ(global.MapUnlocked[dinaPlains], 0);
  PLAY(talk("obj_Transport_NPC", dinaPlains, {upper}));
  PLAY(fight(true));
  EXPECT_EQ(global.MapUnlocked[dinaPlains], 1);
  visit(villageOfOstrevel);
  PLAY(talk("obj_Transport_NPC", dinaPlains));  // the trolley is not ready
  frames(150);
  PLAY(talk("obj_Transport_NPC", dinaPlains, {upper}));
  EXPECT_TRUE(arrive(dinaPlains));
  active().level = highestLevel;
  global.LostAt[guardian.species] = strength(active().EvoStage, highestLevel);
  EXPECT_TRUE(lacksAgainst(guardian).empty()) << "whoever cannot grow may try again";
  Opponent equal{.species = 350, .level = 55};
  active() = challenge_opponent_stats(350, 70);
  EXPECT_TRUE(lacksAgainst(equal).empty());
  equal.health = 0.2;
  EXPECT_FALSE(lacksAgainst(equal).empty()) << "with a fifth of one's health nobody beats an equal";
  global.LostAt[guardian.species] = 0;
  for (const auto& [rookie, level] : {std::pair{31, 5}, {19, 10}}) {  // each grows at its own pace
    active() = expectedOpponent(rookie, 1);
    EXPECT_EQ(lacksAgainst(guardian).at(0).number, level);
    EXPECT_GT(lacksAgainst(equal).at(0).number, highestLevel) << "and never that far";
    active() = expectedOpponent(rookie, level - 1);
    active().level = level;
    EXPECT_FALSE(lacksAgainst(guardian).empty()) << "a new level makes it stronger only at home";
  }
  constexpr Opponent giant{.species = 86.1, .level = 50};
  for (const auto& [ultimate, wins] : {std::pair{105, true}, {112, false}}) {  // one shrugs off his special moves
    active() = expectedOpponent(ultimate, 90);
    EXPECT_EQ(lacksAgainst(giant).empty(), wins);
  }
}

void leaveNobodyWaiting() {
  std::ranges::fill(global.quest_finished, 1), std::ranges::fill(global.medal, 1);
  std::ranges::fill(global.MapUnlocked, 1);
  std::ranges::fill(global.quest, 99);
  global.EnemiesDefeated = 3000;
}

// Whoever went home with a part of it would need hours for the rest.
TEST_F(VillageTest, WhatIsWantedIsToldWhereItLies) {
  constexpr int torchbearer = 40, wood = 180, fire = 213, grown = 170;
  leaveNobodyWaiting();
  global.quest[torchbearer] = 1;
  active() = expectedOpponent(grown, 100);
  give(fire, 2);
  for (const int logs : {0, 4}) {
    give(wood, logs);
    visit(magmaMountain);
    EXPECT_EQ(whatToDo(), "Needed: Scrap Data: Fire (3),\namong all that lies in Magma Mountain") << logs << " logs";
    visit(bootJungle);
    EXPECT_EQ(whatToDo(), "") << "it lies elsewhere";
  }
}

// What somebody waits for may only be won by another partner.
TEST_F(VillageTest, TheElderForgetsNobody) {
  constexpr int list = 52, ultimate = 105;
  leaveNobodyWaiting();
  global.SkinUnlocked[0] = 1;
  active() = expectedOpponent(ultimate, 60);
  visit(logInVillage);
  EXPECT_EQ(wayOn("R3").words, "R3 nobody");
  global.quest[list] = 1, global.quest_finished[list] = 0;
  EXPECT_EQ(wayOn("R3").words, "R3 growth");
}

// A medal for one of fire, say: nobody who takes one is sent back to the stronger one.
TEST_F(VillageTest, WhoTakesASmallerPartnerHearsWhatItIsFor) {
  constexpr int endurance = 42, anybodys = 11, cook = 29, young = 21, grown = 170;
  leaveNobodyWaiting();
  global.medal[endurance] = global.quest[cook] = 0, global.SkinUnlocked[0] = 1;
  global.slot[2] = expectedOpponent(grown, 100);
  active() = expectedOpponent(young, 20);
  world.go(mainRoom), frames(1);
  const auto told = [](std::string_view words) { return std::ranges::count(whatIsAhead(), words, &Way::words) > 0; };
  active().Friendship = 50, active().dr = 490;  // and could evolve
  EXPECT_TRUE(told("hint medal of another level"));
  EXPECT_FALSE(told("hint growth or a stronger one"));
  EXPECT_TRUE(told("hint evolves")) << "it stays one of fire";
  global.medal[endurance] = 1, global.medal[anybodys] = 0;
  EXPECT_TRUE(told("hint growth or a stronger one"));
  std::swap(global.medal[endurance], global.medal[anybodys]);
  std::swap(active(), global.slot[2]);
  EXPECT_TRUE(told("hint medal for another partner"));

  global.medal[endurance] = 1, global.medal[anybodys] = 0;
  constexpr std::pair<int, int> ring[] = {{416, 23}, {225, 28}, {596, 26}};  // each beats the next one
  int sent = 0;
  for (const int first : {0, 1, 2}) {
    for (const int one : {0, 1, 2}) {
      const auto [id, level] = ring[(first + one) % 3];
      global.slot[1 + one] = expectedOpponent(id, level);
    }
    sent += told("hint growth or a stronger one");
  }
  EXPECT_LT(sent, 3) << "one is sent from each to the next, round and round";
}

// What the elder says of what is missing fits the partner.
TEST_F(VillageTest, TheElderKnowsThePartner) {
  constexpr double patient = 14, babyII = 214;
  global.quest_finished[1] = global.quest_finished[Quest::challenges] = 1;
  global.NPC_count = 5, global.quest[4] = 1, global.quest[11] = 2;  // nobody else is there
  give(3);                                                          // he will ask for it
  visit(logInVillage);
  const Way medal = wayOn("R3", patient);
  EXPECT_EQ(medal.words, "R3 medal for another partner");
  EXPECT_EQ(medal.telling.source, "Baby II-level only");

  active() = expectedOpponent(babyII, 6);
  EXPECT_EQ(wayOn("R3", patient).words, "R3 medal");
  const auto says = [](std::string_view words) {
    const std::vector<Way> ways = waysOn("R3", [](const Aim& aim) { return !aim.lacks.empty(); });
    return std::ranges::count(ways, words, &Way::words) > 0;
  };
  EXPECT_FALSE(says("R3 growth")) << "everybody begins small";
  global.EnemiesDefeated = 300;
  EXPECT_TRUE(says("R3 growth"));
  global.slot[2] = expectedOpponent(41, 30);
  EXPECT_TRUE(says("R3 growth or another"));
  global.slot[2].zuvo = 0;
  EXPECT_TRUE(says("R3 growth")) << "it has gone, and left its traits";
  global.EnemiesDefeated = 100, active().level = 20;
  EXPECT_FALSE(says("R3 growth"));
  global.slot[2] = expectedOpponent(41, 9);
  EXPECT_TRUE(says("R3 growth or another")) << "who is late had better let somebody else grow";

  constexpr double weak = 124, strong = 85, mega = 209, collector = 51, counter = 62, giant = 18;
  std::ranges::fill(global.quest_finished, 1), std::ranges::fill(global.medal, 1);
  std::ranges::fill(global.MapUnlocked, 1);
  global.medal[101] = 0;
  for (const auto& [ultimate, challenged] : {std::pair{weak, "R3 stage at most"}, {strong, "R3 somebody"}}) {
    active() = expectedOpponent(ultimate, highestLevel);
    active().Revert = 1;
    EXPECT_EQ(wayOn("R3", counter).words, challenged) << "he speaks to none that has come further";
    EXPECT_EQ(wayOn("R3", collector).words, "R3 medal of another stage") << "it cannot win that one yet";
  }

  active() = expectedOpponent(mega, highestLevel);
  EXPECT_EQ(wayOn("R3", collector).words, "R3 medal for a stronger partner") << "it can become nothing else";

  global.quest[Quest::story] = 27;
  active() = expectedOpponent(strong, 50);
  EXPECT_EQ(wayOn("R3", giant).words, "R3 strength") << "he does not ask whether one wants to fight";

  active().EvoStage = Stage::noLevel, active().level = 60;
  EXPECT_FALSE(takesDays({"medal", 92, 1})) << "nobody waits for a stage after the last";
}

// Whoever trains hears of one fight after another, and of who waits for it.
TEST_F(VillageTest, TheNextFightIsToldFirst) {
  constexpr double rookie = 19;
  global.quest_finished[1] = global.quest_finished[Quest::transport] = 1;
  for (const int begun : {3, 4, int(Quest::story)}) global.quest[begun] = 1;
  for (const int map : {villageOfOstrevel, logInVillage, dinaPlains}) global.MapUnlocked[map] = 1;
  global.EnemiesDefeated = 150;
  world.go(mainRoom);
  struct Case {
    int level;
    std::string_view words, goal;
    double until, dark = 0;  // what its evolutions ask besides levels
    bool reads = false;      // the player knows that they do
  };
  for (const Case& one : {Case{9, "hint strength to get further", "Boot Jungle", 11},
                          {10, "hint strength to get further", "Boot Jungle", 11},
                          {13, "hint strength", "Mostraoth", 14},
                          {14, "hint strength", "Kivruax", 27},
                          {14, "hint strength of another stage", "Kivruax", 27, 200},
                          {14, "hint strength of another stage", "Kivruax", 27, 0, true},
                          {26, "hint strength", "Kivruax", 27, 0, true},
                          {26, "hint strength", "Kivruax", 27}}) {
    SCOPED_TRACE(one.level);
    active() = expectedOpponent(rookie, one.level);
    active().dk = one.dark;
    global.KelvarSkill[int(Skill::strategist)] = one.reads;
    const std::vector<Way> ways = waysOfEachKind("hint");
    const auto told = std::ranges::find(ways, "strength", [](const Way& way) { return way.aim.missing().word; });
    ASSERT_NE(told, ways.end());
    EXPECT_EQ(told->words, one.words);
    EXPECT_EQ(told->telling.thing, one.goal);
    EXPECT_EQ(told->telling.n, one.until);
  }

  constexpr double ultimate = 85;
  active() = expectedOpponent(ultimate, 90);
  std::ranges::fill(global.MapUnlocked, 1);
  global.MapUnlocked[velmOcean] = 0;
  const auto guarded = [](const Aim& aim) { return aim.missing().word == "map"; };
  const std::vector<Way> ways = waysOn("hint", guarded);
  ASSERT_EQ(ways.size(), 1u) << "nobody waits behind him, but he keeps the way to a new place";
  EXPECT_EQ(ways[0].telling.thing, "Velm Ocean");

  constexpr double wantsSwimmers = 104;
  active() = expectedOpponent(wantsSwimmers, 60);
  give(Item::thessark, 9);
  const auto told = [] { return std::ranges::count(whatIsAhead(), "hint grows by wins", &Way::words); };
  EXPECT_EQ(told(), 0) << "nobody has read that to him";
  global.KelvarSkill[int(Skill::strategist)] = 1;
  EXPECT_EQ(told(), 1);
}

// Eight merchants wander about. One buys with the last coin, and hears what each of them says in farewell.
TEST_F(VillageTest, MerchantsComeOnceEachAndTakeLeave) {
  global.quest_finished[1] = global.quest_finished[13] = global.quest[53] = global.quest_finished[53] = 1;
  global.quest_finished[Quest::story] = 1;  // news from the city: one of them wants to open a shop there
  visit(dinaPlains);
  std::set<double> met;
  for (int visits = 0; visits < 8; visits++) {
    const Character& merchant = merchantComes();
    SCOPED_TRACE(testing::Message() << "merchant " << merchant.ID);
    met.insert(merchant.ID);
    PLAY(address(merchant));
    PLAY(read());
    tap(350, 73);
    const double price = told(*only("obj_wanderLoja_HUD"), "ItemPrice");
    ASSERT_GT(price, 0);
    global.Money = price - 1;
    tap(232, 271);
    PLAY(read());
    EXPECT_EQ(global.Money, price - 1) << "it costs one more";
    global.Money = price;
    tap(232, 271);
    EXPECT_EQ(global.Money, 0);
    tap(462, 259);
    ASSERT_NE(shownLine(), nullptr);
    PLAY(read());
    EXPECT_TRUE(mayTalk());
    EXPECT_EQ(only("obj_Vendedor"), nullptr);
  }
  EXPECT_EQ(met.size(), 8u);
  EXPECT_EQ(global.quest[39], 1);
}

// She was overheard, and those two come as soon as she has spoken. Nobody can walk off just before, and lose all three.
TEST_F(VillageTest, WhoHasSomethingToDoStillSpeaks) {
  constexpr double star = 48, gravkoyx = 46;
  global.quest[27] = 4;
  visit(linkRuins);
  PLAY(address(*find("obj_Zuvo_QUEST_NPC", star)));
  while (shownLine()) tap(269, 240);
  ASSERT_EQ(find("obj_Zuvo_QUEST_NPC", gravkoyx), nullptr) << "there is a moment between the words and the deed";
  deleteSave();
  EXPECT_TRUE(mayClose());
  EXPECT_FALSE(saveExists());
  for (const auto kind : {InputEvent::press, InputEvent::release}) world.input.add({.kind = kind, .x = 513, .y = 208});
  frames(1);
  EXPECT_FALSE(exists<obj_Transition>());
  EXPECT_NE(find("obj_Zuvo_QUEST_NPC", gravkoyx), nullptr);
}

// A digger gives away what he found, and is not seen for a while.
TEST_F(VillageTest, WhoIsMetOnTheWay) {
  constexpr int digger = 1, traveller = 2, spiritOfFire = 140;
  visit(villageOfOstrevel);
  PLAY(talk("obj_Zuvo_NPC_some", digger));
  EXPECT_EQ(owned(spiritOfFire), 1);
  EXPECT_TRUE(until([&] { return !find("obj_Zuvo_NPC_some", digger); }));
  visit(villageOfOstrevel);
  EXPECT_EQ(find("obj_Zuvo_NPC_some", digger), nullptr);
  global.OneTimeActionNPC[Pause::digging] = 0, global.quest[10] = 3;
  visit(villageOfOstrevel);
  EXPECT_EQ(find("obj_Zuvo_NPC_some", digger), nullptr) << "he digs for hire now";
  visit(clearOasis);
  PLAY(talk("obj_Zuvo_NPC_some", traveller));
  EXPECT_TRUE(until([&] { return !find("obj_Zuvo_NPC_some", traveller); }));
}

TEST_F(VillageTest, WorkersBringWhatTheyWereSentFor) {
  constexpr int treasure = 3;
  global.quest_finished[1] = 1, global.quest[10] = 3;
  global.Money = 5000;
  visit(logInVillage);
  PLAY(talk("obj_Expedition_NPC", treasure));  // welcome
  PLAY(talk("obj_Expedition_NPC", treasure, {upper}));
  EXPECT_EQ(global.Money, 0);
  EXPECT_EQ(global.Loot_Timer > 53000, true);
  for (int row = 1; row <= 6; row++) global.Loot_ODD[row] = row == 2 ? 74 : 75;
  global.Loot_Timer = 1;
  visit(logInVillage);
  frames(60);
  PLAY(talk("obj_Expedition_NPC", treasure));
  std::vector<const Control*> slots;
  for (const Control& one : all<Control>())
    if (one.is("obj_Expedition_Item_Loot")) slots.push_back(&one);
  ASSERT_EQ(slots.size(), 2);
  const int first = int(global.Loot[1]), second = int(global.Loot[2]), had = owned(first);
  tap(slots[0]->x, slots[0]->y);
  EXPECT_EQ(owned(first), had + 1);
  EXPECT_EQ(global.LootQuantity, 1);
  global.CanMoveCam = 1, global.Chat = 0;  // the game is closed and begun again
  visit(logInVillage);
  PLAY(talk("obj_Expedition_NPC", treasure));
  tap(269, 202);
  EXPECT_EQ(global.Loot_Ongoing, 1) << "something is left";
  const int before = owned(second);
  tap(269, 142);
  EXPECT_EQ(owned(second), before + 1);
  tap(269, 202);
  frames(2);
  EXPECT_EQ(global.Loot_Ongoing, 0);
  EXPECT_EQ(global.CanMoveCam, 1);
  EXPECT_EQ(told(*find("obj_Expedition_NPC", treasure), "acao"), 0);
}

// Nobody is sent to a worker who is out, nor to the carpenter for wood that would take a day of twigs.
TEST_F(VillageTest, WhatIsBroughtIsLookedForWhereItIs) {
  constexpr int wood = 180;
  global.quest[Quest::lumber] = 4, global.MapUnlocked[logInVillage] = 1;
  world.go(mainRoom), frames(1);
  EXPECT_EQ(whereToGet(wood), "brought for a fee by Kivruax in Log-In Village");
  global.Wood_Ongoing = 1, global.Wood_Timer = 27000;
  EXPECT_EQ(whereToGet(wood), "from Kivruax, when back in Log-In Village") << "this time there is none";
  global.Wood[1] = wood, global.Wood_Quantity[1] = 5;
  EXPECT_EQ(whereToGet(wood), "on its way to Log-In Village with Kivruax (5)");
  global.quest_finished[Quest::lumber] = 1;
  visit(villageOfOstrevel);
  const auto calls = [] { return !waysOn("hint", [](const Aim& aim) { return aim.name == "Kivruax"; }).empty(); };
  EXPECT_FALSE(calls());
  global.Wood_Timer = 0;
  EXPECT_TRUE(calls()) << "whoever hires him again and again waits for nothing in the end";
  EXPECT_EQ(whereToGet(wood), "kept for you by Kivruax in Log-In Village (5)");
  constexpr int twig = 179, glue = 210, carpenter = 38;  // who wants twenty of them for one piece of wood
  global.MapUnlocked[bralkenCity] = 1, global.quest_finished[carpenter] = 1;
  global.Wood[1] = twig, global.Mitem[twig] = 20, global.Mitem[glue] = 1;
  EXPECT_EQ(whereToGet(twig), "kept for you by Kivruax in Log-In Village (5)");
  EXPECT_EQ(whereToGet(wood), "brought for a fee by Kivruax in Log-In Village");
}

// Whoever taps somebody means nobody else. Givers who stand close together belong together, or never meet.
TEST_F(VillageTest, NobodyStandsInAnybody) {
  constexpr double giant = 18;  // he is there before anybody moves into the city
  for (double& known : global.MapUnlocked) known = 1;
  for (double& done : global.quest_finished) done = 1;
  struct Place {
    const Spot* spot;
    std::string who;
    Box box;
  };
  for (const Map& map : maps()) {
    visit(map.id);
    std::vector<Place> people;
    const auto stands = [&](const Spot& spot, const Character& one) {
      people.push_back({&spot, std::string(spot.kind) + ' ' + std::string(spot.name), one.bounds()});
    };
    for (const Spot& spot : map.spots) {
      for (const Character& one : all<Character>())
        if (one.x == spot.x && one.y == spot.y) stands(spot, one);
      if (const auto id = numberIn<double>(spot.name); spot.kind == "giver" && id != giant)
        stands(spot, spawn<obj_Zuvo_QUEST_NPC>(spot.x, spot.y, *id));
      for (const auto& row : Table("townsfolk.tsv"))
        if (row.text("place") == spot.kind && row.whole("number") == spot.number() && row.text("who") != "shop")
          stands(spot, spawn<obj_Zuvo_NPC>(spot.x, spot.y, row.number("who")));
    }
    for (const Place& one : people)
      for (const Place& other : people) {
        const bool givers = one.spot->kind == "giver" && other.spot->kind == "giver";
        if (&one >= &other || one.spot == other.spot || givers) continue;
        EXPECT_FALSE(overlap(one.box, other.box)) << map.name << ": " << one.who << " and " << other.who;
      }
    for (int merchants = map.hunting() ? 5 : 0; merchants > 0; merchants--) {
      const Character& merchant = merchantComes();
      frames(1);
      const Box stall = merchant.bounds();
      for (const Place& one : people) EXPECT_FALSE(overlap(one.box, stall)) << map.name << ": a stall and " << one.who;
      only("obj_Vendedor")->destroy();
    }
  }
}

// R is a resident, S a shop, W a worker; a minus before somebody who is not there.
TEST_F(VillageTest, WhoStandsWhere) {
  const struct {
    int map;
    std::string_view once, stand;
    int hour = 12;
  } all[] = {
      {logInVillage, "", "R3 -R1 -R2 -R4 -R16 -R20 -R24 -R25 -R35 -R66 -R67 -R69 -R70 -S7 -S8 -S9 -W1 -W2 -W3"},
      {logInVillage, "quest[4]=1", "R7 -S7"},
      {logInVillage, "quest[4]=1 quest_finished[4]=1", "S7 -R7"},
      {logInVillage, "quest[3]=5", "R9 R10 -S9 -S10 -R69"},
      {logInVillage, "quest[3]=5 quest_finished[3]=1 quest[6]=3", "R9 R10 -S9"},
      {logInVillage, "quest[3]=5 quest_finished[3]=1 quest[6]=3 quest_finished[6]=1", "S9 S10 R69 -R9"},
      {logInVillage, "quest[9]=1", "W2 -R4"},
      {logInVillage, "quest[9]=1 quest_finished[9]=1", "W2 R4"},
      {logInVillage, "quest[9]=1 quest_finished[9]=1 Stone_Timer=9 Stone_Ongoing=1", "W2 -R4"},
      {logInVillage, "quest[5]=3 quest[10]=2", "-W1 -W3"},
      {logInVillage, "quest[17]=25", "R25"},
      {logInVillage, "quest[17]=26", "-R25"},
      {logInVillage, "NPC_count=4", "R24 R35 R68 -R5 -R22"},
      {logInVillage, "NPC_count=4", "R24 R35 R5 -R68", 20},
      {logInVillage, "NPC_count=14", "R22 R71"},
      {bralkenCity, "quest[17]=29", "R11 R25 -R51 -R52 -R77 -S22 -S35"},
      {bralkenCity, "quest[17]=29 escombros=36", "-R51 -S35"},
      {bralkenCity, "quest[17]=29 escombros=35", "R51 -S35"},
      {bralkenCity, "quest[17]=29 escombros=35 quest_finished[60]=1", "S35 -R51"},
      {bralkenCity, "quest[17]=29 City_NPC_count=13", "R74 R77 -R52"},
      {bralkenCity, "quest[17]=29 City_NPC_count=14", "R52"},
      {bralkenCity, "quest[17]=29 quest[44]=14", "-R55 -R56 -S22"},
      {bralkenCity, "quest[17]=29 quest[44]=3", "R55 -R75 -S22"},
      {bralkenCity, "quest[17]=29 quest[44]=3 quest_finished[44]=1", "R55 R56 R75 -S22"},
      {bralkenCity, "quest[17]=29 quest[44]=15 quest_finished[44]=1 quest_finished[61]=1", "R55 S22 -R56 -R75"},
      {bralkenCity, "quest[17]=29 quest[44]=3 quest_finished[44]=1 quest_finished[61]=1 quest[63]=1", "R56.1 -S22"},
      {bralkenCity, "quest[17]=29 quest[28]=2", "R64 R65 -S39"},
      {bralkenCity, "quest[17]=29 quest[28]=4 quest_finished[28]=1", "S39 R65 -R64"},
      {bralkenCity, "quest[17]=29 quest_finished[37]=1", "S20"},
  };
  for (const auto& one : all) {
    SCOPED_TRACE(testing::Message() << one.once << " at " << one.hour);
    gameStartDefaults();
    device().hour = one.hour;
    global.quest_finished[1] = 1;
    for (const std::string_view fact : wordsOf(one.once)) {
      const auto parts = split(fact, '=');
      *findField(parts[0]).number = numberIn<double>(parts[1]).value();
    }
    visit(one.map);
    for (std::string_view who : wordsOf(one.stand)) {
      const bool away = who.starts_with('-');
      if (away) who.remove_prefix(1);
      const double id = numberIn<double>(who.substr(1)).value();
      const bool there = who[0] == 'R'   ? find("obj_Zuvo_NPC", id) != nullptr
                         : who[0] == 'W' ? find("obj_Expedition_NPC", id) != nullptr
                                         : find("obj_Vendedor_Cidade", id) || find("obj_Crafting_NPC", id);
      EXPECT_NE(there, away) << who;
    }
  }
}

// The city comes back from the gate on: a house for every two people, and a street for every pile that is cleared.
TEST_F(VillageTest, HousesRiseAndStreetsOpen) {
  const auto look = [&](double people, double rubble) {
    global.City_NPC_count = people, global.escombros = rubble;
    visit(bralkenCity);
    int houses = 0;
    double nearest = 1e9;
    for (const auto& one : world.everything()) {
      houses += one->is("obj_House") && one->image_index == 0;
      if (one->is("obj_CityEscobros_01")) nearest = std::min(nearest, std::hypot(one->x - 1330, one->y - 1330));
    }
    return std::pair(houses, nearest);
  };
  const double atTheGate = look(0, 38).second;
  EXPECT_LT(atTheGate, 200);
  EXPECT_GT(look(0, 30).second, atTheGate + 50);
  for (const auto& [people, houses] : {std::pair{1, 0}, {2, 1}, {13, 6}, {36, 18}, {38, 18}})
    EXPECT_EQ(look(people, 0).first, houses) << people << " people";
  for (const auto& [rubble, inRuins] : {std::pair{38, true}, {20, true}, {19, false}, {0, false}}) {
    look(0, rubble);
    EXPECT_EQ(global.BattleBG != maps()[bralkenCity].backdrop, inRuins) << "behind a fight, with rubble " << rubble;
  }
}

// Whoever needs something takes it only when all of it is there, and then builds.
TEST_F(VillageTest, WhatIsMissingAndWhatIsEnough) {
  constexpr int wood = 180, hardwood = 181, stone = 177, boulder = 178, acorn = 81;
  const struct {
    int map;
    double resident;
    int quest;
    double asks, built;
    std::vector<Goods> needs;
    std::string_view house = {};
    int opens = 0;
    double pays = 0;
  } all[] = {
      {logInVillage, 9, 6, 1, 3, {{wood, 5}}, "farmhouse", 9},
      {logInVillage, 24, 16, 1, 1, {{acorn, 3}}},
      {bralkenCity, 29, 29, 5, 6, {{boulder, 30}}, "restaurant", 17},
      {bralkenCity, 32, 31, 4, 5, {{hardwood, 5}, {stone, 15}}, "burgerstand", 27},
      {bralkenCity, 33, 39, 2, 3, {{hardwood, 50}}, "hunterstore", 5, 7500},
      {bralkenCity, 41, 32, 2, 3, {{boulder, 10}, {hardwood, 15}}, "fruitmarket", 29},
      {bralkenCity, 65, 28, 3, 4, {{wood, 25}, {stone, 15}}, "bakery", 39},
  };
  global.quest[3] = 5, global.quest_finished[1] = global.quest_finished[3] = 1, global.NPC_count = 4;
  for (const auto& one : all) {
    SCOPED_TRACE(testing::Message() << "resident " << one.resident);
    const auto house = [&] { return one.house.empty() ? 0 : int(only(one.house)->image_index); };
    global.quest[one.quest] = one.asks;
    global.Money = 0;
    visit(one.map);
    for (const Goods& needed : one.needs) give(needed.item, needed.count - owned(needed.item));
    take(one.needs.back().item, 1);
    PLAY(talk("obj_Zuvo_NPC", one.resident, {upper}));
    PLAY(talk("obj_Zuvo_NPC", one.resident, {lower}));
    for (const Goods& needed : one.needs) EXPECT_GE(owned(needed.item), needed.count - 1);
    EXPECT_EQ(global.quest[one.quest], one.asks);
    EXPECT_EQ(house(), one.house.empty() ? 0 : 1);

    give(one.needs.back().item, 1), give(one.needs.front().item, 2);
    PLAY(talk("obj_Zuvo_NPC", one.resident, {upper}));
    frames(60), read(), frames(60);
    for (const Goods& needed : one.needs) EXPECT_EQ(owned(needed.item), needed.item == one.needs.front().item ? 2 : 0);
    take(one.needs.front().item, 2);
    EXPECT_EQ(global.quest[one.quest], one.built);
    EXPECT_EQ(global.Money, one.pays);
    EXPECT_EQ(house(), 0);
    PLAY(talk("obj_Zuvo_NPC", one.resident));
    EXPECT_EQ(global.quest_finished[one.quest], 1);
    EXPECT_TRUE(!one.opens || find("obj_Vendedor_Cidade", one.opens) || find("obj_Crafting_NPC", one.opens));
  }
}

// The last coin is enough; one less is not.
TEST_F(VillageTest, ServicesAndTheirPrices) {
  for (const int quest : {25, 27, 35, 45, 51, 56}) global.quest[quest] = 9, global.quest_finished[quest] = 1;
  global.escombros = 1, active().MaxPacience = 4;
  global.Tutorial[2] = 5;  // the guide has shown how one trains
  const auto fish = [] {
    int all = 0;
    for (int item = 14; item <= 268; item++) all += item <= 18 || item >= 217 ? owned(item) : 0;
    return double(all);
  };
  const struct {
    double resident, price;
    std::function<double()> brings;
    double change;
  } all[] = {{12, 250, fish, 1},
             {13, 15000, [] { return global.escombros; }, -1},
             {57, 25000, [] { return active().MaxPacience; }, 1},
             {59, 1350, [] { return double(owned(80)); }, 1}};
  visit(bralkenCity);
  for (const auto& one : all) {
    SCOPED_TRACE(testing::Message() << "resident " << one.resident);
    const double before = one.brings();
    global.Money = one.price - 1;
    PLAY(talk("obj_Zuvo_NPC", one.resident, {upper}));
    frames(60);
    EXPECT_EQ(global.Money, one.price - 1);
    EXPECT_EQ(one.brings(), before);
    global.Money = one.price;
    PLAY(talk("obj_Zuvo_NPC", one.resident, {upper}));
    frames(60);
    EXPECT_EQ(global.Money, 0);
    EXPECT_EQ(one.brings(), before + one.change);
  }
  PLAY(talk("obj_Zuvo_NPC", 13));  // nothing is left to clear
  PLAY(talk("obj_Zuvo_NPC", 57));  // nor is there more patience to be had

  constexpr int gym = 47, salon = 54;
  active().Energy = 90;
  PLAY(talk("obj_Zuvo_NPC", gym, {upper}));
  frames(60);
  EXPECT_EQ(room().number, cityRoom);
  active().Energy = 100;
  const struct {
    int resident, leadsTo, hour;
    std::string_view tune;  // of the city, at this hour
  } ways[] = {{gym, trainingSetup, 20, "BGM_BralkenCity_Night"}, {salon, skinRoom, 12, "BGM_BralkenCity"}};
  for (const auto& [resident, leadsTo, hour, tune] : ways) {
    const int before = int(global.MapMusic);
    PLAY(talk("obj_Zuvo_NPC", resident, {upper}));
    ASSERT_TRUE(until([&] { return room().number == leadsTo && !exists<obj_Transition>(); }));
    device().hour = hour;
    tap(519, 17);
    ASSERT_TRUE(arrive(bralkenCity)) << "back from " << leadsTo;
    EXPECT_TRUE(loudspeaker().playing(audio::number(tune)));
    EXPECT_FALSE(loudspeaker().playing(before));
    EXPECT_NE(find("obj_Zuvo_NPC", resident), nullptr);
  }
}

// The doctor sends for a nurse, who opens the hospital's counter; what he gives away himself takes half an hour.
TEST_F(VillageTest, TheHospitalOpens) {
  constexpr int doctor = 55, nurse = 56, counter = 22, healthDrive = 308;
  global.quest[44] = 3;
  visit(bralkenCity);
  PLAY(talk("obj_Zuvo_NPC", doctor));
  frames(5);
  PLAY(talk("obj_Zuvo_NPC", nurse));
  EXPECT_NE(find("obj_Vendedor_Cidade", counter), nullptr);
  for (int visits = 0; visits < 2; visits++) {
    PLAY(talk("obj_Zuvo_NPC", doctor));
    PLAY(read());
    EXPECT_EQ(owned(healthDrive), 3);
  }
}

// The sculptor waits for a partner with the blood of a great dragon.
TEST_F(VillageTest, TheStatue) {
  constexpr int sculptor = 52, young = 21;
  global.City_NPC_count = 14;
  visit(bralkenCity);
  const auto ruined = [&] { return only("statue")->image_index == 1; };
  PLAY(talk("obj_Zuvo_NPC", sculptor));
  PLAY(talk("obj_Zuvo_NPC", sculptor));
  frames(60);
  EXPECT_EQ(global.quest[47], 1);
  EXPECT_TRUE(ruined());
  const auto waits = [] { return stepsWith(residents().at(sculptor))[0].empty(); };
  EXPECT_FALSE(waits());
  active().zuvo = young;
  EXPECT_TRUE(waits()) << "nobody hears that a dragon is missing while it stands there";
  PLAY(talk("obj_Zuvo_NPC", sculptor));
  frames(60);
  EXPECT_FALSE(ruined());
  PLAY(talk("obj_Zuvo_NPC", sculptor));
  EXPECT_EQ(global.quest_finished[47], 1);
}

// A pearl takes its time.
TEST_F(VillageTest, OnePearlAtATime) {
  constexpr int pearl = 436;
  visit(deepTrench);
  PLAY(talk("obj_Zuvo_NPC", 46, {lower}));
  PLAY(read());
  EXPECT_EQ(owned(pearl), 1);
  PLAY(talk("obj_Zuvo_NPC", 46, {upper}));
  PLAY(talk("obj_Zuvo_NPC", 46, {lower}));
  frames(60);
  EXPECT_EQ(owned(pearl), 1);
}

TEST_F(VillageTest, GlitchesArePaidFor) {
  global.quest_finished[26] = 1, global.quest[26] = 3;
  global.GlitchesDerrotados = 3, global.RecompensaGlitch = 30000, global.Money = 1;
  visit(bralkenCity);
  PLAY(address(*find("obj_Zuvo_NPC", 58)));
  std::string said;
  for (const TalkBox& box : all<TalkBox>()) said += box.message;
  EXPECT_NE(said.find(" 3."), std::string::npos) << said;
  EXPECT_NE(said.find("30000 Bits"), std::string::npos) << said;
  PLAY(read());
  EXPECT_EQ(global.Money, 30001);
  PLAY(talk("obj_Zuvo_NPC", 58));
  EXPECT_EQ(global.Money, 30001) << "once";
}

// One keeper leaves his shop for a song, and is back after five minutes.
TEST_F(VillageTest, ABreakFromWork) {
  global.quest_finished[21] = 1, global.quest[21] = 3;
  constexpr int shop = 34, zerkraos = 48;
  const auto sings = [&] { return find("obj_Zuvo_NPC", zerkraos) != nullptr; };
  int visits = 0;
  do {
    visit(bralkenCity);
    EXPECT_NE(sings(), find("obj_Vendedor_Cidade", shop) != nullptr);
  } while (!sings() && ++visits < 100);
  PLAY(talk("obj_Zuvo_NPC", zerkraos));
  EXPECT_TRUE(sings()) << "he does not sell from where he sits";
  global.OneTimeActionNPC[Pause::singing] = 1;
  frames(2);
  EXPECT_EQ(global.OneTimeActionNPC[Pause::singing], 0);
}

TEST_F(VillageTest, NewcomersBuildAndOpenTheirShops) {
  global.quest_finished[1] = 1, global.quest[7] = 1;
  visit(logInVillage);
  EXPECT_EQ(find("obj_Crafting_NPC", 8), nullptr);
  PLAY(talk("obj_Zuvo_NPC", 8));
  give(180, 20), give(181, 2);
  PLAY(talk("obj_Zuvo_NPC", 8, {upper}));
  EXPECT_EQ(owned(180), 20) << "one board is missing";
  const auto house = [] {
    for (const Instance& one : all<Instance>())
      if (one.called == "craftinghouse") return int(one.image_index);
    return -1;
  };
  give(181, 1);
  EXPECT_EQ(house(), 1);
  PLAY(talk("obj_Zuvo_NPC", 8, {upper}));
  EXPECT_EQ(owned(180), 0);
  frames(60);
  EXPECT_EQ(house(), 0);
  PLAY(talk("obj_Zuvo_NPC", 8));
  EXPECT_EQ(find("obj_Zuvo_NPC", 8), nullptr);
  PLAY(talk("obj_Crafting_NPC", 8));
  EXPECT_FALSE(mayTalk()) << "the shop is open";
}

// Everybody who can live in the two towns has something to say, and nobody is left out.
TEST_F(VillageTest, TownsFullOfTalk) {
  global.Money = 1e6, global.EnemiesDefeated = 1000;
  for (const bool settled : {false, true}) {
    for (int quest = 1; quest < 67; quest++) global.quest[quest] = 9, global.quest_finished[quest] = settled;
    for (const int quest : {1, 17}) global.quest[quest] = 30, global.quest_finished[quest] = 1;
    global.quest[44] = 3, global.NPC_count = 16, global.City_NPC_count = 38, global.escombros = 20;
    global.medal[32] = 1;
    for (const int map : {0, 1, 7}) global.MapUnlocked[map] = 1;
    for (const int map : {int(logInVillage), int(bralkenCity)}) {
      visit(map);
      std::set<double> met;
      for (const Character& one : all<Character>()) {
        if (one.is("obj_Zuvo_QUEST_NPC")) continue;
        SCOPED_TRACE(testing::Message() << "map " << map << ": " << one.ID << ' ' << one.name());
        met.insert(one.ID + (one.is("obj_Zuvo_NPC") ? 0 : 100));
        const_cast<Character&>(one).talk();
        EXPECT_NE(shownLine(), nullptr);
        for (TalkBox& box : all<TalkBox>()) {
          EXPECT_EQ(box.message.find('{'), std::string::npos) << box.message;
          box.destroy();
        }
        global.CanMoveCam = 1, global.Chat = 0;
      }
      EXPECT_GE(met.size(), map == logInVillage ? 20u : 38u);
    }
  }
}
