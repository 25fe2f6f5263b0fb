// Travelling through the places of the world as a player does: somebody stands on a map, is tapped, answered, perhaps
// fought.
#pragma once
#include "battle/battle.h"
#include "battle/finish.h"
#include "game.h"
#include "play.h"
#include "record/items.h"
#include "screen/chrome.h"
#include "screen/dialogue.h"
#include "screen/toasts.h"
#include "screen/transition.h"
#include "tables/rooms.h"
#include "talk/people.h"
#include "world/maps.h"

enum Choice { upper, lower };
using Choices = std::vector<Choice>;

class Travel : public Play {
 protected:
  void SetUp() override {
    moveIn(world);
    gameStartDefaults();
    active() = challenge_opponent_stats(41, 40);
    active().hp = active().maxhp = 1e6;  // nobody gets it down before the fight is ended for them
  }

  bool until(const std::function<bool()>& reached) {
    for (int patience = 600; patience > 0 && !reached(); patience--) frames(1);
    return reached();
  }
  bool arrive(int map) {
    return until([&] { return room().number == maps()[std::size_t(map)].room && !exists<obj_Transition>(); });
  }

  // Opens a map afresh, as somebody who has been elsewhere.
  void visit(int map) {
    until([] { return !exists<obj_Transition>(); });
    world.forgetRooms();
    world.go(maps()[std::size_t(map)].room);
    frames(2);
  }
  void read(Choices choices = {}) {
    auto next = choices.begin();
    for (int taps = 0; taps < 400 && shownLine(); taps++) {
      if (!shownLine()->IsAsking) {
        tap(269, 240), frames(1);
        continue;
      }
      ASSERT_NE(next, choices.end()) << "somebody wants to know something else";
      frames(readingPause + 1);
      tap(269, *next++ == upper ? 268 : 282);
    }
    EXPECT_EQ(next, choices.end()) << "somebody was expected to ask more";
    frames(2);
  }
  void tapInRoom(double x, double y) {
    view().x = x - 269, view().y = y - 150;
    frames(1);
    tap(x - view().x, y - view().y);
  }
  // The first box opens; read() does the rest.
  void address(const Character& one) {
    ASSERT_TRUE(until([] { return !exists<obj_Transition>(); }));
    frames(5);
    tapInRoom(one.x, one.y - 10);
    ASSERT_NE(shownLine(), nullptr) << one.name() << " says nothing at " << one.x << ' ' << one.y;
  }

  // Somebody by the name of a class; there may be several of them.
  const Character* find(std::string_view kind, double id) {
    for (const Character& one : all<Character>())
      if (one.is(kind) && one.ID == id) return &one;
    return nullptr;
  }
  Instance* only(std::string_view kind) {
    for (const auto& one : world.everything())
      if (!one->gone() && one->is(kind)) return one.get();
    return nullptr;
  }
  // The next who sets up a stall here.
  const Character& merchantComes() {
    until([&] {
      only("obj_Wild_Seller_Spawner")->alarm[0] = 1;
      return only("obj_Vendedor") != nullptr;
    });
    return dynamic_cast<const Character&>(*only("obj_Vendedor"));
  }
  void talk(std::string_view kind, double id, Choices choices = {}) {
    const Character* one = find(kind, id);
    ASSERT_NE(one, nullptr) << kind << ' ' << id << " is not in room " << room().number;
    ASSERT_NO_FATAL_FAILURE(address(*one));
    read(choices);
  }

  // Ends the fight that begins now, and comes back from it. Whoever is to win it stays on its feet until the end.
  void fight(bool win) {
    constexpr int soon = 90;
    const int from = room().number;
    ASSERT_TRUE(until([] { return room().number == battleRoom && !exists<obj_Transition>(); }));
    Monster &winner = win ? active() : global.opponent, &loser = win ? global.opponent : active();
    int begun = 0;
    ASSERT_TRUE(until([&] {
      winner.hp = winner.maxhp;
      if (begun++ > soon) loser.hp = 0;
      return exists<BattleResult>();
    }));
    for (int taps = 0; taps < 200 && room().number == battleRoom; taps++) tap(269, 150), frames(10);
    ASSERT_TRUE(until([&] { return room().number == from && !exists<obj_Transition>(); }));
    active().hp = active().maxhp;
    frames(2);
  }
};

#define PLAY(step) ASSERT_NO_FATAL_FAILURE(step)
