#include "battle/fields/fields.h"

#include "art/art.h"
#include "battle/blow.h"
#include "battle/effects/conditions.h"
#include "battle/fighters/fighter.h"
#include "battle/finish.h"
#include "battle/markers.h"
#include "battle/traits/words.h"
#include "screen/scenery.h"

namespace {

// ---- whom a field favours and whom it weakens

struct Kin {
  int element = -1, family = -1;
  bool includes(const Monster& monster) const { return monster.ElemAttribute == element || monster.family == family; }
};
constexpr Kin nobody, fire{0}, ice{1}, earth{2}, light{3}, pitchBlack{4}, thunder{6}, water{7}, dragons{-1, 1},
    beasts{-1, 2}, insects{-1, 3}, machines{-1, 7}, plants{-1, 9}, swimmers{7, 6}, growing{9, 9};

// A share of one stat goes into a term, mostly that of the same stat.
struct Effect {
  Kin who;
  unsigned stat = 0, from = 0;
};
struct Row {
  Terrain field;
  Effect bonus, malus;
};
constexpr Row rows[] = {
    {Terrain::aquatic, {swimmers, spatk, spatk}, {fire, spatk, spatk}},
    {Terrain::scorched, {fire, spatk, spatk}, {ice, spatk, spatk}},
    {Terrain::cold, {ice, def, def}, {earth, atk, atk}},
    {Terrain::natural, {plants, def, def}, {machines, def, def}},
    {Terrain::stony, {earth, def, def}, {thunder, spatk, spatk}},
    {Terrain::bestial, {beasts, atk, atk}, {dragons, atk, atk}},
    {Terrain::greenhouse, {nobody}, {nobody}},
    {Terrain::hive, {insects, atk, atk}, {machines, def, def}},
    {Terrain::darkness, {pitchBlack, spatk, spatk}, {light, spdef, spatk}},
    {Terrain::stormy, {thunder, spatk, spatk}, {water, spatk, spatk}},
    {Terrain::sacred, {light, atk, atk}, {pitchBlack, def, def}},
    {Terrain::arid, {nobody}, {nobody}},
    {Terrain::industrial, {machines, spdef, atk}, {plants, atk, def}},
    {Terrain::swampy, {nobody}, {nobody}},
};

constexpr double Side::*terms[] = {&Side::TERR_Atk, &Side::TERR_SpAtk, &Side::TERR_Def, &Side::TERR_SpDef};

double& term(BattleSide side, unsigned stat) {
  return global.side[side.number].*terms[stat == atk ? 0 : stat == spatk ? 1 : stat == def ? 2 : 3];
}

void clearTerms() {
  for (Side& side : global.side)
    for (const auto one : terms) side.*one = 0;
}

constexpr double healPause = 200, firstHeal = 50, stormPause = 150;

}  // namespace

bool breakField() {
  if (inForce(Terrain::none)) return false;
  summon(Terrain::none);
  for (double x = 0; x < screenWidth; x += 8)
    letRise(Wisp::bits, x, floorTop), letRise(Wisp::bits, x - 4, floorTop + 6);
  return true;
}

// ---- the keeper

void obj_Terrain::create() {
  visible = false;
  clearTerms();
  for (const BattleSide side : {playerSide, opponentSide})
    reference[side.number] = {innate(side, atk), innate(side, spatk), innate(side, def), innate(side, spdef)};
}

void obj_Terrain::step() {
  if (shown == global.Terrain) return;
  shown = global.Terrain;
  for (FieldThing& thing : all<FieldThing>()) thing.destroy();
  clearTerms();
  if (shown >= 1 && shown <= int(Terrain::swampy)) grant(int(shown));
}

void obj_Terrain::grant(int code) {
  const Row& row = rows[code - 1];
  const auto touch = [&](const Effect& effect, double direction) {
    for (const BattleSide side : {playerSide, opponentSide}) {
      if (!effect.who.includes(side.monster())) continue;
      const Reference& of = reference[side.number];
      const double size = effect.from == atk     ? of.atk
                          : effect.from == spatk ? of.spatk
                          : effect.from == def   ? of.def
                                                 : of.spdef;
      term(side, effect.stat) += direction * portion(size, 0.03);
    }
  };
  touch(row.bonus, 1);
  touch(row.malus, -1);
  showField(row.field);
}

// ---- what runs as long as a field lasts

void Greenhouse::create() {
  visible = false;
  alarm[0] = firstHeal;
}

void Greenhouse::ring(int) {
  if (battleOver()) return;
  alarm[0] = healPause;
  for (const BattleSide side : {playerSide, opponentSide}) {
    const Monster& monster = side.monster();
    if (!growing.includes(monster) && !insects.includes(monster)) continue;
    const double amount = HealAmount[side.number];
    refresh(side, std::floor(within(monster.maxhp * amount / 20, 5 * amount, 500 * amount)));
  }
}

void obj_Sandstorm::create() {
  sprite = &art::sprite("spr_Sandstorm");
  image_speed = 0.35;
  image_alpha = 0;
  depth = -190;
  alarm[0] = stormPause;
}

void obj_Sandstorm::step() {
  constexpr Kin steel{5};
  image_alpha = std::min(0.6, image_alpha + 0.05);
  for (const BattleSide side : {playerSide, opponentSide})
    for (const Kin& hardened : {earth, steel, machines})
      if (hardened.includes(side.monster())) Dmg[side.number] = false;
}

void obj_Sandstorm::ring(int) {
  if (battleOver()) return;
  alarm[0] = stormPause;
  for (const BattleSide side : {playerSide, opponentSide}) {
    if (!Dmg[side.number]) continue;
    const double damage = std::floor(side.monster().maxhp * 0.005);
    land({side, Blow::ailment, damage});
    showDamage(side, damage);
  }
}

void obj_Sandstorm::draw(Canvas& canvas) { canvas.draw(*sprite, int(image_index), x, y, {.alpha = image_alpha}); }

// It was made after the fighters and so has the last word on their speed.
void obj_Swampy_Slow_FX::step() {
  constexpr double atHomeHere = 629, surface = floorTop - 14;
  for (Fighter& fighter : all<Fighter>())
    if (fighter.y > surface && !swimmers.includes(fighter.own().monster()) && fighter.iAm != atHomeHere &&
        fighter.acao != Fighter::flinch)
      fighter.hspeed /= 2;
}
