// Every sound of the game, made when it is first needed: effects from their recipes, creature voices
// from their throats. Tunes are played by the Songbook.
#pragma once
#include <map>
#include <string>

#include "audio/synth.h"

namespace audio {

enum class Mood { pleased, calling, displeased, attack, hurt, special };

struct Throat {
  int size, growl, chirp, metal, wet, swing, manner;
  std::string vowels;
};
Recipe voice(const Throat&, Mood, int pack);

class Sounds {
 public:
  Sounds(std::string_view effects, std::string_view voices);
  bool has(const std::string& name) const;
  // 44100 Hz, left and right in turn. A voice is called voice07_pleased.
  std::vector<float> make(const std::string& name) const;
  std::vector<std::string> names() const;

 private:
  struct Effect {
    float level;
    std::string recipe;
  };
  std::map<std::string, Effect> effects;
  std::map<int, Throat> throats;
};

}  // namespace audio
