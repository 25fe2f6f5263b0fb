#include "screen/camera.h"

#include "record/state.h"
#include "screen/sound.h"

void ScreenShake(double magnitude, double length, std::string_view sound) {
  for (obj_Camera& camera : all<obj_Camera>()) camera.shake(magnitude, length);
  PlaySoundFX(sound);
}

void obj_LobbyCamera::step() {
  view().width = screenWidth * global.CamMulti;
  view().height = screenHeight * global.CamMulti;
}

void obj_Camera::create() {
  visible = false;
  xTo = x, yTo = y;
}

void obj_Camera::roomStart() {
  if (const Instance* one = star.get()) x = one->x, y = one->y;
}

void obj_Camera::shake(double magnitude, double length) {
  if (magnitude <= shakeRemain) return;
  shakeMagnitude = shakeRemain = magnitude;
  shakeLength = length;
}

void obj_Camera::endStep() {
  View& shown = view();
  const double halfWidth = shown.width * 0.5 / zoom, halfHeight = shown.height * 0.5 / zoom;
  if (const Instance* one = star.get()) {
    xTo = one->x;
    yTo = zoom == 1 ? one->y : one->y - one->spriteHeight() / 2 + below;
  }
  x = within(x + (xTo - x) / 2, halfWidth, room().width - halfWidth);
  y = within(y + (yTo - y) / 2, halfHeight, room().height - halfHeight);
  direct();

  // The view stays inside the room; only the shake may look a little beyond it, or it would never be seen.
  const double above = shown.height < screenHeight ? lift : 0;
  shown.x = within(x - shown.width / 2, 0, room().width - shown.width) + random(-shakeRemain, shakeRemain);
  shown.y = within(y - above - shown.height / 2, 0, room().height - shown.height) + random(-shakeRemain, shakeRemain);
  if (shakeLength > 0) shakeRemain = std::max(0., shakeRemain - shakeMagnitude / shakeLength);
}

void obj_Camera::tell(const Tell& tell) const {
  tell("zoom", zoom);
  tell("shakeRemain", shakeRemain);
}
