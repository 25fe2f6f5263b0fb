// Creatures of the water: those with many arms, fish, and one that flies through it.
#include <algorithm>

#include "art/creatures/painter.h"

namespace art::creatures {

// A great head on curling arms.
void Painter::squid() {
  const float low = 1 - std::max(.5f * pose.crouch, .85f * pose.fall), wave = pose.sway * 3, r = look.skull * .5f,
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
  volume(BODY).ball(top + V{0, r * .25f}, r * .95f, r * .6f);
  const int body = canvas.lastVolume;
  if (has(Trait::APRON)) volume(CLOTH).on(body).ball(top + V{r * .3f, 0}, r * .7f, r * .7f);
  hide(body, back);
  for (int i = 0; i < arms; i += 2) curl(i, true);
  head(top + V{-r * .1f, r * .35f}, pose.lean * -.3f);
  if (has(Trait::SQUARE)) {  // seated in a tub, with company on the rim, drawn for a head 36 pixels wide
    grow(look.other, top + V{-r * 1.85f, r * .5f}, 0, r * canvas.scale / 18);
    volume(CLOTH).plate({top + V{-r * 2.1f, r * .4f}, top + V{r * 2.1f, r * .4f}, top + V{r * 1.6f, -r * .9f},
                         top + V{-r * 1.6f, -r * .9f}},
                        6);
    volume(TRIM).limb(top + V{-r * 2.15f, r * .4f}, top + V{r * 2.15f, r * .4f}, r * .12f, r * .12f);
  }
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
  if (has(Trait::BELLY))
    volume(BELLY, 1).on(body).limb(at(g * 1.4f, -g * .75f), at(-look.torso, -g * .6f), g * .55f, g * .2f);
  hide(body, back);
  overTheBack(back);
  // What it is caught in tips over forwards, but never backwards into the ground.
  grow(look.other, middle, std::min(0.f, angle), g * canvas.scale / 9);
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

// A manta: two great wings of skin that beat slowly. The far one shows its pale underside.
void Painter::ray() {
  const float g = look.girth, beat = pose.flap * 8, wave = pose.sway * 4;
  const V middle{pose.forward, 56 * (1 - .78f * std::max(pose.crouch, pose.fall)) + pose.bob * 2 + pose.hop};
  const auto at = [&](float x, float y) { return middle + V{x, y}; };
  // From the shoulder along the front edge to the tip, and back along the hollow, rippled one behind.
  const auto skin = [&](V front, V tip, V rear, float side) {
    std::vector<V> edge;
    constexpr int steps = 7;
    for (int i = 0; i < steps; i++) {
      const float t = float(i) / steps;
      edge.push_back(between(front, tip, t) + V{13, 5 * side} * std::sin(PI * t));
    }
    for (int i = 0; i <= steps; i++) {
      const float t = float(i) / steps;
      edge.push_back(between(tip, rear, t) + V{17, -4 * side} * std::sin(PI * t) + V{0, (i & 1 ? 1.8f : 0) * side});
    }
    return edge;
  };
  const V high = at(-44, 60 + beat * 1.6f), low = at(-46, -50 * (1 - .8f * std::max(pose.crouch, pose.fall)) - beat);
  volume(BELLY, -1).plate(skin(at(20, 4), high, at(-38, 3), 1), 6);
  volume(BODY).on(canvas.lastVolume).limb(at(32, 12), high + V{4, 2}, 4, 2);
  volume(BODY).soft(.4f).bend(at(-30, 0), at(-58, -8 + wave), at(-58, 26 - wave), g * .26f, g * .08f, 8);
  volume(HORN).plate({at(-54, 24 - wave), at(-57, 46 - wave), at(-63, 24 - wave)}, 2);
  volume(BODY).soft(2).ball(at(0, 0), g * 1.9f, g * .66f).limb(at(0, 0), at(-32, 0), g * .6f, g * .2f);
  volume(BELLY).on(canvas.lastVolume).ball(at(10, -g * .7f), g * 1.6f, g * .4f);
  volume(BODY).soft(2).plate(skin(at(22, 0), low, at(-40, 2), -1), 9);
  const int near = canvas.lastVolume;
  for (const float t : {.25f, .45f, .65f})  // the ribs of the wing
    volume(BODY, -1).unlined().limb(between(at(12, 0), at(-28, 0), t), between(at(16, -14), low, t * .9f + .1f),
                                    canvas.unit() * .3f, canvas.unit() * .5f);
  for (int i = 0; i < 6; i++) {  // its edge is sharp
    const auto edge = [&](float t) { return between(at(22, 0), low, t) + V{13, -5} * std::sin(PI * t); };
    volume(TRIM).on(near).limb(edge(float(i) / 6), edge(float(i + 1) / 6), 2, 2);
  }
  // An old scar in the shape of the moon.
  volume(TRIM).on(near).ball(at(-6, -14), g * .5f, g * .5f);
  volume(BODY).on(near).ball(at(-2, -11), g * .44f, g * .44f);
  head(at(g * .9f, -g * .15f), 0);
}

}  // namespace art::creatures
