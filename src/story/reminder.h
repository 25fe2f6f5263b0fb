// While the guide is away, a line at the top tells what is to be done, and later what is new.
#pragma once
#include <string>

#include "screen/controls.h"

std::string whatToDo();  // empty when there is nothing to remind of

class Reminder : public Panel {
 public:
  void create() override;
  void ring(int alarm) override;
  void roomEnd() override;
  void step() override;
  void draw(Canvas& canvas) override;

 private:
  std::string line() const;
  const int where = room().number;
  std::string words;  // the newest, unless
  bool stale = true;  // somebody has spoken since
  double since = 0;   // when they came up
  std::string shown;
  Box plate;  // behind it
};
void remindEverywhere(World& world);
