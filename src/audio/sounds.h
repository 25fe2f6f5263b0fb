// Effects and creature voices by name, made when they are first needed, each at its proper loudness.
#pragma once
#include <map>
#include <string>
#include <vector>

#include "audio/throats.h"

namespace audio {

class Sounds {
 public:
  Sounds(std::string_view effects, std::string_view voices);
  // 44100 Hz, left and right in turn; empty for an unknown name. A voice is called voice07_pleased.
  std::vector<float> make(const std::string& name) const;

 private:
  struct Effect {
    float level;  // dB beside an ordinary one
    std::string recipe;
  };
  std::map<std::string, Effect> effects;
  std::map<int, Throat> throats;
};

}  // namespace audio
