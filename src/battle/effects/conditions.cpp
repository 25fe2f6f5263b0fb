#include "battle/effects/conditions.h"

#include "battle/blow.h"
#include "battle/fighters/fighter.h"
#include "battle/finish.h"
#include "battle/markers.h"
#include "tables/species.h"

namespace {

Colour tintOf(Ailment one) {
  constexpr Colour orange = 0xfff87800, purple = 0xff8a3cae, yellow = 0xfff8d800;
  switch (one) {
    case Ailment::burn:
    case Ailment::severeBurn: return orange;
    case Ailment::poison:
    case Ailment::strongPoison: return purple;
    case Ailment::paralysis: return yellow;
    default: return white;
  }
}

constexpr double blightPause = 30;  // longer rests of a waterlogged fighter

bool attacking(const Fighter& fighter) { return fighter.acao >= Fighter::melee && fighter.acao < Fighter::special; }

}  // namespace

void placeConditionSlots() {
  for (const auto kind : {ConditionSlot::meleeSlot, ConditionSlot::shotSlot, ConditionSlot::extraSlot})
    for (const int victim : {1, 0}) spawn<ConditionSlot>(0, 0, victim, kind);
}

ConditionSlot& conditionSlot(BattleSide victim, ConditionSlot::Kind kind) {
  for (ConditionSlot* slot : victim.all<ConditionSlot>())
    if (slot->kind == kind) return *slot;
  return spawn<ConditionSlot>(0, 0, victim.number, kind);
}

void inflict(BattleSide victim, ConditionSlot::Kind kind, Ailment condition, int sleepCount) {
  ConditionSlot& slot = conditionSlot(victim, kind);
  Fighter* fighter = victim.fighter();
  if (!fighter) return;
  slot.code() = int(condition);
  switch (condition) {
    case Ailment::freeze:
      if (!victim.exists<obj_Frozen>()) spawn<obj_Frozen>(fighter->x, fighter->y, victim.number);
      break;
    case Ailment::dataLoss: slot.alarm[ConditionSlot::end] = 300; break;
    case Ailment::lowMemory: slot.alarm[ConditionSlot::end] = 1500; break;
    case Ailment::waterblight: slot.alarm[ConditionSlot::end] = 800; break;
    case Ailment::love: letRise(Wisp::heart, fighter->x, fighter->y - fighter->spriteHeight() / 2); break;
    case Ailment::sleep:
      fighter->acao = Fighter::knockout;
      fighter->alarm[Fighter::wait] = -1;
      slot.SlpCount = sleepCount;
      slot.alarm[ConditionSlot::tick] = 5;
      break;
    case Ailment::malware:
      if (!victim.exists<MalwareClock>()) spawn<MalwareClock>(fighter->x, fighter->y, victim.number);
      break;
    default: slot.alarm[ConditionSlot::tick] = 5;
  }
}

// ---- a slot

void ConditionSlot::create() {
  constexpr std::string_view names[] = {"obj_SpCond_Atk", "obj_SpCond_SpAtk", "obj_SpCond_Extra"};
  called = names[kind];
  visible = false;
  if (kind == extraSlot) alarm[tick] = 50;  // what the opponent brought along from outside begins now
}

double& ConditionSlot::code() const {
  Side& side = global.side[owner];
  return kind == meleeSlot ? side.BtlAtkCOND : kind == shotSlot ? side.BtlSpAtkCOND : side.BtlExtraCOND;
}

void ConditionSlot::bite(double share, double pause, int icon) {
  const BattleSide victim(owner);
  const Fighter& fighter = *victim.fighter();
  const double damage = std::floor(victim.monster().maxhp * share);
  land({victim, Blow::ailment, damage});
  spawn<obj_StatDmgMarker>(fighter.x, fighter.y, owner, obj_StatDmgMarker::Icon(icon), 0).dmg = damage;
  alarm[tick] = pause;
}

void ConditionSlot::wakeUp() {
  if (Fighter* fighter = BattleSide(owner).fighter()) {
    fighter->acao = Fighter::wake;
    fighter->alarm[Fighter::wait] = 5;
  }
}

void ConditionSlot::ring(int clock) {
  Fighter* fighter = BattleSide(owner).fighter();
  if (!fighter) return;
  const double middle = fighter->y - fighter->spriteHeight() / 2;
  const auto now = Ailment(int(code()));
  if (clock != tick) {
    if (now == Ailment::waterblight) fighter->WaitTimer = pauseOf(BattleSide(owner).monster());
    if (now == Ailment::sleep) wakeUp();
    code() = 0;
    if (clock == cure) {
      SlpCount = 0;
      if (now == Ailment::freeze)
        for (obj_Frozen* ice : BattleSide(owner).all<obj_Frozen>()) ice->destroy();
    }
    return;
  }
  switch (now) {
    case Ailment::burn: return bite(0.02, 100, obj_StatDmgMarker::burnIcon);
    case Ailment::severeBurn: return bite(0.06, 50, obj_StatDmgMarker::burnIcon);
    case Ailment::poison: return bite(0.01, 60, obj_StatDmgMarker::poisonIcon);
    case Ailment::strongPoison: return bite(0.02, 20, obj_StatDmgMarker::poisonIcon);
    case Ailment::paralysis:
      spawn<Hold>(fighter->x, middle, owner, Hold::zap);
      alarm[tick] = randomWhole(40, 120);
      return;
    case Ailment::sleep:
      if (SlpCount-- <= 0) {
        alarm[end] = 3;
        return;
      }
      letRise(Wisp::bubble, fighter->x, fighter->y - fighter->spriteHeight());
      alarm[tick] = 60;
      return;
    case Ailment::freeze:
      if (kind == extraSlot && !BattleSide(owner).exists<obj_Frozen>())
        spawn<obj_Frozen>(fighter->x, fighter->y, owner);
      return;
    case Ailment::waterblight:
      if (kind == extraSlot) alarm[end] = 800;
      return;
    default: return;
  }
}

// What a condition does in every frame.
void ConditionSlot::step() {
  const BattleSide victim(owner);
  Fighter* fighter = victim.fighter();
  if (!fighter) return;
  Monster& monster = victim.monster();
  const double middle = fighter->y - fighter->spriteHeight() / 2;
  const bool beginning = attacking(*fighter) && below(fighter->image_index, 1);
  const auto now = Ailment(int(code()));
  if (tintOf(now) != white) fighter->image_blend = tintOf(now);
  switch (now) {
    case Ailment::dataLoss:
      if (!attacking(*fighter) && fighter->acao != Fighter::block) break;
      land({victim, Blow::ailment, within(monster.maxhp * 0.0005, 1, 20)});
      letRise(Wisp::bits, fighter->x, middle);
      break;
    case Ailment::lowMemory:
      if (beginning && !firstHold(Hold::stall) && randomWhole(0, 7) == 0)
        spawn<Hold>(fighter->x, middle, owner, Hold::stall);
      break;
    case Ailment::love:
      if (!beginning || randomWhole(0, 3) != 0) break;
      letRise(Wisp::heart, fighter->x, middle);
      fighter->begin(Fighter::recover);
      fighter->alarm[Fighter::wait] = fighter->WaitTimer;
      fighter->CanCreateMask = fighter->CanShoot = true;
      break;
    case Ailment::waterblight: fighter->WaitTimer = pauseOf(monster) + blightPause; break;
    case Ailment::sleep:
      if (fighter->acao == Fighter::knockout) break;
      code() = 0;  // a hit has woken it
      SlpCount = 0;
      fighter->alarm[Fighter::wait] = 5;
      break;
    default: break;
  }
}

void ConditionSlot::tell(const Tell& tell) const {
  tell("Target", owner);
  tell("code", code());
  tell("SlpCount", SlpCount);
}

bool ails(BattleSide side) { return side->BtlAtkCOND != 0 || side->BtlSpAtkCOND != 0 || side->BtlExtraCOND != 0; }
bool hasCondition(BattleSide side, Ailment one) {
  const int code = int(one);
  return side->BtlAtkCOND == code || side->BtlSpAtkCOND == code || side->BtlExtraCOND == code;
}

bool resists(BattleSide side, Ailment one) {
  const double element = side.monster().ElemAttribute;
  switch (one) {
    case Ailment::burn:
    case Ailment::severeBurn: return element == Element::fire;
    case Ailment::freeze: return element == Element::ice;
    case Ailment::paralysis: return element == Element::thunder;
    case Ailment::waterblight: return element == Element::water;
    default: return false;
  }
}
