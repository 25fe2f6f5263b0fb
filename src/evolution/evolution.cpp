#include "evolution/evolution.h"

#include "core/chrome.h"
#include "evolution/cards.h"
#include "tables/rooms.h"

void addEvolutionRooms(World& world) {
  addRoom(world, evolutionRoom, buildEvolutionRoom);
  addEvolutionQuestion();
}
