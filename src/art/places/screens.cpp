// Everything else that lies behind a screen: the gym of the city, and the water that maps are laid on.
#include "art/places/scenery.h"

namespace art::places {

const std::vector<Place>& townsAndScreens() {
  constexpr int rest = 0, moved = 1;
  static const std::vector<Place> all = {
      {6,
       "Gym of Bralken City",
       {SAND + 5, SAND + 5, SAND + 5},
       {{gym, SAND, 0, 212, 0}, {planks, SAND, 0, 210, 0, .05}},
       {}},
      {51, "Village water", {BLUE + 3, BLUE + 3, BLUE + 3}, {{fromAbove, BLUE, TEAL, 0, rest}}, {}},
      {52, "Village water", {BLUE + 3, BLUE + 3, BLUE + 3}, {{fromAbove, BLUE, TEAL, 0, moved}}, {}},
      {71, "Oasis water", {TEAL + 3, TEAL + 3, TEAL + 3}, {{fromAbove, TEAL, TEAL, 0, rest, .1}}, {}},
      {72, "Oasis water", {TEAL + 3, TEAL + 3, TEAL + 3}, {{fromAbove, TEAL, TEAL, 0, moved, .1}}, {}},
      {86, "Swamp water", {MOSS + 3, MOSS + 3, MOSS + 3}, {{fromAbove, MOSS, TEAL, 0, rest, .2}}, {}},
      {87, "Swamp water", {MOSS + 3, MOSS + 3, MOSS + 3}, {{fromAbove, MOSS, TEAL, 0, moved, .2}}, {}},
      {89, "Coast water", {BLUE + 4, BLUE + 4, BLUE + 4}, {{fromAbove, BLUE, BLUE, 0, rest, .1}}, {}},
      {90, "Coast water", {BLUE + 4, BLUE + 4, BLUE + 4}, {{fromAbove, BLUE, BLUE, 0, moved, .1}}, {}},
      {99, "Lava", {FIRE + 2, FIRE + 2, FIRE + 2}, {{fromAbove, FIRE, FIRE, 0, rest, .35}}, {}},
      {100, "Lava", {FIRE + 4, FIRE + 4, FIRE + 4}, {{fromAbove, FIRE, FIRE, 0, moved, .12}}, {}},
  };
  return all;
}

}  // namespace art::places
