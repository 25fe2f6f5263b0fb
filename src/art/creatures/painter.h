// Draws one moment of one creature: a skeleton posed by numbers carries the volumes, and the hand-drawn head sits on
// top.
#pragma once
#include <algorithm>

#include "art/creatures/ink.h"
#include "art/creatures/look.h"
#include "art/creatures/pose.h"

namespace art::creatures {

class Painter {
 public:
  Painter(Canvas& canvas, const Look& look, const Pose& pose) : canvas(canvas), look(look), pose(own(pose)) {}
  void paint();
  void pincer(V wrist, float angle, float length, float girth, float open, bool far = false);  // of a crab
  void steedsHead(V neck, float size);
  V muzzle;  // where shots leave: the mouth, or the point of what the hand holds
  struct {
    V back, nose, eye;
    float apart = 0;  // the eyes, where both are seen
  } profile;          // the head that looks at the player, for portraits

 private:
  Canvas& canvas;
  const Look& look;
  const Pose pose;

  // The line that a back follows from hip to shoulder, and which way is out.
  struct Back {
    V from, to, out;
    float girth;
  };

  Volume volume(Material material, int shift = 0) { return {canvas, material, shift}; }
  // The pose as this creature takes it. However small it is, its breath moves it by a whole pixel; and little ones,
  // whose arms reach nowhere, throw themselves whole.
  Pose own(Pose pose) const {
    pose.bob *= std::max(1.f, .75f * canvas.unit());
    if (kid()) pose.forward *= 1.8f, pose.hop += 10 * pose.swipe;
    return inStance(pose, look.stance);
  }
  bool has(Trait trait) const { return look.has(trait); }
  bool kid() const { return look.stage <= 3; }
  float ground() const { return pose.hop * .9f; }

  // A figure that stands upright, while it is being drawn.
  struct Figure {
    V hip, chest, neck, nearShoulder, farShoulder;
    float floor;
    int trunk = 0;  // the volume of its body, to paint upon
  };
  void body();
  static V upwards(float bent) { return polar(PI / 2 - bent, 1); }  // bent forward

  // bipeds.cpp
  void biped();
  void centaur();
  void trunk(Figure& figure);
  // beasts.cpp
  void quadruped();
  void bird();
  // crawlers.cpp
  void serpent();
  void larva();
  void insect();
  void crab();
  // swimmers.cpp
  void squid();
  void fish();
  void ray();
  // plants.cpp
  void flower();
  void tree();
  // balls-and-ghosts.cpp
  void ball();
  void ghost();

  // head.cpp
  struct Face {
    V nearEye, farEye, mouth;
    float pixels;  // size of the drawing, 1 as drawn
  };
  void head(V neck, float angle, float size = 1);
  void secondHead(V neck);
  void features(const Face& face, bool mouthless);
  void grow(const std::string& name, V at, float angle, float size, int shift = 0);
  void halo(V above, float radius);

  // limbs.cpp
  V leg(V hip, V foot, int bend, bool far, float size = 1);
  void hindLeg(V hip, V foot, bool far);
  V stepped(V foot, float phase, float length) const;
  float handLength() const;
  V handAt(V shoulder, float angle, float reach) const;
  V arm(V shoulder, float angle, float reach, bool far, int bend = -1);
  void armWithWeapon(V shoulder, float angle, float reach, bool far);
  void foot(V at, float r, bool far);
  void hand(V at, float angle, bool far);
  void held(const std::string& name, V at, float angle);
  void shield(V hand);
  void treads(float middle);
  struct {
    V from, to;  // the shoulder that strikes, and what it strikes with
  } blow;
  void swipe();

  // wings.cpp
  void wing(V root, bool far, bool bothSides, float raised = 0, float size = 1);
  void littleWing(V shoulder, bool far);
  void tail(V root, float girth);

  // dress.cpp
  void hide(int body, const Back& back);  // what is painted upon the trunk
  void write(int sheet, V start, V line, V next, int lines);
  void behindTheBack(const Back& back);  // what is carried there, before the body is drawn
  void overTheBack(const Back& back);    // and what lies on it
  void clothes(const Figure& figure);
  V laid(V hip, V hanging) const;
  void neckwear(const Figure& figure);
  void armour(V hip, V chest);
  void cape(V nearShoulder, V farShoulder, V hip);
  void cloak(V neck, V shoulder, V hip, float floor);
  void skirt(V hip, float width, float hem, Material material);
  void coat(int body, V hip, V chest);
};

}  // namespace art::creatures
