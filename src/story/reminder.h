// While the guide is away, a line at the top tells what is to be done.
#pragma once
#include <string>

#include "engine/world.h"

std::string whatToDo();  // empty when there is nothing to remind of

class Reminder : public Instance {
 public:
  void create() override;
  void draw(Canvas& canvas) override;
};
