// What the player made of the main room: its floor, two layers of scenery, up to twelve things that stand in it, and
// the little field of meat that one of them is.
#pragma once
#include "engine/world.h"
#include "record/state.h"

void placeLayers();     // the chosen floor, and the scenery before the backdrop
void placeFurniture();  // as the player has arranged it

struct Decoration {
  int item = 0;
  std::string_view picture;
  int icon = 0;
};
const std::vector<Decoration>& decorations();

class obj_Decoration : public Instance {
 public:
  const int iAm;   // its place among the twelve
  const int MyID;  // the item
  bool drag = false;
  obj_Decoration(int place, int item) : iAm(place), MyID(item) {}

  void create() override;
  void press() override;
  void putDown() override;
  void ring(int clock) override;
  void keyDown(Key key) override;
  void step() override;
  void draw(Canvas& canvas) override;
  bool reachable() override;
  bool uses(Key key) override;
  void tell(const Tell& tell) const override;

 private:
  enum Clock { pickUp, forgetTap };
  bool misplaced() const;
  void putAway();
  bool tapped = false;
};
