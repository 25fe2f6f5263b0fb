// The babies, who are all face, and the ghosts, who have nothing else either.
#include <algorithm>

#include "art/creatures/painter.h"

namespace art::creatures {

// One round body with its face on it: the babies, and whoever never saw a reason to grow a neck.
void Painter::ball() {
  const float squash = 1 - std::max(.28f * pose.crouch, .42f * pose.fall) + pose.bob * .024f, r = look.skull,
              legs = look.leg;
  const float rx = r * look.shoulders * (2 - squash), ry = r * .86f * squash, angle = -pose.lean * .6f + pose.nod * .5f;
  const V middle{pose.forward + pose.lean * 12,
                 ry + legs * (1 - std::max(.5f * pose.crouch, pose.fall)) + pose.hop + (has(Trait::HOVER) ? 5 : 0)};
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
  if (has(Trait::BELLY)) volume(BELLY, 1).on(body).ball(at(.45f, -.72f), rx * .8f, ry * .5f, angle);
  hide(body, {at(-.1f, -.7f), at(-.1f, .75f), {-1, 0}, r * .85f});
  overTheBack(back);
  if (legs > 0) stub(-.35f, -stride, false);

  if (!look.head.empty()) {
    head(at(.25f, -.15f), angle);
  } else {
    features({at(.04f, .06f), at(.7f, .08f), at(.42f, -.4f), size}, false);
    const bool open = pose.mood == Mood::CALM || pose.mood == Mood::FIERCE || !drawing(look.face + "-shut");
    grow(open ? look.face : look.face + "-shut", at(.04f, .06f), angle, size);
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

// A gown that fades towards the ground, with nobody in it; or a wisp that is all tail.
void Painter::ghost() {
  const float g = look.girth, low = 1 - std::max(.45f * pose.crouch, .65f * pose.fall), wave = pose.sway * 3;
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
  if (has(Trait::RIBBONS)) {
    // A short body, and long ribbons where its legs would be. Two of them may still wear their shoes.
    const float waist = look.leg * 1.45f;
    for (int i = 0; i < 5; i++) {
      const float x = float(i - 2) * g * .42f, curl = (i & 1 ? 1.f : -1.f) * g * 1.1f;
      const V end = at(x * 2.4f - wave * (1 + .5f * float(i & 1)), i & 1 ? 5.f : 14.f + 3 * float(i));
      const V middle = at(x * 1.7f + curl, waist * .6f);
      volume(i & 1 ? ACCENT : CLOTH, i == 0 || i == 4 ? -1 : 0)
          .soft(.4f)
          .bend(at(x, waist + 4), middle, end, g * .17f, g * .1f, 10);
      if (has(Trait::BOOTS) && i & 1)
        volume(ACCENT)
            .limb(end, end + V{g * .1f, -1}, g * .3f, g * .34f)
            .limb(end, end + V{g * .8f, -2}, g * .3f, g * .2f);
    }
    volume(CLOTH).soft(2).limb(shoulders, at(0, waist + 2), g, g * .62f);
  } else if (has(Trait::MIST)) {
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
  if (has(Trait::BELLY)) volume(ACCENT).on(gown).limb(at(-60, 13), at(60, 13), 1.4f, 1.4f);
  hide(gown, back);
  if (has(Trait::MIST) && has(Trait::SPOTS))  // stars, where the shirt does not hide them
    for (const V star : {V{-.5f, .62f}, {.35f, .68f}, {0, .42f}, {.45f, .36f}, {-.55f, .24f}, {-.1f, .12f}})
      volume(GLOW, 1).unlined().ball(at(star.x * g, star.y * look.leg), g * .07f, g * .07f);
  if (has(Trait::TUNIC)) {  // a shirt in rags, too small for what wears it
    std::vector<V> shirt{shoulders + V{-g * .8f, 3}, shoulders + V{g * .8f, 3}};
    for (int i = 0; i < 8; i++) shirt.push_back(at(g * (1.15f - .33f * float(i)), look.leg * (i & 1 ? .72f : .98f)));
    volume(HORN).plate(shirt, g * .5f);
  }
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
