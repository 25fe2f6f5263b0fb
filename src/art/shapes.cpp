#include "art/shapes.h"

#include "engine/canvas.h"

namespace art {

Shades shades(int ramp) {
  Shades all;
  for (int i = 0; i < 8; i++) all[i] = shade(ramp + i);
  return all;
}

Shades hazed(int ramp, Colour haze, double share) {
  Shades all = shades(ramp);
  for (Colour& colour : all) colour = mix(colour, haze, share);
  return all;
}

void put(Picture& picture, int x, int y, Colour colour) {
  if (!picture.holds(x, y) || !alpha(colour)) return;
  Colour& below = picture.at(x, y);
  if (alpha(colour) == 255 || !alpha(below)) {
    below = colour;
  } else {
    const int a = alpha(below);
    Canvas::lay(below, colour);
    below = withAlpha(below, a);
  }
}

void fill(Picture& picture, int x, int y, int width, int height, Colour colour) {
  paint(picture, x, y, width, height, [colour](int, int) { return colour; });
}

void copy(Picture& onto, const Picture& from, int x, int y, bool mirrored) {
  paint(onto, x, y, from.width, from.height,
        [&](int i, int j) { return from.at(mirrored ? from.width - 1 - i : i, j); });
}

Picture part(const Picture& whole, int x, int y, int width, int height) {
  Picture cut(width, height);
  copy(cut, whole, -x, -y);
  return cut;
}

void limb(Picture& picture, double x0, double y0, double r0, double x1, double y1, double r1, const Shades& shades,
          double low, double high, double squash) {
  const double reach = std::max(r0, r1) + 1, dx = x1 - x0, dy = y1 - y0, length = dx * dx + dy * dy;
  const int top = std::max(0, int(std::min(y0, y1) - reach * squash));
  const int bottom = std::min(picture.height - 1, int(std::max(y0, y1) + reach * squash));
  const int left = std::max(0, int(std::min(x0, x1) - reach));
  const int right = std::min(picture.width - 1, int(std::max(x0, x1) + reach));
  for (int y = top; y <= bottom; y++)
    for (int x = left; x <= right; x++) {
      const double along = length > 0 ? std::clamp(((x - x0) * dx + (y - y0) * dy) / length, 0., 1.) : 0;
      const double r = std::max(r0 + (r1 - r0) * along, .01);  // a pointed end still has a middle
      const double nx = (x - x0 - dx * along) / r, ny = (y - y0 - dy * along) / (r * squash), d = nx * nx + ny * ny;
      if (d > 1 || (r > 2.5 && d > 1 - .5 / r)) continue;  // no lone pixels at the four ends
      const double light = (-nx * .5 - ny * .68 + std::sqrt(1 - d) * .53 + .55) / 1.5;
      put(picture, x, y, pick(shades, low + (high - low) * std::clamp(light, 0., 1.), x, y, .2));
    }
}

void ball(Picture& picture, double x, double y, double rx, double ry, const Shades& shades, double low, double high) {
  limb(picture, x, y, rx, x, y, rx, shades, low, high, ry / rx);
}

void polygon(Picture& picture, const std::vector<double>& corners, Colour colour) {
  const std::size_t n = corners.size() / 2;
  double top = 1e9, bottom = -1e9;
  for (std::size_t i = 0; i < n; i++)
    top = std::min(top, corners[i * 2 + 1]), bottom = std::max(bottom, corners[i * 2 + 1]);
  std::vector<double> crossings;
  for (int y = std::max(0, wholeBelow(top)); y <= bottom && y < picture.height; y++) {
    crossings.clear();
    const double middle = y + .5;
    for (std::size_t i = 0, j = n - 1; i < n; j = i++) {
      const double ya = corners[i * 2 + 1], yb = corners[j * 2 + 1];
      if ((ya <= middle) != (yb <= middle))
        crossings.push_back(corners[i * 2] + (middle - ya) / (yb - ya) * (corners[j * 2] - corners[i * 2]));
    }
    std::ranges::sort(crossings);
    for (std::size_t i = 0; i + 1 < crossings.size(); i += 2)
      for (int x = int(std::ceil(crossings[i] - .5)); x + .5 < crossings[i + 1]; x++) put(picture, x, y, colour);
  }
}

void slab(Picture& picture, int x, int y, int width, int height, const Shades& shades, double t) {
  const int side = std::clamp(width / 5, 1, std::clamp(height / 3, 1, height > 80 ? 8 : 3));
  paint(picture, x, y, width, height, [&](int i, int j) {
    const double edge = j == 0 ? 1.5 : i == 0 ? .9 : i >= width - side ? -1.2 : 0;
    return pick(shades, t + edge - j * .6 / height, x + i, y + j, .3);
  });
}

void glow(Picture& picture, double cx, double cy, double rx, double ry, Colour colour, double strength) {
  for (int y = std::max(0, int(cy - ry)); y <= std::min(picture.height - 1., cy + ry); y++)
    for (int x = std::max(0, int(cx - rx)); x <= std::min(picture.width - 1., cx + rx); x++) {
      const double dx = (x - cx) / rx, dy = (y - cy) / ry, far = dx * dx + dy * dy;
      if (far >= 1) continue;
      const double near = 1 - std::sqrt(far);
      const int step = dither(near * near * 5, x, y, .8);
      if (step == 0) continue;
      const double share = step / 5. * strength / 255;
      Colour& below = picture.at(x, y);
      const auto lit = [share](int under, int light) {
        return std::min(255, int(under + (255 - under) * share * light));
      };
      below = rgb(lit(red(below), red(colour)), lit(green(below), green(colour)), lit(blue(below), blue(colour)),
                  alpha(below));
    }
}

void radiance(Picture& picture, double cx, double cy, double radius, Colour colour, double strength) {
  paint(picture, 0, 0, picture.width, picture.height, [&](int x, int y) -> Colour {
    const double near = 1 - std::hypot(x - cx + .5, y - cy + .5) / radius;
    return near <= 0 ? 0 : withAlpha(colour, std::min(255, int(dither(near * near * 8, x, y, 1) * strength * 32)));
  });
}

Picture outlined(const Picture& picture, double dark) {
  Picture rimmed = picture;
  for (int y = 0; y < picture.height; y++)
    for (int x = 0; x < picture.width; x++) {
      if (alpha(picture.at(x, y))) continue;
      for (const auto& [i, j] : {std::pair{0, 1}, {1, 0}, {-1, 0}, {0, -1}})
        if (picture.holds(x + i, y + j) && alpha(picture.at(x + i, y + j))) {
          rimmed.at(x, y) = mix(withAlpha(picture.at(x + i, y + j), 255), shade(INK), dark);
          break;
        }
    }
  return rimmed;
}

}  // namespace art
