#include "art/script/relief.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace art {
namespace {

struct Material {
  std::string_view name;
  Colour colour;
  int alpha = 255;
};
constexpr Material materials[] = {
    {"white", 0xe8ecf4},    {"cream", 0xf3dfb4}, {"bone", 0xe6d9bd},   {"grey", 0x9a9fb0},  {"steel", 0x9fb2c9},
    {"iron", 0x6b7288},     {"dark", 0x474a5e},  {"black", 0x34323f},  {"red", 0xdb3b3b},   {"crimson", 0xa8273f},
    {"orange", 0xf0852c},   {"gold", 0xeeb32f},  {"yellow", 0xf7d843}, {"lime", 0xa4d53a},  {"leaf", 0x55b044},
    {"moss", 0x5e7d3a},     {"olive", 0x9a9a3c}, {"teal", 0x2f9c8c},   {"mint", 0x8fe0b0},  {"cyan", 0x4cc9e0},
    {"ice", 0xa6dcf5},      {"sky", 0x5fa8ec},   {"blue", 0x3a6fd8},   {"navy", 0x34437f},  {"violet", 0x8a55cf},
    {"plum", 0x6b3a7d},     {"pink", 0xf590b8},  {"rose", 0xe0558a},   {"brown", 0x8a5a3a}, {"choco", 0x5f3a30},
    {"wood", 0xb07a45},     {"tan", 0xd9a766},   {"bread", 0xe0a04c},  {"skin", 0xf2c6a0},  {"peach", 0xf6a982},
    {"rust", 0xb85a30},     {"meat", 0xb5533c},  {"stone", 0x8d8a90},  {"sand", 0xd8bf88},  {"bronze", 0xd9803f},
    {"film", 0xbfe8fb, 80},  // soap skin, thin ice: the place shows through
};

const Tones& tonesOf(int material) {
  static const auto all = [] {
    std::array<Tones, std::size(materials)> made;
    for (std::size_t i = 0; i < made.size(); i++) {
      made[i] = tones(materials[i].colour);
      for (Colour& tone : made[i].tone) tone = withAlpha(tone, materials[i].alpha);
    }
    return made;
  }();
  return all[material];
}

constexpr float toneStep = .2f, brightest = .99f, seamLight = .1f;

// Sixteen points of a pixel: its corners, its middle, then the rest.
constexpr int corners = 4, inner = 4;
constexpr Spot samples[] = {{.125f, .125f}, {.875f, .125f}, {.125f, .875f}, {.875f, .875f},
                            {.375f, .375f}, {.625f, .375f}, {.375f, .625f}, {.625f, .625f},
                            {.375f, .125f}, {.625f, .125f}, {.375f, .875f}, {.625f, .875f},
                            {.125f, .375f}, {.125f, .625f}, {.875f, .375f}, {.875f, .625f}};

}  // namespace

int materialNamed(std::string_view name) {
  const auto found = std::ranges::find(materials, name, &Material::name);
  return found == std::end(materials) ? -1 : int(found - materials);
}

Placement Placement::inside(float x, float y, float size, float turn) const {
  const float angle = turn * 3.14159265f / 180, mirror = size < 0 ? -1.f : 1.f;
  const float cosine = std::cos(angle) * std::fabs(size), sine = std::sin(angle) * std::fabs(size);
  const Placement p = {cosine * mirror, -sine, sine * mirror, cosine, x, y};
  const float shiftX = x - (p.a + p.b) * 12, shiftY = y - (p.c + p.d) * 12;
  return {a * p.a + b * p.c,
          a * p.b + b * p.d,
          c * p.a + d * p.c,
          c * p.b + d * p.d,
          a * shiftX + b * shiftY + left,
          c * shiftX + d * shiftY + top};
}

void Relief::coat(Grain& grain, const Coat& coat, float light) {
  if (coat.material >= 0) grain.material = coat.material;
  grain.light = std::clamp(light + coat.tones * toneStep, 0.f, brightest);
}

void Relief::add(const Volume& volume, const Coat& coat, const Placement& place) {
  const float determinant = place.a * place.d - place.b * place.c, scale = std::sqrt(std::fabs(determinant));
  const auto [left, top, right, bottom] = volume.extent();
  const Spot edges[] = {place.at(left, top), place.at(right, top), place.at(left, bottom), place.at(right, bottom)};
  const auto [minX, maxX] = std::ranges::minmax(edges, {}, &Spot::x);
  const auto [minY, maxY] = std::ranges::minmax(edges, {}, &Spot::y);

  std::vector<char> covered(grains.size());
  for (int y = std::max(0, int(std::floor(minY.y))); y < std::min(height, int(maxY.y) + 1); y++)
    for (int x = std::max(0, int(std::floor(minX.x))); x < std::min(width, int(maxX.x) + 1); x++) {
      // A pixel is covered or not: the most of its samples decide, and they share its light. Where the corners agree
      // there is no need to look closer.
      int hits = 0, taken = 0;
      float light = 0;
      for (; taken < int(std::size(samples)); taken++) {
        if (taken == corners && hits == corners) break;
        if (taken == corners + inner && hits == 0) break;
        const float px = x + samples[taken].x - place.left, py = y + samples[taken].y - place.top;
        Volume::Surface surface;
        if (!volume.covers((place.d * px - place.b * py) / determinant, (place.a * py - place.c * px) / determinant,
                           scale, surface))
          continue;
        hits++;
        const float leanX = (place.a * surface.x + place.b * surface.y) / scale,
                    leanY = (place.c * surface.x + place.d * surface.y) / scale;
        // The light comes from the top left and a little from the front.
        light += surface.flat ? .5f - .32f * (leanX * .6f + leanY * .8f)
                              : .20f + .63f * (-.56f * leanX - .68f * leanY +
                                               .47f * std::sqrt(std::max(0.f, 1 - leanX * leanX - leanY * leanY)));
      }
      if (hits == 0 || hits * 2 < taken) continue;
      Grain& grain = grains[x + y * width];
      if (coat.dye) {
        if (grain.material >= 0) this->coat(grain, coat, grain.light);
      } else {
        covered[x + y * width] = 1;
        this->coat(grain, coat, light / hits);
      }
    }
  if (!coat.dye && !coat.joined) seam(covered);
}

void Relief::dot(int x, int y, const Coat& coat, std::vector<char>& covered) {
  Grain* grain = at(x, y);
  if (!grain || (coat.dye && grain->material < 0)) return;
  if (!coat.dye) covered[x + y * width] = 1;
  this->coat(*grain, coat, coat.dye ? grain->light : .5f);
}

void Relief::add(std::span<const Spot> pixels, const Coat& coat, const Placement& place) {
  std::vector<char> covered(grains.size());
  for (const Spot& pixel : pixels) {
    const Spot spot = place.at(pixel.x + .5f, pixel.y + .5f);
    dot(int(std::floor(spot.x)), int(std::floor(spot.y)), coat, covered);
  }
  if (!coat.dye && !coat.joined) seam(covered);
}

void Relief::line(std::span<const Spot> corners, const Coat& coat, const Placement& place) {
  std::vector<char> covered(grains.size());
  for (std::size_t i = 0; i + 1 < corners.size(); i++) {
    const Spot from = place.at(corners[i].x + .5f, corners[i].y + .5f),
               to = place.at(corners[i + 1].x + .5f, corners[i + 1].y + .5f);
    const int x = int(std::floor(from.x)), y = int(std::floor(from.y));
    const int dx = int(std::floor(to.x)) - x, dy = int(std::floor(to.y)) - y;
    const int steps = std::max({1, std::abs(dx), std::abs(dy)});
    // Corners are drawn once: a dye laid on twice would be twice as dark.
    for (int k = i ? 1 : 0; k <= steps; k++)
      dot(x + int(std::floor(float(dx) * k / steps + .5f)), y + int(std::floor(float(dy) * k / steps + .5f)), coat,
          covered);
  }
  if (!coat.dye && !coat.joined) seam(covered);
}

void Relief::sign(const Drawing& sign, Spot corner, const Coat& coat, const Placement& place) {
  // In a picture that is larger than its script a dot of the sign becomes several pixels.
  const int dots = std::max(1, int(std::ceil(std::hypot(place.a, place.c) - .2f)));
  std::vector<Spot> pixels;
  for (int y = 0; y < sign.height() * dots; y++)
    for (int x = 0; x < sign.width() * dots; x++)
      if (sign.rows[y / dots][x / dots] == '#')
        pixels.push_back({corner.x + (x + .5f) / dots - .5f, corner.y + (y + .5f) / dots - .5f});
  add(pixels, coat, place);
}

// Where a new thing meets an old one, the old one gets a dark line.
void Relief::seam(const std::vector<char>& covered) {
  const auto isNew = [&](int x, int y) { return at(x, y) && covered[x + y * width]; };
  for (int y = 0; y < height; y++)
    for (int x = 0; x < width; x++)
      if (!covered[x + y * width] && (isNew(x - 1, y) || isNew(x, y - 1) || isNew(x + 1, y) || isNew(x, y + 1)))
        grains[x + y * width].light = seamLight;
}

Picture Relief::picture() const {
  Picture picture(width, height);
  for (int y = 0; y < height; y++)
    for (int x = 0; x < width; x++) {
      const Grain& grain = *at(x, y);
      if (grain.material >= 0) {
        picture.at(x, y) = tonesOf(grain.material).tone[std::min(4, int(grain.light / toneStep))];
        continue;
      }
      for (const auto& [dx, dy] : {std::pair(0, 1), {-1, 0}, {1, 0}, {0, -1}})
        if (const Grain* near = at(x + dx, y + dy); near && near->material >= 0) {
          if (materials[near->material].alpha == 255) picture.at(x, y) = tonesOf(near->material).line;
          break;
        }
    }
  return picture;
}

}  // namespace art
