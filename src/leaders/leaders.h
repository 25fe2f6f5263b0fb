// The screen on which the player plugs up to three leaders in.
#pragma once
#include "engine/world.h"

void addLeaderRooms(World& world);
