// Mountains, rocks and caves.
#include "art/places/scenery.h"

namespace art::places {

void crag(const Site& at) {  // the second ramp is its cap of snow or turf
  const double h = at.size, wide = h * .95, lean = (speck(at.seed) - .5) * h * .3;
  for (int x = std::max(0, int(at.x - wide)); x <= std::min(width - 1., at.x + wide); x++) {
    const double across = std::fabs(x - at.x) / wide;
    const double tall = h * (1 - std::pow(across, 1.15)) +
                        (clouds(x * .07, 0, at.seed) - .5) * h * .34 * std::min(1., (1 - across) * 4);
    const double fringe = .2 * noise(x * 16 / h, 0, at.seed + 7) + .1 * noise(x * 5 / h, 1, at.seed);
    for (int y = std::max(0, int(at.foot - tall)); y < at.foot; y++) {
      const double down = y - at.foot + h;
      const bool lit = x < at.x + lean * down / h + (noise(down * .09, 3, at.seed) - .5) * h * .3;
      const double fold = noise((x + (lit ? down : -down) * .55) * 5 / (h * .35 + 8), down * .02, at.seed + lit);
      const double t = (lit ? 3.9 : 1.9) + fold * 1.9 - down / h * .5;
      const bool cap = down < h * ((lit ? .2 : .14) + fringe);
      put(at.picture, x, y, cap ? pick(at.second, t + 1.4, x, y, .2) : pick(at.main, t, x, y, .3));
    }
  }
}

void butte(const Site& at) {  // the second ramp is its turf
  const double h = at.size, wide = h * (.5 + .5 * speck(at.seed));
  for (int x = std::max(0, int(at.x - wide)); x <= std::min(width - 1., at.x + wide); x++) {
    const double across = (x - at.x) / wide, flute = noise(x * .16, 2, at.seed);
    const double tall = h * std::min(1., (1 - std::fabs(across)) * 2.6 + .25 * noise(x * .2, 1, at.seed)) +
                        clouds(x * .06, 0, at.seed) * 5;
    for (int y = std::max(0, int(at.foot - tall)); y < at.foot; y++) {
      const double down = y - at.foot + tall, band = std::fmod(y * .11 + noise(x * .03) * 1.5, 1.);
      double t = 4.1 - across * 1.4 + (flute - .5) * 2.4 - (band < .25) * .9 + (down < 3) * 1.4;
      if (down > tall * .7) t += (down / tall - .7) * 2;
      put(at.picture, x, y, pick(down < 3 + 9 * flute ? at.second : at.main, t, x, y, .25));
    }
  }
}

void boulder(const Site& at) {
  const double h = at.size, wide = h * .8;
  for (int x = int(at.x - wide); x <= at.x + wide; x++) {
    const double across = (x - at.x) / wide;
    const double tall = h * std::sqrt(std::max(0., 1 - across * across)) * (.8 + .3 * noise(x * 3 / h, 0, at.seed));
    for (int y = int(at.foot - tall); y < at.foot; y++) {
      const double down = (y - at.foot + tall) / h;
      const double edge = across + down * .5 + (noise(x * 4 / h, y * 4 / h, at.seed) - .5) * .5;
      put(at.picture, x, y, pick(at.main, down < .16 ? 6.2 : edge < .05 ? 4.8 : edge < .55 ? 3.5 : 2.2, x, y, .2));
    }
  }
}

void volcano(const Site& at) {  // the second ramp runs down its slopes
  const double h = at.size;
  for (int x = std::max(0, int(at.x - h * 2)); x <= std::min(width - 1., at.x + h * 2); x++) {
    const double across = std::fabs(x - at.x) / (h * 2);
    const double tall =
        std::min(h * (.93 + .07 * noise(x * .3)), h * 1.25 * std::pow(1 - across, 1.9) + 2 * noise(x * .2));
    for (int y = int(at.foot - tall); y < at.foot; y++) {
      const double down = (y - at.foot + h) / h, along = (x - at.x) / (down + .2) / h;
      const double stream = std::fabs(along - .136 * std::sin(down * 5));
      const double brook = std::fabs(along - .42 - .1 * std::sin(down * 8));
      const double heat = std::max(.085 - stream, std::min(.05, (.75 - down) / 4) - brook) * 60;
      const double fold = noise((x - at.x) * .12 / (down + .25), down * 3, at.seed);
      put(at.picture, x, y,
          heat > 0 ? pick(at.second, 3.4 + heat, x, y)
                   : pick(at.main, (x < at.x ? 3.7 : 2.2) + fold * 1.8 - down * .8, x, y, .3));
    }
  }
  glow(at.picture, at.x, at.foot - h, h * 1.5, h, shade(FIRE + 4), .8);
}

void spikes(const Site& at) {  // the roof of a cave
  for (int x = 0; x < width; x++) {
    const double broad = noise(x * .055, 0, at.seed), fine = noise(x * .16, 1, at.seed);
    const double side = std::fabs(x - middle) / middle;
    const double end =
        at.foot + at.size * (broad * broad * 1.2 + fine * fine * .5) * (.5 + .8 * side) + side * side * at.size * .6;
    const double slope = noise((x + 3) * .16, 1, at.seed) - noise((x - 3) * .16, 1, at.seed);
    for (int y = 0; y < end; y++) {
      const double t = 2.6 + slope * 3 + (end - y < 3 ? 1.2 : 0) + (noise(x * .08, y * .12, at.seed) - .5) * 2;
      put(at.picture, x, y, pick(at.main, t - (end - y) / 60, x, y, .25));
    }
  }
}

void crystal(const Site& at) {
  for (int i = 0; i < 5; i++) {
    const double angle = (i - 2) * .32, h = at.size * (i == 2 ? 1 : .45 + .3 * speck(i, at.seed)), wide = h * .13 + 1;
    const double x = at.x + (i - 2) * at.size * .12, tipX = x + std::sin(angle) * h,
                 tipY = at.foot - std::cos(angle) * h;
    const double neckX = x + std::sin(angle) * h * .75, neckY = at.foot - std::cos(angle) * h * .75;
    polygon(at.picture, {x - wide, at.foot, neckX - wide, neckY, tipX, tipY, neckX, neckY + 2, x, at.foot}, at.main[6]);
    polygon(at.picture, {x, at.foot, neckX, neckY + 2, tipX, tipY, neckX + wide, neckY, x + wide, at.foot},
            at.main[3 + i % 2]);
    limb(at.picture, neckX - wide * .4, neckY + h * .1, .6, x - wide * .4, at.foot - h * .2, .6, at.main, 7, 7);
  }
  glow(at.picture, at.x, at.foot - at.size * .5, at.size * 1.2, at.size * 1.1, at.main[4], .55);
}

// Two walls of layered rock that close the view at both sides and come down to the middle in steps.
void cliffs(const Site& at) {
  for (int x = 0; x < width; x++) {
    const double side = std::fabs(x - middle) / middle, reach = (side - .34 + .1 * noise(x * .045, 3, at.seed)) / .66;
    if (reach <= 0) continue;
    constexpr int steps = 4;
    const double climb = reach * steps, within = climb - int(climb);
    const double tall = at.size * (int(climb) + std::min(1., within * 5)) / steps + clouds(x * .09, 0, at.seed) * 12;
    for (int y = std::max(0, int(at.foot - tall)); y < at.foot; y++) {
      const double down = y - at.foot + tall, flute = noise(x * .15, 2, at.seed);
      const double ledge = std::fmod(y * .045 + noise(x * .04, y * .02, at.seed) * 1.3, 1.);
      const double t = (x < middle ? 2.8 : 4) + (flute - .5) * 2.6 - (ledge < .16) * .9 + (ledge > .9) * .8 +
                       (within * 5 < 1 ? (x < middle ? -.7 : .9) : 0) + (down < 2);
      put(at.picture, x, y,
          down < 4 + 6 * noise(x * .3) ? pick(at.second, t + 1, x, y, .2) : pick(at.main, t, x, y, .3));
    }
  }
}

}  // namespace art::places
