// Who stands on a map with something to ask: data/givers.tsv, tested whenever a map is opened afresh.
#include <stdexcept>

#include "record/state.h"
#include "screen/effects.h"
#include "tables/table.h"
#include "talk/people.h"
#include "world/maps.h"
#include "world/scenery.h"

namespace {

struct Rule {
  std::string_view map;
  std::vector<double> givers;
  When when;
};

const std::vector<Rule>& rules() {
  static const auto all = [] {
    std::vector<Rule> read;
    for (const auto& row : Table("givers.tsv")) {
      Rule rule{row.text("map"), {}, row.text("when")};
      for (const std::string_view giver : wordsOf(row.text("givers")))
        rule.givers.push_back(numberIn<double>(giver).value());
      read.push_back(std::move(rule));
    }
    return read;
  }();
  return all;
}

// What stands beside somebody while he is there.
class Belonging : public Scenery {
 public:
  Belonging(std::string_view picture, Character& owner) : Scenery(picture), owner(owner) {}
  void step() override {
    if (!owner) destroy();
  }

 private:
  Ref<Character> owner;
};

obj_Zuvo_QUEST_NPC& place(double giver, const Map& map) {
  for (const Spot& spot : map.spotsOf("giver"))
    if (numberIn<double>(spot.name) == giver) {
      auto& placed = spawn<obj_Zuvo_QUEST_NPC>(spot.x, spot.y, giver);
      placed.image_xscale = spot.left() ? -1 : 1;
      for (const Spot& thing : map.spotsOf("beside"))
        if (thing.name == spot.name) spawn<Belonging>(thing.x, thing.y, thing.words, placed);
      return placed;
    }
  throw std::logic_error("there is no place for giver " + std::to_string(giver) + " in " + std::string(map.name));
}

}  // namespace

obj_Zuvo_QUEST_NPC& callGiver(double id) {
  auto& called = place(id, *here());
  effect("obj_TeleportFX", called.x, called.y + 1).depth = layer::lights;
  return called;
}

std::string whereSomebodyWaits() {
  std::vector<std::string_view> places;
  for (const Rule& rule : rules()) {
    const auto map = std::ranges::find(maps(), rule.map, &Map::name);
    if (map != maps().end() && &*map != here() && global.MapUnlocked[map->id] && rule.when.holds())
      places.push_back(rule.map);
  }
  if (places.empty()) return "a place whose name I have forgotten";
  return std::string(places[std::size_t(randomWhole(0, int(places.size()) - 1))]);
}

void placeGivers(const Map& map) {
  global.section_time = device().microseconds + global.TimePlayed;
  for (const Rule& rule : rules())
    if (rule.map == map.name && rule.when.holds())
      for (const double giver : rule.givers)
        if (givers().contains(giver)) place(giver, map);
}
