#include "screen/prompts.h"

#include <map>

#include "art/art.h"
#include "art/interface/buttons.h"
#include "engine/files.h"
#include "record/save.h"
#include "record/state.h"
#include "screen/hand.h"
#include "screen/sound.h"
#include "screen/text.h"
#include "screen/toasts.h"
#include "screen/transition.h"
#include "tables/rooms.h"

namespace {

std::string textOf(Question question, const std::string& name) {
  switch (question) {
    case deleteForNewGame: return "Previous save data will be deleted. Do you wish to proceed?";
    case evolveNow: return "Proceed with this evolution?";
    case isThatYourName: return "Is \"" + name + "\" your name?";
    case keepRebirth:
      return "Would you like to keep the \"ReBorn\" mechanic?\n(You will NOT be able to change this option in the "
             "future)";
    case chooseThisEgg: return "Choose the \"" + name + "\"?";
    case leaveBattle: return "Leave the battle?\n(This will count as a defeat)";
    case deleteSaveFile: return "Are you sure you want to delete your save file? This action cannot be undone.";
    case exitGame: return "Do you wish to exit Quorin Kelvars 2?\n(Your progress will be saved)";
  }
  return "";
}

void deleteEverything() {
  if (!saveExists()) return;
  if (!deleteSave()) return warn(Warning::deletionFailed);
  deleteFile("scores.ini");
  awaitRestart(true);
  warn(Warning::saveDeleted);
}

std::map<int, std::function<void()>>& actions() {
  static std::map<int, std::function<void()>> all = {
      {deleteForNewGame, [] { RoomTransition(4, introRoom); }},
      {deleteSaveFile, deleteEverything},
      {exitGame, [] { spawn<obj_ForceSave_Icon>().acao = 1; }},
  };
  return all;
}

}  // namespace

void onYes(Question question, std::function<void()> action) { actions()[question] = std::move(action); }

bool askYesNo(Question question, std::string name) {
  if (exists<obj_Warning_Yes_No>()) return false;
  auto& prompt = spawn<obj_Warning_Yes_No>(screenWidth / 2, screenHeight / 2);
  prompt.ID = question;
  prompt.Text = textOf(question, name);
  if (question == keepRebirth) prompt.yesChosen.reset();
  if (question == deleteForNewGame || question == leaveBattle || question == deleteSaveFile || question == exitGame)
    prompt.yesChosen = false;
  return true;
}

void obj_Warning_Yes_No::create() {
  onScreen = true;
  depth = -15000;
  sprite = &art::sprite("spr_Warning_Yes_No");
  global.YesNo = 0;
  byKeys = handInUse();
  spawn<obj_Yes_No_Button>(x - 66, y + 49, true);
  spawn<obj_Yes_No_Button>(x + 66, y + 49, false);
  PlaySoundFX("snd_Notice");
}

void obj_Warning_Yes_No::destroyed() {
  for (obj_Yes_No_Button& button : all<obj_Yes_No_Button>()) button.destroy();
}

void obj_Warning_Yes_No::keyDown(Key key) {
  byKeys = true;
  if (key == Key::Left || key == Key::Right)
    yesChosen = key == Key::Left;
  else if (key != Key::Escape)  // which only says No
    reading.disturb();
}

void obj_Warning_Yes_No::draw(Canvas& canvas) {
  drawSelf(canvas);
  write(canvas, x, y, Text,
        {.colour = ink, .align = atMiddle, .upright = atMiddle, .shadow = lightShadow, .width = 250});
  if (byKeys && !yesChosen) canvas.draw(art::sprite("spr_Hand"), 0, x, y + 55);  // between the answers
}

void obj_Yes_No_Button::create() {
  onScreen = true;
  depth = -15001;
  sprite = &art::button(yes ? "Yes" : "No", yes ? art::LEAF : art::FIRE, 64, 28);
  look = framed;
  blockedBy = 0;
}

bool obj_Yes_No_Button::ready() {
  const auto* prompt = first<obj_Warning_Yes_No>();
  return prompt && prompt->reading.done();
}

// The whole stroke counts: the Enter that closed a line must not answer the question behind it.
void obj_Yes_No_Button::keyDown(Key key) {
  if (means(key)) press();
}
void obj_Yes_No_Button::keyUp(Key key) {
  if (means(key)) release();
}

// Escape says No, but not to what can never be changed again.
bool obj_Yes_No_Button::means(Key key) const {
  if (key == Key::Enter || key == Key::Space) return chosen();
  const auto* prompt = first<obj_Warning_Yes_No>();
  return key == Key::Escape && !yes && prompt && prompt->ID != keepRebirth;
}

bool obj_Yes_No_Button::chosen() const {
  const auto* prompt = first<obj_Warning_Yes_No>();
  return prompt && prompt->yesChosen == yes;
}

void obj_Yes_No_Button::draw(Canvas& canvas) {
  image_alpha = ready() ? 1 : 0.5;
  Control::draw(canvas);
  if (chosen() && first<obj_Warning_Yes_No>()->byKeys) canvas.draw(art::sprite("spr_Hand"), ImClicked, x + 18, y + 6);
}

void obj_Yes_No_Button::act() {
  auto* prompt = first<obj_Warning_Yes_No>();
  if (!prompt) return;
  const int question = prompt->ID;
  global.YesNo = yes ? 2 : 1;
  prompt->destroy();
  if (const auto action = actions().find(question); yes && action != actions().end()) action->second();
  PlaySoundFX("snd_Click01");
}
