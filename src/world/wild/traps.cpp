// What hurts: traps and mines that wait for a foot, sentinels that watch over a circle, bombs that go off where they
// fall.
#include "art/art.h"
#include "world/maps.h"
#include "world/wild/blast.h"
#include "world/wild/piece.h"

namespace {

using Wild = obj_Zuvo_HUNT;

enum Alarm { arming, end };

// ---- traps and mines

struct Kind {
  int item, frame;
  std::initializer_list<int> delays;  // frames until it lies ready; -1: it never does
  const Blast& blast;
  bool mine = false;
  double reach = 0;  // it goes off when somebody comes so near
};
const Kind kinds[] = {
    {63, 0, {20}, blast::smallMine, true},  {64, 1, {30}, blast::bigMine, true},
    {65, 2, {40}, blast::jumboMine, true},  {444, 7, {30, 40, 60, 120, -1}, blast::jumboMine, true},
    {66, 3, {40}, blast::shock, false, 60}, {67, 4, {20}, blast::paralysis},
    {68, 5, {30}, blast::poison},           {69, 6, {30}, blast::burn},
};

class obj_Hunt_Trap : public HuntPiece {
 public:
  explicit obj_Hunt_Trap(const Kind& kind) : HuntPiece(kind.item, {3, 4}), kind(kind) {}
  void create() override {
    HuntPiece::create();
    called = kind.mine ? "obj_Hunt_Mine" : "obj_Hunt_Trap";
    sprite = &art::sprite("spr_Hunt_Trap");
    image_index = kind.frame;
  }
  void ring(int) override { ready(6); }
  void contacts() override {
    if (!IsSet) return;
    for (const Wild& one : all<Wild>())
      if (overlap(bounds(), one.ground())) return kind.reach > 0 ? destroy() : goOff();
  }
  bool mine() const { return kind.mine; }
  static bool isUnder(const HuntPiece& piece, bool orMine) {
    for (const obj_Hunt_Trap& one : all<obj_Hunt_Trap>())
      if (&one != &piece && (orMine || !one.mine()) && overlap(piece.bounds(), one.bounds())) return true;
    return false;
  }

 protected:
  bool crowded() const override { return isUnder(*this, mine()); }
  void placed() override { alarm[arming] = pick(kind.delays); }
  void live() override {
    const Wild* next = IsSet && kind.reach > 0 ? nearest<Wild>(x, y) : nullptr;
    if (next && gap(bounds(), next->ground()) < kind.reach) goOff();
  }

 private:
  void goOff() {
    spawn<obj_Gear_Explosion>(x, y, kind.blast);
    destroy();
  }
  const Kind& kind;
};

// ---- sentinels

struct Guard {
  int item;
  std::string_view picture;
  Colour colour;
  int most;  // so many may stand on a map, of whatever kind
  int odds;  // one of so many frames strikes each victim
  const Blast& blast;
};
const Guard guards[] = {{172, "spr_Sentinel_Stun", 0xffffde00, 6, 20, blast::jolt},
                        {173, "spr_Sentinel_Burn", 0xffb50810, 3, 50, blast::burn},
                        {174, "spr_Sentinel_Freeze", 0xff0094ff, 1, 100, blast::freeze},
                        {175, "spr_Sentinel_Poison", 0xff7848c0, 3, 75, blast::poison}};

class obj_Hunt_Sentinel : public HuntPiece {
 public:
  explicit obj_Hunt_Sentinel(const Guard& guard) : HuntPiece(guard.item, {3, 4}), guard(guard) {}
  void create() override {
    HuntPiece::create();
    sprite = &art::sprite(guard.picture);
    image_speed = 0.3;
  }
  void ring(int which) override;
  void drawRange(Canvas& canvas) const {
    if (!IsSet) return;
    canvas.ellipse(x, y, wide, deep, guard.colour, 0.2);
    canvas.ellipse(x, y, wide - 4, deep - 3, guard.colour, 0.12);
  }

 protected:
  bool forbidden() const override { return HuntPiece::forbidden() || count<obj_Hunt_Sentinel>() > guard.most; }
  bool crowded() const override { return obj_Hunt_Trap::isUnder(*this, false); }
  void placed() override;
  void live() override {
    if (!IsSet) return;
    for (const Wild& one : all<Wild>())
      if (strikes(one) && randomWhole(1, guard.odds) == 1) spawn<obj_Gear_Explosion>(one.x, one.y, guard.blast);
  }

 private:
  static constexpr double wide = 96, deep = 60;  // half its circle
  static constexpr double delay = 120, life = 9000;

  bool strikes(const Wild& one) const {
    if (std::hypot((one.x - x) / wide, (one.y - y) / deep) > 1 || one.acao == Wild::beaten) return false;
    return guard.blast.status == Wild::healthy ? one.acao != Wild::hit && !one.selected
                                               : one.MyStats != guard.blast.status;
  }
  const Guard& guard;
};

// Their circles lie on the ground, below everybody's feet.
class SentinelRanges : public Instance {
 public:
  void create() override { depth = layer::lying - 1; }
  void draw(Canvas& canvas) override {
    for (const obj_Hunt_Sentinel& one : all<obj_Hunt_Sentinel>()) one.drawRange(canvas);
  }
};

void obj_Hunt_Sentinel::placed() {
  alarm[arming] = delay;
  alarm[end] = life;
  if (!exists<SentinelRanges>()) spawn<SentinelRanges>();
}

void obj_Hunt_Sentinel::ring(int which) {
  if (which == arming) return ready(50);
  spawn<obj_Gear_Explosion>(x, y - 25, blast::bigMine);
  destroy();
}

// ---- bombs

struct Bomb {
  int item;
  const Blast& blast;
};
const Bomb bombs[] = {{70, blast::bomb}, {71, blast::shock}, {72, blast::poison}, {73, blast::freeze}};

class obj_Hunt_Bomb : public HuntPiece {
 public:
  explicit obj_Hunt_Bomb(const Bomb& bomb) : HuntPiece(bomb.item, {3, 4}), bomb(bomb) {}

 protected:
  bool crowded() const override { return over<obj_Hunt_Trap>(); }
  void placed() override {
    spawn<obj_Gear_Explosion>(x, y, bomb.blast);
    destroy();
  }

 private:
  const Bomb& bomb;
};

}  // namespace

Use trapFor(int item) { return carrying<obj_Hunt_Trap>(kinds, item); }
Use sentinelFor(int item) { return carrying<obj_Hunt_Sentinel>(guards, item); }
Use bombFor(int item) { return carrying<obj_Hunt_Bomb>(bombs, item); }
