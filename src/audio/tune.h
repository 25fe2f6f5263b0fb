// A tune as it is written and as it is played.
#pragma once
#include <map>
#include <string>
#include <vector>

#include "audio/recipe.h"

namespace audio {

struct Note {
  int start;  // block in which it begins
  const Recipe* sound;
  float pitch;  // Hz; 1 for drums, which know their own
  float held;   // seconds; below 0 the drum's own length
  float volume, pan;
};

struct Tune {
  std::vector<Note> notes;  // in order of time
  int blocks = 0;           // length of one round
  bool loops = true;
  float gain = 1, air = .5f, echo = .3f;  // air: how much the highs are lifted; echo: seconds
};

// What each section says, line by line; section "" speaks for all of them.
struct Sheet {
  std::string name;
  std::map<std::string, std::map<std::string, std::string>> sections;
};
using Band = std::map<std::string, Recipe>;

}  // namespace audio
