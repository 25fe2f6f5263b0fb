// One drags through a place with the pointer, or goes with the arrow keys.
#pragma once
#include "engine/world.h"

// Whoever else moves view() does so for as long as nobody drags; it always ends inside the room.
class obj_hunt_Camera : public Instance {
 public:
  void create() override;
  void pressAnywhere() override;
  void step() override;
  void endStep() override;
  bool uses(Key key) override;

 private:
  int walked = 0;                 // frames since the player began to hold an arrow
  double drag_x = 0, drag_y = 0;  // the point of the room that the pointer holds
};

// May the player move about, or tap what lives in the place? Not while somebody talks or sells.
bool roaming();
// What lies there to be picked up takes the whole tap: like a drag, it means nobody who stands behind.
void takeTap();
