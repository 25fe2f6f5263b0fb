#include "screen/reach.h"

#include "record/state.h"

namespace {

constexpr Box screen{0, 0, screenWidth, screenHeight};

double zoom(const Instance& one) { return one.onScreen ? 1 : screenWidth / view().width; }

const Box& window(const Instance& one) {
  const ListShape* list = listOf(&one);
  return list ? list->window : screen;
}

bool inside(const Box& window, double x, double y) {
  return x > window.left && x < window.right && y > window.top && y < window.bottom;
}

// Does an open panel lie over this spot of something, or so close that the hand would seem to rest on that?
bool covered(const Instance& one, double x, double y) {
  constexpr double close = 4;
  for (const Panel& over : all<Panel>())
    if (over.depth < one.depth && (over.covers(x, y - close) || over.covers(x, y + close))) return true;
  return false;
}

// As somebody sees it who looks where the arrow points, and calls that the right.
Box turned(const Box& box, Key arrow) {
  if (arrow == Key::Left) return {-box.right, box.top, -box.left, box.bottom};
  if (arrow == Key::Down) return {box.top, box.left, box.bottom, box.right};
  if (arrow == Key::Up) return {-box.bottom, box.left, -box.top, box.right};
  return box;
}

}  // namespace

Box seen(const Instance& one) {
  Box box = one.bounds();
  if (one.onScreen) return box;
  const double left = view().x, top = view().y, scale = zoom(one);
  return {(box.left - left) * scale, (box.top - top) * scale, (box.right - left) * scale, (box.bottom - top) * scale};
}
double middleX(const Box& box) { return (box.left + box.right) / 2; }
double middleY(const Box& box) { return (box.top + box.bottom) / 2; }

const ListShape* listOf(const Instance* one) {
  const auto* item = dynamic_cast<const ListItem*>(one);
  return item ? &item->list : nullptr;
}

bool grave(const Instance& one) { return one.weight >= Instance::Weight::grave; }

bool isChoice(const Instance& one) {
  return one.weight == Instance::Weight::light || one.weight == Instance::Weight::met;
}

int turn(const Instance& one) {
  return one.weight == Instance::Weight::wayBack ? 3 : grave(one) ? 2 : one.calls() ? 0 : 1;
}

std::optional<double> heightOn(const Instance& one, bool carrying) {
  constexpr double overhead = 6.9;  // the flattest fish still touches the smallest baby, and the ball is in the air
  const Box box = seen(one);
  if (!inside(window(one), middleX(box), middleY(box))) return {};
  const double height = box.bottom - box.top;
  const bool onMap = global.MouseID == 1;  // where nothing falls
  const double held = onMap ? box.bottom : box.top - overhead * zoom(one);
  for (const double y : {held, middleY(box), box.top + 0.7 * height, box.top + 0.9 * height})
    if ((carrying || y != held) && !covered(one, middleX(box), y)) return y;
  return carrying ? std::optional(held) : std::nullopt;
}

bool comesIntoView(const Instance& one, const Instance* from) {
  const auto* item = dynamic_cast<const ListItem*>(&one);
  if (!item || !item->offered() || !item->visible || blocked(item->blockedBy)) return false;
  if (listOf(from) == &item->list) return true;
  for (ListItem& other : all<ListItem>())
    if (&other.list == &item->list && other.reachable()) return false;
  return true;
}

bool cutOff(const Instance& one) {
  const Box box = seen(one), &view = window(one);
  const double x = (box.right - box.left) / 4, y = (box.bottom - box.top) / 4;
  return !inside(view, box.left + x, box.top + y) || !inside(view, box.right - x, box.bottom - y);
}

// The nearest comes first. What stands neither in the same row nor in the same column is found by two arrows, counts as
// much further away, and is not found at all where it lies far aside and hardly ahead.
//
// Nobody pays or leaves by an arrow too many: Up and Down lead from a row to no button that stands aside; nothing grave
// that stands aside is found from anything but a row; and from a choice no arrow leads to the way back.
//
// What is done with a choice comes first: from a row its buttons, before anything grave; to both sides of the partner
// the things that it can be given, before any button.
std::optional<double> way(const Instance& from, const Instance& to, Key arrow) {
  const Box here = turned(seen(from), arrow), there = turned(seen(to), arrow);
  const double ahead = middleX(there) - middleX(here);
  const double aside = std::max(here.top - there.bottom, there.top - here.bottom);
  const bool inLine = aside <= 0, chosen = isChoice(from), upright = arrow == Key::Up || arrow == Key::Down;
  constexpr double steepest = 3;
  if (inLine ? ahead < 1 : there.left < here.right || aside > steepest * ahead) return {};
  if (!inLine && (chosen && from.onScreen ? upright && !isChoice(to) : grave(to))) return {};
  if (chosen && to.weight == Instance::Weight::wayBack) return {};

  constexpr double outOfLine = 200;
  const bool last = chosen && (from.onScreen ? grave(to) : !upright && !isChoice(to));
  const double far = inLine ? std::hypot(ahead, middleY(there) - middleY(here)) : gap(here, there) + outOfLine;
  return far + last * farAway;
}
