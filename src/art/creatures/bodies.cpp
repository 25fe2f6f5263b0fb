// Creatures that stand on two or four legs.
#include <algorithm>

#include "art/creatures/painter.h"

namespace art::creatures {
namespace {

V leaning(float angle) { return polar(PI / 2 - angle, 1); }  // upwards, bent forward

}  // namespace

void Painter::paint() {
  canvas.tilt = pose.fall > 0 && look.skeleton == Skeleton::BIPED ? pose.fall * 1.45f : 0;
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

void Painter::biped() {
  const float g = look.girth, bend = look.stoop + pose.lean, hover = has(Trait::HOVER) ? 7 + pose.bob * 1.5f : 0;
  const bool broad = look.shoulders > 1, gowned = has(Trait::GOWN) || has(Trait::ROBE);
  const float standing = look.leg * (1 - (gowned ? .35f : .66f) * pose.crouch) + pose.bob + pose.hop + hover;
  const V hip{-look.stoop * 18 + pose.forward - pose.lean * 6, standing + look.legGirth * .3f};
  const V chest = hip + leaning(bend) * look.torso;
  const V neck = chest + leaning(look.stoop * 1.1f + pose.lean * .9f) * look.neck;
  const Back back{hip, chest, turned(leaning(bend), PI / 2), g};

  const float reach = broad ? .92f * std::min(1.15f, look.shoulders) : .55f;
  const V nearShoulder = chest + V{-g * reach, -g * .1f}, farShoulder = chest + V{g * (reach + .02f), 0};
  const float nearArm = pose.nearArm + (broad ? -.42f : .2f);
  const float farArm = pose.farArm + (!look.hold.empty() ? .62f : broad ? .32f : .2f);

  // Everything behind the trunk.
  wing(chest + V{g * .1f, 0}, true, true);
  behindTheBack(back);
  if (has(Trait::CAPE)) cape(nearShoulder, farShoulder, hip);
  tail(hip + V{-g * .45f, 0}, g * (broad ? .5f : .62f));
  if (has(Trait::FOUR_ARMS)) {
    arm(farShoulder + V{0, -g * .8f}, farArm + .9f, pose.farReach, true);
    arm(nearShoulder + V{0, -g * .8f}, nearArm - 1, pose.nearReach, true);
  }
  if (!has(Trait::NO_ARMS)) armWithWeapon(farShoulder, farArm, pose.farReach, true);
  const V point = muzzle;

  const float wide = broad ? 1.05f : kid() ? .45f : .6f;
  const V nearFoot{hip.x - g * wide - pose.lean * 8, ground() + hover},
      farFoot{hip.x + g * (wide + .2f), ground() + hover + 1};
  const bool legs = !has(Trait::TREADS) && !(has(Trait::HOVER) && gowned);
  if (legs) leg(hip + V{g * .38f, 0}, farFoot, 1, true);
  wing(chest + V{-g * .5f, 0}, false, true);
  overTheBack(back);

  // The trunk.
  if (has(Trait::BLOCKS)) {
    const auto at = [&](float x, float t) { return between(hip, chest, t) + V{x * g, 0}; };
    volume(BODY).plate(
        {at(-1.05f, 1.45f), at(1.05f, 1.5f), at(1.2f, .7f), at(.95f, -.2f), at(-.95f, -.2f), at(-1.2f, .6f)}, 5);
  } else if (broad) {
    volume(BODY)
        .limb(hip, between(hip, chest, .4f), g * .85f, g * .7f)
        .limb(between(hip, chest, .5f), chest, g * .75f, g * look.shoulders)
        .limb(chest, neck, g * .55f, g * .42f)
        .joint(hip + V{-g * .4f, 0}, g * .5f);
  } else {
    volume(BODY)
        .limb(hip, chest, g, g * look.shoulders)
        .limb(chest, neck, g * .7f, std::min(g * .7f, look.skull * .34f))
        .joint(hip + V{-g * .5f, 0}, g * .62f);
  }
  const int trunk = canvas.lastVolume;
  if (has(Trait::BACK_BELLY))
    volume(BELLY).on(trunk).limb(hip + V{g * .5f, -2}, chest + V{g * .45f, 0}, g * .72f, g * .5f);
  if (has(Trait::TUNIC) || gowned) volume(CLOTH).on(trunk).limb(chest + V{0, -g * .2f}, hip, g * 1.6f, g * 1.4f);
  hide(trunk, back);

  if (has(Trait::TREADS)) {
    for (int near = 0; near < 2; near++) {
      const V middle{hip.x + (near ? -4.f : 8.f), ground() + 9};
      volume(DARK, near).limb(middle + V{-g, 0}, middle + V{g, 0}, 9, 9);
      for (int i = -1; i < 2; i++) volume(METAL, near - 1).ball(middle + V{i * g * .9f, 0}, 5, 5);
    }
  } else if (legs) {
    leg(hip + V{-g * .4f, 0}, nearFoot, 1, false);
  }

  // Clothes.
  if (has(Trait::ARMOUR)) armour(hip, chest);
  if (has(Trait::COAT)) coat(trunk, hip, chest);
  if (has(Trait::GOWN)) skirt(hip, 2.1f, ground() + hover, CLOTH);
  if (has(Trait::ROBE)) skirt(hip, 1.5f, ground() + hover, CLOTH);
  if (has(Trait::TUTU)) skirt(hip, 2.4f, hip.y - look.leg * .45f, CLOTH);
  if (has(Trait::TUNIC)) skirt(hip, 1.3f, hip.y - look.leg * .4f, CLOTH);
  if (has(Trait::APRON)) {
    const float hem = std::max(ground() + 4, hip.y - look.leg * .6f);
    volume(CLOTH).plate(
        {chest + V{g * .05f, g * .1f}, chest + V{g * .85f, g * .1f}, V{hip.x + g * 1.1f, hip.y},
         V{hip.x + g * 1.05f + pose.sway, hem}, V{hip.x - g * .35f + pose.sway, hem}, V{hip.x - g * .3f, hip.y}},
        3);
    volume(TRIM)
        .on(canvas.lastVolume)
        .limb(hip + V{-g * 2, g * .2f}, hip + V{g * 2, g * .2f}, canvas.unit() * .6f, canvas.unit() * .6f);
  }
  if (has(Trait::BIB))
    volume(CLOTH).plate({neck + V{-g * .3f, -2}, neck + V{g * .7f, -2}, chest + V{g * .8f, -g * .7f},
                         chest + V{g * .2f, -g * .9f}, chest + V{-g * .3f, -g * .5f}},
                        3);
  if (has(Trait::COLLAR) || has(Trait::RUFF)) {
    const int count = has(Trait::RUFF) ? 5 : 1;
    const float w = g * (has(Trait::RUFF) ? .95f : .8f);
    for (int i = 0; i < count; i++) {
      const V at = neck + V{count == 1 ? 0 : (i - 2) * w * .42f, -1};
      volume(has(Trait::RUFF) ? WHITE : ACCENT).ball(at, count == 1 ? w : w * .36f, g * .34f);
    }
  }

  head(neck, look.stoop > .15f ? -pose.lean * .3f : 0);
  if (has(Trait::TWO_HEADS) || has(Trait::THREE_HEADS)) {
    const V mouth = muzzle;
    const auto first = profile;
    head(neck + V{-g * .9f, -1}, .12f, .92f);
    muzzle = mouth, profile = first;
  }
  if (has(Trait::SCARF)) {
    volume(ACCENT).ball(neck + V{g * .1f, -1}, g * .8f, g * .34f);
    volume(ACCENT).bend(neck + V{-g * .5f, -1}, neck + V{-g * 1.6f, 3}, neck + V{-g * 2.3f, -g * .5f + pose.sway * 3},
                        g * .22f, g * .3f);
  }
  if (has(Trait::BOW))
    volume(TRIM)
        .limb(neck + V{g * .45f, -2}, neck + V{-g * .1f, -1}, .5f, g * .26f)
        .limb(neck + V{g * .45f, -2}, neck + V{g, -1}, .5f, g * .26f);
  if (has(Trait::CLOAK)) cloak(neck, nearShoulder, hip, ground() + hover);
  const V mouth = muzzle;
  if (!has(Trait::NO_ARMS) && !has(Trait::CLOAK)) {
    const V at = arm(nearShoulder, nearArm, pose.nearReach, false);
    if (!look.other.empty()) held(look.other, at, nearArm * .4f);
    if (has(Trait::SHIELD)) grow("shield", at + V{3, -2}, 0, std::clamp(look.height / 54, .8f, 1.8f));
  }
  if (!has(Trait::GUNS) && !has(Trait::MORTARS)) muzzle = look.hold.empty() ? mouth : point;
}

void Painter::quadruped() {
  const float g = look.girth, l = look.torso;
  const float standing = look.leg * (1 - .66f * std::max(pose.crouch, pose.fall)) + pose.bob + pose.hop;
  V rump{-l * .55f + pose.forward, standing + g * .25f + pose.lean * 8};
  V shoulder{l * .45f + pose.forward, standing + g * .45f - pose.lean * 34};
  const V middle = between(rump, shoulder, .42f) + V{0, g * .12f};
  V neck =
      shoulder + leaning(.5f + pose.lean * .8f + pose.crouch * .7f + pose.fall * .6f + pose.graze * 1.25f) * look.neck;
  rump.y = std::max(rump.y, g * .9f + pose.hop);
  shoulder.y = std::max(shoulder.y, g + pose.hop);
  neck.y = std::max(neck.y, look.skull * .3f + pose.hop);
  const float floor = ground();
  const Back back{rump, shoulder, {0, 1}, g};

  wing(shoulder + V{-g * .3f, g * .4f}, true, false);
  tail(rump + V{-g * .5f, g * .3f}, g * .6f);
  behindTheBack(back);
  if (kid())
    leg(rump + V{g * .55f, -g * .2f}, {rump.x + g * .75f, floor + 1}, -1, true);
  else
    hindLeg(rump + V{g * .4f, 0}, {rump.x + g * .75f, floor + 1}, true);
  leg(shoulder + V{g * .5f, -g * .3f}, {shoulder.x + g * .75f, floor + 1}, -1, true);
  if (has(Trait::THREE_HEADS) || has(Trait::TWO_HEADS)) {
    const V other = neck + V{-look.skull * .5f, look.skull * .75f + pose.sway};
    volume(BODY, -1).bend(shoulder, between(shoulder, other, .5f) + V{-4, 3}, other, g * .5f, look.skull * .25f);
    head(other, .1f, .88f);
  }
  if (has(Trait::MANE) || has(Trait::FLUFF)) {
    Volume hair = volume(has(Trait::MANE) ? ACCENT : BELLY, -1);
    hair.soft(.6f);
    for (int i = 0; i < 4; i++)
      hair.limb(shoulder + V{g * .1f, g * .3f}, shoulder + V{-g * (.4f + i * .3f), g * (1.55f - i * .45f)}, g * .6f,
                .4f);
  }

  const float throat = std::min(g * .62f, look.skull * .36f);
  if (has(Trait::BLOCKS)) {
    volume(BODY).plate({rump + V{-g * .75f, g * .95f}, shoulder + V{g * .7f, g * .85f}, shoulder + V{g * .9f, -g * .6f},
                        rump + V{-g * .6f, -g * .75f}},
                       5);
  } else {
    Volume trunk = volume(BODY);
    trunk.soft(1.6f)
        .limb(rump, middle, g * .86f, g * .74f)
        .limb(middle, shoulder, g * .74f, g * 1.02f)
        .ball(shoulder + V{g * .25f, -g * .15f}, g * .85f, g * .95f)
        .limb(shoulder + V{g * .2f, g * .3f}, neck, g * .72f, throat);
    if (has(Trait::FLUFF))
      for (int i = 0; i < 5; i++) {
        const V p = between(rump, shoulder, i / 4.f);
        trunk.ball(p + V{0, g * (.5f + .12f * (i & 1))}, g * .5f, g * .5f).ball(p + V{0, -g * .35f}, g * .5f, g * .45f);
      }
  }
  const int trunk = canvas.lastVolume;
  if (has(Trait::BLOCKS)) volume(BODY).limb(shoulder + V{g * .2f, 0}, neck, g * .6f, throat).joint(shoulder, g * .5f);
  if (has(Trait::BACK_BELLY))
    volume(BELLY)
        .on(trunk)
        .limb(rump + V{0, -g}, shoulder + V{g * .4f, -g * .8f}, g * .42f, g * .5f)
        .limb(shoulder + V{g * .9f, -g * .5f}, neck + V{look.skull * .1f, -look.skull * .1f}, g * .5f, g * .3f);
  hide(trunk, back);
  if (has(Trait::ARMOUR)) {
    const auto at = [&](V from, float x, float y) { return from + V{x, y} * g; };
    volume(METAL).plate({at(rump, -.4f, .95f), at(middle, 0, 1.1f), at(shoulder, .3f, 1.2f), at(shoulder, .8f, 0),
                         at(middle, 0, -.1f), at(rump, -.5f, .1f)},
                        4);
    volume(ACCENT)
        .on(canvas.lastVolume)
        .plate({at(middle, -.25f, 2), at(middle, .25f, 2), at(middle, .25f, -1), at(middle, -.25f, -1)}, 1);
    volume(GLOW, 1).ball(at(shoulder, .1f, .4f), g * .22f, g * .22f);
  }
  overTheBack(back);

  if (kid())
    leg(rump + V{-g * .05f, -g * .1f}, {rump.x - g * .2f, floor}, -1, false, 1.1f);
  else
    hindLeg(rump + V{-g * .15f, -g * .05f}, {rump.x - g * .15f, floor}, false);
  leg(shoulder + V{0, -g * .25f}, V{shoulder.x + g * .05f, floor} + V{20, 20} * pose.paw, -1, false);
  wing(shoulder + V{-g * .5f, g * .5f}, false, false);
  const V barrel = muzzle;
  head(neck, kid() ? 0 : -.04f);
  if (has(Trait::COLLAR)) volume(TRIM).limb(neck + V{-throat, -2}, neck + V{throat * .9f, -4}, g * .17f, g * .17f);
  if (has(Trait::SCARF)) {
    volume(ACCENT).limb(neck + V{-throat, -2}, neck + V{throat, -5}, g * .28f, g * .28f);
    volume(ACCENT).bend(neck + V{-throat, -2}, neck + V{-g * 1.5f, 2}, neck + V{-g * 2.2f, -g * .5f + pose.sway * 3},
                        g * .2f, g * .28f);
  }
  if (has(Trait::MORTARS)) muzzle = barrel;
}

// The upper half of a hero on the body of a horse.
void Painter::centaur() {
  const float g = look.girth, l = look.torso;
  const float standing = look.leg * (1 - .6f * std::max(pose.crouch, pose.fall)) + pose.bob + pose.hop;
  const V rump{-l * .7f + pose.forward, standing + g * .3f}, shoulder{l * .3f + pose.forward, standing + g * .35f};
  const V waist = shoulder + V{g * .15f, g * .5f};
  const V chest = waist + leaning(pose.lean + pose.fall * .5f) * (l * .55f),
          neck = chest + leaning(pose.lean) * look.neck;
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
  armWithWeapon(farShoulder, pose.farArm + .5f, pose.farReach, true);
  const V point = muzzle;
  wing(chest + V{-top * .5f, 0}, false, true);

  volume(BODY)
      .soft(1.6f)
      .limb(rump, shoulder, g * .95f, g)
      .limb(shoulder, waist, g * .8f, g * .6f)
      .limb(waist, chest, top * .7f, top);
  const int trunk = canvas.lastVolume;
  if (has(Trait::BACK_BELLY))
    volume(BELLY).on(trunk).limb(waist + V{top * .5f, 0}, chest + V{top * .4f, 0}, top * .5f, top * .6f);
  if (has(Trait::MAIL) || has(Trait::TUNIC))
    volume(has(Trait::MAIL) ? METAL : CLOTH).on(trunk).limb(waist + V{0, g * .3f}, chest, g, g * 1.3f);
  hide(trunk, back);
  if (has(Trait::ARMOUR)) armour(waist, chest);
  overTheBack(back);
  hindLeg(rump + V{-g * .15f, -g * .05f}, {rump.x - g * .15f, floor}, false);
  leg(shoulder + V{0, -g * .25f}, V{shoulder.x + g * .05f, floor} + V{14, 14} * pose.paw, -1, false);
  volume(BODY).limb(chest, neck, top * .5f, top * .42f).joint(chest, top);
  head(neck, 0);
  if (has(Trait::TWO_HEADS)) {
    const V mouth = muzzle;
    head(neck + V{-top, 0}, .1f, .92f);
    muzzle = mouth;
  }
  const V mouth = muzzle, at = arm(nearShoulder, pose.nearArm - .3f, pose.nearReach, false);
  if (!look.other.empty()) held(look.other, at, 0);
  if (has(Trait::SHIELD)) grow("shield", at + V{3, -2}, 0, std::clamp(look.height / 54, .8f, 1.8f));
  muzzle = look.hold.empty() ? mouth : point;
}

void Painter::bird() {
  const float g = look.girth, bend = .5f + look.stoop + pose.lean;
  const float standing = look.leg * (1 - .7f * std::max(pose.crouch, pose.fall)) + pose.bob + pose.hop;
  const V hip{-6 + pose.forward, standing + g * .5f}, chest = hip + leaning(bend) * look.torso;
  V neck = chest + leaning(.25f + pose.lean + (pose.graze + pose.fall) * .9f) * look.neck;
  neck.y = std::max(neck.y, look.skull * .3f);
  const Back back{hip, chest, turned(leaning(bend), PI / 2), g};

  const auto shank = [&](float x, bool far) {
    const V top = hip + V{x, -g * .4f}, at = stepped({hip.x + x + 3, ground()}, far ? .5f : 0, 10);
    const V mid = between(top, at, .5f) + V{-std::max(1.5f, look.leg * .1f), 0};
    const int shift = far ? -1 : 0;
    const float r = std::max(1.3f, look.legGirth * .3f);
    volume(TRIM, shift)
        .soft(.4f)
        .limb(top, mid, r * 1.4f, r)
        .limb(mid, at + V{0, 1.5f}, r, r)
        .limb(at + V{-4, 1}, at + V{8, 1}, r * .8f, r * .85f);
    volume(BODY, shift).limb(top + V{0, 3}, between(top, mid, .7f), look.legGirth * 1.1f, look.legGirth * .5f);
  };
  const bool spread = look.wings != Wings::NONE && !kid();
  if (spread) wing(chest + V{g * .3f, g * .1f}, true, true), wing(chest + V{-g * .4f, g * .1f}, false, true);
  behindTheBack(back);
  if (has(Trait::CAPE)) cape(chest + V{-g * .5f, 0}, chest + V{g * .5f, 0}, hip);
  tail(hip + V{-g * .5f, g * .1f}, g * .6f);
  shank(g * .45f, true);
  volume(BODY)
      .soft(1.6f)
      .limb(hip, chest, g, g * .86f)
      .limb(chest, neck, g * .75f, std::min(g * .7f, look.skull * .36f));
  const int trunk = canvas.lastVolume;
  if (has(Trait::BACK_BELLY))
    volume(BELLY).on(trunk).limb(hip + V{g * .5f, -g * .5f}, chest + V{g * .6f, 0}, g * .6f, g * .5f);
  hide(trunk, back);
  shank(-g * .1f, false);
  if (has(Trait::APRON))
    volume(CLOTH).plate(
        {chest + V{0, 0}, chest + V{g * .9f, -g * .1f}, hip + V{g * 1.1f, -g * .9f}, hip + V{0, -g * 1.2f}}, 3);
  if (has(Trait::TUTU)) skirt(hip + V{0, g * .1f}, 1.9f, hip.y - g * 1.1f, CLOTH);
  head(neck, 0);
  if (has(Trait::SCARF) || has(Trait::COLLAR))
    volume(ACCENT).ball(neck + V{0, -1}, std::min(g * .75f, look.skull * .5f), g * .28f);
  if (!spread) {
    // A folded wing that lifts with the near arm.
    const V shoulder = chest + V{-g * .4f, -g * .05f};
    const float l = g * (kid() ? 1.35f : 1.9f), raise = pose.nearArm * .8f + pose.flap * .3f;
    const V tip = shoulder + polar(-PI / 2 - .9f + raise, l);
    volume(CLOTH)
        .limb(shoulder, between(shoulder, tip, .6f), g * .42f, g * .42f)
        .limb(between(shoulder, tip, .5f), tip, g * .42f, g * .1f)
        .limb(shoulder, tip + V{-4, 5}, g * .3f, g * .1f);
    volume(ACCENT).on(canvas.lastVolume).limb(between(shoulder, tip, .62f), tip, g * .3f, g * .3f);
  }
}

}  // namespace art::creatures
