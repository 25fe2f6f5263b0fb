// What lies within reach of a hand that plays by keys, and at which spot it touches that.
#pragma once
#include <compare>
#include <optional>

#include "screen/list.h"

Box seen(const Instance& one);  // where it stands on the screen
double middleX(const Box& box);
double middleY(const Box& box);
const ListShape* listOf(const Instance* one);  // of a row

// Would a player regret a tap too many on it? The way back is no better.
bool grave(const Instance& one);

// At which height the hand touches something: in its middle, or further down where a panel lies over that. What is
// carried hangs over the head of whom it is meant for, or lies before their feet on the maps, and reaches them even
// under a panel. Nothing when there is no way to it.
std::optional<double> heightOn(const Instance& one, bool carrying);

// Does its list bring it into view when the hand goes there? That is how the hand goes on in a list; it comes from
// elsewhere only when the list shows nothing else to choose.
bool comesIntoView(const Instance& one, const Instance* from);

// Where the hand looks for something. What its list has moved out of view waits at the edge.
Box place(const Instance& one);

// Is a good part of it out of view?
bool cutOff(const Instance& one);

// Whatever has a lower rank is nearer, however many pixels away.
struct Distance {
  int rank = 0;
  double pixels = 0;
  auto operator<=>(const Distance&) const = default;
};

// How far something lies from the other in the direction of an arrow, for a hand that stands at that height; nothing
// when it does not lie there.
std::optional<Distance> way(const Instance& from, double height, const Instance& to, Key arrow, bool carrying);
