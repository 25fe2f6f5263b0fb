#include "battle/controller.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <map>

#include "battle/attacks/looks.h"
#include "battle/fighters/fighter.h"
#include "battle/fighters/move-set.h"
#include "battle/finish.h"
#include "battle/traits/ability.h"
#include "record/growth.h"
#include "record/skills.h"
#include "screen/effects.h"
#include "tables/species.h"

namespace {

// Attackers down, defenders across: Fire, Ice, Earth, Light, Pitch Black, Steel, Thunder, Water, Wind, Wood, Neutral.
constexpr std::string_view advantage[] = {".+--++.--+.", "-.+-.-.+-+.", "+-..-++-+-.", "++..+-.-.-.",
                                          "-.+-..-..++", "-+-+..+-+..", "..-.+-.++-.", "+-++.+-.--.",
                                          "++-..--+...", "--++-.++...", "....-......"};

constexpr double beforeThePlace = 98000;  // and before its field, but behind whoever fights

constexpr double none = 0, vaccine = 1, virus = 2, data = 3, unknown = 4;

bool beats(double a, double b) {
  return (a == vaccine && b == virus) || (a == virus && b == data) || (a == data && b == vaccine);
}

// What one side's attribute makes of its attacks against the other's.
double attributeFactor(double own, double foe) {
  if (beats(own, foe)) return 1.2;
  if (own == unknown && foe != unknown) return 1.1;
  if (beats(foe, own) || (foe == unknown && own != unknown)) return 0.9;
  if (own == foe || foe == none) return 1;
  return 0.7;
}

// What its two attacks strike with.
std::array<Strike::Kind, 2> attacksOf(const Monster& one) {
  static const MoveSet usual;  // for those who are still too small to fight
  const MoveSet* row = movesOf(one.zuvo);
  const MoveSet& moves = row ? *row : usual;
  return {moves.strikesWith(Fighter::melee), moves.strikesWith(Fighter::ranged)};
}

// Whoever shoots in its special move meets another defence. Those have a picture for it.
bool shootsInItsSpecial(double species) {
  static std::map<double, bool> known;
  const auto [found, isNew] = known.try_emplace(species);
  if (isNew) found->second = attackLook("UltatkSpATK", species, "special", false);
  return found->second;
}

// What its attacks take from the other in the same time, as the rule of hits reckons them. A shot strikes twice as
// often as anything else, and a second attack of the same kind half as often, as does a body against those who only
// shoot and keep away. Of a stream a few particles land, each with a twentieth of its force. Special moves are rare,
// and those who only breathe hardly ever come to one, but they hurt even where nothing else does.
double blow(const Monster& by, const Monster& on) {
  const double factor = attributeFactor(by.atribute, on.atribute);
  const double bonus = elementBonus(by.ElemAttribute, on.ElemAttribute, by.level);
  const double atk = by.atk * factor + bonus, spatk = by.spatk * factor + bonus;
  const bool keepsAway = std::ranges::count(attacksOf(on), Strike::blow) == 0;
  const auto taken = [&](Strike::Kind with) {
    const double force = with == Strike::blow ? atk - on.def : spatk - on.spdef;
    if (with == Strike::particle) return 3 * std::max(by.level, force / 20);
    return (with == Strike::shot ? 2 : with == Strike::blow && keepsAway ? 0.5 : 1) * std::max(by.level, force);
  };
  const auto [melee, ranged] = attacksOf(by);
  double all = taken(melee) + taken(ranged) / (ranged == melee ? 2 : 1);
  if (melee != Strike::particle || ranged != Strike::particle)
    all += 0.4 * std::max(by.level * 2, (atk + spatk) / 1.5 - (shootsInItsSpecial(by.zuvo) ? on.spdef : on.def));
  return all / std::sqrt(calmPauseOf(by));
}

}  // namespace

double elementBonus(double attacker, double defender, double level) {
  const int row = int(attacker), column = int(defender);
  if (row < 0 || row > 10 || column < 0 || column > 10) return 0;
  const double size = std::floor(25 * (level * 0.3));
  const char sign = advantage[row][column];
  return sign == '+' ? size : sign == '-' ? -size : 0;
}

bool hasLostTo(double species, const Monster& own) {
  constexpr double wiser = 1.1;  // times as strong as when it lost; with less, many lose again
  return strength(own.EvoStage, own.level) <= wiser * global.LostAt[int(species)];
}

double cost(const Monster& own, const Monster& foe) { return foe.maxhp / blow(own, foe) * blow(foe, own) / own.maxhp; }

double Monster::*mainPower(const Monster& one) {
  const auto attacks = attacksOf(one);
  const auto with = [&attacks](Strike::Kind kind) { return std::ranges::count(attacks, kind) > 0; };
  return with(Strike::shot) || with(Strike::ground) ? &Monster::spatk : with(Strike::blow) ? &Monster::atk : nullptr;
}

void obj_Battle_CTRL::create() {
  depth = beforeThePlace;
  global.Terrain = 0;
  for (Side& side : global.side) {
    side.Player_COMBO = side.Special = side.Crit = side.IsBlocking = side.ActivateSpecial = 0;
    side.CanCrit = side.CanDecStats = 1;
    side.Block = 100;
    side.AtkEXTRA = side.SpAtkEXTRA = side.DefEXTRA = side.SpDefEXTRA = 0;
  }
  global.Win = 0;
  health = active().hp / active().maxhp;
  takeIdentity();
  global.side[0].WhoIsPlayer = active().zuvo;
  global.side[1].WhoIsPlayer = global.opponent.zuvo;
  reckonStats();
  alarm[reckon] = 3;
  alarm[identity] = 2;
  if (global.MonsterCardLv >= 1 || global.IsGlitch == 1) alarm[multiply] = 3;

  for (double& drop : global.DropID) drop = 0;
  for (double& pause : global.TimerAtk) pause = 0;
  global.DropAmount = global.HasDataDropped = global.HasDataCollected = 0;
  const Monster& foe = global.opponent;
  const bool secretGuest = foe.zuvo == 632 && global.bios[245] < 2 && global.MapUnlocked[2] == 0;
  global.CanDropData = foe.EvoStage == Stage::mega || foe.EvoStage == Stage::ultra || secretGuest ? 0 : 1;
  if (has(Skill::itemGetter)) global.DropExtra += 25;
  if (has(Skill::dataCollector)) global.DropDATAExtra += 40;
  if (has(Skill::dropMaster)) global.DropExtra += 30, global.DropDATAExtra += 50;
}

void obj_Battle_CTRL::ring(int clock) {
  switch (clock) {
    case reckon:
      reckonStats();
      for (obj_Abilities& stats : all<obj_Abilities>()) stats.take();
      break;
    case identity: takeIdentity(); break;
    case multiply: multiplyOpponent(); break;
    default: break;
  }
}

void obj_Battle_CTRL::formChanged() {
  constexpr double breath = 10;
  alarm[reckon] = 1;
  for (obj_Abilities& ability : all<obj_Abilities>()) ability.alarm[obj_Abilities::start] = breath;
}

void obj_Battle_CTRL::takeIdentity() {
  for (const BattleSide own : {playerSide, opponentSide}) {
    own->BtlFamily = own.monster().family;
    own->BtlAtt = own.monster().atribute;
    own->BtlElem = own.monster().ElemAttribute;
  }
}

void obj_Battle_CTRL::reckonStats() {
  for (const BattleSide own : {playerSide, opponentSide}) {
    const BattleSide foe = own.foe();
    const Monster& monster = own.monster();
    own->AtrDmgMod = attributeFactor(own->BtlAtt, foe->BtlAtt);
    own->ElemAtrDmgMod = elementBonus(own->BtlElem, foe->BtlElem, monster.level);
    own->BtlAtk = monster.atk * own->AtrDmgMod + own->ElemAtrDmgMod;
    own->BtlSpAtk = monster.spatk * own->AtrDmgMod + own->ElemAtrDmgMod;
    const double injuries = std::floor(monster.machucado * (monster.level * 0.5));
    own->BtlDef = monster.def - injuries;
    own->BtlSpDef = monster.spdef - injuries;
  }
  Monster& foe = global.opponent;
  foe.hp = foe.maxhp - global.OW_dmg * foe.maxhp;
}

// Monsters called by a card, and glitches, have many times the strength to stay on their feet.
void obj_Battle_CTRL::multiplyOpponent() {
  Monster& foe = global.opponent;
  if (global.MonsterCardLv >= 1) {
    foe.hp = foe.maxhp *= healthByCard;
    global.OW_dmg = 0;
    return;
  }
  foe.hp = foe.maxhp *= healthOfAGlitch;
  opponentSide->BtlFamily = randomWhole(0, 9);
  opponentSide->BtlAtt = randomWhole(0, 4);
  opponentSide->BtlElem = randomWhole(0, 10);
  alarm[reckon] = 1;
}

void obj_Battle_CTRL::step() {
  glow();
  darken();
  judge();
}

void obj_Battle_CTRL::glow() {
  for (const BattleSide own : {playerSide, opponentSide}) {
    Fighter* fighter = own.fighter();
    if (own->ActivateSpecial != 1 || !fighter) continue;
    if (!effectExists("obj_Ultimate_FX")) effect("obj_Ultimate_FX", *fighter);
    if (fighter->acao != Fighter::special) playerSide->ActivateSpecial = opponentSide->ActivateSpecial = 0;
  }
}

// A special move takes the light from the place, so that its glow is seen before any backdrop.
void obj_Battle_CTRL::darken() {
  constexpr double darkest = 0.65, dawn = 0.13;
  dusk = specialRuns() ? darkest : std::max(0., dusk - dawn);
}

void obj_Battle_CTRL::draw(Canvas& canvas) {
  constexpr Colour night = 0xff0c0a26;
  const View& shown = view();
  canvas.rectangle({shown.x, shown.y, shown.x + shown.width, shown.y + shown.height}, night, dusk);
}

// Who fell once has lost, whatever heals them afterwards; when both fall, the player has lost.
void obj_Battle_CTRL::judge() {
  if (global.opponent.hp <= 0 && !playerFell) global.Win = 1;
  if (active().hp <= 0) playerFell = true, global.Win = 0;
  if ((active().hp > 0 && global.opponent.hp > 0) || battleOver()) return;
  if (playerFell) learn();
  spawn<obj_Battle_Finish>(room().width / 2, 126.);
  global.OW_dmg = 0;
}

// A defeat that was to be expected, of somebody half dead perhaps, tells nothing of easier opponents.
void obj_Battle_CTRL::learn() const {
  if (cost(active(), global.opponent) >= health) return;
  double& lost = global.LostAt[int(global.opponent.zuvo)];
  lost = std::max(lost, strength(active().EvoStage, active().level));
}
