#include "battle/traits/trait.h"

#include "battle/finish.h"

void Bearer::begin(const Trait* trait) {
  const BattleSide own(owner), foe = own.foe();
  if (trait && trait->start && own.fighter() && foe.fighter()) trait->start({own, *this}, foe);
}

void Bearer::act(const Trait* trait) {
  const BattleSide own(owner), foe = own.foe();
  if (battleOver()) CanActivate = false;
  if (CanActivate && trait && trait->always && own.fighter() && foe.fighter()) trait->always({own, *this}, foe);
}

void Bearer::tell(const Tell& tell) const {
  tell("IsPlayer", owner == 0);
  tell("CanActivate", CanActivate);
  tell("SecCanActivate", SecCanActivate);
  tell("Cont", Cont);
  tell("Timer", Timer);
  tell("CanCureStats", CanCureStats);
}
