// The drawing language of interface and scenery: shades of a material, and a few shapes lit from the top left.
#pragma once
#include <array>

#include "art/palette.h"

namespace art {

// The eight shades of a ramp, dark to light.
using Shades = std::array<Colour, 8>;
Shades shades(int ramp);
Shades hazed(int ramp, Colour haze, double share);  // as seen through so much air

// Shade t (0 to 7), with dithered borders between the bands.
inline Colour pick(const Shades& shades, double t, int x, int y, double soft = .4) {
  return shades[std::clamp(dither(t, x, y, soft), 0, 7)];
}
// A groove every `pitch` pixels: a dark line with a lit edge behind it.
constexpr double groove(int x, int pitch) {
  x = (x % pitch + pitch) % pitch;
  return x == 0 ? -1.3 : x == 1 ? .7 : 0;
}

// One coordinate on a soft curve through four points in a row: t leads from the second (0) to the third (1).
constexpr double onCurve(double a, double b, double c, double d, double t) {
  return b + t / 2 * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
}

// Lays a colour over a pixel; outside the picture nothing happens.
void put(Picture& picture, int x, int y, Colour colour);
void fill(Picture& picture, int x, int y, int width, int height, Colour colour);
void copy(Picture& onto, const Picture& from, int x, int y, bool mirrored = false);
Picture part(const Picture& whole, int x, int y, int width, int height);

// Calls colour(i, j) for every pixel of a box and puts what it gives.
template <class Painter>
void paint(Picture& picture, int x, int y, int width, int height, Painter colour) {
  for (int j = std::max(0, -y); j < height && y + j < picture.height; j++)
    for (int i = std::max(0, -x); i < width && x + i < picture.width; i++) put(picture, x + i, y + j, colour(i, j));
}

// A tapered limb between two round ends, lit between the shades `low` and `high`.
void limb(Picture& picture, double x0, double y0, double r0, double x1, double y1, double r1, const Shades& shades,
          double low = 2, double high = 6.4, double squash = 1);
void ball(Picture& picture, double x, double y, double rx, double ry, const Shades& shades, double low = 2,
          double high = 6.4);
// A polygon in one colour, its corners given as x, y pairs.
void polygon(Picture& picture, const std::vector<double>& corners, Colour colour);
// A lit box: bright top and left, dark right and foot.
void slab(Picture& picture, int x, int y, int width, int height, const Shades& shades, double t);
// Soft light in five dithered steps.
void glow(Picture& picture, double x, double y, double rx, double ry, Colour colour, double strength);
// The same where nothing lies beneath: a picture of light alone.
void radiance(Picture& picture, double x, double y, double radius, Colour colour, double strength);
// Does a point near the rim of a box face the light?
constexpr bool facesLight(int x, int y, int width, int height) {
  return std::min(x, y) <= std::min(width - 1 - x, height - 1 - y);
}
// The dark rim of one pixel, tinted by the colour it touches, that lifts things off the scene.
Picture outlined(const Picture& picture, double dark = .78);

}  // namespace art
