// The game's synthesiser. A sound is a recipe: one or a few layers in words, such as
//   pulse 300>700 .15 duty .25 + noise 9000 .05 vol .3
// Effects, drums, instruments and creature voices are all made of the same layers, and every one
// of them sounds through a Stage, which adds echo, room and a soft limit.
#pragma once
#include <array>
#include <cstdint>
#include <string_view>
#include <vector>

namespace audio {

constexpr int sampleRate = 44100;
constexpr int block = 32;  // samples between two looks at pitch, loudness and filter
using Block = std::array<float, block>;

enum class Wave { sine, tri, saw, pulse, noise, fm };
enum class Filter { none, lp, hp, bp };

// A value that travels through up to four points while the sound lasts.
struct Curve {
  std::array<float, 4> point{};
  int points = 1;
  Curve(float value = 0) { point[0] = value; }
  Curve(std::initializer_list<float> values);
  float at(float t) const;  // t from 0, the start, to 1, the end
  bool used() const { return points > 1 || point[0] != 0; }
};

struct Layer {
  Wave wave = Wave::sine;
  Curve pitch = 440;   // Hz; in an instrument, a multiple of the note
  float length = .2f;  // seconds that the curves take, and that an effect is held
  float at = 0;        // seconds until it starts
  Curve vol = 1;
  float atk = .002f, dec = 0, sus = 0, rel = .015f;  // dec 0: it fades over its length
  Curve duty = .5f;                                  // of a pulse
  float ratio = 1;                                   // fm: the modulator's multiple of the pitch ...
  Curve index = 0;                                   // ... and how strongly it bends the tone
  float fat = 0;                                     // a second oscillator, this much out of tune
  float vibRate = 0, vib = 0, vibWait = 0;           // Hz, semitones, seconds to full depth
  float ringRate = 0;                                // Hz: slow trembles, about 30 growls, fast rings like metal
  Curve ring = 0;                                    // 0 none .. 1 full
  float rough = 0;                                   // random unsteadiness of the pitch, in semitones
  Filter filter = Filter::none;
  Curve cut = 1000;  // Hz
  float res = .7f;
  Curve mouth1 = 0, mouth2 = 0;  // Hz: two resonances of a throat
  float drive = 0;
  float room = 0, echo = 0, pan = 0;
};
using Recipe = std::vector<Layer>;

Recipe recipe(std::string_view text);  // stops with a message on a word it does not know
Curve vowels(std::string_view letters, int resonance, float scale);
float noteHz(float midi);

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
