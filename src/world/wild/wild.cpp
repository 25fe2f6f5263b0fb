#include "world/wild/wild.h"

#include "art/art.h"
#include "art/creatures/creatures.h"
#include "record/state.h"
#include "screen/effects.h"
#include "screen/sound.h"
#include "tables/quests.h"
#include "tables/species.h"
#include "world/camera.h"
#include "world/gathering.h"
#include "world/maps.h"
#include "world/wild/bait.h"

namespace {

constexpr double shortestRest = 20, longestRest = 60;  // between two decisions
constexpr double cheers = 50, sulks = 25, lying = 50;  // frames
constexpr double appearing = 0.01, freezing = 0.0001;  // a frame
constexpr double leastCapture = 2, never = 100000;
constexpr double creeping = 1.3;  // how much slower it goes to bait
constexpr double digesting = 30;  // frames from the last bite to the moment of truth

// A few never walk: they float, hop or roll as they stand.
constexpr int floaters[] = {30, 100, 217, 254, 267, 273, 433, 621};
// A monster that only shows itself to whoever owns its friend.
constexpr int shyOne = 406, itsFriend = 299;

// And a few are quicker than others when they are pleased, or always show how they feel so quickly.
struct Lively {
  int species;
  double speed;
  bool always = false;
};
constexpr Lively livelyOnes[] = {{497, 0.4, true}, {589, 0.3, true}, {254, 0.3}, {433, 0.3},
                                 {514, 0.4},       {515, 0.4},       {516, 0.4}, {517, 0.4}};

// The poses of its states, in their order.
constexpr std::string_view poses[] = {"idle", "walk", "walk", "eat", "win", "angry", "dmg", "lose", "dmg", "win"};

}  // namespace

obj_Zuvo_HUNT::obj_Zuvo_HUNT(double ini, int iniLv, double CaptureLevel, int IniType)
    : ini(ini), iniLv(iniLv), CaptureLevel(CaptureLevel), IniType(IniType), kind(species(ini, Place::wild)) {}

void obj_Zuvo_HUNT::create() {
  weight = Weight::met;
  const art::CreatureBody& size = art::creatureBody(ini);
  body = {-size.width / 2, -size.height, size.width / 2, 0};
  feet = {-0.4 * size.width, -8, 0.4 * size.width, 3};
  shape = &body;
  way.lado = boss() ? 1 : pick({1, -1});
  strikePose();
  image_index = random(0, sprite->frames);
  alarm[decision] = random(shortestRest, longestRest);
  alarm[flicker] = 10;
  if (boss()) render = 0, alarm[sparks] = 1;
}

// ---- every frame

const obj_Zuvo_HUNT::Part obj_Zuvo_HUNT::everyFrame[] = {
    &obj_Zuvo_HUNT::standAmongOthers,
    &obj_Zuvo_HUNT::keepSomeCaution,
    &obj_Zuvo_HUNT::shrugOffStatus,
    &obj_Zuvo_HUNT::appear,
    &obj_Zuvo_HUNT::stroll,
    &obj_Zuvo_HUNT::rest,
    &obj_Zuvo_HUNT::holdStillForAnalysis,
    &obj_Zuvo_HUNT::stride,
    &obj_Zuvo_HUNT::goToBait,
    &obj_Zuvo_HUNT::biteBait,
    &obj_Zuvo_HUNT::fall,
    &obj_Zuvo_HUNT::suffer,
    &obj_Zuvo_HUNT::digest,
    &obj_Zuvo_HUNT::stayFrozen,
    &obj_Zuvo_HUNT::smellBait,
    &obj_Zuvo_HUNT::openAnalysis,
    &obj_Zuvo_HUNT::lookWhereItGoes,
    &obj_Zuvo_HUNT::strikePose,
    &obj_Zuvo_HUNT::hideFromStrangers,
};

void obj_Zuvo_HUNT::step() {
  for (const Part part : everyFrame) (this->*part)();
}

void obj_Zuvo_HUNT::standAmongOthers() { depth = InAnalysis ? layer::analysed : layer::standing(*this); }

void obj_Zuvo_HUNT::keepSomeCaution() { CaptureLevel = std::max(CaptureLevel, leastCapture); }

void obj_Zuvo_HUNT::shrugOffStatus() {
  if (IniType != ordinary) MyStats = healthy;
}

void obj_Zuvo_HUNT::appear() {
  if (render >= 1) return;
  render = std::min(1., render + appearing);
  alarm[decision] = 30;
}

void obj_Zuvo_HUNT::stroll() {
  if (acao == walks) way.move(*this, feet);
}

void obj_Zuvo_HUNT::rest() {
  if (acao != walks) way.hspd = way.vspd = 0;
  hspeed = vspeed = 0;
}

void obj_Zuvo_HUNT::holdStillForAnalysis() {
  if (InAnalysis && acao != eats) acao = idle;
}

void obj_Zuvo_HUNT::stride() {
  if (acao == walks) way.hspd = kind.wildWalk * way.lado;
}

// Slowly, and straight over whatever lies in between.
void obj_Zuvo_HUNT::goToBait() {
  if (acao != seeks) return;
  alarm[timedState] = -1;
  if (!Target) return void(acao = idle);
  const double dx = Target->x - x, dy = Target->y - y, far = std::max(1., std::hypot(dx, dy));
  const double pace = kind.wildWalk / creeping;
  hspeed = dx / far * pace, vspeed = dy / far * pace;
  way.lado = dx > 0 ? 1 : -1;
}

void obj_Zuvo_HUNT::biteBait() {
  if (!exists<obj_Hunt_Food>()) return void(acao = acao == eats ? idle : acao);
  bool food = false;
  for (const obj_Hunt_Food& bait : all<obj_Hunt_Food>()) food |= overlap(ground(), bait.bounds());
  if (acao < hit && food && !nearest<obj_Hunt_Food>(x, y)->drag) {
    if (acao != eats) PlaySoundFX("snd_Eat");
    acao = eats;
    hspeed = vspeed = way.hspd = way.vspd = 0;
  } else if (acao == eats && !food) {
    acao = idle;
  }
}

void obj_Zuvo_HUNT::fall() {
  if (MyDamage < 1 || acao == beaten) return;
  const double stunned = std::max<double>(0, alarm[timedState]);  // first it comes to
  MyDamage = 1;
  MyStats = healthy;
  acao = beaten;
  Target = {};
  selected = false;
  if (InAnalysis) first<obj_Target_Opponent>()->destroy();
  alarm[timedState] = alarm[shake] = -1;
  alarm[removal] = stunned + lying;
}

void obj_Zuvo_HUNT::suffer() {
  if (acao == frozen) MyDamage += freezing;
}

void obj_Zuvo_HUNT::digest() {
  if (acao == fed && !alarm.running(timedState)) alarm[timedState] = digesting;
}

void obj_Zuvo_HUNT::stayFrozen() {
  if (MyStats == iced) acao = frozen;
  if (acao == frozen) alarm[decision] = alarm[timedState] = alarm[shake] = -1;
}

// It only goes to bait that lies nearer than the next rock.
void obj_Zuvo_HUNT::smellBait() {
  if ((acao != idle && acao != walks) || Target || !exists<obj_Hunt_Food>() || randomWhole(1, 20) > 1) return;
  obj_Hunt_Food& bait = *nearest<obj_Hunt_Food>(x, y);
  if (bait.drag) return;
  const obj_Block* rock = nearest<obj_Block>(x, y);
  if (rock && gap(ground(), rock->bounds()) <= gap(ground(), bait.bounds())) return;
  Target = bait;
  acao = seeks;
}

void obj_Zuvo_HUNT::openAnalysis() {
  if (!selected || global.MouseID != 0 || !roaming()) return;
  InAnalysis = true;
  alarm[decision] = alarm[shake] = -1;
  spawn<obj_Target_Opponent>(x, y, *this);
}

void obj_Zuvo_HUNT::lookWhereItGoes() {
  image_xscale = way.lado;
  image_angle = alarm.running(shake) ? image_angle : 0;
}

void obj_Zuvo_HUNT::strikePose() {
  const bool floats = (acao == walks || acao == seeks) && std::ranges::count(floaters, int(ini)) > 0;
  image_speed = acao == frozen ? 0 : acao == eats || acao == happy || acao == angry || acao == fed ? 0.2 : 0.4;
  for (const Lively& one : livelyOnes)
    if (one.species == ini && (acao == fed || (one.always && (acao == happy || acao == angry))))
      image_speed = one.speed;
  const std::string_view now = floats ? "idle" : poses[acao];
  if (now == pose) return;
  pose = now;
  sprite = &art::sprite("d" + std::to_string(int(ini)) + "_" + std::string(pose));
  image_index = 0;
}

void obj_Zuvo_HUNT::hideFromStrangers() {
  if (ini == shyOne && global.bios[itsFriend] != 2) destroy();
}

// ---- its clocks

void obj_Zuvo_HUNT::ring(int which) {
  switch (which) {
    case decision: return decide();
    case timedState: return endState();
    case shake:
      alarm[shake] = 2;
      image_angle = image_angle <= 0 ? 10 : -10;
      return;
    case removal:
      effect("obj_Death_FX", x, y);
      if (std::floor(random(0, 2 * kind.stage)) == 1 && !GlitchInfected) leaveData();
      return destroy();
    case sparks:
      for (double across = 0; across < sprite->width; across += 10)
        effect("obj_Sp_Spawn_Particle", x - sprite->originX + across, y - sprite->height * (1 - render));
      if (render < 1) alarm[sparks] = 4;
      return;
    case flicker: return turnGlitch();
  }
}

void obj_Zuvo_HUNT::decide() {
  alarm[decision] = random(shortestRest, longestRest);
  if (acao != idle && acao != walks) return;
  acao = pick({idle, idle, idle, idle, idle, walks, walks, walks, walks, walks, happy, happy, angry});
  way.lado = pick({1, -1});
  way.vspd = random(-kind.wildWalk / 1.5, kind.wildWalk / 1.5);
  if (acao == happy) alarm[timedState] = cheers;
  if (acao == angry) alarm[timedState] = sulks;
}

// Happy, angry, stunned or fed: whatever it is by now, it ends.
void obj_Zuvo_HUNT::endState() {
  if (acao == fed && caught()) return destroy();
  acao = idle;
  alarm[shake] = -1;
  Target = {};
  if (!alarm.running(decision)) alarm[decision] = shortestRest;
}

// The great ones, and whoever was called or has glitched, can be fed but not won.
bool obj_Zuvo_HUNT::caught() {
  if (random(0, CaptureLevel) >= 1) return false;
  const bool free = IniType != ordinary || kind.stage >= Stage::mega;
  free ? void(CaptureLevel = never) : leaveData();
  return !free;
}

// Once a glitch has been met in a story, one monster of a place may turn into one. Bits of it jump out of place.
void obj_Zuvo_HUNT::turnGlitch() {
  auto* place = first<obj_Wild_ItemCreator>();
  if (IniType == ordinary && random(0, 100) < 1 && global.quest_finished[Quest::glitch] == 1 &&
      kind.stage != Stage::noLevel && place && place->HaveGlitch == 0)
    IniType = glitch;
  if (IniType != glitch) return;
  if (place) place->HaveGlitch = 1;
  Effect& fragment = effect("obj_GlitchFX", *this);
  fragment.image_xscale = random(0.3, 1.2), fragment.image_yscale = random(0.5, 1.8);
  fragment.XX = random(body.left, body.right);
  fragment.YY = random(0, Height());
  alarm[flicker] = random(5, 15);
}
