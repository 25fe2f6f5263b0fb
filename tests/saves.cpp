// needs: game
// A failing disk or a curious hand may write any number into a save. Whatever stands there, every room opens with it.
#include "game.h"
#include "pet/pet.h"
#include "play.h"
#include "record/save.h"
#include "record/state.h"
#include "tables/rooms.h"

namespace {

TEST_F(Play, GoesOnWithAnyNumbersInTheSave) {
  moveIn(world);
  Canvas canvas;
  for (const double number : {-1e15, -1., 0.97, 1., 7., 130., 1e15}) {
    gameStartDefaults();
    for (const FieldCells& field : savedCells(global))
      for (int cell = 0; cell < field.count; cell++)
        if (!field.field->text) field.number(cell) = number;
    ASSERT_TRUE(SaveGame());
    ASSERT_TRUE(readSave(0));
    for (const double one : {global.ZuvoInBattle, active().HeldItem, global.inventory[0], global.Loot[1]})
      EXPECT_EQ(one, std::floor(one)) << "nobody has half a thing";
    for (int place = mainRoom; place <= cityRoom; place++) {
      if (place == battleRoom || !world.go(place)) continue;
      SCOPED_TRACE(room().name);
      frames(2);
      world.draw(canvas);
      for (const double x : {40, 150, 270, 390, 500}) tap(x, 90), tap(x, 200);
      world.draw(canvas);
    }
    hatchActive();
    EXPECT_FALSE(active().egg()) << number;
  }
}

// Whoever changes a setting finds it changed, whichever game goes on and however this one ended.
TEST_F(Play, SettingsStay) {
  moveIn(world);
  startGame(world);
  frames(2);
  const std::pair<std::string_view, std::function<bool()>> ways[] = {
      {"a new start", [] { return scr_LoadMusic(0), true; }},
      {"the saved game", [] { return readSave(0); }},
      {"the emergency snapshot", readSnapshot},
  };
  for (const auto& [what, goOn] : ways) {
    global.Money = 5;
    ASSERT_TRUE(SaveGame() && takeSnapshot());
    global.Money = 700;
    const double before = global.ExtraVAR[Extra::windowed];
    device().otherScreen = true;
    playFrame(world);
    EXPECT_EQ(device().fullScreen, before == 1) << what;
    global.ExtraVAR[Extra::windowed] = before;
    ASSERT_TRUE(goOn()) << what;
    EXPECT_EQ(global.ExtraVAR[Extra::windowed], 1 - before) << what;
    EXPECT_EQ(global.Money, what == "a new start" ? 700 : 5) << "nothing else is saved with them";
  }
}

}  // namespace
