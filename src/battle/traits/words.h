// The words in which traits are written. `own` is the side that bears the trait.
#pragma once
#include "battle/effects/conditions.h"
#include "battle/fighters/fighter.h"
#include "battle/markers.h"
#include "battle/traits/ability.h"

// ---- stats: one or several at once, as in atk | spatk
constexpr unsigned atk = 1, spatk = 2, def = 4, spdef = 8;
double natural(BattleSide side, unsigned stat);    // without training, held things and all that this battle changed
double published(BattleSide side, unsigned stat);  // what counts in this frame
void change(BattleSide side, unsigned stats, double amount);  // for the rest of the battle; shows in the next frame
obj_Abilities& lasting(BattleSide side);                      // where it is kept

// A share of something, at least that many hundreds of a point and at most a hundred times as much.
double portion(double of, double share);
void boost(BattleSide side, unsigned stats, double share);  // by a share of the natural stat
void cut(BattleSide side, unsigned stats, double share);
void drop(BattleSide side, unsigned stats, double share);  // by a share of the published stat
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
bool night();  // from seven in the evening until six in the morning
bool oneIn(double many);
bool chance(double percent);
// Did this side land a critical hit? Whoever answers it takes both sides' flags away.
bool critical(BattleSide striker);

// ---- how often
inline bool once(Own own) { return std::exchange(own.it.CanActivate, false); }  // it rests for the rest of the battle
bool latched(Own own, bool holds);  // true once each time that something begins to hold

// ---- what follows
void show(BattleSide side, StatIcon change);      // the glow, the sound and the icon of a change
void refresh(BattleSide side, double amount);     // heals, with sparkles
bool hasCondition(BattleSide side, Ailment one);  // in any of its three places
void useAbility(Own own);                         // the fighter goes over into the move of its ability
