#include "battle/gimmicks/friends.h"

#include "art/art.h"
#include "battle/fighters/move.h"
#include "battle/finish.h"
#include "battle/traits/ability.h"
#include "screen/effects.h"
#include "screen/scenery.h"
#include "screen/sound.h"

namespace {

// A shot of its side from there, straight at the foe.
SpAtkMASK& aimedShot(Fighter& master, Fighter& foe, double x, double y) {
  auto& shot = spawn<SpAtkMASK>(x, y, master.owner);
  Move(master, foe).aim(shot);
  shot.HasAngle = true;
  return shot;
}

}  // namespace

// ---- cards

void obj_XadoekCard::create() {
  heaviness = 0;
  left = x < room().width / 2;
  timer = left ? 20 : -10;
  show(left ? "spr_XadoCard_L" : "spr_XadoCard_R", 0.3);
  alarm[0] = 1000;
}

void obj_XadoekCard::ring(int) {
  bursting = true;
  show("spr_EvilBurst02", 0.5);
  PlaySoundFX("snd_Evil_Shot");
}

void obj_XadoekCard::step() {
  constexpr int most = 4;
  constexpr double sway = 6, pace = 0.12;
  if (!bursting) y += sway * std::sin(pace * ++timer);
  if (count<obj_XadoekCard>() > most) return destroy();
  if (!std::exchange(Shoot, false)) return;
  auto& shot = spawn<SpAtkMASK>(x, y, owner);
  shot.sprite = &art::sprite("spr_ball43");
  shot.Divs = 1.5;
}

void obj_XadoekCard::contacts() {
  touch<SpAtkMASK>([this](SpAtkMASK& shot) {
    if (shot.owner != owner) return;
    shot.Divs = 1.5;
    if ((left ? shot.hspeed < 0 : shot.hspeed > 0) && std::exchange(shot.CheckOnce, false)) {
      shot.hspeed = -shot.hspeed;
      shot.image_xscale = left ? 1 : -1;
    }
  });
}

void obj_XadoekCard::animationEnd() {
  if (bursting) destroy();
}

// ---- clones

void obj_Nokvien_Clone::create() {
  show("d208_idle", 0.4);
  image_alpha = 0;
}

void obj_Nokvien_Clone::perform() {
  performing = true;
  show("d208_atkSP", 0.4);
  image_index = randomWhole(8, 11);  // they don't all do it at once
}

void obj_Nokvien_Clone::step() {
  constexpr double clear = 0.8, fading = 0.04, climb = 7, landing = 29, landed = 36;
  Gimmick::step();
  depth = master().depth + 1;
  if (performing || gap(this, &master()) >= goDist) hspeed = 0;
  if (!performing) {
    image_alpha = std::min(clear, image_alpha + fading);
    return;
  }
  if (image_index >= 10 && image_index < landing) vspeed = y >= altit ? -climb : -gravity;
  if (image_index >= 15 && image_index < 17 && std::exchange(CanCreateMask, false))
    spawn<UltatkBurstAtk>(x + 15 * image_xscale, y - 42, owner);
  if (image_index <= landing) return;
  if (image_index < landed && grounded(*this)) image_index = landed;
  image_alpha -= fading;
  if (!below(0, image_alpha)) destroy();
}

void obj_Nokvien_Clone::animationEnd() {
  if (performing) destroy();
}

// ---- the microphone

void obj_Vrithaun_Microphone::create() { show("spr_Vrithaun_Microphone"); }

void obj_Vrithaun_Microphone::step() {
  Gimmick::step();
  image_xscale = master().lado;
  hspeed = -hspd * image_xscale;
}

// ---- the decoy

void obj_decoy::create() {
  show("spr_decoy");
  image_xscale = master().lado;
  vspeed = -3;
  Effect& puff = effect("obj_Leader_fail", x, y - 20);
  puff.image_xscale = puff.image_yscale = 0.4;
  puff.image_speed = 0.8;
}

void obj_decoy::lands() {
  vspeed = 0;
  image_speed = 1.3;
}

// ---- feathers

void obj_TronjaFeather::create() {
  heaviness = 0.1;
  friction = 0.2;
  show("spr_TronjaFeather", 0.2);
  image_index = randomWhole(0, sprite->frames - 1);
  alarm[0] = random(20, 200);
}

void obj_TronjaFeather::step() {
  Gimmick::step();
  if (std::exchange(move, false)) hspeed = x > master().x ? 4 : -4;
  if (battleOver()) destroy();
}

void obj_TronjaFeather::ring(int) {
  aimedShot(master(), target(), x, y);
  destroy();
}

// ---- bubbles

void obj_ThokreBubble::create() {
  heaviness = -0.1;
  friction = 0.2;
  show("spr_ThokreBubble", 0.2);
  image_index = randomWhole(0, sprite->frames - 1);
  alarm[0] = 900;
}

void obj_ThokreBubble::step() {
  Gimmick::step();
  if (std::exchange(move, false)) hspeed = random(2, 6) * (x > master().x ? 1 : -1);
  if (battleOver()) destroy();
}

void obj_ThokreBubble::meets(Fighter&) {
  if (popping) return;
  hasTouched = true;
  pop();
}

void obj_ThokreBubble::pop() {
  popping = true;
  y -= spriteHeight() / 2;
  show("spr_exp15", 0.4);
}

void obj_ThokreBubble::animationEnd() {
  if (popping) destroy();
}

// ---- the spirit

void obj_SuperSpirit::create() { show("spr_SuperSpirit", 0.3); }

void obj_SuperSpirit::step() {
  Gimmick::step();
  image_xscale = master().image_xscale;
  depth = master().depth - 0.5;
  if (Shout <= 0) destroy();
}

void obj_SuperSpirit::shout(bool burst) {
  constexpr double mouth = 50;
  if (burst) spawn<UltatkBurstAtk>(x, y - mouth, owner);
  Shout--;
  vspeed = -4;
}

// ---- the mark of who aims

void obj_LockOn_Target::create() {
  heaviness = 0;
  show("spr_LockOn_Target", 0.3);
  step();
}

void obj_LockOn_Target::step() {
  const Fighter& marked = target();
  x = marked.x, y = marked.y - marked.spriteHeight() / 2;
  depth = marked.depth - 50;
  if (master().acao != Fighter::block || !own().exists<SpAtkMASK>()) destroy();
}

// ---- the second head

namespace {

struct Place {
  double ahead, down;
};
// Where the arm is that holds it, picture by picture. Elsewhere it hides.
const std::vector<Place>& armOf(double action) {
  static const std::vector<Place> nowhere,
      jump = {{19, -46}}, block = {{15, -28}},
      stand = {{16, -36}, {17, -35}, {18, -34}, {19, -33}, {18, -34}, {17, -35}},
      walk = {{16, -38}, {18, -37}, {20, -35}, {21, -34}, {23, -33}, {21, -34}, {20, -35}, {18, -37}},
      melee = {{13, -36}, {11, -37}, {7, -38}, {27, -28}, {24, -29}, {20, -32}, {16, -36}};
  return action == Fighter::idle || action == Fighter::recover ? stand
         : action == Fighter::walk                             ? walk
         : action == Fighter::jump                             ? jump
         : action == Fighter::block                            ? block
         : action == Fighter::melee                            ? melee
                                                               : nowhere;
}

}  // namespace

void obj_Xamie_Horse_Head::create() {
  heaviness = 0;
  show("d590_Horse_Head01", 0.4);
}

void obj_Xamie_Horse_Head::step() {
  const Fighter &rider = master(), &foe = target();
  const std::vector<Place>& arm = armOf(rider.acao);
  depth = rider.depth - 1;
  image_xscale = rider.image_xscale;  // a rider's picture turns one frame later than the rider
  hspeed = rider.hspeed, vspeed = rider.vspeed;
  image_alpha = arm.empty() ? 0 : 1;
  if (!arm.empty()) {
    const Place& now = arm[std::min(std::size_t(std::max(0., rider.image_index)), arm.size() - 1)];
    x = rider.x + now.ahead * image_xscale, y = rider.y + now.down;
  }
  if (acao == firing) {
    if (image_index >= 1 && image_index < 3 && std::exchange(CanShoot, false))
      aimedShot(master(), target(), x + 10 * rider.lado, y - 5).sprite = &art::sprite("spr_Arrow07");
    if (image_index > sprite->frames - 1) acao = ready, show("d590_Horse_Head01", 0.4);
  }
  const auto* ability = own().first<obj_Abilities>();
  if (ability && !ability->CanActivate) sleep();
  if (acao != ready || image_alpha == 0 || foe.acao != Fighter::ranged || foe.CanShoot) return;
  acao = firing;
  CanShoot = true;
  show("d590_Horse_Head02", 0.4);
}
