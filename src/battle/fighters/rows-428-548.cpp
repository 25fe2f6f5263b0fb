// How species 428 to 548 fight.
#include "art/art.h"
#include "battle/effects/conditions.h"
#include "battle/fields/fields.h"
#include "battle/fighters/move-set.h"
#include "battle/fighters/rows.h"
#include "battle/fighters/tricks.h"
#include "battle/gimmicks/traps.h"
#include "screen/scenery.h"
#include "screen/sound.h"

namespace {

// Waves, or a herd, that come from the far side behind it and roll on.
void callFromBehind(Move& m, double lowest, double highest) {
  const double edge = m.me.lado > 0 ? 1 : room().width - 1;
  spawn<UltatkSpATK>(edge, m.me.y - random(lowest, highest), m.me.owner);
}

// The weaker it is, the slower.
double vigour(Move& m, double most, double least) { return within(m.health() * most, least, most); }

void shineAnywhere(Move& m) {
  const double top = random(80, 204);
  spawn<UltatkBurstAtk>(random(100, 438), top, m.me.owner);
}

void throwDroppings(Move& m, int many, double slowest, double fastest, double spread) {
  for (int i = 0; i < many; i++) {
    auto& one = m.spawn<obj_PlatinumPoop>(0, -43);
    one.vspeed = -random(slowest, fastest), one.hspeed = random(-spread, spread);
    one.GigaBOOM = m.me.acao == Fighter::special;
  }
}

}  // namespace

// Each row keeps its layout: one attack a line.
// clang-format off
void writeRows428To548() {
  amend(428).brawler()  // Xuxpuoth
      .melee(pace(1, 12, 0.6) + dash(9, 1, 12, 2))
      .ranged(pace(2, 8, 0.6) + dash(7, 2, 8, 2) + surge(56, 0, 7))
      .special({.speed = 0.4, .K = 6, .endCry = true}, [](Move& m) {
        m.voice(Sound01, 1, 3);
        m.hit(7);
        if (m.in(8, 12)) m.forward(8);
        if (m.shoot(13, 14)) m.spawn<UltatkBurstAtk>(57);
        m.before(13) ? m.drag() : m.push(6);
      });
  amend(429)  // Tashoax
      .burrows()
      .melee(dash(12, 1, 4, 2))
      .ranged(barrage(26, -18, 4, 9, 1, "snd_Ice_Spray", {4, 8, -3, 3}))
      .special({.speed = 0.4, .K = 6, .aimLower = 25},
               huntBelow({.rounds = 5, .again = 2, .dives = 9, .bursts = 18}) + [](Move& m) {
                 // Close to its foe it lies in wait.
                 if (m.in(16, 18)) m.forward(0);
                 if (m.in(9, 16) && m.distance() <= 20) m.skipTo(16);
               });
  // Hawyoth
  amend(430).walk(onField(natural, 6.5, 4.5)).jump(onField(natural, 14, 12)).endsWith(Fighter::special).cheers(0.35)
      .melee(roll(onField(natural, 10, 7)))
      .ranged(shot(18, -6))
      .special({.speed = 0.4, .K = 6, .endCry = true, .aimLower = 25}, [](Move& m) {
        if (m.reaches(1)) PlaySoundFX("snd_Spark_Buzz");
        m.burst(7, 14, -9);
        if (m.in(7, 16)) m.forward(m.onField(natural, 5, 3)), m.carry<UltatkBurstAtk>();
        m.drag();
      });
  amend(431).walk(4.5).jump(12).hops(onField(arid, 5, 2), onField(arid, 3, 4)).endsWith(Fighter::special)  // Trakvriova
      .cheers(0.35)
      .burrows()
      .melee(dash(9, 2, 5, 3))
      .ranged(shot(8, -17, 5))
      .special({.speed = 0.4, .K = 8, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.burst(10, 70, 0);
        if (m.reaches(1)) PlaySoundFX("snd_Sand_Dive");
      });
  amend(432).walk(6.5).jump(13).endsWith(Fighter::special).cheers(0.35)  // Hawyoth
      .melee(roll(10))
      .ranged(shot(15, -16))
      .special({.speed = 0.4, .K = 6, .endCry = true, .aimLower = 25}, [](Move& m) {
        if (m.reaches(1)) PlaySoundFX("snd_Spark_Buzz");
        m.burst(7, 14, -9);
        if (m.in(7, 16)) m.forward(5), m.carry<UltatkBurstAtk>();
        m.drag();
      });
  amend(433).walk(3.7, "idle").jump(12).cheers(0.3)  // Juxdraok
      .melee(with(Strike::ground, [](Move& m) {
        if (m.past(2, 4.1)) m.up(3.6);
        if (m.past(4, 9)) m.forward(10), m.up(3);
        if (m.once(4, 6)) m.spawn<SurgeAtk>();
        m.hold<SurgeAtk>(18, -46);
        m.voice("snd_Swarm_Wings", 4, 6);
        if (m.last()) m.me.cry = true;
      }))
      .ranged(aimed(16, -7))
      .special({.speed = 0.4, .K = 8, .endCry = true, .aimLower = 15}, [](Move& m) {
        m.voice(Sound01, 1, 2);
        bombingFlight(m, 16, 5);
      });
  amend(434).walk(4)  // Quisxuos
      .melee(with(Strike::ground, [](Move& m) {
        m.pace(0.45);
        m.hit(3);
        if (m.reaches(3)) PlaySoundFX("snd_Blink");
        for (int i = 0; i < 3; i++) {
          const double now = 4 + 2 * i;
          if (m.shoot(now, now + 1)) m.spawn<SurgeAtk>(45 + 60 * i);
          m.rearm(now + 1, now + 2);
        }
        if (m.after(17)) m.finish();
      }))
      .ranged(pace(0.5) + back(4, 3, 6) + shot(73, -38, 5))
      .special({.K = 7, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 8, 0.4);
        if (m.past(7, 10)) m.back(6);
        m.burst(9, 43, -54);
        m.voice("snd_Beam_Charge", 1, 2);
      });
  amend(435).shooter().walk(2.8).jump(8.5).quietRecover().endsWith(Fighter::special)  // Haektheoth (Gold)
      .melee(dash(6, 2, 6, 3))
      .ranged(shot(35, -35, 5))
      .special({.speed = 0.4, .K = 7, .endCry = true}, [](Move& m) {
        if (m.in(9, 19)) m.back(0.6), m.carry<UltatkBurstAtk>();
        m.burst(9, 17, -21);
        if (m.reaches(19)) PlaySoundFX("snd_Cyber_Blade");
      });
  // Haektheoth
  amend(436).mid({.melee = 2, .ranged = 3, .jump = 2})
      .close({.melee = 3, .recover = 2, .jump = 1}).walk(2.8).jump(8.5).quietRecover()
      .endsWith(Fighter::special)
      .melee(up(1.8, 1, 6) + dash(8, 1, 7, 2) + sound("snd_Charge_Cry", 2))
      .ranged(dash(6, 2, 6, 3))
      .special({.speed = 0.4, .K = 7, .endCry = true}, [](Move& m) {
        if (m.in(9, 19)) m.back(0.6), m.carry<UltatkBurstAtk>();
        m.burst(9, 17, -21);
        if (m.reaches(19)) PlaySoundFX("snd_Cyber_Blade");
      });
  amend(437).shooter().walk(2.8).jump(8.5).quietRecover()  // Haektheoth
      .melee(with(Strike::ground, [](Move& m) {
        if (!m.shoot(5, 7)) return;
        for (const auto& [ahead, down, speed] : {std::tuple{-2, -31, 3}, {25, -34, 6}}) {
          auto& one = m.spawn<AtkBomb>(ahead, down);
          one.hspeed = speed * m.me.lado, one.vspeed = -random(3, 5);
        }
        PlaySoundFX("snd_Lob");
      }))
      .ranged(shot(9, -21))
      .special({.K = 7, .endCry = true}, [](Move& m) {
        m.pace(0.3, 17, 0.6);
        m.row(9, 4);
        m.push(5);
        m.voice("snd_Cyber_Blade", 17, 18);
      });
  amend(438).brawler().jump(12)  // Mostreisk
      .melee(pace(0.5) + dash(8, 3, 6, 4) + chain(6, Fighter::ranged))
      .ranged(pace(0.5) + back(12, 1, 4) + up(4, 1, 4) + forward(24, 5, 10) + strike(5))
      .special({.K = 7}, [](Move& m) {
        m.pace(0.3, 9, 0.8);
        m.dashes({9, 21, 33}, 4, 30), m.dashes({15, 27}, 4, -30);
        if (m.past(1, 6)) m.back(3);
        if (m.in(1, 1.2)) m.kick(7);
        m.hit(9);
      });
  amend(440).walk(2.7)  // Wirtaeth
      .melee(dash(6, 2, 6, 3))
      .ranged(shot(20, -11, 7))
      .special({.K = 6}, leaveADropping);
  amend(441).walk(2.7).hops(4, 2).endsWith(Fighter::melee).cheers(0.2)  // Bidoka
      .melee(hangingSurge(9, -12))
      .ranged(shot(10, -15, 5))
      .special({.K = 6}, leaveADropping);
  amend(442).brawler().walk(2.7).hops(4, 2).endsWith(Fighter::ranged)  // Bidoka
      .melee(dash(6, 2, 6, 3))
      .ranged(hangingSurge(9, -12, 5))
      .special({.K = 6}, leaveADropping);
  amend(443).walk(2.7)  // Bidoka
      .melee(barrage(9, -14, 5, 11, 1, "snd_Slime", {4, 8, -3, 3}))
      .ranged([](Move& m) {
        m.shot(5, 7, 20, -11);
        m.rearm(7, 8);
        m.shot(9, 11, 20, -11);
      })
      .special({.K = 6}, leaveADropping);
  // Bidoka
  amend(444).mid({.melee = 3, .ranged = 2, .jump = 2}).close({.melee = 1, .ranged = 2, .jump = 1}).walk(2.7)
      .melee(dash(6, 2, 6, 3))
      .ranged(pounce(1, 20, 1, 15, 5))
      .special({.K = 6}, leaveADropping);
  amend(445).shooter().walk(2.7)  // Bidoka
      .melee(pounce(1, 20, 1, 15, 5))
      .ranged(shot(20, -11, 7))
      .special({.K = 6}, leaveADropping);
  amend(455).baby().quietRecover()  // Krivbuax
      .both(dash(8, 2, 5, 3))
      .special({.K = 6, .aimLower = 25}, [](Move& m) { m.breath(8, 16, 21, -11); });
  amend(460).walk(3.2).jump(11)  // Hakvrail
      .melee(pace(2, 8, 0.5) + dash(6, 2, 8, 3))
      .ranged(shot(15, -11) + sound("snd_Feather_Volley", 4))
      .special({.K = 8, .endCry = true}, [](Move& m) {
        m.voice("snd_Swarm_Wings", 2, 3);
        if (m.in(10, 20)) m.back(6);
        if (m.every(5, 7, 10, 20)) callFromBehind(m, 5, 50);
      });
  amend(461).walk(4).jump(12).endsWith(Fighter::special)  // Brevxiesh
      .melee(pace(3, 10, 0.6) + dash(8, 3, 10, 3))
      .ranged(back(4, 4, 7) + shot(36, -26))
      .special({.speed = 0.5, .K = 11, .endCry = true, .aimLower = 25}, [](Move& m) {
        if (m.in(12, 23)) m.back(0.6), m.carry<UltatkBurstAtk>();
        m.burst(12, 36, -26);
        if (m.reaches(1)) PlaySoundFX("snd_Spark_Buzz");
      });
  amend(462).jump(12).hops(4, 2).endsWith(Fighter::special)  // Tryfioth
      .melee(with(Strike::ground, [](Move& m) {
        if (!m.once(4, 6)) return;
        m.lob(m.spawn<AtkBomb>(18, -61), random(3, 6), 30, 1, 3);
        m.lob(m.spawn<AtkBomb>(8, -54), random(3, 6), 25, 4, 7);
        m.lob(m.spawn<AtkBomb>(27, -54), random(3, 6), 20, 6, 10);
        PlaySoundFX("snd_Missile_Volley");
      }))
      .ranged(back(4, 1, 5) + aimed(41, -19, 5))
      .special({.speed = 0.4, .K = 12, .endCry = true, .aimLower = 25}, [](Move& m) {
        if (m.in(12, 22)) m.back(0.6), m.carry<UltatkBurstAtk>();
        m.burst(13, 41, -16);
        if (m.reaches(1)) PlaySoundFX("snd_Spark_Buzz");
      });
  // Skahoisk
  amend(463).walk([](Move& m) { return m.health() < 0.5 ? 6. : 5.; }).jump(12).shadow(30)  // wounded, it is twice as wild
      .melee([](Move& m) {
        const bool wild = m.health() < 0.5;
        m.pace(wild ? 0.65 : 0.45);
        if (m.past(2, 7)) m.forward(wild ? 18 : 14);
        m.hit({3, 5});
      })
      .ranged([](Move& m) {
        m.pace(m.health() < 0.5 ? 0.6 : 0.4);
        m.shot(4, 6, 21, -31);
      })
      .special({.speed = 0.4, .K = 10, .endCry = true, .aimLower = 25}, [](Move& m) {
        if (m.past(11, 43)) m.pace(0.7), m.approach(20, 35);
        m.hit(12);
        m.voice(Sound01, 2, 3);
      });
  // Landreul
  amend(466).mid({.melee = 4, .ranged = 2, .jump = 2}).close({.melee = 2, .jump = 3}).hops(4, 2)
      .melee(dash(8, 3, 6, 4))
      .ranged(shot(33, -21))
      .special({.speed = 0.4, .K = 9, .endCry = true, .aimLower = 20}, [](Move& m) {
        m.burst(10, 21, -22);
        m.voice("snd_Wave_Surge", 4, 6);
      });
  amend(467).distances(80, 40).hops(4, 2).shadow(30)  // Rijika
      .melee(dash(3, 2, 5, 3))
      .ranged(aimed(67, -43, 5) + again(7, 9))
      .special({.K = 8, .aimLower = 25}, [](Move& m) {
        // Its jet throws the foe far out and its arms reel it in; then it empties its guns.
        m.stream(9, 12, 45, -35, {18, 30, 0, 3});
        m.pace(0.3, 9, 0.5);
        if (m.in(2, 6)) m.back(12);
        if (m.in(2, 2.8)) m.up(7);
        constexpr double line = 240;
        if (m.once(9, 11)) {
          m.spawn<UltatkMASK>().reachOut(line);
          for (double knot = 40; knot <= line; knot += 20) m.particle(knot, -30, {0, 0, 0, 0, false});
        }
        if (m.in(9, 13) && m.staggers()) m.seize(m.before(10) ? 243 : m.before(11) ? 262 : m.before(12) ? 155 : 66);
        if (m.past(14, 15) && !m.staggers()) m.skipTo(50);
        m.volley({16, 21, 26, 31, 36, 41, 46}, 67, -43);
        m.burstOnFloor();
      });
  amend(473)  // Graexwiur
      .melee(pace(0, 6, 0.6) + dash(6, 4, 7, 5))
      .ranged(shot(17, -14))
      .special({.speed = 0.4, .K = 7, .aimLower = 25}, [](Move& m) {
        if (m.past(7, 29)) m.pace(0.6), m.approach(15, 25);
        m.hit(7);
        for (const double now : {33, 37}) {
          if (m.in(now, now + 1)) m.up(3.5);
          m.voice(Sound01, now, now + 1);
        }
        m.breathe(34, 36);
      });
  amend(475).walk(4)  // Quisdoek
      .melee(dash(9, 2, 5, 3))
      .ranged(with(Strike::ground, [](Move& m) {
        if (m.shoot(3, 4)) m.spawn<SurgeAtk>(30, -9).grav = false;
        m.rearm(4, 5);
        if (m.shoot(5, 7)) m.spawn<SurgeAtk>(40, -48).grav = false;
      }))
      .special({.speed = 0.4, .K = 6, .aimLower = 25}, [](Move& m) {
        if (m.past(8, 46)) m.pace(0.6), m.approach(15, 12);
        m.hit(7);
      });
  amend(478).walk([](Move& m) { return within(m.health() * 7, 3, 7); })  // Krekleath
      .melee([](Move& m) {
        if (m.in(1, 4)) m.back(within(m.health() * 4, 1, 5));
        if (m.in(6, 11)) m.forward(vigour(m, 15, 5));
        m.hit(6);
      })
      .ranged(shot(10, -10, 5))
      .special({.K = 8}, [](Move& m) {
        m.pace(m.in(9, 59) ? 0.8 : 0.35);
        const double speed = vigour(m, 50, 10);
        m.dashes({9, 19, 29, 39, 49}, 2, speed), m.dashes({14, 24, 34, 44, 54}, 2, -speed);
        m.hit(9);
        m.voice(Sound01, 1, 2), m.breathe(34, 36), m.voice(Sound01, 59, 60);
      });
  // Landreul
  amend(487).mid({.melee = 4, .ranged = 2, .jump = 2}).close({.melee = 2, .jump = 3}).hops(4, 2)
      .melee(pace(0.5) + dash(9, 3, 6, 4))
      .ranged(shot(33, -21) + again(7, 9))
      .special({.speed = 0.4, .K = 9, .endCry = true, .aimLower = 20}, [](Move& m) {
        m.burst(10, 21, -22);
        m.voice("snd_Wave_Surge", 4, 6);
      });
  amend(488).walk(4.2).cheers(0.4)  // Gyrbaos
      .melee(pace(2, 8, 0.5) + dash(20, 2, 8, 3) + chain(8, Fighter::ranged))
      .ranged(pace(0.55) + back(5, 1, 6) + aimed(32, -55, 5))
      .special({.K = 14, .endCry = true, .aimLower = 50}, [](Move& m) {
        m.pace(0.55, 15, 0.4);
        m.burst(15, 27, -46);
        m.voice("snd_Beam_Charge", 1, 2);
      });
  amend(496).cheers(0.3)  // Lavhaesh
      .melee([](Move& m) {
        if (m.in(3, 5) || m.in(6, 8)) m.forward(10);
        m.hit({3, 6});
        m.again(7, 9, 1);
        if (m.after(9)) m.finish();
      })
      .ranged(with(Strike::ground, [](Move& m) {
        // High up, and down on the foe.
        if (m.in(3, 5)) m.forward(2 + m.distance() / 20);
        if (m.past(2, 3)) m.up(25);
        if (m.past(4, 8)) {
          if (m.standing() && m.before(7)) m.skipTo(7);
          m.down(30);
        }
        if (m.shoot(7, 9)) m.spawn<SurgeAtk>(4);
      }))
      .special({.K = 8, .aimLower = 40}, [](Move& m) {
        m.pace(m.in(10, 33) ? 0.6 : 0.4);
        if (m.in(10, 33)) m.approach(20);
        m.hit(10);
        if (m.shoot(36, 38)) m.spawn<UltatkBurstAtk>(65).y = floorTop, m.up(14);
        m.land(41, 50);
        m.voice(Sound01, 1, 3);
      })
      .always([](Move& m) {
        if (m.me.own().exists<UltatkBurstAtk>()) m.steer(4), m.lift(6);
      });
  // Yunbiur
  amend(497).mid({.melee = 4, .ranged = 2, .jump = 2})
      .close({.melee = 1, .ranged = 2, .jump = 1}).neverShootsWalking().cheers(0.35)
      .melee(dash(8, 2, 5, 3))
      .ranged(surge(12))
      .special({.speed = 0.5, .K = 7, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.wideBreath(9, 25, 54, -48, {8, 12, -3, 1}, {8, 12, -1, 3});
      });
  amend(509).shooter().burstsHang()  // Bardryix
      .melee(aimedBomb(10, -27))
      .ranged(shot(42, -22, 5))
      .ability("cure", pace(0.3) + hangingSurge(0, -20, 2))
      .special({.K = 8, .endCry = true}, [](Move& m) {
        if (m.in(1, 3)) summon(Terrain::aquatic);
        m.voice(Sound02, 1, 2);
        if (m.in(10, 30)) m.back(3);
        if (m.every(5, 7, 10, 30)) callFromBehind(m, 10, 50);
      });
  for (const double one : {514, 515, 516, 517})  // Vodeil, Vodeil B, Vodeil (Blue), Vodeil (Yellow)
    amend(one).cheers(0.4)
        .melee(dashes(7, {{2, 5}, {6, 9}}, {3, 7}))
        .ranged(shot(30, -18, 5))
        .special({.speed = 0.4, .K = 8, .aimLower = 25}, [](Move& m) {
          if (m.past(9, 42)) m.pace(0.6), m.approach(15, 12);
          if (m.in(40, 41)) m.up(5);
          m.hit(9);
          m.voice(Sound01, 1, 2);
        });
  amend(527).jump(12)  // Wovkrioth
      .melee([](Move& m) {
        m.pace(m.past(2, 7) ? 0.5 : 0.4);
        if (m.past(2, 7)) m.forward(16), m.rise(1);
        m.hit(2);
        m.voice(Sound01, 2, 4);
        if (m.last()) m.me.cry = true;
      })
      .ranged(aimed(39, -35) + sound(Sound03, 4))
      .special({.K = 9, .endCry = true, .aimLower = 30}, [](Move& m) {
        // Wherever the foe stands, the ground opens under it.
        m.pace(0.4, 10, 0.3);
        m.voice(Sound03, 1, 2), m.breathe(9, 10);
        if (m.reaches(2)) PlaySoundFX("snd_Spark_Buzz");
        for (const double now : {10, 15, 20, 25}) {
          if (m.once(now, now + 2)) spawn<UltatkBurstAtk>(m.foe.x, floorTop, m.me.owner);
          m.voice(Sound01, now, now + 2);
          m.rearm(now + 3, now + 4), m.breathe(now + 3, now + 4);
        }
      });
  amend(531).endsWith(Fighter::special)  // Putryek
      .melee(surge(8))
      .ranged(forward(7, 3, 6) + shot(50, -29) + strike(4))
      .special({.speed = 0.4, .K = 7, .endCry = true, .aimLower = 25}, [](Move& m) {
        if (m.in(9, 18)) m.back(0.3), m.carry<UltatkBurstAtk>();
        m.burst(9, 40, -29);
        if (m.reaches(2)) PlaySoundFX("snd_Claw_Charge");
      });
  amend(535).jump(12)  // Mamtreane
      .melee(surge(26, -52) + sound(Sound01, 4))
      .ranged(shot(42, -20))
      .special({.speed = 0.5, .K = 10, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.hit(11);
        m.wideBreath(12, 27, 37, -20, {8, 12, -3, 1}, {8, 12, -1, 3});
        m.voice(Sound01, 4, 5);
      });
  amend(536).hops(4, 2)  // Thamkiesh
      .melee(sendCompanion(4, Fighter::ranged))
      .ranged(aimedBomb(34, -34))
      .special({.K = 7, .aimLower = 30}, [](Move& m) {
        m.pace(0.3, 7, 0.4);
        m.voice(Sound01, 9, 10);
        if (m.every(6, 5, 9, 27)) shineAnywhere(m);
        if (m.shoot(32, 34)) letRise(Wisp::heart, m.me.x + 34 * m.me.lado, m.me.y - 34);
      });
  amend(539).jump(12).steeled(1).cheers(0.35).also(Fighter::victory, [](Move& m) { m.riseTo(180, 1.5); })  // Yuwyok
      .melee(with(Strike::ground, [](Move& m) {
        // It rises over the foe, lets something fall, and comes down as from a jump.
        if (m.after(1)) m.forward(m.before(5) ? 4 : 3), m.up(6);
        if (m.once(5, 7)) m.spawn<AtkBomb>(5);
        if (m.last()) m.endInJump();
      }))
      .ranged(shot(24, -9))
      .ability("atk03", [](Move& m) {
        if (m.shoot(3, 5)) throwDroppings(m, int(within(m.me.own()->Player_COMBO + 1, 1, 4)), 3, 5, 4);
      })
      .special({.K = 8, .endCry = true, .aimLower = 25}, [](Move& m) {
        for (const double now : {9, 15, 21, 27}) {
          if (m.once(now, now + 2)) throwDroppings(m, 2, 5, 9, 8);
          m.voice(Sound03, now, now + 2);
          m.rearm(now + 3, now + 4), m.breathe(now + 3, now + 4);
        }
      });
  amend(541).hops(4, 2)  // Krixdroek
      .melee(dash(8, 3, 5, 3))
      .ranged(pace(0.5) + shots({{11, -46, -0.5}, {34, -31, 0.5}}) + again(6, 8))
      .special({.K = 6, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 5, 0.4);
        if (m.in(2, 5)) m.back(12);
        if (m.in(2, 3) && m.standing()) m.up(6);
        m.volley({8, 14, 20, 26}, 14, -48), m.volley({11, 17, 23, 29}, 45, -35);
      });
  amend(545).walk(4.5)  // Fervuath
      .melee(pace(1, 10, 0.6) + dash(13, 1, 10, 1))
      .ranged([](Move& m) {
        m.shot(4, 5, 24, -19);
        m.rearm(5, 6);
        m.shot(7, 9, 24, -19);
      })
      .special({.speed = 0.4, .K = 11, .endCry = true, .aimLower = 25}, [](Move& m) {
        if (m.past(12, 47)) m.pace(0.6), m.forward(15);
        m.hit(13);
        m.drag();
        m.voice(Sound01, 4, 5);
      });
  amend(546).walk(2.5).endsWith(Fighter::special)  // Yisjuoth
      .melee(dash(8, 2, 5, 3))
      .ranged(with(Strike::ground, [](Move& m) {
        if (!m.shoot(4, 6)) return;
        m.lob(m.spawn<AtkBomb>(12, -35), random(3, 5), 25, 2, 6);
        m.lob(m.spawn<AtkBomb>(22, -35), random(3, 5), 20, 5, 9);
      }))
      .special({.speed = 0.4, .K = 8, .endCry = true}, [](Move& m) {
        if (m.in(9, 18)) m.back(0.6), m.carry<UltatkBurstAtk>();
        m.burst(9, 17, -45);
        m.voice(Sound01, 1, 2);
      });
  amend(547).walk(4).jump(12)  // Linskeith
      .melee(back(4, 1, 3) + dash(13, 3, 6, 4))
      .ranged(aimed(43, -33))
      .special({.speed = 0.4, .K = 14, .endCry = true, .aimLower = 30}, [](Move& m) {
        m.voice(Sound01, 5, 6);
        if (m.in(12, 26)) m.riseTo(140, 5);
        if (m.in(12, 15)) m.back(8);
        if (m.in(16, 27)) m.forward(10);
        if (m.every(5, 10, 16, 26)) m.bomb(2, -22).hasDir = true;
        m.land(27, 32);
      });
  amend(548).jump(12)  // Rakboir
      .melee(dash(12, 2, 5, 3))
      .ranged(shots({{-2, -39, -1.2}, {22, -54}, {48, -39, 1}}, 5))
      .special({.K = 10, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 10, 0.4);
        m.burst(11, 5, -34);
        m.voice("snd_Beam_Charge", 3, 3.4);
      });
}
