#include "record/growth.h"

#include <cmath>

#include "tables/species.h"

double experienceFor(double level) { return 125 * level; }

bool levelUp(Monster& monster, bool refreshed) {
  if (monster.xp < monster.Maxxp || monster.level >= highestLevel) return false;
  monster.xp -= monster.Maxxp;
  monster.level++;
  monster.Maxxp = experienceFor(monster.level);
  if (refreshed) monster.hp += monster.maxhpBASE + monster.hpIV + monster.hpTRAIN + monster.HI_HP_PLUS;
  return true;
}

bool playerLevelUp() {
  if (global.PlayerXp < global.PlayerXpMax || global.PlayerLv >= highestLevel) return false;
  global.PlayerXp -= global.PlayerXpMax;
  global.PlayerLv++;
  global.PlayerXpMax = std::floor(30 * global.PlayerLv * 50 / 10 * 1.4);
  global.KS_Points += 3;
  return true;
}

double strength(double stage, double level) {
  return level * std::exp2(stage == Stage::noLevel ? Stage::ultimate : stage);  // these fight like ultimates
}
