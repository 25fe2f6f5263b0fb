// What moves in a place: light on water, smoke, snow, embers. Each is painted over the finished picture and comes back
// to its beginning after the last frame.
#include "art/places/scenery.h"

namespace art::places {
namespace {

double turn(const Site& at) { return double(at.frame) / frames; }

// Goes round from 0 to 1 and back to 0 in one turn.
double breath(double phase) { return .5 - .5 * std::cos(2 * 3.14159265 * phase); }

}  // namespace

// Looks for the water's own colours, so that what stands before it stays dry.
void shimmer(const Site& at) {
  for (int y = std::max(0, int(at.foot - at.size)); y < std::min<double>(at.picture.height, at.foot); y++) {
    const double near = (y - at.foot + at.size) / at.size;
    for (int x = 0; x < width; x++) {
      Colour& pixel = at.picture.at(x, y);
      const auto found = std::ranges::find(at.main, pixel);
      if (found == at.main.end()) continue;
      const double glint = noise(x * (.11 - near * .06) + at.frame * 7.3, y * .9, at.seed + at.frame);
      const int tone = int(found - at.main.begin()) + (glint > .76) * 2 - (glint < .2);
      pixel = at.main[std::clamp(tone, 0, 7)];
    }
  }
}

void falling(const Site& at) {  // streaks that run down a waterfall
  for (int y = int(at.foot - at.size); y < at.foot; y++) {
    const double reach = at.size * .2;
    for (int x = int(at.x - reach); x <= at.x + reach; x++) {
      if (!at.picture.holds(x, y)) continue;
      Colour& pixel = at.picture.at(x, y);
      const auto found = std::ranges::find(at.main, pixel);
      if (found == at.main.end()) continue;
      const double streak = noise(x * .8, (y - at.frame * 10) * .05, at.seed);  // 40 pixels a turn, two of its waves
      const int tone = int(found - at.main.begin()) + (streak > .68) * 2 - (streak < .2);
      pixel = at.main[std::clamp(tone, 0, 7)];
    }
  }
}

void twinkle(const Site& at) {
  for (int i = 0; i < 26; i++) {
    const double light = breath(turn(at) + speck(i, 3, at.seed));
    if (light < .4) continue;
    const int x = int(speck(i, 1, at.seed) * width), y = int(at.foot - at.size * speck(i, 2, at.seed));
    put(at.picture, x, y, withAlpha(at.main[7], int(255 * light)));
    if (i % 4 || light < .8) continue;
    for (const auto& [dx, dy] : {std::pair{1, 0}, {-1, 0}, {0, 1}, {0, -1}})
      put(at.picture, x + dx, y + dy, withAlpha(at.main[6], 140));
  }
}

void smoke(const Site& at) {
  constexpr int puffs = 7;
  for (int i = 0; i < puffs; i++) {
    const double up = (i + turn(at)) / puffs, r = 3 + at.size * .13 * up;
    const double x = at.x + at.size * .5 * up * up + 3 * std::sin(up * 9), y = at.foot - at.size * up;
    const int thin = int(200 * (1 - up));
    Picture puff(int(2 * r) + 3, int(2 * r) + 3);
    ball(puff, r + 1, r + 1, r, r * .85, at.main, 3.4, 6);
    paint(at.picture, int(x - r - 1), int(y - r - 1), puff.width, puff.height,
          [&](int a, int b) { return alpha(puff.at(a, b)) ? withAlpha(puff.at(a, b), thin) : 0; });
  }
}

// `size` is how many there are. Each falls one step of its column a frame, so the last frame leads to the first.
void drifting(const Site& at) {
  constexpr double column = 28;
  for (int i = 0; i < at.size; i++) {
    const double fall = column * (turn(at) + speck(i, 2, at.seed)), start = int(speck(i, 1, at.seed) * 11) * column;
    const int x = int(speck(i, 0, at.seed) * width + 4 * std::sin(turn(at) * 6.28 + i)), y = int(start + fall);
    if (y >= at.foot) continue;
    const int kind = int(speck(i, 4, at.seed) * 3);
    put(at.picture, x, y, at.main[7 - kind]);
    if (kind < 2) put(at.picture, x + 1, y + (i % 2), at.main[6 - kind]);
    if (kind == 0) put(at.picture, x, y + 1, at.main[5]);
  }
}

void rising(const Site& at) {
  constexpr double column = 24;
  Picture halo(11, 11);  // it shines before an empty sky, too
  radiance(halo, 5.5, 5.5, 5.5, at.main[7], .6);
  for (int i = 0; i < at.size; i++) {
    const double rise = column * (turn(at) + speck(i, 2, at.seed)), start = int(speck(i, 1, at.seed) * 8) * column;
    const int x = int(speck(i, 0, at.seed) * width + 3 * std::sin(turn(at) * 6.28 + i)),
              y = int(at.foot - start - rise);
    copy(at.picture, halo, x - 5, y - 5);
    put(at.picture, x, y, at.main[7]);
  }
}

void pulse(const Site& at) {
  glow(at.picture, at.x, at.foot, at.size * 1.4, at.size, at.main[5], .12 + .3 * breath(turn(at)));
}

}  // namespace art::places
