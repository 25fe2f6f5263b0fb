#include "art/effects/effects.h"

#include <algorithm>

#include "art/effects/painter.h"
#include "art/font.h"
#include "art/shapes.h"

namespace art {
namespace {

using Sprites = std::map<std::string_view, Sprite>;

const Sprites& sprites() {
  static const Sprites all = [] {
    Sprites made;
    for (const auto& [name, strip] : effectStrips()) {
      const auto [x, y] = strip.origin();
      made.emplace(name, Sprite(name, strip.width, strip.height, strip.frames, int(x), int(y),
                                [&strip](int frame) { return Painter(strip, frame).picture; }));
    }
    return made;
  }();
  return all;
}

}  // namespace

const Sprite* effectSprite(std::string_view name) {
  const auto found = sprites().find(name);
  return found == sprites().end() ? nullptr : &found->second;
}

Picture effectSheet(std::string_view beginning) {
  constexpr int wide = 1200, gap = 4;
  struct Cell {
    int x, y;
    const Sprite* sprite;
    int frame;
  };
  std::vector<Cell> cells;
  int x = gap, y = gap, tall = 0;
  const auto newRow = [&] { x = gap, y += tall + text().height + gap, tall = 0; };
  for (const auto& [name, sprite] : sprites()) {
    if (!name.substr(4).starts_with(beginning)) continue;  // after "spr_"
    const int width = std::max(sprite.width * sprite.frames, text().width(name.substr(4)));
    if (x > gap && x + width > wide) newRow();
    for (int frame = 0; frame < sprite.frames; frame++) {
      if (x + sprite.width > wide) newRow();
      cells.push_back({x, y, &sprite, frame});
      x += sprite.width + 1;
      tall = std::max(tall, sprite.height);
    }
    x = std::max(x, cells.back().x - sprite.width * (sprite.frames - 1) + width) + gap * 2;
  }
  Picture sheet(wide, y + tall + text().height + gap, shade(STEEL + 2));
  for (const Cell& cell : cells) {
    fill(sheet, cell.x, cell.y, cell.sprite->width, cell.sprite->height, shade(STEEL + 3));
    copy(sheet, cell.sprite->frame(cell.frame), cell.x, cell.y);
    if (cell.frame == 0)
      text().draw(sheet, cell.x, cell.y + cell.sprite->height, cell.sprite->name.substr(4), shade(SAND + 6));
  }
  return sheet;
}

}  // namespace art
