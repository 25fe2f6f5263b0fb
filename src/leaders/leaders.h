// Leaders at home: where they are made, and the screen on which the player plugs up to three of them in.
#pragma once
#include "engine/world.h"

void addLeaderRooms(World& world);

// The crafter's bench, over the map: a partner who is a leader gives its skill away and becomes an ordinary one.
void openCrafting();
