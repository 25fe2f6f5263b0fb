// The twelve boxes in which monsters live, 60 each: their tabs, and a nest with who sleeps in it.
#pragma once
#include "record/state.h"
#include "screen/controls.h"

constexpr int boxes = 12, nestsInBox = 60;

constexpr Box nestSpace{-11, -13, 11, 13};

// The slot of a nest of the box that is shown; nests count from 1.
inline int slotOf(int nest) { return nest + (int(global.Box) - 1) * nestsInBox; }

// A lit frame for a chosen one, the partner a little raised, a mark for whoever holds something.
void drawNest(Canvas& canvas, double x, double y, int slot, bool chosen);

// Shows another box.
class obj_Folder_Box_Mini : public Control {
 public:
  const int Iam;
  explicit obj_Folder_Box_Mini(int box) : Iam(box) {}

  void create() override;
  void act() override;
  void draw(Canvas& canvas) override;
};
