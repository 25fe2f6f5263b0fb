#include "audio/comfort.h"

#include <algorithm>
#include <cmath>

namespace audio {

void Comfort::soften(std::int16_t* stereo, int samples) {
  constexpr float easy = 7500;          // the loudness of a tune with a blow or two over it; above it everything bends
  constexpr float ceiling = 29000;      // no sample ever goes higher
  constexpr float listening = 0.0006f;  // a twentieth of a second decides how loud it is
  constexpr float release = 0.00005f;   // after a peak the mix is back in half a second
  for (int i = 0; i + 1 < samples; i += 2) {
    const float left = float(stereo[i]) * headroom, right = float(stereo[i + 1]) * headroom;
    power += listening * (.5f * (left * left + right * right) - power);
    if (i % 64 == 0) calm = power > easy * easy ? std::pow(easy * easy / power, .3f) : 1;
    const float highest = std::max(std::fabs(left), std::fabs(right)) * calm;
    peak = std::min(peak + release, 1.f);
    if (highest * peak > ceiling) peak = ceiling / highest;
    stereo[i] = std::int16_t(left * calm * peak);
    stereo[i + 1] = std::int16_t(right * calm * peak);
  }
}

}  // namespace audio
