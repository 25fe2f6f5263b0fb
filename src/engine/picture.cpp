#include "engine/picture.h"

#include <algorithm>

Box Picture::visible() const {
  int left = width, top = height, right = 0, bottom = 0;
  for (int y = 0; y < height; y++)
    for (int x = 0; x < width; x++)
      if (at(x, y) >> 24) {
        left = std::min(left, x), right = std::max(right, x + 1);
        top = std::min(top, y), bottom = y + 1;
      }
  if (right == 0) return {};
  return {double(left), double(top), double(right), double(bottom)};
}

const Sprite::Frame& Sprite::made(int index) const {
  index = wrapped(index);
  if (painted.empty()) painted.resize(frames);
  auto& frame = painted[index];
  if (!frame) {
    frame = std::make_unique<Frame>();
    frame->picture = paint ? paint(index) : Picture(width, height);
    const Box seen = frame->picture.visible();
    frame->box = {seen.left - originX, seen.top - originY, seen.right - originX, seen.bottom - originY};
  }
  return *frame;
}

const Picture& Sprite::frame(int index) const { return made(index).picture; }
const Picture* Sprite::atHand(int index) const {
  if (painted.empty()) return nullptr;
  for (int back = 0; back < frames; back++)
    if (const auto& one = painted[wrapped(index - back)]) return &one->picture;
  return nullptr;
}
Box Sprite::box(int index) const { return made(index).box; }

void Sprite::forget() const { painted.clear(); }
