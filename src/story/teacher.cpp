#include "story/teacher.h"

#include "evolution/evolution.h"
#include "pet/pet.h"
#include "record/items.h"
#include "record/state.h"
#include "screen/chrome.h"
#include "screen/dialogue.h"
#include "screen/keyboard.h"
#include "screen/prompts.h"
#include "screen/toasts.h"
#include "story/guide.h"
#include "story/intro.h"
#include "story/lessons.h"
#include "tables/rooms.h"
#include "talk/answers.h"

namespace {

constexpr int rooms[sections] = {introRoom, mainRoom, trainingSetup, evolutionRoom, mapChoice};
constexpr double middleX = screenWidth / 2, middleY = screenHeight / 2;
// Beside what she is going to explain.
constexpr double herPlace[sections] = {guidePlace, guidePlace, guideAside, 470, guidePlace};
using enum Guide;

// Where the stats panel hangs, she could not be seen.
void bringGuide(int section) {
  if (room().number == mainRoom) global.StatsAberto = 0;
  const double place = herPlace[section];
  summonGuide().standAt(place, place < middleX ? -1 : 1);
}

void carryOut(const Deed& deed, int section, Instance& teacher) {
  if (deed.first) deed.first();
  give(deed.gift.item, deed.gift.count);
  if (deed.gift.count > 0) showPickup(deed.gift.item, deed.gift.count, middleX, middleY).onScreen = true;
  if (!deed.say.empty()) say(teacher, deed.say);
  if (deed.guide == comes) bringGuide(section);
  if (deed.guide == leaves) dismissGuide();
}

// Hunger and boredom exist only in the lessons that are about them, and nobody falls sick while the guide talks.
void holdNeeds() {
  const double step = global.Tutorial[home];
  Monster& partner = active();
  if (step < Step::hungry || step > Step::feeding) partner.fome = 0;
  if (step < Step::feeding) partner.fome = std::min(partner.fome, 101.);
  if (step < Step::bored || step > Step::playing) partner.Bored = 0;
  partner.doente = 0;  // protein brings it, and more medicine is not to be had yet
  for (obj_Zuvo& pet : all<obj_Zuvo>()) pet.alarm[obj_Zuvo::care] = pet.alarm[obj_Zuvo::mood] = -1;
}

// Whoever is spoken of must be seen: a partner that has strayed behind the guide comes out again, and stays in front.
void keepInSight() {
  if (!exists<obj_TutorialYelsi>()) return;
  constexpr double herSide = 290;
  for (obj_Zuvo& pet : all<obj_Zuvo>()) {
    const double place = (pet.x - view().x) * screenWidth / view().width;
    if (!pet.calm() || active().egg() || place < herSide - 15) continue;
    if (place > herSide) pet.lado = -1;
    pet.acao = pet.lado < 0 ? obj_Zuvo::walking : obj_Zuvo::idle;
  }
}

}  // namespace

void obj_Tutorial_CTRL::create() {
  section = int(std::ranges::find(rooms, room().number) - std::begin(rooms));
  if (global.Tutorial[home] == 0) {  // the newcomer sees the whole room first
    view() = {};
    global.CamMulti = 1;
  }
  resume();
}

// Whoever closed the game in the middle of a lesson goes on with the guide's last words.
void obj_Tutorial_CTRL::resume() {
  double& step = global.Tutorial[section];
  // Nobody may leave the evolution before the partner has evolved: without a card for it, the way there is too early.
  if (section == home && step > Step::growing && step <= Step::evolving && !canEvolve(active())) step = Step::growing;
  const Lesson* last = nullptr;
  for (const Lesson& lesson : lessons()) {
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
  if (global.Tutorial[section] >= Step::finished[section]) return destroy();
  interrupted ? takeUpAgain() : teach();
  if (section == home && global.Tutorial[home] < Step::finished[home]) holdNeeds(), keepInSight();
}

void obj_Tutorial_CTRL::takeUpAgain() {
  if (!blocked(changingRoom) && !exists<obj_TutorialYelsi>()) bringGuide(section);
  const auto* guide = first<obj_TutorialYelsi>();
  if (!guide || !guide->shown()) return;
  interrupted = false;
  if (!lastWords.empty()) say(*this, lastWords);
}

void obj_Tutorial_CTRL::teach() {
  double& step = global.Tutorial[section];
  for (const Lesson& lesson : lessons()) {
    if (lesson.section != section || lesson.step != step || !lesson.ready()) continue;
    if (lesson.next != stay) step = lesson.next;
    carryOut(lesson.deed, section, *this);
  }
}

namespace {

void teachHere() { spawn<obj_Tutorial_CTRL>(); }

// Where the guide sends her pupil, and how she goes on at home once he has done there what the room is for.
struct Errand {
  int room;
  Section lesson;
  double sent, done;  // steps at home
  std::string_view words;
  int lines;  // that say what is to be done
};
constexpr Errand errands[] = {{trainingSetup, gym, Step::training, Step::trained, "gym", 2},
                              {evolutionRoom, evolution, Step::evolving, Step::evolved, "evolution", 1}};

// None for whoever has come by himself: nobody waits for him at home.
const Errand* errand() {
  const auto found = std::ranges::find_if(
      errands, [](const Errand& one) { return one.room == room().number && one.sent == global.Tutorial[home]; });
  return found == std::end(errands) ? nullptr : &*found;
}

// The player began a training, or agreed to an evolution.
void hearOfDeed() {
  if (const Errand* sent = errand()) global.Tutorial[sent->lesson] = Step::done, global.Tutorial[home] = sent->done;
}

}  // namespace

void prepareLessons() {
  for (const Lesson& lesson : lessons())
    if (!lesson.deed.say.empty()) expectPassage(lesson.deed.say);
  expectPassages("egg", "0,1,2,3,4,5,6,7,8,9");
  placeLessons = teachHere;
  lessonDone = hearOfDeed;
  onAnswer(92, [](Instance&) { global.slot[1].zuvo = 0, global.Tutorial[intro] = Step::eggChosen; });
  onAnswer(93, [](Instance&) { global.Tutorial[intro] = Step::choosingEgg; });
  onAnswer(136, [](Instance& teacher) {
    global.Tutorial[home] = Step::panelExplained;
    if (global.AgeEnabled == 0) say(teacher, "panel ageless"_said);
    say(teacher, "panel explained further"_said);
  });
  onAnswer(137, [](Instance&) { global.Tutorial[home] = Step::panelExplained; });
  onYes(isThatYourName, [] {
    for (obj_PlayerTypeName& field : all<obj_PlayerTypeName>()) field.destroy();
    global.Tutorial[intro] = Step::named;
  });
  onYes(keepRebirth, [] {
    global.AgeEnabled = 1;
    global.Tutorial[intro] = Step::rebirthKept;
  });
  onYes(chooseThisEgg, takeChosenEgg);

  // Newcomers stay until they have done what the room is for, and hear once more what that is.
  obj_Back_Button::mayLeave = [] {
    const Errand* sent = errand();
    auto* teacher = first<obj_Tutorial_CTRL>();
    if (sent && teacher && !shownLine()) say(*teacher, sent->words, {.from = 2, .lines = sent->lines});
    return !sent || !teacher;
  };
}
