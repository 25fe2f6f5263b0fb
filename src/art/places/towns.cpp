// The gym of the city, and the water that maps are laid on.
#include "art/places/scenery.h"

namespace art::places {

const std::vector<Place>& otherPlaces() {
  constexpr int rest = 0, moved = 1;
  static const std::vector<Place> all = {
      {6,
       "Gym of Bralken City",
       {SAND + 5, SAND + 5, SAND + 5},
       {{gym, SAND, 0, 212, 0}, {planks, SAND, 0, 210, 0, .05}},
       {}},
      {51, "Village water", {}, {{fromAbove, BLUE, TEAL, 0, rest}}, {}},
      {52, "Village water", {}, {{fromAbove, BLUE, TEAL, 0, moved}}, {}},
      {71, "Oasis water", {}, {{fromAbove, TEAL, BLUE, 0, rest}}, {}},
      {72, "Oasis water", {}, {{fromAbove, TEAL, BLUE, 0, moved}}, {}},
      {86, "Swamp water", {}, {{fromAbove, MOSS, TEAL, 0, rest}}, {}},
      {87, "Swamp water", {}, {{fromAbove, MOSS, TEAL, 0, moved}}, {}},
      {89, "Coast water", {}, {{fromAbove, BLUE, BLUE, 0, rest}}, {}},
      {90, "Coast water", {}, {{fromAbove, BLUE, BLUE, 0, moved}}, {}},
      {99, "Lava, dark", {}, {{fromAbove, FIRE, EARTH, 0, rest, .35}}, {}},
      {100, "Lava, bright", {}, {{fromAbove, FIRE, EARTH, 0, moved}}, {}},
  };
  return all;
}

}  // namespace art::places
