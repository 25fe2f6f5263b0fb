// Three, two, one, go: before a fight and before every attempt of a training.
#pragma once
#include "engine/world.h"

class Countdown : public Instance {
 public:
  void create() override;
  void step() override;
  void ring(int) override;

 protected:
  void begin();  // the band opens
};
