// The course of a battle: both sides' values at its beginning, and who has won at its end.
#pragma once
#include "battle/side.h"

// What an element gains over another, for an attacker of a level: a bonus, a loss, or nothing.
double elementBonus(double attacker, double defender, double level);

class obj_Battle_CTRL : public Instance {
 public:
  enum Clock { reckon, identity, multiply };  // its alarms

  void create() override;
  void ring(int clock) override;
  void step() override;

 private:
  void takeIdentity();
  void reckonStats();
  void multiplyOpponent();
  void glow();
  void judge();
  bool playerFell = false;
};

// Each side's lasting battle stats. Boosts and drops change these; every frame they are published to the rules together
// with the terms of the field.
class obj_Abilities : public SideObject {
 public:
  using SideObject::SideObject;
  double Battle_Atk = 0, Battle_SpAtk = 0, Battle_Def = 0, Battle_SpDef = 0;

  void create() override;
  void step() override;
  void take();  // from the values that the controller has reckoned
  void publish();
  void tell(const Tell& tell) const override;
};
