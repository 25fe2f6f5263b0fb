// Sky, weather, water and light.
#include "art/places/scenery.h"

namespace art::places {

void sun(const Site& at) {
  glow(at.picture, at.x, at.foot, at.size * 6, at.size * 5, at.main[5], .75);
  ball(at.picture, at.x, at.foot, at.size, at.size, at.main, 6.4, 7.4);
}

void moon(const Site& at) {
  glow(at.picture, at.x, at.foot, at.size * 4, at.size * 4, at.main[6], .5);
  paint(at.picture, int(at.x - at.size), int(at.foot - at.size), int(2 * at.size) + 1, int(2 * at.size) + 1,
        [&](int i, int j) -> Colour {
          const double dx = i - at.size, dy = j - at.size, far = std::hypot(dx, dy) / at.size;
          if (far > 1) return 0;
          const double crater = clouds(i * 4 / at.size, j * 4 / at.size, at.seed);
          return pick(at.main, 7 - far * .5 - (crater < .42 ? 1 : 0) - (crater < .36), i, j, .3);
        });
}

void stars(const Site& at) {
  const int count = int(at.size * 2);
  for (int i = 0; i < count; i++) {
    const double y = speck(i, 1, at.seed);
    const int x = int(speck(i, 0, at.seed) * width), row = int(y * y * at.foot),
              light = 4 + int(4 * speck(i, 2, at.seed));
    put(at.picture, x, row, withAlpha(at.main[std::min(7, light)], 230));
    if (i % 17 == 0)
      for (const auto& [dx, dy] : {std::pair{1, 0}, {-1, 0}, {0, 1}, {0, -1}})
        put(at.picture, x + dx, row + dy, withAlpha(at.main[6], 120));
  }
}

void planet(const Site& at) {  // the second ramp is its ring
  const double r = at.size;
  glow(at.picture, at.x, at.foot, r * 2, r * 2, at.main[4], .5);
  const auto ring = [&](bool front) {
    for (int y = int(at.foot - r); y <= at.foot + r; y++)
      for (int x = int(at.x - r * 2.2); x <= at.x + r * 2.2; x++) {
        const double dx = (x - at.x) / r, tilted = (y - at.foot) / r + dx * .28;
        const double far = std::hypot(dx, tilted * 4.2);
        if (far < 1.35 || far > 2.05 || (tilted > 0) != front) continue;
        const double band = noise(far * 14, 0, at.seed);
        if (band > .3) put(at.picture, x, y, withAlpha(pick(at.second, 3 + band * 4, x, y, .3), 215));
      }
  };
  ring(false);
  for (int y = int(at.foot - r); y <= at.foot + r; y++)
    for (int x = int(at.x - r); x <= at.x + r; x++) {
      const double dx = (x - at.x) / r, dy = (y - at.foot) / r, far = dx * dx + dy * dy;
      if (far > 1) continue;
      const double light = (-dx * .6 - dy * .6 + std::sqrt(1 - far) * .5 + .5) / 1.5;
      const double band = noise((dy + dx * .28) * 7 + noise(dx * 3, dy * 6, at.seed) * .8, 0, at.seed + 2);
      put(at.picture, x, y, pick(at.main, .6 + light * 5.6 + (band - .5) * 1.8, x, y, .35));
    }
  ring(true);
}

void cloud(const Site& at) {
  const double wide = at.size * 2.6, base = at.foot - 30 * speck(at.seed);
  for (int i = 0; i < 9; i++) {
    const double along = (i * 5 % 9) / 4. - 1;
    const double r = at.size * (.34 + .5 * (1 - along * along) * speck(i, at.seed) + .12),
                 cx = at.x + along * wide * .8;
    for (int y = std::max(0, int(base - 2 * r)); y <= base; y++)
      for (int x = int(cx - r * 1.5); x <= cx + r * 1.5; x++) {
        const double dx = (x - cx) / (r * 1.5), dy = (y - base + r * .7) / r;
        if (dx * dx + dy * dy < 1) put(at.picture, x, y, pick(at.main, 5.9 - dy * 1.1 - dx * .7, x, y, .5));
      }
  }
}

// A sea of clouds seen from above: billow behind billow, lit from the horizon. It fills the picture down to its edge,
// and what leaves it on one side comes in on the other.
void cloudSea(const Site& at) {
  constexpr int rows = 10;
  const int wide = at.picture.width;
  const double deep = at.picture.height - at.foot + at.size;
  for (int row = 0; row < rows; row++) {
    const double near = (row + .3) / rows, base = at.foot - at.size + deep * near * near, r = 5 + 40 * near;
    const int top = std::max(0, int(base + r * .3));
    paint(at.picture, 0, top, wide, at.picture.height - top,
          [&](int x, int y) { return pick(at.second, 5.4 - y / r * 1.2, x, y + top, .9); });
    const int billows = int(wide / r) + 1;
    for (int i = 0; i < billows; i++) {
      const double size = r * (.5 + .5 * speck(i, row, at.seed));
      const double x = (i + .7 * speck(i, row, at.seed + 1)) * wide / billows;
      const double y = base + r * (.2 + .35 * speck(i, row, at.seed + 2));
      for (const int round : {-wide, 0, wide})
        ball(at.picture, x + round, y, size, size * .58, at.main, 2.9, 7.7 - near * .4);
    }
  }
}

void rays(const Site& at) {
  for (int y = 0; y < std::min<double>(at.picture.height, at.size); y++)
    for (int x = 0; x < width; x++) {
      const double shaft = noise((x + y * .5) * .028, 0, at.seed);
      if (shaft <= .52) continue;
      const int step = dither(std::min(1., (shaft - .52) * 4) * (1 - y / at.size) * 3, x, y, .8);
      if (step > 0) put(at.picture, x, y, withAlpha(at.main[6], step * 22));
    }
}

void mist(const Site& at) {
  for (int y = std::max(0, int(at.foot - at.size)); y < std::min<double>(at.picture.height, at.foot + at.size); y++) {
    const double level = 1 - std::fabs(y - at.foot) / at.size;
    for (int x = 0; x < width; x++) {
      const double thick = level + (clouds(x * .012, y * .05, at.seed) - .6) * 1.4;
      if (thick > 0 && dither(thick * 4, x, y, 1) > 0)
        put(at.picture, x, y, withAlpha(at.main[6], std::min(4, int(thick * 4) + 1) * 34));
    }
  }
}

void bubbles(const Site& at) {
  for (int i = 0; i < 5; i++) {
    const double y = at.foot - at.size * speck(i, at.seed), r = 1 + 2.5 * speck(i, at.seed, 1);
    const double x = at.x + 8 * std::sin(y * .1);
    ball(at.picture, x, y, r, r, at.main, 5, 5.5);
    if (r > 2) ball(at.picture, x + .5, y + .5, r - 1, r - 1, at.main, 3, 4);
    put(at.picture, int(x - r * .4), int(y - r * .4), at.main[7]);
  }
}

void sea(const Site& at) {  // the surf is its near edge
  for (int y = int(at.foot - at.size); y < at.foot; y++) {
    const double near = (y - at.foot + at.size) / at.size;
    for (int x = 0; x < width; x++) {
      const double wave = noise(x * (.1 - near * .06), y * .9, at.seed);
      const double t = 5.6 - near * 2 + (wave > .72) * 1.6 - (wave < .25) * .8 + (at.foot - y < 3) * 3;
      put(at.picture, x, y, pick(at.main, t, x, y, .4));
    }
  }
}

// Still water that gives back, darker and broken by ripples, what stands behind it.
void lake(const Site& at) {
  const int shore = int(at.foot - at.size);
  for (int y = shore; y < at.foot; y++) {
    const double near = (y - shore) / at.size;
    for (int x = 0; x < width; x++) {
      const double ripple = noise(x * (.09 - near * .05), y * .8, at.seed);
      const int mirrored = std::clamp(shore - 1 - int((y - shore) * 1.6), 0, at.picture.height - 1);
      const int from = std::clamp(x + int((ripple - .5) * 10 * near), 0, width - 1);
      const Colour seen = at.picture.at(from, mirrored), water = at.main[int(5 - near * 2)];
      put(at.picture, x, y, ripple > .76 ? at.main[6] : mix(seen, water, .38 + near * .25));
    }
  }
  fill(at.picture, 0, shore, width, 1, at.main[6]);
}

void waterfall(const Site& at) {
  const double top = at.foot - at.size, half = at.size * .16;
  for (int y = std::max(0, int(top)); y < at.foot; y++) {
    const double down = (y - top) / at.size, reach = half * (1 + down * .25) + 3 * noise(y * .1, 0, at.seed);
    for (int x = int(at.x - reach); x <= at.x + reach; x++) {
      const double strand = noise((x - at.x) * .5 / (1 + down * .25), y * .035, at.seed);
      const double edge = std::fabs(x - at.x) / reach;
      put(at.picture, x, y, pick(at.main, 4.2 + strand * 3.4 - edge * 1.2, x, y, .4));
    }
  }
  for (int i = 0; i < 26; i++) {  // spray
    const double x = at.x + (speck(i, 1, at.seed) - .5) * half * 4, r = 3 + 7 * speck(i, 2, at.seed);
    ball(at.picture, x, at.foot - r * .6 - 5 * speck(i, 3), r, r * .7, at.main, 6, 7.4);
  }
}

// A floor so smooth that it gives back what stands on it; the size is its strength in percent.
void polish(const Site& at) {
  const int foot = int(at.foot), reach = std::min(70, at.picture.height - foot);
  for (int j = 0; j < reach; j++) {
    const int strength = int(at.size * 2.55 * (1 - double(j) / reach)), from = std::max(0, foot - 2 - int(j * 1.5));
    for (int x = 0; x < width; x++)
      put(at.picture, x, foot + j, withAlpha(at.picture.at(x, from), dither(strength / 12., x, j, 1) * 12));
  }
}

void hills(const Site& at) {
  const auto top = [&](double x) {
    const double rise = .25 + clouds(x / (at.size * 1.4 + 30), 0, at.seed) * 1.1;
    return at.foot - at.size * rise * (.6 + .5 * std::fabs(x - middle) / middle);
  };
  for (int x = 0; x < width; x++) {
    const double crest = top(x), slope = top(x + 4) - top(x - 4);
    for (int y = int(crest); y < std::min<double>(at.picture.height, std::max(at.foot + 12, 216.)); y++) {
      const double down = y - crest, patch = noise(x * .07 + down * .05, y * .16, at.seed);
      put(at.picture, x, y,
          pick(at.main, 4.6 - slope * .28 - down * .022 + (patch - .5) * 1.5 + (down < 2), x, y, .35));
    }
  }
}

// Water as it is seen from a map: light nets on the bottom, and the second ramp where it gets shallow. It repeats at
// its borders, so that it can cover any map.
void fromAbove(const Site& at) {
  const double turn = 2 * 3.14159265;
  const bool moved = at.size > 0;
  for (int y = 0; y < at.picture.height; y++)
    for (int x = 0; x < width; x++) {
      const double u = turn * x / width, v = turn * y / height, phase = moved ? .9 : 0;
      const double net = std::sin(9 * u + 2 * std::sin(4 * v + phase) + phase) +
                         std::sin(7 * v + 2 * std::sin(5 * u - phase) - phase) + .7 * std::sin(5 * u + 4 * v + phase);
      const double depth = std::sin(2 * u + 1.3) * std::sin(2 * v + .4) + .4 * std::sin(3 * u - 2 * v);
      const double line = std::fabs(net) < .16 ? 1.7 : std::fabs(net) < .34 ? .8 : 0;
      put(at.picture, x, y, pick(depth > .55 ? at.second : at.main, 3.4 + depth * .7 + line, x, y, .4));
    }
}

}  // namespace art::places
