// While the guide is away, a line at the top tells what is to be done.
#pragma once
#include "engine/world.h"

class Reminder : public Instance {
 public:
  void create() override;
  void draw(Canvas& canvas) override;
};
