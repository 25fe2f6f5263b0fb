// needs: game
// A failing disk or a curious hand may write any number into a save. Whatever stands there, every room opens with it.
#include "game.h"
#include "play.h"
#include "record/save.h"
#include "record/state.h"
#include "tables/rooms.h"

namespace {

TEST_F(Play, GoesOnWithAnyNumbersInTheSave) {
  moveIn(world);
  Canvas canvas;
  for (const double number : {-1e15, -1., 0.5, 1., 7., 130., 1e15}) {
    gameStartDefaults();
    for (const FieldCells& field : savedCells(global))
      for (int cell = 0; cell < field.count; cell++)
        if (!field.field->text) field.number(cell) = number;
    ASSERT_TRUE(SaveGame());
    ASSERT_TRUE(readSave(0));
    for (int place = mainRoom; place <= cityRoom; place++) {
      if (place == battleRoom || !world.go(place)) continue;
      SCOPED_TRACE(room().name);
      frames(2);
      world.draw(canvas);
      for (const double x : {40, 150, 270, 390, 500}) tap(x, 90), tap(x, 200);
      world.draw(canvas);
    }
  }
}

}  // namespace
