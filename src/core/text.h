// Words on the screen. A format is set once and holds for the texts that follow. A line break begins a new line.
#pragma once
#include <string>
#include <string_view>

#include "art/font.h"
#include "engine/canvas.h"

// On dark panels labels are quiet; names and amounts stand out.
constexpr Colour quiet = 0xffb5bee1, yellow = 0xfff7d843;

enum Align { atStart = 0, atMiddle = 1, atEnd = 2 };  // top, middle, bottom; left, centre, right

void draw_set_format(const art::Font& font, Colour colour, int vertical, int horizontal);
void draw_text(Canvas& canvas, double x, double y, std::string_view text);
// With a shadow one pixel to the lower right. The colour stays set.
void draw_text_shadow(Canvas& canvas, double x, double y, std::string_view text, Colour colour, Colour shadow);
// Wrapped at a width, with a distance between the lines.
void draw_text_ext_shadow(Canvas& canvas, double x, double y, std::string_view text, double separation, double width,
                          Colour colour, Colour shadow);

// The game's own words from a table: "#" becomes a line break and two apostrophes a quotation mark. Never for what a
// player typed.
std::string gameText(std::string_view written);

// Texts are measured in characters, not bytes.
int characters(std::string_view text);
std::string_view firstCharacters(std::string_view text, int count);
// As much of a name as fits into a width.
std::string_view fitting(const art::Font& font, std::string_view text, int width);
