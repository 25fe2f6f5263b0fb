#include "art/creatures/painter.h"

namespace art::creatures {

void Painter::paint() {
  body();
  const bool none = length(blow.to - blow.from) == 0;  // no arm struck: the head does
  if (none || (blow.to.x < muzzle.x && !has(Trait::MORTARS) && look.hold.empty())) {
    const V front = !none ? muzzle : look.hold.empty() ? profile.nose : muzzle - V{14, 0};
    blow = {front - V{20, 0}, front + V{10, 0}};
  }
  swipe();
}

void Painter::body() {
  switch (look.skeleton) {
    case Skeleton::BALL: return ball();
    case Skeleton::BIPED: return biped();
    case Skeleton::QUADRUPED: return quadruped();
    case Skeleton::CENTAUR: return centaur();
    case Skeleton::SERPENT: return serpent();
    case Skeleton::BIRD: return bird();
    case Skeleton::INSECT: return insect();
    case Skeleton::LARVA: return larva();
    case Skeleton::CRAB: return crab();
    case Skeleton::SQUID: return squid();
    case Skeleton::FISH: return fish();
    case Skeleton::RAY: return ray();
    case Skeleton::FLOWER: return flower();
    case Skeleton::TREE: return tree();
    case Skeleton::GHOST: return ghost();
  }
}

}  // namespace art::creatures
