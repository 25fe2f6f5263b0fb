#include "battle/gimmicks/gimmick.h"

#include "art/art.h"
#include "battle/blow.h"
#include "battle/fighters/fighter.h"
#include "battle/finish.h"
#include "battle/markers.h"
#include "core/scenery.h"

void Gimmick::show(std::string_view picture, double pace) {
  sprite = &art::sprite(picture);
  image_index = 0;
  image_speed = pace;
  const double left = -sprite->originX, top = -sprite->originY;
  body = {left, top, left + sprite->width, std::max(0., top + sprite->height)};
  if (weight != 0) body.bottom = 0;
  shape = &body;
}

void Gimmick::step() { gravity = weight > 0 && grounded(*this) ? 0 : weight; }

void Gimmick::contacts() {
  touch<obj_Floor>([this](obj_Floor&) { lands(); });
  touch<obj_Wall>([this](obj_Wall&) { hspeed = 0; });
  if (!gone() && !battleOver() && touching(target())) meets(target());
}

void Gimmick::toss(Fighter& victim, double push, double lift) {
  victim.acao = Fighter::flinch;
  victim.alarm[Fighter::wait] = victim.WaitTimer / 2;
  victim.hspeed = -push * victim.lado;
  victim.vspeed = -lift;
}

void Gimmick::wound(const Fighter& victim, double damage) {
  land({own(), foe(), Blow::hit, damage});
  showDamage(victim.x, victim.y - victim.spriteHeight() - 5, damage, own()->Crit == 1);
}

double Gimmick::strength(double least) const {
  constexpr double most = 9999;
  const double attack = own()->BtlSpAtk + own()->SpAtkEXTRA, defence = foe()->BtlSpDef + foe()->SpDefEXTRA;
  return within(std::floor(attack - defence), least, most);
}
