// A small picture in the making: solid things lie upon each other, and every pixel knows its material and how much
// light it catches. The colours come last, so a stripe or a label keeps the light and shade of the thing it is painted
// on.
#pragma once
#include <span>
#include <string_view>
#include <vector>

#include "art/drawings.h"
#include "art/palette.h"
#include "art/script/volume.h"

namespace art {

// Where a part of a picture stands: the point (x, y) of the part lies at (a x + b y + left, c x + d y + top).
struct Placement {
  float a = 1, b = 0, c = 0, d = 1, left = 0, top = 0;
  // A 24 x 24 picture within this one: its middle, its size (mirrored below 0), its turn in degrees.
  Placement inside(float x, float y, float size = 1, float turn = 0) const;
  Spot at(float x, float y) const { return {a * x + b * y + left, c * x + d * y + top}; }
};

int materialNamed(std::string_view name);  // -1 when there is none

// How a shape is laid on.
struct Coat {
  int material = -1;    // -1 keeps the colour that is there
  int tones = 0;        // so many tones lighter
  bool dye = false;     // no new thing, only new colour on the old one
  bool joined = false;  // has grown together with the thing beneath: no seam between them
};

class Relief {
 public:
  Relief(int width, int height) : width(width), height(height), grains(std::size_t(width) * height) {}
  void add(const Volume& volume, const Coat& coat, const Placement& place);
  void add(std::span<const Spot> pixels, const Coat& coat, const Placement& place);
  void line(std::span<const Spot> corners, const Coat& coat, const Placement& place);  // one pixel wide
  void sign(const Drawing& sign, Spot corner, const Coat& coat, const Placement& place);

  // Everything in its colours, with a dark outline around it.
  Picture picture() const;

 private:
  struct Grain {
    int material = -1;
    float light = 0;  // a fifth for every tone; the seams between things lie at 0
  };
  int width, height;
  std::vector<Grain> grains;

  Grain* at(int x, int y) { return x >= 0 && y >= 0 && x < width && y < height ? &grains[x + y * width] : nullptr; }
  const Grain* at(int x, int y) const { return const_cast<Relief*>(this)->at(x, y); }
  void coat(Grain& grain, const Coat& coat, float light);
  void dot(int x, int y, const Coat& coat, std::vector<char>& covered);
  void seam(const std::vector<char>& covered);
};

}  // namespace art
