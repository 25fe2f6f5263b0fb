// Lists that scroll: challenge cards in a column, medals in a grid, evolution cards side by side. A bar moves the list,
// by its knob, by the wheel, or after a finger that drags the things; they keep no place of their own.
#pragma once
#include "screen/controls.h"

struct ListShape {
  double left = 0, top = 0;  // where the first thing stands
  double across = 0;         // from thing to thing in a row
  Box thing{};               // the part of each that can be pressed; empty: its picture
  int perRow = 1;            // things beside each other; in a sideways list, above each other
  int rowsInView = 4;        // more rows than these make the list scroll
  double pitch = 50;         // from row to row
  bool sideways = false;     // it scrolls to the right instead of down
  Box window;                // nothing of it is drawn outside this part of the screen
  double from = 0, to = 0;   // a thing can be pressed while its place along the list lies strictly between
  double barLength = 150;    // the way of the knob
  double notch = 20;         // of that way, for one notch of the wheel

  // The place of thing n, counted from 0.
  double x(int n) const { return left + (sideways ? n / perRow * pitch : n % perRow * across); }
  double y(int n) const { return top + (sideways ? n % perRow * across : n / perRow * pitch); }
};

// One thing of a list. Its maker places it as if the list were not scrolled:
//   for (int n = 0; n < 60; n++) spawn<Cell>(cells.x(n), cells.y(n), n);
// Only those in view are drawn and can be pressed; hundreds cost next to nothing.
class ListItem : public Control {
 public:
  const ListShape& list;
  explicit ListItem(const ListShape& list);

  virtual bool offered() const { return true; }  // false for what is locked, sold or empty: the hand passes it by
  bool inView() const;
  bool ready() override { return inView() && offered(); }
  bool reachable() override { return offered() && Control::reachable(); }
  void press() override;
  void draw(Canvas& canvas) final;
  virtual void drawItem(Canvas& canvas) = 0;
  void scroll(double way);

 private:
  double start = 0;
  bool placed = false;
};

class ScrollBar : public Instance {
 public:
  unsigned blockedBy = guideThere;
  bool follows = true;  // after a finger; not where it drags things out of the list

  // Whoever asks for the bar by name knows it by that of its screen. Where it is told to, it keeps its place from visit
  // to visit.
  ScrollBar(const ListShape& list, std::string_view name, double* kept = nullptr)
      : list(list), knob(kept ? *kept : beginning) {
    called = name;
  }

  void create() override;
  void press() override { dragged = !blocked(blockedBy); }
  void pressAnywhere() override;
  void putDown() override { dragged = pulled = false; }
  void wheel(int steps) override { turned += blocked(blockedBy) ? 0 : steps; }
  void step() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override;
  bool held() const { return dragged; }
  void reveal(const ListItem& item);  // moves the list until the whole of it is in view

 private:
  double hiddenRows() const;
  void follow(double hidden);
  const ListShape& list;
  Box grip;
  double beginning = 0;
  double& knob;                          // how far it is from the beginning
  int turned = 0;                        // notches of the wheel since the last step
  bool dragged = false, pulled = false;  // by the knob, by the things
  double finger = 0;                     // where it was along the list
};
