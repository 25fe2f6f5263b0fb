#include "hub/menus.h"

#include "art/art.h"
#include "record/state.h"
#include "screen/chrome.h"
#include "screen/sound.h"
#include "screen/toasts.h"
#include "screen/transition.h"
#include "tables/quests.h"
#include "tables/rooms.h"
#include "tables/species.h"

namespace {

constexpr int lastPageSeen = 0;  // in place of a room: the page of the species database that was open last

struct Way {
  int face, room;
  int quest = 0;         // it must be finished
  bool hatched = false;  // the partner must be
};
constexpr Way ways[] = {
    {0, storageRoom},
    {2, inventoryRoom},
    {3, lastPageSeen},
    {4, medalRoom, Quest::challenges},
    {5, profileRoom},
    {6, evolutionRoom},
    {7, fusionRoom, Quest::fusion},
    {8, backdropPage},
    {9, leaderRoom, Quest::leaders},
    {10, specialFoodRoom, 0, true},
    {11, equipmentRoom, 0, true},
    {12, powerUpRoom, 0, true},
    {13, optionsRoom},
    {14, bitsShop},
};

const Way& wayOf(double face) {
  for (const Way& way : ways)
    if (way.face == face) return way;
  return ways[0];
}

void buildMenu(const std::vector<int>& faces) {
  if (global.BiosLastPage < firstSpeciesPage || global.BiosLastPage > lastSpeciesPage)
    global.BiosLastPage = firstSpeciesPage;
  placeMenuFrame();
  constexpr double middle = 166, apart = 56;
  double y = middle - apart * (double(faces.size()) - 1) / 2;
  for (const int face : faces) spawn<obj_Long_Buttons>(screenWidth / 2, std::exchange(y, y + apart), face);
}

}  // namespace

void addMenuRooms(World& world) {
  const std::pair<int, std::vector<int>> menus[] = {
      {deviceMenu, {5, 0, 9, 13}}, {recordsMenu, {3, 4, 2, 8}}, {itemMenu, {12, 11, 10, 14}}, {evolutionMenu, {6, 7}}};
  for (const auto& [room, faces] : menus) addRoom(world, room, [faces] { buildMenu(faces); });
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
  if (way.hatched && active().EvoStage == Stage::egg)
    warn(Warning::noPartner);
  else
    RoomTransition(4, way.room == lastPageSeen ? int(global.BiosLastPage) : way.room);
  PlaySoundFX("snd_Select");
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
