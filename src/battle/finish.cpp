#include "battle/finish.h"

#include "art/art.h"
#include "battle/fighters/fighter.h"
#include "battle/pickups.h"
#include "core/sound.h"
#include "core/transition.h"

namespace {

constexpr int mostDrops = 16;

// What a beaten opponent may leave in an ordinary battle, by its level, stage or species. All rows share one roll.
struct SpecialDrop {
  double chance;  // of a hundred
  int item;
  bool (*fits)(const Monster&);
};
template <double Species>
bool is(const Monster& m) {
  return m.zuvo == Species;
}
template <double A, double B, double C = -1>
bool oneOf(const Monster& m) {
  return m.zuvo == A || m.zuvo == B || m.zuvo == C;
}
template <int From, int Below>
bool level(const Monster& m) {
  return m.level >= From && m.level < Below;
}
constexpr SpecialDrop specialDrops_[] = {
    {14, 334, level<20, 30>},
    {12, 335, level<30, 40>},
    {10, 336, level<40, 50>},
    {8, 337, level<50, 1000>},
    {40, 1, [](const Monster& m) { return m.EvoStage == 2; }},
    {25, 447, [](const Monster& m) { return m.EvoStage == 8; }},
    {25, 83, is<28>},
    {10, 84, is<21>},
    {5, 206, is<209>},
    {5, 391, is<49>},
    {5, 398, is<67>},
    {5, 402, oneOf<51, 607>},
    {1, 408, is<588>},
    {5, 32, oneOf<56, 419>},
    {5, 33, is<420>},
    {3, 411, oneOf<5, 34, 35>},
    {15, 412, is<570>},
    {25, 414, is<31>},
    {10, 415, oneOf<242, 39>},
    {2, 416, is<44>},
    {1, 417, is<46>},
    {3, 418, is<50>},
    {5, 419, oneOf<95, 113>},
    {10, 420, is<53>},
    {15, 421, is<246>},
    {10, 422, oneOf<231, 252, 260>},
    {20, 423, is<230>},
    {50, 272, oneOf<33, 59, 440>},
};
constexpr int blueDiamante = 84, greenMalachite = 85;

// What comes out of a monster that a card had called: some eggs, then a handful by luck.
struct Band {
  double upTo;  // of a roll below 100
  std::vector<int> items;
};
struct CardReward {
  int egg;
  std::vector<int> eggs, handful;  // how many: one of these
  std::vector<Band> bands;
};
const CardReward& cardReward(int level) {
  static const CardReward rewards[] = {
      {311,
       {1, 2, 3, 3},
       {6, 7, 8},
       {{55, {315, 26, 27, 333}}, {80, {335, 304, 5}}, {98, {5, 233, 234}}, {100, {205}}}},
      {312,
       {1, 2, 3, 3},
       {7, 8, 9},
       {{50, {315, 27, 28, 333}}, {75, {336, 305, 6, 7}}, {95, {7, 235, 236}}, {100, {205}}}},
      {313,
       {1, 2, 3, 3, 4},
       {7, 8, 9, 10},
       {{40, {324, 28, 29, 333}}, {67, {337, 306, 307, 7, 8}}, {85, {8, 237, 238}}, {95, {205}}, {100, {208}}}},
      {314,
       {2, 3, 3, 4},
       {8, 9, 10, 11},
       {{27, {324, 29, 333}}, {52, {337, 307, 308, 8}}, {71, {198, 199, 9}}, {86, {205}}, {98, {208}}, {100, {207}}}},
  };
  return rewards[level - 1];
}

int any(const std::vector<int>& values) { return values[std::size_t(randomWhole(0, int(values.size()) - 1))]; }

void dropCardReward(const CardReward& reward) {
  PlaySoundFX("snd_Multi_ItemDrop");
  for (int left = any(reward.eggs); left > 0 && global.DropAmount < mostDrops; left--) dropItem(reward.egg);
  for (int left = any(reward.handful); left > 0 && global.DropAmount < mostDrops; left--) {
    const double luck = random(0, 100);
    for (const Band& band : reward.bands) {
      if (luck > band.upTo) continue;
      dropItem(any(band.items));
      break;
    }
  }
}

}  // namespace

std::vector<std::function<bool()>> afterBattle;

bool battleOver() { return exists<obj_Battle_Finish>() || exists<obj_Win_Lose_HUD>(); }

void calmFighters() {
  for (Side& side : global.side)
    side.ActivateSpecial = side.BtlAtkCOND = side.BtlSpAtkCOND = side.BtlExtraCOND = side.AtkEXTRA = side.SpAtkEXTRA =
        side.Heavier = side.Crit = 0;
  for (Fighter& fighter : all<Fighter>()) fighter.image_blend = white;
}

void clearBattleValues() {
  calmFighters();
  global.DropExtra = global.DropDATAExtra = 0;
  for (Side& side : global.side) {
    side.Player_COMBO = side.FocusEnergy = side.AddStatusChance = side.AddStatusSpChance = side.KnockStrenght = 0;
    side.ConsimeFRUIT = side.DefEXTRA = side.SpDefEXTRA = side.IsBlocking = 0;
    side.TERR_Atk = side.TERR_SpAtk = side.TERR_Def = side.TERR_SpDef = 0;
    side.CanDecStats = 1;
  }
  Monster& foe = global.opponent;
  foe.hpTRAIN = foe.atkTRAIN = foe.spatkTRAIN = foe.defTRAIN = foe.spdefTRAIN = foe.spiritTRAIN = 0;
  foe.AtkFX = foe.SpAtkFX = 0;
}

void obj_Battle_Finish::create() {
  onScreen = true;
  depth = -2000;
  sprite = &art::sprite("spr_Battle_Finish");
  image_speed = 0.5;
  alarm[0] = 40;
  stopMusic();
  constexpr int finishSound = 233;
  PlaySoundFX(finishSound);
  clearBattleValues();
  if (global.Win == 1) specialDrops();
  glitchBounty();
}

// The tower's music goes on from wave to wave.
void obj_Battle_Finish::stopMusic() const {
  const bool towerGoesOn = global.isInfinityMode == 1 && active().hp > 0 && global.NextPrize + 1 < global.WavesTilPrize;
  if (!towerGoesOn && global.BattleMusic >= 0) loudspeaker().stop(int(global.BattleMusic));
}

void obj_Battle_Finish::specialDrops() {
  const Monster& foe = global.opponent;
  const bool ordinary = global.SpBattleXPBoost == 1;
  SpDrop = random(0, 100);
  if (ordinary && global.DropAmount < mostDrops)
    for (const SpecialDrop& row : specialDrops_) {
      if (!row.fits(foe) || SpDrop >= row.chance + global.KelvarSkill[10] * 5) continue;
      dropItem(row.item == blueDiamante ? pick({blueDiamante, greenMalachite}) : row.item);
      PlaySoundFX("snd_ItemDrop");
    }
  const int card = int(global.MonsterCardLv);
  if (card >= 1 && card <= 4 && global.DropAmount < mostDrops) dropCardReward(cardReward(card));

  if (global.KelvarSkill[13] == 1 && global.CanDropData == 1 && global.HasDataDropped == 0 && ordinary &&
      pick({1, 2, 3, 4}) == 2)
    if (const Fighter* fighter = opponentSide.fighter()) spawn<obj_Data_Drop>(fighter->x, fighter->y - 25);

  constexpr int resetCoin = 364;
  if (global.IsInChallenge == 1 && global.DesIniCount == 1) {
    PlaySoundFX("snd_ItemDrop");
    dropItem(resetCoin);
  }
  if (global.isInfinityMode == 1) global.EnemiesDefeated++;
}

void obj_Battle_Finish::glitchBounty() const {
  if (global.IsGlitch == 1 && global.Win == 1) {
    global.GlitchesDerrotados++;
    global.RecompensaGlitch += 2000 * global.opponent.EvoStage;
  }
  global.IsGlitch = 0;
}

void obj_Battle_Finish::step() {
  constexpr double lastMoving = 4, held = 5, folding = 6;
  calmFighters();
  if (Fase == 1) {
    if (image_speed > 0 && atLeast(image_index, lastMoving)) image_index = held, image_speed = 0;
    return;
  }
  image_index = folding;
  image_yscale -= 0.2;
  if (image_yscale > 0) return;
  handOver();
  destroy();
}

void obj_Battle_Finish::handOver() {
  for (const auto& takeOver : afterBattle)
    if (takeOver()) return;
  spawn<obj_Win_Lose_HUD>(90, 67);
}
