#include "evolution/evolution.h"

#include "evolution/cards.h"

void addEvolutionRooms(World& world) {
  constexpr int evolutionRoom = 15;
  world.add({.number = evolutionRoom, .name = "room_Evolution", .build = buildEvolutionRoom});
  addEvolutionQuestion();
}
