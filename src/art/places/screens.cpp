// What lies behind a screen that is no place of the world: title, menus, credits, pause, evolution.
#include "art/places/screens.h"

#include "art/art.h"
#include "art/places/scenery.h"

namespace art::places {
namespace {

// ---- the title: a land at dusk that drifts past for ever, the nearer the faster. Each part is a frame of its own

constexpr int landWidth = 2 * width;

// Rises and falls between -1 and 1 and comes back to where it began.
double swell(double x, std::initializer_list<int> waves, int seed) {
  double sum = 0, most = 0;
  for (const int wave : waves) {
    const double weight = 1. / wave;
    sum += weight * std::sin(6.283185 * (wave * x / landWidth + speck(wave, 1, seed)));
    most += weight;
  }
  return sum / most;
}

// Puts a thing down so that what leaves on one side comes in on the other.
void standOn(Picture& land, const Picture& thing, int x, int foot, bool mirrored = false) {
  for (const int round : {-landWidth, 0, landWidth})
    copy(land, thing, x - thing.width / 2 + round, foot - thing.height, mirrored);
}

// A thing by itself, standing in the middle; the light that is left colours it.
Picture alone(const Layer& layer, int wide, int tall, int seed, int light) {
  Picture picture(wide, tall);
  const Shades main = hazed(layer.main, shade(light), layer.haze);
  const Shades second = hazed(layer.second ? layer.second : layer.main, shade(light), layer.haze);
  layer.paint({picture, wide / 2., double(tall), double(layer.size), main, second, seed});
  return picture;
}

// Somebody walks home along the ridge: only the outline is seen, and the last light on its back.
void walker(Picture& land, std::string_view name, int x, int foot, bool mirrored) {
  const Sprite& creature = sprite(name);
  const Picture& from = creature.frame(0);
  Picture shape(from.width, from.height);
  for (int j = 0; j < from.height; j++)
    for (int i = 0; i < from.width; i++) {
      if (!alpha(from.at(i, j))) continue;
      const bool edge = j == 0 || !alpha(from.at(i, j - 1));
      shape.at(i, j) = shade(edge ? ROSE + 4 : INK);
    }
  standOn(land, shape, x, foot + from.height - creature.originY, mirrored);
}

constexpr int horizon = 186;

Picture paintTitleSky() {
  Picture land(landWidth, height);
  constexpr int colours[] = {INK, INK + 1, VIOLET + 1, VIOLET + 2, VIOLET + 3, ROSE + 4, ROSE + 5, FIRE + 6, SAND + 7};
  constexpr int bands = std::size(colours) - 1;
  for (int y = 0; y < height; y++) {
    const double t = std::min(bands - .001, y * double(bands) / horizon);
    const int band = int(t);
    Shades between;
    for (int i = 0; i < 8; i++) between[i] = mix(shade(colours[band]), shade(colours[band + 1]), i / 7.);
    for (int x = 0; x < landWidth; x++) land.at(x, y) = pick(between, (t - band) * 7, x, y, 1);
  }
  for (int i = 0; i < 320; i++) {
    const double high = speck(i, 2);
    const int x = int(speck(i, 1) * landWidth), y = int(high * high * 130);
    put(land, x, y, withAlpha(shade(INK + 7), int(70 + 180 * speck(i, 3))));
    if (i % 23 == 0)
      for (const auto& [dx, dy] : {std::pair{1, 0}, {-1, 0}, {0, 1}, {0, -1}})
        put(land, x + dx, y + dy, withAlpha(shade(VIOLET + 6), 120));
  }
  moon({land, 62, 58, 30, shades(SAND), shades(SAND), 5});
  planet({land, 468, 66, 30, shades(VIOLET), shades(ROSE), 8});
  return land;
}

Picture paintTitleMountains() {
  Picture land(landWidth, height);
  for (int i = 0; i < 11; i++) {
    const int size = 56 + int(50 * speck(i, 4));
    standOn(land, alone({crag, VIOLET, ROSE, 0, size, .42}, 2 * size, size + 20, i * 7, VIOLET + 4),
            int(i * landWidth / 11. + 50 * speck(i, 5)), horizon + 4);
  }
  return land;
}

// Three ridges, nearer and darker, each with what grows and lives on it.
struct Ridge {
  int ramp, foot, rise;
  double light;
};
constexpr Ridge ridges[] = {{VIOLET, 184, 4, 3.1}, {VIOLET, 216, 7, 2.2}, {INK, 278, 2, .7}};
double crest(int ridge, double x) {
  return ridges[ridge].foot + ridges[ridge].rise * swell(x, {2, 3, 5, 9}, ridge * 11 + 3);
}

void paintRidge(Picture& land, int ridge) {
  const Shades tone = shades(ridges[ridge].ramp);
  for (int x = 0; x < landWidth; x++) {
    const double top = crest(ridge, x), slope = crest(ridge, x + 3) - crest(ridge, x - 3);
    for (int y = int(top); y < height; y++) {
      const double down = y - top, grass = ridge == 2 ? 0 : (noise(x * .09, y * .2, ridge) - .5) * .7;
      put(land, x, y, pick(tone, ridges[ridge].light - slope * .25 - down * .02 + grass + (down < 2) * 1.3, x, y, .5));
    }
  }
}

Picture paintTitlePines() {
  Picture land(landWidth, height);
  const Picture farPine = alone({pine, VIOLET, VIOLET, 0, 24, .3}, 20, 24, 3, VIOLET + 2);
  for (int i = 0; i < 60; i++) {
    const int x = int(speck(i, 6) * landWidth);
    standOn(land, farPine, x, int(crest(0, x)) + 3, i % 2);
  }
  paintRidge(land, 0);
  const Shades water = hazed(ROSE, shade(VIOLET + 4), .45);
  for (int x = 0; x < landWidth; x++) {  // a long lake, with the evening in it
    const double shore = 197 + 5 * swell(x, {2, 5, 7}, 21);
    for (int y = int(shore); y < height; y++) {
      const double ripple = noise(x * .05, y * .8, 12) > .62 ? .8 : 0;
      put(land, x, y, pick(water, y < shore + 1 ? 2 : 5.4 - (y - shore) * .09 + ripple, x, y, .5));
    }
  }
  return land;
}

Picture paintTitleHomes() {
  Picture land(landWidth, height);
  constexpr int dusk = INK + 1;
  const Picture pineShape = alone({pine, VIOLET, VIOLET, 0, 30, .62}, 24, 30, 4, dusk);
  const Picture treeShape = alone({tree, VIOLET, VIOLET, 0, 30, .62}, 36, 30, 9, dusk);
  const Picture home = alone({house, ROSE, VIOLET, 0, 28, .6}, 36, 31, 2, dusk);
  paintRidge(land, 1);
  for (int i = 0; i < 18; i++) {
    const int x = int((i + .6 * speck(i, 7)) * landWidth / 18), foot = 276;
    standOn(land, i % 3 == 1 ? home : i % 3 ? treeShape : pineShape, x, foot, i % 2);
    if (i % 3 != 1) continue;
    for (const int window : {-8, 8}) {
      fill(land, x + window - 2, foot - 11, 4, 5, shade(SAND + 5));
      glow(land, x + window, foot - 9, 16, 13, shade(SAND + 5), .7);
    }
  }
  return land;
}

Picture paintTitleWalkers() {
  Picture land(landWidth, height);
  paintRidge(land, 2);
  for (int x = 0; x < landWidth; x++)  // blades of grass
    if (speck(x, 8) < .5) fill(land, x, int(crest(2, x)) - int(5 * speck(x, 9)), 1, 6, shade(INK));
  for (int i = 0; i < 420; i++) {  // tufts, and here and there a glow-worm in one
    const double near = speck(i, 11) * .3;
    const int x = 8 + int(speck(i, 10) * (landWidth - 16)), foot = int(crest(2, x) + 8 + near * 64);
    for (int blade = -2; blade <= 2; blade++)
      limb(land, x + blade, foot, .5, x + blade * (1.6 + near), foot - (3 + 5 * near) * (1 - std::abs(blade) * .2), .4,
           shades(VIOLET), 0, 1.4);
    if (i % 13 == 0)
      fill(land, x + 3, foot - 6, 1, 1, shade(SAND + 7)), glow(land, x + 3, foot - 6, 7, 6, shade(SAND + 5), .5);
  }
  struct Walker {
    std::string_view name;
    int x;
    bool mirrored;
  };
  for (const Walker& one : {Walker{"d27_walk", 110, false},
                            {"d14_walk", 300, false},
                            {"d243_walk", 520, true},
                            {"d570_walk", 700, false},
                            {"d22_walk", 850, false},
                            {"d546_walk", 1000, true}})
    walker(land, one.name, one.x, int(crest(2, one.x)) + 1, one.mirrored);
  return land;
}

constexpr Picture (*titleLand[])() = {paintTitleSky, paintTitleMountains, paintTitlePines, paintTitleHomes,
                                      paintTitleWalkers};

// ---- menus: the place one comes from, behind violet glass

Picture dimmed(int number, int ramp, int strength) {
  Picture picture = background(number).frame(0);
  for (int y = 0; y < height; y++)
    for (int x = 0; x < width; x++) {
      const double side = std::hypot((x - middle) / 300., (y - height / 2) / 190.);
      put(picture, x, y, withAlpha(shade(ramp), std::min(240, int(strength + 40 * side) + ((x + y) % 2 ? 12 : -12))));
    }
  return picture;
}

// It drifts by without a seam: twelve stripes fill its width.
constexpr int stripeWidth = 48, pauseWidth = 12 * stripeWidth;
Picture paintPause(int) {
  Picture picture(pauseWidth, height);
  const Shades tone = shades(INK);
  paint(picture, 0, 0, pauseWidth, height, [&](int x, int y) {
    const int stripe = (x + y) % stripeWidth;
    const double edge = std::abs(y - height / 2) / 190.;
    return pick(tone, 1.7 - edge + (stripe < stripeWidth / 2 ? .45 : 0) + (stripe == 0) * .6, x, y, .6);
  });
  return picture;
}

// ---- evolution: a tunnel of light, and the moment when it bursts

constexpr int tunnelWidth = 257, tunnelHeight = 145, tunnelFrames = 8;
Picture paintTunnel(int frame, Ramp ramp, double speed) {
  Picture picture(tunnelWidth, tunnelHeight);
  const Shades tone = shades(ramp);
  const double turn = double(frame) / tunnelFrames;
  paint(picture, 0, 0, tunnelWidth, tunnelHeight, [&](int x, int y) {
    const double dx = x - tunnelWidth / 2., dy = (y - tunnelHeight / 2.) * 1.3, far = std::hypot(dx, dy) + 1;
    const double angle = std::atan2(dy, dx) / 6.283185, deep = 26 / std::sqrt(far);
    const double ring = std::fmod(deep * 1.6 + turn * speed + 8, 1.), arm = std::fmod(angle * 6 + deep + turn + 12, 1.);
    const double light = std::max(0., 1 - far / 70) * 4;
    return pick(tone, 1.4 + light + (ring < .3) * 1.3 + (arm < .22) * 1.5, x, y, .7);
  });
  return picture;
}

constexpr ScreenPicture screens[] = {
    {"bg_MainMenu", landWidth, height, std::size(titleLand), [](int part) { return titleLand[part](); }},
    {"bg_Menu", width, height, 1, [](int) { return dimmed(22, VIOLET + 1, 168); }},
    {"bg_Credits", width, height, 1, [](int) { return dimmed(37, INK, 96); }},
    {"bg_Pause", pauseWidth, height, 1, paintPause},
    {"spr_KavBG_01", tunnelWidth, tunnelHeight, tunnelFrames, [](int frame) { return paintTunnel(frame, ROSE, 1); }},
    {"spr_KavBG_02", tunnelWidth, tunnelHeight, tunnelFrames, [](int frame) { return paintTunnel(frame, VIOLET, 2); }},
    {"spr_EvoBG_01", tunnelWidth, tunnelHeight, tunnelFrames, [](int frame) { return paintTunnel(frame, BLUE, 1); }},
    {"spr_EvoBG_02", tunnelWidth, tunnelHeight, tunnelFrames, [](int frame) { return paintTunnel(frame, SAND, 2); }},
};

}  // namespace

std::span<const ScreenPicture> screenPictures() { return screens; }

}  // namespace art::places
