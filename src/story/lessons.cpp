#include "story/lessons.h"

#include "evolution/evolution.h"
#include "pet/care.h"
#include "pet/pet.h"
#include "pet/toys.h"
#include "record/state.h"
#include "screen/dialogue.h"
#include "screen/keyboard.h"
#include "screen/prompts.h"
#include "screen/sound.h"
#include "screen/transition.h"
#include "story/guide.h"
#include "story/intro.h"
#include "tables/items.h"
#include "tables/rooms.h"
#include "talk/talk.h"

namespace {

constexpr double middleX = screenWidth / 2, middleY = screenHeight / 2;
using enum Guide;

// ---- what a lesson waits for

bool always() { return true; }
bool open() { return !exists<obj_Transition>(); }
bool quiet() { return !shownLine(); }
bool talking() { return !quiet(); }
bool mayGo() { return quiet() && open(); }
bool ready() {
  const auto* guide = first<obj_TutorialYelsi>();
  return guide && guide->shown();
}
bool readyAndQuiet() { return ready() && quiet(); }

bool nameless() { return quiet() && !exists<obj_PlayerTypeName>(); }
bool mayType() {  // with a real keyboard, at once
  auto* field = first<obj_PlayerTypeName>();
  return field && !device().touch && field->ready() && !blocked(asking);
}
bool saidNo() { return global.YesNo == 1; }
bool hatched() { return active().zuvo >= 1; }
bool fed() { return active().fome <= 60; }
bool swept() { return !exists<obj_Coco>() && !exists<obj_vassoura>(); }
bool played() { return active().Bored <= 29; }
bool trained() { return global.Tutorial[gym] == Step::done && open(); }
bool mayEvolve() { return canEvolve(active()) && open(); }  // from level 2 on
bool evolved() { return global.Tutorial[evolution] == Step::done && open(); }

// ---- what it does

void askName() { spawn<obj_PlayerTypeName>(middleX, middleY); }
void beginTyping() { first<obj_PlayerTypeName>()->act(); }
void askRebirth() { askYesNo(keepRebirth); }
void stopAgeing() { global.YesNo = global.AgeEnabled = 0; }
void offerEggs() { spawn<obj_ChooseEgg_HUD>(33, 35); }
void showEgg() { spawn<obj_Chosen_Egg>(204, 259); }
void goHome() { RoomTransition(7, mainRoom); }

void holdEgg() { first<obj_Zuvo>()->alarm[obj_Zuvo::hatching] = 60; }  // until she has finished
void lookClosely() { global.CamMulti = 0.5; }
void lookFromAfar() { global.CamMulti = 1; }  // a partner walks on, its dropping stays behind
void makeHungry() { active().fome = 101; }
void makeFull() { active().Belly = 210; }
void makeBored() { active().Bored = 35; }
void turnAway() {  // from her feet
  auto* pet = first<obj_Zuvo>();
  if (gap(pet, first<obj_TutorialYelsi>()) < 15) pet->lado = -1;
}
void openTray() {
  for (obj_FoodBar& tray : all<obj_FoodBar>()) {
    if (!tray.Aberto) PlaySoundFX("snd_ZuvoPad_ON");
    tray.Aberto = true;
  }
}
void handOut(int tool) {
  global.Mitem[tool] = 1;
  openTray();
}
void openStats() {
  for (obj_FoodBar& tray : all<obj_FoodBar>()) tray.Aberto = false;  // she will stand there
  if (global.StatsAberto == 0) PlaySoundFX("snd_ZuvoPad_ON");
  global.StatsAberto = 1;
}
void goTraining() {
  global.BulkTraining = 0;
  RoomTransition(0, trainingSetup);
}
void finishTraining() { global.Tutorial[gym] = Step::finished[gym]; }
void goEvolving() { RoomTransition(0, evolutionRoom); }
void finishEvolving() { global.Tutorial[evolution] = Step::finished[evolution]; }

constexpr Lesson rows[] = {
    {intro, 0, ready, {.say = "greeting"}, 1},
    {intro, 1, nameless, {.first = askName}, stay},
    {intro, 1, mayType, {.first = beginTyping}, stay},
    {intro, Step::named, readyAndQuiet, {.say = "rebirth"}, 3},
    {intro, 3, quiet, {.first = askRebirth}, 3.5},
    {intro, 3.5, saidNo, {.first = stopAgeing}, 5},
    {intro, Step::rebirthKept, readyAndQuiet, {.say = "rebirth kept"}, 6},
    {intro, 5, readyAndQuiet, {.say = "rebirth declined"}, 6},
    {intro, 6, readyAndQuiet, {.say = "egg"}, stay},
    {intro, Step::choosingEgg, quiet, {.first = offerEggs}, 7.5},
    {intro, Step::eggChosen, quiet, {.first = showEgg, .say = "farewell"}, 9},
    {intro, 9, mayGo, {.first = goHome}, Step::finished[intro]},

    {home, 0, open, {.guide = comes}, 1},
    {home, 1, ready, {.say = "lodging"}, 2},
    {home, 2, talking, {.first = holdEgg}, stay},
    {home, 2, quiet, {.guide = leaves}, 2.1},
    {home, 2.1, hatched, {.first = lookClosely, .guide = comes}, 2.2},
    {home, 2.2, ready, {.say = "hatched"}, Step::hungry},
    {home, Step::hungry, quiet, {.first = makeHungry, .say = "hungry"}, 4},
    {home, 4, quiet, {.gift = {Item::smallMeat, 50}, .say = "feeding"}, 5},
    {home, 5, quiet, {.guide = leaves}, Step::feeding},
    {home, Step::feeding, fed, {.guide = comes}, 7},
    {home, 7, ready, {.say = "fed"}, 8},
    {home, 8, quiet, {.first = makeFull}, 8.5},
    {home, 8.5, always, {.first = turnAway}, stay},
    {home, 8.5, exists<obj_Coco>, {.first = lookFromAfar, .say = "dropping"}, 9},
    {home, 9, quiet, {.guide = leaves}, Step::cleaning},
    {home, Step::cleaning, swept, {.first = lookClosely, .guide = comes}, 11},
    {home, 11, ready, {.say = "clean"}, 12},
    {home, 12, quiet, {.first = openTray, .gift = {Item::bandage, 15}, .say = "medicine"}, 13},
    {home, 13, quiet, {.gift = {Item::medicine, 8}, .say = "healing"}, Step::bored},
    {home, Step::bored, quiet, {.first = makeBored, .say = "bored"}, 15},
    {home, 15, quiet, {.guide = leaves}, Step::playing},
    {home, Step::playing, played, {.guide = comes}, 17},
    {home, 17, ready, {.say = "played"}, Step::panel},
    {home, Step::panel, quiet, {.first = openStats, .say = "panel"}, stay},
    {home, Step::panelExplained, mayGo, {.first = goTraining}, Step::training},
    {home, Step::trained, trained, {.first = finishTraining, .guide = comes}, 22},
    {home, 22, ready, {.say = "trained"}, 23},
    {home, 23, quiet, {.first = openTray, .gift = {Item::protein, 5}, .say = "protein"}, 24},
    {home, 24, quiet, {.guide = leaves}, Step::growing},
    {home, Step::growing, mayEvolve, {.guide = comes}, 26},
    {home, 26, ready, {.say = "level 2"}, 27},
    {home, 27, mayGo, {.first = goEvolving}, Step::evolving},
    {home, Step::evolved, evolved, {.first = finishEvolving, .guide = comes}, 30},
    {home, 30, ready, {.say = "grown"}, Step::farewell},
    {home, Step::farewell, quiet, {.guide = leaves}, Step::finished[home]},

    {gym, 0, open, {.guide = comes}, 1},
    {gym, 1, ready, {.say = "gym"}, 2},
    {gym, 2, quiet, {.guide = leaves}, Step::practice},

    {evolution, 0, open, {.guide = comes}, 1},
    {evolution, 1, ready, {.say = "evolution"}, 2},
    {evolution, 2, quiet, {.guide = leaves}, Step::practice},

    {world, 0, open, {.guide = comes}, 1},
    {world, 1, ready, {.say = "world"}, 2},
    {world, 2, quiet, {.say = "hunting gear"}, 3},
    {world, 3, quiet, {.guide = leaves}, Step::finished[world]},
};

}  // namespace

std::span<const Lesson> lessons() { return rows; }

void prepareHandouts() {
  onLine("tray", [](Instance&) { openTray(); });
  onLine("broom", [](Instance&) { handOut(Item::broom); });
  onLine("ball", [](Instance&) { handOut(Item::ball); });
}
