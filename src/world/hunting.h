// What the places of the world are like for the partner.
#pragma once

struct Map;

bool holdsItsOwn(const Map& map);     // does it beat most of those who are met there?
const Map* homeOfFamily(int family);  // the open place where wins over it teach most; none where it beats nobody of it
double weakestInView();               // the level of the weakest in view whom it may beat; 0 when there is none
