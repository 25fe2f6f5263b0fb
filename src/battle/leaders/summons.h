// What leaders put into the arena: a hit of their own, a sting in the ground, a trap, a swarm, mud.
#pragma once
#include "battle/gimmicks/hindrances.h"

// Strikes once, where the foe stands.
class obj_LeaderDmg : public Gimmick {
 public:
  obj_LeaderDmg(int side, bool special, std::string_view picture) : Gimmick(side), special(special), picture(picture) {}
  void create() override;
  void ring(int) override { Activate = true; }
  void animationEnd() override { destroy(); }

 protected:
  void meets(Fighter& victim) override;

 private:
  const bool special;
  const std::string_view picture;
  bool Activate = false, CanDmg = true;
};

// Lies in wait under the ground and stabs whoever steps on it.
class obj_Stinger_Surprise : public Gimmick {
 public:
  enum Clock { arm, close };
  using Gimmick::Gimmick;
  void create() override;
  void ring(int clock) override;
  void step() override;
  void contacts() override;
  void animationEnd() override { destroy(); }

 private:
  bool CanAtk = false, Activate = true;
};

// Snaps under anybody's feet, and takes the foe's aim.
class obj_FaexzoTrap : public Gimmick {
 public:
  enum Clock { arm, rust };
  using Gimmick::Gimmick;
  void create() override;
  void ring(int clock) override;
  void step() override;
  void contacts() override;
  void animationEnd() override { destroy(); }

 private:
  bool CanAtk = false, Activate = false;
};

// Buzzes about the foe's head as long as its captain is old, then flies off in his shape.
class obj_Juxdraok_FX : public Gimmick {
 public:
  using Gimmick::Gimmick;
  void create() override;
  void ring(int) override;
  void step() override;
  void contacts() override {}

 private:
  bool leaving = false;
};

// Thrown along the floor. Whoever wades through it is slow.
class obj_Floor_Mud : public obj_StickyWeb {
 public:
  double spdMOD = 1;  // how far it flies
  using obj_StickyWeb::obj_StickyWeb;
  void create() override;
  void step() override;

 private:
  bool thrown = false;
};
