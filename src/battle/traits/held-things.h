// What a monster holds in a fight. Its plain bonuses are part of the monster's stats already; here is what it does
// besides: against certain foes, on certain ground, when its holder is in need. Some of it is eaten and gone.
#pragma once
#include "battle/traits/trait.h"

class obj_Equipment_stats : public Bearer {
 public:
  enum Clock { start };
  using Bearer::Bearer;
  void create() override;
  void ring(int) override;
  void step() override;

  // A share of a stat as the battle began, rounded down.
  double share(unsigned stat, double of) const;

 private:
  double Battle[4] = {};  // its stats then
};

const Trait* traitOfItem(double item);  // none for what acts by its bonuses alone
void expectHeldThings();                // whatever else is said of a thing happens

// Behind the fighters and their conditions, for they have the last word on both.
void placeHeldThings();
