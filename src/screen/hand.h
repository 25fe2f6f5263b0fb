// Playing by keys alone: a hand that the arrows send from thing to thing. Enter presses what it rests on and holds it
// until the key is let go, Tab goes through all there is, Escape taps the way back. All of this happens by ordinary
// pointer events, so whatever can be tapped or dragged answers it as it answers a finger.
//
// It lives through all rooms, and rests while a key means something to anybody else. How soon it presses what it rests
// on follows from two questions: what kind of thing is it, and how did the hand get there? See patience().
#pragma once
#include <map>
#include <optional>

#include "engine/world.h"

class Hand : public Instance {
 public:
  enum Came { sent, byItself, afterTalk };  // sent by an arrow or Tab; after a talk or a result it came by itself, too

  void create() override;
  void keyDown(Key key) override;
  void keyUp(Key key) override;
  void putDown() override;
  void roomEnd() override;
  void step() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override;
  bool used() const { return inUse; }
  std::string_view help();  // a word for what helps, after a key has pressed something in vain
  void rest(Instance& one, Came how = sent);
  void comeBack();
  void stayAlsoIn(int nextRoom);  // whoever turns pages goes on turning them

 private:
  // What it knows of a room, and of a window that is open over it.
  struct Memory {
    std::optional<std::pair<double, double>> at;  // where it was last
    Ref<Instance> chosen;                         // the row, the person or the thing that the player chose there last
  };
  Memory& memory();

  void go(Key arrow, bool held = false);
  void take(Key key);
  void goBack();
  void takeNext();
  Instance& entrance(Instance& one);
  void settle();
  void listen();
  void follow();
  void point(InputEvent::Kind kind, double px, double py);
  int patience();
  int quiet() const;
  bool open(Instance& one, bool carries) const;
  bool open(Instance& one) const { return open(one, carrying); }
  bool seeks(const Instance& one) const;
  bool resting() const;
  bool awake() { return quiet() >= patience(); }
  bool spoke();
  bool stays();

  bool inUse = false;        // from the first key until the pointer moves by itself
  Ref<Instance> thing;       // what it rests on
  Came came = byItself;      // there
  std::uint64_t since = 0;   // the frame of the last key, or of the last word
  int refused = 0;           // so many times a key pressed that in vain
  Ref<Instance> pressed;     // what it pressed last
  Key holding = Key::count;  // the key that keeps the pointer pressed
  bool carrying = false;     // it has left the place where it pressed
  int pause = 0;             // frames until a held arrow counts again
  std::uint64_t moved = 0;   // the frame in which it last chose or moved
  std::map<int, Memory> known;
  std::optional<Memory> window;
};
Hand* handInUse();     // nullptr while the player points
void handComesBack();  // after a deal, or "Use", to what was chosen for that

// Where something may be put down anywhere, the pointer goes so many pixels a frame while arrows are held.
void carryByArrows(double pace);
