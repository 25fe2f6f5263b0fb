#include "screen/creature.h"

#include <algorithm>
#include <string>

#include "art/art.h"

void drawCreature(Canvas& canvas, int species, Box box, const Look& look) {
  const std::string name = "d" + std::to_string(species) + "_idle";
  if (!art::exists(name)) return;
  const Picture& picture = art::sprite(name).frame(0);
  const double width = box.right - box.left, height = box.bottom - box.top;
  Look fitted = look;
  const double scale = std::min({1., width / picture.width, height / picture.height});
  const double left = box.left + (width - picture.width * scale) / 2, right = left + picture.width * scale;
  fitted.xscale = look.xscale * scale, fitted.yscale = scale;
  canvas.draw(picture, look.xscale < 0 ? right : left, box.bottom - picture.height * scale, fitted);
}
