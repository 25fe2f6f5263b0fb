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
  void draw(Canvas& canvas) override;

 private:
  void write(Canvas& canvas, const std::string& words);
  const int where = room().number;
  std::string words;
  double since = 0;
  Box plate;  // behind them
};
void remindEverywhere(World& world);
