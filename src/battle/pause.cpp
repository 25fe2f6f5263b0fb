#include "battle/pause.h"

#include "art/art.h"
#include "battle/commands.h"
#include "battle/finish.h"
#include "record/state.h"
#include "screen/camera.h"
#include "screen/hand.h"
#include "screen/prompts.h"
#include "screen/scenery.h"
#include "screen/sound.h"

namespace {

// A tired friend who minds the battle meanwhile.
class obj_Pause_Sheg : public Instance {
 public:
  void create() override {
    called = "obj_Pause_Sheg";
    onScreen = true;
    sprite = &art::sprite("d3_lose");
    image_speed = 0.03;
    image_xscale = -1;
  }
};

class PauseBackdrop : public Backdrop {
 public:
  PauseBackdrop() : Backdrop(art::sprite("bg_Pause")) {}
  void create() override {
    Backdrop::create();
    called = "PauseBackdrop";
    onScreen = true;
    hspeed = -0.4;
  }
};

}  // namespace

void obj_Pause_Button::create() {
  onScreen = true;
  depth = -1100;
  x = screenWidth / 2;
  y = 18;
  sprite = &art::sprite("spr_Pause_Button");
  weight = Weight::wayBack;
  onYes(leaveBattle, [] {
    if (auto* button = first<obj_Pause_Button>()) button->resume();
    active().hp = 0;
  });
}

void obj_Pause_Button::step() {
  if (battleOver()) visible = false;
}

bool obj_Pause_Button::ready() { return !isPAUSED && !exists<obj_Battle_Countdown>() && !battleOver(); }

void obj_Pause_Button::act() {
  if (!ready()) return;
  PlaySoundFX("snd_Click01");
  isPAUSED = true;
  visible = false;
  // Who lets go of a button or a key meanwhile is not heard: nothing stays held, the shield least of all.
  for (Instance& one : all<Instance>()) one.pointerLeave();
  freeze<obj_Pause_Button, Hand>();
  watched = std::exchange(view(), View());
  spawn<PauseBackdrop>();
  auto& goesOn = spawn<obj_Pause_Menu_Button>(0, 132, obj_Pause_Menu_Button::goOn);
  spawn<obj_Pause_Menu_Button>(0, 168, obj_Pause_Menu_Button::leave);
  spawn<obj_Pause_Sheg>(490, 280);
  if (Hand* hand = handInUse()) hand->rest(goesOn);
}

void obj_Pause_Button::resume() {
  for (const auto& one : World::current().everything())
    if (one->called == "PauseBackdrop" || one->called == "obj_Pause_Sheg" || one->is("obj_Pause_Menu_Button"))
      one->destroy();
  thaw();
  view() = watched;
  isPAUSED = false;
  visible = true;
}

void obj_Pause_Menu_Button::create() {
  onScreen = true;
  depth = -1200;
  sprite = &art::sprite("spr_MainMenu_Buttons");
  image_index = entry;
  if (entry == goOn) weight = Weight::wayBack;
}

void obj_Pause_Menu_Button::act() {
  if (entry == leave) {
    askYesNo(leaveBattle);
    return;
  }
  PlaySoundFX("snd_Click01");
  first<obj_Pause_Button>()->resume();
}

void obj_Pause_Menu_Button::draw(Canvas& canvas) {
  if (ImClicked) canvas.rectangle({x + 188, y + 7, x + 350, y + 17}, 0xffef0045);
  drawSelf(canvas);
}
