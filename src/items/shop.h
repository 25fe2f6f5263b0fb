// Shops of every kind. One description serves the shop rooms, merchants, city stores, crafting tables, and the bag,
// from which the player sells. A merchant, for one:
//
//   Shop stall{.name = "Vivgaova Fishing Baits", .keeper = 488, .wares = {forSale(256), forSale(257)}};
//   stall.wares[0].stock = randomWhole(3, 6);
//   stall.says = [](Shop::Word word) { ... };
//   openShop(std::move(stall));
//
// opens its window over the map. With crafted(88) in place of forSale(88), it is a crafting table.
#pragma once
#include <optional>

#include "record/items.h"
#include "screen/goods.h"

struct Material {
  int item = 0, count = 0;
};

struct Ware {
  int item = 0;
  double price = 0;                   // of one
  std::optional<double> stock{};      // what is left of it; without it there is always more
  std::vector<Material> materials{};  // handed over besides the money
};

Ware forSale(int item, double times = 1);  // at its usual price, or so many times that
Ware crafted(int item);                    // for an eighth of its price and what its recipe asks

struct Shop {
  enum Word { greeting, noMoney, noMaterials, farewell, farewellForNothing };  // the last: nothing was bought

  std::string name{};
  int keeper = 0;  // the species behind the counter
  std::vector<Ware> wares{};
  std::function<void(Word)> says = [](Word) {};  // opens the boxes of talk
  std::function<void()> closed = [] {};          // the window is gone, and all is said

  double* purse = &global.Money;  // or the cores, or Leader Essence
  bool fromPlayer = false;        // it is the player who sells
  bool dealt = false;             // at least once
  // Where it is not a thing for the bag that the player gets.
  std::function<void(const Ware&)> handOver{};

  bool crafting() const { return !wares.empty() && !wares.front().materials.empty(); }  // one at a time
};

// The deal itself, all or nothing. What is missing is told by a warning and by the keeper, and nothing is paid before
// it is certain that the player can keep what it brings.
bool strike(Shop& shop, Ware ware, int count);

// ---- over a map

void openShop(Shop shop);

// ---- the parts of which such screens are built

// What is chosen, how many, what it comes to, and the button for the deal.
class Counter : public Instance {
 public:
  struct Place {
    double x, paper, deal;  // its left edge, the top of the paper and of the panel with the amount
    int width, paperHeight;
    std::string_view arrows, button;  // their names
    std::string_view click{};         // the sound of an arrow
    bool ticks = false;               // at each step of a running one
  };
  Shop shop;
  Ware chosen;  // item 0: nothing

  Counter(Shop shop, const Place& place) : shop(std::move(shop)), place(place) {}
  void create() override;
  void destroyed() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override;

  void choose(const Ware& ware);
  void clear() { chosen = {}; }
  void strikeDeal();
  void placeRows(const ListShape& list);

  virtual std::string_view hint() const { return "Choose something from the list."; }

 protected:
  void add(Instance& part);  // it comes and goes with the counter

 private:
  double most() const;  // how many of the chosen one there may be
  const Place& place;
  std::vector<Ref<Instance>> parts;
};

// A row of a shop's list.
class obj_store_items : public ListItem {
 public:
  obj_store_items(const ListShape& list, Counter& counter, int row);
  void act() override;
  void drawItem(Canvas& canvas) override;
  void tell(const Tell& tell) const override;

 private:
  const Ware& ware() const { return counter.shop.wares[std::size_t(row)]; }
  Counter& counter;
  const int row;
};

// What the player has to spend, at the upper right.
class obj_Money_Tab_HUD : public Instance {
 public:
  explicit obj_Money_Tab_HUD(const double& purse = global.Money) : purse(purse) {}
  void create() override;
  void draw(Canvas& canvas) override;

 private:
  const double& purse;
};

// A thing that stands on a counter and bobs a little; x, y is the middle of its foot.
void drawOnCounter(Canvas& canvas, int item, double x, double y, int size = 34, const Look& look = {});
