// A challenge under way: who comes next, what it does to the fights, and the reckoning at its end.
#pragma once
#include "battle/finish.h"
#include "tables/challenges.h"

// One of its opponents, ready to fight.
Monster opponentOf(const ChallengeOpponent& row);
// Sets out for its first fight. False while another change of room runs.
bool startChallenge(const Challenge& chain);

// What a challenge does in every frame of its fights.
class obj_Desafio_CTRL : public Instance {
 public:
  void create() override { visible = false; }
  void step() override;
};

class obj_Win_Lose_CHALLENGE : public BattleResult {
 protected:
  void reckonWin() override;
  void reckonLoss() override;
  void rollInjury() const override;
  FamilyReward familyReward() const override;
  void drawNews(Canvas& canvas, double bob) const override;
  int prizesHeight() const override { return giveMedal ? panelHeight : BattleResult::prizesHeight(); }

 private:
  bool giveMedal = false;
};
