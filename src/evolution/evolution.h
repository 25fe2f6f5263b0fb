// What a monster may become: the cards, what they ask, and the moment itself.
#pragma once
#include "engine/world.h"
#include "record/state.h"
#include "tables/species.h"

void addEvolutionRooms(World& world);

int canEvolve(const Monster& monster);  // how many of its cards are ready
// For the card that lacks least besides Thessarks, of those for which it is old enough.
struct Missing {
  int others = 0, thessarks = 0;
  auto operator<=>(const Missing&) const = default;
};
Missing missingToEvolve(const Monster& monster);

// Writes a new shape over a monster, at full health.
void takeShape(Monster& monster, const Species& shape);
// The same, and a part of what it has learned and lived through fades.
void beginAnew(Monster& monster, const Species& shape);
// The same, and it may grow younger.
void evolve(Monster& monster, const Species& shape);
