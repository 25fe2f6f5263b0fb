// needs: game
// A run through the endless tower, from the fee to the table of the best.

#include "battle/finish.h"
#include "game.h"
#include "play.h"
#include "screen/toasts.h"
#include "screen/transition.h"
#include "tables/rooms.h"
#include "tables/species.h"
#include "tower/scores.h"
#include "tower/table.h"

namespace {

class TowerTest : public Play {
 protected:
  void SetUp() override {
    moveIn(world);
    world.go(0);
    Monster& partner = active();
    partner.zuvo = 3, partner.EvoStage = 3, partner.level = 20;
    partner.OGName = partner.ZuvoName = "Kahyova";
    partner.hp = partner.maxhp = 5000;
    global.Money = global.InfinityFee;
  }
  void enter() {
    world.go(endlessTower);
    frames(2);
    tap(179, 278);
    arrive();
  }
  void arrive() {
    for (int i = 0; i < 100 && exists<obj_Transition>(); i++) frames(1);
    frames(2);
  }
  void fight(bool win) {
    frames(8);
    (win ? global.opponent.hp : active().hp) = 0;
    for (int i = 0; i < 90 && (i < 2 || battleOver()) && !exists<obj_Leaderboards_HUD>(); i++) frames(1);
    arrive();
  }
};

}  // namespace

TEST_F(TowerTest, ARunOverTwoPrizes) {
  enter();
  EXPECT_EQ(global.Money, 0);
  EXPECT_EQ(room().number, battleRoom);
  for (const int floor : {15, 30}) {
    for (int wave = 0; wave < 15; wave++) {
      EXPECT_EQ(global.opponent.level, 85 + int(global.InfinityWaves) / 20);
      active().hp = 4000;  // nobody heals it between two waves
      fight(true);
    }
    EXPECT_EQ(global.InfinityWaves, floor);
    ASSERT_EQ(room().number, towerRest);
    const double prize = global.ChestRew[2], before = global.Mitem[prize];
    tap(269, 150), tap(139, 150);  // one chest, and no other
    EXPECT_EQ(global.Mitem[prize], before + 1);
    frames(20);
    tap(332, 218);
    arrive();
  }
  fight(false);
  ASSERT_TRUE(exists<obj_Leaderboards_HUD>());
  EXPECT_EQ(readScores()[0].name, "Kahyova");
  EXPECT_EQ(readScores()[0].waves, 30);
  tap(10, 10);  // too early
  EXPECT_EQ(global.isInfinityMode, 1);
  frames(200);
  EXPECT_EQ(readScores()[1].waves, 0) << "however long one looks at it, a run counts once";
  tap(10, 10);
  arrive();
  EXPECT_EQ(room().number, endlessTower);
  EXPECT_EQ(global.isInfinityMode + global.InfinityWaves, 0);
}

TEST_F(TowerTest, WhoeverRestsOnTheTerraceIsSeenWhole) {
  for (const Species& one : allSpecies()) {
    if (one.stage < Stage::ultimate) continue;
    active().zuvo = one.id;
    world.forgetRooms();
    world.go(towerRest);
    frames(1);
    const std::string picture = "d" + std::to_string(one.id) + "_idle";
    const Instance *partner = nullptr, *chest = nullptr;
    for (const auto& thing : world.everything()) {
      if (thing->sprite && thing->sprite->name == picture) partner = thing.get();
      if (thing->is("obj_Reward_Chest")) chest = thing.get();
    }
    ASSERT_TRUE(partner && chest) << one.name;
    EXPECT_GE(partner->bounds().left, 0) << one.name;
    EXPECT_LT(partner->depth, chest->depth) << one.name << " stands nearer than the chests";
  }
}

TEST_F(TowerTest, TheGateRefusesInOrder) {
  global.Money = 0;
  active().hp = 10;
  for (const int reason : {20, 1}) {
    enter();
    EXPECT_EQ(global.Warning, reason);
    EXPECT_EQ(room().number, endlessTower);
    active().hp = 11;
  }
}

TEST_F(TowerTest, TheTableKeepsWhateverOneIsCalled) {
  BestRuns runs;
  const TowerRun arriving[] = {{"a=b]\"c\\;\n[3]\r", 12}, {"second", 12}, {"nobody", 0}, {"best", 40}};
  for (const TowerRun& run : arriving) insertRun(runs, run);
  ASSERT_TRUE(writeScores(runs));
  const BestRuns read = readScores();
  const char* expected[] = {"best", "a=b]\"c\\;\n[3]\r", "second", "None"};
  for (std::size_t place = 0; place < 4; place++) EXPECT_EQ(read[place].name, expected[place]);
  EXPECT_EQ(read[1].waves, 12);

  writeFile("scores.ini", "[0]\nName=\"x\"\nScore=many\n[77]\nScore=5\n[1]\nScore=7");
  EXPECT_EQ(readScores()[0].waves, 0);
  EXPECT_EQ(readScores()[1].waves, 7);
}
