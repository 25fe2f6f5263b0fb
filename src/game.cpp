#include "game.h"

#include <utility>

#include "core/chrome.h"
#include "core/clock.h"
#include "core/options.h"
#include "core/start.h"
#include "core/state.h"

namespace {

// Screens that nobody has furnished yet, and where their back buttons lead.
struct Unfurnished {
  int number;
  const char* name;
  int back;
};
constexpr Unfurnished unfurnished[] = {
    {4, "room_MainRoom", 4},
};

}  // namespace

void moveIn(World& world) {
  addStartRooms(world);
  addOptionRooms(world);
  for (const auto& [number, name, back] : unfurnished)
    if (!world.find(number)) world.add(emptyRoom(number, name, back));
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
