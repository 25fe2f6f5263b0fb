#include "talk/character.h"

#include <utility>

#include "art/art.h"
#include "art/creatures/creatures.h"
#include "battle/battle.h"
#include "record/items.h"
#include "screen/controls.h"
#include "screen/dialogue.h"
#include "screen/effects.h"
#include "screen/sound.h"
#include "screen/toasts.h"
#include "tables/portraits.h"
#include "talk/people.h"
#include "world/maps.h"
#include "world/scenery.h"

namespace {

constexpr int forgetsPress = 0;  // an alarm
constexpr int afterTalk = 5;

std::string strip(double look, std::string_view pose) {
  // Whoever is beaten in a talk is down, but goes on talking.
  if (look != 0) return art::stripsOf(look) + std::string(pose == "lose" ? "weary" : pose);
  const std::string guide = "spr_Yelsi_" + std::string(pose);  // who is no creature, and moves less
  return art::exists(guide) ? guide : "spr_Yelsi_idle";
}

// Pictures a frame. What one does with the whole body goes on as briskly as one breathes; moods take their time.
double paceOf(std::string_view pose) {
  constexpr std::pair<std::string_view, double> paces[] = {{"idle", 0.4}, {"walk", 0.4},   {"dig", 0.4},
                                                           {"atk", 0.4},  {"lose", 0.4},   {"sleep", 0.3},
                                                           {"fly", 0.25}, {"think", 0.25}, {"wave", 0.25}};
  for (const auto& [beginning, pace] : paces)
    if (pose.starts_with(beginning)) return pace;
  return 0.15;
}

// The line's words belong to a face. Where two of one species stand about, only the one who was spoken to moves.
bool speaksAs(const Character& one, int portrait) {
  if (int(faceOf(portrait)) != int(one.look)) return false;
  const auto* opener = dynamic_cast<const Character*>(shownLine()->originInstance.get());
  return !opener || opener == &one || int(opener->look) != int(one.look);
}

// Whoever is spoken to is not left under the box, the belt or the panel: the view glides along.
void showInView(Character& one) {
  constexpr double left = 40, right = 470, top = 150, bottom = 212, pace = 5;
  const auto glide = [](double at, double least, double most) {
    return within(at - within(at, least, most), -pace, pace);
  };
  view().x += glide(one.x - view().x, left, right);
  view().y += glide(one.y - view().y, std::min(one.spriteHeight() + 10, top), bottom);
}

}  // namespace

std::string_view Character::name() const { return nameOf(look); }

void Character::create() {
  depth = layer::standing(*this);
  strike(rest);
  image_index = randomWhole(0, 5);
  wades = lies<obj_water>(x, y);
}

void Character::strike(std::string_view wanted) {
  if (wanted == pose && sprite) return;
  pose = wanted;
  sprite = &art::sprite(strip(look, pose));
  image_speed = paceOf(pose);
  image_index = 0;
  body = {-sprite->width / 2., -double(sprite->height), sprite->width / 2., 0};
  shape = &body;
}

void Character::ring(int alarm) {
  if (alarm == forgetsPress) pressed = false;
}

void Character::change(double into) {
  look = into;
  sprite = nullptr;
  strike(pose);
}

void Character::press() {
  pressed = true;
  if (manner.lapses > 0) alarm[forgetsPress] = manner.lapses;
}

void Character::release() {
  const bool meant = (std::exchange(pressed, false) || !manner.pressed) && !input().dragged && !onControl();
  if (meant && listens()) heard = true, talk();
}

void Character::step() {
  std::string_view told =
      poseOf([this](const Stance& one) { return one.portrait ? speaksAs(*this, one.portrait) : one.character == ID; });
  if (told == "leaves") return vanish();
  if (told == "lost") return effect("obj_Death_FX", x, y), destroy();
  strike(told.empty() ? rest : told);
  if (TalkBox* box = shownLine()) {
    if (speaksAs(*this, box->portrait_image)) box->feeling = art::feelingOf(pose);
    if (box->originInstance.get() == this) showInView(*this);
  }

  const bool quiet = !shownLine();
  if (!quiet && manner.pauses) deaf = afterTalk;
  deaf = std::max(0, deaf - 1);
  if (quiet && next && !blocked(changingRoom)) std::exchange(next, nullptr)(*this);
  if (!gone()) live();
}

// It sets out only when no other change of room runs.
void Character::fight(const Opponent& opponent) {
  afterwards([opponent](Character& one) {
    Monster foe = challenge_opponent_stats(opponent.species, opponent.level);
    foe.AtkFX = foe.SpAtkFX = opponent.inflicts;
    one.fighting = startBattle({.foe = foe,
                                .reward = opponent.reward,
                                .opensMap = opponent.opensMap,
                                .quest = opponent.opensMap < 0,
                                .tune = opponent.tune});
    if (!one.fighting) return;
    if (opponent.opensMap >= 0) PlaySoundFX("snd_World_Battle_Start");
    if (opponent.health < 1) active().hp = active().maxhp * opponent.health;
  });
}

void Character::leave() {
  afterwards([](Character& one) { one.vanish(); });
}

void Character::vanish() {
  effect("obj_TeleportFX", x, y).depth = layer::lights;  // bright at night, too
  destroy();
}

void Character::hand(int item, int count) {
  showPickup(item, count, x, y - spriteHeight());
  give(item, count);
}

void Character::draw(Canvas& canvas) {
  const double frame = World::current().frames / 5;
  if (HasShadow && wades)
    canvas.draw(art::sprite("spr_water_ripple"), int(frame) % 6, x, y + above,
                {.xscale = manner.ripples, .yscale = manner.ripples, .alpha = 0.8});
  else if (HasShadow)
    drawShadow(canvas, x, y + above, art::creatureBody(look).width / 2);
  drawSelf(canvas);
}

void Character::drawBalloon(Canvas& canvas) const {
  const Balloon shown = balloon();
  if (shown != silent && !shownLine()) canvas.draw(art::sprite("spr_OW_Balloons"), shown, x, y - spriteHeight() - 5);
}

void Character::tell(const Tell& tell) const {
  tell("ID", ID);
  tell("CanClick", deaf == 0);
}

namespace {
class Balloons : public Instance {
 public:
  void create() override { depth = layer::lights; }
  void draw(Canvas& canvas) override {
    for (const Character& one : all<Character>())
      if (one.visible) one.drawBalloon(canvas);
  }
};
}  // namespace

void placeBalloons() { spawn<Balloons>(); }
