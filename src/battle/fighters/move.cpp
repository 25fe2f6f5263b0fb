#include "battle/fighters/move.h"

#include "art/creatures/creatures.h"
#include "battle/effects/conditions.h"
#include "record/clock.h"
#include "screen/scenery.h"

bool Move::every(int frames, double since, double a, double b, double head) const {
  me.timer = before(since) ? head : me.timer + 1;
  if (!in(a, b) || me.timer < frames) return false;
  me.timer = 0;
  return true;
}

bool Move::standing() const { return grounded(me); }

void Move::land(double a, double b) const {
  if (past(a, b) && standing()) skipTo(b);
}

void Move::endInJump() const {
  me.begin(Fighter::jump);
  me.CanJump = false;
  me.CanShoot = me.CanCreateMask = me.cry = true;
  pose("jump");
}

void Move::strikeFrom(double distance) const {
  constexpr double tip = 5;
  each<UltatkMASK>([&](UltatkMASK& ram) { ram.reachOut(distance + tip); });
}

void Move::approach(double speed, double near) const {
  const Box mine = me.bounds(), its = foe.bounds();
  const double across = gap(mine, Box{its.left, mine.top, its.right, mine.bottom});  // it also stops above the foe
  forward(across > near ? speed : 0);
  strikeFrom(near);
}

void Move::turnAtWalls(double near) const {
  const Box body = me.bounds();
  if (room().width - body.right < near) me.lado = -1;
  if (body.left < near) me.lado = 1;
}

void Move::seek(double speed, double near) const {
  me.hspeed = distance() <= near ? 0 : foe.x < me.x ? -speed : speed;
  strikeFrom(near);
}

void Move::chase(double speed, double near) const {
  seek(speed, near);
  if (me.hspeed == 0) forward(speed);
}

void Move::riseTo(double height, double speed) const { me.y < height ? hover() : up(speed); }

void Move::dashes(std::initializer_list<double> starts, double pictures, double speed) const {
  for (const double start : starts)
    if (in(start, start + pictures)) forward(speed);
}

void Move::chain(double after, double action, Facing facing, int odds) const {
  if (!this->after(after) || randomWhole(1, odds) != 1) return;
  me.acao = action;
  me.image_index = 0;
  me.CanShoot = me.CanCreateMask = true;
  if (facing == turning) turn();
}

void Move::again(double a, double b, double picture) const {
  if (!in(a, b) || randomWhole(0, 5) != 0) return;
  me.begin(me.acao);
  me.CanShoot = me.CanCreateMask = true;
  if (me.acao == Fighter::melee) turn();
  skipTo(picture);
}

void Move::hit(const std::vector<double>& pictures) const {
  for (const double picture : pictures) {
    if (once(picture, picture + 1)) {
      if (me.acao == Fighter::special)
        spawn<UltatkMASK>();
      else
        spawn<atkMASK>();
    }
    if (picture != pictures.back()) rearm(picture + 1, picture + 2);
  }
}

void Move::shot(double a, double b, double ahead, double down) const {
  if (shoot(a, b)) dip(spawn<SpAtkMASK>(ahead, down));
}

void Move::dip(SpAtkMASK& shot) const {
  constexpr double flight = 10, steepest = 4;
  const Box target = foe.bounds();
  if (shot.y >= target.top || !grounded(foe)) return;
  const double frames = std::max(1., std::abs(foe.x - shot.x) / flight);
  shot.vspeed = std::min(steepest, ((target.top + target.bottom) / 2 - shot.y) / frames);
  shot.HasAngle = true;
}

BarrageAtk& Move::particle(double ahead, double down, Scatter scatter) const {
  auto& one = spawn<BarrageAtk>(ahead, down);
  one.hspd = random(scatter.slowest, scatter.fastest) * me.lado;
  one.vspd = random(scatter.top, scatter.bottom);
  one.grav = scatter.rises;
  return one;
}

void Move::stream(double a, double b, double ahead, double down, Scatter scatter) const {
  const bool free = me.acao == Fighter::special || (me.own()->ActivateSpecial == 0 && me.foe()->ActivateSpecial == 0);
  if (in(a, b) && free) particle(ahead, down, scatter);
}

void Move::breath(double a, double b, double ahead, double down, Scatter scatter) const {
  stream(a, b, ahead, down, scatter);
  hit(a);
}

void Move::wideBreath(double a, double b, double ahead, double down, Scatter slow, Scatter fast) const {
  stream(a, b, ahead, down, slow);
  stream(a, b, ahead, down, fast);
  hit(a);
}

void Move::burst(double picture, double ahead, double down) const {
  if (!once(picture, picture + 1)) return;
  auto& made = spawn<UltatkBurstAtk>(ahead, down);
  // Beams begin at the mouth or the weapon, and not too high to strike the small.
  if (!made.isBeam()) return;
  constexpr double near = 15, high = 45;
  const art::CreatureBody& body = art::creatureBody(me.row());
  const double height = within(-down, std::min(body.muzzleY - near, high), body.muzzleY + near);
  made.x = me.x + within(ahead, body.muzzleX - 2 * near, body.muzzleX + near) * me.lado;
  made.y = me.y - height;
}

void Move::floorBurst(double picture, double ahead) const { burst(picture, ahead, floorTop - me.y); }

void Move::bothSides(double picture, double away) const {
  if (once(picture, picture + 1))
    for (const double there : {away, -away}) spawn<UltatkBurstAtk>(there, floorTop - me.y);
  rearm(picture + 1, picture + 2);
}

UltatkBomb& Move::bomb(double ahead, double down) const {
  auto& made = spawn<UltatkBomb>(ahead, down);
  made.onlyGround = true;
  return made;
}

UltatkBomb& Move::bombFromTheSky(double x) const {
  constexpr double height = 20;
  return bomb((x - me.x) * me.lado, height - me.y);
}

void Move::rainABomb() const {
  constexpr double fromWall = 40;
  auto& one = bombFromTheSky(random(fromWall, room().width - fromWall));
  one.hasDir = true;
  one.hspeed = random(-3, 3);
}

void Move::recoil(double a, double b, double speed) const {
  if (in(a, b)) back(speed), hover(), carry<UltatkBurstAtk>();
}

void Move::hangABomb(double ahead, double down) const {
  spawn<BarrageAtk>(ahead, down);
  spawn<UltatkBomb>(ahead, down).grav = false;
}

void Move::steer(double speed) const {
  each<UltatkBurstAtk>([&](UltatkBurstAtk& storm) {
    const double way = foe.x - storm.x;
    storm.hspeed = within(way, -speed, speed);
  });
}

void Move::spread(double speed) const {
  each<UltatkBurstAtk>([&](UltatkBurstAtk& one) { one.hspeed = one.x < me.x ? -speed : speed; });
}

void Move::row(double picture, int bursts, double nearest, double apart) const {
  for (int i = 0; i < bursts; i++) {
    const double now = picture + 2 * i;
    floorBurst(now, nearest + apart * i);
    if (i + 1 < bursts) rearm(now + 1, now + 2);
  }
}

void Move::aim(Instance& shot, double above, double speed) const {
  const double dx = foe.x - shot.x, dy = foe.y - foe.spriteHeight() / 2 - above - shot.y, way = std::hypot(dx, dy);
  if (way > 0) shot.hspeed = dx / way * speed, shot.vspeed = dy / way * speed;
}

void Move::volley(std::initializer_list<double> pictures, double ahead, double down) const {
  for (const double now : pictures) {
    if (shoot(now, now + 1)) {
      auto& one = spawn<UltatkSpATK>(ahead, down);
      aim(one);
      one.HasAngle = true;
    }
    rearm(now + 1, now + 2);
  }
}

void Move::burstOnFloor() const {
  each<UltatkSpATK>([](UltatkSpATK& shot) { shot.CollideFloor = true; });
}

void Move::lob(Instance& bomb, double upwards, double reach, double shortest, double longest) const {
  bomb.vspeed = -upwards;
  bomb.hspeed = within(gap(&bomb, &foe) / reach, shortest, longest) * me.lado;
}

void Move::drag() const {
  if (foe.acao == Fighter::flinch) foe.hspeed = me.hspeed;
}

void Move::push(double speed) const {
  if (foe.acao == Fighter::flinch) foe.hspeed = -speed * foe.lado;
}

void Move::lift(double speed) const {
  if (staggers()) foe.vspeed = -speed;
}

void Move::takeUp(double faster) const {
  if (staggers()) foe.vspeed = me.vspeed - faster;
}

void Move::seize(double ahead, double down) const {
  const Box body = foe.bounds();
  foe.x = within(me.x + ahead * me.lado, foe.x - body.left, room().width - (body.right - foe.x));
  foe.y = me.y + down;
}

void Move::liftInBursts(double speed) const {
  each<UltatkBurstAtk>([&](UltatkBurstAtk& one) {
    if (foe.touches(one)) lift(speed);
  });
}

void Move::hold(double ahead, double down) const {
  constexpr double soon = 5;
  foe.acao = Fighter::flinch;
  foe.alarm[Fighter::wait] = soon;
  foe.hspeed = foe.vspeed = 0;
  seize(ahead, down);
}

void Move::layDown() const {
  if (!staggers()) return;
  foe.begin(Fighter::knockout);
  me.holding = true;
}

double Move::sound(Cry cry) const { return cry == Sound01 ? me.Sound01 : cry == Sound02 ? me.Sound02 : me.Sound03; }

void Move::voice(Cry cry, double a, double b) const {
  if (in(a, b)) me.battle_voice(sound(cry));
}
void Move::voice(std::string_view sound, double a, double b) const {
  if (in(a, b)) me.battle_voice(sound);
}

void Move::speak(double a, double b) const {
  constexpr double attackWord = 3, specialWord = 5;  // behind the three cries
  if (me.owner == 0 && global.AnimeVoice == 1 && in(a, b))
    me.battle_voice(me.Sound01 + (me.acao == Fighter::special ? specialWord : attackWord));
}

void Move::breathe(double a, double b) const {
  if (in(a, b)) me.cry = true;
}

double Move::health() const {
  Monster& monster = me.own().monster();
  return share(monster.hp, monster.maxhp);
}

bool Move::ails() const { return ::ails(me.own()); }

bool Move::night() { return ::night(); }
