// The choice of a map: a globe that one spins with a finger, a pin for each place that is open, and a ticket there.
#pragma once
#include "engine/world.h"

class obj_QuorinWorld : public Instance {
 public:
  void create() override;
  void pressAnywhere() override;
  void releaseAnywhere() override;
  void keyDown(Key key) override;
  void ring(int alarm) override;
  void step() override;
  bool turning() const { return image_speed != 0; }

 private:
  void spin(double speed);
  bool meant() const;       // is the pointer on its half of the screen, and nothing in its way?
  bool NoGlobo = false;     // the press was meant for it
  double mx = 0;            // where that was
  std::uint64_t since = 0;  // and in which frame
};

void addMapChoice(World& world);
