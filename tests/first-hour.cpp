// needs: game
// The first hour, played with the hands of a newcomer: from the first signal to the last lesson.
#include <gtest/gtest.h>

#include <filesystem>

#include "art/font.h"
#include "core/chrome.h"
#include "core/dialogue.h"
#include "core/items.h"
#include "core/keyboard.h"
#include "core/prompts.h"
#include "core/save.h"
#include "core/toasts.h"
#include "core/transition.h"
#include "engine/files.h"
#include "game.h"
#include "pet/care.h"
#include "pet/pet.h"
#include "pet/toys.h"
#include "story/guide.h"
#include "story/intro.h"
#include "story/lessons.h"
#include "story/passages.h"
#include "story/story.h"
#include "training/bar.h"
#include "training/kinds.h"
#include "training/results.h"
#include "training/setup.h"

namespace {

namespace fs = std::filesystem;
constexpr int introRoom = 3, evolutionRoom = 15;
constexpr double yesX = 203, noX = 335, answersY = 199;
constexpr double firstAnswer = 268, secondAnswer = 282;

class Newcomer : public testing::Test {
 protected:
  World world;
  void SetUp() override {
    std::clog.setstate(std::ios::failbit);
    savesFolder() = fs::temp_directory_path() / ("quorin-test-" + std::to_string(std::random_device()()));
    device() = {};
    moveIn(world);
    // A plain evolution screen: the lesson and the way back.
    world.add({.number = evolutionRoom, .name = "room_Evolution", .build = [] {
                 placeMenuFrame(mainRoom);
                 placeLessons();
               }});
    gameStartDefaults();
  }
  void TearDown() override { fs::remove_all(savesFolder()); }

  // ---- hands

  void run(int frames) {
    while (frames-- > 0) device().microseconds += 1e6 / 30, playFrame(world);
  }
  void point(InputEvent::Kind kind, double x, double y) {
    world.input.add({.kind = kind, .x = x, .y = y});
    run(1);
  }
  void tap(double x, double y) { point(InputEvent::press, x, y), point(InputEvent::release, x, y); }
  void tap(const Instance& one) { tap(one.x, one.y); }
  void key(Key key) {
    world.input.add({.kind = InputEvent::keyDown, .key = key});
    run(1);
    world.input.add({.kind = InputEvent::keyUp, .key = key});
    run(1);
  }
  void type(std::string text) {
    world.input.add({.kind = InputEvent::text, .typed = std::move(text)});
    run(1);
  }
  template <class Reached>
  testing::AssertionResult until(Reached reached, int frames = 900) {
    while (frames-- > 0 && !reached()) run(1);
    if (reached()) return testing::AssertionSuccess();
    return testing::AssertionFailure() << "waits in room " << room().number << " at step " << global.Tutorial[0] << ", "
                                       << global.Tutorial[1] << ", " << global.Tutorial[2];
  }
  // Reads on until nobody speaks any more, or until there is something to answer.
  void read() {
    EXPECT_TRUE(until([] { return shownLine() != nullptr; }));
    for (int taps = 0; taps < 500; taps++) {
      if (!shownLine()) run(2);  // she may only have stopped to hand something over
      const TalkBox* line = shownLine();
      if (!line || (line->IsAsking && !line->typing())) return;
      tap(269, 240);
    }
    FAIL() << "the talk never ends";
  }
  void answer(bool yes) {
    ASSERT_TRUE(until([] { return exists<obj_Warning_Yes_No>(); }));
    run(3);
    tap(yes ? yesX : noX, answersY);
  }
  void drag(int item, double x, double y) {
    for (const obj_FoodSlot& slot : all<obj_FoodSlot>())
      if (slot.ID == item) point(InputEvent::press, slot.x, slot.y);
    point(InputEvent::move, x, y);
    point(InputEvent::release, x, y);
  }
  void giveToPet(int item) {
    ASSERT_TRUE(until([] { return first<obj_Zuvo>()->calm(); }));
    const Box pet = first<obj_Zuvo>()->bounds();
    drag(item, (pet.left + pet.right) / 2, (pet.top + pet.bottom) / 2);
  }

  // ---- chapters

  void enter(int room) {
    world.forgetRooms();
    world.go(room);
    run(1);
  }
  double lesson() { return global.Tutorial[1]; }
  bool playerMayAct() { return !exists<obj_TutorialYelsi>() && !exists<obj_Transition>(); }

  void meetTheGuide(bool rebirth, std::function<void()> chooseEgg) {
    enter(introRoom);
    read();
    ASSERT_TRUE(until([] { return exists<obj_PlayerTypeName>(); }));
    run(2);
    type("Mira");
    key(Key::Enter);
    answer(true);
    read();
    answer(rebirth);
    read();
    chooseEgg();
    ASSERT_TRUE(until([] { return room().number == mainRoom; }));
  }
  void takeSurprise() {
    tap(269, firstAnswer);
    read();
  }

  void train(std::initializer_list<int> grades) {
    ASSERT_TRUE(until([] { return room().number == trainingRoom; }));
    for (const int wished : grades) {
      ASSERT_TRUE(until([] { return exists<obj_TrainingArrow>() && first<obj_TrainingArrow>()->Correndo; }));
      auto& arrow = *first<obj_TrainingArrow>();
      const auto over = [&](TrainingZone::Part part) {
        for (const TrainingZone& zone : all<TrainingZone>())
          if (zone.part == part) return (zone.bounds().left + zone.bounds().right) / 2;
        return 0.;
      };
      arrow.hspeed = 0;
      arrow.x = wished == perfect ? over(TrainingZone::middle) : wished == good ? over(TrainingZone::left) : 130;
      tap(269, 150);
    }
    ASSERT_TRUE(until([] { return exists<obj_Training_Result_Screen>(); }));
    ASSERT_TRUE(until([] { return first<obj_Training_Result_Screen>()->CanLeave; }));
    tap(269, 150);
    ASSERT_TRUE(until([] { return room().number == homeRoom(); }));
  }
};

}  // namespace

TEST_F(Newcomer, PlaysTheWholeHour) {
  meetTheGuide(true, [this] { takeSurprise(); });
  EXPECT_EQ(global.KelvarName, "Mira");
  EXPECT_EQ(global.AgeEnabled, 1);
  EXPECT_EQ(global.Tutorial[0], 10);

  read();
  ASSERT_TRUE(until([this] { return lesson() == 2.1; }));
  EXPECT_TRUE(active().egg()) << "it hatches only once the guide has finished";
  ASSERT_TRUE(until([] { return !active().egg(); }, 62));

  read();
  ASSERT_TRUE(until([this] { return lesson() == 6; }));
  giveToPet(Care::smallMeat);
  EXPECT_EQ(global.Mitem[Care::smallMeat], 49);
  read();
  read();  // the dropping
  ASSERT_TRUE(until([this] { return lesson() == 10; }));
  const auto& dropping = *first<obj_Coco>();
  drag(Care::broom, dropping.x, dropping.y - 8);
  read();
  ASSERT_TRUE(until([this] { return lesson() == 16; }));
  drag(Care::ball, first<obj_Zuvo>()->x + 30, 150);
  read();
  EXPECT_EQ(lesson(), 18);
  tap(269, secondAnswer);
  read();
  ASSERT_TRUE(until([] { return room().number == trainingSetup; }));

  read();
  ASSERT_TRUE(until([this] { return playerMayAct(); }));
  tap(*first<obj_Back_Button>());  // not yet
  read();
  EXPECT_EQ(room().number, trainingSetup);
  ASSERT_EQ(count<obj_Training_Buttons>(), 1);
  tap(*first<obj_Training_Buttons>());
  train({perfect, good, missed});
  EXPECT_EQ(active().xp, 90);
  read();
  ASSERT_TRUE(until([this] { return lesson() == 25; }));
  EXPECT_LT(active().Energy, 100);
  giveToPet(Care::protein);
  ASSERT_TRUE(until([] { return active().Energy == 100 && first<obj_Zuvo>()->calm(); }));
  constexpr double trainingButtonX = 102, buttonsY = 266;
  tap(trainingButtonX, buttonsY);
  ASSERT_TRUE(until([this] { return room().number == trainingSetup && playerMayAct(); }));
  tap(*first<obj_Training_Buttons>());
  train({good, good, good});
  EXPECT_EQ(active().level, 2);
  read();
  ASSERT_TRUE(until([] { return room().number == evolutionRoom; }));

  read();
  ASSERT_TRUE(until([this] { return playerMayAct(); }));
  active().EvoStage = 2;
  lessonDone();
  tap(*first<obj_Back_Button>());
  ASSERT_TRUE(until([] { return room().number == mainRoom; }));
  read();
  ASSERT_TRUE(until([] { return !exists<obj_Tutorial_CTRL>(); }));
  EXPECT_EQ(lesson(), 32);
  EXPECT_FALSE(exists<obj_TutorialYelsi>());
  EXPECT_EQ(global.Mitem[Care::smallMeat], 49);
  EXPECT_EQ(global.Mitem[Care::bandage], 15);
  EXPECT_EQ(global.Mitem[Care::medicine], 8);
  EXPECT_EQ(global.Mitem[Care::protein], 4);
  EXPECT_EQ(active().fome, 0);
}
