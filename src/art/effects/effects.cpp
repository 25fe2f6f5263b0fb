#include "art/effects/effects.h"

#include <algorithm>
#include <list>

#include "art/effects/fields.h"
#include "art/effects/painter.h"
#include "art/font.h"
#include "art/shapes.h"

namespace art {
namespace {

using Sprites = std::map<std::string_view, Sprite>;

std::size_t bytes(const Sprite& sprite) {
  return std::size_t(sprite.width) * sprite.height * sprite.frames * sizeof(Colour);
}

// Only so much of what was painted is kept. A strip that is forgotten while it plays is painted again, frame by frame.
void keep(const Sprite* painting) {
  constexpr std::size_t limit = 24'000'000;
  static std::list<const Sprite*> kept;
  kept.remove(painting);
  kept.push_back(painting);
  std::size_t total = 0;
  for (const Sprite* sprite : kept) total += bytes(*sprite);
  for (; total > limit && kept.front() != painting; kept.pop_front()) {
    total -= bytes(*kept.front());
    kept.front()->forget();
  }
}

const Sprites& sprites() {
  static const Sprites all = [] {
    Sprites made;
    for (const auto& [name, strip] : effectStrips()) {
      const auto [x, y] = strip.origin();
      made.emplace(name,
                   Sprite(name, strip.width, strip.height, strip.frames, int(x), int(y), [&strip, &name](int frame) {
                     keep(effectSprite(name));
                     return Painter(strip, frame).picture;
                   }));
    }
    return made;
  }();
  return all;
}

}  // namespace

const Sprite* effectSprite(std::string_view name) {
  const auto found = sprites().find(name);
  return found == sprites().end() ? fieldSprite(name) : &found->second;
}

Picture effectSheet(std::string_view beginning) {
  constexpr int wide = 1200, gap = 4, mostFrames = 8;
  struct Row {
    const Sprite* sprite;
    int x, y, frames;
  };
  std::vector<Row> rows;
  int x = gap, y = gap, tall = 0;
  for (const auto& [name, sprite] : sprites()) {
    if (!name.substr(4).starts_with(beginning)) continue;  // after "spr_"
    const int frames = std::clamp(wide / (sprite.width + 1), 1, std::min(sprite.frames, mostFrames));
    const int width = std::max(frames * (sprite.width + 1), text().width(name.substr(4))) + gap;
    if (x > gap && x + width > wide) x = gap, y += tall + text().height + gap, tall = 0;
    rows.push_back({&sprite, x, y, frames});
    x += width;
    tall = std::max(tall, sprite.height);
  }
  Picture sheet(wide, y + tall + text().height + gap, shade(STEEL + 2));
  for (const auto& [sprite, left, top, frames] : rows) {
    for (int i = 0; i < frames; i++) {
      const int at = left + i * (sprite->width + 1);
      fill(sheet, at, top, sprite->width, sprite->height, shade(STEEL + 3));
      copy(sheet, sprite->frame(i * sprite->frames / frames), at, top);
    }
    text().draw(sheet, left, top + sprite->height, sprite->name.substr(4), shade(SAND + 6));
  }
  return sheet;
}

}  // namespace art
