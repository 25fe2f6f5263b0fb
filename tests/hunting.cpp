// needs: game
// The hunter's belt: food that wins hearts, and everything else that one can leave on a map.

#include "audio/audio.h"
#include "battle/battle.h"
#include "game.h"
#include "items/sources.h"
#include "play.h"
#include "record/state.h"
#include "screen/sound.h"
#include "screen/transition.h"
#include "tables/items.h"
#include "tables/rooms.h"
#include "tables/species.h"
#include "world/fishing.h"
#include "world/maps.h"
#include "world/wild/bait.h"
#include "world/wild/blast.h"
#include "world/wild/drop.h"
#include "world/wild/homes.h"

namespace {

using Wild = obj_Zuvo_HUNT;

class HuntingTest : public Play {
 protected:
  static constexpr double x = 300, y = 480;  // free ground in the first view of Dina Plains
  // Each item in the gear starts with this many, so one spent reads as plenty - 1 and one given
  // back as plenty.
  static constexpr int plenty = 50;

  void SetUp() override {
    moveIn(world);
    world.go(0);
    device().hour = 12;
    global.slot[1] = challenge_opponent_stats(41, 30);
    global.ZuvoInBattle = 1;
  }
  // Puts the gear on the belt and enters a fresh map, so tests can call it again for each row of a
  // table. Call it before meet() or put(), because whatever was on the earlier map is left behind.
  void open(std::initializer_list<std::pair<int, int>> gear) {
    for (const auto& [slot, item] : gear) global.HuntGear[slot] = item, global.Mitem[item] = plenty;
    world.forgetRooms();
    world.go(maps()[0].room);
    frames(1);
    // Wild ones and their spawners go after the first frame, so that a test meets only those it
    // makes itself.
    for (Wild& one : all<Wild>()) one.destroy();
    for (Spawner& one : all<Spawner>()) one.destroy();
    // Looks for a block well inside the view, where a trap can be carried by pointer to be
    // refused.
    for (const obj_Block& one : all<obj_Block>())
      if (one.x > view().x && one.x < view().x + 400 && one.y > view().y && one.y < view().y + 250) rock = &one;
  }
  // The last two numbers are its level, 12, and its CaptureLevel, 300, from which the food tests
  // count.
  Wild& meet(double atX = x, double atY = y, double species = 28) {
    Wild& one = spawn<Wild>(atX, atY, species, 12, 300.);
    one.alarm[0] = -1;  // it stands
    return one;
  }
  static constexpr double buttonX = 510;
  static double buttonY(int slot) { return 20 + 37 * slot; }
  // Targets are given in map coordinates, while the pointer works in those of the view, hence the
  // subtraction. The button stays pressed, so a caller has to release it or press Escape.
  void carry(int slot, double toX, double toY) {
    point(InputEvent::press, buttonX, buttonY(slot));
    point(InputEvent::move, toX - view().x, toY - view().y);
  }
  void put(int slot, double toX = x, double toY = y) {
    carry(slot, toX, toY);
    point(InputEvent::release, toX - view().x, toY - view().y);
  }
  // One thing after another, until the hand is there.
  void takeByKeys(int slot) {
    // MouseID leaves 0 when something is in the hand, which ends the search; eight tries keep a
    // missing button from looping forever.
    for (int i = 0; i < 8 && global.MouseID == 0; i++) {
      key(Key::Tab);
      // Tab may stop at other things first. Enter is pressed only when the pointer is within 20 by
      // 17 of the wanted button.
      if (std::abs(input().x - buttonX) > 20 || std::abs(input().y - buttonY(slot)) > 17) continue;
      // Only the key's press is sent: the piece is carried as long as Enter is held, and the
      // caller sends the keyUp that lets it go.
      world.input.add({.kind = InputEvent::keyDown, .key = Key::Enter});
      frames(2);
    }
  }
  static int pieces() { return count<HuntPiece>(); }
  const obj_Block* rock = nullptr;
};

TEST_F(HuntingTest, BaitFeedsOneTwoOrThree) {
  // After 100 bites in all the food is gone; whoever bites last, or after that in the same frame, is won over.
  const struct { int eaters, frames, fed; } meals[] = {{1, 100, 1}, {2, 50, 1}, {3, 34, 3}};
  // Each eater takes one bite a frame. Two reach bite 100 with the second eater in frame 50, so
  // one is won. Three have made 99 after frame 33; in frame 34 the first makes the hundredth and
  // the other two still count, so all three are won.
  for (const auto& [eaters, duration, fed] : meals) {
    open({{2, 201}});
    std::vector<Wild*> all;
    for (int i = 0; i < eaters; i++) all.push_back(&meet(x + 4 * i));
    put(2);
    EXPECT_EQ(global.Mitem[201], plenty - 1);
    frames(duration);
    EXPECT_EQ(pieces(), 0) << eaters;
    EXPECT_EQ(std::ranges::count(all, Wild::fed, &Wild::acao), fed) << eaters;
    // A bite lowers the level by 0.12, so 100 frames leave 288 and 34 leave 295.92. The tolerance
    // is just over one bite.
    for (const Wild* one : all) EXPECT_NEAR(one->CaptureLevel, 300 - 0.12 * duration, 0.13) << eaters;
  }
}

TEST_F(HuntingTest, OnlyTheFirstBiteIsHeardWhoeverLooksOn) {
  // Static, so that it outlives the test body for as long as the game may still refer to it.
  static SilentLoudspeaker heard;
  useLoudspeaker(heard);
  open({{2, 201}});
  const Wild& eater = meet();
  put(2);
  frames(2);
  // The tap lands at the top of the body and opens the analysis in the middle of the meal, which
  // must neither stop the eating nor play its sound again.
  tap(x - view().x, y - eater.Height() - view().y);
  frames(20);
  EXPECT_TRUE(eater.InAnalysis);
  EXPECT_EQ(eater.acao, Wild::eats);
  EXPECT_EQ(std::ranges::count(heard.started, audio::number("snd_Eat")), 1);
}

TEST_F(HuntingTest, NobodyShakesInTheIce) {
  open({});
  Wild &stunned = meet(), &cold = meet(x + 60);
  cold.afflict(Wild::iced);
  // The two meet ice and stun in opposite order, one stunned first and one iced first, and both
  // must end frozen and upright.
  for (Wild* one : {&stunned, &cold}) one->stun(300, true);
  frames(5);
  EXPECT_NE(stunned.image_angle, 0);
  stunned.afflict(Wild::iced);
  frames(5);
  for (const Wild* one : {&stunned, &cold}) {
    EXPECT_EQ(one->acao, Wild::frozen);
    EXPECT_EQ(one->image_angle, 0);
  }
}

TEST_F(HuntingTest, WhoPlaysByKeysCarriesBaitToSomebody) {
  open({{2, 201}});
  const double seen = view().x;
  Wild& guest = meet();
  takeByKeys(2);
  ASSERT_EQ(pieces(), 1);
  // No position is given here: a single Left has to bring the bait within reach of the guest, and
  // without scrolling the view.
  key(Key::Left);
  world.input.add({.kind = InputEvent::keyUp, .key = Key::Enter});
  frames(3);
  EXPECT_EQ(guest.acao, Wild::eats);
  EXPECT_EQ(view().x, seen);
}

// Nobody loses a trap, or the way they have come, by thinking again.
TEST_F(HuntingTest, EscapePutsWhatIsCarriedBack) {
  open({{3, 66}});
  const double seen = view().x;
  // The map is opened once for both rounds, so the second also relies on the first having given
  // the trap back.
  for (const bool byKeys : {false, true}) {
    if (byKeys)
      takeByKeys(3);
    else
      carry(3, x, y);
    ASSERT_EQ(pieces(), 1);
    key(Key::Escape);
    if (byKeys)
      world.input.add({.kind = InputEvent::keyUp, .key = Key::Enter});
    else
      point(InputEvent::release, input().x, input().y);
    // The late release gets time to do harm: it must neither lay the trap nor lead out of the
    // room.
    frames(30);
    EXPECT_EQ(pieces(), 0);
    EXPECT_EQ(global.Mitem[66], plenty);
    EXPECT_EQ(world.room().number, maps()[0].room);
    EXPECT_EQ(view().x, seen);
  }
}

TEST_F(HuntingTest, TastesDiffer) {
  const struct {
    int item;
    double species, change;
    Wild::Acao end;
  } tastes[] = {{200, 28, -1.5, Wild::fed}, {463, 28, -200, Wild::fed},  {286, 28, -50, Wild::fed},
                {286, 37, 20, Wild::angry}, {454, 255, -120, Wild::fed}, {454, 28, 200, Wild::angry},
                {59, 28, 0, Wild::idle}};
  // change is the sum of 100 bites: -200 is 2 less with each and ends at 100, while 20 more ends
  // at 320 with an angry eater. An item that is no food changes nothing and leaves it idle.
  for (const auto& [item, kind, change, end] : tastes) {
    open({{2, item}});
    Wild& eater = meet(x, y, kind);
    put(2);
    frames(101);
    // Two bites either way are allowed, plus about a half: for -200 that is 4.51, for -1.5 it is
    // 0.54.
    EXPECT_NEAR(eater.CaptureLevel, 300 + change, std::abs(change) / 50 + 0.51) << item;
    EXPECT_EQ(eater.acao, end) << item << ' ' << kind;
  }
}

TEST_F(HuntingTest, SomebodyComesForBaitAndIsWon) {
  open({{2, 463}});
  // A Ref, not a plain reference, because the guest is destroyed when it is won and the test has
  // to ask whether it is still there.
  const Ref<Wild> guest = meet(x - 45);
  // This food takes 2 with each bite, so the first one can already bring the level to nothing.
  guest->CaptureLevel = 2;
  put(2, x, y);
  for (int i = 0; i < 900 && !exists<obj_Data_Drop_Map>(); i++) {
    if (guest && guest->acao == Wild::idle && pieces() == 0) put(2, x, y);  // it was not convinced yet
    frames(1);
  }
  ASSERT_TRUE(exists<obj_Data_Drop_Map>());
  EXPECT_FALSE(guest);
  frames(20);
  const obj_Data_Drop_Map& drop = *first<obj_Data_Drop_Map>();
  // Slot 2 is emptied so that the one picked up has a known place to go.
  global.slot[2].zuvo = -1;
  tap(drop.x - view().x, drop.y - view().y);
  EXPECT_EQ(global.slot[2].zuvo, 28);
  EXPECT_EQ(global.slot[2].level, 12);
  EXPECT_EQ(global.slot[2].hp, global.slot[2].maxhp);
  EXPECT_FALSE(exists<obj_Data_Drop_Map>());

  Wild& great = meet(x, y, 166);
  great.CaptureLevel = 1;
  // The level is pushed down before each of up to 30 tries, so a lucky one would show. The loop
  // ends early once the refusal has lifted it out of reach.
  for (int i = 0; i < 30 && great.CaptureLevel < 1000; i++) great.CaptureLevel = 0.5, great.feed(), great.ring(2);
  EXPECT_EQ(great.CaptureLevel, 100000) << "nobody wins the great ones";
}

TEST_F(HuntingTest, EveryTrapIsCarriedRefusedPlacedAndSpent) {
  const struct {
    int slot, item, delay;
    double damage;
    int status;
  } all[] = {{3, 66, 41, 0, Wild::healthy},    {3, 67, 21, 0, Wild::paralysed},  {3, 68, 31, 0, Wild::poisoned},
             {3, 69, 31, 0, Wild::burnt},      {4, 63, 21, 0.04, Wild::healthy}, {4, 64, 31, 0.08, Wild::healthy},
             {4, 65, 41, 0.15, Wild::healthy}, {4, 70, 0, 0.01, Wild::healthy},  {4, 71, 0, 0, Wild::healthy},
             {4, 72, 0, 0, Wild::poisoned},    {4, 73, 0, 0, Wild::iced}};
  // A delay of 0 marks gear that works at once; the other traps need that many frames before they
  // are ready.
  for (const auto& [slot, item, delay, damage, status] : all) {
    open({{slot, item}});
    tap(buttonX, buttonY(slot));
    EXPECT_EQ(pieces(), 0) << item << " was let go on its button";
    ASSERT_TRUE(rock);
    carry(slot, rock->x + 16, rock->y + 16);
    EXPECT_EQ(global.MouseID, 1);
    // A colour other than white shows, while the trap is still in the hand, that it cannot be laid
    // here.
    EXPECT_NE(first<HuntPiece>()->image_blend, white);
    point(InputEvent::release, rock->x + 16 - view().x, rock->y + 16 - view().y);
    EXPECT_EQ(pieces(), 0) << item << " cannot lie on a rock";
    EXPECT_EQ(global.MouseID, 0);
    EXPECT_EQ(global.Mitem[item], plenty);

    // Gear that works at once needs its victim there beforehand. For a slow trap the victim
    // appears only after the delay, right on top of it, so that the check for one piece still
    // lying there means something.
    Wild* victim = delay == 0 ? &meet() : nullptr;
    put(slot);
    EXPECT_EQ(global.Mitem[item], plenty - 1);
    EXPECT_FALSE(victim && victim->selected) << "what is let go chooses nobody";
    frames(delay);
    if (!victim) {
      EXPECT_EQ(pieces(), 1) << item;
      victim = &meet();
    }
    frames(2);
    EXPECT_EQ(pieces(), 0) << item;
    EXPECT_NEAR(victim->MyDamage, damage, 1e-3) << item;
    EXPECT_EQ(victim->MyStats, status) << item;
    EXPECT_EQ(victim->acao, status == Wild::iced ? Wild::frozen : Wild::hit) << item;
  }
}

TEST_F(HuntingTest, SentinelsWatchUntilTheyBurst) {
  open({{3, 172}});
  // They stand 30 apart, from x - 120 to x + 60, and the last is refused.
  for (int i = 0; i < 7; i++) put(3, x - 120 + 30 * i, y);
  EXPECT_EQ(pieces(), 6) << "a seventh is one too many";
  Wild& near = meet(x, y + 20);
  // At 300 away it is out of reach, so it proves that the sentinels do not hit everyone on the
  // map.
  Wild& far = meet(x, y + 300);
  frames(100);
  EXPECT_EQ(near.acao, Wild::idle) << "they are not ready";
  frames(80);
  EXPECT_EQ(near.acao, Wild::hit);
  EXPECT_EQ(far.acao, Wild::idle);
  frames(9000);
  EXPECT_EQ(pieces(), 0);
}

TEST_F(HuntingTest, ABlastHitsEachOnceAndClosesTheAnalysis) {
  open({});
  Wild& seen = meet();
  Wild& other = meet(x + 20);
  tap(x - view().x, y - seen.Height() - view().y);
  ASSERT_TRUE(exists<obj_Target_Opponent>());
  spawn<obj_Gear_Explosion>(x, y, blast::jumboMine);
  frames(3);
  EXPECT_FALSE(exists<obj_Target_Opponent>());
  EXPECT_EQ(global.MouseID, 0);
  // The first blast is still at work. Both end at exactly 0.15, so neither its later frames nor
  // the second blast have added anything.
  spawn<obj_Gear_Explosion>(x, y, blast::smallMine);  // they feel nothing of it
  frames(8);
  for (const Wild* one : {&seen, &other}) EXPECT_NEAR(one->MyDamage, 0.15, 1e-6);
}

TEST_F(HuntingTest, WhoDiesOfABlastIsStunnedFirst) {
  open({});
  Wild& victim = meet();
  const Ref<Wild> there = victim;
  // Damage counts up towards 1, where life ends: 0.95 and the mine's 0.15 make 1.1.
  victim.MyDamage = 0.95;
  spawn<obj_Gear_Explosion>(x, y, blast::jumboMine);
  // One frame for the hit and 64 for the stun; the victim must last through these and be gone in
  // the next.
  frames(1 + 64);
  EXPECT_TRUE(there);
  frames(1);
  EXPECT_FALSE(there);
}

TEST_F(HuntingTest, ACardCallsAStrongOneThatFightsUnhurt) {
  open({{2, 335}});
  put(2, x, y);
  // Everyone else was cleared away by open(), so the first wild one is the card's guest.
  const Ref<Wild> boss = *first<Wild>();
  tap(x - view().x, y - 20 - view().y);
  EXPECT_FALSE(boss->selected) << "it is still appearing";
  frames(101);
  // Damage done on the map must not be carried into the battle: the opponent's hp is compared with
  // its full value at the end.
  boss->MyDamage = 0.3;
  boss->alarm[0] = -1;
  tap(boss->x - view().x, boss->y - boss->Height() - view().y);
  // The first tap selects the guest and the second one starts the fight.
  tap(boss->x - view().x, boss->y - boss->Height() - view().y);
  frames(70);
  ASSERT_EQ(room().number, battleRoom);
  EXPECT_EQ(global.MonsterCardLv, 2);
  EXPECT_EQ(global.SpBattleXPBoost, 3);
  EXPECT_EQ(global.opponent.level, 50);
  EXPECT_EQ(global.opponent.hp, global.opponent.maxhp);
}

TEST_F(HuntingTest, NobodyIsSentToPlayACardWhoseGuestsAreTooStrong) {
  // The four share slot 2, so the belt keeps only the last, but each is owned, and that leaves the
  // choice of card to the partner's level.
  open({{2, 334}, {2, 335}, {2, 336}, {2, 337}});
  // The guest of the Lv2 card had level 50 in the test before, yet a partner of 55 is still sent
  // to Lv1, and one of 20 to no card at all.
  for (const auto& [level, card] : {std::pair{90, "Monster Card Lv2"}, {55, "Monster Card Lv1"}, {20, ""}}) {
    active() = expectedOpponent(104, level);
    EXPECT_EQ(sourceOf(Item::thessark).keeper, card) << level;
  }
}

TEST_F(HuntingTest, IncenseBoosterAndLureDoTheirWork) {
  open({{2, 170}, {4, 344}});
  // The second use comes while the first is still working, so it is refused and costs nothing.
  put(2), put(2, x + 40);
  EXPECT_EQ(global.Incense, 30);
  EXPECT_EQ(global.Mitem[170], plenty - 1) << "one is enough";
  put(4), put(4);
  EXPECT_EQ(global.XpBooster, 3);
  EXPECT_EQ(global.Mitem[344], plenty - 1);

  open({{2, 256}});
  put(2);
  EXPECT_EQ(pieces(), 0) << "fish do not come ashore";
  const double waterX = view().x + 420, waterY = view().y + 230;
  put(2, waterX, waterY);
  EXPECT_EQ(pieces(), 1);
  // Waits until the lure is taken, at most 401 frames, and stops in that very frame so that the
  // fish is still there to be seen.
  for (int i = 0; i < 401 && pieces() == 1; i++) frames(1);
  ASSERT_TRUE(exists<LeapingFish>());
}

TEST_F(HuntingTest, TheFirstButtonHeals) {
  const struct {
    int item;
    double Monster::*field;
    double before, after;
  } remedies[] = {{26, &Monster::hp, 100, 200}, {284, &Monster::hp, 100, 900},   {86, &Monster::fome, 150, 100},
                  {86, &Monster::fome, 90, 90}, {87, &Monster::machucado, 2, 1}, {26, &Monster::hp, 900, 900}};
  for (const auto& [item, field, before, after] : remedies) {
    open({{1, item}});
    Monster& partner = active();
    // The full values come first and the row's field after them, or a row about hp would be
    // overwritten with 900.
    partner.maxhp = partner.hp = 900, partner.level = 10;
    partner.*field = before;
    tap(buttonX, buttonY(1));
    EXPECT_EQ(partner.*field, after) << item;
    // The comparison counts as 1 or 0: a remedy that changes nothing, such as food at 90 or
    // healing at full hp, is not used up.
    EXPECT_EQ(global.Mitem[item], plenty - (before != after)) << item;
  }
}

}  // namespace
