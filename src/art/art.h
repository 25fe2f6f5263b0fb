// Every picture of the game by its name. Pictures are code: they are painted when they are first seen.
#pragma once
#include <string_view>

#include "engine/picture.h"

namespace art {

// The sprite of a name such as "d41_atk01", "spr_Items" or "spr_FireBurst06". The reference stays good for ever.
// An unknown name gives a small, loud question mark, so that it is seen at once.
const Sprite& sprite(std::string_view name);
bool exists(std::string_view name);
void expectPictures();  // refuses to begin with a mistake in the texts that pictures are made from

// The backdrop of a number, 538 x 300 (a battle place, a main room, a screen's background). It may have several frames.
// Where clouds are in the sky, it also comes in parts, each before the last, and the clouds may drift.
enum class Part { whole, sky, clouds, land };
const Sprite& background(int number, Part part = Part::whole);
bool hasClouds(int number);

}  // namespace art
