#include "story/lessons.h"

#include "art/interface/panels.h"
#include "core/chrome.h"
#include "core/dialogue.h"
#include "core/items.h"
#include "core/keyboard.h"
#include "core/prompts.h"
#include "core/sound.h"
#include "core/state.h"
#include "core/text.h"
#include "core/toasts.h"
#include "core/transition.h"
#include "pet/care.h"
#include "pet/pet.h"
#include "pet/toys.h"
#include "story/guide.h"
#include "story/intro.h"
#include "story/passages.h"
#include "story/story.h"

namespace {

enum { introRoom = 3, mainRoom = 4, evolutionRoom = 15, trainingSetup = 17, mapChoice = 30 };
enum Section { intro, home, gym, evolution, world, sections };
constexpr int rooms[sections] = {introRoom, mainRoom, trainingSetup, evolutionRoom, mapChoice};
constexpr double finished[sections] = {10, 32, 5, 5, 4};
constexpr double middleX = screenWidth / 2, middleY = screenHeight / 2;

// ---- what a lesson waits for

bool always() { return true; }
bool open() { return !exists<obj_Transition>(); }
bool quiet() { return !shownLine(); }
bool talks() { return !quiet(); }
bool mayGo() { return quiet() && open(); }
bool guideReady() {
  const auto* guide = first<obj_TutorialYelsi>();
  return guide && guide->shown();
}
bool guideWaits() { return guideReady() && quiet(); }
template <int boxes>
bool waitingAtMost() {
  int waiting = 0;
  for (const TalkBox& line : all<TalkBox>()) waiting += !line.shown();
  return waiting <= boxes;
}

// ---- what it does

struct Gift {
  int item = 0, count = 0;
};
enum Guide { stays, comes, comesAside, leaves, stepsAside };

struct Deed {
  void (*first)() = nullptr;
  Gift gift = {};
  std::string_view say = {};
  Guide guide = stays;
};

void openTray() {
  for (obj_FoodBar& tray : all<obj_FoodBar>()) {
    if (!tray.Aberto) PlaySoundFX("snd_ZuvoPad_ON");
    tray.Aberto = true;
  }
}
template <int tool>
void showTool() {
  global.Mitem[tool] = 1;
  openTray();
}
void openStats() {
  for (obj_FoodBar& tray : all<obj_FoodBar>()) tray.Aberto = false;  // she will stand there
  if (global.StatsAberto == 0) PlaySoundFX("snd_ZuvoPad_ON");
  global.StatsAberto = 1;
}
template <int room>
void leadTo() {
  global.BulkTraining = 0;
  RoomTransition(0, room);
}

constexpr double stay = -1;

struct Lesson {
  Section section;
  double step;
  bool (*ready)();
  Deed deed;
  double next;
};

const Lesson lessons[] = {
    {intro, 0, guideReady, {.say = "greeting"}, 1},
    {intro,
     1,
     [] { return quiet() && !exists<obj_PlayerTypeName>(); },
     {.first = [] { spawn<obj_PlayerTypeName>(middleX, middleY); }},
     stay},
    // With a real keyboard, one may type at once.
    {intro,
     1,
     [] {
       auto* field = first<obj_PlayerTypeName>();
       return field && !device().touch && field->ready() && !blocked(asking);
     },
     {.first = [] { first<obj_PlayerTypeName>()->act(); }},
     stay},
    {intro, 2, guideWaits, {.say = "rebirth"}, 3},
    {intro, 3, [] { return quiet() && !exists<obj_Warning_Yes_No>(); }, {.first = [] { askYesNo(keepRebirth); }}, 3.5},
    {intro, 3.5, [] { return global.YesNo == 1; }, {.first = [] { global.YesNo = global.AgeEnabled = 0; }}, 5},
    {intro, 4, guideWaits, {.say = "rebirth kept"}, 6},
    {intro, 5, guideWaits, {.say = "rebirth declined"}, 6},
    {intro, 6, guideWaits, {.say = "egg"}, stay},
    {intro, 7, quiet, {.first = [] { spawn<obj_ChooseEgg_HUD>(33, 35); }}, 7.5},
    {intro, 8, quiet, {.first = [] { spawn<obj_Chosen_Egg>(204, 259); }, .say = "farewell"}, 9},
    {intro, 9, mayGo, {.first = [] { RoomTransition(7, mainRoom); }}, 10},

    {home, 0, open, {.guide = comes}, 1},
    {home, 1, guideReady, {.say = "lodging"}, 2},
    // The egg waits until she has finished.
    {home, 2, talks, {.first = [] { first<obj_Zuvo>()->alarm[obj_Zuvo::hatching] = 60; }}, stay},
    {home, 2, quiet, {.guide = leaves}, 2.1},
    {home, 2.1, [] { return active().zuvo >= 1; }, {.guide = comes}, 2.2},
    {home, 2.2, guideReady, {.say = "hatched"}, 3},
    {home, 3, waitingAtMost<1>, {.first = openTray}, stay},
    {home, 3, quiet, {.first = [] { active().fome = 101; }, .say = "hungry"}, 4},
    {home, 4, quiet, {.gift = {Care::smallMeat, 50}, .say = "feeding"}, 5},
    {home, 5, quiet, {.guide = leaves}, 6},
    {home, 6, [] { return active().fome <= 60; }, {.guide = comes}, 7},
    {home, 7, guideReady, {.say = "fed"}, 8},
    {home, 8, quiet, {.first = [] { active().Belly = 210; }}, 8.5},
    {home,
     8.5,
     always,
     {.first =
          [] {
            auto* pet = first<obj_Zuvo>();
            if (gap(pet, first<obj_TutorialYelsi>()) < 15) pet->lado = -1;
          }},
     stay},
    {home, 8.5, exists<obj_Coco>, {.say = "dropping"}, 9},
    {home, 9, waitingAtMost<1>, {.first = showTool<Care::broom>}, stay},
    {home, 9, quiet, {.guide = leaves}, 10},
    {home, 10, [] { return !exists<obj_Coco>() && !exists<obj_vassoura>(); }, {.guide = comes}, 11},
    {home, 11, guideReady, {.say = "clean"}, 12},
    {home, 12, quiet, {.first = openTray, .gift = {Care::bandage, 15}, .say = "medicine"}, 13},
    {home, 13, quiet, {.gift = {Care::medicine, 8}, .say = "healing"}, 14},
    {home, 14, quiet, {.first = [] { active().Bored = 35; }, .say = "bored"}, 15},
    {home, 15, waitingAtMost<0>, {.first = showTool<Care::ball>}, stay},
    {home, 15, quiet, {.guide = leaves}, 16},
    {home, 16, [] { return active().Bored <= 29; }, {.guide = comes}, 17},
    {home, 17, guideReady, {.say = "played"}, 18},
    {home, 18, quiet, {.first = openStats, .say = "panel", .guide = stepsAside}, stay},
    {home, 19, mayGo, {.first = leadTo<trainingSetup>}, 20},
    {home,
     21,
     [] { return global.Tutorial[gym] == 4 && open(); },
     {.first = [] { global.Tutorial[gym] = 5; }, .guide = comes},
     22},
    {home, 22, guideReady, {.say = "trained"}, 23},
    {home, 23, quiet, {.first = openTray, .gift = {Care::protein, 5}, .say = "protein"}, 24},
    {home, 24, quiet, {.guide = leaves}, 25},
    {home, 25, [] { return active().level >= 2 && open(); }, {.guide = comes}, 26},
    {home, 26, guideReady, {.say = "level 2"}, 27},
    {home, 27, mayGo, {.first = leadTo<evolutionRoom>}, 28},
    {home,
     29,
     [] { return global.Tutorial[evolution] == 4 && open(); },
     {.first = [] { global.Tutorial[evolution] = 5; }, .guide = comes},
     30},
    {home, 30, guideReady, {.say = "grown"}, 31},
    {home, 31, quiet, {.guide = leaves}, 32},

    {gym, 0, open, {.guide = comesAside}, 1},
    {gym, 1, guideReady, {.say = "gym"}, 2},
    {gym, 2, quiet, {.guide = leaves}, 3},

    {evolution, 0, open, {.guide = comes}, 1},
    {evolution, 1, guideReady, {.say = "evolution"}, 2},
    {evolution, 2, quiet, {.guide = leaves}, 3},

    {world, 0, open, {.guide = comes}, 1},
    {world, 1, guideReady, {.say = "world"}, 2},
    {world, 2, quiet, {.say = "hunting gear", .guide = stepsAside}, 3},
    {world, 3, quiet, {.guide = leaves}, 4},
};

// Where the stats panel hangs, she could not be seen.
void bringGuide(bool aside = false) {
  if (room().number == mainRoom) global.StatsAberto = 0;
  auto& guide = summonGuide();
  if (aside) guide.standAt(guideAside, -1);
}

void carryOut(const Deed& deed, Instance& teacher) {
  if (deed.first) deed.first();
  for (int i = 0; i < deed.gift.count; i++) scr_itempick(deed.gift.item);
  if (deed.gift.count > 0) showPickup(deed.gift.item, deed.gift.count, middleX, middleY);
  if (!deed.say.empty()) say(teacher, "guide/" + std::string(deed.say));
  if (deed.guide == comes || deed.guide == comesAside) bringGuide(deed.guide == comesAside);
  if (deed.guide == leaves) dismissGuide();
  if (deed.guide == stepsAside)
    for (obj_TutorialYelsi& guide : all<obj_TutorialYelsi>()) guide.standAt(guideAside, -1);
}

// Hunger and boredom exist only in the lessons that are about them, and nobody falls sick while the guide talks.
void holdNeeds() {
  const double step = global.Tutorial[home];
  Monster& partner = active();
  if (step < 3 || step > 6) partner.fome = 0;
  if (step == 4 || step == 5) partner.fome = std::min(partner.fome, 101.);
  if (step < 14 || step > 16) partner.Bored = 0;
  for (obj_Zuvo& pet : all<obj_Zuvo>()) pet.alarm[obj_Zuvo::care] = pet.alarm[obj_Zuvo::mood] = -1;
}

}  // namespace

void obj_Tutorial_CTRL::create() {
  onScreen = true;
  depth = -320;
  section = int(std::ranges::find(rooms, room().number) - std::begin(rooms));
  if (global.Tutorial[home] == 0) {  // the newcomer sees the whole room first
    view() = {};
    global.CamMulti = 1;
  }
  // Whoever closed the game in the middle of a lesson goes on with the guide's last words.
  double& step = global.Tutorial[section];
  const Lesson* last = nullptr;
  for (const Lesson& lesson : lessons) {
    if (lesson.section != section || lesson.step > step) continue;
    const Guide guide = lesson.deed.guide;
    if (guide == comes || (guide == leaves && lesson.step < step)) {
      interrupted = guide == comes && lesson.step < step;
      last = nullptr;
    } else if (!lesson.deed.say.empty() && lesson.step < step) {
      last = &lesson;
    }
  }
  if (!interrupted || !last) return;
  if (last->next != stay) lastWords = last->deed.say;
  step = last->next == stay ? last->step : last->next;
}

void obj_Tutorial_CTRL::step() {
  if (global.Tutorial[section] >= finished[section]) return destroy();
  interrupted ? takeUpAgain() : teach();
  if (section == home && global.Tutorial[home] < finished[home]) holdNeeds();
}

void obj_Tutorial_CTRL::takeUpAgain() {
  if (open() && !exists<obj_TutorialYelsi>()) bringGuide();
  if (!guideReady()) return;
  interrupted = false;
  if (!lastWords.empty()) say(*this, "guide/" + std::string(lastWords));
}

void obj_Tutorial_CTRL::teach() {
  double& step = global.Tutorial[section];
  for (const Lesson& lesson : lessons) {
    if (lesson.section != section || lesson.step != step || !lesson.ready()) continue;
    if (lesson.next != stay) step = lesson.next;
    carryOut(lesson.deed, *this);
  }
}

// While she is away, a line tells what is to be done.
void obj_Tutorial_CTRL::draw(Canvas& canvas) {
  constexpr int width = 214, height = 22;
  double x = middleX, y = 12;
  std::string hint = std::to_string(int(global.Tutorial[home]));
  if (const auto* field = first<obj_PlayerTypeName>()) {
    hint = device().touch ? "name by touch" : "name";
    y = field->y + 36;
  } else if (section != home || exists<obj_TutorialYelsi>()) {
    return;
  }
  if (blocked(asking | keyboardOpen | changingRoom)) return;
  if (hint == "25" && active().Energy < 100) hint = "tired";
  const auto found = passages().find("guide/hint " + hint);
  if (found == passages().end()) return;
  canvas.draw(art::panel(width, height, art::Frame::speech), x - width / 2, y - height / 2);
  draw_set_format(art::text(), white, atMiddle, atMiddle);
  draw_text_shadow(canvas, x, y, spoken(found->second[0].text), white, black);
}

void placeLessons() { spawn<obj_Tutorial_CTRL>(); }

void lessonDone() {
  auto& steps = global.Tutorial;
  if (room().number == trainingSetup && steps[gym] == 3) steps[gym] = 4, steps[home] = 21;
  if (room().number == evolutionRoom && steps[evolution] == 3) {
    steps[evolution] = 4;
    if (steps[home] == 28) steps[home] = 29;
  }
}

void prepareAnswers() {
  onAnswer(92, [](Instance& teacher) {
    global.slot[1].zuvo = 0;
    global.Tutorial[intro] = 8;
    say(teacher, "guide/egg surprise");
  });
  onAnswer(93, [](Instance& teacher) {
    global.Tutorial[intro] = 7;
    say(teacher, "guide/egg choice");
  });
  onAnswer(136, [](Instance& teacher) {
    global.Tutorial[home] = 19;
    say(teacher, "guide/panel explained");
    if (global.AgeEnabled == 0) say(teacher, "guide/panel ageless");
    say(teacher, "guide/panel explained further");
  });
  onAnswer(137, [](Instance& teacher) {
    global.Tutorial[home] = 19;
    say(teacher, "guide/panel skipped");
  });
  onYes(isThatYourName, [] {
    for (obj_PlayerTypeName& field : all<obj_PlayerTypeName>()) field.destroy();
    global.Tutorial[intro] = 2;
  });
  onYes(keepRebirth, [] {
    global.AgeEnabled = 1;
    global.Tutorial[intro] = 4;
  });
  onYes(chooseThisEgg, takeChosenEgg);

  // Newcomers stay until they have done what the room is for, and hear once more what that is.
  obj_Back_Button::mayLeave = [] {
    const int here = room().number;
    const bool training = here == trainingSetup;
    if ((!training && here != evolutionRoom) || global.Tutorial[training ? gym : evolution] >= 4) return true;
    auto* teacher = first<obj_Tutorial_CTRL>();
    if (teacher && quiet()) say(*teacher, training ? "guide/gym" : "guide/evolution", 2, training ? 2 : 1);
    return !teacher;
  };
}
