// Creatures that wind, creep or scuttle: serpents, grubs, insects and crabs.
#include <algorithm>

#include "art/creatures/painter.h"

namespace art::creatures {

void Painter::serpent() {
  const float g = look.girth, low = 1 - .62f * std::max(pose.crouch, pose.fall), wave = pose.sway * 2,
              dip = pose.graze * 20;
  const V origin{pose.forward * .5f, pose.hop + (has(Trait::HOVER) ? 6 + pose.bob : 0)};
  const auto at = [&](float x, float y) { return origin + V{x, y * low}; };
  V neck =
      at(16 + pose.lean * 50 + pose.forward * .5f + pose.graze * 14, 72 - std::fabs(pose.lean) * 10 + pose.bob - dip);
  neck.y = std::max(neck.y, look.skull * .3f + pose.hop);
  const Back back{at(-14, 34), at(-6, 58), {-1, .1f}, g};

  wing(at(-6, 46), true, false);
  behindTheBack(back);
  volume(BODY, -1).bend(at(-18, g * .7f), at(-50, g * .4f), at(-54 + wave, 26), g * .6f, g * .18f);
  tail(at(-52 + wave, 20), g * .45f);
  volume(BODY)
      .bend(at(-20, g * .8f), at(4, g * .2f), at(24, g * .95f), g * .8f, g * .95f)
      .bend(at(24, g * .95f), at(34, g * 2.4f), at(4, g * 2.3f), g * .95f, g);
  const int coil = canvas.lastVolume;
  if (has(Trait::BELLY)) volume(BELLY).on(coil).bend(at(-20, 0), at(4, 0), at(30, 2), g * .3f, g * .3f);
  if (has(Trait::RINGS) || has(Trait::PLATES) || has(Trait::STRIPES))
    for (float x : {-12.f, 2.f, 16.f}) volume(ACCENT).on(coil).limb(at(x, 0), at(x + 2, g * 1.6f), g * .16f, g * .16f);
  if (has(Trait::RIDGE) || has(Trait::SPINES) || has(Trait::FIN))
    for (int i = 0; i < 3; i++) {
      const V q = at(-14 + i * 3.f, 40 + i * 12.f);
      volume(has(Trait::SPINES) ? HORN : ACCENT).plate({q + V{4, -5}, q + V{-12, 5}, q + V{5, 6}}, 2);
    }
  if (look.arm > 0) armWithWeapon(at(8, 50), pose.farArm + .5f, pose.farReach, true);
  const V point = muzzle;
  volume(BODY)
      .bend(at(6, g * 2.2f), at(-24, 40), at(-2, 56), g, g * .85f)
      .bend(at(-2, 56), at(10, 64 + pose.bob), neck, g * .85f, std::min(g * .75f, look.skull * .34f))
      .joint(at(12, g * 2.2f), g * 1.2f);
  const int trunk = canvas.lastVolume;
  if (has(Trait::BELLY))
    volume(BELLY)
        .on(trunk)
        .bend(at(12, g * 2.2f), at(-13, 42), at(8, 54), g * .55f, g * .5f)
        .bend(at(8, 54), at(20, 62 + pose.bob), neck + V{4, -2}, g * .5f, g * .4f);
  hide(trunk, back);
  wing(at(-10, 46), false, false);
  if (has(Trait::CLOAK) || has(Trait::CAPE))
    volume(CLOTH).plate(
        {neck + V{-g, -3}, neck + V{g * .6f, -4}, at(14, 40), at(4, 22), at(-18 + wave, 26), at(-22, 44)}, 5);
  head(neck, 0);
  if (has(Trait::COLLAR) || has(Trait::RUFF)) {
    Volume collar = volume(has(Trait::RUFF) ? WHITE : ACCENT);
    collar.soft(.5f);
    for (int i = -2; i < 3; i++)
      collar.limb(neck + V{i * g * .3f, 0}, neck + V{i * g * .5f, -g * .9f}, g * .3f, g * .1f);
  }
  if (look.arm > 0) {
    const V mouth = muzzle;
    arm(at(-6, 48), pose.nearArm, pose.nearReach, false);
    muzzle = look.hold.empty() ? mouth : point;
  }
}

void Painter::larva() {
  const float g = look.girth;
  const V origin{pose.forward, pose.bob + pose.hop};
  const auto at = [&](float x, float y) { return origin + V{x, y * (1 - .5f * pose.fall)}; };
  constexpr int rings = 5;
  for (int i = 0; i < rings; i++) {
    const float t = i / float(rings - 1), r = g * (.66f + .34f * t);
    const V q = between(at(-46, g * .8f), at(4, g * 1.1f), t) +
                V{0, std::sin(t * 4 + pose.step * 2 * PI + pose.sway * .5f) * 3 * (1 + pose.stride)};
    for (int k = 0; k < 2; k++)
      volume(HORN, -1).limb(q + V{-2 + k * 5.f, -r * .5f}, q + V{-1 + k * 5.f, -r - 1}, 1.6f, 1.2f);
    if (i == 0) tail(q + V{-r * .6f, r * .3f}, r * .6f);
    volume(i & 1 && has(Trait::STRIPES) ? ACCENT : BODY).ball(q, r, r);
    volume(BELLY).on(canvas.lastVolume).ball(q + V{2, -r}, r, r * .5f);
    if (has(Trait::SPOTS)) volume(ACCENT).on(canvas.lastVolume).ball(q + V{-1, r * .7f}, r * .35f, r * .4f);
    if (has(Trait::SHELL) && i < rings - 1) volume(ACCENT).ball(q + V{0, r * .45f}, r * 1.05f, r * .75f);
  }
  head(at(8 + pose.lean * 20, g * 1.5f + 2), 0);
}

// Beetles, moths, wasps and mantises. Wing cases when it has no wings.
void Painter::insect() {
  const float g = look.girth, low = 1 - std::max(.6f * pose.crouch, .8f * pose.fall), floor = ground();
  const V origin{pose.forward, pose.bob + pose.hop + (has(Trait::HOVER) ? 8 : 0)};
  const auto at = [&](float x, float y) { return origin + V{x, y * low}; };
  const bool winged = look.wings != Wings::NONE;
  const V thorax = at(6, look.leg + 4), belly = at(-22, look.leg);
  const V neck = thorax + V{g * .75f + pose.lean * 14, g * (winged ? .55f : .1f)};
  const Back back{belly, thorax, {0, 1}, g};

  const float toe = look.legGirth * .2f + canvas.unit();  // feet stand on the ground, not in it
  const auto legs = [&](bool far) {
    for (int i = 0; i < 3; i++) {
      const V root = thorax + V{-14 + i * 9.f + (far ? 4 : 0), -g * .4f};
      V end{thorax.x - 42 + i * 31.f + (far ? 9 : 0), floor};
      if (pose.stride != 0) {
        const float turn = 2 * PI * (pose.step + i * .33f + (far ? .5f : 0));
        end = end + V{7 * pose.stride * std::cos(turn), pose.lift * std::max(0.f, std::sin(turn)) * 7};
      }
      const V knee = between(root, end, .5f) + V{(i - 1) * 3.f, look.leg * .5f * low}, shin = between(knee, end, .35f);
      volume(has(Trait::BOOTS) ? DARK : HORN, far ? -1 : 0)
          .soft(.4f)
          .bend(root, knee + V{0, 6}, shin, look.legGirth * .45f, look.legGirth * .36f, 4)
          .limb(shin, end + V{0, toe}, look.legGirth * .36f, look.legGirth * .2f)
          .limb(end + V{0, toe}, end + V{look.legGirth, toe}, look.legGirth * .2f, look.legGirth * .16f);
      if (has(Trait::BOOTS)) volume(DARK, far ? 0 : 1).ball(end + V{1, 2}, 3.4f, 2.4f);
    }
  };
  legs(true);
  wing(thorax + V{-4, g * .6f}, true, false);
  behindTheBack(back);
  if (winged) {
    volume(BODY).soft(.5f).limb(belly + V{4, 0}, belly + V{-26, -6 + pose.sway}, g * .7f, g * .35f);
    const int abdomen = canvas.lastVolume;
    for (int i = 0; i < 3; i++)
      volume(ACCENT).on(abdomen).limb(belly + V{-4 - i * 9.f, 14}, belly + V{-6 - i * 9.f, -16}, g * .14f, g * .14f);
    if (look.tail == Tail::STING)
      volume(METAL).limb(belly + V{-28, -7 + pose.sway}, belly + V{-46, -13 + pose.sway}, g * .18f, .3f);
    else
      tail(belly + V{-24, -4}, g * .4f);
  }
  volume(BODY).ball(thorax, g * .9f, g * .8f);
  if (has(Trait::FLUFF) || has(Trait::RUFF)) {
    Volume ruff = volume(BELLY);
    ruff.soft(.5f);
    for (int i = 0; i < 6; i++)
      ruff.limb(thorax + V{g * .3f, 0}, thorax + V{g * .3f, 0} + polar(.6f + i * .9f, g * 1.15f), g * .5f, g * .1f);
  }
  if (!winged) {
    volume(CLOTH).ball(belly + V{6, 4}, g * 1.75f, g * 1.2f, -.08f);
    const int cases = canvas.lastVolume;
    hide(cases, {belly + V{-8, 4}, belly + V{22, 6}, {0, 1}, g * 1.1f});
    volume(CLOTH, -2).unlined().bend(belly + V{-g * 1.4f, 2}, belly + V{4, g}, belly + V{g * 1.6f, g * .6f},
                                     canvas.unit() * .4f, canvas.unit() * .4f);
  }
  overTheBack(back);
  legs(false);
  if (has(Trait::ROBE)) {  // it falls over the wing cases, and only the feet look out
    const float hem = between(floor, belly.y, .3f), w = pose.sway * 2;
    const float left = belly.x - g * 1.9f - w, right = thorax.x + g * .9f - w;
    volume(CLOTH).plate({thorax + V{g * .5f, g * .9f},
                         belly + V{0, g * 1.45f},
                         {belly.x - g * 1.5f, belly.y + g * .5f},
                         {left, hem},
                         {right, hem},
                         thorax + V{g * .8f, 0}},
                        g * .7f);
    const int robe = canvas.lastVolume;
    for (const float fold : {.25f, .5f, .75f})
      volume(CLOTH, -1).unlined().limb(between(belly, thorax, fold) + V{0, g * .5f},
                                       {between(left, right, fold), hem + 3}, canvas.unit() * .3f, canvas.unit() * .6f);
    volume(TRIM).on(robe).limb({left - 9, hem + 2}, {right + 9, hem + 2}, 2.2f, 2.2f);
  }
  wing(thorax + V{-6, g * .7f}, false, false);
  if (look.arm > 0) arm(thorax + V{g * .6f, g * .3f}, 1.5f + pose.farArm * .4f, pose.farReach, true);
  head(neck, 0);
  if (look.arm > 0) {
    const V mouth = muzzle, hand = arm(thorax + V{g * .5f, -g * .2f}, 1 + pose.nearArm * .6f, pose.nearReach, false);
    if (!look.hold.empty())
      held(look.hold, hand, -.9f + pose.weapon);
    else
      muzzle = mouth;
  }
}

void Painter::pincer(V wrist, float angle, float length, float girth, float open, bool far) {
  volume(ACCENT, far ? -1 : 0)
      .bend(wrist, wrist + polar(angle + 1.2f, length * .6f), wrist + polar(angle + .35f, length * 1.2f), girth,
            girth * .15f);
  volume(ACCENT, far ? -1 : 0)
      .bend(wrist, wrist + polar(angle - .9f, length * .5f), wrist + polar(angle + .1f - open, length), girth * .7f,
            girth * .15f);
}

// A wide shell on six legs with a pair of claws in front; a snail glides on one broad foot.
void Painter::crab() {
  const bool snail = has(Trait::ROOTS);
  const float g = look.girth, floor = ground();
  const float low = 1 - (snail ? .25f : 1) * std::max(.55f * pose.crouch, .85f * pose.fall);
  const V origin{pose.forward, pose.bob + pose.hop};
  const V middle = origin + V{-4, (look.leg + g * .5f) * low};
  const bool house = has(Trait::SHELL) || has(Trait::SQUARE) || has(Trait::SPIRAL);
  const float glide = pose.stride * g * .2f * std::cos(2 * PI * pose.step);
  const V throat = middle + V{g * 1.55f, g * (.35f - .6f * pose.fall)};
  const auto foot = [&] {
    volume(BODY)
        .soft(2)
        .limb({middle.x - g * 1.75f - glide, floor + 1}, {middle.x + g * .2f, floor + g * .3f}, g * .06f, g * .36f)
        .limb({middle.x + g * .2f, floor + g * .3f}, {middle.x + g * 1.9f + glide, floor + g * .2f}, g * .36f, g * .22f)
        .bend({middle.x + g * .5f, floor + g * .45f}, {middle.x + g * 1.5f, floor + g * .4f}, throat, g * .5f,
              g * .42f);
    volume(BELLY).on(canvas.lastVolume).limb({middle.x - g * 3, floor}, {middle.x + g * 3, floor}, g * .16f, g * .16f);
  };
  const auto legs = [&](bool far) {
    if (snail) {
      if (!far) foot();
      return;
    }
    for (int i = 0; i < 3; i++) {
      const V root = middle + V{-g + i * g * .8f, -g * .3f};
      V end{middle.x - g * 2 + i * g * 1.55f + (far ? 6 : 0), floor};
      if (pose.stride != 0) {
        const float turn = 2 * PI * (pose.step + i * .33f + (far ? .5f : 0));
        end = end + V{6 * pose.stride * std::cos(turn), pose.lift * std::max(0.f, std::sin(turn)) * 6};
      }
      const V knee = between(root, end, .5f) + V{(i - 1) * 5.f, look.leg * .5f};
      const float thick = look.legGirth;
      volume(BODY, far ? -1 : 0)
          .soft(.4f)
          .limb(root, knee, thick * .8f, thick * .7f)
          .limb(knee, end + V{0, thick * .2f + canvas.unit()}, thick * .7f, thick * .2f);
    }
  };
  const auto claw = [&](V shoulder, float angle, bool far) {
    const float size = has(Trait::FISTS) && !far ? 1.6f : 1;  // one great claw
    const V elbow = shoulder + polar(angle - 1.1f, look.arm * .4f), wrist = elbow + polar(angle + .5f, look.arm * .55f);
    volume(BODY, far ? -1 : 0)
        .soft(.4f)
        .limb(shoulder, elbow, look.armGirth * .8f, look.armGirth * .7f)
        .limb(elbow, wrist, look.armGirth * .7f, look.armGirth);
    if (has(Trait::BLADES)) {
      volume(METAL, far ? 0 : 1)
          .plate(
              {wrist + polar(angle + 1.9f, 4), wrist + polar(angle + .35f, 34 * size), wrist + polar(angle - .6f, 6)},
              2);
      return;
    }
    pincer(wrist, angle, 20 * size, look.armGirth * 1.7f * size, pose.jaw * .5f, far);
  };
  const Back back{middle + V{-g, 0}, middle + V{g * .8f, 0}, {0, 1}, g};
  legs(true);
  if (look.arm > 0) claw(middle + V{g, g * .2f}, (.85f + pose.farArm * .4f) * (1 - pose.fall), true);
  tail(middle + V{-g * 1.1f, 0}, g * .5f);
  behindTheBack(back);
  volume(BODY).ball(middle, g * 1.45f, g * .8f);
  const int body = canvas.lastVolume;
  if (has(Trait::BELLY)) volume(BELLY).on(body).ball(middle + V{g * .4f, -g * .6f}, g, g * .5f);
  const V roof = middle + V{-g * .25f, g * .75f};
  if (has(Trait::SPIRAL)) {
    volume(ACCENT)
        .soft(2)
        .ball(roof, g * 1.3f, g * 1.2f)
        .limb(roof + V{0, g * .3f}, roof + V{-g * .5f, g * 1.7f}, g * .8f, g * .1f);
    const int shell = canvas.lastVolume;
    for (float t : {.2f, .8f, 1.3f})
      volume(HORN).on(shell).bend(roof + V{-g * 1.4f, g * (t - .5f)}, roof + V{0, g * (t - .1f)},
                                  roof + V{g * 1.3f, g * (t - .7f)}, g * .1f, g * .1f);
  } else if (has(Trait::SQUARE)) {
    volume(ACCENT).plate({roof + V{-g * 1.35f, g * .95f}, roof + V{g * 1.2f, g * .95f}, roof + V{g * 1.3f, -g * .45f},
                          roof + V{-g * 1.4f, -g * .45f}},
                         4);
    const int box = canvas.lastVolume;
    volume(TRIM).on(box).limb(roof + V{-g * 2, g * .25f}, roof + V{g * 2, g * .25f}, g * .08f, g * .08f);
    volume(DARK).unlined().ball(roof + V{0, g * .05f}, g * .14f, g * .14f);
  } else if (has(Trait::SHELL)) {
    volume(ACCENT).soft(1).ball(roof, g * 1.5f, g * 1.05f);
    const int shell = canvas.lastVolume;
    hide(shell, {roof + V{-g, 0}, roof + V{g, 0}, {0, 1}, g});
    for (float x : {-.7f, 0.f, .7f})
      volume(ACCENT, -1)
          .unlined()
          .limb(roof + V{x * g * .7f, g}, roof + V{x * g * 1.2f, -g * .5f}, canvas.unit() * .45f, canvas.unit() * .45f);
  } else {
    hide(body, back);
  }
  overTheBack({roof + V{-g, 0}, roof + V{g, 0}, {0, 1}, g * (house ? 1 : .8f)});
  legs(false);
  head(snail ? throat : middle + V{g * 1.05f, g * .05f}, 0);
  if (look.arm > 0) {
    const V mouth = muzzle;
    claw(middle + V{g * .8f, -g * .3f}, std::max(-.15f, -.1f + pose.nearArm * .6f), false);
    if (!has(Trait::MORTARS)) muzzle = mouth;
  }
}

}  // namespace art::creatures
