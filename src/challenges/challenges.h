// Challenges: the board, the chains of fights, the medals.
#pragma once
#include "engine/world.h"

void addChallengeRooms(World& world);

// Takes the fee and sets out for the arena. The results lead back to the given room.
void enterBattle(double kind, int background, int returnRoom, double fee);
constexpr double challengeKind = 1.5;
