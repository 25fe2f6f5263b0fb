// needs: game
// Everything that is said: who says it, how it fits into its box, and that every answer leads somewhere.

#include "talk/talk.h"

#include "art/art.h"
#include "art/creatures/creatures.h"
#include "art/font.h"
#include "game.h"
#include "items/shop.h"
#include "items/sources.h"
#include "play.h"
#include "record/state.h"
#include "screen/controls.h"
#include "screen/dialogue.h"
#include "screen/toasts.h"
#include "screen/transition.h"
#include "tables/items.h"
#include "tables/species.h"
#include "tables/table.h"
#include "talk/answers.h"
#include "talk/way.h"
#include "world/maps.h"

namespace {

class TalkTest : public Play {
 protected:
  void SetUp() override {
    moveIn(world);
    gameStartDefaults();
    world.add({.number = 90, .name = "somewhere"});
    world.go(90);
  }
};

}  // namespace

TEST_F(TalkTest, EveryLineFitsItsBox) {
  global.KelvarName = "WWWWWWWWWWWWWWWW";
  global.quest[17] = 12;  // the friend trains, and tells where and when
  active().OGName = active().ZuvoName = "Gaemthieth";
  std::map<int, std::string> faces;
  for (const auto& row : Table("portraits.tsv")) faces[row.whole("portrait")] = row.text("face");
  constexpr int guide = 70;
  faces[guide] = "her own";
  std::map<std::string_view, std::string_view> longest;  // of a hint that names no challenge
  const auto longer = [&longest](std::string_view hint, std::string_view name) {
    if (art::text().width(name) > art::text().width(longest[hint])) longest[hint] = name;
  };
  for (const People* people : {&givers(), &residents()})
    for (const auto& [id, one] : *people)
      for (const std::string_view hint : {"hint somebody", "hint strength", "hint strength of another stage"})
        longer(hint, one.name);
  for (const Map& map : maps()) longer("hint map", map.name);
  for (const std::string_view gear : {"hint gear", "hint gear instead", "hint shop"}) longer(gear, "Novice Blade");
  longer("hint grows by things", "Monster Card Lv4");
  longer("hint grows by wins", familyName(Family::machine));
  for (int stage = Stage::babyI; stage <= Stage::ultra; stage++) longer("hint stage", stageName(stage));
  std::ranges::fill(global.MapUnlocked, 1);
  std::ranges::fill(global.quest, 10);
  std::ranges::fill(global.quest_finished, 1);
  std::string source, hinted;  // a hint tells of the lure first, where there is none in the bag
  const auto keepLonger = [](std::string& longest, const std::string& one) {
    if (art::text().width(one) > art::text().width(longest)) longest = one;
  };
  for (const Item& one : allItems()) {
    keepLonger(source, whereToGet(one.id));
    if (const Item& first = item(firstNeeded({one.id, 1}).item); !whereToGet(first.id).empty()) {
      keepLonger(hinted, whereToGet(first.id));
      for (const std::string_view wanted : {"hint item after another", "hint holds but has it not"})
        longer(wanted, first.name);
    }
  }
  int boxes = 0;
  for (const auto& [name, lines] : passages()) {
    if (name.starts_with("source")) continue;
    SCOPED_TRACE(name);
    EXPECT_FALSE(lines.empty());
    for (const SpokenLine& line : lines) {
      const bool hint = name.starts_with("hint"), asks = !line.answers[0].empty();
      const std::string text =
          spoken(line.text, {.n = 10000,
                             .place = "the Village of Ostrevel",
                             .thing = longest.contains(name) ? longest[name] : "Pitch Black Mastery III: Endurance",
                             .source = hint ? hinted : source});
      boxes += !hint;
      EXPECT_LE(art::wrap(art::text(), text, hint ? 204 : 430).size(), hint ? 1u : 3u) << text;
      EXPECT_EQ(text.find_first_of("{}"), text.npos) << text;
      EXPECT_EQ(text.empty(), asks);
      EXPECT_TRUE(faces.contains(line.portrait)) << line.speaker << " has no face";
      EXPECT_TRUE(!asks || &line == &lines.back()) << "nothing follows a question";
      for (const Stance& stance : line.stances) {
        const auto anybody = {"leaves", "lost"},
                   hers = {"wave", "explain", "think", "cheer", "point", "idle", "sad", "scared"};
        EXPECT_TRUE(stance.portrait == guide
                        ? std::ranges::count(hers, stance.pose) == 1
                        : art::creaturesCan(stance.pose) || std::ranges::count(anybody, stance.pose))
            << stance.pose;
      }
    }
  }
  EXPECT_GT(boxes, 2000);
}

TEST_F(TalkTest, ReadsWhoDoesWhat) {
  const Passages read = readPassages(
      "# a remark\n@ 16 Kivruax\n[5.0]\nHello.\n~angry !tray !back Grr.\n@ 21 Skumzyur\n~47:lose ~48:win Ha.\n"
      "? 8:Yes | 0:No\n"
      "[5.1]\nCalm.\n");
  const auto& lines = read.at("5.0");
  ASSERT_EQ(lines.size(), 4u);
  EXPECT_TRUE(lines[0].stances.empty());
  EXPECT_EQ(lines[1].text, "Grr.");
  EXPECT_EQ(lines[1].deeds, (std::vector<std::string_view>{"tray", "back"}));
  EXPECT_EQ(lines[2].speaker, "Skumzyur");
  EXPECT_EQ(lines[3].answers[1], "0:No");
  ASSERT_EQ(lines[3].stances.size(), 3u);
  EXPECT_EQ(lines[3].stances[0].portrait, 16);
  EXPECT_EQ(lines[3].stances[1].character, 47);
  EXPECT_EQ(lines[3].stances[1].pose, "lose");
  EXPECT_EQ(lines[3].stances[2].character, 48);
  EXPECT_TRUE(read.at("5.1")[0].stances.empty());

  EXPECT_EQ(passageAt("8", 3), "8.1") << "the nearest lower stage holds";
  EXPECT_EQ(passageAt("8", 0), "8.0");
  EXPECT_EQ(passageAt("17", 4), "");
}

TEST_F(TalkTest, NamesAreNotMistakenForMarks) {
  global.KelvarName = "{partner} {own 3}";
  active().OGName = "{name}";
  global.Mitem[3] = 12;
  EXPECT_EQ(spoken("{name}, {partner}: {own 3}/{n} {", {.n = 7}), "{partner} {own 3}, {name}: 12/7 {");
}

TEST_F(TalkTest, NobodyTakesTheNumberOfSomebodyElse) {
  const int taken = answers().begin()->first;
  EXPECT_THROW(addAnswers({{taken, {}}}), std::runtime_error);
  EXPECT_THROW(onAnswer(taken, [](Instance&) {}), std::runtime_error);
  EXPECT_THROW(addGivers({{.id = givers().begin()->first, .name = "A stranger"}}), std::runtime_error);
}

TEST_F(TalkTest, NobodyIsMute) {
  addGivers({{.id = 999, .name = "A stranger", .says = {Says{}}}});
  expectGivers();
  std::string told;
  try {
    expectNoOtherPassage();
  } catch (const std::runtime_error& problem) {
    told = problem.what();
  }
  EXPECT_TRUE(told.ends_with("somebody must write [999.0]")) << told;
}

// ---- people

class PeopleTest : public TalkTest {
 protected:
  void SetUp() override {
    TalkTest::SetUp();
    world.add({.number = 91, .name = "a map", .width = 900, .height = 900, .kept = true});
    world.go(91);
  }
  void read() {
    for (int taps = 0; taps < 200 && shownLine(); taps++) {
      if (shownLine()->IsAsking) return frames(readingPause + 1);
      frames(2), tap(269, 240);
    }
    frames(2);
  }
  void answer(bool first) { tap(269, first ? 268 : 282); }
  void comeBackFromBattle(bool won) {
    ASSERT_TRUE(exists<obj_Transition>());
    EXPECT_EQ(global.NPC_battle_stage, 1);
    frames(60);
    for (obj_Transition& change : all<obj_Transition>()) change.destroy();
    global.NPC_battle_stage = won ? 2 : 3;
    world.go(91);
    frames(2);
  }
};

TEST_F(PeopleTest, AGiverAsksFightsAndComesHome) {
  auto& kivruax = spawn<obj_Zuvo_QUEST_NPC>(200, 100, 5);
  auto& bystander = spawn<obj_Zuvo_QUEST_NPC>(400, 100, 2);
  frames(1);
  EXPECT_EQ(kivruax.balloon(), Character::talks);
  point(InputEvent::press, 20, 250);  // a drag of the map that ends on her
  point(InputEvent::release, 200, 90);
  EXPECT_EQ(shownLine(), nullptr);
  tap(200, 90);
  ASSERT_NE(shownLine(), nullptr);
  EXPECT_EQ(global.quest[5], 1);
  read();
  answer(false);
  frames(2);
  EXPECT_EQ(shownLine(), nullptr);
  tap(200, 90);
  EXPECT_EQ(shownLine(), nullptr) << "the tap that closes a talk begins no other";

  for (const bool won : {false, true}) {
    frames(5);
    tap(200, 90);
    read();
    answer(true);
    read();
    EXPECT_EQ(global.quest[5], 2);
    EXPECT_EQ(global.opponent.OGName, "Kivruax");
    EXPECT_EQ(global.SpBattleXPBoost, 5);
    comeBackFromBattle(won);
    ASSERT_NE(shownLine(), nullptr);
    EXPECT_EQ(shownLine()->originInstance.get(), &kivruax);
    EXPECT_EQ(std::string(kivruax.sprite->name), won ? "d586_angry" : "d586_idle");
    read();
    EXPECT_EQ(global.NPC_battle_stage, 0);
  }
  frames(2);
  EXPECT_EQ(global.quest[5], 4);
  EXPECT_EQ(global.NPC_count, 1);
  EXPECT_EQ(first<obj_Give_Item_HUD>()->Text, "Kivruax joins Log-In Village!");
  EXPECT_EQ(first<obj_Zuvo_QUEST_NPC>(), &bystander) << "whoever asked has left, nobody else";
}

TEST_F(PeopleTest, HandInsTakeAllOrNothing) {
  prepareTalk();  // nobody has moved in yet
  addGivers({{.id = 14,
              .name = "Povroix",
              .look = 237,
              .rest = "lose",
              .quest = 15,
              .says = {{.when = "quest15=0", .sets = {15, 1}}},
              .leaves = {.sets = {15, 3}, .joins = Town::village}}});
  addAnswers({{55, {.takes = {{3, 1}, {57, 2}}, .sets = {15, 2}, .then = Then::leaves}}});
  auto& povroix = spawn<obj_Zuvo_QUEST_NPC>(200, 100, 14);
  frames(1);
  EXPECT_EQ(povroix.sprite->name, "d237_weary");
  global.Mitem[3] = 1, global.Mitem[57] = 1;
  tap(200, 95), read(), answer(true);
  EXPECT_EQ(shownLine()->line, &passages().at("a55 refused")[0]);
  read();
  EXPECT_EQ(global.quest[15], 1);
  EXPECT_EQ(global.Mitem[3], 1);

  frames(5), point(InputEvent::press, 200, 95);
  world.input.letGo(), frames(1), point(InputEvent::release, 200, 95);
  EXPECT_EQ(shownLine(), nullptr) << "behind another window, nobody is spoken to";

  global.Mitem[57] = 3;
  tap(200, 95), read(), answer(true);
  EXPECT_EQ(first<obj_Give_Item_HUD>()->Text, "You gave 1 Bandage and 2 Healing Syrup to Povroix.");
  EXPECT_EQ(global.Mitem[3], 0);
  EXPECT_EQ(global.Mitem[57], 1);
  EXPECT_EQ(global.quest[15], 2);
  world.go(90);  // the player does not wait for the thanks
  EXPECT_EQ(global.quest[15], 3);
  EXPECT_EQ(global.NPC_count, 1);
  world.go(91);
  EXPECT_FALSE(exists<obj_Zuvo_QUEST_NPC>());
}

TEST_F(PeopleTest, CouplesSpeakAndLeaveTogether) {
  prepareTalk();
  const Leaving way = {.sets = {31, 3}, .joins = Town::city, .people = 2, .news = "The Pamtriel couple joins"};
  addGivers({{.id = 24, .name = "Pamtriel", .look = 609, .quest = 31, .leaves = way},
             {.id = 25, .name = "Pamtriel", .look = 608, .follows = 24}});
  addAnswers({{72, {.takes = {{301}}, .sets = {31, 2}, .then = Then::leaves}}});
  spawn<obj_Zuvo_QUEST_NPC>(200, 100, 24);
  spawn<obj_Zuvo_QUEST_NPC>(300, 100, 25);
  global.quest[31] = global.Mitem[301] = 1;
  frames(1), tap(300, 90), read(), answer(true), read();
  EXPECT_FALSE(exists<obj_Zuvo_QUEST_NPC>());
  EXPECT_EQ(global.City_NPC_count, 2);
  EXPECT_EQ(global.quest[31], 3);
}

TEST_F(PeopleTest, ResidentsCallWhoeverHasNews) {
  prepareTalk();
  addResidents({{.id = 1,
                 .name = "Honshyith",
                 .look = 583,
                 .says = {{.when = "quest17=16 foes370", .words = "R1.16", .sets = {17, 17}, .news = true},
                          {.when = "!done2", .words = "R1 welcome", .sets = {2, unchanged, true}, .news = true},
                          {.words = "R1 chatter"}}}});
  auto& honshyith = spawn<obj_Zuvo_NPC>(200, 100, 1);
  frames(1);
  EXPECT_EQ(honshyith.balloon(), Character::news);
  const auto letGoAfter = [this](int held) {
    point(InputEvent::press, 200, 95);
    frames(held);
    point(InputEvent::release, 200, 95);
    return shownLine() != nullptr;
  };
  EXPECT_FALSE(letGoAfter(12)) << "the press is long forgotten";
  EXPECT_TRUE(letGoAfter(3));
  EXPECT_EQ(global.quest_finished[2], 1);
  EXPECT_EQ(honshyith.balloon(), Character::silent);
  read(), frames(5);
  global.quest[17] = 16, global.EnemiesDefeated = 369;
  EXPECT_EQ(honshyith.balloon(), Character::silent);
  global.EnemiesDefeated = 370;
  EXPECT_EQ(honshyith.balloon(), Character::news);
  EXPECT_TRUE(letGoAfter(0));
  EXPECT_EQ(global.quest[17], 17);
  read(), frames(5);
  EXPECT_TRUE(letGoAfter(0)) << "there is always something to chat about";
}

// ---- who stands where

TEST_F(PeopleTest, GiversStandWhereTheyAreNeeded) {
  for (const auto& row : Table("givers.tsv")) {
    const auto map = std::ranges::find(maps(), row.text("map"), &Map::name);
    for (const std::string_view giver : wordsOf(row.text("givers"))) {
      EXPECT_EQ(std::ranges::count_if(map->spotsOf("giver"), [&](const Spot& spot) { return spot.name == giver; }), 1)
          << giver << " in " << map->name;
    }
  }

  struct Case {
    int map;
    std::function<void()> told;
    std::vector<double> stand;
  };
  const auto finish = [](std::initializer_list<int> quests) {
    for (const int quest : quests) global.quest_finished[quest] = 1;
  };
  const Case cases[] = {
      {villageOfOstrevel, [] { global.TimePlayed = 29 * 60e6; }, {59}},
      {villageOfOstrevel, [] { global.TimePlayed = 30 * 60e6; }, {1, 59}},
      {villageOfOstrevel, [&] { finish({1}); }, {4, 59}},
      {villageOfOstrevel, [&] { finish({1}), global.EnemiesDefeated = 25; }, {16, 4, 59}},
      {villageOfOstrevel, [&] { finish({1}), global.quest[3] = 1, global.quest[4] = 1; }, {3.5, 3.2, 59}},
      {villageOfOstrevel,
       [&] {
         finish({1, 4}), global.quest[3] = 1;
       },
       {2, 59}},  // the bully waits until she has left
      {dinaPlains, [&] { finish({1}), global.EnemiesDefeated = 150; }, {5, 3}},
      {dinaPlains, [&] { finish({1}), global.quest[3] = 1, global.medal[14] = 1; }, {6}},
      {dinaPlains,
       [&] {
         finish({1, 11, 12, 13, 14}), global.EnemiesDefeated = 200, global.quest[17] = 5;
       },
       {17, 3}},
      {bootJungle, [] { active().EvoStage = 3; }, {}},
      {bootJungle, [] { active().EvoStage = 4; }, {8}},
      {jaggedRocks, [] { global.quest[8] = 3; }, {8.3}},
      {linkRuins, [] { global.quest[27] = 4; }, {48}},
  };
  for (const Case& one : cases) {
    gameStartDefaults();
    one.told();
    world.forgetRooms();
    world.go(maps()[std::size_t(one.map)].room);
    std::vector<double> stand;
    constexpr double last = 66;  // whoever is added later may stand anywhere
    for (const obj_Zuvo_QUEST_NPC& giver : all<obj_Zuvo_QUEST_NPC>())
      if (giver.ID <= last) stand.push_back(giver.ID);
    EXPECT_EQ(stand, one.stand) << "case " << &one - cases;
  }
}
