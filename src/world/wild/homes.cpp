#include "world/wild/homes.h"

#include "art/art.h"
#include "battle/battle.h"
#include "battle/controller.h"
#include "items/sources.h"
#include "record/state.h"
#include "tables/data.h"
#include "world/daylight.h"
#include "world/hunting.h"
#include "world/lots.h"
#include "world/maps.h"
#include "world/wild/belt.h"
#include "world/wild/picker.h"
#include "world/wild/piece.h"
#include "world/wild/spoils.h"
#include "world/wild/wild.h"

namespace {

constexpr double shortestPause = 60, longestPause = 300;  // frames between two attempts
constexpr int lots = 6;               // in one of six attempts somebody comes on land, in another one in water
constexpr Box den{-40, -80, 40, 20};  // must be out of sight, so that nobody is seen popping up

int drawFrom(const Range& range) { return randomWhole(range.least, range.most); }

// The last row of a branch that the roll reaches; nullptr where nobody lives like that.
const Home* homeOf(int map, std::string_view spot, std::initializer_list<std::string_view> where, double roll) {
  const Home* found = nullptr;
  for (const Home& one : homes())
    if (one.map == map && one.spot == spot && std::ranges::count(where, one.where) > 0 && one.from <= roll)
      found = &one;
  return found;
}

void settle(const Home& home, double x, double y) {
  const bool night = nightOutside();
  const auto capture = drawFrom(home.capture), level = drawFrom(night ? home.later : home.level);
  spawn<obj_Zuvo_HUNT>(x, y, drawOf(night ? home.night : home.day), level, capture);
}

// Paints who lives here, one picture a frame, before anybody comes into view.
class Rehearsal : public Instance {
 public:
  void create() override { visible = false; }
  void step() override {
    const int everybody = count<obj_Zuvo_HUNT>();
    if (everybody == 0) return;
    int left = turn % everybody;
    const int frame = turn / everybody / 2;
    const std::string_view pose = turn / everybody % 2 ? "_walk" : "_idle";
    for (const obj_Zuvo_HUNT& one : all<obj_Zuvo_HUNT>())
      if (left-- == 0) art::sprite("d" + std::to_string(int(one.ini)) + std::string(pose)).frame(frame);
    turn++;
  }

 private:
  int turn = 0;
};

std::string_view kindOf(const Spot& spawner) {
  return spawner.says("baby") ? "baby" : spawner.says("rookie") ? "rookie" : "spawner";
}

void expectInhabitants(const Map& map) {
  const auto expect = [&map](const Spot& spot, std::string_view kind, std::string_view where, double roll) {
    if (!homeOf(map.id, kind, {"anywhere", where}, roll))
      complain(placeOf(spot.kind), "no row of wild.tsv tells who lives there: ", map.id, ' ', kind, ' ', where);
  };
  for (const Spot& spot : map.spotsOf("monster")) expect(spot, "monster", "anywhere", spot.number());
  for (const Spot& spot : map.spotsOf("spawner"))
    expect(spot, kindOf(spot), spot.says("water") ? "water" : "land", mostLuck);
}

}  // namespace

const std::vector<Home>& homes() {
  static const std::vector<Home> all = [] {
    std::vector<Home> made;
    for (const auto& row : Table("wild.tsv")) {
      const auto orElse = [&row](std::string_view column, std::string_view other) {
        return row.text(column).empty() ? other : column;
      };
      const auto map = std::ranges::find(maps(), row.whole("map"), &Map::id);
      if (map == maps().end() || !map->hunting()) row.wrong("map", "is no place of maps.tsv where wild monsters live");
      made.push_back({map->id, row.text("spot"), row.text("where"), row.number("from"), readLots(row.text("day")),
                      readLots(row.text(orElse("night", "day"))), row.read("level", rangeOf),
                      row.read(orElse("later", "level"), rangeOf), row.read("capture", rangeOf)});
    }
    return made;
  }();
  return all;
}

namespace {
// The strong ones of a place are rare, and do not count.
template <class Does>
void meetEverybody(const Map& map, Does does) {
  constexpr double rare = 75;
  for (const Home& home : homes())
    if (home.map == map.id && home.from < rare)
      for (const int code : home.day) does(expectedOpponent(code, (home.level.least + home.level.most) / 2));
}
}  // namespace

bool holdsItsOwn(const Map& map) {
  int beaten = 0, all = 0;
  meetEverybody(map, [&](const Monster& foe) { all++, beaten += cost(active(), foe) < 1; });
  return 2 * beaten > all;
}

const Map* homeOfFamily(int family) {
  const Map* best = nullptr;
  double most = 0;
  for (const Map& map : maps()) {
    if (global.MapUnlocked[map.id] == 0) continue;
    double taught = 0, all = 0;  // a strong one teaches more
    meetEverybody(map, [&](const Monster& foe) {
      all++;
      if (foe.family == family && cost(active(), foe) < 1) taught += foe.level;
    });
    if (taught > most * all) most = taught / all, best = &map;
  }
  return best;
}

double weakestInView() {
  double weakest = 0;
  for (const obj_Zuvo_HUNT& one : all<obj_Zuvo_HUNT>())
    if (inView(one.bounds()) && !one.tooStrong() && (weakest == 0 || one.iniLv < weakest)) weakest = one.iniLv;
  return weakest;
}

void Spawner::create() {
  visible = false;
  shape = &den;
  alarm[0] = random(shortestPause, longestPause);
}

void Spawner::ring(int) {
  alarm[0] = random(shortestPause, longestPause);
  if (inView(bounds()) || count<obj_Zuvo_HUNT>() >= global.MaxMonsOnMap) return;
  const int lot = randomWhole(0, lots - 1);
  const double roll = random(0, mostLuck) + global.Incense;
  const Home* home = nullptr;
  if (lot == 0 && isInWater) home = homeOf(map, kind, {"anywhere"}, roll);
  if (lot == 0 && !isInWater) home = homeOf(map, kind, {"anywhere", "land"}, roll);
  if (lot == 1 && isInWater) home = homeOf(map, kind, {"water"}, roll);
  if (home) settle(*home, x, y);
}

void prepareWild() {
  for (const Map& map : maps())
    if (map.hunting()) expectInhabitants(map);
  expectGear();
  tellSources("fights", {"fight"}, tellWhatIsWon);
  tellSources("lures", {"lure"}, tellWhatBites);
  tellSources("cards", {"card"}, tellWhatGuestsLeave);
  furnish("wild", [](const Map& map) {
    if (!map.hunting()) return;
    spawn<obj_Select_Zuvo_Master>();
    spawn<Rehearsal>();
    placeBelt();
    for (const Spot& spot : map.spotsOf("monster"))
      settle(*homeOf(map.id, "monster", {"anywhere"}, spot.number()), spot.x, spot.y);
    for (const Spot& spot : map.spotsOf("spawner"))
      spawn<Spawner>(spot.x, spot.y, map.id, kindOf(spot), spot.says("water"));
  });
}
