#include "battle/gimmicks/hindrances.h"

#include "battle/fighters/fighter.h"
#include "screen/effects.h"
#include "screen/scenery.h"
#include "screen/sound.h"

// ---- the daze

namespace {

void clearStars() {
  for (Effect& one : all<Effect>())
    if (one.called == "obj_Confused_FX") one.destroy();
}

}  // namespace

void obj_Stun::create() {
  visible = false;
  alarm[stars] = 3;
  alarm[end] = 60;
}

void obj_Stun::ring(int clock) {
  constexpr double comesRound = 5;
  Fighter& victim = target();
  if (clock == stars) {
    effect("obj_Confused_FX", victim).y = victim.y - victim.spriteHeight();
    return;
  }
  clearStars();
  victim.alarm[Fighter::wait] = comesRound;
  destroy();
}

// It has the last word on its victim in every frame, unless that is beaten.
void obj_Stun::step() {
  Fighter& victim = target();
  if (foe().monster().hp > 0) {
    victim.acao = Fighter::recover;
    victim.image_index = victim.hspeed = 0;
    victim.lado = pick({-1, 1});
    victim.alarm[Fighter::wait] = std::max(2., victim.alarm[Fighter::wait]);
    if (!specialRuns()) return;
  }
  clearStars();
  destroy();
}

// ---- the wave

void obj_BigWave::create() {
  heaviness = 0;
  show("spr_BigWave", 0.3);
  image_xscale = image_yscale = 2.8;
  PlaySoundFX("snd_Splash");
}

void obj_BigWave::meets(Fighter& victim) {
  constexpr double dazed = 80;
  if (std::exchange(HasAffectedTarget, true)) return;
  toss(victim, 20, 8);
  spawn<obj_Stun>(x, y, owner).alarm[obj_Stun::end] = dazed;
}

void obj_BigWave::draw(Canvas& canvas) {
  canvas.draw(*sprite, int(image_index), x, y, {image_xscale, image_yscale, 0, image_alpha, image_blend, true});
}

// ---- webs and harpoons

void Snare::set(std::string_view picture) {
  show(picture, 0.3);
  alarm[0] = random(50, 300);
}

void Snare::ring(int) {
  constexpr double givesWay = 5;
  image_index = givesWay;
}

void Snare::step() {
  Gimmick::step();
  if (!grounded(*this)) image_index = 0;
  const bool waits = atLeast(image_index, open - 1) && below(image_index, open + 1);
  if (waits) image_index = open;
  image_speed = waits ? 0 : 0.3;
  if (touching(target())) catches(target());
}

void obj_StickyWeb::create() {
  set("spr_StickyWeb");
  PlaySoundFX("snd_web");
}

void obj_StickyWeb::catches(Fighter& victim) {
  if (victim.acao != Fighter::flinch) victim.hspeed /= 2;
}

void obj_HookHarpoon::create() {
  set("spr_HookHarpoon");
  PlaySoundFX("snd_web");
}

void obj_HookHarpoon::catches(Fighter& victim) {
  depth = victim.depth - 2;
  victim.hspeed = 0;
}
