// Species without attacks of their own in the other files: they strike, shoot and breathe in the common way. How they
// walk, jump and keep their distance is their own all the same, told here as "value: species".
#include "battle/attacks/looks.h"
#include "battle/fighters/move-set.h"
#include "battle/fighters/rows.h"
#include "tables/species.h"

namespace {

constexpr int babyStage = 2;

void commonAttacks(MoveSet& row, bool baby) {
  const Action strike = dash(8, 2, 5, 3);
  baby ? row.both(strike) : row.melee(strike).ranged(shot(20, -20));
  row.special({.K = 5}, [](Move& m) {
    if (m.in(7, 20)) m.back(0.2);
    m.stream(7, 20, 22, -19);
    if (m.once(7, 8)) m.spawn<UltatkMASK>().breathe(Breath());
  });
}

struct Those {
  Amount value;
  std::vector<double> species;
};

const Those walks[] = {
    {6.5, {432}},
    {5, {124, 195, 590}},
    {4.5, {131, 133, 135, 142, 188, 426, 431, 545, 597, 641}},
    {4.3, {163}},
    {4.2, {370, 380, 488}},
    {4, {93,  95,  99,  113, 119, 128, 136, 139, 149, 150, 160, 162, 164, 170, 181, 197,
         198, 199, 203, 204, 206, 224, 262, 296, 300, 330, 334, 348, 354, 372, 381, 403,
         406, 423, 434, 461, 475, 547, 576, 580, 586, 623, 625, 636, 639, 643}},
    {3.8, {352}},
    {3.7, {117, 134, 247, 433, 575, 640}},
    {3.6, {251, 593}},
    {3.5, {120, 159, 172, 208, 368, 378, 577, 596, 601}},
    {3.4, {571, 645}},
    {3.3, {233}},
    {3.2, {97, 460}},
    {3.1, {223}},
    {2.8, {91, 200, 227, 229, 421, 422, 435, 436, 437}},
    {2.7, {243, 250, 440, 441, 442, 443, 444, 445}},
    {2.6, {632}},
    {2.5, {294, 412, 546}},
    {2.4, {222, 598}},
    // Some are at home on a field of the battle, or at night; others feel their wounds or their luck.
    {onField(aquatic, 6, 4), {424}},
    {onField(natural, 6.5, 4.5), {430}},
    {onField(stony, 5, 4), {125}},
    {onField(stony, 5.2, 4.2), {377}},
    {onField(swampy, 3, 1.5), {629}},
    {[](Move&) { return device().hour > 18 || device().hour < 6 ? 6 : 4.2; }, {191}},
    {[](Move&) { return device().hour > 18 || device().hour < 6 ? 6. : 4.; }, {331}},
    {[](Move& m) { return within(m.health() * 7, 3, 7); }, {132, 478}},
    {[](Move& m) { return within(m.health() * 8, 4, 8); }, {578}},
    {[](Move& m) { return m.health() < 0.5 ? 6. : 5.; }, {463}},
    {[](Move& m) { return within(m.me.own()->Player_COMBO * 0.5 + 3, 4, 8); }, {194}},
    {[](Move& m) { return m.before(5) ? 3. : 0.; }, {230}},
};

const Those jumps[] = {
    {13, {432}},
    {12, {96,  105, 119, 121, 123, 134, 137, 140, 149, 150, 183, 192, 197, 257, 302, 334, 351, 352, 353, 355, 360,
          362, 378, 413, 431, 433, 438, 461, 462, 463, 535, 539, 547, 548, 576, 586, 601, 618, 623, 625, 634, 636}},
    {11, {106, 133, 142, 176, 179, 187, 229, 244, 252, 284, 354, 403, 415, 416, 426, 460, 567, 600}},
    {10.5, {91, 110}},
    {9, {104, 125, 146, 250}},
    {8.5, {435, 436, 437}},
    {8, {166, 340, 412, 421, 422, 629}},
    {onField(aquatic, 12, 10), {184, 424}},
    {onField(natural, 14, 12), {430}},
};

struct Distances {
  double far, near;
  std::vector<double> mid, close, species;
};
const std::vector<double> usualMid = {7, 7, 7, 8, 8, 8, 4, 4}, usualClose = {7, 7, 7, 4};
const Distances distances[] = {
    {50, 20, {7, 7, 7, 8, 8, 4, 4}, {7, 8, 8, 4}, {103, 125, 131, 133, 135, 142, 180, 189, 220, 222, 225, 229,
                                                   248, 249, 331, 426, 428, 438, 442, 444, 573, 580, 597, 639}},
    {50, 20, {7, 7, 8, 8, 8, 4, 4}, {7, 7, 7, 3, 3, 4}, {166, 378, 379, 416, 435, 436, 437, 445, 509}},
    {65, 35, usualMid, usualClose, {154, 156, 644}},
    {50, 20, usualMid, {7, 7, 8, 4}, {124, 640}},
    {50, 20, {7, 7, 7, 7, 8, 8, 4, 4}, {7, 8, 8, 4}, {246, 497}},
    {50, 20, {7, 7, 7, 7, 8, 8, 4, 4}, {7, 7, 4, 4, 4}, {466, 487}},
    {50, 20, {7, 7, 8, 8, 8, 4, 4}, {7, 7, 4, 3, 4, 4}, {132}},
    {50, 30, usualMid, usualClose, {138}},
    {50, 20, {7, 7, 8, 8, 8, 4, 4}, {7, 7, 8, 4}, {140}},
    {80, 20, {7, 8, 8, 8, 4, 4}, {7, 7, 8, 4}, {183}},
    {70, 35, usualMid, usualClose, {208}},
    {50, 20, usualMid, {8, 8, 8, 4}, {346}},
    {90, 50, usualMid, usualClose, {362}},
    {50, 20, usualMid, {8, 8, 4, 4}, {413}},
    {70, 30, {7, 7, 8, 8, 8, 4, 4}, {7, 7, 4, 4}, {422}},
    {80, 40, usualMid, usualClose, {467}},
    {50, 20, usualMid, {7, 7, 7, 8, 4}, {572}},
    {70, 35, usualMid, {7, 7, 7, 8, 4}, {591}},
    {75, 50, {7, 7, 8, 8, 8, 4, 4}, {7, 4, 4, 4}, {629}},
};

// How lively they cheer when they have won, in pictures a frame.
const Those cheers[] = {{0.4, {370, 488, 514, 515, 516, 517}},
                        {0.35, {430, 431, 432, 497, 539}},
                        {0.3, {167, 296, 330, 433, 496, 589}},
                        {0.24, {644}},
                        {0.2, {441}}};

// The earth shakes under its feet, and it stands still at every step.
Amount stomp(double speed, int sound) {
  return [=](Move& m) {
    const bool treads = m.in(3, 3.5) || m.in(9, 9.5), held = m.foe.own()->ActivateSpecial == 1;
    if (treads && !held) ScreenShake(2, 2, sound);
    return m.in(3, 6) || m.from(9) ? 0. : speed;
  };
}

template <class F>
void forThose(std::initializer_list<double> species, F change) {
  for (const double one : species) change(amend(one));
}

void waysToWalk() {
  for (const Those& some : walks)
    for (const double one : some.species) amend(one).walk(some.value);
  constexpr int heavy = 220, heaviest = 221;
  amend(154).walk(stomp(2.5, heavy));
  amend(161).walk(stomp(4, heaviest));
  amend(340).walk(stomp(3, heavy));
  amend(644).walk(stomp(4, heaviest));
  amend(179).also(Fighter::walk, [](Move& m) { m.pace(0.3); });
  amend(184).walk([](Move& m) {
    if (global.Terrain == aquatic) m.pose("swim");
    return global.Terrain == aquatic ? 5. : m.in(3, 6) || m.from(9) ? 0. : 3.;
  });
  amend(635).walk([](Move& m) {
    if (global.Terrain == cold) m.pose("run");
    return m.onField(cold, 5, 3);
  });
  forThose({217, 267, 273, 343, 362, 621}, [](MoveSet& row) { row.walk(3, "idle"); });
  amend(433).walk(3.7, "idle");
  amend(590).walk(5, "walk_B");

  forThose({103, 124, 125, 131, 133, 135, 140, 142, 154, 180, 183, 184, 189, 215, 220, 222, 225, 229, 246, 248, 269,
            275, 277, 340, 346, 375, 423, 426, 428, 438, 442, 497, 573, 580, 589, 597, 621, 622, 639, 640, 644},
           [](MoveSet& row) { row.neverShootsWalking(); });
  forThose({107, 628}, [](MoveSet& row) { row.walkShot(Fighter::melee); });
  amend(358).walkShot([](Move& m) {
    constexpr double farOff = 120;
    const bool alone = m.distance() > farOff && !m.me.own().exists<Periferical>();
    return alone ? pick({Fighter::ranged, Fighter::melee, Fighter::melee}) : Fighter::ranged;
  });
}

void waysToJump() {
  for (const Those& some : jumps)
    for (const double one : some.species) amend(one).jump(some.value);
  amend(623).jump(12, 8);
  forThose({120, 124, 226}, [](MoveSet& row) { row.flies("fly"); });
  forThose({106, 166, 182, 343, 348, 358, 413, 416, 435, 437, 441, 442, 445, 462, 466, 467, 487, 509, 536, 541, 571},
           [](MoveSet& row) { row.hops(4, 2); });
  forThose({353, 360}, [](MoveSet& row) { row.hops(3, 5); });
  amend(362).hops(4, 3);
  amend(597).hops(4, 4);
  amend(431).hops(onField(arid, 5, 2), onField(arid, 3, 4));
  amend(132).hops([](Move& m) { return within(m.health() * 8, 4, 8); }, 2);
  forThose({140, 601}, [](MoveSet& row) { row.also(Fighter::jump, [](Move& m) { m.pose("walk"); }); });
}

// Armour that comes back whenever it has staggered, and other habits.
void habits() {
  const auto steeled = [](double hits) {
    return [hits](MoveSet& row) { row.also(Fighter::flinch, [hits](Move& m) { m.me.BossDef = hits; }); };
  };
  forThose({154, 160, 179, 183, 200, 335, 349, 376, 412, 539, 644}, steeled(1));
  forThose({362, 629}, steeled(2));
  forThose({100, 621}, [](MoveSet& row) {
    row.also(Fighter::flinch, [](Move& m) {
      if (global.Terrain == aquatic) m.me.BossDef = 1;
    });
  });
  amend(189).also(Fighter::flinch, [](Move& m) {
    const BattleSide own = m.me.own();
    if (own->BtlAtkCOND != 0 || own->BtlSpAtkCOND != 0 || own->BtlExtraCOND != 0) m.me.BossDef = 1;
  });

  forThose({95,  97,  113, 115, 146, 184, 214, 215, 216, 217, 226, 235, 237, 239, 240, 241, 255, 264, 267,
            269, 273, 275, 277, 280, 284, 288, 290, 413, 415, 416, 435, 436, 437, 455, 568, 569, 570},
           [](MoveSet& row) { row.quietRecover(); });
  forThose({575, 640}, [](MoveSet& row) {
    for (const double state : {Fighter::idle, Fighter::jump, Fighter::block})
      row.also(state, [](Move& m) { m.pace(0.4); });
  });
  amend(342).also(Fighter::block, [](Move& m) { m.pace(0.15); });
  for (const double state : {Fighter::idle, Fighter::recover})
    amend(590).also(state, [](Move& m) { m.pose("idle_B"); });
  for (const auto& [pace, those] : cheers)
    for (const double one : those) amend(one).also(Fighter::victory, [speed = pace](Move& m) { m.pace(speed(m)); });
  amend(539).also(Fighter::victory, [](Move& m) {
    constexpr double height = 180;
    m.me.y > height ? m.up(1.5) : m.hover();
  });
}

}  // namespace

void writeCommonRows() {
  for (const Species& one : allSpecies()) {
    if (one.stage < babyStage) continue;
    MoveSet& row = set(one.id);
    if (one.stage == babyStage) row.baby();
    commonAttacks(row, one.stage == babyStage);
  }
  for (const Distances& some : distances)
    for (const double one : some.species) amend(one).distances(some.far, some.near).mid(some.mid).close(some.close);
  amend(629).band(20, {7, 7, 7, 8, 4, 4});
  waysToWalk();
  waysToJump();
  habits();
}
