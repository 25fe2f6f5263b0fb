// What strikes, flies, falls and bursts in a battle: nine kinds of attack, the same for both sides.
//
// Whoever makes one may set its values right afterwards. From then on it minds itself: it finds its picture, its sound
// and its strength by the species of its master (looks.h), and deals its damage by the rule of hits (hit.cpp).
#pragma once
#include <functional>

#include "battle/side.h"

class Fighter;
struct Breath;

class Attack : public SideObject {
 public:
  using SideObject::SideObject;
  BattleSide own() const { return BattleSide(owner); }
  BattleSide foe() const { return BattleSide(1 - owner); }

 protected:
  Fighter& master() const { return *own().fighter(); }
  Fighter& target() const { return *foe().fighter(); }
  bool touching(const Instance& other) const { return overlap(bounds(), other.bounds()); }
  bool touching(const Fighter& fighter) const;  // not while that is below the ground
  // Takes its picture from the tables, faces as its master does, and is heard.
  void dress(std::string_view kind, double pace = 0.5);
  // The foe's special move holds the battle: nothing lands.
  bool held() const { return foe()->ActivateSpecial == 1; }
  // In flight it hangs still meanwhile, and flies on afterwards as before.
  bool hang();
  // The foe's special move sweeps away what it touches.
  bool swept() const;
  static void soundOfHit();
  // The picture follows the flight.
  void turnAlongFlight();

 private:
  bool hanging = false;
  double keptH = 0, keptV = 0;
};

// ---- attacks that a shield stops

class Strike : public Attack {
 public:
  enum Kind { blow, shot, particle, ground };
  const Kind kind;
  double Divs = 1;        // one of so many hits: divides its damage and its share of the combo
  bool CanHit = true;     // its damage is still to come
  bool CanHitIce = true;  // it may still crack the ice around a frozen fighter
  bool pierces = false;   // strikes through a shield, and is spent

  Strike(int side, Kind kind) : Attack(side), kind(kind) {}
  void tell(const Tell& tell) const override;

 protected:
  void load(std::string_view name);  // what its side gives it along
  // One hit: damage, balance, orbs, combo. A shield takes all of it. False when it did.
  bool hit(bool counter = false);
  bool rollCritical();
  // On every frame of contact: the condition that it carries, and what it may knock out of the opponent.
  void rollStatus() const;
  void rollDrops();
  void crackIce();

 private:
  double Focus = 0, StatsOdds = 100, PlDrop = 0, PlDATA_Drop = 0;
  int CRITICAL = 1;
  bool CanDrop = true;
};

// The reach of a melee strike. It sits on its fighter, unseen, for a few frames.
class atkMASK : public Strike {
 public:
  bool isCounter = false;  // throws the foe further
  explicit atkMASK(int side) : Strike(side, blow) {}
  void stretch(double further) { reach.right += further; }
  void create() override;
  void ring(int) override { destroy(); }
  void step() override;
  void contacts() override;
  void endStep() override;

 private:
  Box reach;
  double left = 3;  // pictures of its fighter's strip
};

// A shot. It flies straight ahead and bursts where it meets the foe or a stronger shot.
class SpAtkMASK : public Strike {
 public:
  enum Clock { burstHere, turnBack };
  int SpriteStage = 0;  // 0 in flight, above it bursts
  bool HasAngle = false, CanHitGround = false;
  bool steered = false;   // somebody aims it in every frame, so it keeps the speed that it was given
  bool isBird = false;    // the companion itself, which comes back where it bursts
  bool CheckOnce = true;  // it may still be turned back
  bool fresh = true;      // no leader has spun webs out of it yet

  explicit SpAtkMASK(int side) : Strike(side, shot) {}
  void create() override;
  void ring(int clock) override;
  void step() override;
  void contacts() override;
  void outside() override;
  void animationEnd() override;
  void explode();

 private:
  void giveBirdBack();
};

// One of a stream: fire, bubbles, smoke. It lives half a second. Those of a special move are only to be seen.
class BarrageAtk : public Strike {
 public:
  double hspd = 0, vspd = 0;
  bool grav = true;  // drifts upwards
  bool Scenic = false, BounceFloor = false;

  explicit BarrageAtk(int side) : Strike(side, particle) {}
  void create() override;
  void ring(int) override { destroy(); }
  void step() override;
  void contacts() override;
};

// Thrown in an arc, it harms nobody until it bursts on the ground.
class AtkBomb : public Attack {
 public:
  bool grav = true;
  bool HasDir = false;                                        // flies level
  bool HitMidAir = false;                                     // bursts on the foe, too
  std::function<void(double x, double y, int owner)> leaves;  // on the ground, in place of its burst

  using Attack::Attack;
  void create() override;
  void step() override;
  void contacts() override;
  void outside() override { destroyTIMER--; }

 private:
  void burst(double height);
  int lado = 1, destroyTIMER = 50;
};

// An explosion on the ground: one hit, then small bites as long as one stands in it.
class SurgeAtk : public Strike {
 public:
  bool grav = true;
  bool move = false;     // travels along the ground
  bool MultiHIT = true;  // the next bite is due

  explicit SurgeAtk(int side) : Strike(side, ground) {}
  void create() override;
  void ring(int) override { MultiHIT = true; }
  void step() override;
  void contacts() override;
  void animationEnd() override { destroy(); }

 private:
  void bite();
  void reachTheFoe();
  int lado = 1;
  double placed = -farAway;  // where its master last put it
};

// ---- special moves, which no armour stops and a shield only softens

class SpecialStrike : public Attack {
 public:
  bool CanHit = true;
  int strikes = 2;  // so often it hurts; from then on it is only to be seen
  using Attack::Attack;
  void tell(const Tell& tell) const override { tell("CanHit", CanHit); }

 protected:
  void weighShield();                            // every frame: is the foe behind its shield?
  bool hit(bool againstSpecialDefence = false);  // false when its fighter's special move has hurt enough
  void rearm(double pause = 5);                  // every frame: a while after a hit it may hit again
  void blaze() const;                            // where a body rams the foe
  void throwFoe() const;                         // at its end, if the foe still staggers

 private:
  double OpBlock = 1.5;
};

// The reach of a fighter that rams, or of its fiery breath. While it lasts, the foe's attacks vanish in it.
class UltatkMASK : public SpecialStrike {
 public:
  bool Follow_Parent = true;
  using SpecialStrike::SpecialStrike;
  void breathe(const Breath& breath);  // reaches far ahead instead of around its fighter
  void reachOut(double ahead);         // so far at least, from its body
  void create() override;
  void ring(int) override { CanHit = true; }
  void step() override;
  void contacts() override;
  void endStep() override;

 private:
  void follow();
  Box reach;
  bool rams = true;
  double left = 0;  // pictures of its fighter's strip
};

class UltatkSpATK : public SpecialStrike {
 public:
  int SpriteStage = 0;  // -1 passes through everybody, 0 in flight, 1 it bursts
  bool CollideFloor = false, TargetGuided = false, HasAngle = false;
  bool TurnBurst = false;  // a burst takes its place

  using SpecialStrike::SpecialStrike;
  void create() override;
  void step() override;
  void contacts() override;
  void outside() override { destroy(); }
  void animationEnd() override;

 private:
  void explode();
};

class UltatkBomb : public Attack {
 public:
  bool grav = true;
  bool onlyGround = false;  // falls past the foe
  bool hasDir = false;

  using Attack::Attack;
  void create() override;
  void step() override;
  void contacts() override;
  void outside() override;

 private:
  void explode();
  bool bursting = false;
  int TimerDestroy = 0;
};

// A beam, a pillar, a storm. It hits again and again while the foe is in it.
class UltatkBurstAtk : public SpecialStrike {
 public:
  bool eternal = false;  // until its master ends it
  int loop = 0;          // further plays of its strip
  bool DrawFX = false;   // it glows

  using SpecialStrike::SpecialStrike;
  bool isBeam() const;  // it leaves a mouth or a weapon
  void create() override;
  void ring(int) override { CanHit = true; }
  void step() override;
  void contacts() override;
  void animationEnd() override;
  void roomEnd() override { silence(); }
  void destroyed() override { silence(); }
  void draw(Canvas& canvas) override;

 private:
  void silence() const;
};

// ---- the companion

// A small friend that hovers over its fighter, or over the foe to do it harm.
class Periferical : public SideObject {
 public:
  double dist = 25;   // how near it keeps
  int ID = 0;         // which of several friends it is
  bool Shoot = true;  // it may still help in this attack of its master
  using SideObject::SideObject;
  void create() override;
  void step() override;

 private:
  bool burnFoe();
  bool drainFoe();
  double iAm = 0;
  int lado = 1;
};
