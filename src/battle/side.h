// A battle has two sides of one kind. Every rule is written once, against `own` and `foe`:
//
//   if (own->Special >= 100 && !foe.exists<UltatkMASK>()) ...
//   land({foe, Blow::hit, damage});
#pragma once
#include "engine/world.h"
#include "record/state.h"

// Whatever belongs to one side: its fighter, attacks, companion, conditions.
class SideObject : public Instance {
 public:
  explicit SideObject(int owner) : owner(owner) {}
  const int owner;  // 0 the player, 1 the opponent
};

class Fighter;

class BattleSide {
 public:
  explicit BattleSide(int number) : number(number) {}
  const int number;

  Side* operator->() const { return &global.side[number]; }  // the running battle values
  Monster& monster() const { return number == 0 ? active() : global.opponent; }
  BattleSide foe() const { return BattleSide(1 - number); }
  bool player() const { return number == 0; }
  Fighter* fighter() const;

  // This side's objects of a kind, oldest first; the first of them; whether there is one; how near the nearest is.
  template <class T>
  std::vector<T*> all() const {
    std::vector<T*> found;
    for (T& one : ::all<T>())
      if (one.owner == number) found.push_back(&one);
    return found;
  }
  template <class T>
  T* first() const {
    for (T& one : ::all<T>())
      if (one.owner == number) return &one;
    return nullptr;
  }
  template <class T>
  bool exists() const {
    return first<T>() != nullptr;
  }
  template <class T>
  double gap(const Instance& from) const {
    double least = farAway;
    for (const T& one : ::all<T>())
      if (one.owner == number) least = std::min(least, ::gap(&from, &one));
    return least;
  }
};

inline const BattleSide playerSide{0}, opponentSide{1};
inline bool specialRuns() { return playerSide->ActivateSpecial == 1 || opponentSide->ActivateSpecial == 1; }
