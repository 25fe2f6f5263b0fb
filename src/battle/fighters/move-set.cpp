#include "battle/fighters/move-set.h"

#include <algorithm>
#include <map>

#include "art/art.h"
#include "battle/fighters/rows.h"
#include "screen/effects.h"
#include "screen/sound.h"

namespace {

std::map<int, MoveSet>& rows() {
  static std::map<int, MoveSet> all;
  return all;
}

constexpr double anyState = -1;

int keyOf(double species) { return int(std::lround(species * 10)); }

}  // namespace

MoveSet& set(double species) { return rows()[keyOf(species)] = MoveSet(); }
MoveSet& amend(double species) { return rows()[keyOf(species)]; }

const MoveSet* movesOf(double code) {
  if (rows().empty()) {
    writeCommonRows();
    writeRows2To28();
    writeRows29To89();
    writeRows91To159();
    writeRows160To250();
    writeRows251To340();
    writeRows342To427();
    writeRows428To548();
    writeRowsFrom567();
  }
  const auto found = rows().find(keyOf(code));
  return found == rows().end() ? nullptr : &found->second;
}

// ---- the parts of a row

Amount onField(Terrain field, double there, double elsewhere) {
  return [=](Move& m) { return m.onField(field, there, elsewhere); };
}

Amount atNight(double then, double byDay) {
  return [=](Move& m) { return m.night() ? then : byDay; };
}

Amount stomp(double speed, std::string_view sound) {
  return [=](Move& m) {
    const bool treads = m.in(3, 3.5) || m.in(9, 9.5), held = m.foe.own()->ActivateSpecial == 1;
    if (treads && !held) ScreenShake(2, 2, sound);
    return m.in(3, 6) || m.from(9) ? 0. : speed;
  };
}

Action dash(Amount speed, double from, double until, std::vector<double> hits) {
  return with(Strike::blow, [=](Move& m) {
    if (m.past(from, until)) m.forward(speed(m));
    m.hit(hits);
  });
}

Action dashes(Amount speed, std::vector<std::pair<double, double>> windows, std::vector<double> hits) {
  return with(Strike::blow, [=](Move& m) {
    for (const auto& [from, until] : windows)
      if (m.in(from, until)) m.forward(speed(m));
    m.hit(hits);
  });
}

Action strike(double hit) {
  return with(Strike::blow, [=](Move& m) { m.hit(hit); });
}

Action pounce(double least, double reach, double from, double falls, double hit) {
  return with(Strike::blow, [=](Move& m) {
    if (m.past(from, 6)) m.forward(least + m.distance() / reach);
    if (m.past(from, 3)) m.up(8);
    if (m.past(5, 8)) m.down(falls);
    m.hit(hit);
  });
}

Action shot(double ahead, double down, double picture) {
  return with(Strike::shot, [=](Move& m) { m.shot(picture, picture + 2, ahead, down); });
}

Action aimed(std::vector<Muzzle> places, double picture) {
  return with(Strike::shot, [=](Move& m) {
    if (!m.shoot(picture, picture + 2)) return;
    for (const Muzzle& place : places) {
      auto& one = m.spawn<SpAtkMASK>(place.ahead, place.down);
      m.aim(one);
      one.HasAngle = true;
    }
  });
}

Action spit(double ahead, double down, double sinks) {
  constexpr double breath = 8;
  return with(Strike::shot, [=](Move& m) {
    if (!m.shoot(5, 7)) return;
    auto& one = m.spawn<SpAtkMASK>(ahead, down);
    one.vspeed = sinks;
    one.alarm[SpAtkMASK::burstHere] = breath;
  });
}

Action shots(std::vector<Muzzle> places, double picture) {
  return with(Strike::shot, [=](Move& m) {
    if (!m.shoot(picture, picture + 2)) return;
    for (const auto& [ahead, down, sinks] : places) {
      auto& one = m.spawn<SpAtkMASK>(ahead, down);
      one.vspeed = sinks;
      one.HasAngle = sinks != 0;
      if (sinks == 0) m.dip(one);
    }
  });
}

Action barrage(double ahead, double down, double from, double until, double recoil, std::string_view sound,
               Scatter scatter) {
  return with(Strike::particle, [=](Move& m) {
    m.stream(from, until, ahead, down, scatter);
    if (m.in(from, until)) m.back(recoil);
    m.voice(sound, from, until);
  });
}

Action bubbles(double ahead, double down, double from, double until) {
  return with(Strike::particle, [=](Move& m) {
    m.stream(from, until, ahead, down, {3, 5, -1, 3});
    if (m.reaches(from)) PlaySoundFX("snd_Bubbles");
  });
}

Action surge(double ahead, double down, double picture) {
  return with(Strike::ground, [=](Move& m) {
    if (m.shoot(picture, picture + 2)) m.spawn<SurgeAtk>(ahead, down);
  });
}

Action hangingSurge(double ahead, double down, double picture) {
  return with(Strike::ground, [=](Move& m) {
    if (m.shoot(picture, picture + 2)) m.spawn<SurgeAtk>(ahead, down).grav = false;
  });
}

Action heldSurge(double ahead, double down, double picture) {
  return with(Strike::ground, [=, spawn = hangingSurge(ahead, down, picture)](Move& m) {
    spawn(m);
    m.hold<SurgeAtk>(ahead, down);
  });
}

Action lob(double ahead, double down, Arc arc, double picture) {
  return with(Strike::ground, [=](Move& m) {
    if (!m.shoot(picture, picture + 2)) return;
    auto& bomb = m.spawn<AtkBomb>(ahead, down);
    m.lob(bomb, arc.upwards, arc.reach, arc.shortest, arc.longest);
    bomb.HitMidAir = arc.midAir;
  });
}

Action bombs(std::vector<Throw> throws, double picture) {
  return with(Strike::ground, [=](Move& m) {
    if (!m.shoot(picture, picture + 2)) return;
    for (const Throw& one : throws) {
      auto& bomb = m.spawn<AtkBomb>(one.ahead, one.down);
      bomb.vspeed = -one.upwards, bomb.hspeed = one.forward * m.me.lado;
      if (!one.picture.empty()) bomb.sprite = &art::sprite(one.picture);
    }
  });
}

Action levelBomb(double ahead, double down, double picture) {
  return with(Strike::ground, [=](Move& m) {
    if (!m.shoot(picture, picture + 2)) return;
    auto& bomb = m.spawn<AtkBomb>(ahead, down);
    bomb.grav = false;
    bomb.HitMidAir = bomb.HasDir = true;
  });
}

Action aimedBomb(double ahead, double down, double picture) {
  return with(Strike::ground, [=](Move& m) {
    if (!m.shoot(picture, picture + 2)) return;
    auto& bomb = m.spawn<AtkBomb>(ahead, down);
    m.aim(bomb);
    bomb.grav = false;
    bomb.HitMidAir = bomb.HasDir = true;
  });
}

Action breathInTheAir(double from, double until, double ahead, double down) {
  return [=](Move& m) {
    if (m.in(from, until)) m.up(1.5);
    m.breath(from, until, ahead, down);
  };
}

Action operator+(Action first, Action then) {
  // Whoever strikes and shoots in one attack hurts most by what flies.
  const bool later = first.with.value_or(Strike::blow) == Strike::blow && then.with;
  const auto kind = later ? then.with : first.with;
  return {[first = std::move(first), then = std::move(then)](Move& m) { first(m), then(m); }, kind};
}

Action pace(double picturesAFrame) {
  return [=](Move& m) { m.pace(picturesAFrame); };
}

Action pace(double from, double until, double within, double otherwise) {
  return [=](Move& m) { m.pace(m.in(from, until) ? within : otherwise); };
}

Action forward(Amount speed, double from, double until) {
  return [=](Move& m) {
    if (m.in(from, until)) m.forward(speed(m));
  };
}

Action back(double speed, double from, double until) {
  return [=](Move& m) {
    if (m.in(from, until)) m.back(speed);
  };
}

Action up(double speed, double from, double until) {
  return [=](Move& m) {
    if (m.in(from, until)) m.up(speed);
  };
}

Action rise(double speed, double from, double until) {
  return [=](Move& m) {
    if (m.in(from, until)) m.rise(speed);
  };
}

Action sound(std::string_view sound, double picture) {
  return [=](Move& m) {
    if (m.reaches(picture)) PlaySoundFX(sound);
  };
}

// Its own voice, which must not be spent when it attacks again.
Action sound(Cry cry, double picture) {
  return [=](Move& m) {
    m.voice(cry, picture, picture + 2);
    if (m.last()) m.me.cry = true;
  };
}

Action rearm(double from, double until) {
  return [=](Move& m) { m.rearm(from, until); };
}

Action chain(double after, double action, Move::Facing facing) {
  return [=](Move& m) { m.chain(after, action, facing); };
}

Action again(double from, double until, double picture) {
  return [=](Move& m) { m.again(from, until, picture); };
}

Action finish(double after) {
  return [=](Move& m) {
    if (m.after(after)) m.finish();
  };
}

double Picks::draw() const {
  const std::pair<double, int> all[] = {{Fighter::secondMelee, secondMelee},
                                        {Fighter::melee, melee},
                                        {Fighter::ranged, ranged},
                                        {Fighter::barrage, barrage},
                                        {Fighter::ability, ability},
                                        {Fighter::recover, recover},
                                        {Fighter::jump, jump}};
  int ticket = randomWhole(1, secondMelee + melee + ranged + barrage + ability + recover + jump);
  for (const auto& [action, tickets] : all)
    if ((ticket -= tickets) <= 0) return action;
  return Fighter::idle;
}

MoveSet& MoveSet::distances(double beyond, double near) {
  far = beyond;
  bands[0].from = near;
  return *this;
}

MoveSet& MoveSet::mid(Picks picks) {
  bands.front().picks = picks;
  return *this;
}

MoveSet& MoveSet::close(Picks picks) {
  bands.back().picks = picks;
  return *this;
}

MoveSet& MoveSet::band(double distance, Picks picks) {
  bands.insert(bands.end() - 1, {distance, picks});
  return *this;
}

MoveSet& MoveSet::baby() { return distances(30, 10).mid({.melee = 4, .jump = 2}).close({.melee = 1, .jump = 3}); }
MoveSet& MoveSet::brawler() {
  return mid({.melee = 3, .ranged = 2, .jump = 2}).close({.melee = 1, .ranged = 2, .jump = 1}).neverShootsWalking();
}
MoveSet& MoveSet::shooter() {
  return mid({.melee = 2, .ranged = 3, .jump = 2}).close({.melee = 3, .recover = 2, .jump = 1}).hops(4, 2);
}

MoveSet& MoveSet::walk(Amount speed, std::string pose) {
  walkSpeed = std::move(speed);
  walkPose = std::move(pose);
  return *this;
}

MoveSet& MoveSet::walkShot(Amount action) {
  strollAction = std::move(action);
  return *this;
}

MoveSet& MoveSet::jump(Amount force, double least) {
  impulse = std::move(force);
  leastImpulse = least;
  return *this;
}

MoveSet& MoveSet::hops(Amount back, Amount forward) {
  hopBack = std::move(back);
  hopForward = std::move(forward);
  return *this;
}

MoveSet& MoveSet::flies(std::string pose) {
  flightPose = std::move(pose);
  return *this;
}

MoveSet& MoveSet::quietRecover(Whose whose) {
  quiet[0] = whose == everybody;
  quiet[1] = true;
  return *this;
}

MoveSet& MoveSet::both(const Action& move) {
  return attack(Fighter::melee, "atk01", move).attack(Fighter::ranged, "atk01", move);
}

MoveSet& MoveSet::attack(double state, std::string pose, Action move) {
  std::erase_if(attacks, [state](const Attack& old) { return old.state == state; });
  const auto next = std::ranges::upper_bound(attacks, state, {}, &Attack::state);
  attacks.insert(next, {state, std::move(pose), std::move(move)});
  return *this;
}

MoveSet& MoveSet::special(SpecialTerms conditions, Action move) {
  terms = conditions;
  specialMove = std::move(move);
  return *this;
}

MoveSet& MoveSet::also(double state, Action extra) {
  extras.emplace_back(state, std::move(extra));
  return *this;
}

MoveSet& MoveSet::always(Action extra) { return also(anyState, std::move(extra)); }

MoveSet& MoveSet::throws(double further) {
  return always([=](Move& m) {
    if (m.me.Strenght == 0) m.me.Strenght = further;
  });
}

MoveSet& MoveSet::shadow(double halfWidth) {
  return always([=](Move& m) { m.me.shSize = halfWidth; });
}

MoveSet& MoveSet::steeled(Amount hits) {
  return also(Fighter::flinch, [=](Move& m) {
    if (hits(m) > 0) m.me.BossDef = hits(m);
  });
}

MoveSet& MoveSet::cheers(double picturesAFrame) { return also(Fighter::victory, ::pace(picturesAFrame)); }

MoveSet& MoveSet::burstsHang() {
  return always([](Move& m) { m.each<SurgeAtk>([](SurgeAtk& one) { one.grav = false; }); });
}

MoveSet& MoveSet::endsWith(double state) {
  holdsBeam = state == Fighter::special;
  return always([=](Move& m) {
    if (m.me.acao == state) return;
    if (state == Fighter::special)
      m.each<UltatkBurstAtk>([](UltatkBurstAtk& one) { one.destroy(); });
    else
      m.each<SurgeAtk>([](SurgeAtk& one) { one.destroy(); });
  });
}

MoveSet& MoveSet::songEnds(std::string_view sound) {
  return always([=](Move& m) {
    if (m.me.acao != Fighter::special) loudspeaker().stop(audio::number(sound));
  });
}

MoveSet& MoveSet::burrows() {
  attack(Fighter::burrow, "burry", [](Move& m) {
    m.me.underground = true;
    m.hover();
    if (m.last()) m.me.begin(Fighter::burrowMove);
  });
  return also(Fighter::burrowMove, [](Move& m) {
    constexpr double speed = 6;
    const double way = std::abs(m.foe.x - m.me.x);
    m.me.underground = true;
    m.pose("dug");
    m.turn(), m.forward(speed), m.hover();
    m.me.CanJump = true;
    if (way > m.me.shape->right) return;
    m.spawn<SurgeAtk>(way);
    m.me.begin(Fighter::jump);
  });
}

bool MoveSet::knows(double state) const {
  const bool common = state < Fighter::melee || state >= Fighter::special || state == Fighter::burrowMove;
  return common || std::ranges::find(attacks, state, &Attack::state) != attacks.end();
}

Strike::Kind MoveSet::strikesWith(double state) const {
  const auto found = std::ranges::find(attacks, state, &Attack::state);
  const Strike::Kind usual = state == Fighter::melee ? Strike::blow : Strike::shot;
  return found == attacks.end() ? usual : found->move.with.value_or(usual);
}

// ---- one frame

// The states stand in the order in which they are tried: whoever goes over into a later one begins it in this frame.
void MoveSet::play(Fighter& me, Fighter& foe) const {
  Move m(me, foe);
  choose(m);
  if (me.acao == Fighter::idle) {
    me.pose("idle");
    me.hspeed = 0;
  }
  if (me.acao == Fighter::walk) stepOut(m);
  if (me.acao == Fighter::recover) {
    me.pose("idle");
    me.imgSpd = 0.4;
    me.hspeed = 0;
    if (!quiet[me.owner]) me.cry = true;
  }
  if (me.acao == Fighter::jump && me.CanJump) leap(m);
  if (me.acao == Fighter::block) {
    me.pose("block");
    me.hspeed = 0;
    // As long as the shield is up, it goes back behind it at the end of the frame.
    if (me.own()->IsBlocking == 1 || me.own()->Block <= 0) {
      me.acao = Fighter::recover;
      me.alarm[Fighter::wait] = me.WaitTimer;
    }
  }
  if (me.acao == Fighter::flinch) {
    me.pose("dmg");
    me.battle_voice(me.hurtCry);
  }
  for (const Attack& attack : attacks) {
    if (me.acao != attack.state) continue;
    me.pose(attack.pose);
    me.hspeed = 0;
    attack.move(m);
    if (me.acao == attack.state && m.last()) me.rest();
  }
  if (me.acao == Fighter::special) runSpecial(m);
  if (me.acao == Fighter::knockout) {
    if (me.pose("lose")) me.image_index = 0;
    me.hspeed = 0;
    if (m.last()) me.image_speed = 0;  // it stays down
  }
  if (me.acao == Fighter::victory) {
    me.pose("win");
    me.hspeed = 0;
    me.imgSpd = 0.15;
  }
  for (const auto& [state, extra] : extras)
    if (me.acao == state || state == anyState) extra(m);
}

void MoveSet::choose(Move& m) const {
  if (m.me.acao >= Fighter::recover || m.me.foe()->ActivateSpecial == 1) return;
  const double distance = m.distance();
  if (distance >= far) {
    if (!m.me.StartingPose) m.me.acao = Fighter::walk;
    return;
  }
  const Band& band = *std::ranges::find_if(bands, [distance](const Band& one) { return distance >= one.from; });
  m.me.acao = band.picks.draw();
  m.me.image_index = 0;
}

void MoveSet::stepOut(Move& m) const {
  m.pose(walkPose);
  m.forward(walkSpeed(m));
  constexpr double readyToShoot = 2;
  if (!m.at(readyToShoot) || randomWhole(0, 2) != 0) return;
  const double action = strollAction(m);
  if (action == Fighter::walk) return;
  m.me.acao = action;
  m.me.image_index = 0;
}

void MoveSet::leap(Move& m) const {
  Fighter& me = m.me;
  constexpr double fitEnough = 0.4, hurtImpulse = 12, lift = 0.8, flight = 8;
  const bool flying = !flightPose.empty() && atLeast(m.health(), fitEnough);
  const double force = flying || flightPose.empty() ? impulse(m) : hurtImpulse;
  const bool told = std::exchange(me.toldToJump, false);
  me.CanJump = false;
  me.alarm[Fighter::wait] = -1;
  me.pose(flying ? flightPose : "jump");
  m.kick(::within(force - me.Heavy, leastImpulse, 20));
  if (flying)
    m.kick(lift), m.forward(flight);
  else
    m.forward(told ? std::max(hopBack(m), hopForward(m)) : pick({-hopBack(m), hopForward(m)}));
}

void MoveSet::runSpecial(Move& m) const {
  Fighter& me = m.me;
  me.pose("atkSP");
  me.hspeed = 0;
  me.imgSpd = terms.speed;
  me.sizeAdjust = terms.aimLower;
  if (m.from(terms.K) && me.own()->ActivateSpecial == 1) {
    me.own()->ActivateSpecial = me.foe()->ActivateSpecial = 0;
    me.CanCreateMask = me.CanShoot = true;
    me.specialBlows = Fighter::mostSpecialBlows;
  }
  specialMove(m);
  if (me.acao != Fighter::special || !(terms.end >= 0 ? m.from(terms.end) : m.last())) return;
  if (holdsBeam && me.own().exists<UltatkBurstAtk>()) return m.skipTo(me.sprite->frames - 1);
  me.rest();
  if (terms.endCry) me.cry = true;
}
