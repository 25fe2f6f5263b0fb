#include "battle/attacks/attack.h"

#include <array>
#include <numbers>

#include "art/art.h"
#include "battle/attacks/looks.h"
#include "battle/fighters/fighter.h"

namespace {

std::string_view momentOf(const Fighter& fighter) {
  return fighter.acao == Fighter::melee        ? "melee"
         : fighter.acao == Fighter::ranged     ? "ranged"
         : fighter.acao == Fighter::special    ? "special"
         : fighter.acao == Fighter::burrowMove ? "burrow"
                                               : "other";
}

// What species without a picture of their own throw, by their element: Fire, Ice, Earth, Light, Pitch Black, Steel,
// Thunder, Water, Wind, Wood, Neutral.
constexpr std::array<std::string_view, 11> elementShots = {
    "spr_fire01",  "spr_Ice01",   "spr_Rock_Atk01", "spr_magic01", "spr_ball01", "spr_bullet01",
    "spr_shock01", "spr_Water01", "spr_Air01",      "spr_Nut04",   "spr_ball02"};
constexpr std::array<std::string_view, 11> elementStreams = {
    "spr_FireBarr01", "spr_IceBarr01",   "spr_SmokeBarr01", "spr_StarBarr01", "spr_SmokeBarr04", "spr_SmokeBarr03",
    "spr_StarBarr01", "spr_WaterBarr01", "spr_SmokeBarr01", "spr_Leaf01",     "spr_BubbleBarr01"};

}  // namespace

void Attack::dress(std::string_view kind, double pace) {
  const Fighter& fighter = master();
  if (kind != "UltatkBurstAtk") own()->Crit = 0;
  image_xscale = fighter.lado;
  image_speed = pace;
  depth = fighter.depth - 10;
  if (const AttackLook* look = attackLook(kind, fighter.row(), momentOf(fighter), owner == 1)) {
    sprite = look->picture;
    if (look->width > 0) image_xscale = look->width * (look->mirrored ? fighter.lado : 1);
    if (look->height > 0) image_yscale = look->height;
    if (look->pace > 0) image_speed = look->pace;
  } else {
    const auto element = std::size_t(within(own().monster().ElemAttribute, 0, 10));
    sprite = &art::sprite(kind == "BarrageAtk" ? elementStreams[element] : elementShots[element]);
  }
  if (!soundLaunch(kind, fighter.row(), momentOf(fighter))) soundLaunch(kind, sprite->name);
}

bool Attack::touching(const Fighter& fighter) const { return fighter.touches(*this); }

bool Attack::hang() {
  if (held()) {
    if (!std::exchange(hanging, true)) keptH = hspeed, keptV = vspeed;
    hspeed = vspeed = image_speed = 0;
  } else if (std::exchange(hanging, false)) {
    hspeed = keptH, vspeed = keptV;
  }
  return hanging;
}

bool Attack::swept() const {
  for (const UltatkMASK* special : foe().all<UltatkMASK>())
    if (touching(*special)) return true;
  return false;
}

void Attack::turnAlongFlight() {
  if (hspeed == 0 && vspeed == 0) return;
  const double direction = std::atan2(-vspeed, hspeed) * 180 / std::numbers::pi;
  image_xscale = hspeed > 0 ? 1 : -1;
  image_angle = hspeed > 0 ? direction : direction + 180;
}
