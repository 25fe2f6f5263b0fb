// needs: art tables
#include "art/art.h"

#include <gtest/gtest.h>

#include <set>

#include "art/drawings.h"
#include "art/font.h"
#include "art/interface/panels.h"
#include "art/interface/pictures.h"
#include "art/palette.h"
#include "art/shapes.h"
#include "tables/table.h"

namespace art {
namespace {

bool opaque(const Picture& picture) {
  return std::ranges::all_of(picture.pixels, [](Colour c) { return alpha(c) == 255; });
}

double difference(Colour a, Colour b) {
  return std::abs(red(a) - red(b)) + std::abs(green(a) - green(b)) + std::abs(blue(a) - blue(b));
}

TEST(Registry, FindsAPictureByItsNameAndKeepsIt) {
  const Sprite& bar = sprite("spr_Textbox");
  EXPECT_EQ(&bar, &sprite(std::string("spr_") + "Textbox"));
  EXPECT_TRUE(exists("spr_Textbox"));
  EXPECT_FALSE(exists("spr_Textbo"));
  EXPECT_GT(sprite("spr_Textbo").frame(0).visible().right, 0) << "a missing picture must be seen";
}

TEST(Places, EveryNumberOfTheGameCoversTheScreen) {
  std::set<std::vector<Colour>> seen;
  for (const auto& row : Table("backgrounds.tsv")) {
    const int number = row.whole("number");
    const Picture& picture = background(number).frame(0);
    ASSERT_EQ(picture.width, 538) << number;
    ASSERT_EQ(picture.height, 300) << number;
    EXPECT_TRUE(opaque(picture)) << number;
    EXPECT_TRUE(seen.insert(picture.pixels).second) << number << " looks like another place";
  }
  EXPECT_GT(seen.size(), 50u);
}

TEST(Places, WhatMovesComesFromTheSamePlace) {
  const Sprite& beach = background(25);
  ASSERT_GT(beach.frames, 1);
  const Picture first = beach.frame(0), second = beach.frame(1);
  int changed = 0;
  for (std::size_t i = 0; i < first.pixels.size(); i++) changed += first.pixels[i] != second.pixels[i];
  EXPECT_GT(changed, 100);
  EXPECT_LT(changed, int(first.pixels.size() / 4));
}

TEST(Places, WhatDriftsHasNoSeam) {
  const Sprite& parts = sprite("bg_MainMenu");
  Picture land(parts.width, parts.height, shade(INK));
  for (int part = 1; part < parts.frames; part++) copy(land, parts.frame(part), 0, 0);  // the sky does not drift
  std::vector<Picture> all = {land};
  for (const auto& row : Table("backgrounds.tsv"))
    if (const int number = row.whole("number"); hasClouds(number)) {
      const Picture& clouds = background(number, Part::clouds).frame(0);
      all.emplace_back(clouds.width, clouds.height, shade(INK));
      copy(all.back(), clouds, 0, 0);
    }
  EXPECT_GT(all.size(), 8u);
  for (const Picture& one : all) {
    const auto step = [&](int from, int to) {
      double sum = 0;
      for (int y = 0; y < one.height; y++) sum += difference(one.at(from, y), one.at(to, y));
      return sum;
    };
    double usual = 0;
    for (int x = 0; x + 1 < one.width; x++) usual += step(x, x + 1) / (one.width - 1);
    const double beside = std::max(step(one.width - 2, one.width - 1), step(0, 1));
    EXPECT_LT(step(one.width - 1, 0), 2.5 * std::max(usual, beside)) << "picture " << &one - all.data();
  }
}

TEST(Decorations, EveryChoiceHasItsOwnIcon) {
  const Sprite& icons = sprite("spr_deco_ICONS");
  std::set<std::vector<Colour>> seen = {slot(icons.width).pixels};  // nothing in it
  for (int icon = 0; icon < icons.frames; icon++) EXPECT_TRUE(seen.insert(icons.frame(icon).pixels).second) << icon;
}

TEST(Interface, EveryFrameIsAsLargeAsItSaysAndCanBeSeen) {
  const std::set<std::string_view> beginEmpty = {"spr_Gate", "spr_Battle_Transition"};  // and close in
  for (const auto group : allInterfacePictures())
    for (const InterfacePicture& row : group) {
      if (row.name == "spr_Icons") continue;  // one for every number, and not every number is a creature
      for (int frame = 0; frame < row.frames; frame++) {
        const Picture& picture = sprite(row.name).frame(frame);
        EXPECT_EQ(picture.width, row.width) << row.name;
        EXPECT_EQ(picture.height, row.height) << row.name;
        EXPECT_TRUE(picture.visible().right > 0 || beginEmpty.contains(row.name)) << row.name << ' ' << frame;
      }
    }
}

// The room is changed behind the last frame, so nothing may show through it.
TEST(Interface, SwirlAndGateCloseCompletely) {
  for (const char* name : {"spr_Gate", "spr_Battle_Transition"}) EXPECT_TRUE(opaque(sprite(name).frame(12))) << name;
}

TEST(Interface, PanelsArePaintedOnce) {
  EXPECT_EQ(&panel(80, 40), &panel(80, 40));
  EXPECT_NE(&panel(80, 40), &panel(80, 40, Frame::foe));
}

// Behind a row that is too short lie the letters of its neighbour.
TEST(Drawings, HaveRowsOfOneLength) {
  for (const char* file :
       {"symbols.txt", "badges.txt", "letters-text.txt", "letters-display.txt", "art/signs.txt", "art/ground.txt"})
    for (const auto& [name, drawing] : readDrawings(file))
      for (const std::string_view row : drawing.rows)
        EXPECT_EQ(int(row.size()), drawing.width()) << file << ' ' << name;
}

TEST(Letters, EveryCharacterOfTheGameHasItsOwnShape) {
  const auto drawn = [](std::string_view letter) {
    Picture picture(16, 20);
    text().draw(picture, 2, 4, letter, white);
    return picture.pixels;
  };
  std::set<std::vector<Colour>> seen = {drawn("?")};
  for (const char* letter :
       {"a", "Z", "0", "O", "|", "I", "l", "1", "á", "à", "â", "ã", "ä", "ç", "é", "É", "ñ", "ü", "ß", "☺", "☻", "♪",
        "♦", "♣", "♠", "◘", "○", "◙", "♥", "½", "♫", "☼", "¹", "²", "³", "£", "¢", "¡", "¿", "№", "…", "“", "—"})
    EXPECT_TRUE(seen.insert(drawn(letter)).second) << letter;
}

TEST(Letters, BrokenBytesDoNotLeadAstray) {
  for (const std::string_view broken : {"\xE2", "\xE2\x99", "ab\xF0", "\x80\x80"}) {
    EXPECT_GT(text().width(broken), 0);
    EXPECT_EQ(wrap(text(), broken, 100).size(), 1u);
  }
}

TEST(Letters, TextIsBrokenIntoLinesThatFit) {
  constexpr int width = 90;
  const std::string said =
      "One sip before bed, and tomorrow it will race you.\n\nUnspeakablyLongWordWithoutAnyEndInSight";
  const auto letters = [](std::string all) {
    std::erase_if(all, [](char c) { return c == ' ' || c == '\n'; });
    return all;
  };
  std::string joined;
  for (const std::string& line : wrap(text(), said, width)) {
    EXPECT_LE(text().width(line) - 1, width) << line;
    joined += line;
  }
  EXPECT_EQ(letters(joined), letters(said)) << "nothing is lost or said twice";
  EXPECT_EQ(wrap(text(), "a\n\nb", width), (std::vector<std::string>{"a", "", "b"}));
  EXPECT_EQ(wrap(text(), "", width), (std::vector<std::string>{""}));
}

}  // namespace
}  // namespace art
