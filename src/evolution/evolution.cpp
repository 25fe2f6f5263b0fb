#include "evolution/evolution.h"

#include "evolution/cards.h"
#include "tables/rooms.h"

void addEvolutionRooms(World& world) {
  world.add({.number = evolutionRoom, .name = "room_Evolution", .build = buildEvolutionRoom});
  addEvolutionQuestion();
}
