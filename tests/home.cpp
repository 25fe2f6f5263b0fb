// needs: game
// The screens of the player's home, played with taps.
#include "home/home.h"

#include "home/furniture.h"
#include "play.h"
#include "record/items.h"
#include "record/save.h"
#include "record/state.h"
#include "screen/pieces.h"
#include "screen/toasts.h"
#include "shell/start.h"
#include "tables/rooms.h"

namespace {

// Three monsters are enough for the storage tests: the partner in slot 1, one more in the first
// box and one in the second. A box holds sixty, so slot 62 is nest 2 of box 2.
class HomeTest : public Play {
 protected:
  void SetUp() override {
    gameStartDefaults();
    addHomeRooms(world);
    global.ZuvoInBattle = 1;
    put(1, 41, "Pip"), put(2, 3, "Ember"), put(62, 7, "Moss");
  }
  // The two names differ on purpose: a test that finds "somebody" knows that the name fell back on
  // OGName.
  void put(int slot, int kind, const std::string& name) {
    Monster& one = global.slot[slot];
    one = {};
    one.zuvo = kind, one.OGName = "somebody", one.ZuvoName = name;
  }
  void open(int room) {
    world.go(room);
    frames(2);
  }
  // Nests count from 1, ten to a row. Nest 12 gives column 1 and row 1, so the tap lands at 315,
  // 87.
  void nest(int n) { tap(290 + (n - 1) % 10 * 25, 58 + (n - 1) / 10 * 29); }
  void box(int n) { tap(272 + 20 * n, 238); }
  // The frames between press, move and release let the room see each step by itself instead of all
  // three at once.
  void drag(double x, double y, double toX, double toY) {
    point(InputEvent::press, x, y), frames(8);
    point(InputEvent::move, toX, toY), frames(2);
    point(InputEvent::release, toX, toY), frames(30);
  }
};

// The first three are the x of the mode buttons; modes is the y they share.
constexpr double rearrange = 314, favourite = 402, convert = 490, modes = 268;

}  // namespace

TEST_F(HomeTest, WhoIsMovedTakesEverythingAlong) {
  global.slot[2].HeldItem = 30, global.slot[2].IsFavorite = 1, global.slot[2].level = 44;
  open(storageRoom);
  tap(rearrange, modes);
  nest(1);
  EXPECT_EQ(global.slot[1].zuvo, 41) << "the partner stays";
  frames(60);
  // Ember is lifted from slot 2, the page turns to box 2, and the same nest there is slot 62. Moss
  // lived in it, so the two change places by way of the hand.
  nest(2), box(2), nest(2);  // and who lived there is in the hand now
  EXPECT_EQ(global.slot[62].ZuvoName, "Ember");
  EXPECT_EQ(global.slot[62].level, 44);
  EXPECT_EQ(global.slot[62].HeldItem, 30);
  tap(rearrange, modes);
  EXPECT_EQ(global.CanArrange, 1) << "not with somebody in the hand";
  nest(3);
  EXPECT_EQ(global.slot[63].ZuvoName, "Moss");
  tap(rearrange, modes);
  EXPECT_EQ(global.CanArrange, 0);
  EXPECT_EQ(global.slot[2].zuvo, -1);
}

TEST_F(HomeTest, FavouritesAndThePartnerAreNeverLetGo) {
  open(storageRoom);
  tap(favourite, modes), nest(2);
  EXPECT_EQ(global.slot[2].IsFavorite, 1);
  tap(convert, modes), nest(2), nest(1);
  EXPECT_EQ(global.slot[2].zuvo, 3);
  EXPECT_EQ(global.slot[1].zuvo, 41);
  frames(60);
  // The same tap that set the mark takes it away again, and only then does converting empty the
  // slot, which shows as -1.
  tap(favourite, modes), nest(2), tap(convert, modes), nest(2);
  EXPECT_EQ(global.slot[2].zuvo, -1);
}

TEST_F(HomeTest, APartnerIsChosenAndNamed) {
  open(storageRoom);
  nest(2), tap(202, 248);
  EXPECT_EQ(global.ZuvoInBattle, 2);
  tap(100, 100);
  world.input.typed = "Ember the Great and Terrible";
  // The typed name has 28 characters and 18 are kept. Pip's name is checked too, since the ending
  // tap falls on his nest.
  frames(2), nest(1);  // this tap ends the edit first
  EXPECT_EQ(global.slot[2].ZuvoName, "Ember the Great an");
  EXPECT_EQ(global.slot[1].ZuvoName, "Pip");
  tap(rearrange, modes), tap(rearrange, modes), tap(100, 100);
  world.input.typed.clear();
  frames(2), key(Key::Enter);
  EXPECT_EQ(global.slot[2].ZuvoName, "somebody") << "nobody is without a name";
  device().touch = true;
  tap(100, 100);
  // The name is emptied in the record while the edit is still open, so closing has to fill it in
  // from OGName before the save is read back.
  global.slot[2].ZuvoName.clear();
  ASSERT_TRUE(mayClose() && readSave(0));
  EXPECT_EQ(global.slot[2].ZuvoName, "somebody") << "not even if the game is closed meanwhile";
}

TEST_F(HomeTest, SkillsAreLearnedInTheirOrder) {
  // Learning takes two taps: one on the skill, given as an offset within the tree, and one on the
  // button that buys it.
  const auto learn = [&](double x, double y) { tap(34 + x, 94 + y), tap(427, 258); };
  global.KS_Points = 18;
  open(skillRoom);
  learn(128, 143);
  EXPECT_EQ(global.KelvarSkill[3], 0) << "two others come first";
  // The skill refused above is bought once the other two are there. The three cost 11 of the 18
  // points.
  learn(40, 80), learn(40, 143), learn(128, 143);
  EXPECT_EQ(global.KelvarSkill[3], 1);
  EXPECT_EQ(global.KS_Points, 7);
  tap(270, 55);
  learn(128, 17);
  EXPECT_EQ(global.KelvarSkill[8], 0);
  learn(40, 17), learn(128, 17);
  EXPECT_EQ(global.KelvarSkill[8], 0.2) << "one point is missing for the second step";
  global.KS_Points = 5;
  // One more purchase goes from 0.2 to 0.6, so the steps of a skill need not be equal.
  frames(60), learn(128, 17);
  EXPECT_EQ(global.KelvarSkill[8], 0.6);
}

TEST_F(HomeTest, TheSkillsOpenWithTheirQuest) {
  const auto toTheTree = [&] { tap(440, 150), frames(60); };
  open(profileRoom);
  toTheTree();
  EXPECT_EQ(world.room().number, profileRoom);
  global.quest_finished[64] = 1;
  // The flag was set while the profile was open, so the room is left and entered again before the
  // second try.
  open(mainRoom), open(profileRoom);
  toTheTree();
  EXPECT_EQ(world.room().number, skillRoom);
  tap(519, 18), frames(60);
  EXPECT_EQ(world.room().number, profileRoom);
}

TEST_F(HomeTest, OnlyAnEarnedLookIsWorn) {
  constexpr double back = 112, next = 426;
  const auto step = [&](double arrow) { tap(arrow, 150); };
  global.slot[1].zuvo = 245, global.slot[1].Skin = 3;
  global.quest_finished[26] = 1;
  open(skinRoom);
  EXPECT_EQ(active().Skin, 1) << "everybody comes in as born";
  // The arrows move on even over a look that is not worn; otherwise the next step could not reach
  // the third.
  step(next);
  EXPECT_EQ(active().Skin, 1) << "the second look is not earned";
  step(next);
  EXPECT_EQ(active().Skin, 3);
  step(next);
  EXPECT_EQ(active().Skin, 3) << "there is no fourth";
  global.SkinUnlocked[1] = 1;
  step(back);
  EXPECT_EQ(active().Skin, 2);
}

TEST_F(HomeTest, ALookIsSeenInEveryPicture) {
  for (const double kind : {4, 34, 44, 245, 373, 527}) {
    Monster one;
    one.zuvo = kind;
    for (const char* pose : {"icon", "portrait", "figure", "stature", "home_idle"}) {
      one.Skin = 1;
      const auto born = pictureOf(one, pose).frame(0).pixels;
      one.Skin = 2;
      EXPECT_NE(pictureOf(one, pose).frame(0).pixels, born) << kind << ' ' << pose;
    }
  }
}

TEST_F(HomeTest, TheRoomIsFurnished) {
  give(77, 13), give(79);
  open(decorationPage);
  for (int n = 0; n < 12; n++) drag(61, 40, 40 + 38 * n, 150);
  EXPECT_EQ(global.DecoCount, 12);
  EXPECT_EQ(owned(77), 1);
  drag(61, 40, 300, 150);
  EXPECT_EQ(owned(77), 1) << "twelve are enough";
  const double before = global.DecoX[12];
  drag(before, 200, 500, 150);
  EXPECT_EQ(global.DecoX[12], 500);
  // Escape comes while the button is still held, and the release that follows must not set
  // anything down.
  const auto thinkBetter = [this](double x, double y) {
    point(InputEvent::press, x, y), frames(8);
    point(InputEvent::move, 300, 150), key(Key::Escape);
    point(InputEvent::release, 300, 150), frames(2);
  };
  thinkBetter(500, 200);
  EXPECT_EQ(global.DecoX[12], 500);
  drag(500, 200, 470, 250);
  EXPECT_EQ(global.Deco[12], 0);
  // One was left in the bag and one came back from the room, which makes two; a drag given up from
  // the shelf takes none.
  thinkBetter(61, 40);
  EXPECT_EQ(owned(77), 2);
  EXPECT_EQ(global.DecoCount, 11);
  open(decorationPage);
  int standing = 0;
  for (const obj_Decoration& one : all<obj_Decoration>()) standing += one.MyID == 77;
  EXPECT_EQ(standing, 11);
  constexpr int mushroom = 117;
  global.Deco[1] = mushroom;
  open(decorationPage);
  // A smaller depth is nearer to the viewer. The first decoration must itself be a mushroom, or it
  // fails against its own depth.
  for (const obj_Decoration& one : all<obj_Decoration>())
    EXPECT_TRUE(one.MyID == mushroom || one.depth > first<obj_Decoration>()->depth) << "the small ones stand in front";
}
