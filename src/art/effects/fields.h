// What a field of battle lays over the place: ground and growth that unroll from the middle of the arena.
#pragma once
#include <string_view>

#include "engine/picture.h"

namespace art {

// As wide as the arena and held at the middle of its upper edge; nullptr for any other name.
const Sprite* fieldSprite(std::string_view name);

}  // namespace art
