// needs: battle
// The course of a battle: from the first values to the reward.

#include "battle/battle.h"

#include <set>

#include "battle/attacks/attack.h"
#include "battle/commands.h"
#include "battle/controller.h"
#include "battle/effects/conditions.h"
#include "battle/fighters/fighter.h"
#include "battle/finish.h"
#include "battle/markers.h"
#include "battle/pickups.h"
#include "battle/traits/ability.h"
#include "play.h"
#include "record/items.h"
#include "screen/scenery.h"
#include "screen/toasts.h"
#include "screen/transition.h"
#include "tables/rooms.h"

namespace {

constexpr int emptyArena = 1;

class BattleTest : public Play {
 protected:
  void SetUp() override {
    gameStartDefaults();
    addBattleRooms(world);
    world.add({.number = emptyArena, .name = "arena", .build = [] {
                 placeFloorAndWalls();
                 spawn<Fighter>(130, floorTop, 0);
                 spawn<Fighter>(408, floorTop, 1);
                 placeConditionSlots();
               }});
    global.ZuvoInBattle = 1;
    partner(41, 30);
    global.opponent = challenge_opponent_stats(29, 30);
  }
  void partner(double species, int level) {
    global.opponent = challenge_opponent_stats(species, level);
    active() = global.opponent;
    active().xp = 0, active().Maxxp = 125 * level;
  }
  void open(int room) {
    for (const BattleSide side : {playerSide, opponentSide}) side->WhoIsPlayer = side.monster().zuvo;
    world.go(room);
    frames(5);
  }
  void waitForGo() {
    frames(90);
    for (Fighter& fighter : all<Fighter>()) ASSERT_FALSE(fighter.StartingPose);
  }
  void hold(Key key, bool down) {
    world.input.add({.kind = down ? InputEvent::keyDown : InputEvent::keyUp, .key = key});
    frames(1);
  }
  void pause() { tap(screenWidth / 2, 18); }
  void resume() { tap(screenWidth / 2, 145); }
};

}  // namespace

TEST_F(BattleTest, AttributesAndElementsFavourOneSide) {
  constexpr double none = 0, vaccine = 1, virus = 2, data = 3, unknown = 4;
  struct Match {
    double own, foe, ownFactor, foeFactor;
  };
  for (const auto& [own, foe, ownFactor, foeFactor] : {Match{vaccine, virus, 1.2, 0.9},
                                                       {vaccine, data, 0.9, 1.2},
                                                       {unknown, data, 1.1, 0.9},
                                                       {none, unknown, 0.9, 1.1},
                                                       {none, virus, 0.7, 1},
                                                       {none, none, 1, 1}}) {
    active().atribute = own, global.opponent.atribute = foe;
    open(battleRoom);
    EXPECT_EQ(playerSide->AtrDmgMod, ownFactor) << own << " against " << foe;
    EXPECT_EQ(opponentSide->AtrDmgMod, foeFactor) << own << " against " << foe;
    open(emptyArena);
  }
  constexpr double fire = 0, pitchBlack = 4, water = 7, neutral = 10;
  EXPECT_EQ(elementBonus(water, fire, 40), 300);
  EXPECT_EQ(elementBonus(fire, water, 10), -75);
  EXPECT_EQ(elementBonus(fire, fire, 40), 0);
  EXPECT_EQ(elementBonus(neutral, pitchBlack, 5), -37);
  for (int a = 0; a <= neutral; a++)
    for (int b = 0; b <= neutral; b++) EXPECT_EQ(elementBonus(a, b, 10), -elementBonus(b, a, 10)) << a << ' ' << b;
}

// What it suffered on the map weakens a wild opponent, but not one that a card has called.
TEST_F(BattleTest, SpecialOpponentsHaveManyTimesTheStrength) {
  struct Case {
    int card;
    bool glitch;
    double times, left;
  };
  for (const auto& [card, glitch, times, left] : {Case{0, false, 1, 0.7}, {1, false, 6, 1}, {0, true, 10, 0.7}}) {
    open(emptyArena);
    ASSERT_TRUE(startBattle({.foe = wildOpponent(29, 30), .alreadyHurt = 0.3, .card = card, .glitch = glitch}));
    while (exists<obj_Transition>()) frames(1);
    const Monster& foe = global.opponent;
    const double usual = (foe.maxhpBASE + foe.hpIV) * foe.level + foe.hpTRAIN;
    EXPECT_EQ(foe.maxhp, usual * times);
    EXPECT_NEAR(foe.hp, foe.maxhp * left, 0.01);
  }
}

// Two taps in a row: the second neither changes the opponent nor costs anything.
TEST_F(BattleTest, OneSetsOutForOneFightOnly) {
  open(emptyArena);
  ASSERT_TRUE(startBattle({.foe = wildOpponent(28, 3), .reward = 1.2, .opensMap = 7}));
  EXPECT_FALSE(startBattle({.foe = wildOpponent(29, 9), .quest = true}));
  EXPECT_EQ(global.opponent.zuvo, 28);
  EXPECT_EQ(global.NPC_battle_stage, 0);
  while (exists<obj_Transition>()) frames(1);
  waitForGo();
  global.opponent.hp = 0;
  frames(300);
  EXPECT_EQ(global.MapUnlocked[7], 1) << "a guardian was beaten";
  constexpr int chip = 26;
  spawn<obj_Item_Drop>(200, 100).item = chip;
  frames(2);
  key(Key::Space);
  EXPECT_GT(global.Mitem[chip], 0);
  EXPECT_FALSE(exists<Loot>() || exists<obj_Transition>()) << "first it is picked up";
  key(Key::Space);
  frames(60);
  EXPECT_EQ(world.room().number, emptyArena);
  EXPECT_EQ(global.IsUnlockMapBattle, 0);
}

// Whatever a battle leaves in the running values, the next one begins without it.
TEST_F(BattleTest, NothingIsHandedToTheNextBattle) {
  const std::set<std::string_view> ownEachTime = {"WhoIsPlayer",   "BtlAtk",  "BtlSpAtk", "BtlDef", "BtlSpDef",
                                                  "BtlFamily",     "BtlAtt",  "BtlElem",  "Crit",   "AtrDmgMod",
                                                  "ElemAtrDmgMod", "Sound01", "Sound02",  "Sound03"};
  global.KelvarSkill[9] = 1;
  open(battleRoom);
  waitForGo();
  for (Side& side : global.side)
    for (const Field& field : Side::fields())
      if (!ownEachTime.contains(field.name))
        *findField("side[" + std::to_string(&side - global.side.data()) + "]." + std::string(field.name)).number = 1;
  playerSide->Crit = opponentSide->Crit = 1;
  global.opponent.hp = 0;
  frames(60);
  ASSERT_TRUE(exists<BattleResult>());
  open(emptyArena);
  global.opponent = challenge_opponent_stats(29, 30);
  open(battleRoom);
  const Side fresh;
  for (int side = 0; side < 2; side++) {
    EXPECT_EQ(global.side[side].Crit, 0);
    for (const Field& field : Side::fields()) {
      if (ownEachTime.contains(field.name)) continue;
      const std::string name = "side[" + std::to_string(side) + "]." + std::string(field.name);
      const double usual = *reinterpret_cast<const double*>(reinterpret_cast<const char*>(&fresh) + field.offset);
      EXPECT_EQ(*findField(name).number, usual) << name;
    }
  }
  EXPECT_EQ(global.DropExtra, 25) << "a skill counts once";
}

TEST_F(BattleTest, AFullDiskIsToldBeforeTheFight) {
  std::filesystem::create_directories(savesFolder() / "QK2_save0.sav.new" / "x");
  open(battleRoom);
  EXPECT_TRUE(exists<obj_Warning>());
}

TEST_F(BattleTest, ALostFightStaysLost) {
  open(battleRoom);
  waitForGo();
  active().hp = 0;
  frames(3);
  active().hp = 500;
  global.opponent.hp = 0;
  frames(60);
  ASSERT_TRUE(exists<BattleResult>());
  EXPECT_EQ(global.Win, 0);
  EXPECT_EQ(active().derrota, 1);
  EXPECT_EQ(active().vitoria, 0);
}

TEST_F(BattleTest, ADefeatTeachesWhomToLeaveAloneUnlessOneCameHalfDead) {
  for (const bool well : {false, true}) {
    open(emptyArena);
    global.opponent = challenge_opponent_stats(29, 5);
    active() = challenge_opponent_stats(29, 30);
    if (!well) active().hp = 1;
    open(battleRoom);
    waitForGo();
    active().hp = 0;
    frames(60);
    ASSERT_TRUE(exists<BattleResult>());
    EXPECT_EQ(hasLostTo(29, active()), well);
  }
}

struct Reward {
  const char* what;
  double foeLevel, level, kind, booster, moneySkill, leader;
  bool win;
  double bits, experience, playerExperience;
};

TEST_F(BattleTest, RewardsAreCountedOutExactly) {
  constexpr double rich = 40;
  const Reward cases[] = {
      {"an ordinary win", 10, 12, 1, 1, 0, 0, true, 450, 155, 38},
      {"a nose for money", 10, 12, 1, 1, 0.6, 0, true, 720, 155, 38},
      {"and a leader with another", 10, 12, 1, 1, 0.6, rich, true, 936, 155, 38},
      {"a booster", 10, 12, 1, 3, 0, 0, true, 450, 465, 116},
      {"a booster counts in ordinary battles only", 10, 12, 2, 3, 0, 0, true, 900, 311, 77},
      {"a much weaker foe", 1, 99, 1, 1, 0, 0, true, 45, 5, 1},
      {"a loss", 10, 20, 1, 1, 0.6, rich, false, -140, -60, 0},
  };
  for (const Reward& one : cases) {
    SCOPED_TRACE(one.what);
    open(emptyArena);
    Monster& monster = active();
    monster.level = one.level, monster.Revert = 0, monster.xp = 1000, monster.Maxxp = 1e6;
    global.opponent.level = one.foeLevel, global.opponent.EvoStage = 3;
    global.Money = 1000, global.PlayerXp = 0, global.PlayerXpMax = 1e6;
    global.SpBattleXPBoost = one.kind, global.XpBooster = one.booster;
    global.KelvarSkill[8] = one.moneySkill, global.LeaderSkill_02 = one.leader;
    global.side[1].AtrDmgMod = 0.9;
    global.Win = one.win;
    spawn<obj_Win_Lose_HUD>(90, 67);
    frames(150);
    EXPECT_EQ(global.Money - 1000, one.bits);
    EXPECT_EQ(monster.xp - 1000, one.experience);
    EXPECT_EQ(global.PlayerXp, one.playerExperience);
    for (BattleResult& screen : all<BattleResult>()) screen.destroy();
  }
}

TEST_F(BattleTest, ExperienceMakesLevels) {
  open(emptyArena);
  active().level = 1, active().Maxxp = 125, active().xp = 0;
  global.opponent.level = 40, global.opponent.EvoStage = 3;
  global.PlayerLv = 1, global.PlayerXp = 100, global.PlayerXpMax = 210;
  global.Win = 1;
  spawn<obj_Win_Lose_HUD>(90, 67);
  frames(200);
  EXPECT_EQ(active().level, 3);  // 671 in all: 125 and 250 for the two steps
  EXPECT_EQ(active().xp, 296);
  EXPECT_EQ(active().Maxxp, 375);
  EXPECT_EQ(global.PlayerLv, 2);
  EXPECT_EQ(global.PlayerXp, 100 + 167 - 210);
  EXPECT_EQ(global.PlayerXpMax, 420);
}

TEST_F(BattleTest, NothingCoversTheFaceOfTheWinner) {
  constexpr int around = 40, top = 90, bottom = 170;
  partner(335, 60);
  for (const int at : {60, 185, 195, 269, 345, 355, 480}) {
    open(emptyArena);
    playerSide.fighter()->x = at;
    global.Win = 1;
    for (int drop = 1; drop <= 16; drop++) global.DropID[drop] = 5;
    auto& results = spawn<obj_Win_Lose_HUD>(90, 67);
    frames(90);
    Canvas with, without;
    world.draw(with);
    results.visible = false;
    world.draw(without);
    int covered = 0;
    for (int y = top; y < bottom; y++)
      for (int x = at - around; x < at + around; x++) covered += with.screen.at(x, y) != without.screen.at(x, y);
    EXPECT_EQ(covered, 0) << at;
    results.destroy();
  }
}

// All rare finds share one roll: whoever is lucky enough for the rarest gets the others, too.
TEST_F(BattleTest, RareFindsShareOneRoll) {
  partner(41, 30);
  global.opponent = challenge_opponent_stats(28, 55);
  global.opponent.EvoStage = 2;
  open(emptyArena);
  std::set<std::vector<int>> finds;
  for (int i = 0; i < 200; i++) {
    global.DropAmount = 0, global.Win = 1;
    spawn<obj_Battle_Finish>().destroy();
    std::vector<int> items;
    for (obj_Item_Drop& drop : all<obj_Item_Drop>()) items.push_back(drop.item), drop.destroy();
    finds.insert(items);
  }
  EXPECT_EQ(finds, (std::set<std::vector<int>>{{}, {1}, {1, 83}, {337, 1, 83}}));
  global.Win = 0;
  for (int i = 0; i < 50; i++) spawn<obj_Battle_Finish>().destroy();
  EXPECT_FALSE(exists<Loot>());
}

TEST_F(BattleTest, OnlyWhatFitsIsListedAsCollected) {
  open(emptyArena);
  for (double& listed : global.DropID) listed = 0;
  const auto pickUp = [](int item) {
    auto& drop = spawn<obj_Item_Drop>(200, 100);
    drop.item = item;
    drop.release();
    EXPECT_TRUE(drop.gone());
  };
  pickUp(26), pickUp(5);
  EXPECT_EQ(global.DropID[1], 26);
  EXPECT_EQ(global.DropID[2], 5);
  for (double& cell : global.inventory) cell = 1;
  pickUp(27);
  EXPECT_EQ(global.DropID[3], 0);
  EXPECT_EQ(global.Mitem[27], 0);
}

// The opponent's data becomes a monster of the player's; without a free place it does not.
TEST_F(BattleTest, DataBecomesAMonster) {
  for (int slot = 2; slot < GameState::slots; slot++) global.slot[slot].zuvo = 3;
  Monster& stored = global.slot[GameState::slots];
  stored.age = stored.doente = 80;  // of somebody who was moved away
  open(emptyArena);
  const Monster foe = global.opponent;
  spawn<obj_Data_Drop>(200, 100).release();
  EXPECT_EQ(stored.age + stored.doente, 0);
  EXPECT_EQ(stored.zuvo, foe.zuvo);
  EXPECT_EQ(stored.ZuvoName, foe.OGName);
  EXPECT_EQ(stored.hp, foe.maxhp);
  EXPECT_EQ(global.HasDataCollected, 1);
  EXPECT_EQ(global.bios[foe.zuvo], 2);
  auto& second = spawn<obj_Data_Drop>(200, 100);
  second.release();
  EXPECT_FALSE(second.gone());
  frames(1);
  EXPECT_FALSE(exists<Loot>()) << "it would keep the result screen open for ever";
}

// ---- conditions

TEST_F(BattleTest, BurnsAndPoisonsBiteInTheirOwnTime) {
  struct Bite {
    Ailment condition;
    double lost;  // of 1000 hit points, in 210 frames
  };
  for (const auto& [condition, lost] : {Bite{Ailment::burn, 3 * 20},
                                        {Ailment::poison, 4 * 10},
                                        {Ailment::severeBurn, 5 * 60},
                                        {Ailment::strongPoison, 11 * 20}})
    for (const auto kind : {ConditionSlot::meleeSlot, ConditionSlot::shotSlot, ConditionSlot::extraSlot})
      for (const BattleSide victim : {playerSide, opponentSide}) {
        SCOPED_TRACE(int(condition));
        open(emptyArena);
        for (const BattleSide side : {playerSide, opponentSide}) side.monster().hp = side.monster().maxhp = 1000;
        inflict(victim, kind, condition);
        frames(210);
        EXPECT_EQ(1000 - victim.monster().hp, lost);
        EXPECT_EQ(victim.foe().monster().hp, 1000);
        ConditionSlot& slot = conditionSlot(victim, kind);
        slot.alarm[ConditionSlot::cure] = 1;
        frames(100);
        EXPECT_EQ(slot.code(), 0);
        EXPECT_EQ(1000 - victim.monster().hp, lost) << "cured";
      }
}

TEST_F(BattleTest, SomeConditionsHoldTheirVictim) {
  for (const BattleSide victim : {playerSide, opponentSide}) {
    const auto begin = [&](Ailment condition) -> Fighter& {
      open(emptyArena);
      frames(50);  // by then, what was brought along has begun
      Fighter& fighter = *victim.fighter();
      fighter.StartingPose = false;
      inflict(victim, ConditionSlot::extraSlot, condition, 2);
      return fighter;
    };
    double& code = victim->BtlExtraCOND;

    Fighter& sleeper = begin(Ailment::sleep);
    frames(127);
    EXPECT_EQ(sleeper.acao, Fighter::knockout);
    frames(3);
    EXPECT_NE(sleeper.acao, Fighter::knockout);
    EXPECT_EQ(code, 0);

    Fighter& winner = begin(Ailment::sleep);
    frames(20);
    victim.foe().monster().hp = 0;
    frames(2);
    EXPECT_EQ(winner.acao, Fighter::victory);
    victim.foe().monster().hp = victim.foe().monster().maxhp;

    Fighter& struck = begin(Ailment::sleep);
    frames(20);
    struck.stagger(1);
    frames(2);
    EXPECT_EQ(code, 0) << "a hit wakes it";

    Fighter& frozen = begin(Ailment::freeze);
    frames(20);
    EXPECT_EQ(frozen.acao, Fighter::flinch);
    for (obj_Frozen& ice : all<obj_Frozen>()) ice.crack(), ice.crack();
    frames(60);
    EXPECT_EQ(code, 0) << "two hits break the ice";
    EXPECT_FALSE(exists<obj_Frozen>());

    Fighter& soaked = begin(Ailment::waterblight);
    const double usual = pauseOf(victim.monster());
    frames(2);
    EXPECT_EQ(soaked.WaitTimer, usual + 30);
    frames(800);
    EXPECT_EQ(soaked.WaitTimer, usual);
    EXPECT_EQ(code, 0);

    begin(Ailment::malware).StartingPose = true;  // every hit that it lands would give it time
    victim.monster().hp = 1000;
    frames(395);
    EXPECT_EQ(victim.monster().hp, 1000);
    frames(100);
    EXPECT_EQ(victim.monster().hp, 0) << "it crashes";
    victim.monster().hp = 1000;
    code = 0;
  }
}

// ---- the pause

TEST_F(BattleTest, APauseHoldsASpecialMove) {
  open(battleRoom);
  pause();
  EXPECT_TRUE(exists<Fighter>()) << "not before the go";
  waitForGo();
  Fighter& fighter = *playerSide.fighter();
  opponentSide.fighter()->acao = Fighter::idle;
  playerSide->Special = 100;
  key(Key::Space);
  frames(3);
  ASSERT_EQ(fighter.acao, Fighter::special);
  ASSERT_EQ(view().width, screenWidth / 2);

  pause();
  EXPECT_FALSE(exists<Fighter>());
  EXPECT_EQ(view().width, screenWidth) << "the menu lies within reach";
  const double pose = fighter.image_index;
  frames(100);
  EXPECT_EQ(fighter.image_index, pose);
  resume();
  EXPECT_EQ(fighter.acao, Fighter::special);
  EXPECT_EQ(view().width, screenWidth / 2);
  for (int i = 0; i < 300 && fighter.acao == Fighter::special; i++) frames(1);
  frames(2);
  EXPECT_NE(fighter.acao, Fighter::special);
  EXPECT_EQ(view().width, screenWidth);
}

TEST_F(BattleTest, AShieldIsSeenAroundSmallOnesAndGiants) {
  constexpr double smallest = 12, largest = 161;
  for (const double species : {smallest, largest}) {
    partner(species, 30);
    open(emptyArena);
    for (Fighter& fighter : all<Fighter>()) {
      SCOPED_TRACE(testing::Message() << "species " << species << ", side " << fighter.owner);
      const auto seen = [&fighter] {
        Canvas canvas;
        canvas.screen = Picture(screenWidth, screenHeight);
        fighter.draw(canvas);
        return canvas.screen.visible();
      };
      fighter.y = 160;
      fighter.pose("block");
      fighter.acao = Fighter::idle;
      const Box bare = seen();
      fighter.acao = Fighter::block;
      const Box shielded = seen();
      constexpr double plainly = 3;
      EXPECT_LT(shielded.top, bare.top - plainly);
      EXPECT_GT(shielded.right - shielded.left, bare.right - bare.left);
    }
  }
}

// A key that is let go while nobody listens must not leave the shield up for ever.
TEST_F(BattleTest, TheShieldComesDownWithItsKey) {
  open(battleRoom);
  waitForGo();
  Fighter& fighter = *playerSide.fighter();
  const auto raise = [&] {
    fighter.begin(Fighter::idle);
    hold(Key::Shift, true);
    ASSERT_EQ(playerSide->IsBlocking, 1);
  };
  raise();
  pause();
  hold(Key::Shift, false);
  resume();
  EXPECT_EQ(playerSide->IsBlocking, 0);

  raise();
  opponentSide->ActivateSpecial = 1;
  opponentSide.fighter()->begin(Fighter::special);
  hold(Key::Shift, false);
  EXPECT_EQ(playerSide->IsBlocking, 0);
}

// Whoever keeps the key or the button down is covered as soon as nothing holds the fighter back any more.
TEST_F(BattleTest, AHeldShieldRisesAsSoonAsItMay) {
  const auto press = [this](bool byKey, bool down) {
    const auto& button = *first<obj_BLOCK_button>();
    byKey ? hold(Key::Shift, down) : point(down ? InputEvent::press : InputEvent::release, button.x, button.y);
  };
  for (const bool byKey : {true, false}) {
    open(battleRoom);
    press(byKey, true);
    EXPECT_EQ(playerSide->IsBlocking, 0) << "before \"Go\"";
    waitForGo();
    EXPECT_EQ(playerSide->IsBlocking, 1) << "after it";
    press(byKey, false);
    EXPECT_EQ(playerSide->IsBlocking, 0);

    Fighter& fighter = *playerSide.fighter();
    fighter.stagger(4);
    frames(1);
    press(byKey, true);
    EXPECT_EQ(playerSide->IsBlocking, 0) << "hit";
    fighter.begin(Fighter::recover);
    frames(1);
    EXPECT_EQ(playerSide->IsBlocking, 1) << "recovering";
    press(byKey, false);
  }
  playerSide.fighter()->begin(Fighter::idle);
  opponentSide->ActivateSpecial = 1;
  opponentSide.fighter()->begin(Fighter::special);
  press(true, true);
  EXPECT_EQ(playerSide->IsBlocking, 0) << "the opponent's special move";
  opponentSide->ActivateSpecial = 0;
  frames(1);
  EXPECT_EQ(playerSide->IsBlocking, 1);
}

// It comes back from the twentieth frame after the key was let go.
TEST_F(BattleTest, TheShieldRestsBeforeItFills) {
  open(battleRoom);
  waitForGo();
  playerSide.fighter()->begin(Fighter::idle);
  constexpr int held = 12, rest = 20;
  hold(Key::Shift, true);
  frames(held - 1);
  hold(Key::Shift, false);
  EXPECT_EQ(playerSide->Block, 100 - 2 * held);
  frames(rest - 1);
  EXPECT_EQ(playerSide->Block, 100 - 2 * held);
  frames(1);
  EXPECT_EQ(playerSide->Block, 100 - 2 * held + 0.5);
}

TEST_F(BattleTest, NumbersDoNotCoverEachOther) {
  open(emptyArena);
  for (const bool critical : {false, true, true, false, false}) showDamage(opponentSide, 200, 150, 25, critical);
  std::vector<double> lines;
  for (const obj_DmgMarker& one : all<obj_DmgMarker>()) {
    lines.push_back(one.y);
    if (one.CRITICAL) lines.push_back(one.y - 11);
  }
  std::ranges::sort(lines);
  for (std::size_t i = 1; i < lines.size(); i++) EXPECT_GE(lines[i] - lines[i - 1], 11);
}

TEST_F(BattleTest, NumbersStayUnderTheBars) {
  constexpr double bars = 48, halfALine = 6;
  open(emptyArena);
  for (int frame = 0; frame < 60; frame++) {
    if (frame % 5 == 0) showDamage(opponentSide, 200, 60, 25, frame % 2);
    frames(1);
    double below = 1000;
    std::vector<const obj_DmgMarker*> shown;
    for (const obj_DmgMarker& one : all<obj_DmgMarker>()) shown.push_back(&one);
    ASSERT_FALSE(shown.empty());
    for (auto one = shown.rbegin(); one != shown.rend(); ++one) {
      EXPECT_LE((*one)->y, below - 11) << "frame " << frame;
      below = (*one)->top();
    }
    EXPECT_GE(below, bars + halfALine) << "frame " << frame;
  }
}

// Those of the last blow, and whatever climbs while it falls.
TEST_F(BattleTest, NumbersStayUnderTheWordFinish) {
  constexpr double word = 96, halfALine = 6;
  open(emptyArena);
  showDamage(playerSide, 100, 60, 25, false);
  frames(10);
  global.opponent.hp = 0;
  showDamage(opponentSide, 200, 60, 25, true);
  for (int frame = 0; frame < 15; frame++) {
    frames(1);
    ASSERT_TRUE(exists<obj_DmgMarker>());
    for (const obj_DmgMarker& one : all<obj_DmgMarker>()) EXPECT_GE(one.top(), word + halfALine) << "frame " << frame;
  }
}
