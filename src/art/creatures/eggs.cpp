#include "art/creatures/eggs.h"

#include <algorithm>

#include "art/creatures/ink.h"

namespace art::creatures {
namespace {

// How the shell is marked, in the order of the families.
enum class Mark { SPOTS, FLAMES, PAWS, STRIPES, HALO, FEATHERS, WAVES, RIVETS, CRESCENT, LEAVES };
struct Egg {
  Colour shell, mark;
  Mark pattern;
};
constexpr Egg eggs[10] = {
    {0xfff4e8cc, 0xffe89878, Mark::SPOTS},     // any
    {0xffe8734a, 0xfff8cc58, Mark::FLAMES},    // dragon
    {0xffd0a070, 0xff8a5c3c, Mark::PAWS},      // beast
    {0xffb8d048, 0xff54703c, Mark::STRIPES},   // insect
    {0xfffcf4dc, 0xffecb438, Mark::HALO},      // holy
    {0xffa8e4d8, 0xfff8f8f4, Mark::FEATHERS},  // bird
    {0xff58a8e4, 0xffc4ecfc, Mark::WAVES},     // aquatic
    {0xffa8b4c8, 0xfff0b840, Mark::RIVETS},    // machine
    {0xff6c549c, 0xffe8648c, Mark::CRESCENT},  // dark
    {0xff70b850, 0xfff498b4, Mark::LEAVES},    // plant
};

void paintMark(Canvas& canvas, int shell, Mark mark, V m, float angle) {
  const auto at = [&](float x, float y) { return m + turned({x, y}, angle); };
  const auto on = [&] { return std::make_unique<Volume>(canvas, ACCENT); };
  const auto dot = [&](float x, float y, float r) { on()->on(shell).ball(at(x, y), r, r); };
  const auto line = [&](V a, V b, V c, float r) {
    on()->on(shell).bend(at(a.x, a.y), at(b.x, b.y), at(c.x, c.y), r, r);
  };
  switch (mark) {
    case Mark::SPOTS: dot(-4, 5, 2.4f), dot(4, 1, 3), dot(-3, -5, 2.6f), dot(6, -6, 1.6f), dot(1, 9, 1.5f); break;
    case Mark::FLAMES:
      for (float x : {-7.f, -1.f, 5.f}) on()->on(shell).limb(at(x, -8), at(x + 1, 1 + (x == -1 ? 4 : 0)), 3.4f, .4f);
      break;
    case Mark::PAWS:
      dot(0, -2, 3.4f);
      for (float x : {-4.f, 0.f, 4.f}) dot(x, x == 0 ? 4.6f : 3, 1.7f);
      break;
    case Mark::FEATHERS:
      for (float y : {-4.f, 2.f}) line({-9, y}, {0, y + 7}, {9, y}, 1.2f);
      break;
    case Mark::WAVES:
      for (float y : {-5.f, 1.f}) line({-10, y}, {-5, y + 6}, {0, y}, 1.1f), line({0, y}, {5, y - 6}, {10, y}, 1.1f);
      break;
    case Mark::RIVETS:
      line({-10, 0}, {0, -1}, {10, 0}, 1);
      for (float x : {-6.f, 0.f, 6.f}) dot(x, 4, 1.1f), dot(x, -5, 1.1f);
      break;
    case Mark::HALO:
      line({-8, 5}, {0, 1}, {8, 5}, 1.2f);
      dot(0, -4, 2.4f);
      break;
    case Mark::CRESCENT:
      line({2, 6}, {-7, 0}, {3, -6}, 1.9f);
      dot(4, 1, 1.2f);
      break;
    case Mark::STRIPES:
      for (float y : {-6.f, 0.f, 6.f}) line({-10, y}, {0, y - 2}, {10, y}, 1.3f);
      break;
    case Mark::LEAVES:
      on()->on(shell).limb(at(-5, -4), at(1, 3), 3, .4f);
      on()->on(shell).limb(at(6, -3), at(1, 4), 2.6f, .4f);
      break;
  }
}

Palette paletteOf(const Egg& egg) {
  Palette palette;
  palette.fill(tones(egg.shell));
  palette[ACCENT] = tones(egg.mark);
  palette[GLOW] = tones(0xfffff0a0, .5);
  palette[DARK] = tones(0xff4a3a50);
  return palette;
}

constexpr int size = 40, iconWidth = 17, iconHeight = 18;

Canvas largeCanvas(const Palette& palette) { return Canvas(palette, 1, size, size, {size / 2, size - 1}); }
Canvas iconCanvas(const Palette& palette) {
  return Canvas(palette, .57f, iconWidth, iconHeight, {iconWidth / 2, iconHeight - 1});
}

// The closed egg, rocked to one side, with a crack that runs across it from the left.
Picture paintShell(const Egg& egg, float rock, float breath, float crack, Canvas canvas) {
  const V m = turned({0, 12.5f}, rock) + V{0, .5f};
  const auto at = [&](float x, float y) { return m + turned({x, y}, rock); };
  Volume(canvas, BODY).soft(2).ball(m, 10.4f + breath, 11 - breath, rock).limb(at(0, 3), at(0, 8 - breath), 8, 5.4f);
  paintMark(canvas, canvas.lastVolume, egg.pattern, m, rock);
  for (int i = 0; i < int(crack * 8); i++)
    Volume(canvas, DARK)
        .unlined()
        .limb(at(-10 + i * 2.5f, i & 1 ? 5.f : 2.f), at(-7.5f + i * 2.5f, i & 1 ? 2.f : 5.f), .5f, .5f);
  return canvas.finish();
}

void lay(Picture& under, const Picture& over, int x0, int y0, auto&& part) {
  for (int y = 0; y < size; y++)
    for (int x = 0; x < size; x++)
      if (over.at(x, y) >> 24 && part(x, y) && under.holds(x + x0, y + y0)) under.at(x + x0, y + y0) = over.at(x, y);
}

// The last moments: the crack closes round the shell, light breaks out, and the cap flies off to the left.
Picture paintHatching(const Egg& egg, const Palette& palette, float t) {
  const float open = std::clamp((t - .5f) / .5f, 0.f, 1.f);
  const Picture shell = paintShell(egg, std::sin(t * 6 * PI) * .12f * (1 - t), 0, t * 2, largeCanvas(palette));
  if (open <= 0) return shell;
  Canvas light(palette, 1, size, size, {size / 2, size - 1});
  for (int i = 0; i < 7; i++)
    Volume(light, GLOW, 1).unlined().limb({0, 14}, V{0, 14} + polar(.35f + i * .41f, 8 + 16 * open), 2.6f, .3f);
  Volume(light, GLOW, 1).unlined().ball({0, 15}, 8.5f, 4 + open * 4);
  Picture picture = light.finish();
  const auto below = [](int x, int y) { return y >= 23 + (x / 2 % 2 ? 2 : 0); };  // a jagged edge
  lay(picture, shell, 0, 0, below);
  lay(picture, shell, -int(open * 9), -int(open * 10), [&](int x, int y) { return !below(x, y); });
  return picture;
}

}  // namespace

std::unique_ptr<Sprite> eggStrip(std::string_view name) {
  int kind = 0;
  std::string pose;
  if (name.starts_with("spr_egg") && name.size() == 9) {
    kind = (name[7] - '0') * 10 + name[8] - '0' - 1;
    pose = "wait";
  } else if (name.starts_with("egg") && name.size() > 5 && name[4] == '_') {
    kind = name[3] - '0';
    pose = name.substr(5);
  } else {
    return nullptr;
  }
  if (kind < 0 || kind > 9) return nullptr;
  auto sprite = std::make_unique<Sprite>();
  sprite->width = sprite->height = size;
  sprite->originX = size / 2, sprite->originY = size;
  if (pose == "icon") {
    sprite->width = iconWidth, sprite->height = iconHeight;
    sprite->originX = iconWidth / 2, sprite->originY = iconHeight / 2;
  }
  sprite->frames = pose == "icon" ? 1 : pose == "wait" ? 16 : pose == "hatch" ? 8 : 4;
  sprite->paint = [&egg = eggs[kind], pose, frames = sprite->frames](int i) {
    const Palette palette = paletteOf(egg);
    const float t = i / float(frames), swing = std::sin(t * 2 * PI);
    if (pose == "hatch") return paintHatching(egg, palette, i / (frames - 1.f));
    if (pose == "shake") return paintShell(egg, swing * .2f, 0, 0, largeCanvas(palette));
    if (pose == "wait") return paintShell(egg, i < 12 ? 0 : std::sin(i * PI / 2) * .16f, 0, 0, largeCanvas(palette));
    if (pose == "icon") return paintShell(egg, 0, 0, 0, iconCanvas(palette));
    return paintShell(egg, 0, swing * .4f, 0, largeCanvas(palette));
  };
  return sprite;
}

}  // namespace art::creatures
