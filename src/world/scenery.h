// What one sees of a place: its ground, and the things that stand on it.
#pragma once
#include "world/maps.h"

// A tree, a lamp, a house: its foot stands on its point. It casts a shadow, hides whoever walks behind it, and shines
// at night if it can.
class Scenery : public Instance {
 public:
  explicit Scenery(std::string_view picture, int frame = 0);
  void create() override;
  void draw(Canvas& canvas) override;
  void lightUp(Canvas& canvas) const;  // its windows, over the night
  void shine(Canvas& canvas) const;    // on what is around it

 private:
  enum Shadow { none, small, soft, sides, house } shadow = small;
  double chimneyX = 0, chimneyTop = 0;  // from its foot; 0 where there is none
};

// A light that somebody carries burns at night only. That of a lamp has the size 1.
class Glow : public Instance {
 public:
  explicit Glow(double size) : size(size) {}
  void create() override { depth = layer::lights; }
  void draw(Canvas& canvas) override;

 private:
  double size;
};

// The shadow at the feet of whoever is so wide.
void drawShadow(Canvas& canvas, double x, double y, double wide);

// Does something taller stand before the middle of whatever has its foot there?
bool hidden(const Box& box, double foot);

void tellWhatTreesBear();  // to whoever looks for something

// The night lies over everything but lava, which lights its shore.
void darken(Canvas& canvas, Colour night);

void placeScenery(const Map& map);
void expectScenery(const Map& map);  // refuses to begin with a place that would look wrong
bool paintAhead(const Map& map);  // the next piece of what will be seen there; false when all is painted
