#include "core/items.h"

#include "core/state.h"

namespace {

constexpr int cells = 5000;

// The first cell that shows an item; 0 finds the first empty one, -1 says there is none.
int cellOf(int item) {
  for (int cell = 0; cell < cells; cell++)
    if (global.inventory[cell] == item) return cell;
  return -1;
}

}  // namespace

int scr_itempick(int item) {
  const int empty = cellOf(0);
  if (empty < 0 || item <= 0) return 0;
  double& owned = global.Mitem[item];
  if (owned == 0) global.inventory[empty] = item;
  owned++;
  return 1;
}

int scr_item_remove(int item) {
  if (--global.Mitem[item] == 0)
    for (double& shown : global.inventory)
      if (shown == item) shown = 0;
  for (double& owned : global.Mitem) owned = std::max(0., owned);  // nobody owes anything
  return 0;
}

int scr_itempick_slot(int item, int cell) {
  double& shown = global.inventory[cell];
  if (shown != 0) return 0;
  shown = item;
  return 1;
}

int scr_itemdrop_slot(int cell) {
  double& shown = global.inventory[cell];
  if (shown == 0) return 0;
  shown = 0;
  return 1;
}

int scr_itemcheck(int item) { return cellOf(item) >= 0; }

int scr_itemdrop(int item) {
  const int cell = cellOf(item);
  return cell >= 0 ? scr_itemdrop_slot(cell) : 0;
}
