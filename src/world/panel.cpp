#include "world/panel.h"

#include "art/art.h"
#include "core/controls.h"
#include "core/sound.h"
#include "core/state.h"
#include "core/transition.h"
#include "tables/rooms.h"
#include "world/maps.h"

namespace {

class obj_Back_Button_ZuvoWorld : public Control {
 public:
  void create() override {
    onScreen = true;
    depth = layer::panel;
    sprite = &art::sprite("spr_Back_Button");
    look = framed;
    back = true;
    blockedBy = changingRoom | talking;
  }
  bool ready() override { return global.CanMoveCam == 1; }
  void act() override {
    if (!ready()) return;
    leaveForGood(5, mainRoom);
    PlaySoundFX("snd_Back");
  }
};

}  // namespace

void placePanel() { spawn<obj_Back_Button_ZuvoWorld>(513, 208); }
