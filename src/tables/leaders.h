// The leaders: who they are, what they do in a fight, and what crafting one takes.
#pragma once
#include <span>
#include <string>

struct Leader {
  int id = 0;
  int species = 0;          // crafting needs a partner of it
  int into = 0;             // and turns it into one of these
  std::string name, skill;  // as the player chooses it
  std::string crafted;      // as the bench writes it
  std::string text, more;   // what it does; of a field, also whom that favours
  int field = 0;            // the battle field that it brings; 0 none
  std::string plug;         // red, green, purple, or empty
  int essence = 0;          // its price
  int material[2] = {}, count[2] = {};
  int place = 0;  // on the bench's list, from 1
};

std::span<const Leader> leaders();  // by id, from 1
const Leader* leader(double id);
