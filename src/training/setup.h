// The training set-up: what the partner can do, what it may train, and what makes the training count for more.
#pragma once
#include "screen/controls.h"

void buildTrainingSetup();

class obj_TrainingStats_HUD : public Instance {
 public:
  void create() override;
  void ring(int alarm) override;
  void step() override;
  void draw(Canvas& canvas) override;
};

class obj_Training_Buttons : public Control {
 public:
  const int MyTraining;
  explicit obj_Training_Buttons(int training) : MyTraining(training) {}

  void create() override;
  void step() override;
  void act() override;
  void tell(const Tell& tell) const override { tell("MyTraining", MyTraining); }

 private:
  bool allowed() const;
  double neededLevel() const;
  bool atMaximum() const;
  void begin();
  double MaxLv = 1;
};

class obj_TrainingBoost : public Instance {
 public:
  const int ID;
  const double BoostAmount;
  obj_TrainingBoost(int item, double boost) : ID(item), BoostAmount(boost) {}

  void create() override;
  void release() override;
  bool reachable() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override;
};

// Shows the chosen booster; a tap lets go of it.
class obj_TrainingBoost_indicator : public Instance {
 public:
  int ID = 0;

  void create() override;
  void release() override;
  bool reachable() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override { tell("ID", ID); }
};

// The coach of the city's gym, who takes money for it and keeps his word.
class GymOffer : public Instance {
 public:
  void create() override;
  void draw(Canvas& canvas) override;
};
