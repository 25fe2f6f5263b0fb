// Eggs: one for any family, and one for each of the nine, with its colours and its mark on the shell.
#pragma once
#include <memory>
#include <string_view>

#include "engine/picture.h"

namespace art::creatures {

std::unique_ptr<Sprite> eggStrip(std::string_view name);  // "egg3_shake"; nullptr for any other name

}  // namespace art::creatures
