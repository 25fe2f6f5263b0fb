// When somebody stands somewhere or says something, and what a thing or a challenge asks of the partner:
//
//   "done1 quest5<4 foes150"     quest 1 is done, quest 5 has not reached stage 4, and 150 foes were beaten
//
// A bare number asks for at least so much; < <= = say otherwise. What has a number of its own (quest5, medal14,
// item301) asks for one at least. A ! before a word turns it round. Empty text always holds.
#pragma once
#include <set>
#include <string_view>
#include <vector>

#include "record/state.h"

// What is missing: {"foes", 150, 40} are forty wins of the 150 that were asked for, {"medal", 14, 1} is one of the
// medals.
struct Lack {
  std::string_view word;  // empty where one cannot work towards it
  int which = 0;          // or how many in all
  double number = 0;
};
using Lacks = std::vector<Lack>;
std::set<std::string_view> allLacks();  // every word that conditions have for what is missing

class When {
 public:
  When(const char* text = "") : When(std::string_view(text)) {}
  When(std::string_view text);  // throws for words that nobody knows
  bool asks() const { return !terms.empty(); }
  bool holds(const Monster& partner = active()) const;
  bool allows(int quest, double stage) const;            // may it hold then, whatever else is asked?
  Lacks lacks(const Monster& partner = active()) const;  // empty when it holds, whatever luck may say

 private:
  struct Term {
    std::string_view word;
    double (*counted)(const Monster& partner, int which);
    int which;
    enum Sign { atLeast, atMost, below, exactly } sign;
    double number;
    bool wanted;  // false behind a !
    bool met(double count) const;
  };
  std::vector<Term> terms;
};

// Does a monster meet what the words on a card or a thing ask, such as "Rookie or above"? Their meaning stands in
// data/restrictions.tsv; words without one, such as "HP under 30%", only tell when a thing helps.
bool meetsRestriction(std::string_view words, const Monster& monster = active());
