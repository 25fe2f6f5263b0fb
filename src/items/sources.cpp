#include "items/sources.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "items/shop.h"
#include "tables/items.h"
#include "talk/talk.h"
#include "talk/way.h"
#include "world/maps.h"

namespace {

auto& tellers() {
  static std::map<std::string_view, std::function<void(int, std::vector<Source>&)>> all;
  return all;
}

}  // namespace

void tellSources(std::string_view whose, std::initializer_list<std::string_view> kinds,
                 std::function<void(int, std::vector<Source>&)> tell) {
  for (const std::string_view kind : kinds) expectPassage("source " + std::string(kind));
  tellers()[whose] = std::move(tell);
}

Source sourceOf(int item) {
  static std::vector<int> sought;  // for what it is made of, one asks here, too; and nothing is made of itself
  if (std::ranges::count(sought, item)) return {};
  std::vector<Source> found;
  sought.push_back(item);
  for (const auto& [whose, tell] : tellers()) tell(item, found);
  sought.pop_back();
  std::erase_if(found, [part = !sought.empty()](const Source& one) {
    return (one.map && global.MapUnlocked[one.map->id] == 0) ||
           (part && one.pieces > 0);  // no craftsman can count on more
  });
  constexpr double journey = 2;  // minutes, which whoever is there already saves
  const auto effort = [](const Source& one) { return one.minutes - (one.map && one.map == here() ? journey : 0); };
  const auto quickest = std::ranges::min_element(found, {}, effort);
  return quickest == found.end() ? Source() : *quickest;
}

int neededFor(int item) {
  const int with = sourceOf(item).with;
  return with > 0 && owned(with) == 0 ? with : 0;
}

namespace {
// The first part that the player has too few of for so many, and how many are missing.
Material missingOf(std::span<const Material> parts, int times = 1) {
  for (const auto& [item, count] : parts)
    if (const int missing = count * times - int(owned(item)); missing > 0) return {item, missing};
  return {};
}
}  // namespace

Material firstNeeded(Material wanted) {
  for (;;) {
    const Source source = sourceOf(wanted.item);
    Material before{neededFor(wanted.item), int(std::ceil(wanted.count / source.brings))};
    if (source.kind == "bench") {
      std::vector<Material> parts = crafted(wanted.item).materials;
      std::ranges::stable_partition(parts,
                                    [](const Material& one) { return here() && sourceOf(one.item).map == here(); });
      before = missingOf(parts, wanted.count);
    }
    if (before.item == 0) return wanted;
    wanted = before;
  }
}

void nameMissingPart(Instance& maker, std::string_view passage, std::span<const Material> parts) {
  const int part = missingOf(parts).item;
  const std::string source = part ? whereToGet(part) : "";
  if (!source.empty()) say(maker, passage, {.thing = item(part).name, .source = source});
}

// A fight takes about a minute.
double minutesToEarn(double bits) {
  constexpr double aLevel = 50;  // in Bits, of the opponent
  return bits / (aLevel * std::max(1., active().level));
}
