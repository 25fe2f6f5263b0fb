// What lies within reach of a hand that plays by keys, and at which spot it touches that.
#pragma once
#include <optional>

#include "screen/list.h"

Box seen(const Instance& one);  // where it stands on the screen
double middleX(const Box& box);
double middleY(const Box& box);
const ListShape* listOf(const Instance* one);  // of a row

// Would a player regret a tap too many on it? The way back is no better.
bool grave(const Instance& one);
bool isChoice(const Instance& one);  // a row, a thing, a creature or a person, and no button

// When is its turn, by Tab or when the hand looks for a place? 0: it has something to say, 1: everybody, 2: it is
// grave, 3: the way back.
int turn(const Instance& one);

// At which height the hand touches something: in its middle, or further down where a panel lies over that. What is
// carried hangs over the head of whom it is meant for, or lies before their feet on the maps, and reaches them even
// under a panel. Nothing when there is no way to it.
std::optional<double> heightOn(const Instance& one, bool carrying);

// Does its list bring it into view when the hand goes there? That is how the hand goes on in a list; it comes from
// elsewhere only when the list shows nothing else to choose.
bool comesIntoView(const Instance& one, const Instance* from);

// Is a good part of it out of view?
bool cutOff(const Instance& one);

// How far something lies from the other in the direction of an arrow; nothing when it does not lie there.
std::optional<double> way(const Instance& from, const Instance& to, Key arrow);
