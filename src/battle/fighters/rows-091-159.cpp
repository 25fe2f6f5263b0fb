// How species 91 to 159 fight.
#include "battle/fighters/move-set.h"
#include "battle/fighters/rows.h"
#include "battle/fighters/tricks.h"
#include "battle/gimmicks/hindrances.h"
#include "screen/effects.h"
#include "screen/sound.h"

namespace {

void quake(Move& m, double picture) {
  if (m.in(picture, picture + 1)) ScreenShake(10, 6, "snd_Heavy_Impact");
}

// A storm that turns around its maker and climbs with it, the foe in its midst.
void whirl(Move& m) {
  m.each<UltatkBurstAtk>([&m](UltatkBurstAtk& storm) {
    storm.vspeed = m.me.vspeed;
    storm.image_angle += 10 * m.me.lado;
  });
  m.takeUp();
}

// It leaps up, hangs over the fight and comes down again.
void hangInTheAir(Move& m) {
  if (m.in(7, 16)) m.rise(4);
  m.land(18, 23);
}

// To and fro between the walls, too fast to be seen.
void flicker(Move& m) {
  m.pace(0.3, 13, 0.8);
  m.hit(14);
  m.dashes({14, 26, 38, 50, 62}, 4, 50);
  m.dashes({20, 32, 44, 56}, 4, -50);
}

void rush(Move& m) {
  m.pace(0.3, 8, 0.4);
  m.hit(8);
  if (m.in(8, 27)) m.forward(m.before(24) ? 16 : 4);
  m.drag();
}

// Up to the sky of the arena, from where a rock comes down.
void callARock(Move& m) {
  m.pace(m.past(4, 24) ? 0.9 : 0.4);
  if (m.in(1, 29)) m.riseTo(110, 4);
  if (m.shoot(25, 27)) {
    auto& rock = m.bomb(100, -50);
    rock.vspeed = 3, rock.hspeed = 5 * m.me.lado;
  }
  m.land(28, 36);
}

// Each row keeps its layout: one attack a line.
// clang-format off
void rows91To113() {
  amend(91).walk(2.8).jump(10.5)  // Thorfoith
      .melee(dash(7, 3, 6, 4))
      .ranged(shots({{10, -37}, {40, -37}}))
      .special({.speed = 0.4, .K = 11, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.burst(13, 14, -39);
        m.voice(Sound01, 13, 15);
      });
  amend(92).neverShootsWalking()  // Gaxshaul
      .melee(dash(9, 2, 5, 3))
      .ranged(barrage(30, -36, 4, 10, 0.3, "snd_Breath_Stream", {4, 8, -1, 3}))
      .special({.speed = 0.5, .K = 13, .endCry = true}, [](Move& m) {
        m.me.sizeAdjust = m.me.own().player() ? 25 : 0;
        quake(m, 4), quake(m, 9);
        m.wideBreath(15, 30, 32, -37);
      });
  amend(93).walk(4).songEnds("snd_Cry52_00_short")  // Vrithaun
      .melee(pace(3, 8, 0.6) + dash(10, 3, 8, 4))
      .ranged(shot(31, -20, 5))
      .special({.K = 12, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.2, 14, 0.3);
        m.voice("snd_Cry52_00_short", 2, 3);
        m.burst(14, -7, -41);
      });
  amend(95).walk(4).quietRecover()  // Troxiok
      .melee(dash(6, 1, 7, {2, 5}))
      .ranged(shot(37, -23))
      .ability("stun", daze(80))
      .special({.K = 6}, [](Move& m) {
        m.pace(0.3, 5, 0.6);
        if (m.every(5, 5, 7, 18, 1)) m.bombFromTheSky(m.me.x + random(-100, 100));
        hangInTheAir(m), m.drag();
      });
  amend(96).jump(12)  // Brukreos
      .melee(dash(8, 2, 5, 3))
      .ranged(back(2, 4, 6) + shot(55, -17))
      .special({.K = 6, .aimLower = 25}, [](Move& m) {
        // Two rounds of three: low, higher and highest, each further than the one before.
        for (int i = 0; i < 6; i++) {
          const double now = 8 + 5 * i, higher = i % 3;
          if (m.once(now, now + 1)) {
            auto& one = m.bomb(55 - 3 * higher, -17 - 10 * higher);
            m.lob(one, 5 + 2 * higher);
            one.hspeed += (1 + higher) * m.me.lado;
          }
          m.rearm(now + 2, now + 3);
        }
      });
  amend(97).walk(3.2).quietRecover()  // Lixkrair
      .melee(pace(1, 12, 0.6) + dash(8, 1, 12, 2))
      .ranged(shot(33, -17))
      .special({.speed = 0.5, .K = 8, .endCry = true}, [](Move& m) {
        m.voice(Sound01, 1, 3);
        m.wideBreath(10, 26, 22, -17);
      });
  amend(99).walk(4)  // Lijoyx
      .melee(dash(8, 3, 6, 3))
      .ranged(shot(42, -33, 5))
      .special({.speed = 0.5, .K = 7, .endCry = true}, [](Move& m) { m.wideBreath(9, 25, 33, -21); });
  amend(100).walk(3, "idle").steeled(onField(aquatic, 1, 0))  // Romthaos
      .melee(crashDown)
      .ranged(barrage(34, -34, 4, 8, 1, "snd_Water_Spray", {4, 8, -1.5, 1.5, false}))
      .special({.K = 6, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 5, 0.6);
        m.voice(Sound01, 1, 2), m.breathe(6, 8);
        if (!m.every(3, 5, 8, 18, 1)) return;
        auto& fountain = m.bomb(-6, -88);
        fountain.vspeed = -10, fountain.hspeed = random(-6, 6);
        m.me.battle_voice("snd_Water_Spray");
      });
  amend(103).brawler()  // Xuxpuoth
      .melee(dash(8, 1, 4, 2))
      .ranged(pace(1, 12, 0.6) + dash(7, 1, 12, 2))
      .special({.speed = 0.4, .K = 6, .endCry = true}, [](Move& m) {
        m.voice(Sound01, 1, 3);
        m.hit(7);
        if (m.in(8, 12)) m.forward(12);
        if (m.shoot(13, 14)) m.spawn<UltatkBurstAtk>(57);
        m.before(13) ? m.drag() : m.push(6);
      });
  amend(104).jump(9)  // Veldriane
      .melee(with(Strike::ground, [](Move& m) {
        // It steps back first, to hit with the point.
        if (m.past(2, 4)) m.forward(m.distance() < 15 ? -2 : 3);
        if (m.shoot(4, 6)) m.spawn<SurgeAtk>(53);
      }))
      .ranged(shot(58, -23, 5))
      .special({.K = 17}, [](Move& m) {
        m.pace(0.8, 16, 0.3);
        m.row(19, 5), m.push(5);
      });
  amend(105).jump(12)  // Skivzyova
      .melee(with(Strike::particle, [](Move& m) {
        m.stream(2, 6, 24, -30 + random(-20, 20), {4, 8, -2, 2, false});
        m.voice("snd_Light_Stream", 2, 6);
      }))
      .ranged(shot(36, -35, 5))
      .special({.K = 20, .aimLower = 30}, [](Move& m) {
        m.pace(0.8, 19, 0.3);
        for (const double now : {22, 25, 28}) m.bothSides(now, 30);
        m.spread(4);
        if (m.past(21, 30)) m.rise(2);
      });
  amend(106).jump(11).hops(4, 2)  // Widyith
      .melee(dash(8, 3, 6, 4))
      .ranged(shot(31, -32))
      .ability("fade", fade)
      .special({.K = 7, .endCry = true, .aimLower = 25}, [](Move& m) {
        // It turns its lamp on the foe, full.
        m.pace(m.past(8, 36) ? 1 : 0.4);
        m.breath(9, 36, 20, -36, {10, 14, -2, 2, false});
      });
  amend(107).walkShot(Fighter::melee)  // Cheira
      .melee([](Move& m) {
        if (m.past(3, 6)) m.forward(6);
        if (m.in(4, 5) && m.me.CanCreateMask) m.spawn<SpAtkMASK>(43, -25);
        m.hit(4);
      })
      .ranged(barrage(4, -26, 4, 10, 0.3, "snd_Ghost_Rise", {4, 8, -1, 3}))
      .special({.K = 13, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.5, 15, 0.3);
        m.breathe(13, 14), m.voice("snd_Dark_Laugh", 14, 15);
        m.wideBreath(15, 27, 32, -50 + random(-45, 45));
      });
  amend(110).jump(10.5)  // Yodreath
      .melee(dash(8, 2, 5, 3))
      .ranged(shot(40, -24))
      .special({.K = 7, .aimLower = 30}, [](Move& m) {
        if (m.in(9, 22)) m.up(4), m.forward(3);
        for (const double now : {10, 12, 14, 16, 18}) {
          if (m.once(now, now + 1)) m.bomb(31, -17).hspeed = 5 * m.me.lado;
          m.rearm(now + 1, now + 2);
        }
        if (m.last()) m.endInJump();
      });
  amend(111).walk(2.5).jump(8).steeled(1)  // Skogeane
      .melee(dash(3, 3, 6, {4, 6}))
      .ranged(lob(6, -45, {.reach = 30, .shortest = 2, .longest = 10}, 5))
      .special({.K = 6, .endCry = true, .aimLower = 30}, [](Move& m) {
        m.pace(m.after(8) ? 0.5 : 0.3);
        m.wideBreath(8, 24, 12, -18, {8, 12, -0.5, 1}, {10, 14, 0, 2});
      });
  amend(112)  // Grontryoth
      .melee(dash(7, 3, 6, 4))
      .ranged(shot(18, -23))
      .special({.speed = 0.5, .K = 6, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.voice("snd_Curse_Cast", 4, 6);
        m.wideBreath(8, 23, -10, -21);
      });
  amend(113).walk(4).quietRecover()  // Nergoar
      .melee(dash(6, 1, 7, {2, 5}))
      .ranged(shot(37, -23))
      .ability("stun", daze(80))
      .special({.K = 6}, [](Move& m) {
        m.pace(0.3, 5, 0.6);
        m.burst(8, 8, -28);
        whirl(m), hangInTheAir(m);
      });
}

void rows115To128() {
  amend(115).quietRecover()  // Shalpaira
      .melee(dash(7, 3, 6, 3))
      .ranged(shot(32, -21))
      .special({.K = 6, .aimLower = 25}, [](Move& m) {
        m.stream(8, 19, -10, -33, {-12, -8, -3, 3});
        m.stream(8, 19, 0, -33, {-5, 5, -10, 10});
        m.breath(8, 19, 10, -33, {10, 14, -6, 5});
      });
  amend(117).walk(3.7)  // Harmior
      .melee(pace(2, 7, 0.55) + dash(10, 2, 7, 3))
      .ranged(shot(36, -19, 5))
      .special({.K = 7}, [](Move& m) {
        m.pace(0.3, 8, 0.8);
        if (m.in(7, 36)) m.forward(7);
        m.hit(8);
        m.drag();
      });
  amend(118)  // Shuane
      .melee(dash(7, 1, 5, 4))
      .ranged(lob(12, -25))
      .special({.K = 8, .endCry = true}, [](Move& m) {
        m.pace(0.3, 10, 0.6);
        if (!m.every(5, 10, 10, 26, 1)) return;
        auto& fountain = m.bomb(-5, -25);
        fountain.vspeed = -10, fountain.hspeed = random(-6, 6);
      });
  amend(119).walk(4).jump(12)  // Drugrair
      .melee([](Move& m) {
        if (m.past(2, 5)) m.forward(8);
        if (m.in(3, 4) && m.me.CanCreateMask) m.spawn<SpAtkMASK>(72, -29);
        m.hit(3);
      })
      .ranged(back(3, 4, 8) + shot(36, -30))
      .special({.speed = 0.5, .K = 11, .endCry = true, .aimLower = 50}, [](Move& m) {
        if (m.in(1, 11)) m.rise(0.5), m.back(0.5);
        if (m.in(13, 26)) m.pace(0.4), m.forward(15);
        m.hit(13);
        if (m.staggers()) m.foe.hspeed = m.me.hspeed * 0.8;
        m.voice(Sound01, 12, 14);
      });
  amend(120).walk(3.5).flies("fly")  // Lextryane
      .melee(dash(8, 2, 5, 3))
      .ranged(pace(0, 6, 0.6) + shot(23, -43, 6))
      .special({.K = 12, .aimLower = 25}, [](Move& m) {
        m.pace(0.5, 13, 0.4);
        if (m.before(13)) m.seek(2, 15);
        m.floorBurst(14, 45);
        if (m.in(13, 25)) m.rise(4);
        m.land(29, 34);
        m.takeUp(2);
      });
  amend(121).jump(12)  // Xokboil
      .melee(dash(8, 3, 6, 4))
      .ranged(pace(0, 7, 0.9) + back(2, 8, 11) + shot(34, -42, 8))
      .special({.K = 16}, [](Move& m) {
        // It glides to a place high over the foe, gathers light there and sends it down.
        constexpr double height = 110, glide = 8, there = 6;
        if (m.in(1, 16)) {
          const double dx = m.foe.x - m.me.x, dy = height - m.me.y, way = std::hypot(dx, dy);
          if (m.before(7) && way > there) {
            m.me.hspeed = dx / way * glide, m.me.vspeed = dy / way * glide - m.me.gravity;
            m.pace(0.05);
          } else {
            if (m.before(7)) m.skipTo(7);
            m.hover(), m.pace(0.3);
          }
        }
        if (m.shoot(8, 10)) {
          auto& light = m.spawn<BarrageAtk>(0, 78 - m.me.y);
          light.grav = false;
          light.depth = m.me.depth + 30;
        }
        m.floorBurst(17, 0);
        if (m.past(9, 29)) m.hover(), m.pace(0.4);
        m.land(28, 37);
      });
  amend(123).jump(12)  // Tanveane
      .melee(dash(8, 2, 5, 3))
      .ranged(shots({{24, -23}, {56, -26}}))
      .special({.K = 8}, [](Move& m) {
        m.pace(0.3, 8, 0.6);
        if (m.in(1, 10)) m.rise(4);
        if (m.in(10, 22)) m.rise(0.3), m.forward(0.8);
        if (!m.every(6, 8, 10, 22, 1)) return;
        // On both sides, further every time.
        const double wider = 1 + (m.me.image_index / 2 - 4) * m.me.lado;
        m.bomb(6, -14).hspeed = -wider;
        m.bomb(29, -19).hspeed = wider;
      });
  // Zirdoeth
  amend(124).close({.melee = 2, .ranged = 1, .jump = 1}).walk(5).neverShootsWalking().flies("fly")
      .melee([](Move& m) {
        m.pace(m.past(3, 10) ? 0.8 : 0.4);
        if (!m.me.CanJump) m.me.hspeed = m.me.x - m.me.xprevious;  // in the air it glides on
        if (m.past(3, 10)) m.forward(15);
        m.hit(3);
      })
      .ranged(barrage(45, -23, 5, 10, 1, "snd_Breath_Stream", {4, 8, -1, 3}))
      .special({.K = 12, .aimLower = 25}, [](Move& m) {
        m.voice(Sound01, 2, 4);
        if (m.past(9, 12)) m.back(3);
        flicker(m);
      });
  amend(125).brawler().walk(onField(stony, 5, 4)).jump(9)  // Shonuova
      .melee(dash(onField(stony, 10, 8), 2, 5, 3))
      .ranged(pace(3, 99, 0.3) + dash(onField(stony, 6, 3), 1, 4, 2))
      .special({.K = 8, .aimLower = 15}, [](Move& m) {
        m.voice(Sound01, 1, 3);
        m.row(10, 5), m.push(5);
      });
  amend(126)  // Kaxyka
      .melee(with(Strike::ground, [](Move& m) {
        // It slams its book shut.
        if (m.past(1, 3)) m.forward(8);
        if (m.once(3, 5)) m.spawn<SurgeAtk>(0, 10).grav = false;
      }))
      .ranged(shot(23, -36))
      .special({.K = 7}, [](Move& m) {
        m.pace(0.4, 8, 0.6);
        m.burst(9, 0, -75);
        if (m.me.own().exists<UltatkBurstAtk>()) m.lift(5);
      });
  amend(128).walk(4)  // Kreshoel
      .melee(dash(8, 3, 6, 4))
      .ranged(shot(37, -31))
      .special({.K = 5}, [](Move& m) {
        // Charms that hang in the air and burst on whoever touches them.
        m.pace(0.3, 6, 0.5);
        for (const auto& [now, ahead] : {std::pair{7, 0}, {11, 140}, {16, -140}, {20, 280}, {24, -280}}) {
          if (m.once(now, now + 1)) m.hangABomb(ahead, -47);
          m.rearm(now + 2, now + 3);
        }
      });
}

void rows129To144() {
  amend(129)  // Xavkiok
      .melee(dashes(8, {{1, 4}, {5, 8}}, {2, 6}))
      .ranged(shot(7, -20))
      .special({.K = 7}, [](Move& m) {
        m.pace(0.3, 8, 0.4);
        for (const auto& [now, high] : {std::pair{9, -22}, {13, 22}, {16, -22}}) {
          if (m.once(now, now + 1)) m.spawn<UltatkBurstAtk>(40, high), m.spawn<UltatkBurstAtk>(-40, -high);
          m.rearm(now + 2, now + 3);
        }
        if (m.in(8, 18)) m.rise(1);
        m.land(18, 25);
        m.takeUp(2);
        if (m.staggers()) m.foe.hspeed = 0;
      });
  amend(131).brawler().walk(4.5)  // Venskuoth
      .melee(up(6.5, 2, 3) + dash(8, 2, 7, 3))
      .ranged(dash(8, 1, 5, 2));
  amend(135).brawler().walk(4.5)  // Venskuoth (Black)
      .melee(up(6.5, 2, 3) + dash(8, 2, 7, 3))
      .ranged(dash(8, 1, 5, 2));
  for (const double one : {131, 135})  // Venskuoth, Venskuoth (Black)
    amend(one).ability("atk03", [](Move& m) { m.pace(0.6), m.voice(Sound01, 2, 4); })
        .special({.speed = 0.5, .K = 11, .endCry = true}, [](Move& m) {
          m.voice(Sound01, 2, 4);
          m.wideBreath(13, 29, 25, -13);
        });
  // Fuxeos
  amend(132).mid({.melee = 2, .ranged = 3, .jump = 2}).close({.melee = 2, .recover = 1, .jump = 3})
      .walk([](Move& m) { return within(m.health() * 7, 3, 7); })
      .hops([](Move& m) { return within(m.health() * 8, 4, 8); }, 2)
      .melee(shot(35, -27, 5))
      .ranged(pace(0, 9, 0.6) + shot(1, -27, 9))
      .special({.speed = 0.4, .K = 9, .endCry = true}, [](Move& m) {
        m.burst(11, 23, -23);
        m.recoil(11, 17, 0.4);
      });
  amend(133).brawler().walk(4.5).jump(11)  // Janbiax (Deva)
      .melee(up(5.5, 4, 5) + dash(10, 3, 7, 4));
  amend(142).brawler().walk(4.5).jump(11)  // Janbiax
      .melee(up(5.5, 4, 5) + dash(10, 3, 7, 4));
  for (const double one : {133, 142})  // Janbiax (Deva), Janbiax
    amend(one)
        .ranged(with(Strike::blow, [](Move& m) {
          m.pace(0.6, 4, 0.4);
          if (m.past(3, 6)) m.forward(12);
          m.hit(4);
          if (m.from(7)) m.finish();
        }))
        .special({.K = 7, .aimLower = 25}, hunt);
  amend(134).walk(3.7).jump(12)  // Xodriar
      .melee([](Move& m) {
        m.pace(m.past(4, 8) ? 0.6 : 0.4);
        if (m.past(4, 8)) m.up(2.5), m.forward(12);
        m.hit(4);
      })
      .ranged(shot(33, -35))
      .special({.speed = 0.4, .K = 8, .endCry = true}, [](Move& m) {
        if (m.in(1, 2)) m.up(9);
        if (m.in(1, 8)) m.back(12);
        m.burst(10, 24, -32);
        m.recoil(10, 23, 0.4);
        m.voice(Sound01, 9, 11);
      });
  amend(136).walk(4)  // Xykneir
      .melee([](Move& m) {
        m.pace(m.in(4, 9) ? 0.6 : 0.4);
        if (m.in(1, 4)) m.back(3);
        if (m.past(4, 13)) m.forward(m.after(9) ? 6 : 15);
        m.hit(3);
      })
      .ranged(shot(38, -15))
      .special({.speed = 0.5, .K = 7, .endCry = true, .aimLower = 10}, [](Move& m) {
        m.wideBreath(10, 33, 42, -10, {8, 12, -0.5, 3}, {10, 14, -1, 5});
      });
  amend(137).jump(12)  // Lonfoir (Blue)
      .melee(dash(6, 2, 5, 3))
      .ranged(shot(38, -31, 5));
  amend(150).walk(4).jump(12)  // Lonfoir (Red)
      .melee(dash(7, 2, 5, 3))
      .ranged(shot(38, -31, 5));
  // Lonfoir (Blue), Lonfoir (Red)
  for (const double one : {137, 150}) amend(one).special({.K = 6, .aimLower = 25}, rush);
  amend(138).distances(50, 30)  // Choith
      .melee(dash(7, 3, 6, 4))
      .ranged(shots({{32, -31}, {23, -54}, {23, -14}}, 5))
      .special({.K = 8, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.5, 15, 0.3);
        m.voice(Sound02, 8, 9);
        m.wideBreath(8, 24, 9, -63 + random(-45, 45));
      });
  amend(139).walk(4)  // Skaerkiax
      .melee(dash(8.5, 2, 6, 3))
      .ranged(shot(19, -26))
      .special({.speed = 0.4, .K = 8, .endCry = true, .aimLower = 10}, [](Move& m) {
        m.burst(10, 53, -25);
        m.recoil(10, 23, 0.4);
      });
  // Wasaul
  amend(140).mid({.melee = 2, .ranged = 3, .jump = 2})
      .close({.melee = 2, .ranged = 1, .jump = 1}).neverShootsWalking().jump(12)
      .also(Fighter::jump, [](Move& m) { m.pose("walk"); })
      .melee(dash(7, 3, 6, 4))
      .ranged(with(Strike::blow, [](Move& m) {
        if (m.past(3, 9)) m.forward(10), m.up(3);
        m.hit(4);
      }))
      .special({.K = 12, .aimLower = 25}, [](Move& m) {
        flicker(m);
        if (m.me.hspeed != 0) m.rise(1);
      });
  amend(144)  // Tashoax
      .melee(dash(9, 2, 5, 3))
      .ranged(shot(26, -18))
      .special({.speed = 0.4, .K = 6, .aimLower = 25}, huntBelow({.rounds = 3, .again = 2, .dives = 9, .bursts = 18}));
}

void rows145To159() {
  amend(145)  // Jesraira
      .melee(pace(0.55) + dash(9, 3, 6, 3))
      .ranged(shot(22, -22, 5))
      .special({.speed = 0.5, .K = 6, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.voice("snd_Beast_Roar", 8, 10);
        m.wideBreath(8, 24, 35, -27);
      });
  amend(146).jump(9).quietRecover()  // Pazyisk
      .melee(pace(0.55) + dash(7, 3, 5, 4))
      .ranged(pace(3, 9, 0.65) + dash(8, 2, 11, 3))
      .special({.K = 6}, [](Move& m) {
        for (int i = 0; i < 4; i++) {
          const double now = 8 + 2 * i;
          if (m.once(now, now + 1)) {
            auto& meteor = m.bomb(0, -120);
            meteor.hasDir = true;
            meteor.vspeed = 3, meteor.hspeed = (3 + 9 * i) * m.me.lado;
          }
          m.rearm(now + 1, now + 2);
        }
      });
  amend(149).walk(4).jump(12)  // Mexdryar
      .melee(pace(3, 8, 0.6, 0.5) + dash(12, 3, 8, 3))
      .ranged(shots({{-2, -40}, {47, -40}}))
      .special({.K = 6, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 5, 0.6);
        m.burst(8, 8, -72);
        whirl(m), hangInTheAir(m);
        m.each<UltatkBurstAtk>([&m](UltatkBurstAtk& storm) { storm.depth = m.me.depth + 20; });
      });
  amend(151)  // Gemkrior
      .melee(pace(3, 10, 0.6, 0.5) + dash(15, 3, 10, 4));
  amend(152)  // Quangoir
      .melee(pace(3, 10, 0.6, 0.5) + dash(15, 3, 10, 4));
  for (const double one : {151, 152})  // Gemkrior, Quangoir
    amend(one)
        .ranged([](Move& m) {
          m.pace(0.5);
          m.shot(5, 7, 38, -24);
          if (m.after(8)) m.finish();
        })
        .special({.speed = 0.4, .K = 22, .aimLower = 50}, callARock);
  amend(153)  // Kahyova
      .melee(pace(0.5) + dash(13, 2, 6, 3))
      .ranged([](Move& m) {
        m.pace(1, 15, 0.4);
        m.hit(7);
        if (!m.shoot(8, 10)) return;
        m.spawn<SpAtkMASK>(38, -47);
        m.spawn<SpAtkMASK>(30, -47).vspeed = -3;
        m.spawn<SpAtkMASK>(30, -47).vspeed = 3;
      })
      .special({.speed = 0.4, .K = 12, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.burst(14, 0, -33);
        m.recoil(14, 25, 0.4);
        m.voice(Sound01, 14, 16);
      });
  amend(154).distances(65, 35).walk(stomp(2.5, heavy)).neverShootsWalking().throws(4).steeled(1)  // Thaspiane
      .melee(pace(0.55) + dash(8, 3, 6, 4) + chain(6, Fighter::ranged, Move::asItStands))
      .ranged(with(Strike::particle, [](Move& m) {
        m.pace(0.4);
        m.stream(5, 13, 55, -30, {6, 10, 1, 4});
        m.stream(5, 13, 57, -30, {8, 12, 0.5, 4.5});
        if (m.in(5, 13)) m.back(1);
        m.voice("snd_Energy_Stream", 5, 13);
      }))
      .special({.K = 23, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(m.past(11, 25) ? 0.9 : 0.4);
        quake(m, 5);
        m.voice("snd_Beam_Charge", 8, 9);
        m.burst(25, 83, -47);
      });
  amend(155)  // Brolzoen
      .melee([](Move& m) {
        if (m.past(2, 9)) m.forward(12), m.up(1.2);
        m.hit(3);
      })
      .ranged(shot(50, -27))
      .special({.K = 8, .aimLower = 25}, [](Move& m) {
        m.pace(0.4, 8, 0.6);
        if (m.in(2, 9)) m.rise(1);
        m.hit(10);
        if (m.in(9, 44)) m.approach(12, 40);
      });
  amend(156).distances(65, 35)  // Yexayx
      .melee(dash(8, 1, 5, 2))
      .ranged(shots({{5, -56}, {30, -56}}))
      .special({.K = 6, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 6, 0.4);
        m.voice("snd_Beam_Charge", 1, 2);
        m.burst(8, 17, -61);
      });
  amend(158)  // Sonzoul
      .melee(pace(0.55) + dash(10, 1, 5, 2) + chain(5, Fighter::ranged, Move::asItStands) + finish(6.5))
      .ranged(shot(6, -31))
      .special({.K = 5, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 7, 0.4);
        if (m.in(1, 1.8)) m.up(7);
        if (m.in(1, 5)) m.back(12);
        m.burst(7, 23, -30);
      });
  amend(159).walk(3.5)  // Sesvroen
      .melee(dash(12, 3, 6, 4) + chain(5, Fighter::ranged))
      .ranged(shot(30, -32))
      .special({.speed = 0.4, .K = 11, .aimLower = 25}, [](Move& m) {
        if (m.in(4, 24)) m.riseTo(108, 8);
        m.burst(13, 11, -40), aimBeam(m, 0, 60);
        m.land(26, 32);
      });
}

}  // namespace

void writeRows91To159() {
  rows91To113();
  rows115To128();
  rows129To144();
  rows145To159();
}
