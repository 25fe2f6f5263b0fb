// What changes a whole place: incense that draws rare ones, cards that call a strong one, the lure for big fish; and
// the booster that makes every fight teach more.
#include "art/art.h"
#include "items/sources.h"
#include "record/items.h"
#include "record/state.h"
#include "screen/effects.h"
#include "screen/sound.h"
#include "tables/items.h"
#include "world/fishing.h"
#include "world/lots.h"
#include "world/maps.h"
#include "world/wild/piece.h"
#include "world/wild/wild.h"

namespace {

class obj_Hunt_Incense : public HuntPiece {
 public:
  explicit obj_Hunt_Incense(int item) : HuntPiece(item, {2}) {}
  void create() override {
    HuntPiece::create();
    sprite = &art::sprite("spr_Incense");
    image_index = strength();
  }
  void ring(int) override {
    effect("obj_Incense_FX", x, y - 15);
    alarm[0] = 30;
  }

 protected:
  bool forbidden() const override { return HuntPiece::forbidden() || count<obj_Hunt_Incense>() > 1; }
  void placed() override {
    alarm[0] = 3;
    global.Incense = 10 * (strength() + 1);
  }

 private:
  static constexpr int first = 168;
  int strength() const { return item - first; }
};

// ---- monster cards

// One of each family, from dragons to plants.
constexpr int guests[4][9] = {{255, 71, 254, 607, 377, 251, 38, 49, 258},
                              {119, 93, 137, 497, 527, 423, 88, 87, 111},
                              {166, 199, 463, 181, 195, 170, 189, 186, 358},
                              {172, 204, 209, 370, 354, 262, 154, 208, 359}};

class obj_MonsterCard : public HuntPiece {
 public:
  explicit obj_MonsterCard(int item) : HuntPiece(item, {2}) {}

 protected:
  bool forbidden() const override {  // a large guest needs room
    constexpr double room = 30;
    const Box here = bounds();
    return walled({here.left - room, here.top - room, here.right + room, here.bottom + room});
  }
  void placed() override {
    constexpr int first = 334;
    constexpr double never = 100000;
    const int level = item - first + 1;
    spawn<obj_Zuvo_HUNT>(x, y, guests[level - 1][randomWhole(0, 8)], 30 + 10 * level, never, level);
    PlaySoundFX("snd_MC_Spawn");
    destroy();
  }
};

// ---- the booster

class obj_XpBooster : public HuntPiece {
 public:
  explicit obj_XpBooster(int item) : HuntPiece(item, {3, 4}) {}

 protected:
  bool forbidden() const override { return global.XpBooster > 1; }
  void placed() override {
    constexpr int first = 343;
    constexpr double tenMinutes = 18000;
    global.XpBooster = item - first + 2;
    global.XpBoosterTimer = tenMinutes;
    effect("obj_QuorinWorld_HUD_FX", 0, 0);
    destroy();
  }
};

// ---- lures for fish

struct Lure {
  std::initializer_list<int> wait;  // frames until something bites: one of these
  std::string_view fish;
  Colour tint;  // of what bites
};
constexpr int firstLure = 256;
const Lure lures[] = {{{200, 400}, "14 15 260x2 261x2 262x2", 0xffffd541},
                      {{210, 450}, "16 17 260 263 264 265", 0xff5c8bff},
                      {{220, 500}, "16 18 265 266 267 268", 0xfffa5e9b},
                      {{230, 600}, "265 269 270 271", 0xff1ec425}};

// It has to be out of the water before it can be caught: whoever taps too early may tap again.
class obj_SpFish : public LeapingFish {
 public:
  using LeapingFish::LeapingFish;
  void create() override {
    LeapingFish::create();
    canCatch = 0;
    alarm[0] = 5;
  }
  void ring(int) override { canCatch = 1; }
};

class obj_Fishing_Bait : public HuntPiece {
 public:
  explicit obj_Fishing_Bait(int item) : HuntPiece(item, {2, 3, 4}), lure(lures[item - firstLure]) {}
  void ring(int which) override {
    if (which == bob) {
      y += YY = -YY;
      alarm[bob] = 30;
      return;
    }
    obj_SpFish& fish = spawn<obj_SpFish>(x, y, drawOf(readLots(lure.fish)));
    fish.image_blend = lure.tint;
    PlaySoundFX("snd_Splash");
    destroy();
  }
  void draw(Canvas& canvas) override {
    if (!drag)
      canvas.draw(art::sprite("spr_water_ripple"), int(World::current().frames / 5), x, y,
                  {.xscale = 0.25, .yscale = 0.25, .alpha = 0.8});
    drawSelf(canvas);
  }

 protected:
  bool forbidden() const override { return !lies<obj_water>(bounds()) || over<obj_Fishing_Bait>(); }
  void placed() override {
    alarm[bob] = 30;
    alarm[bite] = pick(lure.wait);
  }

 private:
  enum Alarm { bob, bite };
  const Lure& lure;
  double YY = 1;
};

}  // namespace

void carryIncense(int item) { spawn<obj_Hunt_Incense>(0, 0, item); }
void carryCard(int item) { spawn<obj_MonsterCard>(0, 0, item); }
void carryBooster(int item) { spawn<obj_XpBooster>(0, 0, item); }
void tellWhatBites(int item, std::vector<Source>& found) {
  constexpr double bite = 0.2;  // minutes until it comes
  for (const Lure& one : lures) {
    const std::vector<int> fish = readLots(one.fish);
    const auto lots = std::ranges::count(fish, item);
    const int lure = firstLure + int(&one - lures);
    const Source source = lots > 0 ? sourceOf(lure) : Source();
    if (lots > 0 && (owned(lure) > 0 || !source.kind.empty()))
      found.push_back(
          {"lure", nullptr, ::item(lure).name, (source.minutes + bite) * double(fish.size()) / double(lots)});
  }
}
void carryLure(int item) { spawn<obj_Fishing_Bait>(0, 0, item); }
