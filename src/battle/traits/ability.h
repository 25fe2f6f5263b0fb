// The ability of a side's fighter, and the side's lasting battle stats: boosts and drops change these, and every frame
// publishes them to the rules together with the terms of the field.
#pragma once
#include "battle/traits/trait.h"

class obj_Abilities : public Bearer {
 public:
  enum Clock { start };
  using Bearer::Bearer;
  double Battle_Atk = 0, Battle_SpAtk = 0, Battle_Def = 0, Battle_SpDef = 0;
  double SetAtkExtra = 0, comboSpAtkDmg = 0;  // what an ability adds as long as something holds

  void create() override;
  void ring(int) override;
  void step() override;
  void conclude();  // when the fighters have moved
  void take();      // from the values that the controller has reckoned
  void tell(const Tell& tell) const override;

 private:
  void publish();
  const Trait* awake() const;  // none before both sides' values stand
};

// What a species can do; none for some. A fighter that changes its form changes its ability.
const Trait* abilityOf(double species);

void expectAbilities();  // whatever the book tells of does something
