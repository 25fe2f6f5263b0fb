#include "art/interface/guide.h"

#include <numbers>

#include "art/creatures/creatures.h"
#include "art/shapes.h"

namespace art {
namespace {

struct Point {
  double x, y;
};
using Outline = std::vector<Point>;

// A soft closed curve through all points.
std::vector<double> smooth(const Outline& points) {
  constexpr int steps = 8;
  const int n = int(points.size());
  std::vector<double> curve;
  for (int i = 0; i < n; i++) {
    const Point &a = points[(i + n - 1) % n], &b = points[i], &c = points[(i + 1) % n], &d = points[(i + 2) % n];
    for (int k = 0; k < steps; k++) {
      const double t = double(k) / steps;
      curve.push_back(onCurve(a.x, b.x, c.x, d.x, t));
      curve.push_back(onCurve(a.y, b.y, c.y, d.y, t));
    }
  }
  return curve;
}

// One piece of cloth, skin or hair: flat colour, light on its upper left edge, shadow on the lower right one, and a
// dark line around it.
struct Cloth {
  Shades tone;
  double light = 5;
  int depth = 5;  // how far light and shadow reach in
};
void cut(Picture& figure, const Outline& outline, const Cloth& cloth) {
  Picture shape(figure.width, figure.height);
  polygon(shape, smooth(outline), 0xffffffff);
  const auto inside = [&shape](int x, int y) { return !shape.holds(x, y) || alpha(shape.at(x, y)); };
  const int reach = cloth.depth;
  for (int y = 0; y < figure.height; y++)
    for (int x = 0; x < figure.width; x++) {
      if (!alpha(shape.at(x, y))) continue;
      if (!inside(x - 1, y) || !inside(x + 1, y) || !inside(x, y - 1) || !inside(x, y + 1)) {
        put(figure, x, y, mix(cloth.tone[1], shade(INK), .35));
        continue;
      }
      double t = cloth.light;
      if (!inside(x + reach, y + reach / 2)) t -= 1;
      if (!inside(x + reach / 2, y + reach / 3)) t -= .6;
      if (!inside(x - 2, y - 2)) t += 1;
      put(figure, x, y, pick(cloth.tone, t, x, y, 0));
    }
}

void strand(Picture& figure, const std::vector<Point>& line, double thick, const Shades& tone, double t) {  // of hair
  for (std::size_t i = 1; i < line.size(); i++)
    limb(figure, line[i - 1].x, line[i - 1].y, thick, line[i].x, line[i].y, thick * .8, tone, t, t + .4);
}

const Shades skin = {0xff5a2a38, 0xff8a4646, 0xffb96a56, 0xffdb9373, 0xfff0b491, 0xfffbd0ae, 0xffffe4c8, 0xfffff4e2};

// ---- her arms

// A hand, drawn as if its fingers pointed up: x across, y from the wrist to the fingertips. It is then turned clockwise
// and put at the end of a sleeve; side -1 mirrors it.
struct Hand {
  Picture& figure;
  Point wrist;
  double turn = 0;  // degrees
  int side = 1;

  Point at(Point p) const {
    const double t = turn * std::numbers::pi / 180, sine = std::sin(t), cosine = std::cos(t);
    return {wrist.x + side * (p.x * cosine + p.y * sine), wrist.y - p.y * cosine + p.x * sine};
  }
  void palm(Outline outline) const {
    for (Point& p : outline) p = at(p);
    cut(figure, outline, {skin, 5, 4});
  }
  void flesh(const Outline& joints, double thick, const Shades& tone = skin) const {
    for (std::size_t i = 1; i < joints.size(); i++) {
      const Point a = at(joints[i - 1]), b = at(joints[i]);
      limb(figure, a.x, a.y, thick, b.x, b.y, thick, tone, 4.2, 6.2);
    }
  }
  // Each finger has a line of its own beside the next.
  void finger(const Outline& joints, double thick, Colour line = mix(skin[1], shade(INK), .35)) const {
    Shades rim;
    rim.fill(line);
    flesh(joints, thick + 1, rim);
    flesh(joints, thick);
  }
};

void openHand(const Hand& hand, double spread) {
  const auto wide = [spread](double x, double y) { return Point{x * spread, y}; };
  hand.finger({wide(-4, 5), wide(-10, 10), wide(-13, 16)}, 2);
  hand.palm({wide(-6, -3), wide(-8, 6), wide(-7, 16), wide(0, 18), wide(7, 15), wide(8, 6), wide(6, -3)});
  hand.finger({wide(5.6, 12), wide(9, 23)}, 1.6);
  hand.finger({wide(-5, 13), wide(-7.5, 27)}, 1.8);
  hand.finger({wide(2.4, 13), wide(4.4, 28)}, 1.8);
  hand.finger({wide(-1.4, 13), wide(-1.6, 30)}, 1.8);
  hand.flesh({wide(-4.6, 11), wide(4, 10)}, 3.6);
  hand.flesh({wide(-8, 8), wide(-3, 7)}, 2);
}

void fist(const Hand& hand) {
  hand.palm({{-6, -3}, {-10, 6}, {-9, 16}, {0, 20}, {9, 16}, {10, 8}, {6, -3}});
  for (const double x : {7., 2.6, -1.8, -6.2}) hand.finger({{x, 10}, {x, 17 - std::abs(x) / 4}}, 1.9, skin[2]);
  hand.finger({{-8, 4}, {-4, 7}, {3, 7.5}}, 2, skin[1]);
}

void pointingHand(const Hand& hand) {
  hand.finger({{-5, 12}, {-5, 30}}, 1.9);
  hand.palm({{-6, -3}, {-9, 5}, {-8, 15}, {0, 18}, {8, 15}, {9, 7}, {6, -3}});
  for (const double x : {6.6, 2.8, -1.}) hand.finger({{x, 9}, {x, 15}}, 1.9, skin[2]);
  hand.flesh({{-5.4, 9}, {-5, 18}}, 2);
  hand.finger({{-7, 5}, {-3, 8}, {2, 9}}, 1.8, skin[1]);
}

void sleeveOf(Picture& her, const Outline& outline, double light) { cut(her, outline, {shades(STEEL), light, 6}); }

// Her left arm, raised beside her.
void raiseFarArm(Picture& her, Gesture gesture) {
  sleeveOf(her, {{130, 112}, {146, 120}, {158, 146}, {163, 166}, {154, 175}, {144, 168}, {132, 146}}, 5);
  if (gesture == Gesture::explain) {
    openHand({her, {159, 145}, 42}, .85);
    return sleeveOf(her, {{148, 169}, {158, 173}, {168, 152}, {159, 138}, {152, 142}, {149, 155}}, 6);
  }
  const Hand hand = {her, {166, 128}, 3};
  gesture == Gesture::cheer ? fist(hand) : openHand(hand, 1.2);
  sleeveOf(her, {{147, 168}, {162, 170}, {171, 150}, {172, 130}, {160, 127}, {154, 146}}, 6);
}

void restFarArm(Picture& her) {
  sleeveOf(her, {{136, 110}, {149, 124}, {160, 152}, {164, 176}, {155, 186}, {146, 175}, {141, 150}, {139, 126}}, 5);
  sleeveOf(her, {{164, 172}, {156, 188}, {138, 196}, {126, 194}, {127, 183}, {142, 175}, {154, 166}}, 5);
  cut(her, {{132, 182}, {121, 180}, {114, 187}, {119, 195}, {131, 195}}, {skin, 5, 4});
  for (int i = 0; i < 3; i++) fill(her, 115 - i / 2, 184 + 4 * i, 6, 1, skin[3]);
}

void paintNearArm(Picture& her, Gesture gesture) {
  const Shades band = shades(TEAL);
  sleeveOf(her, {{54, 108}, {40, 122}, {28, 152}, {24, 178}, {34, 188}, {46, 176}, {57, 148}, {64, 122}}, 6);
  for (int i = 0; i < 23; i++) fill(her, 31 + i, 149 + i / 3, 1, 3, band[i < 8 ? 6 : i < 17 ? 5 : 4]);
  if (gesture == Gesture::cheer) {
    fist({her, {22, 132}, 3, -1});
    sleeveOf(her, {{42, 176}, {26, 181}, {17, 158}, {15, 134}, {28, 131}, {34, 152}}, 6);
  } else if (gesture == Gesture::point) {
    pointingHand({her, {27, 134}, 52, -1});
    sleeveOf(her, {{42, 176}, {26, 181}, {20, 158}, {20, 136}, {33, 132}, {37, 152}}, 6);
  } else {
    sleeveOf(her, {{25, 174}, {34, 190}, {54, 198}, {67, 196}, {65, 183}, {48, 175}, {36, 167}}, 5);
    cut(her, {{60, 183}, {72, 180}, {80, 188}, {74, 197}, {61, 197}}, {skin, 5, 4});
    for (int i = 0; i < 3; i++) fill(her, 72 + i, 184 + 4 * i, 7 - i, 1, skin[3]);
  }
}

void touchChin(Picture& her) {
  sleeveOf(her, {{136, 108}, {148, 122}, {153, 150}, {150, 174}, {138, 180}, {128, 166}, {130, 140}}, 5);
  const Hand hand = {her, {114, 119}, -24};
  hand.finger({{5, 8}, {9, 15}, {10, 20}}, 2);
  hand.finger({{4, 14}, {4, 24}, {1, 31}}, 2);
  hand.palm({{-6, -3}, {-9, 6}, {-8, 15}, {0, 19}, {7, 16}, {8, 8}, {6, -3}});
  for (const double x : {-4., 0.}) hand.finger({{x, 14}, {x, 17}}, 0, skin[3]);
  sleeveOf(her, {{150, 172}, {136, 180}, {114, 146}, {106, 124}, {119, 116}, {133, 138}, {148, 158}}, 6);
}

}  // namespace

Picture paintGuideEyes(int frame) {
  constexpr int openness[] = {0, 1, 2, 1, 3};
  const int lid = openness[frame];
  Picture eyes(eyesWidth, eyesHeight);
  const Shades iris = shades(TEAL);
  for (const bool right : {false, true}) {
    const int left = right ? 29 : 6, wide = right ? 12 : 13, top = 5;
    if (lid == 3) {  // beaming: two arches
      for (int i = 0; i < wide; i++) {
        const int side = std::min(i, wide - 1 - i);
        fill(eyes, left + i, 10 + (side < 1) * 2 + (side < 2) + (side < 4), 1, side < 1 ? 2 : 3, shade(INK + 1));
      }
    } else if (lid == 2) {  // closed: a soft curve with lashes
      for (int i = 0; i < wide; i++)
        fill(eyes, left + i, 14 - (i == 0 || i == wide - 1) - (i < 2 || i > wide - 3), 1, 2, shade(INK + 1));
    } else {
      const int from = top + 5 * lid;
      for (int y = from; y < 18; y++)
        for (int x = 0; x < wide; x++) {
          const double dx = (x - wide / 2. + .5) / (wide / 2.), dy = (y - 11.) / 7.2;
          if (dx * dx + dy * dy * .92 > 1) continue;
          const double ix = (x - wide / 2. + (right ? 1 : 0)) / 4.6, iy = (y - 11.5) / 6.4, far = ix * ix + iy * iy;
          Colour colour = shade(y < from + 2 ? INK + 6 : INK + 7);
          if (far < 1) colour = far > .72 ? iris[1] : pick(iris, 1.6 + (y - 6) * .42, x, y, .3);
          if (far < .16) colour = shade(INK);
          put(eyes, left + x, y, colour);
        }
      fill(eyes, left + wide / 2 - 3, std::max(from + 1, 7), 3, 3, 0xffffffff);
      put(eyes, left + wide / 2 + 2, 15, shade(TEAL + 7));
      for (int i = -1; i <= wide; i++) {  // lashes
        const int arch = std::max(0, 3 - std::min(i + 1, wide - i));
        fill(eyes, left + i, from - 1 + arch, 1, 2, shade(INK));
      }
      const int outer = right ? left + wide + 1 : left - 2;
      fill(eyes, outer, from + 1, 1, 2, shade(INK));
    }
    for (int i = 0; i < wide - 1; i++)  // brow
      fill(eyes, left + i, (right ? 1 - (i < 3) + (i > 7) : 1 + (i < 4) - (i > 8)) + (i == 0), 1, 2, shade(TEAL + 1));
  }
  return eyes;
}

Picture paintGuideMouth(int frame) {
  Picture mouth(mouthWidth, mouthHeight);
  constexpr int middle = mouthWidth / 2;
  const Colour line = skin[0], inner = 0xff7a2438, tongue = 0xffe4747c;
  if (frame == 0) {  // a smile
    for (int i = -5; i <= 5; i++) put(mouth, middle + i, 5 - (std::abs(i) > 2) - (std::abs(i) > 4), line);
    return mouth;
  }
  const int tall = frame == 2 ? 7 : 4, half = frame == 3 ? 3 : 5;
  for (int y = 0; y <= tall; y++)
    for (int x = -half; x <= half; x++) {
      const double dx = double(x) / (half + .4), dy = double(y) / tall;
      if (dx * dx + dy * dy > 1.06) continue;
      const bool edge = y == 0 || dx * dx + dy * dy > .72;
      put(mouth, middle + x, 2 + y, edge ? line : y > tall / 2 ? tongue : y == 1 ? 0xffffffff : inner);
    }
  return mouth;
}

Picture paintGuide(Gesture gesture, bool withFace) {
  Picture her(guideWidth, guideHeight);
  const Shades hair = shades(TEAL), coat = shades(STEEL), dark = shades(VIOLET), gold = shades(SAND),
               glass = shades(BLUE);

  // Long hair behind the shoulders.
  cut(her,
      {{62, 26},
       {96, 7},
       {130, 26},
       {140, 66},
       {146, 112},
       {136, 150},
       {120, 120},
       {74, 120},
       {54, 152},
       {46, 108},
       {52, 64}},
      {hair, 3, 8});
  if (gesture != Gesture::think && gesture != Gesture::point) raiseFarArm(her, gesture);
  // A dark suit, and the white coat open over it.
  cut(her, {{86, 82}, {107, 82}, {109, 106}, {97, 116}, {84, 106}}, {skin, 4, 4});
  cut(her, {{74, 104}, {96, 114}, {120, 104}, {126, 150}, {119, 190}, {126, 264}, {66, 264}, {75, 190}, {66, 150}},
      {dark, 3, 8});
  fill(her, 96, 118, 1, guideHeight - 118, dark[1]);
  for (int i = 0; i < 7; i++) fill(her, 96 - i, 132 + i, 2 * i + 1, 1, hair[6 - i / 3]);
  for (int i = 0; i < 7; i++) fill(her, 90 + i, 139 + i, 13 - 2 * i, 1, hair[4 - i / 4]);
  slab(her, 70, 192, 52, 6, gold, 4);
  slab(her, 91, 190, 11, 10, gold, 5);
  cut(her,
      {{80, 98}, {60, 105}, {46, 122}, {48, 160}, {54, 200}, {42, 264}, {76, 264}, {80, 200}, {73, 150}, {84, 118}},
      {coat, 6, 7});
  cut(her,
      {{112, 98},
       {132, 105},
       {145, 120},
       {142, 160},
       {138, 200},
       {152, 264},
       {118, 264},
       {115, 200},
       {121, 150},
       {108, 118}},
      {coat, 5, 8});
  cut(her, {{80, 92}, {68, 103}, {80, 126}, {95, 119}, {86, 106}}, {coat, 7, 4});
  cut(her, {{113, 92}, {124, 103}, {112, 126}, {98, 119}, {107, 106}}, {coat, 6, 4});
  slab(her, 122, 136, 14, 10, gold, 5);
  fill(her, 125, 139, 8, 2, dark[2]);
  fill(her, 125, 142, 5, 1, dark[2]);
  if (gesture == Gesture::point) restFarArm(her);
  paintNearArm(her, gesture);

  // Head.
  cut(her, {{70, 44}, {72, 66}, {81, 81}, {96, 90}, {111, 81}, {121, 66}, {122, 44}, {110, 26}, {82, 26}},
      {skin, 5, 5});
  for (int x = 0; x < 6; x++) {
    fill(her, 75 + x, 72 + x % 2, 1, 2, mix(skin[5], shade(ROSE + 4), .45));
    fill(her, 110 + x, 72 + x % 2, 1, 2, mix(skin[4], shade(ROSE + 4), .45));
  }
  fill(her, 98, 70, 2, 1, skin[3]);
  // Fringe and locks.
  cut(her,
      {{66, 60},
       {59, 40},
       {69, 17},
       {96, 7},
       {123, 15},
       {133, 40},
       {126, 62},
       {122, 46},
       {113, 37},
       {106, 49},
       {98, 35},
       {88, 51},
       {82, 37},
       {74, 49}},
      {hair, 4, 6});
  cut(her, {{66, 44}, {57, 62}, {54, 90}, {60, 118}, {69, 100}, {70, 74}, {74, 52}}, {hair, 5, 5});
  cut(her, {{126, 44}, {135, 62}, {138, 92}, {132, 118}, {122, 100}, {122, 74}, {118, 52}}, {hair, 4, 6});
  for (const auto& [x, y, length] : {std::array{60, 70, 26}, {64, 62, 20}, {130, 72, 30}})
    fill(her, x, y, 1, length, hair[3]);
  strand(her, {{74, 24}, {84, 17}, {98, 14}}, 1.3, hair, 6);
  strand(her, {{104, 15}, {115, 20}}, 1.1, hair, 6);
  // The visor pushed up into the hair, and the headset.
  cut(her, {{69, 31}, {84, 22}, {108, 22}, {125, 32}, {121, 39}, {108, 31}, {84, 31}, {73, 39}}, {glass, 5, 4});
  limb(her, 78, 30, .8, 90, 26, .8, glass, 7, 7);
  limb(her, 130, 48, 1, 138, 20, .8, coat, 4, 6.4);
  ball(her, 138, 18, 2.6, 2.6, gold, 4, 7.4);
  ball(her, 127, 56, 6, 9, coat, 3, 7);
  ball(her, 127, 56, 3, 5, hair, 5, 7);
  limb(her, 128, 64, 1, 117, 79, 1, coat, 4, 6);
  ball(her, 116, 80, 2, 2, shades(FIRE), 4, 7);

  if (gesture == Gesture::think) touchChin(her);

  if (withFace) {
    copy(her, paintGuideEyes(gesture == Gesture::cheer ? 4 : 0), eyesLeft, eyesTop);
    copy(her, paintGuideMouth(0), mouthLeft, mouthTop);
  }
  return outlined(her, .85);
}

Picture paintGuidePortrait(int feeling) {
  constexpr int size = 42, left = 54, top = 12;
  struct Face {
    int eyes, mouth, brows;  // the inner ends of her brows go up by so much
  };
  constexpr Face faces[feelings] = {{0, 0, 0}, {4, 2, 0}, {0, 1, -5}, {2, -1, 4}, {2, 3, 5}, {0, 3, 5}, {2, 0, 0}};
  const Face& face = faces[feeling];
  Picture her = paintGuide(Gesture::wave, false);
  copy(her, paintGuideEyes(face.eyes), eyesLeft, eyesTop);
  if (face.mouth >= 0)
    copy(her, paintGuideMouth(face.mouth), mouthLeft, mouthTop);
  else
    for (int i = -5; i <= 5; i++)
      fill(her, mouthLeft + mouthWidth / 2 + i, mouthTop + 3 + (std::abs(i) > 2) + (std::abs(i) > 4), 1, 2, skin[0]);
  if (face.brows)
    for (int i = 0; i < 13; i++) {
      const int up = eyesTop + 3 - face.brows * i / 12;
      fill(her, eyesLeft + 5 + i, up, 1, 3, shade(TEAL + 1)), fill(her, eyesLeft + 41 - i, up, 1, 3, shade(TEAL + 1));
    }
  Picture portrait(size, size);
  paint(portrait, 0, 0, size, size,
        [](int x, int y) { return pick(shades(VIOLET), 4.4 - std::hypot(x - 14, y - 12) * .06, x, y, .5); });
  paint(portrait, 0, 0, size, size, [&](int x, int y) -> Colour {  // half the size: four pixels make one
    int sums[4] = {};
    for (int k = 0; k < 4; k++) {
      const Colour c = her.at(left + 2 * x + k % 2, top + 2 * y + k / 2);
      if (!alpha(c)) continue;
      sums[0] += red(c), sums[1] += green(c), sums[2] += blue(c), sums[3]++;
    }
    return sums[3] < 2 ? 0 : rgb(sums[0] / sums[3], sums[1] / sums[3], sums[2] / sums[3]);
  });
  return portrait;
}

Picture paintSmallGuide(GuidePose pose, int frame) {
  constexpr int foot = smallGuideHeight - 2;
  Picture her(smallGuideWidth, smallGuideHeight);
  const Shades hair = shades(TEAL), coat = shades(STEEL), suit = shades(VIOLET), boots = shades(INK);
  const double bob = frame / 4 % 2, x = 19, head = 17 + bob, shoulder = 30 + bob;
  limb(her, x - 8, head, 4, x - 9, shoulder + 4, 3, hair, 1.6, 4);  // hair behind
  limb(her, x + 7, head, 4, x + 8, shoulder + 4, 3, hair, 1.6, 4);
  for (const int side : {-1, 1}) {
    limb(her, x + side * 3, 42, 2.4, x + side * 3, foot - 3, 2, suit, 1.6, 4);
    ball(her, x + side * 3 + 1, foot - 1, 3.4, 2, boots, 1, 4);
  }
  const double reach = pose == GuidePose::wave ? (frame / 2 % 2 ? 4 : 7) : 0;
  if (pose == GuidePose::wave) {
    limb(her, x + 6, shoulder + 2, 2.2, x + 11, shoulder - 3, 2, coat, 3, 6.6);
    limb(her, x + 11, shoulder - 3, 2, x + 8 + reach, shoulder - 11, 1.8, coat, 3, 6.8);
    ball(her, x + 8.5 + reach, shoulder - 13, 2.2, 2.2, skin, 4, 6.6);
  }
  limb(her, x, shoulder + 1, 5.4, x, 43, 6.6, coat, 2.6, 7);
  for (int y = int(shoulder); y < 46; y++) fill(her, int(x) - 1, y, 4, 1, suit[y < 38 ? 4 : 3]);
  limb(her, x - 6, shoulder + 2, 2.2, x - 8, shoulder + 10, 2, coat, 3, 7);
  ball(her, x - 8, shoulder + 12, 1.9, 1.9, skin, 4, 6.4);
  if (pose == GuidePose::idle) {
    limb(her, x + 6, shoulder + 2, 2.2, x + 8, shoulder + 10, 2, coat, 2.6, 6);
    ball(her, x + 8, shoulder + 12, 1.9, 1.9, skin, 4, 6.4);
  }
  ball(her, x, head, 9.4, 10, hair, 2, 5.6);
  ball(her, x + 1.4, head + 2.4, 7.2, 7, skin, 4, 6.4);
  for (int i = 0; i < 15; i++)
    fill(her, int(x) - 7 + i, int(head) - 6, 1, 4 + (i * 5 % 7 > 3) * 2 - (i > 12), hair[i < 6 ? 5 : 4]);
  limb(her, x - 5, head - 6.5, 1.2, x + 6, head - 7, 1.2, shades(BLUE), 4.4, 6.6);  // visor
  limb(her, x - 7, head + 1, 2, x - 7.5, head + 8, 1.3, hair, 3, 5.4);
  limb(her, x + 8.6, head + 1, 1.8, x + 9, head + 8, 1.2, hair, 2.4, 5);
  const bool blink = frame == smallGuideFrames - 1;
  for (const int eye : {-2, 4}) {
    fill(her, int(x) + eye, int(head) + (blink ? 4 : 1), 2, blink ? 1 : 4, shade(INK));
    if (!blink)
      put(her, int(x) + eye, int(head) + 1, shade(INK + 7)), put(her, int(x) + eye + 1, int(head) + 4, hair[5]);
  }
  fill(her, int(x) + 1, int(head) + 7, 2, 1, skin[1]);
  if (pose == GuidePose::think) {
    limb(her, x + 6, shoulder + 2, 2.2, x + 9, shoulder + 6, 2, coat, 3, 6.4);
    limb(her, x + 9, shoulder + 6, 2, x + 4, head + 11, 1.8, coat, 3, 6.8);
    ball(her, x + 3, head + 9.5, 2, 1.9, skin, 4, 6.6);
  }
  return outlined(her, .85);
}

}  // namespace art
