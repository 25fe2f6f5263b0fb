// Caring by hand: a thing is dragged out of the tray and let go over the pet.
#pragma once
#include "screen/controls.h"

class obj_Food : public Instance {
 public:
  const int ID;
  explicit obj_Food(int item) : ID(item) {}

  void create() override;
  void step() override;
  void ring(int) override;
  void putDown() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override { tell("ID", ID); }

 private:
  void offer();
  void bandage();
  void medicine();
  void syrup();
  void feed();
};

// The tray that slides in from the left, and its 22 slots.
class obj_FoodBar : public Control {
 public:
  bool Aberto = false;  // open, or opening
  double XX = 0;        // how far it stands out, 0 to 335

  void create() override;
  void step() override;
  void act() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override;
};

class obj_FoodSlot : public Instance {
 public:
  const int ID;
  obj_FoodSlot(int item, double fromEdge, int frame) : ID(item), fromEdge(fromEdge), frame(frame) {}

  void create() override;
  void step() override;
  void press() override;
  void pointerLeave() override { pressed = false; }
  void release() override;
  void putDown() override { Selected = false; }
  bool reachable() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override { tell("ID", ID); }

 private:
  const double fromEdge;
  const int frame;
  bool Selected = false, pressed = false;
};

void placeTray();
bool foodInTray();
