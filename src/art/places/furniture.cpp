// What makes a room a home: lights on a string, curtains, shelves, a rug.
#include "art/places/scenery.h"

namespace art::places {
namespace {

void books(Picture& picture, int x, int y, int wide, int seed) {
  constexpr int coats[] = {FIRE, TEAL, SAND, VIOLET, BLUE, ROSE, MOSS};
  for (const int end = x + wide; x < end;) {
    const int thick = 3 + int(3 * speck(x, y, seed)), tall = 12 + int(7 * speck(x, 1, seed));
    const int coat = coats[int(7 * speck(x, 2, seed))];
    slab(picture, x, y - tall, thick, tall, shades(coat), 3.2);
    fill(picture, x + 1, y - tall + 3, thick - 2, 1, shade(coat + 6));
    fill(picture, x + 1, y - 4, thick - 2, 1, shade(coat + 5));
    x += thick;
  }
}

}  // namespace

// A string of coloured bulbs hangs from wall to wall; `foot` is the height of its nails.
void lights(const Site& at) {
  constexpr int span = 108, colours[] = {SAND, ROSE, TEAL, FIRE};
  const auto string = [&](int x) {
    const double along = x % span / double(span);
    return int(at.foot + at.size * 4 * along * (1 - along));
  };
  for (int x = 0; x < width; x++) put(at.picture, x, string(x), shade(INK));
  for (int x = 14; x < width; x += 27) {
    const int colour = colours[x / 27 % 4], y = string(x) + 5;
    fill(at.picture, x, y - 4, 1, 2, shade(INK));
    ball(at.picture, x, y, 2, 2.5, shades(colour), 5, 7.3);
    paint(at.picture, x - 9, y - 9, 19, 19, [&](int i, int j) {  // its light, on whatever is behind
      const double near = 1 - std::hypot(i - 9, j - 9) / 9;
      return near > 0 ? withAlpha(shade(colour + 5), dither(near * 4, i, j, 1) * 22) : 0;
    });
  }
}

void curtains(const Site& at) {  // drawn aside, with a fringe in the second ramp
  for (int x = 0; x < width; x++) {
    const double side = std::fabs(x - middle) / middle;
    const double hang =
        side > .8 ? at.size : 26 + 10 * std::cos(x * .12) * .4 + (side > .66 ? (side - .66) * at.size * 1.1 : 0);
    const double fold = std::sin(x * .42 + 1.5 * noise(x * .05));
    for (int y = 0; y < hang; y++) {
      const bool cord = hang - y<5, tie = side> .8 && std::fabs(y - at.size * .62) < 4;
      put(at.picture, x, y,
          pick(cord || tie ? at.second : at.main, (cord ? 5 : 3.6) + fold * 1.2 - y * .003, x, y, .3));
    }
  }
}

void shelves(const Site& at) {  // books, a plant and a ball, at both sides
  for (const int left : {16, 394}) {
    for (const int post : {left - 3, left + 126}) slab(at.picture, post, 74, 5, 141, at.main, 3.4);
    for (const int y : {96, 140}) {
      slab(at.picture, left, y, 128, 5, at.main, 5);
      for (const int x : {10, 112}) slab(at.picture, left + x, y + 5, 3, 8, at.main, 2.5);
      books(at.picture, left + (y == 96 ? 6 : 46), y, 52, left + y);
      const int x = left + (y == 96 ? 96 : 22);
      for (int i = 0; i < 7; i++)
        limb(at.picture, x, y - 7, 1.4, x + (i - 3) * 5, y - 20 + std::abs(i - 3) * 3, .8, shades(i % 2 ? LEAF : TEAL),
             2.4, 6);
      slab(at.picture, x - 6, y - 9, 12, 9, shades(y == 96 ? ROSE : SAND), 4.4);
      ball(at.picture, left + (y == 96 ? 72 : 112), y - 6, 6, 6, shades(y == 96 ? TEAL : FIRE), 3, 7);
    }
  }
}

// Smooth panels with a round rug in the middle, where the pet likes to be.
void lodgingFloor(const Site& at) {
  panels(at);
  constexpr int rx = 118, ry = 17, thick = 2;
  const int cy = floorLine + 6;
  const Shades cord = shades(SAND), border = shades(TEAL), cloth = shades(ROSE);
  for (int y = -ry; y <= ry + thick; y++)
    for (int x = -rx; x <= rx; x++) {
      const double far = std::hypot(x / double(rx), std::min(ry, y) / double(ry));
      if (far >= 1) continue;
      const bool rope = far > .95 || (far > .74 && far < .78);
      const Shades& tone = rope ? cord : far > .78 ? border : cloth;
      put(at.picture, middle + x, cy + y,
          y > ry ? border[1] : pick(tone, rope ? 5.4 : 3.7 - x * .003 + (far < .4) * .9, x + 200, y + 40, .2));
    }
  for (int k = 0; k < 22; k++) {
    const int x = int(middle + .5 + std::cos(k * .2856) * 102), y = int(cy + .5 + std::sin(k * .2856) * 14.5);
    fill(at.picture, x - 2, y, 5, 1, cord[6]);
    fill(at.picture, x - 1, y - 1, 3, 1, cord[5]);
  }
}

}  // namespace art::places
