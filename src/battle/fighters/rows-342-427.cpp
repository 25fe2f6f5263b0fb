// How species 342 to 427 fight.
#include "art/art.h"
#include "battle/effects/conditions.h"
#include "battle/fighters/move-set.h"
#include "battle/fighters/rows.h"
#include "battle/fighters/tricks.h"
#include "battle/gimmicks/friends.h"
#include "screen/scenery.h"
#include "screen/sound.h"

namespace {

// It takes the foe along and throws it up in the end.
void carryAndToss(Move& m) {
  if (m.after(10) && !m.after(36)) m.pace(0.6);
  m.voice(Sound01, 1, 3);
  m.hit(7);
  if (m.in(10, 36)) m.forward(m.distance() > 4 ? 7 : 4);
  if (m.before(37)) m.drag();
  if (m.in(37, 38) && m.staggers()) m.foe.hspeed = 0, m.lift(10);
}

// Fire that bounces off the ground.
void bouncingFire(Move& m, double from, double until, double ahead, double down) {
  if (!m.in(from, until)) return;
  for (const Scatter& scatter : {Scatter{0, 12, 2, 6}, {-2, 14, 3, 8}})
    m.particle(ahead, down, scatter).BounceFloor = true;
}

}  // namespace

// Each row keeps its layout: one attack a line.
// clang-format off
void writeRows342To427() {
  amend(342).also(Fighter::block, pace(0.15))  // Brinvruel: Falldown Mode
      .melee(dashes(10, {{2, 4}, {6, 8}}, {2, 6}) + finish(9))
      .ranged(shot(17, -37))
      .special({.K = 7, .aimLower = 25}, [](Move& m) {
        if (m.in(1, 15)) m.riseTo(185, 5);
        if (!m.once(9, 11)) return;
        auto& storm = m.spawn<UltatkBurstAtk>();
        storm.x = m.foe.x, storm.y = m.foe.y - m.foe.spriteHeight() / 2 - 20;
      });
  amend(343).walk(3, "idle").hops(4, 2)  // Brinvruel: Satan Mode
      .melee(barrage(43, -33, 4, 11, 2, "snd_Energy_Stream", {4, 8, 0, 3}))
      .ranged(shot(29, -64))
      .special({.speed = 0.4, .K = 12, .endCry = true, .aimLower = 35}, [](Move& m) { m.burst(14, 18, -35); });
  amend(345).throws(4)  // Nartoesh
      .melee(dash(6, 3, 6, 4) + chain(6, Fighter::ranged))
      .ranged(shot(70, -35))
      .special({.K = 12, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 12, 0.5);
        m.wideBreath(14, 30, 40, -34, {8, 12, 0, 4}, {10, 14, 2, 6});
      });
  amend(346).close({.ranged = 3, .jump = 1}).neverShootsWalking()  // Rurdiul: Rage Mode
      .melee(pace(4, 8, 0.6) + dash(12, 3, 6, 3) + chain(6, Fighter::ranged) + finish(8))
      .ranged(with(Strike::ground, [](Move& m) {
        if (m.past(2, 4)) m.forward(6);
        if (m.shoot(4, 6)) m.spawn<SurgeAtk>(4).image_xscale *= 2;
      }))
      .ability("atk03", [](Move& m) {
        if (!m.shoot(2, 4)) return;
        m.me.battle_voice(m.me.Sound01);
        inflict(m.me.foe(), ConditionSlot::extraSlot, Ailment::dataLoss);
      })
      .special({.K = 8, .aimLower = 30}, [](Move& m) {
        // Waves run out to both sides, new ones behind the old.
        const std::vector<double> waves[] = {{0}, {40}, {0, 75}, {40, 110}, {75, 145}, {110, 180}, {145}, {180}};
        for (int i = 0; i < 8; i++) {
          const double now = 10 + 2 * i;
          if (m.once(now, now + 1))
            for (const double away : waves[i]) {
              m.spawn<UltatkBurstAtk>(away);
              if (away > 0) m.spawn<UltatkBurstAtk>(-away);
            }
          m.rearm(now + 1, now + 2);
        }
        m.push(5);
      });
  amend(347)  // Baeskreane
      .melee(dash(10, 2, 5, 3) + again(5, 7, 1))
      .ranged(aimed(23, -42, 5))
      .special({.K = 11, .aimLower = 25}, [](Move& m) {
        m.pace(0.4, 11, 0.6);
        m.hit(13);
        m.dashes({17, 27, 37, 47, 57, 68, 78}, 3, 25);
        for (const double now : {20, 30, 40, 50, 60, 71})
          if (m.in(now, now + 1)) m.turn();
      });
  amend(348).walk(4).hops(4, 2)  // Yastriar
      .melee(with(Strike::shot, [](Move& m) {
        // The longer its chain of hits, the more of them.
        if (!m.shoot(4, 6)) return;
        m.spawn<SpAtkMASK>(39, -31).sprite = &art::sprite("spr_bullet13");
        m.spawn<SpAtkMASK>(0, -13);
        for (int i = 0, more = int(within(m.me.own()->Player_COMBO, 0, 6)); i < more; i++) {
          auto& one = m.spawn<SpAtkMASK>(23, -13);
          one.vspeed = random(-6, 2), one.HasAngle = true, one.Divs = 1.4;
        }
        PlaySoundFX("snd_Missile_Volley");
      }))
      .ranged(pace(0.5) + aimed(40, -33))
      .special({.speed = 0.4, .K = 20, .endCry = true, .aimLower = 35}, [](Move& m) { m.burst(21, 31, -31); });
  amend(349).steeled(1)  // Naeskiel
      .melee(dashes(10, {{2, 4}, {6, 8}}, {2, 6}) + finish(9))
      .ranged(shots({{52, -59, -1.5}, {73, -57, 1.5}}, 5))
      .special({.speed = 0.4, .K = 9, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.burst(11, 52, -64);
        if (m.reaches(3)) PlaySoundFX("snd_Beam_Charge");
        m.voice(Sound01, 27, 29);
      });
  amend(350)  // Quelvaka
      .melee(dash(18, 3, 6, 4))
      .ranged(shots({{6, -22, -1.5}, {28, -22, 1.5}}))
      .ability("atk03", shots({{6, -22, -1.5}, {28, -22, 1.5}}, 2))
      .special({.speed = 0.4, .K = 9}, [](Move& m) {
        // From both arms in turn.
        if (m.in(10, 51)) m.pace(0.6);
        for (int i = 0; i < 14; i++) {
          const double now = 10 + 3 * i;
          if (m.once(now, now + 2)) m.spawn<UltatkSpATK>(i % 2 == 0 ? 6 : 28, -22).vspeed = i % 2 == 0 ? -1.5 : 1.5;
          m.rearm(now + 2, now + 3);
        }
      });
  amend(351).jump(12)  // Cherwyur
      .melee(dash(6, 2, 7, 3))
      .ranged(aimed(4, -24))
      .special({.K = 16, .aimLower = 25}, [](Move& m) {
        // It calls a spirit, which shouts with it; every second shout bursts.
        m.pace(0.3, 16, 0.25);
        if (m.shoot(8, 10)) m.spawn<obj_SuperSpirit>(21);
        for (int i = 0; i < 4; i++) {
          const double now = 17 + 7 * i;
          if (m.once(now, now + 2)) {
            m.each<obj_SuperSpirit>([i](obj_SuperSpirit& spirit) { spirit.shout(i % 2 == 0); });
            PlaySoundFX("snd_Shout");
          }
          m.rearm(now + 3, now + 5);
        }
      });
  amend(352).walk(3.8).jump(12)  // Wynzaeka
      .melee(rise(1, 3, 7) + dash(15, 3, 7, 3))
      .ranged(aimed(3, -38))
      .special({.speed = 0.4, .K = 10, .endCry = true, .aimLower = 35}, [](Move& m) {
        m.recoil(12, 25, 4);
        m.burst(12, -2, -37);
      });
  amend(353).jump(12).hops(3, 5)  // Rekbour: Dragon Mode
      .melee(dash(12, 2, 5, 3) + chain(4, Fighter::ranged))
      .ranged(shot(28, -42))
      .special({.K = 12, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.5, 12, 0.4);
        m.burst(13, 22, -42);
        m.voice("snd_Beam_Charge", 1, 2);
      });
  amend(354).walk(4).jump(11)  // Zibruax
      .melee(pace(0, 8, 0.5, 0.6) + dashes(12, {{3, 5}, {6, 8}}, {3, 6}) + finish(9))
      .ranged(pace(0.5) + aimed(36, -39, 5))
      .special({.K = 10, .endCry = true, .aimLower = 25}, [](Move& m) {
        // Whom it has caught, it burns wherever that one is then.
        m.pace(0.3, 10, 0.4);
        if (m.before(12)) m.me.timer = 0;
        if (m.staggers()) m.me.timer = 1;
        m.hit(12);
        if (m.in(12, 25)) m.pace(0.5), m.approach(12, 15);
        if (m.in(40, 41)) m.up(6);
        if (m.in(40, 46)) m.back(6);
        m.land(41, 46);
        if (!m.shoot(49, 51)) return;
        if (m.me.timer == 0) return m.skipTo(54);
        auto& pillar = m.spawn<UltatkBurstAtk>();
        pillar.x = m.foe.x, pillar.y = floorTop;
      });
  amend(355).jump(12).burstsHang().endsWith(Fighter::special)  // Rekbour: Fighter Mode
      .melee(dash(15, 2, 5, 3))
      .ranged(aimedBomb(44, -46))
      .special({.speed = 0.4, .K = 22, .endCry = true, .aimLower = 30}, [](Move& m) {
        if (m.before(22)) m.pace(0.3, 11, 0.5);
        m.burst(23, 18, -44);
        m.voice("snd_Beam_Charge", 11, 12);
      });
  amend(356)  // Rekbour: Paladin Mode
      .melee(pace(0, 8, 0.5) + dashes(12, {{3, 5}, {6, 8}}, {3, 6}) + finish(9))
      .ranged(back(3, 1, 6) + aimed(18, -43))
      .special({.speed = 0.4, .K = 12, .endCry = true, .aimLower = 30}, [](Move& m) {
        if (m.in(13, 42)) m.pace(0.6), m.approach(16, 25);
        m.recoil(44, 59, 6);
        m.hit(13);
        if (m.shoot(46, 48)) m.spawn<UltatkBurstAtk>(14, -43);
      });
  amend(358).hops(4, 2).walkShot([](Move& m) {  // Mexdraor
        constexpr double farOff = 120;
        const bool alone = m.distance() > farOff && !m.me.own().exists<Periferical>();
        return alone ? pick({Fighter::ranged, Fighter::melee, Fighter::melee}) : Fighter::ranged;
      })
      .melee(with(Strike::ground, [](Move& m) {
        constexpr double farOff = 120;
        if (m.distance() > farOff) m.pose("atk03");
        if (m.in(4, 6)) m.back(6);
        if (m.shoot(4, 6)) m.spawn<SurgeAtk>(38, -28).grav = false;
      }))
      .ranged(pace(0.5) + shot(50, -26, 5))
      .ability("atk03", [](Move& m) {
        m.pace(0.5);
        if (m.shoot(2, 4)) m.spawn<Periferical>(-5, -81).dist = random(25, 50);
      })
      .special({.K = 12, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 12, 0.5);
        m.wideBreath(14, 30, 86, -pick({45, 37, 32, 16}), {8, 12, -4, 4}, {10, 14, -4, 4});
      });
  amend(359).burstsHang().endsWith(Fighter::special)  // Vaexjaos
      .melee(back(4, 4, 7) + aimedBomb(45, -48, 5))
      .ranged(pace(0.55) + shots({{-28, -48, -0.5}, {17, -48, 0.5}}, 7) + sound("snd_Triple_Launch", 7))
      .special({.speed = 0.4, .K = 10, .endCry = true, .aimLower = 30}, [](Move& m) {
        m.burst(11, 39, -48);
        m.voice("snd_Beam_Charge", 1, 2);
      });
  amend(360).jump(12).hops(3, 5).burstsHang()  // Rekbour: Dragon Mode (Black)
      .melee(barrage(37, -14, 4, 11, 1, "snd_Energy_Stream", {6, 10, -1, 3}))
      .ranged(aimedBomb(28, -42))
      .special({.K = 12, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.5, 12, 0.4);
        m.burst(13, 22, -42);
        m.voice("snd_Beam_Charge", 1, 2);
      });
  amend(362).distances(90, 50).walk(3, "idle").jump(12).hops(4, 3).throws(4).steeled(2)  // Chilroen
      .melee([](Move& m) {
        // Up and back, then down upon the foe with all its weight.
        if (m.in(1, 3)) m.rise(10), m.back(10);
        if (m.past(3, 6)) m.down(20), m.forward(25);
        m.hit(3);
        if (m.shoot(5, 7)) m.spawn<BarrageAtk>(132, -17), PlaySoundFX("snd_Falling_Star");
      })
      .ranged(with(Strike::ground, [](Move& m) {
        if (m.in(1, 7)) m.up(m.before(5) ? 8 : 10);
        if (!m.shoot(5, 7)) return;
        auto& one = m.spawn<AtkBomb>(80, 8);
        one.vspeed = 12, one.grav = false;
      }))
      .special({.K = 8, .endCry = true, .aimLower = 50}, [](Move& m) {
        // Out of sight, and down from there like a mountain.
        constexpr double outOfSight = -500;
        m.pace(0.3, 8, 0.4);
        m.voice(Sound01, 9, 10);
        if (m.in(9, 18)) m.hover(), m.me.y -= 25;
        if (m.me.y < outOfSight) m.skipTo(18);
        if (m.in(18, 26)) m.down(80), m.forward(4);
        m.land(18, 26);
        if (m.once(26, 28)) m.spawn<UltatkBurstAtk>(61, 6), PlaySoundFX("snd_Meteor"), PlaySoundFX("snd_Heavy_Impact");
      });
  amend(367)  // Shextioth
      .melee(dash(7, 3, 7, 4))
      .ranged(shot(23, -15))
      .special({.K = 7}, [](Move& m) {
        if (m.in(9, 18)) m.back(1);
        m.breath(9, 18, 25, -15);
      });
  amend(368).walk(3.5)  // Traegaoth
      .melee(pace(2, 9, 0.6) + dash(9, 2, 9, 3))
      .ranged(shot(34, -18))
      .special({.K = 12, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.4, 12, 0.6);
        if (m.past(13, 49)) m.approach(15, 6);
        m.hit(15);
        m.voice(Sound01, 4, 6);
      });
  amend(369)  // Chudreir
      .melee(dash(8, 1, 6, 1))
      .ranged(shot(33, -33))
      .special({.K = 10, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.4, 9, 0.6);
        if (m.past(10, 53)) m.approach(15, 5);
        m.hit(10);
      });
  amend(370).walk(4.2).cheers(0.4)  // Gyrbaos
      .melee(pace(2, 8, 0.5) + dash(15, 2, 8, 3) + chain(8, Fighter::ranged))
      .ranged(pace(0.55) + back(5, 1, 6) + aimed(32, -55, 5))
      .special({.K = 14, .endCry = true, .aimLower = 50}, [](Move& m) {
        m.pace(0.55, 15, 0.4);
        m.burst(15, 27, -46);
        m.voice("snd_Beam_Charge", 1, 2);
      });
  amend(372).walk(4)  // Groweur (Red)
      .melee(barrage(30, -25, 3, 12, 1, "snd_Breath_Stream", {4, 8, -1, 3}))
      .ranged(pace(0.5) + bombs({{0, -18, 3, 3}, {23, -13, 4, 6}, {10, -32, 5, 9, "spr_bullet13"}}, 5) +
              sound("snd_Missile_Volley", 5))
      .special({.K = 13, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 16, 0.4);
        if (m.past(1, 5)) m.back(7);
        if (m.past(1, 2)) m.up(4);
        if (m.once(16, 18)) m.spawn<UltatkSpATK>(19, -33).TurnBurst = true;
        m.voice(Sound01, 21, 23);
        const bool burns = m.staggers() && m.me.own().exists<UltatkBurstAtk>();
        if (burns && m.foe.own()->BtlExtraCOND == 0)
          inflict(m.foe.own(), ConditionSlot::extraSlot, Ailment::severeBurn);
      });
  amend(373)  // Lemreira
      .melee(dash(7, 2, 5, 3))
      .ranged(shot(32, -22))
      .special({.K = 8, .endCry = true, .aimLower = 25}, carryAndToss);
  amend(374)  // Lemreira O
      .attack(Fighter::melee, "atk02", barrage(29, -20, 4, 11, 1, "snd_Breath_Stream", {4, 8, -1, 3}))
      .attack(Fighter::ranged, "atk01", aimed(12, -16))
      .special({.K = 8, .endCry = true, .aimLower = 25}, carryAndToss);
  amend(375).neverShootsWalking()  // Lemreira (Ash)
      .melee(dash(7, 2, 5, 3))
      .ranged(barrage(29, -20, 4, 11, 1, "snd_Breath_Stream", {4, 8, -1, 3}))
      .special({.K = 11, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 12, 0.4);
        m.burst(12, 6, -14);
        m.voice("snd_Beam_Charge", 4, 5), m.breathe(12, 14), m.voice(Sound01, 25, 26);
      });
  amend(376).steeled(1)  // Nubyka
      .melee(barrage(39, -20, 5, 13, 1, "snd_Breath_Stream", {4, 8, -1, 3}))
      .ranged(pace(0.6) + shots({{23, -42, -1.5}, {33, -33}, {38, -25, 1.5}}, 6) + sound("snd_Lob", 6))
      .special({.K = 8, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 9, 0.4);
        m.burst(10, 42, -20);
        m.voice(Sound03, 1, 3);
      });
  amend(377).walk(onField(stony, 5.2, 4.2))  // Brevriova
      .melee(pace(0.6) + dash(onField(stony, 18, 12), 3, 8, 3))
      .ranged(shot(37, -22))
      .special({.K = 15, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 15, 0.4);
        if (m.once(17, 19)) m.spawn<UltatkBurstAtk>(22, -37).loop = 1;
        m.breathe(6, 7), m.breathe(13, 14), m.breathe(19, 20);
        m.voice(Sound02, 3, 5), m.voice(Sound02, 10, 12), m.voice(Sound01, 17, 19);
        m.voice(Sound01, 20, 21);
      });
  // Lukbryor: Blast Mode
  amend(378).mid({.melee = 2, .ranged = 3, .jump = 2}).close({.melee = 3, .recover = 2, .jump = 1}).walk(3.5).jump(12)
      .melee(aimed(25, -31) + again(5, 7))
      .ranged(back(4, 1, 7) + shot(53, -37, 5))
      .special({.K = 16, .endCry = true, .aimLower = 50}, [](Move& m) {
        m.pace(0.55, 17, 0.4);
        m.burst(17, 26, -32);
        m.voice("snd_Beam_Charge", 3, 5);
      });
  // Thuxgaesh
  amend(379).mid({.melee = 2, .ranged = 3, .jump = 2}).close({.melee = 3, .recover = 2, .jump = 1})
      .melee(levelBomb(31, -47))
      .ranged(shots({{31, -32, 1.5}, {42, -37, -1.5}}))
      .special({.K = 10, .endCry = true, .aimLower = 30}, [](Move& m) {
        m.pace(0.55, 10, 0.4);
        m.burst(11, 42, -50);
        m.voice("snd_Beam_Charge", 3, 5);
      });
  amend(380).walk(4.2)  // Bovpoeth
      .melee(pace(3, 7, 0.6) + dash(15, 3, 7, 3) + chain(8, Fighter::ranged))
      .ranged(shots({{57, -37}, {52, -37, -1.5}, {52, -37, 1.5}}))
      .special({.speed = 0.4, .K = 12, .endCry = true, .aimLower = 30}, [](Move& m) {
        if (m.every(5, 10, 14, 28)) m.rainABomb();
        m.voice(Sound01, 14, 16);
      });
  amend(381).walk(4)  // Gravraoth Alter-S
      .melee(dash(12, 2, 5, 3) + chain(5, Fighter::ranged))
      .ranged(back(4, 1, 4) + aimed(42, -51))
      .special({.K = 8, .endCry = true, .aimLower = 30}, [](Move& m) {
        m.pace(0.3, 8, 0.4);
        if (m.in(9, 37)) m.pace(0.6), m.approach(12);
        m.recoil(38, 54, 6);
        m.hit(9);
        if (m.shoot(40, 42)) m.spawn<UltatkBurstAtk>(32, -50);
      });
  amend(385)  // Haevtraen
      .melee(dash(8, 2, 8, 3))
      .ranged(shot(22, -14))
      .special({.speed = 0.4, .K = 7, .endCry = true}, [](Move& m) {
        if (m.in(9, 20)) m.approach(8);
        if (m.in(9, 9.5)) m.up(15);
        if (m.in(15.5, 22)) m.down(20);
        m.land(12, 20);
        m.burst(20, 1, 0);
      });
  amend(399)  // Grovakyim
      .melee(dash(10, 1, 4, 2) + chain(5, Fighter::ranged))
      .ranged(pace(0.7) + dash(8, 4, 7, 5) + surge(69, 0, 7))
      .special({.speed = 0.4, .K = 7, .endCry = true, .aimLower = 25}, [](Move& m) {
        if (m.past(8, 40)) m.pace(0.6), m.approach(15, 8);
        m.hit(8);
        m.voice(Sound01, 1, 2);
      });
  amend(403).walk(4).jump(11)  // Yaskoun
      .melee(dash(13, 2, 5, 3))
      .ranged(surge(65, -7) + rearm(6, 7) + surge(140, 0, 7))
      .special({.K = 15, .endCry = true, .aimLower = 30}, [](Move& m) {
        // It leaps upon the foe, holds it down and breathes on it.
        m.pace(0.4, 12, 0.5);
        m.voice(Sound01, 2, 3);
        if (m.past(15, 20)) m.forward(6 + m.distance() / 20);
        if (m.past(16, 17)) m.up(8);
        if (m.past(20, 23)) m.down(15);
        if (m.once(20, 22)) m.spawn<UltatkMASK>();
        if (m.past(23, 25) && !m.staggers() && !m.me.holding) return m.skipTo(54);
        if (m.standing() && m.in(26, 27)) m.up(6);
        if (m.in(26, 30)) m.back(8);
        bouncingFire(m, 31, 48, 52, -28);
        if (m.shoot(31, 33)) m.spawn<UltatkMASK>(), PlaySoundFX("snd_Heat_Blast");
        m.before(48) ? m.layDown() : m.letGo();
      });
  amend(406).walk(4)  // Gravraoth (Black)
      .melee(dashes(14, {{2, 4}, {6, 8}}, {3, 6}))
      .ranged(back(3, 1, 4) + aimed(45, -57))
      .special({.K = 6, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 6, 0.4);
        if (m.in(8, 37)) m.pace(0.6), m.approach(12);
        m.recoil(36, 50, 6);
        m.hit(8);
        if (m.shoot(36, 38)) m.spawn<UltatkBurstAtk>(45, -58);
      });
  amend(412).walk(2.5).jump(8).steeled(1)  // Skogeane
      .melee(strike(2) + forward(4, 2, 5) + sound("snd_Slime", 2))
      .ranged(lob(6, -45, {.reach = 30, .shortest = 2, .longest = 10}, 5))
      .special({.K = 6, .endCry = true, .aimLower = 30}, [](Move& m) {
        m.pace(m.after(8) ? 0.5 : 0.3);
        m.wideBreath(8, 24, 12, -18, {8, 12, -0.5, 1}, {10, 14, 0, 2});
      });
  // Queslael
  amend(413).close({.ranged = 2, .jump = 2}).jump(12).hops(4, 2).quietRecover().burstsHang()
      .melee(aimedBomb(34, -31))
      .ranged(shots({{11, -9}, {26, -20}, {11, -32}}, 5) + sound("snd_Triple_Launch", 4))
      .special({.speed = 0.4, .K = 6, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.burst(8, 40, 0);
        m.steer(3), sailBack(m), m.push(2);
        m.voice(Sound01, 8, 9);
      });
  amend(415).jump(11).quietRecover()  // Fexshoil
      .melee(dash(6, 2, 5, 3))
      .ranged(shot(16, -14))
      .special({.K = 13, .endCry = true}, [](Move& m) {
        if (m.in(10, 46)) m.pace(0.5);
        m.voice(Sound01, 4, 6);
        for (const double now : {15, 21, 27, 33, 39, 45}) {
          if (m.shoot(now, now + 2)) {
            auto& one = m.spawn<UltatkSpATK>(23, -14);
            one.vspeed = random(-2, 1), one.CollideFloor = true;
          }
          m.rearm(now + 3, now + 4);
        }
      });
  amend(416).shooter().jump(11).quietRecover()  // Hebreax
      .melee(shot(26, -12))
      .ranged(shot(32, -14, 5))
      .special({.K = 9, .endCry = true}, [](Move& m) {
        if (m.in(9, 30)) m.pace(0.6);
        if (m.in(11, 33)) m.forward(4);
        m.hit(11);
        m.drag();
        m.voice(Sound01, 4, 6), m.breathe(10, 12), m.voice(Sound01, 37, 39);
      });
  amend(417)  // Porsaoth
      .melee(dash(9, 2, 6, 3))
      .ranged(back(2, 4, 7) + shot(45, -30))
      .special({.speed = 0.4, .K = 8, .aimLower = 25}, [](Move& m) {
        if (m.in(10, 62)) m.pace(0.6), m.approach(15, 10);
        m.hit(10);
        m.voice(Sound01, 1, 2);
      });
  amend(418)  // Porsaoth
      .melee(dash(12, 2, 6, 3))
      .ranged(barrage(45, -30, 4, 9, 1, "snd_Wave_Surge", {4, 8, -1, 3}))
      .special({.speed = 0.4, .K = 8, .aimLower = 25}, [](Move& m) {
        if (m.in(10, 62)) m.pace(0.6), m.approach(15, 10);
        m.hit(10);
        m.voice(Sound01, 1, 2);
      });
  amend(419)  // Chimthoel
      .melee(pounce(2.5, 20, 2, 20, 5))
      .ranged(shot(45, -32))
      .special({.speed = 0.4, .K = 8, .aimLower = 25}, [](Move& m) {
        m.floorBurst(9, 37);
        m.each<UltatkBurstAtk>([&m](UltatkBurstAtk& wave) { wave.hspeed = 4 * m.me.lado; });
        m.push(5);
      });
  amend(420)  // Kusvraok
      .melee(pounce(2.5, 20, 2, 20, 5))
      .ranged(shot(45, -32))
      .special({.K = 9}, [](Move& m) {
        if (m.past(10, 11)) m.up(8);
        if (m.past(13, 17)) m.down(20);
        m.row(13, 5), m.push(5);
      });
  amend(421).walk(2.8).jump(8)  // Thokreok
      .melee(dash(7, 3, 5, 4) + surge(27, 0, 5))
      .ranged(aimed(44, -68))
      .special({.K = 7, .aimLower = 25}, [](Move& m) {
        m.row(9, 6, 50, 45), m.push(5);
        m.voice("snd_Frost_Growl", 8, 9);
      });
  // Thokreok
  amend(422).distances(70, 30).mid({.melee = 2, .ranged = 3, .jump = 2})
      .close({.melee = 2, .jump = 2}).walk(2.8).jump(8)
      .melee([](Move& m) {
        if (m.past(3, 5)) m.forward(5);
        m.hit(4);
        if (m.shoot(5, 7)) m.spawn<BarrageAtk>(46, -10), m.spawn<BarrageAtk>(23, -10), PlaySoundFX("snd_Heavy_Impact");
      })
      .ranged(with(Strike::ground, [](Move& m) {
        // Bubbles that wait, unless the foe is at just the right distance for a bomb.
        if (!m.shoot(4, 6)) return;
        if (m.distance() >= 25 && m.distance() <= 80)
          m.spawn<AtkBomb>(55, -46).hspeed = 4 * m.me.lado;
        else
          for (int i = 0; i < 3; i++) m.spawn<obj_ThokreBubble>(55, -46).vspeed = random(1, 4);
      }))
      .special({.K = 8, .aimLower = 25}, [](Move& m) {
        bouncingFire(m, 10, 27, 57, -40);
        if (m.shoot(10, 12)) m.spawn<UltatkMASK>(), PlaySoundFX("snd_Water_Spray");
        m.voice("snd_Frost_Growl", 9, 11);
      });
  amend(423).walk(4).neverShootsWalking()  // Bevzeil
      .melee(dash(8, 3, 6, 3))
      .ranged(barrage(21, -28, 5, 10, 1, "snd_Ice_Breath_Short", {4, 8, -1, 3}))
      .special({.K = 7, .aimLower = 25}, [](Move& m) { m.row(9, 6, 50, 45), m.push(5); });
  amend(424).walk(onField(aquatic, 6, 4)).jump(onField(aquatic, 12, 10))  // Lijoyx
      .melee(with(Strike::ground, [](Move& m) {
        if (m.past(2, 4)) m.approach(m.onField(aquatic, 6, 2), 10);
        if (m.once(4, 6)) m.spawn<SurgeAtk>(51);
      }))
      .ranged(shot(34, -24))
      .special({.K = 7, .aimLower = 25}, [](Move& m) { m.row(9, 6, 50, 45), m.push(5); });
  amend(425)  // Yekeir
      .melee(pounce(1, 15, 1, 15, 4))
      .ranged(hangingSurge(18, -44, 5) + sound("snd_Cry57_atk01", 5))
      .special({.speed = 0.4, .K = 9, .endCry = true, .aimLower = 25}, [](Move& m) {
        for (const double now : {11, 17, 23, 29, 35, 41}) {
          if (m.once(now, now + 2)) {
            for (const auto& [ahead, down] : {std::pair{-3, -39}, {37, -38}}) {
              auto& one = m.spawn<UltatkSpATK>(ahead, down);
              m.aim(one), one.HasAngle = true;
            }
            PlaySoundFX("snd_Cry57_atk01");
          }
          m.rearm(now + 2, now + 3);
        }
      });
  amend(426).brawler().walk(4.5).jump(11)  // Janbiax
      .melee(up(5.5, 4, 5) + dash(14, 3, 7, 4) + chain(5, Fighter::ranged))
      .ranged(shot(53, -29, 5))
      .special({.K = 7, .aimLower = 25}, hunt);
  amend(427)  // Broziyx
      .melee(dash(12, 2, 5, 3))
      .ranged(barrage(32, -27, 4, 10, 1, "snd_Breath_Stream", {4, 8, -3, 3}))
      .special({.speed = 0.6, .K = 11, .aimLower = 25}, [](Move& m) {
        if (m.in(13, 45)) m.pace(1);
        if (m.in(13, 46)) m.forward(4);
        m.hit(13);
      });
}
