// The moves of species 2 to 28, and of the dark look of species 4.
#include "battle/fighters/move-set.h"
#include "battle/fighters/rows.h"
#include "screen/sound.h"

namespace {

// Flames while it hovers, then a leap away.
void flameAndLeapBack(Move& m) {
  if (m.in(8, 16)) m.up(1.5);
  m.stream(8, 16, 10, -15);
  m.hit(8);
  if (m.at(16)) m.kick(8);
  if (m.past(16, 21)) m.back(6);
}

void windFromTheMouth(Move& m) {
  if (m.in(16, 25)) m.back(1);
  m.stream(16, 25, 20, -9);
  m.hit(17);
}

// Something falls from the sky around the fighter, which is carried up a little by each.
void rain(Move& m, double slowest, double fastest) {
  m.up(4), m.back(1);
  auto& drop = m.spawn<UltatkSpATK>(random(-10, 15), -80);
  drop.vspeed = random(slowest, fastest);
  drop.CollideFloor = true;
}

// Each row keeps its layout: one attack a line.
// clang-format off
void babies() {
  set(2).baby().quietRecover()  // Vinkroar
      .both(bubbles(5, -9, 5, 7))
      .special({.K = 7}, [](Move& m) {
        if (m.in(8, 16)) m.up(1.5);
        m.stream(8, 16, 5, -9);
        m.hit(8);
      });
  set(9).baby().quietRecover()  // Quoxbiur
      .both(bubbles(8, -7, 4, 6))
      .special({.K = 6}, [](Move& m) {
        m.stream(7, 15, 9, -7);
        m.hit(8);
      });
  set(10).baby().quietRecover()  // Shaxpaul
      .both(bubbles(5, -7, 5, 7))
      .special({.K = 10, .endCry = true}, [](Move& m) {
        if (m.in(12, 20)) m.up(1.5);
        m.stream(12, 20, 13, -7);
        m.hit(12);
        m.voice(Sound01, 1, 3), m.breathe(4, 6), m.voice(Sound01, 22, 24);
      });
  set(11).baby().quietRecover().neverShootsWalking()  // Faetraeth
      .both(dash(6, 3, 7, 5))
      .special({.K = 9}, [](Move& m) {
        if (m.in(12, 20)) m.up(1.5);
        m.stream(12, 20, 5, -6);
        m.hit(12);
      });
  set(12).baby().quietRecover().walk(4.5).neverShootsWalking()  // Laewuen
      .both(dash(7, 2, 4, 4))
      .special({.K = 7, .endCry = true}, [](Move& m) {
        if (m.before(7)) m.pose("atkSP_start");
        m.stream(8, 16, 8, -9);
        if (m.once(8, 9)) m.spawn<UltatkMASK>(), PlaySoundFX("snd_shock");
        m.voice(Sound03, 1, 3), m.breathe(10, 12), m.voice(Sound01, 18, 20);
      });
}

}  // namespace

void writeRows2To28() {
  babies();
  set(3).quietRecover(MoveSet::opponents)  // Shegoar
      .melee(dash(6, 1, 7, {3, 6}))
      .ranged([](Move& m) {
        m.shot(5, 7, 14, -12);
        m.speak(1, 3);
      })
      .special({.K = 7}, [](Move& m) {
        flameAndLeapBack(m);
        m.speak(1, 3);
      });
  set(4).quietRecover(MoveSet::opponents)  // Shegoar (Black)
      .melee(dash(6, 4, 7, 5))
      .ranged([](Move& m) {
        m.shot(5, 7, 14, -12);
        m.speak(1, 3);
      })
      .special({.K = 7}, flameAndLeapBack);
  set(4.1).quietRecover()  // the dark Shegoar (Black)
      .melee(dash(7, 1, 4, 2))
      .ranged(shot(21, -22))
      .special({.K = 7}, [](Move& m) {
        if (m.in(9, 22)) m.back(2);
        m.stream(9, 22, 12, -25);
        m.hit(9);
      });
  set(5).quietRecover(MoveSet::opponents)  // Lemreira
      .melee([](Move& m) {
        if (m.past(2, 4)) m.forward(10);
        m.hit(3);
        m.speak(1, 3);
      })
      .ranged(shot(29, -25, 5))
      .special({.K = 10}, [](Move& m) {
        if (m.in(11, 24)) m.back(0.2);
        m.stream(11, 24, 25, -27);
        m.hit(11);
        m.speak(10, 12);
      });
  set(6).quietRecover()  // Skemdyoth
      .melee(dash(6, 4, 7, 5))
      .ranged(shot(17, -15))
      .special({.speed = 0.6, .K = 15, .endCry = true}, [](Move& m) {
        if (m.every(3, 15, 16, 24, 1)) rain(m, 8, 20);
        m.voice(Sound02, 1, 3), m.breathe(4, 6), m.voice(Sound02, 9, 11);
      });
  set(7).brawler().quietRecover(MoveSet::opponents)  // Bravtroeth
      .melee(dash(6, 1, 7, {1, 5}))
      .ranged(with(Strike::blow, [](Move& m) {
        if (m.past(4, 10)) m.forward(8);
        if (m.past(4, 5)) m.up(6.5);
        m.hit(m.me.own().player() ? 4 : 3);
      }))
      .special({.K = 8}, [](Move& m) {
        if (m.in(10, 16)) m.pace(0.4), m.forward(4);
        if (m.in(16, 26)) m.pace(0.5), m.forward(7);
        m.hit(10);
        m.drag();
        if (m.at(16)) m.kick(8);
      });
  set(8).quietRecover()  // Krevchaesh
      .melee(dash(6, 1, 7, {3, 6}))
      .ranged(shot(14, -12, 5))
      .special({.K = 7}, flameAndLeapBack);
  set(13).quietRecover().jump(12)  // Fostruesh
      .melee(dash(6, 1, 7, {1, 5}))
      .ranged(shot(18, -7, 6))
      .special({.speed = 0.45, .K = 14}, windFromTheMouth);
  set(14).quietRecover().jump(11)  // Drolskiax
      .melee([](Move& m) {
        if (m.past(2, 8)) m.forward(6), m.up(1.3);
        m.hit(3);
      })
      .ranged(shot(8, -9))
      .special({.K = 9}, [](Move& m) {
        if (m.in(2, 2.5)) m.kick(8);
        if (m.from(9)) m.pace(0.6);
        if (m.in(11, 36)) m.forward(3);
        m.hit(11);
        m.drag();
      });
  set(15).shooter().quietRecover()  // Brinvruel
      .melee(shot(26, -28))
      .ranged(shot(25, -30, 5))
      .special({.speed = 0.4, .K = 7}, [](Move& m) { m.burst(9, 30, 0); });
  set(16).quietRecover()  // Damdoesh
      .melee(dash(6, 3, 6, 4))
      .ranged(shot(12, -14, 5))
      .special({.speed = 0.4, .K = 6}, [](Move& m) {
        if (m.in(9, 17)) m.pose("atkSP_underground"), m.chase(7);
        m.burst(17, 0, 0);
        if (m.in(17, 17.5)) m.kick(12);
      });
  set(17).quietRecover().jump(12)  // Yevdrayx
      .melee(dash(6, 1, 7, {1, 5}))
      .ranged(shot(18, -7, 6))
      .special({.speed = 0.45, .K = 14}, windFromTheMouth);
  set(18).quietRecover().jump(11)  // Noxtail
      .melee(dash(6, 2, 5, 3))
      .ranged(shot(26, -12, 5))
      .special({.K = 9, .endCry = true}, [](Move& m) {
        if (m.from(9) && !m.after(30)) m.pace(0.6);
        if (m.in(11, 33)) m.forward(4);
        m.hit(11);
        m.drag();
        m.voice(Sound01, 4, 6), m.breathe(10, 12), m.voice(Sound01, 37, 39);
      });
  set(19).quietRecover().jump(12)  // Skumzyur
      .melee(dash(7, 2, 8, 3))
      .ranged(shot(10, -14))
      .special({.speed = 0.6, .K = 7, .endCry = true}, [](Move& m) {
        if (m.every(8, 7, 8, 22, 1)) rain(m, 10, 10);
        m.voice(Sound01, 1, 3);
      });
  set(20).shooter().quietRecover(MoveSet::opponents)  // Dylneane
      .melee(shot(28, -16, 6))
      .ranged(shot(29, -15, 7))
      .special({.K = 11, .endCry = true, .end = 47}, [](Move& m) {
        if (m.before(12)) m.pose("atkSP_start");
        if (m.after(27)) m.pace(0.5);
        m.stream(13, 27, 14, -16);
        m.hit(13);
        m.voice(Sound01, 27, 29);
      });
  set(21).quietRecover(MoveSet::opponents)  // Xufuyx
      .melee(dash(6, 2, 5, 3))
      .ranged(shot(16, -17, 5))
      .special({.K = 7}, [](Move& m) {
        if (m.in(8, 18)) m.up(1.5);
        m.stream(8, 18, 10, -15);
        m.hit(8);
        if (m.in(18, 18.2)) m.kick(6);
        if (m.past(18, 21)) m.back(6);
      });
  set(22).quietRecover()  // Bodaen
      .melee(dash(6, 3, 9, {4, 8}))
      .ranged(shot(15, -8, 5))
      .special({.K = 7}, [](Move& m) {
        if (m.in(8, 16)) m.back(2);
        m.stream(8, 16, 10, -15);
        m.hit(8);
        if (m.at(19)) m.kick(11);
      });
  set(23).quietRecover()  // Shulrair
      .melee(dash(7.5, 3, 6, 4))
      .ranged(shot(14, -15))
      .special({.K = 5}, [](Move& m) {
        if (m.from(5)) m.pace(0.6);
        if (m.in(8, 32)) m.forward(3);
        m.hit(7);
        if (m.before(32)) m.drag();
      });
  set(24).quietRecover()  // Chesmail
      .melee(dash(8, 2, 8, 3))
      .ranged(shot(18, -13, 5))
      .special({.K = 8}, [](Move& m) {
        if (m.at(1)) m.kick(8);
        if (m.in(1, 8)) m.forward(3);
        if (m.in(1, 10)) m.kick(0.4);
        if (m.at(10)) m.kick(12);
        m.burst(10, 30, 0);
        if (m.in(11, 18)) m.back(8);
      });
  set(25).quietRecover()  // Tratroesh
      .melee([](Move& m) {
        if (m.past(1, 4)) m.forward(4);
        if (m.past(7, 12)) m.back(7);
        m.hit(3);
      })
      .ranged(shot(13, -23))
      .special({.K = 6}, [](Move& m) {
        m.row(8, 4);
        m.push(5);
        if (m.past(16, 21)) m.back(7);
      });
  set(26).brawler().quietRecover().walk(4)  // Xonloira
      .melee([](Move& m) {
        if (m.past(3, 9)) m.forward(8);
        if (m.past(3, 4)) m.up(6.5);
        m.hit(4);
      })
      .ranged(dash(8, 3, 6, 4))
      .special({.K = 7}, [](Move& m) {
        if (m.before(8)) m.pose("atkSP_start");
        if (m.from(8)) m.pace(0.6);
        if (m.in(7, 33)) m.forward(8);
        m.hit(8);
        m.drag();
      });
  set(27).quietRecover().jump(12)  // Dytroix
      .melee(dash(7, 3, 6, 4))
      .ranged(shot(17, -14, 5))
      .special({.K = 8}, [](Move& m) {
        if (m.in(9, 9.2)) m.kick(10);
        if (!m.once(10, 11)) return;
        for (const auto& [across, upwards] : {std::pair{2, 5}, {-2, 5}, {4, 4}, {-4, 4}}) {
          auto& bamboo = m.spawn<UltatkBomb>(7, -20);
          bamboo.hspeed = across, bamboo.vspeed = -upwards;
        }
      });
  set(28).quietRecover()  // Niroix
      .melee(dash(7, 3, 9, 4))
      .ranged(shot(6, -27))
      .special({.K = 6}, [](Move& m) {
        m.row(8, 4);
        m.push(5);
      });
}
