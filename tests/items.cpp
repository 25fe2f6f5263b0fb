// needs: game
// Things that are used, worn, bought, sold, made and sorted.

#include "record/items.h"

#include <algorithm>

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

class ItemTest : public Play {
 protected:
  void SetUp() override {
    moveIn(world);
    world.go(gameStart);
    Monster& partner = active();
    partner = Monster();
    partner.zuvo = 41, partner.EvoStage = 4, partner.family = 1;
    partner.level = 20, partner.Maxxp = 2500, partner.hp = 10;
    global.ZuvoCore = global.Money = 0;
    global.CanRecover = 0;
    global.AgeEnabled = 1;
  }
  void enter(int room) {
    world.go(room);
    frames(2);
  }
  void tapOn(const Instance& one) { tap(one.x, one.y); }
  template <class T, class Which>
  T& find(Which which) {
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
  const auto reason = exists<obj_Warning>() ? Warning(int(global.Warning)) : Warning::none;
  for (obj_Warning& toast : all<obj_Warning>()) toast.destroy();
  return reason;
}

// In how many pockets does a thing lie?
auto pockets(int item) { return std::ranges::count(global.inventory, double(item)); }

std::vector<int> usable() {
  std::vector<int> all;
  for (const Item& one : allItems())
    if (powerUp(one.id)) all.push_back(one.id);
  return all;
}

}  // namespace

// ---- using

TEST_F(ItemTest, EveryPowerUpDoesItsShare) {
  Monster before;
  before.EvoStage = 4, before.level = 60, before.Maxxp = 7500;
  before.fome = 300, before.doente = 20, before.machucado = 2, before.Friendship = 40, before.chanceToHurt = 50;
  for (int family = 1; family <= 9; family++) before.familyExperience(family) = 1000;
  before.hpIV = before.atkIV = before.spatkIV = before.defIV = before.spdefIV = 10;

  struct Total {
    std::string_view name;
    double Monster::*field;
    double sum;
    double found = 0;
  };
  Total totals[] = {{"hpTRAIN", &Monster::hpTRAIN, 381},
                    {"atkTRAIN", &Monster::atkTRAIN, 421},
                    {"spatkTRAIN", &Monster::spatkTRAIN, 421},
                    {"defTRAIN", &Monster::defTRAIN, 381},
                    {"spdefTRAIN", &Monster::spdefTRAIN, 381},
                    {"spiritTRAIN", &Monster::spiritTRAIN, -42},
                    {"age", &Monster::age, -4},
                    {"lifespan", &Monster::lifespan, 1},
                    {"xp", &Monster::xp, 14400},
                    {"level", &Monster::level, 4},
                    {"Maxxp", &Monster::Maxxp, 500},
                    {"hpIV", &Monster::hpIV, 0},
                    {"atkIV", &Monster::atkIV, 0},
                    {"spatkIV", &Monster::spatkIV, 0},
                    {"defIV", &Monster::defIV, 1},
                    {"spdefIV", &Monster::spdefIV, 1},
                    {"dr", &Monster::dr, 4000},
                    {"in", &Monster::in, 4000},
                    {"aq", &Monster::aq, 4000},
                    {"pl", &Monster::pl, 4000},
                    {"Friendship", &Monster::Friendship, 114},
                    {"chanceToHurt", &Monster::chanceToHurt, 300},
                    {"Pacience", &Monster::Pacience, 6},
                    {"fome", &Monster::fome, -1570},
                    {"Belly", &Monster::Belly, 840},
                    {"doente", &Monster::doente, -120},
                    {"machucado", &Monster::machucado, -4},
                    {"AtkFX", &Monster::AtkFX, 128},
                    {"SpAtkFX", &Monster::SpAtkFX, 128}};
  ASSERT_EQ(usable().size(), 110u);
  for (const int item : usable()) {
    Monster eater = before;
    if (item == 34) eater.SpAtkFX = 1;
    if (item == 35) eater.AtkFX = 1;
    const Monster was = eater;
    give(item, 2);
    EXPECT_TRUE(canUse(item, eater)) << item;
    use(item, eater);
    EXPECT_EQ(owned(item), 1) << item;
    for (Total& total : totals) total.found += eater.*total.field - was.*total.field;
  }
  for (const Total& total : totals) EXPECT_EQ(total.found, total.sum) << total.name;
}

TEST_F(ItemTest, PowerUpsKnowWhenTheyHelp) {
  struct Case {
    int item;
    double Monster::*field;
    double refused, accepted;
  };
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
    monster.fome = 150, monster.Revert = 15;
    monster.*field = refused;
    EXPECT_FALSE(canUse(item, monster)) << item;
    monster.*field = accepted;
    EXPECT_TRUE(canUse(item, monster)) << item;
  }
  Monster nearly;
  nearly.level = 99;
  give(199);
  use(199, nearly);
  EXPECT_EQ(nearly.level, 100);
}

// Much experience at once is paid out level by level, in front of the player.
TEST_F(ItemTest, AMealIsChosenEatenAndLearnedFrom) {
  give(357);
  enter(specialFoodRoom);
  obj_PowerUp_Item& burger = cell(357);
  first<ScrollBar>()->reveal(burger);
  frames(2);
  tapOn(burger);
  ASSERT_EQ(first<ItemCard>()->ID, 357);
  tapOn(*first<obj_EquipButton>());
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
  give(sword, 2), give(killer);
  enter(equipmentRoom);
  const auto equip = [&](int item) {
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
  EXPECT_EQ(owned(sword), 1);

  tap(67, 163);
  EXPECT_EQ(active().HeldItem, 0);
  EXPECT_EQ(active().HI_Atk_PLUS, 0);
  EXPECT_EQ(owned(sword), 2);
}

// The two things that are owned lie at the ends of a long shelf.
TEST_F(ItemTest, KeysPassEmptyPlacesBy) {
  give(156), give(413);
  spawn<Hand>();
  enter(equipmentRoom);
  for (const Key pressed : {Key::Down, Key::Down, Key::Enter}) key(pressed), frames(15);
  EXPECT_EQ(first<ItemCard>()->ID, 413);
}

TEST_F(ItemTest, EveryRestrictionIsKnown) {
  Monster egg, champion;
  champion.EvoStage = 8, champion.level = 100, champion.atkTRAIN = 500;
  int free = 0, worn = 0;
  for (const Item& one : allItems()) {
    if (!equipment(one.id)) continue;
    worn++;
    free += canHold(one.id, egg);
    champion.family = equipment(one.id)->restriction.starts_with("Beast") ? 2 : 7;
    EXPECT_TRUE(canHold(one.id, champion)) << one.name;
  }
  EXPECT_EQ(worn, 144);
  EXPECT_EQ(free, 75);
  EXPECT_FALSE(canHold(2, champion));
}

// ---- buying and selling

TEST_F(ItemTest, TheLastCoinBuys) {
  enter(bitsShop);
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
  frames(39);
  point(InputEvent::release, more.x, more.y);
  EXPECT_EQ(global.amountToBuy, 17);
}

TEST_F(ItemTest, SellingEmptiesAPocket) {
  give(1, 7), give(5, 120);
  enter(inventoryRoom);
  tap(324, 74);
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
  EXPECT_EQ(global.inventory[hand.from], 2);
  pocket(4);
  EXPECT_EQ(hand.from, -1);
  EXPECT_EQ(global.inventory[4], 2);
  EXPECT_EQ(global.inventory[0], 0);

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
  stall.says = [&](Shop::Word word) {
    said.push_back(word);
    if (word == Shop::farewell) NewTextBox(nullptr, 1, "Vivgaova", "Bye.");
  };
  stall.closed = [&] { closed = true; };
  EXPECT_EQ(stall.wares[1].price, 337);
  openShop(stall);
  frames(2);
  EXPECT_EQ(global.CanMoveCam, 0);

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
  for (TalkBox& box : all<TalkBox>()) box.destroy();
  frames(2);
  EXPECT_TRUE(mayTalk());
  EXPECT_TRUE(closed);
  EXPECT_EQ(count<AmountArrow>() + count<obj_store_items>(), 0);
  EXPECT_EQ(global.CanMoveCam, 1);
  EXPECT_EQ(said, (std::vector{Shop::greeting, Shop::noMoney, Shop::farewell}));
}

TEST_F(ItemTest, CraftingTakesAllItAsksOrNothing) {
  std::vector<Shop::Word> said;
  Shop table{.wares = {crafted(88)}, .says = [&](Shop::Word word) { said.push_back(word); }};
  const Ware& blade = table.wares[0];  // three rocks and a wood
  EXPECT_EQ(blade.price, 150);
  global.Money = 150;
  give(180, 3);
  EXPECT_FALSE(strike(table, blade, 1));
  EXPECT_EQ(global.Money, 150);
  EXPECT_EQ(owned(180), 3);
  give(176);
  EXPECT_TRUE(strike(table, blade, 1));
  EXPECT_EQ(owned(88), 1);
  EXPECT_EQ(owned(180) + owned(176) + global.Money, 0);
  EXPECT_EQ(said, std::vector{Shop::noMaterials});
}
