// What the pet has to say: balloons over its head, and the marks of its moods.
#include "art/interface/buttons.h"
#include "art/interface/pictures.h"

namespace art {
namespace {

struct Thought {
  std::string_view symbol;
  Ramp ramp;
};
constexpr Thought thoughts[] = {
    {"hunger", EARTH}, {"sick", LEAF},  {"plaster", FIRE}, {"drops", BLUE},  {"drops", EARTH},
    {"no", FIRE},      {"smile", SAND}, {"sweat", BLUE},   {"note", VIOLET}, {"anger", FIRE},
    {"shout", ROSE},   {"wait", STEEL}, {"ball8", TEAL},   {"ask", SAND},    {"sick", ROSE},
};

// A white balloon whose tail points at the head below it.
constexpr int balloonWidth = 24, balloonHeight = 26;
Picture paintBalloon(int frame) {
  const Thought& thought = thoughts[frame];
  const Shades paper = shades(STONE);
  Picture picture(balloonWidth, balloonHeight);
  paint(picture, 1, 1, balloonWidth - 2, balloonHeight - 2, [&](int x, int y) -> Colour {
    const double dx = std::max(0., std::fabs(x - 10.5) - 4), dy = std::max(0., std::fabs(y - 9.) - 3);
    const bool tail = y >= 14 && std::abs(x - 10) <= 22 - y - 1 && x >= 9;
    if (std::hypot(dx, dy) > 6.3 && !tail) return 0;
    return paper[y > 13 ? 6 : 7];
  });
  stamp(picture, 8, 6, thought.symbol, shade(thought.ramp + 4), shade(thought.ramp + 2));
  return outlined(picture, .9);
}

Picture paintMood(std::string_view symbol, Ramp ramp) {
  Picture picture(14, 14);
  stamp(picture, 3, 3, symbol, shade(ramp + 5), shade(ramp + 3));
  return outlined(picture);
}

Picture paintDazed(int frame) {  // stars that go round a head
  constexpr int width = 44, height = 18, frames = 8, stars = 4;
  Picture picture(width, height);
  for (const bool front : {false, true})
    for (int i = 0; i < stars; i++) {
      const double angle = 6.2832 * (i + double(frame) / frames) / stars, y = std::sin(angle);
      if ((y > 0) != front) continue;
      const int x = int(width / 2 + std::cos(angle) * 15) - 4, top = int(height / 2 + y * 4) - 4;
      if (front)
        stamp(picture, x, top, "mark", shade(SAND + 6), shade(SAND + 3));
      else
        fill(picture, x + 3, top + 3, 3, 3, shade(SAND + 4));
    }
  return outlined(picture);
}

constexpr InterfacePicture pictures[] = {
    {"spr_Balloon", balloonWidth, balloonHeight, 15, balloonWidth / 2, balloonHeight, paintBalloon},
    {"spr_KOd", 44, 18, 8, 22, 9, paintDazed},
    {"spr_Good_Mood", 14, 14, 1, 7, 7, [](int) { return paintMood("love", ROSE); }},
    {"spr_Bad_Mood", 14, 14, 1, 7, 7, [](int) { return paintMood("anger", FIRE); }},
};

}  // namespace

std::span<const InterfacePicture> moodPictures() { return pictures; }

}  // namespace art
