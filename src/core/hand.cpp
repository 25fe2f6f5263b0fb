#include "core/hand.h"

#include "art/art.h"
#include "core/list.h"

namespace {

constexpr int firstPause = 10, nextPause = 4;  // frames between the steps of a held arrow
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

bool leadsBack(const Instance& one) {
  const auto* control = dynamic_cast<const Control*>(&one);
  return control && control->back;
}

// Things of one list: the hand goes on to those out of view, and the list follows.
bool neighbours(const Instance& one, const Instance& other) {
  const auto *a = dynamic_cast<const ListItem*>(&one), *b = dynamic_cast<const ListItem*>(&other);
  return a && b && &a->list == &b->list;
}

bool free(Key key) {
  if (blocked(changingRoom)) return false;
  for (Instance& one : all<Instance>())
    if (one.uses(key)) return false;
  return true;
}

}  // namespace

void Hand::create() {
  lasting = true;
  onScreen = true;
  depth = -1e6;
}

// ---- keys

void Hand::keyDown(Key key) {
  if (!free(key)) return;
  if (std::ranges::find(arrows, key) != std::end(arrows)) {
    pause = firstPause;
    go(key);
  } else if (holding != Key::count) {
    return;
  } else if (key == Key::Enter || key == Key::Space) {
    take(key);
  } else if (key == Key::Escape) {
    goBack();
  }
}

void Hand::keyUp(Key key) {
  if (key != holding) return;
  holding = Key::count;
  carrying = false;
  if (moved != World::current().frames) x = input().x, y = input().y;
  point(InputEvent::release, x, y);
}

void Hand::take(Key key) {
  const bool wasInUse = std::exchange(inUse, true);
  if (!resting()) settle();
  if (!resting())  // the title and the results wait for a tap anywhere
    x = input().x, y = input().y;
  else if (!wasInUse)
    return;  // whoever has not seen the hand cannot know what it would press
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
bool Hand::open(Instance& one) const { return one.reachable() && inSight(one) && !(carrying && one.onScreen); }

bool Hand::resting() { return inUse && thing && thing->reachable() && inSight(*thing); }

// How far something lies in the direction of an arrow. What stands aside counts more, and what stands more aside than
// ahead comes after all others.
double Hand::way(const Instance& one, Key arrow) {
  const Box here = seen(*thing), there = seen(one);
  const double dx = middleX(there) - middleX(here), dy = middleY(there) - middleY(here);
  const bool upright = arrow == Key::Up || arrow == Key::Down;
  const double ahead = (upright ? dy : dx) * (arrow == Key::Up || arrow == Key::Left ? -1 : 1);
  const double apart = upright ? std::max(here.left - there.right, there.left - here.right)
                               : std::max(here.top - there.bottom, there.top - here.bottom);
  const double aside = std::max(0., apart) * 2 + std::abs(upright ? dx : dy) / 4;
  if (ahead < 1) return carrying ? farAway / 2 + std::hypot(dx, dy) : farAway;
  return ahead + aside + (apart > ahead ? farAway / 4 : 0);
}

void Hand::go(Key arrow) {
  if (holding == Key::Escape) return;
  if (!resting()) {
    inUse = true;
    return settle();
  }
  carrying = holding != Key::count;
  Instance* best = nullptr;
  double least = farAway;
  for (Instance& one : all<Instance>()) {
    if (&one == thing.get() || !(neighbours(one, *thing) || open(one))) continue;
    const double distance = way(one, arrow);
    if (distance < least) best = &one, least = distance;
  }
  if (best) rest(*best);
}

// Looks for a place: where it was last in this room, or the first thing that does not lead back.
void Hand::settle() {
  const auto last = known.find(room().number);
  Instance* best = nullptr;
  double least = farAway;
  for (Instance& one : all<Instance>()) {
    if (!open(one)) continue;
    const Box box = seen(one);
    const double distance = last != known.end()
                                ? std::hypot(middleX(box) - last->second.first, middleY(box) - last->second.second)
                            : leadsBack(one) ? 1
                                             : 0;
    if (distance < least) best = &one, least = distance;
  }
  if (best) rest(*best);
}

void Hand::rest(Instance& one) {
  thing = one;
  if (const auto* item = dynamic_cast<const ListItem*>(&one))
    for (ScrollBar& bar : all<ScrollBar>()) bar.reveal(*item);
  follow();
}

// Stays on what moves. What it carries hangs over the head of whom it is meant for.
void Hand::follow() {
  constexpr double overhead = 5.9;  // even the flattest fish still touches the smallest baby
  const Box box = seen(*thing);
  x = middleX(box), y = carrying ? box.top - overhead * zoom(*thing) : middleY(box);
  known[room().number] = {x, y};
  if (x != input().x || y != input().y) point(InputEvent::move, x, y);
}

void Hand::point(InputEvent::Kind kind, double px, double py) {
  x = px, y = py;
  moved = World::current().frames;
  input().add({.kind = kind, .x = x, .y = y});
}

void Hand::step() {
  if (!inUse) return;
  // What it did in this frame reaches the pointer only in the next.
  if (moved != World::current().frames && (input().x != x || input().y != y)) inUse = false;
  if (!inUse || holding == Key::Escape || !free(Key::Enter)) return;
  for (const Key arrow : arrows)
    if (input().down(arrow) && --pause <= 0) {
      pause = nextPause;
      go(arrow);
    }
  if (!thing) settle();
  if (resting()) follow();
}

void Hand::draw(Canvas& canvas) {
  if (!resting() || !free(Key::Enter)) return;
  const bool pressed = holding != Key::count;
  const Box box = seen(*thing);
  // It points from below, and on a wide thing from beside its words.
  constexpr double besideWords = 70, deepest = 8;
  const double aside = carrying ? 0 : within((box.right - box.left) / 2 - 14, 0, besideWords);
  const double deep = carrying ? 0 : std::min((box.bottom - box.top) / 4, deepest);
  const double nod = pressed ? 1 : double(World::current().frames / 8 % 2);
  canvas.draw(art::sprite("spr_Hand"), pressed ? 1 : 0, x + aside, y + deep + nod);
}

void Hand::tell(const Tell& tell) const { tell("inUse", inUse); }
