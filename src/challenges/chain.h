// A challenge under way: who comes next, what it does to the fights, and the reckoning at its end.
#pragma once
#include "battle/finish.h"

// Lets the battles know of challenges.
void joinBattles();

// One for each fight of a chain. It brings the opponent.
class obj_Desafio_CTRL : public Instance {
 public:
  void create() override;
  void step() override;
};

class obj_Win_Lose_CHALLENGE : public BattleResult {
 protected:
  void reckonWin() override;
  void reckonLoss() override;
  void rollInjury() const override;
  FamilyReward familyReward() const override;
  void drawNews(Canvas& canvas, double bob) const override;

 private:
  bool giveMedal = false;
};
