#include "engine/canvas.h"

#include <algorithm>
#include <array>
#include <chrono>
#include <cmath>
#include <numbers>

namespace {

Colour faded(Colour colour, double alpha) {
  const double a = std::clamp(alpha, 0., 1.) * (colour >> 24);
  return (colour & 0xffffff) | Colour(a + .5) << 24;
}

// A grey tint darkens every colour alike. A pure one dyes by brightness, from black over the tint to a pale shade of
// it: what it lacks would else turn black, and a face with it.
Colour tinted(Colour c, Colour by) {
  constexpr int full = 160;  // as bright as this, a pixel has just the colour of the dye
  const auto channel = [](Colour from, int shift) { return int(from >> shift & 255); };
  const auto [least, most] = std::minmax({channel(by, 16), channel(by, 8), channel(by, 0)});
  const int pure = most == 0 ? 0 : 255 - 255 * least / most;
  // A strong red is a light part of a creature, though the eye calls it dark.
  const int strongest = std::max({channel(c, 16), channel(c, 8), channel(c, 0)});
  const int bright = (2 * channel(c, 16) + 5 * channel(c, 8) + channel(c, 0) + 8 * strongest) / 16;
  const auto mixed = [&](int shift) {
    const int dye = channel(by, shift), multiplied = channel(c, shift) * dye / 255;
    const int dyed = bright < full ? dye * bright / full : dye + (255 - dye) * (bright - full) / 255;
    return Colour((multiplied * (255 - pure) + dyed * pure + 127) / 255) << shift;
  };
  return (c & 0xff000000) | mixed(16) | mixed(8) | mixed(0);
}

void addLight(Colour& below, Colour above) {
  const Colour a = above >> 24;
  const auto plus = [a](Colour b, Colour c) { return std::min<Colour>(255, b + c * a / 255); };
  below = black | plus(below >> 16 & 255, above >> 16 & 255) << 16 | plus(below >> 8 & 255, above >> 8 & 255) << 8 |
          plus(below & 255, above & 255);
}

// The first whole pixel whose centre lies at or behind an edge.
int pixelAt(double edge) { return int(std::ceil(edge - .5)); }

}  // namespace

void Canvas::lay(Colour& below, Colour above) {
  const Colour a = above >> 24;
  if (a == 255) {
    below = above;
  } else if (a != 0) {
    const Colour share = a + (a >> 7);  // 0 to 256, so that a shift divides
    const Colour redBlue = (below & 0xff00ff) * (256 - share) + (above & 0xff00ff) * share;
    const Colour green = (below & 0xff00) * (256 - share) + (above & 0xff00) * share;
    below = black | (redBlue >> 8 & 0xff00ff) | (green >> 8 & 0xff00);
  }
}

void Canvas::clip(Box box) {
  clipped = {std::clamp(std::round(screenX(box.left)), 0., double(screenWidth)),
             std::clamp(std::round(screenY(box.top)), 0., double(screenHeight)),
             std::clamp(std::round(screenX(box.right)), 0., double(screenWidth)),
             std::clamp(std::round(screenY(box.bottom)), 0., double(screenHeight))};
}

void Canvas::clear() {
  std::ranges::fill(screen.pixels, black);
  painted = 0, covered = false;
}

const Picture* Canvas::pictureOf(const Sprite& sprite, int frame, bool moves) {
  constexpr int unseen = 6;  // times as long: a screen that nobody sees has little else to do
  if (painted > patience * (covered ? unseen : 1) && (moves || covered))
    if (const Picture* last = sprite.atHand(frame); last || covered) return last;
  const auto begun = std::chrono::steady_clock::now();
  const Picture& picture = sprite.frame(frame);
  painted += std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - begun).count();
  return &picture;
}

void Canvas::draw(const Sprite& sprite, int frame, double x, double y, const Look& look) {
  // What lies outside the screen is not even painted.
  const double size = std::hypot(sprite.width, sprite.height) * scale;
  const double reach = size * std::max(std::abs(look.xscale), std::abs(look.yscale));
  if (screenX(x) + reach < 0 || screenX(x) - reach > screenWidth || screenY(y) + reach < 0 ||
      screenY(y) - reach > screenHeight)
    return;
  if (const Picture* picture = pictureOf(sprite, frame, look.moves))
    put(*picture, {0, 0, double(picture->width), double(picture->height)}, sprite.originX, sprite.originY, x, y, look);
}

void Canvas::draw(const Picture& picture, double x, double y, const Look& look) {
  put(picture, {0, 0, double(picture.width), double(picture.height)}, 0, 0, x, y, look);
}

void Canvas::drawPart(const Picture& picture, Box part, double x, double y, const Look& look) {
  part = {std::max(0., std::round(part.left)), std::max(0., std::round(part.top)),
          std::min<double>(picture.width, std::round(part.right)),
          std::min<double>(picture.height, std::round(part.bottom))};
  put(picture, part, part.left, part.top, x, y, look);
}

// Asks for every pixel of the screen that the picture may cover which of its own pixels lies there. The pivot is the
// point of the picture that comes to lie at x, y.
void Canvas::put(const Picture& picture, Box part, double pivotX, double pivotY, double x, double y, const Look& look) {
  const double sizeX = look.xscale * scale, sizeY = look.yscale * scale;
  if (look.alpha <= 0 || sizeX == 0 || sizeY == 0 || part.right <= part.left || part.bottom <= part.top) return;
  // Whole pixels keep pictures steady while things glide.
  const double atX = std::round(screenX(x)), atY = std::round(screenY(y));
  const double turn = look.angle * std::numbers::pi / 180;
  const double cosine = look.angle == 0 ? 1 : std::cos(turn), sine = look.angle == 0 ? 0 : std::sin(turn);

  double west = 1e9, east = -1e9, north = 1e9, south = -1e9;
  for (const double cornerX : {part.left, part.right})
    for (const double cornerY : {part.top, part.bottom}) {
      const double dx = (cornerX - pivotX) * sizeX, dy = (cornerY - pivotY) * sizeY;
      const double px = atX + dx * cosine + dy * sine, py = atY - dx * sine + dy * cosine;
      west = std::min(west, px), east = std::max(east, px), north = std::min(north, py), south = std::max(south, py);
    }
  const int x0 = std::max(pixelAt(west), int(clipped.left)), x1 = std::min(pixelAt(east), int(clipped.right));
  const int y0 = std::max(pixelAt(north), int(clipped.top)), y1 = std::min(pixelAt(south), int(clipped.bottom));
  if (x0 >= x1 || y0 >= y1) return;

  const int alpha = int(std::min(1., look.alpha) * 256 + .5);
  const bool plain = (look.blend & 0xffffff) == 0xffffff;
  const auto lower = [&](Colour& below, Colour c) {
    if (!(c >> 24)) return;
    if (!plain) c = tinted(c, look.blend);
    if (alpha != 256) c = (c & 0xffffff) | ((c >> 24) * alpha >> 8) << 24;
    look.glow ? addLight(below, c) : lay(below, c);
  };

  if (sine == 0 && cosine == 1) {
    // Upright: every row of the screen reads one row of the picture, through the same columns.
    std::array<int, screenWidth> column;
    for (int i = x0; i < x1; i++)
      column[i] = std::clamp(int(std::floor((i + .5 - atX) / sizeX + pivotX)), int(part.left), int(part.right) - 1);
    const bool straight = sizeX == 1 && plain && alpha == 256 && !look.glow;
    for (int j = y0; j < y1; j++) {
      const int row = std::clamp(int(std::floor((j + .5 - atY) / sizeY + pivotY)), int(part.top), int(part.bottom) - 1);
      const Colour* from = &picture.pixels[std::size_t(row) * picture.width];
      Colour* to = &screen.at(0, j);
      if (straight) {
        from += column[x0];
        for (int i = x0; i < x1; i++, from++) lay(to[i], *from);
      } else {
        for (int i = x0; i < x1; i++) lower(to[i], from[column[i]]);
      }
    }
    return;
  }
  for (int j = y0; j < y1; j++)
    for (int i = x0; i < x1; i++) {
      const double dx = i + .5 - atX, dy = j + .5 - atY;
      const int column = int(std::floor((dx * cosine - dy * sine) / sizeX + pivotX));
      const int row = int(std::floor((dx * sine + dy * cosine) / sizeY + pivotY));
      if (column >= part.left && column < part.right && row >= part.top && row < part.bottom)
        lower(screen.at(i, j), picture.at(column, row));
    }
}

void Canvas::run(int y, double from, double to, Colour colour) {
  if (y < clipped.top || y >= clipped.bottom) return;
  const int x0 = std::max(pixelAt(from), int(clipped.left)), x1 = std::min(pixelAt(to), int(clipped.right));
  Colour* row = &screen.at(0, y);
  for (int x = x0; x < x1; x++) lay(row[x], colour);
}

void Canvas::rectangle(Box box, Colour colour, double alpha) {
  colour = faded(colour, alpha);
  const int y0 = std::max(pixelAt(screenY(box.top)), 0), y1 = std::min(pixelAt(screenY(box.bottom)), screenHeight);
  for (int y = y0; y < y1; y++) run(y, screenX(box.left), screenX(box.right), colour);
}

void Canvas::frame(Box box, Colour colour, double alpha) {
  rectangle({box.left, box.top, box.right, box.top + 1}, colour, alpha);
  rectangle({box.left, box.bottom - 1, box.right, box.bottom}, colour, alpha);
  rectangle({box.left, box.top + 1, box.left + 1, box.bottom - 1}, colour, alpha);
  rectangle({box.right - 1, box.top + 1, box.right, box.bottom - 1}, colour, alpha);
}

void Canvas::ellipse(double x, double y, double rx, double ry, Colour colour, double alpha) {
  colour = faded(colour, alpha);
  const double cx = screenX(x), cy = screenY(y), width = rx * scale, height = ry * scale;
  if (width <= 0 || height <= 0) return;
  for (int j = std::max(0, pixelAt(cy - height)); j < std::min(screenHeight, pixelAt(cy + height)); j++) {
    const double dy = (j + .5 - cy) / height, reach = width * std::sqrt(std::max(0., 1 - dy * dy));
    run(j, cx - reach, cx + reach, colour);
  }
}

void Canvas::circle(double x, double y, double radius, Colour colour, double alpha) {
  ellipse(x, y, radius, radius, colour, alpha);
}

void Canvas::triangle(double x1, double y1, double x2, double y2, double x3, double y3, Colour colour, double alpha) {
  colour = faded(colour, alpha);
  const std::array<double, 3> xs{screenX(x1), screenX(x2), screenX(x3)}, ys{screenY(y1), screenY(y2), screenY(y3)};
  const auto [north, south] = std::minmax({ys[0], ys[1], ys[2]});
  for (int j = std::max(0, pixelAt(north)); j < std::min(screenHeight, pixelAt(south)); j++) {
    double from = 1e9, to = -1e9;
    for (int a = 0; a < 3; a++) {
      const int b = (a + 1) % 3;
      const double at = j + .5;
      if ((ys[a] <= at) == (ys[b] <= at)) continue;
      const double x = xs[a] + (at - ys[a]) / (ys[b] - ys[a]) * (xs[b] - xs[a]);
      from = std::min(from, x), to = std::max(to, x);
    }
    run(j, from, to, colour);
  }
}
