// Whoever stands in a place and listens: quest givers, residents, shopkeepers, guardians, workers. They differ in how
// one gets to talk to them, in the balloon over their heads, and in what a tap opens.
#pragma once
#include "screen/dialogue.h"
#include "talk/talk.h"

// How a tap reaches somebody. A drag never does: it moves the map.
struct Manner {
  bool pressed = true;   // it begins with a press on them; of the others only the release is asked
  int lapses = 10;       // frames after which that press is forgotten; 0 never
  bool pauses = true;    // deaf in the frame in which the last word closes, and in four more
  double ripples = 0.4;  // how wide the water moves around them
};
namespace manner {
constexpr Manner resident{.ripples = 0.25};
constexpr Manner shopkeeper{.pauses = false};
constexpr Manner station{.lapses = 0, .pauses = false};
constexpr Manner giver{.pressed = false};
constexpr Manner passerby{.pressed = false, .pauses = false};
}  // namespace manner

struct Opponent {
  double species = 0;
  int level = 1;
  double reward = 1;    // times the usual experience and money
  int tune = 0;         // 0: one of those for such fights
  int opensMap = -1;    // a guardian's fight: what a win opens
  double inflicts = 0;  // a condition that its attacks bring
  double health = 1;    // the share of its own that the partner begins with
};

class Character : public Talker {
 public:
  enum Balloon { silent = -1, news = 0, talks = 2 };

  const double ID;
  const Manner manner;
  double look = 0;                 // its species; 583.2 is the second look of 583
  std::string_view rest = "idle";  // its pose while the text tells nothing else
  bool HasShadow = true;
  double above = 0;  // the ground, in pixels: so far below it lies its shadow

  Character(double id, const Manner& manner) : ID(id), manner(manner) { weight = Weight::met; }

  virtual std::string_view name() const;  // as it stands over its words
  virtual void talk() = 0;                // it was tapped, and nothing stands in the way
  virtual Balloon balloon() const { return silent; }
  virtual void live() {}  // in every frame

  void change(double into);  // into another look of its own

  // What it does as soon as nobody speaks any more. Later wishes take the place of earlier ones.
  using Wish = std::function<void(Character&)>;
  void afterwards(Wish does) { next = std::move(does); }
  bool hasMoreToCome() const override { return next != nullptr; }
  void fight(const Opponent& opponent);
  virtual void leave();  // for good

  void vanish();                       // in a flash
  void hand(int item, int count = 1);  // gives the player something

  void create() override;
  void ring(int alarm) override;
  void press() override;
  void pointerLeave() override { pressed = false; }
  void release() override;
  void step() override;
  void draw(Canvas& canvas) override;
  void drawBalloon(Canvas& canvas) const;
  bool reachable() override { return listens(); }
  bool calls() const override { return !heard && balloon() != silent; }
  void tell(const Tell& tell) const override;

 protected:
  bool listens() const { return deaf == 0 && mayTalk(); }
  bool fighting = false;  // it has asked for the fight that is under way

 private:
  void strike(std::string_view pose);
  Wish next;
  std::string_view pose;
  Box body;
  bool pressed = false;
  bool heard = false;  // since the player came here: whoever waits for something need not call again
  bool wades = false;  // its feet are in the water
  int deaf = 0;        // frames until it listens again
};

// The balloons over their heads can be read at night, and behind a tree.
void placeBalloons();

// Somebody who stands in this room.
template <class Kind>
Kind* person(double id) {
  for (Kind& one : all<Kind>())
    if (one.ID == id) return &one;
  return nullptr;
}
