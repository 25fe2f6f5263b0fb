// What flies straight at the foe: shots, the streams of particles, and the shots of special moves.
#include "art/art.h"
#include "battle/attacks/attack.h"
#include "battle/attacks/looks.h"
#include "battle/fighters/fighter.h"
#include "battle/finish.h"
#include "screen/scenery.h"

namespace {

constexpr double flight = 10;    // pixels a frame
constexpr double passing = 1.5;  // so much stronger a shot must be to go through another

void showExplosion(Instance& shot, std::string_view kind) {
  if (const Sprite* explosion = explosionOf(kind, *shot.sprite)) shot.sprite = explosion;
  soundBurst(kind, shot.sprite->name);
  shot.image_index = shot.hspeed = shot.vspeed = 0;
}

}  // namespace

// ---- shots

void SpAtkMASK::create() {
  dress("SpAtkMASK");
  load("SpAtkMASK");
  hspeed = flight * master().lado;
}

void SpAtkMASK::ring(int clock) {
  if (clock == turnBack) image_xscale = -image_xscale;
  if (clock != burstHere || SpriteStage != 0 || held()) return;
  giveBirdBack();
  explode();
}

void SpAtkMASK::step() {
  if (swept()) return destroy();
  image_speed = 0.5;
  if (hang()) return;
  if (SpriteStage != 0) {
    hspeed = vspeed = 0;
    return;
  }
  if (!isBird && !steered) hspeed = flight * (HasAngle ? sign(hspeed) : image_xscale);
  if (HasAngle) turnAlongFlight();
  if (!CanHitGround || y < floorTop) return;
  giveBirdBack();
  explode();
}

void SpAtkMASK::contacts() {
  crackIce();
  if (touching(target())) {
    if (CanHit && !held() && !battleOver()) {
      hit();
      CanHit = false;
    }
    rollStatus();
    if (SpriteStage == 0 && !held()) {
      giveBirdBack();
      explode();
    }
    rollDrops();
  }
  // Two shots that meet burst both, unless one is far stronger.
  touch<SpAtkMASK>([this](SpAtkMASK& other) {
    if (other.owner != owner && SpriteStage == 0 && own()->BtlSpAtk < passing * foe()->BtlSpAtk) explode();
  });
}

void SpAtkMASK::explode() {
  SpriteStage = 1;
  showExplosion(*this, "SpAtkMASK");
}

void SpAtkMASK::giveBirdBack() {
  if (isBird) spawn<Periferical>(x, y, owner);
}

void SpAtkMASK::outside() {
  if (SpriteStage == 0) giveBirdBack();
  destroy();
}

void SpAtkMASK::animationEnd() {
  if (SpriteStage != 0) destroy();
}

// ---- streams

void BarrageAtk::create() {
  dress("BarrageAtk");
  load("BarrageAtk");
  Scenic = master().acao == Fighter::special;
  constexpr double life = 16;
  alarm[0] = life;
}

void BarrageAtk::step() {
  gravity = grav ? -1 : 0;
  image_speed = held() ? 0 : 0.5;
  hspeed = held() ? 0 : hspd;
  vspeed = held() ? 0 : vspd;
  if (BounceFloor && grounded(*this)) vspeed = -vspeed;
  if (swept()) destroy();
}

void BarrageAtk::contacts() {
  crackIce();
  if (!touching(target())) return;
  if (!held()) {
    rollCritical();
    if (!Scenic && CanHit && !battleOver() && hit()) CanHit = false;
  }
  rollStatus();
  rollDrops();
}

// ---- the shots of special moves

void UltatkSpATK::create() {
  dress("UltatkSpATK");
  hspeed = flight * master().lado;
  // A swarm and a wave roll over everybody.
  const std::string& shown = sprite->name;
  if (shown == "d460_walk" || shown == "spr_power30") SpriteStage = -1;
}

void UltatkSpATK::step() {
  if (swept()) return destroy();
  weighShield();
  image_speed = 0.5;
  if (SpriteStage > 0 && TurnBurst) {
    spawn<UltatkBurstAtk>(x, y, owner);
    return destroy();
  }
  if (hang()) return;
  if (SpriteStage > 0) {
    hspeed = vspeed = 0;
    return;
  }
  if (TargetGuided) {
    const Fighter& prey = target();
    const double dx = prey.x - x, dy = prey.y - prey.spriteHeight() / 2 - y, way = std::hypot(dx, dy);
    if (way > 0) hspeed = dx / way * flight, vspeed = dy / way * flight;
  } else {
    hspeed = flight * image_xscale;
  }
  if (HasAngle || TargetGuided || sprite == &art::sprite("spr_Feather01")) turnAlongFlight();
}

void UltatkSpATK::contacts() {
  if (CollideFloor)
    touch<obj_Floor>([this](obj_Floor&) {
      if (SpriteStage == 0) explode();
      hspeed = vspeed = 0;
    });
  if (held() || !touching(target())) return;
  if (CanHit) hit(true);
  if (SpriteStage == 0) explode();
}

void UltatkSpATK::explode() {
  SpriteStage = 1;
  image_angle = 0;
  if (!TurnBurst) showExplosion(*this, "UltatkSpATK");
}

void UltatkSpATK::animationEnd() {
  if (SpriteStage > 0) destroy();
}
