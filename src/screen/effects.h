// One-shot effects: a flash, a sparkle, a puff. They play their strip, perhaps follow somebody, and are gone.
#pragma once
#include "engine/world.h"

struct EffectRow;

class Effect : public Instance {
 public:
  Ref<Instance> Target;   // it sticks to this one while it exists
  double XX = 0, YY = 0;  // a glitch fragment's place on its target

  explicit Effect(const EffectRow& row) : row(row) {}
  void create() override;
  void ring(int alarm) override;
  void step() override;
  void animationEnd() override;
  void draw(Canvas& canvas) override;

 private:
  const EffectRow& row;
};

// Makes the effect of a name such as "obj_sparks1". It can be counted and found by that name.
Effect& effect(std::string_view name, double x, double y);
Effect& effect(std::string_view name, Instance& target);
bool effectExists(std::string_view name);
