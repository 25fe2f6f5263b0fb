// Where a fighter strikes with its body: unseen boxes that sit on it and are gone after a few pictures of its strip.
#include "battle/attacks/attack.h"
#include "battle/attacks/looks.h"
#include "battle/fighters/fighter.h"
#include "battle/finish.h"

namespace {

// Both of them move, turn and age with their fighter.
void rideOn(Instance& reach, const Fighter& fighter) {
  reach.image_xscale = fighter.lado;
  reach.x = fighter.x, reach.y = fighter.y;
  reach.hspeed = fighter.hspeed, reach.vspeed = fighter.vspeed;
  reach.image_speed = fighter.image_speed;
}

constexpr double babyStage = 2;

}  // namespace

// ---- melee

void atkMASK::create() {
  const Fighter& fighter = master();
  visible = false;
  own()->Crit = 0;
  rideOn(*this, fighter);
  if (fighter.acao < Fighter::melee || fighter.acao > Fighter::special) return destroy();
  load("atkMASK");
  constexpr double arm = 25, shortArm = 15;
  reach = *fighter.shape;
  reach.right += own().monster().EvoStage == babyStage ? shortArm : arm;
  shape = &reach;
}

void atkMASK::step() {
  rideOn(*this, master());
  if (swept()) destroy();
}

void atkMASK::contacts() {
  crackIce();
  if (!touching(target())) return;
  if (CanHit && !held() && !battleOver()) {
    const bool shielded = target().acao == Fighter::block;
    soundOfHit();
    hit(isCounter);
    if (pierces && shielded) return destroy();
    CanHit = false;
    alarm[0] = 2;
  }
  rollStatus();
  rollDrops();
}

void atkMASK::endStep() {
  left -= image_speed;
  if (!below(0, left)) destroy();
}

// ---- special moves

void UltatkMASK::create() {
  const Fighter& fighter = master();
  visible = false;
  rideOn(*this, fighter);
  reach = *fighter.shape;
  shape = &reach;
  soundLaunch("UltatkMASK", fighter.row());
  if (const Breath* breath = breathOf(fighter.row())) return breathe(*breath);
  // Whoever rams does so with all of its body, to the last picture but one: its end still throws the foe.
  constexpr double wider = 10;
  reach = {reach.left - wider, reach.top - wider, reach.right + wider, reach.bottom + wider};
  left = fighter.sprite->frames - fighter.image_index - 1;
}

void UltatkMASK::reachOut(double ahead) { reach.right = std::max(reach.right, master().shape->right + ahead); }

void UltatkMASK::breathe(const Breath& breath) {
  rams = false;
  const Box& body = *master().shape;
  const double middle = (body.top + body.bottom) / 2;
  reach = {body.left, middle - breath.around, breath.ahead, middle + breath.around};
  left = breath.pictures;
}

void UltatkMASK::step() {
  if (Follow_Parent) rideOn(*this, master());
  constexpr double untilItTurns = 15;  // whoever races to and fro hits in passing, once each way
  rams ? rearm(untilItTurns) : rearm();
  weighShield();
  if (Follow_Parent && master().acao != Fighter::special) destroy();
}

void UltatkMASK::contacts() {
  if (!CanHit || held() || !touching(target())) return;
  if (hit()) {
    if (rams) blaze();
    if (!own().exists<BarrageAtk>()) soundOfHit();
  }
  own()->Crit = 0;
}

void UltatkMASK::endStep() {
  left -= image_speed;
  if (below(0, left)) return;
  throwFoe();
  destroy();
}
