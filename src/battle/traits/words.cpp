#include "battle/traits/words.h"

#include "battle/blow.h"
#include "battle/commands.h"
#include "core/effects.h"
#include "engine/device.h"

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

double natural(BattleSide side, unsigned stat) {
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

void change(BattleSide side, unsigned stats, double amount) {
  each(stats, [&](const StatRow& row) { lasting(side).*row.lasting += amount; });
}

double portion(double of, double share) {
  return std::floor(within(of * share, std::round(share * 100), std::round(share * 10000)));
}

void boost(BattleSide side, unsigned stats, double share) {
  each(stats, [&](const StatRow& row) { change(side, row.stat, portion(natural(side, row.stat), share)); });
}
void cut(BattleSide side, unsigned stats, double share) {
  each(stats, [&](const StatRow& row) { change(side, row.stat, -portion(natural(side, row.stat), share)); });
}
void drop(BattleSide side, unsigned stats, double share) {
  each(stats, [&](const StatRow& row) { change(side, row.stat, -portion(published(side, row.stat), share)); });
}

// ---- when

bool begun() { return !exists<obj_Battle_Countdown>(); }
bool attacks(BattleSide side) { return doing(side, Fighter::melee) || doing(side, Fighter::ranged); }
bool near(BattleSide one, BattleSide other, double pixels) { return gap(one.fighter(), other.fighter()) <= pixels; }
bool touching(BattleSide one, BattleSide other) { return overlap(one.fighter()->bounds(), other.fighter()->bounds()); }
bool night() {
  const int hour = device().hour;
  return hour > 18 || hour < 6;
}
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

bool hasCondition(BattleSide side, Ailment one) {
  const int code = int(one);
  return side->BtlAtkCOND == code || side->BtlSpAtkCOND == code || side->BtlExtraCOND == code;
}

void useAbility(Own own) {
  Fighter& fighter = *own.fighter();
  fighter.acao = Fighter::ability;
  fighter.image_index = 0;
  fighter.CanShoot = true;
}
