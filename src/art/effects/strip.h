// The strips of data/art/effects.txt: what they are called, how large and long they are, and the layers they are
// painted from.
#pragma once
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "art/effects/heat.h"
#include "art/script/script.h"

namespace art {

struct Strip;
class Painter;

struct Layer {
  // One kind of glow, or solid things when there is a script.
  using Glow = void (Painter::*)();
  Glow glow = nullptr;
  const HeatColours* colours = nullptr;
  std::shared_ptr<const Script> thing;

  // Every setting is a letter and a number; lengths are pixels, turns degrees (0 to the right, -90 up), times run from
  // 0 to 1 over the strip.
  float count = 1, reach = 0, size = 0;
  float begin = 0, end = 1, late = 0, rounds = 0;
  float way = 0, fan = 360, scatter = 0, hollow = 0, row = 0;
  float x = 0, y = 0, from = 0, fall = 0, curl = 0, circles = 0, spin = 0, turn = 0, wave = 0;
  float flat = 1, fray = -1, inwards = 0, opacity = 1;
};

enum class Hold {
  middle,
  foot,
  left,
  leftFoot,
  corner
};  // the point of the picture that stands at an instance's place

struct Strip {
  int width = 0, height = 0, frames = 0;
  Hold hold = Hold::middle;
  bool loops = false;
  int seed = 0;  // no two strips scatter alike
  std::vector<Layer> layers;

  Spot origin() const;
};

const std::map<std::string, Strip, std::less<>>& effectStrips();

}  // namespace art
