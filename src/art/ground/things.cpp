#include "art/ground/things.h"

#include <map>

#include "art/font.h"
#include "art/ground/theme.h"
#include "art/interface/buttons.h"
#include "art/items/items.h"
#include "engine/canvas.h"

namespace art::ground {

void barrel(const Site& at) {  // the second ramp is its hoops
  const double tall = at.size, top = at.foot - tall;
  for (int y = int(top); y < at.foot; y++) {
    const double down = (y - top) / tall, bulge = tall * (.35 + .07 * std::sin(down * 3.14159));
    const bool hoop = std::fabs(down - .22) < .045 || std::fabs(down - .76) < .045;
    for (int x = int(at.x - bulge); x <= at.x + bulge; x++) {
      const double across = (x - at.x) / bulge;
      const double t = 4.9 - across * 1.7 - std::fabs(across) * .8 - (x % 5 == 0 && !hoop) * 1.1 - (down > .92);
      put(at.picture, x, y, pick(hoop ? at.second : at.main, t, x, y, .15));
    }
  }
  ball(at.picture, at.x, top + 1, tall * .355, tall * .14, at.main, 5, 6.4);
  ball(at.picture, at.x, top + 1.4, tall * .28, tall * .095, at.main, 3, 4);
}

void crate(const Site& at) {  // its lid leans back from us
  const int size = int(at.size), x = int(at.x) - size / 2, y = int(at.foot) - size * 3 / 4, lid = size / 3;
  for (int j = 0; j < lid; j++) fill(at.picture, x, y - lid + j, size, 1, at.main[j == 0 ? 7 : j % 4 == 3 ? 4 : 6]);
  slab(at.picture, x, y, size, size * 3 / 4, at.main, 4.4);
  fill(at.picture, x + 3, y + 3, size - 6, size * 3 / 4 - 6, at.main[3]);
  limb(at.picture, x + 4, y + 4, 1.4, x + size - 5, y + size * .75 - 5, 1.4, at.main, 4, 5.6);
}

void cupboard(const Site& at) {  // books, cups and a plant in the second ramp
  const int wide = int(at.size * .95), tall = int(at.size * 1.1), x = int(at.x) - wide / 2, y = int(at.foot) - tall;
  fill(at.picture, x, y - 6, wide, 6, at.main[6]);
  slab(at.picture, x, y, wide, tall, at.main, 4);
  constexpr int coats[] = {FIRE, TEAL, SAND, VIOLET, BLUE};
  for (int shelf = 0; shelf < 2; shelf++) {
    const int top = y + 3 + shelf * (tall / 3), deep = tall / 3 - 3;
    fill(at.picture, x + 3, top, wide - 6, deep, at.main[1]);
    for (int i = 4; i < wide - 6; i += 4)
      if (const int book = int(deep * (.55 + .35 * speck(i, shelf, at.seed))); speck(i, shelf) > .15)
        slab(at.picture, x + i, top + deep - book, 3, book, shades(coats[int(5 * speck(i, shelf, 2))]), 4);
  }
  for (const int i : {3, wide / 2 + 1})
    slab(at.picture, x + i, y + tall * 2 / 3 + 1, wide / 2 - 4, tall / 3 - 4, at.main, 5);
}

void pottedPlant(const Site& at) {  // the second ramp is its pot
  const double h = at.size;
  for (int i = 0; i < 9; i++) {
    const double angle = -2.9 + i * .33, length = h * (.5 + .16 * speck(i, at.seed));
    const double x = at.x + std::cos(angle) * length * .8, y = at.foot - h * .32 + std::sin(angle) * length;
    limb(at.picture, at.x, at.foot - h * .3, 1.4, x, y, 2.6, at.main, 2, i % 2 ? 6 : 5);
  }
  for (int j = 0; j < h * .34; j++) {
    const int half = int(h * .2 - j * .18);
    for (int i = -half; i <= half; i++)
      put(at.picture, int(at.x) + i, int(at.foot - h * .34) + j,
          pick(at.second, (j < 3 ? 5.8 : 4.4) - i * 1.6 / half, i, j, .1));
  }
}

namespace {

// The first frame is the tree alone; in the second its fruits hang 42 to 46 pixels above its foot.
template <places::Paint* paint, int main, int other, int seed, int fruit>
Picture tree(int frame) {
  Picture picture(64, 72);
  paint({picture, 32, 71, 69, shadesOf({main, other, .4}), shades(EARTH), seed});
  picture = outlined(picture);
  if (fruit && frame)
    for (const auto& [x, up] : {std::pair{15, 43}, {31, 46}, {47, 42}}) {
      const Picture one = itemScript(fruit).thing(12);
      copy(picture, one, x - one.width / 2, 71 - up - one.height / 2);
    }
  return picture;
}

// What the places painters grow, with its foot at the bottom.
template <places::Paint* paint, int main, int second, int size, int seed = 3>
Picture grown(int variant) {
  Picture picture(size * 2 + 20, size + size / 2 + 12);
  paint({picture, picture.width / 2., picture.height - 2., double(size), shades(main), shades(second ? second : main),
         seed + variant});
  picture = outlined(picture);
  const Box seen = picture.visible();
  const int half = int(std::max(picture.width / 2. - seen.left, seen.right - picture.width / 2.));
  return part(picture, picture.width / 2 - half, int(seen.top), 2 * half, picture.height - int(seen.top));
}

Picture paintPine(int snow) { return snow ? grown<fir, TEAL, STEEL, 72>(0) : grown<fir, TEAL, TEAL, 72>(0); }

Picture paintWindmill(int frame) {  // a quarter of a turn brings the next sail to the same place
  Picture picture(140, 160);
  places::windmill({picture, 70, 158, 120, shades(STONE), shades(FIRE), 3, frame});
  return outlined(picture);
}

Picture paintTreetop(int) {
  Picture picture(112, 64);
  treetop({picture, 56, 62, 62, shades(LEAF), shades(EARTH), 4});
  return outlined(picture);
}
Picture paintTrunk(int) {
  Picture picture(44, 60);
  trunk({picture, 22, 58, 60, shades(LEAF), shades(EARTH), 4});
  return outlined(picture);
}

// Something of the bag lying on the ground, `size` pixels large.
template <int item, int size>
Picture found(int) {
  return itemScript(item).thing(size);
}

Picture paintMelon(int frame) {  // it glows and cools like the lava that it grew on
  Picture p = found<24, 16>(0);
  const double heat = .5 - .5 * std::cos(frame * 2 * 3.14159 / 8);
  for (Colour& c : p.pixels)
    if (red(c) > 100) c = mix(c, shade(green(c) > 160 ? SAND + 7 : FIRE + 5), heat * .6);
  return p;
}

Picture paintBunch(int) {
  Picture p(34, 30);
  const Shades peel = shadesOf({FIRE, SAND, .3});
  constexpr double tips[][2] = {{29, 13}, {25, 20}, {18, 25}, {9, 26}};
  for (const auto& [x, y] : tips)
    for (double t = 0; t < 1; t += .1) {
      const auto at = [](double from, double by, double to, double t) {
        return from * (1 - t) * (1 - t) + 2 * by * t * (1 - t) + to * t * t;
      };
      const double bendX = x / 2 - 1, bendY = y / 2 + 9, thick = 1.6 + 2.6 * std::sin(.3 + t * 2.5);
      limb(p, at(9, bendX, x, t), at(6, bendY, y, t), thick, at(9, bendX, x, t + .1), at(6, bendY, y, t + .1), thick,
           peel, 2, 5);
    }
  for (const auto& [x, y] : tips) fill(p, int(x), int(y), 2, 2, shade(EARTH + 1));
  limb(p, 9, 6, 2.4, 11, 2, 1.4, shades(EARTH), 2, 5);
  return outlined(p);
}

template <int kind>
Picture paintTuft(int) {  // fresh, dry, and with flowers
  constexpr int ramps[] = {LEAF, SAND, TEAL};
  Picture p(24, 20);
  const Shades tone = shades(ramps[kind]);
  for (int blade = 0; blade < 9; blade++) {
    const double lean = (blade - 4) * 1.15, tall = 15 - std::fabs(blade - 4.) * 1.4 - blade % 2 * 2.5;
    for (double up = 0; up < 1; up += .04) {
      const double x = 12 + lean * .8 + lean * up * up * 1.1, y = 18 - tall * up;
      put(p, int(x), int(y), tone[std::clamp(int(2.4 + up * 3.6 - (blade > 5)), 1, 6)]);
      if (up < .6) put(p, int(x) + 1, int(y), tone[std::clamp(int(1.8 + up * 3), 1, 5)]);
    }
  }
  if (kind == 2)
    for (const auto& [x, y] : {std::pair{7, 5}, {13, 2}, {17, 7}}) ball(p, x, y, 2, 2, shades(ROSE), 4, 7);
  return outlined(p);
}

template <int kind>
Picture paintOre(int) {  // dull, shining, and full of crystals
  Picture p(30, 28);
  constexpr int ramps[] = {FIRE, SAND, TEAL};
  places::boulder({p, 14, 27, 17, shades(STONE), shades(STONE), kind + 2});
  places::boulder({p, 20, 27, 10, shades(STONE), shades(STONE), kind + 5});
  const Shades vein = shades(ramps[kind]);
  for (int i = 0; i < 7; i++) {
    const int x = 6 + int(15 * speck(i, kind, 1)), y = 14 + int(10 * speck(i, kind, 2));
    if (!alpha(p.at(x, y))) continue;
    if (kind == 2) {
      polygon(p, {x - 2., y + 3., x - 2., y - 3., x + .5, y - 6., x + 3., y - 2., x + 2., y + 3.}, vein[4]);
      polygon(p, {x - 2., y + 3., x - 2., y - 3., x + .5, y - 6., x + .5, y + 3.}, vein[6]);
    } else {
      fill(p, x, y, 3, 2, vein[5]), fill(p, x, y, 2, 1, vein[7]), fill(p, x, y + 2, 3, 1, vein[2]);
    }
  }
  return outlined(p);
}

Picture paintLamp(int frame) {
  Picture p(28, 58);
  const Shades iron = shades(INK);
  const int x = 14;
  slab(p, x - 5, 53, 11, 4, iron, 3.6);
  slab(p, x - 3, 49, 7, 4, iron, 4);
  slab(p, x - 1, 18, 3, 32, iron, 4);
  fill(p, x - 4, 22, 9, 1, iron[4]);
  polygon(p, {x - 6., 7., x + 7., 7., x + 5., 18., x - 4., 18.}, frame ? shade(SAND + 6) : shade(STEEL + 3));
  polygon(p, {x - 5., 8., x + 1., 8., x + 1., 17., x - 3., 17.}, frame ? shade(SAND + 7) : shade(STEEL + 5));
  fill(p, x, 7, 1, 11, iron[2]);
  polygon(p, {x - 8., 7., double(x), 1., x + 1., 1., x + 9., 7.}, iron[3]);
  fill(p, x - 4, 18, 9, 2, iron[3]);
  p = outlined(p);
  if (!frame) return p;
  Picture lit(p.width, p.height);  // a halo that has its own alpha
  for (int y = 0; y < 34; y++)
    for (int i = 0; i < p.width; i++) {
      const double far = std::hypot(i - 14, (y - 13) * .9) / 14;
      if (far < 1) lit.at(i, y) = withAlpha(shade(SAND + 6), dither((1 - far) * 4, i, y, .8) * 26);
    }
  copy(lit, p, 0, 0);
  return lit;
}

Picture paintFountain(int frame) {  // the spout ends 28 pixels above the foot
  Picture p(72, 50);
  const Shades stone = shades(STONE), water = shades(BLUE);
  const auto basin = [&](double y, double rx, double ry, double deep) {
    ball(p, 36, y + deep, rx, ry, stone, 1.6, 4.6);
    for (int j = 0; j < deep; j++)
      for (int i = int(-rx); i <= rx; i++)
        put(p, 36 + i, int(y) + j, pick(stone, 4.8 - i * 1.4 / rx - (int(i + rx) % 12 == 0) - j * .05, i, j, .2));
    ball(p, 36, y, rx, ry, stone, 5.4, 7.2);
    ball(p, 36, y + .6, rx - 3, ry - 2, water, 3.4, 5.4);
    for (int i = 0; i < 5; i++) {
      const double angle = i * 1.3 + frame * .7;
      fill(p, int(36 + std::cos(angle) * (rx - 8) * .7), int(y + std::sin(angle) * (ry - 3) * .7), 5, 1, water[7]);
    }
  };
  basin(33, 33, 10, 6);
  slab(p, 32, 22, 9, 12, stone, 4.8);
  basin(21, 13, 4, 2);
  for (int way = -1; way <= 1; way += 2)  // jets that fall in a bow
    for (double out = 0; out < 1; out += .03) {
      const int x = int(36 + way * out * 20), y = int(22 - 24 * out * (1.1 - out) * 1.6 + out * out * 14);
      fill(p, x, y, 2, 2, water[(int(out * 12) + frame) % 3 ? 6 : 7]);
    }
  limb(p, 36, 22, 1.6, 36, 9, 1.2, water, 5.4, 7.6);
  return outlined(p);
}

Picture paintBarrel(int open) {  // the second runs over
  Picture p(26, 32);
  barrel({p, 13, 31, 27, shades(open ? STEEL : EARTH), shades(open ? SAND : STEEL), 1});
  if (open) {
    const Shades slime = shades(LEAF);
    ball(p, 13, 5.4, 8, 3, slime, 3.6, 7);
    limb(p, 8, 6, 2, 7, 17, 2.4, slime, 3, 6.6), limb(p, 13, 7, 1.8, 13, 12, 2, slime, 3, 6.6),
        limb(p, 18, 6, 1.6, 19, 15, 1.8, slime, 2, 5.6);
  }
  return outlined(p);
}

Picture paintDirtyWater(int frame) {
  Picture p(56, 26);
  const Shades slime = shades(MOSS), green = shades(LEAF);
  for (int y = 0; y < 26; y++)
    for (int x = 0; x < 56; x++) {
      const double far = std::hypot((x - 28) / 27., (y - 13) / 11.5) + (noise(x * .13, y * .2, 3) - .5) * .4;
      if (far > 1) continue;
      const double t = far > .9 ? 1.6 : far > .82 ? 5.4 : 3 + noise(x * .12 + frame * .4, y * .4, 7) * 2.2;
      put(p, x, y, pick(far > .7 ? green : slime, t, x, y, .3));
    }
  for (int i = 0; i < 4; i++) {
    const double r = 1.4 + (i + frame) % 3;
    ball(p, 14 + i * 9, 9 + i % 2 * 7, r, r * .9, green, 4, 7);
  }
  return p;
}

// A stop of the trolley: a platform under a small roof, a board with the way, and the tracks before it.
Picture paintStation(int) {
  Picture p(96, 70);
  const Shades wood = shades(EARTH), stone = shades(STONE), roof = shades(TEAL);
  slab(p, 4, 55, 88, 7, stone, 4.6);
  for (int x = 6; x < 92; x += 12) fill(p, x, 57, 1, 4, stone[3]);
  for (int x = 1; x < 92; x += 9) slab(p, x, 62, 5, 7, wood, 3.6);
  for (const int y : {63, 67}) fill(p, 0, y, 96, 1, shade(STEEL + 6)), fill(p, 0, y + 1, 96, 1, shade(STEEL + 2));
  for (const int x : {12, 80}) slab(p, x, 22, 4, 34, wood, 4.6);
  slab(p, 24, 45, 44, 4, wood, 5.6), slab(p, 27, 49, 3, 6, wood, 3), slab(p, 62, 49, 3, 6, wood, 3);
  slab(p, 34, 28, 26, 14, wood, 5.4);
  polygon(p, {38, 34, 50, 34, 50, 31, 56, 35, 50, 39, 50, 36, 38, 36}, shade(EARTH + 2));
  for (int j = 0; j < 18; j++)
    for (int i = -46 + (17 - j) / 3; i <= 46 - (17 - j) / 3; i++)
      put(p, 48 + i, 6 + j,
          pick(roof, 5 - i * .014 - j * .08 - (j % 6 == 5) * 1.4 - ((i + 400 + j / 6 * 4) % 8 == 0) * .8 + (j < 2), i,
               j, .12));
  fill(p, 2, 24, 92, 2, shade(STONE + 6)), fill(p, 2, 26, 92, 1, shade(STONE + 2));
  return outlined(p);
}

// Sleepers and rails along a course, which bends gently through all of its points.
struct RailPoint {
  double x, y;
};
void layRails(Picture& p, std::span<const RailPoint> course, bool round) {
  struct Place {
    double x, y, acrossX, acrossY;
  };
  std::vector<Place> places;  // a pixel apart
  const int count = int(course.size());
  const auto point = [&](int i) {
    return course[std::size_t(round ? (i + count) % count : std::clamp(i, 0, count - 1))];
  };
  double over = 0;
  for (int i = 0; i < count - !round; i++) {
    const RailPoint a = point(i - 1), b = point(i), c = point(i + 1), d = point(i + 2);
    RailPoint last = b;
    for (double t = 0; t < 1; t += .001) {
      const RailPoint now{onCurve(a.x, b.x, c.x, d.x, t), onCurve(a.y, b.y, c.y, d.y, t)};
      const double dx = now.x - last.x, dy = now.y - last.y, step = std::hypot(dx, dy);
      last = now;
      if ((over += step) < 1 || step == 0) continue;
      over -= 1;
      places.push_back({now.x, now.y, -dy / step, dx / step});
    }
  }
  const Shades wood = shades(EARTH);
  constexpr int pitch = 11, width = 6;
  for (std::size_t i = 0; i < places.size(); i++) {
    const int board = int(i) % pitch;
    if (board >= width) continue;
    const auto& [x, y, acrossX, acrossY] = places[i];
    for (double side = -9; side <= 9; side += .5) {
      const bool end = std::abs(side) > 8;
      const int px = int(std::floor(x + side * acrossX)), py = int(std::floor(y + side * acrossY));
      put(p, px, py, wood[std::size_t(board == 0 || end ? 2 : board == width - 1 ? 1 : 3)]);
    }
  }
  struct Coat {
    double x, y, size;
    Colour colour;
  };  // the shadow, the steel, and the light on it
  for (const Coat& coat : {Coat{1, 2, 2, shade(INK + 1)}, {0, 0, 2, shade(STEEL + 3)}, {0, -1, 1, shade(STEEL + 6)}})
    for (const auto& [x, y, acrossX, acrossY] : places)
      for (const double side : {-5., 5.})
        fill(p, int(std::round(x + side * acrossX + coat.x)), int(std::round(y + side * acrossY + coat.y)),
             int(coat.size), int(coat.size), coat.colour);
}

// The line of the mines: a loop from hall to hall, as the road leads, and a siding for the trolley.
Picture paintRails(int) {
  constexpr RailPoint loop[] = {{222, 462}, {206, 360}, {176, 285}, {120, 230}, {66, 180},  {28, 110},  {48, 50},
                                {130, 42},  {280, 46},  {400, 38},  {510, 20},  {590, 26},  {624, 90},  {634, 150},
                                {606, 205}, {604, 262}, {640, 325}, {644, 400}, {600, 450}, {480, 464}, {330, 462}};
  constexpr RailPoint siding[] = {{570, 20}, {612, 40}, {680, 66}, {764, 68}};
  Picture p(776, 482);
  layRails(p, siding, false);
  layRails(p, loop, true);
  return p;
}

Picture paintCart(int) {
  Picture p(60, 44);
  const Shades steel = shades(STEEL), red = shades(FIRE);
  for (const int x : {15, 44}) ball(p, x, 37, 5.4, 5.4, shades(INK), 1, 4.6), ball(p, x, 37, 2, 2, steel, 5, 7);
  paint(p, 4, 14, 52, 21, [&](int i, int j) -> Colour {
    const int slant = j / 5;
    if (i < slant || i >= 52 - slant) return 0;
    return pick(red, 4.6 - i * .018 - j * .05 + (i % 13 == 0) * -1.4 + (i % 13 == 1) * .7 + (j == 11) * -1.2, i, j, .2);
  });
  slab(p, 2, 11, 56, 5, steel, 5.4);
  for (int i = 0; i < 48; i++)
    for (int j = 0; j < 5; j++) put(p, 6 + i, 6 + j, shade(INK + (j < 1 ? 2 : 1)));
  slab(p, 3, 4, 54, 3, steel, 4.4);
  ball(p, 30, 24, 5, 5, shades(SAND), 4, 7);
  return outlined(p);
}

// A wave runs out through the fins of a swimming ray, whose middle is at 46, 46. Where they rise, one sees their light
// underside.
void rayFins(Picture& p, double wave, const Shades& skin, const Shades& belly) {
  constexpr double root = 16, span = 28;
  const auto raised = [wave](double out) { return 9 * out * std::cos(wave - 1.7 * out); };
  for (int x = 1; x < 91; x++) {
    const double out = (std::fabs(x - 46.) - root) / span, half = 1 - out * out;
    if (out < 0 || out > 1) continue;
    const double back = 46 - raised(out) - 10 * half, front = 47 - raised(out) + 9 * half;
    const double turned = .9 * out * std::sin(wave - 1.7 * out) + (x > 46) * .7;
    for (int y = int(std::round(back)); y <= int(std::round(front)); y++) {
      const bool under = y > front - raised(out) * .4;
      const double light = under ? 6 : 5.6 - 2.4 * (y - back) / (front - back);
      put(p, x, y, pick(under ? belly : skin, light - turned, x, y, .2));
    }
  }
  for (const auto& [out, y] : {std::pair{.28, 41}, {.42, 45}, {.6, 42}})
    for (const int side : {-1, 1}) ball(p, 46 + side * (root + span * out), y - raised(out), 1.6, 1.3, belly, 5, 6.6);
}

// A round cabin on the back of a friendly ray, for journeys under water. Each wave bears it up a little.
constexpr int wavePictures = 12, swimPictures = 2 * wavePictures;  // it blinks at every second one
Picture paintCarriage(int frame) {
  Picture p(92, 64);
  const Shades skin = shades(BLUE), belly = shades(TEAL), gold = shades(SAND), dark = shades(INK);
  const double wave = frame * 2 * 3.14159 / wavePictures;
  rayFins(p, wave, skin, belly);
  ball(p, 46, 46, 27, 12, skin, 2, 6);
  ball(p, 46, 53, 17, 5, belly, 4.4, 6.6);
  for (const int x : {32, 60})
    if (frame == swimPictures - 4)
      fill(p, x - 3, 46, 7, 1, dark[1]);
    else
      ball(p, x, 46, 3.6, 4, dark, 0, 1), fill(p, x - 2, 43, 2, 2, white);
  for (int x = -6; x < 6; x++) fill(p, 46 + x, 52 - std::max(0, std::abs(2 * x + 1) / 2 - 3), 1, 1, dark[1]);
  ball(p, 46, 22, 20, 19, belly, 3, 6.6);
  for (int j = 8; j < 38; j++)
    for (int i = 30; i < 63; i++)
      if (std::hypot(i - 46, j - 22) < 16)
        put(p, i, j, pick(dark, 1.4 + (i + j < 62) * .8 + (i - j > 22 && i - j < 28) * 3, i, j, .1));
  for (double a = 0; a < 6.3; a += .03)
    fill(p, int(46 + 17.4 * std::cos(a)), int(22 + 16.6 * std::sin(a)), 2, 2, gold[a > 3 ? 6 : 4]);
  slab(p, 30, 34, 33, 5, gold, 5);
  ball(p, 46, 4, 3, 3, shades(FIRE), 4, 7);
  Picture borne(p.width, p.height);
  copy(borne, outlined(p), 0, int(std::round(.5 + 1.5 * std::cos(wave - 1))));
  return borne;
}

struct Block {
  int x, y, ramp;
  const char* letter;
};
constexpr Block piles[][3] = {{{2, 24, FIRE, "A"}, {22, 24, BLUE, "B"}, {12, 5, SAND, "C"}},
                              {{2, 24, LEAF, "Z"}, {22, 24, SAND, "U"}, {22, 5, ROSE, "V"}},
                              {{2, 24, VIOLET, "E"}, {2, 5, TEAL, "G"}, {22, 24, FIRE, "G"}},
                              {{2, 24, BLUE, "1"}, {22, 24, ROSE, "2"}, {16, 5, LEAF, "3"}}};
Picture paintBlocks(int pile) {  // as in a nursery
  Picture p(44, 46);
  for (const auto& [x, y, ramp, letter] : piles[pile]) {
    const Shades tone = shades(ramp);
    for (int j = 0; j < 5; j++) fill(p, x + 1, y + j - 1, 18, 1, tone[j < 1 ? 7 : 6]);
    slab(p, x, y + 4, 20, 16, tone, 4.4);
    fill(p, x + 3, y + 6, 13, 12, tone[6]);
    display().draw(p, x + 5, y + 5, letter, tone[3]);
  }
  return outlined(p);
}

template <int kind>
Picture paintMachine(int frame) {
  Picture p(72, 74);
  const Shades steel = shades(STEEL), dark = shades(INK), accent = shades(kind ? TEAL : FIRE);
  slab(p, 6, 62, 60, 10, dark, 3.4);
  if (kind == 0) {  // a boiler with pipes
    for (int x = 10; x < 46; x++)
      for (int y = 18; y < 63; y++) {
        const double across = (x - 28) / 18., round = std::sqrt(std::max(0., 1 - across * across));
        if (y < 24 - round * 5) continue;
        put(p, x, y,
            pick(steel, 2 + 3.8 * std::max(0., 1 - std::fabs(across + .3)) + (y % 14 == 0) - (y % 14 == 1) * 1.2, x, y,
                 .2));
      }
    ball(p, 28, 22, 17, 5.5, steel, 4.6, 6.8);
    limb(p, 46, 34, 3.4, 57, 34, 3.4, steel, 2, 6), limb(p, 57, 34, 3.4, 57, 60, 3.4, steel, 2, 6);
    limb(p, 30, 18, 3, 30, 6, 3, steel, 2, 6), limb(p, 30, 6, 3, 44, 6, 3, steel, 2, 6);
    ball(p, 22, 38, 6, 6, shades(SAND), 5, 7), limb(p, 22, 38, .6, 25, 35, .6, accent, 3, 3);
    slab(p, 16, 50, 16, 9, dark, 2), fill(p, 18, 52, 12, 5, accent[frame ? 6 : 5]),
        fill(p, 18, 55, 12, 2, accent[frame ? 7 : 4]);
  } else {  // a console with a screen and a turning wheel
    slab(p, 10, 20, 52, 43, steel, 4.6), slab(p, 8, 14, 56, 7, steel, 5.8);
    slab(p, 15, 25, 30, 20, dark, 2.4);
    paint(p, 17, 27, 26, 16, [&](int i, int j) {
      return accent[std::abs(j - 8 - int(4 * std::sin((i + frame * 4) * .6))) < 1 ? 7
                    : i % 6 == 0 || j % 5 == 0                                    ? 3
                                                                                  : 2];
    });
    for (int i = 0; i < 6; i++)
      fill(p, 16 + i * 5, 50, 3, 3, shade((i + frame) % 3 ? SAND + 5 : FIRE + 4)),
          fill(p, 16 + i * 5, 56, 3, 2, steel[2]);
    ball(p, 54, 40, 6, 6, shades(SAND), 3, 6), ball(p, 54, 40, 2.4, 2.4, dark, 1, 3);
    slab(p, 20, 4, 5, 10, steel, 4), ball(p, 22, 4, 3.4, 3.4, accent, 4, 7);
  }
  return outlined(p);
}

// Each merchant has an awning of his own, and some of his wares on the counter.
Picture paintStall(int merchant) {
  constexpr struct {
    int awning, wares[3];
  } all[] = {{ROSE, {452, 19, 82}},    {VIOLET, {92, 96, 100}}, {LEAF, {103, 106, 109}},
             {EARTH, {132, 122, 128}}, {FIRE, {58, 60, 59}},    {TEAL, {168, 170, 171}},
             {INK, {3, 4, 184}},       {BLUE, {256, 257, 259}}, {SAND, {343, 344, 345}}};
  const auto& [awning, wares] = all[merchant];
  Picture p(80, 66);
  const Shades wood = shades(EARTH);
  for (const int x : {8, 68}) slab(p, x, 16, 4, 48, wood, 4.4);
  slab(p, 8, 42, 64, 20, wood, 4.6);
  for (int x = 16; x < 72; x += 9) fill(p, x, 44, 1, 18, wood[2]);
  slab(p, 5, 38, 70, 5, wood, 6);
  for (int i = 0; i < 3; i++) {
    const Picture ware = itemScript(wares[i]).thing(18);
    copy(p, ware, 19 + i * 21 - ware.width / 2, 40 - int(ware.visible().bottom));
  }
  for (int j = 0; j < 18; j++)
    for (int i = -38 - j / 6; i <= 38 + j / 6; i++) {
      const int stripe = (i + 80) / 8 % 2;
      if (j > 14 && (i + 80) % 8 % 7 == 0) continue;
      put(p, 40 + i, 4 + j,
          pick(shades(stripe ? awning : int(STONE)),
               (stripe ? 4.4 : 6.8) - j * .06 + (j < 2) - (j > 14) * .7 - i * .008, i, j, .12));
    }
  return outlined(p);
}

// Something that drifts by: the water closes round it, and rings run out from there.
Picture paintFloating(int frame) {
  Picture p(30, 24);
  const Picture thing = itemScript(338).thing(18);
  const int sunk = std::min(frame, 8 - frame) / 2;
  copy(p, thing, 15 - thing.width / 2, 1 + sunk);
  for (int y = 15; y < p.height; y++) std::fill_n(&p.at(0, y), p.width, 0);
  for (const int away : {0, frame % 4 + 1, frame % 4 + 5}) {
    const double wide = 8 + away * .8;
    for (int x = 0; x < p.width; x++)
      if (const double across = (x - 15 + .5) / wide; std::fabs(across) < 1)
        put(p, x, 14 + int((1 + away * .6) * std::sqrt(1 - across * across) + .5),
            withAlpha(shade(BLUE + 7), 230 - 22 * away));
  }
  return p;
}

// Water leaps up where something went in or out, and falls back in drops.
Picture paintSplash(int frame) {
  Picture p(44, 36);
  const double time = frame / 5., high = 26 * std::sin((time * .8 + .2) * 3.14159);
  const Shades water = shades(BLUE);
  for (int i = 0; i < 11; i++) {
    const double side = (i - 5) / 5., far = 22 + side * (6 + 13 * time);
    const double top = 32 - high * (1 - .55 * side * side) * (.75 + .25 * speck(i, 3));
    const double thick = 2.6 * (1.1 - time);
    if (frame < 3) limb(p, 22 + side * 7, 32, thick, far, top, thick * .5, water, 4, 7);
    ball(p, far, top - 1, 1 + thick * .5, 1 + thick * .5, water, 5, 7.4);
  }
  for (int x = 0; x < p.width; x++) {
    const double across = (x - 21.5) / (9 + 12 * time);
    if (std::fabs(across) < 1)
      put(p, x, 31 + int(3.5 * std::sqrt(1 - across * across)), withAlpha(water[7], int(255 - 190 * time)));
  }
  return p;
}

Picture paintMushroom(int frame) {
  Picture p(26, 24);
  places::mushroom({p, 13, 22, 20, shades(frame ? VIOLET : FIRE), shades(SAND), 3});
  return outlined(p);
}

// Of a house from within, by day and at night.
Picture paintPane(int night) {
  Picture p(36, 25);
  slab(p, 1, 0, 34, 22, shades(EARTH), 4.6);
  slab(p, 0, 21, 36, 4, shades(EARTH), 5.6);  // the sill
  paint(p, 3, 2, 30, 18, [&](int i, int j) -> Colour {
    if (i == 14 || i == 15) return shade(EARTH + (i == 14 ? 5 : 3));
    const bool hill = j > 14 - 4 * std::sin(i * .13);
    if (!night)
      return hill ? shade(LEAF + 4 + (i + j) % 5 / 4)
                  : pick(shades(BLUE), 5.2 + j * .12 + ((i + j) % 17 < 4) * .8, i, j, .5);
    if (hill) return shade(INK);
    if (speck(i, j, 7) < .04) return shade(SAND + 6);
    return pick(shades(VIOLET), .3 + j * .09, i, j, .5);
  });
  return p;
}

constexpr int boulderShapes = 3;
Picture paintBoulder(int frame) {  // each shape in the stone of each place
  Picture p(56, 44);
  const Shades stone = shadesOf(themes()[std::size_t(frame / boulderShapes)].high.rock);
  rock({p, 28, 42, 24, stone, stone, frame % boulderShapes});
  return outlined(p);
}

const Thing all[] = {
    {"tree01", 64, 72, 2, tree<bananaTree, LEAF, LEAF, 3, 23>},
    {"tree02", 64, 72, 2, tree<oak, LEAF, SAND, 2, 81>},
    {"tree03", 64, 72, 2, tree<oak, LEAF, MOSS, 6, 81>},
    {"tree04", 64, 72, 1, tree<oak, LEAF, TEAL, 9, 0>},
    {"tree11", 64, 72, 2, tree<grapeTree, LEAF, TEAL, 5, 22>},
    {"blossom", 64, 72, 1, tree<oak, ROSE, ROSE, 12, 0>},
    {"treetop02", 112, 64, 1, paintTreetop},
    {"trunk", 44, 60, 1, paintTrunk},
    {"machine01", 72, 74, 2, paintMachine<0>},
    {"machine04", 72, 74, 2, paintMachine<1>},
    {"babyblocks", 44, 46, std::size(piles), paintBlocks},
    {"fountain", 72, 50, 2, paintFountain},
    {"lamp01", 28, 58, 2, paintLamp},  // off, on
    {"barrel02", 26, 32, 2, paintBarrel},
    {"dirtywater", 56, 26, 2, paintDirtyWater, Thing::lies},
    {"station", 96, 70, 1, paintStation},
    {"rails", 776, 482, 1, paintRails, Thing::corner},
    {"trolley", 60, 44, 1, paintCart},
    {"carriage", 92, 64, swimPictures, paintCarriage},
    {"stall", 80, 66, 9, paintStall},
    {"rubble", 64, 36, 1, paintRubble},
    // what is picked up
    {"grass01", 24, 20, 1, paintTuft<0>},
    {"grass02", 24, 20, 1, paintTuft<1>},
    {"grass03", 24, 20, 1, paintTuft<2>},
    {"ore01", 30, 28, 1, paintOre<0>},
    {"ore02", 30, 28, 1, paintOre<1>},
    {"ore03", 30, 28, 1, paintOre<2>},
    {"mushroom", 26, 24, 2, paintMushroom},
    {"floating", 30, 24, 8, paintFloating},
    {"splash", 44, 36, 6, paintSplash},
    {"scrapdata", 0, 0, 1, found<213, 16>},
    {"banana", 0, 0, 1, found<23, 15>},
    {"bunch", 0, 0, 1, paintBunch},
    {"grapes", 0, 0, 1, found<22, 15>},
    {"melon", 0, 0, 8, paintMelon},
    {"acorn", 0, 0, 1, found<81, 14>},
    // what gives a place its character
    {"palm", 0, 0, 1, grown<places::palm, LEAF, EARTH, 78>},
    {"pine", 0, 0, 2, paintPine},  // the second in snow
    {"deadtree", 0, 0, 1, grown<places::bare, EARTH, 0, 70>},
    {"acacia", 0, 0, 1, grown<places::acacia, MOSS, EARTH, 74>},
    {"cubetree", 0, 0, 1, grown<places::cubeTree, LEAF, VIOLET, 74>},
    {"cactus", 0, 0, 1, grown<places::cactus, LEAF, ROSE, 50>},
    {"kelp", 0, 0, 1, grown<places::weed, LEAF, 0, 62>},
    {"coral", 0, 0, 1, grown<reef, ROSE, SAND, 40, 8>},
    {"crystal", 0, 0, 1, grown<places::crystal, TEAL, 0, 40>},
    {"boulder", 56, 44, boulderShapes* int(themes().size()), paintBoulder},
    {"column", 0, 0, 1, grown<places::column, STONE, MOSS, 66, 5>},
    {"bigmushroom", 0, 0, 1, grown<places::mushroom, EARTH, SAND, 52>},
    {"giantboot", 0, 0, 1, grown<places::boot, FIRE, SAND, 110>},
    {"windmill", 140, 160, 12, paintWindmill},
    {"pot", 0, 0, 1, grown<pottedPlant, LEAF, FIRE, 34>},
    {"cupboard", 0, 0, 1, grown<cupboard, EARTH, FIRE, 42>},
    {"crate", 0, 0, 1, grown<crate, EARTH, 0, 26>},
    {"window", 36, 25, 2, paintPane, Thing::corner},
};

const Thing* thingCalled(std::string_view name) {
  for (const auto& some : {things(), landmarks(), finds(), belongings()})
    if (const auto thing = std::ranges::find(some, name, &Thing::name); thing != some.end()) return &*thing;
  return nullptr;
}

}  // namespace

std::span<const Thing> things() { return all; }

bool isThing(std::string_view name) {
  return thingCalled(name) || std::ranges::find(buildings(), name, &Building::name) != buildings().end();
}

const Sprite* thingSprite(std::string_view name) {
  static std::map<std::string, Sprite, std::less<>> made;  // each when it is first asked for
  if (const auto found = made.find(name); found != made.end()) return &found->second;
  if (!isThing(name)) return nullptr;
  const Thing* thing = thingCalled(name);
  const auto building = std::ranges::find(buildings(), name, &Building::name);
  const auto paintFrame = [=](int frame) {
    return thing ? thing->paint(frame) : paintBuilding(*building, BuildingFrame(frame));
  };
  int width = thing ? thing->width : 0, height = thing ? thing->height : 0;
  const auto first = std::make_shared<Picture>();  // painted to see how large it is
  if (!width) *first = paintFrame(0), width = first->width, height = first->height;
  const auto paint = [=](int frame) {  // all frames stand on the same point
    Picture picture = frame || first->pixels.empty() ? paintFrame(frame) : std::move(*first);
    if (picture.width == width && picture.height == height) return picture;
    Picture whole(width, height);
    copy(whole, picture, (width - picture.width) / 2, height - picture.height);
    return whole;
  };
  const bool corner = thing && thing->way == Thing::corner;
  return &(made[std::string(name)] = Sprite(std::string(name), width, height, thing ? thing->frames : 3,
                                            corner ? 0 : width / 2, corner ? 0 : height - (thing ? 1 : 3), paint));
}

Thing::Way wayOf(std::string_view name) {
  const Thing* thing = thingCalled(name);
  return thing ? thing->way : Thing::stands;
}

int boulderOf(std::string_view theme, int choice) {
  const auto its = std::ranges::find(themes(), theme, &Theme::name) - themes().begin();
  return int(its) * boulderShapes + choice % boulderShapes;
}

}  // namespace art::ground
