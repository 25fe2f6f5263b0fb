#include "home/furniture.h"

#include <array>

#include "art/art.h"
#include "art/palette.h"
#include "record/items.h"
#include "screen/effects.h"
#include "screen/hand.h"
#include "screen/scenery.h"
#include "screen/toasts.h"
#include "tables/rooms.h"

namespace {

constexpr double ground = 220;
constexpr int meatField = 79;

class RoomLayer : public Instance {
 public:
  enum Part { floor, scenery1, scenery2 };
  const Part part;
  explicit RoomLayer(Part part) : part(part) {}

  void create() override {
    constexpr std::string_view names[] = {"obj_Floor_Deco", "obj_DecoLayer01", "obj_DecoLayer02"};
    constexpr std::string_view strips[] = {"spr_Floor_Deco", "spr_DecoLayer01", "spr_DecoLayer02"};
    called = names[part];
    sprite = &art::sprite(strips[part]);
    depth = 90000 - part;
  }
  void draw(Canvas& canvas) override {
    const double choices[] = {global.DecoFloor + 1, global.DecoLayer01, global.DecoLayer02};
    if (choices[part] > 0) canvas.draw(*sprite, int(choices[part]) - 1, x, y);
  }
};

// One of five beds. They are the same on every field.
class obj_Meat_From_Field : public Instance {
 public:
  const int iAm;
  explicit obj_Meat_From_Field(int bed) : iAm(bed) {}

  void create() override {
    static constexpr Box size{-8, -16, 8, 3};
    shape = &size;
    depth = 40;
  }
  double& grown() const { return global.MeatField[iAm]; }
  bool ripe() const { return grown() >= 100; }
  bool reachable() override { return ripe(); }
  // It stays in its bed unless the bag takes it.
  void release() override {
    const int meat = pick({1, 1, 1, 1, 1, 1, 2});
    if (!ripe() || !give(meat)) return;
    grown() = 0;
    effect("obj_CollectItem", x, y - 6);
    showPickup(meat, 1, x, y - 8);
  }
  void draw(Canvas& canvas) override {
    const int stage = grown() >= 100 ? 3 : grown() > 50 ? 2 : grown() > 25 ? 1 : 0;
    canvas.ellipse(x, y, 6, 2, art::shade(art::EARTH + 1));
    if (stage == 0) return;
    const double tall = 3. + 2 * stage;
    const Colour leaf = art::shade(art::LEAF + 4), dark = art::shade(art::LEAF + 2);
    canvas.rectangle({x, y - tall, x + 1, y}, dark);
    canvas.triangle(x, y - 1, x - 2 - stage, y - tall, x, y - tall + 2, leaf);
    canvas.triangle(x + 1, y - 1, x + 3 + stage, y - tall, x + 1, y - tall + 2, leaf);
    if (stage == 2) canvas.circle(x + .5, y - tall - 1, 2, art::shade(art::ROSE + 4));
    if (stage == 3) canvas.draw(art::sprite("spr_Items"), 1, x, y - 11, {.xscale = .7, .yscale = .7});
  }
  void tell(const Tell& tell) const override { tell("iAm", iAm); }
};

}  // namespace

const std::vector<Decoration>& decorations() {
  static const std::vector<Decoration> all = [] {
    static std::array<std::string, 200> names;
    std::vector<Decoration> all = {{77, "spr_DecoStatue01", 66},
                                   {78, "spr_DecoStatue02", 67},
                                   {meatField, "spr_DecoMeatField", 68},
                                   {102, "spr_DecoFossil01", 87}};
    const auto add = [&all](int item, std::string_view kind, int number, int icon) {
      std::string& name = names[std::size_t(icon)];
      name = std::string(kind) + (number < 10 ? "0" : "") + std::to_string(number);
      all.push_back({item, name, icon});
    };
    for (int item = 103; item <= 119; item++) add(item, "spr_DecoPlant", item - 102, item - 14);
    for (int tree = 1; tree <= 4; tree++)
      add(tree <= 2 ? 119 + tree : 200 + tree, "spr_DecoTree", tree, tree <= 2 ? 105 + tree : 123 + tree);
    for (int item = 122; item <= 139; item++) add(item, "spr_DecoRock", item - 121, item - 14);
    return all;
  }();
  return all;
}

void obj_Decoration::create() {
  for (const Decoration& one : decorations())
    if (one.item == MyID) sprite = &art::sprite(one.picture);
  image_speed = 0.3;
  step();
  if (MyID != meatField || room().number != mainRoom) return;
  constexpr double beds[] = {-44, -27, -10, 16, 38};
  for (int bed = 0; bed < 5; bed++) spawn<obj_Meat_From_Field>(x + beds[bed], y - 2, bed + 1);
}

// It can be moved while the room is being furnished.
bool obj_Decoration::reachable() { return room().number == decorationPage; }

// Two quick taps turn it round, a longer press picks it up.
void obj_Decoration::press() {
  constexpr double longPress = 6, doubleTap = 8;  // frames
  if (drag || !reachable()) return;
  for (const obj_Decoration& other : all<obj_Decoration>())
    if (other.depth < depth && other.under(input().x, input().y)) return;  // that one is meant
  if (tapped) {
    alarm[pickUp] = -1;
    tapped = false;
    global.DecoX_scale[iAm] = -global.DecoX_scale[iAm];
    return;
  }
  tapped = true;
  alarm[forgetTap] = doubleTap;
  alarm[pickUp] = longPress;
}

void obj_Decoration::ring(int clock) {
  if (clock == forgetTap) tapped = false;
  if (clock == pickUp) drag = true;
}

// While it is carried, the arrows take it along, and Escape puts it back where it came from.
bool obj_Decoration::uses(Key key) { return drag && (isArrow(key) || key == Key::Escape); }

void obj_Decoration::keyDown(Key key) {
  if (!drag || key != Key::Escape) return;
  drag = false;
  if (global.Deco[iAm] == 0) return putAway();
  x = global.DecoX[iAm], y = ground;
}

void obj_Decoration::step() {
  constexpr double carried = -1000;  // before the shelf and the suitcase
  const Box seen = sprite->box(0);
  depth = drag ? carried : 50 + seen.bottom - seen.top - 0.1 * iAm;  // the small ones stand in front
  if (drag) {
    constexpr double below = 25;  // the hand holds it by its middle
    constexpr double pace = 6;    // pixels a frame by keys
    carryByArrows(pace);
    x = input().x, y = input().y + below, vspeed = 0;
    return;
  }
  vspeed = y < ground ? vspeed + 1 : 0;
  if (y + vspeed >= ground) y = ground, vspeed = 0;
}

bool obj_Decoration::misplaced() const {
  if (y > ground + 40 || x < 8 || x > screenWidth - 8) return true;
  for (const Instance& one : all<Instance>())
    if (one.is("obj_Remove_Deco_Button") && overlap(one.bounds(), bounds())) return true;
  return false;
}

void obj_Decoration::putDown() {
  alarm[pickUp] = -1;
  if (!drag) return;
  drag = false;
  if (misplaced()) return putAway();
  global.Deco[iAm] = MyID;
  global.DecoX[iAm] = x;
  global.DecoX_scale[iAm] = 1;
}

// Back into the bag. If that is full, it stays.
void obj_Decoration::putAway() {
  if (!give(MyID)) {
    x = screenWidth / 2;
    global.Deco[iAm] = MyID, global.DecoX[iAm] = x;
    return;
  }
  global.Deco[iAm] = 0;
  global.DecoX_scale[iAm] = 1;
  global.DecoCount--;
  destroy();
}

void obj_Decoration::draw(Canvas& canvas) {
  const Box seen = sprite->box(0);
  if (!drag) canvas.ellipse(x, ground + 1, (seen.right - seen.left) / 2 * .8, 4, black, .3);
  canvas.draw(*sprite, int(image_index), x, y,
              {.xscale = global.DecoX_scale[iAm], .blend = drag && misplaced() ? 0xffff0000 : white});
}

void obj_Decoration::tell(const Tell& tell) const {
  tell("iAm", iAm);
  tell("MyID", MyID);
  tell("drag", drag);
}

void placeLayers() {
  for (const auto part : {RoomLayer::floor, RoomLayer::scenery1, RoomLayer::scenery2}) spawn<RoomLayer>(0, 0, part);
}

void placeFurniture() {
  for (int place = 1; place <= 12; place++) {
    double& item = global.Deco[place];
    if (std::ranges::find(decorations(), item, &Decoration::item) == decorations().end())
      item = 0;  // nothing stands here, or what a damaged save made of it
    else
      spawn<obj_Decoration>(global.DecoX[place], ground, place, int(item));
  }
}
