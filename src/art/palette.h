// The colours of the game, and how they meet: ramps, mixing, dithered borders, steady noise.
#pragma once
#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>

#include "engine/picture.h"

namespace art {

// Twelve ramps of eight shades, dark to light. A colour is written as ramp + shade, such as LEAF + 4.
// Shadows lean to blue violet and lights to yellow, so any two ramps sit well side by side.
enum Ramp {
  INK = 0,
  STONE = 8,
  EARTH = 16,
  SAND = 24,
  FIRE = 32,
  ROSE = 40,
  VIOLET = 48,
  BLUE = 56,
  TEAL = 64,
  LEAF = 72,
  MOSS = 80,
  STEEL = 88
};

Colour shade(int index);  // opaque

constexpr int red(Colour c) { return c >> 16 & 255; }
constexpr int green(Colour c) { return c >> 8 & 255; }
constexpr int blue(Colour c) { return c & 255; }
constexpr int alpha(Colour c) { return c >> 24; }
constexpr Colour rgb(int r, int g, int b, int a = 255) {
  return Colour(a) << 24 | Colour(r) << 16 | Colour(g) << 8 | Colour(b);
}
constexpr Colour withAlpha(Colour c, int a) { return (c & 0xffffff) | Colour(a) << 24; }
Colour mix(Colour a, Colour b, double share);  // keeps the alpha of a

// Colour by lightness 0..1, strength and hue, as the eye measures them.
struct Lch {
  double lightness, chroma, hue;
};
Colour fromLch(Lch colour);
Lch toLch(Colour colour);

// The tones of one material, made from its base colour: shadows drift to violet, lights to yellow.
struct Tones {
  Colour line;                 // the tinted outline
  std::array<Colour, 5> tone;  // deep shade, shade, body, light, gleam
};
Tones tones(Colour base, double contrast = 1);

// t rounded to a whole step: flat bands whose borders are dithered over the share `soft` of a step.
int dither(double t, int x, int y, double soft = .4);

// Steady noise, 0 to 1: the same place gives the same value.
double speck(int x, int y = 0, int seed = 0);
double noise(double x, double y = 0, int seed = 0);
double clouds(double x, double y = 0, int seed = 0);  // three layers of noise

}  // namespace art
