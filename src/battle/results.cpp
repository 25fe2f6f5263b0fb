// The result screen: what the battle brought, counted out line by line.
#include "art/art.h"
#include "art/interface/panels.h"
#include "battle/battle.h"
#include "battle/fighters/fighter.h"
#include "battle/finish.h"
#include "battle/pickups.h"
#include "record/growth.h"
#include "record/items.h"
#include "record/skills.h"
#include "screen/controls.h"
#include "screen/effects.h"
#include "screen/pieces.h"
#include "screen/sound.h"
#include "screen/text.h"
#include "screen/transition.h"
#include "tables/species.h"

namespace {

constexpr int panelWidth = 154, prizesWidth = 116, prizesAcross = 4, prizesPitch = 25;
constexpr double panelTop = 52, margin = 10, apart = 4;
constexpr double halfABody = 49;  // so far towards the middle does a winner reach who looks away from it
// So far past the middle of the screen do both panels reach, side by side.
constexpr double overMiddle = margin + panelWidth + apart + prizesWidth - screenWidth / 2;

bool lootLies() { return exists<Loot>(); }

std::string amount(char sign, double value) { return sign + grouped(value); }

}  // namespace

void (*lastWord)(Instance&, int, bool) = [](Instance&, int, bool) {};

bool richLeader() {
  constexpr double rich = 40;
  return global.LeaderSkill_01 == rich || global.LeaderSkill_02 == rich || global.LeaderSkill_03 == rich;
}

void BattleResult::create() {
  onScreen = true;
  depth = -200;  // what still lies about is in front of it and can be picked up
  won = global.Win == 1;
  // The winner stays in sight: if its face would be behind the prizes, it stands between the two panels.
  const Fighter* winner = (won ? playerSide : opponentSide).fighter();
  const double fromMiddle = winner ? winner->x - screenWidth / 2 : screenWidth;
  const bool right = fromMiddle < 0;
  const auto atEdge = [](bool right, double width) { return right ? screenWidth - margin - width : margin; };
  x = atEdge(right, panelWidth);
  prizesX = right ? x - apart - prizesWidth : x + panelWidth + apart;
  const bool looksIn = winner && (winner->lado > 0) == right;
  const double face = looksIn ? winner->sprite->width - winner->sprite->originX : halfABody;
  if (std::abs(fromMiddle) < face + overMiddle) prizesX = atEdge(!right, prizesWidth);
  y = panelTop;
  won ? reckonWin() : reckonLoss();
  if (global.IsUnlockMapBattle == 1) lastWord(*this, int(global.WhichMapIsBeingUnlocked), won);
  Draw_Xp = GivenXP;
  Draw_PlayerXp = PlayerGivenXP;
  rollInjury();
  PlayMusic(won ? "BGM_Win" : "BGM_Lose");
  constexpr double stages[] = {25, 40, 55, 70};
  for (int i = 0; i < 4; i++) alarm[i] = stages[i];
}

void obj_Win_Lose_HUD::reckonWin() {
  Monster& monster = active();
  const Monster& foe = global.opponent;
  const double kind = global.SpBattleXPBoost;
  WonBits = std::floor(within(std::floor(foe.level * 50 * global.side[1].AtrDmgMod * kind), 5, 999999999) *
                       (tier(Skill::savings) + 1) * (richLeader() ? 1.3 : 1));
  const double booster = kind == 1 ? global.XpBooster : 1;
  GivenXP = within(
      std::floor((foe.level * (15 + monster.Revert / 15) + (foe.level - monster.level) * 1.6 + foe.EvoStage * 3) *
                 kind) *
          booster,
      5, 999999999);
  PlayerGivenXP = std::floor(GivenXP / 4);

  monster.Pacience = monster.MaxPacience;
  monster.Friendship += 0.3;
  monster.fome += std::floor(monster.EvoStage * 2 / (has(Skill::calorieSaver) ? 2 : 1));
  monster.TotalBattles++;
  monster.vitoria++;
  monster.Energy += std::floor(random(2, 7) + tier(Skill::energyEfficiency) * 10);
  monster.familyExperience(int(foe.family)) += foe.level * (5 + monster.Revert / 15);
  global.EnemiesDefeated++;
  if (global.bios[foe.zuvo] == 0) global.bios[foe.zuvo] = 1;
  if (global.NPC_battle_stage == 1) global.NPC_battle_stage = 2;
  if (global.IsUnlockMapBattle == 1) global.MapUnlocked[int(global.WhichMapIsBeingUnlocked)] = 1;
}

void obj_Win_Lose_HUD::reckonLoss() {
  Monster& monster = active();
  WonBits = monster.level * 7;
  GivenXP = monster.level * 3;
  monster.Pacience += std::floor(monster.MaxPacience / 2);
  monster.Friendship--;
  monster.fome += std::floor(monster.EvoStage * 4 / (has(Skill::calorieSaver) ? 2 : 1));
  monster.TotalBattles++;
  monster.derrota++;
  if (global.NPC_battle_stage == 1) global.NPC_battle_stage = 3;
}

// A lost or a hard-won battle may leave an injury; with every one the monster grows a little less lucky.
void obj_Win_Lose_HUD::rollInjury() const {
  Monster& monster = active();
  if (won && monster.hp > monster.maxhp * 0.2) return;
  if (random(0, monster.chanceToHurt) < 40) monster.machucado += pick({0, 1});
  monster.chanceToHurt = within(monster.chanceToHurt - 1, 10, 200);
}

void BattleResult::ring(int alarm) {
  constexpr int lastCell = 17, drops = 5;
  if (alarm < 4) Etapa = alarm + 1;
  if (alarm >= 3 && DrawItem < lastCell) DrawItem++, this->alarm[drops] = 3;
}

void BattleResult::step() {
  Monster& monster = active();
  calmFighters();
  monster.level = std::min(monster.level, highestLevel);
  global.PlayerLv = std::min(global.PlayerLv, highestLevel);
  if (Etapa > 0 && !std::exchange(moneyGiven, true)) won ? earn(WonBits) : void(pay(std::min(WonBits, global.Money)));
  if (Etapa >= 2) {
    flow(GivenXP, monster.xp, monster.level, won ? 1 : -1);
    if (won) flow(PlayerGivenXP, global.PlayerXp, global.PlayerLv, 1);
  }
  levelUps();
  const bool counted = won ? Etapa >= 4 && GivenXP == 0 && PlayerGivenXP == 0 : Etapa >= 2;
  CanLeave = counted && !lootLies();
}

// The way back saves the game.
void obj_Win_Lose_HUD::step() {
  BattleResult::step();
  if (auto* change = first<obj_Transition>(); change && change->canSave) change->CreateSaveIcon = true;
}

// A fifteenth of what is left moves in every frame, and the small rest at once.
void BattleResult::flow(double& left, double& xp, double level, double direction) {
  constexpr double rest = 5;
  if (left > 0 && direction > 0 && level >= highestLevel) left = 0;
  if (left <= 0) return;
  const auto move = [&](double part) { xp = std::max(0., xp + direction * part), left -= part; };
  if (left > rest) move(std::max(rest, std::floor(left / 15)));
  if (left <= rest) move(left);
}

void BattleResult::levelUps() {
  const auto light = [this](double height) {
    Effect& shine = effect("obj_birth_light", x + 126, height);
    shine.onScreen = true;
    shine.depth = depth - 1;
  };
  if (levelUp(active(), false)) light(y + 75);
  if (playerLevelUp()) light(y + 58);
}

void BattleResult::releaseAnywhere() { leave(); }
void BattleResult::keyUp(Key key) {
  if (key == Key::Space) leave();
}

// Wherever one taps, what still lies there is picked up first.
void BattleResult::leave() {
  if (blocked(talking | changingRoom)) return;
  if (CanLeave) return leaveArena();
  if (Etapa < 4) return;
  for (Loot& one : all<Loot>()) one.release();
}

void BattleResult::draw(Canvas& canvas) {
  const double bob = std::abs(std::sin(double(World::current().frames) * 0.12)) * 3;
  const art::Frame frame = won ? art::Frame::speech : art::Frame::plain;
  canvas.draw(art::panel(panelWidth, panelHeight, frame), x, y);
  write(canvas, x + 12, y + 8, won ? "VICTORY" : "DEFEAT",
        {.colour = won ? white : 0xff9eb4c5, .font = art::display()});
  drawAmounts(canvas);
  if (const int high = prizesHeight(); Etapa >= 4 && high > 0)
    canvas.draw(art::panel(prizesWidth, high, frame), prizesX, y), drawDrops(canvas);
  if (Etapa >= 4) drawNews(canvas, bob);
  if (CanLeave)
    write(canvas, x + panelWidth / 2, y + panelHeight - 18 + bob,
          device().touch ? "Tap to Continue..." : "Click to Continue...", {.align = atMiddle});
  else if (lootLies() && Etapa >= 4)
    write(canvas, x + panelWidth / 2, y + panelHeight - 18 + bob, "Collect all items before proceed!",
          {.colour = 0xff8fe06a, .align = atMiddle, .shadow = 0xff1f5741});
}

void BattleResult::drawAmounts(Canvas& canvas) const {
  const Monster& monster = active();
  const char sign = won ? '+' : '-';
  const Colour gain = won ? 0xff8fe06a : 0xffff8a70;
  const auto row = [&](double top, std::string_view name, double now, double most, const std::string& text) {
    name = fitting(art::text(), name, 124 - art::text().width(text));
    write(canvas, x + 12, y + top, name, {.colour = quiet});
    art::drawBar(canvas, x + 12, y + top + 10, 128, 5, share(now, most), art::BLUE);
    if (Etapa >= 2) write(canvas, x + 140, y + top, text, {.colour = gain, .align = atEnd});
  };
  write(canvas, x + 12, y + 28, "Bits", {.colour = quiet});
  if (Etapa >= 1) write(canvas, x + 140, y + 28, amount(sign, WonBits), {.colour = yellow, .align = atEnd});
  row(44, "Lv " + std::to_string(int(global.PlayerLv)) + " Kelvar", global.PlayerXp, global.PlayerXpMax,
      won ? amount('+', Draw_PlayerXp) : "");
  row(64, "Lv " + std::to_string(int(monster.level)) + " " + monster.shownName(), monster.xp, monster.Maxxp,
      amount(sign, Draw_Xp));
  const auto [family, experience] = familyReward();
  if (Etapa < 3 || !won || family == 0) return;
  canvas.draw(art::sprite("spr_Family"), family, x + 12, y + 88);
  write(canvas, x + 30, y + 90, familyName(family), {.colour = quiet});
  write(canvas, x + 140, y + 90, amount('+', experience), {.colour = gain, .align = atEnd});
}

void BattleResult::drawDrops(Canvas& canvas) const {
  for (int i = 0; i < DrawItem && i < 16 && global.DropID[i + 1] != 0; i++)
    drawItem(canvas, global.DropID[i + 1], prizesX + 20 + i % prizesAcross * prizesPitch,
             y + 20 + i / prizesAcross * prizesPitch, {.slot = 24});
}

int BattleResult::prizesHeight() const {
  int rows = 0;
  while (rows < 4 && global.DropID[rows * prizesAcross + 1] != 0) rows++;
  return rows == 0 ? 0 : rows * prizesPitch + 15;
}

obj_Win_Lose_HUD::FamilyReward obj_Win_Lose_HUD::familyReward() const {
  return {int(global.opponent.family), global.opponent.level * 5};
}

void obj_Win_Lose_HUD::drawNews(Canvas& canvas, double bob) const {
  if (global.HasDataCollected != 1) return;
  write(canvas, x + 12, y + 108 + bob, "Data Acquired!", {.colour = 0xff82ffff});
  canvas.draw(art::sprite("d" + std::to_string(int(global.opponent.zuvo)) + "_icon"), 0, x + 126, y + 112,
              {.xscale = -1});
}

void BattleResult::tell(const Tell& tell) const {
  tell("Etapa", Etapa);
  tell("CanLeave", CanLeave);
  tell("WonBits", WonBits);
  tell("Draw_Xp", Draw_Xp);
}
