// needs: battle
// Fighters, their moves and the rule of hits.

#include <set>
#include <sstream>

#include "arena.h"
#include "battle/attacks/attack.h"
#include "battle/fighters/fighter.h"
#include "battle/fighters/move-set.h"
#include "battle/finish.h"
#include "tables/rooms.h"
#include "tables/species.h"

namespace {

// Puts two fighters in the arena, forces them into a pose and steps the world frame by frame to
// see what their moves let loose and what it does to the foe. Most tests go the same way: meet
// chooses the species, enter places them, StartingPose is cleared, and then begin or a direct
// write to acao sets the pose. Only after that do frames pass and hit points, poses or attacks get
// compared. Where a rule must not depend on the side, the test runs once for each. The last tests
// go through the whole species table and let random pairs fight to the end.
class FighterTest : public ArenaTest {};

// What a move lets loose, and how far it carries its fighter: "atkMASK 8 | way 56" is a strike in frame 8 and a dash of
// 56 pixels.
std::string record(World& world, BattleSide side, double state) {
  Fighter& fighter = *side.fighter();
  fighter.StartingPose = false;
  fighter.begin(state);
  if (state == Fighter::special) side->ActivateSpecial = 1;
  const double begun = fighter.x;
  // Facing is kept from the start and multiplied into the way at the end, so forward is positive
  // on both sides and "way -69" means a move backwards.
  const int facing = fighter.lado;
  std::map<std::string, std::vector<int>> births;
  // Holds every attack seen so far, so each is counted once, in the frame it first appears. Owners
  // are compared and not addresses: a new attack could be given the address of one already gone
  // and would then be missed.
  std::set<std::weak_ptr<Instance>, std::owner_less<>> known;
  // The first frame runs in any case; after that the record ends as soon as the fighter leaves the
  // pose, or after 200 frames.
  for (int frame = 0; frame < 200 && (frame == 0 || fighter.acao == state); frame++) {
    fighter.Sound01 = fighter.Sound02 = fighter.Sound03 = -4;
    world.frame();
    for (Attack* attack : side.all<Attack>()) {
      if (!known.insert(attack->weak_from_this()).second) continue;
      for (const char* kind : {"atkMASK", "SpAtkMASK", "BarrageAtk", "AtkBomb", "UltatkMASK", "UltatkBomb",
                               "UltatkSpATK", "UltatkBurstAtk"})
        if (attack->is(kind)) births[kind].push_back(frame);
    }
  }
  std::ostringstream told;
  // The map orders kinds by their letters, capitals first, and not by time: "SpAtkMASK 9..9 x3,
  // atkMASK 8" names the later one first.
  for (const auto& [kind, when] : births) {
    told << kind << ' ' << when.front();
    // Two births in frames 3 and 13 read "3..13 x2", and three in the same frame read "13..13 x3".
    // The frames between first and last are not told.
    if (when.size() > 1) told << ".." << when.back() << " x" << when.size();
    told << ", ";
  }
  told << "way " << std::lround((fighter.x - begun) * facing);
  return told.str();
}

struct MoveCase {
  double species, state;
  std::string does;
};

}  // namespace

TEST_F(FighterTest, MovesAreTheSameOnBothSides) {
  // Each row pins timing, number and reach of one move. Whoever changes a move on purpose has to
  // change its row, and the same text must come out for both sides.
  const MoveCase cases[] = {
      {2, Fighter::melee, "BarrageAtk 13..17 x5, way 0"},
      {2, Fighter::special, "BarrageAtk 27..52 x26, UltatkMASK 27, way 0"},
      {7, Fighter::melee, "atkMASK 3..13 x2, way 90"},
      {7, Fighter::special, "UltatkMASK 33, way 204"},
      {16, Fighter::ranged, "SpAtkMASK 13, way 0"},
      {16, Fighter::special, "UltatkBurstAtk 43, way 140"},
      {29, Fighter::melee, "atkMASK 8, way 49"},
      {29, Fighter::special, "UltatkBurstAtk 20, way -69"},
      {41, Fighter::melee, "atkMASK 8, way 56"},
      {41, Fighter::ranged, "SpAtkMASK 10, way 0"},
      {41, Fighter::special, "UltatkBurstAtk 25, way -13"},
      {54, Fighter::melee, "atkMASK 8, way 128"},
      {54, Fighter::special, "UltatkMASK 35, way 280"},
      {65, Fighter::melee, "atkMASK 10, way 56"},
      {65, Fighter::special, "UltatkBurstAtk 50..77 x14, way 0"},
      {89, Fighter::melee, "AtkBomb 13, way -38"},
      {89, Fighter::special, "UltatkBurstAtk 23, way -52"},
      {95, Fighter::special, "UltatkBomb 21..36 x4, UltatkBurstAtk 41..46 x2, way 0"},
      {103, Fighter::ranged, "atkMASK 5, way 133"},
      {110, Fighter::special, "UltatkBomb 33..60 x5, UltatkBurstAtk 39..74 x5, way 129"},
      {124, Fighter::special, "UltatkMASK 45, way 220"},
      {138, Fighter::ranged, "SpAtkMASK 13..13 x3, way 0"},
      {153, Fighter::ranged, "SpAtkMASK 9..9 x3, atkMASK 8, way 0"},
      {168, Fighter::special, "UltatkBurstAtk 42..52 x6, UltatkMASK 37, way 136"},
      {182, Fighter::special, "UltatkSpATK 25..77 x8, way 0"},
      {191, Fighter::melee, "SpAtkMASK 7, atkMASK 7, way 75"},
      {192, Fighter::special, "UltatkBurstAtk 30..49 x3, way 0"},
      {215, Fighter::special, "BarrageAtk 30..52 x23, UltatkMASK 40, way 0"},
      {222, Fighter::ranged, "atkMASK 8, way 189"},
      {229, Fighter::special, "UltatkBurstAtk 41..129 x4, way 306"},
      {237, Fighter::special, "UltatkMASK 33..85 x4, way 240"},
      {250, Fighter::ranged, "AtkBomb 10, way 0"},
      {251, Fighter::melee, "atkMASK 9..17 x2, way 126"},
      {262, Fighter::ranged, "SpAtkMASK 10..20 x15, way 0"},
      {294, Fighter::melee, "SpAtkMASK 8, atkMASK 8, way 42"},
      {340, Fighter::special, "UltatkBurstAtk 37..137 x10, UltatkMASK 37..137 x5, way 254"},
      {346, Fighter::special, "UltatkBurstAtk 33..80 x22, way 0"},
      {350, Fighter::special, "UltatkSpATK 25..91 x14, way 0"},
      {381, Fighter::special, "UltatkBurstAtk 84, UltatkMASK 30, way 0"},
      {425, Fighter::special, "UltatkSpATK 28..103 x12, way 0"},
      {535, Fighter::special, "BarrageAtk 25..54 x60, UltatkMASK 23, way 0"},
  };
  for (const auto& [species, state, does] : cases)
    for (const BattleSide side : {playerSide, opponentSide}) {
      // Without this a failure would show two texts but not whose move they belong to, as all rows
      // share one EXPECT.
      SCOPED_TRACE("species " + std::to_string(int(species)) + ", state " + std::to_string(int(state)) + ", side " +
                   std::to_string(side.number));
      meet(species, species);
      enter(119, 419);
      EXPECT_EQ(record(world, side, state), does);
    }
}

// Whoever is thrown back breathes no more; what already stands on the ground stays.
TEST_F(FighterTest, ABeamEndsWithItsPose) {
  // Both let loose UltatkBurstAtk as their special, so only the species can explain why one
  // vanishes and the other stays.
  constexpr double beam = 41, whirlwind = 29;
  for (const double species : {beam, whirlwind})
    for (const BattleSide side : {playerSide, opponentSide}) {
      meet(species, species);
      enter(119, 419);
      Fighter& fighter = *side.fighter();
      fighter.StartingPose = false;
      fighter.begin(Fighter::special);
      side->ActivateSpecial = 1;
      // Waits for the attack itself and not for a fixed frame, since the two start at different
      // times; 100 frames are the limit, and the ASSERT catches a move that never came.
      for (int i = 0; i < 100 && !side.exists<UltatkBurstAtk>(); i++) frames(1);
      ASSERT_TRUE(side.exists<UltatkBurstAtk>());
      fighter.stagger(4);
      frames(1);
      EXPECT_EQ(side.exists<UltatkBurstAtk>(), species == whirlwind);
    }
}

// One strike or shot at a foe that is too busy to jump aside, by what makes the difference.
struct HitCase {
  const char* what;
  double attack, defence, level;
  // An armour of -1 means none. foeState is the pose the foe is hit in, and foeStateAfter the one
  // it must have a frame later.
  double foeState, armour;
  double damage, foeStateAfter;
};

TEST_F(FighterTest, HitsWeighAttackDefenceShieldAndArmour) {
  constexpr double busy = Fighter::special, shield = Fighter::block, staggers = Fighter::flinch;
  // Damage is attack less defence: 300 against 100 takes 200. A lead of 10 takes 10, and so does
  // being 200 behind, so a weak hit still costs something. A lead of 89900 is cut to 9999. The foe
  // is thrown by a lead of 200 but not by one of 10.
  const HitCase cases[] = {
      {"the stronger hurts and throws", 300, 100, 10, busy, -1, 200, staggers},
      {"the weaker scratches", 100, 300, 10, busy, -1, 10, busy},
      {"a small lead does not throw", 110, 100, 10, busy, -1, 10, busy},
      {"a shield takes it all", 300, 100, 10, shield, -1, 0, shield},
      {"armour keeps it standing", 300, 100, 10, busy, 0, 200, busy},
      {"there is a limit", 90000, 100, 10, busy, -1, 9999, staggers},
  };
  for (const bool shot : {false, true})
    for (const HitCase& one : cases)
      for (const BattleSide side : {playerSide, opponentSide}) {
        SCOPED_TRACE(std::string(one.what) + (shot ? ", by a shot" : ", by hand"));
        meet(41, 41);
        enter(200, 230);
        Fighter &own = *side.fighter(), &foe = *side.foe().fighter();
        frames(3);  // until armour is on
        // Both kinds of attack, and below both kinds of defence, get the same value, so one table
        // serves blows and shots alike.
        side->BtlAtk = side->BtlSpAtk = one.attack;
        side.foe()->BtlDef = side.foe()->BtlSpDef = one.defence;
        side.monster().level = one.level;
        side.monster().maxhp = 2000;
        // Far above the limit of 9999, so the whole damage can be read from what is missing.
        side.foe().monster().hp = 100000;
        side.foe()->IsBlocking = one.foeState == shield;
        foe.StartingPose = false;
        foe.acao = one.foeState;
        // Has to come after the three frames above, which put armour on and would otherwise
        // overwrite the value of the case.
        foe.BossDef = one.armour;
        own.StartingPose = false;
        own.begin(shot ? Fighter::ranged : Fighter::melee);
        // The shot is born on the foe, since only one frame follows. The blow is born at 0, 0 and
        // must still land in that frame, so its birthplace does not decide. The casts give both
        // branches one type.
        auto& attack = shot ? static_cast<Strike&>(spawn<SpAtkMASK>(foe.x, foe.y - 20, side.number))
                            : static_cast<Strike&>(spawn<atkMASK>(0., 0., side.number));
        world.frame();
        EXPECT_FALSE(attack.CanHit);
        EXPECT_EQ(100000 - side.foe().monster().hp, one.damage);
        EXPECT_EQ(foe.acao, one.foeStateAfter);
        // Holds for all cases: the armour that kept the foe standing is used up by that one hit,
        // going from 0 to -1.
        EXPECT_EQ(foe.BossDef, -1);
        EXPECT_EQ(side->Player_COMBO, 1) << "a blocked hit counts, too";
      }
}

TEST_F(FighterTest, OneOfSeveralStrikesHurtsLess) {
  meet(3, 41);
  enter(200, 230);
  playerSide->BtlAtk = 300;
  opponentSide->BtlDef = 100;
  opponentSide->Block = 0;
  Fighter& own = *playerSide.fighter();
  own.StartingPose = false;
  own.begin(Fighter::melee);
  const double before = global.opponent.hp;
  // Divs is already 2 when spawn returns, as this move strikes twice. Each strike takes its part
  // of the damage: 300 less 100 is 200, and half of that is the 100 expected below.
  EXPECT_EQ(spawn<atkMASK>(0., 0., 0).Divs, 2);
  world.frame();
  EXPECT_EQ(before - global.opponent.hp, 100);
}

TEST_F(FighterTest, ShotsThatMeetBurstUnlessOneIsFarStronger) {
  struct Clash {
    double own, foe;
    int ownStage, foeStage;
  };
  // Stage 1 is a shot that has burst, 0 one that flies on. At 150 against 100 the stronger
  // survives, at 149 both burst. The last row mirrors the second, so neither side is favoured.
  for (const auto& [own, foe, ownStage, foeStage] :
       {Clash{100, 100, 1, 1}, {150, 100, 0, 1}, {149, 100, 1, 1}, {100, 150, 1, 0}}) {
    meet(41, 41);
    enter(100, 440);
    playerSide->BtlSpAtk = own;
    opponentSide->BtlSpAtk = foe;
    // Ten pixels apart and midway between the fighters, so that the shots meet in the first frame
    // and neither has reached anybody.
    auto &left = spawn<SpAtkMASK>(265, 150, 0), &right = spawn<SpAtkMASK>(275, 150, 1);
    world.frame();
    EXPECT_EQ(left.SpriteStage, ownStage) << own << " against " << foe;
    EXPECT_EQ(right.SpriteStage, foeStage) << own << " against " << foe;
  }
}

// The foe's special move stops shots in the air; afterwards they go on where they were going.
TEST_F(FighterTest, ShotsOutliveTheFoesSpecialMove) {
  meet(41, 41);
  enter(100, 440);
  auto& shot = spawn<SpAtkMASK>(200, 120, 0);
  // Lets the shot move down as well as forward, so that both directions can be checked after the
  // halt.
  shot.HasAngle = true;
  shot.vspeed = 2;
  frames(2);
  const double x = shot.x, y = shot.y;
  opponentSide->ActivateSpecial = 1;
  opponentSide.fighter()->acao = Fighter::special;
  opponentSide.fighter()->StartingPose = false;
  frames(5);
  EXPECT_EQ(shot.x, x);
  EXPECT_EQ(shot.y, y);
  // Only the flag is taken back. The very next frame must carry the shot on by the full 10 and 2
  // pixels, without a jump to make up for the time it stood still.
  opponentSide->ActivateSpecial = 0;
  world.frame();
  EXPECT_EQ(shot.x, x + 10);
  EXPECT_EQ(shot.y, y + 2);
}

// A special move holds its victim in a stagger; when that is over, both sides come free again.
TEST_F(FighterTest, NobodyStaggersForEver) {
  for (const BattleSide side : {playerSide, opponentSide}) {
    meet(41, 41);
    enter(100, 440);
    Fighter& victim = *side.fighter();
    victim.StartingPose = false;
    victim.begin(Fighter::special);
    // Rings within the next two frames, while the special is still going on.
    victim.alarm[Fighter::wait] = 1;
    frames(2);
    EXPECT_EQ(victim.acao, Fighter::special) << "a pause that ends does not cut an attack short";
    // Written directly and not through stagger, so nothing here sets a time for the end; the
    // fighter has to come free by itself within 8 frames.
    victim.acao = Fighter::flinch;
    frames(8);
    EXPECT_LT(victim.acao, Fighter::flinch);
  }
}

TEST_F(FighterTest, EverySpeciesFromBabyTwoUpCanFight) {
  for (const Species& one : allSpecies())
    EXPECT_EQ(movesOf(one.id) != nullptr, one.stage >= 2) << one.name << ' ' << one.id;
  // Variants have a fraction in their number and need moves as well, so movesOf must not be asked
  // with a number cut to a whole one.
  for (const double variant : {4.1, 34.1, 86.1}) EXPECT_TRUE(movesOf(variant)) << variant;
}

// Nobody's blow, shot or special move goes over, under or short of a foe that just stands there, at any distance.
TEST_F(FighterTest, EveryAttackMeetsItsFoeFromSomewhere) {
  constexpr double wary = Fighter::recover, health = 1e7;
  // These moves are left out, because a foe that only stands there never sets them off.
  const std::set<std::pair<double, double>> waitForTheFoe = {
      {302, Fighter::ranged}, {128, Fighter::special}, {162, Fighter::special}, {536, Fighter::special}};
  for (const Species& one : allSpecies()) {
    if (one.stage < 2) continue;
    for (const double state : {Fighter::melee, Fighter::ranged, Fighter::special}) {
      if (waitForTheFoe.contains({one.id, state})) continue;
      bool met = false;
      // Pixels between the two bodies. A move may miss at some distances, but one hit at any of
      // the four is enough.
      for (const double apart : {8, 22, 40, 70}) {
        if (met) continue;
        meet(one.id, one.stage == 2 ? 2 : 41);
        enter(150, 420);
        Fighter &own = *playerSide.fighter(), &foe = *opponentSide.fighter();
        // Shifts the foe by the gap wanted less the gap there is. With own right edge at 170, the
        // foe's left edge at 400 and 8 apart, it moves by -222 and its edge stands at 178.
        foe.x += own.bounds().right + apart - foe.bounds().left;
        own.StartingPose = foe.StartingPose = false;
        opponentSide.monster().hp = health;
        own.begin(state);
        playerSide->ActivateSpecial = state == Fighter::special;
        for (int frame = 0, after = 0; frame < 400 && after < 25 && !met; frame++) {
          // Renewed before each frame, so the foe neither attacks nor dodges. A foe in a stagger
          // or beyond is left alone.
          if (foe.acao < Fighter::flinch) foe.acao = wary, foe.alarm[Fighter::wait] = 60;
          // Once the move is over its owner is kept from starting another, which could hit in its
          // place. The count gives shots still in the air up to 25 more frames to arrive.
          if (own.acao < Fighter::melee) own.acao = wary, own.alarm[Fighter::wait] = 60, after++;
          world.frame();
          met = opponentSide.monster().hp < health;
        }
      }
      EXPECT_TRUE(met) << one.name << ' ' << one.id << ", state " << state;
    }
  }
}

TEST_F(FighterTest, FortyBattlesEnd) {
  addBattleRooms(world);
  // In frames, at 30 a second. A battle that reaches this limit counts as stuck and fails.
  constexpr int tenMinutes = 18000;
  std::vector<double> all;
  for (const Species& one : allSpecies())
    if (one.stage >= 2) all.push_back(one.id);
  // Both ends of randomWhole can come up, so the last index is the size less one. Own and foe may
  // be the same species.
  const auto any = [&all] { return all[std::size_t(randomWhole(0, int(all.size()) - 1))]; };
  for (int battle = 0; battle < 40; battle++) {
    const double own = any(), foe = any();
    meet(own, foe);
    world.go(battleRoom);
    int frame = 0;
    while (!battleOver() && frame < tenMinutes) world.frame(), frame++;
    EXPECT_TRUE(battleOver()) << own << " against " << foe;
    // A battle that is over must also have a loser, with no hit points left on at least one side.
    EXPECT_TRUE(active().hp <= 0 || global.opponent.hp <= 0);
    // Leaves the battle room, so that the next go enters it afresh with the new pair.
    world.go(arena);
  }
}
