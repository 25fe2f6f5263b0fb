#include "art/art.h"
#include "hub/main-room.h"
#include "pet/pet.h"
#include "record/steps.h"
#include "screen/prompts.h"
#include "screen/sound.h"
#include "screen/toasts.h"
#include "screen/transition.h"
#include "tables/rooms.h"
#include "tables/species.h"

namespace {
constexpr double patience = 75;  // frames: a meal, and the joy over it
constexpr Colour notYet = 0xff7a7a8c;
}  // namespace

struct MainButtonRow {
  int face;
  double x;
  int room;
  double lesson;                       // from which on it works
  Warning (*refusal)(const Monster&);  // instead of the way
};

namespace {

Warning needsPartner(const Monster& monster) {
  return monster.EvoStage == Stage::egg ? Warning::noPartner : Warning::none;
}
Warning needsFighter(const Monster& monster) {
  return monster.EvoStage < Stage::babyII ? Warning::tooYoungToFight : Warning::none;
}
Warning needsRested(const Monster& monster) {
  if (monster.EvoStage == Stage::egg) return Warning::eggCannotTrain;
  return monster.Energy < 100 ? Warning::restFirst : Warning::none;
}

// The lessons open them one by one.
constexpr MainButtonRow mainButtons[] = {
    {5, 469, battleMenu, Step::farewell, needsFighter},    {0, 5, deviceMenu, Step::farewell, nullptr},
    {2, 70, trainingSetup, Step::training, needsRested},   {6, 135, itemMenu, Step::farewell, needsPartner},
    {3, 200, evolutionMenu, Step::farewell, needsPartner}, {4, 265, recordsMenu, Step::farewell, nullptr},
};
constexpr double buttonsTop = 248;

}  // namespace

void placeMainButtons() {
  for (const MainButtonRow& row : mainButtons) spawn<obj_MainButtons>(row.x, buttonsTop, row);
  if (global.Tutorial[home] >= Step::farewell)
    for (const auto face : {obj_Side_Buttons::saveNow, obj_Side_Buttons::closeUp, obj_Side_Buttons::wholeRoom})
      spawn<obj_Side_Buttons>(screenWidth, 30 + 16 * face, face);
  if (!device().touch) spawn<obj_CloseGame_Button>(screenWidth, 14);
}

// ---- the way to other screens

void WayOut::act() { alarm[0] = patience; }

void WayOut::step() {
  const auto* pet = first<obj_Zuvo>();
  if (!alarm.running(0) || !pet || !pet->mayLeave() || blocked(blockedBy)) return;
  alarm[0] = -1;
  leave();
}

void obj_MainButtons::create() {
  onScreen = true;
  depth = -200;
  sprite = &art::sprite("spr_MainButtons_ENG");
  image_index = row.face;
  blockedBy = guideThere | asking;
}

bool obj_MainButtons::ready() { return global.Tutorial[home] >= row.lesson; }

void obj_MainButtons::leave() {
  PlaySoundFX("snd_Click01");
  if (const Warning refusal = row.refusal ? row.refusal(active()) : Warning::none; refusal != Warning::none)
    return warn(refusal);
  if (row.room == trainingSetup) global.BulkTraining = 0;
  RoomTransition(0, row.room);
}

void obj_MainButtons::draw(Canvas& canvas) {
  if (blocked(talking)) return;  // only their upper rims would look out over the words
  canvas.draw(down() ? art::sprite("spr_MainButtons_SEL_ENG") : *sprite, row.face, x, y,
              {.blend = ready() ? white : notYet});
}

// ---- zoom and manual save

void obj_Side_Buttons::create() {
  onScreen = true;
  depth = -200;
  sprite = &art::sprite("spr_Side_Buttons");
  image_index = face;
  blockedBy = guideThere | asking;
}

void obj_Side_Buttons::step() {
  if (face == saveNow && global.ExtraVAR[Extra::autosaveOff] == 0) destroy();
}

void obj_Side_Buttons::release() {
  Control::release();
  PlaySoundFX("snd_Click04");
}

void obj_Side_Buttons::act() {
  if (global.StatsAberto == 1) return;
  if (face != saveNow)
    global.CamMulti = face == closeUp ? 0.5 : 1;
  else if (!exists<obj_Save_Icon>())
    spawn<obj_ForceSave_Icon>();
}

void obj_Side_Buttons::draw(Canvas& canvas) {
  const bool inUse = (face == closeUp && global.CamMulti == 0.5) || (face == wholeRoom && global.CamMulti == 1);
  canvas.draw(*sprite, face, ImClicked ? x + 1 : x, y, {.blend = inUse ? 0xff808080 : white});
}

// ---- the way out

void obj_CloseGame_Button::create() {
  onScreen = true;
  depth = -200;
  sprite = &art::sprite("spr_CloseGame_Button");
  weight = Weight::grave;
  blockedBy = guideThere | changingRoom | asking;
  look = sunk;
}

void obj_CloseGame_Button::pointerLeave() {
  Control::pointerLeave();
  image_index = 0;
}

// The open stats panel lies over it.
bool obj_CloseGame_Button::ready() { return global.StatsAberto != 1; }

void obj_CloseGame_Button::keyUp(Key key) {
  if (key == Key::Escape && !blocked(blockedBy)) leave();
}

void obj_CloseGame_Button::leave() {
  askYesNo(exitGame);
  PlaySoundFX("snd_Click01");
}
