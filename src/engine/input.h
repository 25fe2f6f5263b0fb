// What the player's hands do: one pointer, keys, typed text.
#pragma once
#include <algorithm>
#include <bitset>
#include <string>
#include <vector>

enum class Key {
  A,
  B,
  C,
  D,
  E,
  F,
  G,
  H,
  I,
  J,
  K,
  L,
  M,
  N,
  O,
  P,
  Q,
  R,
  S,
  T,
  U,
  V,
  W,
  X,
  Y,
  Z,
  N0,
  N1,
  N2,
  N3,
  N4,
  N5,
  N6,
  N7,
  N8,
  N9,
  Space,
  Enter,
  Escape,
  Backspace,
  Shift,
  Control,
  Tab,
  Up,
  Down,
  Left,
  Right,
  F1,
  F2,
  KeypadMinus,
  Keypad1,
  Keypad2,
  count
};

constexpr Key arrowKeys[] = {Key::Up, Key::Down, Key::Left, Key::Right};
inline bool isArrow(Key key) { return std::ranges::count(arrowKeys, key) > 0; }

// One edge: something that began or ended. The world hands them out one at a time.
struct InputEvent {
  enum Kind { move, press, release, wheel, keyDown, keyUp, text, letGo } kind;
  double x = 0, y = 0;  // screen coordinates, 538 x 300
  int steps = 0;        // of the wheel: up is positive
  Key key = Key::count;
  std::string typed = {};
  bool finger = false;  // instead of a mouse
};

class Input {
 public:
  double x = 0, y = 0;  // the pointer on the screen
  bool pressed = false;
  bool finger = false;   // it went down last as a finger on the screen
  bool dragged = false;  // since it went down last, it has gone further than an unsteady finger does
  std::string typed;     // what was typed since the game last emptied it; Backspace takes a character back

  void add(InputEvent event) { waiting.push_back(std::move(event)); }
  bool down(Key key) const { return keys[int(key)]; }
  void letGo();  // the window lost the focus: nothing is held any more, and nothing was tapped

  // For the world: takes over one event and keeps the state above true to it.
  std::vector<InputEvent> take();
  void follow(const InputEvent& event);

 private:
  double downX = 0, downY = 0;
  std::vector<InputEvent> waiting;
  std::bitset<std::size_t(Key::count)> keys;
};

// Removes the last character of a text, which may be several bytes long.
void dropLastCharacter(std::string& text);
