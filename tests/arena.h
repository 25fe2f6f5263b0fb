// Two fighters and nothing else, for tests of what they do to each other.
#pragma once
#include "battle/battle.h"
#include "battle/fighters/fighter.h"
#include "play.h"
#include "screen/scenery.h"

constexpr int arena = 1;

// Two fighters on a floor between two walls, without the flow of a battle around them.
class ArenaTest : public Play {
 protected:
  void SetUp() override {
    gameStartDefaults();
    world.add({.number = arena, .name = "arena"});
  }

  // Both sides get the same opponent-made stats, so that sides can be swapped.
  void meet(double own, double foe, int level = 20) {
    global.opponent = challenge_opponent_stats(own, level);
    global.ZuvoInBattle = 1;
    active() = global.opponent;
    global.opponent = challenge_opponent_stats(foe, level);
    for (const BattleSide side : {playerSide, opponentSide}) {
      *side.operator->() = Side();
      side->WhoIsPlayer = side.monster().zuvo;
      side->CanCrit = 0;
    }
  }
  void enter(double playerX, double opponentX) {
    world.go(arena);
    placeFloorAndWalls();
    spawn<Fighter>(playerX, floorTop, 0);
    spawn<Fighter>(opponentX, floorTop, 1);
    world.frame();
  }
};
