// The largest patch of the third ground, when it is something as a whole: a funnel of sand, or a cogwheel with belts.
#include "art/ground/painter.h"

namespace art::ground {

void Painter::findFigure() {
  if (theme.manner.figure == Manner::none) return;
  const std::string_view its = theme.manner.figure == Manner::cog ? ";," : ";";
  const int wide = int(rows[0].size()), tall = int(rows.size());
  std::vector<Byte> seen(std::size_t(wide) * tall);
  int most = 0;
  for (int start = 0; start < wide * tall; start++) {
    int left = wide, right = 0, top = tall, bottom = 0;
    std::vector<int> next{start};
    while (!next.empty()) {
      const int at = next.back(), i = at % wide, j = at / wide;
      next.pop_back();
      if (seen[at] || its.find(rows[j][i]) == its.npos) continue;
      seen[at] = 1;
      left = std::min(left, i), right = std::max(right, i + 1);
      top = std::min(top, j), bottom = std::max(bottom, j + 1);
      for (int b = std::max(0, j - 1); b <= std::min(tall - 1, j + 1); b++)
        for (int a = std::max(0, i - 1); a <= std::min(wide - 1, i + 1); a++) next.push_back(b * wide + a);
    }
    if (const int size = std::min(right - left, bottom - top); size > most)
      most = size, figure = {(left + right) * cellSize / 2.f, (top + bottom) * cellSize / 2.f,
                             (right - left + bottom - top) * cellSize / 4.f};
  }
}

// Lengths are shares of the figure's radius.
Kind Painter::figureAt(float x, float y, Kind otherwise) const {
  x = std::fabs(x - figure.x) / figure.radius, y = std::fabs(y - figure.y) / figure.radius;
  const float far = x * x + y * y;
  if (theme.manner.figure == Manner::whirl)
    return far < 1 ? thirdKind : far < 2 && otherwise == thirdKind ? mainKind : otherwise;
  constexpr auto square = [](float a) { return a * a; };
  if ((far > square(.385f) && far < square(.52f)) || (std::min(x, y) < .075f && far > square(.4f) && far < 1))
    return secondKind;
  if (far < square(.72f)) return thirdKind;
  // Eight teeth: at the axes and between them.
  const float along = std::sqrt(far), tooth = .165f - (along - .72f) * .28f;
  return along < .92f && (std::min(x, y) < tooth + .035f || std::fabs(x - y) * .7071f < tooth) ? thirdKind : mainKind;
}

// Sand that runs down into a funnel. Its walls face the light in the south-east.
int Painter::whirl(float x, float y) const {
  x = (x - figure.x) / figure.radius, y = (y - figure.y) / figure.radius;
  const float far = std::sqrt(x * x + y * y), steep = std::min(1.f, (1 - far) * 4);
  const float turn = std::atan2(y, x) / 6.2832f * 4 + std::log(far + .06f) * 2.6f, arm = turn - std::floor(turn);
  const float groove = arm < .1f ? -46.f : arm < .2f ? -20.f : arm > .88f ? 34.f : arm > .66f ? 14.f : 0.f;
  float t =
      (x * .6f + y * .8f) * 52 * steep + groove * std::min(1.f, steep * 1.4f) * (.5f + .5f * far) - (1 - far) * 26;
  if (far < .09f) t -= 60;
  if (far > .965f) t += 24;
  return int(t);
}

// Slats and, every now and then, an arrow that shows where the belt is going.
int Painter::belt(float x, float y) const {
  x -= figure.x, y -= figure.y;
  const float far = std::sqrt(x * x + y * y), ring = figure.radius * .452f;
  float along = std::fabs(x), side = std::fabs(y), half = figure.radius * .075f;  // of the arms
  if (along < side) std::swap(along, side);
  if (far < figure.radius * .525f)
    along = std::atan2(y, x) / 6.2832f * 1280, side = std::fabs(far - ring), half = figure.radius * .067f;
  if (side > half - 4) return side > half - 1.5f ? 10 : side > half - 3 ? 110 : 76;  // rails
  const int at = wholeBelow(along + 4000), slat = at % 10;
  if (const int arrow = (at + int(side * .8f)) % 80; arrow < 7 && side < half - 9) return 96;
  return slat == 0 ? -34 : slat == 1 ? 20 : 0;
}

// The light `t` of the ground becomes that of the figure.
int Painter::figureLight(int x, int y, Byte is, int t) const {
  const float far = std::hypot(x - figure.x, y - figure.y) / figure.radius;
  if (theme.manner.figure == Manner::whirl)
    return is == thirdKind && far < 1 ? int(theme.third.light * shadeStep) + whirl(float(x), float(y)) : t;
  if (is == secondKind) return t + belt(float(x), float(y));
  // The wheel is a plate that lies on the floor.
  if (is == mainKind) return t - (kindAt(x - 4, y - 6) == thirdKind || kindAt(x - 1, y - 2) == thirdKind) * 44;
  if (kindAt(x - 2, y) == mainKind || kindAt(x, y - 2) == mainKind) return t + 48;
  if (kindAt(x + 2, y) == mainKind || kindAt(x, y + 3) == mainKind) return t - 52;
  const float arm = std::min(std::fabs(x - figure.x), std::fabs(y - figure.y)) / figure.radius;
  if ((arm < .115f && far > .5f) || far > .7f) return t;
  if (far > .64f && far < .68f) {  // bolts
    const float turn = (std::atan2(y - figure.y, x - figure.x) / 6.2832f + 1) * 24, off = turn - std::floor(turn) - .5f;
    const float across = off * far * 6.2832f / 24 * figure.radius, out = (far - .66f) * figure.radius;
    const float near = across * across + out * out;
    return t + (near < 20 ? 30 : near < 42 ? -54 : 0);
  }
  // Two grooves.
  if ((far > .285f && far < .3f) || (far > .6f && far < .612f)) return t - 40;
  return t + ((far > .275f && far <= .285f) || (far >= .612f && far < .622f)) * 26;
}

}  // namespace art::ground
