// Trees, bushes and weeds.
#include <numbers>

#include "art/places/scenery.h"

namespace art::places {
namespace {

constexpr double upwards = -std::numbers::pi / 2;

struct Puff {  // one ball of leaves, as shares of the tree
  double x, y, wide, shade;
};

void branch(Picture& picture, double x, double y, double angle, double length, double thick, const Shades& tone,
            int depth, int seed) {
  const double endX = x + std::cos(angle) * length, endY = y + std::sin(angle) * length;
  limb(picture, x, y, thick, endX, endY, thick * .7, tone, 1.5, 6);
  if (depth == 0) return;
  for (int i = 0; i < 3; i++) {
    if (i == 2 && speck(seed, i) > .5) continue;
    const double turn = (i - 1 + (i == 1 ? 0 : .1)) * .62 + (speck(seed, depth, i) - .5) * .6;
    branch(picture, endX, endY, angle + turn, length * (.62 + .2 * speck(seed, i, 5)), thick * .68, tone, depth - 1,
           seed * 3 + i + 1);
  }
}

}  // namespace

void leaves(Picture& picture, double cx, double cy, double rx, double ry, const Shades& tone, double low, double high,
            int seed) {
  const int right = std::min(picture.width - 1, int(cx + rx)), bottom = std::min(picture.height - 1, int(cy + ry));
  for (int y = std::max(0, int(cy - ry)); y <= bottom; y++)
    for (int x = std::max(0, int(cx - rx)); x <= right; x++) {
      const double dx = (x - cx) / rx, dy = (y - cy) / ry, far = dx * dx + dy * dy;
      if (far > 1 || far > 1 - .4 * noise(x * .4, y * .4, seed)) continue;
      const double light = .5 - dx * .32 - dy * .42 + (noise(x * .33, y * .45, seed + 1) - .5) * .5;
      put(picture, x, y, pick(tone, low + (high - low) * light, x, y, .15));
    }
}

void tree(const Site& at) {
  const double h = at.size, wide = h * .36, top = at.x + (speck(at.seed) - .5) * h * .1;
  limb(at.picture, at.x, at.foot, h * .06 + 1, top, at.foot - h * .6, h * .03 + 1, at.second, 1.2, 4.5);
  constexpr Puff crown[] = {{.55, -.50, .50, 2.0}, {-.6, -.48, .5, 2.4}, {.25, -.66, .62, 2.4},
                            {-.35, -.68, .6, 2.8}, {.05, -.84, .5, 3.0}, {-.05, -.55, .55, 2.5}};
  for (const Puff& puff : crown)
    leaves(at.picture, top + puff.x * wide, at.foot + puff.y * h, wide * puff.wide + 2, wide * puff.wide * .85 + 2,
           at.main, puff.shade - 1.2, puff.shade + 3.2, at.seed + int(puff.x * 99));
}

void acacia(const Site& at) {
  const double h = at.size, top = at.x + h * .12;
  limb(at.picture, at.x, at.foot, h * .04 + 1, top, at.foot - h * .5, h * .025 + 1, at.second, 1, 4);
  for (const double side : {-.42, .38, 0.})
    limb(at.picture, top, at.foot - h * .5, h * .02 + .8, top + side * h, at.foot - h * .8, .8, at.second, 1, 4);
  constexpr Puff crown[] = {{-.42, -.78, .3, 0}, {.42, -.80, .32, 0}, {0, -.88, .42, 0}};
  for (const Puff& puff : crown)
    leaves(at.picture, top + puff.x * h, at.foot + puff.y * h, puff.wide * h, puff.wide * h * .33, at.main, 1, 6,
           at.seed + int(puff.x * 99));
}

void pine(const Site& at) {  // the second ramp is what lies on its branches
  const double h = at.size;
  fill(at.picture, int(at.x - h * .03), int(at.foot - h * .2), int(h * .06) + 2, int(h * .2), at.second[2]);
  for (int y = int(at.foot - h); y < at.foot - h * .12; y++) {
    const double down = (y - at.foot + h) / (h * .88), tier = std::fmod(down * 5, 1.);
    const double wide = h * .27 * (down * .62 + tier * .38) * (.35 + down * .65) + 1;
    for (int x = int(at.x - wide); x <= at.x + wide; x++) {
      const double across = (x - at.x) / wide;
      const double t = 4.1 - across * 1.5 - tier * 1.6 + (noise(x * .5, y * .35, at.seed) - .5) * 1.8;
      const bool covered = tier < .42 - across * .25 + (speck(x, 0, at.seed) - .5) * .25;
      put(at.picture, x, y, pick(covered ? at.second : at.main, covered ? t + 2 : t, x, y, .15));
    }
  }
}

void palm(const Site& at) {
  const double h = at.size, bend = h * .22 * (speck(at.seed) < .5 ? -1 : 1);
  double topX = at.x, topY = at.foot;
  constexpr int rings = 14;
  for (int i = 0; i <= rings; i++) {
    const double up = double(i) / rings, thick = h * .022 + 1.4 - up;
    const double x = at.x + bend * up * up, y = at.foot - h * .78 * up;
    limb(at.picture, topX, topY, thick, x, y, thick, at.second, i % 2 ? 2 : 3, 5.6);
    topX = x, topY = y;
  }
  for (int frond = 0; frond < 9; frond++) {
    const double angle = -3.35 + frond * .44 + speck(frond, 1, at.seed) * .15;
    const double length = h * (.34 + .08 * speck(frond, 2, at.seed)), across = std::cos(angle);
    double lastX = topX, lastY = topY;
    for (double out = .06; out <= 1; out += .06) {
      const double x = topX + across * length * out;
      const double y = topY + std::sin(angle) * length * out * .75 + length * .75 * out * out;
      const double hanging = (1 - out) * h * .09 + 1;
      for (int j = 0; j < hanging; j++) {
        const double t = 5.6 - j * 3 / hanging - (frond % 2) * .8 + (across < 0 ? .5 : -.5);
        put(at.picture, int(x), int(y) + j, pick(at.main, t, int(x), int(y) + j, .15));
      }
      limb(at.picture, lastX, lastY, .9, x, y, .7, at.main, 4, 6.6);
      lastX = x, lastY = y;
    }
  }
}

void bare(const Site& at) {  // no leaves left
  branch(at.picture, at.x, at.foot, upwards + (speck(at.seed) - .5) * .3, at.size * .36, at.size * .05 + .8, at.main, 4,
         at.seed);
}

void coral(const Site& at) {
  if (speck(at.seed) < .6) {
    branch(at.picture, at.x, at.foot, upwards, at.size * .3, at.size * .07 + 1,
           speck(at.seed, 1) < .5 ? at.main : at.second, 3, at.seed);
    return;
  }
  for (int i = 0; i < 4; i++) {
    const double r = at.size * (.12 + .1 * speck(i, at.seed));
    ball(at.picture, at.x + (i - 1.5) * at.size * .18, at.foot - r * .7, r, r * .9, i % 2 ? at.main : at.second, 1.5,
         6.2);
  }
}

void weed(const Site& at) {
  for (int blade = 0; blade < 5; blade++)
    for (int j = 0; j < at.size * (.5 + .5 * speck(blade, at.seed)); j++) {
      const double up = j / at.size, wide = 1 + at.size * .025 * (1 - up);
      const double sway = std::sin(up * 5 + blade + at.seed) * at.size * .07 * (up + .3);
      const int x = int(at.x + (blade - 2) * (3 + at.size * .05) + sway);
      for (int i = 0; i <= wide; i++) {
        const double t = 1.8 + up * 3.4 + (i ? 0 : 1) + (blade % 2) * .6;
        put(at.picture, x + i, int(at.foot) - j, pick(at.main, t, x + i, j, .2));
      }
    }
}

void bush(const Site& at) {
  for (int i = 0; i < 4; i++)
    leaves(at.picture, at.x + (i - 1.5) * at.size * .55, at.foot - at.size * (i % 3 ? .5 : .34), at.size * .55,
           at.size * .52, at.main, 1, 6, at.seed + i);
}

void cactus(const Site& at) {
  const double thick = at.size * .085 + 1, top = at.foot - at.size;
  for (const int side : {-1, 1}) {
    const double y = at.foot - at.size * (side < 0 ? .4 : .55), x = at.x + side * at.size * .26;
    limb(at.picture, at.x, y, thick * .7, x, y, thick * .7, at.main, 1.6, 5);
    limb(at.picture, x, y, thick * .7, x, y - at.size * .26, thick * .6, at.main, 1.8, 5.8);
  }
  limb(at.picture, at.x, at.foot - thick, thick, at.x, top + thick, thick * .85, at.main, 1.6, 6);
  for (int y = int(top + thick); y < at.foot - 2; y += 3) {
    put(at.picture, int(at.x) - 1, y, at.main[6]);
    put(at.picture, int(at.x + thick * .5), y + 1, at.main[2]);
  }
  ball(at.picture, at.x, top, 2, 1.6, at.second, 4, 6.5);
}

// Leaves and creepers hang into the picture, most of them at the sides.
void canopy(const Site& at) {
  for (int i = 0; i < 30; i++) {
    const double x = i * 19. + 8 * speck(i, at.seed), side = std::fabs(x - middle) / middle;
    const double y = side * side * at.size - 6 + 10 * speck(i, at.seed, 1);
    const int creeper = i % 2 ? int((20 + 70 * speck(i, at.seed, 2)) * (.3 + side)) : 0;
    for (int j = 0; j < creeper; j++) {
      const int along = int(x + 2 * std::sin(j * .12 + i));
      put(at.picture, along, int(y) + j, at.main[1]);
      if (j % 5 == 0) ball(at.picture, along + (j % 2 ? 2 : -2), y + j, 2, 1.4, at.main, 1.5, 4.5);
    }
    leaves(at.picture, x, y, 24, 15, at.main, i % 3 * .4, 3.6 + i % 3 * .5, at.seed + i);
  }
}

void bamboo(const Site& at) {  // taller than the picture
  const double lean = (speck(at.seed) - .5) * .16, thick = at.size * .011 + .8;
  const int joint = int(at.size * .11) + 5;
  for (int up = 0; up < at.size * 1.6 && up < at.foot; up++) {
    const int x = int(at.x + lean * up), y = int(at.foot) - up, knot = up % joint;
    for (int i = 0; i <= 2 * thick; i++) {
      const double t = 5.4 - i * 3.6 / (2 * thick + 1) - (knot == 0) * 2 + (knot == 1) * 1.2;
      put(at.picture, x + i, y, pick(at.main, t, x + i, y, .2));
    }
  }
  for (int up = joint * 4; up < at.size * 1.6 && up < at.foot; up += joint) {
    if (speck(up, 1, at.seed) < .45) continue;
    const double x = at.x + lean * up + thick, y = at.foot - up;
    const int side = speck(up, 2, at.seed) < .5 ? 1 : -1;
    for (int leaf = 0; leaf < 5; leaf++) {
      const double out = 6 + leaf * at.size * .02, drop = leaf * 3 - 5;
      limb(at.picture, x + side * out * .5, y + drop * .4, 1.5, x + side * (out + 7), y + drop + 5, .4, at.second, 2.4,
           6.4);
    }
  }
}

// A jungle leaf as tall as a house, with its ribs.
void giantLeaf(const Site& at) {
  const int side = speck(at.seed) < .5 ? -1 : 1;
  const double length = at.size, bow = length * .5;
  for (double out = 0; out < 1; out += .5 / length) {
    const double x = at.x + side * bow * out * out, y = at.foot - length * (out - .32 * out * out * out);
    const double wide = length * .24 * std::sin(std::min(1., out * 1.02) * 3.1) * (out < .25 ? out * 4 : 1);
    for (int i = -int(wide); i <= wide; i++) {
      const double across = wide > 0 ? i / wide : 0;
      const bool rib = std::fmod(out * 11 + std::fabs(across) * .8, 1.) < .14;
      const double t = (i < 0 ? 4.4 : 3.1) - rib * 1 + (std::abs(i) < 1) * 2 - std::fabs(across) * .6 + out * .5;
      put(at.picture, int(x) + i, int(y - std::fabs(across) * wide * .35), pick(at.main, t, int(x) + i, int(y), .2));
    }
  }
}

void sunflower(const Site& at) {
  const double top = at.foot - at.size * (.8 + .2 * speck(at.seed)), r = at.size * .17 + 1;
  limb(at.picture, at.x, at.foot, 1, at.x + 1, top, .8, at.second, 2.4, 5);
  for (const int side : {-1, 1})
    limb(at.picture, at.x, at.foot - at.size * .35, 1.2, at.x + side * r * 1.3, at.foot - at.size * .5, .5, at.second,
         3, 6);
  ball(at.picture, at.x, top, r, r, at.main, 3.6, 6.6);
  ball(at.picture, at.x, top, r * .5, r * .5, shades(EARTH), 1.4, 3.4);
}

}  // namespace art::places
