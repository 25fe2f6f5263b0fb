#include "screen/transition.h"

#include <chrono>

#include "art/art.h"
#include "engine/files.h"
#include "record/save.h"
#include "record/state.h"
#include "screen/toasts.h"
#include "tables/rooms.h"

namespace {

constexpr int lastPictureFrame = 12;                                // the swirl and the gate are closed in this frame
constexpr double closed[] = {.625, .67, .67, 2, .67, 1, .75, .67};  // by style: from here on nothing is seen behind it
constexpr auto moment = std::chrono::milliseconds(12);              // in each frame, for painting ahead

// The player knows that leaving now would lose what was not saved.
class ToldOfLoss : public Instance {
 public:
  void create() override { lasting = true, visible = false, alarm[0] = 30 * 60; }
  void ring(int) override { destroy(); }
};

void change(int style, int room, bool forGood) {
  if (exists<obj_Transition>() || restartPending()) return;
  if (!World::current().find(room)) {
    log("There is no room " + std::to_string(room) + ".");
    return;
  }
  auto& overlay = spawn<obj_Transition>();
  overlay.type = style;
  overlay.target = room;
  overlay.forGood = forGood;
}

}  // namespace

void RoomTransition(int style, int room) { change(style, room, false); }
void leaveForGood(int style, int room) { change(style, room, true); }

void obj_Transition::create() {
  lasting = true;
  onScreen = true;
  depth = 1e9;  // it tells the canvas before anything else is drawn
  // Somebody may have hatched or grown at home, and the player may close the program wherever they go now.
  if (room().number == mainRoom) autosave();
}

void obj_Transition::beginStep() {
  // The styles with a picture or a white cover take their own time; the fade that follows a swirl keeps the swirl's.
  if (type == 2) transSpeed = 0.08;
  if (type == 3) transSpeed = 0.01;
  if (type == 4 || type == 5) transSpeed = 0.06;
  if (leading == 0) {
    percent = std::min(1., percent + transSpeed);
    if (percent < 1) return prepare();
    global.scrollPerc = 0;
    leading = 1;
    if (type == 4) type = 7;
    if (forGood) World::current().forgetRooms();
    World::current().go(target);
    return;
  }
  saveOnArrival();
  percent = std::max(0., percent - transSpeed);
  if (percent <= 0) destroy();
}

void obj_Transition::prepare() const {
  const Room& next = *World::current().find(target);
  const auto begun = std::chrono::steady_clock::now();
  while (next.ahead && next.ahead() && std::chrono::steady_clock::now() - begun < moment) {
  }
}

void obj_Transition::saveOnArrival() {
  if (!canSave || global.NPC_battle_stage != 0) return;
  const bool back = (target == challengeBoard || target == endlessTower) && global.PreviousRoom == target;
  if (target != mainRoom && !CreateSaveIcon && !back) return;
  canSave = false;
  autosave();
}

void obj_Transition::draw(Canvas& canvas) { canvas.covered = percent >= closed[type]; }

void obj_Transition::drawOverlay(Canvas& canvas) {
  canvas.covered = false;
  constexpr double width = screenWidth, height = screenHeight;
  const auto cover = [&](Colour colour) { canvas.rectangle({0, 0, width, height}, colour, 1.5 * percent); };
  const auto stretched = [&](std::string_view name) {
    const Sprite& picture = art::sprite(name);
    const int frame = std::min(int(percent * lastPictureFrame + 0.00001), picture.frames - 1);
    canvas.draw(picture.frame(frame), 0, 0, {.xscale = width / picture.width, .yscale = height / picture.height});
  };
  const double bar = percent * 0.8 * height, side = percent * (0.5 * width + 0.3 * height);
  switch (type) {
    case 0:
      canvas.rectangle({0, 0, width, bar}, black);
      canvas.rectangle({0, height - bar, width, height}, black);
      break;
    case 1: cover(black); break;
    case 3: canvas.circle(0, 0, 2 * percent * height, white); break;
    case 4:
      stretched("spr_Battle_Transition");
      cover(white);
      break;
    case 5: stretched("spr_Gate"); break;
    case 6:
      canvas.rectangle({0, 0, side, height}, black);
      canvas.rectangle({width - side, 0, width, height}, black);
      break;
    default: cover(white);
  }
  if (exists<obj_Save_Icon>())
    canvas.draw(art::sprite("spr_Save_Icon"), 0, width - 40, height - 40, {.xscale = 3, .yscale = 3});
}

void obj_Transition::tell(const Tell& tell) const {
  tell("type", type);
  tell("target", target);
  tell("percent", percent);
  tell("leading", leading);
}

bool autosaves() { return global.ExtraVAR[Extra::autosaveOff] == 0 && global.NPC_battle_stage == 0; }
void autosave() {
  if (autosaves()) spawn<obj_Save_Icon>();
}

bool keepGame() {
  if (!SaveGame()) {
    warn(Warning::saveFailed);
    return false;
  }
  for (ToldOfLoss& one : all<ToldOfLoss>()) one.destroy();
  return true;
}

bool mayLeave() {
  const bool meant = exists<ToldOfLoss>();
  if (keepGame() || meant) return true;
  spawn<ToldOfLoss>();
  return false;
}

void obj_Save_Icon::create() {
  lasting = true;  // the room may change meanwhile
  alarm[0] = 2;
  alarm[1] = 5;
}

void obj_Save_Icon::ring(int alarm) {
  if (alarm != 0) return destroy();
  keepGame();
}

void obj_ForceSave_Icon::create() {
  onScreen = true;
  depth = -100000;
  alarm[0] = 2;
  alarm[1] = 5;
}

void obj_ForceSave_Icon::ring(int alarm) {
  if (alarm == 0) {
    settled = acao == 1 ? mayLeave() : keepGame();
    return;
  }
  if (acao == 1 && settled) device().quit = true;
  destroy();
}

void obj_ForceSave_Icon::draw(Canvas& canvas) { canvas.draw(art::sprite("spr_Save_Icon"), 0, 522, 284); }
