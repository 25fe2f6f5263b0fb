// Challenges: the board, the chains of fights, the medals.
#pragma once
#include "engine/world.h"

void addChallengeRooms(World& world);
