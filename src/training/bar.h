// The game of the training: an arrow runs to and fro on a bar, and the player stops it on the green.
#pragma once
#include "screen/countdown.h"

void buildTrainingRoom();

// The title and the grades so far.
class obj_Training_Main_HUD : public Instance {
 public:
  int Tentativa = 0;  // attempts graded
  void create() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override { tell("Tentativa", Tentativa); }
};

class obj_Training_Countdown : public Countdown {
 public:
  void create() override;
  void step() override;
};

// A coloured part of the bar: the green middle, and the two sides that still count.
class TrainingZone : public Instance {
 public:
  enum Part { middle, left, right };
  const Part part;
  explicit TrainingZone(Part part) : part(part) {}
  void create() override;
  void tell(const Tell& tell) const override { tell("part", part); }
};

class obj_TrainingBar_Full : public Instance {
 public:
  void create() override;
  void step() override;
  void ring(int) override;
  bool uses(Key) override;

 private:
  void layZones();
  bool HaveArrow = false;
};

class obj_TrainingArrow : public Instance {
 public:
  bool Correndo = true;       // it runs
  int CheckTrainingStep = 0;  // 1 stopped, 2 graded

  void create() override;
  void step() override;
  void contacts() override;
  void ring(int) override;
  void pressAnywhere() override { stop(); }
  void keyDown(Key key) override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override;

 private:
  void stop();
  int grade() const;
  double pace = 20;
  bool keyPressed = false;
};
