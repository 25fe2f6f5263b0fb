// Everything that lives in a room: it has a place, a picture, a motion and clocks, and answers to events.
//
// An event is a function of this class that a child writes anew; it must be public there. Events that a class does not
// write cost nothing. In every frame they come in this order:
//
//   beginStep, ring (alarms), pointer and keys, step, [motion], contacts, outside, [animation], animationEnd, endStep,
//   draw, drawOverlay
#pragma once
#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <string_view>
#include <type_traits>

#include "engine/canvas.h"
#include "engine/input.h"
#include "engine/numbers.h"

class World;

// The clocks of an instance. Set to n in a frame, an alarm rings n frames later; below 0 it is off.
class Alarms {
 public:
  static constexpr int count = 12;
  Alarms() { left.fill(-1); }
  double& operator[](int n) { return left[n]; }
  double operator[](int n) const { return left[n]; }
  // One frame more for a clock that runs; a stopped one stays stopped.
  void delay(int n) {
    if (left[n] >= 0) left[n]++;
  }
  bool running(int n) const { return left[n] >= 0; }

 private:
  std::array<double, count> left;
};

class Instance : public std::enable_shared_from_this<Instance> {
 public:
  virtual ~Instance() = default;

  double x = 0, y = 0;
  double hspeed = 0, vspeed = 0;  // pixels a frame
  double gravity = 0;             // added to vspeed every frame
  double friction = 0;            // taken from the speed every frame, until it is 0
  double xstart = 0, ystart = 0;
  double xprevious = 0, yprevious = 0;  // where it stood before this frame's motion

  const Sprite* sprite = nullptr;
  double image_index = 0, image_speed = 0;
  double image_xscale = 1, image_yscale = 1, image_angle = 0, image_alpha = 1;
  Colour image_blend = white;
  double depth = 0;  // smaller is in front
  bool visible = true;

  bool solid = false;          // stops those that touch it in their contacts
  bool lasting = false;        // goes along when the room changes
  bool onScreen = false;       // lives on the screen, not in the room: place, hit box and picture ignore the view
  const Box* shape = nullptr;  // takes the place of the picture's box: measured from x, y, facing right, at scale 1

  Alarms alarm;
  std::string_view called;  // the name it answers to, where one class plays several parts

  // The events.
  virtual void create() {}
  virtual void roomStart() {}  // once everything of a room stands
  virtual void roomEnd() {}    // before the room is left
  virtual void destroyed() {}
  virtual void beginStep() {}
  virtual void ring(int /*alarm*/) {}
  virtual void pointerEnter() {}
  virtual void pointerLeave() {}
  virtual void press() {}    // the pointer went down on it
  virtual void hold() {}     // every frame while the pointer is down on it
  virtual void release() {}  // the pointer went up on it, wherever it had gone down
  virtual void pressAnywhere() {}
  virtual void releaseAnywhere() {}
  virtual void putDown() {}             // nothing is held any more: the pointer went up, or the window lost the focus
  virtual void wheel(int /*steps*/) {}  // up is positive, wherever the pointer is
  virtual void keyDown(Key) {}
  virtual void keyUp(Key) {}
  virtual void step() {}
  virtual void contacts() {}  // the place for touch<T>()
  virtual void outside() {}   // it lies wholly outside the room
  virtual void animationEnd() {}
  virtual void endStep() {}
  virtual void draw(Canvas& canvas) { drawSelf(canvas); }
  virtual void drawOverlay(Canvas&) {}  // over everything, in screen coordinates

  // For those who play by keys alone: how much does a tap on it weigh?
  enum class Weight {
    light,   // it chooses or picks up
    button,  // opens or turns something
    met,     // speaks to a person or a wild creature
    grave,   // pays, takes off, renames or destroys
    wayBack  // leads back, as Escape does
  };
  Weight weight = Weight::light;
  // May the hand rest on it now? And is this key its own just now? Then the hand leaves the key alone.
  virtual bool reachable() { return false; }
  virtual bool uses(Key) { return false; }
  virtual bool calls() const { return false; }  // has it something to say? Then the hand finds it first

  // Tells its own fields by name to those who look from outside.
  using Tell = std::function<void(std::string_view field, double value)>;
  virtual void tell(const Tell&) const {}

  void destroy();
  bool gone() const { return dead; }
  bool is(std::string_view name) const;  // the name of its class or of one above it, or what it is called

  void drawSelf(Canvas& canvas) const;
  Box bounds() const;  // of its visible picture or its shape, in its own space
  double spriteWidth() const { return sprite ? sprite->width * std::abs(image_xscale) : 0; }
  double spriteHeight() const { return sprite ? sprite->height * std::abs(image_yscale) : 0; }
  bool under(double px, double py) const;  // is the point within its bounds?

  double speed() const { return std::hypot(hspeed, vspeed); }

  // Calls f for every T that this instance overlaps. A solid one stops it first.
  template <class T, class F>
  void touch(F f);

 private:
  friend class World;
  template <class T>
  friend class Ref;
  bool inPlay() const { return !dead && !away; }
  void moveToContact(const Instance& wall);

  World* world = nullptr;
  std::uint64_t id = 0;      // grows with every birth
  std::uint32_t events = 0;  // which events its class answers to
  int kind = 0;              // its class, as the world numbers them
  bool dead = false;
  bool away = false;     // frozen, or in a kept room that is not open
  bool late = false;     // born so late in this frame that its life begins with the next
  bool hovered = false;  // the pointer is over it
  bool wrapped = false;  // its animation came to its end in this frame
};

// The distance between two bounding boxes: 0 when they overlap, very large when one is missing.
constexpr double farAway = 1e6;
double gap(const Instance* a, const Instance* b);
double gap(const Box& a, const Box& b);
bool overlap(const Box& a, const Box& b);
