// needs: audio
// Whatever the game asks to hear is heard, and never hurts.
#include "audio/audio.h"

#include <gtest/gtest.h>

#include <cmath>
#include <cstdlib>

namespace {

int loudest(const std::vector<std::int16_t>& sound) {
  int most = 0;
  for (const int sample : sound) most = std::max(most, std::abs(sample));
  return most;
}

}  // namespace

TEST(Audio, EveryNumberPlaysSomething) {
  int effects = 0, tunes = 0;
  for (int number = 0; number < 1300; number++) {
    if (audio::isMusic(number)) {
      const auto tune = audio::tune(number);
      std::vector<std::int16_t> second(2 * 44100 * 3);
      tune->read(second.data(), int(second.size()));
      EXPECT_GT(loudest(second), 1500) << number;
      EXPECT_LT(loudest(second), 32767) << number;
      tunes++;
    } else if (const auto& sound = audio::samples(number); !sound.empty()) {
      EXPECT_GT(loudest(sound), 1500) << number;
      EXPECT_LT(loudest(sound), 32767) << number;
      effects++;
    }
  }
  EXPECT_EQ(tunes, 63);
  EXPECT_EQ(effects, 393);
  EXPECT_EQ(audio::number("snd_Nobody"), -4);
  EXPECT_TRUE(audio::samples(-4).empty());
  EXPECT_EQ(audio::tune(-4), nullptr);
}
