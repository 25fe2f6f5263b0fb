// The pictures behind screens, as rows.
#pragma once
#include <span>
#include <string_view>

#include "engine/picture.h"

namespace art::places {

struct ScreenPicture {
  std::string_view name;
  int width, height, frames;
  Picture (*paint)(int frame);
};
std::span<const ScreenPicture> screenPictures();

}  // namespace art::places
