#include "screen/controls.h"

#include <utility>

#include "art/art.h"
#include "record/state.h"
#include "screen/dialogue.h"
#include "screen/keyboard.h"
#include "screen/prompts.h"
#include "screen/toasts.h"
#include "screen/transition.h"

std::function<bool()> guideExists = [] { return false; };
std::function<void()> placeLessons = [] {}, lessonDone = [] {};

bool blocked(unsigned mask) {
  return ((mask & changingRoom) && exists<obj_Transition>()) || ((mask & asking) && exists<obj_Warning_Yes_No>()) ||
         ((mask & warning) && exists<obj_Warning>()) || ((mask & talking) && speaking()) ||
         ((mask & guideThere) && guideExists()) || ((mask & keyboardOpen) && exists<obj_Teclado_Virtual>()) ||
         ((mask & modalPanel) && global.butCanClick == 0);
}

namespace {
// A tap on the talk box is meant for who speaks, not for what lies under it.
bool underTalk(const Control& one) {
  for (const TalkBox& box : all<TalkBox>())
    if (box.shown() && one.onScreen && one.depth > box.depth && box.under(input().x, input().y)) return true;
  return false;
}
}  // namespace

bool Panel::covers(double px, double py) const {
  if (!onScreen || !visible) return false;
  const Box plate = sprite ? sprite->box(int(image_index)) : shape ? *shape : Box();
  return px - x >= plate.left && px - x < plate.right && py - y >= plate.top && py - y < plate.bottom;
}

void Control::press() {
  if (!blocked(blockedBy) && ready() && !underTalk(*this)) ImClicked = true;
}

void Control::pointerLeave() { ImClicked = false; }

void Control::release() {
  if (std::exchange(ImClicked, false) && !blocked(blockedBy)) act();
}

void Control::draw(Canvas& canvas) {
  if (sprite) drawPressed(canvas, *sprite, int(image_index));
}

void Control::drawPressed(Canvas& canvas, const Sprite& picture, int frame) const {
  Look shown{image_xscale, image_yscale, image_angle, image_alpha, image_blend};
  if (down() && look == tinted) shown.blend = pressedTint;
  canvas.draw(picture, down() && look == framed ? frame + 1 : frame, x, down() && look == sunk ? y + 2 : y, shown);
}

bool onControl() {
  for (const Control& one : all<Control>())
    if (one.covers(input().x, input().y)) return true;
  return false;
}

void obj_target::create() {
  onScreen = true;
  depth = -600;
  sprite = &art::sprite("spr_target");
  image_speed = 0.2;
}
