#include "art/interface/buttons.h"

#include <map>
#include <tuple>

#include "art/drawings.h"
#include "art/font.h"

namespace art {
namespace {

const Drawing* symbol(std::string_view name) {
  static const auto symbols = readDrawings("symbols.txt"), badges = readDrawings("badges.txt");
  for (const auto* all : {&symbols, &badges})
    if (const auto found = all->find(name); found != all->end()) return &found->second;
  return nullptr;
}

// Pressed buttons are a shade and a half darker, disabled ones washed out.
double dimming(ButtonFrame state) { return state == down ? 1.5 : state == disabled ? .8 : 0; }
int sinking(ButtonFrame state) { return state == down ? 2 : 0; }

Shades buttonShades(int ramp, ButtonFrame state) {
  return state == disabled ? hazed(STEEL, shade(INK + 2), .45) : shades(ramp);
}
Colour faceColour(const Shades& shades, ButtonFrame state) {
  return state == up ? shade(INK + 7) : shades[state == down ? 6 : 5];
}

constexpr int rim = 3, foot = 3;  // how far a cog's teeth and the foot reach beyond the radius

}  // namespace

void stamp(Picture& picture, int x, int y, std::string_view name, Colour light, Colour shadow) {
  const Drawing* drawing = symbol(name);
  if (!drawing) return;
  for (const bool shaded : {true, false})
    for (int j = 0; j < drawing->height(); j++)
      for (int i = 0; i < drawing->width(); i++) {
        const char mark = drawing->rows[j][i];
        if (mark == '.') continue;
        put(picture, x + i, y + j + shaded, shaded ? shadow : mark == '+' ? mix(light, shadow, .55) : light);
      }
}

Picture badge(std::string_view name, int ramp) {
  constexpr int size = 14;
  const Shades tone = shades(ramp);
  Picture picture(size, size);
  paint(picture, 0, 0, size, size, [&](int x, int y) -> Colour {
    const int edge = std::min({x, y, size - 1 - x, size - 1 - y});
    const int fromCorner = std::min(x, size - 1 - x) + std::min(y, size - 1 - y);
    if (fromCorner < 2) return 0;
    if (edge == 0 || fromCorner == 2) return mix(tone[0], shade(INK), .4);
    if (edge == 1 || fromCorner == 3) return tone[x + y < size - 1 ? 5 : 3];
    return tone[y < size / 2 ? 4 : 3];
  });
  stamp(picture, 3, 3, name, tone[7], tone[1]);
  return picture;
}

void paintButton(Picture& picture, int cx, int cy, const ButtonBody& body, int ramp, ButtonFrame state) {
  const Shades tone = buttonShades(ramp, state);
  const int r = body.radius, sink = sinking(state), wide = body.stretch;
  const double dim = dimming(state);
  const auto across = [wide](int x) { return x < -wide ? x + wide : x > wide ? x - wide : 0; };
  const auto depth = [&](int column, int y) {  // how far inside the rim a point lies
    const double x = across(column);
    if (body.shape == Shape::square) {
      constexpr int corner = 5;
      const double qx = std::max(0., std::fabs(x) - r + corner), qy = std::max(0., std::abs(y) - r + double(corner));
      return corner - std::hypot(qx, qy);
    }
    const double inside = r + .45 - std::hypot(x, y);
    if (body.shape == Shape::round) return inside;
    constexpr double teeth = 8;
    return inside - 1.6 + 1.9 * std::clamp(std::sin(std::atan2(y, x) * teeth + 1.57) * 3, -1., 1.);
  };
  for (int y = -r - rim; y <= r + rim + foot; y++)
    for (int x = -r - rim - wide; x <= r + rim + wide; x++) {
      const double face = depth(x, y - sink);
      const double base = std::max({depth(x, y - 1), depth(x, y - 2), depth(x, y - foot)});
      if (face < 0 && base < 0) continue;
      const bool lit = across(x) + y - sink < 0;
      const auto dimmed = [&](double t) { return tone[std::clamp(int(t - dim), 0, 7)]; };
      const Colour edge = mix(tone[0], shade(INK), .5);
      Colour colour;
      if (face < 0)
        colour = base < 1.2 ? edge : tone[1];
      else if (face < 1)
        colour = edge;
      else if (face < 2.2)
        colour = dimmed(lit ? 6 : 4);
      else if (face < 3.2)
        colour = dimmed(lit ? 2 : 3);
      else {
        const bool gleam = y - sink < -r * .15 && face < r * .6 + 2;
        colour = pick(tone, 4.3 - 1.5 * (y - sink + r) / (2 * r) + (gleam ? .55 : 0) - dim, x + 64, y + 64, .4);
      }
      put(picture, cx + x, cy + y, colour);
    }
}

const Sprite& button(std::string_view name, Ramp ramp, Shape shape, int radius) {
  static std::map<std::tuple<std::string, int, Shape, int>, Sprite> all;
  Sprite& sprite = all[{std::string(name), ramp, shape, radius}];
  if (sprite.width == 0) {
    const int half = radius + rim, size = 2 * half + 1;
    sprite = Sprite(std::string(name), size, size + foot, 3, half, half,
                    [name = std::string(name), ramp, shape, radius, half, size](int frame) {
                      const auto state = ButtonFrame(frame);
                      Picture picture(size, size + foot);
                      paintButton(picture, half, half, {shape, radius}, ramp, state);
                      const Shades tone = buttonShades(ramp, state);
                      const Drawing* drawing = symbol(name);
                      const int middle = drawing ? drawing->width() / 2 : 0;
                      stamp(picture, half - middle, half - middle + sinking(state), name, faceColour(tone, state),
                            mix(tone[1], shade(INK), .3));
                      return picture;
                    });
  }
  return sprite;
}

const Sprite& button(std::string_view words, Ramp ramp, int width, int height) {
  static std::map<std::tuple<std::string, int, int, int>, Sprite> all;
  Sprite& sprite = all[{std::string(words), ramp, width, height}];
  if (sprite.width == 0)
    sprite = Sprite(
        std::string(words), width, height + foot, 3, width / 2, height / 2,
        [words = std::string(words), ramp, width, height](int frame) {
          const auto state = ButtonFrame(frame);
          const int radius = (height - 1) / 2;
          Picture picture(width, height + foot);
          paintButton(picture, width / 2, height / 2, {Shape::square, radius, width / 2 - radius - 1}, ramp, state);
          const Shades tone = buttonShades(ramp, state);
          const int x = (width - text().width(words) + 2) / 2, y = height / 2 - 5 + sinking(state);
          text().draw(picture, x + 1, y + 1, words, tone[1]);
          text().draw(picture, x, y, words, faceColour(tone, state));
          return picture;
        });
  return sprite;
}

}  // namespace art
