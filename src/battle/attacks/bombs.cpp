// What is thrown and what bursts: bombs and ground bursts, the bombs of special moves, and their beams and storms.
#include "battle/attacks/attack.h"
#include "battle/attacks/looks.h"
#include "battle/fighters/fighter.h"
#include "battle/finish.h"
#include "screen/scenery.h"
#include "screen/sound.h"

namespace {

// Things of many shapes, each of which keeps the one it was thrown in.
bool still(const Sprite& picture) { return picture.name == "spr_Pelloruk_Atk" || picture.name == "spr_Trash"; }

}  // namespace

// ---- bombs

void AtkBomb::create() {
  dress("AtkBomb");
  lado = master().lado;
  if (still(*sprite)) image_index = randomWhole(0, sprite->frames - 1);
}

void AtkBomb::step() {
  constexpr double level = 10;
  image_speed = still(*sprite) ? 0 : 0.5;
  gravity = grav && !grounded(*this) ? 1 : 0;
  if (HasDir) hspeed = level * lado;
  if (sprite->name != "spr_ball15") turnAlongFlight();
  if (destroyTIMER <= 0) destroy();
}

void AtkBomb::contacts() {
  for (const obj_Floor& floor : ::all<obj_Floor>())
    if (touching(floor)) {
      if (!leaves) return burst(HitMidAir ? y : floor.y);
      leaves(x, floor.y, owner);
      return destroy();
    }
  if (HitMidAir && touching(target())) burst(y);
}

void AtkBomb::burst(double height) {
  spawn<SurgeAtk>(x, height, owner);
  destroy();
}

// ---- ground bursts

void SurgeAtk::create() {
  dress("SurgeAtk");
  load("SurgeAtk");
  lado = master().lado;
}

void SurgeAtk::step() {
  constexpr double travel = 3;
  if (swept()) {
    CanHit = MultiHIT = false;
    alarm[0] = -1;
  }
  gravity = grav && !grounded(*this) ? 1 : 0;
  if (move) hspeed = travel * lado;
  if (x != placed) reachTheFoe();
  placed = x + hspeed;
}

// What a big fighter lets burst before itself, or over its head, still meets whoever stands at arm's length.
void SurgeAtk::reachTheFoe() {
  constexpr double arm = 25, overhead = 25;
  const Fighter& fighter = master();
  const double ahead = (x - fighter.x) * lado, front = fighter.shape->right + arm;
  if (fighter.acao < Fighter::melee || fighter.acao >= Fighter::ability || ahead < 0 || ahead > front) return;
  const double half = 0.7 * sprite->width * std::abs(image_xscale) / 2;  // what can be seen of it
  x += std::max(0., front - ahead - half) * lado;
  if (!grav) y = std::max(y, std::min(fighter.y, floorTop) - overhead);
}

void SurgeAtk::contacts() {
  constexpr double betweenBites = 5;
  touch<obj_Floor>([this](obj_Floor&) { vspeed = 0; });
  crackIce();
  if (!touching(target())) return;
  if (!held() && !battleOver()) {
    if (CanHit)
      hit();
    else if (MultiHIT)
      bite();
    if (CanHit || MultiHIT) alarm[0] = betweenBites;
    CanHit = MultiHIT = false;
  }
  rollStatus();
  rollDrops();
}

// ---- the bombs of special moves

void UltatkBomb::create() {
  dress("UltatkBomb");
  if (still(*sprite)) image_index = randomWhole(0, sprite->frames - 1);
}

void UltatkBomb::step() {
  if (bursting) {
    spawn<UltatkBurstAtk>(x, onlyGround ? floorTop : y, owner);
    return destroy();
  }
  image_speed = still(*sprite) ? 0 : 0.5;
  gravity = grav && !grounded(*this) ? 1 : 0;
  if (held()) hspeed = image_speed = 0;  // it loses its way for good and falls
  if (hasDir) turnAlongFlight();
}

void UltatkBomb::contacts() {
  touch<obj_Floor>([this](obj_Floor&) { explode(); });
  if (!onlyGround && !held() && touching(target())) explode();
}

void UltatkBomb::explode() {
  bursting = true;
  hspeed = vspeed = gravity = 0;
}

void UltatkBomb::outside() {
  constexpr int longest = 300;
  if (++TimerDestroy >= longest) destroy();
}

// ---- beams, pillars and storms

void UltatkBurstAtk::create() {
  dress("UltatkBurstAtk", 0.8);
  const int sound = loopingSound("UltatkBurstAtk", sprite->name);
  if (sound >= 0 && global.soundFX == 1) loudspeaker().play(sound, true);
}

// A whirring one is heard as long as it is there.
void UltatkBurstAtk::silence() const {
  if (const int sound = loopingSound("UltatkBurstAtk", sprite->name); sound >= 0) loudspeaker().stop(sound);
}

bool UltatkBurstAtk::isBeam() const {
  return sprite->width > 4 * sprite->originX && sprite->width > 2 * sprite->height;
}

void UltatkBurstAtk::step() {
  const double now = master().acao;
  if (isBeam() && (now == Fighter::flinch || now == Fighter::knockout)) return destroy();
  rearm();
  weighShield();
}

void UltatkBurstAtk::contacts() {
  if (CanHit && !held() && touching(target())) hit();
}

void UltatkBurstAtk::animationEnd() {
  if (eternal || loop-- > 0) return;
  throwFoe();
  destroy();
}

void UltatkBurstAtk::draw(Canvas& canvas) {
  canvas.draw(*sprite, int(image_index), x, y,
              {image_xscale, image_yscale, image_angle, image_alpha, image_blend, DrawFX});
}
