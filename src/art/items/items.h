// Everything that lies in a bag, on a plate or on the ground: icons, and the larger pictures that show the same things.
#pragma once
#include <string_view>

#include "art/script/script.h"

namespace art {

// "spr_Items" holds every item, its frame being the item's number; a few other strips show items too. nullptr for any
// other name.
const Sprite* itemSprite(std::string_view name);

const Script& itemScript(int item);  // the empty script for a number that is no item

// The thing alone, so many pixels large and held in its middle, for counters and cards.
const Sprite& largeItem(int item, int size);

Picture itemSheet();  // every icon with its number, for looking at them

}  // namespace art
