// What the player can do next; the box at the top names one thing at a time. What is new comes first, until he has been
// where it waits; then training, while his partner is little; then the ways on, the nearest before those that take
// long. Whatever was told as he went out into the world has had its turn, and comes back after all the others.
#pragma once
#include "talk/way.h"

void expectNews();  // refuses to begin with a place whose news would be forgotten
std::vector<Way> whatIsAhead();
void leave(int room);  // he has seen what waits there
void beginNews();      // with all that an older game has seen long ago
