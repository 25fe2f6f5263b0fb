// The two fonts of the game: a narrow one for everything that is read, and a bold one with rim and foot for titles and
// numbers that matter. Both draw straight from small bit masks, so a screen full of words costs next to nothing.
#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/canvas.h"

namespace art {

class Font {
 public:
  enum Style { plain, raised };
  // The letters come from a file of data/. They stand `top` pixels below the upper edge of their line.
  Font(std::string_view file, Style style, int height, int top, int capital, int space);

  const int height;  // from one line to the next

  int width(std::string_view text) const;
  bool has(std::string_view text) const;  // a drawing for each of its letters; it shows "?" for others

  // x, y is the upper left corner of the line; the colour's alpha counts. On a canvas the view and the clip hold.
  // A raised letter is shaded from one colour, its rim and foot included. White gives the gold of the title plates.
  void draw(Canvas& canvas, double x, double y, std::string_view text, Colour colour) const;
  void draw(Picture& picture, int x, int y, std::string_view text, Colour colour) const;
  void drawCentred(Picture& picture, int middle, int y, std::string_view text, Colour colour) const;

 private:
  static constexpr int accentRoom = 3;  // rows above the capitals
  struct Glyph {
    int width = 0;
    std::array<std::uint16_t, 16> rows{};  // the first pixel is the lowest bit
  };
  Glyph accented(Glyph letter, char32_t mark, bool tall) const;
  const Glyph* find(char32_t letter) const;
  const Glyph& glyph(char32_t letter) const;
  template <class Put>
  void eachPixel(int x, int y, std::string_view text, Colour colour, Put put) const;

  const Style style;
  const int top, capital, space;
  std::unordered_map<char32_t, Glyph> glyphs;
};

const Font& text();     // capitals 7 pixels high, a line every 10
const Font& display();  // capitals only, 10 pixels high, a line every 14

// Breaks a text into lines no wider than `width`; its own line breaks stay. A word that is wider by itself is cut.
std::vector<std::string> wrap(const Font& font, std::string_view text, int width);

}  // namespace art
