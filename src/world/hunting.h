// What the places of the world are like for the partner.
#pragma once

struct Map;

bool holdsItsOwn(const Map& map);  // does it beat most of those who are met there?
