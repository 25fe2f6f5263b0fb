// The main room, its header, and the upkeep that only it does: bounds, level-ups, the emergency snapshot.
#include "hub/main-room.h"

#include "art/art.h"
#include "home/furniture.h"
#include "hub/hub.h"
#include "pet/care.h"
#include "pet/pet.h"
#include "pet/toys.h"
#include "record/developer.h"
#include "record/growth.h"
#include "record/save.h"
#include "record/state.h"
#include "screen/camera.h"
#include "screen/chrome.h"
#include "screen/controls.h"
#include "screen/effects.h"
#include "screen/pieces.h"
#include "screen/scenery.h"
#include "screen/sound.h"
#include "tables/rooms.h"

namespace {

constexpr double eggPlace = 272;

// The values of the active monster that the main room keeps within bounds. An upper bound comes before a lower one.
struct Bound {
  double Monster::*value;
  double low, high;
};
constexpr double none = 1e300;
constexpr Bound limits[] = {
    {&Monster::Friendship, 0, 100}, {&Monster::Xingo, 0, 100},      {&Monster::Bored, 0, 100},
    {&Monster::lifespan, 10, 999},  {&Monster::fome, -none, 700},   {&Monster::doente, -none, 80},
    {&Monster::Energy, -none, 100}, {&Monster::Revert, -none, 150},
};

void buildMainRoom() {
  global.LobbyMusic = audio::number("BGM_MainRoom");
  loudspeaker().stopAll();
  PlayMusic(int(global.LobbyMusic));

  spawn<Backdrop>(0, 0, art::background(int(global.MainRoomBG)));
  placeLayers();
  placeFurniture();
  placeFloorAndWalls();
  auto& pet = spawn<obj_Zuvo>(eggPlace, floorTop);
  const double friendship = active().Friendship;
  spawn<obj_Coco_CTRL>();
  const double charged = friendship - active().Friendship;
  spawn<obj_LobbyCamera>();
  auto& camera = spawn<obj_Camera>(eggPlace, floorTop);
  camera.follow(pet);
  camera.lift = 45;  // the open tray leaves the pet in sight, and a tall one has a face
  spawn<obj_MainHUD>().charged = charged;
  spawn<obj_Zuvo_Info>();
  placeTray();
  placeMainButtons();
  placeLessons();
  if (device().developer) spawn<obj_HACK>(20, floorTop);
}

}  // namespace

void addHubRooms(World& world) {
  expectLastWords();
  finishFirst = eatUp;
  addRoom(world, mainRoom, buildMainRoom);
}

// ---- the header and the upkeep

void obj_MainHUD::create() {
  onScreen = true;
  depth = -400;
  sprite = &art::sprite("spr_MainHUD");
  alarm[0] = 15;
}

// The snapshot waits until the player sees the room.
void obj_MainHUD::ring(int) {
  if (blocked(changingRoom)) {
    alarm[0] = 3;
    return;
  }
  // Whoever comes back to this moment finds the droppings anew, and they cost their friendship then.
  active().Friendship += charged;
  takeSnapshot();
  active().Friendship -= charged;
}

void obj_MainHUD::step() {
  Monster& monster = active();
  monster.hp = within(monster.hp, 0, monster.maxhp);
  monster.Pacience = std::min(monster.Pacience, monster.MaxPacience);
  for (const auto& [value, low, high] : limits) monster.*value = within(monster.*value, low, high);
  for (const auto value : Monster::trained) monster.*value = within(monster.*value, 0, 500);
  monster.spiritTRAIN = within(monster.spiritTRAIN, 0, 50 - monster.spirit);
  levelUp();
  if (monster.HatedFood == monster.FavoriteFood) monster.HatedFood = randomWhole(14, 25);
}

void obj_MainHUD::levelUp() {
  if (!::levelUp(active())) return;
  if (auto* pet = first<obj_Zuvo>()) effect("obj_sparks2", *pet);
}

void obj_MainHUD::draw(Canvas& canvas) {
  const Monster& monster = active();
  canvas.draw(*sprite, 0, 0, 0);
  drawIcon(canvas, monster, 21, 22, 2);
  write(canvas, 46, 6, fitting(art::text(), monster.ZuvoName, 96), {.colour = yellow});
  drawMarks(canvas, 46, 19, monster);
  write(canvas, 140, 22, "Lv " + number(monster.level), {.align = atEnd});
}
