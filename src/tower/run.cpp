#include "tower/run.h"

#include "audio/audio.h"
#include "battle/battle.h"
#include "battle/effects/conditions.h"
#include "record/state.h"
#include "screen/transition.h"
#include "tables/rooms.h"
#include "tower/table.h"

namespace {

constexpr int arena = 104;
constexpr int guests[] = {151, 152, 154, 153, 155, 156, 158, 159, 161, 162, 163, 164, 166, 167, 168, 170, 171,
                          172, 180, 181, 176, 182, 183, 184, 186, 187, 188, 189, 179, 191, 192, 194, 195, 197,
                          198, 199, 200, 201, 203, 160, 205, 206, 207, 208, 209, 210, 204, 262, 294, 296, 299,
                          300, 302, 330, 331, 333, 334, 335, 338, 340, 343, 345, 346, 347, 348, 342, 349, 354,
                          353, 355, 356, 358, 359, 360, 362, 370, 376, 378, 379, 380, 381, 545, 463, 399, 509,
                          539, 496, 403, 536, 541, 372, 488, 590, 591, 597, 643, 633, 623, 434, 406, 644};

// Half of them strike with an ailment.
double anyAilment() {
  constexpr Ailment ailments[] = {Ailment::burn,        Ailment::freeze,   Ailment::poison,
                                  Ailment::paralysis,   Ailment::dataLoss, Ailment::lowMemory,
                                  Ailment::waterblight, Ailment::sleep,    Ailment::malware};
  return randomWhole(0, 1) == 0 ? 0 : int(ailments[randomWhole(0, int(std::size(ailments)) - 1)]);
}

// A level more every twenty waves, harder armour every five.
Monster guest(int species, double waves) {
  constexpr int mostLevels = 15, hardest = 30;
  const int level = weakestGuest + std::min(mostLevels, int(waves) / 20);
  Monster foe = challenge_opponent_stats(species, level);
  if (species == 330) foe.EvoStage = 6;
  if (species == 541) foe.OGName = "Lemkoax";
  foe.hpIV = 30;
  foe.atkIV = foe.spatkIV = 0;
  foe.defIV = foe.spdefIV = std::min(hardest, int(waves) / 5);
  foe.hpTRAIN = 5 * level;
  foe.atkTRAIN = foe.spatkTRAIN = 2 * level;
  foe.defTRAIN = foe.spdefTRAIN = 4 * level;
  foe.AtkFX = anyAilment(), foe.SpAtkFX = anyAilment();
  foe.computeStats();
  foe.hp = foe.maxhp;
  return foe;
}

void bringGuest(Fight& fight) {
  fight.foe = guest(guests[randomWhole(0, int(std::size(guests)) - 1)], global.InfinityWaves);
}

bool goOn() {
  if (global.Win != 1) {
    placeTable();
    return true;
  }
  global.InfinityWaves++;
  if (++global.NextPrize < global.WavesTilPrize) {
    nextFight();
    return true;
  }
  constexpr int gate = 5;
  global.NextPrize = 0;
  RoomTransition(gate, towerRest);
  return true;
}

constexpr Mode towerMode{.opens = bringGuest, .ends = goOn};

bool climb() {
  return startBattle(
      {.reward = 1.5, .place = arena, .tune = int(global.BattleMusic), .backTo = endlessTower, .mode = &towerMode});
}

}  // namespace

int towerTune() { return audio::number(pick({"BGM_Tower01", "BGM_Tower02", "BGM_Tower03", "BGM_Tower04"})); }

bool beginRun() {
  if (!climb()) return false;
  global.isInfinityMode = 1;
  global.InfinityWaves = global.NextPrize = 0;
  return true;
}

bool continueRun() { return climb(); }

void endRun() {
  constexpr int whiteFade = 2;
  if (exists<obj_Transition>()) return;
  RoomTransition(whiteFade, endlessTower);
  global.isInfinityMode = global.InfinityWaves = 0;
  global.SpBattleXPBoost = 1;
}
