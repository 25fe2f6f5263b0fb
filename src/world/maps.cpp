#include "world/maps.h"

#include <set>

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
constexpr std::string_view obstacles = "#%:", grounds = ".,;_~=^#%:";

// Of these there are many: which one is meant stands before its place.
constexpr std::string_view numbered[] = {"station", "trolley", "monster", "giver",     "resident", "shop",
                                         "worker",  "rubble",  "house",   "character", "beside"};
// Whoever may stand there needs the place for himself, even if he comes later.
constexpr std::string_view manned[] = {"station", "trolley", "giver", "character"};
// These are counted on each map, from 1 on.
constexpr std::string_view counted[] = {"monster", "rubble", "house", "worker"};
// And of these one says behind its place what it looks like.
constexpr std::string_view named[] = {"landmark", "building", "find", "furniture", "spot"};
// Or for how many people it waits.
constexpr std::string_view awaiting[] = {"house", "villageprop"};
// All others may have some of these words behind them.
constexpr std::string_view usual[] = {"left", "right", "mirrored", "water", "sea", "baby", "rookie", "0", "1"};

Spot readSpot(std::string_view line) {
  const auto words = wordsOf(line);
  Spot spot{.kind = words[0]};
  std::size_t next = 1;
  const auto take = [&] {
    if (next == words.size()) complain("something is missing behind \"", line, '"');
    return words[next++];
  };
  const auto among = [&spot](auto& kinds) { return std::ranges::find(kinds, spot.kind) != std::end(kinds); };
  if (among(numbered)) numberOf<double>(spot.name = take());
  spot.x = numberOf<double>(take());
  spot.y = numberOf<double>(take());
  if (among(named)) spot.name = take();
  if (next < words.size()) spot.words = line.substr(std::size_t(words[next].data() - line.data()));
  if (among(awaiting)) spot.people = numberOf<int>(spot.words);
  if (among(awaiting) || spot.kind == "beside") return spot;
  for (const std::string_view word : wordsOf(spot.words))
    if (std::ranges::find(usual, word) == std::end(usual)) complain("nobody knows what \"", word, "\" means here");
  return spot;
}

// Fills in what maps.txt draws of the places.
void readDrawings(std::vector<Map>& all) {
  enum { head, ground, things } part = head;
  Map nowhere, *map = &nowhere;
  readLines("maps.txt", dataFile("maps.txt"), [&](std::string_view line) {
    const auto words = wordsOf(line);
    if (words[0] == "map") {
      const auto id = words.size() > 1 ? numberOf<std::size_t>(words[1]) : all.size();
      if (id >= all.size()) complain('"', line, "\" has no row in maps.tsv");
      map = &all[id], part = head;
      if (!map->ground.empty()) complain(map->name, " has been drawn above already");
    } else if (line == "end") {
      part = head;
    } else if (line == "ground") {
      part = ground;
    } else if (line == "things") {
      part = things;
    } else if (part == ground) {
      map->ground.push_back(line);
      if (line.size() != map->ground[0].size()) complain("this row is not as long as the first one");
      if (const auto strange = line.find_first_not_of(grounds); strange != line.npos)
        complain("no ground is drawn as \"", line[strange], '"');
    } else if (part == things) {
      map->spots.push_back(readSpot(line));
      const Spot& spot = map->spots.back();
      if (map->ground.empty() || spot.x < 0 || spot.y < 0 || spot.x > map->width() || spot.y > map->height())
        complain("this is no place on the map");
    } else if (words[0] == "theme") {
      map->theme = words.back();
    }
  });
}

void expectCounting(const Map& map) {
  for (const std::string_view kind : counted) {
    std::set<int> numbers;
    const auto all = std::ranges::distance(map.spotsOf(kind));
    for (const Spot& spot : map.spotsOf(kind))
      if (spot.number() < 1 || spot.number() > all || !numbers.insert(spot.number()).second)
        complain(placeOf(spot.kind), "each ", kind, " has a number of its own here, from 1 to ", all);
  }
}

// Of "L6-12" or "L5"; 0 where nobody lives.
int weakestOf(std::string_view levels) {
  if (levels.empty()) return 0;
  if (levels[0] != 'L') complain('"', levels, "\" must be written like L3-15");
  return rangeOf(levels.substr(1)).least;
}

std::vector<Map> readMaps() {
  std::vector<Map> all;
  for (const auto& row : Table("maps.tsv")) {
    if (row.whole("id") != int(all.size())) row.wrong("id", "must be ", all.size());
    if (row.whole("room") <= decorationPage) row.wrong("room", "is that of a screen");
    const auto other = std::ranges::find(all, row.whole("room"), &Map::room);
    if (other != all.end()) row.wrong("room", "is that of ", other->name);
    if (row.whole("most") > 0 && row.text("levels").empty()) row.wrong("levels", "are missing");
    all.push_back({.id = row.whole("id"),
                   .room = row.whole("room"),
                   .name = row.text("name"),
                   .description = row.text("description"),
                   .levels = row.text("levels"),
                   .weakest = row.read("levels", weakestOf),
                   .backdrop = row.whole("backdrop"),
                   .most = row.whole("most"),
                   .viewX = row.number("viewX"),
                   .viewY = row.number("viewY"),
                   .tune = row.text("tune"),
                   .nightTune = row.text("nightTune"),
                   .nodes = wordsOf(row.text("nodes"))});
  }
  readDrawings(all);
  for (const Map& map : all) {
    if (map.ground.empty()) complain(placeOf(map.name), map.name, " has not been drawn in maps.txt");
    expectCounting(map);
  }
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
  global.PreviousRoom = map.room;
  global.BattleBG = map.backdrop;
  for (const auto& [whose, furnish] : furnishers()) furnish(map);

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
  for (const Map& map : maps()) {
    expectScenery(map), expectGrowth(map), expectFish(map);
    world.add({.number = map.room,
               .name = std::string(roomFacts(map.room).name),
               .width = map.width(),
               .height = map.height(),
               .kept = true,
               .build = [&map] { open(map); },
               .ahead = [&map] { return paintAhead(map); }});
  }
}
