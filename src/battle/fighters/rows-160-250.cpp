// How species 160 to 250 fight.
#include "battle/fighters/move-set.h"
#include "battle/fighters/rows.h"

// Each row keeps its layout: one attack a line.
// clang-format off
void writeRows160To250() {
  amend(160).walk(4).steeled(1)
      .melee(pace(0, 6, 0.6) + dash(15, 4, 7, 5) + chain(7, Fighter::ranged));
  amend(161).walk(stomp(4, heaviest));
  amend(162).walk(4);
  amend(163).walk(4.3)
      .ranged(shot(33, -38));
  amend(164).walk(4)
      .ranged(shot(44, -42));
  amend(166).shooter().jump(8)
      .melee(shot(27, -26));
  amend(167).cheers(0.3)
      .melee(pace(0.45) + dash(8, 2, 6, 3))
      .ranged(pace(0.55) + shot(23, -40, 6));
  amend(168).walk(stomp(3, heavy)).neverShootsWalking().jump(8);
  amend(170).walk(4)
      .ranged(pace(0.5) + back(4, 3, 6) + shot(73, -38, 5));
  amend(171)
      .melee(dash(15, 2, 6, 3));
  amend(172).walk(3.5)
      .melee(dash(12, 2, 5, 3))
      .ranged(barrage(54, -31, 4, 13, 4, 399, {4, 6, -2, 2}));
  amend(176).jump(11)
      .melee(dash(12, 1, 4, 2))
      .ranged(shot(37, -37));
  amend(179).jump(11).throws(5).steeled(1).also(Fighter::walk, pace(0.3));
  amend(180).brawler()
      .melee(dash(12, 2, 5, 3));
  amend(181).walk(4)
      .melee(pace(0.5) + dash(12, 1, 5, 2));
  amend(182).hops(4, 2)
      .melee(pace(0, 5, 0.6, 0.5) + dash(15, 4, 8, 4));
  amend(183).distances(80, 20).mid({7, 8, 8, 8, 4, 4}).close({7, 7, 8, 4}).neverShootsWalking().jump(12).steeled(1)
      .melee(pace(0.5) + dash(10, 3, 6, 4));
  amend(184).neverShootsWalking().jump(onField(aquatic, 12, 10)).quietRecover().throws(2).endsWith(Fighter::ranged)
      .walk([](Move& m) {
        if (global.Terrain == aquatic) m.pose("swim");
        return global.Terrain == aquatic ? 5. : m.in(3, 6) || m.from(9) ? 0. : 3.;
      });
  amend(186);
  amend(187).jump(11)
      .melee(dash(10, 2, 5, 3))
      .ranged(shot(28, -15));
  amend(188).walk(4.5).throws(4);
  amend(189).brawler().throws(3).endsWith(Fighter::special).steeled([](Move& m) { return m.ails() ? 1. : 0.; });
  amend(191).walk(atNight(6, 4.2))
      .ranged(back(4, 1, 6) + shot(21, -44));
  amend(192).jump(12)
      .melee(pace(0.5) + dash(15, 2, 5, 3))
      .ranged(pace(0.65) + shot(23, -36, 6));
  amend(194).walk([](Move& m) { return within(m.me.own()->Player_COMBO * 0.5 + 3, 4, 8); })
      .ranged(pace(0.5) + back(6, 3, 9) + shot(20, -39, 5));
  amend(195).walk(5)
      .melee(dash(12, 2, 5, 3))
      .ranged(back(6, 4, 8) + up(6, 5, 6) + shots({{35, -28, -2}, {26, -28}, {35, -12, 2}}, 5) + sound(383, 5));
  amend(197).walk(4).jump(12)
      .ranged(barrage(38, -18, 5, 13, 2, 353, {6, 10, 1, 4}));
  amend(198).walk(4)
      .ranged(shot(34, -34));
  amend(199).walk(4).endsWith(Fighter::melee);
  amend(200).walk(2.8).steeled(1)
      .melee(forward(8, 3, 5) + surge(10, 0, 5))
      .ranged(shot(27, -33, 5));
  amend(201).shadow(30)
      .ranged(shot(64, -25));
  amend(203).walk(4)
      .melee(pace(0.5) + dash(12, 1, 5, 2));
  amend(204).walk(4)
      .melee(dash(8, 3, 6, 4) + chain(5, Fighter::ranged))
      .ranged(shots({{27, -45}, {37, -28}, {27, -14}}) + sound(383, 4));
  amend(205).walk(4)
      .melee(pace(0.5) + dash(12, 2, 8, 3));
  amend(206).walk(4)
      .melee(pace(0.6) + dash(15, 3, 6, 4))
      .ranged(pace(0, 6, 0.6) + shot(32, -33, 6));
  amend(207).throws(4)
      .melee(dash(12, 3, 6, 4) + chain(5, Fighter::ranged))
      .ranged(back(6, 1, 4) + shot(62, -28));
  amend(208).distances(70, 35).walk(3.5)
      .melee(pace(0.6) + dash(16, 4, 7, 5) + chain(8, Fighter::ranged))
      .ranged(pace(0.5) + shot(29, -32, 5));
  amend(209).walk(4).jump(12, 8).throws(4).steeled(1)
      .melee(pace(0, 5, 0.9) + dash(20, 5, 11, 6))
      .ranged(pace(0, 6, 0.6) + shot(31, -35, 6));
  amend(210)
      .ranged(back(6, 1, 4) + shot(68, -32));
  amend(214).baby().quietRecover();
  amend(215).baby().neverShootsWalking().quietRecover().shadow(10);
  amend(216).baby().quietRecover();
  amend(217).baby().walk(3, "idle").quietRecover();
  amend(218)
      .melee(pace(1, 8, 0.5) + up(3, 1, 2.2) + dash(8, 1, 8, 2))
      .ranged(shot(13, -15, 5));
  amend(219)
      .melee(pace(0, 4, 0.5) + dash(7, 3, 7, 4))
      .ranged(shot(13, -15, 5));
  amend(220).brawler()
      .melee(dash(8, 3, 6, 4))
      .ranged(dash(6, 2, 5, 3));
  amend(221)
      .ranged(shot(20, -16, 5));
  amend(222).brawler().walk(2.4)
      .melee(dash(6, 3, 6, 4));
  amend(223).walk(3.1)
      .melee(up(4, 2, 3) + strike(2) + forward(8, 2, 6))
      .ranged(shot(12, -15) + sound(Sound01, 4));
  amend(224).walk(4).shadow(13)
      .melee(up(3, 3, 4) + dash(12, 3, 6, 3))
      .ranged(shot(24, -16));
  amend(225).brawler()
      .melee(dash(6, 3, 6, 4))
      .ranged(pace(3, 14, 0.6) + up(4.5, 3, 4) + dash(8, 3, 16, 3));
  amend(226).flies("fly").quietRecover().endsWith(Fighter::special)
      .melee(strike(2) + forward(7, 2, 5))
      .ranged(shot(14, -18));
  amend(227).walk(2.8)
      .ranged(lob(10, -12, {.reach = 20, .longest = 25, .midAir = true}));
  amend(229).brawler().walk(2.8).jump(11).endsWith(Fighter::ranged)
      .melee(pace(2, 8, 0.6) + dash(7, 1, 10, 3));
  amend(230).walk([](Move& m) { return m.before(5) ? 3. : 0.; })
      .melee(barrage(12, -13, 4, 8, 1, 399, {2, 4, -2, 2, false}))
      .ranged(shot(14, -13, 5));
  amend(231)
      .melee(dash(6, 1, 9, 3))
      .ranged(shot(15, -8));
  amend(233).walk(3.3)
      .melee(dash(7, 2, 6, 3))
      .ranged(pace(0.55) + shot(25, -15, 6));
  amend(235).baby().quietRecover()
      .both(spit(12, -15));
  amend(237).baby().quietRecover()
      .both(dash(6, 3, 7, 4));
  amend(239).baby().quietRecover()
      .both(stream(5, -10, 6, 9, {3, 5, -1, 3}));
  amend(240).baby().quietRecover()
      .both(stream(8, -7, 4, 6, {3, 5, -1, 3}));
  amend(241).baby().quietRecover()
      .both(dash(6, 2, 5, 3));
  amend(242)
      .melee(dash(6, 1, 5, 2))
      .ranged(shot(8, -17, 5));
  amend(243).walk(2.7)
      .melee(strike(2) + forward(8, 2, 4))
      .ranged(shot(23, -15));
  amend(244).jump(11)
      .melee(dash(6, 3, 6, 4))
      .ranged(shot(11, -19));
  amend(245).walk(2.6)
      .melee(dash(6, 2, 5, 3))
      .ranged(shot(19, -12, 5));
  amend(246).mid({7, 7, 7, 7, 8, 8, 4, 4}).close({7, 8, 8, 4}).neverShootsWalking()
      .melee(dash(6, 2, 5, 3))
      .ranged(forward(6, 2, 4) + hangingSurge(2, -26));
  amend(247).walk(3.7)
      .melee(dash(8, 2, 5, 3))
      .ranged(shot(10, -14));
  amend(248).brawler()
      .melee(dash(7, 3, 6, 4))
      .ranged(pace(2, 13, 0.8) + dash(15, 6, 13, 6));
  amend(249).mid({7, 7, 7, 8, 8, 4, 4}).close({7, 8, 8, 4});
  amend(250).walk(2.7).jump(9)
      .melee(dash(7, 3, 6, 4))
      .ranged(lob(15, -49));
}
