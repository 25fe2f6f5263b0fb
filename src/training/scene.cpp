#include "training/scene.h"

#include "art/art.h"
#include "pet/looks.h"
#include "record/state.h"
#include "screen/scenery.h"
#include "screen/sound.h"
#include "training/bar.h"
#include "training/kinds.h"

namespace {

constexpr double startX = 220, dummyX = 302;  // where the partner waits, and where its dash ends

}  // namespace

void placeScene() {
  spawn<TrainingHall>();
  placeFloorAndWalls();
  spawn<obj_ATK_Train_prop>(324, 68);
  spawn<obj_Zuvo_in_Training>(startX, 182);
  if (global.BulkTraining == 1) spawn<obj_Bulk_Gym_Coach>(90, floorTop);
}

void actOut(int grade) {
  for (obj_Zuvo_in_Training& partner : all<obj_Zuvo_in_Training>()) {
    partner.acao = grade == missed ? obj_Zuvo_in_Training::tumbling : obj_Zuvo_in_Training::dashing;
    if (grade == missed) partner.friction = 2;
  }
  for (obj_Bulk_Gym_Coach& coach : all<obj_Bulk_Gym_Coach>())
    coach.acao = grade == missed ? obj_Bulk_Gym_Coach::losing
                                 : randomWhole(obj_Bulk_Gym_Coach::winning, obj_Bulk_Gym_Coach::showingOff + 2);
}

// ---- the hall

void TrainingHall::create() {
  depth = 100000;
  sprite = &art::sprite("bg_Training");
  vspeed = 1;
}

void TrainingHall::draw(Canvas& canvas) {
  for (double top = std::fmod(y, sprite->height) - sprite->height; top < floorTop; top += sprite->height)
    canvas.draw(*sprite, 0, 0, top);
  const Sprite& mat = art::sprite("bg_Training_Floor");  // reaches behind those who stand on it
  canvas.draw(mat, 0, 0, screenHeight - mat.height);
}

// ---- the partner

void obj_Zuvo_in_Training::create() {
  constexpr int small = 60;  // pixels high; the grown need no magnifying glass
  const PetLook* look = petLook(active());
  sprite = look ? look->poses[1] : &art::sprite("spr_egg01");
  image_xscale = image_yscale = sprite->height <= small ? 2 : 1;
  constexpr double dummysFist = 328, runUp = 12;  // the long ones step back for it
  x = xstart = std::min(x, dummysFist - runUp - sprite->box(0).right * image_xscale);
}

void obj_Zuvo_in_Training::step() {
  gravity = grounded(*this) ? 0 : 1;
  switch (acao) {
    case home:
      friction = 0;
      hspeed = x > xstart + 10 ? -10 : 0;
      break;
    case dashing:
      if (x >= dummyX) {
        acao = home;
        spawn<obj_Training_AtkFX>(dummyX + 20, 192);
        break;
      }
      hspeed = 35;
      friction = 1;
      vspeed = -2;
      break;
    case tumbling:
      if (!std::exchange(CanJump, true)) vspeed = -12;
      hspeed = 15;
      turned -= 18.6;
      if (x < 380 || alarm.running(0)) break;
      acao = resting;
      hspeed = 0;
      alarm[0] = 30;
      break;
    case resting: hspeed = 0; break;
  }
}

void obj_Zuvo_in_Training::ring(int) {
  acao = home;
  CanJump = false;
  turned = 0;
  vspeed = -10;
}

// It cannot keep still and hops on the spot.
void obj_Zuvo_in_Training::contacts() {
  touch<obj_Floor>([this](obj_Floor&) { vspeed = -5; });
}

void obj_Zuvo_in_Training::draw(Canvas& canvas) {  // it turns about its middle, not about its feet
  const Box still = sprite->box(0);                // of its body, without the tips of wings and tails
  drawShadow(canvas, {x + still.left * .7 * image_xscale, y - spriteHeight(), x + still.right * .7 * image_xscale, y});
  const double half = spriteHeight() / 2, angle = turned * M_PI / 180;
  canvas.draw(*sprite, 0, x + half * std::sin(angle), y - half + half * std::cos(angle),
              {image_xscale, image_yscale, turned});
}

// ---- what it rams

void obj_ATK_Train_prop::create() {
  depth = 10;
  sprite = &art::sprite("spr_ATK_Train_prop");
  image_xscale = image_yscale = 2;
}

void obj_ATK_Train_prop::contacts() {
  touch<obj_Zuvo_in_Training>([this](obj_Zuvo_in_Training& partner) {
    if (partner.acao == obj_Zuvo_in_Training::dashing) image_speed = 0.3;
  });
}

void obj_Training_AtkFX::create() {
  depth = -20;
  sprite = &art::sprite("spr_Training_AtkFX");
  PlaySoundFX("snd_Hit1");
  image_xscale = image_yscale = 2;
  image_speed = 0.3;
}

// ---- the coach

void obj_Bulk_Gym_Coach::create() {
  depth = -10;  // the longest tails reach back to him
  step();
}

void obj_Bulk_Gym_Coach::step() {
  constexpr std::string_view poses[] = {"d613_idle",   "d613_Exercise", "d613_lose",  "d613_win",
                                        "d613_show01", "d613_show02",   "d613_show03"};
  const bool countdown = exists<obj_Training_Countdown>();
  if (acao == idle && !countdown) acao = exercising;
  if (acao > exercising && countdown) acao = idle;
  const Sprite& pose = art::sprite(poses[acao]);
  if (sprite != &pose) image_index = 0;
  sprite = &pose;
  image_speed = acao == idle ? 0.4 : 0.1;
}

void obj_Bulk_Gym_Coach::draw(Canvas& canvas) {
  if (acao != exercising) canvas.draw(art::sprite("spr_Barra_Peso"), 0, x - 15, y - 8, {.xscale = -1});
  drawSelf(canvas);
}
