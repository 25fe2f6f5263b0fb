#include "battle/fighters/move.h"

bool Move::every(int frames, double since, double a, double b) const {
  me.timer = before(since) ? 0 : me.timer + 1;
  if (!in(a, b) || me.timer < frames) return false;
  me.timer = 0;
  return true;
}

void Move::chase(double speed) const {
  constexpr double caught = 20;
  if (distance() > caught)
    me.hspeed = foe.x < me.x ? -speed : speed;
  else
    forward(speed);
}

void Move::chain(double after, double action) const {
  if (!this->after(after) || randomWhole(0, 5) != 0) return;
  me.acao = action;
  me.image_index = 0;
  turn();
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
  if (shoot(a, b)) spawn<SpAtkMASK>(ahead, down);
}

BarrageAtk& Move::particle(double ahead, double down, Scatter scatter) const {
  auto& one = spawn<BarrageAtk>(ahead, down);
  one.hspd = random(scatter.slowest, scatter.fastest) * me.lado;
  one.vspd = random(scatter.top, scatter.bottom);
  return one;
}

void Move::stream(double a, double b, double ahead, double down, Scatter scatter) const {
  const bool free = me.acao == Fighter::special || (me.own()->ActivateSpecial == 0 && me.foe()->ActivateSpecial == 0);
  if (in(a, b) && free) particle(ahead, down, scatter);
}

void Move::burst(double a, double b, double ahead, double down) const {
  if (once(a, b)) spawn<UltatkBurstAtk>(ahead, down);
}

void Move::row(double picture, int bursts, double nearest, double apart) const {
  for (int i = 0; i < bursts; i++) {
    const double now = picture + 2 * i;
    burst(now, now + 1, nearest + apart * i, 0);
    if (i + 1 < bursts) rearm(now + 1, now + 2);
  }
}

void Move::aim(Instance& shot, double above, double speed) const {
  const double dx = foe.x - shot.x, dy = foe.y - foe.spriteHeight() / 2 - above - shot.y, way = std::hypot(dx, dy);
  if (way > 0) shot.hspeed = dx / way * speed, shot.vspeed = dy / way * speed;
}

void Move::lob(Instance& bomb, double upwards, double reach) const {
  constexpr double shortest = 4, longest = 15;
  bomb.vspeed = -upwards;
  bomb.hspeed = within(gap(&bomb, &foe) / reach, shortest, longest) * me.lado;
}

void Move::drag() const {
  if (foe.acao == Fighter::flinch) foe.hspeed = me.hspeed;
}

void Move::push(double speed) const {
  if (foe.acao == Fighter::flinch) foe.hspeed = -speed * foe.lado;
}

double Move::sound(Cry cry) const { return cry == Sound01 ? me.Sound01 : cry == Sound02 ? me.Sound02 : me.Sound03; }

void Move::voice(double sound, double a, double b) const {
  if (in(a, b)) me.battle_voice(sound);
}

void Move::speak(double a, double b) const {
  constexpr double attackWord = 3, specialWord = 5;  // behind the three cries
  if (me.owner == 0 && global.AnimeVoice == 1)
    voice(me.Sound01 + (me.acao == Fighter::special ? specialWord : attackWord), a, b);
}

void Move::breathe(double a, double b) const {
  if (in(a, b)) me.cry = true;
}

double Move::health() const {
  const Monster& monster = me.own().monster();
  return share(monster.hp, monster.maxhp);
}
