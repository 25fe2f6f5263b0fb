#include "battle/blow.h"

#include <algorithm>

#include "screen/camera.h"

void land(const Blow& blow) {
  Monster& victim = blow.on.monster();
  victim.hp -= blow.damage;
  if (blow.kind != Blow::hit) return;
  // The heavier the blow, the more the ground trembles.
  constexpr double heavy = 0.08, frames = 6, strongest = 6;
  const double weight = share(blow.damage, victim.maxhp);
  if (weight >= heavy) ScreenShake(within(weight * 25, 2, strongest), frames);
}

void heal(BattleSide side, double amount) {
  Monster& monster = side.monster();
  if (monster.hp > 0) monster.hp = std::min(monster.maxhp, monster.hp + amount);
}
