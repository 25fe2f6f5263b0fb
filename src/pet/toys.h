// What lies about in the main room: droppings, the sweep that takes them away, and the ball.
#pragma once
#include "engine/world.h"

// Falls to the floor and waits for the broom.
class obj_Coco : public Instance {
 public:
  bool limpo = false;  // swept
  bool reachable() override;

  void create() override;
  void step() override;
  void contacts() override;
};

// Puts back the droppings that lay here when the player left.
class obj_Coco_CTRL : public Instance {
 public:
  void create() override;
};

class obj_vassoura : public Instance {
 public:
  void create() override;
  void step() override;
  void ring(int) override { destroy(); }

 private:
  bool heard = false;  // the clean sound comes once a stroke
};

class obj_Ball : public Instance {
 public:
  void create() override;
  void step() override;
  void contacts() override;
  void press() override;
  bool reachable() override;
  void draw(Canvas& canvas) override;

 private:
  void kick(double speed);
  void pleaseThePet();
  bool Activate = false;
  double turned = 0;  // degrees; only its picture turns, for a ball is as wide at every angle
};

// Removes every dropping at once and forgets them.
void sweepAll();
