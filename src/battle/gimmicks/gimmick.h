// What fighters, abilities and leaders put into the arena for a while: droppings, webs, waves, clones.
//
// A gimmick belongs to one side and troubles only the fighter of the other. It falls, comes to rest on the ground, and
// says what happens when that fighter touches it. Whoever makes one may write over its speeds and clocks.
#pragma once
#include "battle/attacks/attack.h"

class Gimmick : public Attack {
 public:
  using Attack::Attack;
  void step() override;
  void contacts() override;
  void outside() override { destroy(); }

 protected:
  double heaviness = 1;  // how it falls while nothing carries it; below 0 it rises

  // Its picture decides how large it is: the same in all frames, so that it lies still.
  void show(std::string_view picture, double pace = 0);
  virtual void lands() { vspeed = 0; }
  virtual void meets(Fighter& /*victim*/) {}  // in every frame of contact, until somebody has won

  // Throws the victim back and up, whatever it was doing.
  static void toss(Fighter& victim, double push, double lift);
  void wound(double damage);
  // Special attack against special defence, or the plain ones, without luck.
  double strength(double least, bool special = true) const;
  // A hit that no master's hand guides: damage, a stagger, orbs. False when a shield stops it.
  bool strike(Fighter& victim, bool special = true);

 private:
  Box body;
};
