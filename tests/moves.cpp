// needs: battle
// The moves of single species: what must hold for all of them, and what some do in ways of their own.

#include "arena.h"
#include "battle/attacks/attack.h"
#include "battle/effects/conditions.h"
#include "battle/fighters/move-set.h"
#include "battle/gimmicks/friends.h"
#include "battle/gimmicks/traps.h"
#include "screen/sound.h"
#include "tables/species.h"
#include "tables/table.h"

namespace {

std::vector<double> fightersOfAllKinds() {
  std::vector<double> all{4.1, 34.1, 86.1};
  for (const Species& one : allSpecies())
    if (one.stage >= 2) all.push_back(one.id);
  return all;
}

class MoveTest : public ArenaTest {
 protected:
  // Both stand ready, at this distance, the player's monster left of the other.
  void face(double own, double foe, double apart = 90) {
    meet(own, foe);
    enter(60, 470);
    placeConditionSlots();
    for (const BattleSide side : {playerSide, opponentSide}) {
      side.fighter()->StartingPose = false;
      side.monster().hp = side.monster().maxhp = 1e6;
    }
    playerSide.fighter()->x = 220, opponentSide.fighter()->x = 220 + apart;
  }
  Fighter& start(BattleSide side, double state) {
    Fighter& fighter = *side.fighter();
    fighter.begin(state);
    fighter.CanShoot = fighter.CanCreateMask = true;
    if (state == Fighter::special) side->ActivateSpecial = 1;
    return fighter;
  }
  // It stands and takes what comes.
  static void stand(Fighter& fighter) {
    if (fighter.acao == Fighter::flinch || fighter.acao == Fighter::knockout) return;
    fighter.acao = Fighter::recover;
    fighter.alarm[Fighter::wait] = 60;
  }
};

}  // namespace

TEST_F(MoveTest, EveryMoveEndsAndStrikesAsItsRowSays) {
  constexpr int longest = 900;
  constexpr double small = 2, middling = 41, huge = 161;
  for (const double species : fightersOfAllKinds()) {
    std::map<double, std::set<Strike::Kind>> strikes;
    for (const double foe : {small, middling, huge})
      for (const double state :
           {Fighter::melee, Fighter::burrow, Fighter::ranged, Fighter::ability, Fighter::special}) {
        SCOPED_TRACE("species " + std::to_string(species) + ", state " + std::to_string(state) + ", foe " +
                     std::to_string(int(foe)));
        const BattleSide side = state == Fighter::ranged ? opponentSide : playerSide;
        face(side.player() ? species : foe, side.player() ? foe : species, 100);
        Fighter &me = start(side, state), &other = *side.foe().fighter();
        const auto play = [&] {
          stand(other);
          world.frame();
          for (const Strike& one : all<Strike>())
            if (one.owner == me.owner) strikes[state].insert(one.kind);
        };
        int frame = 0;
        for (; frame < longest && me.acao >= Fighter::melee; frame++) {
          play();
          for (const Fighter* one : {&me, &other}) {
            ASSERT_GT(one->x, -60);
            ASSERT_LT(one->x, room().width + 60);
            ASSERT_LE(one->y, floorTop + 1);
          }
        }
        // Whoever has no such move is not brought into it in a battle.
        if (state == Fighter::burrow || state == Fighter::ability) continue;
        EXPECT_LT(frame, longest);
        EXPECT_FALSE(me.holding);
        EXPECT_EQ(side->ActivateSpecial, 0);
        for (; frame < longest && side.exists<AtkBomb>(); frame++) stand(me), play();  // what it threw bursts later
      }
    for (const double state : {Fighter::melee, Fighter::ranged}) {
      const Strike::Kind told = movesOf(species)->strikesWith(state);
      const bool onlyTraps = strikes[state].empty();
      EXPECT_TRUE(onlyTraps || strikes[state].contains(told))
          << "the row of " << species << " says that its attack " << state << " strikes with " << told;
    }
  }
}

// And one hears no more blows than land, however long it rages on.
TEST_F(MoveTest, ASpecialMoveHurtsThreeTimesAtMostAndOneBeamTwice) {
  static SilentLoudspeaker heard;
  useLoudspeaker(heard);
  struct Case {
    double species;
    int blows;
  };
  for (const auto& [species, blows] :
       {Case{41, 2}, {50, 3}, {55, 1}, {57, 2}, {104, 3}, {117, 2}, {182, 3}, {245, 3}, {247, 1}, {597, 3}})
    for (const BattleSide side : {playerSide, opponentSide}) {
      SCOPED_TRACE("species " + std::to_string(int(species)) + ", side " + std::to_string(side.number));
      face(side.player() ? species : 41, side.player() ? 41 : species);
      Fighter &me = start(side, Fighter::special), &foe = *side.foe().fighter();
      int hurt = 0;
      heard.started.clear();
      for (double health = side.foe().monster().hp; me.acao == Fighter::special; health = side.foe().monster().hp) {
        stand(foe);
        world.frame();
        if (side.foe().monster().hp < health) hurt++;
      }
      EXPECT_EQ(hurt, blows);
      constexpr int firstThud = 348, lastThud = 350;
      EXPECT_LE(std::ranges::count_if(heard.started, [](int one) { return one >= firstThud && one <= lastThud; }),
                blows);
    }
}

TEST_F(MoveTest, WhoDigsIsOutOfReach) {
  face(144, 41);
  Fighter& digger = start(playerSide, Fighter::special);
  while (!digger.underground) world.frame();
  const double health = active().hp;
  spawn<UltatkBurstAtk>(digger.x, digger.y, 1);
  world.frame();
  EXPECT_TRUE(digger.underground);
  EXPECT_EQ(active().hp, health);
  while (digger.underground) world.frame();
  spawn<UltatkBurstAtk>(digger.x, digger.y, 1);
  world.frame();
  EXPECT_LT(active().hp, health);
}

TEST_F(MoveTest, WhoDigsComesUpUnderTheFoesFeet) {
  for (const double species : {429, 431, 579, 585, 638})
    for (const BattleSide side : {playerSide, opponentSide}) {
      face(side.player() ? species : 41, side.player() ? 41 : species, 200);
      const Fighter& digger = start(side, Fighter::burrow);
      const double health = side.foe().monster().hp;
      do stand(*side.foe().fighter()), world.frame();
      while (digger.underground);
      frames(3);
      EXPECT_LT(side.foe().monster().hp, health) << species;
    }
}

// An order cuts a leap short, at any moment of it.
TEST_F(MoveTest, NobodyLeapsOutOfSight) {
  constexpr double highest = 80;
  struct Case {
    double species, leap, order;
  };
  for (const auto& [species, leap, order] : {Case{163, Fighter::melee, Fighter::jump},
                                             {362, Fighter::ranged, Fighter::jump},
                                             {430, Fighter::melee, Fighter::jump},
                                             {496, Fighter::ranged, Fighter::jump},
                                             {496, Fighter::ranged, Fighter::special}})
    for (int moment = 1; moment < 25; moment++) {
      face(species, 41, 200);
      Fighter& fighter = start(playerSide, leap);
      frames(moment);
      if (fighter.acao == leap) start(playerSide, order);
      for (int frame = 0; frame < 60; frame++) {
        world.frame();
        ASSERT_GT(fighter.y, highest) << species << " after " << moment;
      }
    }
}

TEST_F(MoveTest, WhoeverReelsItsFoeInEmptiesAllItsGuns) {
  for (const BattleSide side : {playerSide, opponentSide}) {
    face(side.player() ? 467 : 41, side.player() ? 41 : 467);
    const Fighter& me = start(side, Fighter::special);
    int shots = 0;
    while (me.acao == Fighter::special) {
      stand(*side.foe().fighter());
      world.frame();
      for (UltatkSpATK* shot : side.all<UltatkSpATK>()) shots += std::exchange(shot->image_alpha, 0.5) == 1;
    }
    EXPECT_EQ(shots, 7);
  }
}

TEST_F(MoveTest, WhoIsToldToJumpJumpsAtTheFoe) {
  for (const double species : {41, 39, 166})  // two of them like to keep away
    for (int seed = 0; seed < 8; seed++) {
      device().chance.seed(seed);
      face(species, 41, 200);
      Fighter& fighter = *playerSide.fighter();
      const double before = fighter.x;
      fighter.begin(Fighter::jump);
      fighter.toldToJump = true;
      frames(5);
      EXPECT_GT(fighter.x, before + 8) << species;
    }
}

TEST_F(MoveTest, AHeldFoeStaysInTheArenaAndIsFreeWhenItsHolderIsHit) {
  face(245, 41);
  playerSide.fighter()->x = 490, opponentSide.fighter()->x = 440;  // its back to the wall
  playerSide.fighter()->lado = -1;
  Fighter &spider = start(playerSide, Fighter::special), &foe = *opponentSide.fighter();
  int held = 0;
  while (spider.acao == Fighter::special && held < 30) {
    stand(foe);
    world.frame();
    EXPECT_LE(foe.bounds().right, room().width);
    if (below(25, spider.image_index + 1)) held++;
  }
  ASSERT_EQ(held, 30) << "it swings its foe";
  spider.stagger(4);
  frames(20);
  EXPECT_NE(foe.acao, Fighter::flinch);
  EXPECT_NE(foe.acao, Fighter::knockout);
}

// Its strip lasts as long as the foe swings around it, in every look.
TEST_F(MoveTest, ASwungFoeIsThrownAwayInTheEnd) {
  for (const double spider : {245, 632})
    for (const int look : {1, 2, 3}) {
      face(spider, 41);
      active().Skin = look;
      const Fighter &me = start(playerSide, Fighter::special), &foe = *opponentSide.fighter();
      while (me.acao == Fighter::special) stand(*opponentSide.fighter()), world.frame();
      EXPECT_LT(foe.vspeed, -5) << spider << " in look " << look;
    }
}

TEST_F(MoveTest, BananasBurstOnTheFoeAndLieOnTheGround) {
  face(160, 41, 180);
  start(playerSide, Fighter::ranged);
  bool burst = false;
  for (int frame = 0; frame < 60; frame++) {
    stand(*opponentSide.fighter()), world.frame();
    burst = burst || playerSide.exists<SurgeAtk>();
    for (const auto* one : playerSide.all<obj_VrithaunBanana>()) EXPECT_EQ(one->y, floorTop);
  }
  EXPECT_TRUE(burst);
  EXPECT_TRUE(playerSide.exists<obj_VrithaunBanana>());
}

TEST_F(MoveTest, ASingerWithoutAMicrophoneSingsAllTheSame) {
  face(160, 41);
  Fighter& singer = start(playerSide, Fighter::special);
  int frame = 0;
  for (; frame < 400 && singer.image_index < 6; frame++) {
    world.frame();
    for (auto* one : playerSide.all<obj_Vrithaun_Microphone>()) one->x = 20;  // it always falls too far away
  }
  EXPECT_LT(frame, 400);
}

TEST_F(MoveTest, ABladeComesBackToAThrowerInTheAir) {
  for (const double thrower : {189, 226}) {
    face(thrower, 41, 150);
    Fighter& fighter = start(playerSide, Fighter::special);
    int frame = 0;
    for (; frame < 600 && fighter.acao == Fighter::special; frame++) {
      world.frame();
      if (playerSide.exists<UltatkBurstAtk>()) fighter.y = 120, fighter.vspeed = 0;
    }
    EXPECT_LT(frame, 600) << thrower;
    EXPECT_FALSE(playerSide.exists<UltatkBurstAtk>());
  }
}

// One sees the blow when it lands: the pictures of a strip are stretched between the two that data/pose-frames.tsv
// names.
TEST_F(MoveTest, ABlowIsSeenWhenItLands) {
  std::map<std::string, double> acts;
  for (const auto& row : Table("pose-frames.tsv")) {
    const std::string id(row.text("id"));
    const std::string strips = id.ends_with(".1") ? "b" + id.substr(0, id.size() - 2) : "d" + id;
    if (row.number("acts", 0) > 0 && row.text("between") != "dug")
      acts[strips + "_" + std::string(row.text("pose"))] = row.number("acts");
  }
  int seen = 0;
  for (const double species : fightersOfAllKinds())
    for (const double state : {Fighter::melee, Fighter::ranged, Fighter::special}) {
      face(41, species, 200);
      Fighter& me = start(opponentSide, state);
      const Instance* first = nullptr;
      for (int frame = 0; !first && frame < 400 && me.acao == state; frame++) {
        stand(*playerSide.fighter());
        world.frame();
        for (const Attack* one : opponentSide.all<Attack>())
          if (!one->is("Gimmick") && !first) first = one;
      }
      const auto asked = acts.find(me.sprite->name);
      if (!first || me.acao != state || asked == acts.end()) continue;
      const double picture = std::floor(me.image_index - me.image_speed + 0.001);
      EXPECT_NEAR(asked->second, picture, 1) << "data/pose-frames.tsv, " << me.sprite->name << ": acts";
      seen++;
    }
  EXPECT_GT(seen, 1000);
}

// It never raises the dead or the sleeping.
TEST_F(MoveTest, WhoeverIsPinnedDownComesFreeWhenItsHolderIsHit) {
  enum Fate { awake, asleep, beaten };
  for (const double holder : {403, 597})
    for (const BattleSide side : {playerSide, opponentSide})
      for (const Fate fate : {awake, asleep, beaten}) {
        face(side.player() ? holder : 41, side.player() ? 41 : holder);
        Fighter &me = start(side, Fighter::special), &foe = *side.foe().fighter();
        while (!me.holding && me.acao == Fighter::special) stand(foe), world.frame();
        ASSERT_TRUE(me.holding);
        if (fate == asleep) side.foe()->BtlExtraCOND = int(Ailment::sleep);
        if (fate == beaten) side.foe().monster().hp = 0;
        me.stagger(4);
        frames(3);
        EXPECT_EQ(foe.acao == Fighter::knockout, fate != awake);
        if (fate == awake) {
          frames(60);
          EXPECT_LT(foe.acao, Fighter::knockout);
        }
      }
}

TEST_F(MoveTest, ClonesObeyTheirOwnMaster) {
  for (const BattleSide side : {playerSide, opponentSide}) {
    face(208, 208);
    spawn<obj_Nokvien_Clone>(300, floorTop, side.foe().number);
    const Fighter& me = start(side, Fighter::special);
    while (me.acao == Fighter::special) stand(*side.foe().fighter()), world.frame();
    frames(60);  // they fade
    EXPECT_FALSE(side.exists<obj_Nokvien_Clone>());
    EXPECT_TRUE(side.foe().exists<obj_Nokvien_Clone>());
  }
}

TEST_F(MoveTest, ABlowPassesThroughWhoeverFades) {
  for (const BattleSide side : {playerSide, opponentSide})
    for (const double action : {Fighter::ability, Fighter::ranged}) {
      face(side.player() ? 47 : 41, side.player() ? 41 : 47, 20);
      const double health = side.monster().hp;
      start(side, action), start(side.foe(), Fighter::melee);
      frames(2);
      spawn<atkMASK>(0., 0., side.foe().number);
      frames(3);
      EXPECT_EQ(side.monster().hp == health, action == Fighter::ability);
    }
}
