// The game's own keyboard, for devices without one, and the field in which a newcomer types their name.
#pragma once
#include <functional>
#include <string>

#include "screen/controls.h"

// Whoever opens the keyboard says what it types into.
struct Typing {
  std::string* text;
  int longest;                 // in characters
  std::function<void()> done;  // once the done key has closed it
};

class obj_Teclado_Virtual : public Instance {
 public:
  Typing typing;
  bool CAPS = true;
  explicit obj_Teclado_Virtual(Typing typing) : typing(std::move(typing)) {}

  void create() override;
  void destroyed() override;
  void draw(Canvas& canvas) override;
  void append(std::string_view character);
  void finish();
};

// One key: a character, or one of the six that do something else.
class KeyboardKey : public Control {
 public:
  enum Kind { character, upperCase, lowerCase, erase, space, clear, finish };
  const Kind kind;
  const std::string symbol;
  KeyboardKey(Kind kind, std::string symbol) : kind(kind), symbol(std::move(symbol)) {}

  void create() override;
  void act() override;
  void draw(Canvas& canvas) override;

 private:
  std::string shown() const;
};

// Cleans what a device keyboard typed: only letters that every screen can show, and no more of them than fit.
std::string cleanName(std::string_view typed, int longest);

class obj_PlayerTypeName : public Control {
 public:
  void create() override;
  void step() override;
  void keyUp(Key key) override;
  bool uses(Key) override { return clicked; }
  void pressAnywhere() override;
  void release() override;
  bool ready() override;
  void act() override;
  void draw(Canvas& canvas) override;

 private:
  void confirm();
  bool clicked = false;  // the device keyboard types into it
  std::string text;
};
