// What people on the roads have beside them, because they talk about it. At most 60 x 64 pixels.
#include "art/ground/solids.h"
#include "art/ground/things.h"

namespace art::ground {
namespace {

using enum Grain;

constexpr Stuff plain(Dye dye, double light = 4.4, Grain grain = smooth) { return {dye, light, grain}; }
constexpr Stuff shining(int ramp, double light) { return {{ramp}, light, smooth, 0, 0, true}; }
constexpr Stuff timber = plain({EARTH}, 4.4, wood), planks = plain({EARTH, SAND, .4}, 4.8, wood),
                steel = plain({STEEL}, 4.6, metal), iron = plain({INK, STEEL, .4}, 3.8, metal), gold = plain({SAND}, 5),
                paper = plain({STONE, SAND, .2}, 6.2), dark = shining(INK, .8);

Picture teapot(int) {  // its lid is still being looked for
  Model m;
  m.of(plain({BLUE, STONE, .3}, 5)).ball({0, 6, 0}, {7, 6, 6}), m.limb({5, 5, 0}, {12, 11, 1}, 1.8, 1.1);
  m.ring({-7, 7, 0}, 3.6, 1), m.drum({0, 10, 0}, 2, 4.4, 4.4), m.of(dark).drum({0, 12, 0}, .6, 3.4, 3.4);
  m.of(gold).ball({0, 5, 6}, {2, 2, 1});
  return m.picture();
}

Picture suitcase(int) {
  Model m;
  m.of(plain({FIRE, EARTH, .4}, 4.6)).box({0, 8, 0}, {12, 7, 4}, 1.6), m.of(planks).ring({0, 16, 0}, 3.4, 1);
  m.of(gold).box({-7, 8, 4}, {1, 7, .8}, .4), m.box({7, 8, 4}, {1, 7, .8}, .4);
  m.of(plain({TEAL}, 5.4)).ball({-1, 10, 4.4}, {3, 3, .8}), m.of(paper).box({3, 5, 4.4}, {2.4, 1.8, .6}, .3);
  m.of(timber).limb({14, 0, 3}, {19, 24, 0}, 1.1, .9);  // one very good stick
  return m.picture();
}

Picture stones(int) {  // a collection, by size
  Model m;
  constexpr Dye dyes[] = {{STONE}, {STONE, FIRE, .4}, {STONE, BLUE, .5}, {SAND, STONE, .4}, {INK, VIOLET, .4}};
  constexpr double sizes[] = {8.6, 7, 5.6, 4.4, 3.2};
  double x = -20;
  for (int i = 0; i < 5; i++) {
    m.of(plain(dyes[i], 4.8, rock)).ball({x += sizes[i], sizes[i] * .7, 0}, {sizes[i], sizes[i] * .8, sizes[i] * .8});
    x += sizes[i] + 1.4;
  }
  return m.picture();
}

Picture shelf(int) {  // nothing is on it any more
  Model m;
  m.of(timber).box({-15, 18, 0}, {1.4, 18, 5}), m.box({15, 18, 0}, {1.4, 18, 5});
  for (const double y : {5., 18., 31.}) {
    m.of(planks).box({0, y, 0}, {15, 1.2, 5});
    for (const double x : {-9., 0., 9.}) m.of(plain({ROSE}, 5)).ball({x, y + 2, 1}, {3.6, 1.4, 3});
  }
  return m.picture();
}

Picture raincloud(int drop) {
  Model m;
  m.of(plain({STEEL, BLUE, .3}, 5));
  m.ball({0, 52, 0}, {11, 7, 7}), m.ball({-9, 50, 0}, {7, 4.6, 6}).melted(3), m.ball({10, 50, 0}, {7, 5, 6}).melted(3);
  m.of(shining(BLUE, 6));
  for (int i = 0; i < 6; i++) {
    const double y = 3 + (i * 17 + drop * 9) % 38, x = i * 4. - 10;
    m.limb({x, y, 6}, {x - .6, y + 4, 6}, .7, .5);
  }
  return m.picture();
}

Picture grill(int) {  // buns, a pan and the little flags
  Model m;
  m.of(iron).box({0, 9, 0}, {14, 3, 7}, 1);
  for (const double x : {-12., 12.}) m.limb({x, 0, 4}, {x, 8, 4}, 1.1, 1.1);
  m.of(shining(FIRE, 5)).box({0, 8, 7}, {9, 1, .6}, .3);
  m.of(plain({INK}, 2.6, metal)).drum({-5, 12, 0}, 2, 6.4, 7), m.limb({1, 14, 1}, {8, 15, 2}, 1, 1);
  m.of(plain({SAND, EARTH, .4}, 5.2)).ball({-5, 15, 0}, {4.4, 2.4, 4}), m.ball({10, 14, 0}, {3.8, 3, 3.6});
  for (const auto& [x, dye] : {std::pair{-13., FIRE}, {13., TEAL}})
    m.of(timber).limb({x, 12, -4}, {x, 27, -4}, .6, .6), m.of(plain({dye}, 5)).box({x + 3.4, 25, -4}, {3, 2, .5}, .2);
  return m.picture();
}

Picture rockets(int) {  // a spider lives in the fuse
  Model m;
  m.of(planks).box({0, 6, 0}, {13, 6, 7}, .8), m.of(dark).box({0, 12, 0}, {11, .8, 5.4}, .3);
  for (const auto& [x, dye] : {std::pair{-8., FIRE}, {0., BLUE}, {8., LEAF}}) {
    m.of(plain({dye}, 4.8)).drum({x, 11, 0}, 14, 3, 3), m.of(gold).drum({x, 25, 0}, 6, 3.6, .4);
    m.of(paper).drum({x, 17, 0}, 2, 3.3, 3.3);
  }
  m.of(timber).limb({13, 10, 4}, {19, 3, 8}, .6, .6), m.of(dark).ball({19, 3, 8}, {1.6, 1.4, 1.4});
  return m.picture();
}

Picture bench(int) {
  Model m;
  m.of(timber);
  for (const double x : {-14., 14.}) m.limb({x, 0, 3}, {x, 8, 3}, 1.3, 1.3), m.limb({x, 0, -4}, {x, 18, -5}, 1.3, 1.1);
  m.of(planks).box({0, 9, 0}, {18, 1.2, 5}), m.box({0, 14, -5}, {18, 1.4, .9}), m.box({0, 18, -5}, {18, 1.2, .9});
  return m.picture();
}

Picture bucket(int up) {  // Barbara
  Model m;
  const double y = up ? 15 : 13;
  m.of(steel).drum({0, 0, 0}, 11, 6.6, 8.6, .8), m.hoop({0, 11, 0}, 8, 1),
      m.of(shining(BLUE, 6)).drum({0, 10.6, 0}, .8, 7, 7);
  m.of(plain({TEAL, STEEL, .4}, 5.2)).ball({-1, y, 0}, {5.4, 3.4, 3}), m.limb({3, y + 1, 0}, {7, y + 4, 0}, 2, 1);
  m.limb({7, y + 4, 0}, {9, y + 9, 0}, 1, 1.2), m.limb({7, y + 4, 0}, {12, y + 4, 0}, 1, 1.2);
  m.of(plain({ROSE}, 5)).limb({-3, y - .6, 3}, {4, y + 1, 2}, .8, .6),
      m.of(dark).ball({-4, y + 1.2, 2.4}, {.8, .8, .8});
  return m.picture();
}

Picture cushions(int) {  // a bell, a glove, and nothing yet
  Model m;
  m.of(plain({VIOLET}, 3.8)).box({0, 5, 0}, {20, 5, 6}, 1.2), m.of(gold).box({0, 1, 6.4}, {20, .8, .6}, .2);
  for (const double x : {-13., 0., 13.}) m.of(plain({ROSE, FIRE, .3}, 5)).ball({x, 11, 1}, {5, 2, 4});
  m.of(gold).drum({-13, 12, 1}, 5, 3, 1.6), m.ball({-13, 17, 1}, {1, 1, 1});
  m.of(plain({TEAL}, 5)).ball({0, 14, 1}, {2.4, 3, 1.6});
  for (const double x : {-1.8, 0., 1.8}) m.limb({x, 15, 1}, {x * 1.3, 19, 1}, .8, .7);
  return m.picture();
}

Picture dumbbells(int) {
  Model m;
  for (const auto& [x, z, size] : {std::array{-6., -4., 5.}, {5., 6., 4.}}) {
    m.of(steel).limb({x - 7, size, z}, {x + 7, size, z}, 1.2, 1.2);
    m.of(iron).ball({x - 8, size, z}, {3, size, size}), m.ball({x + 8, size, z}, {3, size, size});
  }
  return m.picture();
}

Picture bottles(int) {
  Model m;
  m.of(plain({LEAF, TEAL, .4}, 4.8)).drum({-8, 0, 0}, 9, 3, 3), m.drum({-8, 9, 0}, 5, 2.4, 1.1);
  m.limb({2, 3, 4}, {10, 3, 5}, 3, 3), m.limb({10, 3, 5}, {16, 3, 6}, 1.6, 1.1);
  m.of(plain({EARTH, FIRE, .3}, 4.6)).drum({3, 0, -5}, 8, 2.6, 2.6), m.drum({3, 8, -5}, 4, 2, 1);
  m.of(paper).box({-8, 5, 3}, {2, 2, .5}, .2);
  return m.picture();
}

Picture showcase(int) {  // everything but one
  Model m;
  m.of(timber).box({0, 14, -3}, {17, 14, 2}, .8), m.of(plain({VIOLET, INK, .4}, 2.6)).box({0, 14, -1}, {15, 12, 1}, .3);
  m.of(planks).box({0, 8, 0}, {15, .8, 3}, .2), m.box({0, 18, 0}, {15, .8, 3}, .2);
  constexpr int gems[] = {FIRE, TEAL, SAND, ROSE, BLUE, LEAF, VIOLET};
  for (int i = 0; i < 7; i++)
    m.of(shining(gems[i], 5.4)).ball({i % 4 * 7. - 10.5, (i < 4 ? 21. : 11.), 1}, {2.2, 2.6, 1.6});
  m.of(paper).box({10.5, 9.8, 2}, {2.6, 1, .5}, .2);  // the label is up already
  return m.picture();
}

Picture newspapers(int) {
  Model m;
  for (int i = 0; i < 5; i++) m.of(paper).box({i % 2 * 1.2 - .6, 1.4 + i * 2.4, 0}, {9, 1, 6}, .3);
  m.of(plain({STONE}, 3)).box({0, 12, -3.4}, {6, .6, .9}, .1);
  for (const double z : {0., 2.6, 5.}) m.box({z - 3, 12, z}, {4, .6, .3}, .1);
  m.of(timber).box({0, 6, 6.4}, {.7, 6, .5}, .1);
  return m.picture();
}

Picture doctorsbag(int) {
  Model m;
  m.of(plain({EARTH, INK, .3}, 3.8)).box({0, 6, 0}, {10, 6, 5}, 2), m.ball({0, 11, 0}, {9, 3, 4}).melted(2);
  m.of(dark).box({0, 13, 0}, {7, 1, 1.4}, .5), m.of(gold).ring({0, 15, 0}, 3, .8);
  m.of(paper).ball({0, 7, 5}, {4, 4, 1}), m.of(shining(FIRE, 4.4)).box({0, 7, 6}, {2.4, .8, .5}, .1),
      m.box({0, 7, 6}, {.8, 2.4, .5}, .1);
  return m.picture();
}

Picture pact(int) {  // it folds out, next to the sandwiches
  Model m;
  m.of(timber).drum({0, 0, 0}, 14, 3.4, 2), m.of(planks).drum({0, 14, 0}, 2, 14, 14, .6);
  m.of(paper).box({-4, 16.6, 2}, {5, .6, 4}, .2), m.box({-4, 11, 8.6}, {5, 5.6, .5}, .2),
      m.box({-3, 3, 10}, {5, 3, .5}, .2);
  m.of(dark);
  for (int i = 0; i < 4; i++) m.box({-4, 14.6 - i * 2.4, 9.4}, {3.4, .4, .4}, .1);
  m.of(plain({SAND}, 5.6)).box({7, 17.4, 0}, {3.4, 1.2, 2.6}, .5),
      m.of(plain({LEAF}, 5)).box({7, 18.6, 0}, {3.6, .5, 2.8}, .2),
      m.of(plain({SAND}, 5.6)).box({7, 19.6, 0}, {3.4, .8, 2.6}, .5);
  return m.picture();
}

Picture brokenrod(int) {
  Model m;
  m.of(gold).limb({-13, 2, 4}, {-1, 2, 1}, 1.3, 1.3), m.limb({2, 2, 5}, {13, 2, -1}, 1.3, 1.3);
  m.of(shining(SAND, 7)).ball({-15, 3, 4.6}, {3, 3, 2.4}), m.of(plain({STONE}, 6)).ring({-15, 3, 4.6}, 4, .7);
  return m.picture();
}

Picture frogs(int croak) {  // they are not allowed to help
  Model m;
  for (int i = 0; i < 3; i++) {
    const double x = i * 11 - 11., fat = croak == i % 2 ? 4.6 : 4;
    m.of(plain({LEAF, i == 1 ? SAND : TEAL, .25}, 4.8)).ball({x, 3, 0}, {4.4, 3.4, 4}),
        m.ball({x, 2.6, 2}, {fat, 2.6, 2.4});
    for (const int side : {-1, 1})
      m.of(plain({LEAF}, 5.2)).ball({x + side * 2.2, 6.4, 1}, {1.5, 1.5, 1.5}),
          m.of(dark).ball({x + side * 2.2, 6.8, 2.4}, {.7, .7, .6});
  }
  return m.picture();
}

constexpr Thing all[] = {
    {"teapot", 0, 0, 1, teapot},
    {"suitcase", 0, 0, 1, suitcase},
    {"stones", 0, 0, 1, stones},
    {"shelf", 0, 0, 1, shelf},
    {"raincloud", 40, 64, 2, raincloud, Thing::spans},
    {"grill", 0, 0, 1, grill},
    {"rockets", 0, 0, 1, rockets},
    {"bench", 0, 0, 1, bench},
    {"bucket", 24, 26, 2, bucket},
    {"cushions", 0, 0, 1, cushions},
    {"dumbbells", 0, 0, 1, dumbbells},
    {"bottles", 0, 0, 1, bottles},
    {"showcase", 0, 0, 1, showcase},
    {"newspapers", 0, 0, 1, newspapers},
    {"doctorsbag", 0, 0, 1, doctorsbag},
    {"pact", 0, 0, 1, pact},
    {"brokenrod", 0, 0, 1, brokenrod},
    {"frogs", 40, 16, 2, frogs},
};

}  // namespace

std::span<const Thing> belongings() { return all; }

}  // namespace art::ground
