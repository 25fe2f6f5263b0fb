#include "audio/speaker.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>

namespace audio {
namespace {

constexpr int samplesAtOnce = 1024;    // 23 ms between an event and its sound
constexpr int sameAtOnce = 3;          // voices of one sound; a fourth takes the place of the oldest
constexpr std::uint32_t sameGap = 90;  // ms: what starts again sooner is still the same blow to the ear
constexpr int fadeOut = 60;            // ms: an effect that is cut ends without a click
constexpr float quickFade = .0004f;    // a sample: a tune returns, and music pauses, within a twentieth of a second
constexpr float softFade = .00007f;    // a tune that ends or makes room for another takes a third of one

}  // namespace

Speaker::Speaker() {
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return;
  // Recipes are made for this format; a device that wants another gets it converted.
  open = Mix_OpenAudioDevice(44100, AUDIO_S16SYS, 2, samplesAtOnce, nullptr, 0) == 0;
  if (!open) {
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    return;
  }
  Mix_AllocateChannels(int(channels.size()));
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
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

// ---- on the device's thread

void Speaker::mixMusic(void* self, std::uint8_t* out, int bytes) {
  auto& speaker = *static_cast<Speaker*>(self);
  const std::lock_guard lock(speaker.tunes);
  auto* samples = reinterpret_cast<std::int16_t*>(out);
  const int count = bytes / 2;
  std::fill_n(samples, count, 0);
  speaker.part.resize(std::size_t(count));
  const bool goesOn = std::ranges::any_of(speaker.music, [](const Music& one) { return !one.leaves(); });
  for (Music& one : speaker.music) {
    if (!one.begun && !one.leaves()) one.begun = true, one.loudness = 1;
    if (one.leaves() && one.loudness == 0) continue;
    one.stream->read(speaker.part.data(), count);
    const float fade = !one.leaves() ? quickFade : one.stopped || goesOn ? -softFade : -quickFade;
    for (int i = 0; i < count; i++) {
      one.loudness = std::clamp(one.loudness + fade / 2, 0.f, 1.f);
      const float sample = float(speaker.part[std::size_t(i)]) * one.loudness / headroom;
      samples[i] = std::int16_t(std::clamp(float(samples[i]) + sample, -32767.f, 32767.f));
    }
  }
  std::erase_if(speaker.music,
                [](const Music& one) { return one.stream->over() || (one.stopped && one.loudness == 0); });
}

void Speaker::soften(void* self, std::uint8_t* out, int bytes) {
  static_cast<Speaker*>(self)->comfort.soften(reinterpret_cast<std::int16_t*>(out), bytes / 2);
}

// ---- on the game's

bool Speaker::sounds(int channel, int sound) const {
  return channels[std::size_t(channel)].sound == sound && Mix_Playing(channel);
}

void Speaker::silence(int channel) {
  channels[std::size_t(channel)].sound = -1;
  if (Mix_Paused(channel))
    Mix_HaltChannel(channel);
  else
    Mix_FadeOutChannel(channel, fadeOut);
}

void Speaker::play(int sound, bool loop) {
  if (!open) return;
  if (!isMusic(sound)) return playEffect(sound, loop);
  if (playing(sound)) return resume(sound);
  auto stream = tune(sound);
  const std::lock_guard lock(tunes);
  music.push_back({sound, std::move(stream)});
}

void Speaker::playEffect(int sound, bool loop) {
  const auto& made = samples(sound);
  if (made.empty()) return;
  const std::uint32_t now = SDL_GetTicks();
  int same = 0, oldest = 0;
  for (int channel = 0; channel < int(channels.size()); channel++) {
    if (!sounds(channel, sound)) continue;
    const std::uint32_t started = channels[std::size_t(channel)].started;
    if (!loop && now - started < sameGap) return;
    if (same++ == 0 || started < channels[std::size_t(oldest)].started) oldest = channel;
  }
  if (same >= sameAtOnce) silence(oldest);

  Mix_Chunk*& chunk = chunks[sound];
  if (!chunk) {
    chunk = Mix_QuickLoad_RAW(reinterpret_cast<Uint8*>(const_cast<std::int16_t*>(made.data())),
                              Uint32(made.size() * sizeof(std::int16_t)));
    Mix_VolumeChunk(chunk, MIX_MAX_VOLUME / headroom);
  }
  const int channel = Mix_PlayChannel(-1, chunk, loop ? -1 : 0);
  if (channel >= 0) channels[std::size_t(channel)] = {sound, now};
}

void Speaker::stop(int sound) {
  if (!open) return;
  for (int channel = 0; channel < int(channels.size()); channel++)
    if (sounds(channel, sound)) silence(channel);
  const std::lock_guard lock(tunes);
  for (Music& one : music) one.stopped |= one.sound == sound;
}

bool Speaker::playing(int sound) const {
  if (!open) return false;
  for (int channel = 0; channel < int(channels.size()); channel++)
    if (sounds(channel, sound)) return true;
  const std::lock_guard lock(tunes);
  return std::ranges::any_of(music, [&](const Music& one) { return one.sound == sound && !one.stopped; });
}

void Speaker::stopAll() {
  if (!open) return;
  for (int channel = 0; channel < int(channels.size()); channel++)
    if (Mix_Playing(channel)) silence(channel);
  const std::lock_guard lock(tunes);
  for (Music& one : music) one.stopped = true;
}

void Speaker::pause(int sound) {
  if (!open) return;
  for (int channel = 0; channel < int(channels.size()); channel++)
    if (sounds(channel, sound)) Mix_Pause(channel);
  const std::lock_guard lock(tunes);
  for (Music& one : music) one.paused |= one.sound == sound;
}

void Speaker::resume(int sound) {
  if (!open) return;
  for (int channel = 0; channel < int(channels.size()); channel++)
    if (sounds(channel, sound)) Mix_Resume(channel);
  const std::lock_guard lock(tunes);
  for (Music& one : music) one.paused &= one.sound != sound;
}

void Speaker::pauseAll() {
  if (!open) return;
  Mix_Pause(-1);
  const std::lock_guard lock(tunes);
  for (Music& one : music) one.paused = true;
}

void Speaker::resumeAll() {
  if (!open) return;
  Mix_Resume(-1);
  const std::lock_guard lock(tunes);
  for (Music& one : music) one.paused = false;
}

}  // namespace audio
