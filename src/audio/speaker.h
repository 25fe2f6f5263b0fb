// The real loudspeaker. A machine without one is no fault: the game goes on in silence.
#pragma once
#include <array>
#include <cstdint>
#include <map>
#include <memory>
#include <mutex>
#include <vector>

#include "audio/audio.h"
#include "audio/comfort.h"
#include "engine/sound.h"

struct Mix_Chunk;

namespace audio {

class Speaker : public Loudspeaker {
 public:
  Speaker();
  ~Speaker() override;
  Speaker(const Speaker&) = delete;
  Speaker& operator=(const Speaker&) = delete;

  void play(int sound, bool loop) override;
  void stop(int sound) override;
  bool playing(int sound) const override;
  void stopAll() override;
  void pause(int sound) override;
  void resume(int sound) override;
  void pauseAll() override;
  void resumeAll() override;

 private:
  struct Music {
    int sound;
    std::unique_ptr<Stream> stream;
    bool begun = false, paused = false, stopped = false;
    float loudness = 0;  // full with the first note; what is stopped before it is never heard
    bool leaves() const { return paused || stopped; }
  };
  struct Channel {
    int sound = -1;
    std::uint32_t started = 0;  // milliseconds
  };
  void playEffect(int sound, bool loop);
  void silence(int channel);
  bool sounds(int channel, int sound) const;
  static void mixMusic(void* self, std::uint8_t* out, int bytes);
  static void soften(void* self, std::uint8_t* out, int bytes);

  bool open = false;
  std::map<int, Mix_Chunk*> chunks;  // by sound
  std::array<Channel, 24> channels;

  mutable std::mutex tunes;  // the device's own thread plays what the game's thread changes
  std::vector<Music> music;
  std::vector<std::int16_t> part;
  Comfort comfort;
};

}  // namespace audio
