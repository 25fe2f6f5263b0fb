// Creatures shown on screens, away from home and battle.
#pragma once
#include "engine/canvas.h"

// Fits a species into a box, its feet on the lower edge. Black, it is the shadow of somebody still to be met.
void drawCreature(Canvas& canvas, int species, Box box, const Look& look = {});
