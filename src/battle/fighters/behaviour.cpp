// What every fighter does in each frame, whatever its species: it stays in the arena, turns to its foe, jumps away from
// shots, falls when it is beaten. Then come the moves of its species (move-set.cpp).
#include <algorithm>

#include "battle/attacks/attack.h"
#include "battle/fighters/fighter.h"
#include "battle/fighters/move-set.h"
#include "screen/scenery.h"
#include "screen/sound.h"

namespace {

constexpr double nearWall = 35, pushOff = 4;
constexpr double highestLeap = 125, highestAttack = 90;  // whoever is told to leap out of a leap stays in sight
constexpr double playerDodges = 140, opponentDodges = 100;

double gapToWall(const Instance& one) {
  double least = farAway;
  for (const obj_Wall& wall : all<obj_Wall>()) least = std::min(least, gap(&one, &wall));
  return least;
}

}  // namespace

void Fighter::step() {
  Fighter* opponent = foe().fighter();
  if (!opponent) return;
  if (iAm != own()->WhoIsPlayer) takeSpecies();
  own()->KnockStrenght = Strenght;
  image_xscale = lado;
  image_speed = imgSpd;
  gravity = grounded(*this) ? 0 : 1;
  constexpr double deepest = 130;  // the smaller of two stands in front
  depth = std::min(-body.top, deepest);
  std::ranges::copy_backward(trail.begin(), trail.end() - 1, trail.end());
  trail[0] = x;
  underground = faded = false;
  image_blend = white;  // until its conditions have coloured it
  if (acao < flinch) lado = x < opponent->x ? 1 : -1;

  stayInTheArena();
  obeyFate();
  mindTheFoe(*opponent);
  if (moves) moves->play(*this, *opponent);
  const double highest = acao == jump ? highestLeap : highestAttack;
  vspeed = std::max(vspeed, std::min(0., highest - y) - gravity);

  if (own()->IsBlocking == 1 && own()->Block > 0) acao = block;
  if (holding && acao != special) letGo();
  if (foe()->ActivateSpecial == 1) {
    image_speed = hspeed = vspeed = gravity = 0;
    alarm.delay(wait);
  }
}

// The motion of this frame is still to come: whoever walks into a wall is put back by as much beforehand.
void Fighter::stayInTheArena() {
  constexpr double leftPart = 213, rightPart = 269;
  if (gapToWall(*this) < nearWall) {
    if (x < leftPart) {
      if (hspeed < 0) x -= hspeed;
      if (acao == jump) hspeed = pushOff;
    }
    if (x > rightPart) {
      if (hspeed > 0) x -= hspeed;
      if (acao == jump) hspeed = -pushOff;
    }
  }
  y = std::min(y, floorTop);
}

void Fighter::obeyFate() {
  constexpr double shortPause = 3;
  if (acao == recover && !alarm.running(wait)) alarm[wait] = shortPause;
  if (acao == flinch) imgSpd = 0.4;
  if (own().monster().hp <= 0) {
    acao = knockout;
    alarm[wait] = -1;
  } else if (foe().monster().hp <= 0 && (acao < jump || acao == knockout)) {  // whoever slept wakes to it
    acao = victory;
    alarm[wait] = -1;
  }
  if (StartingPose) {
    hspeed = 0;
    acao = idle;
  }
  if (acao == flinch) own()->Player_COMBO = 0;
  if (!CanJump && vspeed == 0 && grounded(*this)) CanJump = true;
}

void Fighter::mindTheFoe(const Fighter& opponent) {
  constexpr double stepOver = 5;
  const Box ahead{opponent.x, y, opponent.x, y};
  if (acao == walk && ::gap(bounds(), ahead) < stepOver) acao = jump;
  if (acao == jump && sndPlayJump && global.soundFX == 1) {
    PlaySoundFX("snd_jump");
    sndPlayJump = false;
  }
  if (own().monster().zuvo == foe().monster().zuvo) shColor = owner == 0 ? 0xffff0000 : 0xff0000ff;
  dodge();
  if (owner == 1) {
    blockByItself(opponent);
    if (acao != block) own()->IsBlocking = 0;
  }
}

void Fighter::dodge() {
  const double danger = owner == 0 ? foe().gap<SpAtkMASK>(*this) - playerDodges
                                   : std::min(foe().gap<SpAtkMASK>(*this), foe().gap<SurgeAtk>(*this)) - opponentDodges;
  if (danger >= 0 || acao >= block || randomWhole(0, 9) != 0 || !CanJump) return;
  acao = jump;
  alarm[wait] = -1;
}

// The player's monster waits for its master's word; the opponent raises its shield when an attack begins close by.
void Fighter::blockByItself(const Fighter& opponent) {
  constexpr double close = 40, bombClose = 15, leastShield = 5, held = 15, begun = 2;
  if (acao >= block || ::gap(this, &opponent) >= close || own()->Block <= leastShield) return;
  const bool attacked = (opponent.acao > flinch && opponent.acao < special) ||
                        (opponent.acao == special && foe()->ActivateSpecial == 0) ||
                        foe().gap<AtkBomb>(*this) < bombClose;
  if (!attacked || randomWhole(0, 4) != 0 || below(begun, opponent.image_index)) return;
  begin(block);
  alarm[blockEnd] = held;
  own()->IsBlocking = 1;
}
