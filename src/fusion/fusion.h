// The screen on which two or three monsters become one.
#pragma once
#include "engine/world.h"

void addFusionRoom(World& world);
