#include "art/interface/panels.h"

#include <map>
#include <tuple>

#include "art/shapes.h"

namespace art {
namespace {

// Letters are shades of the frame, figures shades of the glass. The middle row and column are stretched.
constexpr int slices = 13, corner = 6;
constexpr const char* panelSlices[slices] = {
    "...aaaaaaa...",  //
    ".aagggggggaa.",  //
    ".agfffffffea.",  //
    "agf0000000eda",  //
    "agf0111111eda",  //
    "agf0122222eda",  //
    "agf0122222eda",  //
    "agf0122222eda",  //
    "agf0122222eda",  //
    "agf0122223eda",  //
    ".afeeeeeeeda.",  //
    ".aadddddddaa.",  //
    "...aaaaaaa...",
};
int slice(int at, int length) { return at < corner ? at : at >= length - corner ? at - length + slices : corner; }

// Glass darkens towards its upper rim, as if it were sunk into the frame; `light` lifts it from dark glass to paper.
Picture paintPanel(int width, int height, int frameRamp, int glassRamp, int glassAlpha, double light = 0) {
  const Shades frame = shades(frameRamp), glass = shades(glassRamp);
  Picture picture(width, height);
  paint(picture, 0, 0, width, height, [&](int x, int y) -> Colour {
    const char mark = panelSlices[slice(y, height)][slice(x, width)];
    if (mark == '.') return 0;
    if (mark == 'a') return mix(frame[0], shade(INK), .5);
    if (mark > 'a') return frame[mark - 'a'];
    double t = mark - '0' + light;
    if (mark == '2') {  // a quiet weave keeps large panels alive
      t += .35 - .9 * y / height;
      if ((x + y) % 8 == 0 && y % 2 == 0) t += .3;
    }
    return withAlpha(pick(glass, t, x, y, .5), glassAlpha);
  });
  return picture;
}

Picture paintSlot(int size, bool chosen) {
  const Shades glass = shades(INK);
  Picture picture(size, size);
  paint(picture, 0, 0, size, size, [&](int x, int y) -> Colour {
    const int edge = std::min({x, y, size - 1 - x, size - 1 - y});
    const int fromCorner = std::min(x, size - 1 - x) + std::min(y, size - 1 - y);
    if (fromCorner < 2) return 0;
    if (edge == 0 || fromCorner == 2) return chosen ? shade(SAND + 6) : glass[x + y < size ? 2 : 4];
    return x == 1 || y == 1 ? glass[0] : pick(glass, 1.2 + 1.4 * y / size, x, y, .5);
  });
  if (chosen) glow(picture, size / 2., size / 2., size * .8, size * .8, shade(SAND + 5), .5);
  return picture;
}

// Pictures by size and kind, painted on first use. Panels come in a few dozen sizes, so they are all kept.
template <class Painter>
const Picture& kept(int width, int height, int kind, Painter painter) {
  static std::map<std::tuple<int, int, int>, Picture> all;
  const auto [found, isNew] = all.try_emplace({width, height, kind});
  if (isNew) found->second = painter();
  return found->second;
}
constexpr int wood = 1000, bright = 1001, emptySlot = 1002, chosenSlot = 1003;

}  // namespace

const Picture& panel(int width, int height, Frame frame) {
  const int glassAlpha = frame == Frame::speech ? 250 : 235;  // long texts want a calm ground
  return kept(width, height, int(frame), [&] { return paintPanel(width, height, int(frame), INK, glassAlpha); });
}

const Picture& plate(int width, int height) {
  return kept(width, height, wood, [&] { return paintPanel(width, height, SAND, EARTH, 255); });
}

const Picture& paper(int width, int height) {
  return kept(width, height, bright, [&] { return paintPanel(width, height, SAND, STONE, 255, 5); });
}

const Picture& slot(int size, bool chosen) {
  return kept(size, size, chosen ? chosenSlot : emptySlot, [&] { return paintSlot(size, chosen); });
}

void drawBar(Canvas& canvas, double x, double y, int width, int height, double full, Ramp ramp, bool mirrored,
             int notches) {
  const int inside = width - 2, filled = int(std::clamp(full, 0., 1.) * inside + .5);
  canvas.rectangle({x + 1, y, x + width - 1, y + height}, shade(INK));
  canvas.rectangle({x, y + 1, x + width, y + height - 1}, shade(INK));
  const auto stretch = [&](int from, int to, int row, Colour colour) {
    if (from >= to) return;
    const double left = mirrored ? x + width - 1 - to : x + 1 + from;
    canvas.rectangle({left, y + row, left + to - from, y + row + 1}, colour);
  };
  for (int row = 1; row < height - 1; row++) {
    const int light = row == 1 ? 6 : row >= height - 2 ? 3 : 5 - (row * 2 > height);
    stretch(0, filled, row, shade(ramp + light));
    stretch(std::max(0, filled - 1), filled, row, shade(ramp + std::min(7, light + 1)));  // the lit end
    stretch(filled, inside, row, shade(INK + (row == 1 ? 1 : 2)));
    for (int notch = 1; notch < notches; notch++) {
      const int at = inside * notch / notches;
      stretch(at - 1, at, row, at <= filled ? shade(ramp + light - 2) : shade(INK));
    }
  }
}

}  // namespace art
