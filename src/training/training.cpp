#include "training/training.h"

#include "screen/chrome.h"
#include "training/bar.h"
#include "training/kinds.h"
#include "training/roulette.h"
#include "training/setup.h"

void addTrainingRooms(World& world) {
  addRoom(world, trainingSetup, buildTrainingSetup);
  addRoom(world, trainingRoom, buildTrainingRoom);
  addRoom(world, rouletteRoom, buildRoulette);
}
