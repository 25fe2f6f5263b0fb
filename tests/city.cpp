// needs: game
// Bralken City: who stands where because of what the player did, and what comes of their first words.

#include "items/shop.h"
#include "screen/hand.h"
#include "tables/quests.h"
#include "travel.h"
#include "village/town.h"

namespace {

constexpr std::string_view resident = "obj_Zuvo_NPC", vendor = "obj_Vendedor_Cidade", crafter = "obj_Crafting_NPC";

class CityTest : public Travel {
 protected:
  // Quest, stage, done.
  using Quests = std::vector<std::array<int, 3>>;
  void visitWith(const Quests& quests) {
    for (int quest = 18; quest < 70; quest++) global.quest[quest] = global.quest_finished[quest] = 0;
    for (const auto& [quest, stage, done] : quests) global.quest[quest] = stage, global.quest_finished[quest] = done;
    visit(bralkenCity);
  }
  bool built(std::string_view house) {
    for (const Instance& one : all<Instance>())
      if (one.called == house) return one.image_index == 0;
    return false;
  }
};

}  // namespace

TEST_F(CityTest, WhoStandsWhere) {
  const struct {
    Quests quests;
    std::string_view kind;
    double id;
    bool stands;
    bool news = false;
    double people = 0, rubble = 38, pause = 0;
  } all[] = {
      {{{17, 27, 0}}, "obj_Zuvo_QUEST_NPC", 18, true},
      {{{17, 28, 0}}, "obj_Zuvo_QUEST_NPC", 18, false},
      {{{41, 3, 0}}, resident, 39, false},
      {{{41, 4, 0}}, resident, 39, true, true},
      {{{41, 4, 0}}, vendor, 19, false},
      {{{41, 4, 1}}, vendor, 19, true},
      {{{44, 14, 0}}, resident, 55, false},
      {{{44, 15, 0}}, resident, 55, true, true},
      {{{44, 15, 1}}, resident, 55, true},
      {{{44, 15, 1}}, resident, 56, true, true},
      {{{44, 15, 1}}, resident, 75, false},  // he was not saved
      {{{44, 3, 1}}, resident, 75, true},
      {{{44, 3, 1}, {61, 0, 1}}, vendor, 22, true},
      {{{44, 3, 1}, {61, 0, 1}, {63, 1, 0}}, vendor, 22, false},
      {{{44, 3, 1}, {61, 0, 1}, {63, 1, 0}}, resident, 56.1, true, true},
      {{{44, 3, 1}, {61, 0, 1}, {63, 2, 0}}, vendor, 22, true},
      {{{42, 1, 0}}, resident, 42, true, true},
      {{{42, 1, 0}}, resident, 43, false},
      {{}, resident, 51, false, false, 0, 36},
      {{}, resident, 51, true, true, 0, 35},
      {{{60, 0, 1}}, vendor, 35, true, false, 0, 35},
      {{}, resident, 52, false, false, 13},
      {{}, resident, 52, true, true, 14},
      {{}, resident, 74, false, false, 11},
      {{}, resident, 74, true, false, 12},
      {{{21, 3, 0}}, resident, 48, true, true, 0, 38, 100},
      {{{21, 3, 1}}, vendor, 34, false, false, 0, 38, 100},
  };
  for (const auto& one : all) {
    SCOPED_TRACE(testing::Message() << "line " << &one - all + 1 << ": " << one.kind << ' ' << one.id);
    global.City_NPC_count = one.people, global.escombros = one.rubble,
    global.OneTimeActionNPC[Pause::singing] = one.pause;
    visitWith(one.quests);
    const Character* somebody = find(one.kind, one.id);
    ASSERT_EQ(somebody != nullptr, one.stands);
    if (somebody) {
      EXPECT_EQ(somebody->balloon() == Character::news, one.news);
    }
  }
}

// Whoever has moved in opens a shop with the first words, and serves from then on, in this visit and in the next.
TEST_F(CityTest, EverybodyOpensTheShop) {
  const std::array<int, 4> all[] = {{26, 18, 3, 25}, {27, 19, 7, 14}, {28, 22, 4, 13}, {30, 30, 3, 21}, {34, 38, 7, 23},
                                    {36, 36, 3, 18}, {37, 33, 4, 12}, {38, 40, 2, 24}, {39, 41, 4, 19}, {44, 20, 2, 32},
                                    {45, 24, 3, 33}, {48, 21, 3, 34}, {53, 58, 4, 36}, {62, 55, 2, 37}, {63, 23, 3, 38},
                                    {76, 63, 4, 40}, {80, 59, 3, 41}};
  for (const auto& [who, quest, joins, shop] : all) {
    SCOPED_TRACE(testing::Message() << "resident " << who);
    visitWith({{quest, joins, 0}});
    const Character* newcomer = find(resident, who);
    ASSERT_NE(newcomer, nullptr);
    const std::array place{newcomer->x, newcomer->y, newcomer->image_xscale};
    PLAY(talk(resident, who));
    EXPECT_EQ(find(resident, who), nullptr);
    EXPECT_EQ(global.quest_finished[quest], 1);
    const auto keeper = [&] {
      const Character* one = find(vendor, shop);
      return one ? one : find(crafter, shop);
    };
    for (const bool later : {false, true}) {
      if (later) {
        int visits = 0;
        do {
          global.OneTimeActionNPC[Pause::singing] = 0;  // one of them takes a break now and then
          visit(bralkenCity);
        } while (!keeper() && ++visits < 50);
      }
      ASSERT_NE(keeper(), nullptr);
      EXPECT_EQ((std::array{keeper()->x, keeper()->y, keeper()->image_xscale}), place);
      PLAY(address(*keeper()));
      read();
      EXPECT_FALSE(mayTalk()) << "the shop is open";
      constexpr int leaders = 38;
      shop == leaders ? tap(476, 49) : tap(462, 259);
      read();
      EXPECT_TRUE(mayTalk()) << "and closed";
    }
  }
}

// The first thing that is missing, as long as somebody knows where it is had.
TEST_F(CityTest, MakersTellWhatIsMissing) {
  std::ranges::fill(global.MapUnlocked, 1), std::ranges::fill(global.quest_finished, 1);
  std::ranges::fill(global.quest, 10);
  constexpr int wormLure = 256, wood = 180, hardwood = 181, rainbowSoup = 302, jerkyShake = 297;
  struct Case {
    int shop, ware, owned;
    std::string_view told;
  };
  for (const Case& one :
       {Case{23, hardwood, wood, "Super Glue. It's sold by Chylbair in Log-In Village."},
        {21, rainbowSoup, 0, "ZuvoKillifish. It is caught in Ostrevel with a Worm Lure, sold by Vivgaova here"},
        {21, rainbowSoup, wormLure, "ZuvoKillifish. It is caught in Ostrevel with a Worm Lure."},
        {17, jerkyShake, 0, ""}}) {
    SCOPED_TRACE(one.told);
    visit(bralkenCity);
    std::ranges::fill(global.Mitem, 0), global.Money = 1e6;
    if (one.owned) global.Mitem[one.owned] = 5;
    openCounter(one.shop, 400, 300, false).talk();
    frames(1), read();
    first<Counter>()->choose(crafted(one.ware));
    first<Counter>()->strikeDeal();
    std::string heard;
    for (const TalkBox& box : all<TalkBox>()) heard += box.message;
    EXPECT_EQ(count<TalkBox>(), one.told.empty() ? 1 : 2);
    EXPECT_NE(heard.find(one.told), heard.npos) << heard;
  }
}

TEST_F(CityTest, ATreeTurnsGreenForEverybody) {
  const auto bare = [&](double people) {
    global.City_NPC_count = people;
    visit(bralkenCity);
    return std::ranges::count_if(world.everything(), [](const auto& one) { return one->called == "deadtree"; });
  };
  const auto all = bare(0);
  EXPECT_GT(all, 20);
  EXPECT_EQ(bare(10), all - 10);
  EXPECT_EQ(bare(38), 0);
}

TEST_F(CityTest, TheBrothersOpenTogether) {
  visitWith({{42, 1, 0}});
  PLAY(talk(resident, 42));
  EXPECT_NE(find(resident, 42), nullptr) << "he still looks for his armour";
  for (const int asked : {42, 43}) {
    visitWith({{42, 1, 0}, {43, 1, 0}});
    PLAY(talk(resident, asked));
    EXPECT_NE(find(crafter, 31), nullptr);
    EXPECT_NE(find(crafter, 30), nullptr);
    EXPECT_EQ(global.quest_finished[42] + global.quest_finished[43], 2);
  }
}

TEST_F(CityTest, TheDoctorAndTheNurse) {
  constexpr int healthDriveS = 308;
  visitWith({{44, 3, 0}});
  PLAY(talk(resident, 55));
  ASSERT_NE(find(resident, 56), nullptr) << "she comes while one hears of her";
  PLAY(talk(resident, 56));
  EXPECT_NE(find(vendor, 22), nullptr);
  for (int visits = 0; visits < 2; visits++) {
    PLAY(talk(resident, 55));
    frames(5), read();
    EXPECT_EQ(owned(healthDriveS), 3) << "not every time";
  }
  global.OneTimeActionNPC[Pause::drivesGiven] = 0;
  PLAY(talk(resident, 55));
  frames(5), read();
  EXPECT_EQ(owned(healthDriveS), 6);
}

TEST_F(CityTest, TheSculptorNeedsADragon) {
  global.City_NPC_count = 14;
  visitWith({});
  PLAY(talk(resident, 52));
  PLAY(talk(resident, 52));
  EXPECT_EQ(global.quest[47], 1) << "this is no dragon";
  constexpr int youngDragon = 21;
  active() = challenge_opponent_stats(youngDragon, 30);
  EXPECT_FALSE(built("statue"));
  PLAY(talk(resident, 52));
  frames(60);
  EXPECT_TRUE(built("statue"));
  PLAY(talk(resident, 52));
  EXPECT_EQ(global.quest_finished[47], 1);
}

// Who plays by keys and reads on quickly talks to nobody else by that, and half a second later to the same person
// again.
TEST_F(CityTest, TheHandStaysWithWhomItSpokeTo) {
  global.escombros = 0;
  visitWith({{45, 3, 1}, {60, 0, 1}});
  ASSERT_TRUE(until([] { return !exists<obj_Transition>(); }));
  spawn<Hand>();
  frames(5);
  key(Key::Tab);
  for (int talks = 0; talks < 3; talks++) {
    key(Key::Enter);
    ASSERT_TRUE(until([] { return shownLine() != nullptr; }));
    for (int tapsTooMany = 0; tapsTooMany < 9; tapsTooMany += !shownLine()) {
      if (const TalkBox* line = shownLine()) {
        ASSERT_EQ(line->Name, "Shonuova");
      }
      key(Key::Enter), frames(7);
    }
    EXPECT_FALSE(shownLine());
    frames(15);
  }
  // The same after a visit to a shop.
  const auto readOn = [&] {
    frames(3);
    while (shownLine()) key(Key::Enter);
    frames(20);
  };
  readOn();
  key(Key::Tab);
  for (int visits = 0; visits < 2; visits++) {
    key(Key::Enter);
    ASSERT_TRUE(until([] { return shownLine() != nullptr; }));
    EXPECT_EQ(shownLine()->Name, "Pidryeth");
    readOn();
    key(Key::Down), key(Key::Escape);
    readOn();
    ASSERT_TRUE(mayTalk()) << "the shop is closed";
  }
}
