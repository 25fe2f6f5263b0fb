// Training: the player chooses a stat, stops an arrow three times on a bar, and reads what it brought.
#pragma once
#include "engine/world.h"

void addTrainingRooms(World& world);
