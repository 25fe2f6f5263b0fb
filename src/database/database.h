// The book of all creatures: a page for each stage, with everybody the player has met.
#pragma once
#include "engine/world.h"

void addDatabaseRooms(World& world);
