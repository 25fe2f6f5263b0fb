// What lies about in the arena until the foe steps into it.
#pragma once
#include "battle/gimmicks/gimmick.h"

// Armed after a while, it bursts under the foe's feet, and harmlessly at the end of the battle.
class Mine : public Gimmick {
 public:
  enum Clock { arm, life };  // whoever stops the first makes it harmless
  void ring(int clock) override;
  void step() override;
  void animationEnd() override { destroy(); }

 protected:
  Mine(int side, std::string_view explosion, double rises = 0) : Gimmick(side), explosion(explosion), rises(rises) {}
  void meets(Fighter& victim) override;
  virtual bool strikes(Fighter& victim) = 0;  // false when it missed

 private:
  void burst();
  const std::string_view explosion;
  const double rises;  // so far above the ground it bursts
  bool armed = false, bursting = false, spent = false;
};

class obj_Ability_Poop : public Mine {
 public:
  explicit obj_Ability_Poop(int side) : Mine(side, "spr_PoopBurst01") {}
  void create() override;

 protected:
  bool strikes(Fighter& victim) override;
};

// Hops out of a box. Nobody knows what it does until it is touched.
class obj_Xadoek_Plush : public Mine {
 public:
  explicit obj_Xadoek_Plush(int side) : Mine(side, "spr_exp16", 11) {}
  void create() override;
  void step() override;

 protected:
  void lands() override { hspeed = vspeed = 0; }
  bool strikes(Fighter& victim) override;
};

// Explodes when it is stepped on, or by itself in the end.
class obj_PlatinumPoop : public Gimmick {
 public:
  bool GigaBOOM = false;  // thrown by a special move: it arms sooner, and the burst is as great
  using Gimmick::Gimmick;
  void create() override;
  void ring(int clock) override;

 protected:
  void lands() override;
  void meets(Fighter&) override;

 private:
  enum Clock { arm, fuse };
  void explode();
  bool landed = false, armed = false;
};

// A fog that hangs where its fighter struck. What it does to the foe is a matter of luck.
class obj_Crimson_Mist : public Gimmick {
 public:
  using Gimmick::Gimmick;
  void create() override;
  void step() override;
  void animationEnd() override;

 protected:
  void lands() override { hspeed = vspeed = 0; }
  void meets(Fighter& victim) override;

 private:
  int fade = 8;  // plays of its strip still to come
  bool CanAffect = true;
};

// Whoever slips on it flies high.
class obj_VrithaunBanana : public Gimmick {
 public:
  using Gimmick::Gimmick;
  void create() override;
  void ring(int clock) override;

 protected:
  void meets(Fighter& victim) override;

 private:
  enum Clock { arm, rot };
  bool armed = false;
};
