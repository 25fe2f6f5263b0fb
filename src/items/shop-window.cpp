// A shop over the map: a stall with its keeper, a board of wares, and a way to take leave. The map waits meanwhile.
#include <algorithm>

#include "art/art.h"
#include "art/interface/buttons.h"
#include "art/items/items.h"
#include "items/shop.h"
#include "screen/dialogue.h"
#include "tables/items.h"

namespace {

constexpr double inFrontOfMap = -9500;  // but behind whoever speaks
constexpr ListShape rows = {.left = 306,
                            .top = 66,
                            .thing = {-8, -1, 198, 15},
                            .rowsInView = 8,
                            .pitch = 16,
                            .window = {294, 64, 508, 194},
                            .from = 55,
                            .to = 192,
                            .barLength = 114};
constexpr int rowsBesideCase = 5;  // a short board leaves room for a glass case below it

constexpr Counter::Place window{34, 155, 242, 254, 84, "obj_Loja_Amb_Setas", "obj_BuyButton_Amb", "snd_Arrow", true};

class ShopWindow : public Counter {
 public:
  explicit ShopWindow(Shop shop) : Counter(std::move(shop), window) { depth = inFrontOfMap; }

  void create() override {
    called = shop.crafting()            ? "obj_Crafting_HUD"
             : shop.wares.front().stock ? "obj_wanderLoja_HUD"
                                        : "obj_CityStore_HUD";
    global.CanMoveCam = 0;
    global.Chat = 1;
    shop.says(Shop::greeting);
    Counter::create();
    placeRows(rows);
    add(spawn<ScrollBar>(515, 72, rows, "obj_CityStore_MASK"));
    add(spawn<obj_Money_Tab_HUD>(536, 9));
    auto& close = spawn<Button>(462, 259, [this] { leave(); });
    close.sprite = &art::button("Close", art::FIRE, 76, 24);
    close.look = Control::framed;
    close.blockedBy = changingRoom | talking;
    close.weight = Instance::Weight::wayBack;
    close.called = "obj_Close_Shop";
    add(close);
  }

  void step() override {
    if (!leaving || exists<TalkBox>()) return;
    global.CanMoveCam = 1;
    global.Chat = 0;
    destroy();
    shop.closed();
  }

  void draw(Canvas& canvas) override;

 private:
  void leave() {
    leaving = true;
    shop.says(shop.dealt ? Shop::farewell : Shop::farewellForNothing);
  }
  void drawMaterials(Canvas& canvas) const;
  void drawWares(Canvas& canvas) const;
  bool leaving = false;
};

void ShopWindow::draw(Canvas& canvas) {
  canvas.draw(art::sprite("spr_Stall"), 0, 0, 0);
  if (const int wide = art::display().width(shop.name) + 24; wide > 230)
    canvas.draw(art::plate(wide, 26), 269 - wide / 2, 6);
  write(canvas, 269, 12, shop.name, {.align = atMiddle, .font = art::display()});
  canvas.clip({30, 48, 290, 138});
  canvas.draw(art::sprite("d" + std::to_string(shop.keeper) + "_stature"), 0, 78, 100);
  canvas.unclip();

  const int shown = std::min(int(shop.wares.size()), rows.rowsInView);
  const bool glassCase = shown <= rowsBesideCase && !shop.crafting();
  canvas.draw(art::panel(214, 16 * std::max(shown, rowsBesideCase) + 16, art::Frame::speech), 294, 58);
  if (glassCase) {
    canvas.draw(art::sprite("spr_Shop_Case"), 0, 296, 158);
    drawWares(canvas);
  }
  // What cannot be made yet is only a shadow.
  const bool possible =
      std::ranges::all_of(chosen.materials, [](const Material& one) { return owned(one.item) >= one.count; });
  if (chosen.item > 0)
    drawOnCounter(canvas, chosen.item, glassCase ? 399 : 200, glassCase ? 231 : 141, 46, possible ? Look{} : missing);
  if (shop.crafting()) drawMaterials(canvas);
  Counter::draw(canvas);
}

// A few of them stand on the counter, as long as there are any.
void ShopWindow::drawWares(Canvas& canvas) const {
  constexpr double foot = 140, apart = 32;
  double x = 138;
  for (const Ware& ware : shop.wares) {
    const Sprite& thing = art::largeItem(ware.item, 24);
    const Box seen = thing.box(0);
    if (ware.stock.value_or(1) > 0)
      canvas.draw(thing, 0, x - int((seen.left + seen.right) / 2), foot - int(seen.bottom));
    x += apart;
  }
}

// What the recipe asks, and what there is of it. The second thing makes room for a long name before it.
void ShopWindow::drawMaterials(Canvas& canvas) const {
  constexpr double top = 204, half = 94, apart = 10;
  canvas.draw(art::panel(214, 42, art::Frame::speech), 294, top);
  double x = 303;
  for (const auto& [id, needed] : chosen.materials) {
    const std::string& name = item(id).name;
    drawItem(canvas, id, x + 10, top + 16);
    write(canvas, x + 26, top + 12, number(owned(id)) + "/" + std::to_string(needed),
          {.colour = owned(id) >= needed ? green : red});
    write(canvas, x, top + 28, name);
    x += std::max(half, art::text().width(name) + apart);
  }
}

}  // namespace

void openShop(Shop shop) {
  if (!shop.wares.empty()) spawn<ShopWindow>(0, 0, std::move(shop));
}
