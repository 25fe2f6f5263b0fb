// The hunter's gear: four slots, and a row of things for each, of which one goes along.
#pragma once
#include <string_view>
#include <vector>

#include "engine/canvas.h"

struct Gear {
  int slot;  // 1 healing, 2 lures, 3 traps, 4 mines, bombs and boosters
  int item;
  std::string_view effect;
};
const std::vector<Gear>& allGear();
const Gear* gearOf(int slot, double item);  // nullptr when it does not belong to the slot

// How a thing looks that one has run out of: a shadow would be lost in its dark slot.
constexpr Look ghost{.alpha = 0.5, .blend = 0xffa8b0d8};

// Whatever stands in a slot that it does not belong to makes way for what a new game begins with.
void mendGear();

// The four rolls at the right of the globe, where it is chosen.
void placeGearRolls();
bool gearScrolls();  // a knob is held: the globe keeps still
