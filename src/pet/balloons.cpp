#include "pet/balloons.h"

#include "art/art.h"
#include "pet/care.h"
#include "pet/pet.h"
#include "pet/toys.h"
#include "record/state.h"
#include "screen/sound.h"

namespace {

// Which of the monster's cries a balloon comes with.
enum Cry { pleasedCry, callingCry, displeasedCry };

struct Row {
  Balloon balloon;
  std::string_view name;
  int frame;
  Cry cry;
  bool callsAgain;               // while the player looks elsewhere
  int frames;                    // how long it stays; 0 as long as its reason lasts
  bool (*over)(const Monster&);  // is the reason gone?
};

constexpr Row rows[] = {
    {hungry, "obj_balloon01", 0, callingCry, true, 0, [](const Monster& m) { return m.fome <= 100; }},
    {sick, "obj_balloon02", 1, callingCry, true, 0, [](const Monster& m) { return m.doente < 20; }},
    {hurt, "obj_balloon03", 2, callingCry, true, 0, [](const Monster& m) { return m.machucado <= 0; }},
    {mustGo, "obj_balloon04", 3, callingCry, false, 0, [](const Monster& m) { return m.Belly <= 0; }},
    {droppingsAround, "obj_balloon05", 4, displeasedCry, true, 0, [](const Monster&) { return !exists<obj_Coco>(); }},
    {refuses, "obj_balloon06", 5, displeasedCry, false, 30, nullptr},
    {happy, "obj_balloon07", 6, pleasedCry, false, 30, nullptr},
    {careFailed, "obj_balloon08", 7, callingCry, false, 30, nullptr},
    {song, "obj_balloon09", 8, pleasedCry, false, 100, nullptr},
    {curse, "obj_balloon10", 9, displeasedCry, false, 100, nullptr},
    {scolding, "obj_balloon11", 10, callingCry, false, 30, nullptr},
    {bored, "obj_balloon12", 11, callingCry, true, 0,
     [](const Monster& m) { return m.Bored <= 30 || m.doente >= 20 || m.fome > 100 || m.machucado > 0; }},
    {wantsThat, "obj_balloon13", 13, callingCry, false, 0, [](const Monster&) { return !exists<obj_Food>(); }},
    {stillSick, "obj_balloon14", 14, displeasedCry, false, 30, nullptr},
};

const Row& rowOf(int number) { return rows[number - 1]; }

// Close up there is no room over a tall pet: what it has to say covers its crown, and never stands behind the line at
// the top, which may be two rows high.
double highest() { return view().y + 59 * global.CamMulti; }

}  // namespace

void removeBalloons() {
  for (auto& balloon : all<obj_Balloon_MASTER>()) balloon.destroy();
}

void showBalloon(Balloon balloon) {
  removeBalloons();
  if (const auto* pet = first<obj_Zuvo>()) spawn<obj_Balloon_MASTER>(pet->x, pet->headY(), balloon);
}

void obj_Balloon_MASTER::create() {
  const Row& row = rowOf(number);
  called = row.name;
  depth = -100;
  sprite = &art::sprite("spr_Balloon");
  image_index = row.frame;
  if (row.frames > 0) alarm[0] = row.frames;
  if (row.balloon == curse) active().Friendship -= 2.5, active().Xingo += 1;
  call();
  follow();
}

void obj_Balloon_MASTER::call() {
  const Side& voice = global.side[0];
  const double cries[] = {voice.Sound01, voice.Sound02, voice.Sound03};
  const double cry = cries[rowOf(number).cry];
  if (global.ZuvolingVoice == 1 && cry >= 0) loudspeaker().play(int(cry), false);
}

void obj_Balloon_MASTER::follow() {
  const auto* pet = first<obj_Zuvo>();
  if (!pet) return;
  x = pet->x;
  hspeed = pet->hspeed;
  y = std::max(highest(), pet->y + (pet->sprite ? pet->sprite->box(int(pet->image_index)).top : 0));
}

void obj_Balloon_MASTER::step() {
  const Row& row = rowOf(number);
  follow();
  if (row.over && row.over(active())) return destroy();
  if (!row.callsAgain || device().focused || --CallTimer > 0) return;
  CallTimer = 300;
  call();
}

// It keeps its size on the screen at both zooms. The bored balloon has two pictures and moves.
void obj_Balloon_MASTER::draw(Canvas& canvas) {
  const int shown = number == bored ? int(image_index) + int(World::current().frames * 0.1) % 2 : int(image_index);
  canvas.draw(*sprite, shown, x, y, {.xscale = global.CamMulti, .yscale = global.CamMulti});
}

void obj_KOd::create() {
  depth = -50;
  sprite = &art::sprite("spr_KOd");
  image_speed = 0.5;
}

void obj_KOd::step() {
  const auto* pet = first<obj_Zuvo>();
  if (pet && pet->acao != obj_Zuvo::knockedOut) destroy();
}

void Mood::create() {
  called = good ? "obj_Good_Mood" : "obj_Bad_Mood";
  depth = -60;
  sprite = &art::sprite(good ? "spr_Good_Mood" : "spr_Bad_Mood");
  image_xscale = image_yscale = 0.2;
  y = std::max(highest(), y);
  if (const auto* pet = first<obj_Zuvo>()) hspeed = 1.2 * pet->lado;
}

void Mood::step() {
  gravity = -0.05;
  if (below(image_xscale, 1))
    image_xscale = image_yscale = image_xscale + 0.1;
  else
    image_alpha -= 0.05;
  if (!below(0, image_alpha)) destroy();
}
