// What changes a whole place: incense that draws rare ones, cards that call a strong one, the lure for big fish; and
// the booster that makes every fight teach more.
#include "art/art.h"
#include "battle/battle.h"
#include "battle/controller.h"
#include "battle/finish.h"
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

struct Incense {
  int item, frame;
  double luck;  // what it adds to that of the place
};
constexpr Incense incenses[] = {{168, 0, 10}, {169, 1, 20}, {170, 2, 30}, {171, 3, 40}};

class obj_Hunt_Incense : public HuntPiece {
 public:
  explicit obj_Hunt_Incense(const Incense& incense) : HuntPiece(incense.item, {2}), incense(incense) {}
  void create() override {
    HuntPiece::create();
    sprite = &art::sprite("spr_Incense");
    image_index = incense.frame;
  }
  void ring(int) override {
    effect("obj_Incense_FX", x, y - 15);
    alarm[0] = 30;
  }

 protected:
  bool forbidden() const override { return HuntPiece::forbidden() || count<obj_Hunt_Incense>() > 1; }
  void placed() override {
    alarm[0] = 3;
    global.Incense = incense.luck;
  }

 private:
  const Incense& incense;
};

// ---- monster cards

struct Card {
  int item, level;
  std::array<int, 9> guests;  // one of each family, from dragons to plants
};
constexpr Card cards[] = {{334, 1, {255, 71, 254, 607, 377, 251, 38, 49, 258}},
                          {335, 2, {119, 93, 137, 497, 527, 423, 88, 87, 111}},
                          {336, 3, {166, 199, 463, 181, 195, 170, 189, 186, 358}},
                          {337, 4, {172, 204, 209, 370, 354, 262, 154, 208, 359}}};

int levelOf(const Card& card) { return 30 + 10 * card.level; }  // of its guests

// Does the partner beat most of its guests?
bool isWinnable(const Card& card) {
  const auto beaten = [&card](int guest) {
    Monster foe = expectedOpponent(guest, levelOf(card));
    foe.maxhp *= healthByCard;
    return cost(active(), foe) < 1;
  };
  return std::ranges::count_if(card.guests, beaten) * 2 > std::ssize(card.guests);
}

class obj_MonsterCard : public HuntPiece {
 public:
  explicit obj_MonsterCard(const Card& card) : HuntPiece(card.item, {2}), card(card) {}

 protected:
  bool forbidden() const override {  // a large guest needs room
    constexpr double room = 30;
    const Box here = bounds();
    return walled({here.left - room, here.top - room, here.right + room, here.bottom + room});
  }
  void placed() override {
    constexpr double never = 100000;
    const int guest = card.guests[std::size_t(randomWhole(0, int(card.guests.size()) - 1))];
    spawn<obj_Zuvo_HUNT>(x, y, guest, levelOf(card), never, card.level);
    PlaySoundFX("snd_MC_Spawn");
    destroy();
  }

 private:
  const Card& card;
};

// ---- the booster

struct Booster {
  int item;
  double times;  // as much experience
};
constexpr Booster boosters[] = {{343, 2}, {344, 3}, {345, 4}};

class obj_XpBooster : public HuntPiece {
 public:
  explicit obj_XpBooster(const Booster& booster) : HuntPiece(booster.item, {3, 4}), booster(booster) {}

 protected:
  bool forbidden() const override { return global.XpBooster > 1; }
  void placed() override {
    constexpr double tenMinutes = 18000;
    global.XpBooster = booster.times;
    global.XpBoosterTimer = tenMinutes;
    effect("obj_QuorinWorld_HUD_FX", 0, 0);
    destroy();
  }

 private:
  const Booster& booster;
};

// ---- lures for fish

struct Lure {
  int item;
  std::initializer_list<int> wait;  // frames until something bites: one of these
  std::string_view fish;
  Colour tint;  // of what bites
};
const Lure lures[] = {{256, {200, 400}, "14 15 260x2 261x2 262x2", 0xffffd541},
                      {257, {210, 450}, "16 17 260 263 264 265", 0xff5c8bff},
                      {258, {220, 500}, "16 18 265 266 267 268", 0xfffa5e9b},
                      {259, {230, 600}, "265 269 270 271", 0xff1ec425}};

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
  explicit obj_Fishing_Bait(const Lure& lure) : HuntPiece(lure.item, {2, 3, 4}), lure(lure) {}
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

Use incenseFor(int item) { return carrying<obj_Hunt_Incense>(incenses, item); }
Use cardFor(int item) { return carrying<obj_MonsterCard>(cards, item); }
Use boosterFor(int item) { return carrying<obj_XpBooster>(boosters, item); }
Use lureFor(int item) { return carrying<obj_Fishing_Bait>(lures, item); }

void tellWhatBites(int item, std::vector<Source>& found) {
  constexpr double bite = 0.2;  // minutes until it comes
  for (const Lure& one : lures) {
    const std::vector<int> fish = readLots(one.fish);
    const double share = double(std::ranges::count(fish, item)) / double(fish.size());
    const Source source = share > 0 ? sourceOf(one.item) : Source();
    if (share > 0 && (owned(one.item) > 0 || !source.kind.empty()))
      found.push_back({"lure", &maps()[villageOfOstrevel], ::item(one.item).name, (source.minutes + bite) / share, 0,
                       one.item, share});
  }
}

void tellWhatGuestsLeave(int item, std::vector<Source>& found) {
  constexpr double boss = 5;  // minutes
  for (const Card& one : cards) {
    const Spoils spoils = spoilsOfCard(one.level);
    const auto spoil = spoils.find(item);
    if (spoil == spoils.end() || !isWinnable(one)) continue;
    const bool ready = owned(one.item) > 0;
    const Source source = ready ? Source() : sourceOf(one.item);
    if (ready || !source.kind.empty())
      found.push_back({"card", nullptr, ::item(one.item).name, (boss + source.minutes) / spoil->second, 0, one.item,
                       spoil->second});
  }
}
