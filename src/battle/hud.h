// What the player reads during a battle: both sides' hit points and marks at the top, their gauges below.
#pragma once
#include "battle/side.h"

class obj_Top_Hud : public Instance {
 public:
  void create() override;
  void step() override;
  void draw(Canvas& canvas) override;

 private:
  void drawSide(Canvas& canvas, BattleSide own) const;
};
