#include "hub/menus.h"

#include "art/art.h"
#include "core/chrome.h"
#include "core/sound.h"
#include "core/state.h"
#include "core/toasts.h"
#include "core/transition.h"
#include "tables/rooms.h"

namespace {

constexpr int firstPage = 35, lastPage = 42;
constexpr int lastPageSeen = 0;  // in place of a room: the page of the species database that was open last

struct Way {
  int face, room;
  int quest = 0;         // it must be finished
  bool hatched = false;  // the partner must be
};
constexpr Way ways[] = {
    {0, 6},  {2, 21},     {3, lastPageSeen}, {4, 22, 16},       {5, 23},           {6, 15}, {7, 16, 22},
    {8, 43}, {9, 25, 23}, {10, 12, 0, true}, {11, 13, 0, true}, {12, 11, 0, true}, {13, 27}};

const Way& wayOf(double face) {
  for (const Way& way : ways)
    if (way.face == face) return way;
  return ways[0];
}

struct Menu {
  int room;
  std::string_view tune;
  std::vector<int> faces;
};

void buildMenu(const Menu& menu) {
  if (global.BiosLastPage < firstPage || global.BiosLastPage > lastPage) global.BiosLastPage = firstPage;
  playOnly(menu.tune);
  placeMenuFrame(mainRoom);
  constexpr double middle = 166, apart = 56;
  double y = middle - apart * (double(menu.faces.size()) - 1) / 2;
  for (const int face : menu.faces) spawn<obj_Long_Buttons>(screenWidth / 2, std::exchange(y, y + apart), face);
}

}  // namespace

void addMenuRooms(World& world) {
  const Menu menus[] = {{5, "BGM_Menu", {5, 0, 9, 13}},
                        {7, "BGM_Menu", {3, 4, 2, 8}},
                        {10, "BGM_Menu", {12, 11, 10}},
                        {14, "BGM_Evolution_Menu", {6, 7}}};
  for (const Menu& menu : menus)
    world.add({.number = menu.room, .name = std::string(roomName(menu.room)), .build = [menu] { buildMenu(menu); }});
}

void obj_Long_Buttons::create() {
  onScreen = true;
  sprite = &art::sprite("spr_Long_Button_ENG");
  blockedBy = 0;
}

void obj_Long_Buttons::step() {
  const int quest = wayOf(image_index).quest;
  if (quest == 0 || global.quest_finished[quest] != 0) return;
  spawn<obj_Long_Buttons_LOCKED>(x, y);
  destroy();
}

void obj_Long_Buttons::act() {
  const Way& way = wayOf(image_index);
  constexpr int noPartner = 13;
  if (way.hatched && active().EvoStage == 0)
    warn(noPartner);
  else
    RoomTransition(4, way.room == lastPageSeen ? int(global.BiosLastPage) : way.room);
  PlaySoundFX("snd_Click01");
}

void obj_Long_Buttons::draw(Canvas& canvas) {
  canvas.draw(ImClicked ? art::sprite("spr_Long_Button_SEL_ENG") : *sprite, int(image_index), x, y);
}

void obj_Long_Buttons_LOCKED::create() {
  onScreen = true;
  sprite = &art::sprite("spr_Long_Button_LOCKED");
  blockedBy = changingRoom;
}

void obj_Long_Buttons_LOCKED::act() { PlaySoundFX("snd_Locked"); }
