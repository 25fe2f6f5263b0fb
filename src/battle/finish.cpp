#include "battle/finish.h"

#include <algorithm>
#include <array>
#include <numeric>

#include "art/art.h"
#include "battle/fight.h"
#include "battle/fighters/fighter.h"
#include "battle/pickups.h"
#include "record/skills.h"
#include "screen/sound.h"
#include "screen/transition.h"
#include "tables/items.h"

namespace {

constexpr int mostDrops = 16;
constexpr double behindTheFighters = 90000;

// What a beaten opponent may leave in an ordinary battle, by its level, stage or species. All rows share one roll.
struct SpecialDrop {
  double chance;  // of a hundred
  int item;
  int fromLevel = 0, belowLevel = 1000;
  int stage = 0;                 // 0 any
  std::array<int, 3> species{};  // none: any

  bool fits(const Monster& foe) const {
    const bool one = species[0] == 0 || std::ranges::find(species, int(foe.zuvo)) != species.end();
    return one && foe.level >= fromLevel && foe.level < belowLevel && (stage == 0 || foe.EvoStage == stage);
  }
};
constexpr SpecialDrop byLevel(double chance, int item, int from, int below) { return {chance, item, from, below}; }
constexpr SpecialDrop byStage(double chance, int item, int stage) { return {chance, item, 0, 1000, stage}; }
constexpr SpecialDrop from(std::array<int, 3> species, double chance, int item) {
  return {chance, item, 0, 1000, 0, species};
}
constexpr SpecialDrop specialDropTable[] = {
    byLevel(14, 334, 20, 30), byLevel(12, 335, 30, 40),
    byLevel(10, 336, 40, 50), byLevel(8, 337, 50, 1000),
    byStage(40, 1, 2),        byStage(25, 447, 8),
    from({28}, 25, 83),       from({21}, 10, 84),
    from({209}, 5, 206),      from({49}, 5, 391),
    from({67}, 5, 398),       from({51, 607}, 5, 402),
    from({588}, 1, 408),      from({56, 419}, 5, 32),
    from({420}, 5, 33),       from({5, 34, 35}, 3, 411),
    from({570}, 15, 412),     from({31}, 25, 414),
    from({242, 39}, 10, 415), from({44}, 2, 416),
    from({46}, 1, 417),       from({50}, 3, 418),
    from({95, 113}, 5, 419),  from({53}, 10, 420),
    from({246}, 15, 421),     from({231, 252, 260}, 10, 422),
    from({230}, 20, 423),     from({33, 59, 440}, 50, 272),
};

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

double average(const std::vector<int>& values) {
  return std::accumulate(values.begin(), values.end(), 0.) / double(values.size());
}

}  // namespace

Spoils spoilsOf(const Monster& foe) {
  constexpr double blows = 0.2;  // fights in which one of them knocks something out
  Spoils all;
  const std::vector<int> loose = knockedOut(foe.family);
  for (const int item : loose) all[item] += blows / double(loose.size());
  for (const SpecialDrop& row : specialDropTable)
    if (row.fits(foe)) all[row.item] += row.chance / 100;
  if (all.contains(Item::blueDiamante)) all[Item::greenMalachite] = all[Item::blueDiamante];  // it may be either
  return all;
}

Spoils spoilsOfCard(int level) {
  const CardReward& reward = cardReward(level);
  Spoils all = {{reward.egg, average(reward.eggs)}};
  double from = 0;
  for (const Band& band : reward.bands) {
    for (const int item : band.items)
      all[item] += average(reward.handful) * (band.upTo - from) / 100 / double(band.items.size());
    from = band.upTo;
  }
  return all;
}

bool battleOver() { return exists<obj_Battle_Finish>() || exists<BattleResult>(); }

void calmFighters() {
  for (Side& side : global.side)
    side.ActivateSpecial = side.BtlAtkCOND = side.BtlSpAtkCOND = side.BtlExtraCOND = side.AtkEXTRA = side.SpAtkEXTRA =
        side.Heavier = side.Crit = 0;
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
  for (const auto value : Monster::trained) foe.*value = 0;
  foe.spiritTRAIN = foe.AtkFX = foe.SpAtkFX = 0;
}

void obj_Battle_Finish::create() {
  onScreen = true;
  depth = behindTheFighters;
  sprite = &art::sprite("spr_Battle_Finish");
  image_speed = 0.5;
  alarm[0] = 40;
  stopMusic();
  PlaySoundFX("snd_Battle_Finish");
  clearBattleValues();
  if (global.Win == 1) specialDrops();
  glitchBounty();
}

// The tower's music goes on from wave to wave.
void obj_Battle_Finish::stopMusic() const {
  const bool towerGoesOn = global.isInfinityMode == 1 && global.Win == 1 && global.NextPrize + 1 < global.WavesTilPrize;
  if (!towerGoesOn && global.BattleMusic >= 0) loudspeaker().stop(int(global.BattleMusic));
}

void obj_Battle_Finish::specialDrops() {
  const Monster& foe = global.opponent;
  const bool ordinary = global.SpBattleXPBoost == 1;
  SpDrop = random(0, 100);
  if (ordinary && global.DropAmount < mostDrops)
    for (const SpecialDrop& row : specialDropTable) {
      if (!row.fits(foe) || SpDrop >= row.chance + tier(Skill::looter) * 5) continue;
      dropItem(row.item == Item::blueDiamante ? pick({Item::blueDiamante, Item::greenMalachite}) : row.item);
      PlaySoundFX("snd_ItemDrop");
    }
  const int card = int(global.MonsterCardLv);
  if (card >= 1 && card <= 4 && global.DropAmount < mostDrops) dropCardReward(cardReward(card));

  if (has(Skill::dataExtractor) && global.CanDropData == 1 && global.HasDataDropped == 0 && ordinary &&
      pick({1, 2, 3, 4}) == 2)
    if (const Fighter* fighter = opponentSide.fighter()) spawn<obj_Data_Drop>(fighter->x, fighter->y - 25);

  if (global.IsInChallenge == 1 && global.DesIniCount == 1) {
    PlaySoundFX("snd_ItemDrop");
    dropItem(Item::resetCoin);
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
  if (Fase == 3) return;
  image_index = folding;
  image_yscale -= 0.2;
  if (image_yscale > 0) return;
  Fase = 3;
  visible = false;
  handOver();
}

// Right under the bars, where it is read over the head of the winner.
void obj_Battle_Finish::draw(Canvas& canvas) {
  constexpr double underTheBars = 74;
  canvas.draw(*sprite, int(image_index), x, underTheBars, {.yscale = image_yscale});
}

void obj_Battle_Finish::handOver() {
  if (!endFight()) spawn<obj_Win_Lose_HUD>(90, 67);
}
