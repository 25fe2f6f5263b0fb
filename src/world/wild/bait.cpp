#include "world/wild/bait.h"

#include "art/art.h"
#include "art/items/items.h"
#include "tables/species.h"
#include "tables/table.h"
#include "world/wild/blast.h"
#include "world/wild/wild.h"

using Wild = obj_Zuvo_HUNT;

// What each bite does to how hard its eater is to win.
struct Dish {
  int item;
  std::string_view picture;
  double liked = 0, disliked = 0;
  enum Taste { everybody, young, family } taste = everybody;
  int ofFamily = 0;
  Wild::Status spoiled = Wild::healthy;  // it gives this, and never satisfies
  bool explodes = false;
};

namespace {

constexpr int firstFood = 200;   // the snack only counts with its last bite
constexpr double inSight = 14;   // it is seen before whoever eats it
constexpr double overhead = 10;  // it may be held above somebody's head
constexpr double offended = 30;  // frames
constexpr int surprise = 60;     // a spoiled dish works in one of so many bites

constexpr Dish dishes[] = {
    {.item = 58, .picture = "spr_poison_food", .spoiled = Wild::poisoned},
    {.item = 59, .picture = "spr_para_food", .spoiled = Wild::paralysed},
    {.item = 60, .picture = "spr_Bomb_Chicken", .explodes = true},
    {82, "spr_HappyCake", -0.8},
    {firstFood, "spr_Snack_Meat"},
    {201, "spr_Square_Meat", -0.12},
    {202, "spr_Sirloin", -0.3},
    {285, "spr_Fish_Baits", -0.4},
    {286, "spr_Liver_Sticks", -0.5, 0.2, Dish::young},
    {452, "spr_Star_Cookies", -0.2},
    {453, "spr_Petit_Tartelette", -0.6},
    {454, "spr_SpecialCake_Dr", -1.2, 2, Dish::family, Family::dragon},
    {455, "spr_SpecialCake_Bt", -1.2, 2, Dish::family, Family::beast},
    {456, "spr_SpecialCake_In", -1.2, 2, Dish::family, Family::insect},
    {457, "spr_SpecialCake_Hl", -1.2, 2, Dish::family, Family::holy},
    {458, "spr_SpecialCake_Br", -1.2, 2, Dish::family, Family::bird},
    {459, "spr_SpecialCake_Aq", -1.2, 2, Dish::family, Family::aquatic},
    {460, "spr_SpecialCake_Mc", -1.2, 2, Dish::family, Family::machine},
    {461, "spr_SpecialCake_Dk", -1.2, 2, Dish::family, Family::dark},
    {462, "spr_SpecialCake_Pl", -1.2, 2, Dish::family, Family::plant},
    {463, "spr_Jumbo_Cake", -2},
};

bool likes(const Wild& eater, const Dish& dish) {
  return dish.taste == Dish::young    ? eater.kind.stage <= Stage::rookie
         : dish.taste == Dish::family ? eater.kind.family == dish.ofFamily
                                      : true;
}

}  // namespace

obj_Hunt_Food::obj_Hunt_Food(const Dish& dish) : HuntPiece(dish.item, {2}), dish(dish) {}

void obj_Hunt_Food::create() {
  HuntPiece::create();
  sprite = &art::sprite(dish.picture);
  image_index = 0;
}

// Dropped on somebody, it falls to their feet.
void obj_Hunt_Food::placed() {
  depth -= inSight;
  for (const Wild& one : all<Wild>())
    if (one.under(x, y) || one.under(x, y + overhead)) return void(y = one.y);
}

void obj_Hunt_Food::step() {
  HuntPiece::step();
  image_index = std::floor((100 - food) / 25);
}

void obj_Hunt_Food::contacts() {
  for (Wild& eater : all<Wild>()) {
    if (eater.acao != Wild::eats || !overlap(bounds(), eater.ground())) continue;
    if (!drag) food--;
    const bool pleased = likes(eater, dish), surprised = randomWhole(1, surprise) == 1;
    eater.CaptureLevel += pleased ? dish.liked : dish.disliked;
    if (dish.spoiled != Wild::healthy && surprised) eater.afflict(dish.spoiled);
    if (dish.explodes && surprised) {
      spawn<obj_Gear_Explosion>(x, y - 20, blast::chicken);
      return destroy();
    }
    if (food >= 1 || dish.spoiled != Wild::healthy || dish.explodes) continue;
    if (item == firstFood) eater.CaptureLevel -= randomWhole(1, 2);
    pleased ? eater.feed() : eater.sulk(offended);
  }
  if (food <= 0) destroy();
}

void obj_Hunt_Food::tell(const Tell& tell) const {
  HuntPiece::tell(tell);
  tell("food", food);
}

Use baitFor(int item) { return carrying<obj_Hunt_Food>(dishes, item); }

void expectDishes() {
  for (const Dish& one : dishes)
    if (!art::itemSprite(one.picture))
      complain("world/wild/bait.cpp: item ", one.item, " lies there as \"", one.picture,
               "\", which art/items/items.cpp does not paint");
}
