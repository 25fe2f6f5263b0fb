// The bodies of the conditions: ice, zaps, stalls, the malware clock, and what rises from a victim.
#include <algorithm>
#include <cmath>

#include "art/art.h"
#include "art/interface/panels.h"
#include "battle/attacks/attack.h"
#include "battle/blow.h"
#include "battle/effects/conditions.h"
#include "battle/fighters/fighter.h"
#include "battle/finish.h"
#include "screen/scenery.h"
#include "screen/sound.h"
#include "screen/text.h"

namespace {

constexpr Colour icy = 0xff40bbd5;

// Whoever is held drops the blow it was about to land.
void breakOffMelee(int side) {
  for (atkMASK* blow : BattleSide(side).all<atkMASK>()) blow->destroy();
}

// Small pictures that rise, grow and fade.
class Rising : public Instance {
 public:
  const Wisp kind;
  explicit Rising(Wisp kind) : kind(kind) {}

  void create() override {
    constexpr std::string_view names[] = {"obj_DataLoss", "obj_Sleep_FX", "obj_Love_Condition_FX"};
    constexpr std::string_view strips[] = {"spr_DataLoss", "spr_Sleep_FX", "spr_Love_Condition_FX"};
    called = names[int(kind)];
    sprite = &art::sprite(strips[int(kind)]);
    depth = -500;
    image_xscale = image_yscale = 0.2;
    gravity = -0.2;
    if (kind == Wisp::bubble) hspeed = random(-1, 1);
  }
  void step() override {
    if (kind == Wisp::bits) hspeed = random(-5, 5);
    if (below(image_xscale, 1))
      image_xscale = image_yscale = image_xscale + 0.1;
    else
      image_alpha -= 0.05;
    if (!below(0, image_alpha)) destroy();
  }
};

// A crashed monster leaves a message, as programs do.
class obj_Malware_HUD : public SideObject {
 public:
  using SideObject::SideObject;

  void create() override {
    called = "obj_Malware_HUD";
    depth = -150;  // the results lie over it
    x = within(x, width / 2, room().width - width / 2);
    y = std::max(y, 120.);
    PlaySoundFX("snd_WindowsError");
  }
  void draw(Canvas& canvas) override {
    canvas.draw(art::paper(width, height), x - width / 2, y - 44);
    canvas.draw(art::sprite("spr_Malware_HUD"), 0, x, y - 54);
    write(canvas, x, y - 32, BattleSide(owner).monster().shownName() + ".exe has stopped working",
          {.colour = 0xff100b18, .align = atMiddle, .shadow = noShadow, .width = 135});
  }

 private:
  static constexpr int width = 150, height = 44;
};

}  // namespace

void letRise(Wisp kind, double x, double y) { spawn<Rising>(x, y, kind); }

// ---- ice

void obj_Frozen::create() {
  sprite = &art::sprite("spr_Frozen");
  image_speed = 0.8;
  depth = -400;
  alarm[0] = randomWhole(125, 250);
  const Fighter* victim = BattleSide(owner).fighter();
  if (!victim) return;
  // Large enough for the whole of its victim, by half sizes.
  const Box body = victim->sprite->box(int(victim->image_index));
  constexpr double rim = 15;
  const auto scale = [](double needed, int size) { return std::max(1., std::ceil(2 * needed / size) / 2); };
  image_xscale = scale(body.right - body.left, sprite->width);
  image_yscale = scale(body.bottom - body.top + rim, sprite->height);
}

void obj_Frozen::melt() {
  melting = true;
  image_speed = 0.5;
  if (Fighter* fighter = BattleSide(owner).fighter()) fighter->acao = Fighter::wake;
}

void obj_Frozen::crack() { WasHit++; }

void obj_Frozen::step() {
  if (battleOver()) return destroy();
  Fighter* fighter = BattleSide(owner).fighter();
  if (!fighter) return;
  fighter->image_blend = icy;
  fighter->hspeed = 0;
  if (!melting && atLeast(image_index, 2)) image_speed = 0;
  if (const auto* floor = ::first<obj_Floor>()) y = floor->y;
  breakOffMelee(owner);
  if (WasHit >= 2) melt();
}

void obj_Frozen::contacts() {
  if (melting) return;
  touch<Fighter>([this](Fighter& victim) {
    if (victim.owner != owner) return;
    victim.hspeed = victim.vspeed = victim.image_speed = victim.image_index = 0;
    victim.acao = Fighter::flinch;
    victim.alarm[Fighter::wait] = 5;
  });
}

void obj_Frozen::animationEnd() {
  if (!melting) return;
  const BattleSide victim(owner);
  for (double* code : {&victim->BtlAtkCOND, &victim->BtlSpAtkCOND, &victim->BtlExtraCOND})
    if (*code == int(Ailment::freeze)) *code = 0;
  destroy();
}

void obj_Frozen::draw(Canvas& canvas) {
  drawSelf(canvas);
  if (WasHit > 0 && atLeast(image_index, 2) && below(image_index, 3))
    canvas.draw(art::sprite("spr_Frozen_Cracked_FX"), 0, x, y, {.xscale = image_xscale, .yscale = image_yscale});
}

// ---- zap and stall

Hold* firstHold(Hold::Kind kind) {
  for (Hold& one : all<Hold>())
    if (one.kind == kind) return &one;
  return nullptr;
}

void Hold::create() {
  called = kind == zap ? "obj_Paralysis" : "obj_LowMemory";
  sprite = &art::sprite(kind == zap ? "spr_Paralysis" : "spr_LowMemory");
  image_speed = kind == zap ? 0.6 : 0.8;
  depth = -450;
  breakOffMelee(owner);
}

void Hold::step() {
  if (const Fighter* fighter = BattleSide(owner).fighter(); fighter && kind == stall) x = fighter->x;
}

void Hold::contacts() {
  touch<Fighter>([this](Fighter& victim) {
    if (victim.owner != owner || victim.acao == Fighter::special) return;
    victim.hspeed = victim.vspeed = victim.image_index = 0;
    if (kind == stall) {
      victim.alarm.delay(Fighter::wait);
    } else {
      victim.image_speed = 0;
      victim.acao = Fighter::flinch;
      victim.alarm[Fighter::wait] = 5;
    }
  });
}

// ---- malware

void MalwareClock::create() {
  called = owner == 0 ? "obj_Malware_FX_PLAYER" : "obj_Malware_FX_ENEMY";
  sprite = &art::sprite("spr_Malware_FX");
  depth = -480;
  alarm[0] = 50;
  if (const Fighter* victim = BattleSide(owner).fighter()) height = 1.1 * victim->spriteHeight();
}

void MalwareClock::ring(int) {
  constexpr double lastStep = 7;
  if (image_index < lastStep)
    image_index++, alarm[0] = 50;
  else
    image_speed = 0.15;
}

void MalwareClock::step() {
  const BattleSide victim(owner);
  const Fighter *own = victim.fighter(), *foe = victim.foe().fighter();
  if (!hasCondition(victim, Ailment::malware)) return destroy();
  if (!own || !foe) return;
  x = own->x;
  y = own->y - height;
  constexpr double crashed = 8;
  if (atLeast(image_index, crashed)) return;
  if (foe->acao == Fighter::flinch) image_index = 0, alarm[0] = 50;
  if (own->acao == Fighter::block) alarm.delay(0);
}

void MalwareClock::animationEnd() {
  const BattleSide victim(owner);
  land({victim, Blow::ailment, victim.monster().hp});
  spawn<obj_Malware_HUD>(x, y, owner);
  destroy();
}
