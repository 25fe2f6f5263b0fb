#include "world/stroll.h"

#include "world/maps.h"

void Stroll::move(Instance& walker, const Box& body) {
  const auto inRock = [&] {
    return walled({walker.x + body.left, walker.y + body.top, walker.x + body.right, walker.y + body.bottom});
  };
  const auto goes = [&](double& place, double by) {
    const double from = place;
    place += by;
    if (!inRock()) return true;
    place = from;
    if (!inRock()) return false;
    place += by;  // whoever has got into a rock may walk out of it
    return true;
  };
  // Comes as near as a pixel to what stands in the way, and turns back if there is room behind.
  const auto bumps = [&](double& place, double& speed) {
    if (goes(place, speed)) return false;
    goes(place, sign(speed));
    speed = -speed;
    goes(place, speed);
    return true;
  };
  if (bumps(walker.x, hspd)) lado = -lado;
  bumps(walker.y, vspd);
}
