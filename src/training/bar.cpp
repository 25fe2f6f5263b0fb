#include "training/bar.h"

#include "art/art.h"
#include "art/interface/panels.h"
#include "record/skills.h"
#include "screen/controls.h"
#include "screen/sound.h"
#include "screen/text.h"
#include "training/kinds.h"
#include "training/results.h"
#include "training/scene.h"

namespace {

constexpr int attempts = 3;
constexpr double barX = 270, barY = 262;
constexpr double leftBound = 115, rightBound = 424;  // where the arrow turns
constexpr double zoneWidth = 10;                     // of an unstretched zone
constexpr double restAfterGrade = 60;

}  // namespace

void buildTrainingRoom() {
  placeScene();
  spawn<obj_Training_Main_HUD>(119, 4);
  spawn<obj_TrainingBar_Full>(barX, barY);
  spawn<obj_Training_Countdown>(269, 90);
  // A bored partner fidgets: after the first attempt there is less to aim at.
  const double bored = active().Bored;
  if (bored > 30) global.TrBarExtraSize -= bored / 10;
}

// ---- the header

void obj_Training_Main_HUD::create() {
  onScreen = true;
  depth = -100;
  active().Pacience++;
}

void obj_Training_Main_HUD::draw(Canvas& canvas) {
  canvas.draw(art::panel(300, 50), x, y);
  write(canvas, x + 76, y + 24, std::string(currentTraining().name) + "\nTraining",
        {.align = atMiddle, .upright = atMiddle, .font = art::display()});
  for (int i = 0; i < attempts; i++) {
    const double middle = x + 174 + i * 50;
    canvas.draw(art::slot(38), middle - 19, y + 6);
    if (i < Tentativa) canvas.draw(art::sprite("spr_TrainingIcons_BIG"), int(gradeOf(i)), middle, y + 24);
  }
  if (Tentativa > 0) return;
  write(canvas, barX, barY + 24,
        device().touch ? "Tap when the arrow is on the green!" : "Click or press Space when the arrow is on the green!",
        {.align = atMiddle, .upright = atMiddle});
}

// ---- three, two, one

void obj_Training_Countdown::create() {
  Countdown::create();
  depth = -400;
  visible = false;
}

void obj_Training_Countdown::step() {
  visible = !blocked(changingRoom);
  if (!visible) return;
  if (image_speed == 0 && image_index == 0) {  // the partner cheers itself on
    const Side& voice = global.side[0];
    const double cries[attempts] = {voice.Sound02, voice.Sound01, voice.Sound03};
    const auto* header = first<obj_Training_Main_HUD>();
    if (global.ZuvolingVoice == 1) PlaySoundFX(int(cries[header ? header->Tentativa : 0]));
    begin();
  }
  Countdown::step();
}

// ---- the bar

void TrainingZone::create() {
  constexpr std::string_view names[] = {"obj_TrainingBar_Perfect", "obj_TrainingBar_L", "obj_TrainingBar_R"};
  constexpr std::string_view pictures[] = {"spr_TrainingBar_Perfect", "spr_TrainingBar_L", "spr_TrainingBar_R"};
  called = names[part];
  onScreen = true;
  depth = part == middle ? -112 : -111;
  sprite = &art::sprite(pictures[part]);
}

void obj_TrainingBar_Full::create() {
  onScreen = true;
  depth = -110;
  sprite = &art::sprite("spr_TrainingBar_Full");
  for (const auto part : {TrainingZone::middle, TrainingZone::left, TrainingZone::right})
    spawn<TrainingZone>(x, y, part);
  layZones();
}

bool obj_TrainingBar_Full::uses(Key) { return !exists<obj_Training_Result_Screen>(); }

void obj_TrainingBar_Full::layZones() {
  const double extra = global.TrBarExtraSize, sure = extra + 2 * tier(Skill::assertiveness);
  const double place = x + random(-25, 25.1);
  const double width = within(random(1 + sure, 3.1 + sure), 0.5, 6);
  const double sideWidth = within(random(1 + extra, 3.1 + extra), 0.2, 4);
  for (TrainingZone& zone : all<TrainingZone>()) {
    const int side = zone.part == TrainingZone::left ? -1 : zone.part == TrainingZone::right ? 1 : 0;
    zone.x = place + side * zoneWidth * width / 2;
    zone.image_xscale = side == 0 ? width : sideWidth;
  }
}

void obj_TrainingBar_Full::step() {
  if (HaveArrow || exists<obj_Training_Countdown>()) return;
  HaveArrow = true;
  spawn<obj_TrainingArrow>(x + random(-120, 120.1), y);
}

void obj_TrainingBar_Full::ring(int) {
  if (first<obj_Training_Main_HUD>()->Tentativa >= attempts) {
    spawn<obj_Training_Result_Screen>(162, 59);
    return;
  }
  spawn<obj_Training_Countdown>(269, 90);
  HaveArrow = false;
  layZones();
}

// ---- the arrow

void obj_TrainingArrow::create() {
  // The narrowest green is 5 pixels wide, and the arrow leaps 20 a frame: with this frame it cannot leap over it.
  static constexpr Box frame{-7, -8, 8, 6};
  onScreen = true;
  depth = -113;
  sprite = &art::sprite("spr_TrainingArrow");
  shape = &frame;
  pace = global.TrArrowSpeed - 4 * tier(Skill::focus);
  hspeed = pick({-pace, pace});
}

void obj_TrainingArrow::stop() {
  if (!Correndo) return;
  Correndo = false;
  CheckTrainingStep = 1;
  alarm[0] = 1;
}

void obj_TrainingArrow::keyDown(Key key) {
  if (key == Key::Space || key == Key::Enter) keyPressed = true;
}

void obj_TrainingArrow::step() {
  if (Correndo) {
    if (x <= leftBound) x++, hspeed = pace;
    if (x >= rightBound) x--, hspeed = -pace;
  } else {
    hspeed = 0;
    x = within(x, leftBound, rightBound);
  }
  if (std::exchange(keyPressed, false)) stop();  // the key acts a step later than the pointer
  if (CheckTrainingStep == 2 && exists<obj_Training_Countdown>()) destroy();
}

void obj_TrainingArrow::contacts() {
  const auto* bar = first<obj_TrainingBar_Full>();
  if (CheckTrainingStep != 1 || !bar || !overlap(bounds(), bar->bounds())) return;
  CheckTrainingStep = 2;
  auto& header = *first<obj_Training_Main_HUD>();
  const int reached = grade();
  PlaySoundFX(reached == missed ? "snd_EvoFAIL" : "snd_Confirm");
  gradeOf(header.Tentativa++) = reached;
  first<obj_TrainingBar_Full>()->alarm[0] = restAfterGrade;
}

int obj_TrainingArrow::grade() const {
  Box tip = bounds();
  tip.top += 2, tip.bottom += 2;
  int best = missed;
  for (const TrainingZone& zone : all<TrainingZone>())
    if (overlap(tip, zone.bounds())) best = std::min<int>(best, zone.part == TrainingZone::middle ? perfect : good);
  return best;
}

void obj_TrainingArrow::ring(int) { actOut(int(gradeOf(first<obj_Training_Main_HUD>()->Tentativa - 1))); }

// It may run a little too far before it turns, but nobody needs to see that.
void obj_TrainingArrow::draw(Canvas& canvas) { canvas.draw(*sprite, 0, within(x, leftBound, rightBound), y); }

void obj_TrainingArrow::tell(const Tell& tell) const {
  tell("Correndo", Correndo);
  tell("CheckTrainingStep", CheckTrainingStep);
}
