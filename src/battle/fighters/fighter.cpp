#include "battle/fighters/fighter.h"

#include <algorithm>

#include "art/art.h"
#include "art/creatures/creatures.h"
#include "audio/audio.h"
#include "battle/attacks/attack.h"
#include "battle/controller.h"
#include "battle/effects/conditions.h"
#include "battle/fighters/move-set.h"
#include "screen/effects.h"
#include "screen/scenery.h"
#include "screen/sound.h"
#include "tables/species.h"

namespace {

// What a spirit in its hands makes of a monster once the battle has begun.
struct Form {
  double spirit, species;
};
constexpr Form forms[] = {{140, 575}, {141, 576}, {143, 577}, {144, 578}, {146, 634},
                          {147, 636}, {149, 635}, {150, 637}, {152, 580}, {153, 581}};
constexpr double firstSpirit = 140, lastSpirit = 167;

// A few species speak words when they are told to, on the player's side.
bool speaks(int side, const Species& kind) { return side == 0 && kind.animeVoice > 0 && global.AnimeVoice == 1; }

}  // namespace

double calmPauseOf(const Monster& monster) {
  constexpr double shortest = 2;
  return std::max(shortest, 60 - (monster.spirit + monster.spiritTRAIN));
}
double pauseOf(const Monster& monster) { return calmPauseOf(monster) + within(monster.Bored - 50, 0, 50); }

void Fighter::create() {
  constexpr double spiritWakes = 35;
  Monster& monster = own().monster();
  WaitTimer = pauseOf(monster);
  Strenght = own()->KnockStrenght;
  takeSpecies();
  pose("idle");
  trail.fill(x);
  alarm[armour] = 2;
  alarm[flicker] = 10;
  if (monster.HeldItem >= firstSpirit && monster.HeldItem <= lastSpirit) {
    effect("obj_EvoMidBattle_FX", x, y + 10);
    alarm[newForm] = spiritWakes;
  }
  for (const double befriended : {181, 203, 354, 536})
    if (iAm == befriended) spawn<Periferical>(x, y - 60, owner);
}

double Fighter::row() const {
  const bool dark = owner == 0 && own().monster().Skin == 2 && (iAm == 4 || iAm == 34);
  return dark ? iAm + 0.1 : iAm;
}

void Fighter::takeSpecies() {
  iAm = own()->WhoIsPlayer;
  moves = movesOf(row());
  const Species& kind = species(iAm);
  const int code = int(iAm);
  strips = (iAm == code ? "d" : "b") + std::to_string(code) + "_";
  ending.clear();
  for (const Skin& skin : kind.skins)
    if (owner == 0 && skin.number == own().monster().Skin) strips = skin.strips, ending = skin.ending;
  shown.clear();

  const auto& measure = art::creatureBody(row());
  body = {-measure.width / 2, -measure.height, measure.width / 2, 0};
  shape = &body;
  shSize = body.right * 1.2;  // a little wider than what counts of it
  const bool words = speaks(owner, kind);
  if (const int cries = audio::firstCry(words ? audio::spokenVoices + kind.animeVoice : kind.voice); cries >= 0) {
    own()->Sound01 = Sound01 = cries;
    own()->Sound02 = Sound02 = cries + 1;
    own()->Sound03 = Sound03 = cries + 2;
    hurtCry = words ? cries + 4 : Sound02;  // behind the three, words go on with an attack, a groan and a battle cry
  }
}

bool Fighter::pose(std::string_view name) {
  if (shown == name) return false;
  shown = name;
  sprite = &art::sprite(strips + shown + ending);
  return true;
}

void Fighter::begin(double action) {
  if (moves && !moves->knows(action)) return;
  acao = action;
  image_index = 0;
  alarm[wait] = -1;
}

void Fighter::rest() {
  begin(recover);
  alarm[wait] = WaitTimer;
  CanShoot = CanCreateMask = true;
}

void Fighter::stagger(double push) {
  acao = flinch;
  alarm[wait] = WaitTimer / 2;
  hspeed = -push * lado;
}

void Fighter::takeHit(double push) {
  stagger(push);
  WasHit = true;
  alarm[hitPulse] = 2;
}

void Fighter::letGo() {
  holding = false;
  Fighter* victim = foe().fighter();
  const bool beaten = foe().monster().hp <= 0 || hasCondition(foe(), Ailment::sleep);
  if (victim && victim->acao == knockout && !beaten) victim->stagger(0);
}

bool Fighter::touches(const Instance& thing) const {
  return !underground && !faded && overlap(bounds(), thing.bounds());
}

void Fighter::battle_voice(double sound) {
  if (!cry || global.ZuvolingVoice != 1 || sound < 0) return;
  loudspeaker().play(int(sound), false);
  cry = false;
}
void Fighter::battle_voice(std::string_view sound) { battle_voice(audio::number(sound)); }

void Fighter::ring(int clock) {
  constexpr double later = 5;
  switch (clock) {
    case wait:
      if (acao < melee) {
        acao = idle;
        CanShoot = CanCreateMask = cry = true;
      } else {
        alarm[wait] = later;  // it never cuts an attack short
      }
      break;
    case armour: BossDef = species(iAm).armour; break;
    case blockEnd:
      if (acao != block) break;
      own()->IsBlocking = 0;
      acao = idle;
      if (!alarm.running(wait)) alarm[wait] = WaitTimer;
      break;
    case newForm: changeForm(); break;
    case hitPulse: WasHit = false; break;
    case flicker: flickerLikeAGlitch(); break;
    default: break;
  }
}

void Fighter::changeForm() {
  const auto form = std::ranges::find(forms, own().monster().HeldItem, &Form::spirit);
  if (form != std::end(forms)) {
    const Species& now = species(form->species);
    own()->WhoIsPlayer = now.id;
    own()->BtlFamily = now.family, own()->BtlAtt = now.attribute, own()->BtlElem = now.element;
    takeSpecies();
    if (auto* controller = ::first<obj_Battle_CTRL>()) controller->formChanged();
  }
}

// Bits of a glitched opponent jump out of place.
void Fighter::flickerLikeAGlitch() {
  if (owner == 0 || global.IsGlitch != 1) return;
  Effect& fragment = effect("obj_GlitchFX", *this);
  fragment.image_xscale = random(0.3, 1.2), fragment.image_yscale = random(0.5, 1.8);
  fragment.XX = random(-spriteWidth() / 2, spriteWidth() / 2);
  fragment.YY = random(0, spriteHeight() / 2);
  alarm[flicker] = random(5, 15);
}

void Fighter::contacts() {
  touch<obj_Floor>([this](obj_Floor&) {
    vspeed = 0;
    sndPlayJump = CanJump = true;
    if (acao != jump) return;
    hspeed = 0;
    acao = idle;
  });
  touch<obj_Wall>([this](obj_Wall&) { hspeed = 0; });
}

void Fighter::draw(Canvas& canvas) {
  const double height = floorTop - bounds().bottom, narrower = within(height / 10, 1, shSize);
  if (shSize > narrower) canvas.ellipse(x, floorTop - 1, shSize - narrower, 2, shColor, 0.5);
  // Too fast to be seen, it leaves fading images behind.
  constexpr double blink = 25;
  for (std::size_t i = trail.size(); i-- > 0;)
    if (std::abs(trail[i] - (i == 0 ? x : trail[i - 1])) >= blink)
      canvas.draw(*sprite, int(image_index), trail[i], y, {.xscale = image_xscale, .alpha = 0.5 - 0.15 * double(i)});
  drawSelf(canvas);
  if (acao == block) drawShield(canvas);
  if (!underground) return;
  constexpr Colour earth = 0xff6b4a2f, sunlit = 0xff9a7148;
  canvas.ellipse(x, floorTop, shSize * 0.8, 6, earth);
  canvas.ellipse(x, floorTop - 2, shSize * 0.5, 3, sunlit);
}

// A bubble around all of its pose, the smallest that has room.
void Fighter::drawShield(Canvas& canvas) const {
  constexpr double rim = 10;
  const Box pose = sprite->box(0);
  const double needed = std::max(pose.right - pose.left, pose.bottom - pose.top) + rim;
  const Sprite* shield = nullptr;
  for (const std::string_view size :
       {"spr_Shield1", "spr_Shield2", "spr_Shield3", "spr_Shield4", "spr_Shield5", "spr_Shield6"})
    if (shield = &art::sprite(size); shield->width >= needed) break;
  canvas.draw(*shield, int(World::current().frames / 3), x + image_xscale * (pose.left + pose.right) / 2,
              y + (pose.top + pose.bottom) / 2);
}

void Fighter::tell(const Tell& tell) const {
  tell("iAm", iAm);
  tell("acao", acao);
  tell("lado", lado);
  tell("WaitTimer", WaitTimer);
  tell("BossDef", BossDef);
  tell("CanJump", CanJump);
  tell("CanShoot", CanShoot);
  tell("CanCreateMask", CanCreateMask);
}
