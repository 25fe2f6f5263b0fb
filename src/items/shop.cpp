#include "items/shop.h"

#include <algorithm>

#include "art/art.h"
#include "art/interface/buttons.h"
#include "art/items/items.h"
#include "screen/hand.h"
#include "screen/sound.h"
#include "screen/toasts.h"
#include "tables/items.h"

namespace {

class DealButton : public Control {
 public:
  DealButton(Counter& counter, std::string_view name) : counter(counter) { called = name; }

  void create() override {
    onScreen = true;
    const Shop& shop = counter.shop;
    sprite = &art::button(shop.fromPlayer ? "Sell" : shop.crafting() ? "Craft" : "Buy", art::LEAF, 76, 24);
    blockedBy = changingRoom | talking;
  }
  bool ready() override { return counter.chosen.item > 0; }
  void act() override { counter.strikeDeal(); }
  void draw(Canvas& canvas) override {
    canvas.draw(*sprite, ImClicked ? art::down : ready() ? art::up : art::disabled, x, y);
  }

 private:
  Counter& counter;
};

// An item is never cheaper than this, unless its full price is.
double priced(int id, double times, double part = 1) {
  constexpr double least = 10;
  const double full = item(id).buy * times;
  return std::min(full, std::max(least, std::floor(full * part)));
}

bool sell(const Ware& ware, int count) {
  if (ware.price <= 0) return warn(Warning::cannotSell), false;
  if (!take(ware.item, count)) return false;
  earn(ware.price * count);
  return true;
}

Warning refusalOf(const double* purse) {
  return purse == &global.Money      ? Warning::notEnoughBits
         : purse == &global.ZuvoCore ? Warning::notEnoughCores
                                     : Warning::notEnoughEssence;
}

bool buy(const Shop& shop, const Ware& ware, int count) {
  if (*shop.purse < ware.price * count) {
    warn(refusalOf(shop.purse));
    return shop.says(Shop::noMoney), false;
  }
  for (const auto& [item, needed] : ware.materials)
    if (owned(item) < needed * count) return shop.says(Shop::noMaterials), false;
  constexpr int emptyCell = 0;
  if (!shop.handOver && !scr_itemcheck(emptyCell)) return false;

  pay(ware.price * count, *shop.purse);
  for (const auto& [item, needed] : ware.materials) take(item, needed * count);
  if (shop.handOver)
    shop.handOver(ware);
  else
    give(ware.item, count);
  return true;
}

}  // namespace

Ware forSale(int item, double times) { return {item, priced(item, times)}; }

Ware crafted(int item) {
  Ware ware{item, priced(item, 1, 1 / 8.)};
  if (const Recipe* asks = recipe(item)) ware.materials = {{asks->first, asks->count1}, {asks->second, asks->count2}};
  return ware;
}

bool strike(Shop& shop, Ware ware, int count) {
  if (!(shop.fromPlayer ? sell(ware, count) : buy(shop, ware, count))) return false;
  shop.dealt = true;
  for (Ware& one : shop.wares)
    if (one.item == ware.item && one.stock) *one.stock -= count;
  auto& text = spawn<obj_bought_text>(525, 25);
  text.TotalPrice = ware.price * count, text.isSell = shop.fromPlayer;
  PlaySoundFX("snd_buy");
  return true;
}

// ---- the counter

void Counter::create() {
  onScreen = true;
  if (!shop.crafting()) {
    placeAmountArrows(
        place.x, place.deal,
        {.name = place.arrows, .most = [this] { return most(); }, .sound = place.click, .ticks = place.ticks});
    for (AmountArrow& arrow : all<AmountArrow>()) add(arrow);
  }
  add(spawn<DealButton>(place.x + place.width - 44, place.deal + 17, *this, place.button));
}

void Counter::add(Instance& part) {
  part.depth = depth;
  parts.push_back(part);
}

void Counter::destroyed() {
  for (const Ref<Instance>& part : parts)
    if (part) part->destroy();
}

void Counter::placeRows(const ListShape& list) {
  for (int row = 0; row < int(shop.wares.size()); row++)
    add(spawn<obj_store_items>(list.x(row), list.y(row), list, *this, row));
}

void Counter::choose(const Ware& ware) {
  chosen = ware;
  global.amountToBuy = 1;
}

double Counter::most() const {
  if (chosen.item <= 0) return 0;
  return std::min<double>(mostAtOnce, shop.fromPlayer ? owned(chosen.item) : chosen.stock.value_or(mostAtOnce));
}

void Counter::strikeDeal() {
  const int count = shop.crafting() ? 1 : int(within(global.amountToBuy, 1, most()));
  if (!strike(shop, chosen, count)) return;
  if (!shop.crafting()) clear();
  handComesBack();
}

void Counter::draw(Canvas& canvas) {
  constexpr int poisonMeat = 58, freezeBomb = 73;  // from the first bait to the last bomb: in the bag, without heading
  std::string_view told = item(chosen.item).description;
  if (shop.fromPlayer && chosen.item >= poisonMeat && chosen.item <= freezeBomb) told.remove_prefix(told.find('#') + 1);
  drawLabel(canvas, place.x, place.paper, place.width, place.paperHeight, chosen.item, told,
            shop.fromPlayer || chosen.item <= 0 ? "" : "Has: " + number(owned(chosen.item)));
  if (chosen.item <= 0)
    write(canvas, place.x + place.width / 2, place.paper + place.paperHeight / 2, hint(),
          {.colour = paleInk, .align = atMiddle, .upright = atMiddle, .shadow = noShadow});
  drawDeal(canvas, place.x, place.deal, place.width, chosen.item > 0, chosen.price);
}

void Counter::tell(const Tell& tell) const {
  tell("Iam", chosen.item > 0 ? chosen.item : -4);
  tell("ItemPrice", chosen.price);
}

// ---- its list

obj_store_items::obj_store_items(const ListShape& list, Counter& counter, int row)
    : ListItem(list), counter(counter), row(row) {
  blockedBy = changingRoom | talking;
}

void obj_store_items::act() {
  if (ware().stock.value_or(1) > 0) counter.choose(ware());
  PlaySoundFX("snd_Click01");
}

void obj_store_items::drawItem(Canvas& canvas) {
  drawRow(canvas, *this, ware().item, ware().item == counter.chosen.item, ware().stock);
}

void obj_store_items::tell(const Tell& tell) const {
  tell("ID", ware().item);
  tell("ItemMAX", ware().stock.value_or(-4));
}

// ---- beside it

void obj_Money_Tab_HUD::create() {
  onScreen = true;
  sprite = &art::sprite("spr_Money_Tab");
  image_index = &purse == &global.ZuvoCore;
}

void obj_Money_Tab_HUD::draw(Canvas& canvas) {
  drawSelf(canvas);
  write(canvas, x - 20, y + 6, grouped(purse), {.align = atEnd});
}

void drawOnCounter(Canvas& canvas, int item, double x, double y, int size, const Look& look) {
  const Sprite& thing = art::largeItem(item, size);
  const Box seen = thing.box(0);
  const int raised = World::current().frames / 15 % 2 ? 2 : 0;
  canvas.ellipse(x, y - 2, (seen.right - seen.left) / 2, 3, black, .4);
  canvas.draw(thing, 0, x - int((seen.left + seen.right) / 2), y - int(seen.bottom) - raised, look);
}
