// What happens to a wild creature: the player, food and gear, others of its kind; and how it looks.
#include "art/art.h"
#include "battle/battle.h"
#include "screen/controls.h"
#include "screen/effects.h"
#include "screen/sound.h"
#include "screen/toasts.h"
#include "tables/species.h"
#include "world/camera.h"
#include "world/gathering.h"
#include "world/maps.h"
#include "world/scenery.h"
#include "world/wild/bait.h"
#include "world/wild/drop.h"
#include "world/wild/wild.h"

namespace {

constexpr double infection = 0.02;     // what each frame of a glitch's touch takes
constexpr double collectsItself = 20;  // frames after the player has looked at it
constexpr Colour miniBoss = 0xffffb331;

// Behind a creature that is looked at: a glow, and a ring that turns.
void drawScan(Canvas& canvas, double x, double y) {
  const Sprite& scan = art::sprite("spr_Target_Opponent");
  canvas.draw(scan, 2, x, y, {.glow = true});
  canvas.draw(scan, 3, x, y, {.angle = double(World::current().frames * 2 % 360)});
}

}  // namespace

// The tap on a creature under analysis begins the fight. It is gone when the player comes back.
void obj_Zuvo_HUNT::release() {
  if (!InAnalysis || MyDamage >= 1 || input().dragged || onControl() || blocked(changingRoom | talking)) return;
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

// ---- food and gear

Box obj_Zuvo_HUNT::ground() const { return {x + feet.left, y + feet.top, x + feet.right, y + feet.bottom}; }

void obj_Zuvo_HUNT::feed() {
  acao = fed;
  Target = {};
}

void obj_Zuvo_HUNT::sulk(double frames) {
  acao = angry;
  alarm[timedState] = frames;
  Target = {};
}

void obj_Zuvo_HUNT::stun(double frames, bool shaking) {
  acao = hit;
  alarm[timedState] = frames;
  if (shaking) alarm[shake] = 2;
  Target = {};
}

void obj_Zuvo_HUNT::afflict(Status status) {
  constexpr Colour tints[] = {white, 0xfff87800, 0xff40bbd5, 0xff8a3cae, 0xfff8d800};
  MyStats = status;
  image_blend = tints[status];
  if (status == iced) acao = frozen, alarm[timedState] = -1;
}

void obj_Zuvo_HUNT::leaveAnalysis() {
  selected = InAnalysis = false;
  if (!alarm.running(decision)) alarm[decision] = collectsItself;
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
  if (MyStats == iced) {  // a block around all of it
    const Box frozen = sprite->box(int(image_index)), block = art::sprite("spr_Frozen_FX").box(3);
    const double wide = frozen.right - frozen.left + 8, high = frozen.bottom - frozen.top + 6;
    canvas.draw(art::sprite("spr_Frozen_FX"), 3, x + image_xscale * (frozen.left + frozen.right) / 2, y + 2,
                {.xscale = wide / (block.right - block.left), .yscale = high / (block.bottom - block.top)});
  }
  if (alarm.running(shake))
    canvas.draw(art::sprite("spr_Paralysis_FX"), int(World::current().frames / 2), x, y - Height(),
                {.xscale = size / 30, .yscale = Height() / 15});
  constexpr int love = 3;
  if (acao == fed) canvas.draw(art::sprite("spr_OW_Balloons"), love, x, overhead() - 2);
  if (boss()) canvas.draw(art::sprite("spr_Mini_Boss"), 0, x, overhead() - 2);
}

double obj_Zuvo_HUNT::overhead() const { return y + std::min(body.top, sprite->box(0).top); }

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

bool obj_Zuvo_HUNT::reachable() { return roaming() && acao != beaten; }

void obj_Zuvo_HUNT::tell(const Tell& tell) const {
  constexpr double codes[] = {1, 2, 3, 4, 5, 5.5, 6, 7, 9, 10};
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
