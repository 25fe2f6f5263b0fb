#include "battle/markers.h"

#include "art/art.h"
#include "battle/fighters/fighter.h"
#include "core/text.h"

namespace {

std::string lost(double amount) { return "-" + std::to_string(long(std::floor(amount))); }

// The digits fade by letting the picture through: the display font takes the alpha of its colour.
Colour faded(Colour colour, double alpha) { return (colour & 0xffffff) | Colour(within(alpha, 0, 1) * 255) << 24; }

}  // namespace

bool falls(StatIcon icon) { return icon == spAtkAndFocusDown || (icon % 2 == 1 && icon < atkByCriticalUp); }

void obj_DmgMarker::create() {
  depth = -600;
  vspeed = -3;
  alarm[0] = 10;
  alarm[1] = 20;
}

void obj_DmgMarker::ring(int alarm) {
  if (alarm == 1) return destroy();
  image_alpha -= 0.1;
  this->alarm[0] = 1;
}

void obj_DmgMarker::draw(Canvas& canvas) {
  const Writing digits{.colour = faded(CRITICAL ? 0xffffc23a : white, image_alpha),
                       .align = atMiddle,
                       .upright = atMiddle,
                       .font = art::display()};
  write(canvas, x, y, lost(dmg), digits);
  if (CRITICAL) write(canvas, x, y - 11, "CRITICAL!", digits);
}

void obj_StatDmgMarker::create() {
  constexpr std::string_view strips[] = {"spr_StatIcons", "spr_BurnIcon", "spr_PoisonIcon"};
  depth = -610;
  sprite = &art::sprite(strips[icon]);
  if (sinks()) y -= 50;
  vspeed = sinks() ? 1.3 : -1.3;
  alarm[0] = 20;
  alarm[1] = 30;
  alarm[2] = 4;
}

void obj_StatDmgMarker::ring(int alarm) {
  if (alarm == 0) image_alpha -= 0.1, this->alarm[0] = 1;
  if (alarm == 1) destroy();
  if (alarm == 2 && icon != statIcon) image_index++, this->alarm[2] = 4;
}

void obj_StatDmgMarker::step() {
  if (const Fighter* fighter = BattleSide(owner).fighter()) x = fighter->x;
}

void obj_StatDmgMarker::draw(Canvas& canvas) {
  if (dmg >= 0)
    write(canvas, x, y, lost(dmg),
          {.colour = faded(white, image_alpha), .align = atMiddle, .upright = atMiddle, .font = art::display()});
  canvas.draw(*sprite, int(image_index), x, y - 11, {.alpha = image_alpha});
}

void showDamage(double x, double y, double damage, bool critical) {
  auto& marker = spawn<obj_DmgMarker>(x, y);
  marker.dmg = damage;
  marker.CRITICAL = critical;
}

void showStatChange(BattleSide side, StatIcon change) {
  if (const Fighter* fighter = side.fighter())
    spawn<obj_StatDmgMarker>(fighter->x, fighter->y, side.number, obj_StatDmgMarker::statIcon, change);
}
