// How species 567 to 645 fight.
#include "battle/fighters/move-set.h"
#include "battle/fighters/rows.h"
#include "core/sound.h"

// Each row keeps its layout: one attack a line.
// clang-format off
void writeRows567To645() {
  amend(567).jump(11)
      .melee(dash(6, 2, 5, 3))
      .ranged(shot(10, -21, 5));
  amend(568).quietRecover()
      .melee(pace(0.6) + dash(10, 4, 7, 5))
      .ranged(shot(17, -15));
  amend(569).quietRecover()
      .melee(dash(5, 3, 6, 4))
      .ranged(shot(17, -15));
  amend(570).quietRecover()
      .melee(back(7, 7, 12) + dash(4, 1, 4, 3))
      .ranged(shot(13, -23))
      .special({.K = 6}, [](Move& m) {
        if (m.past(16, 21)) m.back(7);
        m.row(8, 4);
        m.push(5);
      });
  amend(571).walk(3.4).hops(4, 2)
      .melee(dash(6, 3, 6, 4))
      .ranged(shots({{-10, -14, -0.5}, {6, -14, 0.5}}));
  amend(572).close({7, 7, 7, 8, 4})
      .melee(pace(0, 7, 0.4, 0.55) + dash(6, 3, 7, 4));
  amend(573).brawler()
      .melee(dash(8, 2, 5, 3));
  amend(575).walk(3.7).also(Fighter::idle, pace(0.4)).also(Fighter::jump, pace(0.4)).also(Fighter::block, pace(0.4))
      .melee(dash(7.5, 2, 6, 2));
  amend(576).walk(4).jump(12)
      .ranged(shot(22, -12, 5));
  amend(577).walk(3.5)
      .melee(pace(0.5) + dash(13, 3, 7, 4))
      .ranged(shot(18, -24));
  amend(578).walk([](Move& m) { return within(m.health() * 8, 4, 8); })
      .ranged(shot(30, -25, 5));
  amend(579)
      .melee(dash(7, 3, 7, 3));
  amend(580).brawler().walk(4)
      .melee(dash(7, 3, 7, 3));
  amend(581)
      .melee(pace(0, 7, 0.4, 0.5) + strike(2) + forward(8, 2, 6))
      .ranged(shots({{-8, -15}, {24, -18}}, 5));
  amend(585)
      .melee(dash(7, 3, 7, 3));
  amend(586).walk(4).jump(12)
      .melee(dash(10, 3, 6, 3))
      .ranged(shot(32, -23))
      .special({.K = 9}, [](Move& m) {
        m.pace(0.3, 11, 0.7);
        m.dashes({11, 23, 35}, 2, 48), m.dashes({17, 29}, 2, -50);
        m.hit(11);
        m.voice(Sound03, 1, 3);
      });
  amend(588)
      .melee(dash(7, 3, 6, 4))
      .special({.speed = 0.4, .K = 8, .aimLower = 25}, [](Move& m) {
        if (m.in(10, 41)) m.approach(15, 10);
        m.hit(10);
        m.voice(Sound01, 1, 2);
      });
  amend(589).neverShootsWalking().shadow(30).cheers(0.3)
      .melee(dash(12, 2, 5, 3))
      .ranged(barrage(10, -8, 4, 10, 0.3, 352, {4, 8, -1, 3}));
  amend(590).walk(5, "walk_B")
      .also(Fighter::idle, [](Move& m) { m.pose("idle_B"); }).also(Fighter::recover, [](Move& m) { m.pose("idle_B"); })
      .melee(dash(12, 2, 5, 3));
  amend(591).distances(70, 35).close({7, 7, 7, 8, 4})
      .melee(dash(12, 2, 5, 3) + chain(4, Fighter::ranged));
  amend(592)
      .melee(barrage(14, -12, 4, 8, 1, 352, {3, 6, -1, 3}))
      .ranged(shot(15, -11))
      .special({.K = 7}, breathInTheAir(9, 18, 10, -15));
  amend(593).walk(3.6)
      .melee(dash(6, 1, 7, 2))
      .ranged(shot(22, -7));
  amend(594)
      .melee(dash(6, 3, 6, 3))
      .ranged(lob(1, -20, {.upwards = 12, .reach = 35, .midAir = true}));
  amend(595)
      .melee(dash(6, 2, 5, 3))
      .ranged(shot(21, -10))
      .special({.K = 8, .aimLower = 25}, [](Move& m) {
        m.pace(0.4, 8, 0.6);
        if (m.past(9, 31)) m.approach(15);
        m.hit(10);
      });
  amend(596).walk(3.5)
      .melee(up(4.5, 4, 5) + strike(3) + forward(5, 4, 8))
      .ranged(shot(14, -14))
      .special({.K = 7, .aimLower = 10}, breathInTheAir(8, 18, 12, -17));
  amend(597).brawler().walk(4.5).hops(4, 4);
  amend(598).walk(2.4)
      .melee(dash(6, 3, 6, 4))
      .ranged(shot(12, -20));
  amend(599)
      .ranged(shot(8, -15));
  amend(600).jump(11).endsWith(Fighter::special)
      .melee(dash(8, 2, 5, 3))
      .ranged(shot(4, -31))
      .special({.speed = 0.4, .K = 10, .endCry = true}, [](Move& m) {
        if (m.in(11, 20)) m.back(0.6);
        m.burst(11, 10, -31);
        if (m.reaches(1)) PlaySoundFX(412);
      });
  amend(601).walk(3.5).jump(12).also(Fighter::jump, [](Move& m) { m.pose("walk"); })
      .ranged(shot(29, -30))
      .special({.speed = 0.5, .K = 9, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.wideBreath(11, 27, 29, -30, {8, 12, -3, 1}, {8, 12, -1, 3});
        if (m.reaches(1)) PlaySoundFX(412);
      });
  amend(607)
      .melee(dash(8, 2, 5, 3))
      .ranged(shot(30, -35, 5))
      .special({.speed = 0.6, .K = 10, .endCry = true}, [](Move& m) {
        if (m.in(10, 22)) m.pace(0.4);
        m.burst(12, 38, -35);
        m.voice(Sound01, 11, 13);
      });
  amend(618).jump(12)
      .melee(hangingSurge(5, -94, 3))
      .ranged(shot(36, -35, 5));
  amend(621).walk(3, "idle").neverShootsWalking().steeled(onField(aquatic, 1, 0))
      .special({.K = 9, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 5, 0.4);
        m.burst(10, 28, -45);
        m.voice(Sound01, 1, 2);
      });
  amend(622).neverShootsWalking()
      .melee(dash(9, 2, 5, 3) + chain(5, Fighter::ranged))
      .ranged(surge(40));
  amend(623).walk(4).jump(12, 8).throws(4)
      .ranged(pace(0, 6, 0.6) + shot(31, -35, 6))
      .special({.speed = 0.4, .K = 17, .endCry = true, .aimLower = 25}, [](Move& m) {
        if (m.past(1, 19)) m.pace(0.75);
        m.burst(19, 30, -43);
        m.voice(405, 1, 2);
      });
  amend(624)
      .melee(dashes(6, {{2, 5}, {6, 9}}, {3, 7}))
      .ranged(shot(21, -10));
  amend(625).walk(4).jump(12)
      .ranged(shot(32, -23))
      .special({.K = 9}, [](Move& m) {
        m.pace(0.3, 11, 0.7);
        m.dashes({11, 21, 31, 41}, 2, 48), m.dashes({16, 26, 36}, 2, -50);
        m.hit(11);
        m.voice(Sound03, 1, 3);
      });
  amend(626)
      .melee(surge(41))
      .ranged(shot(30, -15))
      .special({.K = 6}, [](Move& m) {
        if (m.in(8, 20)) m.back(0.2);
        m.breath(8, 20, 18, -9, {6, 8, -1, 3});
      });
  amend(627).endsWith(Fighter::special)
      .ranged(shot(43, -29))
      .special({.speed = 0.4, .K = 7, .endCry = true, .aimLower = 25}, [](Move& m) {
        if (m.in(9, 18)) m.back(0.3);
        m.burst(9, 40, -29);
        if (m.reaches(2)) PlaySoundFX(413);
      });
  amend(628).walkShot(Fighter::melee).endsWith(Fighter::special)
      .melee(dash(12, 3, 6, 4) + chain(6, Fighter::ranged))
      .ranged(barrage(4, -26, 4, 10, 0.3, 382, {4, 8, -1, 3}))
      .special({.speed = 0.4, .K = 13, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.burst(15, 51, -47);
        m.voice(108, 14, 15);
      });
  amend(629).distances(75, 50).mid({7, 7, 8, 8, 8, 4, 4}).close({7, 4, 4, 4}).walk(onField(swampy, 3, 1.5)).jump(8)
      .steeled(2).band(20, {7, 7, 7, 8, 4, 4});
  amend(632).walk(2.6)
      .melee(dash(7, 2, 6, 2))
      .ranged(shot(22, -9, 5));
  amend(633).burstsHang().endsWith(Fighter::special)
      .ranged(back(3, 1, 4) + aimed(46, -49))
      .special({.speed = 0.4, .K = 14, .endCry = true, .aimLower = 30}, [](Move& m) {
        m.burst(15, 39, -48);
        m.voice(405, 5, 7);
      });
  amend(634).jump(12)
      .ranged(shot(19, 0, 5))
      .special({.speed = 0.4, .K = 9, .aimLower = 15}, [](Move& m) {
        if (m.in(13, 45)) m.pace(0.6);
        if (m.in(10, 18)) m.approach(6, 10);
        if (m.in(18, 49)) m.up(3);
        m.land(52, 60);
        m.hit(11);
        m.takeUp();
      });
  amend(635).walk([](Move& m) {
        if (global.Terrain == cold) m.pose("run");
        return m.onField(cold, 5, 3);
      })
      .ranged(aimed(18, -16, 5))
      .special({.speed = 0.4, .K = 17, .aimLower = 25}, [](Move& m) {
        if (m.past(19, 47)) m.pace(0.55), m.approach(15, 10);
        m.hit(19);
      });
  amend(636).walk(4).jump(12)
      .special({.speed = 0.4, .K = 7, .aimLower = 15}, [](Move& m) {
        if (m.in(9, 45)) m.pace(0.6);
        if (m.in(8, 45)) m.approach(6, 2);
        if (m.in(8, 53)) m.up(2);
        m.land(55, 62);
        m.hit(8);
        m.takeUp();
      });
  amend(637)
      .melee(dash(8, 2, 5, 3))
      .ranged(shot(30, -10, 5))
      .special({.K = 8, .aimLower = 25}, [](Move& m) {
        m.pace(0.4, 9, 0.6);
        if (m.past(9, 58)) m.approach(12, 8);
        m.hit(9);
        m.voice(Sound01, 2, 3);
      });
  amend(638)
      .melee(dash(9, 3, 9, 3))
      .ranged(surge(35));
  amend(639).brawler().walk(4)
      .melee(dash(7, 2, 5, 3))
      .ranged(surge(-1));
  amend(640).close({7, 7, 8, 4}).walk(3.7).neverShootsWalking()
      .also(Fighter::idle, pace(0.4)).also(Fighter::jump, pace(0.4)).also(Fighter::block, pace(0.4));
  amend(641).walk(4.5).shadow(13)
      .melee(up(3, 3, 4) + dash(15, 3, 6, 3))
      .ranged(shot(24, -16));
  amend(643).walk(4)
      .special({.speed = 0.4, .K = 9, .aimLower = 25}, [](Move& m) {
        if (m.in(11, 47)) m.pace(0.7), m.approach(8);
        m.hit(11);
        m.voice(Sound01, 49, 51);
      });
  amend(644).distances(65, 35).walk(stomp(4, heaviest)).neverShootsWalking().throws(2).steeled(1)
      .endsWith(Fighter::special).cheers(0.24);
  amend(645).walk(3.4)
      .melee(dash(6, 3, 6, 3))
      .ranged(lob(3, -35, {.upwards = 12, .reach = 35, .midAir = true}))
      .special({.speed = 0.4, .K = 7, .endCry = true}, [](Move& m) {
        m.burst(8, 17, -29);
        if (m.reaches(2)) PlaySoundFX(411);
      });
}
