// Every sound of the game by its number. Sounds are recipes: they are made when they are first heard.
#pragma once
#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

namespace audio {

// The number of a sound such as "snd_Click01" or "voice07_pleased"; -4, no sound, for an unknown name.
int number(std::string_view name);
void expectSounds();  // refuses to begin with a mistake in the texts that sounds and tunes are made from
bool isMusic(int number);
// A voice is three cries in a row: pleased, calling, displeased. This is the number of the first.
int firstCry(int voice);
constexpr int spokenVoices = 63;  // those behind it speak words

// A finished effect or voice: 44100 Hz, left and right in turn. Kept once made.
const std::vector<std::int16_t>& samples(int number);

// A tune that is played while one listens, for ever if it loops.
class Stream {
 public:
  virtual ~Stream() = default;
  virtual void read(std::int16_t* stereo, int samples) = 0;  // samples counts left and right together
  virtual bool over() const = 0;
};
std::unique_ptr<Stream> tune(int number);

}  // namespace audio
