// Markings, clothes, armour and luggage.
#include <algorithm>

#include "art/creatures/painter.h"

namespace art::creatures {

// Lines of handwriting upon a volume, or upon whatever is there: dark on light paper and light on dark.
void Painter::write(int sheet, V start, V line, V next, int lines) {
  const bool dark = (canvas.palette[CLOTH].tone[2] >> 8 & 255) < 128;
  for (int i = 0; i < lines; i++) {
    const V from = start + next * (float(i) / float(lines));
    for (float at = 0; at < .95f;) {
      const float word = .1f + .06f * float(int(at * 37 + i * 5) % 4);
      volume(dark ? WHITE : DARK)
          .on(sheet)
          .unlined()
          .limb(from + line * at, from + line * std::min(1.f, at + word), .45f * canvas.unit(), .45f * canvas.unit());
      at += word + std::max(.08f, 2.5f * canvas.unit() / length(line));
    }
  }
}

// What is painted upon the trunk: it takes the trunk's own light.
void Painter::hide(int body, const Back& back) {
  const V along = back.to - back.from, out = back.out;
  const float g = back.girth;
  const auto at = [&](float t, float up) { return between(back.from, back.to, t) + out * (g * up); };
  const auto band = [&](Material material, float t, float width) {
    volume(material).on(body).limb(at(t, 1.6f), at(t, -1.8f), width, width);
  };
  const V ahead = along * (1 / std::max(1.f, length(along)));
  if (has(Trait::MAIL)) volume(METAL).on(body).limb(at(-.5f, 0), at(1.5f, 0), g * 2, g * 2);
  if (has(Trait::STRIPES))
    for (float t : {.1f, .48f, .86f}) volume(ACCENT).on(body).limb(at(t, 1.2f), at(t, .15f), g * .17f, .2f);
  if (has(Trait::RINGS))
    for (float t : {.15f, .6f}) band(ACCENT, t, g * .14f);
  if (has(Trait::SPOTS))
    for (int i = 0; i < 4; i++)
      volume(ACCENT).on(body).ball(at(.05f + i * .3f, i & 1 ? .15f : .62f), g * .2f, g * .18f);
  if (has(Trait::SEAMS)) {
    volume(TRIM)
        .on(body)
        .limb(at(.2f, 1.3f), at(.45f, .3f), canvas.unit() * .6f, canvas.unit() * .6f)
        .limb(at(.45f, .3f), at(.3f, -.2f), canvas.unit() * .6f, canvas.unit() * .6f)
        .limb(at(.3f, -.2f), at(.7f, -1.2f), canvas.unit() * .6f, canvas.unit() * .6f);
  }
  if (has(Trait::PATCH)) volume(ACCENT).on(body).plate({at(.3f, .7f), at(.7f, .75f), at(.72f, .1f), at(.32f, .05f)}, 1);
  if (has(Trait::PLATES))
    for (float t : {-.1f, .3f, .7f, 1.1f}) {
      volume(BELLY).on(body).limb(at(t, 1.6f), at(t, -1.8f), canvas.unit() * .5f, canvas.unit() * .5f);
    }
  if (has(Trait::TILES))
    for (int row = 0; row < 3; row++)
      for (int i = 0; i < 3; i++) {
        const V p = at(.05f + i * .36f + (row & 1) * .16f, .85f - row * .42f);
        volume(ACCENT, row == 1 ? -1 : 0).ball(p - ahead * (g * .1f), g * .36f, g * .3f);
      }
  if (has(Trait::WRITTEN)) write(body, at(1.1f, .75f), out * (-1.5f * g), (back.from - back.to) * 1.2f, 5);
  if (has(Trait::BELT)) {
    band(DARK, .08f, g * .13f);
    volume(TRIM).unlined().ball(at(.08f, -.75f), g * .16f, g * .16f);
  }
  if (has(Trait::SASH)) volume(ACCENT).on(body).limb(at(1.1f, 1.2f), at(-.1f, -1.3f), g * .22f, g * .22f);
}

void Painter::behindTheBack(const Back& back) {
  const float g = back.girth;
  const V out = back.out;
  const auto at = [&](float t, float up) { return between(back.from, back.to, t) + out * (g * up); };
  if (has(Trait::ORB)) {
    volume(GLOW).ball(at(1, 1.9f), g * 1.5f, g * 1.5f);
    volume(GLOW, 1).on(canvas.lastVolume).ball(at(1, 2.1f), g * .8f, g * .8f);
  }
  if (has(Trait::QUILLS)) {
    Volume fan = volume(ACCENT, -1);
    fan.soft(.4f);
    for (int i = 0; i < 7; i++) {
      const float t = i / 6.f;
      const V root = at(t, .2f), way = turned(out, .8f - t * .95f + pose.flap * .03f);
      fan.limb(root, root + way * (g * (2 + std::sin(t * PI) * .9f)), g * .3f, g * .04f);
    }
  }
  if (has(Trait::ROCKETS))
    for (int i = 0; i < 4; i++) {
      const V root = at(.05f + i * .3f, .3f), way = turned(out, .5f - i * .16f);
      volume(METAL, i & 1 ? -1 : 0).limb(root, root + way * (g * 1.7f), g * .24f, g * .24f);
      volume(GLOW).limb(root + way * (g * 1.8f), root + way * (g * 2.3f), g * .24f, g * .05f);
    }
  if (has(Trait::DRUM)) {
    const V middle = at(.75f, 1.15f);
    volume(METAL).ball(middle, g * 1.25f, g * 1.25f);
    volume(BELLY).ball(middle, g * .95f, g * .95f);
    volume(TRIM).on(canvas.lastVolume).ball(middle, g * .3f, g * .3f);
  }
  if (has(Trait::PIPES))
    for (int i = 0; i < 3; i++) {
      const V along = back.to - back.from;
      const bool upright = look.skeleton == Skeleton::BIPED;
      const V up = upright ? along * (1 / std::max(1.f, length(along))) : V{0, 1};
      const V root = at(.7f + i * .2f, .5f), tip = root + up * (g * (2.1f - i * .35f)) + out * (g * (.65f - i * .1f));
      volume(METAL, i & 1 ? 0 : -1).limb(root, tip, g * .26f, g * .26f);
      volume(DARK).unlined().ball(tip + V{0, g * .2f}, g * .2f, g * .12f);
    }
  if (has(Trait::BURDEN)) {
    const V middle = at(.35f, 1.35f);
    volume(ACCENT).ball(middle, g * 1.5f, g * 1.4f);
    const int pile = canvas.lastVolume;
    volume(BELLY).on(pile).ball(middle + V{g * .5f, g * .5f}, g * .35f, g * .3f);
    volume(METAL).on(pile).ball(middle + V{-g * .6f, -g * .1f}, g * .4f, g * .35f);
    volume(TRIM).on(pile).ball(middle + V{g * .2f, -g * .6f}, g * .3f, g * .3f);
  }
}

void Painter::overTheBack(const Back& back) {
  const float g = back.girth;
  const V out = back.out;
  const auto at = [&](float t, float up) { return between(back.from, back.to, t) + out * (g * up); };
  if (has(Trait::SHELL)) {
    const V middle = at(.45f, .45f), along = back.to - back.from;
    const float angle = std::atan2(along.y, along.x), half = length(along) * .72f;
    volume(ACCENT).ball(middle, half, g * 1.2f, angle);
    const int shell = canvas.lastVolume;
    for (float t : {.1f, .45f, .8f})
      volume(ACCENT, -1).unlined().limb(at(t, 1.45f), at(t + .04f, -.3f), canvas.unit() * .45f, canvas.unit() * .45f);
    volume(HORN).on(shell).limb(at(-.6f, -.35f), at(1.6f, -.35f), g * .2f, g * .2f);
  }
  if (has(Trait::SPINES) || has(Trait::RIDGE)) {
    const Material material = has(Trait::SPINES) ? HORN : ACCENT;
    for (int i = 0; i < 4; i++) {
      const V root = at(i / 3.2f, .78f), ahead = between(back.to, back.from, .5f) - back.from;
      const V side = ahead * (g * .3f / std::max(1.f, length(ahead)));
      volume(material).plate({root - side, root + out * (g * .85f) - side * 1.3f, root + side}, 2);
    }
  }
  if (has(Trait::MORTARS))
    for (int i = 0; i < 2; i++) {
      const float r = std::min(g, 15.f);
      const V root = at(.95f - i * .3f, .8f), aim = polar(.45f + pose.nod, r);
      volume(METAL, i ? 0 : -1).limb(root - aim * .6f, root + aim * 1.3f, r * .42f, r * .38f);
      volume(METAL, 1).limb(root + aim * 1.3f, root + aim * 1.5f, r * .46f, r * .46f);
      volume(DARK).unlined().ball(root + aim * 1.7f, r * .2f, r * .3f, .45f);
      muzzle = root + aim * 2;
    }
  if (has(Trait::PACK)) {
    volume(ACCENT).plate({at(.15f, .2f), at(.15f, 1.15f), at(.75f, 1.2f), at(.8f, .25f)}, 3);
    volume(TRIM).unlined().limb(at(.2f, .68f), at(.78f, .72f), canvas.unit() * .5f, canvas.unit() * .5f);
  }
}

// What hangs from the hip trails behind who lies on the belly.
V Painter::laid(V hip, V hanging) const {
  const V at = hip + turned(hanging, -PI / 2 * pose.fall);
  const float up = (at.y - hip.y) * (1 - .5f * pose.fall);  // and sinks together
  return {at.x, std::max(hip.y + up, pose.fall * 1.5f)};
}

void Painter::clothes(const Figure& f) {
  const float g = look.girth;
  if (has(Trait::ARMOUR)) armour(f.hip, f.chest);
  if (has(Trait::COAT)) coat(f.trunk, f.hip, f.chest);
  if (has(Trait::GOWN)) skirt(f.hip, 2.1f, f.floor, CLOTH);
  if (has(Trait::ROBE)) skirt(f.hip, 1.5f, f.floor, CLOTH);
  if (has(Trait::TUTU)) skirt(f.hip, 2.4f, f.hip.y - look.leg * .45f, CLOTH);
  if (has(Trait::TUNIC)) skirt(f.hip, 1.3f, f.hip.y - look.leg * .4f, CLOTH);
  if (has(Trait::APRON)) {
    const float hem = std::max(f.floor + 4, f.hip.y - look.leg * .6f), w = pose.sway;
    volume(CLOTH).plate({f.chest + V{g * .05f, g * .1f}, f.chest + V{g * .85f, g * .1f}, f.hip + V{g * 1.1f, 0},
                         V{f.hip.x + g * 1.05f + w, hem}, V{f.hip.x - g * .35f + w, hem}, f.hip + V{-g * .3f, 0}},
                        3);
    volume(TRIM)
        .on(canvas.lastVolume)
        .limb(f.hip + V{-g * 2, g * .2f}, f.hip + V{g * 2, g * .2f}, canvas.unit() * .6f, canvas.unit() * .6f);
  }
  if (has(Trait::BIB))
    volume(CLOTH).plate({f.neck + V{-g * .3f, -2}, f.neck + V{g * .7f, -2}, f.chest + V{g * .8f, -g * .7f},
                         f.chest + V{g * .2f, -g * .9f}, f.chest + V{-g * .3f, -g * .5f}},
                        3);
  if (has(Trait::COLLAR)) volume(ACCENT).ball(f.neck + V{0, -1}, g * .8f, g * .34f);
  if (has(Trait::RUFF))
    for (int i = -2; i < 3; i++) volume(WHITE).ball(f.neck + V{i * g * .4f, -1}, g * .34f, g * .34f);
}

void Painter::neckwear(const Figure& f) {
  const float g = look.girth;
  if (has(Trait::SCARF)) {
    volume(ACCENT).ball(f.neck + V{g * .1f, -1}, g * .8f, g * .34f);
    volume(ACCENT).bend(f.neck + V{-g * .6f, -1}, f.neck + V{-g * 1.5f, 0},
                        f.neck + V{-g * 1.55f, -g * 1.3f + pose.sway * 3}, g * .24f, g * .2f);
  }
  if (has(Trait::BOW)) {
    const V knot = f.neck + V{g * .45f, -2};
    volume(TRIM).limb(knot, knot + V{-g * .55f, 1}, .5f, g * .26f).limb(knot, knot + V{g * .55f, 1}, .5f, g * .26f);
  }
}

// Breastplate, tassets and the cloth that hangs between them.
void Painter::armour(V hip, V chest) {
  const float g = look.girth;
  const auto C = [&](float x, float y) { return chest + V{x, y} * g; };
  // Below the belt all hangs, and trails behind who lies.
  const auto H = [&](float x, float y) { return laid(hip, V{x, y} * g); };
  volume(METAL).plate({C(-1, .55f), C(.9f, .6f), C(1.05f, -.3f), C(.5f, -1), C(-.6f, -1), C(-1.1f, -.2f)}, 4);
  volume(ACCENT).on(canvas.lastVolume).plate({C(-.1f, 1), C(.9f, 1), C(.5f, -.2f)}, 2);
  volume(GLOW, 1).ball(C(.45f, -.1f), 2.3f, 2.3f);
  const V sway{pose.sway, 0};
  volume(CLOTH).plate({H(-.1f, .3f), H(.75f, .3f), H(.9f, -1.9f) + sway, H(.45f, -2.3f) + sway, H(0, -1.8f) + sway}, 3);
  volume(METAL).plate({H(-.95f, .45f), H(-.05f, .4f), H(-.25f, -1.1f), H(-1.35f, -.8f)}, 3);
  volume(METAL).plate({H(.6f, .4f), H(1, .45f), H(1.45f, -.7f), H(.85f, -.9f)}, 3);
  volume(TRIM).limb(H(-.85f, .45f), H(.95f, .45f), 1.7f, 1.7f);
}

void Painter::cape(V nearShoulder, V farShoulder, V hip) {
  const float g = look.girth, w = pose.sway * 3, floor = pose.hop * .5f;
  volume(CLOTH, -1).plate({farShoulder, nearShoulder + V{-3, 3}, V{hip.x - g * 1.3f - w, hip.y * .9f},
                           V{hip.x - g * 2.4f - w * 2, floor + 5}, V{hip.x - g * 1.4f - w, floor + 8},
                           V{hip.x - g * .4f - w, floor + 3}, V{hip.x + g * .4f, floor + 9}},
                          7);
}

// It falls in folds from the near shoulder over half the body.
void Painter::cloak(V neck, V shoulder, V hip, float floor) {
  const float g = look.girth, w = pose.sway * 2, hem = floor + 2;
  std::vector<V> edge{neck + V{g * .35f, 1},
                      shoulder + V{0, g * .8f},
                      shoulder + V{-g * .8f, g * .15f},
                      {hip.x - g * 1.7f - w, hip.y * .62f}};
  for (int i = 0; i < 6; i++) edge.push_back({hip.x - g * (2.15f - i * .44f) - w, hem + (i & 1 ? 4.f : 0.f)});
  edge.push_back({hip.x + g * .1f, hip.y});
  volume(CLOTH).plate(edge, 8);
  const int cloth = canvas.lastVolume;
  for (int i = 1; i < 4; i++)
    volume(CLOTH, -1).unlined().limb(between(shoulder, neck, i * .28f) + V{0, -g * .7f},
                                     {hip.x - g * (2.15f - i * .55f) - w, hem + 7}, canvas.unit() * .3f,
                                     canvas.unit() * .7f);
  volume(ACCENT).on(cloth).limb({hip.x - 60, hem + 4}, {hip.x + 60, hem + 4}, 1.8f, 1.8f);
  volume(TRIM).ball(neck + V{g * .25f, -2}, g * .2f, g * .2f);
}

// A skirt from the waist down to the hem, wider below.
void Painter::skirt(V hip, float width, float hem, Material material) {
  const float g = look.girth, w = pose.sway * 2, drop = between(hip.y - hem, look.leg * .95f, pose.fall);
  const auto at = [&](float x, float t) {
    return laid(hip, {x * g * between(1.f, width, t) + w * t, g * .5f - (drop + g * .5f) * t});
  };
  volume(material).plate(
      {at(-.85f, 0), at(.9f, 0), at(1, .5f), at(1.05f, 1 - .03f), at(.4f, 1), at(-.25f, .97f), at(-1, 1), at(-1, .5f)},
      g * .9f);
  const int cloth = canvas.lastVolume;
  for (float x : {-.62f, -.2f, .95f})
    if (!has(Trait::STRIPES))
      volume(material, -1).unlined().limb(at(x * .6f, .25f), at(x, .93f), canvas.unit() * .3f, canvas.unit() * .55f);
  volume(TRIM).on(cloth).limb(at(-2, 1 - 5 / (drop + g)), at(2, 1 - 5 / (drop + g)), 1.7f, 1.7f);
  if (has(Trait::WRITTEN))
    write(cloth, at(-.8f, .2f), at(.9f, .2f) - at(-.8f, .2f), at(-.8f, .95f) - at(-.8f, .2f), 6);
  else if (has(Trait::STRIPES))
    for (float x : {-.55f, .05f, .65f}) volume(ACCENT).on(cloth).limb(at(x, 0), at(x, 1), g * .1f, g * .16f);
  else
    volume(ACCENT).on(cloth).plate({at(.15f, 0), at(.7f, 0), at(.72f, 1.1f), at(.2f, 1.1f)}, 2);
  if (has(Trait::SPOTS))
    for (int i = 0; i < 4; i++) volume(GLOW).on(cloth).ball(at(-.6f + i * .4f, i & 1 ? .4f : .72f), g * .12f, g * .12f);
  volume(TRIM).limb(at(-.85f, .02f), at(.9f, .02f), 1.7f, 1.7f);
}

// A coat closes over the trunk and hangs open below the belt.
void Painter::coat(int body, V hip, V chest) {
  const float g = look.girth, w = pose.sway * 1.5f;
  const float drop = between(std::min(look.leg * .72f, hip.y - ground() - 2), look.leg * .72f, pose.fall);
  const auto at = [&](float x, float y) { return laid(hip, {x, y}); };
  volume(CLOTH).on(body).limb(chest + V{0, g}, hip + V{0, -g}, g * 2, g * 2);
  volume(CLOTH).plate(
      {at(-g * .95f, g * .4f), at(g * .2f, g * .4f), at(g * .15f + w, -drop), at(-g * 1.5f + w, -drop - 1)}, 4);
  volume(CLOTH, -1).plate({at(g * .35f, g * .4f), at(g, g * .4f), at(g * 1.4f + w, -drop), at(g * .6f + w, -drop + 1)},
                          3);
  for (int i = 0; i < 3; i++) {
    const V button = between(chest, hip, .05f + i * .45f) + V{g * .45f, 0};
    volume(TRIM, 1).unlined().ball(button, std::max(canvas.unit() * .7f, g * .1f),
                                   std::max(canvas.unit() * .7f, g * .1f));
  }
}

}  // namespace art::creatures
