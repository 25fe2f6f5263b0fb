// Food on the ground. Whoever lives near creeps up to it, munches, and may be won; the wrong dish offends.
#pragma once
#include "world/wild/piece.h"

struct Dish;

class obj_Hunt_Food : public HuntPiece {
 public:
  double food = 100;  // one unit is one bite, and everybody takes one a frame

  explicit obj_Hunt_Food(const Dish& dish);
  void create() override;
  void step() override;
  void contacts() override;
  void tell(const Tell& tell) const override;

 protected:
  void placed() override;

 private:
  const Dish& dish;
};
