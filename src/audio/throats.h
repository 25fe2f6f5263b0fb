// The voices of the creatures. Each has one throat for life; its mood changes only the tune of the cry.
#pragma once
#include <string>

#include "audio/recipe.h"

namespace audio {

enum class Mood { pleased, calling, displeased, attack, hurt, special };

struct Throat {
  int pack;  // the number of the voice
  int size;  // 0 squeaks, 9 booms
  std::string sings;
  int growl, chirp, metal, wet, swing, manner;
};

Recipe cry(const Throat&, Mood);

}  // namespace audio
