#include "screen/hand.h"

#include <utility>

#include "art/art.h"
#include "art/palette.h"
#include "record/state.h"
#include "screen/list.h"

namespace {

constexpr int firstPause = 10, nextPause = 4;  // frames between the steps of a held arrow
constexpr int tapTooMany = 15;                 // for so long it presses nothing when a talk, or a button, has just gone
constexpr Key arrows[] = {Key::Up, Key::Down, Key::Left, Key::Right};
constexpr Box screen{0, 0, screenWidth, screenHeight};

double zoom(const Instance& one) { return one.onScreen ? 1 : screenWidth / view().width; }

// Where something stands on the screen.
Box seen(const Instance& one) {
  Box box = one.bounds();
  if (one.onScreen) return box;
  const double left = view().x, top = view().y, scale = zoom(one);
  return {(box.left - left) * scale, (box.top - top) * scale, (box.right - left) * scale, (box.bottom - top) * scale};
}
double middleX(const Box& box) { return (box.left + box.right) / 2; }
double middleY(const Box& box) { return (box.top + box.bottom) / 2; }

bool inSight(const Instance& one) {
  const auto* item = dynamic_cast<const ListItem*>(&one);
  const Box box = seen(one), window = item ? item->list.window : screen;
  const double x = middleX(box), y = middleY(box);
  return x > window.left && x < window.right && y > window.top && y < window.bottom;
}

// Does an open panel lie over this spot of something?
bool covered(const Instance& one, double x, double y) {
  for (const Control& over : all<Control>()) {
    if (!over.onScreen || over.depth >= one.depth || !over.sprite) continue;
    const auto on = [&](const Box& plate) {
      return x >= over.x + plate.left && x < over.x + plate.right && y >= over.y + plate.top &&
             y < over.y + plate.bottom;
    };
    const Sprite& its = *over.sprite;  // whose visible part is known only once it is painted
    const double left = -its.originX, top = -its.originY;
    if (on({left, top, left + its.width, top + its.height}) && on(its.box(int(over.image_index)))) return true;
  }
  return false;
}

// At which height the hand touches something: in its middle, or further down where a panel lies over that. What is
// carried hangs over the head of whom it is meant for, and reaches them even under a panel. Nothing when there is no
// way to it.
std::optional<double> heightOn(const Instance& one, bool carrying) {
  constexpr double overhead = 5.9;  // even the flattest fish still touches the smallest baby
  if (!inSight(one)) return {};
  const Box box = seen(one);
  const double height = box.bottom - box.top, above = box.top - overhead * zoom(one);
  for (const double y : {above, middleY(box), box.top + 0.7 * height, box.top + 0.9 * height})
    if ((carrying || y >= box.top) && !covered(one, middleX(box), y)) return y;
  return carrying ? std::optional(above) : std::nullopt;
}

bool leadsBack(const Instance& one) {
  const auto* control = dynamic_cast<const Control*>(&one);
  return control && control->back;
}

// Nobody does such a thing by a tap too many.
bool onPurpose(const Instance& one) {
  const auto* control = dynamic_cast<const Control*>(&one);
  return control && (control->back || control->onPurpose);
}

const ListShape* listOf(const Instance* one) {
  const auto* item = dynamic_cast<const ListItem*>(one);
  return item ? &item->list : nullptr;
}

// Does its list bring it into view when the hand goes there? That is how the hand goes on in a list; it comes from
// elsewhere only when the list shows nothing else to choose.
bool comesIntoView(const Instance& one, const Instance* from) {
  const auto* item = dynamic_cast<const ListItem*>(&one);
  if (!item || !item->offered() || !item->visible || blocked(item->blockedBy)) return false;
  if (listOf(from) == &item->list) return true;
  for (ListItem& other : all<ListItem>())
    if (&other.list == &item->list && other.reachable()) return false;
  return true;
}

// Where the hand looks for something. What its list has moved out of view waits at the edge.
Box place(const Instance& one) {
  Box box = seen(one);
  const ListShape* list = listOf(&one);
  if (!list) return box;
  const double dx = within(middleX(box), list->window.left, list->window.right) - middleX(box);
  const double dy = within(middleY(box), list->window.top, list->window.bottom) - middleY(box);
  return {box.left + dx, box.top + dy, box.right + dx, box.bottom + dy};
}

// Does the key mean something to anybody else?
bool taken(Key key) {
  for (Instance& one : all<Instance>())
    if (one.uses(key)) return true;
  return false;
}

}  // namespace

void Hand::create() {
  lasting = true;
  onScreen = true;
  depth = -1e6;
}

// ---- keys

void Hand::keyDown(Key key) {
  if (blocked(changingRoom)) return;
  const bool arrow = std::ranges::find(arrows, key) != std::end(arrows), sends = arrow || key == Key::Tab;
  if (sends) asleep = false;
  if (taken(key)) {
    if (!sends) quiet = tapTooMany;
    return;
  }
  if (sends) quiet = 0;
  if (arrow) {
    pause = firstPause;
    go(key);
  } else if (holding != Key::count) {
    return;
  } else if (key == Key::Enter || key == Key::Space) {
    take(key);
  } else if (key == Key::Tab) {
    takeNext();
  } else if (key == Key::Escape) {
    goBack();
  }
}

void Hand::keyUp(Key key) {
  if (key != holding) return;
  holding = Key::count;
  carrying = false;
  if (moved != World::current().frames) x = input().x, y = input().y;
  inUse = true;  // also after something else took the pointer along
  point(InputEvent::release, x, y);
}

void Hand::take(Key key) {
  if (quiet > 0) return;
  const bool shown = resting(), gone = stranded();
  inUse = true;
  if (!resting() && !waiting() && !gone) settle();
  if (thing && (!shown || !awake())) return;  // nobody presses what they have not seen it rest on
  if (!thing) x = input().x, y = input().y;   // the title and the results wait for a tap anywhere
  pressed = thing;
  if (listOf(thing.get())) chosen = thing;
  holding = key;
  point(InputEvent::press, x, y);
}

void Hand::goBack() {
  for (Control& control : all<Control>()) {
    if (!control.back || !control.reachable()) continue;
    holding = Key::Escape;
    return point(InputEvent::press, middleX(seen(control)), middleY(seen(control)));
  }
}

// ---- from thing to thing

// What is carried is let go over something that lives in the room.
bool Hand::open(Instance& one) const {
  return one.reachable() && !(carrying && one.onScreen) && heightOn(one, carrying);
}

bool Hand::resting() const { return inUse && thing && open(*thing); }

// What is only done on purpose waits until an arrow or Tab has sent it there.
bool Hand::awake() const { return !asleep && (sent || !onPurpose(*thing)); }

// Until the player has read a toast, or the list has moved, it stays where it is.
bool Hand::waiting() const { return thing && (blocked(warning) || moved == World::current().frames); }

// The button that it pressed has gone, and nothing has opened over it. It stays in that place, for whatever lies
// nearest was not meant.
bool Hand::stranded() const {
  auto* button = dynamic_cast<Control*>(thing.get());
  return inUse && button && button == pressed.get() && button->under(x, y) && !blocked(button->blockedBy) &&
         !button->ready();
}

// How far something lies in the direction of an arrow. What is not in line counts as much further away. What stands far
// more aside than ahead, such as the button of a list, comes after all others, and Up and Down do not leap there.
double Hand::way(const Instance& one, Key arrow) const {
  const ListShape* list = listOf(thing.get());
  const bool neighbours = list && listOf(&one) == list;
  const Box here = seen(*thing), there = neighbours ? seen(one) : place(one);
  const double dx = middleX(there) - middleX(here), dy = middleY(there) - middleY(here);
  const bool upright = arrow == Key::Up || arrow == Key::Down;
  const double ahead = (upright ? dy : dx) * (arrow == Key::Up || arrow == Key::Left ? -1 : 1);
  // Along a list, the next row with anything to choose comes before all else.
  if (neighbours && upright != list->sideways && ahead >= 1)
    return ahead + std::abs(upright ? dx : dy) / screenWidth - farAway;
  const double apart = upright ? std::max(here.left - there.right, there.left - here.right)
                               : std::max(here.top - there.bottom, there.top - here.bottom);
  constexpr double outOfLine = 120;
  const double aside = (apart > 0 ? outOfLine + 2 * apart : 0) + std::abs(upright ? dx : dy) / 4;
  const bool far = apart > 1.5 * ahead;
  if (ahead < 1 || (upright && far)) return carrying ? farAway / 2 + std::hypot(dx, dy) : farAway;
  return ahead + aside + (far || (apart > 0 && leadsBack(one)) ? farAway / 4 : 0);
}

void Hand::go(Key arrow, bool held) {
  if (holding == Key::Escape) return;
  if (!resting() && !stranded()) {
    inUse = true;
    if (!waiting()) settle();
    return;
  }
  const bool carried = std::exchange(carrying, holding != Key::count);
  const ListShape* list = held ? listOf(thing.get()) : nullptr;  // at its end a held arrow stops
  Instance* best = nullptr;
  double least = farAway;
  for (Instance& one : all<Instance>()) {
    if (&one == thing.get() || !(open(one) || comesIntoView(one, thing.get()))) continue;
    if (list && listOf(&one) != list) continue;
    const double distance = way(one, arrow);
    if (distance < least) best = &one, least = distance;
  }
  if (!best) carrying = carried;
  if (!best && stranded())
    settle();
  else
    rest(best ? *best : *thing);
}

// One thing in view after another, whoever came first to begin with. So the hand finds its way where the arrows move
// the view. Whatever flies is soon gone, and comes before all others; what is only done on purpose comes after them.
void Hand::takeNext() {
  inUse = true;
  Instance *next = nullptr, *first = nullptr;
  bool passed = false;
  for (const bool grave : {false, true})
    for (Instance& one : all<Instance>()) {
      if (onPurpose(one) != grave) continue;
      const bool there = (open(one) && !leadsBack(one)) || comesIntoView(one, nullptr);  // Escape leads back
      if (there && one.gravity != 0 && &one != thing.get()) return rest(one);
      if (there && !first) first = &one;
      if (there && passed && !next) next = &one;
      passed |= &one == thing.get();
    }
  if (Instance* one = next ? next : first) rest(*one);
}

// Looks for a place by itself: near where it was last in this room, or the first thing. What is only done on purpose
// comes after all others, and the way back last.
void Hand::settle() {
  const auto last = known.find(room().number);
  Instance* best = nullptr;
  double least = farAway;
  for (Instance& one : all<Instance>()) {
    if (!open(one) && !comesIntoView(one, nullptr)) continue;
    const Box box = place(one);
    double distance = leadsBack(one) ? farAway / 2 : onPurpose(one) ? farAway / 4 : 0;
    if (last != known.end())
      distance += std::hypot(middleX(box) - last->second.first, middleY(box) - last->second.second);
    if (distance < least) best = &one, least = distance;
  }
  thing = {};
  if (best) rest(*best, false);
}

void Hand::stayAlsoIn(int nextRoom) {
  if (inUse) known[nextRoom] = known[room().number];
}

void Hand::rest(Instance& one, bool byPlayer) {
  thing = one;
  sent = byPlayer;
  if (const auto* item = dynamic_cast<const ListItem*>(&one))
    for (ScrollBar& bar : all<ScrollBar>()) bar.reveal(*item);
  moved = World::current().frames;
  follow();
}

// Stays on what moves.
void Hand::follow() {
  const auto height = heightOn(*thing, carrying);
  if (!height) return;  // the list still brings it into view
  x = middleX(seen(*thing)), y = *height;
  if (awake()) known[room().number] = {x, y};
  if (x != input().x || y != input().y) point(InputEvent::move, x, y);
}

void Hand::point(InputEvent::Kind kind, double px, double py) {
  x = px, y = py;
  moved = World::current().frames;
  input().add({.kind = kind, .x = x, .y = y});
}

// What Space taps away, such as a result, leads on by itself: whoever taps once too often has chosen nothing there.
void Hand::roomEnd() { asleep = taken(Key::Space); }

void Hand::step() {
  if (quiet > 0) quiet--;
  if (!inUse) return;
  // What it did in this frame reaches the pointer only in the next.
  if (moved != World::current().frames && (input().x != x || input().y != y)) inUse = false;
  if (!inUse || holding == Key::Escape || blocked(changingRoom)) return;
  // In a window over a map it begins anew, and goes back to whom it came from when that has closed.
  if (global.CanMoveCam == 0 && !onMap) onMap = known[room().number], known.erase(room().number);
  if (global.CanMoveCam == 1 && onMap) known[room().number] = *std::exchange(onMap, {});
  if (taken(Key::Enter)) {
    quiet = tapTooMany;
    return;
  }
  for (const Key arrow : arrows) {
    if (!input().down(arrow)) continue;
    if (taken(arrow) || --pause > 0) continue;
    pause = nextPause;
    go(arrow, true);
  }
  const bool spoke = thing && quiet > 0;  // and can be spoken to again in a moment
  if (!resting() && !waiting() && !spoke) {
    if (thing) quiet = tapTooMany;  // the second tap on a button that has just gone is not for its neighbour
    if (!stranded())
      settle();
    else if (chosen && open(*chosen))  // after "Use" or "Buy", back to what was chosen for that
      rest(*chosen);
  } else if (resting() && !sent && onPurpose(*thing)) {  // whoever comes into view is worth more
    settle();
  }
  if (resting()) follow();
}

// It points from below, and on a wide thing from beside its words. What a list shows is framed as well, and the hand
// leaves its neighbours free. While it takes nothing it is pale.
void Hand::draw(Canvas& canvas) {
  const bool rests = resting();
  if ((!rests && !stranded()) || taken(Key::Enter)) return;
  const Sprite& hand = art::sprite("spr_Hand");
  const bool pressed = holding != Key::count;
  const Box box = seen(*thing);
  const double width = box.right - box.left, height = box.bottom - box.top;
  constexpr double besideWords = 70, deepest = 8;
  double aside = carrying ? 0 : within(width / 2 - 14, 0, besideWords);
  double deep = carrying ? 0 : std::min(height / 4, deepest);
  if (const ListShape* list = listOf(thing.get()); list && rests) {
    canvas.clip(list->window);
    canvas.frame(box, art::shade(art::SAND + 7));
    canvas.unclip();
    if (height < hand.height) aside = width / 2, deep = -hand.height / 2.;
  }
  const double nod = pressed ? 1 : double(World::current().frames / 8 % 2);
  const double lowest = screenHeight - hand.height + hand.originY;  // below that it would be out of sight
  canvas.draw(hand, pressed ? 1 : 0, x + aside, std::min(y + deep + nod, lowest), {.alpha = rests && awake() ? 1 : .5});
}

void Hand::tell(const Tell& tell) const { tell("inUse", inUse); }
