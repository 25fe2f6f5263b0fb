#include "audio/speaker.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <cmath>

namespace audio {
namespace {

constexpr int channelCount = 24, samplesAtOnce = 1024, sameAtOnce = 3;

}  // namespace

Speaker::Speaker() {
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return;
  if (Mix_OpenAudio(44100, AUDIO_S16SYS, 2, samplesAtOnce) != 0) return;
  open = true;
  Mix_AllocateChannels(channelCount);
  channels.assign(channelCount, -1);
  Mix_HookMusic(mixMusic, this);
  Mix_SetPostMix(soften, this);
}

Speaker::~Speaker() {
  if (!open) return;
  Mix_SetPostMix(nullptr, nullptr);
  Mix_HookMusic(nullptr, nullptr);
  Mix_HaltChannel(-1);
  for (auto& [sound, chunk] : chunks) Mix_FreeChunk(chunk);
  Mix_CloseAudio();
}

// ---- on the device's thread

void Speaker::mixMusic(void* self, std::uint8_t* out, int bytes) {
  auto& speaker = *static_cast<Speaker*>(self);
  auto* samples = reinterpret_cast<std::int16_t*>(out);
  const int count = bytes / 2;
  std::fill(samples, samples + count, 0);
  speaker.part.resize(std::size_t(count));
  for (Playing& one : speaker.music) {
    if (one.paused) continue;
    one.stream->read(speaker.part.data(), count);
    for (int i = 0; i < count; i++)
      samples[i] = std::int16_t(std::clamp(samples[i] + speaker.part[std::size_t(i)], -32768, 32767));
  }
}

// Ten things at once must not hurt: the whole mix steps back quickly and returns slowly.
void Speaker::soften(void* self, std::uint8_t* out, int bytes) {
  constexpr float ceiling = 26000, back = 0.00002f;
  auto& gain = static_cast<Speaker*>(self)->gain;
  auto* samples = reinterpret_cast<std::int16_t*>(out);
  for (int i = 0; i < bytes / 2; i++) {
    const float loud = std::abs(float(samples[i])) * gain;
    gain = loud > ceiling ? gain * ceiling / loud : std::min(1.f, gain + back);
    samples[i] = std::int16_t(float(samples[i]) * gain);
  }
}

// ---- on the game's

template <class Change>
void Speaker::changeMusic(Change change) {
  SDL_LockAudio();
  change();
  SDL_UnlockAudio();
}

void Speaker::play(int sound, bool loop) {
  if (!open) return;
  if (isMusic(sound)) {
    if (playing(sound)) return;
    if (auto stream = tune(sound)) changeMusic([&] { music.push_back({sound, std::move(stream)}); });
    return;
  }
  const auto& made = samples(sound);
  if (made.empty() || std::ranges::count_if(channels, [&](int& one) {
                        return one == sound && Mix_Playing(int(&one - channels.data()));
                      }) >= sameAtOnce)
    return;
  Mix_Chunk*& chunk = chunks[sound];
  if (!chunk)
    chunk = Mix_QuickLoad_RAW(reinterpret_cast<Uint8*>(const_cast<std::int16_t*>(made.data())),
                              Uint32(made.size() * sizeof(std::int16_t)));
  const int channel = Mix_PlayChannel(-1, chunk, loop ? -1 : 0);
  if (channel >= 0) channels[std::size_t(channel)] = sound;
}

void Speaker::stop(int sound) {
  if (!open) return;
  changeMusic([&] { std::erase_if(music, [&](const Playing& one) { return one.sound == sound; }); });
  for (int channel = 0; channel < int(channels.size()); channel++)
    if (channels[std::size_t(channel)] == sound) Mix_HaltChannel(channel);
}

bool Speaker::playing(int sound) const {
  for (const Playing& one : music)
    if (one.sound == sound) return true;
  for (int channel = 0; channel < int(channels.size()); channel++)
    if (channels[std::size_t(channel)] == sound && Mix_Playing(channel)) return true;
  return false;
}

void Speaker::stopAll() {
  if (!open) return;
  changeMusic([&] { music.clear(); });
  Mix_HaltChannel(-1);
}

void Speaker::pause(int sound) {
  changeMusic([&] {
    for (Playing& one : music) one.paused |= one.sound == sound;
  });
}

void Speaker::resume(int sound) {
  changeMusic([&] {
    for (Playing& one : music) one.paused &= one.sound != sound;
  });
  for (int channel = 0; channel < int(channels.size()); channel++)
    if (channels[std::size_t(channel)] == sound) Mix_Resume(channel);
}

void Speaker::pauseAll() {
  if (!open) return;
  changeMusic([&] {
    for (Playing& one : music) one.paused = true;
  });
  Mix_Pause(-1);
}

void Speaker::resumeAll() {
  if (!open) return;
  changeMusic([&] {
    for (Playing& one : music) one.paused = false;
  });
  Mix_Resume(-1);
}

}  // namespace audio
