#include "pet/toys.h"

#include "art/art.h"
#include "pet/care.h"
#include "pet/pet.h"
#include "record/state.h"
#include "screen/controls.h"
#include "screen/scenery.h"
#include "screen/sound.h"
#include "tables/items.h"

// ---- droppings

void obj_Coco::create() {
  depth = 10;
  sprite = &art::sprite("spr_Coco");
  image_index = randomWhole(0, 4);
  image_speed = 0.1;
  const int lying = count<obj_Coco>();
  if (lying >= 2) active().Friendship -= lying;
  PlaySoundFX("snd_poop");
}

bool obj_Coco::reachable() {  // by the broom
  const auto* carried = first<obj_Food>();
  return carried && carried->ID == Item::broom;
}

void obj_Coco::step() {
  gravity = grounded(*this) ? 0 : 1;
  if (!limpo) return;
  // Two may lie at the same place, so only a place that is still taken counts.
  for (int i = 1; i <= 10; i++) {
    if (global.HaveCoco[i] != 1 || global.CocoX[i] != x) continue;
    global.HaveCoco[i] = 0;
    break;
  }
  global.Sickness = std::max(0., global.Sickness - 1);
  destroy();
}

void obj_Coco::contacts() {
  touch<obj_Floor>([this](obj_Floor&) { vspeed = 0; });
  touch<obj_Food>([this](obj_Food& held) {
    if (held.ID != Item::broom || limpo) return;
    limpo = true;
    spawn<obj_vassoura>(x, y);
  });
}

void obj_Coco_CTRL::create() {
  visible = false;
  for (int i = 1; i <= 10; i++)
    if (global.HaveCoco[i] == 1) spawn<obj_Coco>(global.CocoX[i], floorTop - 1);
}

void sweepAll() {
  global.Sickness = 0;
  for (double& taken : global.HaveCoco) taken = 0;
  for (obj_Coco& one : all<obj_Coco>()) {
    spawn<obj_vassoura>(one.x, one.y);
    one.destroy();
  }
}

void obj_vassoura::create() {
  depth = -20;
  sprite = &art::sprite("spr_vassoura");
  image_speed = 0.2;
  alarm[0] = 45;
}

void obj_vassoura::step() {
  const bool stroke = image_index >= 2;
  if (stroke && !heard) PlaySoundFX("snd_Clean");
  heard = stroke;
}

// ---- the ball

void obj_Ball::create() {
  constexpr static Box round{-9, -9, 9, 9};
  depth = -10;
  sprite = &art::sprite("spr_Ball");
  shape = &round;
  friction = 0.15;
  pleaseThePet();
}

bool obj_Ball::reachable() { return !exists<obj_Food>(); }  // whatever is carried is not meant for it

void obj_Ball::pleaseThePet() {
  if (auto* pet = first<obj_Zuvo>()) pet->Target = *this;
}

void obj_Ball::press() {
  if (blocked(talking) || onControl()) return;
  Activate = true;
  friction = 0.15;
  pleaseThePet();
}

void obj_Ball::kick(double speed) {
  hspeed = speed;
  vspeed = -random(3, 8);
  Activate = false;
  const int bounce = audio::number("snd_Ball");
  if (!loudspeaker().playing(bounce)) PlaySoundFX(bounce);
}

void obj_Ball::step() {
  const auto* pet = first<obj_Zuvo>();
  if (pet && pet->acao == obj_Zuvo::playing && atLeast(pet->image_index, pet->AtkFrame) &&
      below(pet->image_index, pet->AtkFrame + 2)) {
    const double strength = active().EvoStage;  // the grown kick harder
    kick(random(strength, strength + 3) * pet->lado);
  }
  if (Activate) kick(pointerX() > x ? -random(4, 8) : random(4, 8));
  gravity = grounded(*this) ? 0 : 1;
  turned -= std::floor(hspeed * 10);
  constexpr double left = 20, right = 518;
  if (hspeed == 0 && x > right) x -= 15;
  if (hspeed == 0 && x < left) x += 15;
}

void obj_Ball::contacts() {
  touch<obj_Wall>([this](obj_Wall&) { hspeed *= -0.75; });
  touch<obj_Floor>([this](obj_Floor&) {
    vspeed *= -0.75;
    if (std::abs(vspeed) < 1) vspeed = 0;
    if (speed() > 2) PlaySoundFX("snd_Ball");
  });
}

void obj_Ball::draw(Canvas& canvas) { canvas.draw(*sprite, 0, x, y, {.angle = turned}); }
