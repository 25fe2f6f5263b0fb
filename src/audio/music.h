// The game's tunes: written as text in scale steps and chords, played by the synthesiser while you listen.
#pragma once
#include <map>
#include <string>

#include "audio/synth.h"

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
  std::string name, title;
  std::vector<Note> notes;    // in order of time
  std::vector<Chord> chords;  // one for each step
  int blocks = 0;             // length of one round
  int stepsInBar = 8, stepsInBeat = 2, tonic = 60;
  std::vector<int> scale;
  bool loops = true;
  float gain = 1, echo = .3f;
};

// A tune as it is written: what each section says, line by line; section "" speaks for all of them.
struct Sheet {
  std::string title;
  std::map<std::string, std::map<std::string, std::string>> sections;
};
using Band = std::map<std::string, Recipe>;

// Reads the book of instruments and the book of tunes.
class Songbook {
 public:
  Songbook(std::string_view instruments, std::string_view tunes);
  Tune tune(const std::string& name) const;
  const std::vector<std::string>& names() const { return order; }

 private:
  Band band;
  std::map<std::string, Sheet> sheets;
  std::vector<std::string> order;
};

// Plays a tune while you listen, for ever if it loops.
class Player {
 public:
  explicit Player(Tune tune) : tune(std::move(tune)), stage(this->tune.echo) {}
  void next(float* stereo);                      // one block, left and right in turn
  void read(std::int16_t* stereo, int samples);  // any number of samples, for the sound device
  bool over() const { return !tune.loops && at > tune.blocks && stage.silent(); }
  int at = 0;  // block of this round

 private:
  Tune tune;
  Stage stage;
  std::size_t note = 0;
  std::array<float, 2 * block> ready{};
  int used = 2 * block;
};

}  // namespace audio
