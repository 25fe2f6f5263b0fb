// Rooms from within, and places that are one thing as a whole.
#include "art/places/scenery.h"

namespace art::places {
namespace {

// Something round seen from the front: a ring of metal around whatever `view` shows.
template <class View>
void porthole(Picture& picture, int x, int y, int radius, const Shades& metal, View view) {
  constexpr int rim = 9;
  paint(picture, x - radius - rim, y - radius - rim, 2 * (radius + rim) + 1, 2 * (radius + rim) + 1,
        [&](int i, int j) -> Colour {
          const int dx = i - radius - rim, dy = j - radius - rim;
          const double far = std::hypot(dx, dy);
          if (far > radius + rim) return 0;
          if (far < radius - 1) return view(dx, dy);
          const double lit = (-dx - dy) / far;
          if (far < radius + 1) return metal[lit > 0 ? 1 : 5];
          const double bolt = std::fmod(std::atan2(dy, dx) * 12 / 6.2832 + 12.5, 1.) - .5;
          const bool bolted = std::fabs(bolt) * far * .52 < 1.4 && std::fabs(far - radius - rim * .55) < 1.6;
          return bolted ? metal[2] : pick(metal, 4.4 + lit * 1.3 - (far > radius + rim - 1.5) * 2, i, j, .3);
        });
}

void pottedPlant(Picture& picture, int x, int y, int tall, int pot) {
  for (int i = 0; i < 9; i++) {
    const double angle = -2.9 + i * .33, length = tall * (.7 + .3 * speck(i, tall));
    const double dx = std::cos(angle) * length, dy = std::sin(angle) * length;
    limb(picture, x, y - 7, 1, x + dx * .4, y - 7 + dy * .6, 1.5, shades(LEAF), 2, 5);
    limb(picture, x + dx * .4, y - 7 + dy * .6, 2.2, x + dx * .75, y - 5 + dy * .8, .7, shades(i % 2 ? LEAF : TEAL),
         2.2, 6);
  }
  for (int j = 0; j < 9; j++)
    for (int i = -6 + j / 3; i <= 6 - j / 3; i++)
      put(picture, x + i, y - 9 + j, pick(shades(pot), j < 2 ? 6 - i * .12 : 4.6 - i * .22, i + 8, j, .3));
}

// The glass in which eggs are kept warm.
void capsule(Picture& picture, int x, int y) {
  const Shades glass = shades(TEAL), steel = shades(STEEL), spots = shades(ROSE);
  paint(picture, x - 17, y - 78, 35, 66, [&](int i, int j) {
    const double across = i / 17. - 1,
                 shine = (across > -.72 && across < -.5) * 2.2 + (across > .8) - (std::fabs(across) > .92);
    return withAlpha(pick(glass, 2.4 + j * .022 + shine, i + 23, j, .5), 225);
  });
  limb(picture, x, y - 35, 9, x, y - 41, 7, shades(SAND), 3.6, 7.4);
  ball(picture, x - 3, y - 41, 2.6, 2.6, spots, 4, 6);
  ball(picture, x + 3, y - 34, 3, 3, spots, 4, 6);
  for (int i = 0; i < 7; i++)
    ball(picture, x - 12 + 25 * speck(i, 2), y - 72 + 54 * speck(i, 3), 1.3, 1.3, glass, 6, 7);
  slab(picture, x - 20, y - 90, 41, 13, steel, 4.4);
  slab(picture, x - 12, y - 95, 25, 6, steel, 3.4);
  slab(picture, x - 22, y - 16, 45, 17, steel, 4);
  for (int i = 0; i < 4; i++) fill(picture, x - 16 + i * 9, y - 10, 5, 3, shade(i == 3 ? FIRE + 4 : TEAL + 6));
  glow(picture, x, y - 44, 62, 70, glass[5], .5);
}

void console(Picture& picture, int x, int y) {  // a desk with a curve on its screen
  const Shades steel = shades(STEEL), dark = shades(INK), light = shades(TEAL);
  slab(picture, x - 44, y - 34, 88, 7, steel, 5.4);
  slab(picture, x - 38, y - 27, 76, 27, steel, 3.6);
  for (int i = 0; i < 3; i++) slab(picture, x - 34 + i * 24, y - 23, 20, 18, steel, 4.4);
  for (int i = 0; i < 3; i++) fill(picture, x - 28 + i * 24, y - 15, 8, 2, light[6]);
  slab(picture, x - 27, y - 84, 56, 42, dark, 2.8);
  slab(picture, x - 5, y - 42, 10, 8, dark, 2.2);
  paint(picture, x - 24, y - 81, 50, 36, [&](int i, int j) {
    const double curve = 18 + std::sin(i * .35) * 7 * std::sin(i * .08);
    if (std::fabs(j - curve) < 1) return light[6];
    if (i % 6 < 4 && j > 33 - int(9 * speck(i / 6, 8))) return shade(SAND + 5);
    return pick(light, 1.2 + j * .035 + (j % 2 ? 0 : .25), i, j);
  });
  glow(picture, x, y - 62, 56, 46, light[5], .45);
}

}  // namespace

// The starting room: panels of soft blue light around a round window on the night of the net.
void lodging(const Site& at) {
  Picture& picture = at.picture;
  const int foot = int(at.foot);
  const Shades wall = hazed(BLUE, shade(VIOLET + 3), .34), steel = shades(STEEL), light = shades(TEAL),
               warm = shades(SAND);
  constexpr int wide = 77, tall = 84, top = -26;
  constexpr int windowX = middle, windowY = 104, radius = 70;
  for (int y = 0; y < foot; y++)
    for (int x = 0; x < width; x++) {
      const int i = (x + wide / 2) % wide, j = (y - top) % tall;
      const int number = (x + wide / 2) / wide + 7 * ((y - top) / tall);
      const int edge = std::min({i, j, wide - 1 - i, tall - 1 - j});
      const int corner = std::min(i, wide - 1 - i) + std::min(j, tall - 1 - j);
      const double lamp = std::max(0., 1 - std::hypot((x - windowX) / 330., (y - windowY) / 170.));
      if (edge < 1 || corner < 6) {  // the light behind the panels
        put(picture, x, y, pick(wall, 4.8 + lamp * 2, x, y, .5));
        continue;
      }
      const bool rim = edge == 1 || corner == 6, lit = i + j < (wide + tall) / 2;
      const double t = 1.5 + lamp * 2.5 + speck(number) * .3 - j * .006 + rim * (lit ? 1 : -.7);
      put(picture, x, y, pick(wall, t, x, y, .6));
    }

  constexpr int horizon = 26;
  const Shades night = shades(INK), violet = shades(VIOLET), sun = shades(ROSE);
  porthole(picture, windowX, windowY, radius, steel, [&](int dx, int dy) -> Colour {
    const int glass = dx - dy + 52;
    const double shine = (glass > 0 && glass < 5) || (glass > 9 && glass < 11) ? .16 : 0;
    Colour seen;
    const double far = std::hypot(dx - 12, dy - 2);
    if (dy >= horizon) {  // the plain of the net, running towards the light
      const double near = (dy - horizon + 2) / 15., across = (dx - 12) / near, away = 70 / near;
      const bool line =
          std::fabs(std::remainder(across, 13)) * near < .55 || std::fabs(std::remainder(away, 11)) * near * near < .16;
      const double bright = std::max(0., 1 - std::hypot(dx - 12, (dy - horizon) * 1.6) / 60.);
      seen = line ? light[near < .5 ? 5 : 6] : pick(night, .8 + bright * 2.4, dx + 80, dy + 80, .6);
    } else if (far < 25) {  // a data sun, cut by bands
      const int band = dy + 24;
      seen = band > 22 && band % 7 < (band - 15) / 7 ? pick(violet, 2.6, dx + 80, dy + 80, .5)
                                                     : pick(sun, 7 - band * .075, dx + 80, dy + 80, .7);
    } else {
      const double up = (horizon - dy) / 96., haze = std::max(0., 1 - far / 74);
      const double cloud = clouds((dx + 90) * .03, (dy + 90) * .06, 8);
      seen = speck(dx, dy, 4) < .016 * up + .002
                 ? violet[7]
                 : pick(violet, 2.7 - up * 2.6 + haze * 1.5 + (cloud > .57) * .8, dx + 80, dy + 80, .7);
    }
    const int spire =
        int(26 * speck(wholeBelow(dx / 6.), 3, 5) * (std::abs(dx) / 70.) + 4);  // towers along the horizon
    if (dy < horizon && dy > horizon - spire && std::abs(dx - 12) > 20)
      seen = (dx % 3 == 1 && dy % 4 == 0) ? light[6] : night[1];
    return shine > 0 ? mix(seen, shade(INK + 7), shine) : seen;
  });
  for (const auto& [dx, dy, size] : {std::array{-38, -24, 11}, {40, -34, 9}, {-14, -48, 6}})
    cubes({picture, double(windowX + dx), double(windowY + dy), double(size), light, light, 0});
  glow(picture, windowX, windowY, radius * 2.1, radius * 1.8, sun[5], .26);

  // Lamps along the ceiling and above the floor, warm ones beside the window.
  slab(picture, 0, 0, width, 9, steel, 3.2);
  fill(picture, 0, 9, width, 2, light[6]);
  glow(picture, middle, 10, 390, 40, light[5], .4);
  slab(picture, 0, foot - 13, width, 13, steel, 3.4);
  fill(picture, 0, foot - 9, width, 2, light[6]);
  glow(picture, middle, foot - 8, 420, 24, light[5], .6);
  for (const int x : {135, 403}) {
    slab(picture, x - 5, 64, 11, 5, steel, 4.6);
    limb(picture, x, 73, 5, x, 92, 5, warm, 5.4, 7.4);
    slab(picture, x - 5, 98, 11, 5, steel, 3.6);
    glow(picture, x, 82, 64, 76, warm[5], .6);
  }

  capsule(picture, 62, foot);
  console(picture, 472, foot);
  pottedPlant(picture, 152, foot, 38, ROSE);
  pottedPlant(picture, 396, foot, 30, TEAL);
  slab(picture, 184, foot - 24, 170, 5, steel, 5.2);  // a bench below the window, with cushions
  for (const int x : {192, 338}) slab(picture, x, foot - 19, 8, 19, steel, 3.4);
  constexpr int cushions[] = {ROSE, SAND, TEAL};
  for (int i = 0; i < 3; i++)
    limb(picture, 204 + i * 50, foot - 29, 6, 234 + i * 50, foot - 29, 6, shades(cushions[i]), 2.6, 6.2);
}

// Mats, weights and mirrors.
void gym(const Site& at) {
  Picture& picture = at.picture;
  const int foot = int(at.foot);
  const Shades wood = shades(EARTH), wall = shades(SAND), steel = shades(STEEL), glass = shades(BLUE),
               dark = shades(INK);
  for (int y = 0; y < foot; y++)
    for (int x = 0; x < width; x++)
      put(picture, x, y,
          y > 150 ? pick(wood, 3 + speck(x / 14, 3) * .5 + groove(x, 14), x, y, .2)
                  : pick(wall, 4.8 - y * .006 - std::abs(x - middle) * .002 + groove(y, 50) * .4, x, y, .5));
  slab(picture, 0, 148, width, 5, wood, 5);
  for (const int x : {30, 386}) {  // mirrors
    slab(picture, x - 4, 44, 130, 104, steel, 4.6);
    paint(picture, x, 48, 122, 96, [&](int i, int j) {
      const int shine = (i + j) % 70;
      return pick(glass, 5.6 - j * .014 + (shine < 9 ? 1.2 : shine > 14 && shine < 18 ? .9 : 0), i, j, .5);
    });
  }
  slab(picture, 190, 66, 158, 6, dark, 3);
  for (int i = 0; i < 6; i++) {  // a rack of weights
    const int x = 200 + i * 24;
    for (const int row : {108, 146}) {
      slab(picture, x, row - 12, 5, 12, dark, 3.4);
      slab(picture, x + 12, row - 12, 5, 12, dark, 3.4);
      slab(picture, x + 3, row - 8, 11, 3, steel, 5);
    }
  }
  for (const int row : {108, 146}) slab(picture, 190, row, 158, 5, steel, 4.6);
  for (const int post : {190, 342}) slab(picture, post, 72, 6, foot - 72, steel, 4);
  for (const int x : {232, 300}) {  // punching balls
    fill(picture, x, 0, 1, 30, dark[2]);
    limb(picture, x, 36, 6, x, 52, 8, shades(FIRE), 2, 6);
  }
  for (int i = 0; i < 4; i++) slab(picture, 24 + i * 3, foot - 12 + i * 3 - 9, 120, 9, shades(i % 2 ? TEAL : BLUE), 4);
  for (const int x : {110, middle, 430}) glow(picture, x, 0, 130, 70, shade(SAND + 6), .5);
}

// A castle's hall: pillars, high windows and banners in the second ramp.
void hall(const Site& at) {
  Picture& picture = at.picture;
  const int foot = int(at.foot);
  const Shades sky = shades(BLUE), gold = shades(SAND);
  for (int y = 0; y < foot; y++)
    for (int x = 0; x < width; x++) {
      const int row = y / 14, brick = (x + row % 2 * 14) / 28, across = (x + 58) % 116 - 58;
      const double up = std::min(0., y - 76.), far = std::hypot(across, up * 1.1);
      if (far < 19 && y < 134) {
        const bool lead = across == 0 || y % 19 == 0;
        put(picture, x, y, lead ? at.main[1] : pick(sky, 6.6 - y * .016, x, y, .6));
        continue;
      }
      const double t = 2.6 + speck(brick, row, at.seed) * .7 +
                       std::min(groove(y, 14), groove(x + row % 2 * 14, 28)) * .7 + (far < 24 && y < 138) * 1.6 -
                       (y < 40) * (40 - y) * .03;
      put(picture, x, y, pick(at.main, t, x, y, .3));
    }
  for (int k = 0; k < 5; k++) {
    const int x = k * 116 + 36;
    slab(picture, x - 5, 0, 32, foot, at.main, 4.2);
    for (int i = 4; i < 24; i += 6) fill(picture, x - 3 + i, 16, 1, foot - 30, at.main[2]);
    slab(picture, x - 9, 10, 40, 7, at.main, 5);
    slab(picture, x - 9, foot - 13, 40, 13, at.main, 4.8);
    paint(picture, x, 34, 22, 78, [&](int i, int j) -> Colour {  // a banner
      if (j > 64 && std::abs(i - 11) < (j - 64)) return 0;
      const bool sign = std::abs(i - 11) + std::abs(j - 30) < 8 && std::abs(i - 11) + std::abs(j - 30) > 3;
      if (sign || i == 1 || i == 20 || j < 2) return gold[j < 2 ? 6 : 5];
      return pick(at.second, 4.4 + std::sin(i * .7 + j * .05) * .8 - j * .012, i, j, .4);
    });
  }
  for (int k = 0; k < 5; k++) {  // light through the windows
    const double x = k * 116 + 58;
    polygon(picture, {x - 18, 62, x + 18, 62, x + 78, double(foot), x + 20, double(foot)},
            withAlpha(shade(SAND + 6), 26));
  }
}

// Stands full of faces, and light from above.
void arena(const Site& at) {
  Picture& picture = at.picture;
  const int foot = int(at.foot);
  const Shades dark = shades(INK), steel = shades(STEEL), gold = shades(SAND);
  constexpr int crowd[] = {ROSE, TEAL, SAND, BLUE, VIOLET, LEAF, FIRE};
  for (int y = 0; y < 60; y++) fill(picture, 0, y, width, 1, pick(dark, .6 + y * .03, 0, y, 0));
  constexpr int rows = 8;
  for (int row = 0; row < rows; row++) {
    const int top = 46 + row * 15, bow = 22 - row * 2;
    for (int x = 0; x < width; x++) {
      const double side = (x - middle) / double(middle);
      const int y = top - int(bow * side * side);
      fill(picture, x, y + 8, 1, foot - y - 8, pick(at.main, 1.2 + row * .28, x, y, .4));
      put(picture, x, y + 8, at.main[3]);
    }
    for (int x = 4 + row % 2 * 5; x < width; x += 10) {
      if (speck(x, row, 5) < .12) continue;
      const double side = (x - middle) / double(middle);
      const int y = top - int(bow * side * side) - int(3 * speck(x, row, 7));
      const Shades coat = hazed(crowd[int(7 * speck(x, row))], shade(INK + 1), .5 - row * .045);
      ball(picture, x, y + 8, 4, 4, coat, 1.6, 4.6);
      ball(picture, x, y + 2, 3, 3, coat, 3, 6.4);
      if (speck(x, row, 9) < .25) limb(picture, x + 3, y + 6, .8, x + 5, y - 3, .8, coat, 3, 5.5);  // an arm goes up
    }
  }
  slab(picture, 0, foot - 34, width, 34, steel, 3.4);
  fill(picture, 0, foot - 33, width, 2, gold[5]);
  for (int x = 12; x < width; x += 64) {  // boards around the ring
    paint(picture, x, foot - 27, 52, 20, [&](int i, int j) {
      const bool mark = std::abs(i - 26) + 2 * std::abs(j - 10) < 15;
      return pick(mark ? gold : at.second, (mark ? 5 : 3.4) - j * .06, i, j, .4);
    });
  }
  for (int k = 0; k < 4; k++) {  // spotlights
    const double x = 70 + k * 133, lean = (middle - x) * .45;
    polygon(picture, {x - 7, 10, x + 7, 10, x + lean + 74, double(foot), x + lean - 74, double(foot)},
            withAlpha(gold[7], 30));
    slab(picture, int(x) - 11, 2, 22, 9, steel, 3);
    ball(picture, x, 12, 8, 4, gold, 6, 7.4);
    glow(picture, x, 12, 44, 30, gold[6], .9);
  }
}

// A bare hall high up: nothing but windows on the sky.
void towerHall(const Site& at) {
  Picture& picture = at.picture;
  const int foot = int(at.foot);
  for (int y = 0; y < foot; y++)
    for (int x = 0; x < width; x++) {
      const int across = (x + 44) % 90 - 45;
      const double up = std::min(0., y - 70.), far = std::hypot(across, up);
      if (far < 33 && y > 20 && y < 176) continue;  // the sky of the place shows
      const int row = y / 18, stone = (x + row % 2 * 18) / 36;
      const bool frame = far < 37 && y > 16 && y < 180;
      double t = 3 + speck(stone, row, at.seed) * .5 + std::min(groove(y, 18), groove(x + row % 2 * 18, 36)) * .6;
      if (frame) t = across < 0 ? 5.6 : 2.2;
      put(picture, x, y, pick(at.main, t - std::fabs(y - 110.) * .004, x, y, .3));
    }
  for (int x = 0; x < width; x += 90) {
    fill(picture, x, 30, 2, 146, at.main[2]);
    fill(picture, x - 32, 104, 66, 2, at.main[2]);
  }
  slab(picture, 0, 176, width, 6, at.main, 5.4);
  slab(picture, 0, foot - 10, width, 10, at.main, 4.4);
}

// Signs that glow in the rain, and their light on wet ground.
void neonStreet(const Site& at) {
  Picture& picture = at.picture;
  const int foot = int(at.foot);
  constexpr int colours[] = {ROSE, TEAL, SAND, BLUE, FIRE, VIOLET};
  int x = -12;
  for (int k = 0; x < width; k++) {
    const int wide = 46 + int(34 * speck(k, 1, at.seed)), side = std::abs(x + wide / 2 - middle);
    const int tall = int(96 + side * .34 + 34 * speck(k, 2, at.seed)), y = foot - tall;
    slab(picture, x, y, wide, tall, at.main, 1.9 + speck(k, 3) * .5);
    for (int j = 8; j < tall - 50; j += 11)
      for (int i = 5; i < wide - 10; i += 9)
        if (speck(i, j, k) < .5) fill(picture, x + i, y + j, 5, 6, shade((speck(i, j, k) < .25 ? SAND : VIOLET) + 4));
    const Shades neon = shades(colours[k % 6]), sign = shades(colours[(k + 2) % 6]);
    slab(picture, x + 5, foot - 34, wide - 10, 34, at.main, 3);  // a shop window
    paint(picture, x + 8, foot - 30, wide - 16, 24,
          [&](int i, int j) { return pick(neon, 5.6 - j * .08 - (i % 12 == 0) * 2, i, j, .4); });
    slab(picture, x + 2, foot - 44, wide - 4, 9, neon, 4.6);
    for (int i = 6; i < wide - 8; i += 5) fill(picture, x + i, foot - 41, 3, 3, neon[7]);
    glow(picture, x + wide / 2., foot - 26, wide * .9, 46, neon[5], .6);
    if (k % 2) {  // a tall sign that stands out
      const int sx = x + wide - 6, sy = y + 16;
      slab(picture, sx, sy, 13, 52, shades(INK), 1.6);
      for (int i = 0; i < 4; i++) slab(picture, sx + 3, sy + 4 + i * 12, 7, 8, sign, 5.4);
      glow(picture, sx + 6, sy + 26, 34, 46, sign[5], .6);
    }
    x += wide + 1;
  }
}

// The city from above its roofs, when the lamps are lit.
void roofs(const Site& at) {
  Picture& picture = at.picture;
  for (int row = 0; row < 3; row++) {
    const int base = int(at.foot) - 52 + row * 26;
    const Shades wall = hazed(VIOLET, shade(ROSE + 5), .42 - row * .2),
                 tile = hazed(row % 2 ? FIRE : ROSE, shade(VIOLET + 3), .5 - row * .17);
    for (int k = -1; k < 9; k++) {
      const int wide = 56 + int(26 * speck(k, row, 3)), x = k * 68 + row * 27, tall = 30 + int(24 * speck(k, row, 4));
      const int y = base - tall;
      slab(picture, x, y, wide, tall + 60, wall, 2.6);
      for (int j = 0; j < 15; j++)
        fill(picture, x - 4 + j, y - j, wide + 8 - 2 * j, 1,
             pick(tile, 4.6 - j * .05 - (j % 4 == 0) * .9, x, y - j, .3));
      if (speck(k, row, 6) < .6) slab(picture, x + wide / 4, y - 24, 8, 16, wall, 3.4);
      for (int i = 8; i < wide - 10; i += 14)
        if (speck(i, k, row) < .7) {
          slab(picture, x + i, y + 9, 7, 9, shades(SAND), 5);
          glow(picture, x + i + 3, y + 13, 14, 14, shade(SAND + 5), .5);
        }
    }
  }
}

// The net from within: a plain of light below, another above, and a horizon that draws one on.
void net(const Site& at) {
  for (int y = 0; y < at.picture.height; y++) {
    const int horizon = 128;
    const double near = (std::abs(y - horizon) + 4) / 60.;
    const bool below = y > horizon;
    for (int x = 0; x < width; x++) {
      const double across = (x - middle) / near, away = 60 / near;
      const double lineX = std::fabs(std::remainder(across, 46)) * near,
                   lineY = std::fabs(std::remainder(away, 26)) * near * near * 2.2;
      const double light = std::max(0., 1 - near * .8), line = std::min(lineX, lineY);
      const Shades& tone = below ? at.main : at.second;
      const double t = 1.1 + light * 3.4 + (line < .7 ? 2.6 : line < 1.6 ? .9 : 0) * std::min(1., near * 3);
      put(at.picture, x, y, pick(tone, t, x, y, .6));
    }
  }
  glow(at.picture, middle, 128, 300, 60, at.main[6], .9);
}

}  // namespace art::places
