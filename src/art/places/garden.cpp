// Small things of gardens and woods that can be put up in the room.
#include "art/art.h"
#include "art/places/scenery.h"

namespace art::places {

void mushroom(const Site& at) {  // the second ramp is its foot
  const double h = at.size;
  for (const auto& [dx, share] : {std::pair{.42, .55}, {-.1, 1.}}) {
    const double x = at.x + dx * h, tall = h * share;
    limb(at.picture, x, at.foot - 1, tall * .13, x, at.foot - tall * .55, tall * .1, at.second, 3.6, 6.8);
    ball(at.picture, x, at.foot - tall * .66, tall * .4, tall * .3, at.main, 1.8, 6);
    for (const auto& [px, py] : {std::pair{-.2, -.72}, {.1, -.84}, {.2, -.62}, {-.02, -.6}})
      ball(at.picture, x + px * tall, at.foot + py * tall, tall * .06 + .6, tall * .05 + .6, shades(STONE), 6, 7);
  }
}

void log(const Site& at) {  // the second ramp lies on it: moss or snow
  const double h = at.size, half = h * .8, r = h * .3;
  limb(at.picture, at.x - half, at.foot - r, r, at.x + half, at.foot - r, r, shades(EARTH), 1.6, 5);
  ball(at.picture, at.x + half, at.foot - r, r * .62, r, shades(SAND), 3.6, 5.6);
  for (const double ring : {.7, .4})
    ball(at.picture, at.x + half, at.foot - r, r * .62 * ring, r * ring, shades(EARTH), ring > .5 ? 4 : 5,
         ring > .5 ? 5 : 6);
  for (int x = int(at.x - half - r * .6); x < at.x + half - r * .4; x++) {
    const double thick = h * .2 * noise(x * .22, 0, at.seed) + 2;
    for (int j = 0; j < thick; j++)
      put(at.picture, x, int(at.foot - 2 * r) + j, pick(at.main, 6.2 - j * 2.4 / thick, x, j, .3));
  }
  limb(at.picture, at.x - half * .3, at.foot - 2 * r, r * .3, at.x - half * .45, at.foot - 2 * r - h * .24, r * .2,
       shades(EARTH), 2, 5.4);
}

void vine(const Site& at) {  // it has wound itself upwards around nothing at all
  const double h = at.size;
  double lastX = at.x, lastY = at.foot;
  for (double up = 0; up <= 1; up += .02) {
    const double x = at.x + std::sin(up * 11 + at.seed) * h * .16 * (1 - up * .6), y = at.foot - up * h;
    limb(at.picture, lastX, lastY, 2.6 - 1.6 * up, x, y, 2.6 - 1.6 * up, at.second, 1.6, 5);
    if (int(up * 50) % 5 == 2) {
      const int side = int(up * 50) % 10 < 5 ? 1 : -1;
      limb(at.picture, x, y, 2.4, x + side * h * .13, y - h * .05, .8, at.main, 2.4, 6.4);
    }
    lastX = x, lastY = y;
  }
}

void flower(const Site& at) {  // large petals around a heart in the second ramp
  const double h = at.size, r = h * .3, top = at.foot - h + r;
  limb(at.picture, at.x, at.foot, h * .035 + .8, at.x + 1, top, h * .03 + .6, shades(LEAF), 2, 5.4);
  for (const int side : {-1, 1})
    limb(at.picture, at.x, at.foot - h * .14, h * .06, at.x + side * h * .26, at.foot - h * .3, .8, shades(LEAF), 2.4,
         6.2);
  constexpr int petals = 8;
  for (int i = 0; i < petals; i++) {
    const double angle = i * 6.2832 / petals + .2, dx = std::cos(angle), dy = std::sin(angle) * .8;
    limb(at.picture, at.x + dx * r * .4, top + dy * r * .4, r * .26, at.x + dx * r * .8, top + dy * r * .8, r * .24,
         at.main, dy > 0 ? 2 : 3.2, dy > 0 ? 5.4 : 6.8);
  }
  ball(at.picture, at.x, top, r * .42, r * .36, at.second, 3, 6.6);
}

void gearFlower(const Site& at) {  // grown, not built
  const double h = at.size, r = h * .28, top = at.foot - h + r;
  limb(at.picture, at.x, at.foot, h * .04 + .8, at.x, top, h * .03 + .8, shades(LEAF), 2, 5.4);
  for (const int side : {-1, 1})
    limb(at.picture, at.x, at.foot - h * .16, h * .05, at.x + side * h * .24, at.foot - h * .34, .8, shades(LEAF), 2.4,
         6.2);
  for (int i = 0; i < 8; i++) {
    const double angle = i * .7854;
    ball(at.picture, at.x + std::cos(angle) * r * .86, top + std::sin(angle) * r * .86, r * .22 + .5, r * .22 + .5,
         at.main, 2.4, 6.4);
  }
  ball(at.picture, at.x, top, r * .8, r * .8, at.main, 2.4, 6.6);
  ball(at.picture, at.x, top, r * .36, r * .36, at.second, 3.4, 7);
}

void starFlowers(const Site& at) {
  for (int i = 0; i < 7; i++) {
    const double x = at.x + (i - 3) * at.size * .26, tall = at.size * (.5 + .5 * speck(i, at.seed));
    limb(at.picture, x, at.foot, .9, x, at.foot - tall, .7, shades(LEAF), 2.4, 5);
    limb(at.picture, x, at.foot - tall * .3, 1.2, x + 4, at.foot - tall * .5, .5, shades(LEAF), 3, 6);
    const int cx = int(x), cy = int(at.foot - tall);
    const Shades& tone = i % 2 ? at.main : at.second;
    for (int k = -3; k <= 3; k++) {
      put(at.picture, cx + k, cy, tone[6 - std::abs(k) / 2]);
      put(at.picture, cx, cy + k, tone[6 - std::abs(k) / 2]);
    }
    for (const auto& [dx, dy] : {std::pair{-1, -1}, {1, -1}, {-1, 1}, {1, 1}})
      put(at.picture, cx + dx, cy + dy, tone[5]);
    put(at.picture, cx, cy, shade(SAND + 7));
  }
}

void strawberry(const Site& at) {  // as large as a dog, and frozen through
  const double h = at.size;
  limb(at.picture, at.x, at.foot - h * .16, h * .12, at.x, at.foot - h * .56, h * .32, at.main, 2, 6.4);
  for (int i = 0; i < 14; i++) {
    const double x = at.x + (speck(i, 1) - .5) * h * .5, y = at.foot - h * (.2 + .5 * speck(i, 2));
    if (alpha(at.picture.at(std::clamp(int(x), 0, at.picture.width - 1), int(y))))
      fill(at.picture, int(x), int(y), 1, 2, shade(SAND + 6));
  }
  for (int i = -2; i <= 2; i++)
    limb(at.picture, at.x, at.foot - h * .84, h * .06, at.x + i * h * .14, at.foot - h * (.78 - .02 * std::abs(i)),
         h * .03, shades(LEAF), 3, 6.2);
  for (int i = -2; i <= 2; i++)
    polygon(at.picture,
            {at.x + i * h * .13 - 3, at.foot - h * .5, at.x + i * h * .13 + 3, at.foot - h * .5, at.x + i * h * .13,
             at.foot - h * (.3 - .05 * (i % 2))},
            withAlpha(at.second[7], 200));
  ball(at.picture, at.x - h * .14, at.foot - h * .62, h * .06, h * .08, at.second, 7, 7);
}

void aerolite(const Site& at) {  // fallen from the sky, still warm inside; the second ramp glows in its pits
  boulder(at);
  for (int i = 0; i < 6; i++) {
    const double x = at.x + (speck(i, 1, at.seed) - .5) * at.size,
                 y = at.foot - at.size * (.15 + .5 * speck(i, 2, at.seed));
    const double r = at.size * (.05 + .06 * speck(i, 3, at.seed)) + .6;
    ball(at.picture, x, y, r + 1, r + .8, at.main, 1, 1.6);
    ball(at.picture, x, y, r, r * .8, at.second, 4, 6.4);
  }
}

void fallenStar(const Site& at) {
  const double h = at.size, cy = at.foot - h * .5;
  std::vector<double> corners;
  for (int i = 0; i < 10; i++) {
    const double angle = i * .62832 - 1.75, r = h * (i % 2 ? .24 : .54);
    corners.push_back(at.x + std::cos(angle) * r), corners.push_back(cy + std::sin(angle) * r);
  }
  polygon(at.picture, corners, at.main[4]);
  for (std::size_t i = 0; i < corners.size(); i += 4) {  // each ray has a bright and a dark side
    const std::size_t next = (i + 2) % corners.size();
    polygon(at.picture, {corners[i], corners[i + 1], corners[next], corners[next + 1], at.x, cy}, at.main[6]);
  }
  ball(at.picture, at.x - h * .08, cy - h * .08, h * .1, h * .1, at.main, 6.4, 7);
}

void pebbles(const Site& at) {
  for (int i = 0; i < 9; i++) {
    const double r = at.size * (.12 + .16 * speck(i, 1, at.seed)), x = at.x + (i - 4) * at.size * .28;
    ball(at.picture, x, at.foot - r * .6 - (i % 3 == 1 ? r * .5 : 0), r, r * .7, i % 2 ? at.main : at.second, 2, 6);
  }
}

void icePlate(const Site& at) {
  const double h = at.size;
  polygon(at.picture,
          {at.x - h * 1.2, at.foot, at.x - h, at.foot - h * .4, at.x - h * .3, at.foot - h * .9, at.x + h * .5,
           at.foot - h * .6, at.x + h * 1.1, at.foot - h * .35, at.x + h * 1.3, at.foot},
          at.main[5]);
  polygon(at.picture,
          {at.x - h * .3, at.foot - h * .9, at.x + h * .5, at.foot - h * .6, at.x + h * .1, at.foot, at.x - h * .5,
           at.foot},
          at.main[6]);
  polygon(at.picture,
          {at.x + h * .5, at.foot - h * .6, at.x + h * 1.1, at.foot - h * .35, at.x + h * 1.3, at.foot, at.x + h * .1,
           at.foot},
          at.main[3]);
  limb(at.picture, at.x - h * .8, at.foot - h * .3, .8, at.x - h * .35, at.foot - h * .7, .8, at.main, 7, 7);
}

void meatField(const Site& at) {  // a bed of good earth behind a little fence
  const double half = at.size;
  const int left = int(at.x - half), wide = int(2 * half), foot = int(at.foot);
  for (int j = 0; j < 12; j++)
    for (int i = 2; i < wide - 2; i++)
      put(at.picture, left + i, foot - 12 + j,
          pick(at.main, (j < 2 ? 4.6 : 3) + (i % 18 < 3) * -1.2 + noise(i * .4, j * .5) * .8, i, j, .3));
  for (int i = 0; i <= wide - 5; i += 17) slab(at.picture, left + i, foot - 11, 5, 11, at.second, 4.8);
  slab(at.picture, left, foot - 8, wide, 3, at.second, 5);
}

// Somebody's likeness on a plinth, cast in the second ramp.
void statue(const Site& at) {
  const Sprite& model = sprite("d" + std::to_string(at.seed) + "_win");
  const Picture& alive = model.frame(0);
  const int plinth = 12, foot = int(at.foot);
  slab(at.picture, int(at.x) - 24, foot - plinth, 48, plinth, at.main, 4);
  slab(at.picture, int(at.x) - 20, foot - plinth - 4, 40, 5, at.main, 5);
  Picture cast(alive.width, alive.height);
  for (int y = 0; y < alive.height; y++)
    for (int x = 0; x < alive.width; x++) {
      const Colour c = alive.at(x, y);
      if (!alpha(c)) continue;
      const double light = (red(c) * .3 + green(c) * .6 + blue(c) * .1) / 255;
      cast.at(x, y) = pick(at.second, .6 + light * 6.4, x, y, .3);
    }
  copy(at.picture, cast, int(at.x) - model.originX, foot - plinth - 4 - model.originY);
}

}  // namespace art::places
