#include "art/creatures/eggs.h"

#include <algorithm>

#include "art/creatures/ink.h"

namespace art::creatures {
namespace {

// How the shell is marked, in the order of the families.
enum class Mark { SPOTS, FLAMES, PAWS, FEATHERS, WAVES, RIVETS, HALO, CRESCENT, STRIPES, LEAVES };
struct Egg {
  Colour shell, mark;
  Mark pattern;
};
constexpr Egg eggs[10] = {
    {0xfff4e8cc, 0xffe89878, Mark::SPOTS},     // any
    {0xffe8734a, 0xfff8cc58, Mark::FLAMES},    // dragons
    {0xffd0a070, 0xff8a5c3c, Mark::PAWS},      // beasts
    {0xffa8e4d8, 0xfff8f8f4, Mark::FEATHERS},  // birds
    {0xff58a8e4, 0xffc4ecfc, Mark::WAVES},     // water
    {0xffa8b4c8, 0xfff0b840, Mark::RIVETS},    // machines
    {0xfffcf4dc, 0xffecb438, Mark::HALO},      // holy
    {0xff6c549c, 0xffe8648c, Mark::CRESCENT},  // dark
    {0xffb8d048, 0xff54703c, Mark::STRIPES},   // insects
    {0xff70b850, 0xfff498b4, Mark::LEAVES},    // plants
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

// An egg at a moment: idle it breathes, shaking it rocks, hatching it cracks, lifts its cap and lets the light out.
Picture paintEgg(const Egg& egg, std::string_view pose, float t) {
  const Palette palette = paletteOf(egg);
  Canvas canvas(palette, 1, 40, 40, {20, 39});
  const bool hatching = pose == "hatch";
  const float rock = pose == "idle" ? 0 : std::sin(t * 2 * PI * (hatching ? 3 : 1)) * (hatching ? .12f * (1 - t) : .2f);
  const float breath = pose == "idle" ? .4f * std::sin(2 * PI * t) : 0,
              open = hatching ? std::clamp((t - .5f) / .5f, 0.f, 1.f) : 0;
  const V m = turned({0, 12.5f}, rock) + V{0, .5f};
  const auto at = [&](float x, float y) { return m + turned({x, y}, rock); };
  if (open > 0) {
    Volume(canvas, GLOW, 1).ball(at(0, 4), 8, 5 + open * 7);
    for (int i = 0; i < 5; i++)
      Volume(canvas, GLOW, 1).limb(at(0, 4), at(0, 4) + polar(.5f + i * .53f, 10 + 12 * open), 2, .3f);
  }
  Volume(canvas, BODY).soft(2).ball(m, 10.4f + breath, 11 - breath, rock).limb(at(0, 3), at(0, 8 - breath), 8, 5.4f);
  const int shell = canvas.lastVolume;
  paintMark(canvas, shell, egg.pattern, m, rock);
  if (hatching) {
    const int reach = int(std::min(1.f, t * 2) * 8);
    for (int i = 0; i < reach; i++)
      Volume(canvas, DARK)
          .unlined()
          .limb(at(-10 + i * 2.5f, i & 1 ? 5.f : 2.f), at(-7.5f + i * 2.5f, i & 1 ? 2.f : 5.f), .5f, .5f);
  }
  Picture picture = canvas.finish();
  if (open > 0) {
    // The cap above the crack rises and falls away to the left.
    Picture whole = picture;
    const int crack = 39 - int(m.y + 4), up = int(open * 9), aside = int(open * 7);
    for (int y = 0; y < crack; y++)
      for (int x = 0; x < 40; x++) picture.at(x, y) = 0;
    for (int y = 0; y < crack; y++)
      for (int x = 0; x < 40; x++)
        if (picture.holds(x - aside, y - up) && whole.at(x, y) >> 24) picture.at(x - aside, y - up) = whole.at(x, y);
  }
  return picture;
}

}  // namespace

std::unique_ptr<Sprite> eggStrip(std::string_view name) {
  if (name.size() < 6 || !name.starts_with("egg") || name[3] < '0' || name[3] > '9' || name[4] != '_') return nullptr;
  const std::string pose(name.substr(5));
  auto sprite = std::make_unique<Sprite>();
  sprite->width = sprite->height = 40;
  sprite->originX = 20, sprite->originY = 40;
  sprite->frames = pose == "hatch" ? 8 : 4;
  sprite->paint = [&egg = eggs[name[3] - '0'], pose, frames = sprite->frames](int i) {
    return paintEgg(egg, pose, pose == "hatch" ? i / (frames - 1.f) : i / float(frames));
  };
  return sprite;
}

}  // namespace art::creatures
