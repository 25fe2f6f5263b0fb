// The bag: everything the player owns, in an order of one's own. What is chosen can be sold.
#pragma once
#include "items/shop.h"

void buildBag();

// The scales: on one side what is sold, on the other what it brings.
class obj_item_Inv_info : public Counter {
 public:
  using Counter::Counter;
  void draw(Canvas& canvas) override;
  std::string_view hint() const override;
};

class obj_Slot : public ListItem {
 public:
  const int slot;  // its cell of the inventory
  explicit obj_Slot(int slot);
  bool offered() const override;
  bool ready() override { return inView(); }  // even an empty pocket answers a finger by growing dark
  void press() override;
  void act() override {}
  void drawItem(Canvas& canvas) override;
  void tell(const Tell& tell) const override;

 private:
  int shown() const;
};

// While the player sorts, a tap takes a thing out of its pocket and the next one puts it down. It keeps its old cell
// until then, so that nothing is ever lost.
class obj_mouse_item : public Instance {
 public:
  int from = -1;  // that cell; -1: the hand is empty
  void create() override;
  void put(int slot);
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override;
};

class obj_Rearange_Inventory : public Control {
 public:
  void create() override;
  void act() override;
  void draw(Canvas& canvas) override;
};
