// The 22 places of the world, seen from above. Each is a row of data/maps.tsv and a drawing of data/maps.txt, which
// says what the ground is and who or what stands where. Whoever lives in the places moves in here:
//
//   furnish("talk", [](const Map& map) {
//     for (const Spot& spot : map.spotsOf("resident")) spawn<Resident>(spot.x, spot.y, spot.number());
//   });
#pragma once
#include <ranges>

#include "engine/world.h"

// A point with somebody's feet on it.
struct Spot {
  std::string_view kind;       // station, trolley, monster, spawner, resident, shop, worker, building, tree01, ...
  std::string_view name = {};  // which one: the number of a resident or of a station's destination, "windmill", ...
  double x = 0, y = 0;
  std::string_view words = {};  // what else is to be known: "mirrored", "water", "baby"
  int people = 0;               // so many must live in the town before it stands there whole

  int number() const;                                             // its name as a number; 0 when it is none
  bool says(std::string_view word) const;                         // is this among its words?
  bool left() const { return says("mirrored") || says("left"); }  // it faces left
};

// All of them, by id.
constexpr int dinaPlains = 0, bootJungle = 1, modularForest = 2, snowLand = 3, bridgeValley = 4, waveCoast = 5,
              clearOasis = 6, jaggedRocks = 7, slipperySwamp = 8, driveSavanna = 9, chromeMines = 10, linkRuins = 11,
              sewerRoad = 12, mechaPlant = 13, sizzlingDesert = 14, magmaMountain = 15, velmOcean = 16,
              villageOfOstrevel = 17, logInVillage = 18, bralkenCity = 19, friendsHouse = 20, deepTrench = 21;

struct Map {
  int id = 0;    // in global.MapUnlocked, on the globe, at the stations
  int room = 0;  // its number in the list of rooms
  std::string_view name, description, levels;
  int weakest = 0;                            // of the levels
  std::string_view theme = {};                // the look of its ground
  int backdrop = 0;                           // behind its battles
  int most = 0;                               // wild monsters at a time; 0 where none live
  double viewX = 0, viewY = 0;                // what one sees first
  std::string_view tune, nightTune;           // empty: whatever was heard last
  std::vector<std::string_view> nodes;        // what can be gathered: grass, ore, ...
  std::vector<std::string_view> ground = {};  // a character a cell of 32 x 32 pixels
  std::vector<Spot> spots = {};

  bool hunting() const { return most > 0; }
  bool has(char kind) const {  // of ground
    return std::ranges::any_of(ground, [kind](std::string_view row) { return row.find(kind) != row.npos; });
  }
  double width() const { return 32. * double(ground[0].size()); }
  double height() const { return 32. * double(ground.size()); }
  auto spotsOf(std::string_view kind) const {
    return spots | std::views::filter([kind](const Spot& spot) { return spot.kind == kind; });
  }
};

const std::vector<Map>& maps();  // by id
const Map* mapOfRoom(int room);  // nullptr when the room is none of them
const Map* here();               // the place that is open, if any

// Has somebody put things into a place while it is being opened. Its ground, its regions, the world clock, the tune and
// the camera are there by then. Who registers again takes his own place.
using Furnish = std::function<void(const Map&)>;
void furnish(std::string_view whose, Furnish way);
// The same for those whom the world clock brings before everything else: merchants and the placer of quest characters.
void comeWithClock(std::string_view whose, Furnish way);
void bringClockPeople(const Map& map);  // what the clock does

// How near to the eye things of a place are drawn. What stands on the ground goes by its feet.
namespace layer {
constexpr double ground = 100000, lying = 90000;
inline double standing(const Instance& one) { return room().height - one.y; }
constexpr double hanging = -10;  // golden acorns: one sees them through leaves
constexpr double carried = -20, night = -40, lights = -41, analysed = -60, popup = -80, panel = -500, window = -700;
}  // namespace layer

// The areas of the ground. They are seen in its picture only, and answer to touch, gap and overlap.
class Region : public Instance {
 public:
  explicit Region(Box size) : size(size) {}
  void create() override { visible = false, shape = &size; }

 private:
  Box size;
};
class obj_Block : public Region {  // stops everybody
  using Region::Region;
};
class obj_Lava : public Region {
 public:
  using Region::Region;
  void create() override;
  void ring(int alarm) override;  // once in a long while a melon grows in it
};
class obj_Fish_Area : public Region {  // here fish leap
  using Region::Region;
};
class obj_water : public Region {
 public:
  using Region::Region;
  void create() override;
  void ring(int alarm) override;  // now and then a fish tries to leap somewhere
};
// Stations, trolleys and wherever somebody may stand: only merchants keep away from them.
class StallOnly : public Region {
  using Region::Region;
};

// Does a box touch a region, or anything else, of the kind? A point is a box without size.
template <class Kind>
bool lies(const Box& box) {
  for (const Instance& one : all<Kind>())
    if (overlap(one.bounds(), box)) return true;
  return false;
}
template <class Kind>
bool lies(double x, double y) {
  return lies<Kind>({x, y, x, y});
}

// Does a box touch cells of these characters? The drawing of the open place answers, quickly enough for all who roam
// it.
bool touches(const Box& box, std::string_view kinds);
bool walled(const Box& box);  // an obstacle
bool inView(const Box& box);

void addMaps(World& world);
