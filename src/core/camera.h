// The two cameras: one sizes the main room's view, the other follows the pet or the fighter of the hour, and shakes.
#pragma once
#include "engine/world.h"

// Whoever the camera may follow: the pet and the two fighters.
class Followed : public Instance {
 public:
  int side = -1;          // of a fighter: 0 the player's, 1 the opponent's; the pet has none
  double sizeAdjust = 0;  // how far below the middle the camera aims while it shows a special move
};

// Starts a shake unless a stronger one still runs. The sound plays either way; -4 is none.
void ScreenShake(double magnitude, double length, int sound);

// Gives the main room's view the player's zoom: half the room or all of it.
class obj_LobbyCamera : public Instance {
 public:
  void step() override;
};

class obj_Camera : public Instance {
 public:
  double zoom = 1;  // 2 while a special move is shown

  void create() override;
  void roomStart() override;
  void endStep() override;
  void shake(double magnitude, double length);
  void tell(const Tell& tell) const override;

 private:
  void watchSpecials();
  Followed* followed() const;
  int side = -1;  // whom it follows
  double xTo = 0, yTo = 0;
  double shakeMagnitude = 0, shakeLength = 0, shakeRemain = 0;
};
