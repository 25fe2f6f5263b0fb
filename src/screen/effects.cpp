#include "screen/effects.h"

#include <cassert>

#include "art/art.h"
#include "record/state.h"
#include "screen/camera.h"
#include "screen/scenery.h"
#include "screen/sound.h"
#include "tables/rooms.h"

namespace {

double heightOrder(const Effect& one, double offset = 0) { return room().height - (one.y + offset); }

// ---- what single effects do at their birth and in every frame

// In a fight it glows behind the fighters: before them one reads what has changed.
void standBack(Effect& one) {
  constexpr double behindAll = 140;
  if (room().number == battleRoom) one.depth = behindAll;
}

void soundOfPower(Effect& one) {
  standBack(one);
  const int here = room().number;
  PlaySoundFX(here == specialFoodRoom ? "snd_Eat" : here == battleRoom ? "snd_PowerUp" : "snd_LevelUp");
}

void soundOfBirth(Effect&) {
  if (room().number == battleRoom) PlaySoundFX("snd_LevelUp");
  if (room().number == mainRoom) PlaySoundFX("snd_EggCrack");
}

void soundOfLevel(Effect&) {  // once for several levels
  if (!loudspeaker().playing(audio::number("snd_LevelUp"))) PlaySoundFX("snd_LevelUp");
}

void standOnFloor(Effect& one) {
  if (const auto* floor = first<obj_Floor>()) one.y = floor->y;
}

void glowBehindFighter(Effect& one) {
  one.image_xscale = one.image_yscale = 1.5;
  if (const Instance* fighter = one.Target.get()) {
    one.depth = fighter->depth + 10;
    one.x = fighter->x;
    const double top = fighter->bounds().top - 20;
    one.y = fighter->y - within(fighter->spriteHeight() / 2, 0, std::max(0., top));
  }
  const auto* camera = first<obj_Camera>();
  if (!camera || camera->zoom == 1) one.destroy();
}

void hoverOverHead(Effect& one) {
  if (const Instance* dizzy = one.Target.get()) one.y = dizzy->y - dizzy->spriteHeight() - 10;
}

void sortByHeightOutside(Effect& one) {
  if (room().number != mainRoom) one.depth = heightOrder(one);
}

void besideFieldHud(Effect& one) { one.x = 34, one.y = 19, one.depth = -501; }  // before the panel

void startPuff(Effect& one) {
  one.image_xscale = one.image_yscale = 0.2;
  one.hspeed = random(-0.3, 0.3);
  one.gravity = -0.1;
  one.depth = heightOrder(one, 20);
}

// Grows to a size, then fades away.
void growAndFade(Effect& one, double growth, double full, double fading) {
  if (below(one.image_xscale, full))
    one.image_xscale = one.image_yscale = one.image_xscale + growth;
  else
    one.image_alpha -= fading;
  if (!below(0, one.image_alpha)) one.destroy();
}
void puff(Effect& one) { growAndFade(one, 0.1, 1, 0.05); }

void startDroplet(Effect& one) {
  one.image_xscale = one.image_yscale = 0.2;
  one.hspeed = random(-1.1, 1.1);
  one.vspeed = -6;
  one.gravity = 0.6;
  one.depth = heightOrder(one, 32);
}
void droplet(Effect& one) { growAndFade(one, 0.03, 0.4, 0.06); }

void flicker(Effect& one) {
  one.image_index = randomWhole(0, 6);
  one.hspeed = random(-2, 2);
  one.alarm[1] = randomWhole(10, 30);
}
void startSpark(Effect& one) {
  one.gravity = -0.3;
  one.XX = double(World::current().frames);  // when it was born
  flicker(one);
}
void spark(Effect& one) {
  if (!one.alarm.running(1)) flicker(one);
  if (double(World::current().frames) - one.XX >= 10) one.image_alpha -= 0.08;
  if (!below(0, one.image_alpha)) one.destroy();
}

void curse(Effect& one) {
  one.gravity = -0.2;
  one.hspeed = random(-5, 5);
}

void startMoon(Effect& one) { one.image_xscale = one.image_yscale = 0.2; }
void moon(Effect& one) {
  one.gravity = -0.08;
  growAndFade(one, 0.03, 2, 0.05);
}
void lieFlat(Effect& one) { one.image_yscale = 0.2; }

void startGlitch(Effect& one) { one.image_speed = random(0.8, 1.3); }
void glitch(Effect& one) {
  const Instance* master = one.Target.get();
  if (!master) return;
  one.depth = master->depth - 1;
  one.x = master->x + one.XX;
  one.y = master->y - one.YY - one.spriteHeight() / 2;
}

void sortByHeight(Effect& one) { one.depth = heightOrder(one); }

enum Ending { withAnimation, byItself };

}  // namespace

struct EffectRow {
  std::string_view name, picture;
  double speed;            // picture frames a game frame
  bool follows;            // takes its target's place and speed
  std::string_view sound;  // at its birth
  Ending ending;
  void (*born)(Effect&);
  void (*everyFrame)(Effect&);
};

namespace {

constexpr EffectRow rows[] = {
    {"obj_Orb_Pickup", "spr_Orb_Pickup", 1.3, false, "", withAnimation, nullptr, nullptr},
    {"obj_Ultimate_FX", "spr_Ultimate_FX", 1.2, false, "", byItself, nullptr, glowBehindFighter},
    {"obj_CollectItem", "spr_CollectItem", 0.8, false, "", withAnimation, nullptr, nullptr},
    {"obj_sparks1", "spr_sparks1", 0.3, true, "snd_Heal", withAnimation, nullptr, nullptr},
    {"obj_sparks2", "spr_sparks2", 0.3, true, "", withAnimation, soundOfLevel, nullptr},
    {"obj_powerUp_fx", "spr_powerUp_fx", 0.3, true, "", withAnimation, soundOfPower, nullptr},
    {"obj_powerDown_fx", "spr_powerDown_fx", 0.3, true, "snd_PowerDown", withAnimation, standBack, nullptr},
    {"obj_birth_light", "spr_birth_light", 0.2, false, "", withAnimation, soundOfBirth, nullptr},
    {"obj_Death_FX", "spr_Death_FX", 0.3, true, "", withAnimation, nullptr, sortByHeightOutside},
    {"obj_summonFX", "spr_summonFX", 0.5, false, "", withAnimation, standOnFloor, nullptr},
    {"obj_Confused_FX", "spr_Confused_FX", 0.3, false, "", byItself, nullptr, hoverOverHead},
    {"obj_QuorinWorld_HUD_FX", "spr_Heal_FX", 0.45, false, "", withAnimation, besideFieldHud, besideFieldHud},
    {"obj_EvoMidBattle_FX", "spr_EvoMidBattle_FX", 0.8, false, "", withAnimation, nullptr, nullptr},
    {"obj_TeleportFX", "spr_TeleportFX", 0.3, false, "snd_Teleport", withAnimation, sortByHeight, nullptr},
    {"obj_Incense_FX", "spr_Incense_FX", 0.2, false, "", byItself, startPuff, puff},
    {"obj_Fountain_Water", "spr_Fountain_Water", 0.2, false, "", byItself, startDroplet, droplet},
    {"obj_Sp_Spawn_Particle", "spr_Sp_Spawn_Particle", 0, false, "", byItself, startSpark, spark},
    {"obj_CurseFX", "spr_CurseFX", 0.4, false, "", withAnimation, nullptr, curse},
    {"obj_CursedLove_FX", "spr_CursedLove_FX", 0.4, false, "", withAnimation, nullptr, nullptr},
    {"obj_Moon_FX", "spr_Moon_FX", 0, false, "", byItself, startMoon, moon},
    {"obj_Leader_fail", "spr_Leader_fail", 0.3, false, "snd_EvoFAIL", withAnimation, lieFlat, nullptr},
    {"obj_GlitchFX", "spr_GlitchFX", 0, false, "", withAnimation, startGlitch, glitch},
};

const EffectRow& find(std::string_view name) {
  for (const EffectRow& row : rows)
    if (row.name == name) return row;
  assert(!"an effect of this name");
  return rows[0];
}

}  // namespace

void Effect::create() {
  called = row.name;
  sprite = &art::sprite(row.picture);
  image_speed = row.speed;
  if (!row.sound.empty()) PlaySoundFX(row.sound);
  if (row.name == "obj_QuorinWorld_HUD_FX") {
    onScreen = true;
    alarm[0] = 2;  // by then its maker has chosen the heal flash or the failure flash
  }
  if (row.born) row.born(*this);
}

void Effect::ring(int alarm) {
  if (alarm == 0) PlaySoundFX(sprite == &art::sprite("spr_Fail_FX") ? "snd_EvoFAIL" : "snd_Heal");
}

void Effect::step() {
  if (const Instance* target = row.follows ? Target.get() : nullptr)
    x = target->x, y = target->y, hspeed = target->hspeed, vspeed = target->vspeed;
  if (row.everyFrame) row.everyFrame(*this);
}

void Effect::animationEnd() {
  if (row.ending == withAnimation) destroy();
}

void Effect::draw(Canvas& canvas) {
  canvas.draw(*sprite, int(image_index), x, y,
              {image_xscale, image_yscale, image_angle, image_alpha, image_blend, row.name == "obj_Ultimate_FX"});
}

Effect& effect(std::string_view name, double x, double y) { return spawn<Effect>(x, y, find(name)); }

Effect& effect(std::string_view name, Instance& target) {
  Effect& made = effect(name, target.x, target.y);
  made.Target = target;
  return made;
}

bool effectExists(std::string_view name) {
  for (const Effect& one : all<Effect>())
    if (one.called == name) return true;
  return false;
}
