#include "challenges/challenges.h"

#include "challenges/board.h"
#include "challenges/chain.h"
#include "challenges/medals.h"
#include "record/clock.h"
#include "record/state.h"
#include "screen/chrome.h"
#include "tables/rooms.h"
#include "tables/table.h"

namespace {

void buildBattleMenu() {
  placeMenuFrame();
  for (const int kind : {0, 1, 2}) spawn<obj_Big_Button>(155 + 114 * kind, 162, kind, mapChoice + kind);
}

void expectMedals() {
  for (const Challenge& one : allChallenges())
    if (one.medal.empty())
      complain("challenges.tsv: ", one.name, " (", one.id, ") is missing in medals.tsv, which tells of its medal");
}

}  // namespace

void addChallengeRooms(World& world) {
  expectMedals();
  addRoom(world, battleMenu, buildBattleMenu);
  addRoom(world, challengeBoard, buildChallengeBoard);
  addRoom(world, medalRoom, buildMedalRoom);
  obj_CTRL_persistent::redrawChallenges = drawChallengeOffers;
}
