#include "core/text.h"

#include <algorithm>

#include "tables/table.h"

namespace {

struct Format {
  const art::Font* font = nullptr;
  Colour colour = white;
  int vertical = atStart, horizontal = atStart;
} format;

const art::Font& font() { return format.font ? *format.font : art::text(); }

bool beginsCharacter(char c) { return (c & 0xC0) != 0x80; }

void drawLines(Canvas& canvas, double x, double y, const auto& lines, double separation, Colour colour) {
  const double height = (lines.size() - 1) * separation + font().height;
  y -= format.vertical * height / 2;
  for (const std::string_view line : lines) {
    font().draw(canvas, x - format.horizontal * font().width(line) / 2., y, line, colour);
    y += separation;
  }
}

}  // namespace

void draw_set_format(const art::Font& font, Colour colour, int vertical, int horizontal) {
  format = {&font, colour, vertical, horizontal};
}

void draw_text(Canvas& canvas, double x, double y, std::string_view text) {
  drawLines(canvas, x, y, split(text, '\n'), font().height, format.colour);
}

void draw_text_shadow(Canvas& canvas, double x, double y, std::string_view text, Colour colour, Colour shadow) {
  const auto lines = split(text, '\n');
  drawLines(canvas, x + 1, y + 1, lines, font().height, shadow);
  drawLines(canvas, x, y, lines, font().height, colour);
  format.colour = colour;
}

void draw_text_ext_shadow(Canvas& canvas, double x, double y, std::string_view text, double separation, double width,
                          Colour colour, Colour shadow) {
  const auto lines = art::wrap(font(), text, int(width));
  drawLines(canvas, x + 1, y + 1, lines, separation, shadow);
  drawLines(canvas, x, y, lines, separation, colour);
  format.colour = colour;
}

std::string gameText(std::string_view written) {
  std::string text;
  for (std::size_t i = 0; i < written.size(); i++) {
    if (written[i] == '#') {
      text += '\n';
    } else if (written.substr(i, 2) == "''") {
      text += '"';
      i++;
    } else {
      text += written[i];
    }
  }
  return text;
}

int characters(std::string_view text) { return int(std::ranges::count_if(text, beginsCharacter)); }

std::string_view firstCharacters(std::string_view text, int count) {
  std::size_t end = 0;
  for (; end < text.size(); end++)
    if (beginsCharacter(text[end]) && count-- == 0) break;
  return text.substr(0, end);
}

std::string_view fitting(const art::Font& font, std::string_view text, int width) {
  while (!text.empty() && font.width(text) > width) text = firstCharacters(text, characters(text) - 1);
  return text;
}
