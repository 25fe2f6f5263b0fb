// Turns a sheet into notes: only melody, chords and patterns are written; the musicians find the rest themselves.
#pragma once
#include "audio/tune.h"

namespace audio {

Tune arrange(const Sheet&, const Band&);

}  // namespace audio
