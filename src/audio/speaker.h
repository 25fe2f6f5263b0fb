// The real loudspeaker. A machine without one is no fault: the game goes on in silence.
#pragma once
#include <map>
#include <memory>
#include <vector>

#include "audio/audio.h"
#include "engine/sound.h"

struct Mix_Chunk;

namespace audio {

class Speaker : public Loudspeaker {
 public:
  Speaker();
  ~Speaker() override;

  void play(int sound, bool loop) override;
  void stop(int sound) override;
  bool playing(int sound) const override;
  void stopAll() override;
  void pause(int sound) override;
  void resume(int sound) override;
  void pauseAll() override;
  void resumeAll() override;

 private:
  struct Playing {
    int sound;
    std::unique_ptr<Stream> stream;
    bool paused = false;
  };
  static void mixMusic(void* self, std::uint8_t* out, int bytes);
  static void soften(void* self, std::uint8_t* out, int bytes);
  template <class Change>
  void changeMusic(Change change);

  bool open = false;
  std::vector<Playing> music;        // shared with the sound device's own thread
  std::map<int, Mix_Chunk*> chunks;  // by sound
  std::vector<int> channels;         // what each channel plays
  float gain = 1;                    // of the limiter
  std::vector<std::int16_t> part;
};

}  // namespace audio
