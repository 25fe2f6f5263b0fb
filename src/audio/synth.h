// The game's synthesiser: every layer of a recipe is a voice, and all voices sound on a stage, which adds echo
// and room.
#pragma once
#include <array>
#include <cstdint>
#include <vector>

#include "audio/recipe.h"

namespace audio {

constexpr int sampleRate = 44100;
constexpr int block = 32;  // samples between two looks at pitch, loudness and filter
using Block = std::array<float, block>;

// One layer while it sounds.
struct Voice {
  Layer sound;
  float pitch, held, volume;
  int wait;  // blocks until it starts
  float time = 0, phase = 0, phase2 = .37f, bend = 0, ringing = 0, gain = 0, value = 0, wander = 0;
  std::array<std::array<float, 2>, 3> memory{};
  std::uint32_t chance = 22222;
  bool play(Block& out, float& from, float& to);  // false once it is over
};

// Where sounds are heard: mixes the voices, adds echo and room, and keeps the peaks soft.
class Stage {
 public:
  explicit Stage(float echoSeconds = .14f, float roomSize = .78f);
  void play(const Recipe&, float pitch = 1, float held = -1, float volume = 1, float delay = 0, float pan = 0);
  void next(float* stereo);  // one block, left and right in turn
  bool silent() const { return voices.empty() && tail < 1e-4f; }

 private:
  std::vector<Voice> voices;
  std::array<std::vector<float>, 4> lines;
  std::array<float, 4> damp{};
  std::array<std::vector<float>, 2> echoes;
  std::array<float, 2> echoDamp{};
  float size;
  std::size_t clock = 0;
  std::uint32_t chance = 1;
  float tail = 0;
};

std::int16_t pcm(float sample);  // for the loudspeaker, peaks bent softly

}  // namespace audio
