#include <map>

#include "art/interface/pictures.h"

namespace art {
namespace {

// Some strips serve more than one purpose.
struct Alias {
  std::string_view name, picture;
};
constexpr Alias aliases[] = {
    {"spr_FoodSlot", "spr_Food_Slot"}, {"spr_FoodMarks", "spr_care_mini_icons"}, {"spr_Hearts", "spr_Heart"}};

}  // namespace

const Sprite* interfaceSprite(std::string_view name) {
  static const auto all = [] {
    std::map<std::string_view, Sprite> sprites;
    for (const auto group : allInterfacePictures())
      for (const InterfacePicture& row : group)
        sprites[row.name] =
            Sprite(std::string(row.name), row.width, row.height, row.frames, row.originX, row.originY, row.paint);
    return sprites;
  }();
  for (const Alias& alias : aliases)
    if (name == alias.name) name = alias.picture;
  const auto found = all.find(name);
  return found == all.end() ? nullptr : &found->second;
}

}  // namespace art
