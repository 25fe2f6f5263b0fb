#include "engine/world.h"

#include <algorithm>
#include <utility>

namespace {

World* running = nullptr;

}  // namespace

World::World() : before(::running) { ::running = this; }

World::~World() {
  instances.clear();
  kept.clear();
  ::running = before;
}

World& World::current() {
  assert(::running);
  return *::running;
}

double pointerX() { return view().x + input().x * view().width / screenWidth; }
double pointerY() { return view().y + input().y * view().height / screenHeight; }

const Room* World::find(int number) const {
  const auto found = rooms.find(number);
  return found == rooms.end() ? nullptr : &found->second;
}

const Room* World::find(std::string_view name) const {
  for (const auto& [number, room] : rooms)
    if (room.name == name) return &room;
  return nullptr;
}

// ---- births, deaths and queries

int World::nextKind() {
  static int kinds = 0;
  return kinds++;
}

std::vector<bool (*)(const Instance&)>& World::questions() {
  static std::vector<bool (*)(const Instance&)> all;
  return all;
}

World::Bucket& World::bucketAt(int number) {
  while (number >= int(buckets.size())) {
    // A new question: from now on the world keeps its answer up to date.
    const int fresh = int(buckets.size());
    buckets.push_back({questions()[fresh], {}});
    answers.clear();
    for (const auto& one : instances)
      if (one->inPlay() && buckets[fresh].fits(*one)) buckets[fresh].members.push_back(one.get());
  }
  return buckets[number];
}

void World::enlist(Instance& one) {
  if (one.kind >= int(answers.size())) answers.resize(one.kind + 1, {-1});
  auto& own = answers[one.kind];
  if (own.size() == 1 && own[0] == -1) {
    own.clear();
    for (int i = 0; i < int(buckets.size()); i++)
      if (buckets[i].fits(one)) own.push_back(i);
  }
  for (const int number : own) buckets[number].members.push_back(&one);
}

void World::enlistAll() {
  for (Bucket& bucket : buckets) bucket.members.clear();
  for (const auto& one : instances)
    if (one->inPlay()) enlist(*one);
}

void World::born(std::shared_ptr<Instance> made, int kind, std::uint32_t events, double x, double y) {
  Instance& one = *made;
  one.world = this;
  one.id = ++lastId;
  one.kind = kind;
  one.events = events;
  one.late = late;
  one.x = one.xstart = one.xprevious = x;
  one.y = one.ystart = one.yprevious = y;
  instances.push_back(std::move(made));
  enlist(one);
  one.create();
}

void World::bury() {
  graveyard.clear();
  if (!deaths) return;
  deaths = false;
  for (Bucket& bucket : buckets) std::erase_if(bucket.members, [](Instance* one) { return one->dead; });
  std::erase_if(instances, [](const auto& one) { return one->dead; });
}

void World::freeze(const std::function<bool(const Instance&)>& stays) {
  for (const auto& one : instances) one->away = !stays(*one);
  enlistAll();
}

void World::thaw() {
  for (const auto& one : instances) one->away = false;
  enlistAll();
}

// ---- rooms

bool World::go(int number) {
  const Room* target = find(number);
  if (!target) return false;
  next = target;
  if (running == 0) changeRoom();
  return true;
}

void World::forgetRooms() {
  kept.clear();
  forgetful = true;
}

void World::changeRoom() {
  while (next) {
    const Room* target = std::exchange(next, nullptr);
    const bool forgotten = std::exchange(forgetful, false), keep = open && open->kept && !forgotten;
    if (target == open && keep) continue;
    running++;
    for (std::size_t i = 0, end = instances.size(); i < end; i++)
      if (instances[i]->inPlay()) instances[i]->roomEnd();

    std::vector<std::shared_ptr<Instance>> staying, leaving;
    for (auto& one : instances)
      if (!one->dead) (one->lasting ? staying : leaving).push_back(one);
    // The memory of the old room lives to the end of the frame: the event that called for the change still runs.
    graveyard.insert(graveyard.end(), instances.begin(), instances.end());
    for (auto& one : leaving) (keep ? one->away : one->dead) = true;
    if (keep) kept[open->number] = {std::move(leaving), view};

    open = target;
    view = {};
    instances = std::move(staying);
    if (const auto known = kept.find(open->number); known != kept.end()) {
      view = known->second.view;
      for (auto& one : known->second.instances) {
        one->away = false;
        instances.push_back(one);
      }
      std::ranges::sort(instances, {}, [](const auto& one) { return one->id; });
      kept.erase(known);
      enlistAll();
    } else {
      enlistAll();
      if (open->build) open->build();
    }
    for (std::size_t i = 0, end = instances.size(); i < end; i++)
      if (instances[i]->inPlay()) instances[i]->roomStart();
    running--;
  }
}

// ---- the frame

// Runs one event. False when it has changed the room: whoever walks over the instances must stop.
template <class F>
bool World::run(Instance& one, F call) {
  running++;
  call(one);
  running--;
  if (running > 0 || !next) return true;
  changeRoom();
  return false;
}

template <class F>
void World::each(std::uint32_t event, F call) {
  // Only steps are given to those who are born meanwhile.
  const std::size_t end = instances.size();
  for (std::size_t i = 0; i < (event == Step ? instances.size() : end); i++) {
    Instance& one = *instances[i];
    if ((one.events & event) && one.inPlay() && !one.late && !run(one, call)) return;
  }
}

// All clocks go on before the first rings, so that one set by an event of this frame waits its full time.
void World::ringAlarms() {
  constexpr double due = 0;
  std::vector<Instance*> ringing;
  for (const auto& held : instances) {
    Instance& one = *held;
    if (!(one.events & Ring) || !one.inPlay()) continue;
    bool rings = false;
    for (int n = 0; n < Alarms::count; n++) {
      double& left = one.alarm[n];
      if (left < 0) continue;
      left = std::max(due, left - 1);
      if (!below(due, left)) left = due, rings = true;
    }
    if (rings) ringing.push_back(&one);
  }
  for (Instance* one : ringing)
    for (int n = 0; n < Alarms::count; n++) {
      if (one->alarm[n] != due || !one->inPlay()) continue;
      one->alarm[n] = -1;
      if (!run(*one, [n](Instance& o) { o.ring(n); })) return;
    }
}

void World::hover() {
  each(Hover | Press | Hold | Release, [this](Instance& one) {
    const bool over = one.onScreen ? one.under(input.x, input.y) : one.under(pointerX(), pointerY());
    if (over == one.hovered) return;
    one.hovered = over;
    over ? one.pointerEnter() : one.pointerLeave();
  });
}

void World::handInput() {
  hover();
  for (const InputEvent& event : input.take()) {
    // Whoever pressed here and lets go behind another window has tapped nothing.
    if (event.kind == InputEvent::release && !input.pressed) continue;
    input.follow(event);
    // An event is for those who were there when it came, not for what it brings about.
    const std::uint64_t youngest = lastId;
    const auto give = [this, youngest](std::uint32_t kind, auto call) {
      each(kind, [&](Instance& one) {
        if (one.id <= youngest) call(one);
      });
    };
    switch (event.kind) {
      case InputEvent::move: hover(); break;
      case InputEvent::press:
        hover();
        give(Press, [](Instance& one) {
          if (one.hovered) one.press();
        });
        give(PressAnywhere, [](Instance& one) { one.pressAnywhere(); });
        break;
      case InputEvent::release:
        hover();
        give(Release, [](Instance& one) {
          if (one.hovered) one.release();
        });
        give(ReleaseAnywhere, [](Instance& one) { one.releaseAnywhere(); });
        give(PutDown, [](Instance& one) { one.putDown(); });
        break;
      case InputEvent::letGo:
        give(Hover, [](Instance& one) { one.hovered = false, one.pointerLeave(); });
        give(PutDown, [](Instance& one) { one.putDown(); });
        break;
      case InputEvent::wheel: give(Wheel, [&](Instance& one) { one.wheel(event.steps); }); break;
      case InputEvent::keyDown: give(KeyDown, [&](Instance& one) { one.keyDown(event.key); }); break;
      case InputEvent::keyUp: give(KeyUp, [&](Instance& one) { one.keyUp(event.key); }); break;
      case InputEvent::text: break;
    }
  }
  if (input.pressed)
    each(Hold, [](Instance& one) {
      if (one.hovered) one.hold();
    });
}

void World::moveAll() {
  for (const auto& held : instances) {
    Instance& one = *held;
    if (!one.inPlay() || one.late) continue;
    one.xprevious = one.x, one.yprevious = one.y;
    if (one.friction != 0) {
      const double speed = one.speed(), left = std::max(0., speed - one.friction);
      if (speed > 0) one.hspeed *= left / speed, one.vspeed *= left / speed;
    }
    one.vspeed += one.gravity;
    one.x += one.hspeed, one.y += one.vspeed;
  }
}

void World::animateAll() {
  for (const auto& held : instances) {
    Instance& one = *held;
    one.wrapped = false;
    if (!one.inPlay() || one.late || !one.sprite || one.image_speed == 0) continue;
    const int frames = one.sprite->frames;
    one.image_index += one.image_speed;
    while (atLeast(one.image_index, frames))
      one.image_index = std::max(0., one.image_index - frames), one.wrapped = true;
    while (below(one.image_index, 0)) one.image_index += frames, one.wrapped = true;
  }
  each(AnimationEnd, [](Instance& one) {
    if (std::exchange(one.wrapped, false)) one.animationEnd();
  });
}

void World::frame() {
  late = false;
  each(BeginStep, [](Instance& one) { one.beginStep(); });
  ringAlarms();
  handInput();
  each(Step, [](Instance& one) { one.step(); });
  moveAll();
  late = true;
  each(Contacts, [](Instance& one) { one.contacts(); });
  each(Outside, [this](Instance& one) {
    if (!overlap(one.bounds(), {0, 0, open->width, open->height})) one.outside();
  });
  animateAll();
  each(EndStep, [](Instance& one) { one.endStep(); });
  late = false;
  for (const auto& one : instances) one->late = false;
  bury();
  frames++;
}

void World::draw(Canvas& canvas) {
  canvas.clear();  // not every room has a backdrop
  drawn.clear();
  for (const auto& one : instances)
    if (one->inPlay() && one->visible) drawn.push_back(one.get());
  std::ranges::sort(drawn, [](const Instance* a, const Instance* b) {
    return a->depth != b->depth ? a->depth > b->depth : a->id < b->id;
  });
  for (Instance* one : drawn) {
    one->onScreen ? canvas.view() : canvas.view(view.x, view.y, screenWidth / view.width);
    canvas.unclip();
    one->draw(canvas);
  }
  canvas.view();
  canvas.unclip();
  for (Instance* one : drawn)
    if (one->events & DrawOverlay) one->drawOverlay(canvas);
}
