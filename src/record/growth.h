// Experience becomes levels, and levels strength.
#pragma once
#include "record/state.h"

constexpr double highestLevel = 100;

// One level, when there is experience enough for it. At home health grows with it; in the arena the partner is too
// tired for that.
bool levelUp(Monster& monster, bool refreshed = true);
bool playerLevelUp();                // the player's; it brings three Kelvar Points
double experienceFor(double level);  // what a monster needs for the next one

// How well a monster fights: each stage doubles it, and so does twice the level.
double strength(double stage, double level);
