#include "items/equipment.h"

#include "record/items.h"
#include "record/when.h"
#include "tables/items.h"

namespace {

void addBonuses(const Equipment& worn, Monster& monster) {
  monster.HI_HP_PLUS = 0;
  monster.HI_Atk_PLUS = worn.atk, monster.HI_SpAtk_PLUS = worn.spatk;
  monster.HI_Def_PLUS = worn.def, monster.HI_SpDef_PLUS = worn.spdef;
}

}  // namespace

bool canHold(int item, const Monster& monster) {
  const Equipment* thing = equipment(item);
  return thing && meetsRestriction(thing->restriction, monster);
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
