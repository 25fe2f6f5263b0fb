// Day and night in the world are those of the device's clock: a tint over everything, lamps and windows that light up,
// and who is awake.
#pragma once
#include "engine/world.h"

class obj_Temporeal : public Instance {
 public:
  int hora = 0, minuto = 0;
  int night_ = 1;  // until its first step it believes in the night

  void create() override;
  void step() override { readClock(); }
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override;

 private:
  void readClock();
};

// By the world clock of the open room; false where there is none.
bool nightOutside();

// What lies over the world at a time of day.
struct Tint {
  double alpha;
  Colour colour;
};
Tint tintAt(int hour, int minute);
