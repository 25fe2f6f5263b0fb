// When somebody stands somewhere, or says something:
//
//   "done1 quest5<4 foes150"     quest 1 is done, quest 5 has not reached stage 4, and 150 foes were beaten
//
// A bare number asks for at least so much; < <= = say otherwise. What has a number of its own (quest5, medal14,
// item301) asks for one at least. A ! before a word turns it round. Empty text always holds.
#pragma once
#include <string_view>
#include <vector>

class When {
 public:
  When(const char* text = "") : When(std::string_view(text)) {}
  When(std::string_view text);  // throws for words that nobody knows
  bool holds() const;

 private:
  struct Term {
    double (*counted)(int which);
    int which;
    enum Sign { atLeast, atMost, below, exactly } sign;
    double number;
    bool wanted;  // false behind a !
  };
  std::vector<Term> terms;
};
