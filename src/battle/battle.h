// Battles, for whoever starts one.
#pragma once

#include "engine/world.h"

void addBattleRooms(World& world);

// Fills the opponent with a species at a level, ready to fight: its own base stats, middling individual values and the
// training that comes with the level. Whoever wants another name or family writes it over.
void challenge_opponent_stats(double species, int level);
// The species' base stats, with individual values drawn anew.
void opponent_stats_list(double species);

// An ordinary battle against that species; the results lead back to a room.
void startBattle(double species, int level, int returnRoom);

// What must stand in the arena before the fighters: the controller of a challenge or of the tower, which brings the
// opponent. They register here.
extern std::vector<std::function<void()>> beforeFighters;
