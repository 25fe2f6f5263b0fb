// How species 428 to 548 fight.
#include "battle/fighters/move-set.h"
#include "battle/fighters/rows.h"
#include "battle/fighters/tricks.h"
#include "core/sound.h"

// Each row keeps its layout: one attack a line.
// clang-format off
void writeRows428To548() {
  amend(428).brawler()
      .melee(pace(1, 12, 0.6) + dash(9, 1, 12, 2))
      .ranged(pace(2, 8, 0.6) + dash(7, 2, 8, 2) + surge(56, 0, 7))
      .special({.speed = 0.4, .K = 6, .endCry = true}, [](Move& m) {
        m.voice(Sound01, 1, 3);
        m.hit(7);
        if (m.in(8, 12)) m.forward(8);
        if (m.shoot(13, 14)) m.spawn<UltatkBurstAtk>(57);
        m.before(13) ? m.drag() : m.push(6);
      });
  amend(429)
      .burrows(29)
      .melee(dash(12, 1, 4, 2))
      .ranged(barrage(26, -18, 4, 9, 1, 392, {4, 8, -3, 3}))
      .special({.speed = 0.4, .K = 6, .aimLower = 25}, huntBelow({.rounds = 5, .again = 2, .dives = 9, .bursts = 18, .cries = true}));
  amend(430).walk(onField(natural, 6.5, 4.5)).jump(onField(natural, 14, 12)).endsWith(Fighter::special).cheers(0.35)
      .melee(roll(onField(natural, 10, 7)))
      .ranged(shot(18, -6))
      .special({.speed = 0.4, .K = 6, .endCry = true, .aimLower = 25}, [](Move& m) {
        if (m.reaches(1)) PlaySoundFX(411);
        m.burst(7, 14, -9);
        if (m.in(7, 16)) m.forward(m.onField(natural, 5, 3)), m.carry<UltatkBurstAtk>();
        m.drag();
      });
  amend(431).walk(4.5).jump(12).hops(onField(arid, 5, 2), onField(arid, 3, 4)).endsWith(Fighter::special)
      .cheers(0.35)
      .burrows(1)
      .melee(dash(9, 2, 5, 3))
      .ranged(shot(8, -17, 5))
      .special({.speed = 0.4, .K = 8, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.burst(10, 11, 0);
        if (m.reaches(1)) PlaySoundFX(425);
      });
  amend(432).walk(6.5).jump(13).endsWith(Fighter::special).cheers(0.35)
      .melee(roll(10))
      .ranged(shot(15, -16))
      .special({.speed = 0.4, .K = 6, .endCry = true, .aimLower = 25}, [](Move& m) {
        if (m.reaches(1)) PlaySoundFX(411);
        m.burst(7, 14, -9);
        if (m.in(7, 16)) m.forward(5), m.carry<UltatkBurstAtk>();
        m.drag();
      });
  amend(433).walk(3.7, "idle").jump(12).cheers(0.3)
      .ranged(aimed(16, -7));
  amend(434).walk(4)
      .ranged(pace(0.5) + back(4, 3, 6) + shot(73, -38, 5))
      .special({.K = 7, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 8, 0.4);
        if (m.past(7, 10)) m.back(6);
        m.burst(9, 43, -54);
        m.voice(405, 1, 2);
      });
  amend(435).shooter().walk(2.8).jump(8.5).quietRecover().endsWith(Fighter::special)
      .melee(dash(6, 2, 6, 3))
      .ranged(shot(35, -35, 5))
      .special({.speed = 0.4, .K = 7, .endCry = true}, [](Move& m) {
        if (m.in(9, 19)) m.back(0.6), m.carry<UltatkBurstAtk>();
        m.burst(9, 17, -21);
        if (m.reaches(19)) PlaySoundFX(396);
      });
  amend(436).mid({7, 7, 8, 8, 8, 4, 4}).close({7, 7, 7, 3, 3, 4}).walk(2.8).jump(8.5).quietRecover()
      .endsWith(Fighter::special)
      .ranged(dash(6, 2, 6, 3))
      .special({.speed = 0.4, .K = 7, .endCry = true}, [](Move& m) {
        if (m.in(9, 19)) m.back(0.6), m.carry<UltatkBurstAtk>();
        m.burst(9, 17, -21);
        if (m.reaches(19)) PlaySoundFX(396);
      });
  amend(437).shooter().walk(2.8).jump(8.5).quietRecover()
      .ranged(shot(9, -21))
      .special({.K = 7, .endCry = true}, [](Move& m) {
        m.pace(0.3, 17, 0.6);
        m.row(9, 4);
        m.push(5);
        m.voice(396, 17, 18);
      });
  amend(438).brawler().jump(12)
      .melee(pace(0.5) + dash(8, 3, 6, 4) + chain(6, Fighter::ranged))
      .special({.K = 7}, [](Move& m) {
        m.pace(0.3, 9, 0.8);
        m.dashes({9, 21, 33}, 4, 30), m.dashes({15, 27}, 4, -30);
        if (m.past(1, 6)) m.back(3);
        if (m.in(1, 1.2)) m.kick(7);
        m.hit(9);
      });
  amend(440).walk(2.7)
      .melee(dash(6, 2, 6, 3))
      .ranged(shot(20, -11, 7));
  amend(441).walk(2.7).hops(4, 2).endsWith(Fighter::melee).cheers(0.2)
      .melee(hangingSurge(9, -12))
      .ranged(shot(10, -15, 5));
  amend(442).brawler().walk(2.7).hops(4, 2).endsWith(Fighter::ranged)
      .melee(dash(6, 2, 6, 3))
      .ranged(hangingSurge(9, -12, 5));
  amend(443).walk(2.7)
      .melee(barrage(9, -14, 5, 11, 1, 356, {4, 8, -3, 3}));
  amend(444).mid({7, 7, 7, 8, 8, 4, 4}).close({7, 8, 8, 4}).walk(2.7)
      .melee(dash(6, 2, 6, 3));
  amend(445).shooter().walk(2.7)
      .ranged(shot(20, -11, 7));
  amend(455).baby().quietRecover()
      .both(dash(8, 2, 5, 3))
      .special({.K = 6, .aimLower = 25}, [](Move& m) { m.breath(8, 16, 21, -11); });
  amend(460).walk(3.2).jump(11)
      .melee(pace(2, 8, 0.5) + dash(6, 2, 8, 3))
      .ranged(shot(15, -11) + sound(383, 4));
  amend(461).walk(4).jump(12).endsWith(Fighter::special)
      .melee(pace(3, 10, 0.6) + dash(8, 3, 10, 3))
      .ranged(back(4, 4, 7) + shot(36, -26))
      .special({.speed = 0.5, .K = 11, .endCry = true, .aimLower = 25}, [](Move& m) {
        if (m.in(12, 23)) m.back(0.6), m.carry<UltatkBurstAtk>();
        m.burst(12, 36, -26);
        if (m.reaches(1)) PlaySoundFX(411);
      });
  amend(462).jump(12).hops(4, 2).endsWith(Fighter::special)
      .ranged(back(4, 1, 5) + aimed(41, -19, 5))
      .special({.speed = 0.4, .K = 12, .endCry = true, .aimLower = 25}, [](Move& m) {
        if (m.in(12, 22)) m.back(0.6), m.carry<UltatkBurstAtk>();
        m.burst(13, 41, -16);
        if (m.reaches(1)) PlaySoundFX(411);
      });
  amend(463).walk([](Move& m) { return m.health() < 0.5 ? 6. : 5.; }).jump(12).shadow(30)
      .special({.speed = 0.4, .K = 10, .endCry = true, .aimLower = 25}, [](Move& m) {
        if (m.past(11, 43)) m.pace(0.7), m.approach(20, 35);
        m.hit(12);
        m.voice(Sound01, 2, 3);
      });
  amend(466).mid({7, 7, 7, 7, 8, 8, 4, 4}).close({7, 7, 4, 4, 4}).hops(4, 2)
      .melee(dash(8, 3, 6, 4))
      .ranged(shot(33, -21))
      .special({.speed = 0.4, .K = 9, .endCry = true, .aimLower = 20}, [](Move& m) {
        m.burst(10, 21, -22);
        m.voice(428, 4, 6);
      });
  amend(467).distances(80, 40).hops(4, 2).shadow(30)
      .melee(dash(3, 2, 5, 3))
      .ranged(aimed(67, -43, 5) + again(7, 9));
  amend(473)
      .melee(pace(0, 6, 0.6) + dash(6, 4, 7, 5))
      .ranged(shot(17, -14));
  amend(475).walk(4)
      .melee(dash(9, 2, 5, 3))
      .special({.speed = 0.4, .K = 6, .aimLower = 25}, [](Move& m) {
        if (m.past(8, 46)) m.pace(0.6), m.approach(15, 12);
        m.hit(7);
      });
  amend(478).walk([](Move& m) { return within(m.health() * 7, 3, 7); })
      .ranged(shot(10, -10, 5));
  amend(487).mid({7, 7, 7, 7, 8, 8, 4, 4}).close({7, 7, 4, 4, 4}).hops(4, 2)
      .melee(pace(0.5) + dash(9, 3, 6, 4))
      .ranged(shot(33, -21) + again(7, 9))
      .special({.speed = 0.4, .K = 9, .endCry = true, .aimLower = 20}, [](Move& m) {
        m.burst(10, 21, -22);
        m.voice(428, 4, 6);
      });
  amend(488).walk(4.2).cheers(0.4)
      .melee(pace(2, 8, 0.5) + dash(20, 2, 8, 3) + chain(8, Fighter::ranged))
      .ranged(pace(0.55) + back(5, 1, 6) + aimed(32, -55, 5))
      .special({.K = 14, .endCry = true, .aimLower = 50}, [](Move& m) {
        m.pace(0.55, 15, 0.4);
        m.burst(15, 27, -46);
        m.voice(405, 1, 2);
      });
  amend(496).cheers(0.3);
  amend(497).mid({7, 7, 7, 7, 8, 8, 4, 4}).close({7, 8, 8, 4}).neverShootsWalking().cheers(0.35)
      .melee(dash(8, 2, 5, 3))
      .ranged(surge(12))
      .special({.speed = 0.5, .K = 7, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.wideBreath(9, 25, 54, -48, {8, 12, -3, 1}, {8, 12, -1, 3});
      });
  amend(509).shooter().burstsHang()
      .melee(aimedBomb(10, -27))
      .ranged(shot(42, -22, 5));
  amend(514).cheers(0.4)
      .melee(dashes(7, {{2, 5}, {6, 9}}, {3, 7}))
      .ranged(shot(30, -18, 5))
      .special({.speed = 0.4, .K = 8, .aimLower = 25}, [](Move& m) {
        if (m.past(9, 42)) m.pace(0.6), m.approach(15, 12);
        if (m.in(40, 41)) m.up(5);
        m.hit(9);
        m.voice(Sound01, 1, 2);
      });
  amend(515).cheers(0.4)
      .melee(dashes(7, {{2, 5}, {6, 9}}, {3, 7}))
      .ranged(shot(30, -18, 5))
      .special({.speed = 0.4, .K = 8, .aimLower = 25}, [](Move& m) {
        if (m.past(9, 42)) m.pace(0.6), m.approach(15, 12);
        if (m.in(40, 41)) m.up(5);
        m.hit(9);
        m.voice(Sound01, 1, 2);
      });
  amend(516).cheers(0.4)
      .melee(dashes(7, {{2, 5}, {6, 9}}, {3, 7}))
      .ranged(shot(30, -18, 5))
      .special({.speed = 0.4, .K = 8, .aimLower = 25}, [](Move& m) {
        if (m.past(9, 42)) m.pace(0.6), m.approach(15, 12);
        if (m.in(40, 41)) m.up(5);
        m.hit(9);
        m.voice(Sound01, 1, 2);
      });
  amend(517).cheers(0.4)
      .melee(dashes(7, {{2, 5}, {6, 9}}, {3, 7}))
      .ranged(shot(30, -18, 5))
      .special({.speed = 0.4, .K = 8, .aimLower = 25}, [](Move& m) {
        if (m.past(9, 42)) m.pace(0.6), m.approach(15, 12);
        if (m.in(40, 41)) m.up(5);
        m.hit(9);
        m.voice(Sound01, 1, 2);
      });
  amend(527).jump(12);
  amend(531).endsWith(Fighter::special)
      .melee(surge(8))
      .special({.speed = 0.4, .K = 7, .endCry = true, .aimLower = 25}, [](Move& m) {
        if (m.in(9, 18)) m.back(0.3), m.carry<UltatkBurstAtk>();
        m.burst(9, 40, -29);
        if (m.reaches(2)) PlaySoundFX(413);
      });
  amend(535).jump(12)
      .ranged(shot(42, -20))
      .special({.speed = 0.5, .K = 10, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.wideBreath(12, 27, 37, -20, {8, 12, -3, 1}, {8, 12, -1, 3});
        m.voice(Sound01, 4, 5);
      });
  amend(536).hops(4, 2);
  amend(539).jump(12).steeled(1).cheers(0.35).also(Fighter::victory, [](Move& m) { m.riseTo(180, 1.5); })
      .ranged(shot(24, -9));
  amend(541).hops(4, 2)
      .melee(dash(8, 3, 5, 3))
      .ranged(pace(0.5) + shots({{11, -46, -0.5}, {34, -31, 0.5}}) + again(6, 8));
  amend(545).walk(4.5)
      .melee(pace(1, 10, 0.6) + dash(13, 1, 10, 1));
  amend(546).walk(2.5).endsWith(Fighter::special)
      .melee(dash(8, 2, 5, 3))
      .special({.speed = 0.4, .K = 8, .endCry = true}, [](Move& m) {
        if (m.in(9, 18)) m.back(0.6), m.carry<UltatkBurstAtk>();
        m.burst(9, 17, -45);
        m.voice(Sound01, 1, 2);
      });
  amend(547).walk(4).jump(12)
      .melee(back(4, 1, 3) + dash(13, 3, 6, 4))
      .ranged(aimed(43, -33));
  amend(548).jump(12)
      .melee(dash(12, 2, 5, 3))
      .ranged(shots({{-2, -39, -1.2}, {22, -54}, {48, -39, 1}}, 5))
      .special({.K = 10, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 10, 0.4);
        m.burst(11, 5, -34);
        m.voice(405, 3, 3.4);
      });
}
