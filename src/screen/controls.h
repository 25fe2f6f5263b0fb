// What the player taps. A press arms a control and shows it, leaving disarms it, a release on it acts. A pressed look
// shifts or tints the picture, never the hit box.
#pragma once
#include <functional>

#include "engine/world.h"

// What may stand in a control's way. While any of those it names exists, it ignores the pointer.
enum Mask : unsigned {
  changingRoom = 1,
  asking = 2,   // a yes/no prompt
  warning = 4,  // a toast
  talking = 8,  // a dialogue box, or what its words bring about
  guideThere = 16,
  keyboardOpen = 32,
  modalPanel = 64,  // global.butCanClick is 0
};
bool blocked(unsigned mask);
// The guide lives in another folder; it tells here whether it stands in the room.
extern std::function<bool()> guideExists;
// So do the lessons of the first hour: they come into each room that has some, and hear there that the player did what
// they ask for.
extern std::function<void()> placeLessons, lessonDone;

// Whoever taps quickly through a talk must not answer what comes up behind it: a question takes its answer only when
// nobody has tapped on for a whole second. Until then its answers are pale.
constexpr int readingPause = 30;
class Reading {
 public:
  bool done() const { return rested >= readingPause; }
  void goOn() { rested++; }  // in every frame
  void disturb() {
    if (!done()) rested = 0;
  }

 private:
  int rested = 0;
};

constexpr Colour pressedTint = 0xff6a6a6a;

// Lies over what lives in the room: by keys, nobody is found under it.
class Panel : public Instance {
 public:
  bool covers(double px, double py) const;  // does one see it at this spot of the screen?
};

class Control : public Panel {
 public:
  Control() { weight = Weight::button; }
  enum Pressed { tinted, sunk, framed };  // how a pressed one looks: darker, two pixels lower, or its next frame
  Pressed look = tinted;
  unsigned blockedBy = changingRoom | asking;
  bool ImClicked = false;

  void press() override;
  void pointerLeave() override;
  void release() override;
  void draw(Canvas& canvas) override;
  bool reachable() override { return visible && !blocked(blockedBy) && ready(); }

  virtual bool ready() { return true; }            // may it be pressed now, besides what blocks it?
  virtual bool down() const { return ImClicked; }  // does it look pressed?
  virtual void act() = 0;

 protected:
  void drawPressed(Canvas& canvas, const Sprite& picture, int frame) const;
};

// Does the pointer rest on the picture of a control? Then what lives in the room behind it is not meant.
bool onControl();

// A control that is told what to do.
class Button : public Control {
 public:
  std::function<void()> tapped;
  explicit Button(std::function<void()> tapped = {}) : tapped(std::move(tapped)) { onScreen = true; }
  void act() override {
    if (tapped) tapped();
  }
};

// The ring around the chosen thing of a screen.
class obj_target : public Instance {
 public:
  void create() override;
};
