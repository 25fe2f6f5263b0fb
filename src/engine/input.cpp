#include "engine/input.h"

#include <cmath>
#include <utility>

void dropLastCharacter(std::string& text) {
  while (!text.empty() && (text.back() & 0xC0) == 0x80) text.pop_back();
  if (!text.empty()) text.pop_back();
}

std::vector<InputEvent> Input::take() { return std::exchange(waiting, {}); }

void Input::follow(const InputEvent& event) {
  constexpr double steady = 8;  // pixels
  switch (event.kind) {
    case InputEvent::press: downX = event.x, downY = event.y, dragged = false, finger = event.finger; [[fallthrough]];
    case InputEvent::move:
    case InputEvent::release:
      x = event.x, y = event.y;
      if (event.kind != InputEvent::move) pressed = event.kind == InputEvent::press;
      dragged |= std::hypot(x - downX, y - downY) >= steady;
      break;
    case InputEvent::wheel: break;
    case InputEvent::keyDown:
      keys[int(event.key)] = true;
      if (event.key == Key::Backspace) dropLastCharacter(typed);
      break;
    case InputEvent::keyUp: keys[int(event.key)] = false; break;
    case InputEvent::text: typed += event.typed; break;
    case InputEvent::letGo: pressed = false, keys.reset(); break;
  }
}

void Input::letGo() {
  // Just before, the window says that all keys went up.
  std::erase_if(waiting, [](const InputEvent& event) { return event.kind == InputEvent::keyUp; });
  add({.kind = InputEvent::letGo});
}
