#include "battle/gimmicks/traps.h"

#include "battle/blow.h"
#include "battle/effects/conditions.h"
#include "battle/fighters/fighter.h"
#include "battle/finish.h"
#include "battle/gimmicks/hindrances.h"
#include "battle/pickups.h"
#include "screen/effects.h"
#include "screen/scenery.h"
#include "screen/sound.h"

// ---- mines

void Mine::ring(int clock) { clock == arm ? void(armed = true) : destroy(); }

void Mine::burst() {
  if (std::exchange(bursting, true)) return;
  hspeed = vspeed = heaviness = 0;
  y -= rises;
  show(explosion, 0.4);
}

void Mine::step() {
  Gimmick::step();
  if (battleOver()) burst();
}

void Mine::meets(Fighter& victim) {
  if (!armed || specialRuns()) return;
  burst();
  own()->Crit = 0;
  if (!spent) spent = strikes(victim);
}

void obj_Ability_Poop::create() {
  show("spr_poop");
  alarm[arm] = 80;
  alarm[life] = 900;
  PlaySoundFX("snd_fart");
}

bool obj_Ability_Poop::strikes(Fighter& victim) {
  if (!strike(victim)) return false;
  PlaySoundFX("snd_poop");
  return true;
}

void obj_Xadoek_Plush::create() {
  show("spr_Xadoek_Plush");
  alarm[arm] = 100;
  alarm[life] = 1000;
  PlaySoundFX("snd_magic");
}

void obj_Xadoek_Plush::step() {
  Mine::step();
  if (hspeed != 0) image_xscale = sign(hspeed);
}

bool obj_Xadoek_Plush::strikes(Fighter& victim) {
  constexpr double fire = 0, ice = 1;
  const double element = foe().monster().ElemAttribute, some = std::floor(0.02 * foe().monster().maxhp);
  const auto ail = [this](Ailment one) { inflict(foe(), ConditionSlot::extraSlot, one); };
  switch (randomWhole(0, 7)) {
    case 0:
      if (victim.acao == Fighter::block) break;
      wound(some);
      toss(victim, 4, 3);
      PlaySoundFX("snd_exp01");
      break;
    case 1:
      heal(foe(), some);
      effect("obj_sparks1", victim);
      break;
    case 2:
      if (element != fire) ail(Ailment::burn);
      break;
    case 3:
      if (element != ice && !exists<obj_Frozen>()) ail(Ailment::freeze);
      break;
    case 4: ail(Ailment::poison); break;
    case 5: ail(Ailment::lowMemory); break;
    case 6: ail(Ailment::strongPoison); break;
    default: break;
  }
  return true;
}

// ---- bombs that lie about

void obj_PlatinumPoop::create() {
  show("spr_PlatinumPoop", 0.2);
  PlaySoundFX("snd_poop");
}

void obj_PlatinumPoop::lands() {
  vspeed = 0;
  if (std::exchange(landed, true)) return;
  hspeed = image_speed = image_index = 0;
  alarm[arm] = GigaBOOM ? 30 : 120;
  alarm[fuse] = random(250, 400);
}

void obj_PlatinumPoop::ring(int clock) { clock == arm ? void(armed = true) : explode(); }

void obj_PlatinumPoop::meets(Fighter&) {
  if (armed) explode();
}

void obj_PlatinumPoop::explode() {
  if (GigaBOOM)
    spawn<UltatkBurstAtk>(x, y, owner);
  else
    spawn<SurgeAtk>(x, y, owner);
  destroy();
}

// ---- mist

void obj_Crimson_Mist::create() {
  heaviness = 0.2;
  show("spr_Crimson_Mist", 0.25);
  PlaySoundFX("snd_smoke");
}

// Until it has nearly sunk to the ground it drifts away from its fighter.
void obj_Crimson_Mist::step() {
  constexpr double low = 5, drift = 3;
  Gimmick::step();
  hspeed = y + low > floorTop ? 0 : x < master().x ? -drift : drift;
}

void obj_Crimson_Mist::animationEnd() {
  if (fade-- <= 0) destroy();
}

void obj_Crimson_Mist::meets(Fighter& victim) {
  constexpr int settled = 7;
  constexpr double dazed = 50;
  if (specialRuns() || !CanAffect || fade >= settled) return;
  CanAffect = false;
  const int luck = randomWhole(0, 7);
  if (luck < 4)
    inflict(foe(), ConditionSlot::extraSlot, Ailment::strongPoison);
  else if (luck < 7)
    spawn<obj_Stun>(x, y, owner).alarm[obj_Stun::end] = dazed;
  else
    for (int i = 0; i < 3; i++) spawn<HealOrb>(victim.x, victim.y - victim.spriteHeight() / 2, owner);
}

// ---- bananas

void obj_VrithaunBanana::create() {
  show("spr_VrithaunBanana");
  alarm[arm] = 3;
  alarm[rot] = random(300, 500);
}

void obj_VrithaunBanana::ring(int clock) { clock == arm ? void(armed = true) : destroy(); }

void obj_VrithaunBanana::meets(Fighter& victim) {
  if (!armed || specialRuns()) return;
  if (victim.acao != Fighter::block) {
    wound(strength(own().monster().level));
    victim.takeHit(-4);
    victim.vspeed = -8;
    spawn<SpecialOrb>(victim.x, victim.y - victim.spriteHeight() / 2, owner);
  }
  own()->Player_COMBO++;
  destroy();
}
