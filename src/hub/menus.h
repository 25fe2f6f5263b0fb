// The small menus between the main room and most other screens.
#pragma once
#include "screen/controls.h"

void addMenuRooms(World& world);

// A wide button that leads to a screen. Its face alone decides where, and what stands in the way.
class obj_Long_Buttons : public Control {
 public:
  explicit obj_Long_Buttons(int face) { image_index = face; }
  void create() override;
  void step() override;
  void act() override;
  void draw(Canvas& canvas) override;
};

// Takes the place of a wide button whose quest is not done.
class obj_Long_Buttons_LOCKED : public Control {
 public:
  void create() override;
  void act() override;
};
