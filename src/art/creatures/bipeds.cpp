// Creatures that stand upright, and those who do so on the body of a horse.
#include <algorithm>

#include "art/creatures/painter.h"

namespace art::creatures {

void Painter::biped() {
  // Who is beaten sinks to the knees and then lies on the belly, chin on the ground.
  const float fall = pose.fall;
  const float g = look.girth, bend = look.stoop * (1 - fall) + pose.lean + 1.5f * fall,
              hover = has(Trait::HOVER) ? 7 + pose.bob * 1.5f : 0;
  const bool broad = look.shoulders > 1, gowned = has(Trait::GOWN) || has(Trait::ROBE);
  const float upright = look.leg * (1 - (gowned ? .35f : .66f) * pose.crouch) + pose.bob + pose.hop + hover;
  const float standing = between(upright, g * .8f, fall);
  const float reach = broad ? .92f * std::min(1.15f, look.shoulders) : .55f;
  Figure f;
  f.floor = ground() + hover * (1 - fall);
  f.hip = {-look.stoop * 18 + pose.forward - pose.lean * 6 - fall * look.torso * .7f, standing + look.legGirth * .3f};
  f.chest = f.hip + upwards(bend) * look.torso;
  f.neck = f.chest + upwards(look.stoop * 1.1f + pose.lean * .9f + fall * 1.2f) * look.neck;
  f.neck.y = std::max(f.neck.y, look.skull * .2f + pose.hop);
  f.nearShoulder = f.chest + V{-g * reach, -g * .1f};
  f.farShoulder = f.chest + V{g * (reach + .02f), 0};
  const Back back{f.hip, f.chest, turned(upwards(bend), PI / 2), g};
  // Broad shoulders keep a hanging arm clear of the body.
  const float nearArm = pose.nearArm + (broad ? -.42f * std::clamp(1.2f - pose.nearArm, 0.f, 1.f) : .2f);
  const float farArm = pose.farArm + (!look.hold.empty() ? .62f : broad ? .14f : .2f);

  // Everything behind the trunk.
  wing(f.chest + V{g * .1f, 0}, true, true);
  behindTheBack(back);
  if (has(Trait::CAPE)) cape(f.nearShoulder, f.farShoulder, f.hip);
  tail(f.hip + V{-g * .45f, 0}, g * (broad ? .5f : .62f));
  if (has(Trait::FOUR_ARMS)) {
    arm(f.farShoulder + V{0, -g * .8f}, farArm + .9f, pose.farReach, true);
    arm(f.nearShoulder + V{0, -g * .8f}, nearArm - 1, pose.nearReach, true);
  }
  // Behind a small body nobody would see what its hand holds; raised before it, that would hide the face.
  const bool inFront = kid() && !look.hold.empty() && farArm < 1.3f;
  const auto strike = [&] {
    armWithWeapon(f.farShoulder, farArm, pose.farReach, true);
    return muzzle;
  };
  V point = inFront ? V{} : strike();
  const float wide = broad ? 1.05f : kid() ? .45f : .6f;
  const bool legs = !has(Trait::TREADS) && !(has(Trait::HOVER) && gowned);
  if (legs) leg(f.hip + V{g * .38f, 0}, {f.hip.x + g * (wide + .2f) - fall * look.leg, f.floor + 1}, 1, true);
  wing(f.chest + V{-g * .5f, 0}, false, true);
  overTheBack(back);

  trunk(f);
  hide(f.trunk, back);
  if (legs)
    leg(f.hip + V{-g * .4f, 0}, {f.hip.x - g * wide - pose.lean * 8 - fall * look.leg * .8f, f.floor}, 1, false);
  if (has(Trait::TREADS)) treads(f.hip.x);
  clothes(f);

  if (has(Trait::TWO_HEADS)) secondHead(f.neck);
  head(f.neck, look.stoop > .15f ? -pose.lean * .3f : 0);
  const V mouth = muzzle;
  neckwear(f);
  if (inFront) point = strike();
  if (has(Trait::CLOAK)) {
    cloak(f.neck, f.nearShoulder, f.hip, f.floor);
  } else {
    const V hand = arm(f.nearShoulder, nearArm, pose.nearReach, false);
    if (!look.other.empty()) held(look.other, hand, nearArm * .4f);
    if (has(Trait::SHIELD)) shield(hand);
  }
  if (!has(Trait::GUNS) && !has(Trait::MORTARS)) muzzle = look.hold.empty() ? mouth : point;
}

// The body of whoever stands upright: a box, a hero's with shoulders, or a child's and a dragon's that is all belly.
void Painter::trunk(Figure& f) {
  const float g = look.girth;
  if (has(Trait::BLOCKS)) {
    const V spine = f.chest - f.hip, across = turned(spine, -PI / 2) * (g / std::max(1.f, length(spine)));
    const auto at = [&](float x, float t) { return between(f.hip, f.chest, t) + across * x; };
    volume(BODY).plate(
        {at(-1.05f, 1.45f), at(1.05f, 1.5f), at(1.2f, .7f), at(.95f, -.2f), at(-.95f, -.2f), at(-1.2f, .6f)}, 5);
  } else if (look.shoulders > 1) {
    volume(BODY)
        .limb(f.hip, between(f.hip, f.chest, .4f), g * .85f, g * .7f)
        .limb(between(f.hip, f.chest, .5f), f.chest, g * .75f, g * look.shoulders)
        .limb(f.chest, f.neck, g * .55f, g * .42f)
        .joint(f.hip + V{-g * .4f, 0}, g * .5f);
  } else {
    volume(BODY)
        .limb(f.hip, f.chest, g, g * look.shoulders)
        .limb(f.chest, f.neck, g * .7f, std::min(g * .7f, look.skull * .34f))
        .joint(f.hip + V{-g * .5f, 0}, g * .62f);
  }
  f.trunk = canvas.lastVolume;
  if (has(Trait::BELLY))
    volume(BELLY).on(f.trunk).limb(f.hip + V{g * .5f, -2}, f.chest + V{g * .45f, 0}, g * .72f, g * .5f);
  if (has(Trait::TUNIC) || has(Trait::GOWN) || has(Trait::ROBE))
    volume(CLOTH).on(f.trunk).limb(f.chest + V{0, -g * .2f}, f.hip, g * 1.6f, g * 1.4f);
}

// The upper half of a hero on the body of a horse.
void Painter::centaur() {
  const float g = look.girth, l = look.torso;
  const float standing = look.leg * (1 - std::max(.6f * pose.crouch, .72f * pose.fall)) + pose.bob + pose.hop;
  const V rump{-l * .7f + pose.forward, standing + g * .3f}, shoulder{l * .3f + pose.forward, standing + g * .35f};
  const V waist = shoulder + V{g * (has(Trait::RIDER) ? -.5f : .15f), g * .5f};
  const V chest = waist + upwards(pose.lean + pose.fall * 1.1f) * (l * .55f),
          neck = chest + upwards(pose.lean) * look.neck;
  const float floor = ground(), top = g * .72f;
  const V nearShoulder = chest + V{-top * .95f, 0}, farShoulder = chest + V{top * .95f, 0};
  const Back back{rump, shoulder, {0, 1}, g};

  wing(chest, true, true);
  if (has(Trait::CAPE))
    volume(CLOTH, -1).plate({nearShoulder, farShoulder, rump + V{0, g * 1.2f},
                             rump + V{-g * 1.4f, g * .2f + pose.sway * 3}, rump + V{-g * .3f, g * 1.5f}},
                            5);
  tail(rump + V{-g * .6f, g * .3f}, g * .6f);
  hindLeg(rump + V{g * .4f, 0}, {rump.x + g * .75f, floor + 1}, true);
  leg(shoulder + V{g * .4f, -g * .3f}, {shoulder.x + g * .7f, floor + 1}, -1, true);
  armWithWeapon(farShoulder, pose.farArm + (has(Trait::RIDER) ? 1.1f : .5f), pose.farReach, true);
  const V point = muzzle;
  wing(chest + V{-top * .5f, 0}, false, true);

  volume(BODY)
      .soft(1.6f)
      .limb(rump, shoulder, g * .95f, g)
      .limb(shoulder, waist, g * .8f, g * .6f)
      .limb(waist, chest, top * .7f, top);
  const int trunk = canvas.lastVolume;
  if (has(Trait::BELLY))
    volume(BELLY).on(trunk).limb(waist + V{top * .5f, 0}, chest + V{top * .4f, 0}, top * .5f, top * .6f);
  if (has(Trait::MAIL) || has(Trait::TUNIC))
    volume(has(Trait::MAIL) ? METAL : CLOTH).on(trunk).limb(waist + V{0, g * .3f}, chest, g, g * 1.3f);
  hide(trunk, back);
  if (has(Trait::ARMOUR)) armour(waist, chest);
  overTheBack(back);
  hindLeg(rump + V{-g * .15f, -g * .05f}, {rump.x - g * .15f, floor}, false);
  leg(shoulder + V{0, -g * .25f}, V{shoulder.x + g * .05f + 16 * pose.fall, floor} + V{14, 14} * pose.paw, -1, false);
  volume(BODY).limb(chest, neck, top * .5f, top * .42f).joint(chest, top);
  if (has(Trait::TWO_HEADS)) secondHead(neck);
  head(neck, 0);
  if (has(Trait::RIDER)) {
    const V nape = shoulder + V{g * .7f, g};
    volume(BODY).limb(shoulder + V{g * .2f, g * .1f}, nape, g * .75f, g * .5f).joint(shoulder, g);
    if (has(Trait::STEED)) steedsHead(nape, 1.2f);
  }
  const V mouth = muzzle, at = arm(nearShoulder, pose.nearArm - .3f, pose.nearReach, false);
  if (!look.other.empty()) held(look.other, at, 0);
  if (has(Trait::SHIELD)) shield(at);
  muzzle = look.hold.empty() ? mouth : point;
}

}  // namespace art::creatures
