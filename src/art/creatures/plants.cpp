// Creatures that have roots.
#include <algorithm>

#include "art/creatures/painter.h"

namespace art::creatures {

// A flower face on a stem, with leaves for hands.
void Painter::flower() {
  const float g = look.girth, low = 1 - std::max(.5f * pose.crouch, .65f * pose.fall), floor = ground();
  const V base{pose.forward, floor + 4},
      top{pose.forward + pose.lean * 30, (look.leg + look.torso) * low + pose.bob + pose.hop};
  const V neck = top + V{0, look.neck}, middle = between(base, top, .62f);
  const Back back{between(base, top, .3f), top, {-1, 0}, g};
  for (int i = 0; i < 4; i++) {
    const float x = -16 + i * 11.f + (pose.stride ? 4 * std::cos(2 * PI * (pose.step + i * .5f)) : 0);
    volume(BODY, i & 1 ? 0 : -1).bend(base + V{0, 8}, base + V{x * .8f, 9}, base + V{x * 1.5f, -2}, g * .4f, 1);
  }
  const auto vine = [&](V shoulder, float angle, bool far) {
    V hand = shoulder + polar(angle - PI / 2, look.arm);
    hand.y = std::max(hand.y, floor + 14);
    volume(BODY, far ? -1 : 0)
        .bend(shoulder, between(shoulder, hand, .5f) + V{0, -8}, hand, look.armGirth * .7f, look.armGirth * .5f);
    volume(CLOTH, far ? -1 : 0)
        .plate({hand + polar(angle - 2.4f, 3), hand + polar(angle - 1.9f, 13), hand + polar(angle - PI / 2, 20),
                hand + polar(angle - 1, 12), hand + polar(angle - .6f, 3)},
               4);
    return hand;
  };
  const V farHand = vine(middle + V{g * .5f, 4}, .9f + pose.farArm * .7f, true);
  if (!look.hold.empty()) held(look.hold, farHand, -.5f + pose.weapon);
  const V point = muzzle;
  wing(middle, true, true), wing(middle, false, true);
  behindTheBack(back);
  if (has(Trait::GOWN)) {
    skirt(between(base, top, .75f), 2.3f, floor, CLOTH);
  }
  volume(BODY).soft(1.5f).limb(base + V{0, g * .5f}, top, g, g * .45f).limb(top, neck, g * .45f, g * .4f);
  const int stem = canvas.lastVolume;
  if (has(Trait::BELLY))
    volume(BELLY).on(stem).limb(base + V{g * .5f, g * .4f}, between(base, top, .7f) + V{g * .4f, 0}, g * .6f, g * .3f);
  hide(stem, back);
  if (has(Trait::GOWN)) skirt(between(base, top, .72f), 2, floor, ACCENT);
  for (int i = 0; i < 4; i++) {
    const float a = 3.6f + i * .7f;
    const V leaf = top + V{std::cos(a) * g * 1.5f, std::sin(a) * g * .9f};
    volume(CLOTH, i == 3 ? -1 : 0)
        .plate({top + V{-4, 2}, between(top, leaf, .5f) + V{-4, 5}, leaf, between(top, leaf, .6f) + V{4, -4},
                top + V{4, 0}},
               3);
  }
  head(neck, 0);
  const V mouth = muzzle, hand = vine(middle + V{-g * .5f, 2}, -.6f + pose.nearArm, false);
  if (!look.other.empty()) held(look.other, hand, .3f);
  muzzle = look.hold.empty() ? mouth : point;
}

// A trunk with a face in its bark, under a crown.
void Painter::tree() {
  const float g = look.girth, low = 1 - std::max(.4f * pose.crouch, .55f * pose.fall), floor = ground();
  const V base{pose.forward, floor},
      top{pose.forward + pose.lean * 30, (look.leg + look.torso) * low + pose.bob + pose.hop};
  const Back back{between(base, top, .3f), top, {-1, 0}, g};
  for (int i = 0; i < 4; i++) {
    const float x = -1.5f + i + (pose.stride ? .3f * std::cos(2 * PI * (pose.step + i * .5f)) : 0);
    volume(BODY, i & 1 ? 0 : -1)
        .bend(base + V{0, g * .9f}, base + V{x * g * .7f, g * .7f}, base + V{x * g * 1.15f, 1}, g * .4f, g * .12f);
  }
  const auto branch = [&](V shoulder, float angle, bool far) {
    V hand = shoulder + polar(angle - PI / 2, look.arm);
    hand.y = std::max(hand.y, floor + 8);
    volume(BODY, far ? -1 : 0)
        .bend(shoulder, between(shoulder, hand, .5f) + V{far ? 4.f : -4.f, 0}, hand, look.armGirth * 1.1f,
              look.armGirth * .8f);
    Volume twigs = volume(BODY, far ? -1 : 0);
    for (int i = -1; i < 2; i++)
      twigs.limb(hand, hand + polar(angle - PI / 2 + i * .6f, look.armGirth * 2.3f), look.armGirth * .6f, .4f);
    return hand;
  };
  const V shoulders = between(base, top, .72f);
  const V farHand = branch(shoulders + V{g * .7f, 0}, .5f + pose.farArm, true);
  if (!look.hold.empty()) held(look.hold, farHand, -.5f + pose.weapon);
  const V point = muzzle;
  wing(shoulders, true, true), wing(shoulders, false, true);
  behindTheBack(back);
  volume(BODY).soft(1.5f).limb(base + V{0, g * .6f}, top, g, g * .82f);
  const int trunk = canvas.lastVolume;
  for (float x : {-.5f, -.1f})
    volume(BODY, -1).unlined().limb(top + V{x * g, -g * .2f}, base + V{x * g * 1.3f, g * .8f}, canvas.unit() * .45f,
                                    canvas.unit() * .45f);
  if (has(Trait::TUNIC) || has(Trait::COAT))
    volume(CLOTH).on(trunk).limb(between(base, top, .2f), between(base, top, .62f), g * 1.5f, g * 1.5f);
  hide(trunk, back);
  overTheBack(back);
  head(top + V{-g * .35f, -look.skull * .72f}, 0);
  const V mouth = muzzle, hand = branch(between(base, top, .55f) + V{-g * .95f, 0}, -.5f + pose.nearArm, false);
  if (!look.other.empty()) held(look.other, hand, 0);
  muzzle = look.hold.empty() ? mouth : point;
}

}  // namespace art::creatures
