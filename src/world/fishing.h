// A fish leaps out of the water and falls back. Whoever taps it in time has it.
#pragma once
#include "engine/world.h"

class LeapingFish : public Instance {
 public:
  int ID = 0;        // the item
  double sobe = 1;   // it still rises
  double Dest = 60;  // so far above the water it may turn
  double canCatch = 1;

  explicit LeapingFish(int item = 0) : ID(item) {}
  void create() override;
  void step() override;
  void press() override;
  bool reachable() override;
  void tell(const Tell& tell) const override;

 protected:
  double farFrom(double height) const;
};

void splash(double x, double y);
struct Map;
void expectFish(const Map& map);  // refuses to begin with a place where some should leap that nobody has named
void tellWhatLeaps();             // to whoever looks for something
