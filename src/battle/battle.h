// Battles, for whoever starts one.
#pragma once
#include <string>

#include "engine/world.h"

void addBattleRooms(World& world);

// Fills the opponent with a species at a level, ready to fight: the species' own base stats, middling individual values
// and the training that comes with the level. The name, family and so on come from the species table where none is given.
void challenge_opponent_stats(double species, int level);

// An ordinary battle against that species, in a place that suits it; the results lead back to a room.
void startBattle(double species, int level, int returnRoom);
