#include "world/wild/drop.h"

#include "art/art.h"
#include "battle/battle.h"
#include "record/slots.h"
#include "screen/effects.h"
#include "screen/sound.h"
#include "screen/toasts.h"
#include "world/camera.h"
#include "world/maps.h"

void obj_Data_Drop_Map::create() {
  sprite = &art::sprite("d" + std::to_string(int(ini)) + "_icon");
  image_blend = 0xff82ffff;
  depth = layer::hanging;  // no tree may hide a catch
  hspeed = random(-5, 5), vspeed = random(-5, 5);
  friction = 0.8;
  PlaySoundFX("snd_DataDrop");
}

void obj_Data_Drop_Map::step() {
  constexpr double edge = 20;
  x = within(x, edge, room().width - edge);
  if (freeSlot()) return;
  warn(Warning::cannotCollect);
  destroy();
}

void obj_Data_Drop_Map::press() { takeTap(); }

// Wild ones are no better than they should be: their individual values stay low.
void obj_Data_Drop_Map::release() {
  if (!roaming()) return;
  Monster found = wildOpponent(ini, iniLv);
  for (const auto value : Monster::individual) found.*value = randomWhole(0, 10);
  if (!storeData(found)) return;
  effect("obj_CollectItem", x, y);
  PlaySoundFX("snd_ItemDrop_Collect");
  destroy();
}

void obj_Data_Drop_Map::draw(Canvas& canvas) {
  canvas.draw(art::sprite("spr_ItemFlare_FX"), int(World::current().frames / 4), x, y,
              {.xscale = 0.8, .yscale = 0.8, .alpha = 0.8});
  drawSelf(canvas);
}

bool obj_Data_Drop_Map::reachable() { return roaming(); }

void obj_Data_Drop_Map::tell(const Tell& tell) const {
  tell("ini", ini);
  tell("iniLv", iniLv);
}
