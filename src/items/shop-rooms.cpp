#include "items/shop-rooms.h"

#include "art/art.h"
#include "art/items/items.h"
#include "items/sources.h"
#include "screen/chrome.h"
#include "screen/toasts.h"
#include "screen/transition.h"
#include "tables/species.h"

namespace {

constexpr ListShape rows = {.left = 309,
                            .top = 55,
                            .thing = {-8, -1, 198, 15},
                            .rowsInView = 13,
                            .pitch = 16,
                            .window = {301, 54, 507, 264},
                            .from = 53,
                            .to = 262,
                            .barLength = 203};

constexpr int bitsShelf[] = {1,  2,  3,  13, 4,  12, 11, 26, 27, 28, 29, 5,  6,  7,  34, 8,  35, 36,
                             37, 38, 39, 40, 41, 42, 43, 57, 58, 59, 60, 75, 76, 88, 80, 89, 90, 91};
constexpr int coreShelf[] = {30, 31, 32, 33, 44, 45, 46,  47,  48,  49,  50,
                             51, 52, 53, 54, 55, 79, 140, 141, 142, 166, 167};

constexpr int tabRooms[] = {bitsShop, coreShop, equipmentRoom, powerUpRoom, specialFoodRoom};

}  // namespace

// Nobody can earn cores, so what they would buy is not to be had.
void tellWhatIsSoldAtHome() {
  tellSources("at home", {"home"}, [](int item, std::vector<Source>& found) {
    const double price = forSale(item).price;
    if (std::ranges::count(bitsShelf, item) > 0) found.push_back({"home", nullptr, {}, minutesToEarn(price), price});
  });
}

void buildShop(int number) {
  const bool cores = number == coreShop;
  Shop shop{.purse = cores ? &global.ZuvoCore : &global.Money};
  if (cores)
    for (const int item : coreShelf) shop.wares.push_back(forSale(item));
  else
    for (const int item : bitsShelf) shop.wares.push_back(forSale(item));

  constexpr int market = 3;
  placeMenuFrame("bg_Item_Wall", market);
  spawn<obj_Money_Tab_HUD>(498, 6, *shop.purse);
  static constexpr Counter::Place places[] = {
      {5, 153, 233, 282, 79, "obj_Loja_Setas", "obj_BuyButton", "snd_Click04"},
      {5, 153, 233, 282, 79, "obj_Loja_Setas", "obj_BuyCORE_button", "snd_Click04"}};
  auto& counter = spawn<obj_item_info>(0, 0, std::move(shop), places[cores]);
  counter.placeRows(rows);
  spawn<ScrollBar>(526, 56, rows, "obj_Loja_Scrollbar");
  for (int tab = 0; tab < int(std::size(tabRooms)); tab++) spawn<obj_Loja_Buttons>(33 + 56 * tab, 283, tab);
}

void obj_item_info::draw(Canvas& canvas) {
  constexpr double left = 8, top = 37;
  constexpr int bitsKeeper = 574, coresKeeper = 571;
  const bool cores = room().number == coreShop;
  canvas.draw(art::panel(282, 118, art::Frame::speech), left - 3, top - 3);
  canvas.draw(art::sprite("spr_Shop"), cores, left, top);
  canvas.clip({left, top, left + 276, top + 89});
  canvas.draw(art::sprite("d" + std::to_string(cores ? coresKeeper : bitsKeeper) + "_stature"), 0, 128, 92);
  canvas.unclip();
  if (chosen.item > 0) drawOnCounter(canvas, chosen.item, 186, 134);
  canvas.draw(art::sprite("spr_Shop_Board"), 0, 293, 37);
  Counter::draw(canvas);
}

void obj_Loja_Buttons::create() {
  onScreen = true;
  sprite = &art::sprite("spr_Loja_Button_ENG");
  look = sunk;
  blockedBy = 0;
  constexpr Colour behind = 0xffc0c0c0;
  image_blend = tabRooms[int(image_index)] == room().number ? white : behind;
}

void obj_Loja_Buttons::act() {
  const int target = tabRooms[int(image_index)];
  const bool forPartner = target != bitsShop && target != coreShop;
  if (forPartner && active().EvoStage == Stage::egg) return warn(Warning::noPartner);
  RoomTransition(5, target);
}
