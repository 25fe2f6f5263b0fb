#include "audio/sounds.h"

#include <algorithm>
#include <cmath>
#include <sstream>

#include "audio/synth.h"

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

Sounds::Sounds(std::string_view effectText, std::string_view voiceText) {
  std::istringstream recipes{std::string(effectText)}, voices{std::string(voiceText)};
  for (std::string line; std::getline(recipes, line);) {
    if (line.empty() || line[0] == '#') continue;
    std::istringstream words(line);
    std::string name;
    Effect effect;
    words >> name >> effect.level;
    std::getline(words >> std::ws, effect.recipe);
    effects[name] = effect;
  }
  for (std::string line; std::getline(voices, line);) {
    if (line.empty() || line[0] == '#') continue;
    Throat t;
    std::istringstream(line) >> t.pack >> t.size >> t.sings >> t.growl >> t.chirp >> t.metal >> t.wet >> t.swing >>
        t.manner;
    throats[t.pack] = t;
  }
}

std::vector<float> Sounds::make(const std::string& name) const {
  std::vector<float> sound;
  if (const auto effect = effects.find(name); effect != effects.end()) {
    sound = perform(recipe(effect->second.recipe));
    level(sound, effect->second.level);
  } else if (name.starts_with("voice")) {
    static const std::string moods[] = {"pleased", "calling", "displeased", "attack", "hurt", "special"};
    const auto throat = throats.find(std::atoi(name.c_str() + 5));
    const auto mood = std::ranges::find(moods, name.substr(name.find('_') + 1));
    if (throat == throats.end() || mood == std::end(moods)) return {};
    sound = perform(cry(throat->second, Mood(mood - moods)));
    level(sound, 0);
  }
  trim(sound);
  return sound;
}

}  // namespace audio
