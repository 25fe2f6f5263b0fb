// Where everything is drawn: the screen of 538 x 300 pixels, in memory. The window, the tests and our own looking
// all show this one picture, so what one sees is what the others get.
#pragma once
#include "engine/picture.h"

constexpr int screenWidth = 538, screenHeight = 300;
constexpr Colour white = 0xffffffff, black = 0xff000000;

// How a picture is put down.
struct Look {
  double xscale = 1, yscale = 1;  // negative mirrors
  double angle = 0;               // degrees, against the clock
  double alpha = 1;
  Colour blend = white;  // a grey darkens every pixel, a pure colour dyes it by its brightness
  bool glow = false;     // adds its light to what is there
  bool moves = false;    // each frame follows from the last, which may stay for a moment when time is short
};

class Canvas {
 public:
  Canvas() : screen(screenWidth, screenHeight, black) {}
  Picture screen;

  // For how many milliseconds new pictures may be painted while one screen is drawn. After that, whoever moves keeps
  // the last pose until the next screen: that is not seen, while a game that stops for a moment is.
  double patience = 1e6;
  bool covered = false;  // nothing of this screen will be seen, so every new picture may wait
  void clear();

  // Maps what is drawn: the room's point at the screen's corner, and the size of a room pixel on the screen.
  // Without arguments, drawing is in screen coordinates.
  void view(double x = 0, double y = 0, double zoom = 1) { left = x, top = y, scale = zoom; }
  double zoom() const { return scale; }
  double screenX(double x) const { return (x - left) * scale; }
  double screenY(double y) const { return (y - top) * scale; }

  // Nothing outside this box (in the coordinates of the current view) is drawn until the clip is lifted.
  void clip(Box box);
  void unclip() { clipped = {0, 0, screenWidth, screenHeight}; }

  void draw(const Sprite& sprite, int frame, double x, double y, const Look& look = {});
  void draw(const Picture& picture, double x, double y, const Look& look = {});  // x, y is its top left corner
  // A part of a picture, its top left corner at x, y.
  void drawPart(const Picture& picture, Box part, double x, double y, const Look& look = {});

  void rectangle(Box box, Colour colour, double alpha = 1);
  void frame(Box box, Colour colour, double alpha = 1);  // one pixel wide, inside the box
  void ellipse(double x, double y, double rx, double ry, Colour colour, double alpha = 1);
  void circle(double x, double y, double radius, Colour colour, double alpha = 1);
  void triangle(double x1, double y1, double x2, double y2, double x3, double y3, Colour colour, double alpha = 1);

  // One screen pixel, clipped. For things that paint themselves, such as letters.
  void pixel(int x, int y, Colour colour) {
    if (x >= clipped.left && x < clipped.right && y >= clipped.top && y < clipped.bottom) lay(screen.at(x, y), colour);
  }
  // Puts a colour with its alpha over another.
  static void lay(Colour& below, Colour above);

 private:
  const Picture* pictureOf(const Sprite& sprite, int frame, bool moves);
  void put(const Picture& picture, Box part, double pivotX, double pivotY, double x, double y, const Look& look);
  void run(int y, double from, double to, Colour colour);  // one row, in screen coordinates

  double left = 0, top = 0, scale = 1;
  double painted = 0;  // milliseconds of this screen
  Box clipped{0, 0, screenWidth, screenHeight};
};
