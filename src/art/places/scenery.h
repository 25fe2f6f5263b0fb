// Places are painted from recipes: three colours of sky, then layers from back to front. A layer names what is painted,
// its colours, the line it stands on, its size, how much air lies over it, and how often it is repeated.
#pragma once
#include <string_view>
#include <vector>

#include "art/art.h"
#include "art/shapes.h"

namespace art::places {

constexpr int width = 538, height = 300;
constexpr int middle = width / 2;
constexpr int floorLine = 224;  // the line on which everybody stands

// Where one thing is painted.
struct Site {
  Picture& picture;
  double x, foot, size;
  Shades main, second;
  int seed;
  int frame = 0;  // of `frames`, for what moves
};
using Paint = void(const Site& at);
constexpr int frames = 4;

enum Spread {
  once = 0,  // in the middle, or over the whole width; a negative value stands at that x; a positive one is the pitch
};
struct Layer {
  Paint* paint;
  int main, second;  // ramps; the second may be 0 for the same as the first
  int foot, size;
  double haze = 0;
  int spread = once;
};

struct Sky {
  int zenith, middle, horizon;  // colours, written as ramp + shade
};
struct Place {
  int number;
  std::string_view name;
  Sky sky;
  std::vector<Layer> layers;
  std::vector<Layer> life;  // what moves: painted over the finished picture, frame by frame
};

const std::vector<Place>& battlePlaces();
const std::vector<Place>& mainRooms();
const std::vector<Place>& otherPlaces();

Picture paintPlace(const Place& place, Part part = Part::whole);
void paintLayer(Picture& picture, const Layer& layer, Colour horizon, int seed, int frame = 0);

// ---- what grows
void leaves(Picture& picture, double x, double y, double rx, double ry, const Shades& tone, double low, double high,
            int seed);
Paint tree, acacia, pine, palm, bare, bush, cactus, weed, coral, canopy, bamboo, giantLeaf, sunflower;

// ---- stone
Paint crag, butte, boulder, volcano, spikes, crystal, cliffs;

// ---- what was built
Paint house, tower, ruin, column, arch, tank, cubeTree, cubes, bricks, lab, timber, ropes, lamp, fence, windmill, boot;
Paint stoneLantern, temple, press, rails;

// ---- what makes a room a home, and what is put up in it
Paint lights, curtains, shelves, lodgingFloor;
Paint mushroom, log, vine, flower, gearFlower, starFlowers, strawberry, aerolite, fallenStar, pebbles, icePlate,
    meatField;
Paint statue;  // of the creature whose number is its seed

// ---- rooms from within, and places that are one thing as a whole
Paint lodging, gym, hall, arena, towerHall, neonStreet, roofs, net;

// ---- air, water and light
Paint sun, moon, stars, planet, cloud, cloudSea, rays, mist, bubbles, sea, lake, waterfall, hills, fromAbove;

// ---- the ground, from `foot` down to the viewer
Paint grass, sand, snow, stones, tiles, planks, marsh, panels, carpet, ice, polish;

// ---- what moves
Paint shimmer;   // light on water, wherever the water's colours are seen
Paint falling;   // a waterfall
Paint twinkle;   // stars and far windows
Paint smoke;     // puffs rising from a point
Paint drifting;  // snow, petals, leaves: they fall and sway
Paint rising;    // bubbles, sparks and glow-worms
Paint pulse;     // a light that breathes

}  // namespace art::places
