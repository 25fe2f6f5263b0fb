#include "world/wild/wild.h"

#include "art/art.h"
#include "art/creatures/creatures.h"
#include "battle/battle.h"
#include "core/controls.h"
#include "core/effects.h"
#include "core/sound.h"
#include "core/toasts.h"
#include "tables/quests.h"
#include "tables/species.h"
#include "world/camera.h"
#include "world/gathering.h"
#include "world/maps.h"
#include "world/scenery.h"
#include "world/wild/drop.h"

namespace {

constexpr double shortestRest = 20, longestRest = 60;  // between two decisions
constexpr double cheers = 50, sulks = 25, lying = 50;  // frames
constexpr double appearing = 0.01, freezing = 0.0001;  // a frame
constexpr double infection = 0.02;                     // what each frame of a glitch's touch takes
constexpr double leastCapture = 2;

constexpr Colour miniBoss = 0xffffb331;

// A few never walk: they float, hop or roll as they stand.
constexpr int floaters[] = {30, 100, 217, 254, 267, 273, 433, 621};
// A monster that only shows itself to whoever owns its friend.
constexpr int shyOne = 406, itsFriend = 299;

// The poses of its states, in their order.
constexpr std::string_view poses[] = {"idle", "walk", "win", "angry", "dmg", "lose", "dmg"};

// Behind a creature that is looked at: a glow, and a ring that turns.
void drawScan(Canvas& canvas, double x, double y) {
  const Sprite& scan = art::sprite("spr_Target_Opponent");
  canvas.draw(scan, 2, x, y, {.glow = true});
  canvas.draw(scan, 3, x, y, {.angle = double(World::current().frames * 2 % 360)});
}

}  // namespace

obj_Zuvo_HUNT::obj_Zuvo_HUNT(double ini, int iniLv, double CaptureLevel, int IniType)
    : ini(ini), iniLv(iniLv), CaptureLevel(CaptureLevel), IniType(IniType), kind(species(ini, Place::wild)) {}

void obj_Zuvo_HUNT::create() {
  const art::CreatureBody& size = art::creatureBody(ini);
  body = {-size.width / 2, -size.height, size.width / 2, 0};
  feet = {-size.width / 3, -6, size.width / 3, 2};  // its head may well be before a rock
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
    &obj_Zuvo_HUNT::fall,
    &obj_Zuvo_HUNT::suffer,
    &obj_Zuvo_HUNT::stayFrozen,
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
}

void obj_Zuvo_HUNT::holdStillForAnalysis() {
  if (InAnalysis) acao = idle;
}

void obj_Zuvo_HUNT::stride() {
  if (acao == walks) way.hspd = kind.wildWalk * way.lado;
}

void obj_Zuvo_HUNT::fall() {
  if (MyDamage < 1 || acao == beaten) return;
  MyDamage = 1;
  MyStats = healthy;
  acao = beaten;
  if (InAnalysis) first<obj_Target_Opponent>()->destroy();
  alarm[timedState] = alarm[shake] = -1;
  alarm[removal] = lying;
}

void obj_Zuvo_HUNT::suffer() {
  if (acao == frozen) MyDamage += freezing;
}

void obj_Zuvo_HUNT::stayFrozen() {
  if (MyStats != iced) return;
  acao = frozen;
  alarm[decision] = alarm[timedState] = -1;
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
  const bool floats = acao == walks && std::ranges::count(floaters, int(ini)) > 0;
  image_speed = acao == frozen ? 0 : acao == happy || acao == angry ? 0.2 : 0.4;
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
    case timedState: acao = idle, alarm[shake] = -1; return;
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

// ---- what happens to it

// The tap on a creature under analysis begins the fight. It is gone when the player comes back.
void obj_Zuvo_HUNT::release() {
  if (!InAnalysis || MyDamage >= 1 || blocked(changingRoom | talking)) return;
  if (active().hp < 1) return warn(Warning::tooWeak);
  const double reward = IniType == glitch ? 2 : IniType + 1;
  fought = startBattle({.foe = wildOpponent(ini, iniLv),
                        .reward = reward,
                        .condition = double(MyStats),
                        .alreadyHurt = MyDamage,
                        .card = boss() ? IniType : 0,
                        .glitch = IniType == glitch});
  if (fought) PlaySoundFX("snd_World_Battle_Start");
}

void obj_Zuvo_HUNT::roomEnd() {
  if (fought) destroy();
}

// A glitch eats into whomever it touches.
void obj_Zuvo_HUNT::contacts() {
  if (IniType != glitch) return;
  touch<obj_Zuvo_HUNT>([](obj_Zuvo_HUNT& other) {
    if (other.acao == beaten) return;
    other.MyDamage += infection;
    other.GlitchInfected = true;
  });
}

void obj_Zuvo_HUNT::outside() {
  if (IniType != glitch) return destroy();
  x = xstart, y = ystart;
  effect("obj_TeleportFX", x, y + 1);
}

void obj_Zuvo_HUNT::destroyed() {
  if (IniType == glitch)
    for (obj_Wild_ItemCreator& place : all<obj_Wild_ItemCreator>()) place.HaveGlitch = 0;
}

void obj_Zuvo_HUNT::leaveData() {
  if (IniType == ordinary && kind.stage < Stage::mega) spawn<obj_Data_Drop_Map>(x, y, ini, iniLv);
}

void obj_Zuvo_HUNT::leaveAnalysis() {
  selected = InAnalysis = false;
  if (!alarm.running(decision)) alarm[decision] = shortestRest;
}

// ---- how it looks

void obj_Zuvo_HUNT::draw(Canvas& canvas) {
  if (!inView({x - sprite->width, y - sprite->height - 20, x + sprite->width, y + 20})) return;
  if (render < 1) {
    const double shown = sprite->height * render;
    return canvas.drawPart(sprite->frame(int(image_index)), {0, 0, double(sprite->width), shown}, x - sprite->originX,
                           y - sprite->originY);
  }
  if (InAnalysis) drawScan(canvas, x, y - Height());
  drawFeet(canvas);
  drawSelf(canvas);
  const double size = body.right - body.left;
  if (MyStats == iced)
    canvas.draw(art::sprite("spr_Frozen_FX"), 3, x, y, {.xscale = size / 80, .yscale = Height() / 40});
  if (alarm.running(shake))
    canvas.draw(art::sprite("spr_Paralysis_FX"), int(World::current().frames / 2), x, y - Height(),
                {.xscale = size / 30, .yscale = Height() / 15});
  if (boss()) canvas.draw(art::sprite("spr_Mini_Boss"), 0, x, y - 2 * Height() - 5);
}

void obj_Zuvo_HUNT::drawFeet(Canvas& canvas) const {
  const double small = 0.25, large = 0.4, ripples = kind.stage < Stage::champion ? small : large;
  if (::lies<obj_water>(x, y))
    canvas.draw(art::sprite("spr_water_ripple"), int(World::current().frames / 5), x, y,
                {.xscale = ripples, .yscale = ripples, .alpha = 0.8});
  else if (boss())
    canvas.ellipse(x, y - 1, body.right + 4, body.right / 4 + 2, miniBoss, 0.5);
  else
    drawShadow(canvas, x, y, body.right);
}

bool obj_Zuvo_HUNT::reachable() { return InAnalysis || (roaming() && global.MouseID == 0 && acao != beaten); }

void obj_Zuvo_HUNT::tell(const Tell& tell) const {
  constexpr double codes[] = {1, 2, 5, 5.5, 6, 7, 9};
  tell("ini", ini);
  tell("iniLv", iniLv);
  tell("CaptureLevel", CaptureLevel);
  tell("IniType", IniType);
  tell("MyDamage", MyDamage);
  tell("MyStats", MyStats);
  tell("acao", codes[acao]);
  tell("InAnalysis", InAnalysis);
  tell("render", render);
}
