// The end of a battle: the banner, what the fallen leave behind, and the reckoning.
#pragma once
#include "battle/side.h"

// Has the end begun? From the banner to the last result screen.
bool battleOver();

class obj_Battle_Finish : public Instance {
 public:
  void create() override;
  void ring(int) override { Fase = 2; }
  void step() override;

 private:
  void stopMusic() const;
  void specialDrops();
  void glitchBounty() const;
  void handOver();
  int Fase = 1;       // 1 the banner shows, 2 it folds away
  double SpDrop = 0;  // one roll for all special drops
};

// What a mode of battle does when the banner has folded away. Challenges and the tower register theirs; without one,
// the result screen opens. True when it has taken over.
extern std::vector<std::function<bool()>> afterBattle;

// Clears what one battle must not hand to the next.
void clearBattleValues();
void calmFighters();

// The result screen: money, experience and level-ups are counted out, then the drops.
class obj_Win_Lose_HUD : public Instance {
 public:
  void create() override;
  void ring(int alarm) override;
  void step() override;
  void releaseAnywhere() override;
  void keyUp(Key key) override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override;

 private:
  void reckonWin();
  void reckonLoss();
  void rollInjury() const;
  void flow(double& left, double& xp, double level, double direction);
  void levelUps();
  void leave();
  void drawAmounts(Canvas& canvas) const;
  void drawDrops(Canvas& canvas) const;

  bool won = false, CanLeave = false, moneyGiven = false;
  int Etapa = 0;  // each stage shows one line more
  double WonBits = 0, GivenXP = 0, PlayerGivenXP = 0, Draw_Xp = 0, Draw_PlayerXp = 0;
  int DrawItem = 0;
};
