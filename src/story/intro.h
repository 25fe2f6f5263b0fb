// Where a new game begins: a signal blinks in the dark, the guide answers it, and the player takes the first egg.
#pragma once
#include "screen/controls.h"

void buildIntroRoom();

class obj_Intro_Connect : public Instance {
 public:
  void create() override;
  void ring(int) override;
  void tell(const Tell& tell) const override { tell("cont", cont); }

 private:
  int cont = 0;  // blinks so far
};

// Ten eggs to choose from. The guide describes the one that is tapped, then a question settles it.
class obj_ChooseEgg_HUD : public Instance {
 public:
  double chosenEGG = -1;
  std::string EggName;

  void create() override;
  void step() override;
  void destroyed() override;
  void tell(const Tell& tell) const override { tell("chosenEGG", chosenEGG); }
};

class obj_ChooseEgg : public Control {
 public:
  const int ID;
  explicit obj_ChooseEgg(int id) : ID(id) {}
  void create() override;
  void act() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override { tell("ID", ID); }
};

// The egg that the player will carry home.
class obj_Chosen_Egg : public Instance {
 public:
  void create() override;
  void step() override;
};

void takeChosenEgg();
