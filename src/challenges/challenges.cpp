#include "challenges/challenges.h"

#include "challenges/board.h"
#include "challenges/chain.h"
#include "challenges/medals.h"
#include "challenges/practice.h"
#include "core/chrome.h"
#include "core/clock.h"
#include "core/sound.h"
#include "core/state.h"
#include "core/toasts.h"
#include "core/transition.h"
#include "tables/rooms.h"

namespace {

constexpr int medalRoom = 22;

void buildBattleMenu() {
  playOnly("BGM_BattleSelection_Screen");
  placeMenuFrame(mainRoom);
  for (const int kind : {0, 1, 2}) spawn<obj_Big_Button>(155 + 114 * kind, 162, kind, 30 + kind);
}

}  // namespace

void addChallengeRooms(World& world) {
  world.add({.number = battleMenu, .name = "room_Select_Battle_Mode", .build = buildBattleMenu});
  world.add({.number = challengeBoard, .name = "room_Select_Challenge", .build = buildChallengeBoard});
  world.add({.number = medalRoom, .name = "room_Achievements", .build = buildMedalRoom});
  addPracticeGround(world);
  obj_CTRL_persistent::redrawChallenges = drawChallengeOffers;
}
