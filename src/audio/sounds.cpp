#include "audio/sounds.h"

#include <algorithm>
#include <cmath>
#include <sstream>

namespace audio {
namespace {

const char* const moods[] = {"pleased", "calling", "displeased", "attack", "hurt", "special"};

// Lets a recipe sound until it has died away, then brings its loudest moment to the same level as all others.
std::vector<float> perform(const Recipe& sound, float decibels) {
  Stage stage(.11f, .6f);
  stage.play(sound);
  std::vector<float> out;
  do {
    out.resize(out.size() + 2 * block);
    stage.next(&out[out.size() - 2 * block]);
  } while (!stage.silent() && out.size() < 2 * sampleRate * 4);
  // Deep tones carry less than bright ones: what changes from sample to sample counts more.
  float loudest = 1e-9f, energy = 0, peak = 1e-9f, lowL = 0;
  const std::size_t span = 2 * sampleRate / 16;
  std::vector<float> heard(out.size());
  for (std::size_t i = 0; i < out.size(); i += 2) {
    const float x = .5f * (out[i] + out[i + 1]);
    lowL += .02f * (x - lowL);
    heard[i] = (x - .75f * lowL) * (x - .75f * lowL);
    energy += heard[i];
    if (i >= span) energy -= heard[i - span];
    loudest = std::max(loudest, energy);
    peak = std::max(peak, std::max(std::fabs(out[i]), std::fabs(out[i + 1])));
  }
  const float level = .2f * std::pow(10.f, decibels / 20);
  const float gain = std::min(level / std::sqrt(2 * loudest / span), 1.1f / peak);
  for (float& x : out) x *= gain;
  // What no one would hear any more is cut, the last moment faded.
  std::size_t end = out.size();
  while (end > 2 * block && std::fabs(out[end - 1]) + std::fabs(out[end - 2]) < .006f) end -= 2;
  out.resize(end);
  const std::size_t fade = std::min<std::size_t>(end, 600);
  for (std::size_t i = 0; i < fade; ++i) out[end - 1 - i] *= float(i) / fade;
  return out;
}

}  // namespace

// One creature: every mood uses the same throat, only the tune of the cry and its temper change.
Recipe voice(const Throat& t, Mood mood, int pack) {
  struct Temper {
    float pitch, glide[3], climb, length;
    int growl;
  };
  static const Temper tempers[] = {{1.22f, {.92f, 1.12f, 1.25f}, 1.26f, .8f, -2},  // pleased: up, bright and short
                                   {1.f, {.86f, 1.14f, 1.02f}, 1.06f, 1.15f, 0},   // calling: an arch that carries far
                                   {.8f, {1.16f, .96f, .72f}, .86f, 1.f, 3},       // displeased: down and rough
                                   {1.05f, {1.3f, 1.05f, .85f}, 1.f, .55f, 2},
                                   {1.4f, {1.25f, 1.f, .75f}, 1.f, .5f, 0},
                                   {1.f, {.8f, 1.15f, 1.2f}, 1.1f, 1.5f, 2}};
  const Temper& temper = tempers[int(mood)];
  const float base = 600 * std::exp2(-.31f * t.size + ((pack * 7) % 5 - 2) / 18.f) * temper.pitch;
  const float throat = 1.85f - .125f * t.size;
  const float growl = std::clamp(t.growl + temper.growl * (t.growl > 0 ? 1.f : .5f), 0.f, 10.f) / 10;
  static const int often[] = {1, 1, 2, 3, 1, 1, 4, 2, 1, 4};  // cries in one breath, by manner
  int cries = often[t.manner];
  if (mood == Mood::pleased && t.manner == 1) cries = 2;
  if (mood >= Mood::attack && !(mood == Mood::special && cries > 2)) cries = 1;
  const float swing = .4f + .25f * t.swing;
  float whole = (.3f + .045f * t.size) * temper.length * (t.manner == 5 ? 1.3f : 1);
  if (mood < Mood::attack) whole = std::clamp(whole, .22f, .64f);

  Recipe sound;
  float at = 0, pitch = base;
  for (int cry = 0; cry < cries; ++cry, pitch *= temper.climb) {
    const bool last = cry + 1 == cries;
    const float share = cries == 1 ? 1 : last ? 1.5f / (cries + .5f) : 1 / (cries + .5f);
    const float length = whole * share *
                         (t.manner == 7   ? .5f
                          : t.manner == 9 ? .62f
                                          : .92f);  // barks and laughs are clipped
    Layer l;
    l.at = at;
    l.length = length;
    const float from = pitch * std::pow(temper.glide[0], swing), top = pitch * std::pow(temper.glide[1], swing),
                to = pitch * std::pow(temper.glide[2], swing);
    if (t.manner == 8)
      l.pitch = {from, from, to * 1.45f, to * 1.35f};  // it yodels
    else
      l.pitch = {from, top, to};
    l.atk = t.manner == 5 ? length * .3f : mood >= Mood::attack ? .004f : .012f + .002f * t.size;
    l.sus = .45f;
    l.rel = .05f + .008f * t.size;
    l.room = .08f + .02f * t.size;
    l.rough = .15f + growl * .8f;
    l.vibRate = t.manner == 4 ? 19 : 6.5f - .25f * t.size;
    l.vib = t.manner == 4 ? 1.6f : t.manner == 5 ? .5f : .15f;

    // The throat itself: a reed through two resonances, growling at its own slow rate.
    Layer reed = l;
    reed.wave = t.chirp > 6 ? Wave::tri : t.metal > 6 ? Wave::pulse : Wave::saw;
    reed.duty = .2f;
    std::string vowels = t.vowels;
    if (t.manner == 6) vowels = {t.vowels[cry % t.vowels.size()], t.vowels[(cry + 1) % t.vowels.size()]};
    if (mood == Mood::displeased) std::reverse(vowels.begin(), vowels.end());
    reed.mouth1 = audio::vowels(vowels, 0, throat);
    reed.mouth2 = audio::vowels(vowels, 1, throat);
    reed.ringRate = 46 - 2.6f * t.size;
    reed.ring = growl * .6f;
    reed.fat = growl > .3f ? .012f : 0;
    reed.drive = growl > .5f ? growl : 0;
    reed.vol = .9f - .05f * t.chirp;
    sound.push_back(reed);
    if (growl > .45f) {  // a big chest sounds an octave lower too
      for (float& hz : reed.pitch.point) hz /= 2;
      reed.vol = growl * .6f;
      sound.push_back(reed);
    }
    Layer breath = l;
    breath.wave = Wave::noise;
    breath.pitch = 9000;
    breath.mouth1 = reed.mouth1, breath.mouth2 = reed.mouth2;
    breath.vol = .06f + growl * .3f;
    sound.push_back(breath);
    if (t.chirp > 0) {  // a whistle on top that darts upwards
      Layer chirp = l;
      const float high = pitch * (t.size > 4 ? 4 : t.size > 1 ? 2.5f : 2);
      chirp.pitch =
          mood == Mood::displeased ? Curve{high * 1.3f, high * .8f} : Curve{high * .8f, high * 1.5f, high * 1.1f};
      chirp.vol = t.chirp * .06f;
      sound.push_back(chirp);
    }
    if (t.metal > 0) {  // plates and wires that ring with the voice
      Layer metal = l;
      metal.wave = Wave::fm;
      metal.ratio = pack % 2 ? 1.41f : 2.76f;
      metal.index = {t.metal * .4f, t.metal * .12f};
      metal.vol = t.metal * .06f;
      sound.push_back(metal);
    }
    for (int drop = 0; t.wet > 0 && drop < 2 + int(length * 12); ++drop) {
      Layer bubble;
      const float high = pitch * (1.3f + .45f * ((drop * 5 + pack) % 4));
      bubble.pitch = {high, high * 2.1f};
      bubble.length = .05f;
      bubble.at = at + drop * .07f;
      bubble.vol = t.wet * .07f;
      bubble.room = l.room;
      sound.push_back(bubble);
    }
    at += whole * share;
  }
  return sound;
}

Sounds::Sounds(std::string_view effectText, std::string_view voiceText) {
  std::istringstream lines{std::string(effectText)};
  for (std::string line; std::getline(lines, line);) {
    if (line.empty() || line[0] == '#') continue;
    std::istringstream words(line);
    std::string name;
    Effect effect;
    words >> name >> effect.level;
    std::getline(words >> std::ws, effect.recipe);
    effects[name] = effect;
  }
  std::istringstream packs{std::string(voiceText)};
  for (std::string line; std::getline(packs, line);) {
    if (line.empty() || line[0] == '#') continue;
    int pack;
    Throat t;
    std::istringstream(line) >> pack >> t.size >> t.vowels >> t.growl >> t.chirp >> t.metal >> t.wet >> t.swing >>
        t.manner;
    throats[pack] = t;
  }
}

std::vector<std::string> Sounds::names() const {
  std::vector<std::string> all;
  for (const auto& e : effects) all.push_back(e.first);
  for (const auto& t : throats)
    for (const char* mood : moods)
      all.push_back("voice" + std::string(t.first < 10 ? "0" : "") + std::to_string(t.first) + "_" + mood);
  return all;
}

bool Sounds::has(const std::string& name) const {
  return effects.count(name) || (name.compare(0, 5, "voice") == 0 && throats.count(std::atoi(name.c_str() + 5)));
}

std::vector<float> Sounds::make(const std::string& name) const {
  const auto effect = effects.find(name);
  if (effect != effects.end()) return perform(recipe(effect->second.recipe), effect->second.level);
  if (!has(name)) return {};
  const int pack = std::atoi(name.c_str() + 5);
  const auto mood = std::find(std::begin(moods), std::end(moods), name.substr(name.find('_') + 1)) - std::begin(moods);
  return perform(voice(throats.at(pack), Mood(std::min<long>(mood, 5)), pack), 0);
}

}  // namespace audio
