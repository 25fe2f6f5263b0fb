// What the player taps, and the small symbols on it. Buttons stand up from the screen on a foot and sink when pressed.
#pragma once
#include <string_view>

#include "art/shapes.h"

namespace art {

// Every button sprite has these three frames, and its origin in the middle.
enum ButtonFrame { up = 0, down = 1, disabled = 2 };
enum class Shape { round, square, cog };

// A button with a symbol of data/symbols.txt: bag, heart, swords, weights, gear ...
const Sprite& button(std::string_view symbol, Ramp ramp, Shape shape = Shape::round, int radius = 17);
// A long button with words on it.
const Sprite& button(std::string_view words, Ramp ramp, int width, int height = 20);

// The parts that other pictures are made of.
struct ButtonBody {
  Shape shape = Shape::round;
  int radius = 17;
  int stretch = 0;  // half the length of a straight middle part
};
void paintButton(Picture& picture, int x, int y, const ButtonBody& body, int ramp, ButtonFrame state);

// Symbols come in two sizes: 16 pixels from data/symbols.txt, 8 pixels from data/badges.txt. An unknown name draws
// nothing.
void stamp(Picture& picture, int x, int y, std::string_view symbol, Colour light, Colour shadow);
Picture badge(std::string_view symbol, int ramp);  // 14 x 14, on a small plate of its own colour

}  // namespace art
