// How species 91 to 159 fight.
#include "battle/fighters/move-set.h"
#include "battle/fighters/rows.h"

// Each row keeps its layout: one attack a line.
// clang-format off
void writeRows91To159() {
  amend(91).walk(2.8).jump(10.5)
      .melee(dash(7, 3, 6, 4))
      .ranged(shots({{10, -37}, {40, -37}}));
  amend(92).neverShootsWalking()
      .melee(dash(9, 2, 5, 3))
      .ranged(barrage(30, -36, 4, 10, 0.3, 352, {4, 8, -1, 3}));
  amend(93).walk(4)
      .melee(pace(3, 8, 0.6) + dash(10, 3, 8, 4))
      .ranged(shot(31, -20, 5));
  amend(95).walk(4).quietRecover()
      .ranged(shot(37, -23));
  amend(96).jump(12)
      .melee(dash(8, 2, 5, 3))
      .ranged(back(2, 4, 6) + shot(55, -17));
  amend(97).walk(3.2).quietRecover()
      .melee(pace(1, 12, 0.6) + dash(8, 1, 12, 2))
      .ranged(shot(33, -17));
  amend(99).walk(4)
      .melee(dash(8, 3, 6, 3))
      .ranged(shot(42, -33, 5));
  amend(100).walk(3, "idle").steeled(onField(aquatic, 1, 0))
      .ranged(barrage(34, -34, 4, 8, 1, 399, {4, 8, -1.5, 1.5, false}));
  amend(103).brawler()
      .melee(dash(8, 1, 4, 2))
      .ranged(pace(1, 12, 0.6) + dash(7, 1, 12, 2));
  amend(104).jump(9)
      .ranged(shot(58, -23, 5));
  amend(105).jump(12)
      .ranged(shot(36, -35, 5));
  amend(106).jump(11).hops(4, 2)
      .melee(dash(8, 3, 6, 4))
      .ranged(shot(31, -32));
  amend(107).walkShot(Fighter::melee)
      .ranged(barrage(4, -26, 4, 10, 0.3, 382, {4, 8, -1, 3}));
  amend(110).jump(10.5)
      .melee(dash(8, 2, 5, 3))
      .ranged(shot(40, -24));
  amend(111).walk(2.5).jump(8).steeled(1)
      .ranged(lob(6, -45, {.reach = 30, .shortest = 2, .longest = 10}, 5));
  amend(112)
      .melee(dash(7, 3, 6, 4))
      .ranged(shot(18, -23));
  amend(113).walk(4).quietRecover()
      .ranged(shot(37, -23));
  amend(115).quietRecover()
      .melee(dash(7, 3, 6, 3))
      .ranged(shot(32, -21));
  amend(117).walk(3.7)
      .melee(pace(2, 7, 0.55) + dash(10, 2, 7, 3))
      .ranged(shot(36, -19, 5));
  amend(118)
      .melee(dash(7, 1, 5, 4))
      .ranged(lob(12, -25));
  amend(119).walk(4).jump(12)
      .ranged(back(3, 4, 8) + shot(36, -30));
  amend(120).walk(3.5).flies("fly")
      .melee(dash(8, 2, 5, 3))
      .ranged(pace(0, 6, 0.6) + shot(23, -43, 6));
  amend(121).jump(12)
      .melee(dash(8, 3, 6, 4))
      .ranged(pace(0, 7, 0.9) + back(2, 8, 11) + shot(34, -42, 8));
  amend(123).jump(12)
      .melee(dash(8, 2, 5, 3))
      .ranged(shots({{24, -23}, {56, -26}}));
  amend(124).close({7, 7, 8, 4}).walk(5).neverShootsWalking().flies("fly")
      .ranged(barrage(45, -23, 5, 10, 1, 352, {4, 8, -1, 3}));
  amend(125).brawler().walk(onField(stony, 5, 4)).jump(9);
  amend(126);
  amend(128).walk(4)
      .melee(dash(8, 3, 6, 4))
      .ranged(shot(37, -31));
  amend(129)
      .ranged(shot(7, -20));
  amend(131).brawler().walk(4.5)
      .melee(up(6.5, 2, 3) + dash(8, 2, 7, 3))
      .ranged(dash(8, 1, 5, 2));
  amend(132).mid({7, 7, 8, 8, 8, 4, 4}).close({7, 7, 4, 4, 4, 3})
      .walk([](Move& m) { return within(m.health() * 7, 3, 7); })
      .hops([](Move& m) { return within(m.health() * 8, 4, 8); }, 2)
      .melee(shot(35, -27, 5))
      .ranged(pace(0, 9, 0.6) + shot(1, -27, 9));
  amend(133).brawler().walk(4.5).jump(11)
      .melee(up(5.5, 4, 5) + dash(10, 3, 7, 4));
  amend(134).walk(3.7).jump(12)
      .ranged(shot(33, -35));
  amend(135).brawler().walk(4.5)
      .melee(up(6.5, 2, 3) + dash(8, 2, 7, 3))
      .ranged(dash(8, 1, 5, 2));
  amend(136).walk(4)
      .ranged(shot(38, -15));
  amend(137).jump(12)
      .melee(dash(6, 2, 5, 3))
      .ranged(shot(38, -31, 5));
  amend(138).distances(50, 30)
      .melee(dash(7, 3, 6, 4))
      .ranged(shots({{32, -31}, {23, -54}, {23, -14}}, 5));
  amend(139).walk(4)
      .melee(dash(8.5, 2, 6, 3))
      .ranged(shot(19, -26));
  amend(140).mid({7, 7, 8, 8, 8, 4, 4}).close({7, 7, 8, 4}).neverShootsWalking().jump(12)
      .also(Fighter::jump, [](Move& m) { m.pose("walk"); })
      .melee(dash(7, 3, 6, 4));
  amend(142).brawler().walk(4.5).jump(11)
      .melee(up(5.5, 4, 5) + dash(10, 3, 7, 4));
  amend(144)
      .melee(dash(9, 2, 5, 3))
      .ranged(shot(26, -18));
  amend(145)
      .melee(pace(0.55) + dash(9, 3, 6, 3))
      .ranged(shot(22, -22, 5));
  amend(146).jump(9).quietRecover()
      .melee(pace(0.55) + dash(7, 3, 5, 4))
      .ranged(pace(3, 9, 0.65) + dash(8, 2, 11, 3));
  amend(149).walk(4).jump(12)
      .melee(pace(3, 8, 0.6, 0.5) + dash(12, 3, 8, 3))
      .ranged(shots({{-2, -40}, {47, -40}}));
  amend(150).walk(4).jump(12)
      .melee(dash(7, 2, 5, 3))
      .ranged(shot(38, -31, 5));
  amend(151)
      .melee(pace(3, 10, 0.6, 0.5) + dash(15, 3, 10, 4));
  amend(152)
      .melee(pace(3, 10, 0.6, 0.5) + dash(15, 3, 10, 4));
  amend(153)
      .melee(pace(0.5) + dash(13, 2, 6, 3));
  amend(154).distances(65, 35).walk(stomp(2.5, heavy)).neverShootsWalking().throws(4).steeled(1)
      .melee(pace(0.55) + dash(8, 3, 6, 4) + chain(6, Fighter::ranged, Move::asItStands));
  amend(155)
      .ranged(shot(50, -27));
  amend(156).distances(65, 35)
      .melee(dash(8, 1, 5, 2))
      .ranged(shots({{5, -56}, {30, -56}}));
  amend(158)
      .melee(pace(0.55) + dash(10, 1, 5, 2) + chain(5, Fighter::ranged, Move::asItStands) + finish(6.5))
      .ranged(shot(6, -31));
  amend(159).walk(3.5)
      .melee(dash(12, 3, 6, 4) + chain(5, Fighter::ranged))
      .ranged(shot(30, -32));
}
