// needs: game
// The game without a pointer: arrows, Enter and Escape.
#include "screen/hand.h"

#include "battle/battle.h"
#include "battle/commands.h"
#include "battle/pause.h"
#include "game.h"
#include "home/furniture.h"
#include "hub/main-room.h"
#include "items/shop.h"
#include "leaders/leaders.h"
#include "pet/care.h"
#include "pet/pet.h"
#include "pet/toys.h"
#include "play.h"
#include "record/state.h"
#include "screen/chrome.h"
#include "screen/dialogue.h"
#include "screen/list.h"
#include "screen/prompts.h"
#include "screen/reach.h"
#include "screen/transition.h"
#include "tables/items.h"
#include "tables/quests.h"
#include "tables/rooms.h"
#include "talk/people.h"
#include "world/fishing.h"
#include "world/wild/wild.h"

namespace {

enum { shellMenu = 5, storage = 6 };
constexpr int halfASecond = 15;
enum { dinaPlains = 54, bootJungle, driveSavanna = 59, waveCoast = 66 };  // rooms

class HandTest : public Play {
 protected:
  void SetUp() override {
    moveIn(world);
    startGame(world);
    global.Tutorial[1] = 32;
    Monster& partner = active();
    partner.zuvo = 3, partner.EvoStage = 3, partner.lifespan = 999;
    partner.computeStats();
    partner.hp = partner.maxhp;
  }
  void enter(int room) {
    world.go(room);
    frames(2);
  }
  void hold(Key key, bool down = true) {
    world.input.add({.kind = down ? InputEvent::keyDown : InputEvent::keyUp, .key = key});
    frames(2);
  }
  void keys(std::initializer_list<Key> pressed) {
    for (const Key one : pressed) key(one), frames(2);
  }
  bool isOn(const Instance& one) {
    return one.onScreen ? one.under(world.input.x, world.input.y) : one.under(pointerX(), pointerY());
  }
  testing::AssertionResult arrives(int room) {
    for (int left = 90; left > 0 && (world.room().number != room || exists<obj_Transition>()); left--) frames(1);
    if (world.room().number == room) return testing::AssertionSuccess();
    return testing::AssertionFailure() << "still in " << world.room().name;
  }
};

}  // namespace

TEST_F(HandTest, WalksThroughMenus) {
  enter(shellMenu);
  keys({Key::Enter});
  frames(30);
  EXPECT_EQ(world.room().number, shellMenu) << "the hand shows itself before it presses anything";
  keys({Key::Down, Key::Enter});
  ASSERT_TRUE(arrives(storage));
  keys({Key::Escape});
  ASSERT_TRUE(arrives(shellMenu));
  keys({Key::Enter});
  ASSERT_TRUE(arrives(storage)) << "it comes back to where it was";
  keys({Key::Escape});
  ASSERT_TRUE(arrives(shellMenu));

  const auto movePointer = [this] {
    world.input.add({.kind = InputEvent::move, .x = 3, .y = 290});
    frames(2);
  };
  movePointer();
  keys({Key::Enter});
  frames(30);
  EXPECT_EQ(world.room().number, shellMenu) << "a moved pointer takes over";
  movePointer();
  keys({Key::Up, Key::Up, Key::Down, Key::Enter});
  EXPECT_TRUE(arrives(storage)) << "until the next arrow";
}

// Where the hand has never been, or what it was on has gone, a tap too many spends, takes off, renames and changes
// nothing, and does not lead out.
TEST_F(HandTest, DoesNothingGraveByItself) {
  constexpr int healing = 26, worn = 89, gear[] = {healing, 59, 67, 71};
  Monster& partner = active();
  partner.hp = partner.maxhp - 1;
  partner.HeldItem = worn;
  global.Mitem[healing] = 5;
  for (double& step : global.Tutorial) step = 99;
  for (int slot = 1; slot <= 4; slot++) global.HuntGear[slot] = gear[slot - 1];
  for (int map = 1; map <= 18; map++) global.MapUnlocked[map] = 1;
  global.BulkTraining = 1;
  const double purse = global.Money = 1e6;
  for (const int place : {firstVillageRoom, equipmentRoom, storageRoom, skinRoom, endlessTower, mapChoice,
                          challengeBoard, trainingSetup}) {
    enter(shellMenu);
    keys({Key::Down});
    enter(place);
    SCOPED_TRACE(std::string(world.room().name));
    if (place == mapChoice) keys({Key::E});
    frames(readingPause);
    keys({Key::Enter});
    EXPECT_FALSE(exists<obj_Transition>());
    EXPECT_EQ(global.Mitem[healing], 5);
    for (int slot = 1; slot <= 4; slot++) EXPECT_EQ(global.HuntGear[slot], gear[slot - 1]);
    EXPECT_EQ(global.Money, purse);
    EXPECT_EQ(partner.HeldItem, worn);
    for (Instance& one : all<Instance>()) EXPECT_FALSE(place == storageRoom && one.uses(Key::Tab)) << "a name is typed";
  }

  enter(firstVillageRoom);
  for (Instance& one : all<Instance>())
    if (!one.onScreen && one.reachable()) one.destroy();
  for (const int chips : {0, 5}) {
    global.Mitem[healing] = chips;
    for (const Key look : {Key::Right, Key::Down, Key::Down}) keys({look, Key::Tab, Key::Enter});
    EXPECT_EQ(first<Hand>()->help(), chips ? "tab" : "nobody");
    keys({Key::Down, Key::Down, Key::Enter});
    EXPECT_EQ(global.Mitem[healing], chips) << "it looked for somebody";
    EXPECT_FALSE(exists<obj_Transition>());
  }
  for (const Key inVain : {Key::Enter, Key::Tab}) {
    partner.hp = 1, global.Mitem[healing] = 5;
    keys({Key::Right, inVain});
    EXPECT_EQ(global.Mitem[healing], 5);
    EXPECT_EQ(first<Hand>()->help(), "tab") << "out there arrows only look further";
    keys({Key::Tab, Key::Enter});
    EXPECT_EQ(global.Mitem[healing], 4);
    key(Key::Right, 20);
  }
}

// Enter after Enter goes through the book, though the hand has been on none of its pages before.
TEST_F(HandTest, TurnsPages) {
  enter(firstSpeciesPage);
  keys({Key::Down, Key::Right, Key::Right, Key::Right, Key::Down});
  for (const obj_BiosSeta& arrow : all<obj_BiosSeta>()) EXPECT_FALSE(isOn(arrow)) << "it leapt across the page";
  const auto onNext = [this] {
    for (const obj_BiosSeta& arrow : all<obj_BiosSeta>())
      if (isOn(arrow)) return arrow.Destiny == world.room().number + 1;
    return false;
  };
  for (int steps = 0; steps < 40 && !onNext(); steps++) keys({Key::Tab});
  ASSERT_TRUE(onNext());
  for (int page = firstSpeciesPage + 1; page < firstSpeciesPage + 4; page++) {
    keys({Key::Enter});
    ASSERT_TRUE(arrives(page));
    frames(halfASecond);
  }
}

// Left of "Buy" stands the amount, and the tabs to other shops stand just below it.
TEST_F(HandTest, BuysOnceAndStays) {
  enter(bitsShop);
  global.Money = 5000;
  keys({Key::Down, Key::Enter, Key::Left, Key::Left, Key::Enter});
  EXPECT_EQ(global.amountToBuy, 2);
  global.amountToBuy = mostAtOnce - 1;
  keys({Key::Enter});
  EXPECT_EQ(global.amountToBuy, mostAtOnce) << "nothing is chosen anew because there can be no more";
  global.amountToBuy = 2;
  keys({Key::Right, Key::Enter});
  EXPECT_LT(global.Money, 5000);
  EXPECT_TRUE(isOn(*first<ListItem>())) << "back to what was bought";
  const double left = global.Money;
  keys({Key::Left, Key::Enter});
  EXPECT_LT(global.Money, left) << "another one";
  keys({Key::Enter, Key::Enter});
  EXPECT_FALSE(exists<obj_Transition>()) << "a tap too many was not meant for the tab";
}

// The lowest rows stand beside the tabs of other shops, and a baby beside the buttons of the room.
TEST_F(HandTest, FindsWhatIsDoneWithAChoiceOnItsLeft) {
  enter(bitsShop);
  const auto buy = std::ranges::find_if(world.everything(), [](const auto& one) { return one->is("DealButton"); });
  ASSERT_NE(buy, world.everything().end());
  for (int row = 0; row < 11; row++) {
    keys({Key::Down, Key::Enter, Key::Left});
    EXPECT_TRUE(isOn(**buy)) << "from row " << row;
    keys({Key::Right});
  }
  constexpr int smallest = 293;
  active().zuvo = smallest, active().EvoStage = Stage::babyI;
  enter(mainRoom);
  ASSERT_TRUE(isOn(*first<obj_Zuvo>()));
  keys({Key::Left});
  EXPECT_TRUE(isOn(*first<obj_FoodBar>()));
  keys({Key::Enter});
  frames(halfASecond);
  first<obj_Zuvo>()->x = view().x + 450;
  first<Hand>()->rest(*first<obj_Zuvo>());
  keys({Key::Left});
  EXPECT_FALSE(isOn(*first<obj_FoodBar>())) << "it would close";
}

// "Use" goes away when it was tapped. The next one of the same kind is only a tap from there.
TEST_F(HandTest, ComesBackToWhatWasUsed) {
  constexpr int rubies = 233, nextToUse = 234;
  global.Mitem[rubies] = global.Mitem[nextToUse] = 5;
  enter(powerUpRoom);
  const ListItem& shelf = *first<ListItem>();
  for (int steps = 0; steps < 9 && !isOn(shelf); steps++) keys({Key::Tab});
  for (const int left : {4, 3}) {
    keys({Key::Enter, Key::Left, Key::Enter});
    EXPECT_EQ(global.Mitem[rubies], left);
    frames(halfASecond);
    EXPECT_TRUE(isOn(shelf));
  }
  keys({Key::Down, Key::Enter});
  EXPECT_EQ(global.Mitem[rubies], 3) << "nothing more lies below, and \"Use\" stands beside the shelves";
}

// A button that goes when it was tapped leaves the hand where it is: not on the way out, nor on what was just put on.
TEST_F(HandTest, StaysWhereAButtonWas) {
  constexpr int twoLooks = 44, drive = 304, onALowShelf = 88;
  active().zuvo = twoLooks;
  enter(skinRoom);
  keys({Key::Down});
  for (int i = 0; i < 4; i++) keys({Key::Enter}), frames(halfASecond);
  EXPECT_EQ(world.room().number, skinRoom);
  EXPECT_FALSE(exists<obj_Transition>());
  keys({Key::Left});
  const double x = world.input.x;
  for (int i = 0; i < 3; i++) {
    keys({Key::Enter}), frames(halfASecond);
    EXPECT_EQ(world.input.x, x) << "not on the other arrow either";
  }

  for (int leader = 1; leader <= 9; leader++) global.LeadSkillUnlocked[leader] = 1;
  enter(leaderRoom);
  keys({Key::Down, Key::Enter, Key::Left});
  const double equip = world.input.x;
  keys({Key::Enter}), frames(halfASecond);
  EXPECT_EQ(world.input.x, equip) << "nor on another leader";

  global.Mitem[drive] = 1;
  enter(equipmentRoom);
  keys({Key::Down, Key::Enter, Key::Left});
  for (int i = 0; i < 4; i++) keys({Key::Enter}), frames(halfASecond);
  EXPECT_EQ(active().HeldItem, drive);
  keys({Key::Up, Key::Enter});
  EXPECT_EQ(active().HeldItem, 0) << "an arrow leads on";

  active().HeldItem = drive;
  global.Mitem[drive] = 0, global.Mitem[onALowShelf] = 1;
  world.forgetRooms();
  enter(mainRoom), enter(equipmentRoom);
  keys({Key::Down, Key::Left, Key::Enter});
  EXPECT_EQ(active().HeldItem, 0) << "from the lowest shelf, too, which is not beside the partner";
}

// Whoever taps on after a fight, or after the tower's table, does not pay for the next climb, and goes nowhere.
TEST_F(HandTest, ChoosesNothingBehindAResult) {
  const auto tapOn = [this](int room) {
    const double purse = global.Money;
    keys({Key::Enter});
    ASSERT_TRUE(arrives(room));
    for (int i = 0; i < 4; i++) keys({Key::Z, Key::Enter}), frames(halfASecond);
    EXPECT_EQ(global.Money, purse);
    EXPECT_EQ(world.room().number, room);
  };
  global.Money = 1e6;
  for (const int room : {endlessTower, int(shellMenu)}) {
    active().hp = active().maxhp;
    enter(room);
    keys({Key::Down});
    startBattle({.foe = wildOpponent(28, 3)});
    ASSERT_TRUE(arrives(battleRoom));
    active().hp = 0;
    frames(200);
    tapOn(room);
  }

  active().hp = active().maxhp;
  enter(dinaPlains);
  keys({Key::Tab});
  startBattle({.foe = wildOpponent(28, 3)});
  ASSERT_TRUE(arrives(battleRoom));
  frames(90);
  global.opponent.hp = 0;
  for (int taps = 0; taps < 60 && world.room().number == battleRoom; taps++) keys({Key::Enter}), frames(halfASecond);
  tapOn(dinaPlains);
  frames(2 * halfASecond);
  while (!exists<obj_Target_Opponent>() && count<obj_Zuvo_HUNT>() > 0) keys({Key::Tab, Key::Enter}), frames(2);
  EXPECT_TRUE(exists<obj_Target_Opponent>());

  enter(towerRest);
  keys({Key::Down, Key::Enter});
  frames(halfASecond);
  keys({Key::Enter, Key::Left, Key::Enter});
  frames(60);
  tapOn(endlessTower);
  active().hp = active().maxhp;
  const double purse = global.Money;
  keys({Key::Down, Key::Up, Key::Down, Key::Enter});
  EXPECT_LT(global.Money, purse);
}

TEST_F(HandTest, ScrollsListsAndRepeats) {
  enter(challengeBoard);
  keys({Key::Down});
  hold(Key::Down);
  frames(60);
  hold(Key::Down, false);
  hold(Key::Up);
  hold(Key::Up, false);
  ASSERT_GT(count<ListItem>(), 4);
  double last = 0;
  for (const ListItem& card : all<ListItem>()) last = std::max(last, card.y);
  EXPECT_LT(last, 210) << "the whole list has gone by";
}

// Much of what the lists show is locked, sold out or not owned. The hand passes all that by and comes to the last thing
// of each, even where the first ones in view cannot be chosen.
TEST_F(HandTest, ComesToTheEndOfEveryList) {
  const auto openStall = [] {
    Shop stall{.name = "Everything"};
    for (int thing = 1; thing <= 40; thing++) stall.wares.push_back(forSale(thing));
    openShop(std::move(stall));
  };
  const struct {
    int room;
    Key onwards;
    std::function<void()> open = [] {};
  } screens[] = {{bitsShop, Key::Down},
                 {coreShop, Key::Down},
                 {powerUpRoom, Key::Down},
                 {specialFoodRoom, Key::Down},
                 {equipmentRoom, Key::Down},
                 {evolutionRoom, Key::Right},
                 {inventoryRoom, Key::Down},
                 {medalRoom, Key::Down},
                 {leaderRoom, Key::Down},
                 {mapChoice, Key::Right},
                 {challengeBoard, Key::Down},
                 {firstSpeciesPage + 3, Key::Right},
                 {backdropPage, Key::Right},
                 {decorationPage, Key::Right},
                 {cityRoom, Key::Down, openCrafting},
                 {logInVillageRoom, Key::Down, openStall}};
  for (double& step : global.Tutorial) step = 99;
  active().CanEVOLVE = 1;
  for (int thing = 1; thing < 475; thing++) global.Mitem[thing] = thing % 7 == 0;
  for (int leader = 1; leader <= 48; leader++) global.LeadSkillUnlocked[leader] = leader % 9 == 1;

  for (const auto& screen : screens) {
    enter(screen.room);
    SCOPED_TRACE(std::string(world.room().name));
    screen.open();
    while (exists<TalkBox>()) frames(10), key(Key::Enter);
    frames(readingPause);
    std::map<const ListShape*, ListItem*> ends;
    for (ListItem& one : all<ListItem>())
      if (one.offered()) ends[&one.list] = &one;
    ASSERT_FALSE(ends.empty());
    for (const auto& [list, end] : ends) {
      const auto inList = [&] {
        for (const ListItem& one : all<ListItem>())
          if (&one.list == list && isOn(one)) return true;
        return false;
      };
      for (int steps = 0; steps < 60 && !inList(); steps++) keys({Key::Tab});
      if (!isOn(*end)) key(screen.onwards, 400);
      EXPECT_TRUE(inList()) << "it stops at the end";
      for (int steps = 0; steps < 60 && !isOn(*end); steps++) {
        const double dx = end->x - world.input.x, dy = end->y - world.input.y;
        keys({std::abs(dy) > 15 ? (dy > 0 ? Key::Down : Key::Up) : (dx > 0 ? Key::Right : Key::Left)});
      }
      EXPECT_TRUE(isOn(*end) && end->reachable());
    }
  }
}

TEST_F(HandTest, CarriesAMealToAWalkingPartner) {
  constexpr int floating = 200;  // the open panel hides all of it
  active().zuvo = floating;
  active().fome = 300;
  global.Mitem[Item::smallMeat] = 2;
  enter(mainRoom);
  obj_Zuvo& pet = *first<obj_Zuvo>();
  keys({Key::Up});
  for (int i = 0; i < 60; i++) {
    pet.acao = obj_Zuvo::walking;
    frames(1);
    ASSERT_TRUE(isOn(pet));
  }
  first<obj_FoodBar>()->act();
  const auto* meat = first<obj_FoodSlot>();
  for (const obj_FoodSlot& slot : all<obj_FoodSlot>())
    if (slot.ID == Item::smallMeat) meat = &slot;
  for (const bool underPanel : {true, false}) {
    global.StatsAberto = underPanel;
    pet.react(obj_Zuvo::idle, 0);
    pet.x = underPanel ? 520 : 269;
    frames(15);
    for (int steps = 0; steps < 20 && !isOn(*meat); steps++) keys({Key::Tab});
    hold(Key::Enter);
    ASSERT_TRUE(exists<obj_Food>());
    keys({Key::Down});
    hold(Key::Enter, false);
    EXPECT_EQ(global.Mitem[Item::smallMeat], underPanel);
    EXPECT_EQ(pet.acao, obj_Zuvo::eating);
  }

  // The way out waits until it has swallowed, and is forgotten when the player does something else.
  constexpr double deviceX = 37, buttonsY = 265;
  tap(deviceX, buttonsY);
  tap(269, 20);
  EXPECT_FALSE(arrives(shellMenu));
  pet.react(obj_Zuvo::eating, 0);
  tap(deviceX, buttonsY);
  frames(5);
  EXPECT_FALSE(exists<obj_Transition>());
  EXPECT_TRUE(arrives(shellMenu));
  EXPECT_LT(active().fome, 250) << "it has had its meal";
}

TEST_F(HandTest, OpensTheStatsWhereTheyAreDrawn) {
  enter(mainRoom);
  const auto& panel = *first<obj_Zuvo_Info>();
  tap(panel.x + 80, 8);
  EXPECT_EQ(global.StatsAberto, 1);
  frames(15);
  const auto* exit = first<obj_CloseGame_Button>();
  ASSERT_TRUE(exit);
  tap(exit->x - 5, exit->y);
  EXPECT_FALSE(exists<obj_Warning_Yes_No>()) << "the open panel lies over the way out";
  tap(panel.x + 80, 214);
  EXPECT_EQ(global.StatsAberto, 0);
  frames(15);
  keys({Key::Up});
  keys({Key::Up});
  ASSERT_TRUE(panel.under(world.input.x, world.input.y));
  keys({Key::Enter});
  EXPECT_EQ(global.StatsAberto, 1);
}

TEST_F(HandTest, FindsTheBallBelowTheBroom) {
  constexpr int smallest = 293, flattestFish = 14;
  active().zuvo = smallest, active().EvoStage = Stage::babyI, active().fome = 200;
  global.Mitem[Item::broom] = global.Mitem[flattestFish] = 1;
  enter(mainRoom);
  first<obj_FoodBar>()->act();
  frames(30);
  const auto on = [this](int item) {
    for (const obj_FoodSlot& slot : all<obj_FoodSlot>())
      if (slot.ID == item) return slot.under(world.input.x, world.input.y);
    return false;
  };
  for (int steps = 0; steps < 30 && !on(Item::broom); steps++) keys({Key::Tab});
  ASSERT_TRUE(on(Item::broom));
  keys({Key::Down});
  ASSERT_TRUE(on(Item::ball));
  const auto carry = [this] { hold(Key::Enter), keys({Key::Down}), hold(Key::Enter, false); };
  carry();
  EXPECT_TRUE(exists<obj_Ball>()) << "it was thrown";
  for (int steps = 0; steps < 30 && !on(flattestFish); steps++) keys({Key::Tab});
  carry();
  EXPECT_EQ(global.Mitem[flattestFish], 0) << "it was eaten";
}

// An impatient player holds Enter for two to six frames, and again and again after a pause of four to twenty.
TEST_F(HandTest, HammeringCostsNothing) {
  enum { arriving, afterATalk, afterAFight };
  constexpr int healing = 26, worn = 89, gear[] = {healing, 59, 67, 71}, tenSeconds = 300;
  std::mt19937 dice(1);
  const auto hammer = [&] {
    key(Key::Enter, 2 + int(dice() % 5));
    frames(3 + int(dice() % 17));
  };
  for (int how : {arriving, afterATalk, afterAFight})
    for (const auto& [place, facts] : allRooms()) {
      constexpr int oldInventory = 20;
      if (place < mainRoom ||
          std::ranges::count(std::array{trainingRoom, rouletteRoom, battleRoom, oldInventory}, place))
        continue;  // nobody stays there
      startGame(world);
      for (double& lesson : global.Tutorial) lesson = 99;
      for (double& quest : global.quest_finished) quest = 1;
      for (int map = 1; map <= 18; map++) global.MapUnlocked[map] = 1;
      for (int thing = 1; thing < 475; thing++) global.Mitem[thing] = 5;
      for (int slot = 1; slot <= 4; slot++) global.HuntGear[slot] = gear[slot - 1];
      global.BulkTraining = 1, global.ZuvoCore = 1000;
      Monster& partner = active();
      partner = challenge_opponent_stats(44, 50);
      partner.lifespan = 9999, partner.fome = 300, partner.HeldItem = worn, partner.hp = partner.maxhp / 2;
      const double purse = global.Money = 1e6;
      enter(shellMenu);
      keys({Key::Down});
      if (how == afterAFight) {
        startBattle({.foe = wildOpponent(28, 3), .backTo = place});
        ASSERT_TRUE(arrives(battleRoom));
        frames(90);
        global.opponent.hp = 0;
        for (int taps = 0; taps < 100 && (world.room().number == battleRoom || exists<obj_Transition>()); taps++)
          hammer();
      } else {
        enter(place);
        if (how == afterATalk) frames(60), NewTextBox(nullptr, 0, "", "Hello!"), frames(20);
      }
      constexpr const char* when[] = {" on arriving", " after a talk", " after a fight"};
      SCOPED_TRACE(std::string(facts.name) + when[how]);
      ASSERT_EQ(world.room().number, place);
      const auto end = world.frames + tenSeconds;
      bool fights = false, leaves = false;
      while (world.frames < end && !fights && !leaves) {
        hammer();
        const int now = world.room().number;
        fights = now == battleRoom, leaves = now != place && (now == facts.back || now == mainRoom);
      }
      EXPECT_FALSE(fights || leaves) << "to " << world.room().name;
      EXPECT_GE(global.Money, purse);
      EXPECT_GE(global.ZuvoCore, 1000);
      EXPECT_EQ(active().HeldItem, worn);
      for (int slot = 1; slot <= 4; slot++) EXPECT_EQ(global.HuntGear[slot], gear[slot - 1]);
    }
}

// It walks on meanwhile, and is still the one that was meant.
TEST_F(HandTest, ChoosesWhoWalksHoweverLongEnterIsHeld) {
  for (const int held : {1, 6, 25})
    for (int meetings = 0; meetings < 5; meetings++) {
      world.forgetRooms();
      enter(dinaPlains);
      frames(100);
      keys({Key::Tab});
      obj_Zuvo_HUNT* one = nullptr;
      for (int waits = 0; !one && waits < 3000; waits++) {
        frames(1);
        for (obj_Zuvo_HUNT& other : all<obj_Zuvo_HUNT>())
          if (isOn(other) && other.acao == obj_Zuvo_HUNT::walks && other.render == 1) one = &other;
        if (!one && waits % 30 == 0) keys({Key::Tab});
      }
      ASSERT_TRUE(one);
      key(Key::Enter, held);
      frames(1);
      EXPECT_TRUE(exists<obj_Target_Opponent>()) << "held for " << held;
    }
}

// After a talk one has to see whom Enter has chosen before the next one begins a fight.
TEST_F(HandTest, LooksBeforeItFights) {
  enter(dinaPlains);
  frames(100);
  const auto onWild = [this] {
    for (const obj_Zuvo_HUNT& one : all<obj_Zuvo_HUNT>())
      if (isOn(one)) return true;
    return false;
  };
  for (int steps = 0; steps < 20 && !onWild(); steps++) keys({Key::Tab});
  NewTextBox(nullptr, 0, "", "Hello!");
  while (exists<TalkBox>()) frames(10), key(Key::Enter);
  frames(2 * halfASecond + 5);
  keys({Key::Enter});
  ASSERT_TRUE(exists<obj_Target_Opponent>());
  frames(halfASecond);
  keys({Key::Enter});
  EXPECT_FALSE(exists<obj_Transition>());
  frames(2 * halfASecond);
  keys({Key::Enter});
  EXPECT_TRUE(arrives(battleRoom));
}

// Short taps send the hand from one to the next, wherever they stand, also in the corners of a place. The view is put
// back after each.
TEST_F(HandTest, ReachesWhatIsInSightByArrows) {
  constexpr Key arrows[] = {Key::Up, Key::Down, Key::Left, Key::Right};
  std::mt19937 dice(3);
  int inSight = 0, reached = 0;
  for (const int map : {dinaPlains, bootJungle, driveSavanna, waveCoast})
    for (const auto& [aside, upright] :
         {std::pair{Key::Left, Key::Up}, {Key::Right, Key::Up}, {Key::Right, Key::Down}}) {
      enter(map);
      frames(200);
      key(Key::Tab), key(aside, 250), key(upright, 150);
      std::vector<Ref<Instance>> there;
      std::set<std::size_t> touched;
      for (Instance& one : all<Instance>())
        if (!one.onScreen && one.reachable() && heightOn(one, false)) there.push_back(one);
      for (int taps = 0; taps < 90; taps++) {
        const View before = view();
        key(arrows[dice() % 4]), frames(5);
        for (std::size_t i = 0; i < there.size(); i++)
          if (there[i] && isOn(*there[i])) touched.insert(i);
        view() = before;
        frames(1);
      }
      inSight += int(there.size()), reached += int(touched.size());
    }
  EXPECT_GT(inSight, 20);
  EXPECT_GE(reached, 0.9 * inSight);
}

// Whether one looks at the hand before the next key or not.
TEST_F(HandTest, DoesTheSameAtEveryPace) {
  constexpr int rubies = 233, drive = 304, blade = 88;
  std::set<std::vector<double>> ends;
  for (const int pause : {5, 25}) {
    first<Hand>()->destroy();  // and forgets where it was
    SetUp();
    const auto play = [&](std::initializer_list<Key> pressed) {
      for (const Key one : pressed) key(one), frames(pause - 1);
    };
    for (int item : {rubies, drive, blade}) global.Mitem[item] = 3;
    global.Money = 5000;
    enter(bitsShop);
    play({Key::Down, Key::Enter, Key::Left, Key::Enter, Key::Enter, Key::Left, Key::Enter});
    enter(powerUpRoom);
    play({Key::Down, Key::Enter, Key::Left, Key::Enter, Key::Enter, Key::Left, Key::Enter});
    enter(equipmentRoom);
    play({Key::Down, Key::Enter, Key::Left, Key::Enter});
    const double first = active().HeldItem;
    play({Key::Enter, Key::Left, Key::Enter});
    EXPECT_EQ(active().HeldItem, first) << "the game says that it holds something already";
    frames(90);
    play({Key::Up, Key::Enter});
    EXPECT_EQ(active().HeldItem, 0) << "it is taken off";
    play({Key::Enter, Key::Left, Key::Enter});
    EXPECT_GT(active().HeldItem, 0) << "and put on again";
    ends.insert({global.Money, global.Mitem[rubies], first, active().HeldItem});
  }
  EXPECT_EQ(ends.size(), 1u) << testing::PrintToString(ends);
}

// There are others in view, and nobody is quick.
TEST_F(HandTest, CatchesFishBeforeAllElse) {
  constexpr int carp = 14, townIsOpen = 1;
  global.quest_finished[townIsOpen] = 1;
  enter(logInVillageRoom);
  for (int caught = 0; caught < 25; caught++) {
    spawn<LeapingFish>(view().x + 250, view().y + 200, carp);
    frames(3);
    keys({Key::Tab});
    frames(caught);
    keys({Key::Enter});
    ASSERT_EQ(global.Mitem[carp], caught + 1);
  }

  openShop({.name = "Before the water", .wares = {forSale(carp)}});
  auto& fish = spawn<LeapingFish>(view().x + 250, view().y + 200, carp);
  frames(3);
  keys({Key::Tab});
  EXPECT_FALSE(isOn(fish));
  tap(fish.x - view().x, fish.y - view().y);
  EXPECT_EQ(global.Mitem[carp], 26) << "a finger does not wait until the window is closed";
}

// The arrows carry furniture to any place on the floor, and down into the suitcase.
TEST_F(HandTest, FurnishesTheRoom) {
  constexpr int statue = 77;
  global.Mitem[statue] = 1;
  enter(decorationPage);
  const auto carry = [this](const Instance& one, Key way, int time) {
    for (int steps = 0; steps < 9 && !isOn(one); steps++) keys({Key::Tab});
    ASSERT_TRUE(isOn(one));
    hold(Key::Enter);
    frames(10);
    hold(way);
    frames(time);
    hold(way, false);
    hold(Key::Enter, false);
    frames(20);
  };
  carry(*first<ListItem>(), Key::Right, 40);
  ASSERT_EQ(global.Deco[1], statue);
  EXPECT_NEAR(global.DecoX[1], 300, 20);
  carry(*first<obj_Decoration>(), Key::Down, 20);
  EXPECT_EQ(global.Deco[1], 0);
  EXPECT_EQ(global.Mitem[statue], 1);
}

// A tap of an arrow takes a trap to somebody, and one that is held takes a lure out to where nobody stands.
TEST_F(HandTest, CarriesGearToAnyPlace) {
  constexpr int lure = 256, trap = 67;
  global.HuntGear[2] = lure, global.HuntGear[3] = trap;
  global.Mitem[lure] = global.Mitem[trap] = 2;
  enter(waveCoast);
  for (Instance& one : all<Instance>())
    if (!one.onScreen && one.reachable()) one.destroy();
  const auto carry = [this](std::string_view button, std::initializer_list<std::pair<Key, int>> ways) {
    keys({Key::Tab});
    for (Control& one : all<Control>())
      if (one.is(button)) first<Hand>()->rest(one);
    frames(1);
    hold(Key::Enter);
    for (const auto& [way, time] : ways) key(way, time);
    hold(Key::Enter, false);
  };
  carry("obj_Hunt_Gear_02", {{Key::Left, 19}, {Key::Down, 8}});
  EXPECT_EQ(global.Mitem[lure], 1) << "into the water";
  auto& wild = spawn<obj_Zuvo_HUNT>(view().x + 100, view().y + 150, 253, 1, 10000);
  carry("obj_Hunt_Gear_03", {{Key::Left, 3}});
  EXPECT_EQ(global.Mitem[trap], 1);
  EXPECT_NEAR(world.input.x, middleX(seen(wild)), 20);
}

// On the way to somebody, the hand must not wait on what is carried along, nor on the button that leaves the town.
TEST_F(HandTest, GoesToWhoeverComesIntoView) {
  constexpr int townIsOpen = 1, healing = 26;
  global.Mitem[healing] = 1;
  enter(firstVillageRoom);
  keys({Key::Tab});
  for (const Instance& one : all<Instance>()) EXPECT_FALSE(one.is("obj_Hunt_Gear_01") && isOn(one));

  auto& hidden = spawn<obj_Zuvo_HUNT>(view().x, view().y, 253, 1, 10000);
  constexpr double betweenGearAndWayBack = 190;
  hidden.x += 513 - middleX(seen(hidden)), hidden.y += betweenGearAndWayBack - middleY(seen(hidden));
  EXPECT_FALSE(heightOn(hidden, false)) << "the hand would seem to rest on the button";

  global.quest_finished[townIsOpen] = global.quest_finished[Quest::expeditions] = 1;
  enter(logInVillageRoom);
  keys({Key::Tab});
  for (const auto& [way, time] : {std::pair{Key::Right, 10}, {Key::Down, 30}}) {
    hold(way);
    frames(time);
    hold(way, false);
  }
  const Instance* worker = nullptr;
  for (const Instance& one : all<Instance>())
    if (one.is("obj_Expedition_NPC")) worker = &one;
  ASSERT_TRUE(worker);
  EXPECT_TRUE(worker->under(pointerX(), pointerY()));

  keys({Key::Enter});
  EXPECT_FALSE(exists<TalkBox>()) << "the hand came there by itself";
  frames(2 * halfASecond);
  keys({Key::Enter});
  EXPECT_TRUE(exists<TalkBox>());
}

// The wild stroll all around him.
TEST_F(HandTest, FindsWhoeverHasSomethingToSay) {
  constexpr int village = 53;
  global.quest_finished[1] = 1, global.EnemiesDefeated = 25;
  for (const bool byTab : {false, true}) {
    global.quest[Quest::story] = 0;
    world.forgetRooms();
    enter(village);
    keys({Key::Tab});
    key(Key::Right, 60), key(Key::Up, 30);
    frames(2 * halfASecond);
    if (byTab) keys({Key::Tab});
    keys({Key::Enter});
    EXPECT_TRUE(exists<TalkBox>());
    while (exists<TalkBox>()) frames(10), key(Key::Enter);

    const Instance* next = nullptr;
    for (const Instance& one : all<Instance>())
      if (one.calls()) next = &one;
    ASSERT_TRUE(next);
    view().x += middleX(seen(*next)) - screenWidth / 2, view().y += middleY(seen(*next)) - screenHeight / 2;
    keys({Key::Tab});
    EXPECT_TRUE(isOn(*next)) << "and then whoever else has";
  }

  constexpr int finder = 11, hiddenItem = 12, found = 2;
  enter(dinaPlains);
  obj_Zuvo_QUEST_NPC& giver = callGiver(finder);
  view().x = giver.x - screenWidth / 2, view().y = giver.y - screenHeight / 2;
  frames(2 * halfASecond);
  keys({Key::Tab, Key::Enter});
  while (exists<TalkBox>()) frames(10), key(Key::Enter);
  frames(halfASecond);
  EXPECT_FALSE(giver.calls()) << "it waits";
  global.quest[hiddenItem] = found;
  EXPECT_TRUE(giver.calls()) << "and now for the player";
}

// Whoever is called away has sold nothing, and what was carried is put down.
TEST_F(HandTest, PressesNothingBehindAnotherWindow) {
  const auto loseFocus = [this] {
    world.input.add({.kind = InputEvent::keyUp, .key = Key::Enter});  // the window says so first
    world.input.letGo();
    frames(3);
  };
  global.Money = 0;
  give(Item::smallMeat, 7);
  enter(inventoryRoom);
  tap(324, 74);
  keys({Key::Down});
  for (Control& one : all<Control>())
    if (one.is("obj_Sell_Button")) first<Hand>()->rest(one);
  frames(1);
  hold(Key::Enter);
  loseFocus();
  EXPECT_EQ(global.Money, 0);
  point(InputEvent::press, world.input.x, world.input.y);
  loseFocus();
  EXPECT_EQ(global.Money, 0);
  world.input.add({.kind = InputEvent::keyDown, .key = Key::Enter});
  loseFocus();
  EXPECT_FALSE(world.input.pressed) << "both came in one frame";
  keys({Key::Enter});
  EXPECT_EQ(global.Money, 10) << "back again, it is meant";

  active().fome = 300;
  enter(mainRoom);
  const obj_Zuvo& pet = *first<obj_Zuvo>();
  point(InputEvent::press, pet.x, pet.y - 8);
  spawn<obj_Food>(pointerX(), pointerY(), Item::smallMeat);
  loseFocus();
  EXPECT_FALSE(exists<obj_Food>());
  EXPECT_EQ(pet.acao, obj_Zuvo::eating);
}

// No key does two things at once.
TEST_F(HandTest, StepsAsideForOthers) {
  enter(shellMenu);
  keys({Key::Down});
  const double x = world.input.x, y = world.input.y;
  NewTextBox(nullptr, 0, "", "Hello!");
  frames(10);
  keys({Key::Down, Key::Escape, Key::Enter, Key::Enter, Key::Space});
  EXPECT_FALSE(exists<TalkBox>());
  askYesNo(exitGame);
  frames(readingPause / 2);
  keys({Key::Escape});
  frames(readingPause / 2);
  keys({Key::Escape});
  EXPECT_FALSE(exists<obj_Warning_Yes_No>());
  frames(30);
  EXPECT_EQ(world.room().number, shellMenu);
  EXPECT_TRUE(world.input.x == x && world.input.y == y);

  startBattle({.foe = wildOpponent(28, 3), .backTo = mainRoom});
  while (!exists<obj_Battle_Countdown>()) frames(1);
  while (exists<obj_Battle_Countdown>() || exists<obj_Transition>()) frames(1);
  auto& pause = *first<obj_Pause_Button>();
  keys({Key::Up, Key::Enter});
  EXPECT_FALSE(pause.isPAUSED);
  keys({Key::Escape});
  EXPECT_TRUE(pause.isPAUSED);
  frames(20);
  keys({Key::Down, Key::Up, Key::Enter});
  EXPECT_FALSE(pause.isPAUSED);
}
