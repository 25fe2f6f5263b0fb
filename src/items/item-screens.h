// Where the partner gets things: power-ups in the laboratory, special food in the kitchen, equipment in the armoury.
// What one owns stands on the shelves, what one lacks is a shadow there; a card tells what the chosen thing does.
#pragma once
#include "screen/controls.h"
#include "screen/list.h"

void buildItemScreen(int room);
void expectThings();  // refuses to begin with a thing that nobody could see or use

// The partner with its stats and what it holds. In the armoury a tap takes that off.
class obj_PowerUp_HUD : public Control {
 public:
  void create() override;
  void step() override;
  bool ready() override;
  void act() override;
  void draw(Canvas& canvas) override;
};

// What is chosen, and what it does. It answers to obj_PowerUp_Item_Info_HUD or obj_Equipments_Info_HUD.
class ItemCard : public Instance {
 public:
  int ID = 0;  // of the chosen thing; 0: nothing is
  void create() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override;

 private:
  bool suits() const;  // may the partner have it now?
};

class obj_PowerUp_Item : public ListItem {
 public:
  const int ID;
  explicit obj_PowerUp_Item(int item);
  bool offered() const override;
  void press() override;
  void act() override;
  void drawItem(Canvas& canvas) override;
  void tell(const Tell& tell) const override { tell("ID", ID); }
};

// Gives or feeds the chosen thing. It is only there while something is chosen.
class obj_EquipButton : public Control {
 public:
  void create() override;
  bool ready() override;
  void act() override;
  void draw(Canvas& canvas) override;
};
