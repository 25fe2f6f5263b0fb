// Up to three leaders go along into a fight, as plugs at the left edge. Each leaps out once as it begins, and some go
// on helping.
#pragma once
#include "battle/traits/trait.h"

class obj_LeaderSkill : public Bearer {
 public:
  const int iAm, Count;  // the leader, and the port that it sits in: 1 to 3
  bool Acting = false;   // it has leapt out
  obj_LeaderSkill(int leader, int port) : Bearer(0), iAm(leader), Count(port) {}

  void create() override;
  void ring(int clock) override;
  void step() override;
  void animationEnd() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override;

 private:
  enum Clock { slide, leap };
  enum Stage { tab, morph, plug } stage = tab;
  bool Go = false;
};

// What a leader does: once at the start, and in every frame. `rests` tells when its plug goes dark.
struct LeaderTrait {
  Trait trait;
  bool (*rests)(Own own, Foe foe) = nullptr;
};
const LeaderTrait* traitOfLeader(int leader);

void placeLeaders();
