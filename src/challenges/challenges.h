// Challenges: the board, the chains of fights, the medals.
#pragma once
#include "engine/world.h"
#include "record/state.h"

struct Challenge;

void addChallengeRooms(World& world);
bool mayWin(const Challenge& one, const Monster& partner = active());  // is it admitted, and stronger than they all?
bool newcomer();                                                       // still without a medal
// One on offer whose medal is still missing and which the partner can win, now or some levels later; nullptr when there
// is none.
const Challenge* challengeToWin(int levelsLater = 0);
