// Heads, jaws, eyes and mouths are drawn by hand, in letters, in data/creature-drawings.txt. Here they are read, and
// put on the canvas in any size and at any angle without losing their hard pixels.
#include <algorithm>
#include <map>

#include "art/creatures/ink.h"
#include "tables/data.h"
#include "tables/table.h"

namespace art::creatures {
namespace {

struct Letter {
  Material material = BODY;
  int tone = 2;
  bool lit = false;  // takes its tone from the light; the others keep theirs
};

Letter meaning(char letter) {
  switch (letter) {
    case 'm': return {BODY, 2, true};
    case 'M': return {BODY, 3, true};
    case 'n': return {BODY, 1, true};
    case 'x': return {BODY, 0};
    case 'c': return {ACCENT, 2, true};
    case 'C': return {ACCENT, 3, true};
    case 'd': return {ACCENT, 1, true};
    case 'z': return {ACCENT, 0};
    case 'b': return {BELLY, 2, true};
    case 'B': return {BELLY, 3, true};
    case 'a': return {BELLY, 1, true};
    case 'k': return {HORN, 2, true};
    case 'K': return {HORN, 3, true};
    case 'l': return {HORN, 1, true};
    case 'g': return {METAL, 2, true};
    case 'G': return {METAL, 3, true};
    case 'h': return {METAL, 1, true};
    case 'u': return {METAL, 0};
    case 'j': return {TRIM, 2, true};
    case 'J': return {TRIM, 3, true};
    case 'q': return {TRIM, 1, true};
    case 'D': return {CLOTH, 2, true};
    case 'E': return {CLOTH, 3, true};
    case 'F': return {CLOTH, 1, true};
    case 'O': return {DARK, 2, true};
    case 'N': return {DARK, 3, true};
    case 'W': return {WHITE, 3, true};
    case 's': return {SKIN, 2, true};
    case 'S': return {SKIN, 1, true};
    case 'e': return {GLOW, 2};
    case 'y': return {GLOW, 3};
    case 'Y': return {GLOW, 4};
    case 'r': return {MOUTH, 1};
    case 'R': return {MOUTH, 3};
    case 'f': return {MOUTH, 4};
    case 'v': return {WHITE, 0};
    case 'w': return {WHITE, 2};
    case 't': return {WHITE, 4};
    case 'I': return {EYE, 0};
    case 'i': return {EYE, 2};
    case 'p': return {EYE, 3};
    case 'o': return {DARK, 0};  // the ink of eyes and mouths
    default: complain("no material is written as \"", letter, '"');
  }
}

bool isJoint(char letter) { return letter >= '0' && letter <= '9'; }

// A digit stands for a joint; the pixel itself takes the letter beside it.
void readJoints(Drawing& d) {
  for (int y = 0; y < d.height; y++)
    for (int x = 0; x < d.width; x++) {
      char& letter = d.rows[y][x];
      if (!isJoint(letter)) continue;
      d.joint[letter - '0'] = {x + .5f, y + .5f};
      d.has[letter - '0'] = true;
      const char left = x ? d.rows[y][x - 1] : '.', right = x + 1 < d.width ? d.rows[y][x + 1] : '.';
      letter = left != '.' ? left : isJoint(right) ? '.' : right;
    }
}

std::map<std::string, Drawing, std::less<>> readDrawings() {
  std::map<std::string, Drawing, std::less<>> all;
  Drawing* current = nullptr;
  readLines("creature-drawings.txt", dataFile("creature-drawings.txt"), [&](std::string_view line) {
    if (line[0] == '#') return;
    if (line[0] == '@') {
      const auto parts = split(line.substr(1), ' ');
      const auto [place, fresh] = all.try_emplace(std::string(parts[0]));
      if (!fresh) complain(place->first, " stands twice");
      current = &place->second;
      if (parts.size() > 1) current->fineness = numberOf<float>(parts[1]);
      return;
    }
    if (!current) complain("a drawing begins with @ and its name");
    for (const char letter : line)
      if (letter != '.' && !isJoint(letter)) meaning(letter);
    current->rows.emplace_back(line);
  });
  for (auto& [name, d] : all) {
    d.height = int(d.rows.size());
    for (const std::string& row : d.rows) d.width = std::max(d.width, int(row.size()));
    for (std::string& row : d.rows) row.resize(d.width, '.');
    readJoints(d);
    d.joint[0] = {float(d.width), (d.has[4] ? d.joint[4] : d.has[8] ? d.joint[8] : d.joint[2]).y};
  }
  return all;
}

// The letter that wins at a point of the drawing: the near ones vote, so slopes stay smooth at any size and angle.
char letterAt(const Drawing& d, float u, float v) {
  const int column = int(std::floor(u - .5f)), row = int(std::floor(v - .5f));
  if (column < -2 || row < -2 || column > d.width || row > d.height) return '.';
  const auto at = [&](int i, int j) { return i < 0 || j < 0 || i >= d.width || j >= d.height ? '.' : d.rows[j][i]; };
  const char first = at(column, row);
  bool agreed = true;
  for (int j = row - 1; j <= row + 2 && agreed; j++)
    for (int i = column - 1; i <= column + 2; i++) agreed &= at(i, j) == first;
  if (agreed) return first;

  char seen[16];
  float votes[16];
  int kinds = 0;
  for (int j = row - 1; j <= row + 2; j++)
    for (int i = column - 1; i <= column + 2; i++) {
      const char letter = at(i, j);
      const float du = i + .5f - u, dv = j + .5f - v;
      int k = 0;
      while (k < kinds && seen[k] != letter) k++;
      if (k == kinds) seen[kinds] = letter, votes[kinds++] = 0;
      votes[k] += std::exp(-1.75f * (du * du + dv * dv));
    }
  float inside = 0, outside = 0;
  int best = -1;
  for (int k = 0; k < kinds; k++) {
    if (seen[k] == '.') {
      outside = votes[k];
      continue;
    }
    inside += votes[k];
    if (best < 0 || votes[k] > votes[best]) best = k;
  }
  return inside > outside ? seen[best] : '.';
}

// How high the flat drawing bulges at each of its pixels, when it is seen as a cushion.
std::vector<float> relief(const std::vector<char>& letters, int w, int h, float& deepest) {
  constexpr int reach = 14;
  std::vector<int> column(w * h);
  const auto full = [&](int x, int y) { return letters[y * w + x] != '.'; };
  for (int x = 0; x < w; x++) {
    int run = 0;
    for (int y = 0; y < h; y++) column[y * w + x] = run = full(x, y) ? run + 1 : 0;
    run = 0;
    for (int y = h - 1; y >= 0; y--) {
      run = full(x, y) ? run + 1 : 0;
      column[y * w + x] = std::min(column[y * w + x], run);
    }
  }
  std::vector<float> depth(w * h), height(w * h);
  deepest = 1;
  for (int y = 0; y < h; y++)
    for (int x = 0; x < w; x++) {
      if (!full(x, y)) continue;
      int nearest = column[y * w + x] * column[y * w + x];
      for (int i = 1; i < reach && i * i < nearest; i++)
        for (int side : {-i, i}) {
          const int c = x + side < 0 || x + side >= w ? 0 : column[y * w + x + side];
          nearest = std::min(nearest, i * i + c * c);
        }
      deepest = std::max(deepest, depth[y * w + x] = std::sqrt(float(nearest)) - .5f);
    }
  for (float& d : depth)
    if (d > 0) d = std::sqrt(std::max(0.f, deepest * deepest - (deepest - d) * (deepest - d)));

  // Big parts get a softer relief, or the light would break into facets.
  const int blur = deepest > 4 ? std::min(6, int(deepest * .45f + .5f)) : 1;
  for (int pass = 0; pass < (blur > 1 ? 3 : 1); pass++) {
    const auto smooth = [&](const std::vector<float>& from, std::vector<float>& to, int step, bool rows) {
      for (int y = 0; y < h; y++)
        for (int x = 0; x < w; x++) {
          const int place = rows ? x : y, limit = rows ? w : h;
          float sum = 0;
          for (int i = std::max(0, place - blur); i <= std::min(limit - 1, place + blur); i++)
            sum += from[y * w + x + (i - place) * step];
          to[y * w + x] = sum / (2 * blur + 1);
        }
    };
    smooth(depth, height, 1, true);
    smooth(height, depth, w, false);
  }
  return depth;
}

}  // namespace

const Drawing* drawing(std::string_view name) {
  static const auto all = readDrawings();
  const auto found = all.find(name);
  return found == all.end() ? nullptr : &found->second;
}

void Canvas::stamp(std::string_view name, V where) {
  const Drawing* d = drawing(name);
  if (!d) return;
  const V p = pixel(where);
  const int column = int(d->joint[1].x), row = int(d->joint[1].y);
  const int x0 = int(std::floor(p.x)), y0 = int(std::floor(p.y));
  if (measuring) return touch(p, 1);
  for (int y = 0; y < d->height; y++)
    for (int x = 0; x < d->width; x++) {
      if (d->rows[y][x] == '.') continue;
      const Letter letter = meaning(d->rows[y][x]);
      if (Pixel* t = at(x0 + x - column, y0 + y - row))
        *t = {true, false, true, std::uint8_t(letter.material), std::uint8_t(letter.tone), 0};
    }
}

// Upright drawings snap to whole pixels: they stay exactly as drawn.
V Canvas::root(V at, float& angle) const {
  const V p = pixel(at);
  if (std::fabs(angle) >= .05f) return p;
  angle = 0;
  return {std::floor(p.x) + .5f, std::floor(p.y) + .5f};
}

std::array<V, 10> Canvas::places(const Drawing& d, V at, float angle, float size) const {
  const V start = root(at, angle);
  std::array<V, 10> joints;
  for (int i = 0; i < 10; i++) {
    const V p = start + turned(d.joint[i] - d.joint[1], -angle) * (size / d.fineness) - feet;
    joints[i] = {p.x / scale, -p.y / scale};
  }
  return joints;
}

void Canvas::carve(const Drawing& d, V at, float angle, float size, int shift) {
  size /= d.fineness;
  const V start = root(at, angle);
  const auto place = [&](V p) { return start + turned(p - d.joint[1], -angle) * size; };
  V least{1e9f, 1e9f}, most{-1e9f, -1e9f};
  for (V corner : {V{0, 0}, V{float(d.width), 0}, V{0, float(d.height)}, V{float(d.width), float(d.height)}}) {
    const V p = place(corner);
    least = {std::min(least.x, p.x), std::min(least.y, p.y)};
    most = {std::max(most.x, p.x), std::max(most.y, p.y)};
  }
  if (measuring) {
    touch(least, 1), touch(most, 1);
    return;
  }
  const int x0 = int(std::floor(least.x)) - 4, y0 = int(std::floor(least.y)) - 4;
  const int w = int(std::ceil(most.x)) + 4 - x0, h = int(std::ceil(most.y)) + 4 - y0;
  std::vector<char> letters(w * h, '.');
  for (int y = 0; y < h; y++)
    for (int x = 0; x < w; x++) {
      const V p = turned(V{x0 + x + .5f, y0 + y + .5f} - start, angle) * (1 / size) + d.joint[1];
      letters[y * w + x] = letterAt(d, p.x, p.y);
    }
  const auto full = [&](int x, int y) { return x >= 0 && y >= 0 && x < w && y < h && letters[y * w + x] != '.'; };
  float deepest;
  const std::vector<float> height = relief(letters, w, h, deepest);

  const int number = ++lastVolume;
  for (int y = 1; y < h - 1; y++)
    for (int x = 1; x < w - 1; x++) {
      Pixel* p = this->at(x0 + x, y0 + y);
      if (!p) continue;
      if (full(x, y)) {
        const Letter letter = meaning(letters[y * w + x]);
        int tone = letter.tone;
        if (letter.lit) {
          // Half the light comes from the relief of the part, half from the round whole.
          const V slope{height[y * w + x - 1] - height[y * w + x + 1],
                        height[(y - 1) * w + x] - height[(y + 1) * w + x]};
          const V local = slope * (.5f / std::sqrt(1 + dot(slope, slope) * .25f));
          V round{(x - w / 2.f) / (w / 2.f - 3), (y - h / 2.f) / (h / 2.f - 3)};
          if (const float l = length(round); l > .97f) round = round * (.97f / l);
          tone += litTone(local * .5f + round * .5f) - 2;
          tone = std::clamp(tone + shift, letter.material == SKIN ? letter.tone : 0, 4);  // faces stay in the light
        }
        *p = {true, false, !letter.lit, std::uint8_t(letter.material), std::uint8_t(tone), std::int16_t(number)};
      } else if (full(x - 1, y) || full(x + 1, y) || full(x, y - 1) || full(x, y + 1)) {
        *p = {true, true, false, std::uint8_t(p->filled ? p->material : std::uint8_t(BODY)), 0, std::int16_t(number)};
      } else if (full(x - 1, y - 2) || full(x - 1, y - 1)) {
        dropShadow(*p);
      }
    }
}

}  // namespace art::creatures
