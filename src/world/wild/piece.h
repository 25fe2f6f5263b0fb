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
  void releaseAnywhere() override;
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

// The player takes one from the belt.
void carryBait(int item);
void carryIncense(int item);
void carryLure(int item);
struct Source;
void tellWhatBites(int item, std::vector<Source>& found);  // on a lure
void carryCard(int item);
void carryTrap(int item);  // or a mine
bool isBait(int item);
bool isTrap(int item);
void carrySentinel(int item);
void carryBomb(int item);
void carryBooster(int item);
