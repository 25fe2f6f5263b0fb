
#include "art/art.h"
#include "battle/attacks/attack.h"
#include "battle/blow.h"
#include "battle/effects/conditions.h"
#include "battle/fighters/fighter.h"
#include "battle/finish.h"
#include "battle/markers.h"
#include "screen/effects.h"

namespace {

constexpr double fireSpirit = 53, bat = 138;

struct Shape {
  double species;
  std::string_view picture;
};
constexpr Shape shapes[] = {{fireSpirit, "spr_spirit01"},
                            {bat, "spr_BatBarrage"},
                            {181, "spr_TratroSpr01"},
                            {203, "spr_TratroSpr02"},
                            {335, "d263_idle"},
                            {354, "spr_Freyja"},
                            {358, "spr_SerpentCure"},
                            {370, "spr_GyrbaosCompanion"},
                            {460, "d460_walk"},
                            {462, "d460_walk"},
                            {488, "spr_Gyrbaos02Companion"},
                            {536, "spr_pombo"}};

void flash(const Instance& at, std::string_view picture) {
  effect("obj_Orb_Pickup", at.x, at.y).sprite = &art::sprite(picture);
}

}  // namespace

void Periferical::create() {
  iAm = global.side[owner].WhoIsPlayer;
  sprite = &art::sprite("spr_TratroSpr01");
  for (const Shape& look : shapes)
    if (look.species == iAm) sprite = &art::sprite(look.picture);
  image_speed = 0.3;
}

// It catches up when its friend moves off, and else flutters to and fro above the head.
void Periferical::step() {
  constexpr double pace = 5, overHead = 10;
  const Fighter *master = BattleSide(owner).fighter(), *foe = BattleSide(1 - owner).fighter();
  if (!master || !foe) return;
  const bool hunts = iAm == fireSpirit || iAm == bat;
  const Fighter& followed = hunts ? *foe : *master;
  const double dx = followed.x - x, dy = followed.y - followed.spriteHeight() - overHead - y, way = std::hypot(dx, dy);
  if (way > dist)
    hspeed = dx / way * pace, vspeed = dy / way * pace, friction = 1;
  else
    hspeed = pace * lado;
  image_xscale = lado;
  lado = hspeed > 0 ? 1 : -1;
  depth = master->depth + 1;
  gravity = image_index < 2 ? -0.5 : 0.5;
  if (iAm == fireSpirit ? burnFoe() : iAm == bat && drainFoe()) destroy();
}

// Now and then it sets the foe on fire, unless that is made of fire.
bool Periferical::burnFoe() {
  constexpr double fire = 0;
  const BattleSide foe(1 - owner);
  if (randomWhole(0, 599) != 0 || foe.monster().ElemAttribute == fire) return false;
  inflict(foe, ConditionSlot::extraSlot, Ailment::burn);
  flash(*this, "spr_FireBurst01");
  return true;
}

// Once it drinks of the foe and brings it home.
bool Periferical::drainFoe() {
  if (battleOver()) return true;
  if (randomWhole(0, 499) != 0) return false;
  const BattleSide own(owner), foe(1 - owner);
  Fighter& victim = *foe.fighter();
  const double amount = std::floor(within(own.monster().maxhp * 0.1, 10, 1000));
  heal(own, amount);
  land({foe, Blow::hit, amount});
  showDamage(foe, amount, own->Crit == 1);
  victim.stagger(4);
  flash(*this, "spr_exp20");
  effect("obj_sparks1", *own.fighter());
  return true;
}
