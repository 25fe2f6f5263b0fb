#include "game.h"

#include <utility>

#include "art/art.h"
#include "audio/audio.h"
#include "battle/battle.h"
#include "challenges/challenges.h"
#include "database/database.h"
#include "evolution/evolution.h"
#include "fusion/fusion.h"
#include "home/home.h"
#include "hub/hub.h"
#include "hub/menus.h"
#include "items/items.h"
#include "leaders/leaders.h"
#include "record/clock.h"
#include "record/columns.h"
#include "record/state.h"
#include "screen/chrome.h"
#include "shell/options.h"
#include "shell/start.h"
#include "story/reminder.h"
#include "story/story.h"
#include "tables/rooms.h"
#include "talk/talk.h"
#include "tower/tower.h"
#include "training/training.h"
#include "village/jobs.h"
#include "village/stations.h"
#include "village/town.h"
#include "world/globe.h"
#include "world/maps.h"
#include "world/wild/wild.h"

void moveIn(World& world) {
  art::expectPictures();
  expectColumns();
  audio::expectSounds();
  prepareTalk();
  prepareWild();
  addStartRooms(world);
  addOptionRooms(world);
  addHubRooms(world);
  addBattleRooms(world);
  addStoryRooms(world);
  addTrainingRooms(world);
  addMenuRooms(world);
  addMapChoice(world);
  addChallengeRooms(world);
  addEvolutionRooms(world);
  addMaps(world);
  addStations();
  addJobs();
  addTowns();
  expectGivers();
  addLeaderRooms(world);
  addTowerRooms(world);
  addItemRooms(world);
  addDatabaseRooms(world);
  addFusionRoom(world);
  addHomeRooms(world);
  for (const auto& [number, facts] : allRooms())
    if (number >= mainRoom && !world.find(number)) addRoom(world, number);
  remindEverywhere(world);
  expectNoOtherPassage();
  addClocks(world);
}

void startGame(World& world) {
  world.forgetRooms();
  world.go(0);
}

void playFrame(World& world) {
  if (std::exchange(device().otherScreen, false)) turnFullScreen();
  world.frame();
  device().fullScreen = global.ExtraVAR[Extra::windowed] == 0;
  if (std::exchange(device().restart, false)) startGame(world);
}
