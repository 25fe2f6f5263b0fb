// needs: game
// How leaders are plugged in, and what they do in a fight.

#include "tables/leaders.h"

#include "battle/attacks/attack.h"
#include "battle/battle.h"
#include "battle/leaders/plugs.h"
#include "battle/leaders/summons.h"
#include "battle/traits/words.h"
#include "items/shop.h"
#include "leaders/leaders.h"
#include "play.h"
#include "record/items.h"
#include "screen/dialogue.h"
#include "screen/effects.h"
#include "screen/toasts.h"
#include "tables/rooms.h"
#include "tables/species.h"

namespace {

// Plays battles and leader screens frame by frame and checks what they leave in the game's fields,
// the live objects and the values of the two sides. The fixture's open() gives both fighters the
// same bases, writes the three plug slots, enters the battle room and runs it until the leaders
// are out. Tests may call it repeatedly, and a callback changes fighters after the reset but
// before the fight. The port and crafting tests skip open() and enter rooms of their own.
class LeaderTest : public Play {
 protected:
  void SetUp() override {
    gameStartDefaults();
    addBattleRooms(world);
    global.ZuvoInBattle = 1;
  }
  // A fight of two neutral ones, up to the moment when the last leader has leapt out.
  void open(std::array<double, 3> plugs, const std::function<void()>& before = {}) {
    for (Monster* one : {&active(), &global.opponent}) {
      *one = challenge_opponent_stats(77, 10);
      // Bases come before computeStats(), which works from them; hp is written after it, so that
      // the 5000 stands.
      for (const auto base : {&Monster::atkBASE, &Monster::spatkBASE, &Monster::defBASE, &Monster::spdefBASE})
        one->*base = 85;
      one->family = one->atribute = 0, one->ElemAttribute = Element::neutral;
      one->computeStats();
      one->maxhp = one->hp = 5000;
    }
    if (before) before();
    global.LeaderSkill_01 = plugs[0], global.LeaderSkill_02 = plugs[1], global.LeaderSkill_03 = plugs[2];
    world.forgetRooms();
    world.go(battleRoom);
    frames(54);
  }
};

}  // namespace

TEST_F(LeaderTest, TheLaterPlugHasTheLastWord) {
  open({27, 15, 0});
  EXPECT_EQ(count<obj_LeaderSkill>(), 2);
  EXPECT_EQ(opponentSide->BtlExtraCOND, int(Ailment::paralysis));
  // The fire element has to come through the callback, because open() makes both fighters neutral
  // again.
  open({2, 14, 28}, [] { global.opponent.ElemAttribute = Element::fire; });
  EXPECT_TRUE(inForce(Terrain::cold));
  frames(40);
  for (const obj_LeaderSkill& one : all<obj_LeaderSkill>())
    EXPECT_EQ(one.image_blend == white, one.iAm == 28) << "the plugs of the others have gone dark";
}

TEST_F(LeaderTest, TheyFavourTheirKindOrFail) {
  struct Case {
    int partner, foe;
    double gained[2];
    bool failed;
  };
  // The gains are indexed by side number. When both are machines only the partner's side gains
  // 150; the foe's side gains only when the partner is none.
  const Case cases[] = {{Family::machine, Family::machine, {150, 0}, false},
                        {Family::none, Family::machine, {0, 150}, false},
                        {Family::none, Family::none, {0, 0}, true}};
  for (const Case& one : cases) {
    const auto choose = [&] { active().family = one.partner, global.opponent.family = one.foe; };
    open({3, 0, 0}, choose);
    EXPECT_EQ(effectExists("obj_Leader_fail"), one.failed);
    // Subtracts the monster's own atk from the value its side keeps in battle, so only what the
    // fight added remains.
    for (const BattleSide side : {playerSide, opponentSide})
      EXPECT_EQ(kept(side, atk) - side.monster().atk, one.gained[side.number]);
  }
}

TEST_F(LeaderTest, SomeActAgainAndAgain) {
  open({21, 11, 13});
  frames(30);
  inflict(playerSide, ConditionSlot::extraSlot, Ailment::poison);
  // Staggering alone must not set off the counterblow; the takeHit() further down must.
  opponentSide.fighter()->stagger(0);
  frames(2);
  EXPECT_FALSE(exists<obj_LeaderDmg>()) << "nobody has hit it";
  opponentSide.fighter()->takeHit(0);
  frames(2);
  EXPECT_TRUE(exists<obj_LeaderDmg>());
  EXPECT_EQ(playerSide->BtlExtraCOND, 0);
}

TEST_F(LeaderTest, EveryShotOfAVolleyLeavesItsWebs) {
  open({41, 0, 0});
  const Fighter& foe = *opponentSide.fighter();
  // All three shots appear in the same frame at the same spot. Six webs mean two for each shot, so
  // none may be merged or skipped.
  for (int shot = 0; shot < 3; shot++) spawn<SpAtkMASK>(foe.x, foe.y - 10, 0);
  frames(3);
  EXPECT_EQ(count<obj_StickyWeb>(), 6);
}

TEST_F(LeaderTest, ThreePortsTakeThreeLeaders) {
  constexpr int choice = 25;
  // Places on the screen: row 0 is tapped at y 62, row 3 at 62 + 3 * 30 = 152.
  constexpr double shelf = 400, firstRow = 62, pitch = 30, equipX = 207, equipY = 211;
  addLeaderRooms(world);
  for (const int one : {8, 39, 33, 34}) global.LeadSkillUnlocked[one] = 1;  // the first four on the shelf
  world.go(choice);
  frames(2);
  const auto equip = [&](int row) {
    tap(shelf, firstRow + row * pitch), frames(1);
    tap(equipX, equipY), frames(1);
  };
  tap(equipX, equipY);  // nobody is on offer
  EXPECT_EQ(global.LeaderSkill_01, 0);
  // Rows 0 to 2 fill the ports with 8, 39 and 33. The fourth leader finds none free and brings up
  // the warning instead.
  for (int row = 0; row < 4; row++) equip(row);
  EXPECT_EQ((std::array{global.LeaderSkill_01, global.LeaderSkill_02, global.LeaderSkill_03}),
            (std::array{8., 39., 33.}));
  EXPECT_TRUE(exists<obj_Warning>());
  frames(60);
  tap(70, 260);  // pulls the first one out
  frames(10);
  EXPECT_EQ(global.LeaderSkill_01, 0);
  // Row 1 is leader 39, still in the second port, so the emptied first port must stay at 0. Row 3
  // is 34, which is in no port and may enter.
  equip(1);  // is in a port already
  EXPECT_EQ(global.LeaderSkill_01, 0);
  equip(3);
  EXPECT_EQ(global.LeaderSkill_01, 34);
}

TEST_F(LeaderTest, CraftingAsksInItsOrderAndTakesAllAtOnce) {
  world.forgetRooms();
  world.add({.number = 99, .name = "bench", .build = openCrafting});
  const Leader& faexzoeth = *leader(39);  // the first of the list
  const Material needs[] = {{212, 1},
                            {447, faexzoeth.essence},
                            {faexzoeth.material[0], faexzoeth.count[0]},
                            {faexzoeth.material[1], faexzoeth.count[1]}};
  Monster& partner = global.slot[1];
  global.ZuvoInBattle = 1;
  partner = {};
  partner.zuvo = faexzoeth.species, partner.OGName = "Faexzoeth", partner.ZuvoName = "Pip";
  partner.level = 50, partner.Friendship = 80, partner.CanEVOLVE = 0;

  // Plays one whole visit to the bench and tells whether a warning showed up. That is noted before
  // the remaining talk is read, as the warning may be gone 130 frames later. The limit of 200 taps
  // keeps endless talk from hanging the test.
  const auto craft = [&] {
    world.go(99);
    const auto read = [&] {
      for (int i = 0; i < 200 && exists<TalkBox>(); i++) tap(269, 280);
    };
    read();
    tap(340, 80), tap(390, 243);
    const bool warned = exists<obj_Warning>();
    read(), frames(130);
    return warned;
  };
  EXPECT_TRUE(craft()) << "no essence: that is told first";
  for (const auto& [item, count] : needs) give(item, count);
  take(212, 1);
  EXPECT_FALSE(craft()) << "no drive";
  give(212, 1);
  // Everything needed is owned now, so only the wrong species can stop this attempt. It must not
  // use up anything either, or the successful one after it would lack materials.
  partner.zuvo = 595;
  craft();
  EXPECT_EQ(global.LeadSkillUnlocked[39], 0) << "not a leader";
  partner.zuvo = faexzoeth.species;
  craft();
  EXPECT_EQ(global.LeadSkillUnlocked[39], 1);
  // Exactly the needed counts were given, so zero left means that each was taken in full.
  for (const auto& [item, count] : needs) EXPECT_EQ(owned(item), 0) << item;
  EXPECT_EQ(partner.zuvo, 595);
  EXPECT_EQ(partner.ZuvoName, "Pip");
  EXPECT_EQ(partner.Friendship, 80);
  EXPECT_EQ(partner.CanEVOLVE, 1);
}
