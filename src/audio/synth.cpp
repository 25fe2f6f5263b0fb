#include "audio/synth.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <string>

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

Curve::Curve(std::initializer_list<float> values) : points(0) {
  for (float v : values) point[points++] = v;
}

float Curve::at(float t) const {
  if (points == 1) return point[0];
  const float place = std::clamp(t, 0.f, 1.f) * (points - 1);
  const int i = std::min(static_cast<int>(place), points - 2);
  const float a = point[i], b = point[i + 1], part = place - i;
  return a > 0 && b > 0 ? a * std::pow(b / a, part) : a + (b - a) * part;
}

float noteHz(float midi) { return 440 * std::exp2((midi - 69) / 12); }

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

// The two resonances of a throat for the vowels a e i o u; scale 2 is a throat half as long.
Curve vowels(std::string_view letters, int resonance, float scale) {
  Curve curve;
  curve.points = 0;
  for (char c : letters.substr(0, 4)) {
    const float hz[5][2] = {{820, 1250}, {460, 1950}, {300, 2400}, {480, 850}, {330, 680}};
    const auto vowel = std::string_view("aeiou").find(c);
    curve.point[curve.points++] = hz[vowel == std::string_view::npos ? 0 : vowel][resonance] * scale;
  }
  return curve;
}

namespace {

[[noreturn]] void wrong(std::string_view word, std::string_view text) {
  std::fprintf(stderr, "\"%.*s\" is no word of a recipe: %.*s\n", int(word.size()), word.data(), int(text.size()),
               text.data());
  std::exit(1);
}

std::vector<std::string_view> split(std::string_view text, char at) {
  std::vector<std::string_view> parts;
  while (true) {
    const auto end = text.find(at);
    if (end > 0 || at == ',') parts.push_back(text.substr(0, end));
    if (end == std::string_view::npos) return parts;
    text.remove_prefix(end + 1);
  }
}

// "440", "A4" or "C#5".
float number(std::string_view word, std::string_view text) {
  const std::string copy(word);
  char* end;
  const float value = std::strtof(copy.c_str(), &end);
  if (*end == 0 && !copy.empty()) return value;
  const auto step = std::string_view("C D EF G A B").find(word.empty() ? ' ' : word[0]);
  if (step == std::string_view::npos || word.size() < 2) wrong(word, text);
  return noteHz(float(12 * (word.back() - '0' + 1)) + step + (word[1] == '#'));
}

Curve curve(std::string_view word, std::string_view text) {
  Curve c;
  c.points = 0;
  for (auto part : split(word, '>')) c.point[c.points++] = number(part, text);
  return c;
}

}  // namespace

// wave pitch length, then words with their values; "+" starts the next layer. A pitch "C5,E5,G5" plays
// the notes one after another, "x 4,.08" repeats the layer every .08 seconds, "up 2" raises each
// repeat by two semitones and "fall .8" softens it.
Recipe recipe(std::string_view text) {
  Recipe sound;
  const auto words = split(text, ' ');
  for (std::size_t w = 0; w < words.size();) {
    Layer l;
    const auto wave = std::string_view("sine tri  saw  pulsenoisefm   ").find(words[w]);
    if (wave == std::string_view::npos || wave % 5) wrong(words[w], text);
    l.wave = static_cast<Wave>(wave / 5);
    if (w + 2 >= words.size()) wrong(words[w], text);
    const auto notes = split(words[w + 1], ',');
    l.length = number(words[w + 2], text);
    float gap = l.length, up = 0, fall = 1;
    int times = 1;
    for (w += 3; w < words.size() && words[w] != "+"; w += 2) {
      const auto key = words[w];
      if (w + 1 == words.size()) wrong(key, text);
      const auto values = split(words[w + 1], ',');
      const auto value = [&](std::size_t i) { return i < values.size() ? number(values[i], text) : 0.f; };
      const auto travel = [&](std::size_t i) { return i < values.size() ? curve(values[i], text) : Curve(); };
      if (key == "at")
        l.at = value(0);
      else if (key == "vol")
        l.vol = travel(0);
      else if (key == "atk")
        l.atk = value(0);
      else if (key == "dec")
        l.dec = value(0);
      else if (key == "sus")
        l.sus = value(0);
      else if (key == "rel")
        l.rel = value(0);
      else if (key == "duty")
        l.duty = travel(0);
      else if (key == "fm")
        l.ratio = value(0), l.index = travel(1);
      else if (key == "fat")
        l.fat = value(0);
      else if (key == "vib")
        l.vibRate = value(0), l.vib = value(1), l.vibWait = value(2);
      else if (key == "ring")
        l.ringRate = value(0), l.ring = travel(1);
      else if (key == "rough")
        l.rough = value(0);
      else if (key == "lp" || key == "hp" || key == "bp")
        l.filter = key == "lp"   ? Filter::lp
                   : key == "hp" ? Filter::hp
                                 : Filter::bp,
        l.cut = travel(0), l.res = values.size() > 1 ? value(1) : .7f;
      else if (key == "mouth") {
        const float scale = values.size() > 1 ? value(1) : 1;
        l.mouth1 = vowels(values[0], 0, scale), l.mouth2 = vowels(values[0], 1, scale);
      } else if (key == "drive")
        l.drive = value(0);
      else if (key == "room")
        l.room = value(0);
      else if (key == "echo")
        l.echo = value(0);
      else if (key == "pan")
        l.pan = value(0);
      else if (key == "x")
        times = int(value(0)), gap = value(1);
      else if (key == "step")
        gap = value(0);
      else if (key == "up")
        up = value(0);
      else if (key == "fall")
        fall = value(0);
      else
        wrong(key, text);
    }
    ++w;
    const float start = l.at;
    int n = 0;
    for (int again = 0; again < times; ++again)
      for (auto note : notes) {
        Layer copy = l;
        copy.pitch = curve(note, text);
        for (float& p : copy.pitch.point) p *= std::exp2(up * again / 12);
        for (float& v : copy.vol.point) v *= std::pow(fall, float(n));
        copy.at = start + gap * n++;
        sound.push_back(copy);
      }
  }
  return sound;
}

}  // namespace audio
