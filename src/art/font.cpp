#include "art/font.h"

#include <algorithm>

#include "art/drawings.h"
#include "art/palette.h"
#include "tables/table.h"

namespace art {
namespace {

// Letter, the letter it is built on, and its accent: ` ' ^ ~ : o v u - . " above, comma and semicolon below.
constexpr std::string_view accentedLetters =
    "ÀA` ÁA' ÂA^ ÃA~ ÄA: ÅAo ÇC, ÈE` ÉE' ÊE^ ËE: ÌI` ÍI' ÎI^ ÏI: ÑN~ ÒO` ÓO' ÔO^ ÕO~ ÖO: ÙU` ÚU' ÛU^ ÜU: ÝY' ŸY: "
    "àa` áa' âa^ ãa~ äa: åao çc, èe` ée' êe^ ëe: ìı` íı' îı^ ïı: ñn~ òo` óo' ôo^ õo~ öo: ùu` úu' ûu^ üu: ýy' ÿy: "
    "ĀA- āa- ĂAu ăau ĄA; ąa; ĆC' ćc' ČCv čcv ĎDv ĒE- ēe- ĖE. ėe. ĘE; ęe; ĚEv ěev ĞGu ğgu ĪI- īı- İI. ŃN' ńn' ŇNv "
    "ňnv ŌO- ōo- ŐO\" őo\" ŔR' ŕr' ŘRv řrv ŚS' śs' ŞS, şs, ŠSv šsv ŢT, ţt, ŤTv ťt' ŪU- ūu- ŮUo ůuo ŰU\" űu\" ŹZ' źz' "
    "ŻZ. żz. ŽZv žzv";

struct Accent {
  char32_t mark;
  std::string_view upper, lower;  // its two rows
};
constexpr Accent accents[] = {{'`', "#.", ".#"},   {'\'', ".#", "#."}, {'^', ".#.", "#.#"},   {'~', ".#.#", "#.#."},
                              {':', "...", "#.#"}, {'o', "##", "##"},  {'v', "#.#", ".#."},   {'u', "#..#", ".##."},
                              {'-', "...", "###"}, {'.', ".", "#"},    {'"', ".#.#", "#.#."}, {',', ".#", "#."},
                              {';', "#.", ".#"}};

// Takes the first character off a text. Broken bytes count as characters of their own.
char32_t takeLetter(std::string_view& text) {
  const unsigned char first = text[0];
  const int more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : first >= 0xC0 ? 1 : 0;
  char32_t letter = more ? first & (0x3F >> more) : first;
  std::size_t used = 1;
  for (; used <= std::size_t(more) && used < text.size() && (text[used] & 0xC0) == 0x80; used++)
    letter = letter << 6 | (text[used] & 0x3F);
  text.remove_prefix(used);
  return letter;
}

}  // namespace

Font::Font(std::string_view file, Style style, int height, int top, int capital, int space)
    : height(height), style(style), top(top), capital(capital), space(space) {
  for (const auto& [name, drawing] : readDrawings(file)) {
    std::string_view letter = name;
    Glyph& glyph = glyphs[takeLetter(letter)];
    if (drawing.height() + accentRoom > int(glyph.rows.size())) complain(file, ": ", name, " is too high");
    glyph.width = drawing.width();
    for (int y = 0; y < drawing.height(); y++)
      for (int x = 0; x < glyph.width; x++)
        if (drawing.rows[y][x] == '#') glyph.rows[y + accentRoom] |= std::uint16_t(1 << x);
  }
  for (std::string_view rest = accentedLetters; !rest.empty();) {
    const char32_t letter = takeLetter(rest), mark[] = {takeLetter(rest), takeLetter(rest)};
    if (!rest.empty()) rest.remove_prefix(1);
    if (!glyphs.contains(mark[0])) continue;  // small letters of a font that has none
    glyphs[letter] = accented(glyphs[mark[0]], mark[1], mark[0] < 'a');
  }
}

// Puts an accent on a letter. Low capitals lose a row to it, so that the line above stays free.
Font::Glyph Font::accented(Glyph letter, char32_t mark, bool tall) const {
  const Accent& accent = *std::ranges::find(accents, mark, &Accent::mark);
  const bool below = mark == ',' || mark == ';', squeezed = tall && !below && capital < 10;
  if (squeezed) {
    for (int y = accentRoom + 2; y > accentRoom; y--) letter.rows[y] = letter.rows[y - 1];
    letter.rows[accentRoom] = 0;
  }
  const int width = int(accent.upper.size());
  if (width > letter.width) {
    for (std::uint16_t& row : letter.rows) row = std::uint16_t(row << (width - letter.width) / 2);
    letter.width = width;
  }
  const int x = (letter.width - width + 1) / 2;
  const int y = below ? accentRoom + capital : squeezed ? 1 : tall ? 0 : 2;
  for (int i = 0; i < width; i++) {
    if (accent.upper[i] == '#') letter.rows[y] |= std::uint16_t(1 << (x + i));
    if (accent.lower[i] == '#') letter.rows[y + 1] |= std::uint16_t(1 << (x + i));
  }
  return letter;
}

const Font::Glyph* Font::find(char32_t letter) const {
  auto found = glyphs.find(letter);
  if (found == glyphs.end()) {  // the display font has capitals only: é falls back to É
    const bool small = (letter >= 'a' && letter <= 'z') || (letter >= 0xE0 && letter <= 0xFE && letter != 0xF7);
    found = glyphs.find(small ? letter - 32 : letter == U'ÿ' ? U'Ÿ' : letter > 0xFF ? letter - 1 : letter);
  }
  return found == glyphs.end() ? nullptr : &found->second;
}

const Font::Glyph& Font::glyph(char32_t letter) const {
  static const Glyph blank{3, {}};
  const Glyph *known = find(letter), *unknown = find('?');
  return known ? *known : unknown ? *unknown : blank;
}

bool Font::has(std::string_view text) const {
  while (!text.empty())
    if (const char32_t letter = takeLetter(text); letter != ' ' && !find(letter)) return false;
  return true;
}

int Font::width(std::string_view text) const {
  int width = 0;
  while (!text.empty()) {
    const char32_t letter = takeLetter(text);
    width += letter == ' ' ? space : glyph(letter).width + 1;
  }
  return width;
}

template <class Put>
void Font::eachPixel(int x, int y, std::string_view text, Colour colour, Put put) const {
  y += top - accentRoom;
  const int alpha = art::alpha(colour);
  std::array<Colour, 16> face{};  // the colour of each row
  Colour rim = 0, foot = 0;
  if (style == raised) {
    const Tones tone = tones((colour & 0xffffff) == 0xffffff ? shade(SAND + 4) : colour);
    const std::array<Colour, 4> steps{mix(tone.tone[4], white, .5), tone.tone[4], tone.tone[3], tone.tone[2]};
    for (int row = 0; row < 16; row++)
      face[row] = withAlpha(steps[std::clamp((row - accentRoom) * 4 / capital, 0, 3)], alpha);
    foot = withAlpha(tone.tone[1], alpha);
    rim = withAlpha(mix(tone.line, shade(INK), .5), alpha);
  } else {
    face.fill(colour);
  }
  while (!text.empty()) {
    const char32_t letter = takeLetter(text);
    if (letter == ' ') {
      x += space;
      continue;
    }
    const Glyph& shape = glyph(letter);
    const auto row = [&shape](int at) { return at < 0 || at > 15 ? 0u : unsigned(shape.rows[at]) << 1; };
    for (int j = -1; j < 18; j++) {
      const unsigned ink = row(j);
      if (style == plain) {
        for (unsigned bits = ink, i = 0; bits; bits >>= 1, i++)
          if (bits & 1) put(x + int(i) - 1, y + j, face[j]);
        continue;
      }
      const unsigned below = row(j - 1);
      const unsigned around = ink | below | row(j - 2) | row(j + 1), dark = around | around << 1 | around >> 1;
      for (unsigned bits = dark, i = 0; bits; bits >>= 1, i++)
        if (bits & 1) put(x + int(i) - 1, y + j, ink >> i & 1 ? face[j] : below >> i & 1 ? foot : rim);
    }
    x += shape.width + 1;
  }
}

void Font::draw(Canvas& canvas, double x, double y, std::string_view text, Colour colour) const {
  const int left = int(std::lround(canvas.screenX(x))), up = int(std::lround(canvas.screenY(y)));
  const double zoom = canvas.zoom();
  if (zoom == 1) {
    eachPixel(left, up, text, colour, [&canvas](int i, int j, Colour c) { canvas.pixel(i, j, c); });
  } else {  // every pixel of a letter becomes a small square
    eachPixel(0, 0, text, colour, [&](int i, int j, Colour c) {
      canvas.rectangle({x + i, y + j, x + i + 1, y + j + 1}, c);
    });
  }
}

void Font::draw(Picture& picture, int x, int y, std::string_view text, Colour colour) const {
  eachPixel(x, y, text, colour, [&picture](int i, int j, Colour c) {
    if (!picture.holds(i, j)) return;
    Colour& below = picture.at(i, j);
    alpha(below) ? Canvas::lay(below, c) : void(below = c);
  });
}

void Font::drawCentred(Picture& picture, int middle, int y, std::string_view text, Colour colour) const {
  draw(picture, middle - width(text) / 2, y, text, colour);
}

const Font& text() {
  static const Font font("letters-text.txt", Font::plain, 10, 1, 7, 3);
  return font;
}
const Font& display() {
  static const Font font("letters-display.txt", Font::raised, 14, 2, 10, 4);
  return font;
}

std::vector<std::string> wrap(const Font& font, std::string_view text, int width) {
  std::vector<std::string> lines(1);
  const auto add = [&](std::string_view word) {
    std::string& line = lines.back();
    const std::string longer = line.empty() ? std::string(word) : line + ' ' + std::string(word);
    if (font.width(longer) - 1 <= width) {
      line = longer;
      return;
    }
    if (!line.empty()) lines.emplace_back();
    while (font.width(word) - 1 > width) {
      std::string_view rest = word;
      takeLetter(rest);
      for (std::string_view more = rest; !more.empty(); rest = more) {
        takeLetter(more);
        if (font.width(word.substr(0, word.size() - more.size())) - 1 > width) break;
      }
      if (rest.empty()) break;
      lines.back() = word.substr(0, word.size() - rest.size());
      lines.emplace_back();
      word = rest;
    }
    lines.back() = word;
  };
  while (true) {
    const std::size_t end = text.find_first_of(" \n");
    add(text.substr(0, end));
    if (end == text.npos) return lines;
    if (text[end] == '\n') lines.emplace_back();
    text.remove_prefix(end + 1);
  }
}

}  // namespace art
