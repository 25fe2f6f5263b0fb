#include "battle/leaders/summons.h"

#include "battle/finish.h"
#include "battle/traits/words.h"
#include "screen/effects.h"
#include "screen/sound.h"

// ---- the extra hit

void obj_LeaderDmg::create() {
  show(picture, 0.5);
  alarm[0] = 2;
  PlaySoundFX(special ? "snd_Cry57_atk02" : picture == "spr_BugSwarm" ? "snd_BugNoise01" : "snd_shock");
}

void obj_LeaderDmg::meets(Fighter& victim) {
  if (specialRuns() || !Activate || !std::exchange(CanDmg, false)) return;
  foe()->Crit = 0;
  strike(victim, special);
}

// ---- the sting

namespace {
constexpr double closing = 12;  // picture from which it sinks away
}

void obj_Stinger_Surprise::create() {
  show("spr_Stinger_Surprise");
  alarm[arm] = 120;
  alarm[close] = 900;
}

void obj_Stinger_Surprise::ring(int clock) {
  if (clock == arm) CanAtk = true;
  if (clock == close) image_index = closing, image_speed = 0.3;
}

void obj_Stinger_Surprise::step() {
  Gimmick::step();
  if (image_speed == 0) image_xscale = x < target().x ? 1 : -1;
  const auto* banner = ::first<obj_Battle_Finish>();
  if (banner && banner->visible) Activate = false, image_index = closing, image_speed = 0.3;
}

// Its own master may set it off, too; only the foe is hurt by it.
void obj_Stinger_Surprise::contacts() {
  Gimmick::contacts();
  if (!CanAtk) return;
  for (const Fighter& one : all<Fighter>())
    if (touching(one)) image_speed = 0.45;
  if (!Activate || specialRuns() || image_index <= 5 || image_index >= 7 || !touching(target())) return;
  foe()->Crit = 0;
  if (!strike(target())) return;
  Activate = false;
  if (oneIn(6)) inflict(foe(), ConditionSlot::extraSlot, Ailment::poison);
}

// ---- the trap

void obj_FaexzoTrap::create() {
  show("spr_FaexzoTrap", 0.3);
  alarm[arm] = 120;
  alarm[rust] = 900;
}

void obj_FaexzoTrap::ring(int clock) { clock == arm ? void(Activate = true) : destroy(); }

void obj_FaexzoTrap::step() {
  Gimmick::step();
  if (battleOver()) return destroy();
  if (atLeast(image_index, 6) && below(image_index, 8)) CanAtk = true, image_index = 7, image_speed = 0;
}

void obj_FaexzoTrap::contacts() {
  Gimmick::contacts();
  if (!Activate || !CanAtk) return;
  for (const Fighter& one : all<Fighter>())
    if (below(image_index, 8) && touching(one)) image_index = 8, image_speed = 0.45;
  if (below(image_index, 9) || specialRuns() || !touching(target())) return;
  Activate = false;
  if (guarded(foe())) return;
  change(foe(), spatk, -std::floor(within(published(foe(), spatk) * 0.005, 5, 50)));
  foe()->FocusEnergy -= 3;
  ::show(foe(), spAtkAndFocusDown);
}

// ---- the swarm

void obj_Juxdraok_FX::create() {
  heaviness = 0;
  show("spr_Juxdraok_FX", 0.5);
  alarm[0] = own().monster().level;
  spawn<obj_Stun>(x, y, owner).alarm[obj_Stun::end] = own().monster().level;
  PlaySoundFX("snd_BugNoise01");
}

void obj_Juxdraok_FX::ring(int) {
  leaving = true;
  show("d433_idle", 0.4);
  vspeed = -3.5;
}

void obj_Juxdraok_FX::step() {
  if (leaving) return;
  if (specialRuns()) return destroy();
  if (battleOver()) return ring(0);
  y = target().y - target().spriteHeight() / 2;
}

// ---- mud

void obj_Floor_Mud::create() {
  set("spr_Floor_Mud");
  PlaySoundFX("snd_web");
}

void obj_Floor_Mud::step() {
  if (!std::exchange(thrown, true)) hspeed = 3 * spdMOD * master().lado;
  obj_StickyWeb::step();
}
