// needs: game
// The story of Quorin played by itself, from the old wanderer on: somebody stands on a map, is asked, answered, perhaps
// fought, and comes home.

#include "travel.h"

namespace {

using Giver = obj_Zuvo_QUEST_NPC;

class Journey : public Travel {
 protected:
  void talk(double giver, Choices choices = {}) { Travel::talk("obj_Zuvo_QUEST_NPC", giver, choices); }
  // Somebody who lives there has news.
  void hear(int map, double resident, std::string_view kind = "obj_Zuvo_NPC") {
    visit(map);
    Travel::talk(kind, resident);
  }
  void meet(int map, double giver, Choices choices = {}) {
    visit(map);
    ASSERT_NO_FATAL_FAILURE(talk(giver, choices));
  }
  bool stands(double giver) { return person<Giver>(giver); }

  void loseAndWin(double giver, Choices again = {upper}) {
    ASSERT_NO_FATAL_FAILURE(fight(false));
    read();
    ASSERT_TRUE(stands(giver)) << "whoever has won waits for another fight";
    ASSERT_NO_FATAL_FAILURE(talk(giver, again));
    ASSERT_NO_FATAL_FAILURE(fight(true));
    read();
    EXPECT_FALSE(stands(giver));
  }
};

}  // namespace

TEST_F(Journey, TheVillageFills) {
  global.TimePlayed = 30 * 60e6;
  PLAY(meet(villageOfOstrevel, 1, {lower}));  // other things to do
  PLAY(talk(1, {upper}));
  ASSERT_TRUE(arrive(logInVillage));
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
  EXPECT_EQ(global.NPC_count, 4);
  EXPECT_FALSE(stands(3.1) || stands(3.2)) << "sisters leave together, and the bully has run";

  global.EnemiesDefeated = 150;
  PLAY(meet(dinaPlains, 5, {upper}));
  PLAY(loseAndWin(5));
  global.medal[14] = 1;
  PLAY(meet(dinaPlains, 6));
  PLAY(meet(jaggedRocks, 7, {lower, upper, lower}));  // granite is harsh, indeed
  EXPECT_EQ(global.quest[9], 0);
  PLAY(talk(7, {lower, upper, upper, lower, upper, lower}));
  EXPECT_EQ(global.quest[9], 1);

  PLAY(meet(bootJungle, 8));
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
}

// He hides, he dares, he loses, and loses himself.
TEST_F(Journey, TheFriend) {
  for (const int quest : {1, 2, 3, 4, 6, 11, 12, 13, 14}) global.quest_finished[quest] = 1, global.quest[quest] = 5;
  global.EnemiesDefeated = 500;
  const double& stage = global.quest[17];
  for (const int map : {villageOfOstrevel, bootJungle, clearOasis, jaggedRocks}) PLAY(meet(map, 16));
  EXPECT_EQ(stage, 4);

  PLAY(meet(dinaPlains, 16));
  EXPECT_EQ(stage, 5);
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
  for (const double villager : {16, 1, 2, 3}) PLAY(hear(logInVillage, villager));
  EXPECT_EQ(stage, 19);
  PLAY(meet(sewerRoad, 17.3, {upper}));
  PLAY(loseAndWin(17.3));
  EXPECT_EQ(stage, 22);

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
  PLAY(fight(false));
  read();
  ASSERT_TRUE(until([] { return room().number == mainRoom && !exists<obj_Transition>(); }));
  EXPECT_EQ(stage, 27);

  world.go(maps()[bralkenCity].room);
  frames(2);
  read();
  PLAY(fight(true));
  read();
  ASSERT_TRUE(until([] { return shownLine() != nullptr; }));
  EXPECT_TRUE(stands(17.4));
  read();
  EXPECT_EQ(stage, 28);
  EXPECT_FALSE(exists<Giver>());
  PLAY(Travel::talk("obj_Zuvo_NPC", 25));
  EXPECT_EQ(stage, 29);
  EXPECT_EQ(global.quest_finished[17], 1);
}

// Everybody who wants to live in the city, one after another.
TEST_F(Journey, TheCityFills) {
  for (int quest = 1; quest < 70; quest++) global.quest_finished[quest] = quest != 53 && quest != 64;
  for (int medal = 1; medal < 130; medal++) global.medal[medal] = 1;
  for (int item = 1; item < 470; item++) give(item, 50);
  for (int quest = 1; quest <= 16; quest++) global.quest[quest] = 5;
  global.quest[17] = 29, global.quest[28] = global.quest[34] = 1;
  global.EnemiesDefeated = 10000, global.PeixesPescados = 1000, global.Money = 5000, global.PlayerLv = 2;
  global.NPC_count = 15, global.KelvarSkill[19] = 1, global.AgeEnabled = 1, global.escombros = 0;
  Monster& partner = active();
  partner.level = 80, partner.Revert = 1, partner.family = 5, partner.HeldItem = 346;
  for (double* training :
       {&partner.hpTRAIN, &partner.atkTRAIN, &partner.spatkTRAIN, &partner.defTRAIN, &partner.spdefTRAIN})
    *training = 300;

  PLAY(meet(bridgeValley, 29));
  PLAY(talk(29, {upper}));
  EXPECT_EQ(global.quest[53], 1) << "they are still lying about";
  std::vector<Instance*> bunches;
  for (const auto& one : world.everything())
    if (one->is("obj_Bripaos_Bananas")) bunches.push_back(one.get());
  EXPECT_EQ(bunches.size(), 5u);
  for (const Instance* bunch : bunches) tapInRoom(bunch->x, bunch->y - 5);
  const int boosters = owned(343);
  PLAY(talk(29, {upper}));
  EXPECT_EQ(owned(343), boosters + 3);

  const struct {
    int map;
    double giver;
    std::vector<Choice> choices = {};
    bool fights = false;
    int after = 0;  // how many live in the city then
  } stops[] = {
      {slipperySwamp, 19},
      {slipperySwamp, 19, {upper}, false, 1},
      {villageOfOstrevel, 20},
      {magmaMountain, 20},
      {mechaPlant, 20},
      {snowLand, 20},
      {slipperySwamp, 20},
      {dinaPlains, 20, {}, false, 2},
      {magmaMountain, 22, {upper}, true, 3},
      {waveCoast, 23, {lower}},
      {waveCoast, 23, {upper}, false, 4},
      {waveCoast, 26, {upper, upper, upper, lower}},
      {waveCoast, 26, {upper, upper, upper, lower, upper, lower, lower}, false, 5},
      {mechaPlant, 27},
      {bralkenCity, 28, {upper}, true},
      {mechaPlant, 27, {upper}, false, 6},
      {waveCoast, 30, {upper}},
      {waveCoast, 30, {upper}, false, 7},
      {sewerRoad, 31, {upper}, true, 8},
      {chromeMines, 32},
      {chromeMines, 32, {}, false, 9},
      {jaggedRocks, 33},
      {mechaPlant, 33, {}, false, 10},
      {driveSavanna, 34, {upper}, true, 11},
      {dinaPlains, 36, {}, false, 12},
      {linkRuins, 37, {}, false, 13},
      {logInVillage, 35, {}, false, 14},
      {chromeMines, 38, {lower}, false, 15},
      {logInVillage, 41},
      {logInVillage, 41, {upper}, false, 16},
      {snowLand, 42, {}, false, 17},
      {linkRuins, 44, {upper}, false, 18},
      {waveCoast, 21, {upper}, true, 19},
      {waveCoast, 39},
      {velmOcean, 40},
      {waveCoast, 39, {upper}, false, 20},
      {clearOasis, 47, {upper}, true},
      {linkRuins, 48, {}, false, 21},
      {driveSavanna, 49},
      {driveSavanna, 49, {upper}, false, 23},
      {chromeMines, 51, {upper}, true, 24},
      {magmaMountain, 52, {}, false, 25},
      {bridgeValley, 53, {}, false, 26},
      {linkRuins, 54},
      {linkRuins, 54, {upper}, false, 27},
      {bralkenCity, 55, {upper}, true, 28},
      {bridgeValley, 56, {}, false, 29},
      {mechaPlant, 57},
      {mechaPlant, 57, {upper}, false, 30},
      {villageOfOstrevel, 58, {}, false, 31},
      {villageOfOstrevel, 59, {lower}},
      {linkRuins, 61},
      {linkRuins, 61, {upper}, false, 32},
      {slipperySwamp, 43, {}, false, 33},
      {sewerRoad, 45, {}, true, 34},
      {dinaPlains, 45.6},
  };
  for (const auto& stop : stops) {
    SCOPED_TRACE(testing::Message() << "giver " << stop.giver);
    PLAY(meet(stop.map, stop.giver, stop.choices));
    if (stop.fights) {
      PLAY(fight(true));
    }
    read();
    if (!stop.after) continue;
    EXPECT_EQ(global.City_NPC_count, stop.after);
    EXPECT_FALSE(stands(stop.giver));
  }

  PLAY(meet(modularForest, 60));
  PLAY(hear(bralkenCity, 56.1));  // the nurse knows about germs
  PLAY(meet(modularForest, 60));
  PLAY(meet(modularForest, 62, {upper}));
  PLAY(fight(true));
  read();
  for (int visits = 0; visits < 100 && !stands(24); visits++) visit(bootJungle);
  PLAY(talk(25));
  PLAY(talk(24, {upper}));
  EXPECT_EQ(global.City_NPC_count, 38);
  EXPECT_EQ(global.NPC_count, 16);
}
