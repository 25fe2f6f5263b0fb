#include "screen/list.h"

#include <utility>

#include "art/art.h"
#include "art/interface/panels.h"
#include "record/state.h"

namespace {
bool pointerIn(const Box& seen) {
  const double px = input().x, py = input().y;
  return px >= seen.left && px < seen.right && py >= seen.top && py < seen.bottom;
}
double pointerAlong(const ListShape& list) { return list.sideways ? input().x : input().y; }
}  // namespace

ListItem::ListItem(const ListShape& list) : list(list) {
  onScreen = true;
  weight = Weight::light;
  if (list.thing.right > list.thing.left) shape = &list.thing;
}

// What juts out of the window lies under something else there.
void ListItem::press() {
  if (pointerIn(list.window)) Control::press();
}

bool ListItem::inView() const {
  const double place = list.sideways ? x : y;
  return place > list.from && place < list.to;
}

void ListItem::draw(Canvas& canvas) {
  if (!overlap(bounds(), list.window)) return;
  canvas.clip(list.window);
  drawItem(canvas);
  canvas.unclip();
}

void ListItem::scroll(double way) {
  double& place = list.sideways ? x : y;
  if (!std::exchange(placed, true)) start = place;
  place = start - way;
}

void ScrollBar::create() {
  onScreen = true;
  constexpr double reach = 9;  // half the knob
  const double length = list.barLength + reach;
  grip = list.sideways ? Box{-reach, -reach, length, reach} : Box{-reach, -reach, reach, length};
  shape = &grip;
  knob = within(knob, 0, list.barLength);
}

double ScrollBar::hiddenRows() const {
  int things = 0;
  for (const ListItem& item : all<ListItem>()) things += &item.list == &list;
  return std::ceil(double(things) / list.perRow - list.rowsInView);
}

void ScrollBar::reveal(const ListItem& item) {
  const auto place = [this](const ListItem& one) { return list.sideways ? one.x : one.y; };
  const double hidden = hiddenRows();
  if (&item.list != &list || hidden <= 0) return;
  double first = place(item);
  for (const ListItem& one : all<ListItem>())
    if (&one.list == &list) first = std::min(first, place(one));
  const double row = (place(item) - first) / list.pitch, top = share(knob, list.barLength) * hidden;
  knob = within(top, row - list.rowsInView + 1, row) / hidden * list.barLength;
}

void ScrollBar::pressAnywhere() {
  pulled =
      follows && !dragged && pointerIn(list.window) && !blocked(blockedBy | changingRoom | asking | warning | talking);
  finger = pointerAlong(list);
}

// Whoever drags does not mean the thing that lies under the finger.
void ScrollBar::follow(double hidden) {
  const double before = std::exchange(finger, pointerAlong(list));
  if (!pulled || !input().dragged) return;
  knob = within(knob + (before - finger) / (hidden * list.pitch) * list.barLength, 0, list.barLength);
  for (ListItem& item : all<ListItem>()) item.ImClicked = false;
}

void ScrollBar::step() {
  global.scrollPerc = share(knob, list.barLength);
  if (dragged)
    knob = list.sideways ? input().x - x : input().y - y;
  else  // up is back in a column, but onwards in a list that runs to the right
    knob += turned * (list.sideways ? list.notch : -list.notch);
  knob = within(knob, 0, list.barLength);
  turned = 0;

  const double hidden = hiddenRows();
  if (hidden <= 0) return destroy();
  follow(hidden);
  for (ListItem& item : all<ListItem>())
    if (&item.list == &list) item.scroll(hidden * list.pitch * global.scrollPerc);
}

void ScrollBar::draw(Canvas& canvas) {
  constexpr int thick = 7, over = 7;  // the groove goes on a little beyond the knob's way
  const int length = int(list.barLength) + 2 * over;
  if (list.sideways)
    art::drawBar(canvas, x - over, y - thick / 2, length, thick, 0, art::VIOLET);
  else
    art::drawBar(canvas, x - thick / 2, y - over, thick, length, 0, art::VIOLET);
  const int light = int(World::current().frames / 5 % 4);
  canvas.draw(art::sprite("spr_Scroll_Button"), light, list.sideways ? x + knob : x, list.sideways ? y : y + knob);
}

void ScrollBar::tell(const Tell& tell) const {
  tell(list.sideways ? "buttonX" : "buttonY", knob);
  tell("active", dragged);
}
