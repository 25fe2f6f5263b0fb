// Who can become whom, and what it asks.
#pragma once
#include <string>
#include <string_view>
#include <vector>

enum class RequirementKind {
  level,
  experienceAtLeast,  // with the family named by the parameter
  experienceAtMost,
  experienceOver,  // with the dark, not less than with the holy
  friendshipAtLeast,
  friendshipAtMost,
  friendshipBetween,  // a and b
  friendshipExactly,
  winsAtLeast,  // in percent of all battles
  winsAtMost,
  thessark,  // items that the evolution uses up
  accelerator,
  heldItem,
  trainingAtLeast,  // of attack (parameter 0) or defence (1)
  trainingAtMost,
  trainingOver,  // of defence, not less than of special defence
  foes,
  speciesOwned,
  medal,
  money,  // which is shown, not spent
};

struct Requirement {
  RequirementKind kind = RequirementKind::level;
  int parameter = 0;  // a family, an item, a species or a medal
  double a = 0, b = 0;
  std::string label = {};  // the words on the card where they are not the usual ones
};

struct EvolutionVariant {
  std::vector<Requirement> requirements;
  bool takesItem = false;  // whatever the monster holds is gone afterwards
  bool ifOwned = false;    // holds only for players who own the new species
  int ifHeld = 0;          // holds only while this item is held
};

struct Evolution {
  int into = 0;
  std::vector<EvolutionVariant> variants;  // the first one that holds counts; the last one always does
};

// The cards of a species in order; none for eggs and for those who have come to the end of their line.
const std::vector<Evolution>& evolutions(double id);

// Reads cards as they are written in data/evolutions.txt, by who evolves.
std::vector<std::pair<int, std::vector<Evolution>>> readEvolutions(std::string_view file, std::string_view text);
