// The endless tower: one partner, no rest, and an opponent stronger than the last. Every fifteen waves there is a chest
// and a choice. What a run brings is a place among the best ten.
#pragma once
#include "engine/world.h"

void addTowerRooms(World& world);
