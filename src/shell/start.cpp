#include "shell/start.h"

#include <utility>

#include "art/art.h"
#include "record/save.h"
#include "record/state.h"
#include "screen/chrome.h"
#include "screen/controls.h"
#include "screen/dialogue.h"
#include "screen/hand.h"
#include "screen/keyboard.h"
#include "screen/prompts.h"
#include "screen/scenery.h"
#include "screen/sound.h"
#include "screen/text.h"
#include "screen/toasts.h"
#include "screen/transition.h"
#include "tables/rooms.h"

namespace {

constexpr double titlePlace = 97;  // where the title stands once it has slid up

void buildMenuRoom() {
  constexpr double drift[] = {0, 0.06, 0.12, 0.22, 0.4};  // of the land's parts: the sky stands still
  for (int part = 0; part < int(std::size(drift)); part++) {
    auto& land = spawn<Backdrop>(0, 0, art::sprite("bg_MainMenu"));
    land.image_index = part, land.image_speed = 0;
    land.hspeed = -drift[part], land.depth -= part;
  }
  spawn<obj_Game_Title>(screenWidth / 2, 150);
  PlayMusic("BGM_Title");
}

}  // namespace

void addStartRooms(World& world) {
  addRoom(world, gameStart, [] {
    // A restart leaves nothing of the old game behind, no tune and no half-done change of room.
    loudspeaker().stopAll();
    for (obj_Transition& overlay : all<obj_Transition>()) overlay.destroy();
    for (obj_Save_Icon& saving : all<obj_Save_Icon>()) saving.destroy();
    gameStartDefaults();
    if (!exists<Hand>()) spawn<Hand>();
    awaitRestart(false);
    World::current().go(logoRoom);
  });
  addRoom(world, logoRoom, [] { spawn<obj_Hesk_Logo>(screenWidth / 2, screenHeight / 2); });
  addRoom(world, titleRoom, buildMenuRoom);
}

// ---- into the game and out of it

int LoadGame(int slot) {
  if (!readSave(slot)) return 0;
  RoomTransition(4, mainRoom);
  return 1;
}

bool restoreSnapshot() {
  if (!readSnapshot()) return false;
  World::current().forgetRooms();
  return World::current().go(mainRoom);
}

namespace {

// Would the game go on from here as the player left it?
bool worthSaving() {
  const int here = room().number;
  const auto* change = first<obj_Transition>();
  for (const int busy : {trainingRoom, rouletteRoom, battleRoom})
    if (here == busy || (change && change->target == busy)) return false;  // one has paid to go there
  if (here == mainRoom) return true;
  if (here >= logInVillageRoom) return autosaves() && !blocked(talking);
  const bool handFull = global.held.zuvo != -1 || input().pressed;
  return here > mainRoom && !handFull && !blocked(asking | modalPanel);
}

}  // namespace

bool mayClose() {
  if (restartPending() || !worthSaving()) return true;
  if (auto* keyboard = first<obj_Teclado_Virtual>()) keyboard->finish();
  return mayLeave();
}

// ---- the maker's logo

void obj_Hesk_Logo::create() {
  sprite = &art::sprite("spr_Halvesk_Logo");
  scr_LoadMusic(int(global.gameSaveSlot));
  image_alpha = 0;
  alarm[0] = 100;
}

void obj_Hesk_Logo::ring(int alarm) {
  if (alarm == 0) {
    sob = false;
    this->alarm[1] = 60;
  } else {
    World::current().go(titleRoom);
  }
}

void obj_Hesk_Logo::step() {
  imgAlpha = within(imgAlpha + (sob ? 0.02 : -0.02), 0, 1);
  image_alpha = imgAlpha;
}

void obj_Hesk_Logo::releaseAnywhere() { World::current().go(titleRoom); }

// ---- the title

void obj_Game_Title::create() {
  sprite = &art::sprite("spr_Game_Title");
  image_alpha = 0;
  alarm[0] = 18;
}

void obj_Game_Title::ring(int alarm) {
  if (alarm == 0) {
    pisc = !pisc;
    this->alarm[0] = pisc ? 6 : 18;
  } else if (Stage == waiting) {
    Stage = slidingUp;
  }
}

void obj_Game_Title::step() {
  image_alpha = std::min(1., image_alpha + 0.02);
  vspeed = 0;
  switch (Stage) {
    case fadingIn:
      if (!atLeast(image_alpha, 1)) break;
      Stage = waiting;
      alarm[1] = 45;
      break;
    case slidingUp: {
      const double left = gap(bounds(), {x, 90, x, 90});
      if (y > titlePlace)
        vspeed = -(2 + std::min(1., left));
      else
        Stage = awaitingClick;
      break;
    }
    default: break;
  }
  if (Stage >= awaitingClick) y = titlePlace;
}

void obj_Game_Title::releaseAnywhere() {
  if (Stage < awaitingClick) {
    Stage = awaitingClick;
  } else if (Stage == awaitingClick) {
    showMenu();
  }
}

void obj_Game_Title::showMenu() {
  const bool known = saveExists();
  // The first one is where the keys begin: whoever presses Enter without reading must not lose a game.
  if (known) spawn<obj_MainMenu_Buttons>(0, 210, obj_MainMenu_Buttons::continueGame);
  spawn<obj_MainMenu_Buttons>(0, known ? 177 : 193, obj_MainMenu_Buttons::newGame);
  if (snapshotExists()) spawn<obj_Emergency_Button>(screenWidth, 275);
  Stage = menu;
  alarm[1] = -1;
}

void obj_Game_Title::draw(Canvas& canvas) {
  drawSelf(canvas);
  if (Stage == awaitingClick && !pisc) {
    write(canvas, x, y + 137, device().touch ? "Tap to Continue..." : "Click to Continue...", {.align = atMiddle});
  }
  if (Stage == menu) {
    write(canvas, 404, 148, "V 1.0.2", {.align = atEnd});
  }
}

void obj_Game_Title::tell(const Tell& tell) const { tell("Stage", Stage); }

// ---- the main menu

void obj_MainMenu_Buttons::create() {
  sprite = &art::sprite("spr_MainMenu_Buttons");
  image_index = entry;
}

bool obj_MainMenu_Buttons::reachable() { return !blocked(changingRoom | asking); }

void obj_MainMenu_Buttons::press() {
  if (reachable()) ImClicked = true;
}

void obj_MainMenu_Buttons::pointerLeave() { ImClicked = false; }

void obj_MainMenu_Buttons::release() {
  if (!std::exchange(ImClicked, false)) return;
  PlaySoundFX("snd_Select");
  if (entry == newGame)
    saveExists() ? void(askYesNo(deleteForNewGame)) : RoomTransition(4, introRoom);
  else if (LoadGame(int(global.gameSaveSlot)) == 0)
    warn(Warning::loadFailed);
}

void obj_MainMenu_Buttons::draw(Canvas& canvas) {
  if (ImClicked) canvas.rectangle({x + 214, y + 7, x + 327, y + 17}, 0xffef0045);
  drawSelf(canvas);
}

// ---- the emergency button

void obj_Emergency_Button::create() { sprite = &art::sprite("spr_Emergency_Button"); }
void obj_Emergency_Button::press() { clicked = true; }
void obj_Emergency_Button::release() { clicked = false, charge = 0; }
void obj_Emergency_Button::pointerLeave() { release(); }

void obj_Emergency_Button::step() {
  constexpr int full = 67;
  if (clicked) charge = std::min(charge + 1, full);
  if (charge == full && snapshotExists()) {
    release();
    if (!restoreSnapshot()) warn(Warning::loadFailed);
  } else if (!snapshotExists()) {
    destroy();
  }
}

void obj_Emergency_Button::draw(Canvas& canvas) {
  canvas.rectangle({x - charge, y, x, y + 12}, white);
  drawSelf(canvas);
  if (clicked)  // there is still time to let go
    write(canvas, x - 6, y - 4, "Back to when you last came home:\nwhat came after is lost",
          {.align = atEnd, .upright = atEnd});
}

void obj_Emergency_Button::tell(const Tell& tell) const { tell("charge", charge); }
