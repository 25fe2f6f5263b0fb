// What is strewn over the grounds, and what grows where nobody walks.
#include <map>

#include "art/drawings.h"
#include "art/ground/painter.h"

namespace art::ground {
namespace {

const std::map<std::string_view, Drawing>& drawings() {
  static const auto all = readDrawings("art/ground.txt");
  return all;
}

}  // namespace

void Painter::sprinkle() {
  int number = seed;
  for (const Sprinkle& one : theme.sprinkles) {
    std::vector<const Drawing*> variants;
    for (auto i = drawings().lower_bound(one.drawing); i != drawings().end() && i->first.starts_with(one.drawing); ++i)
      variants.push_back(&i->second);
    if (variants.empty()) continue;
    number += 13;
    const int pitch = one.pitch;
    for (int j = 0; j * pitch < height; j++)
      for (int i = 0; i * pitch < width; i++) {
        const int x = int((i + speck(i, j, number)) * pitch), y = int((j + speck(i, j, number + 1)) * pitch);
        if (one.gather > 0 && noise(x / 90., y / 70., number) < one.gather) continue;
        const Drawing& drawing = *variants[std::size_t(speck(i, j, number + 2) * variants.size())];
        const int left = x - drawing.width() / 2, top = y - drawing.height();
        const auto fits = [&](int a, int b) {
          if (!holds(a, b)) return false;
          switch (kind[index(a, b)]) {
            case mainKind: return (one.on & On::main) != 0;
            case secondKind: return (one.on & On::second) != 0;
            case thirdKind: return (one.on & On::third) != 0;
            case highKind:
            case peakKind: return (one.on & On::top) != 0;
            case waterKind: return (one.on & On::water) != 0 && away[index(a, b)] > theme.water.drop + 9;
            default: return false;
          }
        };
        if (!fits(left, y) || !fits(left + drawing.width(), y) || !fits(left, top) ||
            !fits(left + drawing.width(), top))
          continue;
        for (int b = 0; b < drawing.height(); b++)
          for (int a = 0; a < drawing.width(); a++) {
            const char c = drawing.rows[b][a];
            switch (c) {
              case '.': break;
              case '<': lighten(left + a, top + b, -shadeStep); break;
              case '-': lighten(left + a, top + b, -shadeStep / 2); break;
              case '+': lighten(left + a, top + b, shadeStep / 2); break;
              case '>': lighten(left + a, top + b, shadeStep); break;
              default:
                if (c >= 'a')
                  dot(left + a, top + b, one.other / 8, (c - 'a') * shadeStep + shadeStep / 4);
                else
                  dot(left + a, top + b, one.ramp / 8, (c - '0') * shadeStep + shadeStep / 4);
            }
          }
      }
  }
}

void Painter::plant() {
  const auto make = [&](const std::vector<Growth>& growths, std::vector<Stamp>& stamps, int variants) {
    int number = seed % 7;
    for (const Growth& growth : growths)
      for (int variant = 0; variant < variants; variant++) {
        const int size = growth.size + variant * growth.size / 10, box = size * 2 + 24;
        Picture picture(box, size + size / 2 + 12);
        Shades main = shadesOf(growth.main.ramp == ownStone.ramp ? theme.high.rock : growth.main),
               second = growth.second.ramp ? shadesOf(growth.second) : main;
        for (Shades* shades : {&main, &second})
          for (Colour& colour : *shades) colour = mix(colour, shade(theme.manner.air), theme.manner.haze);
        growth.paint({picture, box / 2., picture.height - 3., double(size), main, second, ++number});
        picture = outlined(picture);
        const Box seen = picture.visible();
        const int half = int(std::max(box / 2. - seen.left, seen.right - box / 2.)) + 1;
        stamps.push_back(
            {part(picture, box / 2 - half, int(seen.top), 2 * half, picture.height - int(seen.top)), half});
      }
  };
  make(theme.high.growth, high, 2), make(theme.low, low, 3);
  if (!high.empty()) {
    const int pitch = theme.high.pitch, rowPitch = theme.high.height ? pitch : pitch * 2 / 3;
    for (int j = 0; j * rowPitch < height + 40; j++)
      for (int i = 0; i * pitch < width + pitch; i++) {
        const double shift = (j & 1) * .5 + (speck(i, j, seed) - .5) * .5;
        const int x = int((i + shift) * pitch), y = int((j + .3 * speck(i, j, seed + 1)) * rowPitch);
        const auto on = [&](int a, int b) {
          return b >= height || kindAt(a, b) == highKind || kindAt(a, b) == peakKind;
        };
        if (!on(x - 8, y) || !on(x + 8, y) || !on(x, y + 3)) continue;
        const double choice = speck(i, j, seed + 2);  // the first are common, the last rare
        const Stamp* stamp = &high[std::size_t(choice * choice * high.size())];
        // Crowns may lean over the border, but not hide who walks behind: there, and in thin woods, bushes grow.
        if (!on(x, y - stamp->picture.height * 5 / 8) && y > 30) {
          if (theme.high.height || low.empty()) continue;
          stamp = &low[std::size_t(choice * low.size())];
        }
        if (theme.high.height && speck(i, j, seed + 3) < .35) continue;
        // Nothing tall stands on a pillar.
        constexpr int pillar = 120;
        const auto reach = [&](int way) {
          int far = 0;
          while (far < pillar && on(x + way * far, y)) far += cellSize / 2;
          return far;
        };
        if (theme.high.height && stamp->picture.height > cellSize && reach(-1) + reach(1) < pillar) continue;
        plants.push_back({x, y, stamp});
      }
  }
  if (!low.empty())
    for (int j = 0; j < int(rows.size()); j++)
      for (int i = 0; i < int(rows[0].size()); i++)
        if (cell(i, j) == '%')
          for (int k = 0; k < (theme.manner.wander > 0 ? 2 : 1); k++) {
            const bool loose = theme.manner.wander > 0;
            const int x = i * cellSize + (loose ? 6 + k * 14 + int(6 * speck(i, j, seed + k)) : cellSize / 2);
            const int y = j * cellSize + (loose ? 17 + k * 10 + int(5 * speck(i, j, seed + k + 5)) : cellSize - 4);
            plants.push_back({x, y, &low[std::size_t(speck(i, j, seed + 7 + k) * low.size())]});
          }
  std::ranges::stable_sort(plants, {}, &Plant::y);
  for (const Plant& plant : plants) {  // shadows fall to the right
    const int rx = std::min(26, plant.stamp->shadow * 4 / 5), ry = rx / 3 + 1;
    for (int b = -ry; b <= ry; b++)
      for (int a = -rx; a <= rx; a++)
        if (a * a * ry * ry + b * b * rx * rx < rx * rx * ry * ry) {
          const int x = plant.x + a + rx / 3, y = plant.y + b;
          if (holds(x, y) && !isWet(kind[index(x, y)])) {
            Byte& value = light[index(x, y)];
            value = Byte(std::max(value - 36, std::min<int>(value, 40)));
          }
        }
  }
}

// How far down somebody can stand behind a plant.
void Painter::findTips() {
  for (Plant& plant : plants) {
    const int left = plant.left(), top = std::max(0, plant.top()), wide = plant.stamp->picture.width;
    const auto open = [&](int x, int y) {
      return x >= 0 && x < width && !isHigh(kindAt(x, y)) && cell(x / cellSize, y / cellSize) != '%';
    };
    for (int low = std::min(plant.y, height) - 3; low >= top && !plant.hides; low -= 6)
      for (int x = left - 12; x <= left + wide + 12 && !plant.hides; x += 8)
        if (open(x, low)) plant.hides = low + 4 - plant.top();
  }
}

void Painter::drawPlants() {
  const int columns = width / cellSize;
  // Calls use(its pixel, x, y) for all that can be seen of a plant's uppermost rows.
  const auto each = [&](const Plant& plant, int rows, auto use) {
    const Picture& stamp = plant.stamp->picture;
    const int left = plant.left(), top = plant.top();
    for (int y = std::max(0, top); y < std::min(height, top + rows); y++)
      for (int x = std::max(0, left); x < std::min(width, left + stamp.width); x++)
        if (const Colour colour = stamp.at(x - left, y - top); alpha(colour)) use(colour, x, y);
  };
  for (const Plant& plant : plants)
    each(plant, plant.stamp->picture.height, [&](Colour colour, int x, int y) {
      ground.picture.at(x, y) = colour;
      if (const int piece = pieceOf[std::size_t(y / cellSize) * columns + x / cellSize]; piece >= 0)
        ground.glitter[piece].picture.at(x - ground.glitter[piece].x, y % cellSize) = 0;
    });
  ground.tips.clear();
  for (const Plant& plant : plants) {
    if (!plant.hides) continue;
    const int left = plant.left(), top = std::max(0, plant.top());
    Picture picture(plant.stamp->picture.width,
                    std::min(plant.hides, plant.stamp->picture.height) - (top - plant.top()));
    each(plant, plant.hides, [&](Colour, int x, int y) { picture.at(x - left, y - top) = ground.picture.at(x, y); });
    ground.tips.push_back({left, top, std::move(picture), plant.y});
  }
}

}  // namespace art::ground
