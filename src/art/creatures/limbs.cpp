// Arms and legs, hands and feet, and what hands hold.
#include <algorithm>

#include "art/creatures/painter.h"

namespace art::creatures {
namespace {

// Knee or elbow between the two ends of a limb that is `l` long above and below it.
V between2Bones(V a, V b, float l, int bend) {
  const V d = b - a;
  const float n = std::max(.01f, length(d)), h = std::sqrt(std::max(0.f, l * l - n * n / 4));
  return between(a, b, .5f) + V{-d.y, d.x} * (bend * h / n);
}

}  // namespace

// Where a foot is in the course of a step, or drawn up in the air.
V Painter::stepped(V foot, float phase, float reach) const {
  const float turn = 2 * PI * (pose.step + phase);
  foot = foot + V{reach * pose.stride * std::cos(turn), pose.lift * std::max(0.f, std::sin(turn)) * 9};
  return foot + V{-look.leg * .12f * pose.tuck, look.leg * .32f * pose.tuck};
}

void Painter::foot(V at, float r, bool far) {
  const int shift = far ? -1 : 0;
  if (has(Trait::WHEELS)) {
    volume(DARK, shift + 1).ball(at + V{0, r * .9f}, r * 1.25f, r * 1.25f);
    volume(METAL, shift).unlined().ball(at + V{0, r * .9f}, r * .6f, r * .6f);
  } else if (has(Trait::TALONS)) {
    Volume toes = volume(TRIM, shift);
    toes.soft(.4f);
    for (float x : {-.9f, .9f, 1.9f}) toes.limb(at + V{0, r * .8f}, at + V{x * r, r * .2f}, r * .42f, r * .2f);
  } else if (has(Trait::FLIPPERS)) {
    volume(ACCENT, shift)
        .plate({at + V{-r, r * .9f}, at + V{r * .4f, r * 1.1f}, at + V{r * 2.6f, r * .3f}, at + V{r * 2.4f, 0},
                at + V{-r, 0}},
               3);
  } else if (has(Trait::ROOTS)) {
    Volume roots = volume(BODY, shift);
    roots.soft(.6f);
    for (float x : {-1.9f, .2f, 2.1f}) roots.limb(at + V{0, r * 1.3f}, at + V{x * r, r * .1f}, r * .7f, r * .15f);
  } else if (has(Trait::HOOVES)) {
    volume(DARK, shift + 1)
        .plate({at + V{-r * .8f, r * 1.2f}, at + V{r * .7f, r * 1.2f}, at + V{r * 1.2f, 0}, at + V{-r * .9f, 0}}, 2);
  } else if (has(Trait::CLAWS)) {
    const int claws = r * canvas.scale < 3.4f ? 2 : 3;
    for (int i = 0; i < claws; i++) canvas.speck(at + V{r * 1.55f - i * 2 * canvas.unit(), r * .25f}, HORN, i ? 2 : 3);
  }
}

V Painter::leg(V hip, V at, int bend, bool far, float size) {
  const float r = look.legGirth * size;
  const int shift = far ? -1 : 0;
  const bool paw = !has(Trait::WHEELS) && !has(Trait::TALONS) && !has(Trait::HOOVES) && !has(Trait::ROOTS);
  at = stepped(at, far ? .5f : 0, 11);
  const V ankle = at + V{0, r * .62f};
  const V knee = between2Bones(hip, ankle, std::max(length(hip - ankle) * .505f, look.leg * .5f), bend);
  const Material skin = has(Trait::STILTS) ? TRIM : BODY;
  {
    Volume whole = volume(skin, shift);
    whole.limb(hip, knee, r * 1.12f, r * .85f).limb(knee, ankle, r * .85f, r * .68f);
    if (paw) whole.ball(at + V{r * .45f, r * .55f}, r * 1.2f, r * .66f);
    if (!far) whole.joint(hip, r * 1.3f);
  }
  const int whole = canvas.lastVolume;
  if (has(Trait::ARMOUR) || has(Trait::BOOTS)) {
    const Material cover = has(Trait::BOOTS) ? DARK : METAL;
    volume(cover).on(whole).limb(between(knee, ankle, .2f), at + V{r, 0}, r * 1.5f, r * 2);
    const V cuff = between(knee, ankle, .1f);
    volume(TRIM).on(whole).limb(cuff - V{r * 2, 0}, cuff + V{r * 2, 0}, canvas.unit() * .8f, canvas.unit() * .8f);
  } else if (has(Trait::TUNIC) || has(Trait::COAT)) {
    volume(CLOTH).on(whole).limb(hip, knee, r * 1.5f, r * 1.3f);
  } else if (has(Trait::SOCKS)) {
    volume(ACCENT).on(whole).limb(between(knee, ankle, .35f), at + V{r, 0}, r * 1.2f, r * 2);
  } else if (has(Trait::RINGS)) {
    volume(ACCENT).on(whole).limb(between(knee, ankle, .45f) - V{r * 2, 0}, between(knee, ankle, .45f) + V{r * 2, 0},
                                  r * .3f, r * .3f);
  }
  foot(at, r, far);
  return knee;
}

// Haunch, hock and paw.
void Painter::hindLeg(V hip, V at, bool far) {
  const float r = look.legGirth;
  at = stepped(at, far ? .1f : .6f, 11);
  const float h = std::max(6.f, hip.y - at.y);
  const V knee = hip + V{r * .9f, -h * .42f}, hock = at + V{-r * 1.25f, h * .36f}, ankle = at + V{0, r * .6f};
  {
    Volume whole = volume(BODY, far ? -1 : 0);
    whole.soft(1).limb(hip, knee, r * 1.75f, r * 1.15f).limb(knee, hock, r * 1.05f, r * .66f);
    whole.limb(hock, ankle, r * .66f, r * .62f);
    if (!has(Trait::HOOVES)) whole.ball(at + V{r * .5f, r * .5f}, r * 1.15f, r * .6f);
    if (!far) whole.joint(hip + V{-r * .3f, r * .6f}, r * 1.9f);
  }
  const int whole = canvas.lastVolume;
  if (has(Trait::BOOTS) || has(Trait::SOCKS))
    volume(has(Trait::BOOTS) ? DARK : ACCENT).on(whole).limb(hock, at + V{r, 0}, r * 1.1f, r * 1.8f);
  foot(at, r, far);
}

void Painter::hand(V at, float angle, bool far) {
  const float r = look.armGirth;
  const int shift = far ? -1 : 0;
  const V ahead = polar(angle, r);
  const auto reach = [&](float along, float up) { return at + turned(V{along, up} * r, angle); };
  if (has(Trait::MITTS)) {
    volume(ACCENT, shift).ball(at + ahead * .6f, r * 1.6f, r * 1.45f);
  } else if (has(Trait::FISTS)) {
    const Material material = has(Trait::ARMOUR) || has(Trait::BLOCKS) ? METAL : has(Trait::SOCKS) ? ACCENT : BODY;
    volume(material, shift)
        .plate({reach(-.8f, 1), reach(.4f, 1.75f), reach(2, 1.6f), reach(2.7f, .7f), reach(2.6f, -.9f),
                reach(1.6f, -1.6f), reach(0, -1.6f), reach(-.8f, -1)},
               r * 1.3f);
    for (float y : {.75f, -.1f})
      volume(material, -2).unlined().limb(reach(1.7f, y), reach(2.6f, y), canvas.unit() * .45f, canvas.unit() * .45f);
  } else if (has(Trait::SICKLES)) {
    volume(METAL, shift + 1).bend(reach(0, 0), reach(2.4f, 3.4f), reach(6.4f, .6f), r * .9f, .3f);
  } else if (has(Trait::PINCERS)) {
    volume(ACCENT, shift).bend(reach(0, 0), reach(1.6f, 2.6f), reach(5, 1), r * 1.5f, r * .2f);
    volume(ACCENT, shift).bend(reach(0, 0), reach(1.6f, -2), reach(4.4f, -.2f - pose.jaw), r * 1.2f, r * .2f);
  } else if (has(Trait::GUNS)) {
    volume(METAL, shift).limb(reach(-2.2f, 0), reach(2.6f, 0), r * 1.5f, r * 1.3f);
    volume(METAL, shift + 1).limb(reach(2.6f, 0), reach(3.4f, 0), r * 1.5f, r * 1.5f);
    volume(DARK).unlined().ball(reach(4, 0), r * .5f, r * .9f, angle);
    muzzle = reach(5, 0);
  } else if (has(Trait::BLADES)) {
    for (int i = -1; i < 2; i++)
      volume(METAL, shift + 1).bend(reach(.4f, i * .7f), reach(2.6f, i + .5f), reach(5, i * .9f - .6f), r * .42f, .3f);
  } else if (has(Trait::SHOVELS)) {
    volume(HORN, shift)
        .plate({reach(0, 1.3f), reach(2.8f, 1.9f), reach(4.2f, .4f), reach(3.4f, -1.3f), reach(0, -1.2f)}, 3);
  } else if (has(Trait::LEAVES)) {
    volume(ACCENT, shift).plate({reach(-.4f, .5f), reach(2, 2), reach(5, 0), reach(2, -1.8f), reach(-.4f, -.5f)}, 3);
  } else if (has(Trait::NEEDLES)) {
    for (int i = -1; i < 2; i++) volume(METAL, shift + 1).limb(reach(0, i * .5f), reach(4.6f, i * 1.3f), r * .34f, .3f);
  } else {
    // A fist with a thumb; very small hands are only a ball.
    if (r * canvas.scale > 2.4f) {
      const Material skin = has(Trait::ARMOUR) ? METAL : has(Trait::SOCKS) ? ACCENT : BODY;
      volume(skin, shift).ball(reach(.55f, -.05f), r * 1.35f, r * 1.2f, angle);
      volume(skin, shift)
          .limb(reach(-.2f, .95f), reach(.95f, 1.15f), r * .42f, r * .36f)
          .joint(reach(-.2f, .7f), r * .5f);
      for (float y : {.3f, -.4f})
        volume(skin, -2).unlined().limb(reach(1.05f, y), reach(1.8f, y), canvas.unit() * .45f, canvas.unit() * .45f);
    }
    if (has(Trait::CLAWS))
      for (int i = -1; i < 2; i++) canvas.speck(at + polar(angle + i * .6f, r * 1.9f), HORN, 3);
  }
}

// How far a hand, or what grows in its place, reaches beyond the wrist.
float Painter::handLength() const {
  for (const Trait grown :
       {Trait::SICKLES, Trait::PINCERS, Trait::GUNS, Trait::BLADES, Trait::SHOVELS, Trait::LEAVES, Trait::NEEDLES})
    if (has(grown)) return 5 * look.armGirth;
  return (has(Trait::FISTS) ? 2.5f : 1.2f) * look.armGirth;
}

// Where a stretched arm ends: a long one bends rather than reach into the ground, and those of the fallen lie on it.
V Painter::handAt(V shoulder, float angle, float reach) const {
  const V hand = shoulder + polar(angle - PI / 2, look.arm * reach);
  const float below = pose.fall > 0 ? 0 : handLength() * std::cos(angle + .25f);
  return {hand.x, std::max({hand.y, below, 1.2f * look.armGirth})};
}

// One arm, its sleeve or gauntlet, its shoulder plate and its hand. Returns where the hand is.
V Painter::arm(V shoulder, float angle, float reach, bool far, int bend) {
  const float l = look.arm, r = look.armGirth;
  const int shift = far ? -1 : 0;
  const V at = handAt(shoulder, angle, reach), elbow = between2Bones(shoulder, at, l * .52f, bend);
  const float aim = angle - PI / 2 + .25f;
  if (has(Trait::WINGED)) {
    // A wing for an arm: feathers hang from it, and fan out when it is raised.
    const float open = std::clamp(std::fabs(angle) * .7f, 0.f, 1.f);
    for (int i = 4; i-- > 0;) {
      const V root = between(shoulder, at, .25f + i * .25f);
      const V tip = root + polar(angle - PI / 2 - (.9f - i * .2f) * (1 + open * .5f), l * (.5f + .13f * i));
      volume(i & 1 ? CLOTH : ACCENT, shift)
          .soft(.6f)
          .limb(root, between(root, tip, .6f), r * .8f, r * 1.05f)
          .limb(between(root, tip, .6f), tip, r * 1.05f, r * .2f);
    }
    volume(BODY, shift).limb(shoulder, at, r * 1.1f, r * .8f).joint(shoulder, far ? 0 : r * 1.3f);
    return at;
  }
  const bool sleeved = has(Trait::COAT) || has(Trait::GOWN) || has(Trait::ROBE) || has(Trait::SLEEVES);
  {
    Volume whole = volume(BODY, shift);
    whole.limb(shoulder, elbow, r, r * .82f).limb(elbow, at, r * .86f, r * .9f).ball(at, r * 1.15f, r * 1.1f);
    if (!far) whole.joint(shoulder, r * 1.25f);
  }
  const int whole = canvas.lastVolume;
  if (has(Trait::ARMOUR) || has(Trait::SOCKS))
    volume(has(Trait::ARMOUR) ? METAL : ACCENT).on(whole).limb(between(elbow, at, .5f), at, r * 1.6f, r * 1.6f);
  hand(at, aim, far);
  if (sleeved) {
    const V cuff = between(elbow, at, .55f);  // the hand looks out of it
    volume(CLOTH, shift)
        .limb(shoulder, elbow, r * 1.25f, r * 1.3f)
        .limb(elbow, cuff, r * 1.3f, r * (has(Trait::GOWN) || has(Trait::ROBE) ? 1.55f : 1.35f))
        .joint(shoulder, far ? 0 : r * 1.4f);
  }
  if (has(Trait::ARMOUR) || has(Trait::PADS)) {
    volume(has(Trait::PADS) && !has(Trait::ARMOUR) ? ACCENT : METAL, shift)
        .ball(shoulder + V{0, r * .3f}, r * 1.6f, r * 1.25f, .3f);
    volume(TRIM)
        .on(canvas.lastVolume)
        .limb(shoulder + V{-r * 3, -r * .6f}, shoulder + V{r * 3, -r * .6f}, r * .35f, r * .35f);
    if (has(Trait::SPIKES)) {
      const float side = far ? 1 : -1;
      volume(HORN, shift).limb(shoulder + V{side * r * .6f, r}, shoulder + V{side * r * 2.1f, r * 2.9f}, r * .6f, .3f);
    }
  }
  return at;
}

void Painter::held(const std::string& name, V at, float angle) {
  const Drawing* thing = drawing(name);
  if (!thing) return;
  float size = std::clamp(look.height / 42, .8f, 2.4f);
  if (std::fabs(size - 1) < .2f) size = 1;
  if (size > 1.25f)
    if (const Drawing* fine = drawing(name + "+")) thing = fine;
  at = at + polar(angle + PI / 2, look.armGirth * .9f);  // clear of the fingers
  canvas.carve(*thing, at, angle, size);
  const V tip = canvas.places(*thing, at, angle, size)[5];
  muzzle = thing->has[5] ? tip : at + polar(angle + PI / 2, 22);
}

// The leading arm carries the weapon clear of the body, in front of it.
void Painter::armWithWeapon(V shoulder, float angle, float reach, bool far) {
  if (look.hold.empty()) {
    blow = {shoulder, arm(shoulder, angle, reach, far)};
    return;
  }
  angle = std::max(angle, .5f);  // swung back, it would trail along the ground
  const V at = handAt(shoulder, angle, reach);
  const float raised = std::max(0.f, angle - 1.4f);
  if (kid()) arm(shoulder, angle, reach, false);  // what little ones hold is no larger than the hand
  held(look.hold, at, angle - PI + 1.7f + pose.weapon - .8f * std::min(1.f, raised));
  blow = {shoulder, muzzle};
  if (!kid()) arm(shoulder, angle, reach, false);
}

// The air flashes where a blow went through it: from above down to where it lands.
void Painter::swipe() {
  if (pose.swipe <= 0) return;
  const V reach = blow.to - blow.from;
  const float radius = std::max(30.f, length(reach)) + 3, aim = std::atan2(reach.y, reach.x), end = aim - .25f;
  const V middle = blow.to - polar(aim, radius - 3);
  const float start = end + std::clamp(radius / 24, 1.1f, 2.1f) * pose.swipe,
              thick = std::max(canvas.unit() * 1.6f, 4.2f) * pose.swipe;
  const auto at = [&](float t, float inside) {
    return middle + polar(between(start, end, t), radius - inside * thick);
  };
  for (const auto& [material, inside] : {std::pair{GLOW, 1.3f}, {WHITE, 0.f}}) {
    Volume arc = volume(material, 3);
    arc.unlined().soft(.3f);
    for (int i = 0; i < 9; i++)
      arc.limb(at(i / 9.f, inside), at((i + 1) / 9.f, inside), thick * std::sin(PI * .5f * i / 9.f) + .2f,
               thick * (i == 8 ? .1f : std::sin(PI * .5f * (i + 1) / 9.f)));
  }
}

void Painter::shield(V hand) { grow("shield", hand + V{3, -2}, 0, std::clamp(look.height / 54, .8f, 1.8f)); }

void Painter::treads(float middle) {
  const float g = look.girth;
  for (int near = 0; near < 2; near++) {
    const V at{middle + (near ? -4.f : 8.f), ground() + 9};
    volume(DARK, near).limb(at + V{-g, 0}, at + V{g, 0}, 9, 9);
    for (int i = -1; i < 2; i++) volume(METAL, near - 1).ball(at + V{i * g * .9f, 0}, 5, 5);
  }
}

}  // namespace art::creatures
