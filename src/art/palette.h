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

constexpr int wholeBelow(double t) {  // floor, without the library call: pictures ask for it a million times
  const int whole = int(t);
  return whole - (t < whole);
}

// t rounded to a whole step: flat bands whose borders are dithered over the share `soft` of a step.
constexpr int dither(double t, int x, int y, double soft = .4) {
  constexpr int order[16] = {0, 8, 2, 10, 12, 4, 14, 6, 3, 11, 1, 9, 15, 7, 13, 5};
  const int whole = wholeBelow(t);
  const double share = soft > 0 ? (t - whole - .5) / soft + .5 : double(t - whole > .5);
  return whole + (share > (order[(y & 3) * 4 + (x & 3)] + .5) / 16);
}

// Steady noise, 0 to 1: the same place gives the same value.
constexpr double speck(int x, int y = 0, int seed = 0) {
  std::uint32_t h = std::uint32_t(x) * 0x9E3779B1u ^ std::uint32_t(y) * 0x85EBCA77u ^ std::uint32_t(seed) * 0xC2B2AE3Du;
  h = (h ^ h >> 15) * 0x2C1B3C6Du;
  h = (h ^ h >> 12) * 0x297A2D39u;
  return double((h ^ h >> 15) & 0xFFFFFF) / 0x1000000;
}
constexpr double noise(double x, double y = 0, int seed = 0) {
  const int column = wholeBelow(x), row = wholeBelow(y);
  double u = x - column, v = y - row;
  u = u * u * (3 - 2 * u), v = v * v * (3 - 2 * v);
  const double a = speck(column, row, seed), b = speck(column + 1, row, seed);
  const double c = speck(column, row + 1, seed), d = speck(column + 1, row + 1, seed);
  return a + (b - a) * u + (c - a) * v + (a - b - c + d) * u * v;
}
constexpr double clouds(double x, double y = 0, int seed = 0) {  // three layers of noise
  return (noise(x, y, seed) * 4 + noise(x * 2, y * 2, seed + 1) * 2 + noise(x * 4, y * 4, seed + 2)) / 7;
}

}  // namespace art
