#include "audio/synth.h"

#include <algorithm>
#include <cmath>

namespace audio {
namespace {

constexpr float pi = 3.14159265f;

// Sine of a full turn from 0 to 1, a smooth curve that costs a few multiplications.
inline float turn(float x) {
  x -= float(int(x + 1000.5f) - 1000);
  const float y = 8 * x - 16 * x * std::fabs(x);
  return .225f * (y * std::fabs(y) - y) + y;
}

// Rounds the edge that a saw or a pulse makes, so that high notes stay clean.
inline float edge(float phase, float step) {
  if (phase < step) {
    phase /= step;
    return phase + phase - phase * phase - 1;
  }
  if (phase > 1 - step) {
    phase = (phase - 1) / step;
    return phase * phase + phase + phase + 1;
  }
  return 0;
}
inline float wrap(float phase) { return phase - float(int(phase)); }

inline float random(std::uint32_t& chance) {
  chance = chance * 1664525u + 1013904223u;
  return static_cast<std::int32_t>(chance) * (1.f / 2147483648.f);
}

// A resonant filter; the memory holds its two states.
void resonate(Block& s, std::array<float, 2>& memory, float hz, float resonance, Filter kind) {
  const float g = std::tan(pi * std::clamp(hz, 20.f, 18000.f) / sampleRate), k = 1 / resonance;
  const float a = 1 / (1 + g * (g + k)), ag = a * g, agg = ag * g;
  // What comes out is a sum of the two states and the input, and so is each next state.
  const float fromB = kind == Filter::lp ? ag : kind == Filter::bp ? k * a : -k * a - ag;
  const float fromL = kind == Filter::lp ? 1 - agg : kind == Filter::bp ? -k * ag : k * ag + agg - 1;
  const float fromX = kind == Filter::lp ? agg : kind == Filter::bp ? k * ag : 1 - k * ag - agg;
  float b = memory[0], l = memory[1];
  for (float& x : s) {
    const float in = x, nextB = (2 * a - 1) * b + (2 * ag * in - 2 * ag * l),
                nextL = (1 - 2 * agg) * l + (2 * agg * in + 2 * ag * b);
    x = fromX * in + fromB * b + fromL * l;
    b = nextB;
    l = nextL;
  }
  memory = {b, l};
}

inline float soft(float x) {  // straight up to .7, then bending towards 1
  const float a = std::fabs(x);
  if (a < .7f) return x;
  const float over = (a - .7f) / .3f;
  return std::copysign(.7f + .3f * over / (1 + over), x);
}

}  // namespace

bool Voice::play(Block& s, float& from, float& to) {
  const Layer& l = sound;
  const float t = time / l.length;
  float loud = time < l.atk ? time / l.atk
                            : l.sus + (1 - l.sus) * std::exp(-5 * (time - l.atk) / (l.dec > 0 ? l.dec : l.length));
  if (time > held) {
    const float left = 1 - (time - held) / l.rel;
    if (left <= 0)
      loud = 0;
    else
      loud *= left * left;
  }
  from = gain;
  to = gain = loud * volume * l.vol.at(t);

  float semitones = 0;
  if (l.vib != 0) semitones += l.vib * turn(l.vibRate * time) * (l.vibWait > 0 ? std::min(1.f, time / l.vibWait) : 1);
  if (l.rough != 0) semitones += l.rough * (wander += .35f * (random(chance) - wander));
  const float hz = pitch * l.pitch.at(t) * (semitones != 0 ? std::exp2(semitones / 12) : 1);
  const float step = std::min(hz / sampleRate, .49f);

  switch (l.wave) {
    case Wave::sine:
      for (int i = 0; i < block; ++i) s[i] = turn(phase + i * step);
      break;
    case Wave::tri:
      for (int i = 0; i < block; ++i) s[i] = 1 - 4 * std::fabs(wrap(phase + i * step) - .5f);
      break;
    case Wave::saw:
      for (int i = 0; i < block; ++i) {
        const float p = wrap(phase + i * step);
        s[i] = 1 - 2 * p + edge(p, step);
      }
      break;
    case Wave::pulse: {
      const float duty = l.duty.at(t);
      for (int i = 0; i < block; ++i) {
        const float p = wrap(phase + i * step);
        s[i] = (p < duty ? 1.f : -1.f) + edge(p, step) - edge(wrap(p - duty + 1), step) + 1 - 2 * duty;
      }
      break;
    }
    case Wave::noise:
      for (int i = 0; i < block; ++i) {
        phase += step * 2;
        if (phase >= 1) {
          phase -= 1;
          value = random(chance);
        }
        s[i] = value;
      }
      break;
    case Wave::fm: {
      const float index = l.index.at(t) / (2 * pi), other = step * l.ratio;
      for (int i = 0; i < block; ++i) s[i] = turn(phase + i * step + index * turn(bend + i * other));
      bend = wrap(bend + block * other);
      break;
    }
  }
  if (l.wave != Wave::noise) phase = wrap(phase + block * step);
  if (l.fat != 0) {
    const float second = step * (1 + l.fat);
    for (int i = 0; i < block; ++i) {
      const float p = wrap(phase2 + i * second);
      s[i] = .7f * (s[i] + (l.wave == Wave::saw ? 1 - 2 * p + edge(p, second) : turn(p)));
    }
    phase2 = wrap(phase2 + block * second);
  }
  if (l.ring.used()) {
    const float depth = l.ring.at(t), r = l.ringRate / sampleRate;
    for (int i = 0; i < block; ++i) s[i] *= 1 - depth + depth * turn(ringing + i * r);
    ringing = wrap(ringing + block * r);
  }
  if (l.mouth1.used()) {
    Block second = s;
    resonate(s, memory[1], l.mouth1.at(t), 5, Filter::bp);
    resonate(second, memory[2], l.mouth2.at(t), 8, Filter::bp);
    for (int i = 0; i < block; ++i) s[i] = 1.9f * s[i] + 1.6f * second[i];
  }
  if (l.filter != Filter::none) resonate(s, memory[0], l.cut.at(t), l.res, l.filter);
  if (l.drive > 0)
    for (float& x : s) {
      const float y = x * (1 + l.drive);
      x = y / (1 + std::fabs(y)) * 1.4f;
    }

  time += float(block) / sampleRate;
  return time < held + l.rel && (loud > .0004f || l.sus > 0 || time < l.atk + .01f);
}

Stage::Stage(float echoSeconds, float roomSize) : size(roomSize) {
  const std::array<int, 4> lengths{1433, 1789, 2137, 2557};
  for (int i = 0; i < 4; ++i) lines[i].assign(lengths[i], 0);
  for (auto& e : echoes) e.assign(std::max(block, static_cast<int>(echoSeconds * sampleRate)), 0);
}

void Stage::play(const Recipe& sound, float pitch, float held, float volume, float delay, float pan) {
  for (const Layer& layer : sound) {
    Voice voice{layer, pitch, held < 0 ? layer.length : held, volume,
                static_cast<int>((delay + layer.at) * sampleRate / block)};
    voice.sound.pan = std::clamp(layer.pan + pan, -1.f, 1.f);
    voice.chance = chance += 7919;
    voices.push_back(voice);
  }
}

void Stage::next(float* out) {
  Block left{}, right{}, room{}, echo{}, s;
  for (std::size_t v = 0; v < voices.size();) {
    Voice& voice = voices[v];
    if (voice.wait > 0) {
      --voice.wait;
      ++v;
      continue;
    }
    float from, to;
    const bool goesOn = voice.play(s, from, to);
    const Layer& l = voice.sound;
    const float slope = (to - from) / block, toLeft = std::min(1.f, 1 - l.pan), toRight = std::min(1.f, 1 + l.pan);
    for (int i = 0; i < block; ++i) {
      const float x = s[i] * (from + slope * i);
      left[i] += x * toLeft;
      right[i] += x * toRight;
      room[i] += x * l.room;
      echo[i] += x * l.echo;
    }
    if (goesOn)
      ++v;
    else {
      voice = voices.back();
      voices.pop_back();
    }
  }
  tail *= .98f;
  for (int i = 0; i < block; ++i, ++clock) {
    // The echo wanders from side to side and loses its brightness on the way.
    const std::size_t e = clock % echoes[0].size();
    const float el = echoes[0][e], er = echoes[1][e];
    echoDamp[0] += .45f * (er - echoDamp[0]);
    echoDamp[1] += .45f * (el - echoDamp[1]);
    echoes[0][e] = echo[i] + .42f * echoDamp[0] + 1e-18f;
    echoes[1][e] = .42f * echoDamp[1];
    // The room is four paths between walls that feed one another.
    float path[4], sum = 0;
    std::size_t place[4];
    for (int k = 0; k < 4; ++k) {
      place[k] = clock % lines[k].size();
      damp[k] += .55f * (lines[k][place[k]] - damp[k]);
      sum += path[k] = damp[k];
    }
    sum *= .5f;
    const float in = room[i] + .25f * (el + er) + 1e-18f;
    for (int k = 0; k < 4; ++k) lines[k][place[k]] = in * .5f + size * (path[k] - sum);
    const float l = left[i] + el + .8f * (path[0] - path[2]), r = right[i] + er + .8f * (path[1] - path[3]);
    tail = std::max(tail, std::fabs(l) + std::fabs(r));
    out[2 * i] = l;
    out[2 * i + 1] = r;
  }
}

std::int16_t pcm(float sample) { return static_cast<std::int16_t>(32000 * soft(sample)); }

}  // namespace audio
