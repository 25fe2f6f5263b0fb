// Tavrosk Yelsi on the screen: a tall figure at its lower edge that blinks and talks. While she is there she is
// speaking, and the controls beneath her rest.
#pragma once
#include "art/interface/guide.h"
#include "screen/controls.h"

constexpr double guidePlace = 400, guideAside = 120;
constexpr int guidePortrait = 70;

// What her arms do while the line is said: wave, explain, think, cheer or point. Where the text tells nothing, she
// explains.
art::Gesture guidesGesture();

class obj_TutorialYelsi : public Instance {
 public:
  int lado = 1;  // the side she faces: 1 right, -1 left
  art::Gesture gesture = art::Gesture::wave;

  void create() override;
  void step() override;
  bool shown() const { return image_alpha == 1; }
  void standAt(double place, int side) { x = place, lado = side; }
};

// Eyes and mouth, each a picture of its own over her face.
class GuideFace : public Instance {
 public:
  enum Part { eyes, mouth };
  const Part part;
  explicit GuideFace(Part part) : part(part) {}

  void create() override;
  void ring(int alarm) override;
  void step() override;
  void animationEnd() override;
};

void prepareGuide();
obj_TutorialYelsi& summonGuide(double place = guidePlace);
void dismissGuide();

// Calls the guide to explain the screen it stands on: 1 leader skills, 2 equipment, 3 fusion.
class obj_Help_Button : public Control {
 public:
  const int ID;
  explicit obj_Help_Button(int screen) : ID(screen) {}

  void create() override;
  void step() override;
  void act() override;
  void draw(Canvas& canvas) override;

 private:
  bool TutIsPlaying = false;  // she is on her way
  bool acao = false;          // her lines are being read
};
