#include "challenges/challenges.h"

#include "challenges/board.h"
#include "challenges/chain.h"
#include "challenges/medals.h"
#include "core/chrome.h"
#include "core/clock.h"
#include "core/items.h"
#include "core/sound.h"
#include "core/state.h"
#include "core/toasts.h"
#include "core/transition.h"
#include "tables/rooms.h"

namespace {

void buildBattleMenu() {
  placeMenuFrame();
  for (const int kind : {0, 1, 2}) spawn<obj_Big_Button>(155 + 114 * kind, 162, kind, mapChoice + kind);
}

}  // namespace

void addChallengeRooms(World& world) {
  addRoom(world, battleMenu, buildBattleMenu);
  addRoom(world, challengeBoard, buildChallengeBoard);
  addRoom(world, medalRoom, buildMedalRoom);
  obj_CTRL_persistent::redrawChallenges = drawChallengeOffers;
}
