// How one gets into a fight and out of it: who waits there, where, to which tune, and what it is worth.
#include "battle/fight.h"

#include "audio/audio.h"
#include "battle/side.h"
#include "screen/transition.h"
#include "tables/rooms.h"
#include "tables/species.h"

namespace {

Fight running;

std::string_view tuneFor(const Fight& fight) {
  if (fight.card > 0 || fight.glitch) return "BGM_BattleCard";
  if (fight.reward != 1) return pick({"BGM_Duel01", "BGM_Duel02", "BGM_Duel03", "BGM_Duel04"});
  if (fight.foe.EvoStage == Stage::noLevel) return "BGM_BattleMega";
  return pick({"BGM_Battle01", "BGM_Battle02", "BGM_Battle03", "BGM_Battle04", "BGM_Battle05"});
}

void book(const Fight& fight) {
  global.opponent = fight.foe;
  opponentSide->BtlExtraCOND = fight.condition;
  global.SpBattleXPBoost = fight.reward;
  global.OW_dmg = fight.alreadyHurt;
  global.MonsterCardLv = fight.card;
  global.IsGlitch = fight.glitch;
  global.IsUnlockMapBattle = fight.opensMap >= 0;
  global.WhichMapIsBeingUnlocked = fight.opensMap;
  if (fight.quest) global.NPC_battle_stage = 1;
  if (fight.place != 0) global.BattleBG = fight.place;
  global.BattleMusic = fight.tune != 0 ? fight.tune : audio::number(tuneFor(fight));
  global.PreviousRoom = fight.backTo;
}

Monster opponent(const Species& kind, double code, int level) {
  Monster foe;
  foe.machucado = foe.Bored = 0;
  foe.zuvo = code;
  foe.OGName = kind.name;
  foe.EvoStage = kind.stage;
  foe.family = kind.family;
  foe.atribute = kind.attribute;
  foe.ElemAttribute = kind.element;
  foe.level = level;
  for (const auto value : Monster::individual) foe.*value = 15;
  if (const BaseStats* base = opponentStats(code)) {
    foe.maxhpBASE = base->hp, foe.atkBASE = base->atk, foe.spatkBASE = base->spatk;
    foe.defBASE = base->def, foe.spdefBASE = base->spdef, foe.spirit = base->spirit;
  }
  return foe;
}

Monster ready(Monster foe) {
  foe.computeStats();
  foe.hp = foe.maxhp;
  return foe;
}

}  // namespace

Monster challenge_opponent_stats(double code, int level) {
  Monster foe = opponent(species(code), code, level);
  for (const auto value : Monster::trained) foe.*value = level * 5;
  foe.spiritTRAIN = 10;
  return ready(foe);
}

Monster wildOpponent(double code, int level) {
  Monster foe = opponent(species(code, Place::wild), code, level);
  for (const auto value : Monster::individual) foe.*value = randomWhole(0, 30);
  return ready(foe);
}

Monster expectedOpponent(double code, int level) { return ready(opponent(species(code, Place::wild), code, level)); }

bool startBattle(const Fight& fight) {
  if (exists<obj_Transition>()) return false;
  running = fight;
  if (running.backTo == 0) running.backTo = room().number;
  book(running);
  RoomTransition(4, battleRoom);
  return true;
}

void openFight() {
  if (!running.mode || !running.mode->opens) return;
  running.mode->opens(running);
  book(running);
}

bool endFight() { return running.mode && running.mode->ends && running.mode->ends(); }

void forgetFight() { running = {}; }

void nextFight() { World::current().go(battleRoom); }

void leaveArena() {
  global.IsInChallenge = global.MonsterCardLv = global.IsGlitch = global.IsUnlockMapBattle = 0;
  global.SpBattleXPBoost = 1;
  forgetFight();
  RoomTransition(2, int(global.PreviousRoom));
}
