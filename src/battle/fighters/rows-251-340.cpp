// How species 251 to 340 fight.
#include "battle/fighters/move-set.h"
#include "battle/fighters/rows.h"
#include "core/sound.h"

// Each row keeps its layout: one attack a line.
// clang-format off
void writeRows251To340() {
  amend(251).walk(3.6)
      .melee(pace(0.5) + dash(9, 3, 10, {4, 8}))
      .special({.speed = 0.4, .K = 10, .aimLower = 25}, [](Move& m) {
        if (m.in(12, 59)) m.pace(0.7), m.approach(8);
        m.hit(13);
        m.voice(Sound01, 1, 3);
      });
  amend(252).jump(11)
      .melee(dash(7, 1, 4, 2))
      .ranged(shot(20, -24) + sound(390, 4))
      .special({.speed = 0.4, .K = 7, .endCry = true}, [](Move& m) {
        m.burst(9, 20, -24);
        if (m.reaches(9)) PlaySoundFX(431);
      });
  amend(253)
      .melee(pace(0, 3, 0.6) + dash(8, 3, 6, 4) + finish(7))
      .ranged(shot(23, -36))
      .special({.K = 8, .aimLower = 25}, [](Move& m) {
        if (m.in(10, 23)) m.back(0.2);
        m.breath(10, 23, 23, -36, {6, 8, -1, 4});
      });
  amend(254).walk(3.4, "idle").jump(12).cheers(0.3)
      .melee(up(3, 3, 6) + dash(10, 3, 6, 4))
      .ranged(aimed(16, -7));
  amend(255).quietRecover()
      .melee(dash(8, 2, 5, 3))
      .ranged(shot(26, -23))
      .special({.speed = 0.4, .K = 8, .endCry = true}, [](Move& m) {
        m.recoil(10, 23, 0.4);
        m.burst(10, 2, -29);
        m.voice(Sound01, 9, 11);
      });
  amend(257).jump(12)
      .melee(rise(0, 2, 7) + dash(12, 2, 7, 3))
      .ranged(shot(17, -26, 5));
  amend(258)
      .melee(dash(8, 3, 6, 4))
      .ranged(shot(30, -15))
      .special({.K = 6}, [](Move& m) {
        if (m.in(8, 20)) m.back(0.2);
        m.breath(8, 20, 18, -9, {6, 8, -1, 3});
      });
  amend(259)
      .melee(dash(10, 2, 5, 3))
      .special({.speed = 0.4, .K = 9, .aimLower = 25}, [](Move& m) {
        if (m.in(11, 43)) m.pace(0.5), m.approach(8);
        m.hit(11);
        m.voice(Sound01, 2, 4);
      });
  amend(260);
  amend(261)
      .melee(dash(10, 3, 6, 4))
      .ranged(shot(26, -17));
  amend(262).walk(4)
      .special({.speed = 0.4, .K = 9, .aimLower = 25}, [](Move& m) {
        if (m.in(11, 47)) m.pace(0.7), m.approach(8);
        m.hit(11);
        m.voice(Sound01, 49, 51);
      });
  amend(264).baby().quietRecover()
      .both(dash(6, 3, 6, 4))
      .special({.K = 7}, breathInTheAir(9, 17, 11, -15));
  amend(265)
      .melee(dash(7, 2, 5, 3))
      .ranged(shot(6, -18))
      .special({.K = 24, .aimLower = 10}, [](Move& m) {
        if (m.past(2, 24)) m.pace(0.5);
        if (m.in(26, 34)) m.up(1.5);
        m.breath(26, 34, 11, -24);
      });
  amend(267).baby().walk(3, "idle").quietRecover()
      .both(stream(10, -8, 4, 7, {3, 5, -1, 3}))
      .special({.K = 7}, breathInTheAir(9, 17, 10, -8));
  amend(269).baby().neverShootsWalking().quietRecover().shadow(12)
      .both(forward(6, 2, 4) + hangingSurge(3, -22))
      .special({.K = 8}, breathInTheAir(10, 19, 8, -6));
  amend(273).baby().walk(3, "idle").quietRecover()
      .both(stream(10, -8, 4, 7, {3, 5, -1, 3}))
      .special({.K = 7}, breathInTheAir(9, 17, 10, -8));
  amend(275).baby().neverShootsWalking().quietRecover()
      .both(dash(6, 2, 5, 3))
      .special({.K = 6}, breathInTheAir(8, 16, 13, -5));
  amend(277).baby().neverShootsWalking().quietRecover()
      .both(dash(6, 3, 6, 4))
      .special({.K = 6}, [](Move& m) {
        if (m.in(7, 15)) m.back(0.3);
        m.breath(7, 15, 16, -4);
      });
  amend(280).baby().quietRecover()
      .both(lob(11, -16, {.upwards = 4, .reach = 30, .shortest = 2, .longest = 10, .midAir = true}, 5))
      .special({.K = 9}, [](Move& m) {
        if (m.in(11, 20)) m.back(0.3);
        m.breath(11, 20, 8, -13);
      });
  amend(284).baby().jump(11).quietRecover()
      .both(spit(4, -4, -2))
      .special({.K = 7}, [](Move& m) {
        if (m.in(9, 17)) m.back(1.5);
        m.breath(9, 17, 10, -4, {6, 8, -3, -1});
      });
  amend(288).baby().quietRecover()
      .both(spit(11, -5));
  amend(290).baby().quietRecover()
      .both(dash(6, 2, 5, 3))
      .special({.K = 8}, breathInTheAir(10, 17, 6, -7));
  amend(294).walk(2.5)
      .special({.K = 10, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 6, 0.4);
        m.burst(11, 14, -50);
        m.voice(380, 2, 3);
      });
  amend(296).walk(4).cheers(0.3)
      .melee(pace(0, 3, 0.55) + dash(10, 3, 6, 3) + chain(5, Fighter::ranged))
      .ranged(shot(-5, -35));
  amend(299).walk(4)
      .melee(dash(12, 2, 5, 3) + chain(5, Fighter::ranged))
      .ranged(back(3, 1, 4) + aimed(45, -57))
      .special({.K = 6, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 6, 0.4);
        if (m.in(8, 37)) m.pace(0.6), m.approach(12);
        m.recoil(36, 50, 6);
        m.hit(8);
        if (m.shoot(36, 38)) m.spawn<UltatkBurstAtk>(45, -58);
      });
  amend(300).walk(4)
      .melee(dash(12, 2, 5, 3) + chain(5, Fighter::ranged))
      .ranged(back(3, 1, 4) + aimed(45, -57))
      .special({.K = 6, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 6, 0.4);
        if (m.in(8, 37)) m.pace(0.6), m.approach(12);
        m.recoil(36, 50, 6);
        m.hit(8);
        if (m.shoot(36, 38)) m.spawn<UltatkBurstAtk>(45, -58);
      });
  amend(302).jump(12);
  amend(330).walk(4).cheers(0.3)
      .melee(pace(2, 7, 0.6) + dash(16, 2, 8, 3))
      .special({.speed = 0.4, .K = 12, .aimLower = 40}, [](Move& m) {
        if (m.before(12)) m.pose("atkSP_start");
        if (m.past(12, 67)) m.pace(0.9);
        if (m.in(14, 69)) m.riseTo(210, 5);
        m.hit(20);
      });
  amend(331).mid({7, 7, 7, 8, 8, 4, 4}).close({7, 8, 8, 4}).walk(atNight(6, 4))
      .special({.speed = 0.4, .K = 9, .aimLower = 25}, [](Move& m) {
        if (m.before(10)) m.pose("atkSP_start");
        if (m.in(11, 70)) m.pace(0.7);
        m.hit(10);
        m.voice(Sound01, 10, 11);
      });
  amend(333)
      .ranged(back(3, 1, 4) + aimed(17, -48))
      .special({.speed = 0.4, .K = 12, .endCry = true, .aimLower = 30}, [](Move& m) {
        m.recoil(14, 27, 6);
        m.burst(14, 37, -50);
      });
  amend(334).walk(4).jump(12)
      .melee(dash(15, 2, 8, 3) + chain(8, Fighter::ranged))
      .ranged(shot(25, -34))
      .special({.speed = 0.4, .K = 9, .endCry = true, .aimLower = 30}, [](Move& m) {
        m.recoil(11, 24, 6);
        m.burst(11, -10, -59);
      });
  amend(335).steeled(1);
  amend(338)
      .melee(pace(0.55) + dash(10, 1, 5, 2) + chain(5, Fighter::ranged, Move::asItStands) + finish(6.5))
      .ranged(shot(6, -31))
      .special({.K = 5, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 7, 0.4);
        if (m.in(1, 5)) m.back(12);
        if (m.in(1, 1.8)) m.up(7);
        m.burst(7, 23, -30);
      });
  amend(340).walk(stomp(3, heavy)).neverShootsWalking().jump(8)
      .melee(pace(0.5) + dash(8, 2, 8, {3, 6}));
}
