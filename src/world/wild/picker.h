// Turns a tap anywhere into the choice of the creature under the pointer. It comes before all others who listen for
// that tap, so that letting go of something never chooses who stands below.
#pragma once
#include "engine/world.h"

class obj_Zuvo_HUNT;

class obj_Select_Zuvo_Master : public Instance {
 public:
  void create() override { visible = false; }
  void pressAnywhere() override;
  void releaseAnywhere() override;

 private:
  Ref<obj_Zuvo_HUNT> meant;  // whom the pointer went down on
};
