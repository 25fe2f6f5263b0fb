// The end of a battle: the banner, what the fallen leave behind, and the reckoning.
#pragma once
#include <map>

#include "battle/side.h"

// Has the end begun? From the banner to the last result screen.
bool battleOver();

// What one may win from somebody in the wild, or from one who was called by a monster card of such a level; and how
// many of each in one fight, on average.
using Spoils = std::map<int, double>;
Spoils spoilsOf(const Monster& foe);
Spoils spoilsOfCard(int level);

class obj_Battle_Finish : public Instance {
 public:
  void create() override;
  void ring(int) override { Fase = 2; }
  void step() override;
  void draw(Canvas& canvas) override;

 private:
  void stopMusic() const;
  void specialDrops();
  void glitchBounty() const;
  void handOver();
  int Fase = 1;       // 1 the banner shows, 2 it folds away, 3 it is gone, and the battle stays over
  double SpDrop = 0;  // one roll for all special drops
};

// Clears what one battle must not hand to the next.
void clearBattleValues();
void calmFighters();

// A result screen: money, experience and level-ups are counted out line by line, and what lies about must be picked up
// before one may go on.
class BattleResult : public Instance {
 public:
  void create() override;
  void ring(int alarm) override;
  void step() override;
  void releaseAnywhere() override;
  void keyUp(Key key) override;
  bool uses(Key key) override { return key == Key::Space; }
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override;

 protected:
  static constexpr int panelHeight = 150;

  // Each kind of battle pays in its own way. The amounts go into the three fields below.
  virtual void reckonWin() = 0;
  virtual void reckonLoss() = 0;
  virtual void rollInjury() const = 0;
  struct FamilyReward {
    int family = 0;  // 0: none
    double experience = 0;
  };
  virtual FamilyReward familyReward() const = 0;
  virtual void drawNews(Canvas& canvas, double bob) const = 0;  // what else this battle has brought
  virtual int prizesHeight() const;  // of the panel for what was won; without any there is none

  double WonBits = 0, GivenXP = 0, PlayerGivenXP = 0;
  bool won = false;
  double prizesX = 0;

 private:
  void flow(double& left, double& xp, double level, double direction);
  void levelUps();
  void leave();
  void drawAmounts(Canvas& canvas) const;
  void drawDrops(Canvas& canvas) const;

  bool CanLeave = false, moneyGiven = false;
  int Etapa = 0;  // each stage shows one line more
  double Draw_Xp = 0, Draw_PlayerXp = 0;
  int DrawItem = 0;
};

// After a single battle.
class obj_Win_Lose_HUD : public BattleResult {
 public:
  void step() override;

 protected:
  void reckonWin() override;
  void reckonLoss() override;
  void rollInjury() const override;
  FamilyReward familyReward() const override;
  void drawNews(Canvas& canvas, double bob) const override;
};

// Does one of the leaders bring more money home?
bool richLeader();
