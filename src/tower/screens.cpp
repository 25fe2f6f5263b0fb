// The foot of the tower, where one pays to go in, and the terrace on every fifteenth floor with its three chests.
#include <vector>

#include "art/art.h"
#include "art/interface/buttons.h"
#include "art/items/items.h"
#include "record/items.h"
#include "screen/chrome.h"
#include "screen/hand.h"
#include "screen/pieces.h"
#include "screen/scenery.h"
#include "screen/sound.h"
#include "screen/toasts.h"
#include "screen/transition.h"
#include "tables/items.h"
#include "tables/rooms.h"
#include "tower/run.h"
#include "tower/table.h"
#include "tower/tower.h"

namespace {

// ---- the lobby

// The partner waits below, seen from the side.
class Waiting : public Instance {
 public:
  void create() override {
    depth = -60;  // before the chests, behind the buttons
    sprite = &pictureOf(active(), "idle");
    image_speed = 0.4;
  }
  void draw(Canvas& canvas) override {
    canvas.ellipse(x, y, std::min(34., spriteWidth() / 2), 6, black, 0.35);
    canvas.draw(*sprite, int(image_index), x, y, {.xscale = image_xscale});
  }
};

void placePartner(double x, double y, int side) {
  if (!active().egg()) spawn<Waiting>(x, y).image_xscale = side;
}

class obj_Infinity_Battle_Button : public Control {
 public:
  void create() override {
    onScreen = true;
    depth = -100;
    sprite = &art::sprite("spr_Infinity_Gate");
    weight = Weight::grave;
    blockedBy = asking;
  }
  void act() override {
    constexpr double tooWeak = 10;
    if (active().hp <= tooWeak) return warn(Warning::tooWeak);
    if (exists<obj_Transition>()) return;
    if (global.Money < global.InfinityFee) return warn(Warning::notEnoughBits);
    if (!beginRun()) return;
    pay(global.InfinityFee);
    spawn<obj_bought_text>(525, 25).TotalPrice = global.InfinityFee;
    PlaySoundFX("snd_buy");
  }
  void draw(Canvas& canvas) override {
    Control::draw(canvas);
    write(canvas, x + 74, y - 5, grouped(global.InfinityFee) + " Bits", {.colour = 0xfffff8dc, .align = atEnd});
    write(canvas, x, y - 30, "Opponents start at level " + std::to_string(weakestGuest), {.align = atMiddle});
    canvas.draw(art::sprite("spr_Money_Tab"), 0, 498, 6);
    write(canvas, 478, 12, grouped(global.Money), {.align = atEnd});
  }
};

void buildLobby() {
  global.BattleMusic = towerTune();
  spawn<Backdrop>(0, 0, art::sprite("bg_Tower_Sky"));
  spawn<obj_Room_Label>(8, 4);
  spawn<obj_Back_Button>(519, 17);
  constexpr double aside = 90;  // the largest who climb need the room on the right
  placeTable(aside);
  spawn<obj_Infinity_Battle_Button>(screenWidth / 2 - aside, 278);
  placePartner(420, 270, -1);
}

// ---- the pit stop

// What the chests may hold, richer from band to band. What stands there twice comes twice as often.
struct Pool {
  double upTo;  // waves
  std::vector<int> items;
};
const std::vector<int>& prizes(double waves) {
  static const std::vector<Pool> pools = {{45, {81, 197, 205, 205, 307, 334, 343, 392, 393, 430}},
                                          {90, {81, 205, 307, 334, 335, 343, 387, 388, 392, 430, 447}},
                                          {135, {81, 307, 336, 344, 387, 388, 389, 392, 394, 397, 399, 429, 447}},
                                          {180, {81, 337, 344, 387, 388, 389, 394, 397, 399, 405, 429, 447}},
                                          {225, {81, 337, 344, 345, 384, 385, 389, 390, 394, 397, 399, 405, 447}},
                                          {270, {81, 337, 345, 384, 385, 389, 390, 394, 397, 399, 405, 447, 447}},
                                          {315, {81, 337, 345, 383, 384, 385, 386, 390, 401, 405, 409, 447, 447}},
                                          {1e9, {81, 337, 345, 383, 386, 390, 401, 409, 447, 447}}};
  for (const Pool& pool : pools)
    if (waves <= pool.upTo) return pool.items;
  return pools.back().items;
}

constexpr int leaveX = 206, wayWidth = 84;
void placeWaysOn() {
  const auto place = [&](double x, std::string_view words, art::Ramp ramp, std::function<void()> way) -> Button& {
    auto& button = spawn<Button>(x, 218., [way = std::move(way)] {
      if (exists<obj_Leaderboards_HUD>()) return;
      way();
      PlaySoundFX("snd_Select");
    });
    button.sprite = &art::button(words, ramp, wayWidth, 26);
    button.depth = -100;
    return button;
  };
  place(leaveX, "Leave", art::FIRE, [] { placeTable(); });
  Button& on = place(332, "Continue", art::LEAF, [] {
    global.BattleMusic = towerTune();
    continueRun();
  });
  // A tap too many neither goes on nor ends the climb.
  if (Hand* hand = handInUse()) hand->rest(on, Hand::afterTalk);
}

void drawPlate(Canvas& canvas, double x, double y, std::string_view words) {
  const double half = art::display().width(words) / 2. + 12;
  canvas.rectangle({x - half, y - 11, x + half, y + 11}, art::shade(art::INK), 0.7);
  write(canvas, x, y, words, {.colour = 0xffb4ffff, .align = atMiddle, .upright = atMiddle, .font = art::display()});
}

// Opens one chest, and no other.
class obj_InfTow_Reward_Point_CTRL : public Instance {
 public:
  bool HasChosenChest = false;
  void create() override { onScreen = true; }
  void draw(Canvas& canvas) override {
    if (!HasChosenChest) drawPlate(canvas, 269, 218, "Choose a Chest...");
  }
};
bool& chosen() { return first<obj_InfTow_Reward_Point_CTRL>()->HasChosenChest; }

class obj_Reward_Chest : public Control {
 public:
  const int iAm;
  explicit obj_Reward_Chest(int number) : iAm(number) {}

  void create() override {
    onScreen = true;
    depth = -50;
    sprite = &art::sprite("spr_Chest_Reward");
  }
  bool ready() override { return !chosen(); }
  void act() override {
    chosen() = isOpen = true;
    give(int(global.ChestRew[iAm]));
    image_speed = 0.3;
    placeWaysOn();
  }
  void step() override {
    constexpr double open = 4;
    if (atLeast(image_index, open)) image_index = open, image_speed = 0, itemSize = std::min(1., itemSize + 0.15);
    if (isOpen) above = std::max(0., above - 2);
    if (chosen() && !isOpen) image_alpha = std::max(0.4, image_alpha - 0.2);
  }
  void draw(Canvas& canvas) override {
    canvas.draw(art::sprite("spr_Chest_Stand"), isOpen, x, y - 3);
    if (itemSize > 0) canvas.draw(art::sprite("spr_Chest_Rays"), 0, x, y - 22, {.alpha = itemSize});
    const auto dark = Colour(255 * image_alpha);
    canvas.draw(*sprite, int(image_index), x, y,
                {.blend = ImClicked ? pressedTint : 0xff000000 | dark << 16 | dark << 8 | dark});
    if (itemSize > 0)
      canvas.draw(art::largeItem(int(global.ChestRew[iAm]), 52), 0, x, y - 68 - above,
                  {.xscale = itemSize, .yscale = itemSize});
    if (itemSize > 0 && above == 0 && !exists<obj_Leaderboards_HUD>())
      drawPlate(canvas, x, y - 112, item(global.ChestRew[iAm]).name);
  }
  void tell(const Tell& tell) const override { tell("isOpen", isOpen); }

 private:
  bool isOpen = false;
  double itemSize = 0;  // the prize grows,
  double above = 60;    // and floats down to the chest
};

// The sky tells how high one has come.
const Sprite& terrace() { return art::sprite("bg_Tower_Terrace"); }
class Sky : public Instance {
 public:
  void create() override { depth = 1000; }
  void draw(Canvas& canvas) override {
    constexpr double wavesToASky = 60;
    canvas.draw(terrace(), std::min(terrace().frames - 1, int(global.InfinityWaves / wavesToASky)), 0, 0);
  }
};

void buildPitStop() {
  spawn<Sky>();
  spawn<obj_InfTow_Reward_Point_CTRL>();
  spawn<obj_Room_Label>(8, 4);
  const std::vector<int>& pool = prizes(global.InfinityWaves);
  for (const int chest : {1, 2, 3}) {
    global.ChestRew[chest] = pool[std::size_t(randomWhole(0, int(pool.size()) - 1))];
    spawn<obj_Reward_Chest>(9 + 130. * chest, 166, chest);
  }
  // A wide partner makes room for the way out, as far as the edge of the screen allows.
  const Sprite& partner = pictureOf(active(), "idle");
  const int back = partner.originX, front = partner.width - back;
  placePartner(std::max(back, std::min(86, leaveX - wayWidth / 2 - front)), 292, 1);
}

}  // namespace

void addTowerRooms(World& world) {
  addRoom(world, endlessTower, buildLobby);
  addRoom(world, towerRest, buildPitStop);
}
