// How species 251 to 340 fight.
#include "art/art.h"
#include "battle/fighters/move-set.h"
#include "battle/fighters/rows.h"
#include "battle/fighters/tricks.h"
#include "battle/gimmicks/friends.h"
#include "battle/gimmicks/traps.h"
#include "screen/sound.h"

namespace {

// Its blows and lights leave a fog behind, on the player's side.
void leaveMist(Move& m) {
  if (!m.last() || !m.me.own().player()) return;
  m.spawn<obj_Crimson_Mist>(-3, -52), m.spawn<obj_Crimson_Mist>(23, -52);
}

}  // namespace

// Each row keeps its layout: one attack a line.
// clang-format off
void writeRows251To340() {
  amend(251).walk(3.6)  // Skesziax
      .melee(pace(0.5) + dash(9, 3, 10, {4, 8}))
      .ranged(barrage(16, -10, 4, 8, -2, "snd_Ink_Spray", {4, 8, -1, 3}))
      .ability("flee", [](Move& m) {
        // A leap back under cover of smoke.
        m.pace(0.5);
        if (m.past(2, 9)) m.back(12);
        if (m.in(3, 3.5)) m.up(10);
        m.stream(4, 8, 16, -10, {0.5, 1, 3, 3, false});
        m.voice("snd_Ink_Spray", 4, 8);
        m.land(8, 14);
        if (m.last()) m.me.cry = true;
      })
      .special({.speed = 0.4, .K = 10, .aimLower = 25}, [](Move& m) {
        if (m.in(12, 59)) m.pace(0.7), m.approach(8);
        m.hit(13);
        m.voice(Sound01, 1, 3);
      });
  amend(252).jump(11)  // Jekvruos
      .melee(dash(7, 1, 4, 2))
      .ranged(shot(20, -24) + sound("snd_Song_Shot", 4))
      .special({.speed = 0.4, .K = 7, .endCry = true}, [](Move& m) {
        m.burst(9, 20, -24);
        if (m.reaches(9)) PlaySoundFX("snd_Song_Burst");
      });
  amend(253)  // Haesbriath
      .melee(pace(0, 3, 0.6) + dash(8, 3, 6, 4) + finish(7))
      .ranged(shot(23, -36))
      .ability("roar", [](Move& m) {
        if (m.in(3, 5) && m.me.CanShoot) PlaySoundFX(int(m.me.Sound01));
        daze(80, 3)(m), m.pace(0.4);
      })
      .special({.K = 8, .aimLower = 25}, [](Move& m) {
        if (m.in(10, 23)) m.back(0.2);
        m.breath(10, 23, 23, -36, {6, 8, -1, 4});
      });
  amend(254).walk(3.4, "idle").jump(12).cheers(0.3)  // Juxdraok
      .melee(up(3, 3, 6) + dash(10, 3, 6, 4))
      .ranged(aimed(16, -7))
      .special({.speed = 0.4, .K = 8, .endCry = true, .aimLower = 15}, [](Move& m) {
        m.voice(Sound01, 1, 3);
        bombingFlight(m, 12, 6);
      });
  amend(255).quietRecover()  // Faevthiax (Black)
      .melee(dash(8, 2, 5, 3))
      .ranged(shot(26, -23))
      .special({.speed = 0.4, .K = 8, .endCry = true}, [](Move& m) {
        m.recoil(10, 23, 0.4);
        m.burst(10, 2, -29);
        m.voice(Sound01, 9, 11);
      });
  amend(257).jump(12)  // Tivrour
      .melee(rise(0, 2, 7) + dash(12, 2, 7, 3))
      .ranged(shot(17, -26, 5))
      .special({.K = 11}, [](Move& m) {
        if (m.reaches(2)) PlaySoundFX("snd_Spark_Buzz");
        if (m.in(2, 22)) m.riseTo(180, 5);
        m.land(22, 27);
        m.row(13, 5), m.push(5);
      });
  amend(258)  // Trukskeun
      .melee(dash(8, 3, 6, 4))
      .ranged(shot(30, -15))
      .special({.K = 6}, [](Move& m) {
        if (m.in(8, 20)) m.back(0.2);
        m.breath(8, 20, 18, -9, {6, 8, -1, 3});
      });
  amend(259)  // Dotieth
      .melee(dash(10, 2, 5, 3))
      .ranged(shots({{11, -9}, {26, -20}, {11, -32}}) + sound("snd_Triple_Launch", 4))
      .special({.speed = 0.4, .K = 9, .aimLower = 25}, [](Move& m) {
        if (m.in(11, 43)) m.pace(0.5), m.approach(8);
        m.hit(11);
        m.voice(Sound01, 2, 4);
      });
  amend(260)  // Yekeir
      .melee(pounce(1, 15, 1, 15, 4))
      .ranged(aimed({{-3, -39}, {37, -38}}) + sound("snd_Cry57_atk01", 4))
      .special({.speed = 0.4, .K = 9, .endCry = true, .aimLower = 25}, [](Move& m) {
        if (m.once(11, 13)) m.spawn<UltatkBurstAtk>(-3, -39), m.spawn<UltatkBurstAtk>(37, -38);
        if (m.reaches(11)) PlaySoundFX("snd_Cry57_atk02");
      });
  amend(261)  // Triwaek
      .melee(dash(10, 3, 6, 4))
      .ranged(shot(26, -17))
      .special({.K = 8, .aimLower = 15}, [](Move& m) {
        if (m.in(1, 1.2) || m.in(10, 10.2)) m.kick(10);
        if (m.past(10, 15)) m.back(6);
        m.land(11, 15);
        if (!m.once(10, 12)) return;
        m.lob(m.bomb(14, -44), 6), m.lob(m.bomb(14, -44), 8, 45, 1, 6), m.lob(m.bomb(14, -44), 4, 15, 6, 30);
        PlaySoundFX("snd_Curse_Cast");
      });
  amend(262).walk(4)  // Trysheil
      .melee(dashes(10, {{3, 5}, {6, 8}}, {3, 6}) + again(7, 9, 1) + finish(9))
      .ranged([](Move& m) {
        // In all directions. An opponent's shots behind its back fly away from the foe.
        for (const double now : {4, 6, 8}) {
          if (m.shoot(now, now + 1)) {
            for (const auto& [ahead, down, sinks] :
                 {std::tuple{14, -48, -2}, {-14, -48, -4}, {25, -33, 0}, {19, -19, 2}, {-19, -19, 4}}) {
              auto& one = m.spawn<SpAtkMASK>(ahead, down);
              one.vspeed = sinks, one.HasAngle = true;
              if (ahead < 0 && !m.me.own().player()) one.hspeed = -one.hspeed;
            }
          }
          m.rearm(now + 1, now + 2);
        }
        m.voice("snd_Feather_Volley", 4, 9);
      })
      .special({.speed = 0.4, .K = 9, .aimLower = 25}, [](Move& m) {
        if (m.in(11, 47)) m.pace(0.7), m.approach(8);
        m.hit(11);
        m.voice(Sound01, 49, 51);
      });
  amend(264).baby().quietRecover()  // Quythika
      .both(dash(6, 3, 6, 4))
      .special({.K = 7}, breathInTheAir(9, 17, 11, -15));
  amend(265)  // Mekpoira
      .melee(dash(7, 2, 5, 3))
      .ranged(shot(6, -18))
      .special({.K = 24, .aimLower = 10}, [](Move& m) {
        if (m.past(2, 24)) m.pace(0.5);
        if (m.in(26, 34)) m.up(1.5);
        m.breath(26, 34, 11, -24);
      });
  amend(267).baby().walk(3, "idle").quietRecover()  // Quynxoul
      .both(bubbles(10, -8, 4, 7))
      .special({.K = 7}, breathInTheAir(9, 17, 10, -8));
  amend(269).baby().neverShootsWalking().quietRecover().shadow(12)  // Womyath
      .both(forward(6, 2, 4) + hangingSurge(3, -22))
      .special({.K = 8}, breathInTheAir(10, 19, 8, -6));
  amend(273).baby().walk(3, "idle").quietRecover()  // Lemhyath
      .both(bubbles(10, -8, 4, 7))
      .special({.K = 7}, breathInTheAir(9, 17, 10, -8));
  amend(275).baby().neverShootsWalking().quietRecover()  // Grovjoath
      .both(dash(6, 2, 5, 3))
      .special({.K = 6}, breathInTheAir(8, 16, 13, -5));
  amend(277).baby().neverShootsWalking().quietRecover()  // Vrekhyira
      .both(dash(6, 3, 6, 4))
      .special({.K = 6}, [](Move& m) {
        if (m.in(7, 15)) m.back(0.3);
        m.breath(7, 15, 16, -4);
      });
  amend(280).baby().quietRecover()  // Bajaoth
      .both(lob(11, -16, {.upwards = 4, .reach = 30, .shortest = 2, .longest = 10, .midAir = true}, 5))
      .special({.K = 9}, [](Move& m) {
        if (m.in(11, 20)) m.back(0.3);
        m.breath(11, 20, 8, -13);
      });
  amend(284).baby().jump(11).quietRecover()  // Xegrien
      .both(spit(4, -4, -2))
      .special({.K = 7}, [](Move& m) {
        if (m.in(9, 17)) m.back(1.5);
        m.breath(9, 17, 10, -4, {6, 8, -3, -1});
      });
  amend(288).baby().quietRecover()  // Yameova
      .both(spit(11, -5))
      .special({.K = 8, .endCry = true}, [](Move& m) {
        if (m.in(2, 2.5)) m.up(13);
        if (m.in(9, 11)) m.down(20);
        m.stream(10, 17, 18, -9, {2, 4, -3, 3}), m.stream(10, 17, -10, -9, {-4, -2, -3, 3});
        m.hit(10);
        if (m.standing()) m.voice("snd_Heavy_Impact", 8, 12);
      });
  amend(290).baby().quietRecover()  // Jisniok
      .both(dash(6, 2, 5, 3))
      .special({.K = 8}, breathInTheAir(10, 17, 6, -7));
  amend(294).walk(2.5)  // Quosbroath
      .melee(dash(6, 2, 5, 3) + shot(53, -32, 3) + leaveMist)
      .ranged([](Move& m) {
        if (m.shoot(5, 7)) {
          auto &light = m.spawn<SpAtkMASK>(48, -50), &ghost = m.spawn<SpAtkMASK>(14, -49);
          ghost.sprite = &art::sprite("spr_spirit06");
          for (auto* one : {&light, &ghost}) m.aim(*one), one->HasAngle = true, one->Divs = 1.2;
        }
        leaveMist(m);
      })
      .special({.K = 10, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 6, 0.4);
        m.burst(11, 14, -50);
        m.voice("snd_Curse_Cast", 2, 3);
      });
  amend(296).walk(4).cheers(0.3)  // Brolzoen: Burst Mode
      .melee(pace(0, 3, 0.55) + dash(10, 3, 6, 3) + chain(5, Fighter::ranged))
      .ranged(shot(-5, -35))
      .special({.speed = 0.4, .K = 25, .aimLower = 25}, [](Move& m) {
        if (m.past(4, 24)) m.pace(0.6);
        if (m.in(3, 36)) m.riseTo(140, 5);
        if (m.once(27, 29)) m.spawn<UltatkBurstAtk>(-12, -49).image_speed = 0.4;
        m.land(37, 43);
      });
  for (const double one : {299, 300})  // Gravraoth, Gravraoth Zwart
    amend(one).walk(4)
        .melee(dash(12, 2, 5, 3) + chain(5, Fighter::ranged))
        .ranged(back(3, 1, 4) + aimed(45, -57))
        .special({.K = 6, .endCry = true, .aimLower = 25}, [](Move& m) {
          m.pace(0.3, 6, 0.4);
          if (m.in(8, 37)) m.pace(0.6), m.approach(12);
          m.recoil(36, 50, 6);
          m.hit(8);
          if (m.shoot(36, 38)) m.spawn<UltatkBurstAtk>(45, -58);
        });
  amend(302).jump(12)  // Tronjaith
      .melee(pace(0.5) + forward(8, 3, 6) + heldSurge(7, -72, 5))
      .ranged([](Move& m) {
        if (m.in(1, 3)) m.back(2);
        if (!m.shoot(4, 6)) return;
        for (const auto& [ahead, down, sinks] : {std::tuple{-18, -106, -4}, {33, -106, -4}, {-35, -72, 1}, {35, -72, 1}})
          m.spawn<obj_TronjaFeather>(ahead, down).vspeed = sinks;
        PlaySoundFX(int(m.me.Sound01));
      })
      .special({.speed = 0.4, .K = 18, .aimLower = 70}, [](Move& m) {
        if (m.in(3, 32)) m.riseTo(140, 5);
        m.voice(Sound01, 20, 22);
        if (!m.every(5, 10, 20, 34)) return;
        auto& star = m.spawn<UltatkBurstAtk>();
        star.x = random(50, 488), star.y = random(30, 174);
        star.DrawFX = true;
        PlaySoundFX("snd_Falling_Star");
      });
  amend(330).walk(4).cheers(0.3)  // Brolzoen: Ruin Mode
      .melee(pace(2, 7, 0.6) + dash(16, 2, 8, 3))
      .ranged(pace(3, 11, 0.6) + strike(5) + shot(-2, -47, 5))
      .special({.speed = 0.4, .K = 12, .aimLower = 40}, [](Move& m) {
        if (m.before(12)) m.pose("atkSP_start");
        if (m.past(12, 67)) m.pace(0.9);
        if (m.in(14, 69)) m.riseTo(210, 5);
        rage(m, 20, 67);
      });
  // Bravyok: Burst Mode
  amend(331).mid({.melee = 3, .ranged = 2, .jump = 2}).close({.melee = 1, .ranged = 2, .jump = 1}).walk(atNight(6, 4))
      .melee(pace(3, 9, 0.7, 0.55) + dash(atNight(16, 10), 3, 6, 4) + chain(7, Fighter::ranged))
      .ranged(pace(3, 11, 0.7, 0.5) + dash(atNight(12, 8), 3, 6, 6))
      .special({.speed = 0.4, .K = 9, .aimLower = 25}, [](Move& m) {
        if (m.before(10)) m.pose("atkSP_start");
        if (m.in(11, 70)) m.pace(0.7);
        rage(m, 10, 70);
        m.voice(Sound01, 10, 11);
      });
  amend(333)  // Gexwuisk: Burst Mode
      .melee(dash(6, 2, 5, 3) + surge(59))
      .ranged(back(3, 1, 4) + aimed(17, -48))
      .special({.speed = 0.4, .K = 12, .endCry = true, .aimLower = 30}, [](Move& m) {
        m.recoil(14, 27, 6);
        m.burst(14, 37, -50);
      });
  amend(334).walk(4).jump(12)  // Kraenbryar: Burst Mode
      .melee(dash(15, 2, 8, 3) + chain(8, Fighter::ranged))
      .ranged(shot(25, -34))
      .special({.speed = 0.4, .K = 9, .endCry = true, .aimLower = 30}, [](Move& m) {
        m.recoil(11, 24, 6);
        m.burst(11, -10, -59);
      });
  amend(335).steeled(1)  // Rukeur
      .melee(pace(0, 4, 0.6) + barrage(26, -16, 4, 12, 1, "snd_Energy_Stream", {4, 8, -1, 3}))
      .ranged(shot(61, -25) + sound("snd_Energy_Stream", 4))
      .special({.speed = 0.4, .K = 33, .aimLower = 30}, [](Move& m) {
        if (m.past(3, 33)) m.pace(0.8);
        if (!m.every(10, 25, 35, 51)) return;
        for (int i = 0, stones = pick({2, 3}); i < stones; i++) {
          auto& stone = m.bomb(8, -102);
          stone.hspeed = random(-15, 15), stone.vspeed = random(-9, -4);
        }
      });
  amend(338)  // Wuvnael
      .melee(pace(0.55) + dash(10, 1, 5, 2) + chain(5, Fighter::ranged, Move::asItStands) + finish(6.5))
      .ranged(shot(6, -31))
      .special({.K = 5, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 7, 0.4);
        if (m.in(1, 5)) m.back(12);
        if (m.in(1, 1.8)) m.up(7);
        m.burst(7, 23, -30);
      });
  amend(340).walk(stomp(3, heavy)).neverShootsWalking().jump(8)  // Tirzioth
      .melee(pace(0.5) + dash(8, 2, 8, {3, 6}))
      .ranged(pace(0.5) + bombs({{5, -29, 8, 5}, {-4, -27, 10, 0}, {6, -21, 8, -5}}))
      .special({.K = 5, .aimLower = 25}, [](Move& m) {
        // Five leaps after its foe; the ground bursts under it each time.
        m.pace(0.25, 6, 0.4);
        for (const double leap : {6, 16, 26, 36, 46}) {
          if (m.in(leap, leap + 0.5)) m.turn(), m.up(6);
          if (m.in(leap, leap + 6)) m.forward(8);
          if (m.in(leap + 4, leap + 7)) m.down(25);
          if (m.standing() && m.shoot(leap + 5, leap + 6)) m.spawn<UltatkBurstAtk>(30), m.spawn<UltatkBurstAtk>(-30);
          if (m.once(leap + 5, leap + 6)) m.spawn<UltatkMASK>();
          m.rearm(leap + 6, leap + 7);
        }
        m.liftInBursts(5);
      });
}
