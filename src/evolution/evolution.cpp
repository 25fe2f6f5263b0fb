#include "evolution/evolution.h"

#include "evolution/cards.h"
#include "screen/chrome.h"
#include "tables/rooms.h"

void addEvolutionRooms(World& world) {
  addRoom(world, evolutionRoom, buildEvolutionRoom);
  addEvolutionQuestion();
}
