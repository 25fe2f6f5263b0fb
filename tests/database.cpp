// needs: game
// The book of all creatures, as a player leafs through it.
#include "database/database.h"

#include "art/creatures/creatures.h"
#include "play.h"
#include "record/state.h"
#include "shell/start.h"
#include "tables/evolutions.h"
#include "tables/rooms.h"
#include "tables/species.h"

namespace {

class DatabaseTest : public Play {
 protected:
  void SetUp() override {
    gameStartDefaults();
    addDatabaseRooms(world);
  }
  void open(int page) {
    world.go(page);
    frames(2);
  }
  // What somebody on the page tells of itself; -1 if nobody of this name is there.
  double told(std::string_view name, std::string_view field) {
    double found = -1;
    for (const auto& one : world.everything())
      if (!one->gone() && one->is(name))
        one->tell([&](std::string_view said, double value) {
          if (said == field) found = value;
        });
    return found;
  }
  void tapCell(int n) { tap(53 + 48 * n, 249); }
};

constexpr int rookies = 37, noLevel = 42;

}  // namespace

TEST_F(DatabaseTest, WhoWasMetCanBeLookedUp) {
  global.bios[3] = 2, global.bios[4] = 1;  // the first two cells
  open(rookies);
  const auto turn = [&] { tap(278, 202); };
  tapCell(2);
  EXPECT_EQ(told("obj_Bios", "Bios"), 0) << "never met";
  tapCell(0), turn();
  EXPECT_EQ(told("obj_Bios", "Bios"), 3);
  EXPECT_EQ(told("obj_Bios", "Show"), 2);
  tapCell(1), turn();
  EXPECT_EQ(told("obj_Bios", "Bios"), 4);
  EXPECT_EQ(told("obj_Bios", "Show"), 1) << "only seen: nothing is known of its ability";
}

TEST_F(DatabaseTest, TechniquesExplainThemselvesUnderThePointer) {
  global.bios[3] = 2;
  open(rookies);
  tapCell(0);
  point(InputEvent::move, 341, 204);
  EXPECT_EQ(told("obj_AtkTypes_HUD", "iAm"), -1) << "hidden while the description is open";
  tap(278, 202);
  point(InputEvent::move, 341, 204);
  EXPECT_EQ(told("obj_AtkTypes_HUD", "MyIcon"), 7);
  point(InputEvent::move, 361, 204);
  EXPECT_EQ(told("obj_AtkTypes_HUD", "iAm"), 2);
  point(InputEvent::move, 400, 100);
  EXPECT_EQ(told("obj_AtkTypes_HUD", "iAm"), -1);
}

TEST_F(DatabaseTest, WhoGrowsUpNeverShrinksOnTheirPhotograph) {
  for (const Species& young : allSpecies())
    for (const Evolution& grown : evolutions(young.id))
      if (species(grown.into).stage > young.stage) {
        EXPECT_GE(art::photographedHeight(grown.into), art::photographedHeight(young.id))
            << young.id << " becomes " << grown.into;
      }
}

TEST_F(DatabaseTest, PagesAreARingAndKeepTheirPlace) {
  open(noLevel);
  tap(300, 285);
  frames(2);
  EXPECT_GT(global.NoLevel_X, 200);
  const double kept = global.NoLevel_X;
  tap(524, 249);
  frames(60);
  EXPECT_EQ(world.room().number, firstSpeciesPage);
  EXPECT_EQ(global.BiosLastPage, firstSpeciesPage);
  tap(14, 249);
  frames(60);
  EXPECT_EQ(world.room().number, noLevel);
  EXPECT_EQ(told("obj_BiosScrollbar", "buttonX"), kept);
}
