#include "world/wild/belt.h"

#include "art/art.h"
#include "record/items.h"
#include "screen/controls.h"
#include "screen/effects.h"
#include "screen/pieces.h"
#include "tables/table.h"
#include "world/gear.h"
#include "world/maps.h"
#include "world/wild/piece.h"

namespace {

// ---- healing

// What a thing does for the partner; a fixed number of hit points, or something else.
struct Remedy {
  int item;
  double hp = 0;
  double hunger = 0, filling = 0;  // takes the one; the other counts less for whoever is of a higher level
};
constexpr int welfareChip = 442, fishSoup = 284, bandage = 87;
constexpr Remedy remedies[] = {{26, 100},  {27, 500},   {28, 1000},      {29, 2000},         {282, 200},
                               {283, 150}, {333, 1600}, {86, 0, 50, 80}, {280, 0, 120, 100}, {281, 0, 70, 50},
                               {bandage},  {fishSoup},  {welfareChip}};

// A spare bandage always helps the young; on strong monsters it may not hold.
void dress(Monster& partner) {
  if (partner.machucado <= 0 || !take(bandage)) return;
  Effect& shown = effect("obj_QuorinWorld_HUD_FX", 0, 0);
  constexpr double certain = 20;
  if (random(1, partner.level) <= certain)
    partner.machucado--;
  else
    shown.sprite = &art::sprite("spr_Fail_FX");
}

bool heals(int item) { return std::ranges::find(remedies, item, &Remedy::item) != std::end(remedies); }

void treat(int item) {
  Monster& partner = active();
  if (item == bandage) return dress(partner);
  const Remedy* remedy = std::ranges::find(remedies, item, &Remedy::item);
  const bool feeds = remedy->hunger > 0;
  if (feeds ? partner.fome <= 100 : partner.hp >= partner.maxhp) return;
  if (!take(item)) return;
  if (feeds)
    partner.fome -= remedy->hunger, partner.Belly += remedy->filling - partner.level;
  else
    partner.hp += item == fishSoup ? partner.maxhp : item == welfareChip ? randomWhole(0, 1499) : remedy->hp;
  effect("obj_QuorinWorld_HUD_FX", 0, 0);
}

// ---- the buttons

// The first heals at once, the others hand out what one puts down. Empty where a thing can do neither.
Use useOf(int slot, int item) {
  if (slot == 1) return heals(item) ? [item] { treat(item); } : Use();
  for (const auto kind : {baitFor, incenseFor, lureFor, cardFor, trapFor, sentinelFor, bombFor, boosterFor})
    if (Use use = kind(item)) return use;
  return {};
}

constexpr std::string_view names[] = {"obj_Hunt_Gear_01", "obj_Hunt_Gear_02", "obj_Hunt_Gear_03", "obj_Hunt_Gear_04"};

class GearButton : public Control {
 public:
  const int slot, ID;
  explicit GearButton(int slot) : slot(slot), ID(int(global.HuntGear[slot])) {}
  void create() override {
    onScreen = true;
    called = names[slot - 1];
    depth = layer::panel;
    sprite = &art::sprite("spr_hunt_gear_HUD");
    look = framed;
    weight = Weight::grave;
    blockedBy = changingRoom | talking;
  }
  bool ready() override { return global.CanMoveCam == 1 && global.MouseID == 0 && owned(ID) > 0; }
  bool reachable() override { return ImClicked || Control::reachable(); }
  void step() override { visible = global.CanMoveCam == 1; }
  void press() override {
    Control::press();
    if (ImClicked && slot > 1) useOf(slot, ID)();
  }
  void act() override {
    if (slot == 1 && ready()) useOf(slot, ID)();
  }
  void draw(Canvas& canvas) override {
    const int count = owned(ID);
    canvas.draw(*sprite, count == 0 ? 0 : ImClicked ? 2 : 1, x, y);
    drawItem(canvas, ID, x + 15, y + 14, {.look = count == 0 ? ghost : Look{}});
    if (count > 0) drawAmount(canvas, x + 37, y + 18, count > 100 ? "+100" : number(count));
  }
  void tell(const Tell& tell) const override { tell("ID", ID); }
};

}  // namespace

void expectGear() {
  expectDishes();
  for (const Gear& one : allGear())
    if (!useOf(one.slot, one.item))
      complain("gear.tsv: item ", one.item, " can be taken along in slot ", one.slot,
               ", but nothing in world/wild/ says what it does there");
}

void placeBelt() {
  mendGear();
  for (const int slot : {1, 2, 3, 4}) spawn<GearButton>(492, 5 + 37 * slot, slot);
}

bool pointsAtBelt(int slot) {
  for (const GearButton& one : all<GearButton>())
    if (one.slot == slot && one.under(input().x, input().y)) return true;
  return false;
}
