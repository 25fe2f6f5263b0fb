// How species from 567 on fight.
#include "art/art.h"
#include "battle/fighters/move-set.h"
#include "battle/fighters/rows.h"
#include "battle/fighters/tricks.h"
#include "battle/gimmicks/friends.h"
#include "battle/gimmicks/hindrances.h"
#include "battle/traits/ability.h"
#include "screen/effects.h"
#include "screen/scenery.h"
#include "screen/sound.h"

namespace {

// Some do another thing to a foe that stands close. They make up their minds once.
bool close(Move& m, double near) {
  if (m.before(0.5)) m.me.timer = m.distance() <= near;
  return m.me.timer == 1;
}

void hopAndCry(Move& m, std::initializer_list<double> pictures, double speed, Cry cry) {
  for (const double now : pictures) {
    if (m.in(now, now + 1)) m.up(speed);
    m.voice(cry, now, now + 1);
    m.breathe(now + 2, now + 3);
  }
}

// From high above, shots rain on whatever is below; every one of them pushes it up a little.
void rainDown(Move& m, double slowest, double fastest) {
  auto& one = m.spawn<UltatkSpATK>(random(-10, 15), -80);
  one.vspeed = random(slowest, fastest);
  one.CollideFloor = true;
  m.up(4), m.back(1);
}

// Stones, each higher and not as far.
void throwUp(Move& m, std::initializer_list<std::pair<double, double>> stones) {
  for (const auto& [upwards, reach] : stones) {
    auto& one = m.spawn<AtkBomb>(15, -10);
    m.lob(one, upwards, reach, upwards > 6 ? 2 : 4, upwards > 6 ? 12 : 15);
    one.HitMidAir = true;
  }
  PlaySoundFX("snd_Triple_Launch");
}

// With a cry it dives, and bursts out under its foe so many times.
Action cryAndHunt(double rounds) {
  return sound(Sound01, 0) + huntBelow({.rounds = rounds, .again = 7, .dives = 13, .bursts = 21, .ends = 24});
}

void chargeIn(Move& m) {
  m.pace(0.4, 8, 0.6);
  if (m.past(9, 31)) m.approach(15);
  m.hit(10);
}

// A leap, and the ground breaks where it comes down.
void breakTheGround(Move& m) {
  if (m.past(10, 16)) m.back(4);
  if (m.past(10, 11)) m.up(9);
  if (m.past(14, 17)) m.down(20);
  m.row(16, 5);
  m.push(5), m.liftInBursts(2);
}

// Two riders step out of nowhere on both sides of the foe.
void callRiders(Move& m) {
  for (const int from : {-1, 1}) {
    auto& rider = spawn<UltatkBurstAtk>(m.foe.x + 30 * from, floorTop, m.me.owner);
    rider.sprite = &art::sprite("d588_atkSP");
    rider.image_speed = 0.5, rider.image_xscale = -from;
  }
}

// The head of the steed acts by itself, and is not painted on the body meanwhile.
Action headless(std::string_view pose) {
  return [pose](Move& m) { m.pose(pose); };
}

// What it spits bounces; the longer the fight lasts, the faster.
void spitFire(Move& m) {
  struct Breath {
    double down, slowest, fastest, top, bottom;
  };
  constexpr Breath breaths[] = {{-57, 2, 5, 4, 5},  {-59, 3, 6, 3, 4},  {-66, 4, 8, 1, 3},  {-71, 5, 9, 0, 2},
                                {-72, 5, 9, -1, 1}, {-77, 3, 7, -3, 0}, {-78, 1, 4, -3, -1}};
  const int now = int(m.me.image_index) - 5;
  if (now < 0 || now >= int(std::size(breaths)) || specialRuns()) return;
  const obj_Abilities* ability = m.me.own().first<obj_Abilities>();
  const double faster = ability ? ability->Cont : 0;
  const auto& [down, slowest, fastest, top, bottom] = breaths[now];
  for (const double further : {1., 1.3}) {
    auto& one = m.particle(32 - now, down, {(slowest + faster) * further, (fastest + faster) * further, top, bottom});
    one.BounceFloor = true;
  }
  m.back(1);
}

}  // namespace

// Each row keeps its layout: one attack a line.
// clang-format off
void writeRowsFrom567() {
  amend(567).jump(11)  // Jisraith
      .melee(dash(6, 2, 5, 3))
      .ranged(shot(10, -21, 5))
      .special({.K = 7, .aimLower = 15}, [](Move& m) {
        m.pace(0.4, 7, 0.5);
        if (m.in(9, 27)) m.forward(3), m.drag();
        m.hit(9);
      });
  amend(568).quietRecover()  // Vraekmieth
      .melee(pace(0.6) + dash(10, 4, 7, 5))
      .ranged(shot(17, -15))
      .special({.K = 19, .endCry = true}, [](Move& m) {
        m.pace(m.before(15) ? 0.6 : m.in(21, 30) ? 0.2 : 0.45);
        m.voice(Sound02, 1, 3), m.breathe(4, 6), m.voice(Sound02, 9, 11);
        if (!m.every(6, 15, 21, 30)) return;
        auto& one = m.spawn<UltatkSpATK>(7, -13);
        one.vspeed = random(-2, 1), one.CollideFloor = true;
      });
  amend(569).quietRecover()  // Skemdyoth (Black)
      .melee(dash(5, 3, 6, 4))
      .ranged(shot(17, -15))
      .special({.speed = 0.6, .K = 15, .endCry = true}, [](Move& m) {
        m.voice(Sound02, 1, 3), m.breathe(4, 6), m.voice(Sound02, 9, 11);
        if (m.every(3, 15, 16, 24)) rainDown(m, 8, 20);
      });
  amend(570).quietRecover()  // Tratroesh
      .melee(back(7, 7, 12) + dash(4, 1, 4, 3))
      .ranged(shot(13, -23))
      .special({.K = 6}, [](Move& m) {
        if (m.past(16, 21)) m.back(7);
        m.row(8, 4);
        m.push(5);
      });
  amend(571).walk(3.4).hops(4, 2)  // Thebeath
      .melee(dash(6, 3, 6, 4))
      .ranged(shots({{-10, -14, -0.5}, {6, -14, 0.5}}))
      .special({.speed = 0.35, .K = 7, .endCry = true}, [](Move& m) {
        if (m.every(8, 7, 9, 23)) rainDown(m, 10, 10);
        m.voice(Sound01, 26, 28);
      });
  amend(572).close({.melee = 3, .ranged = 1, .jump = 1})  // Haxbuka
      .melee(pace(0, 7, 0.4, 0.55) + dash(6, 3, 7, 4))
      .ranged([](Move& m) {
        const bool near = close(m, 40);
        m.pose(near ? "atk02_02" : "atk02_01");
        if (m.shoot(4, 6)) near ? void(m.spawn<SurgeAtk>(23)) : void(m.spawn<SpAtkMASK>(22, -10));
      })
      .special({.K = 7}, [](Move& m) {
        // Only a foe that it has caught is beaten up.
        m.pace(m.in(12, 33) ? 0.5 : 0.35);
        if (m.in(5, 5.5)) m.up(5);
        if (m.in(5, 8)) m.forward(4);
        if (m.in(8, 10)) m.down(12);
        if (m.once(7, 9)) m.spawn<UltatkMASK>();
        if (!m.in(9, 11) || m.staggers()) return;
        m.skipTo(33);
        m.each<UltatkMASK>([](UltatkMASK& one) { one.destroy(); });
      });
  amend(573).brawler()  // Magyek
      .melee(dash(8, 2, 5, 3))
      .ranged(pace(5, 99, 0.45) + forward(12, 3, 6) + strike(4))
      .special({.K = 6, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 8, 0.4);
        if (m.in(2, 3) && m.standing()) m.up(5);
        if (m.in(2, 5)) m.forward(6 + m.distance() / 20);
        m.burst(8, 0, -50);
        for (const double now : {8, 17, 25}) m.voice(Sound01, now, now + 2), m.breathe(now + 2, now + 3);
      });
  // Xiduok
  amend(575).walk(3.7).also(Fighter::idle, pace(0.4)).also(Fighter::jump, pace(0.4)).also(Fighter::block, pace(0.4))
      .melee(dash(7.5, 2, 6, 2))
      .ranged([](Move& m) {
        m.pace(0.5, 7, 0.3);
        m.shot(8, 10, 21, -15);
        m.rearm(10, 11);
        m.shot(11, 13, 23, -19);
      })
      .special({.K = 17}, [](Move& m) {
        m.pace(0.45, 16, 0.4);
        if (m.in(19, 36)) m.seek(5, 0);
        if (m.in(38, 43)) m.forward(6);
        m.hit(19);
        m.push(5);
        if (m.past(39, 40)) m.lift(-8);
      });
  amend(576).walk(4).jump(12)  // Vrelteix
      .melee(rise(1.5, 2, 6) + dash(9, 2, 9, 3))
      .ranged(shot(22, -12, 5))
      .special({.speed = 0.4, .K = 15, .aimLower = 25}, [](Move& m) {
        if (m.in(4, 9)) m.rise(2);
        if (m.in(4, 11)) m.approach(6, 25);
        for (int i = 0; i < 7; i++) m.burst(17 + 5 * i, 42, -44), m.rearm(20 + 5 * i, 21 + 5 * i);
      });
  amend(577).walk(3.5)  // Hoxgoar
      .melee(pace(0.5) + dash(13, 3, 7, 4))
      .ranged(shot(18, -24))
      .special({.K = 18}, [](Move& m) {
        m.pace(m.in(19, 52) ? 1 : 0.5);
        m.hit(20);
        m.dashes({20, 44, 56}, 3, 50), m.dashes({32}, 4, 50), m.dashes({26, 38, 50}, 3, -50);
      });
  amend(578).walk([](Move& m) { return within(m.health() * 8, 4, 8); })  // Troktail
      .melee(pace(0.5) + dash([](Move& m) { return within(m.health() * 15, 8, 15); }, 2, 9, 2))
      .ranged(shot(30, -25, 5))
      .special({.K = 12, .aimLower = 15}, [](Move& m) {
        // The healthier, the faster it runs through the foe, to and fro.
        m.pace(m.in(5, 55) ? 0.65 : 0.4);
        if (m.in(5, 6)) m.kick(5);
        if (m.in(5, 15)) m.approach(within(m.health() * 15, 5, 15), 30);
        if (m.past(14, 54)) m.forward(within(m.health() * 16, 10, 16));
        if (m.in(54, 60)) m.forward(64 - m.me.image_index);
        for (int turn = 18; turn < 50; turn += 4)
          if (m.past(turn, turn + 2)) m.turn();
        m.hit(14);
      });
  amend(579).burrows()  // Griova
      .melee(dash(7, 3, 7, 3))
      .ranged(with(Strike::ground, [](Move& m) {
        if (m.shoot(5, 7)) throwUp(m, {{6, 25}, {8, 30}});
      }))
      .special({.speed = 0.4, .K = 12, .endCry = true, .aimLower = 25}, cryAndHunt(3));
  amend(580).brawler().walk(4)  // Minchiar
      .melee(dash(7, 3, 7, 3))
      .ranged(with(Strike::ground, [](Move& m) {
        if (m.past(1, 4)) m.forward(m.distance() < 15 ? -2 : 3);
        if (m.shoot(4, 6)) m.spawn<SurgeAtk>(30);
      }))
      .special({.K = 8}, breakTheGround);
  amend(581)  // Byspiova
      .melee(pace(0, 7, 0.4, 0.5) + strike(2) + forward(8, 2, 6))
      .ranged(shots({{-8, -15}, {24, -18}}, 5))
      .special({.speed = 0.4, .K = 7, .aimLower = 25}, [](Move& m) {
        for (int now = 8; now <= 44; now += 6) {
          if (m.in(now, now + 3)) m.back(3);
          if (m.once(now, now + 2)) m.lob(m.spawn<UltatkBomb>(24, -30), 8);
          m.rearm(now + 3, now + 4);
        }
      });
  amend(585).burrows()  // Pidryeth
      .melee(dash(7, 3, 7, 3))
      .ranged(with(Strike::ground, [](Move& m) {
        if (m.shoot(5, 7)) throwUp(m, {{6, 25}, {8, 30}, {12, 35}});
      }))
      .special({.speed = 0.4, .K = 12, .endCry = true, .aimLower = 25}, cryAndHunt(3));
  amend(586).walk(4).jump(12)  // Kivruax
      .melee(dash(10, 3, 6, 3))
      .ranged(shot(32, -23))
      .special({.K = 9}, [](Move& m) {
        m.pace(0.3, 11, 0.7);
        m.dashes({11, 23, 35}, 2, 48), m.dashes({17, 29}, 2, -50);
        m.hit(11);
        m.voice(Sound03, 1, 3);
      });
  amend(588)  // Womskeax
      .melee(dash(7, 3, 6, 4))
      .ranged(forward(5, 2, 4) + strike(3) + shot(35, -24))
      .special({.speed = 0.4, .K = 8, .aimLower = 25}, [](Move& m) {
        if (m.in(10, 41)) m.approach(15, 10);
        m.hit(10);
        m.voice(Sound01, 1, 2);
      });
  amend(589).neverShootsWalking().shadow(30).cheers(0.3)  // Jaxvoun
      .melee(dash(12, 2, 5, 3))
      .ranged(barrage(10, -8, 4, 10, 0.3, "snd_Breath_Stream", {4, 8, -1, 3}))
      .special({.speed = 0.5, .K = 10, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.wideBreath(12, 23, 8, m.me.image_index - 26);
      });
  amend(590).walk(5, "walk_B")  // Xamiel
      .melee(dash(12, 2, 5, 3))
      .ranged(strike(5) + shot(33, -31, 5))
      .special({.K = 8, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 8, 0.4);
        if (m.once(9, 11)) callRiders(m);
        m.voice(Sound01, 9, 11);
      })
      .also(Fighter::idle, headless("idle_B")).also(Fighter::recover, headless("idle_B"))
      .also(Fighter::jump, headless("jump_B")).also(Fighter::block, headless("block_B"))
      .also(Fighter::melee, headless("atk01_B"))
      .always([](Move& m) {
        if (!m.me.own().exists<obj_Xamie_Horse_Head>()) m.spawn<obj_Xamie_Horse_Head>(16, -36);
      });
  amend(591).distances(70, 35).close({.melee = 3, .ranged = 1, .jump = 1})  // Skithiok
      .melee(dash(12, 2, 5, 3) + chain(4, Fighter::ranged))
      .ranged([](Move& m) {
        const bool near = close(m, 55);
        m.pace(near ? 0.55 : 0.4);
        m.pose(near ? "atk03" : "atk02");
        if (!m.shoot(4, 6)) return;
        if (near) return void(m.spawn<SurgeAtk>(26));
        m.spawn<SpAtkMASK>(1, -48).vspeed = -0.5, m.spawn<SpAtkMASK>(18, -48).vspeed = 0.5;
      })
      .special({.K = 16, .aimLower = 65}, [](Move& m) {
        // Order! Under its hammer the ground shakes wherever the foe stands.
        m.pace(m.in(15, 113) ? 1 : 0.4);
        if (m.every(12, 17, 18, 110, 11)) {
          effect("obj_Orb_Pickup", m.foe.x, floorTop).sprite = &art::sprite("spr_GroundShake01");
          ScreenShake(3, 4);
        }
        if (m.reaches(9)) PlaySoundFX("snd_Energy_Stream");
        rage(m, 17, 113);
        m.voice(Sound01, 17, 20);
      });
  amend(592)  // Mojyeth
      .melee(barrage(14, -12, 4, 8, 1, "snd_Breath_Stream", {3, 6, -1, 3}))
      .ranged(shot(15, -11))
      .special({.K = 7}, breathInTheAir(9, 18, 10, -15));
  amend(593).walk(3.6)  // Xagrien
      .melee(dash(6, 1, 7, 2))
      .ranged(shot(22, -7))
      .special({.speed = 0.4, .K = 15}, [](Move& m) {
        for (const double now : {3, 10})
          if (m.in(now, now + 1)) m.kick(2), m.me.battle_voice(m.me.Sound01);
        m.breathe(5, 7);
        for (int now = 17; now <= 35; now += 3) {
          if (m.once(now, now + 1)) m.spawn<UltatkSpATK>(19, -8);
          m.rearm(now + 1, now + 2);
        }
      });
  amend(594)  // Thifoath
      .melee(dash(6, 3, 6, 3))
      .ranged(lob(1, -20, {.upwards = 12, .reach = 35, .midAir = true}))
      .special({.K = 8, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 8, 0.8);
        m.hit(8);
        if (m.in(9, 16) || m.in(23, 28) || m.in(35, 39)) m.forward(12);
        if (m.in(17, 22) || m.in(29, 34)) m.back(12);
        if (m.in(39, 41)) m.forward(6);
      });
  amend(595)  // Faexzoeth
      .melee(dash(6, 2, 5, 3))
      .ranged(shot(21, -10))
      .special({.K = 8, .aimLower = 25}, chargeIn);
  amend(596).walk(3.5)  // Sivtryok
      .melee(up(4.5, 4, 5) + strike(3) + forward(5, 4, 8))
      .ranged(shot(14, -14))
      .special({.K = 7, .aimLower = 10}, breathInTheAir(8, 18, 12, -17));
  amend(597).brawler().walk(4.5).hops(4, 4)  // Bresbuir
      .melee([](Move& m) {
        m.pace(0.55);
        if (m.past(3, 6)) m.approach(15, 40);
        m.hit(4);
        m.chain(6, Fighter::ranged);
      })
      .ranged(with(Strike::blow, [](Move& m) {
        m.pace(0.5);
        if (m.past(3, 6)) m.approach(8);
        m.hit(4);
      }))
      .special({.K = 12, .aimLower = 30}, [](Move& m) {
        // It pins the foe to the ground, beats it there, and tosses it up.
        m.pace(m.in(20, 63) ? 0.6 : 0.4);
        m.voice(Sound01, 4, 6);
        if (m.in(14, 18)) m.forward(7);
        if (m.once(14, 16)) m.spawn<UltatkMASK>();
        if (m.in(18, 19) && !m.staggers() && !m.me.holding) m.skipTo(71);
        if (m.shoot(21, 23)) m.spawn<UltatkMASK>(), m.turn(), m.me.cry = true;
        if (m.from(14) && m.before(17) && m.staggers()) m.seize(70);
        if (m.in(17, 67)) m.layDown();
        if (m.before(68)) return;
        m.letGo();
        if (!m.staggers()) return;
        if (m.in(68, 69)) m.lift(8);
        m.voice(Sound02, 68, 69);
        m.push(5);
        m.foe.alarm[Fighter::wait] = m.foe.WaitTimer;
      });
  amend(598).walk(2.4)  // Drevsheir
      .melee(dash(6, 3, 6, 4))
      .ranged(shot(12, -20))
      .ability("atk03", [](Move& m) {
        if (m.shoot(4, 5)) m.spawn<obj_Stun>().alarm[obj_Stun::end] = 70;
        hopAndCry(m, {4, 10}, 4.2, Sound01);
        if (m.last()) m.me.cry = true;
      })
      .special({.K = 6}, [](Move& m) {
        m.pace(m.in(7, 15) ? 0.3 : 0.4);
        breathInTheAir(7, 15, 10, -23)(m);
        hopAndCry(m, {19, 25, 31}, 4.5, Sound01);
      });
  amend(599)  // Zirtour
      .melee(with(Strike::ground, [](Move& m) {
        m.breathe(0, 2);
        if (m.past(2, 4)) m.forward(5);
        if (m.shoot(4, 6)) m.spawn<SurgeAtk>(4, -23).grav = false;
        m.voice(Sound01, 4, 6);
        if (m.last()) m.me.cry = true;
      }))
      .ranged(shot(8, -15))
      .special({.K = 8, .endCry = true}, [](Move& m) {
        m.pace(m.past(7, 19) ? 0.4 : 0.25);
        if (m.every(3, 7, 9, 15)) {
          auto& one = m.spawn<UltatkSpATK>(10, -20);
          one.vspeed = random(-3, 3), one.CollideFloor = true;
          m.back(1);
        }
        hopAndCry(m, {19, 23, 27}, 4, Sound02);
      });
  amend(600).jump(11).endsWith(Fighter::special)  // Xomgroith
      .melee(dash(8, 2, 5, 3))
      .ranged(shot(4, -31))
      .special({.speed = 0.4, .K = 10, .endCry = true}, [](Move& m) {
        if (m.in(11, 20)) m.back(0.6), m.carry<UltatkBurstAtk>();
        m.burst(11, 10, -31);
        if (m.reaches(1)) PlaySoundFX("snd_Vine_Rustle");
      });
  amend(601).walk(3.5).jump(12).also(Fighter::jump, [](Move& m) { m.pose("walk"); })  // Xaenryir
      .melee(with(Strike::particle, [](Move& m) {
        // Dust falls from both of its wings.
        if (m.in(1, 3)) m.forward(4);
        const double wing = -random(50, 63);
        m.stream(3, 6, 14, wing, {0, 3, 2, 4}), m.stream(3, 6, -18, wing, {-3, 0, 2, 4});
        m.voice("snd_Spore_Spray", 3, 6);
        if (m.last()) m.me.cry = true;
      }))
      .ranged(shot(29, -30))
      .special({.speed = 0.5, .K = 9, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.wideBreath(11, 27, 29, -30, {8, 12, -3, 1}, {8, 12, -1, 3});
        if (m.reaches(1)) PlaySoundFX("snd_Vine_Rustle");
      });
  amend(607)  // Shokraira
      .melee(dash(8, 2, 5, 3))
      .ranged(shot(30, -35, 5))
      .special({.speed = 0.6, .K = 10, .endCry = true}, [](Move& m) {
        if (m.in(10, 22)) m.pace(0.4);
        m.burst(12, 38, -35);
        m.voice(Sound01, 11, 13);
      });
  amend(618).jump(12)  // Skivzyova
      .melee(hangingSurge(5, -94, 3))
      .ranged(shot(36, -35, 5))
      .special({.K = 20, .aimLower = 30}, [](Move& m) {
        m.pace(0.8, 19, 0.3);
        for (const double now : {22, 25, 28}) m.bothSides(now, 30);
        m.spread(6);
        if (m.past(21, 30)) m.rise(2);
      });
  amend(621).walk(3, "idle").neverShootsWalking().steeled(onField(aquatic, 1, 0))  // Romthaos
      .melee(crashDown)
      .ranged(with(Strike::ground, [](Move& m) {
        if (m.shoot(4, 6)) m.lob(m.spawn<AtkBomb>(-6, -91), random(6, 10), 25, 2, 8);
      }))
      .special({.K = 9, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 5, 0.4);
        m.burst(10, 28, -45);
        m.voice(Sound01, 1, 2);
      });
  amend(622).neverShootsWalking()  // Gaxshaul
      .melee(dash(9, 2, 5, 3) + chain(5, Fighter::ranged))
      .ranged(surge(40))
      .special({.speed = 0.5, .K = 12, .endCry = true, .aimLower = 25}, [](Move& m) {
        if (m.in(4, 5) || m.in(9, 10)) ScreenShake(10, 6, "snd_Heavy_Impact");
        m.volley({14, 20, 26, 32, 38, 44}, 32, -38);
        m.burstOnFloor();
      });
  amend(623).walk(4).jump(12, 8).throws(4)  // Thivpios
      .melee([](Move& m) {
        m.pace(0.9, 5, 0.4);
        if (m.past(5, 11)) m.forward(24), m.up(2);
        m.hit(6);
        m.chain(11, Fighter::ranged);
      })
      .ranged(pace(0, 6, 0.6) + shot(31, -35, 6))
      .special({.speed = 0.4, .K = 17, .endCry = true, .aimLower = 25}, [](Move& m) {
        if (m.past(1, 19)) m.pace(0.75);
        m.burst(19, 30, -43);
        m.voice("snd_Beam_Charge", 1, 2);
      });
  amend(624)  // Faexzoeth
      .melee(dashes(6, {{2, 5}, {6, 9}}, {3, 7}))
      .ranged(shot(21, -10))
      .special({.K = 8, .aimLower = 25}, chargeIn);
  amend(625).walk(4).jump(12)  // Kivruax
      .melee([](Move& m) {
        if (m.past(2, 7)) {
          m.forward(10), m.up(2.5);
          if (m.distance() < 25) m.skipTo(7);
        }
        m.hit(7);
      })
      .ranged(shot(32, -23))
      .special({.K = 9}, [](Move& m) {
        m.pace(0.3, 11, 0.7);
        m.dashes({11, 21, 31, 41}, 2, 48), m.dashes({16, 26, 36}, 2, -50);
        m.hit(11);
        m.voice(Sound03, 1, 3);
      });
  amend(626)  // Trukskeun
      .melee(surge(41))
      .ranged(shot(30, -15))
      .special({.K = 6}, [](Move& m) {
        if (m.in(8, 20)) m.back(0.2);
        m.breath(8, 20, 18, -9, {6, 8, -1, 3});
      });
  amend(627).endsWith(Fighter::special)  // Putryek
      .melee(with(Strike::ground, [](Move& m) {
        if (m.once(4, 6)) m.spawn<SurgeAtk>(38), m.spawn<SurgeAtk>(-22);
      }))
      .ranged(shot(43, -29))
      .special({.speed = 0.4, .K = 7, .endCry = true, .aimLower = 25}, [](Move& m) {
        if (m.in(9, 18)) m.back(0.3), m.carry<UltatkBurstAtk>();
        m.burst(9, 40, -29);
        if (m.reaches(2)) PlaySoundFX("snd_Claw_Charge");
      });
  amend(628).walkShot(Fighter::melee).endsWith(Fighter::special)  // Cheira
      .melee(dash(12, 3, 6, 4) + chain(6, Fighter::ranged))
      .ranged(barrage(4, -26, 4, 10, 0.3, "snd_Ghost_Rise", {4, 8, -1, 3}))
      .special({.speed = 0.4, .K = 13, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.burst(15, 51, -47);
        m.voice("snd_Dark_Laugh", 14, 15);
      });
  // Thokreok
  amend(629).distances(75, 50).mid({.melee = 2, .ranged = 3, .jump = 2})
      .close({.melee = 1, .jump = 3}).walk(onField(swampy, 3, 1.5)).jump(8)
      .steeled(2).band(20, {.melee = 3, .ranged = 1, .jump = 2})
      .melee([](Move& m) {
        if (m.in(3, 7)) m.back(2);
        if (m.shoot(3, 5)) m.spawn<SurgeAtk>(60);
        if (m.once(7, 9)) m.spawn<atkMASK>();
      })
      .ranged(with(Strike::particle, [](Move& m) {
        // It swings its head up and sprays mud in an arc.
        if (m.reaches(5)) m.particle(56, -38, {2, 3, 3, 4});
        if (m.reaches(6)) m.particle(59, -49, {3, 4, 1, 2});
        if (m.reaches(7)) m.particle(51, -59, {4, 5, -2, 0});
        if (m.reaches(8)) m.particle(45, -69, {2, 4, -4, -2});
        m.voice("snd_Breath_Stream", 5, 6);
      }))
      .special({.K = 7, .aimLower = 25}, [](Move& m) {
        m.voice("snd_Frost_Growl", 8, 9);
        for (int i = 0; i < 6; i++) {
          const double now = 9 + 2 * i, away = 45 * i;
          if (m.once(now, now + 1)) m.spawn<UltatkBurstAtk>(50 + away), m.spawn<UltatkBurstAtk>(-30 - away);
          m.rearm(now + 1, now + 2);
        }
        m.push(5);
      });
  amend(632).walk(2.6)  // Dipoath
      .melee(dash(7, 2, 6, 2))
      .ranged(shot(22, -9, 5))
      .special({.speed = 0.5, .K = 13, .aimLower = 25}, grabAndSwing);
  amend(633).burstsHang().endsWith(Fighter::special)  // Vaexjaos
      .melee(with(Strike::ground, [](Move& m) {
        // Two bursts that run away from it.
        if (m.once(4, 6)) {
          for (const double there : {52, -49}) m.spawn<SurgeAtk>(there, floorTop - m.me.y);
          PlaySoundFX("snd_Ghost_Rise");
        }
        m.each<SurgeAtk>([&m](SurgeAtk& one) {
          if (one.image_index > 2) one.hspeed = one.x < m.me.x ? -1.5 : 1.5;
        });
      }))
      .ranged(back(3, 1, 4) + aimed(46, -49))
      .special({.speed = 0.4, .K = 14, .endCry = true, .aimLower = 30}, [](Move& m) {
        m.burst(15, 39, -48);
        m.voice("snd_Beam_Charge", 5, 7);
      });
  amend(634).jump(12)  // Jondruyx
      .melee(rise(0.5, 2, 9) + dash(8, 2, 9, {2, 6}))
      .ranged(shot(19, 0, 5))
      .special({.speed = 0.4, .K = 9, .aimLower = 15}, [](Move& m) {
        if (m.in(13, 45)) m.pace(0.6);
        if (m.in(10, 18)) m.approach(6, 10);
        if (m.in(18, 49)) m.up(3);
        m.land(52, 60);
        m.hit(11);
        m.takeUp();
      });
  amend(635).walk([](Move& m) {  // Fotrioth
        if (inForce(cold)) m.pose("run");
        return m.onField(cold, 5, 3);
      })
      .melee(dash(onField(cold, 8, 6), 2, 6, 3))
      .ranged(aimed(18, -16, 5))
      .special({.speed = 0.4, .K = 17, .aimLower = 25}, [](Move& m) {
        if (m.past(19, 47)) m.pace(0.55), m.approach(15, 10);
        m.hit(19);
      });
  amend(636).walk(4).jump(12)  // Thireoth
      .melee(rise(0.5, 1, 3) + rise(0.9, 3, 7) + dash(9, 3, 7, 4))
      .ranged([](Move& m) {
        // Two shots ahead and two behind.
        if (!m.shoot(4, 6)) return;
        for (const double ahead : {22, -12})
          for (const double down : {-23, -42}) {
            auto& one = m.spawn<SpAtkMASK>(ahead, down);
            if (down < -23) one.vspeed = -1.2;
            if (ahead < 0) one.alarm[SpAtkMASK::turnBack] = 1;
          }
        PlaySoundFX("snd_Triple_Launch");
      })
      .special({.speed = 0.4, .K = 7, .aimLower = 15}, [](Move& m) {
        if (m.in(9, 45)) m.pace(0.6);
        if (m.in(8, 45)) m.approach(6, 2);
        if (m.in(8, 53)) m.up(2);
        m.land(55, 62);
        m.hit(8);
        m.takeUp();
      });
  amend(637)  // Laetreith
      .melee(dash(8, 2, 5, 3))
      .ranged(shot(30, -10, 5))
      .special({.K = 8, .aimLower = 25}, [](Move& m) {
        m.pace(0.4, 9, 0.6);
        if (m.past(9, 58)) m.approach(12, 8);
        m.hit(9);
        m.voice(Sound01, 2, 3);
      });
  amend(638).burrows()  // Griova
      .melee(dash(9, 3, 9, 3))
      .ranged(surge(35))
      .special({.speed = 0.4, .K = 12, .endCry = true, .aimLower = 25}, cryAndHunt(5));
  amend(639).brawler().walk(4)  // Minchiar
      .melee(dash(7, 2, 5, 3))
      .ranged(surge(-1))
      .special({.K = 8}, breakTheGround);
  amend(640).close({.melee = 2, .ranged = 1, .jump = 1}).walk(3.7).neverShootsWalking()  // Xiduok
      .melee(pace(0, 4, 0.5) + rise(2, 3, 6) + dash(7.5, 3, 8, 4))
      .ranged(forward(6, 2, 4) + strike(2) + surge(50))
      .special({.speed = 0.5, .K = 17, .endCry = true, .aimLower = 25}, [](Move& m) {
        if (m.reaches(5)) PlaySoundFX("snd_Charge_Cry");
        m.volley({19, 25, 31, 37}, 21, -15), m.volley({22, 28, 34, 40}, 23, -19);
        m.burstOnFloor();
      })
      .also(Fighter::idle, pace(0.4)).also(Fighter::jump, pace(0.4)).also(Fighter::block, pace(0.4));
  amend(641).walk(4.5).shadow(13)  // Tuvgriun
      .melee(up(3, 3, 4) + dash(15, 3, 6, 3))
      .ranged(shot(24, -16))
      .special({.K = 15, .aimLower = 25}, runLeapAndBomb);
  amend(643).walk(4)  // Trysheil
      .melee([](Move& m) {
        // The longer its chain of hits, the faster it strikes.
        const double combo = m.me.own()->Player_COMBO;
        m.pace(within(combo * 0.1, 0.4, 0.8));
        if (m.in(3, 5) || m.in(6, 8)) m.approach(within(combo * 2, 8, 20), 15);
        m.hit({3, 6});
        m.again(7, 10, 1);
        if (m.at(1)) m.turn();
        if (m.after(9)) m.finish();
      })
      .ranged(with(Strike::ground, [](Move& m) {
        if (!m.shoot(4, 5)) return;
        for (const auto& [ahead, down, upwards, speed] :
             {std::tuple{21, -41, 6, 3}, {6, -54, 9, 6}, {-4, -51, 11, 9}}) {
          auto& one = m.spawn<AtkBomb>(ahead, down);
          one.vspeed = -upwards, one.hspeed = speed * m.me.lado;
          one.HitMidAir = true;
        }
        PlaySoundFX("snd_Feather_Volley");
      }))
      .special({.speed = 0.4, .K = 9, .aimLower = 25}, [](Move& m) {
        if (m.in(11, 47)) m.pace(0.7), m.approach(8);
        m.hit(11);
        m.voice(Sound01, 49, 51);
      });
  amend(644).distances(65, 35).walk(stomp(4, heaviest)).neverShootsWalking().throws(2).steeled(1)  // Mespios
      .endsWith(Fighter::special).cheers(0.24)
      .melee([](Move& m) {
        m.pace(0.6);
        if (m.past(2, 5)) m.forward(10);
        if (m.in(4, 5) && m.standing() && m.shoot(4, 5)) m.spawn<SurgeAtk>(110);
        m.hit(3);
        m.chain(5, Fighter::ranged, Move::asItStands);
      })
      .ranged(with(Strike::particle, [](Move& m) {
        m.pace(0.6, 5, 0.3);
        spitFire(m);
        m.voice("snd_Heat_Blast", 5, 6);
      }))
      .special({.K = 17, .endCry = true, .aimLower = 40}, [](Move& m) {
        m.pace(m.past(18, 41) ? 0.6 : 0.4);
        if (m.reaches(4)) PlaySoundFX("snd_Wing_Spread");
        if (m.reaches(19)) PlaySoundFX("snd_Giant_Ignition");
        m.burst(19, 38, -76);
        m.voice(Sound01, 19, 22);
        aimBeam(m, 15, 50);
        if (m.staggers()) m.foe.hspeed = 4 * m.me.lado;
      });
  amend(645).walk(3.4)  // Laexwyen
      .melee(dash(6, 3, 6, 3))
      .ranged(lob(3, -35, {.upwards = 12, .reach = 35, .midAir = true}))
      .special({.speed = 0.4, .K = 7, .endCry = true}, [](Move& m) {
        m.burst(8, 17, -29);
        if (m.reaches(2)) PlaySoundFX("snd_Spark_Buzz");
      });
}
