// needs: game
// The story of Quorin played by itself, from the old wanderer on: somebody stands on a map, is asked, answered, perhaps
// fought, and comes home.

#include "battle/battle.h"
#include "battle/finish.h"
#include "core/chrome.h"
#include "core/dialogue.h"
#include "core/items.h"
#include "core/toasts.h"
#include "core/transition.h"
#include "game.h"
#include "play.h"
#include "tables/rooms.h"
#include "talk/people.h"
#include "world/maps.h"

namespace {

using Giver = obj_Zuvo_QUEST_NPC;
constexpr int dinaPlains = 0, bootJungle = 1, waveCoast = 5, clearOasis = 6, jaggedRocks = 7, sewerRoad = 12,
              sizzlingDesert = 14, magmaMountain = 15;
enum Choice { upper, lower };
using Choices = std::initializer_list<Choice>;

class Journey : public Play {
 protected:
  void SetUp() override {
    moveIn(world);
    gameStartDefaults();
    active() = challenge_opponent_stats(41, 40);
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
      frames(12);
      tap(269, *next++ == upper ? 268 : 282);
    }
    EXPECT_EQ(next, choices.end()) << "somebody was expected to ask more";
    frames(2);
  }
  void talk(double giver, Choices choices = {}) {
    const auto* one = person<Giver>(giver);
    ASSERT_NE(one, nullptr) << "giver " << giver << " is not in room " << room().number;
    ASSERT_TRUE(until([&] { return !exists<obj_Transition>(); }));
    frames(5);
    view().x = one->x - 269, view().y = one->y - 150;
    frames(1);
    tap(one->x - view().x, one->y - 10 - view().y);
    ASSERT_NE(shownLine(), nullptr) << "giver " << giver << " says nothing at " << one->x << ' ' << one->y;
    read(choices);
  }
  void meet(int map, double giver, Choices choices = {}) {
    visit(map);
    ASSERT_NO_FATAL_FAILURE(talk(giver, choices));
  }
  bool stands(double giver) { return person<Giver>(giver); }

  // Ends the fight that begins now, and comes back from it.
  void fight(bool win) {
    const int from = room().number;
    ASSERT_TRUE(until([] { return room().number == battleRoom && !exists<obj_Transition>(); }));
    frames(90);
    (win ? global.opponent.hp : active().hp) = 0;
    ASSERT_TRUE(until([] { return exists<BattleResult>(); }));
    for (int taps = 0; taps < 200 && room().number == battleRoom; taps++) tap(269, 150), frames(10);
    ASSERT_TRUE(until([&] { return room().number == from && !exists<obj_Transition>(); }));
    active().hp = active().maxhp;
    frames(2);
  }
  void loseAndWin(double giver, Choices again = {upper}) {
    ASSERT_NO_FATAL_FAILURE(fight(false));
    read();
    ASSERT_TRUE(stands(giver)) << "whoever has won waits for another fight";
    ASSERT_NO_FATAL_FAILURE(talk(giver, again));
    ASSERT_NO_FATAL_FAILURE(fight(true));
    read();
    EXPECT_FALSE(stands(giver));
  }
};

#define PLAY(step) ASSERT_NO_FATAL_FAILURE(step)

}  // namespace

TEST_F(Journey, TheVillageFills) {
  global.TimePlayed = 30 * 60e6;
  PLAY(meet(villageOfOstrevel, 1, {lower}));  // other things to do
  PLAY(talk(1, {upper}));
  ASSERT_TRUE(arrive(logInVillage));
  EXPECT_EQ(global.MapUnlocked[logInVillage], 1);
  frames(1);
  read();
  EXPECT_EQ(global.quest_finished[1], 1);

  PLAY(meet(villageOfOstrevel, 4));
  global.quest_finished[4] = 1;
  PLAY(meet(villageOfOstrevel, 2));
  EXPECT_EQ(global.NPC_count, 2);

  PLAY(meet(dinaPlains, 3));
  PLAY(talk(3));
  PLAY(meet(villageOfOstrevel, 3.5, {lower}));
  PLAY(talk(3.5, {upper}));
  PLAY(loseAndWin(3.5));
  EXPECT_EQ(global.NPC_count, 4);
  EXPECT_FALSE(exists<Giver>()) << "sisters leave together, and the bully has run";

  global.EnemiesDefeated = 150;
  PLAY(meet(dinaPlains, 5, {upper}));
  PLAY(loseAndWin(5));
  global.medal[14] = 1;
  PLAY(meet(dinaPlains, 6));
  PLAY(meet(jaggedRocks, 7, {lower, upper, lower}));  // granite is harsh, indeed
  EXPECT_EQ(global.quest[9], 0);
  PLAY(talk(7, {lower, upper, upper, lower, upper, lower}));
  EXPECT_EQ(global.quest[9], 1);

  PLAY(meet(bootJungle, 8));
  PLAY(meet(dinaPlains, 8.1));
  PLAY(meet(bootJungle, 8, {upper}));  // not all of them yet
  EXPECT_TRUE(stands(8));
  PLAY(meet(clearOasis, 8.2));
  PLAY(meet(jaggedRocks, 8.3));
  PLAY(meet(bootJungle, 8, {upper}));
  EXPECT_EQ(global.NPC_count, 8);

  PLAY(meet(sizzlingDesert, 9));
  give(197), give(254);
  PLAY(talk(9, {upper}));
  PLAY(meet(villageOfOstrevel, 16));  // first come, first served
  PLAY(meet(villageOfOstrevel, 10));
  PLAY(talk(10, {upper}));  // nothing to give
  give(247), give(22);
  PLAY(talk(10, {upper}));  // grapes do not cheer anybody
  EXPECT_EQ(owned(22), 1);
  PLAY(talk(10, {lower}));
  EXPECT_EQ(global.NPC_count, 10);

  PLAY(meet(dinaPlains, 11));
  showPickup(14, 1, 300, 300), frames(3);
  EXPECT_EQ(global.quest[12], 1) << "a fish is not hidden";
  showPickup(183, 1, 300, 300), frames(3);
  EXPECT_EQ(global.quest[12], 2);
  PLAY(talk(11));
  PLAY(meet(dinaPlains, 12));
  for (int fish = 0; fish < 10; fish++) showPickup(14, 2, 300, 300), frames(2);
  EXPECT_EQ(global.quest[13], 11);
  PLAY(talk(12));
  EXPECT_EQ(owned(256), 5);

  global.EnemiesDefeated = 200;
  PLAY(meet(waveCoast, 13, {upper}));
  PLAY(loseAndWin(13));
  global.medal[12] = 1;
  PLAY(meet(villageOfOstrevel, 14, {lower}));
  give(3), give(57);
  PLAY(talk(14, {upper}));
  PLAY(meet(magmaMountain, 15, {upper}));
  EXPECT_EQ(global.NPC_count, 15);
}

// He hides, he dares, he loses, and loses himself.
TEST_F(Journey, TheFriend) {
  for (const int quest : {1, 2, 3, 11, 12, 13, 14}) global.quest_finished[quest] = 1, global.quest[quest] = 5;
  global.EnemiesDefeated = 500;
  const double& stage = global.quest[17];
  for (const int map : {villageOfOstrevel, bootJungle, clearOasis, jaggedRocks}) PLAY(meet(map, 16));
  EXPECT_EQ(stage, 4);

  PLAY(meet(dinaPlains, 16));
  EXPECT_EQ(stage, 5);
  ASSERT_TRUE(until([] { return shownLine() != nullptr; }));
  EXPECT_FALSE(stands(16));
  read({lower});
  EXPECT_EQ(stage, 6);
  PLAY(talk(17, {upper}));
  PLAY(loseAndWin(17));
  EXPECT_EQ(stage, 8);
  EXPECT_EQ(global.MapUnlocked[friendsHouse], 1);

  const auto heard = [](double next) { global.quest[17] = next; };
  heard(9);
  PLAY(meet(bootJungle, 17.1, {upper}));
  PLAY(loseAndWin(17.1));
  PLAY(meet(sizzlingDesert, 17.2, {upper}));
  PLAY(loseAndWin(17.2));
  EXPECT_EQ(stage, 15);
  heard(19);
  PLAY(meet(sewerRoad, 17.3, {upper}));
  PLAY(loseAndWin(17.3));
  EXPECT_EQ(stage, 22);

  heard(26);
  visit(bralkenCity);
  EXPECT_EQ(view().y, 235) << "one sees the ruins";
  read();
  EXPECT_EQ(view().y, 577) << "and then him";
  PLAY(fight(false));
  read();
  ASSERT_TRUE(until([] { return room().number == mainRoom && !exists<obj_Transition>(); }));
  EXPECT_EQ(stage, 27);

  world.go(maps()[bralkenCity].room);
  frames(2);
  read();
  PLAY(fight(true));
  read();
  ASSERT_TRUE(until([] { return shownLine() != nullptr; }));
  EXPECT_TRUE(stands(17.4));
  read();
  EXPECT_EQ(stage, 28);
  EXPECT_FALSE(exists<Giver>());
}
