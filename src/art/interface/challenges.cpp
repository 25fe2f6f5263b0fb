// What challenges need besides the marks of every screen: the medals, without the face that each one bears.
#include "art/interface/buttons.h"
#include "art/interface/pictures.h"

namespace art {
namespace {

// A coin on a ribbon: bronze, silver, gold, and one of a colour that no metal has. The first is still to be won.
Picture paintMedal(int stars) {
  constexpr int width = 34, height = 38, middle = 17, centre = 22;
  constexpr Ramp metals[] = {INK, EARTH, STEEL, SAND, VIOLET}, ribbons[] = {INK, LEAF, BLUE, FIRE, ROSE};
  const Shades metal = shades(metals[stars]), ribbon = shades(ribbons[stars]);
  const bool won = stars > 0;
  Picture picture(width, height);
  paint(picture, 0, 1, width, 14, [&](int x, int y) -> Colour {
    const int fromMiddle = std::abs(x - middle + (x >= middle ? 0 : -1));
    const int inner = 4 - y / 4, outer = 12 - y / 2;
    if (fromMiddle < inner || fromMiddle > outer) return 0;
    const bool stripe = fromMiddle - inner == (outer - inner) / 2;
    return ribbon[won ? (stripe ? 6 : x < middle ? 4 : 3) : 2];
  });
  paint(picture, middle - 14, centre - 14, 29, 29, [&](int x, int y) -> Colour {
    const double dx = x - 14, dy = y - 14, far = std::hypot(dx, dy);
    if (far > 13.6) return 0;
    const double light = -(dx + dy) / 28;
    if (far > 12.4) return metal[0];
    if (far > 10.4) return pick(metal, (won ? 4.6 : 2.2) + 2.6 * light, x, y, .4);
    if (far > 9.6) return metal[won ? 2 : 0];
    return pick(metal, (won ? 3.6 : 1.4) - 1.5 * light, x, y, .5);
  });
  if (!won) stamp(picture, middle - 4, centre - 4, "closed", metal[4], metal[1]);
  return outlined(picture);
}

constexpr InterfacePicture pictures[] = {{"spr_Medal", 34, 38, 5, 17, 18, paintMedal}};

}  // namespace

std::span<const InterfacePicture> challengePictures() { return pictures; }

}  // namespace art
