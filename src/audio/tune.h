// A tune as it is written and as it is played.
#pragma once
#include <map>
#include <string>
#include <vector>

#include "audio/recipe.h"

namespace audio {

struct Note {
  int start;  // block in which it begins
  int step;   // step of the bar grid, counted from the start of the tune
  char part;  // l lead, s second voice, c chords, a arpeggio, b bass, d drums
  const Recipe* sound;
  float midi;  // pitch; 0 for drums
  float held;  // seconds
  float volume, pan;
};

struct Chord {
  int root, bass;          // semitones above the key note
  std::vector<int> tones;  // semitones above the root
};

struct Tune {
  std::vector<Note> notes;    // in order of time
  std::vector<Chord> chords;  // one for each step
  int blocks = 0;             // length of one round
  int stepsInBar = 8, stepsInBeat = 2, tonic = 60;
  std::vector<int> scale;
  bool loops = true;
  float gain = 1, air = .5f, echo = .3f;
};

// What each section says, line by line; section "" speaks for all of them.
struct Sheet {
  std::string name;
  std::map<std::string, std::map<std::string, std::string>> sections;
};
using Band = std::map<std::string, Recipe>;

}  // namespace audio
