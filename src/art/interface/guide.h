// Tavrosk Yelsi, who explains the game: a tall figure at the edge of the screen, and her face beside her words.
#pragma once
#include "engine/picture.h"

namespace art {

// Her feet are below the screen; the figure is held at the middle of its lower edge. Eyes and mouth are laid over it.
constexpr int guideWidth = 190, guideHeight = 262;
Picture paintGuide();
constexpr int eyesWidth = 48, eyesHeight = 20, mouthWidth = 20, mouthHeight = 12;
Picture paintGuideEyes(int frame);   // 0 open, then a blink
Picture paintGuideMouth(int frame);  // 0 closed, then talking
Picture paintGuidePortrait();        // 42 x 42

}  // namespace art
