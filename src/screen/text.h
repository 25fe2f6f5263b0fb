// Words on the screen. They say themselves how they are written; a line break in them begins a new line.
#pragma once
#include <string>
#include <string_view>

#include "art/font.h"
#include "engine/canvas.h"

// On dark panels labels are quiet; names and amounts stand out, and what is missing or taken is red.
constexpr Colour quiet = 0xffb5bee1, yellow = 0xfff7d843, red = 0xffff6a5a, green = 0xff8fe06a;
// On paper words are ink without a shadow, but with a light one where they come up to say or ask something.
constexpr Colour ink = 0xff2c2536, paleInk = 0xff6d5643, noShadow = 0, lightShadow = 0xffbdb5b1;

enum Align { atStart, atMiddle, atEnd };

struct Writing {
  Colour colour = white;
  Align align = atStart;                // is x the left end of each line, its middle or its right end?
  Align upright = atStart;              // and y the top of all lines, their middle or their foot?
  const art::Font& font = art::text();  // art::display() for titles and numbers that matter: it has a rim of its own
  Colour shadow = black;                // one pixel to the lower right; it fades with the words
  bool rimmed = false;                  // with shadow on all sides, to be read on any ground
  int width = 0;                        // lines are broken here
  double pitch = 0;                     // from line to line, where it is not the font's own
};
// Gives the y at which a further line would stand.
double write(Canvas& canvas, double x, double y, std::string_view text, const Writing& how = {});

// The game's own words from a table: "#" becomes a line break and two apostrophes a quotation mark. Never for what a
// player typed.
std::string gameText(std::string_view written);

// Texts are measured in characters, not bytes.
int characters(std::string_view text);
std::string_view firstCharacters(std::string_view text, int count);
// As much of a name as fits into a width: whole words, unless a long one would take most of it along.
std::string_view fitting(const art::Font& font, std::string_view text, int width);
