// What holds a fighter up without hurting it: the daze after a shock, a wave, webs, a harpoon.
#pragma once
#include "battle/gimmicks/gimmick.h"

// Stars circle over its victim, which does nothing but stagger about.
class obj_Stun : public Gimmick {
 public:
  enum Clock { stars, end };  // its maker may set how long it lasts
  using Gimmick::Gimmick;
  void create() override;
  void ring(int clock) override;
  void step() override;
  void contacts() override {}
  void outside() override {}  // it sits in its victim's head, wherever it was made
};

// Rolls over the whole arena and throws whoever stands in it, once.
class obj_BigWave : public Gimmick {
 public:
  bool HasAffectedTarget = false, HasAffectedParent = false;
  using Gimmick::Gimmick;
  void create() override;
  void animationEnd() override { destroy(); }
  void draw(Canvas& canvas) override;

 protected:
  void meets(Fighter& victim) override;
};

// Falls, opens where it lands, holds whoever walks into it, and gives way after a while.
class Snare : public Gimmick {
 public:
  void ring(int) override;
  void step() override;
  void animationEnd() override { destroy(); }

 protected:
  Snare(int side, double open) : Gimmick(side), open(open) {}
  void set(std::string_view picture);
  void lands() override { hspeed = vspeed = 0; }
  virtual void catches(Fighter& victim) = 0;

 private:
  const double open;  // the picture at which it lies in wait
};

class obj_StickyWeb : public Snare {
 public:
  explicit obj_StickyWeb(int side) : Snare(side, 3) {}
  void create() override;

 protected:
  void catches(Fighter& victim) override;
};

class obj_HookHarpoon : public Snare {
 public:
  explicit obj_HookHarpoon(int side) : Snare(side, 4) {}
  void create() override;

 protected:
  void catches(Fighter& victim) override;
};
