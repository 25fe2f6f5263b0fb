// Everything that flies, bursts, shines and sparkles, in fights and outside them.
#pragma once
#include <string_view>

#include "engine/picture.h"

namespace art {

const Sprite* effectSprite(std::string_view name);  // nullptr when there is no effect of that name

// Contact sheet of the effects whose name begins so, some moments of each; all of them for "".
Picture effectSheet(std::string_view beginning = "");

}  // namespace art
