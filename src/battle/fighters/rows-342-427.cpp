// How species 342 to 427 fight.
#include "battle/fighters/move-set.h"
#include "battle/fighters/rows.h"

// Each row keeps its layout: one attack a line.
// clang-format off
void writeRows342To427() {
  amend(342).also(Fighter::block, pace(0.15))
      .melee(dashes(10, {{2, 4}, {6, 8}}, {2, 6}) + finish(9))
      .ranged(shot(17, -37));
  amend(343).walk(3, "idle").hops(4, 2)
      .melee(barrage(43, -33, 4, 11, 2, 353, {4, 8, 0, 3}))
      .ranged(shot(29, -64))
      .special({.speed = 0.4, .K = 12, .endCry = true, .aimLower = 35}, [](Move& m) { m.burst(14, 18, -35); });
  amend(345).throws(4)
      .melee(dash(6, 3, 6, 4) + chain(6, Fighter::ranged))
      .ranged(shot(70, -35))
      .special({.K = 12, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 12, 0.5);
        m.wideBreath(14, 30, 40, -34, {8, 12, 0, 4}, {10, 14, 2, 6});
      });
  amend(346).close({8, 8, 8, 4}).neverShootsWalking()
      .melee(pace(4, 8, 0.6) + dash(12, 3, 6, 3) + chain(6, Fighter::ranged) + finish(8));
  amend(347)
      .melee(dash(10, 2, 5, 3) + again(5, 7, 1))
      .ranged(aimed(23, -42, 5));
  amend(348).walk(4).hops(4, 2)
      .ranged(pace(0.5) + aimed(40, -33))
      .special({.speed = 0.4, .K = 20, .endCry = true, .aimLower = 35}, [](Move& m) { m.burst(21, 31, -31); });
  amend(349).steeled(1)
      .melee(dashes(10, {{2, 4}, {6, 8}}, {2, 6}) + finish(9))
      .ranged(shots({{52, -59, -1.5}, {73, -57, 1.5}}, 5));
  amend(350)
      .melee(dash(18, 3, 6, 4))
      .ranged(shots({{6, -22, -1.5}, {28, -22, 1.5}}));
  amend(351).jump(12)
      .melee(dash(6, 2, 7, 3))
      .ranged(aimed(4, -24));
  amend(352).walk(3.8).jump(12)
      .melee(rise(1, 3, 7) + dash(15, 3, 7, 3))
      .ranged(aimed(3, -38))
      .special({.speed = 0.4, .K = 10, .endCry = true, .aimLower = 35}, [](Move& m) {
        m.recoil(12, 25, 4);
        m.burst(12, -2, -37);
      });
  amend(353).jump(12).hops(3, 5)
      .melee(dash(12, 2, 5, 3) + chain(4, Fighter::ranged))
      .ranged(shot(28, -42))
      .special({.K = 12, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.5, 12, 0.4);
        m.burst(13, 22, -42);
        m.voice(405, 1, 2);
      });
  amend(354).walk(4).jump(11)
      .melee(pace(0, 8, 0.5, 0.6) + dashes(12, {{3, 5}, {6, 8}}, {3, 6}) + finish(9))
      .ranged(pace(0.5) + aimed(36, -39, 5));
  amend(355).jump(12).burstsHang().endsWith(Fighter::special)
      .melee(dash(15, 2, 5, 3))
      .ranged(aimedBomb(44, -46));
  amend(356)
      .melee(pace(0, 8, 0.5) + dashes(12, {{3, 5}, {6, 8}}, {3, 6}) + finish(9))
      .ranged(back(3, 1, 6) + aimed(18, -43))
      .special({.speed = 0.4, .K = 12, .endCry = true, .aimLower = 30}, [](Move& m) {
        if (m.in(13, 42)) m.pace(0.6), m.approach(16, 25);
        m.recoil(44, 59, 6);
        m.hit(13);
        if (m.shoot(46, 48)) m.spawn<UltatkBurstAtk>(14, -43);
      });
  amend(358).hops(4, 2).walkShot([](Move& m) {
        constexpr double farOff = 120;
        const bool alone = m.distance() > farOff && !m.me.own().exists<Periferical>();
        return alone ? pick({Fighter::ranged, Fighter::melee, Fighter::melee}) : Fighter::ranged;
      })
      .ranged(pace(0.5) + shot(50, -26, 5));
  amend(359).burstsHang().endsWith(Fighter::special)
      .melee(back(4, 4, 7) + aimedBomb(45, -48, 5))
      .ranged(pace(0.55) + shots({{-28, -48, -0.5}, {17, -48, 0.5}}, 7) + sound(354, 7))
      .special({.speed = 0.4, .K = 10, .endCry = true, .aimLower = 30}, [](Move& m) {
        m.burst(11, 39, -48);
        m.voice(405, 1, 2);
      });
  amend(360).jump(12).hops(3, 5).burstsHang()
      .melee(barrage(37, -14, 4, 11, 1, 353, {6, 10, -1, 3}))
      .ranged(aimedBomb(28, -42))
      .special({.K = 12, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.5, 12, 0.4);
        m.burst(13, 22, -42);
        m.voice(405, 1, 2);
      });
  amend(362).distances(90, 50).walk(3, "idle").jump(12).hops(4, 3).throws(4).steeled(2);
  amend(367)
      .melee(dash(7, 3, 7, 4))
      .ranged(shot(23, -15))
      .special({.K = 7}, [](Move& m) {
        if (m.in(9, 18)) m.back(1);
        m.breath(9, 18, 25, -15);
      });
  amend(368).walk(3.5)
      .melee(pace(2, 9, 0.6) + dash(9, 2, 9, 3))
      .ranged(shot(34, -18))
      .special({.K = 12, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.4, 12, 0.6);
        if (m.past(13, 49)) m.approach(15, 6);
        m.hit(15);
        m.voice(Sound01, 4, 6);
      });
  amend(369)
      .melee(dash(8, 1, 6, 1))
      .ranged(shot(33, -33))
      .special({.K = 10, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.4, 9, 0.6);
        if (m.past(10, 53)) m.approach(15, 5);
        m.hit(10);
      });
  amend(370).walk(4.2).cheers(0.4)
      .melee(pace(2, 8, 0.5) + dash(15, 2, 8, 3) + chain(8, Fighter::ranged))
      .ranged(pace(0.55) + back(5, 1, 6) + aimed(32, -55, 5))
      .special({.K = 14, .endCry = true, .aimLower = 50}, [](Move& m) {
        m.pace(0.55, 15, 0.4);
        m.burst(15, 27, -46);
        m.voice(405, 1, 2);
      });
  amend(372).walk(4)
      .melee(barrage(30, -25, 3, 12, 1, 352, {4, 8, -1, 3}));
  amend(373)
      .melee(dash(7, 2, 5, 3))
      .ranged(shot(32, -22));
  amend(374);
  amend(375).neverShootsWalking()
      .melee(dash(7, 2, 5, 3))
      .ranged(barrage(29, -20, 4, 11, 1, 352, {4, 8, -1, 3}))
      .special({.K = 11, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 12, 0.4);
        m.burst(12, 6, -14);
        m.voice(405, 4, 5), m.voice(Sound01, 25, 26);
      });
  amend(376).steeled(1)
      .melee(barrage(39, -20, 5, 13, 1, 352, {4, 8, -1, 3}))
      .ranged(pace(0.6) + shots({{23, -42, -1.5}, {33, -33}, {38, -25, 1.5}}, 6) + sound(359, 6))
      .special({.K = 8, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 9, 0.4);
        m.burst(10, 42, -20);
        m.voice(Sound03, 1, 3);
      });
  amend(377).walk(onField(stony, 5.2, 4.2))
      .ranged(shot(37, -22))
      .special({.K = 15, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 15, 0.4);
        if (m.once(17, 19)) m.spawn<UltatkBurstAtk>(22, -37).loop = 1;
        m.breathe(6, 7), m.breathe(13, 14), m.breathe(19, 20);
        m.voice(Sound02, 3, 5), m.voice(Sound02, 10, 12), m.voice(Sound01, 17, 19);
        m.voice(Sound01, 20, 21);
      });
  amend(378).mid({7, 7, 8, 8, 8, 4, 4}).close({7, 7, 7, 3, 3, 4}).walk(3.5).jump(12)
      .melee(aimed(25, -31) + again(5, 7))
      .ranged(back(4, 1, 7) + shot(53, -37, 5))
      .special({.K = 16, .endCry = true, .aimLower = 50}, [](Move& m) {
        m.pace(0.55, 17, 0.4);
        m.burst(17, 26, -32);
        m.voice(405, 3, 5);
      });
  amend(379).mid({7, 7, 8, 8, 8, 4, 4}).close({7, 7, 7, 3, 3, 4})
      .ranged(shots({{31, -32, 1.5}, {42, -37, -1.5}}))
      .special({.K = 10, .endCry = true, .aimLower = 30}, [](Move& m) {
        m.pace(0.55, 10, 0.4);
        m.burst(11, 42, -50);
        m.voice(405, 3, 5);
      });
  amend(380).walk(4.2)
      .melee(pace(3, 7, 0.6) + dash(15, 3, 7, 3) + chain(8, Fighter::ranged))
      .ranged(shots({{57, -37}, {52, -37, -1.5}, {52, -37, 1.5}}));
  amend(381).walk(4)
      .melee(dash(12, 2, 5, 3) + chain(5, Fighter::ranged))
      .ranged(back(4, 1, 4) + aimed(42, -51))
      .special({.K = 8, .endCry = true, .aimLower = 30}, [](Move& m) {
        m.pace(0.3, 8, 0.4);
        if (m.in(9, 37)) m.pace(0.6), m.approach(12);
        m.recoil(38, 54, 6);
        m.hit(9);
        if (m.shoot(40, 42)) m.spawn<UltatkBurstAtk>(32, -50);
      });
  amend(385)
      .melee(dash(8, 2, 8, 3))
      .ranged(shot(22, -14))
      .special({.speed = 0.4, .K = 7, .endCry = true}, [](Move& m) {
        if (m.in(9, 20)) m.approach(8);
        if (m.in(9, 9.5)) m.up(15);
        if (m.in(15.5, 22)) m.down(20);
        m.land(12, 20);
        m.burst(20, 1, 0);
      });
  amend(399)
      .special({.speed = 0.4, .K = 7, .endCry = true, .aimLower = 25}, [](Move& m) {
        if (m.past(8, 40)) m.pace(0.6), m.approach(15, 8);
        m.hit(8);
        m.voice(Sound01, 1, 2);
      });
  amend(403).walk(4).jump(11)
      .melee(dash(13, 2, 5, 3));
  amend(406).walk(4)
      .ranged(back(3, 1, 4) + aimed(45, -57))
      .special({.K = 6, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 6, 0.4);
        if (m.in(8, 37)) m.pace(0.6), m.approach(12);
        m.recoil(36, 50, 6);
        m.hit(8);
        if (m.shoot(36, 38)) m.spawn<UltatkBurstAtk>(45, -58);
      });
  amend(412).walk(2.5).jump(8).steeled(1)
      .ranged(lob(6, -45, {.reach = 30, .shortest = 2, .longest = 10}, 5));
  amend(413).close({8, 8, 4, 4}).jump(12).hops(4, 2).quietRecover().burstsHang()
      .melee(aimedBomb(34, -31));
  amend(415).jump(11).quietRecover()
      .melee(dash(6, 2, 5, 3))
      .ranged(shot(16, -14));
  amend(416).shooter().jump(11).quietRecover()
      .melee(shot(26, -12))
      .ranged(shot(32, -14, 5));
  amend(417)
      .melee(dash(9, 2, 6, 3))
      .ranged(back(2, 4, 7) + shot(45, -30))
      .special({.speed = 0.4, .K = 8, .aimLower = 25}, [](Move& m) {
        if (m.in(10, 62)) m.pace(0.6), m.approach(15, 10);
        m.hit(10);
        m.voice(Sound01, 1, 2);
      });
  amend(418)
      .melee(dash(12, 2, 6, 3))
      .ranged(barrage(45, -30, 4, 9, 1, 428, {4, 8, -1, 3}))
      .special({.speed = 0.4, .K = 8, .aimLower = 25}, [](Move& m) {
        if (m.in(10, 62)) m.pace(0.6), m.approach(15, 10);
        m.hit(10);
        m.voice(Sound01, 1, 2);
      });
  amend(419)
      .ranged(shot(45, -32));
  amend(420)
      .ranged(shot(45, -32));
  amend(421).walk(2.8).jump(8)
      .ranged(aimed(44, -68));
  amend(422).distances(70, 30).mid({7, 7, 8, 8, 8, 4, 4}).close({7, 7, 4, 4}).walk(2.8).jump(8);
  amend(423).walk(4).neverShootsWalking()
      .melee(dash(8, 3, 6, 3))
      .ranged(barrage(21, -28, 5, 10, 1, 403, {4, 8, -1, 3}));
  amend(424).walk(onField(aquatic, 6, 4)).jump(onField(aquatic, 12, 10))
      .ranged(shot(34, -24));
  amend(425)
      .ranged(hangingSurge(18, -44, 5) + sound(176, 5));
  amend(426).brawler().walk(4.5).jump(11)
      .melee(up(5.5, 4, 5) + dash(14, 3, 7, 4) + chain(5, Fighter::ranged))
      .ranged(shot(53, -29, 5));
  amend(427)
      .melee(dash(12, 2, 5, 3))
      .ranged(barrage(32, -27, 4, 10, 1, 352, {4, 8, -3, 3}))
      .special({.speed = 0.6, .K = 11, .aimLower = 25}, [](Move& m) {
        if (m.in(13, 45)) m.pace(1);
        if (m.in(13, 46)) m.forward(4);
        m.hit(13);
      });
}
