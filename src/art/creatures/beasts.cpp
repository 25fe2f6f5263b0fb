// Creatures on four legs, and birds.
#include <algorithm>

#include "art/creatures/painter.h"

namespace art::creatures {

void Painter::quadruped() {
  const float g = look.girth, l = look.torso;
  const float standing = look.leg * (1 - std::max(.66f * pose.crouch, .9f * pose.fall)) + pose.bob + pose.hop;
  V rump{-l * .55f + pose.forward, standing + g * .25f + pose.lean * 8};
  V shoulder{l * .45f + pose.forward, standing + g * .45f - pose.lean * 34};
  const V middle = between(rump, shoulder, .42f) + V{0, g * .12f};
  V neck = shoulder +
           upwards(.5f + pose.lean * .8f + pose.crouch * .7f + pose.fall * 1.35f + pose.graze * 1.25f) * look.neck;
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
  if (has(Trait::BELLY))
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
  // Drawn for the back of a Champion, which is 18 pixels thick, and always level, as water is.
  grow(look.other, between(rump, shoulder, .42f) + V{0, g * .72f}, 0, g * canvas.scale / 9);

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
    volume(ACCENT).bend(neck + V{-throat, -2}, neck + V{-throat - g * .6f, -1},
                        neck + V{-throat - g * .7f, -g * 1.2f + pose.sway * 3}, g * .22f, g * .2f);
  }
  if (has(Trait::MORTARS)) muzzle = barrel;
}

void Painter::bird() {
  const float g = look.girth, bend = .5f + look.stoop + pose.lean + .7f * pose.fall;
  const float standing = look.leg * (1 - std::max(.7f * pose.crouch, .95f * pose.fall)) + pose.bob + pose.hop;
  const V hip{-6 + pose.forward, standing + g * .5f}, chest = hip + upwards(bend) * look.torso;
  V neck = chest + upwards(.25f + pose.lean + pose.graze * .9f + pose.fall * 1.3f) * look.neck;
  neck.y = std::max(neck.y, look.skull * .3f);
  const Back back{hip, chest, turned(upwards(bend), PI / 2), g};

  const auto shank = [&](float x, bool far) {
    const V top = hip + V{x, -g * .4f}, trailing = top + V{-look.leg * .5f, -look.leg * .45f};
    const V at = pose.airborne ? trailing : stepped({hip.x + x + 3, ground()}, far ? .5f : 0, 10);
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
  // Fans of paper stand up from the back: before the breast they would seem to grow out of the throat.
  const bool toBothSides = look.wings != Wings::PAPER;
  if (spread)
    wing(chest + V{g * .3f, g * .1f}, true, toBothSides), wing(chest + V{-g * .4f, g * .1f}, false, toBothSides);
  if (!spread && pose.airborne) littleWing(chest + V{g * .45f, g * .1f}, true);
  behindTheBack(back);
  if (has(Trait::CAPE)) cape(chest + V{-g * .5f, 0}, chest + V{g * .5f, 0}, hip);
  tail(hip + V{-g * .5f, g * .1f}, g * .6f);
  shank(g * .45f, true);
  volume(BODY)
      .soft(1.6f)
      .limb(hip, chest, g, g * .86f)
      .limb(chest, neck, g * .75f, std::min(g * .7f, look.skull * .36f));
  const int trunk = canvas.lastVolume;
  if (has(Trait::BELLY))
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
  const V shoulder = chest + V{-g * .4f, -g * .05f};
  if (!spread && pose.airborne) littleWing(shoulder, false);
  if (!spread && !pose.airborne) {
    // A folded wing that lifts with the near arm.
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
