#include "battle/pickups.h"

#include "art/art.h"
#include "battle/battle.h"
#include "battle/blow.h"
#include "battle/fighters/fighter.h"
#include "battle/finish.h"
#include "record/growth.h"
#include "record/items.h"
#include "record/slots.h"
#include "screen/effects.h"
#include "screen/scenery.h"
#include "screen/sound.h"
#include "screen/toasts.h"
#include "tables/items.h"
#include "tables/species.h"

namespace {

// Every family has a pastille and a vitamin of its own.
int forFamily(int item, double family) {
  if (item != Item::dragonPastille && item != Item::dragonVitamin) return item;
  return family == 0 ? Item::smallMeat : item + int(family) - 1;
}

constexpr int pastille = Item::dragonPastille;
constexpr int loose[] = {26, 27, 28, 29, 5, 6, 7, 8, 9, pastille, pastille, pastille, pastille, pastille};

bool specialOf(int side) { return global.side[side].ActivateSpecial == 1; }

}  // namespace

// ---- flight

void Thrown::fly() {
  const Fighter* fighter = BattleSide(owner).fighter();
  const int towards = fighter && fighter->x < x ? -1 : 1;
  vspeed = -random(2, 12);
  hspeed = random(1, 8) * towards;
  friction = random(0.05, 0.15);
}

void Thrown::fall() {
  Box feet = bounds();
  feet.bottom += 1;
  const auto* floor = ::first<obj_Floor>();
  gravity = floor && overlap(feet, floor->bounds()) ? 0 : 1;
  const double half = spriteWidth() / 2;  // nothing rolls out of sight
  x = within(x, half, room().width - half);
}

void Thrown::contacts() {
  touch<obj_Floor>([this](obj_Floor&) {
    vspeed *= -0.75;
    if (std::abs(vspeed) < 1) vspeed = 0;
  });
  touch<obj_Wall>([this](obj_Wall&) { hspeed = 0; });
}

// ---- orbs

void SpecialOrb::create() {
  called = owner == 0 ? "obj_SpecialBall_Player" : "obj_SpecialBall_Enemy";
  const int flying = int(BattleSide(owner).all<SpecialOrb>().size());
  constexpr int many = 8, most = 10;
  if (flying > most) return destroy();
  const int luck = randomWhole(0, 49);
  size = flying >= many || luck < 30 ? 0 : luck < 45 ? 1 : 2;
  sprite = &art::sprite("spr_SpecialBall");
  image_index = size * 2 + owner;
  depth = -300;
  fly();
  alarm[0] = random(5, 25);
}

void SpecialOrb::step() {
  fall();
  if (specialOf(1 - owner)) destroy();
}

void SpecialOrb::ring(int) {
  BattleSide(owner)->Special += 3 * (size + 1);
  effect("obj_Orb_Pickup", x, y);
  destroy();
}

void HealOrb::create() {
  called = owner == 0 ? "obj_HealBall_Player" : "obj_HealBall_Enemy";
  sprite = &art::sprite("spr_HealBall");
  image_speed = 0.3;
  depth = -310;
  if (device().touch) image_xscale = image_yscale = 1.5;
  fly();
  alarm[0] = random(40, 65);
  alarm[1] = owner == 0 ? 3.5 : -1;
}

void HealOrb::step() {
  fall();
  if (specialOf(1 - owner)) return destroy();
  if (owner == 1 && randomWhole(0, 399) <= 5) drink();
}

void HealOrb::ring(int alarm) { alarm == 0 ? destroy() : void(grabbable = true); }

void HealOrb::hold() {
  if (owner == 0 && grabbable) drink();
}

void HealOrb::drink() {
  const BattleSide own(owner);
  heal(own, std::floor(within(own.monster().maxhp * 0.03, 3, 300)));
  if (Fighter* fighter = own.fighter()) effect("obj_sparks1", *fighter);
  effect("obj_Orb_Pickup", x, y);
  destroy();
}

// ---- drops

Point dropPoint() {
  const Fighter* foe = opponentSide.fighter();
  return foe ? Point{foe->x, foe->y - 0.8 * foe->spriteHeight()} : Point{room().width / 2, 120};
}

void dropItem(int item) {
  const auto [x, y] = dropPoint();
  spawn<obj_Item_Drop>(x, y).item = item;
  global.DropAmount++;
}

std::vector<int> knockedOut(double family) {
  std::vector<int> all;
  for (const int item : loose) all.push_back(forFamily(item, family));
  return all;
}

// It comes back over the opponent's head.
void Loot::outside() {
  const Fighter* foe = opponentSide.fighter();
  x = foe ? foe->x : room().width / 2;
  y = (foe ? foe->y : floorTop) - 60;
  hspeed = 0;
}

void obj_Item_Drop::create() {
  depth = -320;
  sprite = &art::sprite("spr_Items");
  item = loose[randomWhole(0, int(std::size(loose)) - 1)];
  fly();
  if (!exists<obj_Battle_Finish>()) PlaySoundFX("snd_ItemDrop");
}

void obj_Item_Drop::step() {
  fall();
  item = forFamily(item, global.opponent.family);
  image_index = item;
}

// Only what the store took is listed and sounds collected; what did not fit is lost without a cheer.
void obj_Item_Drop::release() {
  if (give(item)) {
    for (double& listed : global.DropID) {
      if (listed != 0) continue;
      listed = item;
      break;
    }
    PlaySoundFX("snd_ItemDrop_Collect");
  }
  effect("obj_CollectItem", x, y);
  destroy();
}

// ---- the opponent as data

bool storeData(const Monster& foe) {
  Monster* const slot = freeSlot();
  if (!slot) return false;
  Monster& monster = *slot;
  monster = {};  // who is moved away leaves age and illness behind
  for (const auto field : {&Monster::zuvo, &Monster::EvoStage, &Monster::level, &Monster::family, &Monster::atribute,
                           &Monster::ElemAttribute, &Monster::spirit})
    monster.*field = foe.*field;
  for (const Monster::Five& values : {Monster::base, Monster::individual, Monster::trained})
    for (const auto value : values) monster.*value = foe.*value;
  monster.ZuvoName = monster.OGName = foe.OGName;
  global.bios[foe.zuvo] = 2;
  monster.CanEVOLVE = foe.EvoStage == Stage::noLevel ? 0 : 1;
  drawCharacter(monster);
  monster.computeStats();
  monster.hp = monster.maxhp;
  monster.Maxxp = experienceFor(foe.level);
  return true;
}

void obj_Data_Drop::create() {
  depth = -330;
  sprite = &art::sprite("d" + std::to_string(int(global.opponent.zuvo)) + "_icon");
  image_blend = 0xff82ffff;
  fly();
  global.HasDataDropped = 1;
  PlaySoundFX("snd_DataDrop");
}

void obj_Data_Drop::step() {
  fall();
  if (freeSlot()) return;
  warn(Warning::cannotCollect);
  destroy();
}

void obj_Data_Drop::release() {
  if (!storeData(global.opponent)) return;
  global.HasDataCollected = 1;
  effect("obj_CollectItem", x, y);
  PlaySoundFX("snd_ItemDrop_Collect");
  destroy();
}

void obj_Data_Drop::draw(Canvas& canvas) {
  canvas.draw(art::sprite("spr_ItemFlare_FX"), int(World::current().frames / 4), x, y,
              {.xscale = 0.8, .yscale = 0.8, .alpha = 0.8});
  drawSelf(canvas);
}
