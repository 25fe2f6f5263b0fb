#include "world/wild/piece.h"

#include "art/art.h"
#include "record/items.h"
#include "screen/effects.h"
#include "screen/sound.h"
#include "world/maps.h"
#include "world/scenery.h"
#include "world/wild/belt.h"

namespace {

constexpr Box foot{-11, -9, 11, 3};  // what it takes of the ground
constexpr Colour refusal = 0xffff0000;

}  // namespace

void HuntPiece::create() {
  shape = &foot;
  sprite = &art::sprite("spr_Items");  // what has no picture of its own looks as it does in the bag
  image_index = item;
  depth = layer::carried;
  x = pointerX(), y = pointerY();
  global.MouseID = 1;
  PlaySoundFX("snd_Click04");
}

void HuntPiece::step() {
  if (!drag) return live();
  x = pointerX(), y = pointerY();
  image_blend = forbidden() || crowded() ? refusal : white;
}

bool HuntPiece::forbidden() const { return walled(bounds()); }

void HuntPiece::keyDown(Key key) {
  if (uses(key)) destroy();
}

void HuntPiece::putDown() {
  if (!drag) return;
  x = pointerX(), y = pointerY();
  if (forbidden() || std::ranges::any_of(buttons, [](int slot) { return pointsAtBelt(slot); })) return destroy();
  drag = false;
  image_blend = white;
  global.MouseID = 0;
  take(item);
  depth = layer::standing(*this);
  placed();
}

void HuntPiece::destroyed() {
  if (drag) global.MouseID = 0;
}

void HuntPiece::ready(double height) {
  IsSet = true;
  effect("obj_birth_light", x, y - height);
  PlaySoundFX("snd_trap_Ready");
}

void HuntPiece::draw(Canvas& canvas) {
  if (!drag) drawShadow(canvas, x, y, 10);
  drawSelf(canvas);
}

void HuntPiece::tell(const Tell& tell) const {
  tell("item", item);
  tell("drag", drag);
  tell("IsSet", IsSet);
}
