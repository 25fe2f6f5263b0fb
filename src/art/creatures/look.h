// What a creature looks like: its build, its proportions, what grows on it, what it wears and holds, and its colours.
// One line of data/creatures.tsv describes a species in a few words; data/creature-builds.tsv holds the proportions
// they start from.
#pragma once
#include <bitset>
#include <string>
#include <string_view>

#include "art/creatures/ink.h"
#include "art/creatures/pose.h"

namespace art::creatures {

// The skeletons. Everything else is proportion and dress.
enum class Skeleton {
  BALL,
  BIPED,
  QUADRUPED,
  CENTAUR,
  SERPENT,
  BIRD,
  INSECT,
  LARVA,
  CRAB,
  SQUID,
  FISH,
  RAY,
  FLOWER,
  TREE,
  GHOST
};

// What a creature is, wears and carries. A line uses the same words in small letters: "four-arms".
// clang-format off
enum class Trait {
  // hide and hard things upon it
  BELLY, STRIPES, SPOTS, RINGS, SEAMS, CLAWS, PATCH, ARMOUR, MAIL, SPIKES, PLATES, BLOCKS, TILES,
  // clothes
  APRON, COAT, GOWN, ROBE, TUNIC, TUTU, BELT, SASH, SCARF, COLLAR, RUFF, BIB, CAPE, CLOAK, BUTTONS, BOW,
  // what the back carries
  SHELL, SPINES, QUILLS, RIDGE, DRUM, PACK, MORTARS, PIPES, ROCKETS, PADS, BURDEN, ORB,
  // feet, and ways to do without
  BOOTS, HOOVES, WHEELS, TALONS, FLIPPERS, STILTS, TREADS, ROOTS, HOVER,
  // hands and arms
  MITTS, FISTS, SICKLES, PINCERS, GUNS, BLADES, SHOVELS, LEAVES, NEEDLES, WINGED, SLEEVES, FOUR_ARMS, FEW_ARMS, SHIELD,
  // shapes
  MANE, FLUFF, DRIP, SQUARE, STAR, FLAMES, PRICKLES, MIST, SPIRAL, FIN, HALO, TWO_HEADS, SOCKS,
  WRITTEN, RIBBONS, MORE_WINGS, RIDER, STEED,
  COUNT
};
// clang-format on
enum class Wings { NONE, FEATHER, BAT, GAUZE, BLADE, MOTH, PAPER, SAIL, STUB };
enum class Tail { NONE, THICK, WHIP, BUSHY, FAN, STING, FLAME, FISH, RINGED, RIBBON, PUFF, CLUB, BLADE, CURL };

struct Look {
  int key = 0;  // the id times ten
  int stage = 1;
  float height = 20;  // of the standing body, in pixels
  Skeleton skeleton = Skeleton::BALL;
  // Drawings by their names in creature-drawings.txt; empty for none.
  std::string head, eyes, ears, horns, top, back, face, hold, other;
  Wings wings = Wings::NONE;
  Tail tail = Tail::NONE;
  Stance stance = Stance::PLAIN;
  std::bitset<std::size_t(Trait::COUNT)> traits;
  bool has(Trait trait) const { return traits[std::size_t(trait)]; }

  // Proportions, in hundredths of the height. Girths are half the width.
  float skull = 30, neck = 10, torso = 20, girth = 15, shoulders = 1, stoop = 0;
  float leg = 20, legGirth = 6, arm = 20, armGirth = 5, tailLength = 40, wingSpan = 50;
  float wingRaise = .2f;  // radians; high wings of a tall creature are lowered

  Palette palette;
  float scale = .2f;  // pixels for one hundredth of the height

  // Drawn larger or smaller, with all that it carries.
  void resize(float times) { height *= times, scale *= times; }
};

// The creature without wings, hats and what it holds: the body that counts in a fight.
Look bare(Look look);

// The look of a key; nullptr when no creature has it.
const Look* lookOf(int key);
void expectLooks();  // refuses to begin with a word that no creature knows

}  // namespace art::creatures
