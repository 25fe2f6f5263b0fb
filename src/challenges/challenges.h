// Challenges: the board, the chains of fights, the medals.
#pragma once
#include "engine/world.h"

struct Challenge;

void addChallengeRooms(World& world);
// May the partner face all of its opponents, and beat them, now or some levels later?
bool mayWin(const Challenge& one, int levelsLater = 0);
bool newcomer();  // still without a medal
// One on offer whose medal is still missing and which the partner can win, now or some levels later; nullptr when there
// is none.
const Challenge* challengeToWin(int levelsLater = 0);
