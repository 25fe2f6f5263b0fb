#include "home/home.h"

void addHomeRooms(World& world) {
  addStorage(world);
  addProfile(world);
  addSkills(world);
  addSalon(world);
  addDecorating(world);
}
