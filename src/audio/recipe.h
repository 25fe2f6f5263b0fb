// How a sound is written: one or a few layers in words, such as
//   pulse 300>700 .15 duty .25 + noise 9000 .05 vol .3
// Effects, drums, instruments and creature voices are all made of the same layers.
#pragma once
#include <array>
#include <initializer_list>
#include <string_view>
#include <vector>

namespace audio {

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

Recipe recipe(std::string_view text);

// The first or second resonance (0, 1) of a throat that sings these letters; scale 2 is a throat half as long.
Curve mouth(std::string_view letters, int resonance, float scale);
float noteHz(float midi);

[[noreturn]] void misspelt(std::string_view word);  // throws an error that names it

}  // namespace audio
