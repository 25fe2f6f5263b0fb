#include "audio/sounds.h"

#include <algorithm>
#include <cmath>

#include "audio/synth.h"
#include "audio/throats.h"
#include "tables/data.h"
#include "tables/table.h"

namespace audio {
namespace {

// Lets a recipe sound until it has died away.
std::vector<float> perform(const Recipe& recipe) {
  constexpr std::size_t longest = 2 * sampleRate * 4;
  Stage stage(.11f, .6f);
  stage.play(recipe);
  std::vector<float> sound;
  do {
    sound.resize(sound.size() + 2 * block);
    stage.next(&sound[sound.size() - 2 * block]);
  } while (!stage.silent() && sound.size() < longest);
  return sound;
}

// Brings the loudest moment to the same level as that of all other sounds, as the ear weighs it: deep tones carry less,
// hissing ones more.
void level(std::vector<float>& sound, float decibels) {
  constexpr std::size_t moment = 2 * sampleRate / 16;
  float loudest = 1e-9f, energy = 0, peak = 1e-9f, deep = 0, middle = 0;
  std::vector<float> heard(sound.size());
  for (std::size_t i = 0; i < sound.size(); i += 2) {
    const float x = .5f * (sound[i] + sound[i + 1]);
    deep += .02f * (x - deep);
    middle += .25f * (x - middle);
    heard[i] = std::pow(x - .75f * deep + .6f * (x - middle), 2.f);
    energy += heard[i];
    if (i >= moment) energy -= heard[i - moment];
    loudest = std::max(loudest, energy);
    peak = std::max({peak, std::fabs(sound[i]), std::fabs(sound[i + 1])});
  }
  const float wanted = .23f * std::pow(10.f, decibels / 20);
  const float gain = std::min(wanted / std::sqrt(2 * loudest / moment), 1.1f / peak);
  for (float& x : sound) x *= gain;
}

// What no one would hear any more is cut, the last moment faded.
void trim(std::vector<float>& sound) {
  std::size_t end = sound.size();
  while (end > 2 * block && std::fabs(sound[end - 1]) + std::fabs(sound[end - 2]) < .006f) end -= 2;
  sound.resize(end);
  const std::size_t fade = std::min<std::size_t>(end, 600);
  for (std::size_t i = 0; i < fade; ++i) sound[end - 1 - i] *= float(i) / fade;
}

}  // namespace

Sounds::Sounds() {
  readLines("audio/effects.txt", dataFile("audio/effects.txt"), [this](std::string_view line) {
    if (line[0] == '#') return;
    const auto words = wordsOf(line);
    if (words.size() < 3) misspelt(line);
    all[std::string(words[0])] = {numberOf<float>(words[1]), recipe(line.substr(words[2].data() - line.data()))};
  });
  readLines("audio/voices.txt", dataFile("audio/voices.txt"), [this](std::string_view line) {
    if (line[0] == '#') return;
    const auto words = wordsOf(line);
    if (words.size() != 9) misspelt(line);
    const auto number = [&words](int i) { return numberOf<int>(words[std::size_t(i)]); };
    const Throat throat = {number(0), number(1), std::string(words[2]), number(3), number(4), number(5), number(6),
                           number(7), number(8)};
    if (throat.manner < 1 || throat.manner > 9) misspelt(words[8]);
    const std::string name = (throat.pack < 10 ? "voice0" : "voice") + std::to_string(throat.pack) + '_';
    for (int mood = 0; const char* called : {"pleased", "calling", "displeased", "attack", "hurt", "special"})
      all[name + called] = {0, cry(throat, Mood(mood++))};
  });
}

std::vector<float> Sounds::make(const std::string& name) const {
  const auto found = all.find(name);
  if (found == all.end()) return {};
  std::vector<float> sound = perform(found->second.recipe);
  level(sound, found->second.level);
  trim(sound);
  return sound;
}

}  // namespace audio
