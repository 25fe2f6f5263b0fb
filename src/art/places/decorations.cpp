// What the player chooses on the decoration pages: floors, two layers of scenery, and things to put up.
#include <map>

#include "art/art.h"
#include "art/interface/buttons.h"
#include "art/interface/panels.h"
#include "art/places/places.h"
#include "art/places/scenery.h"
#include "art/places/screens.h"

namespace art {
namespace places {
namespace {

constexpr int floorTop = 210;

constexpr Layer floors[] = {
    {lodgingFloor, STEEL, TEAL, floorTop, 0, .12},
    {planks, EARTH, 0, floorTop, 0},
    {grass, LEAF, 0, floorTop, 0},
    {sand, SAND, EARTH, floorTop, 0},
    {snow, STEEL, 0, floorTop, 0},
    {tiles, STONE, 0, floorTop, 0},
    {carpet, FIRE, STONE, floorTop, 0},
    {stones, STONE, MOSS, floorTop, 0},
    {ice, BLUE, 0, floorTop, 0},
    {marsh, MOSS, TEAL, floorTop, 0},
    {stones, INK, FIRE, floorTop, 0},
    {tiles, TEAL, 0, floorTop, 0},
    {planks, SAND, 0, floorTop, 0},
    {grass, SAND, 0, floorTop, 0},
    {carpet, VIOLET, EARTH, floorTop, 0},
    {tiles, ROSE, 0, floorTop, 0},
    {panels, INK, VIOLET, floorTop, 0},
    {stones, VIOLET, TEAL, floorTop, 0},
    {sand, BLUE, TEAL, floorTop, 0},
    {planks, STEEL, 0, floorTop, 0},
};

// Behind the pet ...
constexpr Layer farScenery[] = {
    {fence, EARTH, 0, 214, 24},
    {tree, LEAF, EARTH, 214, 120, 0, 150},
    {tree, ROSE, EARTH, 214, 120, 0, 150},
    {palm, LEAF, EARTH, 214, 140, 0, 150},
    {pine, TEAL, STEEL, 214, 130, 0, 120},
    {bush, LEAF, 0, 215, 18, 0, 60},
    {sunflower, SAND, LEAF, 214, 46, 0, 34},
    {bamboo, LEAF, LEAF, 214, 260, 0, 90},
    {cactus, LEAF, ROSE, 214, 74, 0, 130},
    {column, STONE, MOSS, 214, 140, 0, 130},
    {stoneLantern, STONE, SAND, 215, 60, 0, 140},
    {lamp, STEEL, SAND, 214, 80, 0, 134},
    {shelves, EARTH, 0, 0, 0},
    {crystal, TEAL, 0, 214, 70, 0, 140},
    {coral, ROSE, FIRE, 214, 80, 0, 90},
    {mushroom, FIRE, SAND, 214, 56, 0, 120},
    {tank, STEEL, FIRE, 214, 110, 0, 150},
    {cubeTree, TEAL, ROSE, 214, 130, 0, 130},
    {giantLeaf, LEAF, 0, 215, 110, 0, 100},
};

// ... and around it, mostly from above.
constexpr Layer nearScenery[] = {
    {lights, SAND, 0, 18, 11},
    {canopy, LEAF, 0, 0, 70},
    {canopy, ROSE, 0, 0, 70},
    {canopy, SAND, 0, 0, 70},
    {curtains, FIRE, SAND, 0, 190},
    {curtains, VIOLET, SAND, 0, 190},
    {spikes, STONE, 0, 6, 60},
    {spikes, BLUE, 0, 4, 50},
    {rays, SAND, 0, 0, 260},
    {mist, STEEL, 0, 196, 40},
    {bubbles, BLUE, 0, 200, 180, 0, 70},
    {cloud, INK, 0, 60, 20, 0, 150},
    {cubes, TEAL, 0, 90, 20, 0, 110},
    {stars, SAND, 0, 190, 70},
    {timber, EARTH, SAND, 214, 170, 0, -269},
    {weed, LEAF, 0, 215, 80, 0, 60},
};

Picture paintScenery(const Layer& layer, int seed) {
  Picture picture(width, height);
  paintLayer(picture, layer, shade(STEEL + 6), seed);
  return picture;
}
Picture paintFloor(int frame) {
  return part(paintScenery(floors[frame], 40 + frame), 0, floorTop, width, height - floorTop);
}

// Things to put up, by item. They stand on the floor with their origin a little above it.
struct Thing {
  std::string_view name;
  Paint* paint;
  int main, second, size;
  int icon;
  int seed = 5;
};
constexpr Thing things[] = {
    {"spr_DecoStatue01", statue, STONE, SAND, 60, 66, 41}, {"spr_DecoStatue02", statue, INK, TEAL, 60, 67, 6},
    {"spr_DecoMeatField", meatField, EARTH, SAND, 60, 68}, {"spr_DecoFossil01", statue, EARTH, STONE, 60, 87, 5},
    {"spr_DecoPlant01", giantLeaf, LEAF, LEAF, 40, 89, 3}, {"spr_DecoPlant02", weed, TEAL, TEAL, 34, 90, 8},
    {"spr_DecoPlant03", tree, LEAF, EARTH, 52, 91},        {"spr_DecoPlant04", vine, LEAF, EARTH, 66, 92, 2},
    {"spr_DecoPlant05", log, LEAF, LEAF, 26, 93},          {"spr_DecoPlant06", vine, TEAL, MOSS, 80, 94, 5},
    {"spr_DecoPlant07", bush, STEEL, STEEL, 20, 95, 4},    {"spr_DecoPlant08", log, STEEL, STEEL, 26, 96},
    {"spr_DecoPlant09", starFlowers, SAND, FIRE, 30, 97},  {"spr_DecoPlant10", flower, ROSE, SAND, 70, 98},
    {"spr_DecoPlant11", gearFlower, SAND, FIRE, 70, 99},   {"spr_DecoPlant12", flower, BLUE, SAND, 78, 100},
    {"spr_DecoPlant13", gearFlower, STEEL, TEAL, 40, 101}, {"spr_DecoPlant14", starFlowers, VIOLET, ROSE, 24, 102},
    {"spr_DecoPlant15", mushroom, FIRE, SAND, 34, 103},    {"spr_DecoPlant16", mushroom, VIOLET, STONE, 38, 104},
    {"spr_DecoPlant17", strawberry, FIRE, BLUE, 44, 105},  {"spr_DecoTree01", tree, LEAF, EARTH, 120, 106, 2},
    {"spr_DecoTree02", palm, LEAF, EARTH, 120, 107, 3},    {"spr_DecoRock01", boulder, MOSS, 0, 20, 108, 1},
    {"spr_DecoRock02", boulder, MOSS, 0, 30, 109, 2},      {"spr_DecoRock03", boulder, MOSS, 0, 38, 110, 3},
    {"spr_DecoRock04", boulder, MOSS, 0, 48, 111, 4},      {"spr_DecoRock05", boulder, SAND, 0, 30, 112, 5},
    {"spr_DecoRock06", boulder, FIRE, 0, 40, 113, 6},      {"spr_DecoRock07", aerolite, INK, FIRE, 26, 114, 1},
    {"spr_DecoRock08", aerolite, INK, VIOLET, 34, 115, 2}, {"spr_DecoRock09", aerolite, INK, TEAL, 42, 116, 3},
    {"spr_DecoRock10", fallenStar, SAND, 0, 40, 117},      {"spr_DecoRock11", pebbles, STONE, STEEL, 16, 118, 1},
    {"spr_DecoRock12", pebbles, SAND, EARTH, 18, 119, 2},  {"spr_DecoRock13", pebbles, BLUE, ROSE, 18, 120, 3},
    {"spr_DecoRock14", boulder, STEEL, 0, 22, 121, 7},     {"spr_DecoRock15", boulder, STEEL, 0, 32, 122, 8},
    {"spr_DecoRock16", boulder, STEEL, 0, 44, 123, 9},     {"spr_DecoRock17", icePlate, BLUE, 0, 24, 124},
    {"spr_DecoRock18", icePlate, TEAL, 0, 34, 125},        {"spr_DecoTree03", palm, TEAL, EARTH, 140, 126, 8},
    {"spr_DecoTree04", acacia, LEAF, EARTH, 92, 127},
};

constexpr int thingWidth = 136, thingHeight = 150, belowOrigin = 4;
Picture paintThing(const Thing& thing) {
  Picture picture(thingWidth, thingHeight);
  const Shades main = shades(thing.main), second = shades(thing.second ? thing.second : thing.main);
  thing.paint({picture, thingWidth / 2., thingHeight - 1., double(thing.size), main, second, thing.seed});
  return outlined(picture);
}

// ---- the icons of the choice pages

constexpr int iconSize = 48, icons = 128;

// A part of a large picture: `times` by `times` pixels make one.
Picture smaller(const Picture& large, int left, int top, int times) {
  constexpr int inside = iconSize - 6;
  Picture small(inside, inside);
  for (int y = 0; y < inside; y++)
    for (int x = 0; x < inside; x++) {
      int sums[4] = {};
      for (int j = 0; j < times; j++)
        for (int i = 0; i < times; i++) {
          if (!large.holds(left + x * times + i, top + y * times + j)) continue;
          const Colour c = large.at(left + x * times + i, top + y * times + j);
          const int a = alpha(c);
          sums[0] += red(c) * a, sums[1] += green(c) * a, sums[2] += blue(c) * a, sums[3] += a;
        }
      if (sums[3])
        small.at(x, y) = rgb(sums[0] / sums[3], sums[1] / sums[3], sums[2] / sums[3], sums[3] / (times * times));
    }
  return small;
}

// The whole of a thing that stands alone in a picture, as large as it fits in.
Picture smaller(const Picture& alone) {
  constexpr int inside = iconSize - 8;
  const Box seen = alone.visible();
  const double wide = seen.right - seen.left, tall = seen.bottom - seen.top;
  const int times = std::max(1, int(std::ceil(std::max(wide, tall) / inside)));
  return smaller(alone, int((seen.left + seen.right) / 2) - 21 * times, int(seen.bottom) - 41 * times, times);
}

// Which option an icon shows, page by page.
struct Range {
  int first, last;  // icons
  int option;       // of the first
};
constexpr Range placesShown[] = {{1, 21, 22}, {64, 64, 43}, {70, 70, 44}, {71, 75, 45}, {86, 86, 50}};
constexpr Range floorsShown[] = {{22, 40, 0}, {69, 69, 19}};
constexpr Range farShown[] = {{41, 51, 0}, {78, 85, 11}};
constexpr Range nearShown[] = {{52, 63, 0}, {65, 65, 12}, {76, 77, 13}, {88, 88, 15}};

template <std::size_t n>
int optionOf(const Range (&ranges)[n], int icon) {
  for (const Range& range : ranges)
    if (icon >= range.first && icon <= range.last) return range.option + icon - range.first;
  return -1;
}

// One of the things that make a scenery; of what fills the whole width, a part of the ground or of what hangs above.
Picture smaller(Layer layer, int seed) {
  const bool fills = layer.spread == once;
  if (layer.spread > 0) layer.spread = once;
  const Picture picture = paintScenery(layer, seed);
  constexpr int left = 20;
  if (layer.paint == stars || layer.paint == lights)
    return smaller(picture, left, 0, 1);  // too small to be made smaller
  return fills ? smaller(picture, left, layer.foot > height / 2 ? layer.foot - 120 : 0, 3) : smaller(picture);
}

Picture paintIcon(int icon) {
  Picture picture = slot(iconSize);
  const auto show = [&](const Picture& small) { copy(picture, small, 3, 3); };
  constexpr int times = 5;
  constexpr int left = middle - 21 * times;
  if (icon == 0) {
    stamp(picture, 16, 16, "cross", shade(STEEL + 5), shade(INK));
  } else if (const int number = optionOf(placesShown, icon); number >= 0) {
    for (const Place& place : mainRooms())
      if (place.number == number) show(smaller(paintPlace(place), left, 20, times));
  } else if (const int floor = optionOf(floorsShown, icon); floor >= 0) {
    show(smaller(paintFloor(floor), middle - 42, 6, 2));
  } else if (const int far = optionOf(farShown, icon); far >= 0) {
    fill(picture, 3, 3, iconSize - 6, iconSize - 6, shade(BLUE + 5));
    show(smaller(farScenery[far], 60 + far));
  } else if (const int near = optionOf(nearShown, icon); near >= 0) {
    fill(picture, 3, 3, iconSize - 6, iconSize - 6, shade(BLUE + 2));
    show(smaller(nearScenery[near], 90 + near));
  } else {
    for (const Thing& thing : things)
      if (thing.icon == icon) show(smaller(paintThing(thing)));
  }
  return picture;
}

}  // namespace
}  // namespace places

const Sprite* placeSprite(std::string_view name) {
  using namespace places;
  static const auto all = [] {
    std::map<std::string_view, Sprite> sprites;
    const auto add = [&](std::string_view sprite, int wide, int tall, int frames, int originX, int originY,
                         Sprite::Painter paint) {
      sprites[sprite] = Sprite(std::string(sprite), wide, tall, frames, originX, originY, std::move(paint));
    };
    for (const ScreenPicture& screen : screenPictures())
      add(screen.name, screen.width, screen.height, screen.frames, 0, 0, screen.paint);
    // Floor and scenery are laid over the whole room.
    add("spr_Floor_Deco", width, height - floorTop, std::size(floors), 0, -floorTop, paintFloor);
    add("spr_DecoLayer01", width, height, std::size(farScenery), 0, 0,
        [](int frame) { return paintScenery(farScenery[frame], 60 + frame); });
    add("spr_DecoLayer02", width, height, std::size(nearScenery), 0, 0,
        [](int frame) { return paintScenery(nearScenery[frame], 90 + frame); });
    add("spr_deco_ICONS", iconSize, iconSize, icons, iconSize / 2, iconSize / 2, paintIcon);
    for (const Thing& thing : things)
      add(thing.name, thingWidth, thingHeight, 1, thingWidth / 2, thingHeight - belowOrigin,
          [&thing](int) { return paintThing(thing); });
    return sprites;
  }();
  const auto found = all.find(name);
  return found == all.end() ? nullptr : &found->second;
}

}  // namespace art
