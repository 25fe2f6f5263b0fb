// needs: game
// How several monsters become one.
#include "fusion/fusion.h"

#include "fusion/recipes.h"
#include "play.h"
#include "record/save.h"
#include "record/state.h"
#include "shell/start.h"
#include "tables/rooms.h"

namespace {

class FusionTest : public Play {
 protected:
  void SetUp() override {
    gameStartDefaults();
    addFusionRoom(world);
    global.ZuvoInBattle = 2;
    put(1, 93, "Vrithaun"), put(2, 123, "Pebble");
    Monster& first = global.slot[1];
    first.level = 80, first.dk = 29500, first.dr = 8, first.Friendship = 45, first.HeldItem = 30, first.IsFavorite = 1;
    first.atkIV = 7, first.vitoria = first.TotalBattles = 4;
    global.slot[2].HI_Atk_PLUS = 50;
  }
  void put(int slot, int kind, const std::string& name) {
    Monster& one = global.slot[slot];
    one = {};
    one.zuvo = kind, one.OGName = species(kind).name, one.ZuvoName = name, one.EvoStage = 5;
  }
  void tapNest(int nest) { tap(315 + (nest - 1) % 10 * 22, 117 + (nest - 1) / 10 * 26); }
  void tapCard(int card) { tap(22 + 28.4 * (card - 1), 220); }
  void fuse() { tap(150, 180); }
  void open() {
    world.go(fusionRoom);
    frames(2);
  }
};

}  // namespace

TEST_F(FusionTest, EveryMemberOffersItsFusions) {
  const auto firstTwo = [](int kind) {
    const auto all = fusionsOf(kind);
    return std::pair(all.at(0)->into->id, all.at(1)->into->id);
  };
  EXPECT_EQ(firstTwo(103), std::pair(360, 204));
  EXPECT_EQ(firstTwo(249), std::pair(97, 351));
  EXPECT_TRUE(fusionsOf(999).empty());
}

TEST_F(FusionTest, TheFirstTakesTheNewShapeAndTheOthersArePartOfIt) {
  global.Mitem[75] = 1;
  open();
  tapNest(1), tapCard(1), tapNest(2), fuse();
  EXPECT_EQ(global.butCanClick, 0);
  frames(430);
  EXPECT_TRUE(saveExists()) << "nobody loses a newborn";
  const Monster& born = global.slot[1];
  EXPECT_EQ(born.zuvo, 159);
  EXPECT_EQ(born.ZuvoName, "Sesvroen") << "it had no name of its own";
  EXPECT_EQ(born.atkBASE, 200);
  EXPECT_EQ(born.hp, born.maxhp);
  EXPECT_EQ(born.dk, 9833);
  EXPECT_EQ(born.dr, 2);
  EXPECT_EQ(born.Friendship, 22);
  EXPECT_EQ(born.TotalBattles, 0);
  EXPECT_EQ(born.level, 80);
  EXPECT_EQ(born.HeldItem, 30);
  EXPECT_EQ(born.atkIV, 7);
  EXPECT_EQ(global.bios[159], 2);
  EXPECT_EQ(global.slot[2].zuvo, -1);
  EXPECT_EQ(global.slot[2].HI_Atk_PLUS, 0) << "whoever comes next starts without it";
  EXPECT_EQ(global.ZuvoInBattle, 1) << "the partner was part of it";
  EXPECT_EQ(global.Mitem[75], 0);
  EXPECT_EQ(global.butCanClick, 1);
  EXPECT_EQ(global.KavrulMat[0], -1);
}

TEST_F(FusionTest, NothingHappensUntilAllIsMet) {
  const auto tries = [&] {
    open();
    tapNest(1), tapCard(1), tapNest(2), fuse();
    return global.butCanClick == 0;
  };
  EXPECT_FALSE(tries()) << "no chip";
  global.Mitem[75] = 1, global.slot[1].dk--;
  EXPECT_FALSE(tries()) << "too little experience";
  global.slot[1].dk++, global.slot[2].zuvo = 3;
  EXPECT_FALSE(tries()) << "nobody to join it";
  global.slot[2].zuvo = 123;
  EXPECT_TRUE(tries());
}
