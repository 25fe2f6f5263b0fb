// The first things a player sees: the maker's mark and the name of the game.
#pragma once
#include "engine/picture.h"

namespace art {

constexpr int titleWidth = 284, titleHeight = 116;
Picture paintTitle();

constexpr int logoWidth = 180, logoHeight = 120;
Picture paintMakersLogo();

}  // namespace art
