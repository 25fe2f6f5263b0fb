// The practice ground: somebody of the partner's own size is always there for a friendly fight. It stands in for the
// maps; when they open, this file goes.
#include "challenges/practice.h"

#include "art/art.h"
#include "art/interface/buttons.h"
#include "art/interface/panels.h"
#include "battle/battle.h"
#include "core/chrome.h"
#include "core/scenery.h"
#include "core/sound.h"
#include "core/state.h"
#include "core/text.h"
#include "core/toasts.h"
#include "tables/quests.h"
#include "tables/rooms.h"
#include "tables/species.h"

namespace {

constexpr double weak = 10;  // with so little health nobody fights

int randomOpponent(double stage) {
  std::vector<int> fitting;
  for (const Species& one : allSpecies())
    if (one.stage == stage && opponentStats(one.id)) fitting.push_back(one.id);
  return fitting.empty() ? 0 : fitting[std::size_t(randomWhole(0, int(fitting.size()) - 1))];
}

void fight() {
  const Monster& partner = active();
  if (partner.hp <= weak) return warn(Warning::tooWeak);
  const int species = randomOpponent(partner.EvoStage);
  if (species == 0) return;
  // Never somebody stronger: one learns more from winning.
  const double level = within(std::round(partner.level * random(0.55, 1)), 1, partner.level);
  // Any place under the sky.
  const int place = pick({62, 64, 66, 68, 70, 73, 77, 79, 81, 91, 96, 98});
  if (startBattle({.foe = wildOpponent(species, int(level)), .place = place})) PlaySoundFX("snd_Click06");
}

class FightButton : public Control {
 public:
  void create() override {
    onScreen = true;
    sprite = &art::button("Find an opponent", art::FIRE, 120, 24);
    look = framed;
    blockedBy = changingRoom | warning;
  }
  void act() override { fight(); }
};

// The partner warms up beside a sign that tells what this place is for.
class PracticeSign : public Instance {
 public:
  void create() override { onScreen = true; }
  void draw(Canvas& canvas) override {
    const Monster& partner = active();
    canvas.draw(art::panel(250, 96, art::Frame::speech), x, y);
    write(canvas, x + 125, y + 10, "Practice Ground", {.align = atMiddle, .font = art::display()});
    const std::string words =
        partner.hp > weak ? "Somebody of " + partner.shownName() + "'s own size is always here for a friendly fight."
                          : partner.shownName() + " is worn out. Go home for a good rest and come back later.";
    write(canvas, x + 125, y + 31, words, {.align = atMiddle, .width = 226});
    const Sprite& pose = art::sprite("d" + std::to_string(int(partner.zuvo)) + "_idle");
    const int frame = int(World::current().frames / 6) % std::max(1, pose.frames);
    canvas.draw(pose, frame, x - 130, floorTop);
    art::drawBar(canvas, x - 160, floorTop + 8, 60, 7, share(partner.hp, partner.maxhp), art::LEAF);
  }
};

void buildPracticeGround() {
  spawn<Backdrop>(0, 0, art::background(64));
  spawn<obj_Back_Button>(519, 17);
  spawn<PracticeSign>(260, 60);
  spawn<FightButton>(385, 138);
}

}  // namespace

void addPracticeGround(World& world) {
  addRoom(world, mapChoice, buildPracticeGround);
  // The board and the medals open with a quest of the first village, which nobody can reach yet.
  Room start = *world.find(gameStart);
  start.build = [build = std::move(start.build)] {
    if (build) build();
    global.quest_finished[Quest::challenges] = 1;
  };
  world.add(std::move(start));
}
