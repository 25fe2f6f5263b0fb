#include <map>

#include "art/art.h"
#include "art/palette.h"
namespace art {
const Sprite& background(int number) {
  static std::map<int, Sprite> all;
  Sprite& s = all[number];
  if (!s.width) s = Sprite("background", 538, 300, 1, 0, 0, [](int) { return Picture(538, 300, shade(BLUE + 4)); });
  return s;
}
}  // namespace art
