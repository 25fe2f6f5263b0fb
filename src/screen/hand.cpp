#include "screen/hand.h"

#include <climits>
#include <utility>

#include "art/art.h"
#include "art/palette.h"
#include "record/state.h"
#include "screen/reach.h"
#include "tables/named-passages.h"

namespace {

constexpr int firstPause = 10, nextPause = 4;  // frames between the steps of a held arrow
constexpr int halfASecond = 15, aSecond = 30;

// Does the key mean something to anybody else?
bool taken(Key key) {
  for (Instance& one : all<Instance>())
    if (one.uses(key)) return true;
  return false;
}

bool arrowsLookFurther() { return view().width < room().width; }  // where they find nothing, they send it nowhere

double apart(const Box& box, double x, double y) { return std::hypot(middleX(box) - x, middleY(box) - y); }

// By a measure that gives a distance, or nothing for what is not asked for.
template <class Measure>
Instance* nearestBy(Measure measure) {
  Instance* best = nullptr;
  double least = 0;
  for (Instance& one : all<Instance>())
    if (const std::optional<double> its = measure(one); its && (!best || *its < least)) best = &one, least = *its;
  return best;
}

}  // namespace

Hand* handInUse() {
  Hand* hand = first<Hand>();
  return hand && hand->used() ? hand : nullptr;
}

void handComesBack() {
  if (Hand* hand = handInUse()) hand->comeBack();
}

void carryByArrows(double pace) {
  const double right = pace * (input().down(Key::Right) - input().down(Key::Left));
  const double down = pace * (input().down(Key::Down) - input().down(Key::Up));
  if (right != 0 || down != 0)
    input().add({.kind = InputEvent::move,
                 .x = within(input().x + right, 0, screenWidth),
                 .y = within(input().y + down, 0, screenHeight)});
}

void Hand::create() {
  lasting = true;
  onScreen = true;
  depth = -19999;  // only short messages lie over it
}

// For so many frames without a key the hand only shows what it rests on. So nobody pays, fights or leaves by a tap too
// many.
int Hand::patience() {
  constexpr int atOnce = 0, doubleTap = 6, never = INT_MAX;
  constexpr int all[][3] = {
      // sent, by itself, after a talk or a result
      {atOnce, atOnce, atOnce},      // light
      {atOnce, doubleTap, aSecond},  // button
      {atOnce, aSecond, aSecond},    // met
      {atOnce, never, never},        // grave
      {atOnce, never, never},        // the way back
  };
  return spoke() ? halfASecond : all[int(thing->weight)][came];
}

int Hand::quiet() const { return int(World::current().frames - since); }

// ---- keys

void Hand::keyDown(Key key) {
  if (blocked(changingRoom)) return;
  const bool arrow = isArrow(key);
  if (arrow) pause = firstPause, refused = 0;
  if (!taken(key) && (arrow || holding == Key::count)) {
    if (arrow) go(key);
    if (key == Key::Enter || key == Key::Space) take(key);
    if (key == Key::Tab) takeNext();
    if (key == Key::Escape) goBack();
  }
  since = World::current().frames;
}

void Hand::keyUp(Key key) {
  since = World::current().frames;
  if (key != holding) return;
  holding = Key::count;
  const bool carried = std::exchange(carrying, false);
  if (moved != World::current().frames) x = input().x, y = input().y;
  inUse = true;  // also after something else took the pointer along
  point(InputEvent::release, x, y);
  if (carried && pressed && pressed->onScreen && pressed->weight == Weight::light && open(*pressed))
    rest(*pressed);  // for the next of its kind
}

// Behind another window, nobody hears a key go up. What it has only just pressed is let go as well.
void Hand::putDown() {
  if (holding == Key::count || input().down(holding)) return;
  holding = Key::count, carrying = false;
  input().letGo();
}

void Hand::take(Key key) {
  const bool shown = resting();
  if (!shown && !stays()) settle();
  inUse = true;
  if (thing && !(shown && awake())) {  // nobody presses what they have not seen it rest on
    refused += shown;
    return;
  }
  if (!thing) x = input().x, y = input().y;  // the title and the results wait for a tap anywhere
  if (came == afterTalk) came = byItself;    // that is over
  pressed = thing;
  if (thing && isChoice(*thing)) memory().chosen = thing;
  holding = key;
  point(InputEvent::press, x, y);
}

// Most are soon awake again; only who insists has to hear of it.
std::string_view Hand::help() {
  constexpr int insists = 3;
  if (!resting() || awake() || refused < (grave(*thing) ? 1 : insists)) return "";
  if (!grave(*thing)) return "moment"_hint;
  if (thing->weight == Weight::wayBack) return arrowsLookFurther() ? "nobody"_hint : "escape"_hint;
  return arrowsLookFurther() ? "tab"_hint : "arrow"_hint;
}

void Hand::goBack() {
  if (came == afterTalk) came = byItself;  // whoever leaves is done with that
  for (Control& control : all<Control>()) {
    if (control.weight != Weight::wayBack || !control.reachable()) continue;
    holding = Key::Escape;
    return point(InputEvent::press, middleX(seen(control)), middleY(seen(control)));
  }
}

// ---- from thing to thing

// What is carried is let go over something that lives in the room.
bool Hand::open(Instance& one, bool carries) const {
  return one.reachable() && !(carries && one.onScreen) && heightOn(one, carries);
}

// Whoever looks around on a map looks for somebody: while the hand is where it came by itself, neither an arrow nor Tab
// sends it to the gear or the way back.
bool Hand::seeks(const Instance& one) const { return came == sent || !grave(one) || !arrowsLookFurther(); }

bool Hand::resting() const { return inUse && thing && open(*thing); }

// Whoever has just spoken can be spoken to again in a moment.
bool Hand::spoke() {
  return came == afterTalk && thing && thing->weight == Weight::met && thing.get() == memory().chosen.get();
}

// Until the player has read a toast, the list has moved, or somebody listens again, it stays where it is. So it does
// where the button that it pressed has gone, for whatever lies nearest was not meant.
bool Hand::stays() {
  if (!inUse || !thing) return false;
  auto* button = dynamic_cast<Control*>(thing.get());
  const bool gone = button && button == pressed.get() && !(button->visible && button->ready());
  return gone || blocked(warning) || moved == World::current().frames || (spoke() && quiet() < halfASecond);
}

void Hand::go(Key arrow, bool held) {
  if (holding == Key::Escape) return;
  if (!resting() && !stays()) {
    settle();
    inUse = true;  // not before, or it would rest already, and look for no place
    return;
  }
  const bool carries = holding != Key::count;
  Instance* best = nearestBy([&](Instance& one) -> std::optional<double> {
    if (&one == thing.get() || !seeks(one) || !(open(one, carries) || comesIntoView(one, thing.get()))) return {};
    if (held && (listOf(&one) != listOf(thing.get()) || one.weight != thing->weight)) return {};  // it stops there
    const std::optional<double> distance = way(*thing, one, arrow);
    return distance || !carries ? distance : farAway + apart(seen(one), x, y);  // what is carried finds anybody
  });
  if (best) {
    carrying = carries;
    return rest(entrance(*best));
  }
  if (!resting()) return settle();
  rest(*thing, arrowsLookFurther() ? came : sent);
}

// From outside, it comes back into a list where the player has chosen.
Instance& Hand::entrance(Instance& one) {
  const ListShape* list = listOf(&one);
  Instance* chosen = memory().chosen.get();
  return list && list != listOf(thing.get()) && list == listOf(chosen) && open(*chosen) ? *chosen : one;
}

// One thing in view after another, in their turn; a list is one of them. So the hand finds its way where the arrows
// move the view. Where it has come by itself, or somebody has just spoken, they begin anew. Whatever flies is soon
// gone, and comes before all others. The way back is Escape's.
void Hand::takeNext() {
  inUse = true;
  if (resting() && came != sent && thing->calls()) return rest(*thing);  // it has found who comes first
  const ListShape* list = listOf(thing.get());
  Instance *next = nullptr, *first = nullptr;
  bool passed = false;
  for (const int now : {0, 1, 2})
    for (Instance& one : all<Instance>()) {
      if (turn(one) != now || !seeks(one)) continue;
      passed |= &one == thing.get() && came == sent;
      if (&one == thing.get() || (list && listOf(&one) == list)) continue;
      const bool there = (open(one) && !cutOff(one)) || comesIntoView(one, nullptr);
      if (there && one.gravity != 0) return rest(one);
      if (there && !first) first = &one;
      if (there && passed && !next) next = &one;
    }
  if (Instance* one = next ? next : first)
    rest(entrance(*one));
  else if (!resting() && !stays())
    settle();
  else if (seeks(*thing) || help() == "tab"_hint)
    rest(*thing);
  else
    refused++;  // nobody is there, and the line at the top says what else this key does
}

// Looks for a place by itself: among those whose turn comes first, near where it was last, or the first thing.
void Hand::settle() {
  const auto& last = memory().at;
  Instance* best = nearestBy([&](Instance& one) -> std::optional<double> {
    if (!open(one) && !comesIntoView(one, nullptr)) return {};
    const double distance = last ? apart(seen(one), last->first, last->second) : 1 + (one.weight == Weight::button);
    return turn(one) * farAway + (&one == thing.get() ? 0 : distance);
  });
  if (best == thing.get() && resting()) return;  // nobody is worth more
  if (best && best != thing.get() && best->weight == Weight::met) since = World::current().frames;  // who was not meant
  if (best)
    rest(*best, came == sent ? byItself : came);
  else
    thing = {};
}

// What was chosen is chosen again, as it looks. When there is no more of it, its neighbour is next.
void Hand::comeBack() {
  Instance* chosen = memory().chosen.get();
  if (!chosen || chosen->weight != Weight::light) return;
  const Box before = seen(*chosen);
  Instance* best = nearestBy([&](Instance& one) -> std::optional<double> {
    if (one.weight != chosen->weight || listOf(&one) != listOf(chosen)) return {};
    if (!open(one) && !comesIntoView(one, chosen)) return {};
    return apart(seen(one), middleX(before), middleY(before));
  });
  if (best) rest(*best);
  if (best != chosen) return;
  point(InputEvent::press, x, y);
  point(InputEvent::release, x, y);
}

Hand::Memory& Hand::memory() { return window ? *window : known[room().number]; }

void Hand::stayAlsoIn(int nextRoom) { known[nextRoom] = memory(); }

void Hand::rest(Instance& one, Came how) {
  if (&one != thing.get()) refused = 0;
  thing = one;
  came = how;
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
  if (awake() && thing->weight != Weight::wayBack) memory().at = {x, y};
  if (x != input().x || y != input().y) point(InputEvent::move, x, y);
}

void Hand::point(InputEvent::Kind kind, double px, double py) {
  x = px, y = py;
  moved = World::current().frames;
  input().add({.kind = kind, .x = x, .y = y});
}

void Hand::listen() { came = afterTalk, since = World::current().frames, refused = 0; }

// What Space taps away, such as a result, leads on by itself. A list begins anew.
void Hand::roomEnd() {
  for (const Instance* row : {thing.get(), memory().chosen.get()})
    if (const ListShape* list = listOf(row)) memory().at = {list->left, list->top};
  window.reset();
  if (taken(Key::Space)) listen();
}

void Hand::step() {
  if (!inUse) return;
  // What it did in this frame reaches the pointer only in the next.
  if (moved != World::current().frames && (input().x != x || input().y != y)) inUse = false;
  if (!inUse || holding == Key::Escape || blocked(changingRoom)) return;
  if (taken(Key::Enter)) return listen();
  // In a window it begins anew, and goes back to whom it came from when that has closed.
  const bool inWindow = global.CanMoveCam == 0 || blocked(modalPanel);
  if (inWindow && !window) window.emplace(), thing = {};
  if (!inWindow && window) window.reset(), thing = memory().chosen, listen();
  bool walks = false;
  for (const Key arrow : arrowKeys) {
    if (!input().down(arrow)) continue;
    if (taken(arrow)) {  // whoever walks is after those who live there
      walks = true;
      since = World::current().frames;
      if (thing && grave(*thing)) came = byItself;
      continue;
    }
    if (--pause > 0) continue;
    pause = nextPause;
    go(arrow, true);
  }
  if (holding != Key::count && !carrying) return;  // it stays where it pressed, or it would drag
  // Whoever comes into view may be worth more than whom one passes by, or has not chosen.
  const bool passes = walks || (came != sent && thing.get() != memory().chosen.get());
  if (resting() ? passes && thing->weight >= Weight::met : !stays()) settle();
  if (resting()) follow();
}

// It points from below, and on a wide thing from beside its words. What a list shows is framed as well, and the hand
// leaves its neighbours free. While it takes nothing it is pale.
void Hand::draw(Canvas& canvas) {
  const bool rests = resting();
  if ((!rests && !stays()) || taken(Key::Enter)) return;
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
