#include "battle/traits/ability.h"

#include <algorithm>
#include <map>

#include "battle/controller.h"
#include "battle/fighters/fighter.h"
#include "battle/traits/rows.h"
#include "tables/species.h"
#include "tables/table.h"

namespace {

// These live in the moves of their species.
constexpr Trait inTheirMoves[] = {{17}, {19}, {29}, {36}, {44}, {89}, {115}, {116}, {123}, {147}, {169}, {181}};

const Trait* traitOfAbility(int ability) {
  static const auto byNumber = [] {
    std::map<int, const Trait*> all;
    for (const auto rows :
         {abilities1To60(), abilities61To120(), abilitiesFrom121(), std::span<const Trait>(inTheirMoves)})
      for (const Trait& row : rows) all.emplace(row.number, &row);
    return all;
  }();
  const auto found = byNumber.find(ability);
  return found == byNumber.end() ? nullptr : found->second;
}

}  // namespace

void expectAbilities() {
  for (const auto& row : Table("abilities.tsv"))
    if (!traitOfAbility(row.whole("id")))
      row.wrong("id", row.text("id"), " is missing in battle/traits/, which says what it does");
}

const Trait* abilityOf(double code) {
  // These share a name with their kin, but not what it stands for.
  for (const double without : {77., 86.1, 150., 406.})
    if (same(code, without)) return nullptr;
  return traitOfAbility(species(code).ability);
}

void obj_Abilities::create() {
  constexpr double firstMoment = 10;
  visible = false;
  take();
  alarm[start] = firstMoment;
}

void obj_Abilities::take() {
  const BattleSide own(owner);
  Battle_Atk = own->BtlAtk, Battle_SpAtk = own->BtlSpAtk, Battle_Def = own->BtlDef, Battle_SpDef = own->BtlSpDef;
}

void obj_Abilities::ring(int) { begin(abilityOf(global.side[owner].WhoIsPlayer)); }

void obj_Abilities::step() {
  publish();
  // As long as a spirit wakes in somebody's hands, nobody's ability begins.
  constexpr double afterwards = 17;
  for (const Fighter& fighter : all<Fighter>())
    if (fighter.alarm.running(Fighter::newForm)) alarm[start] = afterwards;
  act(awake());
}

const Trait* obj_Abilities::awake() const {
  const auto* controller = ::first<obj_Battle_CTRL>();
  return controller && controller->reckoning() ? nullptr : abilityOf(global.side[owner].WhoIsPlayer);
}

void obj_Abilities::conclude() {
  const Trait* ability = awake();
  const BattleSide own(owner), foe = own.foe();
  if (CanActivate && ability && ability->last && own.fighter() && foe.fighter()) ability->last({own, *this}, foe);
}

void obj_Abilities::publish() {
  const BattleSide own(owner);
  own->BtlAtk = Battle_Atk + own->TERR_Atk + SetAtkExtra;
  own->BtlSpAtk = Battle_SpAtk + own->TERR_SpAtk + comboSpAtkDmg;
  own->BtlDef = Battle_Def + own->TERR_Def;
  own->BtlSpDef = Battle_SpDef + own->TERR_SpDef;
}

void obj_Abilities::tell(const Tell& tell) const {
  Bearer::tell(tell);
  tell("Battle_Atk", Battle_Atk);
  tell("Battle_SpAtk", Battle_SpAtk);
  tell("Battle_Def", Battle_Def);
  tell("Battle_SpDef", Battle_SpDef);
}
