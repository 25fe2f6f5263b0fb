#include "training/training.h"

#include "training/bar.h"
#include "training/kinds.h"
#include "training/setup.h"

void addTrainingRooms(World& world) {
  world.add({.number = trainingSetup, .name = "room_SelectTraining", .build = buildTrainingSetup});
  world.add({.number = trainingRoom, .name = "room_Training", .build = buildTrainingRoom});
}
