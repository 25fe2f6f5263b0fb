// What helps a fighter along without a blow of its own: cards, clones, feathers, a spirit, a second head.
#pragma once
#include "battle/gimmicks/gimmick.h"

// Four at most sway at the edges of the arena. They shoot when their master attacks, and turn its stray shots back.
class obj_XadoekCard : public Gimmick {
 public:
  using Gimmick::Gimmick;
  void create() override;
  void ring(int) override;
  void step() override;
  void contacts() override;
  void animationEnd() override;
  void shoot() { Shoot = true; }

 private:
  bool left = true, Shoot = false, bursting = false;
  double timer = 0;
};

// Runs out of its master, stands there, and copies its special move.
class obj_Nokvien_Clone : public Gimmick {
 public:
  double goDist = 0;  // how far it runs
  double altit = 0;   // up to this height of the room it rises
  using Gimmick::Gimmick;
  void create() override;
  void step() override;
  void animationEnd() override;
  void perform();

 private:
  bool performing = false, CanCreateMask = true;
};

// Falls from the sky into its singer's hand, or is tossed away when the song is over.
class obj_Vrithaun_Microphone : public Gimmick {
 public:
  double hspd = 0;  // backwards
  using Gimmick::Gimmick;
  void create() override;
  void step() override;
  void contacts() override {}
};

// What its fighter leaves behind when it slips away.
class obj_decoy : public Gimmick {
 public:
  using Gimmick::Gimmick;
  void create() override;
  void animationEnd() override { destroy(); }

 protected:
  void lands() override;
};

// Floats in the air for a while, then flies at the foe as a shot.
class obj_TronjaFeather : public Gimmick {
 public:
  using Gimmick::Gimmick;
  void create() override;
  void ring(int) override;
  void step() override;

 protected:
  void lands() override { hspeed = vspeed = 0; }

 private:
  bool move = true;
};

// Rises slowly and bursts on the foe. The ability of its fighter sees that, and what comes of it.
class obj_ThokreBubble : public Gimmick {
 public:
  bool hasTouched = false;
  using Gimmick::Gimmick;
  void create() override;
  void ring(int) override { pop(); }
  void step() override;
  void animationEnd() override;

 protected:
  void lands() override { hspeed = vspeed = 0; }
  void meets(Fighter&) override;

 private:
  void pop();
  bool move = true, popping = false;
};

// Hops and shouts four times when its master does; every second shout bursts.
class obj_SuperSpirit : public Gimmick {
 public:
  using Gimmick::Gimmick;
  void create() override;
  void step() override;
  void shout(bool burst);

 private:
  int Shout = 4;
};

// Marks the foe while a fighter behind its shield steers its shots.
class obj_LockOn_Target : public Gimmick {
 public:
  using Gimmick::Gimmick;
  void create() override;
  void step() override;
  void contacts() override {}
};

// A second head on its fighter's arm. It shoots back whenever the foe has shot.
class obj_Xamie_Horse_Head : public Gimmick {
 public:
  using Gimmick::Gimmick;
  void create() override;
  void step() override;
  void contacts() override {}
  void sleep() { acao = sleeping; }  // for the rest of the battle

 private:
  enum { ready, firing, sleeping } acao = ready;
  bool CanShoot = true;
};
