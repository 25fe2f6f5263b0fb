#include "screen/sound.h"

#include "record/state.h"

namespace {

Loudspeaker*& current() {
  static SilentLoudspeaker silent;
  static Loudspeaker* one = &silent;
  return one;
}

}  // namespace

Loudspeaker& loudspeaker() { return *current(); }
void useLoudspeaker(Loudspeaker& one) { current() = &one; }

void PlaySoundFX(int sound) {
  if (global.soundFX == 1 && sound >= 0) loudspeaker().play(sound, false);
}
void PlaySoundFX(std::string_view name) { PlaySoundFX(audio::number(name)); }

void PlayMusic(int sound) {
  if (global.music == 1 && sound >= 0) loudspeaker().play(sound, true);
}
void PlayMusic(std::string_view name) { PlayMusic(audio::number(name)); }

void playOnly(std::string_view tune) {
  if (global.music != 1 || loudspeaker().playing(audio::number(tune))) return;
  loudspeaker().stopAll();
  PlayMusic(tune);
}
