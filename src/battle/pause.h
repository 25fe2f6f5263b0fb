// Pausing a battle: everything stands still, and one may go on or give up.
#pragma once
#include "screen/controls.h"

class obj_Pause_Button : public Control {
 public:
  bool isPAUSED = false;

  void create() override;
  void step() override;
  bool ready() override;
  void act() override;
  void resume();
  void tell(const Tell& tell) const override { tell("isPAUSED", isPAUSED); }

 private:
  View watched;  // the view of the battle, perhaps zoomed on a special move
};

class obj_Pause_Menu_Button : public Control {
 public:
  enum Entry { goOn = 2, leave = 3 };
  const Entry entry;
  explicit obj_Pause_Menu_Button(Entry entry) : entry(entry) {}
  void create() override;
  void act() override;
  void draw(Canvas& canvas) override;
};
