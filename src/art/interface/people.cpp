// The faces beside the words: creatures lend theirs, the guide has her own.
#include "art/art.h"
#include "art/creatures/creatures.h"
#include "art/interface/guide.h"
#include "art/interface/pictures.h"
#include "art/shapes.h"
#include "tables/portraits.h"

namespace art {
namespace {

constexpr int portraitSize = 42, guidePortrait = 70;

Picture paintPortrait(int frame) {
  const int portrait = frame % portraits(), feeling = frame / portraits();
  if (portrait == guidePortrait) return paintGuidePortrait(feeling);
  constexpr Ramp grounds[] = {TEAL, VIOLET, BLUE, ROSE, LEAF, EARTH};
  const Shades ground = shades(grounds[portrait % 6]);
  Picture picture(portraitSize, portraitSize);
  paint(picture, 0, 0, portraitSize, portraitSize, [&](int x, int y) {
    const double light = std::max(0., 1 - std::hypot(x - 16, y - 14) / 34.);
    return pick(ground, 2.2 + 2 * light, x, y, .5);
  });
  const std::string name = stripsOf(faceOf(portrait)) + "portrait";
  if (exists(name)) copy(picture, sprite(name).frame(feeling), 0, 0);
  return picture;
}

}  // namespace

std::span<const InterfacePicture> peoplePictures() {
  static const InterfacePicture all[] = {
      // Held a little inside, so that the words beside the face have room to breathe.
      {"spr_Portraits", portraitSize, portraitSize, portraits() * feelings, 3, 1, paintPortrait},
      // Eyes and mouth are put at fixed points of the figure: 20 and 9 pixels beside its middle, 216 and 191 above its
      // foot.
      {"spr_TutorialYelsi", guideWidth, guideHeight, 2 * gestures, guideWidth / 2, guideHeight,
       [](int frame) { return paintGuide(Gesture(frame / 2), frame % 2 == 0); }},
      {"spr_Tut_Yelsi_Eyes", eyesWidth, eyesHeight, 4, guideWidth / 2 - 20 - eyesLeft, guideHeight - 216 - eyesTop,
       paintGuideEyes},
      {"spr_Tut_Yelsi_Eyes_Happy", eyesWidth, eyesHeight, 1, guideWidth / 2 - 20 - eyesLeft,
       guideHeight - 216 - eyesTop, [](int) { return paintGuideEyes(4); }},
      {"spr_Tut_Yelsi_Mouth", mouthWidth, mouthHeight, 4, guideWidth / 2 - 9 - mouthLeft, guideHeight - 191 - mouthTop,
       paintGuideMouth},
      {"spr_Yelsi_idle", smallGuideWidth, smallGuideHeight, smallGuideFrames, 19, smallGuideHeight - 1,
       [](int frame) { return paintSmallGuide(GuidePose::idle, frame); }},
      {"spr_Yelsi_wave", smallGuideWidth, smallGuideHeight, smallGuideFrames, 19, smallGuideHeight - 1,
       [](int frame) { return paintSmallGuide(GuidePose::wave, frame); }},
      {"spr_Yelsi_think", smallGuideWidth, smallGuideHeight, smallGuideFrames, 19, smallGuideHeight - 1,
       [](int frame) { return paintSmallGuide(GuidePose::think, frame); }},
  };
  return all;
}

}  // namespace art
