#include "engine/input.h"

#include <utility>

void dropLastCharacter(std::string& text) {
  while (!text.empty() && (text.back() & 0xC0) == 0x80) text.pop_back();
  if (!text.empty()) text.pop_back();
}

std::vector<InputEvent> Input::take() { return std::exchange(waiting, {}); }

void Input::follow(const InputEvent& event) {
  switch (event.kind) {
    case InputEvent::move: x = event.x, y = event.y; break;
    case InputEvent::press: x = event.x, y = event.y, pressed = true; break;
    case InputEvent::release: x = event.x, y = event.y, pressed = false; break;
    case InputEvent::wheel: break;
    case InputEvent::keyDown:
      keys[int(event.key)] = true;
      if (event.key == Key::Backspace) dropLastCharacter(typed);
      break;
    case InputEvent::keyUp: keys[int(event.key)] = false; break;
    case InputEvent::text: typed += event.typed; break;
  }
}

void Input::letGo() {
  if (pressed) add({.kind = InputEvent::release, .x = x, .y = y});
  for (int key = 0; key < int(Key::count); key++)
    if (keys[key]) add({.kind = InputEvent::keyUp, .key = Key(key)});
}
