#include "art/script/volume.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "art/shapes.h"

namespace art {
namespace {

constexpr float radians = 3.14159265f / 180;

// A flat face whose rim is bevelled: it leans the way of the nearest edge.
void bevel(float depth, float edgeX, float edgeY, float scale, Volume::Surface& surface) {
  const float lean = std::clamp((1.25f - depth * scale) * 1.6f, 0.f, 1.f);
  surface = {edgeX * lean, edgeY * lean, true};
}

bool onBall(const Volume& v, float x, float y, Volume::Surface& surface) {
  const float width = v.numbers[2], height = v.numbers.size() > 3 ? v.numbers[3] : width;
  float dx = (x - v.numbers[0]) / width, dy = (y - v.numbers[1]) / height;
  // A little square, for a true circle of this size has a lonely pixel on every side.
  if (dx * dx + dy * dy - .35f * dx * dx * dy * dy > 1) return false;
  if ((v.body == Body::dome && dy > 0) || (v.body == Body::bowl && dy < 0)) return false;
  if (v.body == Body::dome) dy = dy * 1.5f + .5f;  // its rim turns under
  if (v.body == Body::bowl) dy = dy * 1.2f - .2f;  // its rim turns towards us
  const float length = std::max(1.f, std::sqrt(dx * dx + dy * dy));
  surface = {dx / length, dy / length};
  return true;
}

bool onRing(const std::vector<float>& v, float x, float y, Volume::Surface& surface) {
  const float width = v[2], height = v.size() > 4 ? v[3] : width, thick = v.back();
  const float dx = (x - v[0]) / width, dy = (y - v[1]) / height, far = std::hypot(dx, dy) + 1e-4f;
  const float off = (far - 1) * std::hypot(dx * width, dy * height) / far / thick;
  surface = {dx / far * off, dy / far * off};
  return off * off <= 1;
}

bool onTube(const std::vector<float>& v, float x, float y, Volume::Surface& surface) {
  float nearest = 1;
  for (std::size_t i = 0; i + 5 < v.size(); i += 3) {
    const float dx = v[i + 3] - v[i], dy = v[i + 4] - v[i + 1];
    const float along =
        std::clamp(((x - v[i]) * dx + (y - v[i + 1]) * dy) / std::max(1e-4f, dx * dx + dy * dy), 0.f, 1.f);
    const float radius = std::max(.01f, v[i + 2] + (v[i + 5] - v[i + 2]) * along);
    const float nx = (x - v[i] - dx * along) / radius, ny = (y - v[i + 1] - dy * along) / radius;
    if (nx * nx + ny * ny < nearest) nearest = nx * nx + ny * ny, surface = {nx, ny};
  }
  return nearest < 1;
}

bool onBox(const Volume& volume, float x, float y, float scale, Volume::Surface& surface) {
  const auto& v = volume.numbers;
  const float middleX = (v[0] + v[2]) / 2, middleY = (v[1] + v[3]) / 2;
  const float halfWidth = (v[2] - v[0]) / 2, halfHeight = (v[3] - v[1]) / 2, round = v.size() > 4 ? v[4] : 0;
  const float qx = std::fabs(x - middleX) - halfWidth + round, qy = std::fabs(y - middleY) - halfHeight + round;
  const float outside = std::min(std::max(qx, qy), 0.f) + std::hypot(std::max(qx, 0.f), std::max(qy, 0.f)) - round;
  if (outside > 0) return false;
  if (volume.body == Body::pillar)
    surface = {(x - middleX) / halfWidth, 0};
  else if (qx > qy)
    bevel(-outside, x < middleX ? -1 : 1, 0, scale, surface);
  else
    bevel(-outside, 0, y < middleY ? -1 : 1, scale, surface);
  return true;
}

bool onPolygon(const std::vector<float>& v, float x, float y, float scale, Volume::Surface& surface) {
  bool inside = false;
  float nearest = std::numeric_limits<float>::max(), edgeX = 0, edgeY = 0;
  for (std::size_t i = 0, j = v.size() - 2; i < v.size(); j = i, i += 2) {
    const float ax = v[i], ay = v[i + 1], bx = v[j], by = v[j + 1];
    if ((ay > y) != (by > y) && x < (bx - ax) * (y - ay) / (by - ay) + ax) inside = !inside;
    const float length = std::max(1e-6f, (bx - ax) * (bx - ax) + (by - ay) * (by - ay));
    const float along = std::clamp(((x - ax) * (bx - ax) + (y - ay) * (by - ay)) / length, 0.f, 1.f);
    const float dx = ax + (bx - ax) * along - x, dy = ay + (by - ay) * along - y, far = dx * dx + dy * dy;
    if (far < nearest) nearest = far, edgeX = dx, edgeY = dy;
  }
  if (!inside) return false;
  nearest = std::sqrt(nearest) + 1e-5f;
  bevel(nearest, edgeX / nearest, edgeY / nearest, scale, surface);
  return true;
}

}  // namespace

bool Volume::covers(float x, float y, float scale, Surface& surface) const {
  switch (body) {
    case Body::ball:
    case Body::dome:
    case Body::bowl: return onBall(*this, x, y, surface);
    case Body::ring: return onRing(numbers, x, y, surface);
    case Body::tube: return onTube(numbers, x, y, surface);
    case Body::box:
    case Body::pillar: return onBox(*this, x, y, scale, surface);
    case Body::polygon: return onPolygon(numbers, x, y, scale, surface);
  }
  return false;
}

Volume::Extent Volume::extent() const {
  const auto& v = numbers;
  if (body == Body::box || body == Body::pillar) return {v[0], v[1], v[2], v[3]};
  if (body != Body::tube && body != Body::polygon) {
    const float rim = body == Body::ring ? v.back() : 0, width = v[2] + rim;
    const float height = (v.size() > (body == Body::ring ? 4u : 3u) ? v[3] : v[2]) + rim;
    return {v[0] - width, v[1] - height, v[0] + width, v[1] + height};
  }
  Extent all = {1e9f, 1e9f, -1e9f, -1e9f};
  const std::size_t step = body == Body::tube ? 3 : 2;
  for (std::size_t i = 0; i + step <= v.size(); i += step) {
    const float radius = body == Body::tube ? v[i + 2] : 0;
    all = {std::min(all.left, v[i] - radius), std::min(all.top, v[i + 1] - radius), std::max(all.right, v[i] + radius),
           std::max(all.bottom, v[i + 1] + radius)};
  }
  return all;
}

Volume star(float x, float y, float outer, float inner, int points, float turn) {
  Volume polygon = {Body::polygon, {}};
  for (int i = 0; i < points * 2; i++) {
    const float angle = (turn - 90 + i * 180.f / points) * radians, radius = i % 2 ? inner : outer;
    polygon.numbers.push_back(x + radius * std::cos(angle));
    polygon.numbers.push_back(y + radius * std::sin(angle));
  }
  return polygon;
}

Volume curve(const std::vector<float>& points) {
  constexpr int pieces = 5;  // straight pieces between two points
  const int count = int(points.size() / 3);
  Volume tube = {Body::tube, {}};
  for (int i = 0; i + 1 < count; i++)
    for (int piece = 0; piece < pieces + (i + 2 == count); piece++)
      for (int n = 0; n < 3; n++) {
        const auto point = [&](int i) { return points[std::clamp(i, 0, count - 1) * 3 + n]; };
        tube.numbers.push_back(
            float(onCurve(point(i - 1), point(i), point(i + 1), point(i + 2), double(piece) / pieces)));
      }
  return tube;
}

}  // namespace art
