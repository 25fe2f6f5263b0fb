// What a newcomer meets first: the signal in the dark, ten eggs, and the training hall with its bar.
#include "art/font.h"
#include "art/interface/buttons.h"
#include "art/interface/panels.h"
#include "art/interface/pictures.h"

namespace art {
namespace {

// ---- the connection

constexpr int screenWide = 538, screenHigh = 300;

// A height that comes back to where it began at the other side of the screen, so that the land may drift for ever.
double rolling(int x, std::initializer_list<std::pair<int, double>> waves) {
  double sum = 0;
  for (const auto& [times, high] : waves)
    sum += high * std::sin(6.283185 * (times * double(x) / screenWide + speck(times, 4)));
  return sum;
}

// The net at night: stars of data, veils of light, and dark hills of which somebody has drawn only the edges.
Picture paintNight(int) {
  Picture picture(screenWide, screenHigh);
  const Shades dark = shades(INK), violet = shades(VIOLET), blue = shades(BLUE);
  for (int x = 0; x < screenWide; x++) {
    const double veil = 120 + rolling(x, {{1, 26}, {2, 14}, {5, 5}}), second = 76 + rolling(x, {{2, 18}, {3, 12}});
    for (int y = 0; y < screenHigh; y++) {
      const double near = std::exp(-std::pow((y - veil) / 34, 2)), far = std::exp(-std::pow((y - second) / 20, 2));
      const double rays = .75 + .25 * std::sin(6.283185 * (x * 46. / screenWide) + y * .03);
      picture.at(x, y) = pick(dark, .3 + y / 330., x, y, 1);
      put(picture, x, y, withAlpha(pick(violet, 2.2 + near, x, y, .8), dither(near * rays * 5, x, y, 1) * 22));
      put(picture, x, y, withAlpha(pick(blue, 2.6 + far, x, y, .8), dither(far * rays * 5, x + 2, y, 1) * 14));
    }
  }
  for (int i = 0; i < 190; i++) {
    const int x = int(speck(i, 1) * screenWide), y = int(speck(i, 2) * 236), bright = int(70 + 185 * speck(i, 3));
    put(picture, x, y, withAlpha(shade(INK + 7), bright));
    if (i % 17) continue;
    for (const auto& [dx, dy] : {std::pair{1, 0}, {-1, 0}, {0, 1}, {0, -1}})
      put(picture, (x + dx + screenWide) % screenWide, y + dy, withAlpha(shade(TEAL + 6), 110));
  }
  struct Hills {
    int foot;
    double light;
    int edge;
  };
  int seed = 0;
  for (const Hills& hills : {Hills{222, 1.6, VIOLET + 4}, {252, .9, TEAL + 4}}) {
    seed++;
    const auto crest = [&](int x) { return hills.foot + rolling(x, {{1 + seed, 12}, {3 + seed, 7}, {8, 2}}); };
    for (int x = 0; x < screenWide; x++) {
      const int top = int(crest(x));
      for (int y = top; y < screenHigh; y++) {
        picture.at(x, y) = pick(dark, hills.light - (y - top) * .012, x, y, .8);
        // The mesh of which the land is made shines through.
        const int below = y - top;
        const bool line = below % 18 == 0 || x % 26 == (below / 18 % 2) * 13;
        if (below > 0 && line && below < 60) put(picture, x, y, withAlpha(shade(hills.edge), 46 - below * 2 / 3));
      }
      put(picture, x, top, shade(hills.edge));
      put(picture, x, top + 1, withAlpha(shade(hills.edge), 90));
    }
  }
  return picture;
}

Picture paintSignal(int frame) {  // somebody calls, and is there
  constexpr int width = 236, height = 62;
  const bool connected = frame == 1;
  const Ramp ramp = connected ? TEAL : FIRE;
  Picture picture = panel(width, height, connected ? Frame::own : Frame::foe);
  const int x = 33, y = 36;
  for (int ring = 0; ring < 3; ring++)
    paint(picture, 6, 6, 54, 50, [&](int i, int j) -> Colour {
      const double dx = i + 6 - x, dy = j + 6 - y, far = std::hypot(dx, dy);
      const bool up = dy < -std::abs(dx) * .55;
      return up && std::abs(far - 9 - ring * 6) < 1.3 ? shade(ramp + 6 - ring) : 0;
    });
  ball(picture, x, y, 3.5, 3.5, shades(ramp), 4, 7.4);
  limb(picture, x, y + 5, 1.6, x, y + 14, 2.4, shades(STEEL), 3, 6);
  display().drawCentred(picture, 142, 14, connected ? "Connected" : "Signal found", shade(ramp + 5));
  text().drawCentred(picture, 142, 36, connected ? "Somebody wants to talk to you." : "Connecting...", shade(INK + 6));
  return picture;
}

constexpr int eggShelfWidth = 376, eggShelfHeight = 176;
Picture paintEggShelf(int) {
  Picture picture = panel(eggShelfWidth, eggShelfHeight);
  for (const int y : {74, 154}) {  // two shelves, each egg in a soft light
    for (int i = 0; i < 5; i++) glow(picture, 40 + i * 74, y - 26, 34, 32, shade(VIOLET + 5), .5);
    slab(picture, 8, y - 2, eggShelfWidth - 16, 4, shades(STEEL), 4.6);
  }
  return picture;
}

Picture paintEggLight(int frame) {  // four corners that breathe around the chosen one
  constexpr int width = 68, height = 72, arm = 13;
  constexpr int breath[] = {0, 1, 2, 1};
  Picture picture(width, height);
  const int in = breath[frame];
  paint(picture, in, in, width - 2 * in, height - 2 * in, [&](int x, int y) -> Colour {
    const int fromSide = std::min(x, width - 2 * in - 1 - x), fromTop = std::min(y, height - 2 * in - 1 - y);
    if (std::min(fromSide, fromTop) > 2 || std::max(fromSide, fromTop) > arm || fromSide + fromTop < 2) return 0;
    return shade(SAND + (std::min(fromSide, fromTop) == 1 ? 7 : 5));
  });
  return outlined(picture);
}

// ---- training

constexpr int trainingWidth = 148, trainingHeight = 40;
Picture paintTrainingButton(int stat) {
  struct Face {
    std::string_view name, symbol;
    Ramp ramp;
  };
  constexpr Face faces[] = {{"HP", "heart", ROSE},       {"Attack", "claws", FIRE},       {"Sp. Attack", "star", BLUE},
                            {"Defense", "shield", TEAL}, {"Sp. Defense", "moon", VIOLET}, {"Spirit", "run", SAND},
                            {"Baby", "paw", LEAF}};
  const Face& face = faces[stat];
  constexpr int radius = 18;
  Picture picture(trainingWidth, trainingHeight);
  paintButton(picture, trainingWidth / 2, radius, {Shape::square, radius, trainingWidth / 2 - radius - 1}, face.ramp,
              up);
  stamp(picture, 14, radius - 8, face.symbol, white, shade(face.ramp + 1));
  fill(picture, 38, 6, 1, 2 * radius - 12, shade(face.ramp + 2));
  display().draw(picture, 48, radius - 7, face.name, white);
  return picture;
}

constexpr int barWidth = 320, barHeight = 22;
Picture paintBar(int) {
  Picture picture(barWidth, barHeight);
  const Shades steel = shades(STEEL), dark = shades(INK);
  slab(picture, 0, 0, barWidth, barHeight, steel, 3.4);
  fill(picture, 3, 3, barWidth - 6, barHeight - 6, dark[0]);
  paint(picture, 4, 4, barWidth - 8, barHeight - 8, [&](int x, int y) {
    const int fromMiddle = std::abs(x + 4 - barWidth / 2);
    return pick(dark, 1.4 + (fromMiddle % 20 == 0 ? 1.2 : 0) + (y < 2 ? .6 : 0), x, y, .5);
  });
  return picture;
}
Picture paintZone(int ramp) {  // stretched by whoever lays it on the bar
  Picture picture(10, 14);
  for (int y = 0; y < 14; y++) fill(picture, 0, y, 10, 1, shade(ramp + (y < 2 ? 6 : y > 11 ? 3 : y > 6 ? 4 : 5)));
  return picture;
}

// It ends in a frame around the bar: what is seen in there is hit.
Picture paintArrow(int) {
  Picture picture(15, 40);
  const Shades gold = shades(SAND);
  fill(picture, 5, 1, 5, 10, gold[6]);
  fill(picture, 5, 1, 1, 10, gold[7]);
  for (int i = 0; i < 7; i++) fill(picture, 1 + i, 11 + i, 13 - 2 * i, 1, gold[i < 2 ? 7 : 6 - i / 3]);
  fill(picture, 1, 20, 13, 2, gold[7]);
  fill(picture, 1, 22, 2, 15, gold[6]);
  fill(picture, 12, 22, 2, 15, gold[5]);
  fill(picture, 1, 37, 13, 2, gold[4]);
  return outlined(picture);
}

// Lights of the hall, one above the other without a seam.
constexpr int hallHeight = 120;
Picture paintHall(int) {
  Picture picture(screenWide, hallHeight);
  const Shades steel = shades(STEEL), blue = shades(BLUE);
  paint(picture, 0, 0, screenWide, hallHeight, [&](int x, int y) {
    const int column = x % 90, row = y % 60;
    const double side = std::abs(x - screenWide / 2) / 300.;
    return pick(x / 90 % 2 ? blue : steel, 2.5 - side + groove(column, 90) + groove(row, 60), x, y, .6);
  });
  for (int x = 45; x < screenWide; x += 90)
    for (const int y : {30, 90}) {
      fill(picture, x - 14, y - 2, 28, 4, shade(TEAL + 5));
      fill(picture, x - 14, y - 2, 28, 1, shade(TEAL + 7));
      glow(picture, x, y, 40, 24, shade(TEAL + 5), .35);
    }
  return picture;
}

constexpr int matHeight = 88;
Picture paintHallFloor(int) {
  Picture picture(screenWide, matHeight);
  const Shades mat = shades(VIOLET), edge = shades(SAND);
  paint(picture, 0, 0, screenWide, matHeight, [&](int x, int y) {
    if (y < 3) return edge[y == 0 ? 7 : 5 - y];
    const double across = (x - screenWide / 2.) / (1 + y / 60.);
    const bool seam = std::abs(std::remainder(across, 64)) < .8 || y == 30;
    return pick(mat, 2.6 - y * .012 - (seam ? 1 : 0), x, y, .5);
  });
  return picture;
}

// A dummy on a spring. It takes every blow with a smile, and bends.
constexpr int dummyWidth = 44, dummyHeight = 78;
Picture paintDummy(int frame) {
  constexpr double lean[] = {0, 9, 5, -5, 2};
  const double bend = lean[frame];
  Picture picture(dummyWidth, dummyHeight);
  const Shades cloth = shades(SAND), straps = shades(EARTH), steel = shades(STEEL), red = shades(FIRE);
  const double x = dummyWidth / 2. - 2;
  limb(picture, x - 8, 75, 1.8, x + 8, 75, 1.8, steel, 2.4, 5);
  for (int i = 0; i < 4; i++)
    limb(picture, x - 3 + bend * i * .05, 71 - i * 3, 1.1, x + 3 + bend * i * .05, 70 - i * 3, 1.1, steel, 3, 6.4);
  const double chestX = x + bend * .5, headX = x + bend;
  limb(picture, chestX - 12, 47 + bend * .3, 3, chestX + 12, 47 - bend * .3, 3, cloth, 2.4, 5.6);
  for (const int side : {-1, 1}) ball(picture, chestX + side * 14, 47 - side * bend * .3, 3.6, 3.6, red, 2.6, 6);
  limb(picture, chestX, 54, 8.4, chestX + bend * .2, 44, 7.6, cloth, 2.4, 6.4);
  ball(picture, headX, 30, 8, 7.6, cloth, 2.6, 7);
  const int cx = int(std::round(chestX)), hx = int(std::round(headX));
  for (const auto& [r, colour] : {std::pair{5., red[4]}, {3.4, cloth[7]}, {1.6, red[4]}})
    paint(picture, cx - 6, 44, 13, 13,
          [&, r = r, colour = colour](int i, int j) -> Colour { return std::hypot(i - 6, j - 6) < r ? colour : 0; });
  fill(picture, cx - 8, 58, 17, 2, straps[3]);
  for (const int side : {-1, 1}) {
    const int eye = hx + side * 3;
    if (frame == 1) {  // that one hurt
      for (int i = -1; i <= 1; i++) put(picture, eye + i, 28 + i, straps[0]), put(picture, eye + i, 28 - i, straps[0]);
    } else {
      fill(picture, eye, 27, 1, 3, straps[0]);
    }
  }
  fill(picture, hx - 2, 33, 5, 1, straps[0]);
  if (frame != 1) put(picture, hx - 3, 32, straps[0]), put(picture, hx + 3, 32, straps[0]);
  return outlined(picture);
}

Picture paintImpact(int frame) {  // a star that bursts
  constexpr int size = 36, middle = size / 2;
  constexpr double reach[] = {9, 15, 17, 17}, hollow[] = {0, 0, 7, 13};
  Picture picture(size, size);
  paint(picture, 0, 0, size, size, [&](int x, int y) -> Colour {
    const double dx = x - middle + .5, dy = y - middle + .5, far = std::hypot(dx, dy);
    const double spike = std::abs(std::cos(std::atan2(dy, dx) * 4));
    const double edge = reach[frame] * (.42 + .58 * spike * spike);
    if (far > edge || far < hollow[frame]) return 0;
    const double heat = 1 - far / edge;
    return shade(heat > .5 ? SAND + 7 : heat > .22 ? SAND + 5 : FIRE + 4);
  });
  return picture;
}

constexpr InterfacePicture pictures[] = {
    {"bg_Intro", screenWide, screenHigh, 1, 0, 0, paintNight},
    {"spr_Intro_Connect", 236, 62, 2, 118, 31, paintSignal},
    {"spr_ChooseEgg_HUD", eggShelfWidth, eggShelfHeight, 1, 0, 0, paintEggShelf},
    {"spr_Egg_Chosen", 68, 72, 4, 34, 36, paintEggLight},
    {"spr_Help_Button", 31, 34, 1, 15, 15, [](int) { return button("question", TEAL, Shape::round, 12).frame(up); }},

    {"spr_Training_Buttons", trainingWidth, trainingHeight, 7, trainingWidth / 2, trainingHeight / 2,
     paintTrainingButton},
    {"spr_TrainingBoost_indicator", 38, 38, 1, 19, 19, [](int) { return slot(38); }},
    {"spr_TrainingBar_Full", barWidth, barHeight, 1, barWidth / 2, barHeight / 2, paintBar},
    {"spr_TrainingBar_Perfect", 10, 14, 1, 5, 7, [](int) { return paintZone(LEAF); }},
    {"spr_TrainingBar_L", 10, 14, 1, 10, 7, [](int) { return paintZone(SAND); }},
    {"spr_TrainingBar_R", 10, 14, 1, 0, 7, [](int) { return paintZone(SAND); }},
    {"spr_TrainingArrow", 15, 40, 1, 7, 30, paintArrow},
    {"bg_Training", screenWide, hallHeight, 1, 0, 0, paintHall},
    {"bg_Training_Floor", screenWide, matHeight, 1, 0, 0, paintHallFloor},
    {"spr_ATK_Train_prop", dummyWidth, dummyHeight, 5, 0, 0, paintDummy},
    {"spr_Training_AtkFX", 36, 36, 4, 18, 18, paintImpact},
};

}  // namespace

std::span<const InterfacePicture> firstHourPictures() { return pictures; }

}  // namespace art
