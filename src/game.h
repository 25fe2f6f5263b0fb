// The whole game in one world: every folder brings its rooms here.
#pragma once
#include "engine/world.h"

void moveIn(World& world);
// Gives the record its first values and opens the first room, as after launching the program.
void startGame(World& world);
// One frame, and the new beginning that it may ask for.
void playFrame(World& world);
