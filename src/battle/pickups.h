// What flies about in a battle and is worth having: orbs that fill the special gauge or heal, and what the opponent
// drops.
#pragma once
#include "battle/side.h"

// Thrown up, it falls, bounces and comes to rest.
class Thrown : public SideObject {
 public:
  using SideObject::SideObject;
  void contacts() override;

 protected:
  void fly();   // out of the hit, towards its side's fighter
  void fall();  // every frame
};

// Fills its side's gauge by itself a moment after it appeared.
class SpecialOrb : public Thrown {
 public:
  using Thrown::Thrown;
  void create() override;
  void step() override;
  void ring(int alarm) override;

 private:
  int size = 0;  // small, medium, large
};

// Heals whoever takes it: the player by touch, the opponent by luck.
class HealOrb : public Thrown {
 public:
  using Thrown::Thrown;
  void create() override;
  void step() override;
  void ring(int alarm) override;
  void hold() override;

 private:
  void drink();
  bool grabbable = false;
};

// What the opponent leaves: it flies to the player and lies there until it is picked up.
class Loot : public Thrown {
 public:
  Loot() : Thrown(0) {}
  void outside() override;
  bool reachable() override { return true; }
};

class obj_Item_Drop : public Loot {
 public:
  int item = 0;
  void create() override;
  void step() override;
  void release() override;
  void tell(const Tell& tell) const override { tell("item", item); }
};

// The opponent itself, as data: a new monster for the storage.
class obj_Data_Drop : public Loot {
 public:
  void create() override;
  void step() override;
  void release() override;
  void draw(Canvas& canvas) override;
};

// Where the opponent's drops come from.
struct Point {
  double x, y;
};
Point dropPoint();
void dropItem(int item);                     // counted, at the drop point
std::vector<int> knockedOut(double family);  // what blows may knock out of one of a family: one of these
