// Who the player meets: complete opponents from a species and a level.
#include "battle/battle.h"
#include "core/state.h"
#include "core/transition.h"
#include "tables/rooms.h"
#include "tables/species.h"

namespace {

void takeIdentity(double code, int level) {
  Monster& foe = global.opponent;
  const Species& kind = species(code);
  foe = Monster();
  foe.machucado = foe.Bored = 0;
  foe.zuvo = code;
  foe.OGName = kind.name;
  foe.EvoStage = kind.stage;
  foe.family = kind.family;
  foe.atribute = kind.attribute;
  foe.ElemAttribute = kind.element;
  foe.level = level;
}

}  // namespace

void opponent_stats_list(double code) {
  Monster& foe = global.opponent;
  if (const BaseStats* base = opponentStats(code)) {
    foe.maxhpBASE = base->hp, foe.atkBASE = base->atk, foe.spatkBASE = base->spatk;
    foe.defBASE = base->def, foe.spdefBASE = base->spdef, foe.spirit = base->spirit;
  }
  for (double* value : {&foe.hpIV, &foe.atkIV, &foe.spatkIV, &foe.defIV, &foe.spdefIV}) *value = randomWhole(0, 30);
}

void challenge_opponent_stats(double code, int level) {
  takeIdentity(code, level);
  opponent_stats_list(code);
  Monster& foe = global.opponent;
  for (double* value : {&foe.hpIV, &foe.atkIV, &foe.spatkIV, &foe.defIV, &foe.spdefIV}) *value = 15;
  for (double* value : {&foe.hpTRAIN, &foe.atkTRAIN, &foe.spatkTRAIN, &foe.defTRAIN, &foe.spdefTRAIN})
    *value = level * 5;
  foe.spiritTRAIN = 10;
  foe.computeStats();
  foe.hp = foe.maxhp;
}

void startBattle(double code, int level, int returnRoom) {
  takeIdentity(code, level);
  global.SpBattleXPBoost = 1;
  global.MonsterCardLv = global.IsGlitch = global.OW_dmg = 0;
  global.PreviousRoom = returnRoom;
  global.BattleMusic = randomWhole(321, 325);
  global.BattleBG = pick({62, 64, 66, 68, 70, 73, 77, 79, 81, 91, 96, 98});  // any place under the sky
  RoomTransition(4, battleRoom);
}
