// Keys for those who build the game: money, stats and care values at hand. They work in the main room, and only when
// the program was started for developers.
#pragma once
#include "engine/world.h"

class obj_HACK : public Instance {
 public:
  void create() override;
  void keyDown(Key key) override;
  void keyUp(Key key) override;
  bool uses(Key) override { return true; }
  void step() override;
  void draw(Canvas& canvas) override;
};
