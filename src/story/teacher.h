// Leads the player through the lessons of a room, one step after another.
#pragma once
#include "engine/world.h"

class obj_Tutorial_CTRL : public Instance {
 public:
  void create() override;
  void step() override;

 private:
  void resume();
  void takeUpAgain();
  void teach();
  int section = 0;
  bool interrupted = false;    // the guide must come back first
  std::string_view lastWords;  // and say these again
};

// What the answers to the guide's questions do.
void prepareLessons();
