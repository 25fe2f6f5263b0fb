// The one door for hit points in a fight: whatever hurts or heals goes through here.
#pragma once
#include "battle/side.h"

struct Blow {
  // A hit shakes the ground when it is heavy. An ailment gnaws from within. A price is what a monster pays itself.
  enum Kind { hit, ailment, price };
  BattleSide on;
  Kind kind = hit;
  double damage = 0;
};
void land(const Blow& blow);

// Nobody rises from the dead. What goes beyond the maximum is lost.
void heal(BattleSide side, double amount);
