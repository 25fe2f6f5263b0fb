// The small pieces that every screen is built of, besides its panels: numbers, things with their count, prices, bars
// with their words, and what tells one monster from another. Words themselves are written by screen/text.h.
#pragma once
#include <optional>

#include "art/art.h"
#include "art/interface/panels.h"
#include "record/state.h"
#include "screen/text.h"
#include "tables/species.h"

std::string number(double value);                  // 1284350; at most two decimals
std::string grouped(double value);                 // 1,284,350: money, which a player reads at a glance
std::string shortened(double value, double from);  // from that number on 512k, and 12M

// ---- things

constexpr Look missing{.alpha = 0.5, .blend = black};  // the shadow of what one does not own
struct Thing {
  std::optional<double> count{};  // written as "x3" at its lower right; with "x0" only a shadow is seen
  double reach = 14;              // from its middle to the corner of the slot in which the count stands
  int slot = 0;                   // a sunken slot of this size behind it
  bool chosen = false;            // that slot is lit
  Look look{};
};
// x, y is its middle. Item 0 leaves the slot empty.
void drawItem(Canvas& canvas, double item, double x, double y, const Thing& how = {});
// An amount on a dark plate: it can be read on any picture. x is its right end, y its top.
void drawAmount(Canvas& canvas, double x, double y, std::string_view amount, double alpha = 1);

// ---- monsters

// The small picture of a monster or an egg; x, y is its middle.
void drawIcon(Canvas& canvas, const Monster& monster, double x, double y, double scale = 1);

// A picture of it in the look that it wears, by its name in art/creatures/creatures.h: "figure" is the whole of it
// within 46 x 44, "stature" within 104 x 92.
const Sprite& pictureOf(const Monster& monster, std::string_view pose);

// Its stage, family, element and attribute beside each other, 56 pixels in all.
void drawMarks(Canvas& canvas, double x, double y, const Monster& monster, const Look& look = {});
void drawMarks(Canvas& canvas, double x, double y, const Species& species, const Look& look = {});

// A word, what there is of how much, and below them the bar that shows it; 16 pixels high.
void drawGauge(Canvas& canvas, double x, double y, int width, std::string_view word, double now, double most,
               art::Ramp ramp);

// How fond it is of the player: five hearts in 69 x 15, as many of them red as it has friendship in a hundred.
void drawHearts(Canvas& canvas, double x, double y, const Monster& monster);

// The stats of a monster below each other: its own by level, and what training and the held thing add.
struct StatColumns {
  double value, bonus;   // where those numbers end, counted from the names
  double condition = 0;  // where the mark of an attack that poisons or burns stands; 0: nowhere
  double pitch = 15;
  int rows = 5;  // the fifth is the spirit
};
void drawStats(Canvas& canvas, double x, double y, const Monster& monster, const StatColumns& columns);
