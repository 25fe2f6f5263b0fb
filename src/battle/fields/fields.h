// Fields: a fight may come to lie in water, in flames, in a swamp. A field strengthens one kind of monster and weakens
// another, or heals, or wears them down, until another takes its place.
//
//   if (inForce(Terrain::cold)) ...
//   summon(Terrain::aquatic);
#pragma once
#include "battle/side.h"

enum class Terrain {
  none,
  aquatic,
  scorched,
  cold,
  natural,
  stony,
  bestial,
  greenhouse,
  hive,
  darkness,
  stormy,
  sacred,
  arid,
  industrial,
  swampy
};
inline bool inForce(Terrain field) { return global.Terrain == int(field); }

// Takes the place of what was in force; none clears the arena. It shows and counts from the next frame on.
inline void summon(Terrain field) { global.Terrain = int(field); }
// Clears it with a rain of data along the ground. False when there was nothing to clear.
bool breakField();

// Keeps the field of a battle. There is one from the first frame to the last.
class obj_Terrain : public Instance {
 public:
  void create() override;
  void step() override;
  void tell(const Tell& tell) const override { tell("Terrain", global.Terrain); }

 private:
  void grant(int code);
  struct Reference {
    double atk, spatk, def, spdef;
  };
  Reference reference[2] = {};  // both sides' natural stats as the battle began
  double shown = 0;             // the field that stands there
};

// Whatever a field brings along, it takes away with it.
class FieldThing : public Instance {};

// Leaves grow over wounds. An ability may double what a side gets.
class Greenhouse : public FieldThing {
 public:
  double HealAmount[2] = {1, 1};
  void create() override;
  void ring(int) override;
};

// Sand in every joint, but for those who are made for it.
class obj_Sandstorm : public FieldThing {
 public:
  bool Dmg[2] = {true, true};
  void create() override;
  void ring(int) override;
  void step() override;
  void draw(Canvas& canvas) override;
};

// Mud over the whole floor: who wades through it goes at half its pace.
class obj_Swampy_Slow_FX : public FieldThing {
 public:
  void create() override { visible = false; }
  void step() override;
};

// Unrolls the picture of a field, with all that moves in it.
void showField(Terrain field);
