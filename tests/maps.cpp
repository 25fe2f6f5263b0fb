// needs: game
// The 22 places: what is drawn of them can be played, and a map waits for whoever comes back from a fight.

#include "world/maps.h"

#include <map>
#include <set>

#include "audio/audio.h"
#include "game.h"
#include "play.h"
#include "record/state.h"
#include "screen/dialogue.h"
#include "screen/sound.h"
#include "screen/transition.h"
#include "tables/rooms.h"
#include "talk/people.h"
#include "world/camera.h"
#include "world/daylight.h"
#include "world/fishing.h"
#include "world/gathering.h"
#include "world/regions.h"
#include "world/scenery.h"
#include "world/wild/wild.h"

namespace {

// Checks the table of maps as data and then plays on the maps themselves. The first tests read the
// ground as rows of characters, one per 32-pixel cell, to find what can be walked to, which
// stations join up and how regions cover rock and water. The others enter a map through the
// fixture's open(), run frames, send taps, drags or keys, and look at the view, the things that
// grow, the creatures and the global record. Spots and objects are placed in room pixels but
// tapped in view pixels, hence the many subtractions of view().x and view().y.
constexpr int cell = 32;
using Point = std::pair<int, int>;

// Whatever lies outside the map counts as rock, so searches end at the border without checks of
// their own. The row is checked before its length is read.
char groundAt(const Map& map, int x, int y) {
  const bool inside = y >= 0 && x >= 0 && y < int(map.ground.size()) && x < int(map.ground[y].size());
  return inside ? map.ground[y][x] : '#';
}
bool free(const Map& map, int x, int y) {
  return std::string_view(".,;_").find(groundAt(map, x, y)) != std::string_view::npos;
}

// Every cell that a way of two cells' width joins to the middle of the first view.
std::set<Point> reached(const Map& map) {
  // The point is the upper left cell of a block of two by two, and all four cells must be free.
  const auto wide = [&](Point at) {
    return free(map, at.first, at.second) && free(map, at.first + 1, at.second) && free(map, at.first, at.second + 1) &&
           free(map, at.first + 1, at.second + 1);
  };
  // The middle cell may be any corner of a block, so the search starts from all four blocks that
  // contain it. Those that are not wide enough drop out in the loop.
  const int x = int(map.viewX + screenWidth / 2) / cell, y = int(map.viewY + screenHeight / 2) / cell;
  std::set<Point> seen;
  std::vector<Point> next = {{x, y}, {x - 1, y}, {x, y - 1}, {x - 1, y - 1}};
  while (!next.empty()) {
    const Point at = next.back();
    next.pop_back();
    // The insert both marks a block and tells whether it was seen before. Without that test the
    // search would walk to and fro between neighbours forever.
    if (!wide(at) || !seen.insert(at).second) continue;
    for (const Point& step : {Point{1, 0}, {-1, 0}, {0, 1}, {0, -1}})
      next.push_back({at.first + step.first, at.second + step.second});
  }
  // Turns blocks back into cells: a block at (4, 7) adds (4, 7), (4, 8), (5, 7) and (5, 8).
  std::set<Point> all;
  for (const auto& [i, j] : seen)
    for (const int a : {0, 1})
      for (const int b : {0, 1}) all.insert({i + a, j + b});
  return all;
}

class MapTest : public Play {
 protected:
  void SetUp() override {
    moveIn(world);
    world.go(0);
    // Noon is the default; tests about the night set their own hour before they open a map.
    device().hour = 12;
  }
  // Takes an index into maps(), not a room number. Forgetting the rooms first makes the map start
  // afresh; tests of a map that waits must therefore come back by other means.
  void open(int map) {
    world.forgetRooms();
    world.go(maps()[std::size_t(map)].room);
    frames(1);
  }
};

TEST_F(MapTest, WhoeverStandsInAPlaceCanBeReached) {
  const std::set<std::string_view> people = {"station", "monster", "spawner", "giver",  "resident",
                                             "shop",    "worker",  "find",    "banana", "character"};
  for (const Map& map : maps()) {
    const std::set<Point> ways = reached(map);
    ASSERT_FALSE(ways.empty()) << map.name << ": one arrives on no free ground";
    for (const Spot& spot : map.spots) {
      if (!people.contains(spot.kind)) continue;
      // Pixels become cells, so y 320 is row 10. On land the cell above will do as well, row 9
      // here, for whoever stands right at the edge of a way. Those in water are not walked to and
      // only need water under them.
      const int x = int(spot.x) / cell, y = int(spot.y) / cell;
      if (spot.says("water"))
        EXPECT_NE(std::string_view("~=").find(groundAt(map, x, y)), std::string_view::npos) << map.name << spot.kind;
      else
        EXPECT_TRUE(ways.contains({x, y}) || ways.contains({x, y - 1}))
            << map.name << ": " << spot.kind << ' ' << spot.name << " at " << spot.x << ' ' << spot.y;
    }
  }
}

TEST_F(MapTest, EveryWayLeadsBack) {
  std::set<Point> ways;
  // Each station gives a pair, from the map it stands on to the map it names. A way back is the
  // same pair turned round.
  for (const Map& map : maps())
    for (const Spot& station : map.spotsOf("station")) ways.insert({map.id, station.number()});
  for (const auto& [from, to] : ways) EXPECT_TRUE(ways.contains({to, from})) << from << " to " << to;

  std::set<int> known = {villageOfOstrevel};
  // Repeats until a round adds no map, since a single pass could miss a map whose way was looked
  // at before its start was known. Starting with 0 ensures a first round.
  for (std::size_t before = 0; before != known.size();) {
    before = known.size();
    for (const auto& [from, to] : ways)
      if (known.contains(from)) known.insert(to);
  }
  for (const Map& map : maps())
    EXPECT_TRUE(!map.hunting() || known.contains(map.id)) << "no rails lead to " << map.name;
}

TEST_F(MapTest, HuntingMapsAreClosedAndStocked) {
  for (const Map& map : maps()) {
    if (!map.hunting()) continue;
    const int right = int(map.ground[0].size()) - 1, bottom = int(map.ground.size()) - 1;
    for (int y = 0; y <= bottom; y++)
      for (int x = 0; x <= right; x++)
        EXPECT_FALSE((x == 0 || y == 0 || x == right || y == bottom) && free(map, x, y))
            << map.name << " is open at " << x << ' ' << y;
    std::set<int> monsters;
    for (const Spot& spot : map.spotsOf("monster")) monsters.insert(spot.number());
    // The set drops duplicates, so its size equals its largest number only when there is no gap:
    // 1, 2 and 4 are three numbers, but the largest is 4.
    EXPECT_EQ(int(monsters.size()), *monsters.rbegin()) << map.name << ": its monsters are numbered from 1 on";
    const auto spawners = std::ranges::distance(map.spotsOf("spawner"));
    EXPECT_TRUE(spawners >= 8 && spawners <= 12) << map.name;
    EXPECT_FALSE(map.nodes.empty()) << map.name;
  }
}

TEST_F(MapTest, RegionsCoverWhatIsDrawn) {
  for (const Map& map : maps()) {
    std::map<Point, int> covered;
    // Counts how often each cell is covered. Further down the count is compared with a truth
    // value, so rock must be covered exactly once and other ground not at all; overlapping blocks
    // fail.
    for (const Area& one : blocks(map.ground, "#%", 3)) {
      EXPECT_TRUE(one.width <= 3 && one.height <= 3);
      for (int x = 0; x < one.width; x++)
        for (int y = 0; y < one.height; y++) covered[{one.x + x, one.y + y}]++;
    }
    std::set<Point> wet;
    // Only a set is kept here, so areas of water may overlap, but they may neither miss water nor
    // spill onto land.
    for (const Area& one : cover(map.ground, "~="))
      for (int x = 0; x < one.width; x++)
        for (int y = 0; y < one.height; y++) wet.insert({one.x + x, one.y + y});
    for (int y = 0; y < int(map.ground.size()); y++)
      for (int x = 0; x < int(map.ground[0].size()); x++) {
        const char ground = groundAt(map, x, y);
        const Point at{x, y};
        EXPECT_EQ(covered[at], ground == '#' || ground == '%') << map.name << x << ' ' << y;
        EXPECT_EQ(wet.contains(at), ground == '~' || ground == '=') << map.name << x << ' ' << y;
      }
  }
}

TEST_F(MapTest, EveryPlaceOpensWithPicturesForAllThatStandsThere) {
  for (const Map& map : maps()) {
    open(map.id);
    EXPECT_EQ(here(), &map);
    EXPECT_EQ(global.PreviousRoom, map.room);
    EXPECT_EQ(count<obj_hunt_Camera>(), 1);
    EXPECT_EQ(global.CanRecover == 0, map.hunting()) << map.name;
    // Set back to 1 so that a 0 found on the next map must come from opening that map and not from
    // this one.
    global.CanRecover = 1;
    for (const auto& one : world.everything())
      EXPECT_FALSE(one->sprite && one->sprite->name == "missing") << map.name << ": " << one->called;
    frames(30);
  }
}

TEST_F(MapTest, AMapWaitsForWhoComesBackFromAFightOnly) {
  open(0);
  Node& grass = grow("grass", 400, 500);
  // The reference turns false once the grass is destroyed, which shows whether the map was kept or
  // built anew.
  const Ref<Node> seen = grass;
  view().x = 300;
  // Two departures compete here. The first one wins: the room after 60 frames is 34 and not 4, and
  // the map is still kept.
  RoomTransition(4, 34);
  leaveForGood(5, 4);  // the way home was tapped too late: the map still waits
  frames(60);
  ASSERT_EQ(room().number, 34);
  RoomTransition(2, maps()[0].room);
  frames(60);
  ASSERT_EQ(here(), &maps()[0]);
  EXPECT_TRUE(seen);
  EXPECT_EQ(view().x, 300);

  // Without a fight under way the same call does leave. The map is then given up: the grass is
  // gone and the view is back at its starting place.
  leaveForGood(5, 4);
  frames(60);
  ASSERT_EQ(room().number, 4);
  world.go(maps()[0].room);
  frames(1);
  EXPECT_FALSE(seen);
  EXPECT_EQ(view().x, maps()[0].viewX);
}

// Painted ahead, the next place changes nothing of the one that is still seen.
TEST_F(MapTest, APlaceStaysAsItIsWhileTheNextIsPainted) {
  const auto seen = [&] {
    Canvas canvas;
    world.draw(canvas);
    return canvas.screen.pixels;
  };
  open(dinaPlains);
  const auto before = seen();
  // Every call of ahead() paints one piece until nothing is left. More than 20 pieces show that
  // the work is spread out and not done in one go.
  int pieces = 0;
  while (world.find(maps()[bralkenCity].room)->ahead()) pieces++;
  EXPECT_GT(pieces, 20) << "each takes a moment";
  EXPECT_EQ(seen(), before);
}

TEST_F(MapTest, OneDragsThroughTheMapAndStaysInside) {
  open(0);
  // Dragging to the left moves the view to the right by the same distance: from 200 to 150 adds
  // 50. Beyond the edge it stops where the view's right side meets the room's.
  const double x = view().x;
  point(InputEvent::press, 200, 100);
  point(InputEvent::move, 150, 100);
  EXPECT_EQ(view().x, x + 50);
  point(InputEvent::move, -5000, 100);
  EXPECT_EQ(view().x, room().width - view().width);
  point(InputEvent::release, 150, 100);
  global.MouseID = 1;  // the pointer carries something: only keys move the view
  point(InputEvent::press, 150, 100);
  point(InputEvent::move, 200, 100);
  EXPECT_EQ(view().x, room().width - view().width);
  // The key goes down and is not released, so it counts in both frames: two steps of 8 make the 16
  // expected below.
  world.input.add({.kind = InputEvent::keyDown, .key = Key::Left});
  frames(2);
  EXPECT_EQ(view().x, room().width - view().width - 16);
}

// Whoever stands where a drag begins is not meant, be it in a town or on a map. Only an unsteady finger taps them.
TEST_F(MapTest, ADragNeitherTalksNorOnlyLetsGoOfSomebody) {
  // Presses on somebody, 10 pixels above the foot, and pulls left in two moves: 15 and then 60 for
  // a far drag, 1 and then 4 for an unsteady tap. The result is how far the view went.
  const auto drag = [this](const Instance& one, double far) {
    const double x = one.x - view().x, y = one.y - 10 - view().y, before = view().x;
    point(InputEvent::press, x, y);
    for (const double gone : {far / 4, far}) point(InputEvent::move, x - gone, y);
    point(InputEvent::release, x - far, y);
    return view().x - before;
  };
  for (const auto& [map, kind] : {std::pair{logInVillage, "obj_Zuvo_NPC"}, {villageOfOstrevel, "obj_Zuvo_QUEST_NPC"}}) {
    open(map);
    const Character* one = nullptr;
    for (const Character& other : all<Character>())
      if (other.is(kind)) one = &other;
    ASSERT_TRUE(one) << kind;
    while (shownLine()) tap(20, 240), frames(1);  // the welcome
    // Brings the person to (200, 150) in the view, leaving room to both sides for the drag.
    view().x = one->x - 200, view().y = one->y - 150;
    frames(5);
    EXPECT_GT(drag(*one, 60), 40);
    EXPECT_FALSE(shownLine()) << kind;
    drag(*one, 4);
    EXPECT_TRUE(shownLine()) << kind;
  }

  open(dinaPlains);
  // With the other creatures gone, nobody else can be hit by the press or wander in front of the
  // new one.
  for (obj_Zuvo_HUNT& other : all<obj_Zuvo_HUNT>()) other.destroy();
  auto& creature = spawn<obj_Zuvo_HUNT>(view().x + 200, view().y + 150, 28., 12, 20.);
  frames(2), drag(creature, 4), frames(1);
  ASSERT_TRUE(creature.InAnalysis);
  // The far drag starts on a creature already in analysis. It must move the view and let the
  // creature go, yet not count as a second tap, which is why no transition may exist.
  EXPECT_GT(drag(creature, 60), 40);
  EXPECT_FALSE(creature.InAnalysis || exists<obj_Transition>());
}

TEST_F(MapTest, ATapPicksWhatGrows) {
  open(0);
  auto& creator = *first<obj_Wild_ItemCreator>();
  // Taps need places in the view, so this takes the middle of the bounds and subtracts the view's
  // corner.
  const auto inView = [](const Instance& one) {
    const Box box = one.bounds();
    return std::pair{(box.left + box.right) / 2 - view().x, (box.top + box.bottom) / 2 - view().y};
  };
  const struct {
    std::string_view kind;
    std::set<int> items;
  } picks[] = {{"grass", {229, 248, 183}}, {"banana", {23}}, {"acorn", {81}}};
  for (const auto& [kind, items] : picks) {
    // A known stock makes the count readable: picking grass lowers it from 5 to 4, while bananas
    // and acorns are not part of it and leave it at 5.
    creator.itemCount = 5;
    Node& node = grow(kind, 300, 480);
    const Ref<Node> there = node;
    // The item is noted while the node exists, because the tap destroys it.
    const int item = node.ID;
    EXPECT_TRUE(items.contains(item)) << kind;
    frames(2);
    ASSERT_TRUE(there) << kind;
    const double owned = global.Mitem[item];
    const auto [x, y] = inView(node);
    tap(x, y);
    EXPECT_FALSE(there) << kind;
    EXPECT_EQ(global.Mitem[item], owned + 1) << kind;
    EXPECT_EQ(creator.itemCount, kind == "grass" ? 4 : 5) << kind;
  }
}

TEST_F(MapTest, ThingsGrowOnlyWhereTheyBelong) {
  const struct {
    std::string_view kind;
    int map;
    char ground;
    bool grows;
  } cases[] = {{"scrap", waveCoast, '#', false},   {"scrap", waveCoast, '~', false},
               {"scrap", waveCoast, '.', true},    {"floating", waveCoast, '.', false},
               {"ore", magmaMountain, '^', false}, {"ore", magmaMountain, '.', true},
               {"ore", bridgeValley, '_', false},  {"ore", bridgeValley, '.', true}};
  for (const auto& [kind, map, ground, grows] : cases) {
    open(map);
    auto& creator = *first<obj_Wild_ItemCreator>();
    // Whatever is refused by the ground also gives up its place in the stock, so the count falls
    // from 5 to 4; what grows leaves it alone.
    creator.itemCount = 5;
    const int wide = int(here()->ground[0].size());
    const auto same = [&](int i) { return groundAt(*here(), i % wide, i / wide) == ground; };
    // Cells are numbered row by row. Four equal cells in a square are needed so that the thing has
    // the same ground on all sides.
    int i = 0;  // the first of four such cells
    while (!same(i) || !same(i + 1) || !same(i + wide) || !same(i + wide + 1)) i++;
    // Aims at the corner where the four cells meet, 10 pixels lower. On a map 50 cells wide, i =
    // 103 is column 3 of row 2, which gives x 128 and y 106.
    const Ref<Node> grown = grow(kind, (i % wide + 1) * cell, (i / wide + 1) * cell + 10);
    frames(1);
    EXPECT_EQ(bool(grown), grows) << kind << " on " << ground;
    EXPECT_EQ(creator.itemCount, grows ? 5 : 4) << kind << " on " << ground;
  }
}

TEST_F(MapTest, WhoPlaysByKeysPicksThingsToo) {
  open(0);
  for (obj_Zuvo_HUNT& one : all<obj_Zuvo_HUNT>()) one.destroy();
  // Two are in sight and one is not. Tab must reach the near one first, then the next, and never
  // the one outside the view.
  const Ref<Node> far = grow("grass", 100, 300), near = grow("grass", 300, 520), next = grow("grass", 420, 500);
  key(Key::Right);  // moves the view, not the hand
  EXPECT_EQ(view().x, maps()[0].viewX + 3 * 8);
  key(Key::Tab), key(Key::Enter);
  EXPECT_FALSE(near);
  EXPECT_TRUE(next);
  key(Key::Tab), key(Key::Enter);
  EXPECT_FALSE(next);
  EXPECT_TRUE(far) << "it is out of sight";
  key(Key::Escape);
  frames(60);
  EXPECT_EQ(room().number, 4);
}

TEST_F(MapTest, PlacesFillUpAndStop) {
  for (const int map : {snowLand, clearOasis, velmOcean, villageOfOstrevel}) {
    open(map);
    // Long enough for a place to fill up, so that a stock of exactly 10 shows both that things
    // keep growing and that they stop.
    frames(15000);
    const int stock = first<obj_Wild_ItemCreator>()->itemCount;
    EXPECT_EQ(stock, 10) << map;
    for (const Node& one : all<Node>())
      EXPECT_FALSE(map != velmOcean && hidden(one.bounds(), room().height - one.depth))
          << map << ": nobody finds what grows at " << one.x << ' ' << one.y;
    EXPECT_TRUE(count<Node>() == stock || map == villageOfOstrevel) << map;  // its grapes are not counted
    EXPECT_EQ(exists<obj_OW_Eggs>(), map == villageOfOstrevel);
  }
}

TEST_F(MapTest, WhoeverRoamsTurnsAtRocks) {
  constexpr double broad = 123;
  open(velmOcean);
  std::vector<Ref<Instance>> roaming;
  // Whoever would begin inside rock is removed at once and not watched; the rest are remembered so
  // that their survival can be checked at the end.
  const auto settle = [&](Instance& one, const Box& feet) {
    if (walled(feet)) return one.destroy();
    roaming.push_back(one);
  };
  for (double y = cell; y < room().height; y += cell)
    for (double x = cell; x < room().width; x += cell) {
      Node& fish = grow("fish", x, y);
      settle(fish, fish.bounds());
      auto& creature = spawn<obj_Zuvo_HUNT>(x, y, broad, 20, 1e5);
      settle(creature, creature.ground());
    }
  for (int i = 0; i < 2000; i++) {
    // Looks after every single frame, since a creature that crosses a rock and comes out again
    // would go unnoticed at the end.
    frames(1);
    for (const obj_Zuvo_HUNT& one : all<obj_Zuvo_HUNT>()) ASSERT_FALSE(walled(one.ground())) << i;
  }
  for (const Ref<Instance>& one : roaming) EXPECT_TRUE(one);
}

TEST_F(MapTest, MelonsGrowInLavaOnly) {
  constexpr int magmaMelon = 24;
  open(magmaMountain);
  // Rings the lava's timer directly instead of playing the frames between. So many rings would
  // overfill the lake if nothing stopped the growth at 10.
  for (int i = 0; i < 300000; i++) first<obj_Lava>()->ring(0);
  int melons = 0;
  for (const Node& one : all<Node>()) {
    if (one.ID != magmaMelon) continue;
    EXPECT_TRUE(lies<obj_Lava>(one.bounds()));
    melons++;
  }
  EXPECT_EQ(melons, 10);
}

TEST_F(MapTest, FishLeapWhereTheyLiveAndAreCaughtInTheAir) {
  open(0);
  int seen = 0;
  for (int i = 0; i < 3000 && seen == 0; i++) {
    frames(1);
    // y grows downwards, so a fish is in the air when it is more than 20 above its start. The view
    // then follows, putting it at (200, 100), within reach of the pointer.
    for (LeapingFish& fish : all<LeapingFish>())
      if (fish.ystart - fish.y > 20) seen = fish.ID, view().x = fish.x - 200, view().y = fish.y - 100;
  }
  ASSERT_NE(seen, 0);
  const LeapingFish& fish = *first<LeapingFish>();
  const double owned = global.Mitem[seen];
  // The press alone must catch the fish, with no release following.
  point(InputEvent::press, fish.x - view().x, fish.y - view().y);
  EXPECT_EQ(global.Mitem[seen], owned + 1);
  EXPECT_EQ(global.PeixesPescados, 1);

  // One that nobody taps falls back into the water.
  const Ref<LeapingFish> missed = spawn<LeapingFish>(500, 500, 16);
  frames(20);
  EXPECT_TRUE(missed);
  frames(40);
  EXPECT_FALSE(missed);
}

TEST_F(MapTest, AFoundEggBeginsACleanLife) {
  open(villageOfOstrevel);
  // Slots 1 to 4 are taken, so the egg has to go to slot 5, where -1 marks a free place. The old
  // fome left there must not carry over to the newcomer.
  for (int i = 1; i <= 4; i++) global.slot[i].zuvo = 3;
  global.slot[5].fome = 600;  // somebody lived here before
  global.slot[5].zuvo = -1;
  auto& egg = spawn<obj_OW_Eggs>(500, 620);
  frames(1);
  tap(egg.x - view().x, egg.y - view().y);
  const Monster& found = global.slot[5];
  EXPECT_TRUE(found.egg());
  EXPECT_EQ(found.level, 1);
  EXPECT_EQ(found.fome, Monster().fome);
  EXPECT_EQ(found.maxhp, 20 + found.hpIV);
  EXPECT_EQ(found.hp, found.maxhp);
  EXPECT_FALSE(exists<obj_OW_Eggs>());

  for (Monster& one : global.slot) one.zuvo = 3;
  spawn<obj_OW_Eggs>(500, 620);
  EXPECT_FALSE(exists<obj_OW_Eggs>()) << "no egg is seen while the storage is full";
}

TEST_F(MapTest, APartnerRecoversALittleOnTheWay) {
  // All have 1000 maxhp and gain 5 at a time. At tier 0 the gain stops from 100 on, but 98 still
  // gets its full 5 and ends at 103. At tier 1 it goes on to the maximum, where 998 ends at 1000,
  // and the pause shrinks from 15 frames to 9.
  const struct {
    double tier, from, to, pause;
  } cases[] = {{0, 0, 5, 15}, {0, 98, 103, 15}, {0, 100, 100, 15}, {0.25, 240, 245, 15}, {1, 998, 1000, 9}};
  for (const auto& one : cases) {
    open(0);
    Monster& partner = active();
    partner.maxhp = 1000, partner.hp = one.from;
    global.KelvarSkill[27] = one.tier;
    frames(40);
    EXPECT_EQ(partner.hp, one.to) << one.from;
    // Emptied again after the first gain, so that exactly 5 after the pause proves one further
    // step and no more.
    partner.hp = 0;
    frames(int(one.pause));
    EXPECT_EQ(partner.hp, 5) << one.tier;
  }
}

// Windows are the brightest thing of the night, but never shine through whoever passes them.
TEST_F(MapTest, WindowsShineBehindWhoeverPasses) {
  device().hour = 22;
  open(villageOfOstrevel);
  for (obj_Zuvo_HUNT& one : all<obj_Zuvo_HUNT>()) one.destroy();
  const double x = 720, foot = 480;  // of a cottage
  view().x = x - 269, view().y = foot - 200;
  Canvas canvas;
  // Counts the bright pixels in a window of 80 by 35 around the cottage, going by bits 8 to 15 of
  // the colour. 0xffef5c32 gives 0x5c, which is 92 and not bright.
  const auto lit = [&] {
    world.draw(canvas);
    int bright = 0;
    for (int row = 165; row < 200; row++)
      for (int column = 229; column < 309; column++) bright += (canvas.screen.at(column, row) >> 8 & 0xff) > 200;
    return bright;
  };
  EXPECT_GT(lit(), 100);
  // Their foot is 10 pixels lower than the cottage's, so they stand in front of it, and the three
  // side by side cover the whole window that lit() reads.
  for (const double aside : {-35, 0, 35}) spawn<Scenery>(x + aside, foot + 10, "oldforge");
  EXPECT_EQ(lit(), 0);
}

TEST_F(MapTest, LavaKeepsItsColoursAtNight) {
  Canvas canvas;
  // Opens the map anew at the given hour and moves the view so that the room's point (x, y) falls
  // on pixel (269, 150), which is then read.
  const auto seenAt = [&](int hour, double x, double y) {
    device().hour = hour;
    open(magmaMountain);
    for (obj_Zuvo_HUNT& one : all<obj_Zuvo_HUNT>()) one.destroy();
    view().x = x - 269, view().y = y - 150;
    world.draw(canvas);
    return canvas.screen.at(269, 150);
  };
  EXPECT_EQ(seenAt(22, 450, 400), seenAt(12, 450, 400)) << "in the middle of the lake";
  EXPECT_NE(seenAt(22, 300, 600), seenAt(12, 300, 600)) << "far from any";
}

TEST_F(MapTest, NightFallsForEyesFirstAndForEarsLater) {
  // At 5 and 19 o'clock it is dark already, but the tune of the day still plays; the night's own
  // is expected at 20 and at 4.
  const struct {
    int hour;
    bool night;
    std::string_view tune;
  } hours[] = {{5, true, "BGM_DinaPlains"},  {6, false, "BGM_DinaPlains"},       {18, false, "BGM_DinaPlains"},
               {19, true, "BGM_DinaPlains"}, {20, true, "BGM_DinaPlains_Night"}, {4, true, "BGM_DinaPlains_Night"}};
  for (const auto& [hour, night, tune] : hours) {
    device().hour = hour;
    open(0);
    EXPECT_EQ(nightOutside(), night) << hour;
    EXPECT_EQ(global.MapMusic, audio::number(tune)) << hour;
  }
}

TEST_F(MapTest, ItsTuneIsHeardAgainAfterOthers) {
  // Static, so that the loudspeaker handed over here still exists after the test has ended.
  static SilentLoudspeaker heard;
  useLoudspeaker(heard);
  open(0);
  const int tune = int(global.MapMusic);
  world.go(mainRoom);  // where every tune ends
  frames(1);
  EXPECT_FALSE(heard.playing(tune));
  // Returns without forgetting the rooms, so the tune has to start again even for a map that was
  // opened before.
  world.go(maps()[0].room);
  frames(1);
  EXPECT_TRUE(heard.playing(tune));
}

TEST(Daylight, TintFollowsTheClock) {
  // In the evening alpha grows by a twelfth per hour from 0 at 15:36: 0.2 at 18:00, 0.2 + 3/12 =
  // 0.45 at 21:00, and 0.7 - 1/720 = 0.69861 a minute before midnight. The colour is warmest at
  // 18:00; at 17:30 it is halfway there, with 0xef halved to 0x77 and 0x5c to 0x2e.
  const struct {
    int hour, minute;
    double alpha;
    Colour colour;
  } times[] = {{0, 0, 0.7, 0xff000032},       {4, 37, 0.69986, 0xff000032}, {9, 0, 0.225, 0xff000032},
               {12, 30, 0, 0xff000032},       {15, 36, 0, 0xff000032},      {18, 0, 0.2, 0xffef5c32},
               {17, 30, 0.15833, 0xff772e32}, {21, 0, 0.45, 0xff000032},    {23, 59, 0.69861, 0xff000032}};
  for (const auto& time : times) {
    const Tint tint = tintAt(time.hour, time.minute);
    // The table holds rounded fractions, so alpha may differ slightly, while the colour must match
    // exactly.
    EXPECT_NEAR(tint.alpha, time.alpha, 0.0001) << time.hour;
    EXPECT_EQ(tint.colour, time.colour) << time.hour;
  }
}

}  // namespace
