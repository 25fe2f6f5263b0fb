#include "world/stroll.h"

#include "world/maps.h"

namespace {

// Comes as near as a pixel to what stands in the way. Whoever has got into a rock may walk out of it.
bool bumps(Instance& walker, const Box& body, double dx, double dy) {
  const auto meets = [&](double dx, double dy) {
    const double x = walker.x + dx, y = walker.y + dy;
    return walled({x + body.left, y + body.top, x + body.right, y + body.bottom});
  };
  if ((dx == 0 && dy == 0) || !meets(dx, dy) || meets(0, 0)) return false;
  if (!meets(sign(dx), sign(dy))) walker.x += sign(dx), walker.y += sign(dy);
  return true;
}

}  // namespace

void Stroll::move(Instance& walker, const Box& body) {
  if (bumps(walker, body, hspd, 0)) hspd = -hspd, lado = -lado;
  walker.x += hspd;
  if (bumps(walker, body, 0, vspd)) vspd = -vspd;
  walker.y += vspd;
}
