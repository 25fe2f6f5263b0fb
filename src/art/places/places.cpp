#include <map>

#include "art/art.h"
#include "art/places/scenery.h"

namespace art {
namespace places {
namespace {

constexpr int seedOf(const Place& place) { return 7 * place.number + place.sky.zenith; }

// The shadow of a thing that stands before the fighters' line.
void shadow(Picture& picture, int x, int y) {
  constexpr int rx = 34, ry = 5;
  for (int j = -ry; j <= ry; j++)
    for (int i = -rx; i <= rx; i++)
      if (i * i * ry * ry + j * j * rx * rx < rx * rx * ry * ry)
        put(picture, x + i + 10, y + j, withAlpha(shade(INK + 1), 80));
}

}  // namespace

void paintLayer(Picture& picture, const Layer& layer, Colour horizon, int seed, int frame) {
  const Shades main = hazed(layer.main, horizon, layer.haze);
  const Shades second = hazed(layer.second ? layer.second : layer.main, horizon, layer.haze);
  const auto paintAt = [&](double x, double size, int itsSeed) {
    layer.paint({picture, x, double(layer.foot), size, main, second, itsSeed, frame});
  };
  if (layer.spread <= 0) {
    if (layer.spread < 0 && layer.foot > floorLine && frame == 0) shadow(picture, -layer.spread, layer.foot);
    return paintAt(layer.spread ? -layer.spread : middle, layer.size, seed);
  }
  // Every other one is painted first, so that neighbours overlap in turns.
  for (int odd = 1; odd >= 0; odd--)
    for (int i = odd; (i - .5) * layer.spread < width + layer.spread; i += 2) {
      const double x = (i - .4 + .7 * speck(i, seed)) * layer.spread, side = std::fabs(x - middle) / middle;
      paintAt(x, layer.size * (.58 + .46 * side) * (.85 + .3 * speck(i, seed, 1)), seed + i * 31);
    }
}

namespace {

void paintSky(Picture& picture, const Sky& colours) {
  Shades sky;
  for (int i = 0; i < 8; i++)
    sky[i] = i < 4 ? mix(shade(colours.zenith), shade(colours.middle), i / 4.)
                   : mix(shade(colours.middle), shade(colours.horizon), (i - 4) / 3.);
  for (int y = 0; y < height; y++)
    for (int x = 0; x < width; x++) picture.at(x, y) = pick(sky, y / 27., x, y, .8);
}

bool drifts(const Layer& layer) { return layer.paint == cloud || layer.paint == cloudSea; }

// They drift past for ever: what leaves on one side comes in on the other.
constexpr int cloudsWidth = 2 * width;
void paintClouds(Picture& picture, const Layer& layer, Colour horizon, int seed) {
  const Shades tone = hazed(layer.main, horizon, layer.haze);
  const int count = cloudsWidth / layer.spread;
  for (int i = 0; i < count; i++)
    for (const int round : {-cloudsWidth, 0, cloudsWidth})
      layer.paint({picture, (i + .7 * speck(i, seed)) * cloudsWidth / count + round, double(layer.foot),
                   layer.size * (.6 + .5 * speck(i, seed, 1)), tone, tone, seed + i * 31});
}

}  // namespace

Picture paintPlace(const Place& place, Part part) {
  Picture picture(part == Part::clouds ? cloudsWidth : width, height);
  if (part == Part::whole || part == Part::sky) paintSky(picture, place.sky);
  const auto clouds = std::ranges::find_if(place.layers, drifts);
  int seed = seedOf(place);
  for (auto layer = place.layers.begin(); layer != place.layers.end(); ++layer) {
    seed += 17;
    // Behind the clouds the land is painted once more: its lamps light the sky, and its lakes mirror it.
    const bool its = part == Part::sky      ? layer != clouds
                     : part == Part::clouds ? layer == clouds
                                            : part == Part::whole || layer > clouds;
    if (!its) continue;
    if (part == Part::clouds && layer->spread > 0)
      paintClouds(picture, *layer, shade(place.sky.horizon), seed);
    else
      paintLayer(picture, *layer, shade(place.sky.horizon), seed);
  }
  return picture;
}

namespace {

const Place* find(int number) {
  for (const auto* group : {&battlePlaces(), &mainRooms(), &otherPlaces()})
    for (const Place& place : *group)
      if (place.number == number) return &place;
  return nullptr;
}

bool moves(const Place& place, Part part) { return !place.life.empty() && (part == Part::whole || part == Part::land); }

// The frames of a place differ only in what moves, so they all begin with the same still picture.
Picture paintFrame(const Place& place, Part part, int frame) {
  if (!moves(place, part)) return paintPlace(place, part);
  static std::map<std::pair<int, Part>, Picture> still;
  const std::pair key(place.number, part);
  if (!still.contains(key)) {
    still.clear();  // one is enough: frames of two places are hardly ever painted in turns
    still[key] = paintPlace(place, part);
  }
  Picture picture = still[key];
  int seed = seedOf(place);
  for (const Layer& layer : place.life) paintLayer(picture, layer, shade(place.sky.horizon), seed += 17, frame);
  return picture;
}

}  // namespace
}  // namespace places

bool hasClouds(int number) {
  const places::Place* place = places::find(number);
  return place && std::ranges::any_of(place->layers, places::drifts);
}

const Sprite& background(int number, Part part) {
  using Key = std::pair<int, Part>;
  static std::map<Key, Sprite> all;
  static std::vector<Key> recent;
  const places::Place* place = places::find(number);
  if (!place) return sprite("bg_Menu");
  const Key key(number, part);
  Sprite& sprite = all[key];
  if (sprite.width == 0)
    sprite = Sprite(std::string(place->name), part == Part::clouds ? places::cloudsWidth : places::width,
                    places::height, places::moves(*place, part) ? places::frames : 1, 0, 0,
                    [place, part](int frame) { return places::paintFrame(*place, part, frame); });
  // Large pictures: only the places seen last stay painted.
  constexpr std::size_t kept = 6;
  if (recent.empty() || recent.back() != key) {
    std::erase(recent, key);
    recent.push_back(key);
    if (recent.size() > kept) {
      all[recent.front()].forget();
      recent.erase(recent.begin());
    }
  }
  return sprite;
}

}  // namespace art
