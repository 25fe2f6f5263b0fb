// The words in which traits are written. `own` is the side that bears the trait.
#pragma once
#include "battle/blow.h"
#include "battle/effects/conditions.h"
#include "battle/fields/fields.h"
#include "battle/fighters/fighter.h"
#include "battle/markers.h"
#include "battle/traits/ability.h"
#include "tables/species.h"

// ---- stats: one or several at once, as in atk | spatk
constexpr unsigned atk = 1, spatk = 2, def = 4, spdef = 8;
double innate(BattleSide side, unsigned stat);     // without training, held things and all that this battle changed
double published(BattleSide side, unsigned stat);  // what counts in this frame
void change(BattleSide side, unsigned stats, double amount);  // for the rest of the battle; shows in the next frame
obj_Abilities& lasting(BattleSide side);                      // where it is kept

// A share of something, at least that many hundreds of a point and at most a hundred times as much.
double portion(double of, double share);
void boost(BattleSide side, unsigned stats, double share);  // by a share of the natural stat
void cut(BattleSide side, unsigned stats, double share);
void drop(BattleSide side, unsigned stats, double share);  // by a share of the published stat
double kept(BattleSide side, unsigned stat);               // without what a field or a combo adds
inline bool guarded(BattleSide side) { return side->CanDecStats == 0; }

// ---- when
bool begun();  // the countdown is over
inline bool pinch(BattleSide side, double share) { return side.monster().hp <= side.monster().maxhp * share; }
inline bool doing(BattleSide side, double action) { return side.fighter()->acao == action; }
inline bool staggers(BattleSide side) { return doing(side, Fighter::flinch); }
inline bool wasHit(BattleSide side) {
  return side.fighter()->WasHit;
}  // for two frames after a blow that made it stagger
bool attacks(BattleSide side);  // with its melee or its shots
bool near(BattleSide one, BattleSide other, double pixels);
bool touching(BattleSide one, BattleSide other);
bool oneIn(double many);
bool chance(double percent);
// Did this side land a critical hit? Whoever answers it takes both sides' flags away.
bool critical(BattleSide striker);

inline bool unburdened(BattleSide side) { return side->BtlExtraCOND == 0; }
bool shotFlies(BattleSide side);
bool foeAttackNear(BattleSide side, double pixels);

// ---- how often
inline bool once(Own own) { return std::exchange(own.it.CanActivate, false); }  // it rests for the rest of the battle
bool latched(Own own, bool holds);  // true once each time that something begins to hold
inline bool atHome(Own own, Terrain field) { return inForce(field) && once(own); }

// ---- what follows
void show(BattleSide side, StatIcon change);   // the glow, the sound and the icon of a change
void refresh(BattleSide side, double amount);  // heals, with sparkles
// Puts a condition into the third place, unless the victim's element resists.
void afflict(BattleSide victim, Ailment one);
void worsen(BattleSide victim, Ailment from, Ailment to);  // wherever it holds
void cureAll(BattleSide side);                             // from the next frame on
void cure(BattleSide side, Ailment one);
void wound(BattleSide victim, double damage);  // without a fist: it shows over the victim's head
void hunt(Own own, bool prey, double share);   // both attacks rise against those it was made to fight
void absorb(Own own, Terrain field);           // its critical hits feed it where it feels at home
void cutByTouch(Own own, Foe foe);             // whoever runs into it while it guards itself bleeds
void pierceShields(Own own, Foe foe);          // with its melee
bool substitute(Own own, Foe foe);             // slips out of an attack and lands on the foe's head
void roar(Own own, Foe foe, double reach);     // goes over into its ability when an attack has hurt
// Out of the foe's middle.
template <class T>
void letOut(BattleSide own, int count = 1) {
  const Fighter& from = *own.foe().fighter();
  for (; count > 0; count--) spawn<T>(from.x, from.y - from.spriteHeight() / 2, own.number);
}
void erupt(BattleSide own, double x);                    // a burst on the ground line
void aim(Instance& thing, BattleSide at, double speed);  // at its middle
void steer(class SpAtkMASK& shot, BattleSide at, double speed);
void useAbility(Own own);  // the fighter goes over into the move of its ability
