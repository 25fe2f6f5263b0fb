// The camera that follows whoever it is told to follow, and shakes; and the player's own zoom in the main room.
#pragma once
#include <string_view>

#include "engine/world.h"

// Starts a shake unless a stronger one still runs. The sound plays either way.
void ScreenShake(double magnitude, double length, std::string_view sound = "");

// Gives the main room's view the player's zoom: half the room or all of it.
class obj_LobbyCamera : public Instance {
 public:
  void step() override;
};

class obj_Camera : public Instance {
 public:
  double zoom = 1;  // close up it looks at the middle of its star, from afar at its feet
  double lift = 0;  // how far above the buttons the star stands while the view shows only a part of the screen
  void follow(Instance& one, double lower = 0) { star = one, below = lower; }
  void shake(double magnitude, double length);

  void create() override;
  void roomStart() override;
  void endStep() override;
  void tell(const Tell& tell) const override;

 protected:
  virtual void direct() {}  // in every frame, once it has moved: whoever is to be shown next

 private:
  Ref<Instance> star;
  double below = 0;  // the middle of its star
  double xTo = 0, yTo = 0;
  double shakeMagnitude = 0, shakeLength = 0, shakeRemain = 0;
};
