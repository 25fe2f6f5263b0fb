// The tune of a place. It is chosen when the place is opened, and waits while the player fights.
#pragma once
#include "engine/world.h"

class obj_BG_World_mus : public Instance {
 public:
  void create() override;
  void roomStart() override;
  void step() override;
};
// Chooses and begins it anew: a scene had a tune of its own, or night has fallen behind another screen.
void restartTune();
