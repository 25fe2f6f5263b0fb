// Tavrosk Yelsi, who explains the game: a tall figure at the edge of the screen, and her face beside her words.
#pragma once
#include "engine/picture.h"

namespace art {

// Her feet are below the screen. Eyes and mouth are pictures of their own, laid over the face.
constexpr int guideWidth = 190, guideHeight = 262;
constexpr int eyesLeft = 70, eyesTop = 46, eyesWidth = 50, eyesHeight = 22;
constexpr int mouthLeft = 88, mouthTop = 74, mouthWidth = 18, mouthHeight = 11;

// What her arms do while she speaks.
enum class Gesture { wave, explain, think, cheer, point };
constexpr int gestures = 5;

Picture paintGuide(Gesture gesture, bool withFace);
Picture paintGuideEyes(int frame);        // 0 open, 1 to 3 a blink, 4 beaming
Picture paintGuideMouth(int frame);       // 0 closed, 1 to 3 talking
Picture paintGuidePortrait(int feeling);  // 42 x 42; see feelingOf

// The same person as she walks about the village: resting, waving, thinking.
enum class GuidePose { idle, wave, think };
constexpr int smallGuideWidth = 40, smallGuideHeight = 56, smallGuideFrames = 16;
Picture paintSmallGuide(GuidePose pose, int frame);

}  // namespace art
