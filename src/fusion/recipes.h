// Who can become one with whom.
#pragma once
#include "tables/evolutions.h"
#include "tables/species.h"

struct Fusion {
  std::vector<int> members = {};  // species
  const Species* into = nullptr;
  int chip = 0;                         // used up
  std::vector<Requirement> needs = {};  // of the one who is chosen first

  bool hasMember(double species) const;
};
const std::vector<Fusion>& fusions();
// Those with this species as a member, as the cards offer them.
std::vector<const Fusion*> fusionsOf(double species);
