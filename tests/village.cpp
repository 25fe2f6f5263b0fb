// needs: game
// Stations and those who work for hire, played as a player does.

#include <set>

#include "travel.h"

namespace {

class VillageTest : public Travel {
 protected:
  Instance* only(std::string_view kind) {
    for (const auto& one : world.everything())
      if (!one->gone() && one->is(kind)) return one.get();
    return nullptr;
  }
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
  PLAY(talk("obj_Transport_NPC", dinaPlains, {upper}));
  PLAY(fight(false));
  EXPECT_EQ(global.MapUnlocked[dinaPlains], 0);
  PLAY(talk("obj_Transport_NPC", dinaPlains, {upper}));
  PLAY(fight(true));
  EXPECT_EQ(global.MapUnlocked[dinaPlains], 1);
  visit(villageOfOstrevel);
  PLAY(talk("obj_Transport_NPC", dinaPlains));  // the trolley is not ready
  frames(150);
  PLAY(talk("obj_Transport_NPC", dinaPlains, {upper}));
  EXPECT_TRUE(arrive(dinaPlains));
}

// Eight merchants wander about. One buys with the last coin, and hears what each of them says in farewell.
TEST_F(VillageTest, MerchantsComeOnceEachAndTakeLeave) {
  global.quest_finished[1] = global.quest_finished[13] = global.quest[53] = global.quest_finished[53] = 1;
  global.quest_finished[17] = 1;  // news from the city: one of them wants to open a shop there
  visit(dinaPlains);
  std::set<double> met;
  for (int visits = 0; visits < 8; visits++) {
    ASSERT_TRUE(until([&] {
      only("obj_Wild_Seller_Spawner")->alarm[0] = 1;
      return only("obj_Vendedor");
    }));
    const auto& merchant = dynamic_cast<const Character&>(*only("obj_Vendedor"));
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

// A digger gives away what he found, and is not seen for a while.
TEST_F(VillageTest, WhoIsMetOnTheWay) {
  constexpr int digger = 1, traveller = 2, spiritOfFire = 140;
  visit(villageOfOstrevel);
  PLAY(talk("obj_Zuvo_NPC_some", digger));
  EXPECT_EQ(owned(spiritOfFire), 1);
  EXPECT_TRUE(until([&] { return !find("obj_Zuvo_NPC_some", digger); }));
  visit(villageOfOstrevel);
  EXPECT_EQ(find("obj_Zuvo_NPC_some", digger), nullptr);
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
  global.CanMoveCam = 1, global.Chat = 0;  // the game is closed and begun again
  visit(logInVillage);
  PLAY(talk("obj_Expedition_NPC", treasure));
  tap(269, 202);
  EXPECT_EQ(global.Loot_Ongoing, 1) << "something is left";
  const int before = owned(second);
  tap(269, 122);
  EXPECT_EQ(owned(second), before + 1);
  tap(269, 202);
  frames(2);
  EXPECT_EQ(global.Loot_Ongoing, 0);
  EXPECT_EQ(global.CanMoveCam, 1);
  EXPECT_EQ(told(*find("obj_Expedition_NPC", treasure), "acao"), 0);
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
        for (TalkBox& box : all<TalkBox>()) box.destroy();
        global.CanMoveCam = 1, global.Chat = 0;
      }
      EXPECT_GE(met.size(), map == logInVillage ? 20u : 38u);
    }
  }
}
