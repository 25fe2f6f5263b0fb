// What the leaders do in a fight. Those that bring a condition or a field do it once; those that act by luck wait
// until the foe staggers under a hit.
#include <algorithm>

#include "battle/attacks/attack.h"
#include "battle/gimmicks/traps.h"
#include "battle/leaders/plugs.h"
#include "battle/leaders/summons.h"
#include "battle/pickups.h"
#include "battle/traits/words.h"
#include "screen/effects.h"
#include "screen/scenery.h"
#include "tables/leaders.h"
#include "tables/species.h"

namespace {

// ---- words

// The plug shows that it cannot help here.
void fail(Own own) {
  constexpr double ahead = 65;
  effect("obj_Leader_fail", own.it.x + ahead, own.it.y).onScreen = true;
}

Terrain fieldOf(Own own) { return Terrain(leader(static_cast<const obj_LeaderSkill&>(own.it).iAm)->field); }

// Luck, when the foe has just been hit. With Leadership beside it, twice as much.
bool lucky(BattleSide foe, double range) {
  constexpr int leadership = 32;
  bool led = false;
  for (const obj_LeaderSkill& one : all<obj_LeaderSkill>()) led |= one.iAm == leadership && one.Acting;
  return wasHit(foe) && oneIn(led ? range / 2 : range);
}

template <class T>
void plant(Own own, Foe foe) {
  spawn<T>(foe.fighter()->x, floorTop, own.number);
}

void strikeAlong(Own own, Foe foe, bool special, std::string_view picture, double pace = 0.5) {
  const Fighter& them = *foe.fighter();
  if (!exists<obj_LeaderDmg>())
    spawn<obj_LeaderDmg>(them.x, them.y - them.spriteHeight() / 2, own.number, special, picture).image_speed = pace;
}

// ---- kinds of leaders

void bringField(Own own, Foe) { inForce(fieldOf(own)) ? fail(own) : summon(fieldOf(own)); }

template <Ailment one>
void bring(Own own, Foe foe) {
  if (foe->BtlExtraCOND == int(one) || resists(foe, one)) return fail(own);
  inflict(foe, ConditionSlot::extraSlot, one);
}
// Ice and malware take hold one time in three.
template <Ailment one>
void mayBring(Own own, Foe foe) {
  oneIn(3) ? bring<one>(own, foe) : fail(own);
}

// Whoever is of that kind grows stronger: the partner, or else the foe.
void favour(Own own, Foe foe, bool (*fits)(const Monster&), unsigned stats, double share, StatIcon icon) {
  for (const BattleSide side : {BattleSide(own), foe})
    if (fits(side.monster())) {
      boost(side, stats, share), show(side, icon);
      return;
    }
  fail(own);
}
template <int family>
bool isOf(const Monster& monster) {
  return monster.family == family;
}
template <int element>
bool madeOf(const Monster& monster) {
  return monster.ElemAttribute == element;
}
template <int family>
void ruleFamily(Own own, Foe foe) {
  favour(own, foe, isOf<family>, atk, 0.15, atkUp);
}
template <int element>
void ruleElement(Own own, Foe foe) {
  favour(own, foe, madeOf<element>, atk | spatk, 0.08, attacksUp);
}

// A little blood for a stat.
template <unsigned stat, StatIcon icon>
void trade(Own own, Foe) {
  land({own, Blow::price, std::floor(own.monster().maxhp * 0.02)});
  change(own, stat, std::floor(innate(own, stat) * 0.06)), show(own, icon);
}

// When it is nearly over, one last effort.
template <int percentOfHealth, int percentMore>
void sacrifice(Own own, Foe) {
  if (!begun() || !pinch(own, percentOfHealth / 100.) || !std::exchange(own.it.SecCanActivate, false)) return;
  for (const unsigned stat : {spatk, atk}) change(own, stat, std::floor(innate(own, stat) * percentMore / 100.));
  show(own, attacksUp);
}

// ---- single leaders

void sharpen(Own own, Foe foe) {
  if (foe->BtlExtraCOND == int(Ailment::dataLoss)) return fail(own);
  own->FocusEnergy += 8;
  inflict(foe, ConditionSlot::extraSlot, Ailment::dataLoss);
}

constexpr double guts = 10;  // hits without a stagger
bool weaker(BattleSide own, BattleSide foe) { return own->BtlDef < foe->BtlDef; }
void giveGuts(Own own, Foe foe) { weaker(own, foe) ? void(own.fighter()->BossDef = guts) : fail(own); }
void keepGuts(Own own, Foe foe) {
  if (weaker(own, foe) && staggers(own)) own.fighter()->BossDef = guts;
}

void impose(Own, Foe foe) {
  if (guarded(foe)) return;
  for (const unsigned stat : {atk, spatk}) change(foe, stat, -std::floor(published(foe, stat) * 0.02));
  show(foe, attacksDown);
}

void highVoltage(Own own, Foe foe) {
  const Hold* zap = firstHold(Hold::zap);
  if (zap && zap->image_index < 2) strikeAlong(own, foe, false, "spr_Paralysis_FX");
}

void swarmOut(Own own, Foe foe) {
  const Fighter& them = *foe.fighter();
  if (!exists<obj_Juxdraok_FX>() && lucky(foe, 50))
    spawn<obj_Juxdraok_FX>(them.x - 30, them.y - them.spriteHeight(), own.number);
}

void bless(Own own, Foe) {
  if (!ails(own)) return;
  cureAll(own);
  effect("obj_sparks1", *own.fighter());
}

void frenzy(Own own, Foe foe) {
  if (!critical(foe)) return;
  own->FocusEnergy += 2;
  for (const unsigned stat : {spatk, atk}) change(own, stat, std::floor(innate(own, stat) * 0.02));
  show(own, attacksUp);
}

// The foe's ability has other worries.
void upset(Own own, Foe foe) {
  obj_Abilities& ability = lasting(foe);
  ability.alarm[obj_Abilities::start] = -1;
  ability.CanActivate = false;
  const Fighter& them = *foe.fighter();
  if (latched(own, staggers(foe))) spawn<obj_Ability_Poop>(them.x, them.y, foe.number).alarm[Mine::arm] = -1;
}

// Every blow of the partner throws up mud.
void throwMud(Own own, Foe) {
  const Fighter& me = *own.fighter();
  if (!latched(own, own.exists<atkMASK>())) return;
  for (const int far : {1, 2}) {
    auto& mud = spawn<obj_Floor_Mud>(me.x + me.spriteWidth() / 2 * me.lado, me.y - me.spriteHeight() / 2, own.number);
    mud.vspeed = -2 - 2 * far;
    mud.spdMOD = far;
  }
}

// Every shot that arrives leaves webs.
void spinWebs(Own own, Foe) {
  const auto shots = own.all<SpAtkMASK>();
  for (SpAtkMASK* shot : shots)
    if (!shot->CanHit && std::exchange(shot->fresh, false))
      for (const double side : {-3, 3}) {
        auto& web = spawn<obj_StickyWeb>(shots[0]->x, shots[0]->y, own.number);
        web.hspeed = side, web.vspeed = pick({-2, -5});
      }
}

// ---- when a plug goes dark

template <Ailment one>
bool without(Own, Foe foe) {
  return foe->BtlExtraCOND != int(one);
}
template <int family>
bool nobodyOf(Own own, Foe foe) {
  return !isOf<family>(own.monster()) && !isOf<family>(foe.monster());
}
template <int element>
bool nobodyMadeOf(Own own, Foe foe) {
  return !madeOf<element>(own.monster()) && !madeOf<element>(foe.monster());
}
bool elsewhere(Own own, Foe) { return !inForce(fieldOf(own)); }

template <Ailment one>
constexpr LeaderTrait condition(int leader, Trait::Deed deed = bring<one>) {
  return {{.number = leader, .start = deed}, without<one>};
}
constexpr LeaderTrait brings(int leader) { return {{.number = leader, .start = bringField}, elsewhere}; }
template <int family>
constexpr LeaderTrait rules(int leader) {
  return {{.number = leader, .start = ruleFamily<family>}, nobodyOf<family>};
}
template <int element>
constexpr LeaderTrait masters(int leader) {
  return {{.number = leader, .start = ruleElement<element>}, nobodyMadeOf<element>};
}
constexpr LeaderTrait starts(int leader, Trait::Deed deed) { return {{.number = leader, .start = deed}}; }
constexpr LeaderTrait acts(int leader, Trait::Deed deed) { return {{.number = leader, .always = deed}}; }

constexpr LeaderTrait rows[] = {
    condition<Ailment::severeBurn>(1),
    brings(2),
    rules<Family::machine>(3),
    rules<Family::dragon>(4),
    starts(5, trade<def, defUp>),
    acts(6, sacrifice<30, 12>),
    acts(7, highVoltage),
    acts(8, sacrifice<20, 15>),
    acts(9,
         [](Own own, Foe foe) {
           if (lucky(foe, 25)) letOut<HealOrb>(own, 3);
         }),
    acts(10, swarmOut),
    acts(11, bless),
    rules<Family::aquatic>(12),
    {{.number = 13, .start = giveGuts, .always = keepGuts}, [](Own own, Foe foe) { return !weaker(own, foe); }},
    brings(14),
    condition<Ailment::paralysis>(15),
    acts(16,
         [](Own own, Foe foe) {
           if (wasHit(foe)) strikeAlong(own, foe, true, "spr_SongFX04");
         }),
    condition<Ailment::freeze>(17, mayBring<Ailment::freeze>),
    condition<Ailment::malware>(18, mayBring<Ailment::malware>),
    starts(19, impose),
    acts(20,
         [](Own own, Foe foe) {
           if (lucky(foe, 10)) plant<obj_Stinger_Surprise>(own, foe);
         }),
    acts(21,
         [](Own own, Foe foe) {
           if (wasHit(foe)) strikeAlong(own, foe, false, "spr_BugSwarm", 0.8);
         }),
    condition<Ailment::dataLoss>(22, sharpen),
    rules<Family::beast>(23),
    brings(24),
    starts(25, trade<spatk, spAtkUp>),
    acts(26, frenzy),
    condition<Ailment::burn>(27),
    brings(28),
    acts(29,
         [](Own own, Foe foe) {
           if (lucky(foe, 6)) letOut<obj_Ability_Poop>(own, 3);
         }),
    acts(30, upset),
    acts(31, throwMud),
    {{.number = 32}},  // doubles the luck of the others
    masters<Element::pitchBlack>(33),
    masters<Element::wind>(34),
    brings(35),
    brings(36),
    brings(37),
    brings(38),
    acts(39,
         [](Own own, Foe foe) {
           if (lucky(foe, 6)) plant<obj_FaexzoTrap>(own, foe);
         }),
    {{.number = 40}},  // makes prizes larger
    acts(41, spinWebs),
    brings(42),
    brings(43),
    brings(44),
    brings(45),
    brings(46),
    brings(47),
    masters<Element::water>(48),
};

}  // namespace

const LeaderTrait* traitOfLeader(int leader) {
  const auto row = std::ranges::find(rows, leader, [](const LeaderTrait& one) { return one.trait.number; });
  return row == std::end(rows) ? nullptr : row;
}
