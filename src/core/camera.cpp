#include "core/camera.h"

#include "core/sound.h"
#include "core/state.h"
#include "tables/rooms.h"

void ScreenShake(double magnitude, double length, int sound) {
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
  if (const Followed* pet = followed()) x = pet->x, y = pet->y;
}

Followed* obj_Camera::followed() const {
  for (Followed& one : all<Followed>())
    if (one.side == side) return &one;
  return nullptr;
}

void obj_Camera::shake(double magnitude, double length) {
  if (magnitude <= shakeRemain) return;
  shakeMagnitude = shakeRemain = magnitude;
  shakeLength = length;
}

// During a special move the camera rushes in on the fighter; afterwards it stays with that fighter at full view.
void obj_Camera::watchSpecials() {
  zoom = 1;
  for (const int one : {1, 0})
    if (global.side[one].ActivateSpecial == 1) side = one, zoom = 2;
  view().width = screenWidth / zoom;
  view().height = screenHeight / zoom;
}

void obj_Camera::endStep() {
  View& shown = view();
  const double halfWidth = shown.width * 0.5 / zoom, halfHeight = shown.height * 0.5 / zoom;
  if (const Followed* star = followed()) {
    xTo = star->x;
    yTo = zoom == 1 ? star->y : star->y - star->spriteHeight() / 2 + star->sizeAdjust;
  }
  x = within(x + (xTo - x) / 2, halfWidth, room().width - halfWidth);
  y = within(y + (yTo - y) / 2, halfHeight, room().height - halfHeight);
  if (room().number == battleRoom) watchSpecials();

  // Close up, the pet stands right above the buttons: the open tray leaves it in sight, and a tall one has a face.
  const double lift = side < 0 && shown.height < screenHeight ? 45 : 0;

  // The view stays inside the room; only the shake may look a little beyond it, or it would never be seen.
  shown.x = within(x - shown.width / 2, 0, room().width - shown.width) + random(-shakeRemain, shakeRemain);
  shown.y = within(y - lift - shown.height / 2, 0, room().height - shown.height) + random(-shakeRemain, shakeRemain);
  if (shakeLength > 0) shakeRemain = std::max(0., shakeRemain - shakeMagnitude / shakeLength);
}

void obj_Camera::tell(const Tell& tell) const {
  tell("zoom", zoom);
  tell("shakeRemain", shakeRemain);
}
