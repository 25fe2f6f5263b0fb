#include "training/results.h"

#include "art/art.h"
#include "art/interface/panels.h"
#include "record/skills.h"
#include "screen/pieces.h"
#include "screen/sound.h"
#include "screen/transition.h"
#include "training/kinds.h"

namespace {

constexpr int panelWidth = 214, panelHeight = 164, lastStage = 5;
constexpr Colour darkGreen = 0xff005a4a;

bool multiplied() { return global.BulkTraining == 1 || global.TrainBoost > 1; }

}  // namespace

void obj_Training_Result_Screen::create() {
  onScreen = true;
  depth = -300;
  alarm[0] = 25;
  alarm[1] = 8;
  if (global.music != 1) return;
  constexpr double poor = 5;
  loudspeaker().stop(audio::number("BGM_Lab"));
  const bool failed = global.Step01 + global.Step02 + global.Step03 >= poor;
  loudspeaker().play(audio::number(failed ? "snd_Training_Finish_Fail" : "snd_Training_Finish_Success"), false);
}

void obj_Training_Result_Screen::ring(int alarm) {
  if (alarm == 1) {
    image_index++;
    this->alarm[1] = 8;
    return;
  }
  Etapa++;
  if (Etapa < lastStage) this->alarm[0] = 15;
  if (Etapa != 4 || multiplied()) PlaySoundFX("snd_Training_Individual_Results");
}

// Former lives and the player's skills count in every attempt, even a missed one.
double obj_Training_Result_Screen::gain(int attempt) const {
  const int grade = int(gradeOf(attempt));
  if (grade < perfect || grade > missed) return 0;
  const double lives = std::ceil(active().Revert / 20);
  if (global.TraningWhat >= spiritTraining) return 2 - grade + lives;
  const double trainer = has(currentTraining().trainer) ? 3 : 0;
  return 5 - 2 * grade + lives + trainer + (has(Skill::masterTrainer) ? 5 : 0);
}

// Babies learn even from three misses: until level 2 nothing else is open to them.
double obj_Training_Result_Screen::ResultXp() const {
  return global.TraningWhat == babyTraining ? 30 * std::max(1., sum()) : 10 * sum();
}
double obj_Training_Result_Screen::FinalResult() const {
  return sum() * (global.BulkTraining == 1 ? 10 : global.TrainBoost);
}

void obj_Training_Result_Screen::step() {
  if (Etapa < lastStage || CanLeave) return;
  CanLeave = true;
  Monster& monster = active();
  if (const auto trained = currentTraining().trained) monster.*trained += FinalResult();
  monster.xp += ResultXp();
  global.TrArrowSpeed = 20;
  global.TrBarExtraSize = 0;
}

void obj_Training_Result_Screen::keyDown(Key key) {
  if (key == Key::Space) leave();
}

void obj_Training_Result_Screen::leave() {
  if (!CanLeave || exists<obj_Transition>()) return;
  active().Energy -= 100;
  active().fome += 25;
  RoomTransition(2, homeRoom());
}

void obj_Training_Result_Screen::draw(Canvas& canvas) {
  canvas.draw(art::panel(panelWidth, panelHeight, art::Frame::own), x, y);
  const auto words = [&](double at, double top, Align align, const std::string& text) {
    write(canvas, at, top, text, {.align = align, .upright = atMiddle, .shadow = darkGreen});
  };
  const double firstLine = y + (multiplied() ? 18 : 28);  // three lines stand where four would
  const auto line = [&](int row, const Sprite& icon, int frame, const std::string& result) {
    const double top = firstLine + row * 21;
    canvas.draw(art::sprite("spr_TrainingDash"), 0, x + 40, top - 5);
    canvas.draw(icon, frame, x + 66 - icon.width / 2 + icon.originX, top - icon.height / 2 + icon.originY);
    std::string dots(30, '.');
    dots.back() = ' ';
    words(x + 84, top, atStart, dots + result);
  };
  for (int i = 0; i < 3 && i < Etapa; i++)
    line(i, art::sprite("spr_TrainingIcons_SMALL"), int(gradeOf(i)), "+" + number(gain(i)));
  if (Etapa >= 4 && global.TrainBoost > 1)
    line(3, art::sprite("spr_Items"), int(global.TrainingItemInUse), "x" + number(global.TrainBoost));
  if (Etapa >= 4 && global.BulkTraining == 1) line(3, art::sprite("spr_Icons"), 613, "x10");
  if (Etapa < lastStage) return;
  const double middle = x + panelWidth / 2.;
  if (currentTraining().trained)
    words(middle, y + 106, atMiddle, std::string(currentTraining().name) + " Up!     +" + number(FinalResult()));
  words(middle, y + 122, atMiddle, "Xp     +" + number(ResultXp()));
  const Sprite& tap = art::sprite("spr_Tap_Continue");
  if (CanLeave) canvas.draw(tap, int(image_index) % tap.frames, middle, y + 146);
}

void obj_Training_Result_Screen::tell(const Tell& tell) const {
  tell("Etapa", Etapa);
  tell("CanLeave", CanLeave);
  tell("ResultXp", ResultXp());
  tell("FinalResult", FinalResult());
}
