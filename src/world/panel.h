// What lies over every map: how the partner is, and the way home.
#pragma once
#include "engine/world.h"

void placePanel();
