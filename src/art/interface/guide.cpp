#include "art/interface/guide.h"

#include "art/shapes.h"

namespace art {

Picture paintGuide() { return Picture(guideWidth, guideHeight); }
Picture paintGuideEyes(int) { return Picture(eyesWidth, eyesHeight); }
Picture paintGuideMouth(int) { return Picture(mouthWidth, mouthHeight); }
Picture paintGuidePortrait() { return Picture(42, 42, shade(TEAL + 3)); }

}  // namespace art
