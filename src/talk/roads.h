// Where the player can go, and how he gets further.
#pragma once
#include "world/maps.h"

bool isOpen(const Map& map);
std::string_view inASentence(const Map& map);  // "the Village of Ostrevel"
const Map& huntingGround();                    // the open place with the strongest whom the partner can beat

// On the rails to a closed place: the next line that a guardian keeps, and from where it runs. None before they run.
struct Line {
  const Map *from = nullptr, *to = nullptr;
};
Line lineTowards(const Map& goal);
