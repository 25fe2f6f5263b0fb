// needs: battle art tables core
// What abilities do to whom, on either side.

#include "battle/battle.h"
#include "battle/commands.h"
#include "battle/traits/words.h"
#include "play.h"
#include "tables/rooms.h"

namespace {

constexpr double pitchBlack = 4, dark = 8, naturalField = 4;
constexpr double full = 5000;
constexpr double nobody = 77;  // a species without an ability

class TraitTest : public Play {
 protected:
  void SetUp() override {
    gameStartDefaults();
    addBattleRooms(world);
    global.ZuvoInBattle = 1;
  }
  // Every natural stat is 1000, and 50 more are trained.
  Monster monster(double species) {
    Monster one = challenge_opponent_stats(species, 10);
    for (const auto base : {&Monster::atkBASE, &Monster::spatkBASE, &Monster::defBASE, &Monster::spdefBASE})
      one.*base = 85;
    one.family = one.atribute = 0, one.ElemAttribute = 10;
    one.computeStats();
    one.maxhp = one.hp = full;
    return one;
  }
  void open(BattleSide own, double species, const std::function<void(BattleSide)>& before) {
    const Monster mine = monster(species), other = monster(nobody);
    own.monster() = mine, own.foe().monster() = other;
    if (before) before(own.foe());
    world.forgetRooms();
    world.go(battleRoom);
    frames(5);
  }
};

using Stats = std::array<double, 4>;
Stats statsOf(BattleSide side) {
  const obj_Abilities& kept = lasting(side);
  return {kept.Battle_Atk, kept.Battle_SpAtk, kept.Battle_Def, kept.Battle_SpDef};
}
Stats minus(Stats a, const Stats& b) {
  for (std::size_t i = 0; i < a.size(); i++) a[i] -= b[i];
  return a;
}

}  // namespace

TEST_F(TraitTest, AbilitiesChangeTheFight) {
  struct Case {
    double species;
    std::function<void(BattleSide foe)> before;                // on the way to the battle
    std::function<void(BattleSide own, BattleSide foe)> then;  // once it has begun
    Stats own, foe;
  };
  const auto worn = [](BattleSide own, BattleSide) { own.monster().hp = 0.3 * full; };
  const Case cases[] = {
      {3, {}, worn, {0, 50}, {}},
      {3, {}, {}, {}, {}},
      {18, {}, [](BattleSide, BattleSide foe) { foe->Crit = 1; }, {40}, {}},
      {18, {}, [](BattleSide own, BattleSide) { own->Crit = 1; }, {}, {}},
      {13, [](BattleSide foe) { foe.monster().ElemAttribute = pitchBlack; }, {}, {80, 80}, {}},
      {13, {}, {}, {}, {}},
      {44, [](BattleSide foe) { foe.monster().family = dark; }, {}, {}, {-84, -84}},
      {44,
       [](BattleSide foe) { foe.monster().family = dark; },
       [](BattleSide, BattleSide foe) { foe->CanDecStats = 0; },
       {},
       {}},
      {189, {}, [](BattleSide own, BattleSide) { own->BtlExtraCOND = int(Ailment::lowMemory); }, {50}, {}},
  };
  for (const BattleSide own : {playerSide, opponentSide})
    for (const Case& one : cases) {
      SCOPED_TRACE(std::to_string(int(one.species)) + " on side " + std::to_string(own.number));
      open(own, one.species, one.before);
      const Stats ownBefore = statsOf(own), foeBefore = statsOf(own.foe());
      first<obj_Battle_Countdown>()->destroy();
      if (one.then) one.then(own, own.foe());
      for (int frame = 0; frame < 20; frame++) {
        for (Fighter& fighter : all<Fighter>()) fighter.StartingPose = true;
        frames(1);
      }
      EXPECT_EQ(minus(statsOf(own), ownBefore), one.own);
      EXPECT_EQ(minus(statsOf(own.foe()), foeBefore), one.foe);
    }
}

// Its own critical hits heal it where plants grow, once each, and nobody who has fallen.
TEST_F(TraitTest, HealingNeedsLife) {
  for (const BattleSide own : {playerSide, opponentSide}) {
    open(own, 111, {});
    global.Terrain = naturalField;
    own.monster().hp = 1000;
    own->Crit = 1;
    frames(3);
    EXPECT_EQ(own.monster().hp, 1000 + 0.1 * full);
    own.monster().hp = 0;
    own->Crit = 1;
    frames(3);
    EXPECT_EQ(own.monster().hp, 0);
  }
}
