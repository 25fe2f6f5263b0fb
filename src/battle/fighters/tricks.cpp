#include "battle/fighters/tricks.h"

#include <numbers>

#include "battle/gimmicks/hindrances.h"

Action huntBelow(Hunt hunt) {
  return [=](Move& m) {
    if (m.before(2)) m.me.timer = hunt.rounds;
    if (m.in(hunt.dives, hunt.bursts)) m.me.underground = true, m.turn(), m.chase(7);
    m.burst(hunt.bursts, 0, 0);
    if (!m.after(hunt.ends) || m.me.timer <= 1) return;
    m.me.timer--;
    m.me.CanCreateMask = true;
    m.skipTo(hunt.again);
  };
}

namespace {

struct Place {
  double ahead, down;
  bool hits = false;
};
// From the front over its head to the back and down there, and all the way back.
constexpr Place swing[] = {{29, -17},  {8, -26},   {3, -26},   {-21, -19}, {-39, 0, true},
                           {-35, -16}, {-20, -25}, {-10, -25}, {13, -20},  {27, 0, true}};
constexpr Place windUp[] = {{-24, -28}, {-5, -32}, {18, -23, true}};
constexpr int swings = 25;  // two and a half rounds

UltatkMASK& strikeOnce(Move& m) {
  auto& blow = m.spawn<UltatkMASK>();
  blow.strikes = 1;
  return blow;
}

void swingFoe(Move& m) {
  constexpr int framesEach = 2;
  const int frame = int(m.me.timer++), moment = frame / framesEach;
  const Place& now = moment <= swings ? swing[moment % std::size(swing)] : windUp[moment - swings - 1];
  m.hold(now.ahead, now.down);
  if (frame % framesEach != 0) return;
  if (now.hits) strikeOnce(m);
  if (moment < swings + int(std::size(windUp))) return;
  m.foe.stagger(0);
  m.foe.vspeed = -10, m.foe.hspeed = 10 * m.me.lado;
  m.finish();
}

}  // namespace

void grabAndSwing(Move& m) {
  constexpr double swinging = 25, arm = 50;
  if (m.from(swinging)) return m.foe.own().monster().hp > 0 ? swingFoe(m) : m.finish();
  if (m.in(2, 2.8)) m.kick(6);
  if (m.in(2, 11)) m.approach(6, arm);
  if (m.once(15, 17)) strikeOnce(m).reachOut(arm);
  const UltatkMASK* grip = m.me.own().first<UltatkMASK>();
  const bool caught = m.staggers() && ((grip && grip->strikes == 0) || m.from(17));
  if (m.in(16, 21) && caught) m.hold(m.before(17) ? 47 : m.before(19) ? 66 : m.before(20) ? 49 : 27);
  if (!m.in(21, 25)) return;
  if (!caught) return m.finish();
  m.me.timer = 0;
  m.skipTo(swinging);
}

Action sendCompanion(double picture, double alone) {
  return with(Strike::shot, [=](Move& m) {
    Periferical* companion = m.me.own().first<Periferical>();
    if (!companion && m.before(1)) {
      m.me.begin(alone);
      m.me.CanCreateMask = m.me.CanShoot = true;
    }
    if (!companion || !m.shoot(picture, picture + 2)) return;
    auto& bird = spawn<SpAtkMASK>(companion->x, companion->y, m.me.owner);
    m.aim(bird);
    bird.HasAngle = bird.CanHitGround = bird.isBird = true;
    companion->destroy();
  });
}

Action daze(double frames, double picture) {
  return [=](Move& m) {
    m.pace(0.45);
    if (m.shoot(picture, picture + 2)) m.spawn<obj_Stun>().alarm[obj_Stun::end] = frames;
  };
}

void fade(Move& m) {
  m.rise(0.2);
  m.me.faded = true;
}

void leaveADropping(Move& m) {
  if (m.in(8, 8.4)) m.kick(8);
  if (m.past(8, 12)) m.back(6);
  if (m.once(8, 9)) m.lob(m.spawn<UltatkBomb>(9, -26), 5);
}

void crashDown(Move& m) {
  m.pace(0.25, 3, 0.6);
  if (m.past(1, 6)) m.forward(within(m.distance() / 20, 4, 20));
  if (m.past(1, 2)) m.up(12), m.me.CanJump = false;
  if (m.once(5, 8)) m.spawn<atkMASK>();
  if (!m.past(3, 8)) return;
  if (m.standing() && m.before(7)) m.skipTo(7), ScreenShake(10, 6, "snd_Heavy_Impact");
  m.down(25);
}

void runLeapAndBomb(Move& m) {
  m.pace(0.4, 15, 0.6);
  if (m.past(3, 8) || m.past(9, 14)) m.back(4);
  if (m.in(18, 21) || m.in(24, 30) || m.in(32, 34) || m.in(36, 38)) m.approach(20, 5);
  m.hit(18);
  if (m.past(43, 54)) m.up(6), m.forward(2);
  if (m.shoot(49, 51))
    for (const auto& [speed, falls] : {std::pair{15, 6}, {10, 10}}) {
      auto& one = m.spawn<UltatkBomb>(10, -25);
      one.hspeed = speed * m.me.lado, one.vspeed = falls;
      one.hasDir = true;
    }
  m.land(54, 63);
}

void hunt(Move& m) {
  m.pace(0.3, 10, 0.6);
  if (m.in(10, 30)) m.seek(8);
  m.hit(10);
  m.push(8.5);
}

void sailBack(Move& m) {
  if (m.in(16, 16.5)) m.kick(3.5);
  if (m.past(16, 25)) m.kick(0.5), m.back(6), m.pace(0.3);
}

void bombingFlight(Move& m, double speed, int apart) {
  constexpr double height = 140;
  if (m.every(apart, 8, 10, 29)) {
    auto& one = m.bomb(0, -30);
    one.hasDir = true;
    one.hspeed = random(-3, 3), one.vspeed = -1;
  }
  if (!m.in(10, 29)) return;
  m.turnAtWalls(80);
  m.forward(speed), m.riseTo(height, 4);
}

Action roll(Amount speed) {
  return with(Strike::ground, [=, whirl = heldSurge(16, -17, 3)](Move& m) {
    if (m.in(1, 2)) m.back(2);
    if (m.standing() && m.in(1, 2)) m.up(10);
    if (m.past(2, 8)) m.hover(), m.forward(speed(m));
    whirl(m);
    m.voice(Sound01, 3, 5);
  });
}

void rage(Move& m, double from, double until) {
  constexpr double reach = 60;
  const Box& body = *m.me.shape;
  if (m.in(from, until))
    for (const double way : {-1, 1})
      m.particle(body.right * way, random(body.top, 0), {6, 10, -5, 5, false}).hspd *= way;
  m.hit(from);
  m.each<UltatkMASK>([](UltatkMASK& blow) { blow.reachOut(reach); });
}

void aimBeam(Move& m, double up, double down) {
  m.each<UltatkBurstAtk>([&](UltatkBurstAtk& beam) {
    const double across = (m.foe.x - beam.x) * m.me.lado, rise = beam.y - (m.foe.y - m.foe.spriteHeight() / 2);
    const double angle = std::atan2(rise, across) * 180 / std::numbers::pi;
    beam.image_angle = within(angle, -down, up) * m.me.lado;
  });
}
