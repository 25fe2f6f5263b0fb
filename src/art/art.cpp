#include "art/art.h"

#include <functional>
#include <unordered_map>

#include "art/creatures/creatures.h"
#include "art/creatures/look.h"
#include "art/creatures/strips.h"
#include "art/drawings.h"
#include "art/effects/effects.h"
#include "art/effects/strip.h"
#include "art/font.h"
#include "art/ground/things.h"
#include "art/interface/globe.h"
#include "art/interface/pictures.h"
#include "art/items/items.h"
#include "art/palette.h"
#include "art/places/places.h"

namespace art {
namespace {

// Looks a name up without making a string of it.
struct Hash {
  using is_transparent = void;
  std::size_t operator()(std::string_view name) const { return std::hash<std::string_view>{}(name); }
};

const Sprite* find(std::string_view name) {
  static std::unordered_map<std::string, const Sprite*, Hash, std::equal_to<>> known;
  if (const auto found = known.find(name); found != known.end()) return found->second;
  const Sprite* sprite = creatureSprite(name);
  if (!sprite) sprite = itemSprite(name);
  if (!sprite) sprite = effectSprite(name);
  if (!sprite) sprite = interfaceSprite(name);
  if (!sprite) sprite = placeSprite(name);
  if (!sprite) sprite = ground::thingSprite(name);
  known.emplace(name, sprite);
  return sprite;
}

Picture paintQuestionMark() {
  Picture picture(16, 16, shade(ROSE + 3));
  display().draw(picture, 5, 1, "?", white);
  return picture;
}

}  // namespace

const Sprite& sprite(std::string_view name) {
  static const Sprite missing("missing", 16, 16, 1, 8, 8, [](int) { return paintQuestionMark(); });
  const Sprite* found = find(name);
  return found ? *found : missing;
}

bool exists(std::string_view name) { return find(name) != nullptr; }

// Whoever is asked for anything reads the text behind it. What others are made of is read before them, so that a
// mistake is told where it stands.
void expectPictures() {
  for (const char* file : {"symbols.txt", "badges.txt", "art/ground.txt", "art/signs.txt"}) readDrawings(file);
  text(), display();
  itemScript(0);
  effectStrips();
  pinKind(0);
  creatures::expectLooks();
}

}  // namespace art
