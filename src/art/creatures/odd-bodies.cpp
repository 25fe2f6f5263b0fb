// Creatures that roll, crawl, swim, float or take root.
#include <algorithm>

#include "art/creatures/painter.h"

namespace art::creatures {

// One round body with its face on it: the babies, and whoever never saw a reason to grow a neck.
void Painter::ball() {
  const float squash = 1 - .28f * std::max(pose.crouch, pose.fall) + pose.bob * .012f, r = look.skull, legs = look.leg;
  const float rx = r * look.shoulders * (2 - squash), ry = r * .86f * squash, angle = -pose.lean * .6f + pose.nod * .5f;
  const V middle{pose.forward + pose.lean * 12,
                 ry + legs * (1 - .5f * pose.crouch) + pose.hop + (has(Trait::HOVER) ? 5 : 0)};
  const auto at = [&](float x, float y) { return middle + turned({x * rx, y * ry}, angle); };
  const float wave = pose.sway * 2, floor = pose.hop, grown = std::max(.6f, r * canvas.scale / 8);
  const float size = std::fabs(grown - 1) < .32f ? 1 : grown;
  const Back back{at(-.5f, .2f), at(.3f, .5f), {-.3f, .95f}, r * .62f};

  wing(at(.1f, .2f), true, true), wing(at(-.6f, .2f), false, true);
  tail(at(-.75f, -.3f), r * .27f);
  behindTheBack(back);
  const float stride = pose.stride * 5 * std::cos(2 * PI * pose.step);
  const auto stub = [&](float x, float shift, bool far) {
    const V foot{middle.x + rx * x + shift, floor + r * .16f + std::max(0.f, shift) * .3f};
    volume(has(Trait::BOOTS) ? DARK : BODY, far ? -1 : 0)
        .limb(foot + V{0, legs}, foot, r * .26f, r * .26f)
        .ball(foot + V{r * .06f, 0}, r * .34f, r * .21f);
  };
  if (legs > 0) stub(.5f, stride, true);
  grow(look.back, at(-.6f, .1f), angle, size);
  grow(look.ears, at(.42f, .74f), angle - .35f, size, -1);
  grow(look.horns, at(.42f, .74f), angle - .35f, size, -1);
  if (look.arm > 0) arm(at(.8f, -.1f), pose.farArm + .6f, pose.farReach, true);

  if (has(Trait::SQUARE)) {
    volume(BODY).plate({at(-.92f, .92f), at(.92f, .92f), at(1, .7f), at(1, -.7f), at(.9f, -.95f), at(-.9f, -.95f),
                        at(-1, -.7f), at(-1, .7f)},
                       r * .4f);
  } else {
    Volume body = volume(BODY);
    body.soft(has(Trait::FLUFF) || has(Trait::STAR) || has(Trait::PRICKLES) ? .5f : 2).ball(middle, rx, ry, angle);
    if (has(Trait::DRIP)) body.limb(at(-.1f, .3f), at(-.35f + wave * .02f, 1.55f), r * .6f, r * .06f);
    if (has(Trait::FLUFF))
      for (int i = 0; i < 9; i++) {
        const float t = .7f + i * .7f;
        body.limb(middle, at(std::cos(t) * 1.2f, std::sin(t) * 1.2f), r * .72f, r * .1f);
      }
    if (has(Trait::STAR))
      for (int i = 0; i < 5; i++) {
        const float t = PI / 2 + i * 2 * PI / 5;
        body.limb(middle, at(std::cos(t) * 1.5f, std::sin(t) * 1.5f), r * .66f, r * .1f);
      }
    if (has(Trait::PRICKLES))
      for (int i = 0; i < 9; i++) {
        const float t = .1f + i * .46f;
        body.limb(at(std::cos(t) * .7f, std::sin(t) * .7f), at(std::cos(t) * 1.45f, std::sin(t) * 1.45f), r * .2f,
                  r * .02f);
      }
    if (has(Trait::FLAMES))
      body.limb(at(.1f, .2f), at(.1f + wave * .03f, 1.75f), r * .6f, r * .05f)
          .limb(at(-.4f, 0), at(-.95f + wave * .03f, 1.25f), r * .45f, r * .05f);
    if (has(Trait::MIST))
      body.limb(at(-.2f, -.4f), at(-1.3f, -.9f), r * .5f, r * .05f)
          .limb(at(-.9f, -.8f), at(-1.6f, -.3f + wave * .05f), r * .2f, r * .05f);
    if (has(Trait::ROOTS)) body.ball(at(0, -.45f), rx * 1.12f, ry * .5f, angle);
  }
  const int body = canvas.lastVolume;
  if (has(Trait::BACK_BELLY)) volume(BELLY, 1).on(body).ball(at(.45f, -.72f), rx * .8f, ry * .5f, angle);
  hide(body, {at(-.1f, -.7f), at(-.1f, .75f), {-1, 0}, r * .85f});
  overTheBack(back);
  if (legs > 0) stub(-.35f, -stride, false);

  if (!look.head.empty()) {
    head(at(.25f, -.15f), angle);
  } else {
    features({at(.04f, .06f), at(.7f, .08f), at(.42f, -.4f), size}, false);
    grow(look.face, at(.04f, .06f), angle, size);
    muzzle = at(.95f, -.3f);
    profile = {at(-1, 0), at(1, 0), at(.05f, .05f)};
  }
  if (has(Trait::HALO)) halo(at(.1f, 1.45f), r * .5f);
  grow(look.ears, at(-.5f, .7f), angle, size);
  grow(look.horns, at(-.5f, .7f), angle, size);
  grow(look.top, at(.05f, .9f), angle, size);
  if (look.arm > 0) {
    const V at2 = arm(at(-.55f, -.15f), pose.nearArm - .3f, pose.nearReach, false);
    if (!look.hold.empty()) held(look.hold, at2, -.4f + pose.weapon);
  }
}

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
  if (has(Trait::BACK_BELLY)) volume(BELLY).on(coil).bend(at(-20, 0), at(4, 0), at(30, 2), g * .3f, g * .3f);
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
  if (has(Trait::BACK_BELLY))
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
  const float g = look.girth, low = 1 - .6f * std::max(pose.crouch, pose.fall), floor = ground();
  const V origin{pose.forward, pose.bob + pose.hop + (has(Trait::HOVER) ? 8 : 0)};
  const auto at = [&](float x, float y) { return origin + V{x, y * low}; };
  const bool winged = look.wings != Wings::NONE;
  const V thorax = at(6, look.leg + 4), belly = at(-22, look.leg);
  const V neck = thorax + V{g * .75f + pose.lean * 14, g * (winged ? .55f : .1f)};
  const Back back{belly, thorax, {0, 1}, g};

  const auto legs = [&](bool far) {
    for (int i = 0; i < 3; i++) {
      const V root = thorax + V{-14 + i * 9.f + (far ? 4 : 0), -g * .4f};
      V end{thorax.x - 42 + i * 31.f + (far ? 9 : 0), floor};
      if (pose.stride > 0) {
        const float turn = 2 * PI * (pose.step + i * .33f + (far ? .5f : 0));
        end = end + V{7 * pose.stride * std::cos(turn), std::max(0.f, std::sin(turn)) * 7};
      }
      const V knee = between(root, end, .5f) + V{(i - 1) * 3.f, look.leg * .5f * low}, shin = between(knee, end, .35f);
      volume(has(Trait::BOOTS) ? DARK : HORN, far ? -1 : 0)
          .soft(.4f)
          .bend(root, knee + V{0, 6}, shin, look.legGirth * .45f, look.legGirth * .36f, 4)
          .limb(shin, end, look.legGirth * .36f, look.legGirth * .16f);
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

// A wide shell on six legs with a pair of claws in front.
void Painter::crab() {
  const float g = look.girth, low = 1 - .55f * std::max(pose.crouch, pose.fall), floor = ground();
  const V origin{pose.forward, pose.bob + pose.hop};
  const V middle = origin + V{-4, (look.leg + g * .5f) * low};
  const bool house = has(Trait::SHELL) || has(Trait::SQUARE) || has(Trait::SPIRAL);
  const auto legs = [&](bool far) {
    for (int i = 0; i < 3; i++) {
      const V root = middle + V{-g + i * g * .8f, -g * .3f};
      V end{middle.x - g * 2 + i * g * 1.55f + (far ? 6 : 0), floor};
      if (pose.stride > 0) {
        const float turn = 2 * PI * (pose.step + i * .33f + (far ? .5f : 0));
        end = end + V{6 * pose.stride * std::cos(turn), std::max(0.f, std::sin(turn)) * 6};
      }
      const V knee = between(root, end, .5f) + V{(i - 1) * 5.f, look.leg * .5f};
      volume(BODY, far ? -1 : 0)
          .soft(.4f)
          .limb(root, knee, look.legGirth * .8f, look.legGirth * .7f)
          .limb(knee, end, look.legGirth * .7f, look.legGirth * .2f);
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
    const float r = look.armGirth * 1.7f * size, l = 20 * size;
    volume(ACCENT, far ? -1 : 0)
        .bend(wrist, wrist + polar(angle + 1.2f, l * .6f), wrist + polar(angle + .35f, l * 1.2f), r, r * .15f);
    volume(ACCENT, far ? -1 : 0)
        .bend(wrist, wrist + polar(angle - .9f, l * .5f), wrist + polar(angle + .1f - pose.jaw * .5f, l), r * .7f,
              r * .15f);
  };
  const Back back{middle + V{-g, 0}, middle + V{g * .8f, 0}, {0, 1}, g};
  legs(true);
  if (look.arm > 0) claw(middle + V{g, g * .2f}, .85f + pose.farArm * .4f, true);
  tail(middle + V{-g * 1.1f, 0}, g * .5f);
  behindTheBack(back);
  volume(BODY).ball(middle, g * 1.45f, g * .8f);
  const int body = canvas.lastVolume;
  if (has(Trait::BACK_BELLY)) volume(BELLY).on(body).ball(middle + V{g * .4f, -g * .6f}, g, g * .5f);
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
  head(middle + V{g * 1.05f, g * .05f}, 0);
  if (look.arm > 0) {
    const V mouth = muzzle;
    claw(middle + V{g * .8f, -g * .3f}, std::max(-.15f, -.1f + pose.nearArm * .6f), false);
    if (!has(Trait::MORTARS)) muzzle = mouth;
  }
}

// A great head on curling arms.
void Painter::squid() {
  const float low = 1 - .5f * std::max(pose.crouch, pose.fall), wave = pose.sway * 3, r = look.skull * .5f,
              floor = pose.hop;
  const int arms = has(Trait::FEW_ARMS) ? 5 : 8;
  const V top{pose.forward, (look.leg + 2) * low + pose.bob * 1.5f + pose.hop};
  const auto curl = [&](int i, bool front) {
    const float x = (i - (arms - 1) / 2.f) * 2 / (arms - 1),
                step = pose.stride ? 4 * std::cos(2 * PI * (pose.step + i * .4f)) : 0;
    const V root = top + V{x * r * .8f, r * .12f}, end{top.x + x * r * 2.3f + step, floor + (i & 1 ? 3.f : 1.f)};
    const V knee = between(root, end, .55f) + V{x * r * .5f + wave * .5f, -r * .1f};
    volume(front ? BODY : ACCENT, front ? 0 : -1)
        .bend(root, knee, end, look.legGirth, look.legGirth * .5f, 5)
        .bend(end, end + V{x * r * .5f, 0}, end + V{x * r * .55f, r * .3f}, look.legGirth * .5f, look.legGirth * .2f,
              3);
    if (front && !kid())
      volume(BELLY)
          .on(canvas.lastVolume)
          .bend(root + V{1, -1}, knee + V{1, -3}, end + V{1, -2}, look.legGirth * .4f, look.legGirth * .3f, 5);
  };
  for (int i = 1; i < arms; i += 2) curl(i, false);
  const Back back{top + V{-r * .6f, r * .2f}, top + V{-r * .2f, r}, {-1, .2f}, r * .6f};
  wing(top + V{0, r}, true, true), wing(top + V{-4, r}, false, true);
  behindTheBack(back);
  if (has(Trait::CAPE))
    volume(CLOTH, -1).plate({top + V{-r * .8f, r * .6f}, top + V{r * .8f, r * .6f}, top + V{-r * .2f, -r},
                             top + V{-r * 2.2f - wave, -r * 1.1f}},
                            5);
  if (look.arm > 0) armWithWeapon(top + V{r * .6f, r * .3f}, pose.farArm + .7f, pose.farReach, true);
  const V point = muzzle;
  if (has(Trait::SQUARE)) {  // seated in a tub
    volume(CLOTH).plate({top + V{-r * 1.5f, r * .5f}, top + V{r * 1.5f, r * .5f}, top + V{r * 1.1f, -r * .9f},
                         top + V{-r * 1.1f, -r * .9f}},
                        6);
    volume(TRIM).limb(top + V{-r * 1.55f, r * .5f}, top + V{r * 1.55f, r * .5f}, r * .12f, r * .12f);
  }
  volume(BODY).ball(top + V{0, r * .25f}, r * .95f, r * .6f);
  const int body = canvas.lastVolume;
  if (has(Trait::APRON)) volume(CLOTH).on(body).ball(top + V{r * .3f, 0}, r * .7f, r * .7f);
  hide(body, back);
  for (int i = 0; i < arms; i += 2) curl(i, true);
  head(top + V{-r * .1f, r * .35f}, pose.lean * -.3f);
  if (look.arm > 0) {
    const V mouth = muzzle;
    arm(top + V{-r * .6f, r * .2f}, pose.nearArm, pose.nearReach, false);
    muzzle = look.hold.empty() ? mouth : point;
  }
}

void Painter::fish() {
  const float g = look.girth, wave = pose.sway * 4,
              angle = pose.nod * .6f - pose.lean * .3f + (has(Trait::STILTS) ? .9f : 0);
  const float above = (kid() ? 6.f : 12.f) * (1 - std::max(pose.crouch, pose.fall)) + pose.bob * 1.8f + pose.hop;
  const V middle{pose.forward + 2, above + g};
  const auto at = [&](float x, float y) { return middle + turned({x, y}, angle); };
  const V end = at(-look.torso, 4 + wave * .5f);
  const Back back{at(-look.torso * .5f, g * .1f), at(g * .4f, g * .2f), turned({0, 1}, angle), g * .8f};

  volume(ACCENT, -1)
      .plate({at(4, -g * .5f), at(-6, -g * 1.5f - wave), at(-16, -g * 1.35f - wave), at(-8, -g * .4f)}, 3);
  volume(ACCENT).plate(
      {end + V{4, 3}, end + V{-20, 22 + wave}, end + V{-13, 2 + wave}, end + V{-22, -16 + wave}, end + V{4, -3}}, 4);
  if (has(Trait::FIN))
    volume(ACCENT).plate({at(14, g * .75f), at(-2, g * 1.75f), at(-16, g * 1.6f), at(-12, g * 1.1f), at(-24, g * .55f)},
                         4);
  behindTheBack(back);
  if (look.arm > 0) arm(at(g * .5f, -g * .3f), pose.farArm + .9f, pose.farReach, true);
  volume(BODY).soft(1.6f).ball(at(4, 0), g * 1.3f, g, angle).limb(at(-10, 0), end, g * .8f, g * .2f);
  const int body = canvas.lastVolume;
  if (has(Trait::BACK_BELLY))
    volume(BELLY, 1).on(body).limb(at(g * 1.4f, -g * .75f), at(-look.torso, -g * .6f), g * .55f, g * .2f);
  hide(body, back);
  overTheBack(back);
  if (!look.head.empty()) {
    head(at(g * .35f, -g * .25f), angle);
  } else {
    const float size = g * canvas.scale / 8;
    features({at(g * .45f, g * .16f), at(g * 1.05f, g * .2f), at(g * .95f, -g * .35f), size}, false);
    grow(look.ears, at(-g * .1f, g * .7f), angle, std::max(.8f, size));
    grow(look.top, at(g * .35f, g * .85f), angle, std::max(.8f, size));
    grow(look.face, at(g * .45f, g * .16f), angle, size);
    muzzle = at(g * 1.3f, -g * .25f);
    profile = {at(-g * .8f, 0), muzzle, at(g * .45f, g * .1f)};
  }
  volume(ACCENT).plate({at(2, -g * .25f), at(-14, -g * 1.15f - wave), at(-24, -g * .95f - wave), at(-16, -g * .1f)}, 4);
  if (look.arm > 0) {
    const V mouth = muzzle;
    arm(at(-g * .2f, -g * .3f), pose.nearArm + .2f, pose.nearReach, false);
    muzzle = mouth;
  }
}

// A manta: two great wings of skin that beat slowly.
void Painter::ray() {
  const float g = look.girth, beat = pose.flap * 10, wave = pose.sway * 4;
  const V middle{pose.forward, 34 * (1 - .6f * std::max(pose.crouch, pose.fall)) + pose.bob * 2 + pose.hop};
  const auto at = [&](float x, float y) { return middle + V{x, y}; };
  volume(BODY, -1).plate({at(10, 4), at(2, 22 + beat), at(-12, 44 + beat * 1.6f), at(-20, 26 + beat), at(-26, 4)}, 7);
  volume(BODY).soft(.4f).bend(at(-24, 0), at(-56, 4 + wave), at(-82, 22 - wave), g * .3f, g * .06f, 8);
  volume(HORN).plate({at(-78, 16 - wave), at(-92, 32 - wave), at(-72, 24 - wave)}, 2);
  volume(BODY).soft(2).ball(at(0, 0), g * 1.8f, g * .7f).limb(at(0, 0), at(-28, 0), g * .6f, g * .2f);
  const int body = canvas.lastVolume;
  volume(BELLY).on(body).ball(at(8, -g * .7f), g * 1.4f, g * .5f);
  volume(BODY).plate(
      {at(16, 2), at(6, -16 - beat), at(-14, -32 - beat * 1.4f), at(-24, -20 - beat), at(-30, 0), at(-6, 8)}, 7);
  const int near = canvas.lastVolume;
  volume(TRIM).on(near).limb(at(6, -16 - beat), at(-14, -33 - beat * 1.4f), 1.6f, 1.6f);
  volume(ACCENT).on(near).ball(at(-10, -10 - beat * .6f), g * .34f, g * .5f);
  head(at(g * 1.1f, -g * .1f), 0);
}

// A flower face on a stem, with leaves for hands.
void Painter::flower() {
  const float g = look.girth, low = 1 - .5f * std::max(pose.crouch, pose.fall), floor = ground();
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
  if (has(Trait::BACK_BELLY))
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
  const float g = look.girth, low = 1 - .4f * std::max(pose.crouch, pose.fall), floor = ground();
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
  const V mouth = muzzle, hand = branch(shoulders + V{-g * .6f, 0}, -.35f + pose.nearArm, false);
  if (!look.other.empty()) held(look.other, hand, 0);
  muzzle = look.hold.empty() ? mouth : point;
}

// A gown that fades towards the ground, with nobody in it; or a wisp that is all tail.
void Painter::ghost() {
  const float g = look.girth, low = 1 - .45f * std::max(pose.crouch, pose.fall), wave = pose.sway * 3;
  const V origin{pose.forward, 9 * (1 - pose.fall) + pose.bob * 2 + pose.hop};
  const auto at = [&](float x, float y) { return origin + V{x + pose.lean * y * .5f, y * low}; };
  const V shoulders = at(0, look.leg + look.torso), neck = shoulders + V{pose.lean * look.neck, look.neck};
  const Back back{at(0, look.leg), shoulders, {-1, 0}, g};
  wing(shoulders + V{0, -2}, true, true), wing(shoulders + V{-4, -2}, false, true);
  behindTheBack(back);
  const auto sleeve = [&](V shoulder, float angle, float reach, bool far) {
    const V hand = shoulder + polar(angle - PI / 2, look.arm * reach);
    volume(HORN, far ? -1 : 0).ball(hand, look.armGirth * .8f, look.armGirth * .8f);
    for (int i = 0; i < 3; i++)
      volume(HORN, far ? -1 : 0)
          .limb(hand, hand + polar(angle - PI / 2 + (i - 1) * .5f, look.armGirth * 1.8f), 1.4f, .4f);
    volume(CLOTH, far ? -1 : 0)
        .limb(shoulder, between(shoulder, hand, .85f), look.armGirth, look.armGirth * 1.6f)
        .joint(shoulder, far ? 0 : 6);
    return hand;
  };
  const bool arms = look.arm > 0;
  if (arms) {
    if (!look.hold.empty())
      held(look.hold, shoulders + V{g * .5f, -3} + polar(pose.farArm + .6f - PI / 2, look.arm * pose.farReach),
           pose.farArm + .6f - PI + 1.7f + pose.weapon);
    sleeve(shoulders + V{g * .5f, -3}, pose.farArm + .6f, pose.farReach, true);
  }
  const V point = muzzle;
  if (has(Trait::MIST)) {
    // The body thins out into one curling tail.
    volume(CLOTH)
        .soft(2)
        .limb(shoulders, at(-2, look.leg * .7f), g, g * .85f)
        .bend(at(-2, look.leg * .7f), at(-g * .3f, 4), at(-g * 1.8f - wave, 5), g * .8f, g * .1f, 8);
  } else {
    std::vector<V> cloth{shoulders + V{-g * .6f, 2}, shoulders + V{g * .6f, 2}, at(g * .95f, look.leg * .8f)};
    constexpr int folds = 5;
    const float wide = g * look.shoulders * 1.25f;
    for (int i = 0; i < folds; i++)
      cloth.push_back(at(wide - i * 2 * wide / (folds - 1) + wave * .6f - 3, i & 1 ? 11.f : i == 4 ? 3.f : 0.f));
    cloth.push_back(at(-g * 1.05f, look.leg * .8f));
    volume(CLOTH).plate(cloth, g * .8f);
  }
  const int gown = canvas.lastVolume;
  volume(BODY).on(gown).plate(
      {shoulders + V{g * .1f, 6}, shoulders + V{g * .8f, 6}, at(g * 1.2f, -4), at(g * .35f, -4)}, 4);
  if (has(Trait::BACK_BELLY)) volume(ACCENT).on(gown).limb(at(-60, 13), at(60, 13), 1.4f, 1.4f);
  hide(gown, back);
  if (has(Trait::BUTTONS))
    for (int i = 0; i < 3; i++)
      volume(TRIM, 1).unlined().ball(between(shoulders, at(0, look.leg), .2f + i * .35f) + V{g * .4f, 0},
                                     std::max(canvas.unit() * .7f, g * .1f), std::max(canvas.unit() * .7f, g * .1f));
  if (has(Trait::ARMOUR) || has(Trait::PADS)) {
    volume(METAL).ball(shoulders + V{-g * .6f, 1}, g * .55f, g * .4f, .3f);
    volume(METAL).ball(shoulders + V{g * .7f, 1}, g * .4f, g * .35f, -.3f);
  }
  if (has(Trait::RUFF) || has(Trait::COLLAR))
    volume(has(Trait::RUFF) ? WHITE : ACCENT).ball(neck + V{0, -1}, g * .75f, g * .3f);
  head(neck, 0);
  const V mouth = muzzle;
  if (arms) {
    const V shoulder = shoulders + V{-g * .4f, -4}, hand = sleeve(shoulder, pose.nearArm + .35f, pose.nearReach, false);
    if (!look.other.empty()) held(look.other, hand, 0);
  }
  muzzle = look.hold.empty() ? mouth : point;
}

}  // namespace art::creatures
