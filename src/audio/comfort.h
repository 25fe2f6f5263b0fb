// Ten things at once must not hurt: when much sounds together, the whole mix steps back as a good engineer would let
// it.
#pragma once
#include <cstdint>

namespace audio {

// The mixer adds everything up at a quarter of its loudness, so that the sum never breaks; Comfort raises it again.
constexpr int headroom = 4;

class Comfort {
 public:
  void soften(std::int16_t* stereo, int samples);  // samples counts left and right together

 private:
  float power = 0, calm = 1, peak = 1;
};

}  // namespace audio
