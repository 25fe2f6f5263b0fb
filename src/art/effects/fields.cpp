#include "art/effects/fields.h"

#include <map>

#include "art/places/scenery.h"

namespace art {
namespace {

using namespace places;

// Wax cells that hang together in a clump, honey shining in some of them.
void comb(const Site& at) {
  constexpr int cell = 11, rise = 10;
  const double reach = at.size / 2;
  for (int row = -int(reach / rise); row <= int(reach / rise); row++)
    for (int column = -int(reach / cell); column <= int(reach / cell); column++) {
      const double x = column * cell + (row & 1) * cell / 2., y = row * rise;
      if (x * x + y * y > reach * reach * (.7 + .5 * speck(column, row, at.seed))) continue;
      const double left = at.x + x, top = at.foot - reach + y;
      const auto hexagon = [&](double r, double dy, Colour colour) {
        polygon(at.picture,
                {left, top - r + dy, left + r * .87, top - r / 2 + dy, left + r * .87, top + r / 2 + dy, left,
                 top + r + dy, left - r * .87, top + r / 2 + dy, left - r * .87, top - r / 2 + dy},
                colour);
      };
      const bool full = speck(column, row, at.seed + 1) > .55;
      hexagon(7.5, 0, at.main[2]);
      hexagon(6.4, -.4, at.main[5]);
      hexagon(4.4, .3, full ? at.second[4] : at.main[1]);
      if (full) put(at.picture, int(left) - 1, int(top) - 1, at.second[7]);
    }
}

// The panes and ribs of a glass house; the place behind it can be seen.
void glass(const Site& at) {
  constexpr int pane = 46, eaves = 92, ridge = 26;
  for (int y = 0; y < int(at.foot); y++)
    for (int x = 0; x < places::width; x++) {
      const int roof = ridge + std::abs(x - places::middle) * (eaves - ridge) / places::middle;
      if (y < roof) continue;
      const int across = std::abs(x - places::middle) % pane, down = y < eaves ? (y - roof) % 1000 : (y - eaves) % pane;
      const bool rib = across < 3 || down < 3, lit = across == 0 || down == 0;
      const bool gleam = (x + y) % (pane * 3) < 12;
      put(at.picture, x, y, rib ? at.main[lit ? 7 : 5] : withAlpha(at.second[gleam ? 7 : 5], gleam ? 90 : 60));
    }
}

struct Field {
  std::string_view name;
  int top, tall;  // the rows of the arena that it covers
  std::vector<Layer> layers;
};

// The place shows wherever a field grows nothing.
const std::vector<Field>& fields() {
  static const std::vector<Field> all = {
      {"spr_WaterTerrain",
       171,
       129,
       {{coral, ROSE, FIRE, 214, 30, .15, 74},
        {weed, TEAL, 0, 215, 40, .1, 46},
        {coral, VIOLET, ROSE, 216, 24, 0, 118},
        {sand, BLUE, 0, 212, 0, .1}}},
      {"spr_FireTerrain", 204, 96, {{boulder, INK, 0, 213, 9, 0, 58}, {stones, INK, FIRE, 211, 0}}},
      {"spr_ColdTerrain", 216, 84, {{snow, STEEL, 0, 216, 0}}},
      {"spr_NaturalTerrain",
       153,
       147,
       {{tree, LEAF, EARTH, 212, 56, .1, 118},
        {sunflower, SAND, LEAF, 214, 30, 0, 94},
        {bush, LEAF, 0, 215, 10, 0, 46},
        {grass, LEAF, 0, 210, 0}}},
      {"spr_StonyTerrain",
       154,
       147,
       {{crag, EARTH, SAND, 212, 54, .1, 112}, {boulder, STONE, 0, 214, 22, 0, 78}, {stones, EARTH, STONE, 210, 0}}},
      {"spr_BestialTerrain",
       0,
       300,
       {{butte, TEAL, MOSS, 208, 110, .25, 172},
        {bare, EARTH, 0, 212, 96, .05, 134},
        {bush, MOSS, 0, 215, 11, 0, 52},
        {grass, MOSS, 0, 210, 0}}},
      {"spr_Greenhouse_Terrain",
       0,
       300,
       {{glass, STEEL, TEAL, 212, 0},
        {giantLeaf, LEAF, 0, 213, 96, .05, 128},
        {sunflower, SAND, LEAF, 214, 48, 0, 82},
        {canopy, LEAF, 0, 0, 34},
        {grass, LEAF, 0, 210, 0}}},
      {"spr_Hive_Terrain",
       0,
       300,
       {{comb, SAND, FIRE, 62, 124, .15, 92}, {comb, SAND, FIRE, 250, 110, 0, 118}, {tiles, SAND, 0, 210, 0}}},
      {"spr_Darkness_Field",
       0,
       300,
       {{bare, INK, 0, 212, 150, .1, 112}, {spikes, INK, 0, 215, 30, 0, 70}, {stones, INK, VIOLET, 210, 0}}},
      {"spr_Stormy_Field",
       0,
       300,
       {{cloud, STONE, 0, 40, 34, 0, 120}, {bare, STONE, 0, 212, 84, .1, 170}, {marsh, STONE, 0, 210, 0}}},
      {"spr_Holy_Field",
       0,
       300,
       {{rays, SAND, 0, 0, 220},
        {column, SAND, 0, 213, 150, .05, 134},
        {cloud, INK, 0, 214, 16, 0, 88},
        {tiles, SAND, 0, 210, 0}}},
      {"spr_Arid_Field",
       0,
       300,
       {{butte, FIRE, SAND, 208, 84, .25, 170}, {cactus, LEAF, 0, 214, 44, 0, 126}, {sand, SAND, 0, 210, 0}}},
      {"spr_Industrial_Field",
       0,
       300,
       {{tank, STEEL, TEAL, 212, 130, .1, 130}, {press, STEEL, FIRE, 214, 74, 0, 190}, {panels, STEEL, 0, 210, 0}}},
      {"spr_Swampy_Field",
       0,
       300,
       {{bare, MOSS, 0, 212, 120, .15, 136},
        {mushroom, VIOLET, SAND, 214, 26, 0, 96},
        {weed, MOSS, 0, 215, 24, 0, 38},
        {marsh, MOSS, 0, 210, 0}}},
  };
  return all;
}

Picture paintField(const Field& field) {
  Picture arena(places::width, places::height);
  int seed = 0;
  for (const Layer& layer : field.layers) paintLayer(arena, layer, shade(STEEL + 6), ++seed);
  // It unrolls to both sides alike.
  const Picture right = part(arena, places::middle, field.top, places::middle, field.tall);
  Picture whole(places::width, field.tall);
  copy(whole, right, places::middle, 0);
  copy(whole, right, 0, 0, true);
  return whole;
}

}  // namespace

const Sprite* fieldSprite(std::string_view name) {
  static const auto sprites = [] {
    std::map<std::string_view, Sprite> made;
    for (const Field& field : fields())
      made.emplace(field.name, Sprite(std::string(field.name), places::width, field.tall, 1, places::middle, 0,
                                      [&field](int) { return paintField(field); }));
    return made;
  }();
  const auto found = sprites.find(name);
  return found == sprites.end() ? nullptr : &found->second;
}

}  // namespace art
