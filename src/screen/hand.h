// Playing by keys alone: a hand that the arrows send from thing to thing. Enter presses what it rests on and holds it
// until the key is let go, Tab goes through all there is, Escape taps the way back. All of this happens by ordinary
// pointer events, so whatever can be tapped or dragged answers it as it answers a finger.
//
// It lives through all rooms, and rests while a key means something to anybody else. Where it comes by itself, it presses
// nothing that a player may regret.
#pragma once
#include <map>
#include <optional>

#include "engine/world.h"

class Hand : public Instance {
 public:
  void create() override;
  void keyDown(Key key) override;
  void keyUp(Key key) override;
  void roomEnd() override;
  void step() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override;
  bool used() const { return inUse; }
  void rest(Instance& one, bool byPlayer = true);
  void sleep() { asleep = true; }
  void stayAlsoIn(int nextRoom);  // whoever turns pages goes on turning them

 private:
  void go(Key arrow, bool held = false);
  void take(Key key);
  void goBack();
  void takeNext();
  void settle();
  void follow();
  void point(InputEvent::Kind kind, double px, double py);
  bool open(Instance& one) const;
  bool resting() const;
  bool awake() const;
  bool waiting() const;
  bool stranded() const;
  double way(const Instance& one, Key arrow) const;

  bool inUse = false;                              // from the first key until the pointer moves by itself
  Ref<Instance> thing;                             // what it rests on
  bool sent = false;                               // there by the player, not by itself
  Ref<Instance> pressed, chosen;                   // what it pressed last, in all and in a list
  Key holding = Key::count;                        // the key that keeps the pointer pressed
  bool carrying = false;                           // it has left the place where it pressed
  bool asleep = false;                             // it takes nothing until an arrow or Tab wakes it
  int pause = 0;                                   // frames until a held arrow counts again
  int quiet = 0;                                   // frames until it presses again
  std::uint64_t moved = 0;                         // the frame in which it last chose or moved
  std::map<int, std::pair<double, double>> known;  // where it was last in each room
  std::optional<std::pair<double, double>> onMap;  // and before a window was opened over the map
};
