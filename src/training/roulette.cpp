#include "training/roulette.h"

#include <array>

#include "art/art.h"
#include "art/interface/panels.h"
#include "screen/pieces.h"
#include "screen/transition.h"
#include "training/kinds.h"
#include "training/scene.h"

namespace {

constexpr int pictures = 13;
constexpr double barX = 141, barY = 92, apart = 19, panelY = 176;
constexpr double hopTime = 1.5;

// What the training of something lowers, and the short names of both.
struct Pair {
  std::string_view raised, lowered;
  double Monster::*other;
};
constexpr Pair pairs[] = {
    {"HP", "", nullptr},
    {"Atk", "Def", &Monster::defTRAIN},
    {"SpAtk", "SpDef", &Monster::spdefTRAIN},
    {"Def", "Atk", &Monster::atkTRAIN},
    {"SpDef", "SpAtk", &Monster::spatkTRAIN},
    {"Spirit", "", nullptr},
    {"", "", nullptr},
};
const Pair& pair() { return pairs[int(within(global.TraningWhat, 0, babyTraining))]; }

// By face: how many times the booster counts, and what is lost. Strikes have a face more than the training of the body.
constexpr int strikeGain[] = {2, 1, 3, 1, 3, 1, 3, 2, 2, 4}, strikeLoss[] = {2, 3, 1, 4, 2, 2, 3, 1, 3, 4};
constexpr int bodyGain[] = {2, 1, 3, 0, 4, 1, 3, 2, 2};
enum Extra { plain, hungrier, fresher };
constexpr Extra extras[] = {plain, hungrier, plain, fresher, hungrier, plain, fresher, hungrier, fresher, hungrier};

class obj_training_BAR : public Instance {
 public:
  void create() override {
    onScreen = true;
    active().Pacience++;
    for (int& face : faces) face = randomWhole(0, 1) ? 0 : randomWhole(1, pair().other ? 9 : 8);
    alarm[0] = hopTime;
  }
  void pressAnywhere() override { stop(); }
  void releaseAnywhere() override;
  void keyDown(Key key) override {
    if (key == Key::Space) stop();
  }
  bool uses(Key key) override { return key == Key::Space; }
  void ring(int alarm) override;
  void step() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override { tell("Fase", Fase), tell("face", faces[std::size_t(marker)]); }

 private:
  enum { hopping, unfolding, paying, firstLine, lastLine = 7 };

  int face() const { return faces[std::size_t(marker)]; }
  double times() const { return pair().other ? strikeGain[face()] : bodyGain[face()]; }
  double up() const { return times() * global.TrainBoost + active().Revert; }
  double down() const { return pair().other ? strikeLoss[face()] : -1; }
  int multiplier() const {
    return global.TraningWhat == babyTraining ? 0 : global.TraningWhat == spiritTraining ? 1 : 2;
  }
  double gain() const { return up() * multiplier() + active().Revert; }
  double experience() const { return 5 + std::abs(up()) * (global.TraningWhat == babyTraining ? 50 : 20); }
  void stop() {
    if (Fase == hopping) Fase = unfolding;
  }
  void payOut();
  void drawResult(Canvas& canvas) const;

  std::array<int, pictures> faces{};
  int marker = 0, Fase = hopping;
  double unfolded = 0;
};

void obj_training_BAR::ring(int which) {
  if (which == 0) {
    if (Fase != hopping) return;
    marker = (marker + 1) % pictures;
    alarm[0] = hopTime;
  } else if (Fase == lastLine) {
    RoomTransition(5, mainRoom);
  } else {
    Fase++;
    alarm[1] = Fase == lastLine ? 60 : 15;
  }
}

// Whoever is in a hurry sees all lines at once.
void obj_training_BAR::releaseAnywhere() {
  if (Fase < firstLine || Fase > firstLine + 2) return;
  Fase = lastLine;
  alarm[1] = 35;
}

void obj_training_BAR::step() {
  if (Fase == paying) payOut();
  if (Fase != unfolding) return;
  unfolded = std::min(1., unfolded + 0.2);
  if (atLeast(unfolded, 1)) Fase = paying;
}

void obj_training_BAR::payOut() {
  Monster& monster = active();
  monster.xp += experience();
  const bool hard = up() >= 3 * multiplier() || down() >= 3 * multiplier();
  if (randomWhole(0, 7) == 0 && hard) monster.machucado++;
  monster.fome += extras[face()] == hungrier ? 80 : 25;
  monster.Energy -= extras[face()] == fresher ? 50 : 100;
  if (const auto trained = currentTraining().trained) monster.*trained += gain();
  if (pair().other) monster.*pair().other -= down();
  Fase = firstLine;
  alarm[1] = 10;
}

void obj_training_BAR::draw(Canvas& canvas) {
  constexpr int width = 256, height = 60;
  const bool bobbing = World::current().frames / (Fase == hopping ? 15 : 5) % 2;
  canvas.draw(pictureOf(active(), "figure"), 0, x + width / 2, y - 24 - 2 * bobbing);
  canvas.draw(art::panel(width + 12, height), x - 6, y);
  const Sprite& cells = art::sprite(pair().other ? "spr_Train_Icons01" : "spr_Train_Icons02");
  for (int i = 0; i < pictures; i++) {
    const double left = x + 14 + apart * i, top = y + (i % 2 ? 37 : 21);
    canvas.draw(cells, faces[std::size_t(i)], left, top);
    if (i == marker)
      canvas.frame({left - 14, top - 13, left + 14, top + 15}, yellow),
          canvas.frame({left - 13, top - 12, left + 13, top + 14}, yellow);
  }
  if (Fase != hopping) drawResult(canvas);
}

void obj_training_BAR::drawResult(Canvas& canvas) const {
  constexpr int width = 240, height = 92;
  const int open = std::max(8, int(height * unfolded));
  canvas.draw(art::panel(width, open, art::Frame::own), screenWidth / 2 - width / 2, panelY + (height - open) / 2);
  const auto line = [&](int phase, const std::string& words) {
    if (Fase >= phase) write(canvas, screenWidth / 2, panelY + 16 * (phase - firstLine), words, {.align = atMiddle});
  };
  const std::string raised(pair().raised), lowered(pair().lowered);
  const Monster& monster = active();
  line(4, "Xp INCREASED    +" + number(experience()));
  if (const auto trained = currentTraining().trained) {
    const double most = global.TraningWhat == spiritTraining ? 50 - monster.spirit : 500;
    line(5, monster.*trained > most ? raised + " can't go any higher!" : raised + " UP!    +" + number(gain()));
  }
  if (pair().other)
    line(6, monster.*pair().other <= 0 ? lowered + " can't go any lower!" : lowered + " DOWN!    -" + number(down()));
  if (extras[face()] != plain) line(7, extras[face()] == hungrier ? "Hunger INCREASED!" : "Energy consume LOWERED!");
}

}  // namespace

void buildRoulette() {
  spawn<TrainingHall>();
  spawn<obj_training_BAR>(barX, barY);
}
