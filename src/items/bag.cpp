#include "items/bag.h"

#include <algorithm>

#include "art/art.h"
#include "art/interface/buttons.h"
#include "art/items/items.h"
#include "screen/chrome.h"
#include "screen/sound.h"
#include "tables/items.h"

namespace {

constexpr int pocketRows = 95;  // one for every thing there is
constexpr ListShape pockets = {.left = 324,
                               .top = 74,
                               .across = 40,
                               .thing = {-18, -18, 19, 19},
                               .perRow = 5,
                               .rowsInView = 5,
                               .pitch = 40,
                               .window = {302, 55, 507, 265},
                               .from = 53,
                               .to = 250,
                               .barLength = 197,
                               .notch = 6};

bool sorting() { return global.CanArrange == 1; }

// Whatever is owned has a pocket, and no pocket shows what is gone.
void tidy() {
  for (double& shown : global.inventory)
    if (shown != 0 && owned(int(shown)) <= 0) shown = 0;
  for (const Item& thing : allItems()) {
    if (owned(thing.id) <= 0 || scr_itemcheck(thing.id)) continue;
    if (const auto free = std::ranges::find(global.inventory, 0.); free != std::end(global.inventory)) *free = thing.id;
  }
}

}  // namespace

void buildBag() {
  tidy();
  global.CanArrange = 0;
  constexpr int market = 3;
  placeMenuFrame("bg_Item_Wall", market);
  spawn<obj_Money_Tab_HUD>(498, 6);
  static constexpr Counter::Place place{5, 156, 238, 282, 78, "obj_Sell_Setas", "obj_Sell_Button"};
  spawn<obj_item_Inv_info>(0, 0, Shop{.fromPlayer = true}, place);
  for (int slot = 0; slot < pocketRows * pockets.perRow; slot++)
    spawn<obj_Slot>(pockets.x(slot), pockets.y(slot), slot);
  spawn<ScrollBar>(528, 60, pockets, "obj_InventoryList");
  spawn<obj_Rearange_Inventory>(53, 285);
  spawn<obj_mouse_item>();
}

// ---- selling

void obj_item_Inv_info::draw(Canvas& canvas) {
  canvas.draw(art::panel(282, 118, art::Frame::speech), 5, 34);
  canvas.draw(art::sprite("spr_Selling"), 0, 8, 37);
  canvas.draw(art::sprite("spr_Bag"), 0, 290, 30);
  if (chosen.item > 0) {
    const auto lay = [&](int item, int size, double x, double y) { canvas.draw(art::largeItem(item, size), 0, x, y); };
    constexpr std::pair<int, int> heap[] = {{0, 0}, {-15, -6}, {14, -5}};
    for (int i = std::min(3, int(global.amountToBuy)); i-- > 0;)
      lay(chosen.item, 30, 70 + heap[i].first, 96 + heap[i].second);
    // A coin for a little money, nine for a fortune.
    constexpr int row[] = {0, 0, 0, 0, 1, 1, 1, 2, 2}, place[] = {-7, 7, -21, 21, 0, -14, 14, -7, 7};
    const double total = chosen.price * global.amountToBuy;
    const int coins = int(within(1 + std::log2(std::max(1., total / 20)), 1, 9));
    for (int i = 0; i < coins; i++) lay(Item::resetCoin, 15, 222 + place[i], 96 - 9 * row[i]);
  }
  Counter::draw(canvas);
}

std::string_view obj_item_Inv_info::hint() const {
  if (sorting()) return "Tap a thing, then the pocket where it belongs.";
  return std::ranges::all_of(global.inventory, [](double shown) { return shown == 0; }) ? "Nothing in the bag yet."
                                                                                        : "Choose something to sell.";
}

// ---- the pockets

obj_Slot::obj_Slot(int slot) : ListItem(pockets), slot(slot) { blockedBy = changingRoom; }

int obj_Slot::shown() const { return first<obj_mouse_item>()->from == slot ? 0 : int(global.inventory[slot]); }

bool obj_Slot::offered() const { return sorting() || shown() > 0; }

void obj_Slot::press() {
  ListItem::press();
  if (!ImClicked) return;
  if (sorting()) return first<obj_mouse_item>()->put(slot);
  if (shown() == 0) return;
  first<obj_item_Inv_info>()->choose({shown(), item(shown()).sell});
  PlaySoundFX("snd_Select");
}

void obj_Slot::drawItem(Canvas& canvas) {
  const int item = shown();
  drawCell(canvas, *this, "spr_Bag_Pocket", item == 0, item,
           item > 0 && first<obj_item_Inv_info>()->chosen.item == item);
}

void obj_Slot::tell(const Tell& tell) const {
  tell("slot", slot);
  tell("ID", shown());
}

// ---- sorting

void obj_mouse_item::create() {
  onScreen = true;
  depth = -1000;
}

void obj_mouse_item::put(int slot) {
  if (from < 0) {
    if (global.inventory[slot] != 0) from = slot;
    return;
  }
  if (slot != from) std::swap(global.inventory[slot], global.inventory[from]);
  if (slot == from || global.inventory[from] == 0) from = -1;  // else what lay there is now in the hand
}

void obj_mouse_item::draw(Canvas& canvas) {
  if (from >= 0) drawItem(canvas, global.inventory[from], input().x, input().y);
}

void obj_mouse_item::tell(const Tell& tell) const { tell("mouseItem", from < 0 ? 0 : global.inventory[from]); }

void obj_Rearange_Inventory::create() {
  onScreen = true;
  sprite = &art::button("Rearrange", art::BLUE, 96, 22);
}

void obj_Rearange_Inventory::act() {
  if (first<obj_mouse_item>()->from >= 0) return;
  global.CanArrange = !sorting();
  first<ScrollBar>()->follows = !sorting();
  if (sorting()) first<obj_item_Inv_info>()->clear();
  PlaySoundFX(sorting() ? "snd_Toggle_On" : "snd_Toggle_Off");
}

void obj_Rearange_Inventory::draw(Canvas& canvas) {
  canvas.draw(*sprite, ImClicked ? art::down : art::up, x, y);
  canvas.draw(art::sprite("spr_Mode_Lamp"), sorting(), x - 38, ImClicked ? y + 2 : y);
}
