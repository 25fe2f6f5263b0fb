// Loose rocks of a place's own stone, seen from above at a slant.
#include "art/ground/things.h"

namespace art::ground {
namespace {

// A block with a flat top that leans back from us: bright above, lit at its left, dark at its right.
struct Block {
  double x, foot, wide, tall;  // of the rock's size; the foot counts from its lowest point up
  double top;                  // how much of its height the top fills
  double edge;                 // where its left side ends, from -1 to 1
};

void block(const Site& at, const Block& one, int number) {
  const double half = one.wide * at.size / 2, tall = one.tall * at.size, middle = at.x + one.x * at.size;
  const double foot = at.foot - one.foot * at.size;
  for (int x = int(middle - half); x <= middle + half; x++) {
    const double across = (x - middle) / half, bulge = std::sqrt(std::max(0., 1 - std::pow(std::fabs(across), 3.2)));
    const double rough = noise(x * 2.4 / half, number, at.seed) - .5;
    const double crest = foot - tall * (.4 + .6 * bulge + .14 * rough);
    const double rim = crest + tall * one.top * (.25 + .75 * bulge) * (1 + .5 * rough - .3 * across);
    const double low = foot - (1 - bulge) * half * .4;
    for (int y = int(crest); y < low; y++) {
      const double down = (y - crest) / tall, fold = noise(x * 5 / half, y * 5 / half, at.seed + number) - .5;
      double t = 0;
      if (y < rim)
        t = 6.1 - across * .5 + fold * .9;
      else if (across + fold * .3 < one.edge + (down - .5) * .25)
        t = 4.7 + fold * 1.1 - down * .9;
      else
        t = 2.9 + fold * 1.1 - down * .9;
      if (std::fabs(y - rim) < .6) t += .7;  // the edge catches the light
      put(at.picture, x, y, pick(at.main, t, x, y, .2));
    }
  }
}

// A tooth with a broken tip.
void tooth(const Site& at, double x, double foot, double wide, double tall, int number) {
  const double half = wide / 2, lean = (speck(number, at.seed) - .5) * half * 1.1;
  const double slope = .5 + .5 * speck(number, at.seed, 3);  // of the break
  for (int y = int(foot - tall); y < foot; y++) {
    const double up = (foot - y) / tall, step = std::floor(up * 4 + .3 * speck(number, 5)) / 4;
    const double reach = half * (1 - .34 * up - .3 * step * step), middle = x + lean * up;
    for (int i = int(std::ceil(middle - reach)); i <= middle + reach; i++) {
      const double across = (i - middle) / reach;
      if (up > 1 - (across + 1) * .13 * slope) continue;
      const double fold = noise(i * .5, y * .16, at.seed + number) - .5;
      const bool lit = across + fold * .5 < -.05 + lean * .04;
      double t = lit ? 5 - (across + 1) * .5 : 2.7 - across * .5;
      t += fold * 1.3 - (1 - up) * .5 + (up > 1 - (across + 1) * .13 * slope - 2.4 / tall) * 1.5;
      put(at.picture, i, y, pick(at.main, t, i, y, .2));
    }
  }
}

}  // namespace

// Its seed chooses one of three: round, two slabs that lean on each other, or tall.
void rock(const Site& at) {
  constexpr Block shapes[][3] = {
      {{-.02, 0, 1.5, .92, .3, .1}, {-.62, -.02, .42, .3, .4, .1}, {}},
      {{.22, .06, 1.2, .8, .42, .2}, {-.36, -.02, 1.1, .54, .45, .3}, {}},
      {{-.12, .04, 1, 1.16, .22, -.05}, {.42, -.02, .74, .6, .36, .2}, {-.62, -.04, .36, .26, .4, .1}}};
  for (int number = 0; const Block& one : shapes[at.seed % 3])
    if (one.wide > 0) block(at, one, ++number);
}

// A row of teeth, the tallest behind.
void jags(const Site& at) {
  const double h = at.size;
  constexpr double teeth[][4] = {{.1, .16, .4, .84},   {-.26, .1, .36, .62}, {.42, .08, .32, .5},
                                 {-.04, .02, .32, .4}, {-.5, 0, .24, .26},   {.3, -.02, .24, .22}};
  const bool mirrored = at.seed & 1;
  for (int number = 0; const auto& [x, foot, wide, tall] : teeth) {
    number++;
    tooth(at, at.x + (mirrored ? -x : x) * h, at.foot - foot * h, wide * h,
          tall * h * (.9 + .2 * speck(number, at.seed, 1)), number);
  }
}

}  // namespace art::ground
