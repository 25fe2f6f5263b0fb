// Every creature of the game as strips of frames, icons and portraits, by name.
//
//   d41_atk01        species 41 in a pose; a pose that no creature has gives its idle strip
//   d245_idle_B      another skin of a species (245: B and C, 527: B)
//   b4_idle          the looks that have ids of their own: b4, b34, b86
//   d583B_idle       a relative of species 583 who shares its build; d2B and d4B are b2 with a lit match, b4 with none
//   d41_home_idle    any strip at home and on a stage, where giants are held within 110 pixels
//   d41_icon         the creature in at most 17 x 18 pixels
//   d41_portrait     its face, 42 x 42, in a frame for each feeling
//   d41_figure       the whole creature, 46 x 44; d41_stature the same within 104 x 92
//   d41_photo        its idle strip as large as the photograph in the book shows it
//   egg0_idle        eggs: 0 for any, 1 to 9 for a family; also _shake and _hatch. spr_egg01 to spr_egg10 are the same
//                    ten eggs, waiting: still for a while, then a little shake
//   spr_Freyja       the small companions of the great ones, by the names their owners use
//
// Creatures face right. Their origin is on the ground below the middle of the body.
#pragma once
#include <string>
#include <string_view>

#include "engine/picture.h"

namespace art {

const Sprite* creatureSprite(std::string_view name);  // nullptr for any other name
std::string stripsOf(double look);                    // how their names begin: 4.1 is "b4_", 583.2 "d583B_"
bool hasLook(double id);                              // creatures.tsv tells what it looks like
bool creaturesCan(std::string_view pose);             // the others give the idle strip

double photographedHeight(int id);  // of its standing body in the book

constexpr int feelings = 7;
int feelingOf(std::string_view pose);  // what a face shows meanwhile

// The box that counts in a fight, the same in every pose, and the point where shots leave, measured from the origin:
// x ahead of the creature, y above the ground.
struct CreatureBody {
  double width = 0, height = 0;
  double muzzleX = 0, muzzleY = 0;
};
const CreatureBody& creatureBody(double id);

// Contact sheets for us: "stage 3", "only 41 96", "poses 41", "silhouettes 4", "icons", "portraits", "eggs".
Picture creatureSheet(std::string_view what);

}  // namespace art
