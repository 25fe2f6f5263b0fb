#include "art/creatures/ink.h"

#include <algorithm>

namespace art::creatures {
namespace {

// Light from the top left, and where one tone gives way to the next.
constexpr float lightX = -.46f, lightY = -.64f, lightZ = .62f;
int toneOf(float light) { return light < .02f ? 0 : light < .42f ? 1 : light < .86f ? 2 : light < .985f ? 3 : 4; }

}  // namespace

int litTone(V normal) {
  return toneOf(lightX * normal.x + lightY * normal.y + lightZ * std::sqrt(std::max(0.f, 1 - dot(normal, normal))));
}

Canvas::Canvas(const Palette& palette, float pixelsPerUnit, int width, int height, V feet)
    : palette(palette),
      scale(pixelsPerUnit),
      feet(feet),
      width(width),
      height(height),
      pixels(std::size_t(width) * height) {}

void Canvas::touch(V p, float radius) {
  extent.left = std::min(extent.left, double(p.x - radius - feet.x));
  extent.top = std::min(extent.top, double(p.y - radius - feet.y));
  extent.right = std::max(extent.right, double(p.x + radius - feet.x));
  extent.bottom = std::max(extent.bottom, double(p.y + radius - feet.y));
}

void Canvas::dropShadow(Pixel& behind) {
  if (behind.filled && !behind.line && !behind.flat && behind.tone) behind.tone--;
}

void Canvas::speck(V where, Material material, int tone) {
  const V p = pixel(where);
  if (measuring) return touch(p, 1);
  if (Pixel* t = at(int(std::floor(p.x)), int(std::floor(p.y))))
    *t = {true, false, true, std::uint8_t(material), std::uint8_t(tone), 0};
}

Picture Canvas::finish() const {
  Picture picture(width, height);
  // Dark hides and clothes get an edge of light, or they would be holes in the picture.
  std::array<bool, MATERIALS> rimmed;
  for (int i = 0; i < MATERIALS; i++) rimmed[i] = toLch(palette[i].tone[2]).lightness < .42;
  for (int y = 0; y < height; y++)
    for (int x = 0; x < width; x++) {
      const Pixel& p = pixels[y * width + x];
      if (!p.filled) continue;
      const Tones& material = palette[p.material];
      Colour& out = picture.at(x, y);
      if (p.line) {
        const bool outer = !filled(x - 1, y) || !filled(x + 1, y) || !filled(x, y - 1) || !filled(x, y + 1);
        out = outer ? material.line : mix(material.tone[0], material.line, .5);
        continue;
      }
      int tone = p.tone;
      const auto line = [&](const Pixel& o) { return o.line || !o.filled; };
      if (!p.flat && rimmed[p.material] && x && y && (line((&p)[-1]) || line((&p)[-width])))
        tone = std::min(tone + 1, 4);
      else if (!p.flat && x && y && x < width - 1 && y < height - 1) {
        // A lone pixel of another tone joins its neighbours: clean clusters, no noise.
        int neighbours = 0, same = 0, sum = 0;
        for (int step : {-1, 1, -width, width}) {
          const Pixel& o = pixels[y * width + x + step];
          if (!o.filled || o.line || o.material != p.material) continue;
          neighbours++, same += o.tone == p.tone, sum += o.tone;
        }
        if (neighbours >= 3 && !same) tone = (sum + neighbours / 2) / neighbours;
      }
      out = material.tone[tone];
    }
  return picture;
}

Volume& Volume::limb(V from, V to, float startRadius, float endRadius) {
  pieces.push_back(
      {Piece::LIMB, canvas.pixel(from), canvas.pixel(to), startRadius * canvas.scale, endRadius * canvas.scale, {}});
  return *this;
}
Volume& Volume::ball(V middle, float radiusX, float radiusY, float angle) {
  pieces.push_back(
      {Piece::BALL, canvas.pixel(middle), {-angle, 0}, radiusX * canvas.scale, radiusY * canvas.scale, {}});
  return *this;
}
Volume& Volume::plate(std::vector<V> corners, float bevel) {
  for (V& corner : corners) corner = canvas.pixel(corner);
  pieces.push_back({Piece::PLATE, {}, {}, std::max(1.f, bevel * canvas.scale), 0, std::move(corners)});
  return *this;
}
Volume& Volume::joint(V at, float radius) {
  joints.push_back({Piece::LIMB, canvas.pixel(at), {}, radius * canvas.scale, 0, {}});
  return *this;
}
Volume& Volume::bend(V from, V through, V to, float startRadius, float endRadius, int steps) {
  V last = from;
  for (int i = 1; i <= steps; i++) {
    const float t = float(i) / steps;
    const V next = between(between(from, through, t), between(through, to, t), t);
    limb(last, next, between(startRadius, endRadius, t - 1.f / steps), between(startRadius, endRadius, t));
    last = next;
  }
  return *this;
}

// How far a pixel lies from the skin of a piece (negative inside), and which way the skin looks there.
Volume::Surface Volume::surface(const Piece& q, V p) {
  if (q.shape == Piece::LIMB) {
    const V ab = q.b - q.a;
    const float l = dot(ab, ab), t = l > 0 ? std::clamp(dot(p - q.a, ab) / l, 0.f, 1.f) : 0;
    const float radius = std::max(.3f, between(q.ra, q.rb, t));
    const V out = p - between(q.a, q.b, t);
    return {length(out) - radius, out * (1 / radius)};
  }
  if (q.shape == Piece::BALL) {
    V out = turned(p - q.a, -q.b.x);
    out = {out.x / q.ra, out.y / q.rb};
    const float m = length(out), slope = length({out.x / q.ra, out.y / q.rb});
    return {slope > 1e-5f ? m * (m - 1) / slope : -std::min(q.ra, q.rb), turned(out, q.b.x)};
  }
  bool inside = false;
  float nearest = 1e9f;
  V toEdge;
  for (std::size_t i = 0, j = q.corners.size() - 1; i < q.corners.size(); j = i++) {
    const V a = q.corners[i], b = q.corners[j], edge = b - a;
    const V out = p - between(a, b, std::clamp(dot(p - a, edge) / std::max(1e-6f, dot(edge, edge)), 0.f, 1.f));
    if (length(out) < nearest) nearest = length(out), toEdge = out;
    if ((a.y > p.y) != (b.y > p.y) && p.x < (b.x - a.x) * (p.y - a.y) / (b.y - a.y) + a.x) inside = !inside;
  }
  const float tilt = inside ? std::max(0.f, 1 - nearest / q.ra) * .8f : .8f;
  return {inside ? -nearest : nearest, nearest > 1e-4f ? toEdge * ((inside ? -1 : 1) * tilt / nearest) : V{}};
}

int Volume::toneAt(V p, const std::vector<const Piece*>& near) const {
  float sum = 0, nx = 0, ny = 0, nz = 0;
  const float far = reach();
  for (const Piece* piece : near) {
    if (p.x < piece->least.x - far || p.x > piece->most.x + far) continue;
    auto [distance, normal] = surface(*piece, p);
    if (distance > far) continue;
    if (const float l = length(normal); l > .98f) normal = normal * (.98f / l);
    const float weight = std::exp(std::min(40.f, -distance / blend));
    sum += weight, nx += weight * normal.x, ny += weight * normal.y;
    nz += weight * std::sqrt(1 - dot(normal, normal));
  }
  if (sum <= 0 || -blend * std::log(sum) > .02f) return -1;
  const float l = std::max(1e-6f, std::sqrt(nx * nx + ny * ny + nz * nz));
  return std::clamp(toneOf((lightX * nx + lightY * ny + lightZ * nz) / l) + shift, 0, 4);
}

bool Volume::atJoint(int x, int y) const {
  return std::any_of(joints.begin(), joints.end(), [&](const Piece& o) {
    return length(V{x + .5f, y + .5f} - o.a) < o.ra;
  });
}

void Volume::Piece::measure() {
  least = {1e9f, 1e9f}, most = {-1e9f, -1e9f};
  const auto hold = [this](V p, V r) {
    least = {std::min(least.x, p.x - r.x), std::min(least.y, p.y - r.y)};
    most = {std::max(most.x, p.x + r.x), std::max(most.y, p.y + r.y)};
  };
  if (shape == LIMB) hold(a, {ra, ra}), hold(b, {rb, rb});
  if (shape == BALL) {
    const float c = std::cos(b.x), s = std::sin(b.x);
    hold(a, {std::hypot(ra * c, rb * s), std::hypot(ra * s, rb * c)});
  }
  for (V corner : corners) hold(corner, {});
}

Volume::~Volume() {
  if (pieces.empty()) return;
  float left = 1e9f, top = 1e9f, right = -1e9f, bottom = -1e9f;
  for (Piece& piece : pieces) {
    piece.measure();
    left = std::min(left, piece.least.x), top = std::min(top, piece.least.y);
    right = std::max(right, piece.most.x), bottom = std::max(bottom, piece.most.y);
  }
  if (canvas.measuring) {
    if (!target) canvas.touch({left, top}, 1), canvas.touch({right, bottom}, 1), canvas.lastVolume++;
    return;
  }
  const int x0 = std::max(0, int(left - 3)), y0 = std::max(0, int(top - 3));
  const int w = std::min(canvas.width, int(right + 4)) - x0, h = std::min(canvas.height, int(bottom + 4)) - y0;
  if (w <= 0 || h <= 0) return;

  std::vector<std::int8_t> tone(std::size_t(w) * h, -1);
  std::vector<const Piece*> near;  // what this row of pixels may meet
  for (int y = 0; y < h; y++) {
    const float row = y0 + y + .5f;
    near.clear();
    for (const Piece& piece : pieces)
      if (row >= piece.least.y - reach() && row <= piece.most.y + reach()) near.push_back(&piece);
    for (int x = 0; x < w; x++)
      if (!target || canvas.at(x0 + x, y0 + y)->volume == target)
        tone[y * w + x] = std::int8_t(toneAt({x0 + x + .5f, row}, near));
  }
  const auto in = [&](int x, int y) { return x >= 0 && y >= 0 && x < w && y < h && tone[y * w + x] >= 0; };

  const int number = target ? target : ++canvas.lastVolume;
  for (int y = 0; y < h; y++)
    for (int x = 0; x < w; x++) {
      Canvas::Pixel& p = *canvas.at(x0 + x, y0 + y);
      if (target) {
        if (in(x, y) && p.filled && !p.line && !p.flat && p.volume == target) p.material = std::uint8_t(material);
      } else if (in(x, y)) {
        p = {true, false, false, std::uint8_t(material), std::uint8_t(tone[y * w + x]), std::int16_t(number)};
      } else if (lined && (in(x - 1, y) || in(x + 1, y) || in(x, y - 1) || in(x, y + 1))) {
        if (!p.filled || !atJoint(x0 + x, y0 + y))
          p = {true, true, false, std::uint8_t(material), 0, std::int16_t(number)};
      } else if (lined && (in(x - 1, y - 2) || in(x - 2, y - 1) || in(x - 1, y - 1)) && !atJoint(x0 + x, y0 + y)) {
        canvas.dropShadow(p);
      }
    }
}

}  // namespace art::creatures
