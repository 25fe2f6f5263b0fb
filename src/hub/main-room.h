// What hangs on the main room's screen: the header, the stats panel, and the buttons that lead away.
#pragma once
#include "record/state.h"
#include "screen/controls.h"

class obj_MainHUD : public Instance {
 public:
  double charged = 0;  // friendship that the droppings cost when the player came in

  void create() override;
  void ring(int alarm) override;
  void step() override;
  void draw(Canvas& canvas) override;

 private:
  void levelUp();
};

// The partner's stats, on a panel that slides down from the top right.
class obj_Zuvo_Info : public Control {
 public:
  void create() override;
  void step() override;
  bool ready() override;
  void act() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override { tell("YY", YY); }

 private:
  double YY = 0;  // how far it is down, 0 to 207
};

// Leads out of the room. A partner that still chews or sulks is not cut short: the button stays down until it is done,
// unless the player thinks of something else.
class WayOut : public Control {
 public:
  void pressAnywhere() override { alarm[0] = -1; }
  void act() override;
  void step() override;
  bool down() const override { return ImClicked || alarm.running(0); }

 protected:
  virtual void leave() = 0;
};

struct MainButtonRow;

// One of the six pictures along the bottom.
class obj_MainButtons : public WayOut {
 public:
  explicit obj_MainButtons(const MainButtonRow& row) : row(row) {}
  void create() override;
  bool ready() override;
  void draw(Canvas& canvas) override;

 private:
  void leave() override;
  const MainButtonRow& row;
};

// The zoom buttons and the manual save, at the right edge.
class obj_Side_Buttons : public Control {
 public:
  enum Face { closeUp, wholeRoom, saveNow };
  const Face face;
  explicit obj_Side_Buttons(Face face) : face(face) {}
  void create() override;
  void step() override;
  void release() override;
  void act() override;
  void draw(Canvas& canvas) override;
};

// Asks whether to end the program; so does Escape.
class obj_CloseGame_Button : public WayOut {
 public:
  void create() override;
  void pointerEnter() override { image_index = 1; }
  void pointerLeave() override;
  void keyUp(Key key) override;
  bool uses(Key key) override { return key == Key::Escape; }
  bool ready() override;

 private:
  void leave() override;
};

void placeMainButtons();
