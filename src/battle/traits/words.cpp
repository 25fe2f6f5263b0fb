#include "battle/traits/words.h"

#include "battle/attacks/attack.h"
#include "battle/commands.h"
#include "battle/fighters/move.h"
#include "battle/gimmicks/friends.h"
#include "screen/effects.h"
#include "screen/scenery.h"

namespace {

struct StatRow {
  unsigned stat;
  double obj_Abilities::*lasting;
  double Side::*published;
  double Monster::*base;
  double Monster::*individual;
};
constexpr StatRow statRows[] = {
    {atk, &obj_Abilities::Battle_Atk, &Side::BtlAtk, &Monster::atkBASE, &Monster::atkIV},
    {spatk, &obj_Abilities::Battle_SpAtk, &Side::BtlSpAtk, &Monster::spatkBASE, &Monster::spatkIV},
    {def, &obj_Abilities::Battle_Def, &Side::BtlDef, &Monster::defBASE, &Monster::defIV},
    {spdef, &obj_Abilities::Battle_SpDef, &Side::BtlSpDef, &Monster::spdefBASE, &Monster::spdefIV}};

// Calls f with the row of each stat that is named.
template <class F>
void each(unsigned stats, F f) {
  for (const StatRow& row : statRows)
    if (stats & row.stat) f(row);
}

}  // namespace

// ---- stats

double innate(BattleSide side, unsigned stat) {
  const Monster& monster = side.monster();
  double sum = 0;
  each(stat, [&](const StatRow& row) { sum += (monster.*row.base + monster.*row.individual) * monster.level; });
  return sum;
}

double published(BattleSide side, unsigned stat) {
  double sum = 0;
  each(stat, [&](const StatRow& row) { sum += global.side[side.number].*row.published; });
  return sum;
}

obj_Abilities& lasting(BattleSide side) {
  if (auto* one = side.first<obj_Abilities>()) return *one;
  return spawn<obj_Abilities>(0, 0, side.number);
}

double kept(BattleSide side, unsigned stat) {
  double sum = 0;
  each(stat, [&](const StatRow& row) { sum += lasting(side).*row.lasting; });
  return sum;
}

void change(BattleSide side, unsigned stats, double amount) {
  each(stats, [&](const StatRow& row) { lasting(side).*row.lasting += amount; });
}

double portion(double of, double share) {
  return std::floor(within(of * share, std::round(share * 100), std::round(share * 10000)));
}

void boost(BattleSide side, unsigned stats, double share) {
  each(stats, [&](const StatRow& row) { change(side, row.stat, portion(innate(side, row.stat), share)); });
}
void cut(BattleSide side, unsigned stats, double share) {
  each(stats, [&](const StatRow& row) { change(side, row.stat, -portion(innate(side, row.stat), share)); });
}
void drop(BattleSide side, unsigned stats, double share) {
  each(stats, [&](const StatRow& row) { change(side, row.stat, -portion(published(side, row.stat), share)); });
}

// ---- when

bool begun() { return !exists<obj_Battle_Countdown>(); }
bool attacks(BattleSide side) { return doing(side, Fighter::melee) || doing(side, Fighter::ranged); }
bool near(BattleSide one, BattleSide other, double pixels) { return gap(one.fighter(), other.fighter()) <= pixels; }
bool touching(BattleSide one, BattleSide other) { return overlap(one.fighter()->bounds(), other.fighter()->bounds()); }
bool oneIn(double many) { return random(0, many) < 1; }
bool chance(double percent) { return random(0, 100) < percent; }

bool critical(BattleSide striker) {
  if (striker->Crit != 1) return false;
  playerSide->Crit = opponentSide->Crit = 0;
  return true;
}

// ---- how often

bool latched(Own own, bool holds) { return std::exchange(own.it.SecCanActivate, !holds) && holds; }

// ---- what follows

void show(BattleSide side, StatIcon change) {
  effect(falls(change) ? "obj_powerDown_fx" : "obj_powerUp_fx", *side.fighter());
  showStatChange(side, change);
}

void refresh(BattleSide side, double amount) {
  heal(side, amount);
  effect("obj_sparks1", *side.fighter());
}

// ---- conditions

namespace {

constexpr ConditionSlot::Kind places[] = {ConditionSlot::extraSlot, ConditionSlot::meleeSlot, ConditionSlot::shotSlot};

template <class F>
void eachCondition(BattleSide side, F f) {
  for (const auto place : places)
    if (ConditionSlot& slot = conditionSlot(side, place); slot.code() != 0) f(slot);
}

void cure(ConditionSlot& slot) {
  if (slot.alarm[ConditionSlot::cure] != 1) slot.alarm[ConditionSlot::cure] = 1;
}

}  // namespace

void afflict(BattleSide victim, Ailment one) {
  if (!resists(victim, one)) inflict(victim, ConditionSlot::extraSlot, one);
}

void worsen(BattleSide victim, Ailment from, Ailment to) {
  eachCondition(victim, [&](ConditionSlot& slot) {
    if (slot.code() == int(from)) slot.code() = int(to);
  });
}

void cureAll(BattleSide side) {
  eachCondition(side, [](ConditionSlot& slot) { cure(slot); });
}
void cure(BattleSide side, Ailment one) {
  eachCondition(side, [&](ConditionSlot& slot) {
    if (slot.code() == int(one)) cure(slot);
  });
}

// ---- attacks

bool shotFlies(BattleSide side) { return side.exists<SpAtkMASK>(); }
bool foeAttackNear(BattleSide side, double pixels) {
  const Fighter& me = *side.fighter();
  const BattleSide foe = side.foe();
  return std::min({foe.gap<atkMASK>(me), foe.gap<SpAtkMASK>(me), foe.gap<BarrageAtk>(me)}) < pixels;
}

void wound(BattleSide victim, double damage) {
  land({victim, Blow::hit, damage});
  showDamage(victim, damage);
}

void hunt(Own own, bool prey, double share) {
  if (prey) boost(own, atk | spatk, share), show(own, attacksUp);
}

void absorb(Own own, Terrain field) {
  if (inForce(field) && critical(own)) refresh(own, portion(own.monster().maxhp, 0.1));
}

void pierceShields(Own own, Foe) {
  for (atkMASK* blow : own.all<atkMASK>()) blow->pierces = doing(own, Fighter::melee);
}

bool substitute(Own own, Foe foe) {
  constexpr double alert = 140;
  Fighter& me = *own.fighter();
  const bool free =
      me.acao < Fighter::special && me.acao != Fighter::jump && me.acao != Fighter::block && me.acao != Fighter::flinch;
  if (specialRuns() || !free || !foeAttackNear(own, alert) || !oneIn(7)) return false;
  spawn<obj_decoy>(me.x, me.y, own.number);
  me.acao = Fighter::jump;
  me.CanJump = true;
  me.vspeed = 0;
  me.y -= foe.fighter()->spriteHeight();
  me.x = foe.fighter()->x;
  return true;
}

void roar(Own own, Foe foe, double reach) {
  if (!specialRuns() && attacks(own) && staggers(foe) && oneIn(15) && near(own, foe, reach)) useAbility(own);
}

void cutByTouch(Own own, Foe foe) {
  if (!doing(own, Fighter::block) || !touching(own, foe)) return;
  const Fighter& them = *foe.fighter();
  land({foe, Blow::ailment, std::floor(within(foe.monster().maxhp * 0.0005, 1, 10))});
  letRise(Wisp::bits, them.x, them.y - them.spriteHeight() / 2);
}

void erupt(BattleSide own, double x) { spawn<SurgeAtk>(x, floorTop, own.number).grav = false; }

void aim(Instance& thing, BattleSide at, double speed) {
  Move(*at.foe().fighter(), *at.fighter()).aim(thing, 0, speed);
}
void steer(SpAtkMASK& shot, BattleSide at, double speed) {
  if (shot.SpriteStage != 0) return;
  shot.steered = shot.HasAngle = true;
  aim(shot, at, speed);
}

void useAbility(Own own) {
  Fighter& fighter = *own.fighter();
  fighter.acao = Fighter::ability;
  fighter.image_index = 0;
  fighter.CanShoot = true;
}
