#include "battle/battle.h"

#include <algorithm>

#include "art/art.h"
#include "battle/attacks/looks.h"
#include "battle/commands.h"
#include "battle/controller.h"
#include "battle/effects/conditions.h"
#include "battle/fields/fields.h"
#include "battle/fight.h"
#include "battle/fighters/fighter.h"
#include "battle/hud.h"
#include "battle/leaders/plugs.h"
#include "battle/pause.h"
#include "battle/traits/ability.h"
#include "battle/traits/held-things.h"
#include "screen/camera.h"
#include "screen/chrome.h"
#include "screen/effects.h"
#include "screen/scenery.h"
#include "screen/sound.h"
#include "screen/transition.h"
#include "tables/rooms.h"

namespace {

constexpr double ownPlace = 130, foePlace = 408;

// The music of the way here pauses; the jingle that led into the battle may finish, and a tower's tune goes on.
void startMusic() {
  const int jingle = audio::number("snd_World_Battle_Start"), menu = audio::number("BGM_BattleSelection_Screen");
  const int tune = int(global.BattleMusic);
  loudspeaker().pauseAll();
  if (loudspeaker().playing(jingle)) loudspeaker().resume(jingle);
  loudspeaker().stop(menu);
  PlaySoundFX("snd_Summon");
  if (loudspeaker().playing(tune))
    loudspeaker().resume(tune);
  else
    PlayMusic(tune);
}

// It rushes in on a special move; afterwards it stays with that fighter, at full view.
class BattleCamera : public obj_Camera {
 protected:
  void direct() override {
    constexpr double underTheBars = 60;  // so far above the middle of the near view a head may reach
    zoom = 1;
    for (const BattleSide own : {opponentSide, playerSide})
      if (Fighter* fighter = own.fighter(); fighter && own->ActivateSpecial == 1)
        follow(*fighter, std::min(fighter->sizeAdjust, underTheBars - fighter->spriteHeight() / 2)), zoom = 2;
    view().width = screenWidth / zoom;
    view().height = screenHeight / zoom;
  }
};

void placeArena() {
  const int place = int(global.BattleBG);
  const bool clouded = art::hasClouds(place);
  if (clouded) {
    spawn<Backdrop>(0, 0, art::background(place, art::Part::sky));
    spawn<Backdrop>(0, 0, art::background(place, art::Part::clouds)).hspeed = -0.4;
  }
  spawn<Backdrop>(0, 0, art::background(place, clouded ? art::Part::land : art::Part::whole));
}

// The order is that of the steps of each frame, and exact rules rest on it.
void buildBattle() {
  spawn<obj_Top_Hud>();
  openFight();
  spawn<obj_Battle_CTRL>();
  spawn<obj_Terrain>();
  placeArena();
  placeFloorAndWalls();
  for (const auto command : {obj_Command_Button::jump, obj_Command_Button::melee, obj_Command_Button::ranged})
    spawn<obj_Command_Button>(0, 0, command);
  spawn<obj_BLOCK_button>();
  for (const int side : {0, 1}) spawn<SpecialTrigger>(0, 0, side);
  for (const int side : {0, 1}) spawn<obj_Abilities>(0, 0, side);
  Fighter& own = spawn<Fighter>(ownPlace, floorTop, 0);
  Fighter& foe = spawn<Fighter>(foePlace, floorTop, 1);
  placeConditionSlots();
  placeHeldThings();
  placeLeaders();
  spawn<obj_Battle_Countdown>();
  spawn<obj_Pause_Button>();
  spawn<BattleCamera>(screenWidth / 2, screenHeight / 2);
  effect("obj_summonFX", own);
  effect("obj_summonFX", foe);
  startMusic();
  keepGame();
}

}  // namespace

void addBattleRooms(World& world) {
  expectAbilities();
  expectHeldThings();
  expectAttackLooks();
  forgetFight();
  addRoom(world, battleRoom, buildBattle);
}

Fighter* BattleSide::fighter() const { return first<Fighter>(); }
