// Effects and creature voices by name, made when they are first needed, each at its proper loudness.
#pragma once
#include <map>
#include <string>
#include <vector>

#include "audio/recipe.h"

namespace audio {

class Sounds {
 public:
  Sounds();  // reads effects.txt and voices.txt; a voice is called voice07_pleased
  bool know(const std::string& name) const { return all.contains(name); }
  std::vector<float> make(
      const std::string& name) const;  // 44100 Hz, left and right in turn; empty for an unknown name

 private:
  struct Sound {
    float level;  // dB beside an ordinary one
    Recipe recipe;
  };
  std::map<std::string, Sound> all;
};

}  // namespace audio
