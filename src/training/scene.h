// Above the bar, the partner acts out every attempt: it rams the dummy, or tumbles past it.
#pragma once
#include "engine/world.h"

void placeScene();
void actOut(int grade);

// The hall: its lights rush down behind the partner.
class TrainingHall : public Instance {
 public:
  void create() override;
  void draw(Canvas& canvas) override;
};

class obj_Zuvo_in_Training : public Instance {
 public:
  enum Action { home, dashing, tumbling, resting };
  Action acao = home;

  void create() override;
  void step() override;
  void ring(int) override;
  void contacts() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override { tell("acao", acao); }

 private:
  bool CanJump = false;
  double turned = 0;  // of its picture only: it comes down on its feet
};

class obj_ATK_Train_prop : public Instance {
 public:
  void create() override;
  void contacts() override;
  void animationEnd() override { image_index = image_speed = 0; }
};

class obj_Training_AtkFX : public Instance {
 public:
  void create() override;
  void animationEnd() override { destroy(); }
};

// Cheers in the city's gym, louder for some attempts than for others.
class obj_Bulk_Gym_Coach : public Instance {
 public:
  enum Pose { idle, exercising, losing, winning, showingOff };  // and two more of the last
  int acao = idle;

  void create() override;
  void step() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override { tell("acao", acao); }
};
