// Places are painted from recipes: three colours of sky, then layers from back to front. A layer names what is painted,
// its colours, the line it stands on, its size, how much air lies over it, and how often it is repeated.
#pragma once
#include <string_view>
#include <vector>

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
using Painter = void (*)(const Site& at);
constexpr int frames = 4;

enum Spread {
  once = 0,  // in the middle, or over the whole width; a negative value stands at that x; a positive one is the pitch
};
struct Layer {
  Painter paint;
  int main, second;  // ramps; the second may be 0 for the same as the first
  int foot, size;
  double haze = 0;
  int spread = once;
};

struct Place {
  int number;
  std::string_view name;
  int zenith, middle, horizon;  // colours of the sky, written as ramp + shade
  std::vector<Layer> layers;
  std::vector<Layer> life;  // what moves: painted over the finished picture, frame by frame
};

const std::vector<Place>& battlePlaces();
const std::vector<Place>& mainRooms();
const std::vector<Place>& townsAndScreens();

Picture paintPlace(const Place& place);
void paintLayer(Picture& picture, const Layer& layer, Colour horizon, int seed, int frame = 0);

// ---- what grows
void leaves(Picture& picture, double x, double y, double rx, double ry, const Shades& tone, double low, double high,
            int seed);
void tree(const Site&at), acacia(const Site&at), pine(const Site&at), palm(const Site&at), bare(const Site&at);
void bush(const Site&at), cactus(const Site&at), weed(const Site&at), coral(const Site&at), canopy(const Site&at);
void bamboo(const Site&at), mushroom(const Site&at), giantLeaf(const Site&at), sunflower(const Site&at);

// ---- stone
void crag(const Site&at), butte(const Site&at), boulder(const Site&at), volcano(const Site&at);
void spikes(const Site&at), crystal(const Site&at), cliffs(const Site&at);

// ---- what was built
void house(const Site&at), tower(const Site&at), column(const Site&at), arch(const Site&at), tank(const Site&at);
void cubeTree(const Site&at), cubes(const Site&at), bricks(const Site&at), lab(const Site&at), timber(const Site&at);
void ropes(const Site&at), lamp(const Site&at), fence(const Site&at), windmill(const Site&at), boot(const Site&at);
void stoneLantern(const Site&at), temple(const Site&at), press(const Site&at), rails(const Site&at);

// ---- rooms from within
void lodging(const Site&at), gym(const Site&at), hall(const Site&at), arena(const Site&at), towerHall(const Site&at);
void neonStreet(const Site&at), roofs(const Site&at), net(const Site&at);

// ---- air, water and light
void sun(const Site&at), moon(const Site&at), stars(const Site&at), planet(const Site&at), cloud(const Site&at);
void cloudSea(const Site&at), rays(const Site&at), mist(const Site&at), bubbles(const Site&at), sea(const Site&at);
void lake(const Site&at), waterfall(const Site&at), hills(const Site&at), fromAbove(const Site&at);

// ---- the ground, from `foot` down to the viewer
void grass(const Site&at), sand(const Site&at), snow(const Site&at), stones(const Site&at), tiles(const Site&at);
void planks(const Site&at), marsh(const Site&at), panels(const Site&at), carpet(const Site&at), ice(const Site&at);

// ---- what moves
void shimmer(const Site& at);   // light on water, wherever the water's colours are seen
void twinkle(const Site& at);   // stars and far windows
void smoke(const Site& at);     // puffs rising from a point
void drifting(const Site& at);  // snow, petals, leaves: they fall and sway
void rising(const Site& at);    // bubbles, sparks and glow-worms
void pulse(const Site& at);     // a light that breathes

}  // namespace art::places
