// The moves of species 29 to 89, and of two looks that only opponents, or the player's second skin, have.
#include "battle/blow.h"
#include "battle/fighters/move-set.h"
#include "battle/fighters/rows.h"
#include "battle/fighters/tricks.h"
#include "screen/effects.h"
#include "screen/sound.h"

namespace {

// A storm that its maker has let loose seeks the foe by itself.
void seekFoe(Move& m) {
  m.each<UltatkBurstAtk>([&m](UltatkBurstAtk& storm) { storm.hspeed = 2 * sign(m.foe.x - storm.x); });
}

// Fire from the mouth: what one sees, and the blow in it. The fighter is pushed back a little.
void blast(Move& m, double from, double until, double ahead, double down, double recoil = 0.2) {
  if (m.in(from, until)) m.back(recoil);
  m.stream(from, until, ahead, down);
  m.hit(from);
}

// A beam that the fighter holds in the air, pushed back by it.
void beamFromTheAir(Move& m) {
  m.burst(10, 2, -29);
  if (m.in(10, 23)) m.back(0.4), m.hover(), m.carry<UltatkBurstAtk>();
  m.voice(Sound01, 9, 11);
}

// Three shots at once, from over and under its arms.
void threeShots(Move& m) {
  if (m.shoot(5, 7)) m.spawn<SpAtkMASK>(11, -9), m.spawn<SpAtkMASK>(26, -20), m.spawn<SpAtkMASK>(11, -32);
  m.voice("snd_Triple_Launch", 4, 5);
  if (m.last()) m.me.cry = true;
}

void twoShots(Move& m, double ahead1, double down1, double ahead2, double down2) {
  if (m.shoot(4, 6)) m.spawn<SpAtkMASK>(ahead1, down1), m.spawn<SpAtkMASK>(ahead2, down2);
}

void lobOne(Move& m, double a, double b, double ahead, double down) {
  if (m.once(a, b)) m.lob(m.spawn<UltatkBomb>(ahead, down), 5);
}

// High into the air, and down like a stone: the ground bursts open ahead.
void slam(Move& m, double leap, double fall, double landed) {
  if (m.past(leap, leap + 1)) m.up(8);
  if (m.past(fall, fall + 4)) m.down(20);
  if (m.once(landed, landed + 1)) m.spawn<UltatkBurstAtk>(40, 0).y = 224;
}

// Each row keeps its layout: one attack a line.
// clang-format off
void rows29To48() {
  set(29).quietRecover().flies("fly")  // Drosyix
      .melee(dash(7, 2, 5, 3))
      .ranged(shot(13, -17))
      .special({.speed = 0.4, .K = 6, .endCry = true}, [](Move& m) {
        m.burst(8, 30, 0);
        seekFoe(m), sailBack(m), m.push(2);
        m.voice(Sound01, 8, 9);
      });
  set(30).quietRecover().walk(onField(aquatic, 5, 3), "idle").jump(onField(aquatic, 12, 10))  // Wolkoun
      .melee(dash(onField(aquatic, 8, 6), 3, 6, 4))
      .ranged(shot(21, -19))
      .special({.speed = 0.4, .K = 10}, [](Move& m) { m.burst(12, 14, -25); });
  set(31).quietRecover().jump(9)  // Madoax
      .melee(dash(6, 3, 5, 4))
      .ranged(shot(16, -22))
      .special({.K = 6}, [](Move& m) {
        m.row(8, 4), m.push(5);
      });
  set(32)  // Hetreith
      .melee(dash(8, 3, 6, 4))
      .ranged(shot(21, -20))
      .special({.speed = 0.5, .K = 13}, [](Move& m) {
        if (m.in(5, 6) || m.in(11, 12)) ScreenShake(10, 6, "snd_Heavy_Impact");
        m.stream(15, 28, 26, -21, {8, 12});
        m.hit(15);
        m.voice(Sound01, 28, 29);
      });
  set(33).quietRecover()  // Bomskuen
      .melee(dash(6, 3, 8, 4))
      .ranged(shot(26, -9, 5))
      .special({.K = 12}, [](Move& m) {
        if (m.in(1, 1.2)) m.kick(5);
        if (m.past(1, 4)) m.back(6);
        if (m.in(14, 14.4)) m.kick(10);
        lobOne(m, 15, 16, 25, -36);
      });
  set(34).quietRecover()  // Lemreira (Blue)
      .melee(dash(10, 2, 4, 3))
      .ranged(shot(29, -25, 5))
      .special({.K = 10}, [](Move& m) {
        blast(m, 11, 24, 25, -27);
      });
  // the dark Lemreira (Blue)
  set(34.1).quietRecover().distances(70, 35).close({.melee = 2, .ability = 2, .jump = 1})
      .melee(dash(12, 2, 4, 3))
      .ranged([](Move& m) {
        if (!m.shoot(4, 6)) return;
        auto& fire = m.spawn<SpAtkMASK>(25, -49);
        m.aim(fire);
        fire.HasAngle = true;
      })
      .attack(Fighter::ability, "atk03",
      [](Move& m) {
        m.stream(4, 10, 45, -38, {4, 8});
        if (m.in(4, 10)) m.back(1);
        m.voice("snd_Breath_Stream", 4, 10);
        if (m.last()) m.me.cry = true;
      })
      .special({.K = 10}, [](Move& m) {
        if (m.from(12)) m.pace(0.5);
        if (m.in(12, 29)) m.back(0.2);
        m.stream(12, 29, 45, -38, {8, 12, -2, 2});
        m.stream(12, 29, 47, -38, {10, 14, -4, 4});
        m.hit(12);
      });
  set(35).quietRecover()  // Kikthaun
      .melee(dash(8, 3, 9, 3))
      .ranged(shot(33, -25))
      .special({.K = 9, .endCry = true}, [](Move& m) {
        blast(m, 11, 24, 25, -27);
        m.voice(Sound01, 1, 2);
        if (m.in(2, 3) || m.in(4, 5) || m.in(6, 7) || m.in(8, 9)) ScreenShake(8, 4, "snd_Heavy_Impact");
      });
  set(36).quietRecover().walk(onField(stony, 4, 3))  // Chylbair
      .melee([](Move& m) {
        m.pace(m.past(1, 12) ? 0.6 : 0.4);
        if (m.past(1, 12)) m.forward(m.onField(stony, 8, 6));
        m.hit(2);
      })
      .ranged(shot(33, -17))
      .special({.K = 7, .endCry = true}, [](Move& m) {
        if (m.from(9) && !m.after(30)) m.pace(0.8);
        if (m.in(9, 33)) m.forward(7);
        m.hit(9);
        m.drag();
        m.voice(Sound01, 1, 3);
      });
  set(37).quietRecover()  // Thoxzuane
      .melee(dash(7, 3, 6, 3))
      .ranged(shot(32, -21))
      .special({.speed = 0.4, .K = 7, .endCry = true}, [](Move& m) {
        m.burst(9, 2, 0);
        m.voice(Sound01, 8, 10);
      });
  set(38).quietRecover()  // Tentoesh
      .melee(dash(8, 2, 5, 3))
      .ranged(shot(29, -19))
      .ability("stun", daze(80))
      .special({.K = 6}, [](Move& m) {
        if (m.from(8)) m.pace(0.6);
        if (m.in(8, 31)) m.forward(3);
        m.hit(8);
        m.drag();
      });
  set(39).shooter().quietRecover().walk(2.8).jump(8.5)  // Haektheoth
      .melee(shot(9, -21))
      .ranged(shot(35, -35, 5))
      .special({.K = 7, .endCry = true}, [](Move& m) {
        if (m.from(17)) m.pace(0.6);
        m.row(9, 4), m.push(5);
        m.voice("snd_Cyber_Blade", 17, 18);
      });
  set(41).quietRecover()  // Faevthiax
      .melee(dash(8, 2, 5, 3))
      .ranged(shot(26, -23))
      .special({.speed = 0.4, .K = 8, .endCry = true}, beamFromTheAir);
  set(42).quietRecover(MoveSet::opponents)  // Gronbriax
      .melee([](Move& m) {
        if (m.past(2, 5)) m.forward(8);
        m.hit(3);
        m.speak(3, 3.5);
      })
      .ranged(shot(12, -20, 5))
      .special({.speed = 0.4, .K = 6, .endCry = true}, [](Move& m) {
        m.burst(8, 10, -20);
        m.speak(1, 3);
        m.voice(Sound01, 8, 10);
      });
  set(44).quietRecover().jump(12)  // Queslael
      .melee(dash(8, 2, 7, 3))
      .ranged(threeShots)
      .special({.speed = 0.4, .K = 6, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.burst(8, 40, 0);
        seekFoe(m), sailBack(m), m.push(2);
        m.voice(Sound01, 8, 9);
      });
  set(45).walk(onField(aquatic, 6, 4)).jump(onField(aquatic, 12, 10))  // Dineane
      .melee(dash([](Move& m) { return m.me.own().player() ? m.onField(aquatic, 8, 7) : 7.; }, 1, 4, 2))
      .ranged(shot(38, -19, 5))
      .special({.K = 11}, [](Move& m) { m.row(13, 5), m.push(5); });
  set(46).jump(9)  // Kryjoel
      .melee(dash(8, 3, 6, 4))
      .ranged(shot(38, -18, 5))
      .special({.K = 10}, [](Move& m) {
        blast(m, 12, 25, 18, -21);
      });
  set(47).jump(11).hops(4, 2)  // Gomkreir
      .melee(dash(7, 3, 7, 4))
      .ranged(shot(15, -27))
      .ability("fade", fade)
      .special({.speed = 0.4, .K = 6}, [](Move& m) {
        if (m.from(7)) m.pace(0.8);
        if (m.in(1, 2) && !m.me.own().exists<BarrageAtk>()) m.spawn<BarrageAtk>();
        m.burst(7, 0, 0);
        // The first cry that it wrings from its foe refreshes it.
        if (!m.in(7, 20) || m.foe.acao != Fighter::flinch || !m.me.cry) return;
        heal(m.me.own(), within(0.05 * m.foe.own().monster().maxhp, 5, 500));
        effect("obj_sparks1", m.me);
        m.me.battle_voice(m.me.Sound01);
        m.me.cry = false;
      });
  set(48).jump(11)  // Thershios
      .melee(dash(7, 3, 6, 4))
      .ranged(shot(6, -30))
      .special({.K = 6}, [](Move& m) {
        if (m.in(1, 6)) m.rise(0.5);
        if (m.in(8, 21)) m.rise(0.2);
        blast(m, 8, 21, 10, -27);
      });
}

void rows49To63() {
  set(49).jump(11)  // Brilzeor
      .melee(dash(7, 3, 6, 4))
      .ranged(shot(6, -30))
      .special({.speed = 0.4, .K = 6}, [](Move& m) {
        m.burst(8, 28, -31);
        if (m.in(17, 17.25)) m.kick(8);
        if (m.in(17, 22)) m.back(6), m.pace(0.3);
      });
  set(50)  // Bynoyx
      .melee(dash(5, 2, 5, 3))
      .ranged([](Move& m) {
        if (m.shoot(4, 5.5)) m.spawn<SpAtkMASK>(30, -19), m.spawn<SpAtkMASK>(28, -27);
        m.rearm(5.5, 7);
        if (m.shoot(7, 9)) m.spawn<SpAtkMASK>(11, -17), m.spawn<SpAtkMASK>(9, -25);
      })
      .special({.speed = 0.25, .K = 10}, [](Move& m) {
        if (m.from(10)) m.pace(0.4);
        for (int i = 0; i < 6; i++) {  // from both guns in turn
          const double now = 13 + 2 * i;
          if (m.shoot(now, now + 0.5)) i % 2 == 0 ? m.spawn<UltatkSpATK>(28, -23) : m.spawn<UltatkSpATK>(9, -21);
          if (i < 5) m.rearm(now + 0.5, now + 1);
        }
      });
  set(51)  // Gulhoen
      .melee([](Move& m) {
        if (m.past(2, 5) || m.past(6, 9)) m.forward(7);
        m.hit({3, 7});
        if (m.from(9)) m.pace(0.7);
      })
      .ranged(shot(30, -35, 5))
      .special({.speed = 0.6, .K = 10}, [](Move& m) {
        if (m.from(10) && !m.after(22)) m.pace(0.4);
        m.burst(12, 38, -35);
        m.voice(Sound01, 11, 13);
      });
  set(52)  // Nevskyul
      .melee([](Move& m) {
        if (m.past(2, 4)) m.back(3);
        if (m.once(4, 5)) m.spawn<atkMASK>().stretch(20);  // from where it has drawn back to
        m.voice("snd_Wheel_Dash", 4, 4.5);
      })
      .ranged(shot(33, -20))
      .special({.speed = 0.5, .K = 11}, [](Move& m) {
        if (m.after(11)) m.pace(0.3);
        m.row(13, 5), m.push(5);
      });
  set(53).walk(4.5)  // Vrivryor
      .melee([](Move& m) {
        if (m.in(1, 9)) m.forward(7);
        m.hit(3);
      })
      .ranged([](Move& m) {
        if (m.shoot(5, 7)) m.spawn<SpAtkMASK>(-7, -47), m.spawn<SpAtkMASK>(-22, -22), m.spawn<SpAtkMASK>(10, -37);
        m.voice("snd_Blink", 4, 5);
      })
      .special({.K = 12}, [](Move& m) {
        if (m.before(12)) m.pace(0.6);
        if (m.every(7, 12, 14, 27, 1)) {
          auto& spirit = m.spawn<UltatkSpATK>(random(-15, 15), -38);
          m.aim(spirit, random(-30, 30));
          spirit.CollideFloor = true;
        }
        m.push(4);
        m.voice(Sound01, 12, 14);
      });
  set(54).walk(onField(natural, 6, 4)).jump(onField(natural, 12, 10))  // Vivreur
      .melee([](Move& m) {
        if (m.in(1, 8)) m.forward(m.onField(natural, 10, 8));
        if (m.in(1, 2)) m.up(6.5);
        m.hit(3);
      })
      .ranged(shot(40, -34))
      .special({.K = 8}, [](Move& m) {
        // It races to and fro between the walls.
        m.turnAtWalls(70);
        if (m.from(10) && m.before(34)) m.pace(0.8);
        if (m.in(9, 40)) m.forward(m.onField(natural, 30, 20));
        m.hit(11);
      });
  set(55).walk(3.7)  // Zosthyeth
      .melee(dash(8, 2, 5, 3))
      .ranged(shot(10, -14))
      .ability("atk02", daze(80, 4) + pace(0, 4, 0.5, 0.3))
      .special({.K = 9}, [](Move& m) {
        if (m.reaches(10)) m.kick(8);
        if (m.from(11) && !m.after(35)) m.pace(0.8);
        if (m.in(10, 36)) m.forward(m.distance() / 20 + 3);
        m.hit(12);
        m.drag();
        m.voice(Sound01, 1, 3);
      });
  set(56)  // Shaxgruova
      .melee([](Move& m) {
        if (m.past(2, 6)) m.forward(2.5 + m.distance() / 20);
        if (m.past(2, 3)) m.up(8);
        if (m.past(5, 8)) m.down(20);
        m.hit(5);
      })
      .ranged(shot(45, -32))
      .special({.K = 9}, [](Move& m) {
        if (m.past(10, 17)) m.forward(1 + m.distance() / 20);
        slam(m, 10, 13, 13);
        m.rearm(14, 15);
        m.row(15, 4, 75), m.push(5);
      });
  set(57)  // Broziyx
      .melee(dash(8, 2, 5, 3))
      .ranged(shot(43, -27, 5))
      .special({.speed = 0.6, .K = 11}, [](Move& m) {
        if (m.from(13) && !m.after(45)) m.pace(1);
        if (m.in(13, 46)) m.forward(4);
        m.hit(13);
      });
  for (const double one : {58, 69})  // Kruxios (Black), Kruxios
    set(one).walk(3.6)
        .melee([](Move& m) {
          if (m.in(1, 5)) m.forward(8);
          m.hit(3);
        })
        .ranged(shot(22, -19))
        .special({.K = 5}, [](Move& m) { blast(m, 7, 20, 22, -19); });
  set(59).shooter().walk(2.7)  // Bidoka
      .melee(shot(11, -13, 6))
      .ranged(shot(20, -11, 7))
      .special({.K = 6}, leaveADropping);
  set(60).walk(3.2).flies("walk")  // Drespour
      .melee(dash(7, 1, 8, 2))
      .ranged(shot(24, -24))
      .special({.speed = 0.6, .K = 16}, [](Move& m) {
        if (m.before(16)) m.pose("atkSP_start");
        if (m.in(1, 18)) m.up(2);
        if (m.every(2, 16, 18, 26, 1)) {
          m.up(5), m.back(4);
          auto& feather = m.spawn<UltatkSpATK>(random(-20, 15), -43);
          feather.vspeed = random(-5, 10);
          feather.CollideFloor = true;
        }
        m.voice("snd_Charge_Cry", 1, 3), m.breathe(6, 8), m.voice(Sound01, 18, 20);
      });
  set(61).walk(4).jump(12)  // Gaenhiova
      .melee(dash(9, 2, 5, 3))
      .ranged([](Move& m) { twoShots(m, 22, -26, 37, -30); })
      .special({.K = 6}, [](Move& m) {
        constexpr double blink = 60;  // back and forth, too fast to be seen
        if (m.from(8)) m.pace(0.8);
        m.hit(8);
        for (const double there : {8, 18, 28, 38})
          if (m.in(there, there + 2)) m.forward(blink);
        for (const double back : {13, 23, 33})
          if (m.in(back, back + 2)) m.back(blink);
      });
  constexpr Scatter fire{4, 8, -1, 3}, smallFire{3, 5, -1, 3};
  set(62).flies("fly").neverShootsWalking()  // Kradaeth (Blue)
      .melee(dash(9, 1, 3, 2))
      .ranged(with(Strike::particle, [=](Move& m) {
        m.stream(5, 9, 24, -26, fire);
        if (m.in(5, 9)) m.back(1);
        m.voice("snd_Breath_Stream", 5, 9);
      }))
      .special({.speed = 0.4, .K = 9}, [](Move& m) {
        if (m.in(1, 2)) ScreenShake(10, 6), PlaySoundFX(int(m.me.Sound01));
        m.burst(11, 27, -27);
        if (m.in(11, 20)) m.back(0.6), m.carry<UltatkBurstAtk>();
      });
  set(63).walk(onField(stony, 4.2, 3.2)).jump(9.3).neverShootsWalking()  // Kradaeth (Green)
      .melee(dash(onField(stony, 10, 8), 1, 3, 2))
      .ranged(with(Strike::particle, [=](Move& m) {
        m.stream(5, 9, 24, -26, smallFire);
        m.voice("snd_Breath_Stream", 5, 9);
      }))
      .special({.speed = 0.4, .K = 9}, [](Move& m) {
        if (m.in(1, 2)) ScreenShake(10, 6), PlaySoundFX(int(m.me.Sound01));
        m.burst(11, 27, -27);
      });
}

void rows64To78() {
  set(64).brawler().walk(4)  // Vaechoka
      .melee(dash(10, 1, 4, 2))
      .ranged(dash(18, 2, 5, 3))
      .special({.K = 9}, [](Move& m) {
        if (m.from(12)) m.pace(m.after(28) ? 0.4 : 0.7);
        if (m.in(12, 28)) m.forward(3);
        m.hit(11);
        m.drag();
        if (m.in(29, 29.5)) m.kick(11);
        if (m.in(29, 38)) m.back(4);
      });
  set(65)  // Skosyith
      .melee(dash(8, 3, 6, 4))
      .ranged(shot(12, -20))
      .special({.K = 11}, [](Move& m) {
        m.voice(Sound01, 3, 4);
        slam(m, 13, 15, 15);
        m.burst(17, 75, 0), m.burst(19, 110, 0), m.burst(21, 145, 0), m.burst(23, 180, 0);
        // Rock upon rock: only the last comes alone.
        m.rearm(14, 18), m.rearm(19, 20), m.rearm(21, 22);
        m.push(5);
      });
  set(66).walk(3.5)  // Tokwoar
      .melee(dash(8, 2, 5, 3))
      .ranged(shot(22, -22, 5))
      .special({.speed = 0.4, .K = 8}, [](Move& m) {
        m.burst(10, 22, -22);
        if (m.in(10, 23)) m.back(0.4), m.carry<UltatkBurstAtk>();
        m.voice(Sound03, 1, 3);
      });
  set(67)  // Tapuel
      .melee(dash(7, 3, 6, 3))
      .ranged(shot(22, -22, 5))
      .special({.speed = 0.4, .K = 6, .aimLower = 25}, [](Move& m) {
        m.burst(8, 37, -27);
        m.voice("snd_Beast_Roar", 8, 10);
      });
  set(68).walk(3.5).flies("walk")  // Jordyath
      .melee([](Move& m) {
        m.pace(0.5);
        if (m.past(3, 9)) m.forward(10);
        m.hit(3);
      })
      .ranged(shot(22, -33))
      .special({.K = 7}, [](Move& m) {
        if (m.from(9) && !m.after(26)) m.pace(0.6);
        if (m.in(9, 28)) m.hover(), m.forward(10);
        m.hit(9);
        m.drag();
        m.voice(Sound01, 4, 6);
      });
  set(70).walk(4)  // Chasbraek
      .melee(dash(10, 4, 8, 4))
      .ranged(shot(20, -22))
      .special({.K = 6}, [](Move& m) {
        for (const double now : {8, 14, 20}) {
          if (m.in(now, now + 2)) m.back(3);
          lobOne(m, now, now + 1, 20, -22);
          if (now < 20) m.rearm(now + 3, now + 4);
        }
      });
  set(71).walk(4)  // Mekeith
      .melee(dash(7, 3, 8, 4))
      .ranged(shot(30, -16, 5))
      .special({.speed = 0.4, .K = 8}, [](Move& m) {
        if (m.in(9, 11)) m.forward(3);
        m.stream(11, 21, 30, -16);
        m.hit(11);
        m.voice("snd_Wheel_Dash", 11, 12);
      });
  set(73).walk(4.2)  // Vywuath
      .melee(dash(10, 2, 5, 3))
      .ranged(shot(24, -21))
      .special({.speed = 0.4, .K = 7}, [](Move& m) {
        m.burst(10, 27, -14);
        m.voice(Sound01, 2, 4);
      });
  set(75).walk([](Move& m) { return within(m.health() * 7, 3, 7); }).jump(12)  // Hogroyx
      .melee([](Move& m) {
        if (m.past(2, 8)) m.forward(within(m.distance() / 20, 3, 8));
        if (m.past(2, 3)) m.up(within(m.health() * 12, 6, 12));
        if (m.past(6, 9)) m.down(15);
        m.hit(6);
      })
      .ranged(threeShots)
      .special({.K = 10}, [](Move& m) {
        if (m.in(12, 28)) m.forward(within(m.health() * 8, 3, 8)), m.pace(0.5);
        m.hit(12);
        m.drag();
        m.voice(Sound01, 2, 3);
      });
  set(77).quietRecover().walk(onField(stony, 5.5, 3.8))  // Lespaen
      .melee([](Move& m) {
        if (m.past(2, 5) || m.past(6, 9) || m.past(10, 13)) m.forward(m.onField(stony, 8, 4));
        m.hit({3, 7, 11});
      })
      .ranged([](Move& m) {
        if (m.shoot(4, 6))
          for (const auto& [ahead, down] : {std::pair{-8, -38}, {-10, -20}, {22, -38}, {24, -20}})
            m.spawn<SpAtkMASK>(ahead, down);
        m.voice("snd_Triple_Launch", 4, 5);
      })
      .special({.speed = 0.4, .K = 10, .endCry = true}, [](Move& m) {
        m.burst(12, 26, -30);
        m.voice(Sound01, 3, 5);
      });
  set(78).quietRecover()  // Krymxaesh
      .melee(dash(8, 2, 5, 3))
      .ranged(shot(26, -23))
      .special({.speed = 0.4, .K = 8, .endCry = true}, beamFromTheAir);
}

void rows80To89() {
  set(80).walk(3.2).jump(12)  // Kekziova
      .melee(dash(7, 1, 8, 2))
      .ranged(shot(24, -24, 5))
      .special({.speed = 0.6, .K = 16}, [](Move& m) {
        if (m.before(16)) m.pose("atkSP_start");
        m.burst(18, 2, 0);
        m.voice("snd_Charge_Cry", 1, 3), m.breathe(6, 8), m.voice(Sound01, 18, 20);
      });
  set(82).brawler().jump(12)  // Mostreisk
      .melee(dash(6, 3, 6, 4))
      .ranged(dash(7, 3, 9, 4))
      .special({.K = 7}, [](Move& m) {
        if (m.from(9)) m.pace(0.8);
        if (m.in(1, 1.2)) m.kick(7);
        if (m.past(1, 6)) m.back(3);
        m.hit(9);
        if (m.in(9, 13) || m.in(21, 25) || m.in(33, 37)) m.forward(30);
        if (m.in(15, 19) || m.in(27, 31)) m.back(30);
      });
  set(84).quietRecover().jump(9)  // Kutoka
      .melee(dash(6, 3, 5, 4))
      .ranged(shot(16, -17))
      .special({.K = 6}, [](Move& m) {
        m.row(8, 4), m.push(5);
      });
  set(85).jump(12)  // Rakboir
      .melee([](Move& m) {
        m.pace(m.before(7) ? 0.4 : 0.7);
        if (m.past(3, 6)) m.forward(6);
        m.hit(3);
      })
      .ranged([](Move& m) { twoShots(m, 9, -26, 27, -28); })
      .special({.speed = 0.4, .K = 11}, [](Move& m) {
        m.burst(13, -4, -26);
        m.voice(Sound03, 2, 3);
      });
  set(86).jump(12)  // Rakboir (Virus)
      .melee(dash(8, 3, 6, 4))
      .ranged([](Move& m) { twoShots(m, 14, -23, 33, -28); })
      .special({.K = 10}, [](Move& m) {
        m.voice(Sound01, 2, 4);
        if (m.in(2, 9)) {
          m.pace(0.45);
          auto& smoke = m.particle(19, -41, {6, 8, -5, -2});
          smoke.grav = false;
        }
        m.row(13, 5, 55, 70), m.push(5);
      });
  // the dark Rakboir (Virus)
  set(86.1).distances(80, 30).mid({.secondMelee = 2, .melee = 1, .ranged = 3, .jump = 2})
      .close({.melee = 2, .barrage = 2, .jump = 1}).jump(12)
      .melee([](Move& m) {
        if (m.past(3, 6)) m.forward(8);
        m.hit(4);
        m.chain(6, Fighter::secondMelee);
      })
      .attack(Fighter::secondMelee, "atk03", dash(3, 1, 4, 2))
      .ranged([](Move& m) {
        if (m.shoot(4, 6)) m.spawn<SpAtkMASK>(13, -39).vspeed = -0.4, m.spawn<SpAtkMASK>(34, -41).vspeed = 0.4;
      })
      .attack(Fighter::barrage, "atk04",
      [](Move& m) {
        m.stream(4, 12, 45, -41, {4, 8, -1, 4});
        if (m.in(4, 12)) m.back(1);
        m.voice("snd_Energy_Stream", 4, 12);
      })
      .special({.speed = 0.4, .K = 9, .aimLower = 25}, [](Move& m) {
        if (m.in(11, 40)) m.pace(0.5);
        for (int volley = 0; volley < 6; volley++) {
          const double now = 11 + 5 * volley;
          if (m.once(now, now + 2))
            for (const auto& [ahead, down, above] : {std::tuple{13, -39, -1}, {34, -41, 1}}) {
              auto& missile = m.spawn<UltatkSpATK>(ahead, down);
              m.aim(missile, above);
              missile.HasAngle = true;
            }
          if (volley < 5) m.rearm(now + 2, now + 3);
        }
        m.voice(Sound01, 43, 44);
      });
  set(87)  // Kivreix
      .melee(dash(7, 3, 6, 4))
      .ranged(with(Strike::ground, [](Move& m) {
        if (m.shoot(4, 6)) m.lob(m.spawn<AtkBomb>(8, -43), 6);
      }))
      .special({.K = 10}, [](Move& m) {
        if (m.once(13, 14)) {
          auto& rocket = m.spawn<UltatkBomb>(21, -58);
          m.lob(rocket, 8);
          rocket.hasDir = rocket.onlyGround = true;
        }
        if (m.shoot(15, 16)) m.particle(13, -51, {0.5, 0.5, -0.5, -0.5}).grav = false;
      });
  set(88)  // Junheka
      .melee([](Move& m) {
        if (m.past(4, 7)) m.back(3);
        m.hit(4);
        m.voice("snd_Servo", 4, 4.5);
      })
      .ranged(shot(45, -30))
      .special({.speed = 0.4, .K = 6}, [](Move& m) {
        m.burst(8, 28, -34);
        if (m.in(8, 17)) m.back(0.2), m.carry<UltatkBurstAtk>();
        m.voice(Sound01, 7, 9);
      });
  set(89).jump(12).hops(4, 2)  // Dylfeath
      .melee(with(Strike::ground, [](Move& m) {
        // It drifts back in the air and lets a bomb fall ahead.
        m.back(2);
        if (m.past(0, 5)) m.rise(3);
        if (!m.shoot(5, 7)) return;
        auto& bomb = m.spawn<AtkBomb>(13, -76);
        m.lob(bomb, -2);
      }))
      .ranged([](Move& m) {
        m.shot(4, 6, 66, -22);
        if (!m.in(7, 9) || randomWhole(0, 5) != 0) return;
        m.me.begin(Fighter::ranged);
        m.me.CanShoot = true;
      })
      .special({.speed = 0.4, .K = 7}, [](Move& m) {
        if (m.after(4) && !m.after(8)) m.back(1), m.rise(4);
        if (m.once(9, 10)) m.spawn<UltatkBurstAtk>(32, -20).image_angle = -30 * m.me.lado;
        if (m.in(9, 19)) {
          m.back(3), m.rise(2);
          m.each<UltatkBurstAtk>([&m](UltatkBurstAtk& ray) {
            ray.x = m.me.x + 32 * m.me.lado;
            ray.vspeed = m.me.vspeed, ray.gravity = m.me.gravity;
          });
        }
        if (m.foe.acao == Fighter::flinch) m.foe.hspeed = 2 * m.me.lado;
        m.voice(Sound01, 9, 11);
        if (m.last()) m.endInJump();
      });
}

}  // namespace

void writeRows29To89() {
  rows29To48();
  rows49To63();
  rows64To78();
  rows80To89();
}
