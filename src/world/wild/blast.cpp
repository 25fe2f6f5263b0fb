#include "world/wild/blast.h"

#include "art/art.h"
#include "screen/sound.h"
#include "world/maps.h"

void obj_Gear_Explosion::create() {
  sprite = &art::sprite(kind.picture);
  shape = &area;
  image_speed = 0.4;
  image_xscale = image_yscale = kind.size;
  depth = layer::standing(*this) - kind.size;
  if (!kind.sound.empty()) PlaySoundFX(kind.sound);
}

// Who is stunned already feels no more of it.
void obj_Gear_Explosion::contacts() {
  using Wild = obj_Zuvo_HUNT;
  constexpr double spent = 3;  // pictures
  if (atLeast(image_index, spent)) return;
  touch<Wild>([this](Wild& one) {
    if (one.acao == Wild::hit || one.acao == Wild::beaten || std::ranges::count(victims, &one) > 0) return;
    victims.push_back(&one);
    if (one.InAnalysis) first<obj_Target_Opponent>()->destroy();
    one.selected = false;
    one.MyDamage += kind.damage;
    if (kind.status != Wild::healthy) one.afflict(kind.status);
    if (kind.status != Wild::iced) one.stun(kind.stun, kind.shakes);
  });
}
