// The main room: where the pet lives, and the way to every other screen.
#pragma once
#include "engine/world.h"

void addHubRooms(World& world);
