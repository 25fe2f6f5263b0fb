// How creatures wander, on land and in water: straight on for a while, and back from whatever stops them.
#pragma once
#include "engine/instance.h"

struct Stroll {
  double hspd = 0, vspd = 0;
  double lado = 1;  // it faces right; -1 left

  // One frame of it. `body` is the part of the walker that bumps into things, measured from its place.
  void move(Instance& walker, const Box& body);
};
