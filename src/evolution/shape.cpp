// A monster takes on a new shape: what it becomes, what it keeps, what fades.
#include "evolution/evolution.h"
#include "record/skills.h"

namespace {

// Skills of the player's role keep monsters young.
double rejuvenated(double age) {
  if (!has(Skill::renewing)) return age;
  if (!has(Skill::rejuvenating)) return age - std::floor(age * 0.25);
  return has(Skill::longLife) ? 0 : age - std::floor(age * 0.5);
}

}  // namespace

void takeShape(Monster& monster, const Species& shape) {
  monster.zuvo = shape.id;
  if (monster.ZuvoName == monster.OGName) monster.ZuvoName = shape.name;  // a nickname stays
  monster.OGName = shape.name;
  monster.EvoStage = shape.stage;
  monster.family = shape.family;
  monster.atribute = shape.attribute;
  monster.ElemAttribute = shape.element;
  monster.maxhpBASE = shape.base.hp;
  monster.atkBASE = shape.base.atk;
  monster.spatkBASE = shape.base.spatk;
  monster.defBASE = shape.base.def;
  monster.spdefBASE = shape.base.spdef;
  monster.spirit = shape.base.spirit;
  monster.computeStats();
  monster.hp = monster.maxhp;
  monster.Skin = 1;
  global.bios[shape.id] = 2;
}

void beginAnew(Monster& monster, const Species& shape) {
  takeShape(monster, shape);
  for (int family = 1; family <= 9; family++) {
    double& experience = monster.familyExperience(family);
    experience = std::floor(experience / 3);
  }
  monster.TotalBattles = monster.vitoria = monster.derrota = 0;
  monster.Friendship = std::floor(monster.Friendship / 2);
}

void evolve(Monster& monster, const Species& shape) {
  beginAnew(monster, shape);
  monster.age = rejuvenated(monster.age);
}
