#include "core/chrome.h"

#include "art/art.h"
#include "core/scenery.h"
#include "core/sound.h"
#include "core/state.h"
#include "core/text.h"
#include "core/toasts.h"
#include "core/transition.h"

namespace {

// Which screens share a plate, in the order of the plate's frames.
struct Plate {
  int firstRoom, lastRoom;
  int frame;
  std::string_view title;
};
constexpr Plate plates[] = {
    {35, 42, 0, "Database"},     {17, 17, 1, "Training"},      {13, 13, 2, "Equipment"},  {5, 5, 3, "ZuvoVice"},
    {8, 8, 4, "Shop"},           {21, 21, 5, "Inventory"},     {22, 22, 6, "Medals"},     {7, 7, 7, "Records"},
    {9, 9, 8, "Core Shop"},      {23, 23, 9, "Kelvar"},        {29, 29, 10, "Battle"},    {30, 30, 11, "Maps"},
    {6, 6, 12, "Storage"},       {11, 11, 13, "Power-Up"},     {14, 14, 15, "Evolution"}, {43, 47, 16, "Decoration"},
    {25, 25, 17, "Leaders"},     {31, 31, 18, "Challenges"},   {32, 33, 19, "The Tower"}, {12, 12, 20, "Special Food"},
    {24, 24, 21, "Role Skills"}, {10, 10, 22, "Battle Items"}, {26, 26, 23, "Skins"},     {27, 27, 24, "Options"},
};

const Plate* plateOf(int room) {
  for (const Plate& plate : plates)
    if (room >= plate.firstRoom && room <= plate.lastRoom) return &plate;
  return nullptr;
}

constexpr int challengeQuest = 16, towerQuest = 62;

}  // namespace

void obj_Room_Label::create() {
  onScreen = true;
  depth = -500;
  sprite = &art::sprite("spr_Room_Label");
  if (const Plate* plate = plateOf(room().number)) image_index = plate->frame;
}

void obj_Room_Label::draw(Canvas& canvas) {
  canvas.draw(*sprite, 0, x, y);
  const Plate* plate = plateOf(room().number);
  if (!plate) return;
  write(canvas, x + sprite->width / 2 - sprite->originX, y + sprite->height / 2 - sprite->originY, plate->title,
        {.align = atMiddle, .upright = atMiddle, .font = art::display()});
}

std::function<bool()> obj_Back_Button::mayLeave = [] { return true; };

void obj_Back_Button::create() {
  onScreen = true;
  depth = -500;
  sprite = &art::sprite("spr_Back_Button");
  look = framed;
  back = true;
  blockedBy = changingRoom | asking | keyboardOpen | guideThere | modalPanel;
}

void obj_Back_Button::act() {
  constexpr int cannotLeave = 24;
  if (global.CanArrange == 1) return warn(cannotLeave);
  if (!mayLeave()) return;
  RoomTransition(0, BackRoom);
  PlaySoundFX("snd_Back");
}

void obj_Big_Button::create() {
  onScreen = true;
  sprite = &art::sprite("spr_Big_Buttons_ENG");
}

void obj_Big_Button::step() {
  if (image_index == 1) CanGo = global.quest_finished[challengeQuest] != 0;
  if (image_index == 2) CanGo = global.quest_finished[towerQuest] != 0;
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

void placeMenuFrame(int backRoom, std::string_view backdrop, int frame) {
  auto& wall = spawn<Backdrop>(0, 0, art::sprite(backdrop));
  wall.image_index = frame, wall.image_speed = 0;
  spawn<obj_Room_Label>(8, 4);
  spawn<obj_Back_Button>(519, 17, backRoom);
}

Room emptyRoom(int number, std::string name, int backRoom) {
  return {.number = number, .name = std::move(name), .build = [backRoom] { placeMenuFrame(backRoom); }};
}
