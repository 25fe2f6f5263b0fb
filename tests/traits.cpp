// needs: battle
// What abilities do to whom, on either side.

#include "battle/attacks/attack.h"
#include "battle/battle.h"
#include "battle/commands.h"
#include "battle/traits/held-things.h"
#include "battle/traits/words.h"
#include "play.h"
#include "screen/scenery.h"
#include "tables/rooms.h"
#include "tables/species.h"

namespace {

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
  // A blow at somebody so many pixels before it.
  static Fighter& strike(BattleSide own, double apart = 0) {
    Fighter &me = *own.fighter(), &foe = *own.foe().fighter();
    foe.x = me.x + (me.shape->right - foe.shape->left + apart) * me.lado;
    me.StartingPose = false;
    me.begin(Fighter::melee);
    return me;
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
  const auto lies = [](Terrain field) { return [field](BattleSide, BattleSide) { summon(field); }; };
  const auto strikesHard = [](BattleSide own, BattleSide) { own->Crit = 1; };
  const Case cases[] = {
      {3, {}, worn, {0, 50}, {}},
      {3, {}, {}, {}, {}},
      {18, {}, [](BattleSide, BattleSide foe) { foe->Crit = 1; }, {40}, {}},
      {18, {}, [](BattleSide own, BattleSide) { own->Crit = 1; }, {}, {}},
      {13, [](BattleSide foe) { foe.monster().ElemAttribute = Element::pitchBlack; }, {}, {80, 80}, {}},
      {13, {}, {}, {}, {}},
      {44, [](BattleSide foe) { foe.monster().family = Family::dark; }, {}, {}, {-84, -84}},
      {44,
       [](BattleSide foe) { foe.monster().family = Family::dark; },
       [](BattleSide, BattleSide foe) { foe->CanDecStats = 0; },
       {},
       {}},
      {7, {}, worn, {50}, {}},
      {42, {}, worn, {120, 0, -120}, {}},
      {463, {}, worn, {0, 0, -50, -50}, {}},
      {351, {}, worn, {0, 0, -126, -126}, {}},
      {375, {}, [](BattleSide own, BattleSide) { own.monster().hp = 0.2 * full; }, {150, 150}, {}},
      {160, {}, strikesHard, {0, 0, 30, 30}, {}},
      {353, {}, strikesHard, {0, 200}, {}},
      {592, {}, strikesHard, {0, 20}, {}},
      {36, {}, lies(Terrain::stony), {0, 0, 40}, {}},
      {36, {}, lies(Terrain::cold), {}, {}},
      {104, {}, lies(Terrain::cold), {0, 0, 20, 20}, {}},
      {104, {}, lies(Terrain::aquatic), {20, 20}, {}},
      {149, {}, lies(Terrain::darkness), {}, {-21, 0, -21}},
      {154, {}, lies(Terrain::hive), {0, 0, 50, 50}, {}},
      {381, {}, lies(Terrain::hive), {100, 100}, {}},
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
    summon(Terrain::natural);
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

// Also of those that it strikes of its own accord.
TEST_F(TraitTest, EachAttackHasItsPriceOnce) {
  constexpr double overloaded = 223, price = 0.04 * full;
  for (const BattleSide own : {playerSide, opponentSide}) {
    open(own, overloaded, [](BattleSide foe) { foe.monster().family = Family::dark; });
    first<obj_Battle_Countdown>()->destroy();
    const Fighter& me = *own.fighter();
    int attacks = 0;
    for (int frame = 0; frame < 500; frame++) {
      const double before = me.acao;
      own.foe().fighter()->StartingPose = true;
      frames(1);
      attacks += me.acao == Fighter::melee && before != Fighter::melee;
    }
    EXPECT_GT(attacks, 1);
    EXPECT_EQ(own.monster().hp, full - attacks * price);
  }
}

TEST_F(TraitTest, ClawsCountOnceThroughAShield) {
  constexpr double clawed = 403;
  for (const BattleSide own : {playerSide, opponentSide})
    for (const double apart : {0, 30}) {  // touching at once, or after a dash
      open(own, clawed, {});
      const Fighter& me = strike(own, apart);
      while (me.acao == Fighter::melee) {
        own.foe()->IsBlocking = 1;
        own.foe().fighter()->acao = Fighter::block;
        frames(1);
      }
      EXPECT_LT(own.foe().monster().hp, full);
      EXPECT_EQ(own->Player_COMBO, 1);
    }
}

TEST_F(TraitTest, SmallShotsFlyBack) {
  constexpr double returning = 153, small = 624;
  for (int apart = 60; apart < 70; apart++) {
    open(playerSide, returning, [&](BattleSide foe) { foe.monster() = monster(small); });
    Fighter& me = *playerSide.fighter();
    spawn<SpAtkMASK>(me.x + apart, me.y - 15, 1);
    for (int frame = 0; frame < 10; frame++) {
      playerSide->IsBlocking = 1;
      me.acao = Fighter::block;
      frames(1);
    }
    EXPECT_TRUE(playerSide.exists<SpAtkMASK>()) << "from " << apart;
  }
}

TEST_F(TraitTest, NoBlowHurtsTheInvincible) {
  constexpr double invincible = 545;
  for (const BattleSide own : {playerSide, opponentSide}) {
    open(own, invincible, {});
    first<obj_Battle_Countdown>()->destroy();
    const Fighter& foe = strike(own.foe());
    while (foe.acao == Fighter::melee) own.fighter()->StartingPose = true, frames(1);
    EXPECT_EQ(own.monster().hp, full);
  }
}

// Ice leaps over once each time that it takes hold, and never onto ice.
TEST_F(TraitTest, TwoWhoReflectDoNotFreezeForEver) {
  constexpr double reflecting = 52;
  open(playerSide, reflecting, {});
  inflict(playerSide, ConditionSlot::extraSlot, Ailment::freeze);
  frames(10);
  EXPECT_EQ(opponentSide.all<obj_Frozen>().size(), 1u);
  opponentSide.first<obj_Frozen>()->destroy();
  frames(10);
  EXPECT_FALSE(opponentSide.exists<obj_Frozen>());
}

TEST_F(TraitTest, WhatIsReflectedShows) {
  constexpr double reflecting = 52;
  open(playerSide, reflecting, {});
  inflict(playerSide, ConditionSlot::meleeSlot, Ailment::burn);
  frames(10);
  EXPECT_NE(opponentSide.fighter()->image_blend, white);
  EXPECT_EQ(opponentSide.fighter()->image_blend, playerSide.fighter()->image_blend);
}

// Whoever is frozen while the other is, too, has ice of its own, and is free when that melts.
TEST_F(TraitTest, IceHoldsEachSideByItself) {
  open(playerSide, nobody, {});
  for (const BattleSide side : {playerSide, opponentSide}) inflict(side, ConditionSlot::extraSlot, Ailment::freeze);
  for (const BattleSide side : {playerSide, opponentSide}) {
    ASSERT_TRUE(side.exists<obj_Frozen>());
    side.first<obj_Frozen>()->ring(0);
  }
  frames(60);
  for (const BattleSide side : {playerSide, opponentSide}) EXPECT_FALSE(ails(side));
}

TEST_F(TraitTest, BurstsGrowWithTheComboOfTheirMaster) {
  struct Case {
    double species, combo, size;
  };
  constexpr Case cases[] = {{425, 1, 1}, {425, 5, 2}, {425, 20, 3}, {639, 0, 1}, {639, 20, 2}, {nobody, 20, 1}};
  for (const BattleSide own : {playerSide, opponentSide})
    for (const auto& [species, combo, size] : cases) {
      open(own, species, {});
      auto& burst = spawn<SurgeAtk>(room().width / 2, floorTop, own.number);
      const double small = burst.image_yscale;
      own->Player_COMBO = combo;
      frames(1);
      EXPECT_EQ(burst.image_yscale, size * small) << species << " after " << combo;
    }
}

// ---- fields

TEST_F(TraitTest, FieldsStrengthenAndWeaken) {
  struct Case {
    Terrain field;
    int element, family;
    Stats terms;
  };
  constexpr int other = Element::neutral;
  const Case cases[] = {
      {Terrain::aquatic, Element::water, 0, {0, 30}},
      {Terrain::aquatic, Element::fire, 0, {0, -30}},
      {Terrain::aquatic, Element::fire, Family::aquatic, {}},
      {Terrain::cold, Element::ice, 0, {0, 0, 30}},
      {Terrain::cold, Element::earth, 0, {-30}},
      {Terrain::darkness, Element::light, 0, {0, 0, 0, -30}},
      {Terrain::industrial, other, Family::machine, {0, 0, 0, 30}},
      {Terrain::industrial, other, Family::plant, {-30}},
      {Terrain::greenhouse, other, Family::plant, {}},
  };
  for (const BattleSide side : {playerSide, opponentSide})
    for (const Case& one : cases) {
      SCOPED_TRACE(std::to_string(int(one.field)) + " for side " + std::to_string(side.number));
      open(side.foe(), nobody, [&](BattleSide foe) {
        foe.monster().ElemAttribute = one.element;
        foe.monster().family = one.family;
      });
      summon(Terrain::stormy);  // whatever lay there before leaves nothing behind
      frames(2);
      summon(one.field);
      frames(2);
      EXPECT_EQ((Stats{side->TERR_Atk, side->TERR_SpAtk, side->TERR_Def, side->TERR_SpDef}), one.terms);
      EXPECT_EQ(side.foe()->TERR_SpAtk, 0);
      EXPECT_TRUE(breakField());
      frames(2);
      EXPECT_EQ(side->TERR_Atk + side->TERR_SpAtk + side->TERR_Def + side->TERR_SpDef, 0);
      EXPECT_FALSE(exists<FieldThing>());
    }
}

// ---- held things

TEST_F(TraitTest, ThingsHelpWhoeverHoldsThem) {
  struct Case {
    int item;
    std::function<void(BattleSide own)> before, then;
    Stats terms;
    double health = full;
    bool eaten = false;
    double weight = 0;
  };
  const auto family = [](int one) { return [one](BattleSide own) { own.monster().family = one; }; };
  const auto worn = [](double share) { return [share](BattleSide own) { own.monster().hp = share * full; }; };
  const auto lies = [](Terrain field) { return [field](BattleSide) { summon(field); }; };
  const Case cases[] = {
      {92, [](BattleSide own) { own.foe().monster().ElemAttribute = Element::fire; }, {}, {0, 0, 21, 21}},
      {93, {}, {}, {}},
      {159, {}, {}, {42, 42, 42, 42}},
      {430, family(Family::dragon), {}, {450, 0, -150}},
      {430, family(Family::machine), {}, {}},
      {304, {}, worn(0.3), {}, 0.3 * full + 100, true},
      {304, {}, worn(0.31), {}, 0.31 * full},
      {304, {}, worn(0), {}, 0},
      {293, {}, worn(0.6), {52, 52, 52, 52}, 0.6 * full, true},
      {406, {}, lies(Terrain::aquatic), {200}},
      {446, {}, lies(Terrain::arid), {0, 220}},
      {290, {}, lies(Terrain::cold), {}},
      {290, {}, lies(Terrain::scorched), {0, 52}, full, true},
      {206, {}, {}, {}, full, false, 20},
      {374, {}, {}, {}, full, false, -15},
  };
  for (const BattleSide own : {playerSide, opponentSide})
    for (const Case& one : cases) {
      SCOPED_TRACE(std::to_string(one.item) + " on side " + std::to_string(own.number));
      open(own, nobody, [&](BattleSide foe) {
        own.monster().HeldItem = one.item;
        if (one.before) one.before(foe.foe());
      });
      first<obj_Battle_Countdown>()->destroy();
      if (one.then) one.then(own);
      for (int frame = 0; frame < 12; frame++) {
        for (Fighter& fighter : all<Fighter>()) fighter.StartingPose = true;
        frames(1);
      }
      EXPECT_EQ((Stats{own->AtkEXTRA, own->SpAtkEXTRA, own->DefEXTRA, own->SpDefEXTRA}), one.terms);
      EXPECT_EQ(own.monster().hp, one.health);
      EXPECT_EQ(own.monster().HeldItem == 0, one.eaten);
      EXPECT_EQ(own.fighter()->Heavy, one.weight);
    }
}
