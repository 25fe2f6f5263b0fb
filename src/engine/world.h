// The room that is open and everything in it, frame by frame. It needs no window: thousands of frames a second run
// without one, and every test uses it so.
//
//   auto& ball = spawn<obj_Ball>(x, y);  ball.hspeed = 3;
//   if (exists<obj_Transition>()) return;
//   for (obj_Coco& dropping : all<obj_Coco>()) ...
//
// The world asks for all<T>, count<T>, first<T>, nearest<T> find children of T too, in order of creation, and cost no
// more than what they find. References that outlive a frame are Ref<T>.
#pragma once
#include <cassert>
#include <deque>
#include <map>
#include <ranges>
#include <string>
#include <vector>

#include "engine/device.h"
#include "engine/instance.h"

struct Room {
  int number = 0;
  std::string name;
  double width = screenWidth, height = screenHeight;
  bool kept = false;                 // it freezes when it is left and comes back as it was
  std::function<void()> build = {};  // places its instances one after another, then runs the room's own code
  // Paints a piece of what will be seen there, for whoever is on the way; false when nothing is left to do.
  std::function<bool()> ahead = {};
};

struct View {
  double x = 0, y = 0, width = screenWidth, height = screenHeight;  // the part of the room that fills the screen
};

class World {
 public:
  World();
  ~World();
  static World& current();

  Input input;
  View view;
  std::uint64_t frames = 0;

  void add(Room room) { rooms[room.number] = std::move(room); }
  const Room* find(int number) const;
  const Room* find(std::string_view name) const;
  const Room& room() const { return *open; }
  auto everyRoom() { return std::views::values(rooms); }

  // Changes the room once the running event is over. A room that is not there is ignored, and false returned.
  bool go(int number);
  // Is the change to a room that differs from the one that is open still to come?
  bool leaving() const { return next != nullptr; }
  // Forgets the kept rooms, the open one included: they are built afresh when they are entered again.
  void forgetRooms();

  void frame();
  void draw(Canvas& canvas);

  template <class T, class... Arguments>
  T& spawn(double x, double y, Arguments&&... arguments) {
    auto made = std::make_shared<T>(std::forward<Arguments>(arguments)...);
    T& one = *made;
    born(std::move(made), kindOf<T>(), eventsOf<T>(), x, y);
    return one;
  }

  // The living and present instances that are a T, oldest first. What is born during a walk over them is not in it.
  template <class T>
  class Range;
  template <class T>
  Range<T> all() {
    return Range<T>(bucket<T>());
  }
  const std::vector<std::shared_ptr<Instance>>& everything() const { return instances; }

  // Takes all instances but those chosen out of play: no events, no drawing, found by no query.
  void freeze(const std::function<bool(const Instance&)>& stays);
  void thaw();

 private:
  friend class Instance;
  enum Event : std::uint32_t {
    BeginStep = 1,
    Ring = 2,
    Hover = 4,
    Press = 8,
    Hold = 16,
    Release = 32,
    PressAnywhere = 64,
    ReleaseAnywhere = 128,
    Wheel = 256,
    KeyDown = 512,
    KeyUp = 1024,
    Step = 2048,
    Contacts = 4096,
    Outside = 8192,
    AnimationEnd = 16384,
    EndStep = 32768,
    DrawOverlay = 65536,
    PutDown = 131072
  };

  // A class that writes an event anew has a function of its own type there.
  template <class T>
  static constexpr std::uint32_t eventsOf() {
    std::uint32_t events = 0;
    const auto has = [&events](bool own, std::uint32_t event) { events |= own ? event : 0; };
    has(!std::is_same_v<decltype(&T::beginStep), void (Instance::*)()>, BeginStep);
    has(!std::is_same_v<decltype(&T::ring), void (Instance::*)(int)>, Ring);
    has(!std::is_same_v<decltype(&T::pointerEnter), void (Instance::*)()> ||
            !std::is_same_v<decltype(&T::pointerLeave), void (Instance::*)()>,
        Hover);
    has(!std::is_same_v<decltype(&T::press), void (Instance::*)()>, Press);
    has(!std::is_same_v<decltype(&T::hold), void (Instance::*)()>, Hold);
    has(!std::is_same_v<decltype(&T::release), void (Instance::*)()>, Release);
    has(!std::is_same_v<decltype(&T::pressAnywhere), void (Instance::*)()>, PressAnywhere);
    has(!std::is_same_v<decltype(&T::releaseAnywhere), void (Instance::*)()>, ReleaseAnywhere);
    has(!std::is_same_v<decltype(&T::putDown), void (Instance::*)()>, PutDown);
    has(!std::is_same_v<decltype(&T::wheel), void (Instance::*)(int)>, Wheel);
    has(!std::is_same_v<decltype(&T::keyDown), void (Instance::*)(Key)>, KeyDown);
    has(!std::is_same_v<decltype(&T::keyUp), void (Instance::*)(Key)>, KeyUp);
    has(!std::is_same_v<decltype(&T::step), void (Instance::*)()>, Step);
    has(!std::is_same_v<decltype(&T::contacts), void (Instance::*)()>, Contacts);
    has(!std::is_same_v<decltype(&T::outside), void (Instance::*)()>, Outside);
    has(!std::is_same_v<decltype(&T::animationEnd), void (Instance::*)()>, AnimationEnd);
    has(!std::is_same_v<decltype(&T::endStep), void (Instance::*)()>, EndStep);
    has(!std::is_same_v<decltype(&T::drawOverlay), void (Instance::*)(Canvas&)>, DrawOverlay);
    return events;
  }

  // The instances that answer to one question. Questions are numbered when they are first asked.
  struct Bucket {
    bool (*fits)(const Instance&);
    std::vector<Instance*> members;
  };
  static int nextKind();
  template <class T>
  static int kindOf() {
    static const int kind = nextKind();
    return kind;
  }
  template <class T>
  Bucket& bucket() {
    static const int number = int(questions().size());
    if (number == int(questions().size()))
      questions().push_back([](const Instance& one) {
        if constexpr (std::is_same_v<T, Instance>)
          return true;
        else
          return dynamic_cast<const T*>(&one) != nullptr;
      });
    return bucketAt(number);
  }
  static std::vector<bool (*)(const Instance&)>& questions();
  Bucket& bucketAt(int number);
  void enlist(Instance& one);
  void enlistAll();

  void born(std::shared_ptr<Instance> one, int kind, std::uint32_t events, double x, double y);
  template <class F>
  void each(std::uint32_t event, F call);
  template <class F>
  bool run(Instance& one, F call);
  void ringAlarms();
  void handInput();
  void hover();
  void moveAll();
  void animateAll();
  void changeRoom();
  void bury();

  std::map<int, Room> rooms;
  const Room* open = nullptr;
  const Room* next = nullptr;
  bool forgetful = false;  // the open room is not kept when it is left
  struct KeptRoom {
    std::vector<std::shared_ptr<Instance>> instances;
    View view;
  };
  std::map<int, KeptRoom> kept;

  std::vector<std::shared_ptr<Instance>> instances, graveyard;
  std::deque<Bucket> buckets;             // they stay in place when a new question is asked during a walk
  std::vector<std::vector<int>> answers;  // by kind: the numbers of the buckets it belongs to
  std::vector<Instance*> drawn;
  std::uint64_t lastId = 0;
  int running = 0;      // events on the way
  bool late = false;    // what is born now begins with the next frame
  bool deaths = false;  // somebody died in this frame
  World* before;
};

template <class T>
class World::Range {
 public:
  explicit Range(Bucket& bucket) : members(bucket.members), end_(bucket.members.size()) {}
  class Walker {
   public:
    Walker(const std::vector<Instance*>& members, std::size_t at, std::size_t end)
        : members(members), at(at), end(end) {
      skip();
    }
    T& operator*() const { return static_cast<T&>(*members[at]); }
    Walker& operator++() {
      at++;
      skip();
      return *this;
    }
    bool operator!=(const Walker& other) const { return at != other.at; }

   private:
    void skip() {
      while (at < end && at < members.size() && members[at]->gone()) at++;
      if (at >= members.size()) at = end;
    }
    const std::vector<Instance*>& members;
    std::size_t at, end;
  };
  Walker begin() const { return {members, 0, end_}; }
  Walker end() const { return {members, end_, end_}; }

 private:
  const std::vector<Instance*>& members;
  std::size_t end_;
};

// A reference that may outlive what it points to: empty once the instance is gone or out of play.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(T& one) : known(one.weak_from_this()), pointer(&one) {}
  T* get() const {
    const auto held = known.lock();
    return held && held->inPlay() ? pointer : nullptr;
  }
  explicit operator bool() const { return get() != nullptr; }
  T* operator->() const {
    T* one = get();
    assert(one);
    return one;
  }
  T& operator*() const { return *operator->(); }

 private:
  std::weak_ptr<Instance> known;
  T* pointer = nullptr;
};

// The questions and wishes of everyday, put to the world that is running.

template <class T, class... Arguments>
T& spawn(double x = 0, double y = 0, Arguments&&... arguments) {
  return World::current().spawn<T>(x, y, std::forward<Arguments>(arguments)...);
}
template <class T>
auto all() {
  return World::current().all<T>();
}
template <class T>
T* first() {
  for (T& one : all<T>()) return &one;
  return nullptr;
}
template <class T>
bool exists() {
  return first<T>() != nullptr;
}
template <class T>
int count() {
  int found = 0;
  for ([[maybe_unused]] T& one : all<T>()) found++;
  return found;
}
template <class T>
T* nearest(double x, double y) {
  T* best = nullptr;
  double least = 0;
  for (T& one : all<T>()) {
    const double distance = std::hypot(one.x - x, one.y - y);
    if (!best || distance < least) best = &one, least = distance;
  }
  return best;
}
inline Input& input() { return World::current().input; }
inline View& view() { return World::current().view; }
inline const Room& room() { return World::current().room(); }

// The pointer in the room, through the view.
double pointerX();
double pointerY();

// Freezes everything but instances of the named classes.
template <class... Stay>
void freeze() {
  World::current().freeze([](const Instance& one) { return (... || (dynamic_cast<const Stay*>(&one) != nullptr)); });
}
inline void thaw() { World::current().thaw(); }

template <class T, class F>
void Instance::touch(F f) {
  for (T& other : world->all<T>()) {
    if (&other == this || other.onScreen != onScreen || !overlap(bounds(), other.bounds())) continue;
    if (other.solid) moveToContact(other);
    f(other);
    if (dead) return;
  }
}
