// needs: game
// Wild monsters: who comes, the closer look, the fight, and the map that waits meanwhile.

#include "world/wild/wild.h"

#include <map>

#include "battle/battle.h"
#include "game.h"
#include "play.h"
#include "record/state.h"
#include "screen/dialogue.h"
#include "screen/transition.h"
#include "tables/rooms.h"
#include "tables/species.h"
#include "talk/people.h"
#include "world/fishing.h"
#include "world/gathering.h"
#include "world/maps.h"
#include "world/wild/drop.h"
#include "world/wild/homes.h"

namespace {

using Wild = obj_Zuvo_HUNT;

class WildTest : public Play {
 protected:
  void SetUp() override {
    moveIn(world);
    world.go(0);
    device().hour = 12;
    Monster& partner = global.slot[1];
    partner = challenge_opponent_stats(41, 30);
    global.ZuvoInBattle = 1;
  }
  // An empty stretch of a map, but for those whom the test puts there.
  void open(int map) {
    world.forgetRooms();
    world.go(maps()[std::size_t(map)].room);
    frames(1);
    for (Wild& one : all<Wild>()) one.destroy();
    for (Spawner& one : all<Spawner>()) one.destroy();
  }
  static constexpr double x = 300, y = 480;  // free ground in the first view of Dina Plains
  Wild& meet(double species = 28, int kind = Wild::ordinary) { return spawn<Wild>(x, y, species, 12, 20, kind); }
  void tap(const Wild& one) { Play::tap(one.x - view().x, one.y - one.Height() - view().y); }
};

TEST_F(WildTest, EveryHomeHasSomebodyWhoCanFight) {
  for (const Home& home : homes())
    for (const auto* guests : {&home.day, &home.night})
      for (const int one : *guests) EXPECT_TRUE(opponentStats(one)) << one;
}

TEST_F(WildTest, RareOnesComeRarelyAndMoreOftenWithIncense) {
  open(0);
  Spawner& land = spawn<Spawner>(900., 900., 0, "spawner", false);
  const auto tiers = [&](double incense) {
    global.Incense = incense;
    std::map<int, int> met;
    for (int i = 0; i < 60000; i++) {
      land.ring(0);
      for (Wild& one : all<Wild>()) {
        for (const Home& home : homes())
          if (home.map == 0 && home.where == "land" && std::ranges::count(home.day, int(one.ini)))
            met[int(home.from)]++;
        one.destroy();
      }
      if (i % 100 == 0) frames(1);
    }
    return met;
  };
  const auto usual = tiers(0), rare = tiers(40);
  const double one = 10000 / 101.;  // one of six attempts succeeds
  EXPECT_NEAR(usual.at(0), 45 * one, 300);
  EXPECT_NEAR(usual.at(45), 30 * one, 300);
  EXPECT_NEAR(usual.at(99), 2 * one, 60);
  EXPECT_NEAR(rare.at(0), 5 * one, 150);
  EXPECT_NEAR(rare.at(99), 42 * one, 300);
}

TEST_F(WildTest, NobodyComesInViewOrInAFullPlace) {
  open(0);
  global.MaxMonsOnMap = 1;
  Spawner& seen = spawn<Spawner>(300., 480., 0, "spawner", false);
  Spawner& hidden = spawn<Spawner>(900., 900., 0, "spawner", false);
  for (int i = 0; i < 200; i++) seen.ring(0);
  EXPECT_EQ(count<Wild>(), 0);
  for (int i = 0; i < 200; i++) hidden.ring(0);
  EXPECT_EQ(count<Wild>(), 1);
}

TEST_F(WildTest, ThePlayerIsWarnedOfWhomThePartnerHardlyBeats) {
  constexpr double baby = 214, rookie = 28, champion = 41, guest = 632;  // this one fights like an ultimate
  constexpr double biter = 241, bubbler = 2, otherBubbler = 240;
  struct Case {
    double partner, foe;
    int own, its;
    bool warned;
    int type = Wild::ordinary;
    double health = 1, hurt = 0;
  };
  open(0);
  for (const Case& one : {Case{baby, baby, 3, 2, false},
                          {baby, baby, 2, 3, true},
                          {baby, rookie, 2, 2, true},
                          {baby, rookie, 9, 4, false},
                          {baby, guest, 5, 8, true},
                          {rookie, champion, 20, 20, true},
                          {champion, rookie, 20, 25, false},
                          {champion, champion, 32, 30, false},
                          {champion, champion, 32, 30, true, Wild::ordinary, 0.5},
                          {champion, champion, 30, 31, true},
                          {champion, champion, 30, 31, false, Wild::ordinary, 1, 0.6},
                          {champion, champion, 34, 30, true, 1},
                          {champion, champion, 38, 30, false, 1},
                          {champion, champion, 38, 30, true, Wild::glitch, 0.7},
                          {biter, rookie, 5, 4, true},  // and cannot shoot past its hide
                          {bubbler, otherBubbler, 4, 5, true},
                          {bubbler, baby, 8, 6, false}}) {
    SCOPED_TRACE(testing::Message() << one.partner << " L" << one.own << " against " << one.foe << " L" << one.its);
    active() = expectedOpponent(one.partner, one.own);
    active().hp *= one.health;
    Wild& wild = spawn<Wild>(x, y, one.foe, one.its, 20., one.type);
    wild.MyDamage = one.hurt;
    EXPECT_EQ(wild.tooStrong(), one.warned);
  }
}

TEST_F(WildTest, ASecondTapFightsAndTheMapWaits) {
  open(0);
  Wild& chosen = meet();
  const Ref<Wild> fought = chosen, other = spawn<Wild>(x + 90, y, 3., 5, 20.);
  chosen.MyDamage = 0.4, chosen.MyStats = Wild::burnt;
  point(InputEvent::press, x - view().x - 40, 60);
  point(InputEvent::release, x - view().x, y - chosen.Height() - view().y);
  EXPECT_FALSE(chosen.InAnalysis) << "the map was dragged";
  view() = {maps()[0].viewX, maps()[0].viewY};
  tap(chosen);
  ASSERT_TRUE(chosen.InAnalysis);
  EXPECT_EQ(global.MouseID, 1);
  Play::tap(20, 200);  // anywhere else
  EXPECT_FALSE(chosen.InAnalysis);
  EXPECT_EQ(global.MouseID, 0);

  tap(chosen);
  tap(*other);
  EXPECT_TRUE(other->InAnalysis && !chosen.InAnalysis) << "the closer look goes on to another";
  tap(chosen);
  tap(chosen);
  frames(60);
  ASSERT_EQ(room().number, battleRoom);
  EXPECT_EQ(global.opponent.zuvo, 28);
  EXPECT_EQ(global.opponent.level, 12);
  EXPECT_NEAR(global.opponent.hp, 0.6 * global.opponent.maxhp, 0.1 * global.opponent.maxhp);
  EXPECT_EQ(global.side[1].BtlExtraCOND, 1);
  leaveArena();
  frames(60);
  ASSERT_EQ(here(), &maps()[0]);
  EXPECT_FALSE(fought);
  EXPECT_TRUE(other);
  EXPECT_EQ(global.MouseID, 0);
}

TEST_F(WildTest, NobodyFightsTheDeadOrInterruptsATalk) {
  open(0);
  Wild& falling = meet();
  const Ref<Wild> there = falling;
  tap(falling);
  ASSERT_TRUE(falling.InAnalysis);
  NewTextBox(nullptr, 0, "", "Wait!");
  falling.release();
  EXPECT_FALSE(exists<obj_Transition>());
  falling.MyDamage = 1.2;
  falling.release();
  frames(2);
  EXPECT_FALSE(exists<obj_Transition>());
  EXPECT_FALSE(exists<obj_Target_Opponent>());
  EXPECT_EQ(global.MouseID, 0);
  EXPECT_EQ(falling.acao, Wild::beaten);
  frames(50);
  EXPECT_FALSE(there);
}

TEST_F(WildTest, WhoTapsADialogueAwayMeansNobodyBehindIt) {
  open(0);
  Wild& behind = meet();
  NewTextBox(nullptr, 0, "", "Wait!");
  for (int taps = 0; taps < 20 && (taps == 0 || shownLine()); taps++) tap(behind), frames(10);
  ASSERT_FALSE(shownLine());
  EXPECT_FALSE(behind.InAnalysis);
  tap(behind);
  EXPECT_TRUE(behind.InAnalysis);
}

TEST_F(WildTest, WhoPicksSomethingUpMeansNobodyBehindIt) {
  constexpr double atY = y - 16;
  const std::function<Instance&()> things[] = {
      []() -> Instance& { return spawn<LeapingFish>(x, atY, 14); },
      []() -> Instance& { return grow("acorn", x, atY + 6); },
      []() -> Instance& { return spawn<obj_OW_Eggs>(x, atY); },
      []() -> Instance& {
        auto& caught = spawn<obj_Data_Drop_Map>(x, atY, 28., 5);
        caught.hspeed = caught.vspeed = 0;
        return caught;
      },
  };
  for (const auto& thing : things)
    for (const bool wild : {true, false}) {
      open(0);
      const Instance& behind = wild ? static_cast<Instance&>(meet()) : spawn<obj_Zuvo_QUEST_NPC>(x, y, 5);
      const auto answers = [&] {
        Play::tap(behind.x - view().x, atY - view().y);
        return exists<obj_Target_Opponent>() || shownLine();
      };
      const Ref<Instance> there = thing();
      EXPECT_FALSE(answers());
      EXPECT_FALSE(there);
      EXPECT_TRUE(answers());
    }
}

TEST_F(WildTest, AFrozenOneSuffersButNotUnderAnalysis) {
  open(0);
  Wild& cold = meet();
  cold.MyStats = Wild::iced;
  frames(101);
  EXPECT_NEAR(cold.MyDamage, 0.01, 1e-3);
  tap(cold);
  ASSERT_TRUE(cold.InAnalysis);
  const double before = cold.MyDamage;
  frames(100);
  EXPECT_NEAR(cold.MyDamage, before, 2e-4);
  EXPECT_EQ(cold.acao, Wild::frozen);
}

TEST_F(WildTest, AGlitchEatsIntoWhomItTouchesAndIsAlone) {
  open(0);
  Wild& glitch = meet(253, Wild::glitch);
  Wild& victim = meet();
  const Ref<Wild> there = victim;
  frames(12);
  EXPECT_EQ(first<obj_Wild_ItemCreator>()->HaveGlitch, 1);
  EXPECT_TRUE(victim.GlitchInfected);
  EXPECT_NEAR(victim.MyDamage, 0.24, 0.05);
  glitch.x = -500;
  frames(1);
  EXPECT_EQ(glitch.x, x) << "it comes back to where it began";
  glitch.destroy();
  EXPECT_EQ(first<obj_Wild_ItemCreator>()->HaveGlitch, 0);
}

}  // namespace
