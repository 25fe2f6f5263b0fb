#include "world/fishing.h"

#include "art/art.h"
#include "items/sources.h"
#include "record/items.h"
#include "record/skills.h"
#include "record/state.h"
#include "screen/effects.h"
#include "screen/toasts.h"
#include "tables/table.h"
#include "world/camera.h"
#include "world/daylight.h"
#include "world/lots.h"
#include "world/maps.h"

namespace {

constexpr int rubbish = 339;
constexpr int firstColoured = 217, lastColoured = 221;  // the five fish that have a picture of their own
constexpr double leap = 10, fall = 0.5;                 // pixels a frame, and how fast that wears off
constexpr double near = 5;                              // to the turning point, and to the water

// Who leaps, besides the rubbish.
struct Waters {
  int map;
  std::vector<int> day, night;
};
const std::vector<Waters>& waters() {
  static const std::vector<Waters> all = {
      {villageOfOstrevel, {14, 15}, {14, 15}},
      {dinaPlains, {14, 15, 17}, {14, 15, 17}},
      {waveCoast, {16, 16, 16, 217, 218, 219, 220, 221}, {14, 15, 16}},
      {clearOasis, {14, 16, 17, 220, 221}, {14, 16, 17, 219, 221}},
  };
  return all;
}

std::vector<int> fishOf(const Waters& waters, bool night) {
  std::vector<int> fish = night ? waters.night : waters.day;
  fish.insert(fish.end(), has(Skill::fisherman) ? 1 : 3, rubbish);
  return fish;
}

int drawFish(int map) {
  const auto found = std::ranges::find(waters(), map, &Waters::map);
  return found == waters().end() ? 0 : drawOf(fishOf(*found, nightOutside()));
}

class obj_Fish : public LeapingFish {
 public:
  void create() override {
    ID = drawFish(here()->id);
    LeapingFish::create();
    if (ID == 0 || !lies<obj_Fish_Area>(bounds())) return destroy();
    splash(x, y - 0.1);
  }
};

class obj_FishSplash : public Instance {
 public:
  void create() override {
    sprite = &art::sprite("splash");
    image_speed = 0.3;
    depth = layer::standing(*this);
  }
  void animationEnd() override { destroy(); }
};

}  // namespace

void expectFish(const Map& map) {
  if (map.has('=') && std::ranges::count(waters(), map.id, &Waters::map) == 0)
    complain("maps.txt: ", map.name, " has water where fish leap, but world/fishing.cpp does not tell which");
}

void tellWhatLeaps() {
  tellSources("fishing", {"fish"}, [](int item, std::vector<Source>& found) {
    constexpr double pause = 0.3;  // minutes from one leap in sight to the next
    for (const Waters& one : waters())
      for (const bool night : {false, true}) {
        const std::vector<int> fish = fishOf(one, night);
        if (const auto lots = std::ranges::count(fish, item); lots > 0)
          found.push_back({"fish", &maps()[std::size_t(one.map)], {}, pause * double(fish.size()) / double(lots)});
      }
  });
}

void splash(double x, double y) { spawn<obj_FishSplash>(x, y); }

void obj_water::create() {
  Region::create();
  alarm[0] = random(60, 300);
}

// A fish tries its luck anywhere in the place; off its waters none leaps.
void obj_water::ring(int) {
  alarm[0] = random(60, 300);
  if (random(0, 2) >= 1) return;
  const double top = random(0, room().height);
  spawn<obj_Fish>(random(0, room().width), top);
}

void LeapingFish::create() {
  const bool coloured = ID >= firstColoured && ID <= lastColoured;
  sprite = &art::sprite(coloured ? "spr_ovw_PelloFish" : "spr_ovw_Fish");
  if (coloured) image_index = ID - firstColoured;
  image_speed = coloured ? 0 : 0.2;
  image_xscale = image_yscale = device().touch ? 1.6 : 1.2;
  vspeed = -leap;
  gravity = fall;
  depth = layer::standing(*this);
}

double LeapingFish::farFrom(double height) const { return gap(bounds(), {xstart, height, xstart, height}); }

void LeapingFish::step() {
  image_angle = vspeed > 0 ? 180 : 0;  // it looks where it goes
  const double far = farFrom(sobe == 1 ? ystart - Dest : ystart);
  if (sobe == 1 && far <= near) {
    sobe = 0;
  } else if (sobe == 0 && vspeed > 0 && far < near) {
    splash(x, y - 0.1);
    destroy();
  }
}

bool LeapingFish::reachable() { return canCatch == 1 && roaming(); }

void LeapingFish::press() {
  takeTap();
  if (canCatch != 1) return;
  effect("obj_CollectItem", x, y);
  give(ID);
  showPickup(ID, 1, x, y);
  global.PeixesPescados++;
  destroy();
}

void LeapingFish::tell(const Tell& tell) const {
  tell("ID", ID);
  tell("sobe", sobe);
}
