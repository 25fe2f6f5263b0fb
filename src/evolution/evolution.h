// What a monster may become: the cards, what they ask, and the moment itself.
#pragma once
#include "core/state.h"
#include "engine/world.h"
#include "tables/species.h"

void addEvolutionRooms(World& world);

// Writes a new shape over a monster; what it has learned and lived through fades or stays by fixed rules.
void evolve(Monster& monster, const Species& shape);
