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

// Does an open panel lie over this spot of something?
bool covered(const Instance& one, double x, double y) {
  for (const Panel& over : all<Panel>()) {
    if (!over.onScreen || !over.visible || over.depth >= one.depth) continue;
    if (!over.sprite && over.shape && over.under(x, y)) return true;
    if (!over.sprite) continue;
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

std::optional<double> heightOn(const Instance& one, bool carrying) {
  constexpr double overhead = 5.9;  // even the flattest fish still touches the smallest baby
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

Box place(const Instance& one) {
  const Box box = seen(one);
  const ListShape* list = listOf(&one);
  if (!list) return box;
  const double dx = within(middleX(box), list->window.left, list->window.right) - middleX(box);
  const double dy = within(middleY(box), list->window.top, list->window.bottom) - middleY(box);
  return {box.left + dx, box.top + dy, box.right + dx, box.bottom + dy};
}

bool cutOff(const Instance& one) {
  const Box box = seen(one), &view = window(one);
  const double x = (box.right - box.left) / 4, y = (box.bottom - box.top) / 4;
  return !inside(view, box.left + x, box.top + y) || !inside(view, box.right - x, box.bottom - y);
}

// What is not in line counts as much further away. So does what lies over the room for those who live in it, and the
// other way round.
std::optional<Distance> way(const Instance& from, double height, const Instance& to, Key arrow, bool carrying) {
  const ListShape* list = listOf(&from);
  const bool neighbours = list && listOf(&to) == list;
  const Box here = seen(from), there = neighbours ? seen(to) : place(to);
  const double dx = middleX(there) - middleX(here);
  const double dy = middleY(there) - (neighbours ? middleY(here) : height);
  const bool upright = arrow == Key::Up || arrow == Key::Down, along = list && upright != list->sideways;
  const double ahead = (upright ? dy : dx) * (arrow == Key::Up || arrow == Key::Left ? -1 : 1);
  const double across = std::abs(upright ? dx : dy);
  // Along a list, the next row with anything to choose comes before all else.
  if (neighbours && along && ahead >= 1) return Distance{-1, ahead + across / screenWidth};

  using enum Instance::Weight;
  const double apart = upright ? std::max(here.left - there.right, there.left - here.right)
                               : std::max(here.top - there.bottom, there.top - here.bottom);
  const bool aside = apart > 0, livesThere = !from.onScreen, change = from.onScreen != to.onScreen;
  const bool chosen = from.weight == light || from.weight == met;
  // What stands further aside than ahead is found only from a row in a column, whose button it may be, and up and down
  // between the room and what lies over it. Nobody leaves a place by an arrow too many.
  const bool steep = aside && across > 1.5 * ahead, leaps = list ? !upright && !along : upright && change;
  if (ahead < 1 || (steep && (!leaps || ::grave(to))) || (aside && upright && chosen && ::grave(to)) ||
      (to.weight == wayBack && (aside || livesThere)))
    return carrying ? std::optional(Distance{9, std::hypot(dx, dy)}) : std::nullopt;

  constexpr double outOfLine = 120;
  Distance distance{0, ahead + across / 4 + (aside || change ? outOfLine + 2 * std::max(apart, 0.) : 0)};
  if (from.weight == button && (aside || change)) distance.rank += 1;  // buttons stand in rows and columns
  if (livesThere && to.weight == button) distance.rank += 2;           // what can be given to somebody comes first,
  if (::grave(to) && (aside || chosen)) distance.rank += 4;            // and what is done with something chosen
  return distance;
}
