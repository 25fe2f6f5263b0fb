#include "screen/text.h"

#include <algorithm>

#include "art/palette.h"
#include "tables/table.h"

namespace {

bool beginsCharacter(char c) { return (c & 0xC0) != 0x80; }

}  // namespace

double write(Canvas& canvas, double x, double y, std::string_view text, const Writing& how) {
  const double pitch = how.pitch > 0 ? how.pitch : how.font.height;
  const auto draw = [&](const auto& lines) {
    const double top = y - int(how.upright) * ((double(lines.size()) - 1) * pitch + how.font.height) / 2;
    const auto layer = [&](double aside, double down, Colour colour) {
      double row = top + down;
      for (const std::string_view line : lines) {
        how.font.draw(canvas, x + aside - int(how.align) * how.font.width(line) / 2., row, line, colour);
        row += pitch;
      }
    };
    const int shade = art::alpha(how.shadow) * art::alpha(how.colour) / 255;
    if (shade > 0 && &how.font == &art::text()) {
      const int least = how.rimmed ? -1 : 1;
      for (int aside = least; aside <= 1; aside++)
        for (int down = least; down <= 1; down++) layer(aside, down, art::withAlpha(how.shadow, shade));
    }
    layer(0, 0, how.colour);
    return top + double(lines.size()) * pitch;
  };
  return how.width > 0 ? draw(art::wrap(how.font, text, how.width)) : draw(split(text, '\n'));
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
  std::string_view fits = text;
  while (!fits.empty() && font.width(fits) > width) fits = firstCharacters(fits, characters(fits) - 1);
  if (fits.size() == text.size()) return text;
  const std::size_t space = text.rfind(' ', fits.size());
  if (space != text.npos && 2 * space > fits.size()) fits = text.substr(0, space);
  return fits.substr(0, fits.find_last_not_of(" :") + 1);  // "Rekbour", not "Rekbour:"
}
