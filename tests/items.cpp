// needs: game
// Things that are used, worn, bought, sold, made and sorted.

#include "record/items.h"

#include <algorithm>
#include <set>

#include "game.h"
#include "items/bag.h"
#include "items/equipment.h"
#include "items/item-screens.h"
#include "items/power-ups.h"
#include "items/shop-rooms.h"
#include "play.h"
#include "screen/chrome.h"
#include "screen/dialogue.h"
#include "screen/hand.h"
#include "screen/toasts.h"
#include "screen/transition.h"
#include "tables/items.h"
#include "tables/rooms.h"
#include "talk/talk.h"

namespace {

// Drives the item screens as a player would: a test enters a room, taps instances where they stand
// and then reads the record in global. The partner is built from an empty Monster, so that a test
// meets just the values set here and those it sets itself.
class ItemTest : public Play {
 protected:
  void SetUp() override {
    moveIn(world);
    world.go(gameStart);
    Monster& partner = active();
    partner = Monster();
    partner.zuvo = 41, partner.EvoStage = 4, partner.family = 1;
    partner.level = 20, partner.Maxxp = 2500, partner.hp = 10;
    // Both purses start empty, so a test that buys or sells states its own money and can compare
    // the rest with plain numbers.
    global.ZuvoCore = global.Money = 0;
    global.CanRecover = 0;
    global.AgeEnabled = 1;
  }
  void enter(int room) {
    world.go(room);
    frames(2);
  }
  // The place is read at the moment of the tap. After scrolling, let frames pass first, or the tap
  // goes to where the thing was drawn before.
  void tapOn(const Instance& one) { tap(one.x, one.y); }
  template <class T, class Which>
  T& find(Which which) {
    // The first match wins. Having nobody to return ends the test with an exception, which is why
    // callers may take a reference without asking whether it exists.
    for (T& one : all<T>())
      if (which(one)) return one;
    throw std::runtime_error("nobody there");
  }
  obj_PowerUp_Item& cell(int item) {
    return find<obj_PowerUp_Item>([=](const auto& one) { return one.ID == item; });
  }
  // Buys, sells, uses: whatever the button of the screen does.
  Instance& named(std::string_view name) {
    return find<Instance>([=](const Instance& one) { return one.is(name); });
  }
};

Warning refusal() {
  // The number in global.Warning outlives its toast, so it counts only while a toast is up. The
  // toasts are then destroyed, or the next call would report this refusal a second time.
  const auto reason = exists<obj_Warning>() ? Warning(int(global.Warning)) : Warning::none;
  for (obj_Warning& toast : all<obj_Warning>()) toast.destroy();
  return reason;
}

// In how many pockets does a thing lie?
auto pockets(int item) { return std::ranges::count(global.inventory, double(item)); }

}  // namespace

// ---- using

// What the words on a thing promise to a champion at level 60.
struct Promise {
  std::string words;
  double Monster::*field;
  double change;
};
std::vector<Promise> promises() {
  // A phrase is looked for anywhere in a thing's text, and one text may match several entries. The
  // same words may also stand here twice, as for illness and injuries, when two fields must
  // change.
  std::vector<Promise> all = {
      {"level by 1", &Monster::level, 1},
      {"level by 3", &Monster::level, 3},
      {"Gives 100 Xp", &Monster::xp, 100},
      {"Gives 300 Xp", &Monster::xp, 300},
      {"Gives 500 Xp", &Monster::xp, 500},
      {"Gives 1000 Xp", &Monster::xp, 1000},
      {"Gives 1500 Xp", &Monster::xp, 1500},
      {"Gives 3000 Xp", &Monster::xp, 3000},
      {"Gives 8000 Xp", &Monster::xp, 8000},
      {"decreases 1 NP from its HP", &Monster::hpIV, -1},
      {"Age in 30", &Monster::age, -30},
      {"max age in 1", &Monster::lifespan, 1},
      {"pet 5 extra times", &Monster::Pacience, 5},
      {"pet 1 extra time", &Monster::Pacience, 1},
      {"fades after a few losses", &Monster::chanceToHurt, 50},
      {"fades after some losses", &Monster::chanceToHurt, 100},
      {"fades after many losses", &Monster::chanceToHurt, 150},
      {"Cures illness and injuries", &Monster::doente, -60},
      {"Cures illness and injuries", &Monster::machucado, -2},
      {"maximizes your partner's Friendship", &Monster::Friendship, 60},
      {"reduces 1 NP from their Attack and Sp.Attack", &Monster::atkIV, -1},
      {"lightly increases friendship", &Monster::Friendship, 3},
      {"Friendship if given to Champion", &Monster::Friendship, 3},
      {"into Friendship", &Monster::Friendship, 5},
      {"small amount. Reduces lifespan and Spirit", &Monster::spiritTRAIN, -4},
      {"good amount. Reduces lifespan and Spirit", &Monster::spiritTRAIN, -3},
  };
  const std::string_view stats[] = {"HP", "Attack", "Sp.Attack", "Defense", "Sp.Defense"};
  // The same five stats in the same order, but with the other spelling of Defence that the words
  // about fish use. The index also picks the field in Monster::trained and Monster::individual.
  const std::string_view fish[] = {"HP", "Attack", "Sp.Attack", "Defence", "Sp.Defence"};
  for (int i = 0; i < 5; i++) {
    // The leading space keeps the stats apart: " Attack by a small amount" is not found in
    // "Sp.Attack by a small amount", where a dot comes before the A. Without it such a thing would
    // be expected to train both.
    const std::string stat = ' ' + std::string(stats[i]);
    all.push_back({stat + " by a small amount", Monster::trained[i], 60});
    all.push_back({stat + " by a good amount", Monster::trained[i], 120});
    all.push_back({"your Zuvoling's " + std::string(fish[i]) + " a little bit", Monster::trained[i], 1});
    all.push_back({stat + " NP by 1", Monster::individual[i], 1});
    // Pushed once for each of the five stats, so a single text that speaks of all stats has to
    // raise five fields by 20.
    all.push_back({"all stats by a small amount", Monster::trained[i], 20});
    all.push_back({"all battle stats by a small amount", Monster::trained[i], 20});
    all.push_back({"all stats by a good amount", Monster::trained[i], 40});
    all.push_back({"all stats by a great amount", Monster::trained[i], 60});
  }
  // In the order of the family numbers: index 0 goes with familyName(1), index 8 with
  // familyName(9).
  double Monster::*const families[] = {&Monster::dr, &Monster::bt, &Monster::in, &Monster::hl, &Monster::br,
                                       &Monster::aq, &Monster::mc, &Monster::dk, &Monster::pl};
  for (int i = 0; i < 9; i++) {
    const std::string family(familyName(i + 1));
    all.push_back({family + " Special Xp by 25 times", families[i], 1500});
    all.push_back({family + " Special Xp by 50 times", families[i], 3000});
    all.push_back({family + " Xp into Friendship", families[i], -500});
  }
  // The number is what the attack field must hold afterwards. The word "both" separates 11 from 5
  // and 12 from 7, since "decrease the target's" does not occur in "decrease both the target's".
  constexpr std::pair<std::string_view, int> mods[] = {{"burn", 1},
                                                       {"freeze", 2},
                                                       {"poison", 3},
                                                       {"paralyze", 4},
                                                       {"slightly decrease the target's Defense", 5},
                                                       {"slightly decrease the target's Sp.Defense", 6},
                                                       {"slightly decrease the target's Attack", 7},
                                                       {"slightly decrease the target's Sp.Attack", 8},
                                                       {"inflict Data Loss", 9},
                                                       {"inflict Low Memory", 10},
                                                       {"slightly decrease both the target's Defense", 11},
                                                       {"slightly decrease both the target's Attack", 12},
                                                       {"inflict Waterblight", 16},
                                                       {"induce the opponent to sleep", 17},
                                                       {"inflict a Malware", 18}};
  for (const auto& [words, condition] : mods) {
    // The change equals the number itself because the eater's effect fields start at 0; they start
    // at 1 just for texts that begin with "Removes".
    all.push_back({"ranged attacks likely to " + std::string(words), &Monster::SpAtkFX, double(condition)});
    all.push_back({"melee attacks likely to " + std::string(words), &Monster::AtkFX, double(condition)});
  }
  return all;
}

TEST_F(ItemTest, EveryPowerUpDoesWhatItPromises) {
  Monster before;
  // 8000 Xp are more than this Maxxp of 7500, yet the promise expects them whole in xp. So use()
  // may only add them; turning them into levels has to happen elsewhere.
  before.EvoStage = 4, before.level = 60, before.Maxxp = 7500;
  // Each value leaves room for the promised change: illness 60 and injuries 2 can fall to 0,
  // Friendship 40 can rise by 60 to 100, and chanceToHurt 50 can rise by 150 to 200.
  before.fome = 300, before.doente = 60, before.machucado = 2, before.Friendship = 40, before.chanceToHurt = 50;
  before.age = 40, before.spiritTRAIN = 10;
  // Enough to pay the 500 that turning a family's Xp into Friendship costs.
  for (int family = 1; family <= 9; family++) before.familyExperience(family) = 1000;
  before.hpIV = before.atkIV = before.spatkIV = before.defIV = before.spdefIV = 10;

  for (const Item& one : allItems()) {
    if (!powerUp(one.id)) continue;
    SCOPED_TRACE(one.name);
    const std::string text = powerUp(one.id)->text + ' ' + powerUp(one.id)->restriction;
    Monster eater = before;
    // A thing that removes an effect needs one to remove, or canUse() would have reason to refuse
    // it.
    if (text.starts_with("Removes")) eater.AtkFX = eater.SpAtkFX = 1;
    const Monster was = eater;
    // Two are given so that the one left over shows that exactly one was used up.
    give(one.id, 2);
    EXPECT_TRUE(canUse(one.id, eater));
    use(one.id, eater);
    EXPECT_EQ(owned(one.id), 1);
    // Reads a field as a double by its offset in the Monster. That holds for number fields alone,
    // so field.text must be asked before this is called.
    const auto number = [](const Monster& monster, const Field& field) {
      return *reinterpret_cast<const double*>(reinterpret_cast<const char*>(&monster) + field.offset);
    };
    // Catches a thing whose words match none of the promises and which changes no number either.
    EXPECT_TRUE(std::ranges::any_of(Monster::fields(), [&](const Field& field) {
      return !field.text && number(eater, field) != number(was, field);
    })) << "nothing comes of it";
    // The first letter is left out so that the word is found at the start of a sentence and within
    // one.
    EXPECT_TRUE(eater.fome < was.fome || text.find("uenches hunger") == text.npos);
    for (const Promise& promise : promises())
      EXPECT_TRUE(text.find(promise.words) == text.npos || eater.*promise.field - was.*promise.field == promise.change)
          << promise.words;
  }
}

TEST_F(ItemTest, PowerUpsKnowWhenTheyHelp) {
  struct Case {
    int item;
    double Monster::*field;
    double refused, accepted;
  };
  // Each case sits right at a limit: training of 500 is full and refused, 499 is accepted; hunger
  // of 100 is too little, 101 is enough.
  for (const auto& [item, field, refused, accepted] : {Case{36, &Monster::SpAtkFX, 1, 0},
                                                       {35, &Monster::AtkFX, 0, 5},
                                                       {186, &Monster::atkTRAIN, 500, 499},
                                                       {190, &Monster::spdefTRAIN, 500, 499},
                                                       {198, &Monster::level, 100, 99},
                                                       {273, &Monster::fome, 100, 101},
                                                       {299, &Monster::Friendship, 100, 99},
                                                       {301, &Monster::doente, 14, 15},
                                                       {348, &Monster::dr, 499, 500},
                                                       {437, &Monster::hpIV, 32, 31},
                                                       {296, &Monster::chanceToHurt, 200, 199}}) {
    Monster monster;
    // Hunger and Revert are set first, so that they do not cause a refusal in cases about
    // something else. The case then overwrites its own field, which for item 273 is the hunger
    // itself.
    monster.fome = 150, monster.Revert = 15;
    monster.*field = refused;
    EXPECT_FALSE(canUse(item, monster)) << item;
    monster.*field = accepted;
    EXPECT_TRUE(canUse(item, monster)) << item;
  }
  Monster nearly;
  nearly.level = 99;
  give(199);
  // One level is missing, and the result must stop at 100, the level at which item 198 is refused
  // above.
  use(199, nearly);
  EXPECT_EQ(nearly.level, 100);
}

// Much experience at once is paid out level by level, in front of the player.
TEST_F(ItemTest, AMealIsChosenEatenAndLearnedFrom) {
  give(357);
  enter(specialFoodRoom);
  obj_PowerUp_Item& burger = cell(357);
  // The shelf is scrolled until the burger shows, and two frames pass before its place is used for
  // a tap.
  first<ScrollBar>()->reveal(burger);
  frames(2);
  tapOn(burger);
  ASSERT_EQ(first<ItemCard>()->ID, 357);
  tapOn(*first<obj_EquipButton>());
  // The only one is eaten, so the card has nothing left to show and goes back to 0.
  EXPECT_EQ(owned(357), 0);
  EXPECT_EQ(first<ItemCard>()->ID, 0);
  frames(5);
  EXPECT_EQ(active().level, 23);  // 8000 = 2500 + 2625 + 2750 and a rest
  tapOn(burger);                  // nothing is left to choose
  EXPECT_EQ(first<ItemCard>()->ID, 0);
}

// ---- wearing

TEST_F(ItemTest, EquipmentIsRefusedInOrderAndComesBack) {
  constexpr int sword = 88, killer = 74;  // for anybody; from level 60 on
  // With two swords, one stays in the bag while the other is worn, so that the same sword can be
  // tried again.
  give(sword, 2), give(killer);
  enter(equipmentRoom);
  const auto equip = [&](int item) {
    // The cell is looked up by its item each time, and the toast is cleared at the end, so one
    // attempt leaves nothing behind that the next could mistake for its own answer.
    first<ScrollBar>()->reveal(cell(item));
    frames(2);
    tapOn(cell(item));
    tapOn(*first<obj_EquipButton>());
    return refusal();
  };
  EXPECT_EQ(equip(killer), Warning::cannotHold);
  EXPECT_EQ(equip(sword), Warning::none);
  EXPECT_EQ(active().HeldItem, sword);
  EXPECT_EQ(active().HI_Atk_PLUS, 50);
  EXPECT_EQ(equip(sword), Warning::alreadyHolding);
  EXPECT_EQ(equip(killer), Warning::cannotHold);  // the worse reason is told first
  // Two were given and one is worn, so the refused attempts have taken nothing out of the bag.
  EXPECT_EQ(owned(sword), 1);

  // This tap takes the sword off. The bonus must go with it, and the sword must return to the bag.
  tap(67, 163);
  EXPECT_EQ(active().HeldItem, 0);
  EXPECT_EQ(active().HI_Atk_PLUS, 0);
  EXPECT_EQ(owned(sword), 2);
}

// The two things that are owned lie at the ends of a long shelf.
TEST_F(ItemTest, KeysPassEmptyPlacesBy) {
  give(304), give(208);
  spawn<Hand>();
  enter(equipmentRoom);
  // Down twice has to be enough to reach 208, however many empty places lie between.
  for (const Key pressed : {Key::Down, Key::Down, Key::Enter}) key(pressed), frames(15);
  EXPECT_EQ(first<ItemCard>()->ID, 208);
}

TEST_F(ItemTest, EachThingLiesOnOneShelf) {
  // Shared by the three screens, so a thing that lies in two different rooms is caught as well as
  // one that lies twice in the same room.
  std::set<int> placed;
  for (const int screen : {powerUpRoom, specialFoodRoom, equipmentRoom}) {
    enter(screen);
    for (const obj_PowerUp_Item& cell : all<obj_PowerUp_Item>()) {
      EXPECT_TRUE(placed.insert(cell.ID).second) << cell.ID << " lies there twice";
      // Comparing the two answers checks both directions: no equipment among the food, and nothing
      // but equipment in its own room.
      EXPECT_EQ(screen == equipmentRoom, equipment(cell.ID) != nullptr) << cell.ID;
      EXPECT_TRUE(equipment(cell.ID) || powerUp(cell.ID)) << cell.ID;
    }
  }
}

TEST_F(ItemTest, EveryRestrictionIsKnown) {
  Monster egg, champion;
  // As strong as any condition asks, while the egg keeps the values of a new Monster. A
  // restriction that canHold() did not understand would show either way: let through, the egg
  // would hold the thing; refused, the champion could not.
  champion.EvoStage = 8, champion.level = 100, champion.atkTRAIN = 500;
  for (const Item& one : allItems()) {
    const Equipment* worn = equipment(one.id);
    if (!worn) continue;
    // These tell when a thing helps, not who may hold it.
    const bool free = worn->restriction.empty() || worn->restriction.starts_with("HP under") ||
                      worn->restriction.starts_with("Only in");
    EXPECT_EQ(canHold(one.id, egg), free) << one.name << ": " << worn->restriction;
    champion.family = worn->restriction.starts_with("Beast") ? 2 : 7;
    EXPECT_TRUE(canHold(one.id, champion)) << one.name;
  }
  // Strength alone is not enough: item 2 is refused even to the champion that may hold the
  // equipment above.
  EXPECT_FALSE(canHold(2, champion));
}

// ---- buying and selling

TEST_F(ItemTest, TheLastCoinBuys) {
  enter(bitsShop);
  // One costs 25. With 74 the order fails and with 75 it succeeds, so having exactly the price
  // must count as enough.
  constexpr double threeMeats = 75;
  const auto order = [&] {
    tap(400, 58);
    global.amountToBuy = 3;
    tapOn(named("obj_BuyButton"));
  };
  global.Money = threeMeats - 1;
  order();
  EXPECT_EQ(refusal(), Warning::notEnoughBits);
  EXPECT_EQ(global.Money, threeMeats - 1);
  EXPECT_EQ(first<obj_item_info>()->chosen.item, 1);  // one may still change one's mind

  global.Money = threeMeats;
  order();
  EXPECT_EQ(global.Money, 0);
  EXPECT_EQ(owned(1), 3);
  EXPECT_EQ(first<obj_item_info>()->chosen.item, 0);

  // With item 5 in each pocket there is no place for item 1. Room has to be found before the money
  // is taken, or the 1000 would shrink.
  for (double& pocket : global.inventory) pocket = 5;  // no room at all
  global.Money = 1000;
  order();
  EXPECT_EQ(global.Money, 1000);
}

TEST_F(ItemTest, CoresBuyInTheirOwnShopOnly) {
  global.Money = 1e6;
  enter(coreShop);
  tap(400, 58);
  tapOn(named("obj_BuyCORE_button"));
  EXPECT_EQ(refusal(), Warning::notEnoughCores);
  // Exactly the price of item 30. The button is pressed again without a new choice, because a
  // refusal leaves the choice standing.
  global.ZuvoCore = 10615;
  tapOn(named("obj_BuyCORE_button"));
  EXPECT_EQ(owned(30), 1);
  EXPECT_EQ(global.ZuvoCore, 0);
  EXPECT_EQ(global.Money, 1e6);
}

TEST_F(ItemTest, AHeldArrowRuns) {
  enter(bitsShop);
  tap(400, 58);
  AmountArrow& more = find<AmountArrow>([](const auto& one) { return one.image_index == 1; });
  point(InputEvent::press, more.x, more.y);
  // Holding for 39 frames gives 17: the arrow repeats while it is held, but more slowly than once
  // a frame.
  frames(39);
  point(InputEvent::release, more.x, more.y);
  EXPECT_EQ(global.amountToBuy, 17);
}

TEST_F(ItemTest, SellingEmptiesAPocket) {
  give(1, 7), give(5, 120);
  enter(inventoryRoom);
  tap(324, 74);
  // More than is there. The next frame brings the amount down to the 7 that are owned, and at 10
  // each they sell for 70.
  global.amountToBuy = 99;
  frames(1);
  EXPECT_EQ(global.amountToBuy, 7);
  tapOn(named("obj_Sell_Button"));
  EXPECT_EQ(global.Money, 70);
  EXPECT_EQ(owned(1), 0);
  EXPECT_EQ(pockets(1), 0);
  tapOn(named("obj_Sell_Button"));  // nothing is chosen any more
  EXPECT_EQ(global.Money, 70);
}

// ---- sorting

TEST_F(ItemTest, SortingLosesNothing) {
  // They fill the pockets 0, 1 and 2 in this order; the taps below count on it.
  give(1, 2), give(2, 3), give(3);
  enter(inventoryRoom);
  const auto pocket = [&](int slot) { tap(324 + 40 * slot, 74); };
  const auto& hand = *first<obj_mouse_item>();
  const auto toggle = [&] { tapOn(*first<obj_Rearange_Inventory>()); };
  toggle();
  pocket(0);
  ASSERT_EQ(hand.from, 0);
  toggle();  // not with something in the hand
  EXPECT_EQ(global.CanArrange, 1);
  tapOn(*first<obj_Back_Button>());
  EXPECT_EQ(refusal(), Warning::rearranging);
  EXPECT_FALSE(exists<obj_Transition>());

  pocket(1);  // what lay there is in the hand now
  EXPECT_EQ(global.inventory[1], 1);
  // What is in the hand still lies in a pocket of the record, the one that hand.from names. The
  // hand merely points at it, so nothing is lost if the room is left halfway.
  EXPECT_EQ(global.inventory[hand.from], 2);
  pocket(4);
  EXPECT_EQ(hand.from, -1);
  EXPECT_EQ(global.inventory[4], 2);
  EXPECT_EQ(global.inventory[0], 0);

  // The local name hides the function template first, hence the leading colons.
  const obj_Slot& first = *::first<obj_Slot>();
  const double top = first.y;
  point(InputEvent::press, 484, 154);
  for (const double y : {130, 100}) frames(2), point(InputEvent::move, 484, y);
  frames(2), point(InputEvent::release, 484, 100);
  EXPECT_EQ(first.y, top) << "the pockets wait for what is taken from one to another";

  pocket(2);
  enter(mainRoom);  // torn away in the middle of it
  for (const int item : {1, 2, 3}) EXPECT_EQ(pockets(item), 1) << item;
  EXPECT_EQ(owned(2), 3);
  enter(inventoryRoom);
  EXPECT_EQ(global.CanArrange, 0);
}

// ---- over a map

TEST_F(ItemTest, AMerchantServesUntilTheFarewell) {
  enter(mainRoom);
  std::vector<Shop::Word> said;
  bool closed = false;
  Shop stall{.name = "Stand", .keeper = 5, .wares = {forSale(256), forSale(12, 2.5)}};
  stall.wares[0].stock = 2;
  // The words are noted in the order in which they fall. The farewell also opens a text box, so
  // the test can see that closing waits for the player to read it.
  stall.says = [&](Shop::Word word) {
    said.push_back(word);
    if (word == Shop::farewell) NewTextBox(nullptr, 1, "Vivgaova", "Bye.");
  };
  stall.closed = [&] { closed = true; };
  EXPECT_EQ(stall.wares[1].price, 337);
  openShop(stall);
  frames(2);
  EXPECT_EQ(global.CanMoveCam, 0);

  // Enough for exactly two. The amount of 50 is cut down to the stock, so two are bought and
  // nothing is left in the purse.
  global.Money = 2 * stall.wares[0].price;
  tap(400, 70);
  global.amountToBuy = 50;  // there are two
  tapOn(named("obj_BuyButton_Amb"));
  EXPECT_EQ(owned(256), 2);
  EXPECT_EQ(global.Money, 0);
  tap(400, 70);  // sold out
  EXPECT_EQ(first<Counter>()->chosen.item, 0);
  tap(400, 86);
  tapOn(named("obj_BuyButton_Amb"));
  EXPECT_EQ(refusal(), Warning::notEnoughBits);

  tapOn(named("obj_Close_Shop"));
  frames(3);
  EXPECT_FALSE(mayTalk());
  // While the farewell is still up nobody may be talked to. Once the box is gone the shop clears
  // its arrows and wares away, calls closed and gives the camera back.
  for (TalkBox& box : all<TalkBox>()) box.destroy();
  frames(2);
  EXPECT_TRUE(mayTalk());
  EXPECT_TRUE(closed);
  EXPECT_EQ(count<AmountArrow>() + count<obj_store_items>(), 0);
  EXPECT_EQ(global.CanMoveCam, 1);
  EXPECT_EQ(said, (std::vector{Shop::greeting, Shop::noMoney, Shop::farewell}));

  // Nothing is bought on this second visit, so the keeper takes leave with other words.
  openShop(stall);
  frames(2);
  tapOn(named("obj_Close_Shop"));
  EXPECT_EQ(said.back(), Shop::farewellForNothing);
}

TEST_F(ItemTest, CraftingTakesAllItAsksOrNothing) {
  std::vector<Shop::Word> said;
  Shop table{.wares = {crafted(88)}, .says = [&](Shop::Word word) { said.push_back(word); }};
  const Ware& blade = table.wares[0];  // three rocks and a wood
  EXPECT_EQ(blade.price, 150);
  global.Money = 150;
  // The money and the rocks are there, but no wood. A deal that fails on one part must leave the
  // others untouched.
  give(180, 3);
  EXPECT_FALSE(strike(table, blade, 1));
  EXPECT_EQ(global.Money, 150);
  EXPECT_EQ(owned(180), 3);
  give(176);
  EXPECT_TRUE(strike(table, blade, 1));
  EXPECT_EQ(owned(88), 1);
  // None of the three can be below zero, so a sum of 0 shows that each of them was used up.
  EXPECT_EQ(owned(180) + owned(176) + global.Money, 0);
  EXPECT_EQ(said, std::vector{Shop::noMaterials});
}
