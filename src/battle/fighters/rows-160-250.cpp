// How species 160 to 250 fight.
#include "art/art.h"
#include "battle/effects/conditions.h"
#include "battle/fields/fields.h"
#include "battle/fighters/move-set.h"
#include "battle/fighters/rows.h"
#include "battle/fighters/tricks.h"
#include "battle/gimmicks/friends.h"
#include "battle/gimmicks/hindrances.h"
#include "battle/gimmicks/traps.h"
#include "screen/scenery.h"
#include "screen/sound.h"

namespace {

constexpr Scatter slowFire{8, 12, 0, 4}, fastFire{10, 14, 2, 6};

void bounceDown(AtkBomb& bomb) {
  bomb.leaves = [](double x, double y, int owner) { spawn<obj_VrithaunBanana>(x, y, owner); };
  bomb.HitMidAir = true;
}

// A singer who does not begin without a microphone: it falls from the sky, and when it does not come, another one does.
void waitForMicrophone(Move& m) {
  constexpr double patience = 60, inReach = 5, sky = 25;
  const auto microphones = m.me.own().all<obj_Vrithaun_Microphone>();
  if (m.before(2)) m.me.timer = 0;
  if (m.from(5)) return;
  if (microphones.empty()) m.spawn<obj_Vrithaun_Microphone>(24, sky - m.me.y);
  if (!m.after(2)) return;
  m.skipTo(2);
  const bool caught = m.me.own().gap<obj_Vrithaun_Microphone>(m.me) <= inReach;
  if (!caught && ++m.me.timer < patience) return;
  for (auto* one : microphones) one->destroy();
  m.skipTo(5);
}

// All cards on the table shoot along.
void playCards(Move& m) {
  m.each<obj_XadoekCard>([](obj_XadoekCard& card) { card.shoot(); });
}

// Dreams hang in rings around it, further every time, and burst on whoever touches them.
void hangDreams(Move& m) {
  m.pace(0.3, 14, 0.5);
  for (int ring = 1; ring <= 4; ring++) {
    const double now = 12 + 4 * ring, away = 70 * ring;
    if (m.once(now, now + 1)) {
      if (ring == 1) m.spawn<UltatkBurstAtk>(0, -47);
      m.hangABomb(away, -47), m.hangABomb(-away, -47), m.hangABomb(0, -10 - away);
    }
    m.rearm(now + 2, now + 3);
  }
}

// A blade that flies to the foe and back into the hand. Meanwhile its strip runs in a circle.
struct Boomerang {
  double thrown, loopFrom, loopUntil, caught, reach;
};
void returnBlade(Move& m, const Boomerang& blade) {
  constexpr double outward = 30, speed = 8;
  m.me.timer = m.before(blade.thrown) ? 0 : m.me.timer + 1;
  const bool comesBack = m.me.timer > outward;
  const UltatkBurstAtk* flying = m.me.own().first<UltatkBurstAtk>();
  if (!flying) return;
  const double goal = comesBack ? m.me.x : m.foe.x;
  m.each<UltatkBurstAtk>([&](UltatkBurstAtk& one) { one.hspeed = within(goal - one.x, -speed, speed); });
  if (comesBack && std::abs(flying->x - m.me.x) <= blade.reach) {
    m.each<UltatkBurstAtk>([](UltatkBurstAtk& one) { one.destroy(); });
    m.skipTo(blade.caught);
  } else if (m.after(blade.loopUntil)) {
    m.skipTo(blade.loopFrom);
  }
}

// Whoever stands in one of its bursts falls asleep.
void lullaby(Move& m) {
  constexpr int deeply = 5;
  m.each<UltatkBurstAtk>([&m](UltatkBurstAtk& song) {
    if (!m.foe.touches(song)) return;
    song.strikes = 0;  // and is not woken by it
    if (m.foe.own()->BtlExtraCOND == 0) inflict(m.foe.own(), ConditionSlot::extraSlot, Ailment::sleep, deeply);
  });
}

// Three waves of three, which turn in flight and seek the foe.
void threeWaves(Move& m) {
  for (const double now : {12, 15, 18}) {
    if (m.once(now, now + 2)) {
      for (const auto& [ahead, down, climbs] : {std::tuple{22, -18, 0}, {9, -23, 5}, {3, -33, 10}}) {
        auto& quill = m.spawn<UltatkSpATK>(ahead, down);
        quill.vspeed = -climbs, quill.HasAngle = true;
      }
      PlaySoundFX("snd_Missile_Volley");
    }
    m.rearm(now + 2, now + 3);
  }
  if (m.after(24)) m.each<UltatkSpATK>([](UltatkSpATK& quill) { quill.TargetGuided = true; });
}

// Lights out of nowhere, all around it, that find their way to the foe.
void callLights(Move& m, double above, double below) {
  const double down = -random(below, above);
  auto& light = m.spawn<UltatkSpATK>(random(-50, 50), down);
  light.TargetGuided = true;
}

// Each row keeps its layout: one attack a line.
// clang-format off
void rows160To172() {
  amend(160).walk(4).steeled(1).songEnds("snd_Cry52_00")  // Nylruos
      .melee(pace(0, 6, 0.6) + dash(15, 4, 7, 5) + chain(7, Fighter::ranged))
      .ranged(with(Strike::ground, [](Move& m) {
        if (!m.shoot(4, 6)) return;
        auto &near = m.spawn<AtkBomb>(50, -21), &far = m.spawn<AtkBomb>(50, -21);
        m.lob(near, 6), m.lob(far, 5, 20, 10, 25);
        bounceDown(near), bounceDown(far);
      }))
      .special({.K = 25, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.2, 17, 0.3);
        waitForMicrophone(m);
        m.voice("snd_Cry52_00", 6, 7);
        m.burst(27, 31, -43);
        if (!m.shoot(52, 54)) return;
        if (m.staggers()) m.spawn<obj_Stun>().alarm[obj_Stun::end] = 160;
        auto& microphone = m.spawn<obj_Vrithaun_Microphone>(31, -20);
        microphone.hspd = 8, microphone.vspeed = -6;
      });
  amend(161).walk(stomp(4, heaviest))  // Chorboen
      .melee(with(Strike::shot, [](Move& m) {
        // Three shots down from the air, flatter every time.
        if (m.past(4, 15)) m.back(6);
        if (m.past(4, 12)) m.rise(0.8);
        for (const auto& [now, ahead, down, sinks] : {std::tuple{4, 38, -52, 12}, {8, 43, -65, 6}, {12, 52, -75, 2}}) {
          if (m.once(now, now + 2)) {
            auto& one = m.spawn<SpAtkMASK>(ahead, down);
            one.vspeed = sinks, one.HasAngle = true;
          }
          m.rearm(now + 2, now + 4);
        }
      }))
      .ranged(with(Strike::ground, [](Move& m) {
        if (!m.shoot(4, 6)) return;
        m.lob(m.spawn<AtkBomb>(-17, -96), 6, 30, 2, 12);
        m.lob(m.spawn<AtkBomb>(37, -94), 6, 15, 6, 20);
      }))
      .special({.K = 8, .aimLower = 50}, [](Move& m) {
        m.pace(0.4, 10, 1);
        for (const auto& [now, upwards, further] : {std::tuple{10, 7, 0}, {25, 12, 1}}) {
          if (m.once(now, now + 3)) {
            auto &rear = m.bomb(-17, -101 + 5 * further), &front = m.bomb(37, -99 + 5 * further);
            m.lob(rear, upwards, 30, 2, 12 + 3 * further), m.lob(front, upwards, 15, 6, 20 + 5 * further);
            rear.hasDir = front.hasDir = true;
          }
          m.rearm(now + 5, now + 8);
        }
      });
  amend(162).walk(4)  // Xadoek
      .melee([](Move& m) {
        if (m.past(1, 4)) m.forward(12);
        if (m.in(2, 3) && m.me.CanCreateMask) playCards(m);
        m.hit(2);
      })
      .ranged([](Move& m) {
        if (m.past(1, 7)) m.back(6);
        if (!m.shoot(4, 6)) return;
        for (const auto& [ahead, down, sinks] : {std::tuple{30, -47, -3}, {17, -45, 0}, {5, -36, 3}}) {
          auto& one = m.spawn<SpAtkMASK>(ahead, down);
          one.vspeed = sinks, one.HasAngle = sinks != 0;
        }
        playCards(m);
      })
      .special({.speed = 0.4, .K = 7, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.voice(Sound01, 1, 3);
        if (m.once(9, 11)) spawn<obj_XadoekCard>(32, 170, m.me.owner), spawn<obj_XadoekCard>(506, 108, m.me.owner);
      });
  amend(163).walk(4.3)  // Bawaix
      .melee([](Move& m) {
        if (m.in(1, 2)) m.up(12);
        if (m.past(3, 8)) m.forward(15), m.down(12);
        m.hit(4);
      })
      .ranged(shot(33, -38))
      .special({.K = 5, .aimLower = 25}, [](Move& m) {
        // The ground carries the foe off; it runs after it and hits again.
        m.row(7, 4), m.rearm(14, 15);
        if (m.before(19)) m.push(3), m.liftInBursts(5);
        if (m.past(19, 38)) m.pace(0.6), m.approach(25, 5);
        m.hit(20);
      });
  amend(164).walk(4)  // Taediar
      .melee([](Move& m) {
        m.pace(m.past(3, 8) ? 0.6 : 0.4);
        if (m.in(1, 3)) m.back(6);
        if (m.past(3, 8)) m.forward(15);
        m.hit(4);
      })
      .ranged(shot(44, -42))
      .special({.K = 6, .aimLower = 25}, [](Move& m) {
        if (m.in(1, 20)) m.pace(0.4), m.back(4), m.up(2.5);
        if (m.every(5, 7, 8, 21)) callLights(m, 100, 0);
      });
  amend(166).shooter().jump(8)  // Grithuor
      .melee(shot(27, -26))
      .ranged(with(Strike::ground, [](Move& m) {
        if (!m.shoot(5, 7)) return;
        for (const auto& [ahead, down, speed] : {std::tuple{31, -36, 3}, {35, -47, 6}, {47, -39, 9}}) {
          auto& one = m.spawn<AtkBomb>(ahead, down);
          one.vspeed = -2 - speed / 3., one.hspeed = speed * m.me.lado;
        }
      }))
      .special({.speed = 0.4, .K = 8, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.voice("snd_Beam_Charge", 1, 2);
        m.burst(10, 30, -41);
      });
  amend(167).cheers(0.3)  // Gexwuisk
      .melee(pace(0.45) + dash(8, 2, 6, 3))
      .ranged(pace(0.55) + shot(23, -40, 6))
      .special({.speed = 0.4, .K = 6, .aimLower = 25}, [](Move& m) {
        m.voice("snd_Lullaby", 1, 2);
        if (m.in(1, 8)) m.rise(2), m.pace(0.3);
        if (m.in(8, 24)) m.hover();
        for (double now = 8; now < 24; now += 2) m.bothSides(now, 20);
        m.spread(10), m.liftInBursts(5);
      });
  amend(168).walk(stomp(3, heavy)).neverShootsWalking().jump(8)  // Tehyil
      .melee([](Move& m) {
        if (m.past(2, 5)) m.forward(8);
        m.hit(3);
        m.chain(5, Fighter::ranged, Move::asItStands);
        if (m.me.acao == Fighter::ranged) m.skipTo(2), m.pace(0.65);
      })
      .ranged(with(Strike::ground, [](Move& m) {
        if (!m.shoot(5, 8)) return;
        for (const auto& [ahead, down, upwards, speed] :
             {std::tuple{5, -29, 8, 5}, {-4, -27, 10, 0}, {6, -21, 8, -5}}) {
          auto& one = m.spawn<AtkBomb>(ahead, down);
          one.vspeed = -upwards, one.hspeed = speed * m.me.lado;
        }
      }))
      .ability("counter", [](Move& m) {
        // Nothing makes it stagger while it strikes back.
        m.pace(0.4);
        m.me.BossDef = m.last() ? 0 : 3;
        if (m.past(1, 4)) m.seek(8);
        if (m.once(2, 3)) m.spawn<atkMASK>().isCounter = true;
      })
      .special({.K = 5, .aimLower = 25}, [](Move& m) {
        m.pace(0.25, 6, 0.4);
        if (m.in(5, 6)) m.turn();
        if (m.in(6, 6.5)) m.up(14);
        if (m.in(6, 12)) m.approach(10, 15);
        if (m.in(10, 13)) m.down(25);
        m.hit(11);
        if (m.standing() && m.shoot(11, 12)) m.spawn<UltatkBurstAtk>(40), m.spawn<UltatkBurstAtk>(-40);
        m.rearm(12, 13);
        for (int i = 0; i < 3; i++) m.bothSides(13 + 2 * i, 75 + 35 * i);
        m.liftInBursts(5);
      });
  amend(170).walk(4)  // Quisxuos
      .melee([](Move& m) {
        // Its spear reaches much further than an arm; it keeps the foe at its point.
        constexpr double spear = 80;
        m.pace(1);
        if (m.past(4, 11)) m.approach(7, 100);
        if (m.reaches(3)) PlaySoundFX("snd_Blink");
        if (m.once(3, 4)) m.spawn<atkMASK>().stretch(spear);
        if (m.after(17)) m.finish();
      })
      .ranged(pace(0.5) + back(4, 3, 6) + shot(73, -38, 5))
      .special({.K = 7, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 8, 0.4);
        m.voice("snd_Beam_Charge", 1, 2);
        if (m.past(7, 10)) m.back(6);
        m.burst(9, 43, -54);
      });
  amend(171)  // Gravkuil
      .melee(dash(15, 2, 6, 3))
      .ranged(shot(39, -33))
      .special({.speed = 0.35, .K = 10, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.voice(Sound01, 1, 3);
        if (m.past(12, 48)) m.pace(0.6), m.approach(25, 5);
        m.hit(13);
      })
      .always([](Move& m) {
        // All its shots turn after the foe.
        m.each<SpAtkMASK>([&m](SpAtkMASK& one) {
          if (one.SpriteStage == 0) m.aim(one), one.HasAngle = true;
        });
      });
  amend(172).walk(3.5)  // Ryktheoth
      .melee(dash(12, 2, 5, 3))
      .ranged(barrage(54, -31, 4, 13, 4, "snd_Water_Spray", {4, 6, -2, 2}))
      .special({.K = 10, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 8, 0.32);
        m.voice("snd_Sleepy_Song", 0.2, 2);
        for (const double now : {12, 22, 32}) {
          m.burst(now, 41, -61);
          if (m.in(now + 8, now + 9)) m.me.CanCreateMask = true;
        }
        if (m.staggers() && m.shoot(12, 34)) m.spawn<obj_Stun>().alarm[obj_Stun::end] = 160;
      });
}

void rows176To188() {
  amend(176).jump(11)  // Thospoyx
      .melee(dash(12, 1, 4, 2))
      .ranged(shot(37, -37))
      .special({.K = 11, .aimLower = 25}, [](Move& m) {
        m.pace(0.45, 14, 0.3);
        if (m.past(13, 29)) m.rise(2);
        m.land(30, 38);
        m.row(13, 7), m.push(7), m.liftInBursts(6);
      });
  amend(179).jump(11).throws(5).steeled(1).also(Fighter::walk, pace(0.3))  // Chaenzaur
      .melee([](Move& m) {
        constexpr double tongue = 50;  // it keeps away and reaches far
        if (m.past(3, 6)) m.approach(10, 70);
        if (m.once(4, 5)) m.spawn<atkMASK>().stretch(tongue);
      })
      .ranged([](Move& m) {
        if (!m.shoot(5, 6)) return;
        auto &low = m.spawn<SpAtkMASK>(-9, -48), &high = m.spawn<SpAtkMASK>(3, -48);
        m.aim(low), m.aim(high, 30);
        low.HasAngle = high.HasAngle = true;
      })
      .special({.K = 6, .endCry = true, .aimLower = 50}, [](Move& m) {
        m.pace(0.3, 8, 0.5);
        m.voice(Sound03, 2, 3), m.breathe(3, 4), m.voice("voice04_pleased", 5, 6);
        m.wideBreath(8, 24, 3, -42, slowFire, fastFire);
      });
  amend(180).brawler()  // Posbiar
      .melee(dash(12, 2, 5, 3))
      .ranged(with(Strike::ground, [](Move& m) {
        // It holds its jar in the foe's face.
        if (m.past(3, 6)) m.approach(8, 30);
        if (m.shoot(4, 6)) m.spawn<SurgeAtk>(11, -37);
        if (!m.me.own().exists<SurgeAtk>()) return;
        m.carry<SurgeAtk>();
        if (m.staggers()) m.foe.hspeed = 0;
      }))
      .special({.K = 12, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 12, 0.5);
        m.voice("snd_Dark_Laugh", 0.2, 2);
        m.wideBreath(14, 30, 27, -30, slowFire, fastFire);
      });
  amend(181).walk(4)  // Skisiul
      .melee(pace(0.5) + dash(12, 1, 5, 2));
  amend(203).walk(4)  // Jaevgrear
      .melee(pace(0.5) + dash(12, 1, 5, 2));
  for (const double one : {181, 203})  // Skisiul, Jaevgrear
    amend(one).ranged(back(3, 1, 5) + up(3, 1, 5) + sendCompanion(5, Fighter::melee))
        .special({.K = 14, .aimLower = 25}, hangDreams);
  amend(182).hops(4, 2)  // Lukbryor
      .melee(pace(0, 5, 0.6, 0.5) + dash(15, 4, 8, 4))
      .ranged([](Move& m) {
        m.pace(0.5);
        if (m.shoot(5, 7)) {
          auto& one = m.spawn<SpAtkMASK>(58, -36);
          m.aim(one);
          one.HasAngle = true;
        }
        m.again(7, 9);
      })
      .special({.K = 6, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 5, 0.4);
        m.volley({8, 14, 20, 26}, 9, -38), m.volley({11, 17, 23, 29}, 2, -41);
      });
  // Julxair
  amend(183).distances(80, 20).mid({.melee = 1, .ranged = 3, .jump = 2})
      .close({.melee = 2, .ranged = 1, .jump = 1}).neverShootsWalking().jump(12).steeled(1)
      .melee(pace(0.5) + dash(10, 3, 6, 4))
      .ranged(with(Strike::blow, [](Move& m) {
        // It takes a run-up.
        m.pace(m.past(3, 13) ? 0.6 : 0.7);
        if (m.past(1, 3)) m.up(4), m.back(8);
        if (m.past(3, 13)) m.forward(18);
        m.hit(4);
      }))
      .special({.K = 22, .aimLower = 25}, [](Move& m) {
        m.pace(m.past(1, 21) ? 0.6 : 0.4);
        m.burst(24, 25, -39);
        m.each<UltatkBurstAtk>([&m](UltatkBurstAtk& one) {
          one.image_angle += 10 * m.me.lado;
          m.lift(2);
        });
      });
  // Quexmoax
  amend(184).neverShootsWalking().jump(onField(aquatic, 12, 10)).quietRecover().throws(2).endsWith(Fighter::ranged)
      .walk([](Move& m) {
        if (inForce(aquatic)) m.pose("swim");
        return inForce(aquatic) ? 5. : m.in(3, 6) || m.from(9) ? 0. : 3.;
      })
      .melee(dash(onField(aquatic, 12, 8), 2, 5, 3))
      .ranged(with(Strike::ground, [](Move& m) {
        if (m.shoot(4, 6)) m.spawn<SurgeAtk>(22, -23).grav = false;
        if (m.in(4, 13)) m.back(2);
        m.hold<SurgeAtk>(22, -23);
      }))
      .special({.K = 13, .endCry = true, .aimLower = 50}, [](Move& m) {
        m.pace(m.past(2, 12) ? 0.55 : m.after(24) ? 0.3 : 0.45);
        m.floorBurst(16, 80);
        m.voice(Sound01, 24, 25);
        if (m.me.own().exists<UltatkBurstAtk>()) m.lift(6), m.steer(4);
      });
  amend(186)  // Lorwuova
      .melee([](Move& m) {
        m.pace(0.55, 5, 0.4);
        if (m.past(3, 6)) m.forward(12);
        m.hit(4);
        m.chain(6, Fighter::ranged);
      })
      .ranged([](Move& m) {
        if (m.past(2, 4)) m.back(6);
        if (!m.shoot(4, 6)) return;
        for (const auto& [down, above] : {std::pair{-39, -15}, {-44, 0}, {-49, 15}}) {
          auto& one = m.spawn<SpAtkMASK>(40, down);
          m.aim(one, above);
          one.HasAngle = true;
        }
      })
      .special({.K = 6, .aimLower = 25}, [](Move& m) {
        m.pace(0.4, 6, 0.3);
        if (m.past(3, 4)) m.up(12);
        if (m.past(6, 10)) m.down(20);
        m.row(8, 7), m.push(5);
      });
  amend(187).jump(11)  // Skaexhuyx
      .melee(dash(10, 2, 5, 3))
      .ranged(shot(28, -15))
      .special({.K = 12, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.4, 12, 0.5);
        m.wideBreath(14, 30, 27, -15, slowFire, fastFire);
      });
  amend(188).walk(4.5).throws(4)  // Nomshiek
      .melee([](Move& m) {
        m.pace(0.4, 2, 0.6);
        if (m.past(1, 5)) m.forward(7);
        m.hit(2);
        m.chain(5, Fighter::ranged, Move::turning, 8);
      })
      .ranged(with(Strike::ground, [](Move& m) {
        if (m.shoot(4, 6)) m.spawn<SurgeAtk>(59).move = true;
      }))
      .special({.K = 8, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.4, 8, 0.6);
        m.voice(Sound01, 1, 2), m.breathe(8, 9), m.voice("snd_Long_Growl", 10, 11);
        if (m.in(10, 46)) m.approach(12);
        m.hit(10);
      });
}

void rows189To201() {
  // Whatever ails it makes it angry and quick.
  // Zybroith
  amend(189).brawler().throws(3).endsWith(Fighter::special).steeled([](Move& m) { return m.ails() ? 1. : 0.; })
      .melee([](Move& m) {
        m.pace(m.ails() ? 0.5 : 0.4);
        if (m.past(3, 6)) m.forward(m.ails() ? 12 : 10);
        m.hit(4);
      })
      .ranged(with(Strike::blow, [](Move& m) {
        m.pace(m.ails() ? 0.6 : 0.5);
        if (m.past(2, 5) || m.past(7, 10)) m.forward(m.ails() ? 9 : 7);
        m.hit(3), m.rearm(6, 7);
        if (m.once(8, 9)) m.spawn<atkMASK>().Divs = 0.9;  // the second cut goes deeper
      }))
      .special({.speed = 0.6, .K = 10, .endCry = true, .aimLower = 40}, [](Move& m) {
        if (m.once(12, 14)) m.spawn<UltatkBurstAtk>(67, -26).eternal = true;
        returnBlade(m, {.thrown = 11, .loopFrom = 12, .loopUntil = 15, .caught = 17, .reach = 45});
        if (m.past(17, 24)) m.back(27 - m.me.image_index);
      });
  amend(191).walk(atNight(6, 4.2))  // Bravyok
      .melee([](Move& m) {
        m.pace(m.past(3, 7) ? 0.5 : 0.63);
        if (m.past(3, 6)) m.forward(Move::night() ? 22 : 15);
        if (m.in(4, 5) && m.me.CanCreateMask) m.spawn<SpAtkMASK>(51, -29);
        m.hit(4);
      })
      .ranged(back(4, 1, 6) + shot(21, -44))
      .special({.K = 6, .aimLower = 40}, [](Move& m) {
        const double speed = Move::night() ? 70 : 55;
        m.hit(8);
        m.dashes({8, 16, 24, 32, 40, 48}, 2, speed), m.dashes({12, 20, 28, 36, 44}, 2, -speed);
        m.pace(m.me.hspeed != 0 ? 0.8 : m.before(8) ? 0.3 : 0.4);
      });
  amend(192).jump(12)  // Bisvoen
      .melee(pace(0.5) + dash(15, 2, 5, 3))
      .ranged(pace(0.65) + shot(23, -36, 6))
      .special({.K = 10, .aimLower = 25}, [](Move& m) {
        m.pace(m.in(12, 20) ? 0.2 : 0.4);
        if (m.in(1, 21)) m.riseTo(110, 4);
        for (const auto& [now, ahead] : {std::pair{12, 10}, {14, 60}, {16, -40}}) {
          m.floorBurst(now, ahead);
          m.rearm(now + 1, now + 2);
        }
        m.land(21, 28);
      });
  amend(194).walk([](Move& m) { return within(m.me.own()->Player_COMBO * 0.5 + 3, 4, 8); })  // Shimchail
      .melee([](Move& m) {
        // The longer its series of hits, the wilder it gets.
        const double series = m.me.own()->Player_COMBO;
        m.pace(within(series * 0.1, 0.4, 0.8));
        if (m.past(2, 6)) m.forward(within(series * 5, 8, 50));
        m.hit(3);
      })
      .ranged(pace(0.5) + back(6, 3, 9) + shot(20, -39, 5))
      .special({.speed = 0.4, .K = 11, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.voice("snd_Beam_Charge", 2, 4);
        m.burst(13, 5, -46);
      });
  amend(195).walk(5)  // Kraenbryar
      .melee(dash(12, 2, 5, 3))
      .ranged(back(6, 4, 8) + up(6, 5, 6) + shots({{35, -28, -2}, {26, -28}, {35, -12, 2}}, 5) +
              sound("snd_Feather_Volley", 5))
      .special({.speed = 0.4, .K = 13, .endCry = true, .aimLower = 25}, [](Move& m) { m.burst(15, 28, -15); });
  amend(197).walk(4).jump(12)  // Dushioth
      .melee([](Move& m) {
        m.pace(m.in(4, 11) ? 0.8 : 0.5);
        if (m.in(1, 3)) m.back(6);
        if (m.past(2, 13)) m.forward(15);
        m.hit(3);
      })
      .ranged(barrage(38, -18, 5, 13, 2, "snd_Energy_Stream", {6, 10, 1, 4}))
      .special({.speed = 0.4, .K = 12, .aimLower = 30}, [](Move& m) {
        if (m.in(4, 29)) m.riseTo(140, 5);
        if (m.every(5, 10, 14, 28)) m.rainABomb();
        m.land(30, 37);
      });
  amend(198).walk(4)  // Wexgoir
      .melee([](Move& m) {
        m.pace(m.in(3, 8) ? 0.7 : 0.5);
        if (m.past(2, 9)) m.forward(15), m.up(1.5);
        m.hit(2);
      })
      .ranged(shot(34, -34))
      .special({.K = 13, .aimLower = 25}, [](Move& m) {
        m.pace(0.4, 16, 0.6);
        m.voice(Sound01, 1, 3);
        if (m.in(15, 45)) m.approach(20, 40);
        m.hit(15);
      });
  amend(199).walk(4).endsWith(Fighter::melee)  // Groweur (Black)
      .melee(with(Strike::ground, [](Move& m) {
        if (m.in(3, 6)) m.approach(5, 40);
        if (m.shoot(3, 5)) m.spawn<SurgeAtk>(25, -25).grav = false;
        m.hold<SurgeAtk>(25, -25);
      }))
      .ranged(pace(0.5) + aimed(9, -29, 5))
      .special({.K = 10, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 9, 0.5);
        if (m.past(1, 5)) m.back(5);
        if (m.past(1, 2)) m.up(4);
        threeWaves(m);
        m.voice(Sound01, 24, 26);
      });
  amend(200).walk(2.8).steeled(1)  // Rurdiul: Sleep Mode
      .melee(forward(8, 3, 5) + surge(10, 0, 5))
      .ranged(shot(27, -33, 5))
      .special({.K = 12, .aimLower = 25}, [](Move& m) {
        m.pace(0.28, 36, 0.4);
        m.voice("snd_Yawn", 1, 2);
        for (const double now : {14, 22, 30}) {
          if (m.once(now, now + 2)) m.spawn<UltatkBurstAtk>(11, -40), PlaySoundFX("snd_Snore");
          m.rearm(now + 2, now + 3);
        }
        if (m.staggers()) m.foe.hspeed = 0;
      });
  amend(201).shadow(30)  // Braova
      .melee([](Move& m) {
        m.pace(0.6);
        if (m.past(3, 6)) m.forward(12);
        m.hit(3), m.rearm(5, 6);
        if (m.once(6, 8)) m.spawn<SurgeAtk>(75);
      })
      .ranged(shot(64, -25))
      .special({.K = 11, .aimLower = 40}, [](Move& m) {
        m.pace(m.in(10, 28) ? 0.6 : 0.4);
        m.voice(Sound01, 1, 3);
        if (m.in(13, 27)) m.approach(20, 40);
        m.hit(12);
        if (m.shoot(28, 30)) m.spawn<UltatkBurstAtk>(100, floorTop - m.me.y);
      })
      .always([](Move& m) {
        if (m.me.own().exists<UltatkBurstAtk>()) m.lift(6), m.steer(4);
      });
}

void rows204To210() {
  amend(204).walk(4)  // Vesaka
      .melee(dash(8, 3, 6, 4) + chain(5, Fighter::ranged))
      .ranged(shots({{27, -45}, {37, -28}, {27, -14}}) + sound("snd_Feather_Volley", 4))
      .special({.K = 9, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(0.3, 9, 0.4);
        m.voice(Sound03, 3, 4), m.breathe(9, 10), m.voice(Sound01, 10, 11);
        if (!m.every(5, 8, 11, 29)) return;
        PlaySoundFX("snd_Feather_Volley");
        for (int i = 0; i < 5; i++) {
          const double way = random(-20, 45) * std::numbers::pi / 180, speed = random(8, 12);
          auto& one = m.spawn<UltatkSpATK>(25, -39);
          one.hspeed = std::cos(way) * speed * m.me.lado, one.vspeed = -std::sin(way) * speed;
          one.HasAngle = one.CollideFloor = true;
        }
      });
  amend(205).walk(4)  // Groweur
      .melee(pace(0.5) + dash(12, 2, 8, 3))
      .ranged([](Move& m) {
        m.pace(0.5);
        if (!m.shoot(5, 7)) return;
        m.spawn<SpAtkMASK>(10, -32).sprite = &art::sprite("spr_bullet13");
        m.spawn<SpAtkMASK>(0, -13), m.spawn<SpAtkMASK>(23, -13);
        PlaySoundFX("snd_Missile_Volley");
      })
      .special({.K = 13, .endCry = true, .aimLower = 25}, [](Move& m) {
        // Its quill bursts into a frost that freezes the foe.
        m.pace(0.3, 16, 0.4);
        if (m.past(1, 5)) m.back(5);
        if (m.past(1, 2)) m.up(4);
        if (m.once(16, 18)) m.spawn<UltatkSpATK>(19, -33).TurnBurst = true;
        m.voice(Sound01, 21, 23);
        if (!m.staggers() || !m.me.own().exists<UltatkBurstAtk>() || exists<obj_Frozen>()) return;
        inflict(m.foe.own(), ConditionSlot::extraSlot, Ailment::freeze);
        constexpr double melts = 150;
        if (m.me.own().player()) first<obj_Frozen>()->alarm[0] = melts;
      });
  amend(206).walk(4)  // Holjeisk
      .melee(pace(0.6) + dash(15, 3, 6, 4))
      .ranged(pace(0, 6, 0.6) + shot(32, -33, 6))
      .special({.speed = 0.4, .K = 8, .endCry = true, .aimLower = 25}, [](Move& m) { m.burst(10, 61, -30); });
  amend(207).throws(4)  // Genmoun (Virtue)
      .melee(dash(12, 3, 6, 4) + chain(5, Fighter::ranged))
      .ranged(back(6, 1, 4) + shot(62, -28))
      .special({.speed = 0.4, .K = 8, .aimLower = 30}, [](Move& m) {
        if (m.in(2, 4)) summon(Terrain::stormy);
        if (m.in(10, 27)) m.up(2);
        if (m.every(5, 6, 10, 30)) spawn<UltatkBurstAtk>(random(40, 498), floorTop, m.me.owner);
      });
  amend(208).distances(70, 35).walk(3.5)  // Nokvien
      .melee(pace(0.6) + dash(16, 4, 7, 5) + chain(8, Fighter::ranged))
      .ranged(pace(0.5) + shot(29, -32, 5))
      .special({.speed = 0.4, .K = 11, .aimLower = 25}, [](Move& m) {
        if (m.past(1, 10)) m.pace(0.15);
        // Two clones run out on each side, the later ones less far but higher.
        for (const auto& [now, speed, distance, height] : {std::tuple{3, 6, 120, 135}, {5, 4, 60, 200}}) {
          if (m.shoot(now, now + 1))
            for (const int side : {1, -1}) {
              auto& clone = m.spawn<obj_Nokvien_Clone>();
              clone.hspeed = speed * side, clone.image_xscale = -side;
              clone.goDist = distance, clone.altit = height;
            }
          m.rearm(now + 1, now + 2);
        }
        m.voice(Sound01, 3, 4);
        if (m.reaches(11)) m.each<obj_Nokvien_Clone>([](obj_Nokvien_Clone& clone) { clone.perform(); });
        if (m.in(10, 29)) m.riseTo(125, 7);
        m.burst(15, 15, -42);
        m.land(29, 36);
      });
  amend(209).walk(4).jump(12, 8).throws(4).steeled(1)  // Thivpios
      .melee(pace(0, 5, 0.9) + dash(20, 5, 11, 6))
      .ranged(pace(0, 6, 0.6) + shot(31, -35, 6))
      .special({.K = 17, .endCry = true, .aimLower = 25}, [](Move& m) {
        m.pace(m.past(1, 19) ? 0.75 : 0.4);
        m.voice("snd_Beam_Charge", 1, 2);
        m.burst(19, 30, -43);
      });
  amend(210)  // Genmoun (Vice)
      .melee(with(Strike::ground, [](Move& m) {
        // It steps back to call the lightning down where it stood.
        if (m.past(3, 5) && m.distance() < 90) m.back(10);
        if (m.once(4, 6)) m.spawn<SurgeAtk>(30, floorTop - m.me.y).grav = false;
      }))
      .ranged(back(6, 1, 4) + shot(68, -32))
      .special({.K = 7, .aimLower = 25}, [](Move& m) {
        m.voice(Sound01, 1, 3);
        if (m.in(2, 4)) summon(Terrain::darkness);
        if (m.in(9, 22)) m.pace(0.4), m.back(4), m.up(2.5);
        if (m.every(5, 7, 9, 22)) callLights(m, 150, 50);
      });
}

void rows214To230() {
  amend(214).baby().quietRecover()  // Xemnoeth
      .both(bubbles(8, -9, 5, 7))
      .special({.K = 9}, breathInTheAir(11, 17, 8, -9));
  amend(215).baby().neverShootsWalking().quietRecover().shadow(10)  // Ryrtruos
      .both(dash(8, 3, 6, 5) + back(4, 7, 11))
      .special({.K = 7}, [](Move& m) {
        if (m.in(9, 16)) m.up(1.5);
        m.stream(9, 16, 5, -5);
        m.hit(12);
      });
  amend(216).baby().quietRecover()  // Trekroir
      .both(bubbles(13, -11, 5, 7))
      .special({.K = 9}, breathInTheAir(11, 18, 10, -7));
  amend(217).baby().walk(3, "idle").quietRecover()  // Vryesh
      .both(spit(9, -13))
      .special({.K = 7}, breathInTheAir(9, 16, 5, -9));
  amend(218)  // Fanbeane
      .melee(pace(1, 8, 0.5) + up(3, 1, 2.2) + dash(8, 1, 8, 2))
      .ranged(shot(13, -15, 5))
      .special({.K = 8}, [](Move& m) {
        if (m.in(10, 22)) m.pace(0.4), m.forward(4);
        m.hit(10);
        m.drag();
      });
  amend(219)  // Fanbeane (Black)
      .melee(pace(0, 4, 0.5) + dash(7, 3, 7, 4))
      .ranged(shot(13, -15, 5))
      .special({.K = 6}, [](Move& m) {
        m.pace(0.3, 8, 0.4);
        if (m.in(7, 10)) m.approach(8);
        m.hit(8);
        m.drag();
      });
  amend(220).brawler()  // Nekvroka
      .melee(dash(8, 3, 6, 4))
      .ranged(dash(6, 2, 5, 3))
      .special({.K = 6, .aimLower = 25}, [](Move& m) {
        // Three uppercuts, each of which carries both of them higher.
        m.pace(0.3, 6, 0.4);
        for (const double now : {9, 15, 21})
          if (m.in(now, now + 3)) {
            m.up(4), m.forward(3), m.lift(5.5);
            if (m.staggers()) m.foe.hspeed = m.me.hspeed / 3;
          }
        if (m.at(16)) m.kick(8);
        m.hit(8);
        m.land(26, 31);
      });
  amend(221)  // Drepaka
      .melee([](Move& m) {
        m.pace(m.past(1, 8) ? 0.5 : 0.4);
        if (m.past(1, 11)) m.forward(m.before(8) ? 8 : 16 - m.me.image_index);  // it slides to a halt
        if (m.past(1, 2.2)) m.up(3);
        m.hit(2);
      })
      .ranged(shot(20, -16, 5))
      .special({.K = 11}, [](Move& m) {
        if (m.in(2, 3)) m.up(4);
        for (const double now : {13, 23, 33}) {
          m.voice(Sound01, now, now + 2);
          m.burst(now, 6, -33);
          m.rearm(now + 7, now + 9), m.breathe(now + 7, now + 9);
        }
      });
  amend(222).brawler().walk(2.4)  // Memgear
      .melee(dash(6, 3, 6, 4))
      .ranged(with(Strike::blow, [](Move& m) {
        if (m.past(2, 12)) m.forward(m.before(6) ? 9 : 16 - m.me.image_index);
        m.hit(3);
      }))
      .special({.speed = 0.4, .K = 13, .endCry = true}, [](Move& m) {
        if (m.past(4, 10)) m.back(6);
        for (const double hop : {15, 21, 27}) {
          if (m.in(hop, hop + 1)) m.up(4.5);
          m.voice(Sound01, hop, hop + 1), m.breathe(hop + 3, hop + 5);
        }
        m.row(15, 5), m.push(5);
      });
  amend(223).walk(3.1)  // Xaliova
      .melee(up(4, 2, 3) + strike(2) + forward(8, 2, 6))
      .ranged(shot(12, -15) + sound(Sound01, 4))
      .special({.K = 14, .endCry = true}, [](Move& m) {
        for (const double now : {6, 11, 27}) m.voice(Sound01, now, now + 1), m.breathe(now + 3, now + 5);
        m.breath(16, 24, 22, -15, {6, 8, -2, 2, false});
      });
  amend(224).walk(4).shadow(13)  // Tuvgriun
      .melee(up(3, 3, 4) + dash(12, 3, 6, 3))
      .ranged(shot(24, -16))
      .special({.K = 15, .aimLower = 25}, runLeapAndBomb);
  amend(225).brawler()  // Zakzaul
      .melee(dash(6, 3, 6, 4))
      .ranged(pace(3, 14, 0.6) + up(4.5, 3, 4) + dash(8, 3, 16, 3))
      .special({.speed = 0.4, .K = 7, .aimLower = 25}, [](Move& m) {
        // Rolled up, it goes after the foe and bursts open there.
        if (m.in(9, 18)) m.chase(7, 5);
        m.burst(17, 0, 0);
        if (m.in(18, 18.5)) m.kick(6);
        m.land(24, 29);
      });
  amend(226).flies("fly").quietRecover().endsWith(Fighter::special)  // Doxriyx
      .melee(strike(2) + forward(7, 2, 5))
      .ranged(shot(14, -18))
      .special({.speed = 0.4, .K = 12, .endCry = true, .aimLower = 40}, [](Move& m) {
        if (m.past(3, 10)) m.back(6);
        if (m.past(3, 3.5)) m.up(8);
        if (m.once(15, 17)) m.spawn<UltatkBurstAtk>(14, -18).eternal = true;
        returnBlade(m, {.thrown = 13, .loopFrom = 17, .loopUntil = 23, .caught = 24, .reach = 20});
      });
  amend(227).walk(2.8)  // Mirwyen
      .melee([](Move& m) {
        if (m.past(2, 10)) m.forward(m.before(6) ? 9 : 16 - m.me.image_index);
        m.hit(3);
      })
      .ranged(lob(10, -12, {.reach = 20, .longest = 25, .midAir = true}))
      .special({.K = 8, .aimLower = 15}, [](Move& m) {
        m.pace(m.in(2, 8) ? 0.2 : 0.4);
        if (!m.every(5, 8, 10, 20)) return;
        auto& one = m.bomb(10, -12);
        one.vspeed = random(-8, -4), one.hspeed = random(2, 10) * m.me.lado;
        one.hasDir = true;
      });
  amend(229).brawler().walk(2.8).jump(11).endsWith(Fighter::ranged)  // Pinaisk
      .melee(pace(2, 8, 0.6) + dash(7, 1, 10, 3))
      .ranged(with(Strike::ground, [](Move& m) {
        // It spins with the storm around it.
        m.pace(m.past(2, 10) ? 0.5 : 0.4);
        if (m.past(1, 4)) m.forward(4);
        if (m.shoot(3, 5)) m.spawn<SurgeAtk>().grav = false;
        m.hold<SurgeAtk>(0, 0);
      }))
      .special({.K = 10}, [](Move& m) {
        m.pace(m.past(2, 10) ? 0.5 : 0.4);
        if (m.reaches(3)) PlaySoundFX("snd_Wheel_Dash");
        for (const double hop : {13, 24, 36, 48}) {
          if (m.in(hop, hop + 0.5) && m.standing()) m.up(6), m.turn();
          if (m.in(hop, hop + 5)) m.forward(6);
          m.burst(hop + 5, 0, 0), m.rearm(hop + 8, hop + 9);
        }
        if (m.staggers()) m.foe.hspeed = 3 * m.me.lado;
      });
  amend(230).walk([](Move& m) { return m.before(5) ? 3. : 0.; })  // Chorbiar
      .melee(barrage(12, -13, 4, 8, 1, "snd_Water_Spray", {2, 4, -2, 2, false}))
      .ranged(shot(14, -13, 5))
      .special({.speed = 0.4, .K = 7}, [](Move& m) { m.burst(9, 12, -18); });
}

void rows231To250() {
  amend(231)  // Bisbriur
      .melee(dash(6, 1, 9, 3))
      .ranged(shot(15, -8))
      .special({.K = 9}, [](Move& m) {
        // Bubbles that drift slowly to the foe.
        m.breathe(9, 10);
        for (const double now : {11, 19, 27}) {
          if (m.once(now, now + 1)) {
            auto& low = m.spawn<UltatkBomb>(13, -17);
            low.grav = false, low.hspeed = m.me.lado;
          }
          m.voice(Sound01, now, now + 1);
          m.rearm(now + 2, now + 3), m.breathe(now + 2, now + 3);
          if (m.once(now + 4, now + 5)) {
            auto& high = m.spawn<UltatkBomb>(5, -20);
            high.grav = false, high.hspeed = 0.5 * m.me.lado, high.vspeed = -1;
          }
          m.rearm(now + 6, now + 7), m.breathe(now + 6, now + 7);
        }
      })
      .always(lullaby);
  amend(233).walk(3.3)  // Krarfeka
      .melee(dash(7, 2, 6, 3))
      .ranged(pace(0.55) + shot(25, -15, 6))
      .special({.speed = 0.4, .K = 11, .endCry = true}, [](Move& m) {
        m.voice(Sound01, 2, 4);
        if (m.in(13, 42)) m.pace(0.5), m.approach(12, 15);
        m.hit(14);
      });
  amend(235).baby().quietRecover()  // Jerhaeka
      .both(spit(12, -15))
      .special({.K = 10}, breathInTheAir(12, 18, 10, -16));
  amend(237).baby().quietRecover()  // Povroix
      .both(dash(6, 3, 7, 4))
      .special({.speed = 0.4, .K = 10}, [](Move& m) {
        for (const double now : {13, 20, 27, 34}) {
          if (m.in(now, now + 3)) m.forward(8);
          if (m.once(now, now + 2)) m.spawn<UltatkMASK>();
          m.rearm(now + 3, now + 4);
        }
      });
  amend(239).baby().quietRecover()  // Fixveith
      .both(bubbles(5, -10, 6, 9))
      .special({.K = 9}, breathInTheAir(11, 19, 9, -13));
  amend(240).baby().quietRecover()  // Dropeyx
      .both(bubbles(8, -7, 4, 6))
      .special({.K = 5}, breathInTheAir(7, 14, 7, -9));
  amend(241).baby().quietRecover()  // Mostraoth
      .both(dash(6, 2, 5, 3))
      .special({.K = 7}, breathInTheAir(9, 17, 9, -5));
  amend(242)  // Waebeul
      .melee(dash(6, 1, 5, 2))
      .ranged(shot(8, -17, 5))
      .special({.speed = 0.4, .K = 13}, [](Move& m) { m.burst(15, 0, 0); });
  amend(243).walk(2.7)  // Nezaok
      .melee(strike(2) + forward(8, 2, 4))
      .ranged(shot(23, -15))
      .special({.speed = 0.4, .K = 11, .endCry = true}, [](Move& m) {
        if (m.reaches(3)) PlaySoundFX("snd_Spark_Buzz");
        m.burst(13, 22, -16);
      });
  amend(244).jump(11)  // Jiryok
      .melee(dash(6, 3, 6, 4))
      .ranged(shot(11, -19))
      .special({.speed = 0.4, .K = 10, .endCry = true}, [](Move& m) {
        if (m.reaches(2)) PlaySoundFX("snd_Spark_Buzz");
        if (m.once(12, 14)) m.spawn<UltatkBurstAtk>().loop = 3;
      });
  amend(245).walk(2.6)  // Dipoath
      .melee(dash(6, 2, 5, 3))
      .ranged([](Move& m) {
        const BattleSide own = m.me.own();
        if (own.player() && own.monster().Skin != 2)
          m.shot(5, 7, 22, -9);
        else
          m.shot(5, 7, 19, -12);
      })
      .special({.speed = 0.5, .K = 13, .aimLower = 25}, grabAndSwing);
  // Timdruane
  amend(246).mid({.melee = 4, .ranged = 2, .jump = 2}).close({.melee = 1, .ranged = 2, .jump = 1}).neverShootsWalking()
      .melee(dash(6, 2, 5, 3))
      .ranged(forward(6, 2, 4) + hangingSurge(2, -26))
      .special({.speed = 0.4, .K = 6, .endCry = true, .aimLower = 15}, [](Move& m) {
        m.voice(Sound01, 7, 8);
        if (!m.every(6, 6, 8, 23)) return;
        auto& one = m.bomb(random(-60, 60), -80);
        one.vspeed = -1, one.hspeed = random(-3, 3);
        one.hasDir = true;
      })
      .always(lullaby);
  amend(247).walk(3.7)  // Zawyka
      .melee(dash(8, 2, 5, 3))
      .ranged(shot(10, -14))
      .special({.K = 9}, [](Move& m) {
        m.pace(m.in(11, 35) ? 0.8 : 0.3);
        m.voice(Sound01, 1, 3);
        if (m.reaches(10)) m.kick(8);
        if (m.in(10, 36)) m.forward(m.distance() / 20 + 3);
        m.hit(12);
        m.drag();
      });
  amend(248).brawler()  // Vrohuok
      .melee(dash(7, 3, 6, 4))
      .ranged(pace(2, 13, 0.8) + dash(15, 6, 13, 6))
      .special({.speed = 0.4, .K = 13, .aimLower = 25}, [](Move& m) {
        if (m.in(15, 45)) m.approach(8);
        m.hit(15);
      });
  // Vroisk
  amend(249).mid({.melee = 3, .ranged = 2, .jump = 2}).close({.melee = 1, .ranged = 2, .jump = 1})
      .melee([](Move& m) {
        m.pace(0.5);
        if (m.past(2, 5)) m.approach(8);
        m.hit(3);
      })
      .ranged(with(Strike::ground, [](Move& m) {
        // A leap on the foe; the ground bursts on both sides.
        m.pace(m.past(2, 7) ? 0.5 : 0.4);
        if (m.in(2, 7) && std::abs(m.foe.x - m.me.x) > 6) m.forward(6);
        if (m.in(3, 3.5)) m.up(8);
        if (m.in(6, 8)) m.down(20);
        if (m.standing() && m.shoot(7, 10)) m.spawn<SurgeAtk>(25), m.spawn<SurgeAtk>(-25);
      }))
      .special({.K = 15, .endCry = true}, [](Move& m) {
        m.voice(Sound01, 2, 3);
        m.row(17, 5), m.push(5);
      });
  amend(250).walk(2.7).jump(9)  // Ragraor
      .melee(dash(7, 3, 6, 4))
      .ranged(lob(15, -49))
      .special({.K = 12}, [](Move& m) {
        if (m.in(14, 28)) m.back(0.2);
        m.breath(14, 28, 26, -19);
      });
}

}  // namespace

void writeRows160To250() {
  rows160To172();
  rows176To188();
  rows189To201();
  rows204To210();
  rows214To230();
  rows231To250();
}
