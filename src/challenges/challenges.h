// Challenges: the board, the chains of fights, the medals.
#pragma once
#include "engine/world.h"

struct Challenge;

void addChallengeRooms(World& world);
// One on offer whose medal is still missing and whom the partner can beat; nullptr when there is none.
const Challenge* challengeToWin();
