#include "art/interface/title.h"

#include "art/font.h"
#include "art/shapes.h"

namespace art {
namespace {

// The shape of a word in letters 10 pixels high, without any shading, and with room for thick rims between them.
Picture letterShapes(std::string_view word, int gap = 0) {
  static const Font bare("letters-display.txt", Font::plain, 14, 0, 10, 4);
  Picture shape(bare.width(word) + 1 + gap * int(word.size()), 12);
  int x = 1;
  for (const char& letter : word) {
    const std::string_view one(&letter, 1);
    bare.draw(shape, x, 1, one, white);
    x += bare.width(one) + gap;
  }
  return shape;
}

// Twice as large, with stairs turned into slopes: a corner is cut or filled where its two neighbours agree.
Picture doubled(const Picture& small) {
  Picture large(small.width * 2, small.height * 2);
  const auto at = [&small](int x, int y) { return small.holds(x, y) && small.at(x, y) != 0; };
  for (int y = 0; y < small.height; y++)
    for (int x = 0; x < small.width; x++) {
      const bool self = at(x, y), above = at(x, y - 1), below = at(x, y + 1), left = at(x - 1, y), right = at(x + 1, y);
      const bool corners[4] = {left == above && left != below && above != right ? above : self,
                               above == right && above != left && right != below ? right : self,
                               below == left && below != right && left != above ? left : self,
                               right == below && right != above && below != left ? below : self};
      for (int k = 0; k < 4; k++) large.at(x * 2 + k % 2, y * 2 + k / 2) = corners[k] ? white : 0;
    }
  return large;
}

struct Metal {
  int face, foot;  // ramps
  int thick;       // how far the letters stand out
};

// Letters cast in metal: a dark rim, a foot below, a bevel along the edges and a horizon mirrored in the face.
void cast(Picture& picture, const Picture& shape, int left, int top, const Metal& metal) {
  const auto inside = [&shape](int x, int y) { return shape.holds(x, y) && shape.at(x, y) != 0; };
  const Shades face = shades(metal.face), foot = shades(metal.foot);
  constexpr int rim = 2;
  for (int y = -rim; y < shape.height + metal.thick + rim; y++)
    for (int x = -rim; x < shape.width + rim; x++) {
      if (inside(x, y)) continue;
      bool near = false, side = false;
      for (int down = 0; down <= metal.thick && !side; down++) side = inside(x, y - down);
      for (int down = -rim; down <= metal.thick + rim && !near && !side; down++)
        for (int across = -rim; across <= rim && !near; across++)
          near = std::abs(across) + std::max({0, -down, down - metal.thick}) <= rim && inside(x + across, y - down);
      if (side)
        put(picture, left + x, top + y, pick(foot, 3.4 - y * 1.2 / shape.height, x, y, .5));
      else if (near)
        put(picture, left + x, top + y, mix(foot[0], shade(INK), .5));
    }
  for (int y = 0; y < shape.height; y++)
    for (int x = 0; x < shape.width; x++) {
      if (!inside(x, y)) continue;
      const double height = double(y) / shape.height, horizon = .54 + .03 * std::sin(x * .09);
      double t = height < horizon ? 6.9 - height * 3.6 : 6.3 - (height - horizon) * 6.5;
      if (!inside(x, y - 1) || !inside(x - 1, y)) t = 7;
      if (!inside(x, y + 1) || !inside(x + 1, y)) t = std::min(t, 3.6);
      put(picture, left + x, top + y, pick(face, t, x, y, .5));
    }
}

void sparkle(Picture& picture, int x, int y, int size) {
  for (int i = -size; i <= size; i++) {
    const Colour light = withAlpha(shade(SAND + 7), 255 - 200 * std::abs(i) / (size + 1));
    put(picture, x + i, y, light);
    put(picture, x, y + i, light);
  }
  put(picture, x, y, white);
}

}  // namespace

Picture paintTitle() {
  Picture picture(titleWidth, titleHeight);
  const Picture first = doubled(letterShapes("Quorin", 1)), second = doubled(doubled(letterShapes("Kelvars")));
  const Picture number = doubled(doubled(letterShapes("2")));
  cast(picture, first, 16, 12, {STEEL, BLUE, 3});
  cast(picture, number, 240, 38, {FIRE, FIRE, 6});
  cast(picture, second, 8, 40, {SAND, EARTH, 6});
  sparkle(picture, 14, 48, 5);
  sparkle(picture, 266, 44, 4);
  sparkle(picture, 116, 18, 3);
  return picture;
}

// A moon over two peaks: light that is still on when everybody else has gone to bed.
Picture paintMakersLogo() {
  Picture picture(logoWidth, logoHeight);
  const Shades moon = shades(SAND), snow = shades(STEEL);
  constexpr int middle = logoWidth / 2, foot = 76;
  for (int y = 0; y < foot; y++)
    for (int x = 0; x < logoWidth; x++) {
      const double fromMoon = std::hypot(x - middle, y - 38), fromBite = std::hypot(x - middle - 11, y - 31);
      if (fromMoon < 30 && fromBite > 25) put(picture, x, y, pick(moon, 6.6 - fromMoon * .02 - y * .02, x, y, .5));
      const double left = y - (foot - 34) - std::fabs(x - middle + 12) * .95;
      const double right = y - (foot - 24) - std::fabs(x - middle - 16) * .8;
      if (left > 0 || right > 0) {
        const bool nearer = right > 0;
        const int ridge = nearer ? middle + 16 : middle - 12;
        const double depth = nearer ? right : left, fringe = noise(x * .45, 0, 3) * 7;
        const bool lit = x < ridge + (noise(y * .3, 1, 5) - .5) * 6;
        const double t = depth < 5 + fringe ? (lit ? 7 : 5) : (lit ? 3 : 2);
        put(picture, x, y, pick(snow, t, x, y, .3));
      }
    }
  for (const auto& [x, y, size] : {std::array{middle - 44, 16, 2}, {middle + 46, 24, 1}, {middle + 14, 26, 3}})
    sparkle(picture, x, y, size);
  std::string_view name = "HALVESK";
  int x = middle - 49;
  for (const char& letter : name) {
    const std::string_view one(&letter, 1);
    display().draw(picture, x, foot + 12, one, shade(STEEL + 6));
    x += display().width(one) + 6;
  }
  return picture;
}

}  // namespace art
