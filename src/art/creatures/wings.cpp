// Wings and tails: what moves last and gives a creature its outline.
#include <algorithm>
#include <tuple>

#include "art/creatures/painter.h"

namespace art::creatures {

// Both wings of a creature seen from the front open to either side; those of one seen from the side lie one behind the
// other.
void Painter::wing(V root, bool far, bool bothSides, float raised, float size) {
  if (look.wings == Wings::NONE) return;
  if (has(Trait::MORE_WINGS) && raised == 0) {  // smaller pairs below the great one
    if (look.wings == Wings::FEATHER) wing(root - V{0, look.girth}, far, bothSides, -1.25f, .7f);
    wing(root - V{0, look.girth * .5f}, far, bothSides, -.7f, .85f);
  }
  const float span = look.wingSpan * size, beat = pose.flap * .22f, side = far && bothSides ? -.82f : 1;
  const int shift = far ? -1 : 0;
  if (far && !bothSides) root = root + V{7, 2};
  // Points of the wing: x away from the body, y up, both in spans.
  const auto at = [&](float x, float y) {
    const V v = turned({-x, y}, -beat - look.wingRaise - raised - (bothSides ? 0 : far ? .4f : .05f));
    const V point = root + V{v.x * side, v.y * (1 - .75f * pose.fall)} * span;
    return V{point.x, std::max(point.y, pose.fall)};  // the wings of the fallen lie on the ground
  };
  switch (look.wings) {
    case Wings::FEATHER: {
      const auto bone = [](float t) {
        return V{between(t * .28f, between(.28f, .98f, t), t), between(t * .82f, between(.82f, .84f, t), t)};
      };
      const int feathers = std::clamp(int(span * canvas.scale / 3.6f), 5, 9);
      const float girth = .86f / feathers;
      const auto row = [&](int n, float from, float size) {
        for (int i = n; i-- > 0;) {
          const float t = between(from, 1.f, i / (n - 1.f));
          const V o = bone(t), tip = o + polar(between(-1.9f, .12f, t * std::sqrt(t)), size * (.62f + .5f * t));
          const V middle = between(o, tip, .62f);
          volume(CLOTH, shift)
              .soft(.6f)
              .limb(at(o.x, o.y), at(middle.x, middle.y), span * girth * .8f, span * girth)
              .limb(at(middle.x, middle.y), at(tip.x, tip.y), span * girth, span * .02f);
        }
      };
      row(feathers, .12f, .74f);
      if (feathers > 5) row(feathers - 2, .1f, .36f);
      volume(CLOTH, shift + 1).soft(.8f).bend(at(0, 0), at(.28f, .82f), at(1, .86f), span * .1f, span * .05f);
      break;
    }
    case Wings::BAT: {
      const V wrist = at(.38f, .78f), tips[] = {at(1.15f, .72f), at(1.02f, .14f), at(.68f, -.2f), at(.22f, -.3f)};
      std::vector<V> skin{at(0, .08f), wrist, tips[0]};
      for (int i = 1; i < 4; i++) {
        for (float k : {.25f, .5f, .75f}) {
          const float sag = .26f * (1 - std::fabs(2 * k - 1) * .5f);
          skin.push_back(between(between(tips[i - 1], tips[i], k), wrist, sag));
        }
        skin.push_back(tips[i]);
      }
      volume(CLOTH, shift).plate(skin, 6);
      volume(BODY, shift)
          .soft(.3f)
          .limb(at(0, 0), wrist, span * .06f, span * .05f)
          .limb(wrist, at(.42f, .98f), span * .04f, .2f)
          .limb(wrist, tips[0], span * .04f, .3f);
      for (int i = 1; i < 3; i++)
        volume(CLOTH, shift - 1).unlined().limb(wrist, tips[i], .72f * canvas.unit(), .72f * canvas.unit());
      break;
    }
    case Wings::GAUZE:
      // Glass in a frame of veins: a long upper wing and a short lower one, both pointed.
      for (const auto& [tip, width, tone] : {std::tuple{V{.82f, .04f}, .13f, shift - 1}, {V{1, .78f}, .17f, shift}}) {
        const V along = tip, side = turned(tip, PI / 2) * (1 / length(tip));
        const auto leaf = [&](float t, float w) {
          const V q = along * t + side * (w * width);
          return at(q.x, q.y);
        };
        volume(WHITE, tone)
            .plate({leaf(.04f, 0), leaf(.3f, .75f), leaf(.62f, 1.1f), leaf(.86f, .85f), leaf(1.02f, .1f),
                    leaf(.88f, -.7f), leaf(.6f, -.95f), leaf(.28f, -.5f)},
                   3);
        const float vein = .4f * canvas.unit();
        for (const auto& [from, to] : {std::pair{leaf(.08f, 0), leaf(.95f, .12f)},
                                       {leaf(.35f, .05f), leaf(.66f, .95f)},
                                       {leaf(.5f, .05f), leaf(.84f, .7f)},
                                       {leaf(.35f, 0), leaf(.66f, -.8f)},
                                       {leaf(.55f, .05f), leaf(.88f, -.5f)}})
          volume(ACCENT, tone).unlined().limb(from, to, vein, vein);
      }
      break;
    case Wings::BLADE:
      for (int i = 0; i < 3; i++) {
        const float y = .85f - i * .42f;
        volume(METAL, shift)
            .plate({at(.1f, .1f), at(.35f, y * .6f + .2f), at(1.15f - i * .12f, y + .08f), at(.5f, y * .5f)}, 3);
        volume(GLOW).on(canvas.lastVolume).limb(at(.8f, y * .8f + .1f), at(1.2f, y + .1f), span * .06f, span * .02f);
      }
      volume(BODY, shift).ball(at(.14f, .12f), span * .12f, span * .12f);
      break;
    case Wings::MOTH: {
      volume(CLOTH, shift).soft(2).limb(at(.1f, 0), at(.5f, -.22f), span * .1f, span * .26f);
      volume(CLOTH, shift)
          .soft(2)
          .limb(at(.1f, .12f), at(.72f, .52f), span * .08f, span * .34f)
          .limb(at(.4f, .3f), at(.95f, .86f), span * .2f, span * .1f);
      const int upper = canvas.lastVolume;
      volume(ACCENT).on(upper).ball(at(.74f, .52f), span * .17f, span * .17f);
      volume(DARK).on(upper).ball(at(.74f, .52f), span * .07f, span * .07f);
      break;
    }
    case Wings::PAPER: {
      // One sheet in pleats, folded to a fan: each has a lit face and one in the shade.
      constexpr float reach[] = {.98f, 1.16f, 1.2f, 1.08f, .92f, .74f};
      constexpr int pleats = std::size(reach);
      const V fold = at(.04f, .04f);
      const auto tip = [&](float i, float length) {
        const V q = polar(between(1.42f, -.62f, i / pleats), length);
        return at(q.x, q.y);
      };
      std::vector<V> sheet{fold};
      for (int i = 0; i < pleats; i++) sheet.insert(sheet.end(), {tip(i, reach[i]), tip(i + .55f, reach[i] * .86f)});
      volume(CLOTH, shift).plate(sheet, .1f);
      const int whole = canvas.lastVolume;
      for (int i = 0; i < pleats; i++) {
        const V ridge = tip(i, reach[i]), valley = tip(i + .55f, reach[i] * .86f);
        volume(CLOTH, shift + 1).unlined().plate({fold, ridge, valley}, .1f);
        if (i) volume(CLOTH, shift - 1).unlined().plate({fold, tip(i - .45f, reach[i - 1] * .86f), ridge}, .1f);
        volume(ACCENT).on(whole).limb(between(fold, ridge, .8f), ridge, span * .01f, span * .05f);
      }
      if (has(Trait::WRITTEN)) write(0, tip(1.6f, .5f), tip(1.6f, 1) - tip(1.6f, .5f), tip(3, .5f) - tip(1.6f, .5f), 4);
      break;
    }
    case Wings::SAIL:
      // Two arms of a windmill: a spar with cloth on one side, laced to battens.
      for (const float turn : {-.5f, .95f}) {
        const auto mill = [&](float along, float aside) {
          const V q = turned({along, aside}, turn);
          return at(q.x, q.y);
        };
        volume(CLOTH, shift).plate({mill(.28f, .03f), mill(1.3f, .03f), mill(1.26f, .4f), mill(.32f, .34f)}, 1);
        const float thin = .45f * canvas.unit();
        for (const float batten : {.5f, .75f, 1.f})
          volume(CLOTH, shift - 2).unlined().limb(mill(batten, .02f), mill(batten, .37f), thin, thin);
        volume(CLOTH, shift - 2).unlined().limb(mill(.32f, .19f), mill(1.26f, .22f), thin, thin);
        volume(TRIM, shift).limb(mill(0, 0), mill(1.36f, 0), span * .035f, span * .025f);
      }
      break;
    case Wings::STUB:
      volume(CLOTH, shift)
          .soft(.8f)
          .limb(at(0, 0), at(.38f, .34f), span * .1f, span * .13f)
          .limb(at(.38f, .34f), at(.62f, .5f), span * .1f, span * .02f)
          .limb(at(.1f, 0), at(.5f, .08f), span * .1f, span * .03f);
      break;
    default: break;
  }
}

// The wing that a small bird keeps folded on the ground, open to its side. Its end trails behind the beat.
void Painter::littleWing(V shoulder, bool far) {
  const float span = look.girth * 2.6f * pose.nearReach, beat = pose.flap * .5f + .1f, trail = pose.sway * .45f;
  const int shift = far ? -1 : 0;
  const auto at = [&](float x, float y) {
    constexpr V wrist{.42f, .06f};
    V point{x, y};
    if (x > wrist.x) point = wrist + turned(point - wrist, trail);
    point = turned(point, beat);
    return shoulder + V{far ? point.x : -point.x, point.y} * span;
  };
  volume(CLOTH, shift)
      .soft(.5f)
      .plate({at(0, .1f), at(.42f, .2f), at(.8f, .17f), at(1, .02f), at(.84f, -.07f), at(.86f, -.21f), at(.66f, -.2f),
              at(.64f, -.36f), at(.44f, -.3f), at(.34f, -.4f), at(0, -.2f)},
             4);
  const int whole = canvas.lastVolume;
  volume(ACCENT).on(whole).limb(at(.98f, .04f), at(.4f, -.42f), span * .13f, span * .12f);
  const float thin = .4f * canvas.unit();
  for (const auto& [from, to] : {std::pair{at(.5f, .02f), at(.84f, -.07f)}, {at(.36f, -.04f), at(.66f, -.2f)}})
    volume(CLOTH, shift - 1).unlined().limb(from, to, thin, thin);
  volume(CLOTH, shift + 1)
      .unlined()
      .limb(at(.04f, .04f), at(.42f, .14f), span * .06f, span * .06f)
      .limb(at(.42f, .14f), at(.8f, .12f), span * .06f, span * .03f);
}

void Painter::tail(V root, float girth) {
  const float l = look.tailLength, wave = pose.sway * 4, low = std::min(root.y, girth + 1);
  // Points behind the creature, in tail lengths, that never sink into the ground.
  const auto at = [&](float x, float y) { return V{root.x - x * l, std::max(root.y + y * l, low * .6f)}; };
  switch (look.tail) {
    case Tail::THICK: {
      const V middle = at(.55f, -.75f), tip = at(1, -.1f) + V{0, wave};
      volume(BODY).bend(root, middle, tip, girth, girth * .14f);
      const int whole = canvas.lastVolume;
      if (has(Trait::BELLY) && !kid())
        volume(BELLY).on(whole).bend(root - V{0, girth}, at(.55f, -.95f), at(.9f, -.4f), girth * .35f, 0);
      if (has(Trait::STRIPES))
        for (float x : {.35f, .6f, .82f}) {
          const V b = between(between(root, middle, x), between(middle, tip, x), x);
          volume(ACCENT).on(whole).limb(b + V{0, girth}, b + V{-2, -girth}, girth * .18f, girth * .18f);
        }
      if (has(Trait::RIDGE) || has(Trait::SPINES))
        for (float x : {.3f, .55f, .78f}) {
          const V b = between(between(root, middle, x), between(middle, tip, x), x);
          const float z = girth * (1 - x * .8f);
          volume(ACCENT).plate({b + V{-z * .7f, z * .5f}, b + V{-z * .6f, z * 1.9f}, b + V{z * .6f, z * .8f}}, 2);
        }
      break;
    }
    case Tail::WHIP:
      volume(BODY).bend(root, at(.8f, -.6f), at(.95f, .45f) + V{0, wave}, girth * .35f, girth * .16f, 8);
      volume(ACCENT).ball(at(.96f, .56f) + V{0, wave}, girth * .45f, girth * .7f);
      break;
    case Tail::BUSHY: {
      const V bulge = at(.82f, .2f) + V{wave, 0}, tip = at(.72f, 1.05f) + V{wave * 1.5f, 0};
      volume(BODY)
          .bend(root, at(.55f, -.35f), bulge, girth * .4f, girth * 1.05f)
          .bend(bulge, at(1, .65f) + V{wave, 0}, tip, girth * 1.05f, girth * .08f);
      volume(BELLY).on(canvas.lastVolume).ball(at(.8f, .98f) + V{wave * 1.3f, 0}, girth * 1.3f, girth * 1.1f);
      break;
    }
    case Tail::FAN:
      for (int i = 0; i < 4; i++) {
        const V tip = at(.98f - i * .1f, .62f - i * .36f) + V{0, wave}, middle = between(root, tip, .62f);
        volume(i & 1 ? ACCENT : CLOTH, i > 2 ? -1 : 0)
            .limb(root, middle, girth * .24f, girth * .46f)
            .limb(middle, tip, girth * .46f, girth * .08f)
            .joint(root, girth);
        if (has(Trait::SPOTS))
          volume(GLOW).on(canvas.lastVolume).ball(between(root, tip, .74f), girth * .24f, girth * .24f);
      }
      break;
    case Tail::STING: {
      V last = root;
      {
        Volume rings = volume(BODY);
        rings.soft(.3f);
        for (int i = 1; i <= 6; i++) {
          const float a = i * .42f;
          const V next = root + V{-std::sin(a) * l * .62f, (1 - std::cos(a)) * l * .62f};
          rings.limb(last, next, girth * (.62f - i * .05f), girth * (.55f - i * .05f));
          last = next;
        }
      }
      volume(HORN).bend(last, last + V{l * .1f, l * .22f}, last + V{l * .36f, l * .02f + wave * .4f}, girth * .34f,
                        .3f);
      break;
    }
    case Tail::FLAME: {
      volume(BODY).bend(root, at(.5f, -.65f), at(.9f, 0), girth * .8f, girth * .3f);
      const V tip = at(.9f, .05f);
      volume(ACCENT)
          .limb(tip, tip + V{-wave - l * .1f, l * .5f}, girth * .7f, .3f)
          .limb(tip, tip + V{-l * .26f, l * .26f + wave}, girth * .6f, .3f);
      volume(GLOW).on(canvas.lastVolume).limb(tip, tip + V{-wave, l * .3f}, girth * .4f, .3f);
      break;
    }
    case Tail::FISH: {
      volume(BODY).bend(root, at(.5f, -.5f), at(.8f, .1f), girth * .8f, girth * .3f);
      const V tip = at(.8f, .1f);
      volume(ACCENT).plate(
          {tip, tip + V{-l * .3f, l * .42f + wave}, tip + V{-l * .24f, l * .1f}, tip + V{-l * .45f, -l * .1f + wave}},
          3);
      break;
    }
    case Tail::RINGED: {
      const V middle = at(.75f, -.3f), tip = at(.75f, 1.05f) + V{wave, 0};
      volume(BODY).bend(root, middle, tip, girth * .5f, girth * .62f, 8);
      const int whole = canvas.lastVolume;
      for (float x : {.45f, .68f, .9f}) {
        const V b = between(between(root, middle, x), between(middle, tip, x), x);
        volume(has(Trait::FLAMES) ? GLOW : ACCENT)
            .on(whole)
            .limb(b - V{girth, 0}, b + V{girth, 0}, girth * .24f, girth * .24f);
        if (has(Trait::FLAMES))
          volume(GLOW).limb(b + V{-girth * .8f, 0}, b + V{-girth * 1.4f, girth * 1.5f}, girth * .34f, .2f);
      }
      break;
    }
    case Tail::RIBBON:
      for (int i = 0; i < 2; i++)
        volume(ACCENT, -i)
            .soft(.5f)
            .bend(root, at(.45f, .5f - i * .5f), at(.7f, .1f - i * .25f) + V{0, wave}, girth * .18f, girth * .26f)
            .bend(at(.7f, .1f - i * .25f) + V{0, wave}, at(.95f, -.3f), at(1.2f, .25f - i * .4f) + V{0, -wave},
                  girth * .26f, girth * .1f);
      break;
    case Tail::PUFF:
      volume(BELLY)
          .soft(.6f)
          .ball(at(.22f, .1f), girth * .8f, girth * .8f)
          .limb(at(.22f, .1f), at(.42f, .3f) + V{0, wave * .3f}, girth * .6f, girth * .1f);
      break;
    case Tail::CLUB:
      volume(BODY).bend(root, at(.5f, -.5f), at(.9f, .1f) + V{0, wave}, girth * .6f, girth * .3f);
      // a boulder that has grown into the end, with a light edge
      volume(ACCENT).ball(at(1, .14f) + V{0, wave}, girth * .95f, girth * .8f);
      volume(ACCENT, 1).limb(at(.92f, .3f) + V{0, wave}, at(1.06f, .3f) + V{0, wave}, girth * .34f, girth * .2f);
      break;
    case Tail::BLADE:
      volume(BODY).bend(root, at(.5f, -.6f), at(.7f, 0), girth * .6f, girth * .3f);
      volume(METAL, 1).plate({at(.6f, .04f), at(.9f, .34f) + V{0, wave}, at(1.2f, .2f) + V{0, wave}, at(.74f, -.14f)},
                             2);
      break;
    case Tail::CURL:
      volume(BODY)
          .bend(root, at(.7f, -.3f), at(.75f, .3f), girth * .5f, girth * .36f)
          .bend(at(.75f, .3f), at(.72f, .66f), at(.45f, .5f) + V{0, wave}, girth * .36f, girth * .16f)
          .bend(at(.45f, .5f) + V{0, wave}, at(.36f, .3f), at(.55f, .3f), girth * .16f, girth * .1f);
      break;
    default: break;
  }
}

}  // namespace art::creatures
