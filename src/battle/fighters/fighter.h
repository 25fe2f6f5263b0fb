// A monster in battle. Both sides are one class: what differs between them is said in one line where it matters.
#pragma once
#include "battle/side.h"

class Fighter : public SideObject {
 public:
  // What it does. Between the melee and the ranged attack lie two states of those who burrow.
  static constexpr double wake = 0, idle = 1, walk = 2, recover = 3, jump = 4, block = 5, flinch = 6, melee = 7,
                          burrow = 7.5, burrowMove = 7.6, ranged = 8, ability = 9, special = 10, knockout = 11,
                          victory = 12;
  enum Clock { wait, hitPulse = 5 };  // alarm 0 ends every pause; alarm 5 ends the pulse of a hit

  double acao = idle;
  int lado = 1;              // 1 faces right, -1 left
  double iAm = 0;            // the species whose moves it uses
  bool StartingPose = true;  // until the countdown is over
  double WaitTimer = 60;     // frames of a pause after an attack
  bool CanJump = true, CanShoot = true, CanCreateMask = true, cry = true;
  bool WasHit = false;
  double BossDef = -1;  // armour: hits that it takes without flinching; -1 none
  double imgSpd = 0.4;
  double Strenght = 0;  // how far its hits throw the other
  double Heavy = 0;
  double Sound01 = -4, Sound02 = -4, Sound03 = -4;

  explicit Fighter(int side);
  BattleSide own() const { return BattleSide(owner); }
  BattleSide foe() const { return BattleSide(1 - owner); }

  // Begins an action from its first frame, any pause cut short.
  void begin(double action);
  void battle_voice(double sound);  // once for each cry that is due

  void create() override;
  void ring(int clock) override;
  void step() override;
  void contacts() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override;
};
