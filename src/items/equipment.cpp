#include "items/equipment.h"

#include <algorithm>
#include <limits>

#include "core/items.h"
#include "tables/items.h"
#include "tables/species.h"

namespace {

// What the words on a thing ask of its bearer. Others, such as "HP under 30%", only say when it helps.
struct Restriction {
  std::string_view words;
  double Monster::*value;
  double least, most = std::numeric_limits<double>::infinity();
};
constexpr Restriction restrictions[] = {
    {"Rookie or above", &Monster::EvoStage, Stage::rookie},
    {"Champion or above", &Monster::EvoStage, Stage::champion},
    {"Ultimate or above", &Monster::EvoStage, Stage::ultimate},
    {"Mega or above", &Monster::EvoStage, Stage::mega},
    {"Lv.15 or above", &Monster::level, 15},
    {"Lv.30 or above", &Monster::level, 30},
    {"Lv.60 or above", &Monster::level, 60},
    {"150+ Atk. Train.", &Monster::atkTRAIN, 150},
    {"Machine-Species only", &Monster::family, Family::machine, Family::machine},
    {"Beast-Species only", &Monster::family, Family::beast, Family::beast},
};

void addBonuses(const Equipment& worn, Monster& monster) {
  monster.HI_HP_PLUS = 0;
  monster.HI_Atk_PLUS = worn.atk, monster.HI_SpAtk_PLUS = worn.spatk;
  monster.HI_Def_PLUS = worn.def, monster.HI_SpDef_PLUS = worn.spdef;
}

}  // namespace

bool canHold(int item, const Monster& monster) {
  const Equipment* thing = equipment(item);
  if (!thing) return false;
  const auto asks = std::ranges::find(restrictions, thing->restriction, &Restriction::words);
  return asks == std::end(restrictions) || (monster.*asks->value >= asks->least && monster.*asks->value <= asks->most);
}

void putOn(int item, Monster& monster) {
  if (!take(item)) return;
  monster.HeldItem = item;
  addBonuses(*equipment(item), monster);
}

void takeOff(Monster& monster) {
  if (!give(int(monster.HeldItem))) return;
  monster.HeldItem = 0;
  addBonuses({}, monster);
}
