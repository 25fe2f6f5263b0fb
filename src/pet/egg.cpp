// Eggs: how they wait, and who comes out.
#include <array>

#include "art/art.h"
#include "pet/pet.h"
#include "record/skills.h"
#include "screen/effects.h"

namespace {

struct Egg {
  std::string_view name;
  std::vector<int> babies;  // each as likely as the others
};

struct Baby {
  int species;
  std::string_view name;
};
constexpr Baby babies[] = {
    {1, "Xultheova"},  {213, "Shelpyath"},  {234, "Hihaka"},    {236, "Krisiath"}, {238, "Zyvbryor"}, {263, "Xuxoane"},
    {266, "Rigiyx"},   {268, "Joksheok"},   {270, "Wubruir"},   {271, "Lutior"},   {272, "Quishaul"}, {274, "Luxduira"},
    {276, "Shenpyor"}, {278, "Fileka"},     {281, "Krobaur"},   {282, "Silveyx"},  {283, "Huzeok"},   {285, "Braejoyx"},
    {289, "Bremaoth"}, {291, "Gaemthieth"}, {292, "Vrymwaira"}, {293, "Thexeka"},  {287, "Hoskiesh"}, {454, "Tovraun"},
};

// By the family of the egg; the plain one may hold anybody.
const std::array<Egg, 10>& eggs() {
  static const std::array<Egg, 10> all = [] {
    std::array<Egg, 10> made = {{{"ZuvoBrell", {}},
                                 {"Dragon ZuvoBrell", {1, 234, 236, 276}},
                                 {"Beast ZuvoBrell", {213, 274, 289, 293, 287}},
                                 {"Insect ZuvoBrell", {238, 278}},
                                 {"Holy ZuvoBrell", {454}},
                                 {"Bird ZuvoBrell", {283, 285}},
                                 {"Aquatic ZuvoBrell", {266, 282, 291}},
                                 {"Machine ZuvoBrell", {268, 270, 271}},
                                 {"Dark ZuvoBrell", {263, 272}},
                                 {"Plant ZuvoBrell", {281, 292}}}};
    for (const Baby& baby : babies) made[0].babies.push_back(baby.species);
    return made;
  }();
  return all;
}

void becomeBaby(Monster& monster, int family) {
  const auto& litter = eggs()[family].babies;
  const int species = litter[randomWhole(0, int(litter.size()) - 1)];
  for (const Baby& baby : babies)
    if (baby.species == species) monster.ZuvoName = monster.OGName = baby.name;
  monster.zuvo = species;
  global.bios[species] = 2;
  monster.maxhpBASE = 20;
  monster.atkBASE = monster.spatkBASE = monster.defBASE = monster.spdefBASE = 5;
  monster.spirit = 10;
  monster.EvoStage = 1;
  monster.family = family;
  monster.atribute = 0;
  monster.ElemAttribute = 10;
}

}  // namespace

int eggFamily(double code) { return int(within(std::round(code * 10), 0, 9)); }

const Sprite& eggPicture(double code) {
  const int number = eggFamily(code) + 1;
  return art::sprite((number < 10 ? "spr_egg0" : "spr_egg") + std::to_string(number));
}

std::string eggName(double code) { return std::string(eggs()[eggFamily(code)].name); }

void hatchActive() {
  Monster& monster = active();
  if (monster.egg()) becomeBaby(monster, eggFamily(monster.zuvo));
  // Every former life that was loved lifts the next.
  const double lives = monster.Revert;
  for (const auto value : Monster::individual)
    monster.*value = std::floor(random(std::min(lives / 15, 30.), 31) + lives / 10);
  const double kept = 0.1 + std::min(tier(Skill::muscleMemory), 0.15);
  for (const auto value : Monster::trained) monster.*value = std::floor(monster.*value * kept);
  monster.spiritTRAIN = 0;
  for (const auto value : Monster::worn) monster.*value = 0;
  drawCharacter(monster);
  monster.Xingo = 30;
  monster.Bored = 0;
  monster.CanEVOLVE = 1;
}

void obj_Zuvo::hatch() {
  effect("obj_birth_light", x, y - 15);
  ImEGG = false;
  hatchActive();
}

// Nothing of the life before weighs on an egg.
void obj_Zuvo::resetEgg() {
  Monster& monster = active();
  if (!monster.egg() || monster.EvoStage != 0 || !ImEGG) return;
  for (double* value :
       {&monster.doente, &monster.fome,         &monster.machucado, &monster.xp,      &monster.dr,  &monster.bt,
        &monster.hl,     &monster.dk,           &monster.in,        &monster.mc,      &monster.br,  &monster.aq,
        &monster.pl,     &monster.TotalBattles, &monster.vitoria,   &monster.derrota, &monster.age, &monster.Friendship,
        &monster.Belly,  &monster.AtkFX,        &monster.SpAtkFX})
    *value = 0;
  monster.level = monster.Disponivel = 1;
  monster.Maxxp = 125;
  monster.Energy = 100;
  monster.chanceToHurt = 50;
}
