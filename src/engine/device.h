// Time, chance and the machine: the only things from outside that the game asks for besides input and files.
// The window fills them from the real machine, tests set them by hand. Same seed and same input, same game: whoever
// draws twice for one call does so before it, for processors differ in what they take first.
#pragma once
#include <initializer_list>
#include <random>

struct Device {
  int hour = 12, minute = 0, second = 0;  // the clock on the wall
  double microseconds = 0;                // since the program started
  bool touch = false;                     // a touch screen instead of a mouse
  bool focused = true;
  bool quit = false;         // the game asks to end the program
  bool restart = false;      // or to begin anew, as after launching it
  bool developer = false;    // opens the developer keys
  bool fullScreen = false;   // what the game wants the window to be
  bool otherScreen = false;  // the player asks to leave full screen, or to have it
  std::mt19937_64 chance{1};
};

Device& device();

// A real number from low up to, but not including, high. Crossed or equal bounds give low.
double random(double low, double high);
// A whole number from low to high, both included.
int randomWhole(int low, int high);

template <class T>
T pick(std::initializer_list<T> values) {
  return values.begin()[randomWhole(0, int(values.size()) - 1)];
}
