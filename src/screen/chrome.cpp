#include "screen/chrome.h"

#include "art/art.h"
#include "record/state.h"
#include "screen/hand.h"
#include "screen/scenery.h"
#include "screen/sound.h"
#include "screen/text.h"
#include "screen/toasts.h"
#include "screen/transition.h"
#include "tables/quests.h"

void obj_Room_Label::create() {
  onScreen = true;
  depth = -500;
  sprite = &art::sprite("spr_Room_Label");
  image_index = roomFacts(room().number).plate;
}

void obj_Room_Label::draw(Canvas& canvas) {
  canvas.draw(*sprite, 0, x, y);
  write(canvas, x + sprite->width / 2 - sprite->originX, y + sprite->height / 2 - sprite->originY,
        roomFacts(room().number).title, {.align = atMiddle, .upright = atMiddle, .font = art::display()});
}

std::function<bool()> obj_Back_Button::mayLeave = [] { return true; };

void obj_Back_Button::create() {
  onScreen = true;
  depth = -500;
  sprite = &art::sprite("spr_Back_Button");
  look = framed;
  weight = Weight::wayBack;
  blockedBy = changingRoom | asking | keyboardOpen | guideThere | modalPanel;
}

void obj_Back_Button::act() {
  if (global.CanArrange == 1) return warn(Warning::rearranging);
  if (!mayLeave()) return;
  RoomTransition(0, BackRoom);
  PlaySoundFX("snd_Back");
}

void obj_Big_Button::create() {
  onScreen = true;
  sprite = &art::sprite("spr_Big_Buttons_ENG");
}

void obj_Big_Button::step() {
  if (image_index == 1) CanGo = global.quest_finished[Quest::challenges] != 0;
  if (image_index == 2) CanGo = global.quest_finished[Quest::tower] != 0;
}

void obj_Big_Button::act() {
  if (!CanGo) return PlaySoundFX("snd_warning");
  RoomTransition(4, MyRoom);
  PlaySoundFX("snd_Click06");
}

void obj_Big_Button::draw(Canvas& canvas) {
  canvas.rectangle({x - 47, y - 80, x + 47, y + 80}, ImClicked ? white : 0xff868686);
  drawSelf(canvas);
  if (!CanGo) canvas.draw(art::sprite("spr_BigButton_ENG_locked"), 0, x, y);
}

void obj_BiosSeta::create() {
  onScreen = true;
  depth = -500;
  sprite = &art::sprite("spr_Arrows");
}

void obj_BiosSeta::act() {
  if (Hand* hand = handInUse()) hand->stayAlsoIn(Destiny);
  RoomTransition(5, Destiny);
  PlaySoundFX("snd_Click01");
}

void placePageArrows(int first, int last, double left, double right, double y) {
  const int here = room().number;
  spawn<obj_BiosSeta>(left, y, here == first ? last : here - 1);
  spawn<obj_BiosSeta>(right, y, here == last ? first : here + 1).image_index = 1;
}

void placeMenuFrame(std::string_view backdrop, int frame) {
  auto& wall = spawn<Backdrop>(0, 0, art::sprite(backdrop));
  wall.image_index = frame, wall.image_speed = 0;
  spawn<obj_Room_Label>(8, 4);
  spawn<obj_Back_Button>(519, 17);
}

void addRoom(World& world, int number, std::function<void()> build, std::function<bool()> ahead) {
  const RoomFacts& facts = roomFacts(number);
  world.add({.number = number,
             .name = std::string(facts.name),
             .build =
                 [tune = facts.tune, build = std::move(build)] {
                   if (!tune.empty()) playOnly(tune);
                   build();
                 },
             .ahead = std::move(ahead)});
}
