#include "battle/gimmicks/gimmick.h"

#include "art/art.h"
#include "battle/blow.h"
#include "battle/fighters/fighter.h"
#include "battle/finish.h"
#include "battle/markers.h"
#include "battle/pickups.h"
#include "screen/scenery.h"

void Gimmick::show(std::string_view picture, double pace) {
  sprite = &art::sprite(picture);
  image_index = 0;
  image_speed = pace;
  const double left = -sprite->originX, top = -sprite->originY;
  body = {left, top, left + sprite->width, std::max(0., top + sprite->height)};
  if (heaviness != 0) body.bottom = 0;
  shape = &body;
}

void Gimmick::step() { gravity = heaviness > 0 && grounded(*this) ? 0 : heaviness; }

void Gimmick::contacts() {
  touch<obj_Floor>([this](obj_Floor&) { lands(); });
  touch<obj_Wall>([this](obj_Wall&) { hspeed = 0; });
  if (!gone() && !battleOver() && touching(target())) meets(target());
}

void Gimmick::toss(Fighter& victim, double push, double lift) {
  victim.stagger(push);
  victim.vspeed = -lift;
}

void Gimmick::wound(double damage) {
  land({foe(), Blow::hit, damage});
  showDamage(foe(), damage, own()->Crit == 1);
}

double Gimmick::strength(double least, bool special) const {
  constexpr double most = 9999;
  const double attack = special ? own()->BtlSpAtk + own()->SpAtkEXTRA : own()->BtlAtk + own()->AtkEXTRA;
  const double defence = special ? foe()->BtlSpDef + foe()->SpDefEXTRA : foe()->BtlDef + foe()->DefEXTRA;
  return within(std::floor(attack - defence), least, most);
}

bool Gimmick::strike(Fighter& victim, bool special) {
  if (victim.acao == Fighter::block) return false;
  wound(strength(5, special));
  if (victim.BossDef > -1)
    victim.BossDef--;
  else
    toss(victim, 4, 3);
  const double orbs = std::ceil(within((own()->BtlSpAtk - foe()->BtlSpDef) / 3, 1, 6));
  for (int i = 0; i < orbs; i++) spawn<SpecialOrb>(victim.x, victim.y - victim.spriteHeight() / 2, owner);
  return true;
}
