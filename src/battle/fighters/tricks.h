// Special moves that species from several corners of the world have in common.
#pragma once
#include "battle/fighters/move-set.h"

// A dive below the ground, up under the foe, and again; told by the pictures of its strip.
struct Hunt {
  double rounds, again, dives, bursts;
  double ends = bursts + 1;  // a round, which may begin again
};
Action huntBelow(Hunt hunt);

// It seizes the foe, swings it around itself three times, so that it hits the ground, and throws it away.
void grabAndSwing(Move& m);

// Its companion flies at the foe and comes back from there. Without one it goes over into another attack.
Action sendCompanion(double picture, double alone);

// Its ability lets it stun the foe for so many frames, at a picture.
Action daze(double frames, double picture = 1);

// For a moment there is nothing to hit.
void fade(Move& m);

// A hop back, and a bomb where it stood.
void leaveADropping(Move& m);

// High into the air, down like a stone, and the earth trembles.
void crashDown(Move& m);

// Rams, a leap, and two bombs from above.
void runLeapAndBomb(Move& m);

// It drives the foe before it and never lets go.
void hunt(Move& m);

// Pushed by its own storm, the fighter sails away from it.
void sailBack(Move& m);

// To and fro over the arena, letting a bomb fall every so many frames.
void bombingFlight(Move& m, double speed, int apart);

// A short leap back, then it rolls over the foe in a whirl. As a melee attack.
Action roll(Amount speed);

// It rages on the spot: splinters fly about it, and whoever is near is struck.
void rage(Move& m, double from, double until);

// Its beam follows the foe, but not everywhere: so many degrees up and down.
void aimBeam(Move& m, double up, double down);
