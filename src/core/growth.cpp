#include "core/growth.h"

bool levelUp(Monster& monster) {
  constexpr double highest = 100;
  if (monster.xp < monster.Maxxp || monster.level >= highest) return false;
  monster.xp -= monster.Maxxp;
  monster.level++;
  monster.Maxxp = 125 * monster.level;
  monster.hp += monster.maxhpBASE + monster.hpIV + monster.hpTRAIN + monster.HI_HP_PLUS;
  return true;
}
