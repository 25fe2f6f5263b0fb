// What the cards ask, and how it is written on them. Symbols of the game stand between the letters.
#pragma once
#include "engine/canvas.h"
#include "record/state.h"
#include "tables/evolutions.h"

bool meets(const Requirement& requirement, const Monster& monster);
bool meets(const EvolutionVariant& all, const Monster& monster);
std::string label(const Requirement& requirement);
void drawLabel(Canvas& canvas, double x, double y, std::string_view label, Colour colour);

// Wins of a hundred battles; 0 before the first.
double winRatio(const Monster& monster);
