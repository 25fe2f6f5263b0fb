// What a creature leaves on a map: itself, as data. A tap stores it.
#pragma once
#include "engine/world.h"

class obj_Data_Drop_Map : public Instance {
 public:
  const double ini;
  const int iniLv;
  obj_Data_Drop_Map(double ini, int iniLv) : ini(ini), iniLv(iniLv) {}
  void create() override;
  void step() override;
  void press() override;
  void release() override;
  void draw(Canvas& canvas) override;
  bool reachable() override;
  void tell(const Tell& tell) const override;
};
