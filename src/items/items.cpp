#include "items/items.h"

#include "items/bag.h"
#include "items/item-screens.h"
#include "items/shop-rooms.h"
#include "screen/chrome.h"

void addItemRooms(World& world) {
  expectThings();
  tellWhatIsSoldAtHome();
  for (const int room : {powerUpRoom, specialFoodRoom, equipmentRoom})
    addRoom(world, room, [room] { buildItemScreen(room); });
  for (const int room : {bitsShop, coreShop}) addRoom(world, room, [room] { buildShop(room); });
  addRoom(world, inventoryRoom, buildBag);
}
