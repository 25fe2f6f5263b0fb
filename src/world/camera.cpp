#include "world/camera.h"

#include "record/state.h"
#include "screen/controls.h"
#include "screen/hand.h"
#include "tables/quests.h"
#include "world/maps.h"

namespace {

constexpr double pace = 8;  // pixels a frame by keys
constexpr int aTap = 8;     // frames: whoever holds an arrow for longer only walks

void keepInside() {
  View& seen = view();
  seen.x = within(seen.x, 0, room().width - seen.width);
  seen.y = within(seen.y, 0, room().height - seen.height);
}

// With Enter held, the arrows carry something: a tap to somebody, a held one to any place.
bool carriesByKeys() { return global.MouseID == 1 && input().down(Key::Enter); }

}  // namespace

bool roaming() { return global.CanMoveCam == 1 && global.Chat == 0 && !blocked(changingRoom | talking); }

void takeTap() { input().dragged = true; }

void obj_hunt_Camera::create() {
  visible = false;
  const Map& map = *here();
  view().x = map.viewX, view().y = map.viewY;
  // In the city, the story goes on where it happens.
  if (map.id == bralkenCity && global.quest[Quest::story] == 26) view().x = 762, view().y = 235;
  if (map.id == bralkenCity && global.quest[Quest::story] == 27) view().x = 312, view().y = 577;
  drag_x = pointerX(), drag_y = pointerY();
}

void obj_hunt_Camera::pressAnywhere() {
  if (roaming() && global.MouseID == 0) drag_x = pointerX(), drag_y = pointerY();
}

void obj_hunt_Camera::step() {
  if (!roaming()) return;
  View& seen = view();
  if (global.MouseID != 0) {
    drag_x = pointerX(), drag_y = pointerY();  // what was in the hand may go before the finger does
  } else if (input().pressed) {
    seen.x += drag_x - pointerX(), seen.y += drag_y - pointerY();
    keepInside();
  }
  walked = std::ranges::any_of(arrowKeys, [](Key one) { return input().down(one); }) ? walked + 1 : 0;
  if (carriesByKeys()) {
    if (walked >= aTap || !handInUse()) carryByArrows(pace);
    return;
  }
  seen.x += pace * (input().down(Key::Right) - input().down(Key::Left));
  seen.y += pace * (input().down(Key::Down) - input().down(Key::Up));
}

void obj_hunt_Camera::endStep() { keepInside(); }

// A tap of an arrow also sends the hand, where there is one; but nothing that was pressed is dragged along.
bool obj_hunt_Camera::uses(Key key) {
  return isArrow(key) && roaming() && (walked >= aTap || !handInUse() || (input().pressed && !carriesByKeys()));
}
