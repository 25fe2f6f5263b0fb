#include "screen/scenery.h"

void Backdrop::create() {
  depth = 100000;
  image_speed = 0.1;
}

void Backdrop::draw(Canvas& canvas) {
  const Sprite& picture = *sprite;
  const int frame = int(image_index);
  const double width = picture.width, start = std::fmod(x, width);
  // A shaking camera looks a little over the edges: there the picture goes on as its own reflection.
  for (const double left : {start - width, start, start + width}) {
    const bool drifting = hspeed != 0, mirrored = left != start && !drifting;
    for (const double top : {-double(picture.height), 0., double(picture.height)}) {
      if (top != 0 && view().y >= 0 && view().y + view().height <= room().height) continue;
      if (!overlap({left, top, left + width, top + picture.height},
                   {view().x, view().y, view().x + view().width, view().y + view().height}))
        continue;
      canvas.draw(picture, frame, mirrored ? left + width : left, top == 0 ? 0 : top + picture.height,
                  {.xscale = mirrored ? -1. : 1., .yscale = top == 0 ? 1. : -1.});
    }
  }
}

void Block::create() {
  solid = true;
  visible = false;
  shape = &size;
}

bool grounded(const Instance& one) {
  Box below = one.bounds();
  below.top += 1, below.bottom += 1;
  for (const Block& solid : all<Block>())
    if (overlap(below, solid.bounds())) return true;
  return false;
}

void drawShadow(Canvas& canvas, Box body) {
  const double height = std::max(0., floorTop - body.bottom), half = (body.right - body.left) / 2;
  canvas.ellipse((body.left + body.right) / 2, floorTop - 1, std::max(5., 1.3 * half - height / 4), 4, black, 0.35);
}

void placeFloorAndWalls() {
  constexpr double thick = 64;
  spawn<obj_Floor>(-thick, floorTop, room().width + 2 * thick, room().height - floorTop + thick);
  spawn<obj_Wall>(-thick, -1000, thick, 2000);
  spawn<obj_Wall>(room().width, -1000, thick, 2000);
}
