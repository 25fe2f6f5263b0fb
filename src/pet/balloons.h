// The balloon over the pet's head: what it needs, or how it takes what was just done. There is never more than one.
#pragma once
#include "engine/world.h"

class obj_Balloon_MASTER : public Instance {
 public:
  const int number;  // 1 hungry .. 14 still sick
  explicit obj_Balloon_MASTER(int number) : number(number) {}

  void create() override;
  void step() override;
  void ring(int) override { destroy(); }
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override { tell("number", number); }

 private:
  void follow();
  void call();
  double CallTimer = 300;  // frames without the player's attention until it calls again
};

enum Balloon {
  hungry = 1,
  sick,
  hurt,
  mustGo,
  droppingsAround,
  refuses,
  happy,
  careFailed,
  song,
  curse,
  scolding,
  bored,
  wantsThat,
  stillSick
};

void removeBalloons();
// Replaces whatever balloon is shown.
void showBalloon(Balloon balloon);

// Stars around the head of a pet that has no strength left.
class obj_KOd : public Instance {
 public:
  void create() override;
  void step() override;
};

// The heart of a pleased pet and the scribble of a cross one: they rise, grow and fade.
class Mood : public Instance {
 public:
  explicit Mood(bool good) : good(good) {}
  void create() override;
  void step() override;

 private:
  const bool good;
};
