// Status conditions: each side has three places for them, filled by melee hits, by shots, and by everything else.
#pragma once
#include "battle/side.h"

// What attacks may carry. Those that are named after stats weaken these at once and take no place.
enum class Ailment {
  none,
  burn,
  freeze,
  poison,
  paralysis,
  lessDef,
  lessSpDef,
  lessAtk,
  lessSpAtk,
  dataLoss,
  lowMemory,
  lessDefences,
  lessAttacks,
  severeBurn,
  strongPoison,
  love,
  waterblight,
  sleep,
  malware
};

class ConditionSlot : public SideObject {
 public:
  enum Kind { meleeSlot, shotSlot, extraSlot };
  enum Clock { tick, end, cure };
  const Kind kind;
  int SlpCount = 0;  // sleep bubbles still to come

  ConditionSlot(int victim, Kind kind) : SideObject(victim), kind(kind) {}
  void create() override;
  void ring(int clock) override;
  void step() override;
  void tell(const Tell& tell) const override;

  double& code() const;

 private:
  void bite(double share, double pause, int icon);
  void wakeUp();
};

ConditionSlot& conditionSlot(BattleSide victim, ConditionSlot::Kind kind);
// Puts a condition on a side: writes the code and starts what it needs. Sleep takes how many bubbles it lasts.
void inflict(BattleSide victim, ConditionSlot::Kind kind, Ailment condition, int sleepCount = 3);
void placeConditionSlots();

bool ails(BattleSide side);  // is there anything in its three places?
bool hasCondition(BattleSide side, Ailment one);
bool resists(BattleSide side, Ailment one);  // fire never burns

// ---- what the conditions look like, and how some of them hold their victim

class obj_Frozen : public SideObject {
 public:
  using SideObject::SideObject;
  void create() override;
  void ring(int) override { melt(); }
  void step() override;
  void contacts() override;
  void animationEnd() override;
  void draw(Canvas& canvas) override;
  // An attack that touches the ice cracks it, once each.
  void crack();

 private:
  void melt();
  bool melting = false;
  int WasHit = 0;
};

// A zap that stops the victim, and a stall that keeps it at the first frame of its attack.
class Hold : public SideObject {
 public:
  enum Kind { zap, stall };
  const Kind kind;
  bool fresh = true;  // nobody has taken strength from it yet
  Hold(int victim, Kind kind) : SideObject(victim), kind(kind) {}
  void create() override;
  void step() override;
  void contacts() override;
  void animationEnd() override { destroy(); }
};

Hold* firstHold(Hold::Kind kind);  // the oldest, whoever suffers it

// Counts down to the crash of its victim, unless that cures itself or keeps hitting.
class MalwareClock : public SideObject {
 public:
  using SideObject::SideObject;
  void create() override;
  void ring(int) override;
  void step() override;
  void animationEnd() override;

 private:
  double height = 0;
};

// Bits, bubbles and hearts that rise from a victim.
enum class Wisp { bits, bubble, heart };
void letRise(Wisp kind, double x, double y);
