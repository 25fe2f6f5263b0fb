#include "art/effects/painter.h"

#include <numbers>

#include "art/shapes.h"

namespace art {
namespace {

constexpr float pi = std::numbers::pi_v<float>, radians = pi / 180, full = 2 * pi;

// Most of the way is covered in the first frames: that makes a hit a hit.
float burstOut(float t) { return 1 - std::pow(1 - t, 4.5f); }
float share(float t) { return std::clamp(t, 0.f, 1.f); }

}  // namespace

Painter::Painter(const Strip& strip, int frame)
    : picture(strip.width, strip.height),
      strip(strip),
      frame(frame),
      seed(strip.seed),
      heat(strip.width, strip.height) {
  // A strip that ends neither begins with nothing nor ends with nothing.
  const float time = strip.loops ? float(frame) / strip.frames : (frame + .45f) / (strip.frames + .4f);
  const auto [x, y] = strip.origin();
  for (const Layer& one : strip.layers) {
    seed++;
    layer = &one;
    age = (time - one.begin) / (one.end - one.begin);
    if (age < 0 || age >= 1) continue;
    const float away = one.from * (1 - age);
    middle = {x + one.x - away * std::cos(one.way * radians), y + one.y - away * std::sin(one.way * radians)};
    if (one.thing) {
      things();
      continue;
    }
    heat = Heat(strip.width, strip.height);
    (this->*one.glow)();
    heat.pour(picture, *one.colours, one.opacity);
  }
}

float Painter::grown(float in, float out) const {
  return strip.loops ? 1 : std::min(1.f, age * in + .4f) * std::min(1.f, (1 - age) * out);
}

Painter::One Painter::one(int index) const {
  const int all = count();
  const bool stream = all > 1 && (strip.loops || layer->rounds > 0);
  One one = {middle, age, layer->size};
  if (stream) {
    // They set out one after the other, again and again; in a strip that ends, nobody is there before the start.
    const float round = age * std::max(1.f, layer->rounds) - float(index) / all;
    one.age = strip.loops || round > 0 ? round - std::floor(round) : -1;
  } else if (all > 1) {
    const float late = layer->late > 0 ? layer->late * index / all : index > 0 ? .12f * chance(index, 1) : 0;
    one.age = (age - late) / (1 - late);
  }
  if (layer->circles != 0) {
    const float angle = full * (float(index) / all + layer->circles * age);
    one.age = strip.loops ? .5f : age;
    one.at.x += std::cos(angle) * layer->reach;
    one.at.y += std::sin(angle) * layer->reach * layer->flat;
    return one;
  }
  const float t = share(one.age);
  const float way =
      (layer->way + layer->fan * ((index + .5f + (chance(index, 2) - .5f) * .8f) / all - .5f) + layer->curl * t) *
      radians;
  // Neighbours fly differently far, so that a burst is a ball and not a wreath.
  const float spread = all > 1 ? std::fmod(index * .618f + .3f * chance(index, 3), 1.f) : 1;
  const float travelled = layer->inwards > 0 ? 1 - t * t : stream ? t : .2f + .8f * burstOut(t);
  const float far = layer->hollow + layer->reach * (stream ? .8f + .2f * spread : .25f + .75f * spread) * travelled;
  const float strayWay = chance(index, 4) * full, stray = layer->scatter * std::sqrt(chance(index, 5));
  one.at.x += std::cos(way) * far + std::cos(strayWay) * stray;
  one.at.y += (std::sin(way) * far + std::sin(strayWay) * stray) * layer->flat + layer->fall * t * t;
  if (layer->row > 0) {
    const float place = stream ? chance(index, 8) : (index + .5f) / all;  // a stream falls like snow, here and there
    one.at = {middle.x + layer->row * (place - .5f), middle.y + layer->fall * (stream ? t : t * t)};
  }
  if (layer->wave > 0) one.at.y += layer->wave * std::sin(t * full + index);
  if (all > 1) one.size *= .6f + .4f * chance(index, 6);
  return one;
}

void Painter::puffs() {
  const bool many = count() > 1;
  const float rough = fray(many ? .8f : .25f), grain = .9f / std::sqrt(std::max(4.f, layer->size));
  for (int i = 0; i < count(); i++) {
    const One puff = one(i);
    if (puff.age < 0 || puff.age >= 1) continue;
    const float radius = puff.size * std::min(1.f, .72f + puff.age * 2.5f) * (1 - .35f * puff.age * puff.age);
    const float warmth = 1.25f - .85f * puff.age;
    heat.fill({puff.at.x - radius, puff.at.y - radius, puff.at.x + radius, puff.at.y + radius}, [&](float x, float y) {
      const float dx = (x - puff.at.x) / radius, dy = (y - puff.at.y) / radius, off = dx * dx + dy * dy;
      if (off >= 1) return 0.f;
      const float torn = float(noise(x * grain + i * 7, y * grain + age * 5, seed));
      return (1 - off) * warmth + .12f - rough * torn * (.25f + 1.1f * puff.age);
    });
  }
}

void Painter::flash() {
  const float radius = layer->size * (1.2f - .6f * age), warmth = 1.25f - .3f * age;
  heat.fill({middle.x - radius, middle.y - radius, middle.x + radius, middle.y + radius}, [&](float x, float y) {
    const float dx = (x - middle.x) / radius, dy = (y - middle.y) / radius;
    const float spikes = 1 + .75f * std::fabs(std::sin(std::atan2(dy, dx) * 4.5f + seed + frame));
    return std::max(0.f, (1 - (dx * dx + dy * dy) * spikes) * warmth);
  });
}

void Painter::orb() {
  const float beat = strip.loops ? .93f + .07f * std::cos(age * full) : grown(4, 5);
  const float radius = layer->size * beat, rough = fray(.25f);
  constexpr float coolest = .14f;  // its far side is dark, but it is there
  heat.fill([&](float x, float y) {
    const float dx = (x - middle.x) / radius, dy = (y - middle.y) / radius / layer->flat, off = dx * dx + dy * dy;
    if (std::max(dx * dx, dy * dy) > 1 || off - .35f * dx * dx * dy * dy >= 1) return 0.f;
    const float heart = std::hypot(dx + .28f, dy + .3f);
    // The surface turns: its pattern comes round when the strip does.
    const float turn = std::atan2(dy, dx) / full * 6 + age * 6;
    return std::max(coolest, 1.12f - heart * .78f - rough * endlessNoise(turn, off * 3, 6, seed));
  });
}

void Painter::ring() {
  const float radius = layer->reach * (layer->inwards > 0 ? 1 - age : strip.loops ? .6f + .4f * age : burstOut(age));
  const float thick = layer->size * (1.1f - age), rough = fray(.2f) * age, edge = radius + thick;
  heat.fill({middle.x - edge, middle.y - edge, middle.x + edge, middle.y + edge}, [&](float x, float y) {
    const float off = std::fabs(std::hypot(x - middle.x, (y - middle.y) / layer->flat) - radius) / thick;
    return off < 1 ? 1.15f - off * .8f - age * .5f - rough * float(noise(x * .2f, y * .2f, seed)) : 0.f;
  });
}

void Painter::rays() {
  for (int i = 0; i < count(); i++) {
    const float way = (layer->way + layer->fan * ((i + .5f + (chance(i, 2) - .5f) * .7f) / count() - .5f)) * radians;
    const float reach = layer->reach * (.55f + .45f * chance(i, 3));
    float head = reach * burstOut(std::min(1.f, age * 1.3f + .25f)), tail = reach * age * age * .98f + layer->hollow;
    if (layer->inwards > 0) {
      tail = reach * (1 - age * age);
      head = std::min(reach, tail + reach * .35f * (1 - age) + 2);
    }
    const float cosine = std::cos(way), sine = std::sin(way);
    const float thick = layer->size * (.6f + .4f * chance(i, 6)) * (1 - .5f * age);
    const Spot from = {middle.x + cosine * tail, middle.y + sine * tail * layer->flat},
               to = {middle.x + cosine * head, middle.y + sine * head * layer->flat};
    heat.fill({std::min(from.x, to.x) - thick - 1, std::min(from.y, to.y) - thick - 1,
               std::max(from.x, to.x) + thick + 1, std::max(from.y, to.y) + thick + 1},
              [&](float x, float y) {
                const float dx = x - middle.x, dy = (y - middle.y) / layer->flat;
                const float along = (dx * cosine + dy * sine - tail) / std::max(1.f, head - tail);
                if (along < 0 || along > 1) return 0.f;
                const float off = std::fabs(dy * cosine - dx * sine);
                const float wide = thick * std::min(1.f, along * 5 + .3f) * (1 - along) + .55f;
                return off < wide ? 1.1f - .55f * off / wide - .35f * along - .3f * age : 0.f;
              });
  }
}

void Painter::beam() {
  const float open = grown(5, 3.2f), head = layer->reach * std::min(1.f, age * 3.5f + .25f);
  const float cosine = std::cos(layer->way * radians), sine = std::sin(layer->way * radians), rough = fray(.4f);
  constexpr int rush = 9;  // pixels that the edges run in a frame
  heat.fill([&](float x, float y) {
    const float along = (x - middle.x) * cosine + (y - middle.y) * sine;
    const float across = (y - middle.y) * cosine - (x - middle.x) * sine;
    if (along < 0 || along > head) return 0.f;
    const float run = (along - frame * rush) * .1f, side = across > 0 ? 3 : 8;
    const float boil = float(noise(run, side, seed) * .65 + noise(run * 2.3f, side + 20, seed) * .35);
    const float round = std::min(1.f, std::sqrt((head - along) / layer->size + .02f));  // the head of the beam
    const float narrow = std::min(1.f, .5f + along / layer->size / 3);                  // where it leaves the mouth
    const float off =
        std::fabs(across) / std::max(.1f, layer->size * open * (1.12f - rough + rough * boil) * round * narrow);
    return off < 1 ? 1.12f - off * std::sqrt(off) : 0.f;
  });
}

void Painter::helix() {
  const float head = layer->reach * std::min(1.f, age * 3.5f + .2f), open = grown(5, 3.2f);
  const float cosine = std::cos(layer->way * radians), sine = std::sin(layer->way * radians);
  const float pitch = layer->wave > 0 ? layer->wave : 40;  // pixels to a turn
  constexpr float step = 3;
  for (int i = 0; i < count(); i++) {
    const auto phase = [&](float along) { return (along / pitch + float(i) / count()) * full - frame * .7f; };
    const auto at = [&](float along) {
      const float off = std::sin(phase(along)) * layer->size * open * std::min(1.f, along / layer->size + .2f);
      return Spot{middle.x + along * cosine - off * sine, middle.y + along * sine + off * cosine};
    };
    // A strand is bright in front of the beam and dim behind it.
    for (float along = 0; along < head; along += step)
      heat.stroke(at(along), at(along + step), 1.2f + .7f * std::cos(phase(along)),
                  .85f + .35f * std::cos(phase(along)));
  }
}

void Painter::comet() {
  const float cosine = std::cos(layer->way * radians), sine = std::sin(layer->way * radians);
  const float tail = std::max(1.f, layer->reach), size = layer->size, rough = fray(.3f);
  const int period = std::max(2, int(tail * .16f + .5f));
  const float flown = strip.loops ? age * period : frame * .8f;
  heat.fill([&](float x, float y) {
    const float along = (x - middle.x) * cosine + (y - middle.y) * sine;
    const float across = (y - middle.y) * cosine - (x - middle.x) * sine;
    const float back = std::max(0.f, -along) / tail;
    if (back >= 1) return 0.f;
    const float flow = endlessNoise(along / tail * period + flown, across * .24f + 40, period, seed);
    const float off =
        along > 0 ? std::hypot(along, across) / size
                  : std::fabs(across + (flow - .5f) * back * size * 1.2f) / (size * std::max(.02f, 1 - back * .9f));
    return off < 1 ? 1.12f - off * off * .9f - back * .75f - rough * back * (flow - .1f) * 1.5f : 0.f;
  });
}

void Painter::flames() {
  const float tall = layer->reach * grown(3, 2.5f), rough = fray(.9f);
  const float grain = 1.6f / std::sqrt(std::max(4.f, layer->size));
  constexpr int period = 3;  // how often the licks pass a place before the strip starts again
  for (int i = 0; i < count(); i++) {
    const float x0 = middle.x + layer->row * (count() > 1 ? (i + .5f) / count() - .5f : 0);
    const float height = tall * (count() > 1 ? .65f + .35f * chance(i, 1) : 1),
                size = layer->size * (.8f + .2f * chance(i, 2));
    heat.fill({x0 - size * 1.5f, middle.y - height, x0 + size * 1.5f, middle.y + size}, [&](float x, float y) {
      const float up = (middle.y - y) / height;
      if (up > 1) return 0.f;
      const float rise = strip.loops ? age * period : frame * .45f;
      const float lick = endlessNoise(y / height * period + rise, x * grain * .5f + i * 9 + 50, period, seed);
      const float sway = (lick - .5f) * size * .9f * share(up * 2);
      const float wide = size * (up < .15f ? .75f + up * 1.6f : 1 - std::pow((up - .15f) / .85f, 1.5f)) + .3f;
      const float off = (x - x0 + sway) / wide;
      return off * off < 1 ? 1.25f - off * off * .75f - share(up) * .75f - rough * lick * share(up) : 0.f;
    });
  }
}

void Painter::bolts() {
  const float top = middle.y - layer->reach;
  const auto inside = [&](float x, float thick) { return std::clamp(x, thick + 1, strip.width - thick - 1); };
  for (int i = 0; i < count(); i++) {
    const int roll = frame / 2 * 16 + i;  // a new way down every other frame
    const float thick = layer->size * (1.1f - age) * (i ? .6f : 1);
    Spot from = {middle.x + (chance(i, 9) - .5f) * layer->row, top};
    for (int leg = 0; from.y < middle.y; leg++) {
      const float down = share((from.y - top) / layer->reach);
      const Spot to = {
          inside(middle.x + (from.x - middle.x) * .75f + (chance(leg, roll) - .5f) * layer->size * 9 * (1 - .6f * down),
                 thick),
          std::min(middle.y, from.y + 6 + 9 * chance(roll, leg + 100))};
      heat.stroke(from, to, thick, 1.2f - .5f * age);
      if (chance(roll, leg + 200) < .35f)
        heat.stroke(to, {inside(to.x + (chance(roll, leg + 300) - .5f) * 30, thick), to.y + 11}, thick * .55f,
                    .9f - .5f * age);
      from = to;
    }
  }
}

void Painter::zaps() {
  constexpr int legs = 4;
  for (int i = 0; i < count(); i++) {
    const float way = full * (i + chance(i, frame)) / count();
    Spot from = middle;
    for (int leg = 1; leg <= legs; leg++) {
      const float bent = way + (chance(i * 8 + leg, frame + 50) - .5f) * 1.1f, far = layer->reach * leg / legs;
      const Spot to = {middle.x + std::cos(bent) * far, middle.y + std::sin(bent) * far * layer->flat};
      heat.stroke(from, to, layer->size * (1.2f - .2f * leg), 1.2f - .1f * leg - (strip.loops ? 0 : .4f * age));
      from = to;
    }
  }
}

void Painter::swirl() {
  const float radius = layer->reach * grown(4, 3.5f), wound = layer->spin != 0 ? layer->spin : 5;
  const float turned = strip.loops ? full * age : age * 14, rough = fray(.2f) * .3f;
  heat.fill([&](float x, float y) {
    const float dx = x - middle.x, dy = (y - middle.y) / layer->flat, off = std::hypot(dx, dy) / radius;
    if (off >= 1 || off < 1e-3f) return 0.f;
    const float arm = .5f + .5f * std::cos(count() * std::atan2(dy, dx) - wound * std::log(off + .05f) - turned);
    // The arms end in points.
    return std::pow(arm, 1 + off * off * 3) * (1.25f - off) + (1 - off) * .35f - .18f -
           rough * float(noise(x * .2f, y * .2f, seed));
  });
}

void Painter::waves() {
  const float way = layer->way * radians, rounds = std::max(1.f, layer->rounds);
  for (int i = 0; i < count(); i++) {
    const float round = age * rounds - float(i) / count(), t = round - std::floor(round);
    if (!strip.loops && round < 0) continue;
    const float radius = layer->hollow + layer->reach * t, thick = layer->size * (1 - .6f * t) * grown(9, 4);
    heat.fill([&](float x, float y) {
      const float dx = x - middle.x, dy = (y - middle.y) / layer->flat;
      float off = std::fabs(std::atan2(dy, dx) - way);
      off = std::min(off, full - off) / (layer->fan * radians / 2);
      const float edge =
          std::fabs(std::hypot(dx, dy) - radius) / (thick * std::sqrt(std::max(.02f, 1 - off * off * .9f)));
      return off < 1 && edge < 1 ? 1.1f - .5f * edge - .6f * t : 0.f;
    });
  }
}

void Painter::twister() {
  const float rough = fray(0);  // how full of fire or water the gaps between its bands are
  const float open = grown(4, 4), tall = layer->reach, spun = strip.loops ? full * 3 * age : age * 40;
  const float sway = strip.loops ? full * age : age * 16;
  const float cosine = std::cos(layer->way * radians), sine = std::sin(layer->way * radians);
  heat.fill([&](float x, float y) {
    const float up = ((x - middle.x) * cosine + (y - middle.y) * sine) / tall;  // 0 at its foot
    const float across = (y - middle.y) * cosine - (x - middle.x) * sine;
    if (up < 0 || up > 1) return 0.f;
    const float ragged = 1 + (float(noise(up * 12 + spun, across > 0 ? 5 : 9, seed)) - .5f) * rough * .5f;
    const float thin = std::max(0.f, up - .7f) / .3f;  // its mouth blows away
    const float wide = layer->size * (.16f + .5f * up * up + .34f * up) * open * ragged * std::sqrt(1 - thin * thin);
    const float off = (across - std::sin(up * 5 - sway) * layer->size * .16f) / wide;
    if (off * off >= 1) return 0.f;
    // Bands of dust wind around it, uneven and torn.
    const float height = up * tall + (noise(up * 9, 0, seed) - .5f) * 9;
    const float band = .5f + .5f * std::sin((height - off * off * 5 + off * 3) * .62f + spun);
    const float torn = float(noise(across * .12f, up * tall * .2f + spun * .3f, seed));
    return torn > .72f + band * .3f + rough * .3f - thin * .45f
               ? 0.f
               : .25f + rough * .35f + band * band * (.75f - rough * .5f) - off * off * .2f - off * .16f;
  });
}

void Painter::slashes() {
  const float sweep = layer->fan < 360 ? layer->fan : 150;
  const float head = sweep * burstOut(std::min(1.f, age * 1.2f + .12f)), tail = sweep * age * age * 1.02f;
  for (int i = 0; i < count(); i++) {
    const float radius = layer->reach - i * layer->size * 2.1f, shift = (i - (count() - 1) / 2.f) * 7;
    heat.fill([&](float x, float y) {
      const float dx = x - middle.x - shift, dy = (y - middle.y) / layer->flat;
      float angle = std::atan2(dy, dx) / radians - layer->way + sweep / 2;
      angle -= 360 * std::floor((angle + 90) / 360);
      const float along = (angle - tail) / std::max(1.f, head - tail);
      if (along < 0 || along > 1) return 0.f;
      const float wide = layer->size * std::sin(pi * std::pow(along, 1.6f)) * (1.1f - age) + .4f;
      const float off = (std::hypot(dx, dy) - radius) / wide;
      return off > -1 && off < .7f ? 1.15f - std::fabs(off) * .6f - .4f * (1 - along) - .25f * age : 0.f;
    });
  }
}

void Painter::sigil() {
  const float radius = layer->reach * (strip.loops ? 1 : std::min(1.f, .4f + age * 3));
  const float turned = strip.loops ? full / count() * age : age * 2.2f,
              faded = !strip.loops && age > .75f ? (age - .75f) * 3 : 0;
  const auto circle = [&](float r, float thick) {
    heat.fill([&](float x, float y) {
      const float off = std::fabs(std::hypot(x - middle.x, (y - middle.y) / layer->flat) - r);
      return off < thick ? 1 - off * .3f - faded : 0.f;
    });
  };
  const auto on = [&](float r, float angle) {
    return Spot{middle.x + r * std::cos(angle), middle.y + r * std::sin(angle) * layer->flat};
  };
  circle(radius, layer->size);
  circle(radius * .8f, layer->size * .6f);
  circle(radius * .36f, layer->size * .6f);
  for (int i = 0; i < count(); i++) {
    const float from = turned + i * full / count(), to = from + full * ((count() - 1) / 2) / count();
    heat.stroke(on(radius * .8f, from), on(radius * .8f, to), layer->size * .55f, .8f - faded);
    const float mark = from + pi / count();
    heat.stroke(on(radius * .9f, mark), on(radius * .9f, mark + .12f), layer->size, 1.1f - faded);
  }
}

void Painter::lines() {
  for (int i = 0; i < count(); i++) {
    const float way = (layer->way + layer->fan * ((i + .5f) / count() - .5f) + layer->spin * age) * radians;
    const float far = layer->hollow + layer->reach * grown(6, 6);
    const Spot from = {middle.x + std::cos(way) * layer->hollow,
                       middle.y + std::sin(way) * layer->hollow * layer->flat};
    heat.stroke(from, {middle.x + std::cos(way) * far, middle.y + std::sin(way) * far * layer->flat}, layer->size,
                1 - .4f * age);
  }
}

void Painter::rain() {
  const float cosine = std::cos(layer->way * radians), sine = std::sin(layer->way * radians);
  const float width = float(strip.width), height = float(strip.height), length = layer->reach;
  for (int i = 0; i < count(); i++) {
    // Every drop crosses the whole picture once or twice while the strip plays, and comes in again where it left.
    const float laps = 1 + i % 2;
    const float x =
        std::fmod(chance(i, 1) + (cosine > 0 ? 1 : -1) * (std::fabs(cosine) > .5f ? laps * age : 0) + 2, 1.f);
    const float y = std::fmod(chance(i, 2) + (std::fabs(cosine) > .5f ? 0 : laps * age), 1.f);
    const Spot head = {x * (width + length) - (cosine > 0 ? 0 : length), y * (height + length)};
    heat.stroke({head.x - cosine * length, head.y - sine * length}, head, layer->size, .5f + .5f * chance(i, 3));
  }
}

// Solid things. A single one keeps its size; many pop out and shrink away.
void Painter::things() {
  for (int i = 0; i < count(); i++) {
    One thing = one(i);
    if (thing.age < 0 || thing.age >= 1) continue;
    float size = thing.size;
    if (!strip.loops || count() > 1) size *= std::min(1.f, .6f + thing.age * 4);
    if (count() > 1) size *= std::min(1.f, (1 - thing.age) * 4);
    if (layer->row > 0) thing.at.y += (thing.size - size) / 2;  // those in a row stand on the ground
    const float turn =
        layer->turn + layer->spin * thing.age + (layer->spin != 0 && count() > 1 ? 360 * chance(i, 7) : 0);
    const Picture& painted = this->thing(size, turn);
    const int left = int(std::floor(thing.at.x - painted.width / 2.f + .5f)),
              top = int(std::floor(thing.at.y - painted.height / 2.f + .5f));
    for (int y = 0; y < painted.height; y++)
      for (int x = 0; x < painted.width; x++)
        if (const Colour colour = painted.at(x, y); alpha(colour))
          put(picture, left + x, top + y, withAlpha(colour, int(alpha(colour) * layer->opacity)));
  }
}

// The same few sizes and turns come back from frame to frame.
const Picture& Painter::thing(float size, float turn) const {
  constexpr int turns = 24, most = 500;
  static std::map<std::tuple<const Script*, int, int>, Picture> painted;
  if (painted.size() > most) painted.clear();
  const int pixels = std::max(2, int(size + .5f)),
            step = (int(std::floor(turn * turns / 360 + .5f)) % turns + turns) % turns;
  Picture& picture = painted[{layer->thing.get(), pixels, step}];
  if (!picture.width) picture = layer->thing->thing(pixels, step * 360.f / turns);
  return picture;
}

}  // namespace art
