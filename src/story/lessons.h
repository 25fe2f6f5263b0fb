// The guide's lessons: a row for each step of a room, tested from top to bottom in every frame.
#pragma once
#include "engine/world.h"

class obj_Tutorial_CTRL : public Instance {
 public:
  void create() override;
  void step() override;
  void draw(Canvas& canvas) override;

 private:
  void takeUpAgain();
  void teach();
  int section = 0;             // global.Tutorial[section] is its step
  bool interrupted = false;    // the guide must come back first
  std::string_view lastWords;  // and say these again
};

// What the answers to the guide's questions do.
void prepareAnswers();
