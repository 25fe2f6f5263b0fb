// What gives a monster a character of its own in a fight: its ability, the thing that it holds, the leaders behind it.
// Each is a row with its number and one or two small functions, written for either side in the words of words.h:
//
//   // Darkness Buster: sees its chance at once against Pitch Black.
//   {.number = 7, .start = [](Own own, Foe foe) {
//      if (foe.monster().ElemAttribute == Element::pitchBlack) boost(own, atk | spatk, 0.08), show(own, attacksUp);
//    }},
//   // Burning Spirit: once, when it is about to lose.
//   {.number = 1, .always = [](Own own, Foe) {
//      if (begun() && pinch(own, 0.3) && once(own)) boost(own, spatk, 0.05), show(own, spAtkUp);
//    }},
//
// Nobody is told of a blow: whoever was hit staggers and its `WasHit` is set, a critical hit sets the striker's `Crit`,
// and a trait finds that in its next frame. Once the end of the battle has begun, traits rest.
#pragma once
#include <span>

#include "battle/side.h"

// Who bears a trait: the ability of a side, its held thing, a leader. What a trait has to remember stands here.
class Bearer : public SideObject {
 public:
  using SideObject::SideObject;
  bool CanActivate = true;     // may it still act? The end of the battle says no, and whoever acts only once
  bool SecCanActivate = true;  // for once(), latched() and rows of their own
  double Cont = 0, Timer = 0;  // counters
  bool CanCureStats = true;    // a challenge may insist on a condition
  void tell(const Tell& tell) const override;

 protected:
  void begin(const struct Trait* trait);
  void act(const struct Trait* trait);  // every frame
};

// Its own side, which also knows what bears the trait: own.it.Cont.
struct Own : BattleSide {
  Bearer& it;
};
using Foe = BattleSide;

struct Trait {
  using Deed = void (*)(Own own, Foe foe);
  int number;
  Deed start = nullptr;   // ten frames into the battle, and again ten frames after a change of form
  Deed always = nullptr;  // in every frame, from the moment when both sides' values stand
  Deed last = nullptr;    // the same, once the fighters have moved, before what they have begun can land
};
