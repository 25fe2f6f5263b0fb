#pragma once
#include "engine/world.h"

void addPracticeGround(World& world);
