#include "record/items.h"

#include <algorithm>

namespace {

constexpr int cells = 5000;

// The first cell that shows an item; 0 finds the first empty one, -1 says there is none.
int cellOf(int item) {
  for (int cell = 0; cell < cells; cell++)
    if (global.inventory[cell] == item) return cell;
  return -1;
}

}  // namespace

bool pay(double price, double& purse) {
  if (purse < price) return false;
  purse -= price;
  return true;
}

void earn(double amount, double& purse) { purse += amount; }

bool give(int item, int count) {
  const int empty = cellOf(0);
  if (empty < 0 || item <= 0) return false;
  double& owned = global.Mitem[item];
  if (owned == 0) global.inventory[empty] = item;
  owned += count;
  return true;
}

bool take(int item, int count) {
  double& owned = global.Mitem[item];
  if (owned < count) return false;
  owned -= count;
  if (owned == 0) std::ranges::replace(global.inventory, double(item), 0.);
  return true;
}

int owned(int item) { return int(global.Mitem[item]); }

int scr_itemcheck(int item) { return cellOf(item) >= 0; }
