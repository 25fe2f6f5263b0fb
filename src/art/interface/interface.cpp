#include <map>

#include "art/interface/pictures.h"

namespace art {

const Sprite* interfaceSprite(std::string_view name) {
  static const auto all = [] {
    std::map<std::string_view, Sprite> sprites;
    for (const auto group : {shellPictures(), hudPictures(), markPictures(), peoplePictures()})
      for (const InterfacePicture& row : group)
        sprites[row.name] =
            Sprite(std::string(row.name), row.width, row.height, row.frames, row.originX, row.originY, row.paint);
    return sprites;
  }();
  const auto found = all.find(name);
  return found == all.end() ? nullptr : &found->second;
}

}  // namespace art
