// The game's tunes: written as text in scale steps and chords, played by the synthesiser while you listen.
#pragma once
#include "audio/synth.h"
#include "audio/tune.h"

namespace audio {

class Songbook {
 public:
  Songbook();  // reads instruments.txt and tunes.txt
  bool know(const std::string& name) const { return sheets.contains(name); }
  Tune tune(const std::string& name) const;

 private:
  Band band;
  std::map<std::string, Sheet> sheets;
};

// Plays a tune, for ever if it loops.
class Player {
 public:
  explicit Player(Tune tune) : tune(std::move(tune)), stage(this->tune.echo) {}
  void next(float* stereo);  // one block, left and right in turn
  bool over() const { return !tune.loops && at > tune.blocks && stage.silent(); }

 private:
  Tune tune;
  Stage stage;
  int at = 0;  // block of this round
  std::size_t note = 0;
  std::array<float, 2> low{};  // what of each side lies below the air
};

}  // namespace audio
