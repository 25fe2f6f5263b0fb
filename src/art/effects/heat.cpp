#include "art/effects/heat.h"

#include <map>

#include "art/shapes.h"

namespace art {

const HeatColours* heatColours(std::string_view name) {
  constexpr Colour airy = 0xd0000000, thin = 0x90000000, solid = 0xff000000;
  static const std::map<std::string_view, HeatColours> all = [] {
    std::map<std::string_view, HeatColours> made = {
        {"fire", {0xfffbe0, 0xffe45c, 0xff9f2e, 0xe8452a, 0x8f1f3a}},
        {"blast", {0xffffff, 0xffe88a, 0xff9a3c, 0xa8504a, 0x4d3a4a}},
        {"ember", {0xffe88a, 0xff9a3c, 0xd8452a, 0x8f1f3a, 0x3a1830}},
        {"blue-fire", {0xf4ffff, 0x9ff0ff, 0x43b8ff, 0x3a62e0, 0x2a2f8a}},
        {"green-fire", {0xfcffe0, 0xd8ff6a, 0x6ee04a, 0x1f9a5a, 0x14504f}},
        {"violet-fire", {0xfff4ff, 0xf3b0ff, 0xb766f5, 0x6e38c0, 0x35206e}},
        {"rose-fire", {0xfff8f0, 0xffc0cf, 0xff6f9f, 0xc8336f, 0x6a1f55}},
        {"ice", {0xffffff, 0xcdf6ff, 0x7fd4f7, 0x4a8fe0, 0x2d4a9c}},
        {"water", {0xf2ffff, 0x9be8ff, 0x42b4f0, 0x2a6fd6, 0x22398f}},
        {"bolt", {0xffffff, 0xfff7a0, 0xffd83a, 0xe08a2a, 0x7a3d8f}},
        {"spark", {0xffffff, 0xd8f0ff, 0x8fc0ff, 0x6a6af0, 0x4a2f9f}},
        {"light", {0xffffff, 0xfffbd0, 0xffe98a, 0xf7c04a, 0xc9803a}},
        {"dark", {0x140c24, 0x35185a, 0x6a2a9c, 0xb04ad0, 0xf09af0}},
        {"void", {0x0c0818, 0x1e1038, 0x3d1f66, 0x6a3a9c, 0x9c6ad0}},
        {"wind", {0xffffff, 0xdcfff0, 0x9cecd0, 0x55c0a8, 0x2f7f86}},
        {"earth", {0xf7dca0, 0xd8a766, 0xa87848, 0x755038, 0x4a3230}},
        {"sand", {0xfff8dc, 0xfae7ae, 0xe1b35f, 0xb07a45, 0x6a3f3c}},
        {"steel", {0xffffff, 0xdfeaf0, 0x9eb4c5, 0x526a87, 0x232f46}},
        {"venom", {0xf4ffb0, 0xb4ee48, 0x5cb83c, 0x6a4a9c, 0x3f2466}},
        {"smoke", {0xe4e0e6, 0xb8b2c0, 0x8a8498, 0x625d72, 0x423e52}},
        {"soot", {0x8a8498, 0x625d72, 0x423e52, 0x2a2738, 0x1a1826}},
        {"rose", {0xffffff, 0xffd0e4, 0xff8fbc, 0xe0508f, 0x8f2f6a}},
        {"leaf", {0xfaffd0, 0xc8f070, 0x74c848, 0x3a8f4a, 0x245a4a}},
        {"laser", {0xffffff, 0xffd0d8, 0xff6a7a, 0xe02a4f, 0x7a1a4a}},
        {"green-laser", {0xffffff, 0xd8ffd0, 0x74f06a, 0x1fae4f, 0x0f5a4f}},
        {"mud", {0xc79a68, 0x9a6b42, 0x74492f, 0x523028, 0x341f22}},
        {"ink", {0x4a3a6a, 0x33265a, 0x221a42, 0x15122c, 0x0c0c1e}},
    };
    for (auto& [name, colours] : made)
      for (Colour& colour : colours) colour |= solid;
    // Through the rim of smoke, breath and steam the place can be seen.
    for (const auto& [name, solidName] : {std::pair("haze", "smoke"),
                                          {"steam", "steel"},
                                          {"spore", "leaf"},
                                          {"perfume", "rose"},
                                          {"miasma", "venom"},
                                          {"frost", "ice"},
                                          {"breeze", "wind"},
                                          {"gloom", "void"},
                                          {"dust", "sand"},
                                          {"fume", "soot"},
                                          {"mist", "laser"},
                                          {"rainfall", "spark"}}) {
      HeatColours colours = made.at(solidName);
      colours[3] = (colours[3] & 0xffffff) | airy, colours[4] = (colours[4] & 0xffffff) | thin;
      made[name] = colours;
    }
    return made;
  }();
  const auto found = all.find(name);
  return found == all.end() ? nullptr : &found->second;
}

void Heat::stroke(Spot from, Spot to, float thick, float hot) {
  thick = std::max(thick, .6f);
  const float dx = to.x - from.x, dy = to.y - from.y, length = std::max(1e-3f, dx * dx + dy * dy);
  fill({std::min(from.x, to.x) - thick, std::min(from.y, to.y) - thick, std::max(from.x, to.x) + thick + 1,
        std::max(from.y, to.y) + thick + 1},
       [&](float x, float y) {
         const float along = std::clamp(((x - from.x) * dx + (y - from.y) * dy) / length, 0.f, 1.f);
         const float off = std::hypot(x - from.x - dx * along, y - from.y - dy * along) / thick;
         return off < 1 ? hot - off * .6f : 0;
       });
}

void Heat::pour(Picture& onto, const HeatColours& colours, float opacity) const {
  constexpr float coldest = .12f;
  for (int y = 0; y < height; y++)
    for (int x = 0; x < width; x++) {
      const float heat = cells[x + std::size_t(y) * width];
      if (heat <= coldest) continue;
      const Colour colour = colours[std::clamp(int((1 - heat) * 5.6f), 0, 4)];
      put(onto, x, y, withAlpha(colour, int(alpha(colour) * opacity)));
    }
}

float endlessNoise(float x, float y, int period, int seed) {
  const int column = wholeBelow(x), row = wholeBelow(y);
  float u = x - column, v = y - row;
  u = u * u * (3 - 2 * u), v = v * v * (3 - 2 * v);
  const auto at = [&](int i, int j) { return float(speck((i % period + period) % period, j, seed)); };
  const float a = at(column, row), b = at(column + 1, row), c = at(column, row + 1), d = at(column + 1, row + 1);
  return a + (b - a) * u + (c - a) * v + (a - b - c + d) * u * v;
}

}  // namespace art
