// needs: game
// The globe is spun by a finger, its pins lead to the places, and gear is chosen beside it.

#include "art/interface/globe.h"

#include "game.h"
#include "play.h"
#include "record/state.h"
#include "screen/transition.h"
#include "tables/rooms.h"
#include "world/gear.h"
#include "world/globe.h"
#include "world/maps.h"

namespace {

class GlobeTest : public Play {
 protected:
  void SetUp() override {
    moveIn(world);
    addMapChoice(world);
    world.go(0);
    global.Tutorial[4] = 4;
    world.go(mapChoice);
    frames(1);
  }
  obj_QuorinWorld& globe() { return *first<obj_QuorinWorld>(); }
  void drag(double from, double to) { point(InputEvent::press, from, 280), point(InputEvent::release, to, 280); }
  // The middle of a pin's head on the screen.
  void tapPin(int map) {
    int x = 0, y = 0;
    ASSERT_TRUE(art::placeOnGlobe(map, int(globe().image_index), x, y));
    tap(137 + x, 166 + y - 12);
  }
};

TEST_F(GlobeTest, ADragSpinsItByItsLength) {
  const struct {
    double from, to, speed;
  } drags[] = {{200, 125, 0.5}, {50, 200, -1}, {200, 185, 0}, {250, 290, 0}, {290, 100, 0}};
  for (const auto& one : drags) {
    drag(one.from, one.to);
    EXPECT_NEAR(globe().image_speed, one.speed, 0.0001) << one.from << " to " << one.to;
    frames(100);
    EXPECT_EQ(globe().image_speed, 0);
    EXPECT_EQ(globe().image_index, std::floor(globe().image_index)) << "it rests on a whole picture";
  }
  drag(250, 50);
  frames(5);
  EXPECT_TRUE(globe().turning());
  drag(100, 100);
  EXPECT_FALSE(globe().turning()) << "a tap stops it";
  point(InputEvent::press, 250, 280);
  frames(100);
  point(InputEvent::release, 50, 280);
  EXPECT_FALSE(globe().turning()) << "who waited too long did not mean to spin it";
}

TEST_F(GlobeTest, PinsStandOnTheirPlaces) {
  const struct {
    int map, turn, x, y;
  } pins[] = {{0, 0, -9, -14}, {0, 17, 68, -14}, {17, 2, -12, 9}, {21, 6, 71, 20}, {15, 1, -73, -32}};
  int x = 0, y = 0;
  for (const auto& one : pins) {
    ASSERT_TRUE(art::placeOnGlobe(one.map, one.turn, x, y)) << one.map;
    EXPECT_EQ(x, one.x) << one.map;
    EXPECT_EQ(y, one.y) << one.map;
  }
  EXPECT_FALSE(art::placeOnGlobe(0, 4, x, y));
}

TEST_F(GlobeTest, ATicketLeadsToThePlaceAndNothingElseAnswersMeanwhile) {
  tapPin(villageOfOstrevel);
  ASSERT_EQ(global.butCanClick, 0);
  drag(250, 50);
  EXPECT_FALSE(globe().turning());
  tap(183, 264);  // "Close"
  EXPECT_EQ(global.butCanClick, 1);
  tapPin(0);
  EXPECT_EQ(global.butCanClick, 1) << "the plains are not open yet: there is no pin";

  tapPin(villageOfOstrevel);
  tap(91, 264);  // "Let's go!"
  frames(60);
  ASSERT_EQ(here(), &maps()[villageOfOstrevel]);
  EXPECT_EQ(global.butCanClick, 1);
}

TEST_F(GlobeTest, GearIsChosenFromItsRow) {
  tap(372 + 29, 72);
  EXPECT_EQ(global.HuntGear[1], 27);
  // The knob brings the end of a row into reach; the globe does not turn from it.
  point(InputEvent::press, 356, 115);
  point(InputEvent::move, 522, 115);
  point(InputEvent::release, 200, 115);
  EXPECT_FALSE(globe().turning());
  frames(1);
  point(InputEvent::press, 356, 115), point(InputEvent::move, 522, 115);
  frames(2);
  point(InputEvent::release, 522, 115);
  tap(372 + 5 * 29, 136);
  EXPECT_EQ(global.HuntGear[2], 463);

  global.HuntGear[3] = 26, global.HuntGear[4] = 4999;
  mendGear();
  EXPECT_EQ(global.HuntGear[2], 463);
  EXPECT_EQ(global.HuntGear[3], 66);
  EXPECT_EQ(global.HuntGear[4], 70);
}

}  // namespace
