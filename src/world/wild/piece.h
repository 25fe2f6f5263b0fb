// A thing from the hunter's belt. It hangs at the pointer, red where it should not lie; let go, it is taken back in
// silence or lies on the map, and sooner or later does what it is made for. Escape takes it back as well.
#pragma once
#include "engine/world.h"

class HuntPiece : public Instance {
 public:
  const int item;
  bool drag = true;    // still carried
  bool IsSet = false;  // lies ready

  // Over those buttons of the belt nobody can mean to put it down.
  HuntPiece(int item, std::initializer_list<int> buttons) : item(item), buttons(buttons) {}
  void create() override;
  void step() override;
  bool uses(Key key) override { return drag && key == Key::Escape; }
  void keyDown(Key key) override;
  void putDown() override;
  void destroyed() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override;

 protected:
  virtual bool forbidden() const;                 // it may not lie here
  virtual bool crowded() const { return false; }  // it may, but had better not
  virtual void placed() {}
  virtual void live() {}  // every frame, once it lies there
  void ready(double height);

  template <class T>
  bool over() const {
    for (const T& other : all<T>())
      if (&other != this && overlap(bounds(), other.bounds())) return true;
    return false;
  }

 private:
  const std::vector<int> buttons;
};

// Every kind has a table of its items. The player takes one of them from the belt like this; empty for any other item.
using Use = std::function<void()>;
template <class Piece, class Row, std::size_t size>
Use carrying(const Row (&rows)[size], int item) {
  const Row* row = std::ranges::find(rows, item, &Row::item);
  return row == std::end(rows) ? Use() : [row] { spawn<Piece>(0, 0, *row); };
}
Use baitFor(int item), incenseFor(int item), lureFor(int item), cardFor(int item);
Use trapFor(int item), sentinelFor(int item), bombFor(int item), boosterFor(int item);

void expectDishes();  // refuses to begin with bait that has no picture
struct Source;
void tellWhatBites(int item, std::vector<Source>& found);        // on a lure
void tellWhatGuestsLeave(int item, std::vector<Source>& found);  // those whom monster cards call
