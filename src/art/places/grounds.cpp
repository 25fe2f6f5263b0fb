// The ground, from its far edge down to the viewer. It is a plane in perspective: `across` and `away` are measured on
// it, `near` is its scale at a row of the picture.
#include "art/places/scenery.h"

namespace art::places {
namespace {

double nearness(const Site& at, int y) { return (y - at.foot + 14) / 100; }
double distance(double near) { return 120 / near; }

// The light is strongest where the fighters stand.
double pool(int x, int y) {
  const double dx = (x - middle) / 300., dy = (y - floorLine - 6) / 46., far = dx * dx + dy * dy;
  return far < 1 ? 1 - std::sqrt(far) : 0;
}

// Shades the plane by shade(across, away, near). Detail fades where its lines would crowd.
template <class Shade>
void plane(const Site& at, Shade shadeAt) {
  for (int y = int(at.foot); y < at.picture.height; y++) {
    const double near = nearness(at, y);
    for (int x = 0; x < width; x++) {
      const double crowding = 4400 * near * near / (std::abs(x - middle) + 1) - .7;
      const double detail = std::clamp(std::min(near * 6 - .75, crowding), .1, 1.);
      double t = 4.2 + (shadeAt((x - middle) / near, distance(near), near) - 4.2) * detail;
      t += pool(x, y) * .8 - std::max(0., near - .6) * 1.6 + (y < at.foot + 1 ? .8 : 0);
      put(at.picture, x, y, pick(at.main, t, x, y, .35));
    }
  }
}

// Whether a border between cells runs between this pixel and the one to its right or below it: lines stay unbroken at
// any slope.
bool borderAcross(double across, double near, double cell) {
  const int here = wholeBelow(across / cell);
  return here != wholeBelow((across + 1 / near) / cell) || here != wholeBelow(across * near / (near + .01) / cell);
}
bool borderAway(double away, double near, double cell) {
  return wholeBelow(away / cell) != wholeBelow(away * near / (near + .01) / cell);
}

// Blades and flowers in loose groups that grow towards the viewer.
void tufts(const Site& at, const Shades& tone, int groups, int flowers) {
  for (int group = 0; group < groups; group++)
    for (int i = 0; i < 7; i++) {
      const double near = speck(group, 1, at.seed) * .92 + .08 * speck(i, group);
      const int y = int(at.foot + 4 + near * near * (at.picture.height - at.foot));
      const int x = int(speck(group, 2, at.seed) * width + (speck(i, group, 3) - .5) * (24 + 60 * near));
      const int tall = int(2 + 5 * near * near);
      for (int j = 0; j <= tall; j++) {
        put(at.picture, x, y - j, tone[3 + j * 3 / (tall + 1)]);
        if (j >= tall * .7) continue;
        put(at.picture, x - 1 - j / 2, y - j, tone[3 + j * 2 / tall]);
        put(at.picture, x + 1 + j / 2, y - j, tone[2 + j * 2 / tall]);
      }
      if (!flowers || group % 3 || i > 3) continue;
      const Colour petal = shade((group % 2 ? flowers : SAND) + 6);
      const bool large = tall > 3;
      if (large)
        for (const auto& [dx, dy] : {std::pair{0, 2}, {-1, 1}, {1, 1}, {0, 0}})
          put(at.picture, x + dx, y - tall - dy, petal);
      put(at.picture, x, y - tall - 1, large ? shade(SAND + 4) : petal);
    }
}

}  // namespace

void grass(const Site& at) {
  plane(at, [&](double across, double away, double near) {
    const double patch = clouds(across / 60, away / 60, at.seed), worn = noise(across / 150, away / 70, at.seed + 3);
    return 3.7 + (patch - .5) * 2.4 * std::min(1., near * 3) + (worn > .6 ? .7 : 0);
  });
  tufts(at, at.main, 46, ROSE);
}

void sand(const Site& at) {
  plane(at, [&](double across, double away, double) {
    const double wave = std::sin(away / 7 + across / 90 + noise(across / 110, away / 50, at.seed) * 5);
    return 4.7 + (wave > .7) * .8 - (wave < -.75) * .6 + (clouds(across / 190, away / 90, at.seed + 2) - .5) * 2.2;
  });
  for (int i = 0; i < 26; i++) {  // pebbles
    const double near = speck(i, 3) * speck(i, 4);
    const int x = int(speck(i, 5) * width), y = int(at.foot + 6 + near * 84), wide = int(2 + 5 * near);
    fill(at.picture, x, y, wide, 1 + int(2 * near), at.second[5]);
    fill(at.picture, x, y + 1 + int(2 * near), wide + 1, 1, at.second[2]);
  }
}

void snow(const Site& at) {
  plane(at,
        [&](double across, double away, double) { return 6.2 + (clouds(across / 130, away / 60, at.seed) - .5) * 3; });
  for (int i = 0; i < 60; i++)
    put(at.picture, int(speck(i, 1) * width), int(at.foot + 4 + speck(i, 2) * 80), at.main[7]);
}

void ice(const Site& at) {
  plane(at, [&](double across, double away, double near) {
    const double crack = std::fabs(clouds(across / 90, away / 50, at.seed) - .5);
    const double gleam = std::sin((across * near + away * 2) / 26);
    return 5 + (crack < .012 ? 2.4 : 0) + (gleam > .8 ? 1.2 : 0) - (noise(across / 60, away / 40, at.seed + 1) < .35);
  });
}

// Cracked plates of rock; the second ramp fills the cracks: moss, lava or shadow.
void stones(const Site& at) {
  for (int y = int(at.foot); y < at.picture.height; y++) {
    const double near = nearness(at, y), v = distance(near) / 52;
    const int row = wholeBelow(v);
    for (int x = 0; x < width; x++) {
      const double u = (x - middle) / near / 62;
      const int column = wholeBelow(u);
      double nearest = 9, second = 9, kind = 0;  // squares of distances to the middles of the plates around
      for (int j = row - 1; j <= row + 1; j++)
        for (int i = column - 1; i <= column + 1; i++) {
          const double dx = i + .15 + .7 * speck(i, j, at.seed) - u, dy = j + .15 + .7 * speck(j, i, at.seed) - v;
          const double far = dx * dx + dy * dy;
          if (far < nearest)
            second = nearest, nearest = far, kind = speck(i, j, 9);
          else
            second = std::min(second, far);
        }
      const double gap = std::sqrt(second) - std::sqrt(nearest);
      const double t = 3.2 + kind * 1.1 + (gap < .16 && near > .2) * .9 + pool(x, y) * .7 - std::max(0., near - .6);
      put(at.picture, x, y, near > .18 && gap < .07 ? pick(at.second, 5 - gap * 40, x, y) : pick(at.main, t, x, y, .3));
    }
  }
}

void tiles(const Site& at) {
  constexpr double wide = 56, deep = 75;
  plane(at, [&](double across, double away, double near) {
    if (borderAcross(across, near, wide) || borderAway(away, near, deep)) return 1.6;
    const int i = wholeBelow(across / wide), j = wholeBelow(away / deep);
    return 3.6 + ((i + j) & 1) * .55 + (across / wide - i < .07) * .9 + speck(i, j, at.seed) * .5;
  });
}

// Smooth floor panels, each with a lit seam in the second ramp.
void panels(const Site& at) {
  constexpr double wide = 110, deep = 90;
  for (int y = int(at.foot); y < at.picture.height; y++) {
    const double near = nearness(at, y), away = distance(near);
    const int j = wholeBelow(away / deep);
    for (int x = 0; x < width; x++) {
      const double across = (x - middle) / near + wide / 2;
      const int i = wholeBelow(across / wide);
      const double mirror = std::max(0., 1 - std::abs(x - middle) / 210.) * std::max(0., 1 - (y - at.foot) / 46.);
      const double t = 4 + speck(i, j, at.seed) * .5 + mirror * 1.3 + pool(x, y) * .9 - std::max(0., near - .6) * 1.4;
      Colour colour = pick(at.main, t, x, y, .45);
      // Far away the seams would crowd, so they sink into the floor.
      const double light = std::clamp((near - .16) * 3, 0., .9);
      if (light > 0 && (borderAcross(across, near, wide) || borderAway(away, near, deep)))
        colour = mix(colour, at.second[near < .7 ? 5 : 4], light);
      put(at.picture, x, y, colour);
    }
  }
}

void planks(const Site& at) {
  constexpr double wide = 44;
  plane(at, [&](double across, double, double near) {
    const int i = wholeBelow(across / wide);
    if (borderAcross(across, near, wide)) return .8;
    return 3.6 + speck(i) * 1.4 + (across / wide - i < .1) + (noise(across / 5, near * 5) - .5) * .9;
  });
  fill(at.picture, 0, int(at.foot), width, 3, at.main[5]);
  fill(at.picture, 0, int(at.foot) + 3, width, 1, at.main[1]);
}

// A runner of cloth with a border, on a floor of the second ramp.
void carpet(const Site& at) {
  for (int y = int(at.foot); y < at.picture.height; y++) {
    const double near = nearness(at, y), away = distance(near);
    for (int x = 0; x < width; x++) {
      const double across = (x - middle) / near, out = std::fabs(across);
      if (out > 250) {
        const int i = wholeBelow(across / 70), j = wholeBelow(away / 80);
        const bool seam = borderAcross(across, near, 70) || borderAway(away, near, 80);
        put(at.picture, x, y, pick(at.second, seam ? 1.4 : 3 + speck(i, j, at.seed) * .8 - near * .6, x, y, .3));
        continue;
      }
      const bool cord = out > 240 || (out > 205 && out < 214);
      const double diamond = std::fabs(std::fmod(out, 60) - 30) / 30 + std::fabs(std::fmod(away, 44) - 22) / 22;
      const double t = 3.6 + (diamond < .55) * .9 + pool(x, y) * .8 - near * .5;
      put(at.picture, x, y, cord ? pick(shades(SAND), 5.2 - near, x, y, .3) : pick(at.main, t, x, y, .3));
    }
  }
}

void marsh(const Site& at) {  // mud, with pools of the second ramp
  for (int y = int(at.foot); y < at.picture.height; y++) {
    const double near = nearness(at, y), level = .47 + (std::abs(y - floorLine - 4) < 12 ? .06 : 0);
    for (int x = 0; x < width; x++) {
      const double ground = clouds((x - middle) / near / 110, distance(near) / 75, at.seed);
      const double glint = noise(x * .05, y * .8, at.seed);
      const double water = 3.4 + (glint > .7) * 1.5 + (level - ground < .02) * 1.8 - near * .6;
      const double mud = 3.5 + (ground - .5) * 6 - (ground - level < .02) * 1.5;
      put(at.picture, x, y, ground < level ? pick(at.second, water, x, y) : pick(at.main, mud, x, y, .3));
    }
  }
  tufts(at, at.main, 26, 0);
}

}  // namespace art::places
