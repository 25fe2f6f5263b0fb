// needs: battle
// What fighters put into the arena, and whom it troubles.

#include "arena.h"
#include "battle/effects/conditions.h"
#include "battle/finish.h"
#include "battle/gimmicks/friends.h"
#include "battle/gimmicks/hindrances.h"
#include "battle/gimmicks/traps.h"
#include "battle/pickups.h"
#include "screen/effects.h"

namespace {

constexpr double busy = Fighter::ability;  // such a fighter neither walks nor dodges

class GimmickTest : public ArenaTest {
 protected:
  double health = 1e5;

  // Its victim stands at 300 and does nothing of its own accord.
  void open(BattleSide own, double species = 41) {
    own.player() ? meet(species, 41) : meet(41, species);
    own.player() ? enter(100, 300) : enter(300, 100);
    frames(3);  // until armour is on
    for (const BattleSide side : {playerSide, opponentSide}) {
      side.monster().hp = side.monster().maxhp = health;
      side.fighter()->StartingPose = false;
      side.fighter()->acao = busy;
    }
  }
  // Runs on, with both fighters doing what they did.
  void wait(int n) {
    while (n-- > 0) {
      for (const BattleSide side : {playerSide, opponentSide}) side.fighter()->image_index = 0;
      frames(1);
    }
  }
  static double lost(BattleSide side) { return side.monster().maxhp - side.monster().hp; }
};

const BattleSide sides[] = {playerSide, opponentSide};

}  // namespace

TEST_F(GimmickTest, AStunHoldsWhoeverStands) {
  for (const BattleSide own : sides) {
    open(own);
    Fighter& victim = *own.foe().fighter();
    spawn<obj_Stun>(victim.x, victim.y, own.number).alarm[obj_Stun::end] = 20;
    for (const double action : {Fighter::melee, Fighter::block, Fighter::jump, Fighter::flinch}) {
      victim.begin(action);
      frames(4);
      EXPECT_EQ(victim.acao, Fighter::recover);
    }
    EXPECT_TRUE(effectExists("obj_Confused_FX"));
    frames(10);
    EXPECT_FALSE(exists<obj_Stun>());
    EXPECT_FALSE(effectExists("obj_Confused_FX"));

    // Neither who is beaten nor who watches a special move.
    spawn<obj_Stun>(victim.x, victim.y, own.number);
    own.foe().monster().hp = 0;
    frames(5);
    EXPECT_EQ(victim.acao, Fighter::knockout);
    EXPECT_FALSE(exists<obj_Stun>());
    spawn<obj_Stun>(victim.x, victim.y, own.number);
    own->ActivateSpecial = 1;
    frames(2);
    EXPECT_FALSE(exists<obj_Stun>());
  }
}

TEST_F(GimmickTest, AWaveThrowsOnceEvenBehindAShield) {
  for (const BattleSide own : sides) {
    open(own);
    Fighter& victim = *own.foe().fighter();
    victim.acao = Fighter::block;
    own.foe()->IsBlocking = 1;
    spawn<obj_BigWave>(269, floorTop, own.number);
    frames(2);
    EXPECT_TRUE(own.exists<obj_Stun>());
    EXPECT_EQ(count<obj_Stun>(), 1);
    frames(60);
    EXPECT_FALSE(exists<obj_BigWave>());
    EXPECT_EQ(count<obj_Stun>(), 1);
  }
}

TEST_F(GimmickTest, WebsSlowAndHarpoonsStop) {
  for (const BattleSide own : sides) {
    open(own);
    Fighter& victim = *own.foe().fighter();
    spawn<obj_StickyWeb>(victim.x, floorTop, own.number);
    victim.begin(Fighter::flinch);
    victim.alarm[Fighter::wait] = 100;
    victim.hspeed = 4;
    frames(1);
    EXPECT_EQ(victim.hspeed, 4) << "a web does not hold who is thrown";
    spawn<obj_HookHarpoon>(victim.x, floorTop, own.number);
    frames(1);
    EXPECT_EQ(victim.hspeed, 0);
    frames(320);
    EXPECT_FALSE(exists<Snare>()) << "both give way in the end";
  }
}

// A dropping under the victim's feet, by what makes the difference.
TEST_F(GimmickTest, DroppingsHurtWhoeverStepsOnThem) {
  struct Case {
    const char* what;
    double attack, defence, state, armour;
    int frames;
    double damage, orbs;
  };
  const Case cases[] = {
      {"it needs time", 300, 100, busy, -1, 70, 0, 0},
      {"special attack against special defence", 110, 100, busy, -1, 85, 10, 4},
      {"never less than five", 100, 300, busy, -1, 85, 5, 1},
      {"a shield takes it", 300, 100, Fighter::block, -1, 85, 0, 0},
      {"armour keeps its bearer standing", 118, 100, busy, 1, 85, 18, 6},
  };
  for (const BattleSide own : sides)
    for (const Case& one : cases) {
      SCOPED_TRACE(one.what);
      open(own);
      Fighter& victim = *own.foe().fighter();
      own->BtlSpAtk = one.attack, own.foe()->BtlSpDef = one.defence;
      victim.BossDef = one.armour;
      victim.acao = one.state;
      own.foe()->IsBlocking = one.state == Fighter::block;
      spawn<obj_Ability_Poop>(victim.x, floorTop, own.number);
      double orbs = 0;
      for (int frame = 0; frame < one.frames; frame++) wait(1), orbs = std::max(orbs, double(count<SpecialOrb>()));
      EXPECT_EQ(lost(own.foe()), one.damage);
      EXPECT_EQ(orbs, one.orbs);
      EXPECT_EQ(lost(own), 0);
      if (one.armour == 1) {
        EXPECT_EQ(victim.BossDef, 0);
        EXPECT_EQ(victim.acao, busy);
      }
    }
}

TEST_F(GimmickTest, APlatinumDroppingWaitsForItsVictim) {
  for (const BattleSide own : sides) {
    open(own, 539);
    auto& bomb = spawn<obj_PlatinumPoop>(300, 150, own.number);
    bomb.vspeed = 5;
    wait(120);
    EXPECT_TRUE(exists<obj_PlatinumPoop>());
    EXPECT_EQ(lost(own.foe()), 0);
    wait(20);
    EXPECT_FALSE(exists<obj_PlatinumPoop>());
    EXPECT_GT(lost(own.foe()), 0);
  }
}

TEST_F(GimmickTest, APlushSurprisesButNeverBurnsFire) {
  constexpr double fire = 0;
  std::set<double> conditions;
  for (int i = 0; i < 60; i++) {
    const BattleSide own = sides[i % 2];
    open(own);
    own.foe().monster().ElemAttribute = fire;
    Fighter& victim = *own.foe().fighter();
    spawn<obj_Xadoek_Plush>(victim.x, floorTop, own.number).alarm[Mine::arm] = 1;
    wait(3);
    conditions.insert(own.foe()->BtlExtraCOND);
    EXPECT_EQ(own->BtlExtraCOND, 0);
    wait(30);
    EXPECT_FALSE(exists<obj_Xadoek_Plush>());
  }
  EXPECT_EQ(conditions, (std::set<double>{0, double(Ailment::freeze), double(Ailment::poison),
                                          double(Ailment::lowMemory), double(Ailment::strongPoison)}));
}

TEST_F(GimmickTest, MistActsOnceAfterItHasSettled) {
  for (const BattleSide own : sides) {
    open(own, 294);
    spawn<obj_Crimson_Mist>(300, floorTop, own.number);
    const auto acted = [own] { return own.foe()->BtlExtraCOND != 0 || exists<obj_Stun>() || own.exists<HealOrb>(); };
    wait(60);
    EXPECT_FALSE(acted());
    wait(10);
    EXPECT_TRUE(acted());
    own.foe()->BtlExtraCOND = 0;
    for (obj_Stun& stun : all<obj_Stun>()) stun.destroy();
    for (HealOrb& orb : all<HealOrb>()) orb.destroy();
    wait(100);
    EXPECT_FALSE(acted());
    wait(200);
    EXPECT_FALSE(exists<obj_Crimson_Mist>());
  }
}

TEST_F(GimmickTest, ABananaCountsEvenWhenItIsBlocked) {
  for (const BattleSide own : sides)
    for (const bool blocked : {false, true}) {
      open(own);
      own->BtlSpAtk = 100, own.foe()->BtlSpDef = 300;
      Fighter& victim = *own.foe().fighter();
      if (blocked) victim.acao = Fighter::block, own.foe()->IsBlocking = 1;
      spawn<obj_VrithaunBanana>(victim.x, floorTop, own.number);
      wait(5);
      EXPECT_FALSE(exists<obj_VrithaunBanana>());
      EXPECT_EQ(own->Player_COMBO, 1);
      EXPECT_EQ(lost(own.foe()), blocked ? 0 : own.monster().level);
    }
}

TEST_F(GimmickTest, CardsAreFourAndTurnTheirOwnShotsBack) {
  for (const BattleSide own : sides) {
    open(own, 162);
    for (int i = 0; i < 3; i++) spawn<obj_XadoekCard>(32, 170, own.number), spawn<obj_XadoekCard>(506, 108, own.number);
    frames(1);
    EXPECT_EQ(count<obj_XadoekCard>(), 4);
    auto& stray = spawn<SpAtkMASK>(80, 180, own.number);
    auto& hostile = spawn<SpAtkMASK>(80, 100, own.foe().number);
    for (SpAtkMASK* shot : {&stray, &hostile}) shot->image_xscale = -1;
    frames(8);
    EXPECT_EQ(stray.hspeed, 10);
    EXPECT_EQ(stray.Divs, 1.5);
    EXPECT_EQ(hostile.hspeed, -10);
  }
}

TEST_F(GimmickTest, ClonesAddABurstEach) {
  for (const BattleSide own : sides) {
    open(own, 208);
    for (const int way : {-1, 1}) {
      auto& clone = spawn<obj_Nokvien_Clone>(250, floorTop, own.number);
      clone.hspeed = 6 * way, clone.goDist = 60, clone.altit = 135;
    }
    wait(40);
    int bursts = 0;
    for (obj_Nokvien_Clone* clone : own.all<obj_Nokvien_Clone>()) {
      EXPECT_EQ(clone->hspeed, 0);
      clone->perform();
    }
    std::set<const Instance*> seen;
    for (int frame = 0; frame < 100; frame++) {
      wait(1);
      for (UltatkBurstAtk* burst : own.all<UltatkBurstAtk>()) bursts += seen.insert(burst).second;
    }
    EXPECT_EQ(bursts, 2);
    EXPECT_FALSE(exists<obj_Nokvien_Clone>());
  }
}

TEST_F(GimmickTest, FeathersBubblesAndSpiritsServeTheirSide) {
  for (const BattleSide own : sides) {
    open(own, 302);
    spawn<obj_TronjaFeather>(150, 120, own.number).alarm[0] = 5;
    wait(6);
    ASSERT_TRUE(own.exists<SpAtkMASK>());
    EXPECT_EQ(own.first<SpAtkMASK>()->hspeed, 10) << "at the foe, wherever its fighter looks";

    open(own, 422);
    auto& bubble = spawn<obj_ThokreBubble>(300, 200, own.number);
    wait(2);
    EXPECT_TRUE(bubble.hasTouched);
    wait(60);
    EXPECT_FALSE(exists<obj_ThokreBubble>());

    open(own, 351);
    auto& spirit = spawn<obj_SuperSpirit>(150, floorTop, own.number);
    for (const bool burst : {true, false, true, false}) spirit.shout(burst), wait(1);
    EXPECT_EQ(int(own.all<UltatkBurstAtk>().size()), 2);
    wait(1);
    EXPECT_FALSE(exists<obj_SuperSpirit>());
  }
}

// It answers shots, but not while its rider hides it.
TEST_F(GimmickTest, TheHorseHeadShootsBack) {
  for (const BattleSide own : sides)
    for (const bool hidden : {false, true}) {
      open(own, 41);
      Fighter &rider = *own.fighter(), &foe = *own.foe().fighter();
      spawn<obj_Xamie_Horse_Head>(rider.x, rider.y, own.number);
      for (int frame = 0; frame < 20; frame++) {
        rider.acao = hidden ? busy : Fighter::recover;
        rider.alarm[Fighter::wait] = 100;
        foe.acao = Fighter::ranged, foe.CanShoot = false, foe.image_index = 0;
        frames(1);
      }
      EXPECT_EQ(own.exists<SpAtkMASK>(), !hidden);
    }
}
