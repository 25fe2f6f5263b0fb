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

Picture paintPlace(const Place& place) {
  Picture picture(width, height);
  Shades sky;
  for (int i = 0; i < 8; i++)
    sky[i] = i < 4 ? mix(shade(place.sky.zenith), shade(place.sky.middle), i / 4.)
                   : mix(shade(place.sky.middle), shade(place.sky.horizon), (i - 4) / 3.);
  for (int y = 0; y < height; y++)
    for (int x = 0; x < width; x++) picture.at(x, y) = pick(sky, y / 27., x, y, .8);
  int seed = seedOf(place);
  for (const Layer& layer : place.layers) paintLayer(picture, layer, shade(place.sky.horizon), seed += 17);
  return picture;
}

namespace {

const Place* find(int number) {
  for (const auto* group : {&battlePlaces(), &mainRooms(), &otherPlaces()})
    for (const Place& place : *group)
      if (place.number == number) return &place;
  return nullptr;
}

// The frames of a place differ only in what moves, so they all begin with the same still picture.
Picture paintFrame(const Place& place, int frame) {
  static std::map<int, Picture> still;
  if (!still.contains(place.number)) {
    still.clear();  // one is enough: frames of two places are hardly ever painted in turns
    still[place.number] = paintPlace(place);
  }
  Picture picture = still[place.number];
  int seed = seedOf(place);
  for (const Layer& layer : place.life) paintLayer(picture, layer, shade(place.sky.horizon), seed += 17, frame);
  return picture;
}

}  // namespace
}  // namespace places

const Sprite& background(int number) {
  static std::map<int, Sprite> all;
  static std::vector<int> recent;
  const places::Place* place = places::find(number);
  if (!place) return sprite("bg_Menu");
  Sprite& sprite = all[number];
  if (sprite.width == 0)
    sprite = Sprite(std::string(place->name), places::width, places::height, place->life.empty() ? 1 : places::frames,
                    0, 0, [place](int frame) { return places::paintFrame(*place, frame); });
  // Large pictures: only the places seen last stay painted.
  constexpr std::size_t kept = 4;
  if (recent.empty() || recent.back() != number) {
    std::erase(recent, number);
    recent.push_back(number);
    if (recent.size() > kept) {
      all[recent.front()].forget();
      recent.erase(recent.begin());
    }
  }
  return sprite;
}

}  // namespace art
