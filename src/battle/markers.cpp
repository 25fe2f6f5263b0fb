#include "battle/markers.h"

#include "art/art.h"
#include "battle/fighters/fighter.h"
#include "screen/text.h"

namespace {

constexpr double line = 11;

// Right under the bars, or under "FINISH!".
double highest() { return playerSide.monster().hp > 0 && opponentSide.monster().hp > 0 ? 57 : 106; }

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

double obj_DmgMarker::top() const { return y - (CRITICAL ? line : 0); }

// It climbs until it meets what stands above, or an older number that rests there; "FINISH!" takes the place of others.
void obj_DmgMarker::step() {
  double limit = highest();
  if (below(top(), limit)) return destroy();
  for (const obj_DmgMarker& older : all<obj_DmgMarker>()) {
    if (&older == this) break;
    if (older.beside(x)) limit = std::max(limit, older.y + older.vspeed + line);
  }
  vspeed = std::max(vspeed, std::min(0., limit - top()));
}

void obj_DmgMarker::draw(Canvas& canvas) {
  // One's own losses are red, those of the opponent white; a critical hit glows.
  const Colour plain = owner == 0 ? 0xffff8f7a : white, glowing = owner == 0 ? 0xffff4b38 : 0xffffc23a;
  const Writing digits{.colour = faded(CRITICAL ? glowing : plain, image_alpha),
                       .align = atMiddle,
                       .upright = atMiddle,
                       .font = art::display()};
  write(canvas, x, y, lost(dmg), digits);
  if (CRITICAL) write(canvas, x, y - line, "CRITICAL!", digits);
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

void showDamage(BattleSide victim, double x, double y, double damage, bool critical) {
  // It can be read wherever the fighters are, and older numbers make room.
  constexpr double fromEdge = 20, climb = 28;
  x = within(x, fromEdge, room().width - fromEdge), y = std::max(y, highest() + climb);
  double top = y - (critical ? line : 0);
  std::vector<obj_DmgMarker*> older;
  for (obj_DmgMarker& one : all<obj_DmgMarker>())
    if (one.beside(x)) older.push_back(&one);
  for (auto one = older.rbegin(); one != older.rend(); ++one) {
    (*one)->y = std::min((*one)->y, top - line);
    top = (*one)->top();
    if (top < highest()) (*one)->destroy();
  }
  auto& marker = spawn<obj_DmgMarker>(x, y, victim.number);
  marker.dmg = damage;
  marker.CRITICAL = critical;
}

void showDamage(BattleSide victim, double damage, bool critical) {
  if (const Fighter* fighter = victim.fighter())
    showDamage(victim, fighter->x, fighter->y - fighter->spriteHeight() - 5, damage, critical);
}

void showStatChange(BattleSide side, StatIcon change) {
  if (const Fighter* fighter = side.fighter())
    spawn<obj_StatDmgMarker>(fighter->x, fighter->y, side.number, obj_StatDmgMarker::statIcon, change);
}
