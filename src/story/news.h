// What waits for the player somewhere. It is news until he has been there, and again once something else waits there.
#pragma once
#include "talk/way.h"

std::vector<Way> news();        // the most useful first
std::vector<Way> wayOnwards();  // while there are none: who is in the middle of the story always has an aim
void leave(int room);           // he has seen what waits there
void beginNews();               // with all that an older game has seen long ago
