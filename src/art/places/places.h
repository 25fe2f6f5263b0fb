// Places and what belongs to them, by name: screens' backgrounds, floors, scenery, things to put up in the room.
#pragma once
#include <string_view>

#include "engine/picture.h"

namespace art {

const Sprite* placeSprite(std::string_view name);  // nullptr for any other name

}  // namespace art
