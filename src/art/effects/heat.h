// All that burns, glows, flows or smokes is a field of heat, cut into five hard colours from the white middle to the
// cold rim.
#pragma once
#include <algorithm>
#include <array>
#include <cmath>
#include <string_view>
#include <vector>

#include "art/palette.h"
#include "art/script/volume.h"

namespace art {

using HeatColours = std::array<Colour, 5>;              // hot to cold
const HeatColours* heatColours(std::string_view name);  // nullptr when there are none of that name

class Heat {
 public:
  Heat(int width, int height) : width(width), height(height), cells(std::size_t(width) * height) {}

  // Heats the pixels of a region to glow(x, y), which is 1 in the middle of a flame and 0 outside; never cools any.
  template <class Glow>
  void fill(Volume::Extent region, Glow glow) {
    const int right = std::min(width, int(region.right) + 1), bottom = std::min(height, int(region.bottom) + 1);
    for (int y = std::max(0, int(region.top)); y < bottom; y++)
      for (int x = std::max(0, int(region.left)); x < right; x++) {
        float& cell = cells[x + std::size_t(y) * width];
        cell = std::max(cell, float(glow(x + .5f, y + .5f)));
      }
  }
  template <class Glow>
  void fill(Glow glow) {
    fill({0, 0, float(width), float(height)}, glow);
  }
  void stroke(Spot from, Spot to, float thick, float hot);

  void pour(Picture& onto, const HeatColours& colours, float opacity) const;

 private:
  int width, height;
  std::vector<float> cells;
};

// Noise that comes back to itself after `period` cells of x: for flames that never end.
float endlessNoise(float x, float y, int period, int seed);

}  // namespace art
