#include "talk/roads.h"

#include <algorithm>

#include "record/state.h"
#include "tables/quests.h"
#include "world/hunting.h"

namespace {
const std::vector<Line>& rails() {
  static const std::vector<Line> all = [] {
    std::vector<Line> all;
    for (const Map& from : maps())
      for (const Spot& station : from.spotsOf("station"))
        all.push_back({&from, &maps()[std::size_t(station.number())]});
    return all;
  }();
  return all;
}
}  // namespace

bool isOpen(const Map& map) { return global.MapUnlocked[map.id] > 0; }
std::string_view inASentence(const Map& map) {
  return map.id == villageOfOstrevel ? "the Village of Ostrevel" : map.name;
}

const Map& huntingGround() {
  const Map* best = &maps()[villageOfOstrevel];
  for (const Map& map : maps())
    if (isOpen(map) && map.weakest > best->weakest && holdsItsOwn(map)) best = &map;
  return *best;
}

Line lineTowards(const Map& goal) {
  if (!global.quest_finished[Quest::transport]) return {};
  std::vector<const Map*> way = {&goal};
  for (std::size_t i = 0; i < way.size(); i++)
    for (const Line& line : rails()) {
      if (line.to != way[i] || std::ranges::count(way, line.from)) continue;
      if (isOpen(*line.from)) return line;
      way.push_back(line.from);
    }
  return {};
}
