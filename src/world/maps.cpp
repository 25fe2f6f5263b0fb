#include "world/maps.h"

#include "record/state.h"
#include "tables/data.h"
#include "tables/rooms.h"
#include "tables/table.h"
#include "world/camera.h"
#include "world/daylight.h"
#include "world/fishing.h"
#include "world/gathering.h"
#include "world/panel.h"
#include "world/regions.h"
#include "world/scenery.h"
#include "world/tune.h"

namespace {

constexpr int cell = 32, largestBlock = 3;
constexpr std::string_view obstacles = "#%:";

// Of these there are many: which one is meant stands before its place.
constexpr std::string_view numbered[] = {"station", "trolley", "monster", "giver",     "resident", "shop",
                                         "worker",  "rubble",  "house",   "character", "beside"};
// Whoever may stand there needs the place for himself, even if he comes later.
constexpr std::string_view manned[] = {"station", "trolley", "giver", "character"};
// And of these one says behind its place what it looks like.
constexpr std::string_view named[] = {"landmark", "building", "find", "furniture", "spot"};

Spot readSpot(std::string_view line) {
  const auto words = wordsOf(line);
  Spot spot{.kind = words[0]};
  std::size_t next = 1;
  if (std::ranges::find(numbered, spot.kind) != std::end(numbered)) spot.name = words.at(next++);
  spot.x = numberIn<double>(words.at(next)).value();
  spot.y = numberIn<double>(words.at(next + 1)).value();
  next += 2;
  if (std::ranges::find(named, spot.kind) != std::end(named)) spot.name = words.at(next++);
  if (next < words.size()) spot.words = line.substr(std::size_t(words[next].data() - line.data()));
  return spot;
}

// Fills in what maps.txt draws of the places.
void readDrawings(std::vector<Map>& all) {
  enum { head, ground, things } part = head;
  Map* map = nullptr;
  for (const std::string_view line : split(dataFile("maps.txt"), '\n')) {
    if (line.empty()) continue;
    const auto words = wordsOf(line);
    if (line == "end" || words[0] == "map")
      part = head;
    else if (line == "ground")
      part = ground;
    else if (line == "things")
      part = things;
    else if (part == ground)
      map->ground.push_back(line);
    else if (part == things)
      map->spots.push_back(readSpot(line));
    else if (words[0] == "theme")
      map->theme = words.at(1);
    if (words[0] == "map") map = &all.at(std::size_t(numberIn<int>(words.at(1)).value()));
  }
}

std::vector<Map> readMaps() {
  std::vector<Map> all;
  for (const auto& row : Table("maps.tsv")) {
    if (row.whole("id") != int(all.size())) row.wrong("id", "must be " + std::to_string(all.size()));
    if (roomFacts(row.whole("room")).name.empty()) row.wrong("room", "is missing in rooms.tsv");
    all.push_back({.id = row.whole("id"),
                   .room = row.whole("room"),
                   .name = row.text("name"),
                   .description = row.text("description"),
                   .levels = row.text("levels"),
                   .backdrop = row.whole("backdrop"),
                   .most = row.whole("most"),
                   .viewX = row.number("viewX"),
                   .viewY = row.number("viewY"),
                   .tune = row.text("tune"),
                   .nightTune = row.text("nightTune"),
                   .nodes = wordsOf(row.text("nodes"))});
  }
  readDrawings(all);
  for (const Map& map : all)
    if (map.ground.empty()) throw std::runtime_error("maps.txt: " + std::string(map.name) + " has not been drawn");
  return all;
}

// ---- who lives there

using Furnishers = std::vector<std::pair<std::string_view, Furnish>>;
Furnishers& furnishers() {
  static Furnishers all;
  return all;
}
Furnishers& clockPeople() {
  static Furnishers all;
  return all;
}

void enter(Furnishers& all, std::string_view whose, Furnish way) {
  const auto known = std::ranges::find(all, whose, &Furnishers::value_type::first);
  if (known == all.end())
    all.emplace_back(whose, std::move(way));
  else
    known->second = std::move(way);
}

// ---- opening a place

template <class Kind>
void placeRegions(const std::vector<Area>& areas) {
  for (const Area& one : areas)
    spawn<Kind>(one.x * cell, one.y * cell, Box{0, 0, double(one.width * cell), double(one.height * cell)});
}

void open(const Map& map) {
  placeRegions<obj_water>(cover(map.ground, "~="));
  placeRegions<obj_Fish_Area>(cover(map.ground, "="));
  placeRegions<obj_Lava>(blocks(map.ground, "^", 1));
  placeRegions<obj_Block>(blocks(map.ground, obstacles, largestBlock));
  constexpr Box standing{-48, -70, 48, 4};
  for (const Spot& spot : map.spots)
    if (std::ranges::find(manned, spot.kind) != std::end(manned)) spawn<StallOnly>(spot.x, spot.y, standing);
  spawn<obj_Temporeal>(0, 0);
  spawn<obj_BG_World_mus>(-60, -60);
  spawn<obj_hunt_Camera>();
  placeScenery(map);
  placePanel();
  for (const auto& [whose, furnish] : furnishers()) furnish(map);

  global.PreviousRoom = map.room;
  global.BattleBG = map.backdrop;
  if (!map.hunting()) return;
  global.MaxMonsOnMap = map.most;
  global.CanRecover = 0;
}

}  // namespace

int Spot::number() const { return numberIn<int>(name).value_or(0); }
bool Spot::says(std::string_view word) const { return std::ranges::count(wordsOf(words), word) > 0; }

const std::vector<Map>& maps() {
  static const std::vector<Map> all = readMaps();
  return all;
}

const Map* mapOfRoom(int room) {
  const auto found = std::ranges::find(maps(), room, &Map::room);
  return found == maps().end() ? nullptr : &*found;
}

const Map* here() { return mapOfRoom(room().number); }

void furnish(std::string_view whose, Furnish way) { enter(furnishers(), whose, std::move(way)); }
void comeWithClock(std::string_view whose, Furnish way) { enter(clockPeople(), whose, std::move(way)); }
void bringClockPeople(const Map& map) {
  for (const auto& [whose, come] : clockPeople()) come(map);
}

bool touches(const Box& box, std::string_view kinds) {
  const auto& ground = here()->ground;
  const int right = std::min(int(ground[0].size()) - 1, int(std::ceil(box.right / cell)) - 1);
  const int bottom = std::min(int(ground.size()) - 1, int(std::ceil(box.bottom / cell)) - 1);
  for (int y = std::max(0, int(box.top) / cell); y <= bottom; y++)
    for (int x = std::max(0, int(box.left) / cell); x <= right; x++)
      if (kinds.find(ground[std::size_t(y)][std::size_t(x)]) != std::string_view::npos) return true;
  return false;
}
bool walled(const Box& box) { return touches(box, obstacles); }

bool inView(const Box& box) {
  const View& seen = view();
  return overlap(box, {seen.x, seen.y, seen.x + seen.width, seen.y + seen.height});
}

void addMaps(World& world) {
  tellWhatGrows(), tellWhatTreesBear(), tellWhatLeaps();
  for (const Map& map : maps())
    world.add({.number = map.room,
               .name = std::string(roomFacts(map.room).name),
               .width = map.width(),
               .height = map.height(),
               .kept = true,
               .build = [&map] { open(map); },
               .ahead = [&map] { return paintAhead(map); }});
}
