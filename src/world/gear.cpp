#include "world/gear.h"

#include <array>

#include "screen/list.h"
#include "screen/pieces.h"
#include "tables/table.h"

namespace {

constexpr int slots = 4;
constexpr double left = 286, top = 41, pitch = 64, height = 60;
constexpr int firstGear[] = {26, 200, 66, 70};
constexpr std::string_view rollNames[] = {"obj_HunGear_01", "obj_HunGear_02", "obj_HunGear_03", "obj_HunGear_04"};
constexpr std::string_view iconNames[] = {"obj_HunGear_01_ICONS", "obj_HunGear_02_ICONS", "obj_HunGear_03_ICONS",
                                          "obj_HunGear_04_ICONS"};

double topOf(int slot) { return top + pitch * (slot - 1); }

const ListShape& rowOf(int slot) {
  static const auto rows = [] {
    std::array<ListShape, slots> all;
    for (int i = 0; i < slots; i++) {
      const double y = topOf(i + 1);
      all[i] = {.left = 372,
                .top = y + 31,
                .thing = {-13, -13, 13, 13},
                .rowsInView = 6,
                .pitch = 29,
                .sideways = true,
                .window = {359, y + 17, 531, y + 46},
                .from = 360,
                .to = 530,
                .barLength = 166};
    }
    return all;
  }();
  return rows[std::size_t(slot - 1)];
}

class GearIcon : public ListItem {
 public:
  explicit GearIcon(const Gear& gear) : ListItem(rowOf(gear.slot)), gear(gear) {
    called = iconNames[gear.slot - 1];
    weight = Weight::grave;
    blockedBy = changingRoom | guideThere | modalPanel;
  }
  void act() override {
    if (ready()) global.HuntGear[gear.slot] = gear.item;
  }
  void drawItem(Canvas& canvas) override {
    const bool chosen = global.HuntGear[gear.slot] == gear.item;
    canvas.draw(art::slot(26, chosen), x - 13, y - 13, {.blend = ImClicked ? pressedTint : white});
    ::drawItem(canvas, gear.item, x, y, {.look = global.Mitem[gear.item] > 0 ? Look{} : ghost});
  }
  void tell(const Tell& tell) const override { tell("ID", gear.item); }

 private:
  const Gear& gear;
};

// Its knob moves the row of its own roll only, and so does the wheel over it.
class GearBar : public ScrollBar {
 public:
  explicit GearBar(int slot) : ScrollBar(rowOf(slot), rollNames[slot - 1]), slot(slot) { blockedBy = modalPanel; }
  void wheel(int steps) override {
    const double over = input().y - topOf(slot);
    if (over > 0 && over < height) ScrollBar::wheel(steps);
  }

 private:
  const int slot;
};

// The roll itself: what goes along, how much of it there is, and what it does.
class GearRoll : public Instance {
 public:
  explicit GearRoll(int slot) : slot(slot) {}
  void create() override {
    onScreen = true;
    depth = 10;
  }
  void draw(Canvas& canvas) override {
    const double item = global.HuntGear[slot], owned = global.Mitem[int(item)];
    const double bob = World::current().frames / 15 % 2 ? -2 : 0;
    canvas.draw(art::sprite("spr_Gear_Roll"), slot - 1, x, y);
    canvas.draw(art::slot(30, true), x + 22, y + 17);
    drawItem(canvas, item, x + 37, y + 31 + bob, {.look = owned > 0 ? Look{} : ghost});
    drawAmount(canvas, x + 56, y + 37, "x" + number(owned));
    const Gear* gear = gearOf(slot, item);
    if (gear && owned > 0) write(canvas, x + 8, y + 47, gear->effect, {.colour = 0xfff8e7be});
  }

 private:
  const int slot;
};

}  // namespace

const std::vector<Gear>& allGear() {
  static const std::vector<Gear> all = [] {
    std::vector<Gear> made;
    for (const auto& row : Table("gear.tsv"))
      made.push_back({row.whole("slot"), row.whole("item"), row.text("effect")});
    return made;
  }();
  return all;
}

const Gear* gearOf(int slot, double item) {
  for (const Gear& one : allGear())
    if (one.slot == slot && one.item == item) return &one;
  return nullptr;
}

void mendGear() {
  for (int slot = 1; slot <= slots; slot++)
    if (!gearOf(slot, global.HuntGear[slot])) global.HuntGear[slot] = firstGear[slot - 1];
}

bool gearScrolls() {
  for (const GearBar& one : all<GearBar>())
    if (one.held()) return true;
  return false;
}

void placeGearRolls() {
  for (int slot = 1; slot <= slots; slot++) {
    spawn<GearRoll>(left, topOf(slot), slot);
    spawn<GearBar>(left + 70, topOf(slot) + 10, slot);
    int place = 0;
    for (const Gear& one : allGear())
      if (one.slot == slot) spawn<GearIcon>(rowOf(slot).x(place), rowOf(slot).y(place), one), place++;
  }
}
