// What was built, by whomever.
#include "art/places/scenery.h"

namespace art::places {
namespace {

// A cube seen from above a corner; x, y is the middle of its upper face.
void cube(Picture& picture, int x, int y, int size, const Shades& tone, double t) {
  for (int j = -size / 2; j < size + size / 2; j++)
    for (int i = -size; i < size; i++) {
      const int out = i < 0 ? -i - 1 : i, rise = out / 2;  // the faces meet on slanted edges
      const bool top = std::abs(j) <= (size - out) / 2;
      if (!top && (j < size / 2 - rise || j >= size / 2 - rise + size)) continue;
      const bool edge = !top && j == size / 2 - rise + 1;
      const double face = top ? 2.2 : (i < 0 ? .6 : -1.2) + edge - (j - size / 2 + rise) * .7 / size;
      put(picture, x + i, y + j, pick(tone, t + face, x + i, y + j, .25));
    }
}

}  // namespace

void house(const Site& at) {
  const int wide = int(at.size * .95), tall = int(at.size * .5), x = int(at.x) - wide / 2, y = int(at.foot) - tall;
  const Shades &roof = at.main, &wall = at.second;
  slab(at.picture, x + int(wide * .68), y - int(at.size * .52), int(at.size * .12) + 2, int(at.size * .3),
       shades(STONE), 4);
  slab(at.picture, x, y, wide, tall, wall, 6);
  for (const int beam : {wide / 3, 2 * wide / 3}) fill(at.picture, x + beam, y, 1 + wide / 40, tall, wall[3]);
  const int roofTall = int(at.size * .5);
  for (int j = 0; j < roofTall; j++) {
    const double down = double(j) / roofTall, half = wide * (.3 + .3 * down);
    for (int i = int(-half); i <= half; i++) {
      const bool seam = j % 5 == 4 || (i + j / 5 * 4 + 400) % 8 == 0;
      const double t = 5.2 - down * 1.2 - (i + half) / half * .7 - seam + (j == 0);
      put(at.picture, x + wide / 2 + i, y - int(at.size * .42) + j, pick(roof, t, i, j, .2));
    }
  }
  const int pane = int(at.size * .13) + 2;
  for (const int i : {wide / 8, wide - wide / 8 - pane}) {
    fill(at.picture, x + i - 1, y + tall / 3 - 1, pane + 2, pane + 2, wall[2]);
    fill(at.picture, x + i, y + tall / 3, pane, pane, shade(SAND + 5));
    fill(at.picture, x + i + pane / 2, y + tall / 3, 1, pane, wall[3]);
  }
  fill(at.picture, x + wide / 2 - pane / 2 - 1, y + tall - pane * 2 + 1, pane + 2, pane * 2 - 1, wall[1]);
  fill(at.picture, x + wide / 2 - pane / 2, y + tall - pane * 2 + 2, pane, pane * 2 - 2, wall[3]);
}

void tower(const Site& at) {  // the second ramp lights its windows
  const int wide = int(18 + 26 * speck(at.seed)), tall = int(at.size * (.6 + .5 * speck(at.seed, 1)));
  const int x = int(at.x) - wide / 2, y = int(at.foot) - tall;
  if (speck(at.seed, 2) >= .5) slab(at.picture, x + 5, y - 10, wide - 10, 12, at.main, 3.2);
  if (speck(at.seed, 3) < .4) {
    fill(at.picture, x + wide / 2, y - 26, 1, 26, at.main[2]);
    put(at.picture, x + wide / 2, y - 27, shade(FIRE + 4));
  }
  slab(at.picture, x, y, wide, tall, at.main, 3.1);
  for (int j = 5; j < tall - 3; j += 6)
    for (int i = 3; i < wide - wide / 5 - 3; i += 5) {
      const double lit = speck(i, j, at.seed);
      fill(at.picture, x + i, y + j, 3, 3, lit < .42 ? at.second[lit < .12 ? 7 : lit < .3 ? 6 : 5] : at.main[1]);
    }
}

void ruin(const Site& at) {  // a tower whose top has come down, and whose lights are out
  Picture whole(width, height);
  Shades out;
  out.fill(at.main[1]);
  tower({whole, at.x, at.foot, at.size, at.main, out, at.seed});
  const double torn = at.foot - at.size * (.2 + .45 * speck(at.seed, 5)), lean = 1.6 * speck(at.seed, 6) - .8;
  const auto brokenAt = [&](int x) {
    return int(torn + (x - at.x) * lean + 14 * noise(x * .22, 1, at.seed) + 5 * speck(x / 3, at.seed, 7));
  };
  const Shades stone = shades(STONE);
  for (int x = std::max(0, int(at.x) - 24); x < std::min(width, int(at.x) + 25); x++) {
    const int edge = brokenAt(x), girder = x % 7 == 3 ? edge - int(16 * speck(x, at.seed, 8)) : edge;
    for (int y = std::max(0, girder); y < at.foot; y++) {
      if (!alpha(whole.at(x, y))) continue;
      const bool hole = noise(x * .13, y * .11, at.seed + 4) > .76;
      put(at.picture, x, y, y < edge || hole ? at.main[1] : y < edge + 2 ? at.main[6] : whole.at(x, y));
    }
  }
  for (int i = 0; i < 9; i++) {  // what has fallen lies before it
    const double r = 3 + 5 * speck(i, at.seed, 9);
    slab(at.picture, int(at.x - 26 + 52 * speck(i, at.seed, 10)), int(at.foot - r), int(r * 1.7), int(r) + 1, stone,
         3 + speck(i, at.seed, 11) * 1.6);
  }
}

void column(const Site& at) {  // the second ramp is what grows on it; some are broken
  const bool broken = speck(at.seed) < .45;
  const int wide = int(at.size * .1) + 5, tall = int(at.size * (broken ? .35 + .4 * speck(at.seed, 1) : 1));
  const int x = int(at.x) - wide / 2, y = int(at.foot) - tall;
  for (int i = 0; i < wide; i++)
    for (int j = broken ? int(8 * noise(i * .5, 0, at.seed)) : 0; j < tall; j++) {
      const double t = 5.8 - i * 3.2 / wide - (i % 4 == 3 ? 1.2 : 0) - ((j + at.seed) % 22 == 0 ? 1.2 : 0);
      const bool grown = noise(i * .3 + x, j * .12, at.seed) > .72;
      put(at.picture, x + i, y + j, pick(grown ? at.second : at.main, t, x + i, y + j, .25));
    }
  slab(at.picture, x - 3, int(at.foot) - 5, wide + 6, 5, at.main, 4.4);
  if (broken) return;
  slab(at.picture, x - 2, y, wide + 4, 3, at.main, 4.4);
  slab(at.picture, x - 4, y - 4, wide + 8, 5, at.main, 5);
  if (speck(at.seed, 4) >= .6) return;
  slab(at.picture, x - 9, y - 12, wide + 18, 8, at.main, 4.4);
  for (int i = 0; i < wide + 10; i += 5) fill(at.picture, x - 5 + i, y - 9, 3, 2, at.main[2]);
}

// A great arch whose crown has fallen, with signs carved into its stones.
void arch(const Site& at) {
  const double outer = at.size * .5, inner = outer * .66, spring = at.foot - at.size * .5;
  for (int y = std::max(0, int(at.foot - at.size)); y < at.foot; y++)
    for (int x = int(at.x - outer); x <= at.x + outer; x++) {
      const double dx = x - at.x, dy = std::min(0., y - spring), far = std::hypot(dx, dy);
      if (far > outer || far < inner) continue;
      const double angle = std::atan2(-dy, dx);
      if (angle > 1.15 && angle < 1.75 + .3 * noise(y * .2, 0, at.seed)) continue;  // what has fallen
      const int stone = dy < 0 ? int(angle * 6) : 40 + int(y / 13);
      const bool seam = dy < 0 ? std::fmod(angle * 6, 1.) < .09 : y % 13 == 0;
      const double t = 4.6 - dx * .9 / outer - (far - inner) * .04 + speck(stone, dx > 0, at.seed) * .9 - seam * 1.6;
      const bool carved = !seam && speck(x / 2, y / 2, stone) < .08 && far > inner + 3 && far < outer - 3;
      const bool grown = noise(x * .14, y * .14, at.seed) > .7;
      put(at.picture, x, y, carved ? at.second[6] : pick(grown ? at.second : at.main, t, x, y, .25));
    }
}

void tank(const Site& at) {
  const bool chimney = speck(at.seed) < .33;
  const int wide = int(at.size * (chimney ? .2 : .5)) + 4, tall = int(at.size * (chimney ? 1.15 : .7));
  const int x = int(at.x) - wide / 2, y = int(at.foot) - tall;
  for (int i = 0; i < wide; i++) {
    const double across = (i + .5) / wide * 2 - 1, round = std::sqrt(1 - across * across);
    for (int j = int((1 - round) * wide * .16); j < tall; j++) {
      const bool stripe = chimney && j > 6 && j < 18;
      const double t = 1.8 + 3.6 * std::max(0., 1 - std::fabs(across + .35) * 1.15) + stripe +
                       (j % 18 == 0   ? 1
                        : j % 18 == 1 ? -1
                                      : 0);
      put(at.picture, x + i, y + j, pick(stripe ? at.second : at.main, t, x + i, y + j, .35));
    }
  }
  if (chimney) {
    for (int i = 0; i < 7; i++)
      ball(at.picture, at.x + i * i * 2.2, y - 5 - i * 8., 5 + i * 2., 4 + i * 1.5, at.main, 3.5, 5.6);
    return;
  }
  slab(at.picture, x - 14, int(at.foot) - tall / 2, 15, 6, at.main, 3.6);
  slab(at.picture, x - 14, int(at.foot) - tall / 2, 6, tall / 2, at.main, 3.6);
  ball(at.picture, at.x - wide * .1, at.foot - tall * .62, 4, 4, at.second, 3, 7);
}

void cubeTree(const Site& at) {
  const int size = int(at.size * .16) + 2, x = int(at.x), y = int(at.foot - at.size * .55);
  for (int j = 0; j < at.size * .5; j += size / 2)
    cube(at.picture, x, int(at.foot) - size * 3 / 4 - j, size / 2, at.second, 3);
  for (const auto& [i, j] : {std::pair{0, -1}, {-1, 0}, {1, 0}, {0, 1}, {0, 0}})
    cube(at.picture, x + i * size, y + j * size / 2 - (i || j ? 0 : size), size, at.main,
         3.2 + speck(i, j, at.seed) * .9);
  if (speck(at.seed) < .6)
    cube(at.picture, x + (speck(at.seed, 2) < .5 ? -size : size) / 2, y - size * 2, size / 2 + 1, at.main, 4);
}

void cubes(const Site& at) {  // floating by themselves
  const int size = int(at.size * (.5 + .5 * speck(at.seed)));
  cube(at.picture, int(at.x), int(at.foot - at.size * 3 * speck(at.seed, 1)), size, at.main, 3.4);
}

// A wall with round arches, and one big pipe in the second ramp.
void bricks(const Site& at) {
  const double spring = at.foot - at.size * .45;
  for (int y = 0; y < at.foot; y++)
    for (int x = 0; x < width; x++) {
      const int row = y / 9, brick = (x + row % 2 * 10) / 20, across = (x + 45) % 180 - 90;
      const double up = std::min(0., y - spring), far = std::hypot(across, up);
      double t = 2.7 + speck(brick, row, at.seed) * 1.2 + std::min(groove(y + 1, 9), groove(x + row % 2 * 10 + 1, 20));
      if (far < 44)
        t = .5 + std::max(0., y - at.foot + 70) * .018 + (y % 12 == 0 && far < 40 && y > at.foot - 60 ? .4 : 0);
      else if (far < 50)
        t = .4;
      else if (far < 59)
        t = 4 - across * .01 + (std::fmod(std::atan2(across, y - spring) * 5 + 20, 1.) < .15 ? -1.5 : .3);
      put(at.picture, x, y, pick(at.main, t - (1 - y / at.foot) * 1.1, x, y, .3));
    }
  constexpr int pipe = 44, thick = 22, sleeve = 9;
  for (int x = 0; x < width; x++)
    for (int j = 0; j < thick; j++) {
      const int ring = x % 90, out = ring < sleeve ? 2 : 0;
      const double t = 5.4 - std::abs(j - 7) / 3.5 + (out ? .7 : 0) - (ring == sleeve ? 1.5 : 0);
      put(at.picture, x, pipe + j + (j > thick / 2 ? out : -out), pick(at.second, t, x, j, .3));
    }
}

// A panelled wall with screens and glass tanks.
void lab(const Site& at) {
  const Shades steel = shades(STEEL);
  const int foot = int(at.foot);
  for (int y = 0; y < foot; y++)
    for (int x = 0; x < width; x++) {
      const int i = x % 67, j = (y + 8) % 62;
      const bool rivet = (i == 5 || i == 62) && (j == 5 || j == 57);
      const double t = 4.5 + (groove(i, 67) + groove(j, 62)) * 1.4 - (x + y) * .002 - (j > 50) * .7 - rivet * 1.5;
      put(at.picture, x, y, pick(at.main, t, x, y, .3));
    }
  fill(at.picture, 0, 34, width, 5, at.main[2]);
  fill(at.picture, 0, 35, width, 2, at.second[6]);
  glow(at.picture, middle, 36, 400, 40, at.second[5], .5);
  constexpr int wide = 82, top = 58, tall = 62;
  for (int k = 0; k < 4; k++) {
    const int x = 26 + k * 134;
    if (k % 3 == 0) {  // something grows in the glass
      slab(at.picture, x + 18, top + tall + 46, 50, foot - top - tall - 46, steel, 3);
      slab(at.picture, x + 18, top - 14, 50, 14, steel, 3.4);
      paint(at.picture, x + 22, top, 42, tall + 46, [&](int i, int j) {
        return pick(at.second, 3.4 + j * .012 + (i > 2 && i < 7 ? 2.2 : 0) - (i > 37 ? 1.2 : 0), i, j, .5);
      });
      for (int i = 0; i < 9; i++)
        ball(at.picture, x + 28 + 30 * speck(i, k), top + 8 + 90 * speck(i, k, 1), 1.6, 1.6, at.second, 6, 7);
      ball(at.picture, x + 43, top + 60, 11, 14, shades(k ? ROSE : SAND), 3, 6.6);
      glow(at.picture, x + 43, top + 55, 60, 75, at.second[5], .35);
      continue;
    }
    slab(at.picture, x - 3, top - 3, wide + 6, tall + 6, steel, 3);
    paint(at.picture, x, top, wide, tall,
          [](int i, int j) { return shade(INK + (i % 10 == 0 || j % 10 == 0 ? 2 : 1)); });
    for (int i = 3; i < wide - 3; i++) {
      fill(at.picture, x + i, top + int(tall * .5 + std::sin(i * .21 + k) * 12 * std::sin(i * .05)), 1, 2,
           at.second[6]);
      if (i % 8) continue;
      const int bar = int(4 + 16 * speck(i, k));
      fill(at.picture, x + i, top + tall - 3 - bar, 5, bar, shade(k == 1 ? VIOLET + 4 : FIRE + 5));
    }
    slab(at.picture, x - 6, foot - 46, wide + 12, 46, steel, 4.6);
    slab(at.picture, x - 9, foot - 50, wide + 18, 7, steel, 5.4);
    constexpr int lights[] = {FIRE + 4, TEAL + 5, SAND + 5};
    for (int i = 0; i < 10; i++) fill(at.picture, x + 3 + i * 8, foot - 36 + i % 2 * 6, 4, 3, shade(lights[i % 3]));
  }
}

void timber(const Site& at) {  // pit props: two posts, a beam and a lantern
  const int half = int(at.size * .55), x = int(at.x) - half, y = int(at.foot - at.size);
  for (const int post : {x, x + 2 * half - 9}) slab(at.picture, post, y + 6, 9, int(at.size) - 6, at.main, 4);
  for (int k = 0; k < 14; k++) {
    fill(at.picture, x + 9 + k, y + 27 - k, 1, 5, at.main[3]);
    fill(at.picture, x + 2 * half - 10 - k, y + 27 - k, 1, 5, at.main[2]);
  }
  slab(at.picture, x - 8, y, 2 * half + 16, 11, at.main, 5);
  fill(at.picture, x + half, y + 11, 1, 8, at.main[1]);
  slab(at.picture, x + half - 4, y + 19, 9, 11, at.second, 6.6);
  fill(at.picture, x + half - 5, y + 18, 11, 2, at.main[1]);
  glow(at.picture, x + half, y + 25, 100, 90, at.second[4], .6);
}

void ropes(const Site& at) {  // the far railing of a hanging bridge
  constexpr int span = 134;
  for (int x = 0; x < width; x++)
    for (int rope = 0; rope < 2; rope++) {
      const double along = x % span / double(span);
      const int y = int(at.foot - at.size * (1 - rope * .5) + 24 * along * (1 - along));
      fill(at.picture, x, y, 1, 2, at.main[5]);
      put(at.picture, x, y + 2, at.main[2]);
    }
  for (int x = 0; x <= width; x += span)
    slab(at.picture, x - 4, int(at.foot - at.size - 6), 9, int(at.size + 8), at.main, 4);
}

void lamp(const Site& at) {
  const int x = int(at.x), top = int(at.foot - at.size);
  fill(at.picture, x, top, 2, int(at.size), at.main[2]);
  fill(at.picture, x, top, 1, int(at.size), at.main[4]);
  ball(at.picture, x + 1, top - 3, 4, 4.5, at.second, 5, 7);
  glow(at.picture, x + 1, top - 3, 48, 48, at.second[5], .7);
  glow(at.picture, x, at.foot + 4, 60, 12, at.second[5], .45);
}

void fence(const Site& at) {
  for (const double rail : {.78, .4})
    slab(at.picture, 0, int(at.foot - at.size * rail), width, int(at.size * .13) + 1, at.main, 4.6);
  for (int x = 6; x < width; x += int(at.size)) {
    const int wide = int(at.size * .2) + 1, y = int(at.foot - at.size - speck(x) * 2);
    slab(at.picture, x, y, wide, int(at.foot) - y, at.main, 4.9);
    fill(at.picture, x, y, wide, 1, at.main[6]);
  }
}

void windmill(const Site& at) {  // the second ramp is its cap and sails
  const double h = at.size, hub = at.foot - h * .72;
  for (int y = int(at.foot - h * .7); y < at.foot; y++) {
    const double half = h * (.1 + .07 * (y - at.foot + h * .7) / (h * .7));
    for (int x = int(at.x - half); x <= at.x + half; x++) {
      const bool seam = y % 9 == 0 || (x + y / 9 * 5) % 11 == 0;
      put(at.picture, x, y, pick(at.main, 5.8 - (x - at.x) / half * 1.3 - seam * .8, x, y, .3));
    }
  }
  polygon(at.picture, {at.x - h * .14, hub + 2, at.x, hub - h * .14, at.x + h * .14, hub + 2}, at.second[4]);
  polygon(at.picture, {at.x, hub + 2, at.x, hub - h * .14, at.x + h * .14, hub + 2}, at.second[2]);
  for (int sail = 0; sail < 4; sail++) {
    const double angle = .5 + (sail + at.frame / 12.) * 1.5708, dx = std::cos(angle), dy = std::sin(angle),
                 length = h * .42;
    limb(at.picture, at.x, hub, 1, at.x + dx * length, hub + dy * length, .8, shades(EARTH), 2, 5);
    const double near = h * .08, wide = h * .09;
    polygon(at.picture,
            {at.x + dx * near, hub + dy * near, at.x + dx * length, hub + dy * length, at.x + dx * length - dy * wide,
             hub + dy * length + dx * wide, at.x + dx * near - dy * wide, hub + dy * near + dx * wide},
            at.second[dy > 0 ? 5 : 6]);
  }
  ball(at.picture, at.x, hub, 2.5, 2.5, shades(EARTH), 2, 6);
}

void boot(const Site& at) {  // somebody very tall has lost it; the second ramp is its patches
  const double h = at.size;
  const int side = speck(at.seed) < .5 ? -1 : 1;
  const auto x = [&](double share) { return at.x + side * share * h; };
  limb(at.picture, x(-.05), at.foot - h * .82, h * .17, x(-.05), at.foot - h * .26, h * .19, at.main, 1.4, 5.4);
  limb(at.picture, x(-.02), at.foot - h * .2, h * .18, x(.36), at.foot - h * .14, h * .14, at.main, 1.4, 5.6);
  limb(at.picture, x(-.14), at.foot - 2, 3, x(.44), at.foot - 2, 3, shades(STONE), 1, 3);
  ball(at.picture, x(-.05), at.foot - h * .92, h * .19, h * .07, at.main, 4.4, 6.4);
  ball(at.picture, x(-.05), at.foot - h * .92, h * .14, h * .04, shades(INK), 0, 1);
  for (int i = 0; i < 4; i++)
    limb(at.picture, x(.04), at.foot - h * (.7 - i * .13), 1, x(.13), at.foot - h * (.68 - i * .13), 1, at.second, 4,
         6.5);
  ball(at.picture, x(-.1), at.foot - h * .45, h * .07, h * .07, at.second, 2.6, 5);
}

void stoneLantern(const Site& at) {
  const double h = at.size;
  const int x = int(at.x), foot = int(at.foot);
  const auto block = [&](double half, double top, double tall, double t) {
    slab(at.picture, int(x - half * h), foot - int(top * h), int(2 * half * h) + 1, int(tall * h) + 1, at.main, t);
  };
  block(.22, .1, .1, 3.6);
  block(.08, .5, .42, 4);
  block(.2, .58, .09, 4.6);
  block(.15, .8, .24, 3.6);
  fill(at.picture, int(x - .08 * h), foot - int(.76 * h), int(.16 * h) + 1, int(.16 * h), at.second[6]);
  polygon(at.picture, {x - h * .3, at.foot - h * .78, double(x), at.foot - h, x + h * .3, at.foot - h * .78},
          at.main[3]);
  polygon(at.picture, {x - h * .3, at.foot - h * .78, double(x), at.foot - h, double(x), at.foot - h * .78},
          at.main[5]);
  glow(at.picture, x, at.foot - h * .68, h * .9, h * .8, at.second[5], .6);
}

void temple(const Site& at) {  // two bowed roofs over red posts; the second ramp is the wood
  const double h = at.size;
  slab(at.picture, int(at.x - h * .62), int(at.foot - h * .1), int(h * 1.24), int(h * .1) + 1, shades(STONE), 4.4);
  slab(at.picture, int(at.x - h * .48), int(at.foot - h * .5), int(h * .96), int(h * .4), at.second, 2.2);
  for (int i = -2; i <= 2; i++)
    slab(at.picture, int(at.x + i * h * .22 - h * .025), int(at.foot - h * .5), int(h * .05) + 1, int(h * .4),
         at.second, 4.4);
  for (const int i : {-1, 0, 1}) {
    const int x = int(at.x + i * h * .26 - h * .07), wide = int(h * .14);
    fill(at.picture, x, int(at.foot - h * .38), wide, int(h * .28), shade(SAND + 5));
    for (int bar = 0; bar <= wide; bar += 4)
      fill(at.picture, x + bar, int(at.foot - h * .38), 1, int(h * .28), at.second[1]);
  }
  const auto roof = [&](double base, double tall, double half) {
    for (int y = int(std::ceil(base - tall)); y <= base; y++) {
      const double down = (y - base + tall) / tall, reach = h * half * (.42 + .58 * std::pow(down, 1.8));
      for (int x = int(at.x - reach); x <= at.x + reach; x++) {
        const double side = std::fabs(x - at.x) / reach, lift = down > .85 ? side * side * 5 : 0;
        const double t = 4.6 - down * 1.6 + (x % 5 == 0 ? .9 : 0) - (x > at.x) * .6 + (down > .94) * 1.8;
        put(at.picture, x, int(y - lift), pick(at.main, t, x, y, .25));
      }
    }
  };
  roof(at.foot - h * .46, h * .24, .78);
  slab(at.picture, int(at.x - h * .26), int(at.foot - h * .78), int(h * .52), int(h * .12), at.second, 3.4);
  roof(at.foot - h * .74, h * .22, .5);
  ball(at.picture, at.x, at.foot - h * .98, h * .03 + 1, h * .05 + 1, shades(SAND), 3, 7);
}

// A great press over its belt, with a warning light.
void press(const Site& at) {
  const double h = at.size;
  const int x = int(at.x), foot = int(at.foot), half = int(h * .34);
  slab(at.picture, x - half, foot - int(h), half * 2, int(h * .2), at.main, 4.4);
  for (const int post : {x - half, x + half - int(h * .1)})
    slab(at.picture, post, foot - int(h * .82), int(h * .1), int(h * .82), at.main, 3.6);
  const int drop = int(h * (.18 + .2 * speck(at.seed, 2)));
  slab(at.picture, x - int(h * .07), foot - int(h * .82), int(h * .14), drop, shades(STEEL), 5.4);
  slab(at.picture, x - int(h * .2), foot - int(h * .82) + drop, int(h * .4), int(h * .14), at.main, 4.8);
  paint(at.picture, x - int(h * .2), foot - int(h * .82) + drop + int(h * .1), int(h * .4), int(h * .05) + 1,
        [&](int i, int j) { return (i + j) % 10 < 5 ? shade(SAND + 4) : shade(INK + 1); });
  ball(at.picture, x, foot - h - 4, 4, 4, at.second, 4, 7);
  glow(at.picture, x, foot - h - 4, 34, 30, at.second[5], .8);
  slab(at.picture, x - int(h * .6), foot - int(h * .16), int(h * 1.2), int(h * .08), shades(INK), 3);
  for (int i = -3; i <= 3; i++)
    ball(at.picture, x + i * h * .17, foot - h * .06, h * .05, h * .05, shades(STEEL), 2, 5.6);
}

void rails(const Site& at) {  // a track along the wall, and a wagon full of ore
  const Shades steel = shades(STEEL), wood = shades(EARTH);
  const int foot = int(at.foot);
  for (int x = 0; x < width; x += 18) slab(at.picture, x, foot - 3, 10, 5, wood, 3);
  slab(at.picture, 0, foot - 5, width, 3, steel, 5);
  const int x = int(at.x), wide = 62, tall = 26;
  for (const int wheel : {x + 13, x + wide - 13}) ball(at.picture, wheel, foot - 8, 6, 6, shades(INK), 1, 4.4);
  paint(at.picture, x, foot - 12 - tall, wide, tall, [&](int i, int j) -> Colour {
    const int slant = j / 4;
    if (i < slant || i >= wide - slant) return 0;
    const double t = 4.4 - i * .03 - j * .04 + (i % 15 == 0) - (i % 15 == 1) + (j < 2) * 1.6;
    return pick(steel, t, i, j, .3);
  });
  for (int i = 0; i < 11; i++)
    ball(at.picture, x + 6 + i * 5, foot - 13 - tall - 4 * speck(i, 2), 5, 4.4, i % 3 ? at.second : at.main, 3, 7);
}

}  // namespace art::places
