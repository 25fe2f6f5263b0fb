#include "challenges/chain.h"

#include "battle/battle.h"
#include "battle/effects/conditions.h"
#include "battle/fields/fields.h"
#include "battle/traits/trait.h"
#include "challenges/medals.h"
#include "record/skills.h"
#include "screen/text.h"
#include "tables/challenges.h"
#include "tables/rooms.h"

namespace {

// The first of a chain is met while all are still to beat.
const ChallengeOpponent* nextOpponent(const Challenge& chain) {
  const int count = int(chain.opponents.size()), left = int(global.DesIniCount);
  return left >= 1 && left <= count ? &chain.opponents[std::size_t(count - left)] : nullptr;
}

void bringOpponent(Fight& fight) {
  const Challenge& chain = *challenge(int(global.Desafio));
  if (const ChallengeOpponent* row = nextOpponent(chain)) fight.foe = opponentOf(*row);
  spawn<obj_Desafio_CTRL>();
}

bool goOn() {
  if (global.DesIniCount <= 1 || global.Win != 1) {
    spawn<obj_Win_Lose_CHALLENGE>(90, 67);
  } else {
    global.DesIniCount--;
    nextFight();
  }
  return true;
}

constexpr Mode chainMode{.opens = bringOpponent, .ends = goOn};

// Some challenges are won against an ailment as much as against their opponents.
enum Burden { ailingAttacks, burning, lovesick };
struct BurdenRow {
  int challenge;
  Burden burden;
};
constexpr BurdenRow burdens[] = {
    {32, ailingAttacks}, {80, ailingAttacks}, {81, ailingAttacks}, {119, burning}, {123, lovesick}};

// Neither abilities nor held things help against it.
void keepAiling(Ailment ailment) {
  if (playerSide->BtlExtraCOND == int(ailment)) return;
  inflict(playerSide, ConditionSlot::extraSlot, ailment);
  for (Bearer& one : all<Bearer>())
    if (one.owner == playerSide.number) one.CanCureStats = false;
}

// Others are fought where the opponent feels at home, whatever anybody does about it.
struct GroundRow {
  int challenge;
  Terrain field;
};
constexpr GroundRow grounds[] = {{16, Terrain::greenhouse}, {17, Terrain::stony},   {83, Terrain::sacred},
                                 {86, Terrain::darkness},   {91, Terrain::arid},    {92, Terrain::greenhouse},
                                 {115, Terrain::aquatic},   {117, Terrain::bestial}};

}  // namespace

Monster opponentOf(const ChallengeOpponent& row) {
  Monster foe = challenge_opponent_stats(row.species, row.level);
  foe.OGName = row.name;
  foe.EvoStage = row.stage;
  foe.family = row.family;
  foe.atribute = row.attribute;
  foe.ElemAttribute = row.element;
  return foe;
}

bool startChallenge(const Challenge& chain) {
  constexpr int arena = 103;
  if (!startBattle({.reward = 1.5, .place = arena, .mode = &chainMode})) return false;
  global.IsInChallenge = 1;
  global.Desafio = chain.id;
  global.DesMAXIniCount = global.DesIniCount = double(chain.opponents.size());
  global.DesReward = chain.reward;
  global.SpXpMultiplier = chain.times;
  global.HasSpXpReward = chain.pays;
  global.SpXpReward = chain.family;
  return true;
}

void obj_Desafio_CTRL::step() {
  if (battleOver()) return;
  for (const auto& [id, field] : grounds)
    if (id == global.Desafio) summon(field);
  for (const auto& [id, burden] : burdens) {
    if (id != global.Desafio) continue;
    if (burden == ailingAttacks)  // paralysis first, then poison, ice, fire
      global.opponent.AtkFX = global.opponent.SpAtkFX = global.DesIniCount;
    else
      keepAiling(burden == burning ? Ailment::burn : Ailment::love);
  }
}

// ---- the reckoning

void obj_Win_Lose_CHALLENGE::reckonWin() {
  Monster& monster = active();
  const Monster& foe = global.opponent;
  const double fights = global.DesMAXIniCount;
  WonBits = richLeader() ? std::floor(global.DesReward * 1.3) : global.DesReward;
  GivenXP = within(std::floor((foe.level * (10 + monster.Revert / 30) * fights + (foe.level - monster.level) * 5 +
                               (foe.EvoStage - monster.EvoStage) * 10) *
                              global.SpBattleXPBoost),
                   5, 999999999);
  PlayerGivenXP = std::floor(GivenXP / 4);

  monster.Pacience = monster.MaxPacience;
  monster.Friendship += fights / 2;
  monster.fome += std::floor(monster.EvoStage * 3 / (has(Skill::calorieSaver) ? 2 : 1));
  monster.Energy += std::floor(random(2, 7) + tier(Skill::energyEfficiency) * 10);
  monster.TotalBattles += fights;
  monster.vitoria += fights;
  const FamilyReward reward = familyReward();
  monster.familyExperience(reward.family) += reward.experience;
  global.EnemiesDefeated += fights;
  double& medal = global.medal[global.Desafio];
  giveMedal = medal == 0;
  medal = 1;
}

void obj_Win_Lose_CHALLENGE::reckonLoss() {
  Monster& monster = active();
  const double fights = global.DesMAXIniCount;
  WonBits = monster.level * 7 * fights;
  GivenXP = monster.level * 3 * fights;
  monster.Pacience = 0;
  monster.Friendship -= fights;
  monster.fome += std::floor(monster.EvoStage * 5 / (has(Skill::calorieSaver) ? 2 : 1));
  monster.TotalBattles += fights;
  monster.derrota += global.DesIniCount;
}

void obj_Win_Lose_CHALLENGE::rollInjury() const {
  if (won) return;
  Monster& monster = active();
  if (random(0, monster.chanceToHurt) < 60) monster.machucado += pick({1, 2});
  monster.chanceToHurt = within(monster.chanceToHurt - 1, 10, 200);
}

BattleResult::FamilyReward obj_Win_Lose_CHALLENGE::familyReward() const {
  if (global.HasSpXpReward != 1) return {};
  return {int(global.SpXpReward), global.opponent.level * global.SpXpMultiplier * global.DesMAXIniCount};
}

void obj_Win_Lose_CHALLENGE::drawNews(Canvas& canvas, double bob) const {
  if (!giveMedal) return;
  drawMedal(canvas, *challenge(int(global.Desafio)), prizesX + 58, y + 75, {.xscale = 2, .yscale = 2});
  write(canvas, x + 12, y + 108 + bob, "New Medal Unlocked!", {.colour = 0xff6bff5a, .shadow = 0xff109400});
}
