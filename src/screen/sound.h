// Sounds and tunes, under the player's switches.
#pragma once
#include <string_view>

#include "audio/audio.h"
#include "engine/sound.h"

// Where the game is heard. Silent until the window opens a real one.
Loudspeaker& loudspeaker();
void useLoudspeaker(Loudspeaker& one);

// Once, when sound effects are on. -4 plays nothing.
void PlaySoundFX(int sound);
void PlaySoundFX(std::string_view name);
// Looped, when music is on. It stops nothing: whoever changes the tune stops the old one.
void PlayMusic(int sound);
void PlayMusic(std::string_view name);
// The tune of a screen: unless it plays already, it takes the place of everything else that is heard.
void playOnly(std::string_view tune);
