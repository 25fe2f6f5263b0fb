#include "game.h"

#include <utility>

#include "battle/battle.h"
#include "challenges/challenges.h"
#include "core/chrome.h"
#include "core/clock.h"
#include "core/options.h"
#include "core/start.h"
#include "core/state.h"
#include "evolution/evolution.h"
#include "hub/hub.h"
#include "hub/menus.h"
#include "leaders/leaders.h"
#include "story/story.h"
#include "tables/rooms.h"
#include "talk/talk.h"
#include "tower/tower.h"
#include "training/training.h"
#include "world/globe.h"
#include "world/maps.h"

namespace {

// Where the back buttons of rooms lead that nobody has furnished yet.
int backFrom(int room) {
  struct Way {
    int first, last, back;
  };
  for (const auto& [first, last, back] : {Way{6, 6, 5},
                                          {11, 13, 10},
                                          {15, 16, 14},
                                          {20, 22, 7},
                                          {23, 23, 5},
                                          {24, 24, 23},
                                          {25, 25, 5},
                                          {26, 26, 50},
                                          {30, 33, 29},
                                          {35, 47, 7}})
    if (room >= first && room <= last) return back;
  return mainRoom;
}

}  // namespace

void moveIn(World& world) {
  prepareTalk();
  addStartRooms(world);
  addOptionRooms(world);
  addHubRooms(world);
  addBattleRooms(world);
  addStoryRooms(world);
  addTrainingRooms(world);
  addMenuRooms(world);
  addMapChoice(world);
  addChallengeRooms(world);  // its practice ground stands before the globe until somebody wild lives on the maps
  addEvolutionRooms(world);
  addMaps(world);
  addLeaderRooms(world);
  addTowerRooms(world);
  constexpr int firstMenu = 5, last = 70, unused = 48;
  for (int number = firstMenu; number <= last; number++)
    if (number != unused && !world.find(number))
      world.add(emptyRoom(number, std::string(roomName(number)), backFrom(number)));
  addClocks(world);
}

void startGame(World& world) {
  world.forgetRooms();
  world.go(0);
}

void playFrame(World& world) {
  world.frame();
  if (std::exchange(device().restart, false)) startGame(world);
}
