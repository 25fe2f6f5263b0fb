// needs: game
// The first hour, played with the hands of a newcomer: from the first signal to the last lesson.

#include "battle/battle.h"
#include "battle/commands.h"
#include "battle/fighters/fighter.h"
#include "battle/finish.h"
#include "game.h"
#include "pet/care.h"
#include "pet/pet.h"
#include "pet/toys.h"
#include "play.h"
#include "record/items.h"
#include "screen/chrome.h"
#include "screen/dialogue.h"
#include "screen/keyboard.h"
#include "screen/prompts.h"
#include "screen/toasts.h"
#include "screen/transition.h"
#include "story/guide.h"
#include "story/intro.h"
#include "story/reminder.h"
#include "story/teacher.h"
#include "tables/items.h"
#include "tables/rooms.h"
#include "talk/talk.h"
#include "training/bar.h"
#include "training/kinds.h"
#include "training/results.h"
#include "training/scene.h"
#include "training/setup.h"
#include "world/maps.h"
#include "world/wild/wild.h"

namespace {

namespace fs = std::filesystem;
constexpr double yesX = 203, noX = 335, answersY = 199;
constexpr double firstAnswer = 268, secondAnswer = 282;

class Newcomer : public Play {
 protected:
  void SetUp() override {
    moveIn(world);
    gameStartDefaults();
  }

  // ---- hands

  using Play::tap;
  void tap(const Instance& one) { tap(one.x, one.y); }
  void type(std::string text) {
    world.input.add({.kind = InputEvent::text, .typed = std::move(text)});
    frames(1);
  }
  template <class Reached>
  testing::AssertionResult until(Reached reached, int patience = 900) {
    while (patience-- > 0 && !reached()) frames(1);
    if (reached()) return testing::AssertionSuccess();
    return testing::AssertionFailure() << "waits in room " << room().number << " at step " << global.Tutorial[0] << ", "
                                       << global.Tutorial[1] << ", " << global.Tutorial[2];
  }
  // Reads on until nobody speaks any more, or until there is something to answer.
  void read() {
    EXPECT_TRUE(until([] { return shownLine() != nullptr; }));
    for (int taps = 0; taps < 500; taps++) {
      if (!shownLine()) frames(2);  // she may only have stopped to hand something over
      const TalkBox* line = shownLine();
      if (line && line->IsAsking) frames(readingPause + 1);  // a question wants to be read
      if (!line || line->IsAsking) return;
      tap(269, 240);
    }
    FAIL() << "the talk never ends";
  }
  void answer(bool yes) {
    ASSERT_TRUE(until([] { return exists<obj_Warning_Yes_No>(); }));
    frames(readingPause + 1);
    tap(yes ? yesX : noX, answersY);
  }
  // To a place in the room, which may be seen close up.
  void drag(int item, double x, double y) {
    for (const obj_FoodSlot& slot : all<obj_FoodSlot>())
      if (slot.ID == item) {
        point(InputEvent::press, slot.x, slot.y);
        break;  // a frame has passed: the row may have changed
      }
    const double zoom = screenWidth / view().width;
    x = (x - view().x) * zoom, y = (y - view().y) * zoom;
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
    for (obj_Transition& change : all<obj_Transition>()) change.destroy();
    world.forgetRooms();
    world.go(room);
    frames(1);
  }
  void hearLesson(int room) {
    enter(room);
    read();
    EXPECT_TRUE(until([] { return !exists<obj_TutorialYelsi>(); }));
  }
  void meetTheGuide(bool rebirth) {
    type("Who is she?");  // nobody has asked for a name yet
    read();
    ASSERT_TRUE(until([] { return exists<obj_PlayerTypeName>(); }));
    frames(2);
    type("Mira");
    key(Key::Enter);
    answer(true);
    read();
    answer(rebirth);
    read();
  }
  void stopArrow(int wished) {
    ASSERT_TRUE(until([] { return exists<obj_TrainingArrow>() && first<obj_TrainingArrow>()->Correndo; }));
    auto& arrow = *first<obj_TrainingArrow>();
    arrow.x = 130;
    for (const TrainingZone& zone : all<TrainingZone>()) {
      if (wished == perfect && zone.part == TrainingZone::middle) arrow.x = zone.x;
      if (wished == good && zone.part == TrainingZone::left) arrow.x += zone.bounds().left + 1 - arrow.bounds().right;
    }
    arrow.hspeed = 0;
    tap(269, 150);
  }
  void train(std::initializer_list<int> grades) {
    ASSERT_TRUE(until([] { return room().number == trainingRoom; }));
    for (const int grade : grades) stopArrow(grade);
    ASSERT_TRUE(until([] { return exists<obj_Training_Result_Screen>(); }));
    tap(269, 150);  // too early
    ASSERT_TRUE(until([] { return first<obj_Training_Result_Screen>()->CanLeave; }));
    tap(269, 150);
    ASSERT_TRUE(until([] { return room().number == homeRoom(); }));
  }

  double lesson() { return global.Tutorial[1]; }
  // Does what she has asked for, if she has asked for anything.
  bool obey() {
    if (exists<obj_TutorialYelsi>() || exists<obj_Transition>()) return false;
    const int here = room().number;
    if (here == trainingSetup && global.Tutorial[2] == 3) {
      tap(*first<obj_Training_Buttons>());
      train({perfect, perfect, perfect});
    } else if (here == evolutionRoom && global.Tutorial[3] == 3) {
      tap(100, 150);  // the first card asks for level 2 alone
      answer(true);
    } else if (here == evolutionMenu || (here == evolutionRoom && global.Tutorial[3] == 4 && global.butCanClick)) {
      tap(*first<obj_Back_Button>());
    } else if (here == mainRoom && lesson() == 6) {
      giveToPet(Item::smallMeat);
    } else if (here == mainRoom && lesson() == 10 && exists<obj_Coco>()) {
      drag(Item::broom, first<obj_Coco>()->x, first<obj_Coco>()->y - 8);
    } else if (here == mainRoom && lesson() == 16 && !exists<obj_Ball>()) {
      drag(Item::ball, first<obj_Zuvo>()->x + 30, 150);
    } else {
      return false;
    }
    return true;
  }
  void learn(std::function<void()> everyFrame = [] {}) {
    for (int turns = 0; lesson() < 32; turns++) {
      ASSERT_LT(turns, 9000) << "waits at step " << lesson();
      everyFrame();
      const TalkBox* line = shownLine();
      if (line && line->IsAsking)
        frames(readingPause + 1), tap(269, secondAnswer);
      else if (line && !obey())
        tap(269, 240);
      else if (!obey())
        frames(1);
    }
  }
  void expectGifts() {
    EXPECT_EQ(global.Mitem[Item::smallMeat], 49);
    EXPECT_EQ(global.Mitem[Item::bandage], 15);
    EXPECT_EQ(global.Mitem[Item::medicine], 8);
    EXPECT_EQ(global.Mitem[Item::protein], 5);
  }
};

}  // namespace

TEST_F(Newcomer, PlaysTheWholeHour) {
  startGame(world);
  for (int taps = 0; taps < 60 && room().number != introRoom; taps++) tap(269, 205), frames(10);
  ASSERT_EQ(room().number, introRoom);
  meetTheGuide(true);
  tap(269, firstAnswer);
  read();
  ASSERT_TRUE(until([] { return room().number == mainRoom; }));
  EXPECT_EQ(global.KelvarName, "Mira");
  EXPECT_EQ(global.AgeEnabled, 1);

  read();
  EXPECT_TRUE(active().egg()) << "it hatches only once she has finished";
  ASSERT_TRUE(until([] { return !active().egg(); }, 62));
  learn();
  expectGifts();
  EXPECT_EQ(active().level, 2);
  EXPECT_EQ(active().fome, 0);
  frames(2);
  EXPECT_FALSE(exists<obj_Tutorial_CTRL>());
  EXPECT_FALSE(exists<obj_TutorialYelsi>());
}

// On arrival somebody is in view whom a partner fresh from the lessons can beat, by attacks from close by.
TEST_F(Newcomer, UsuallyWinsTheFirstFight) {
  constexpr int games = 20;
  int fair = 0, won = 0;
  for (int game = 0; game < games; game++) {
    SCOPED_TRACE(game);
    device().chance.seed(std::uint64_t(game));
    gameStartDefaults();
    global.KelvarName = "Mira";
    enter(mainRoom);
    learn();
    enter(firstVillageRoom);
    obj_Zuvo_HUNT* weakest = nullptr;
    for (obj_Zuvo_HUNT& one : all<obj_Zuvo_HUNT>())
      if (inView(one.bounds()) && !one.tooStrong() && (!weakest || one.iniLv < weakest->iniLv)) weakest = &one;
    if (!weakest) continue;
    fair++;
    const double x = weakest->x - view().x, y = weakest->y - weakest->Height() - view().y;
    tap(x, y), tap(x, y);
    ASSERT_TRUE(until([] { return room().number == battleRoom && !exists<obj_Battle_Countdown>(); }));
    EXPECT_NE(adviceForNewcomers(), "");
    constexpr double close = 60;
    ASSERT_TRUE(until(
        [this] {
          const bool ready = global.TimerAtk[obj_Command_Button::melee] == 0;
          if (ready && gap(playerSide.fighter(), opponentSide.fighter()) < close) key(Key::Z);
          return battleOver();
        },
        9000));
    won += int(global.Win);
    ASSERT_TRUE(until([] { return exists<BattleResult>(); }));
    EXPECT_EQ(adviceForNewcomers(), "") << "it is said once";
  }
  EXPECT_GE(fair, games - 1);
  EXPECT_GE(won, games * 0.6);
}

// The window may be closed in the middle of any lesson. Nothing is given twice, and nobody waits for a guide who has
// forgotten them.
TEST_F(Newcomer, ComesBackToEveryLesson) {
  global.KelvarName = "Mira";
  std::map<std::array<double, 3>, GameState> left;  // at home, in the gym, at the evolution
  enter(mainRoom);
  learn([&] { left.try_emplace({lesson(), global.Tutorial[2], global.Tutorial[3]}, global); });
  EXPECT_GT(left.size(), 35u);
  for (const auto& [steps, record] : left) {
    SCOPED_TRACE(testing::PrintToString(steps));
    global = record;
    enter(mainRoom);
    learn();
    expectGifts();
  }
  global = left.at({28, 5, 3});
  active().level = 1;
  enter(mainRoom);
  EXPECT_EQ(lesson(), 25) << "nobody may leave the evolution, and it has no card yet";
  active().level = 2;
  learn();
}

// A tablet may say that it is a desktop.
TEST_F(Newcomer, MayTypeWithAFinger) {
  world.go(introRoom);
  read();
  ASSERT_TRUE(until([] { return exists<obj_PlayerTypeName>(); }));
  frames(2);
  for (const bool finger : {false, true}) {
    world.input.add({.kind = InputEvent::press, .x = 269, .y = 150, .finger = finger});
    world.input.add({.kind = InputEvent::release, .x = 269, .y = 150});
    frames(10);
    ASSERT_EQ(exists<obj_Teclado_Virtual>(), finger);
  }
  first<obj_Teclado_Virtual>()->append("Mira");
  frames(2);
  first<obj_Teclado_Virtual>()->finish();
  frames(2);
  ASSERT_TRUE(exists<obj_Warning_Yes_No>());
  EXPECT_EQ(global.KelvarName, "Mira");
}

TEST_F(Newcomer, ChoosesAnEgg) {
  enter(introRoom);
  meetTheGuide(false);
  EXPECT_EQ(global.AgeEnabled, 0);
  tap(269, secondAnswer);
  read();
  ASSERT_TRUE(until([] { return exists<obj_ChooseEgg_HUD>(); }));
  const auto choose = [this](int id, bool yes) {
    for (const obj_ChooseEgg& egg : all<obj_ChooseEgg>())
      if (egg.ID == id) tap(egg.x, egg.y - 20);
    read();
    answer(yes);
    frames(3);
  };
  choose(0, false);
  EXPECT_FALSE(exists<obj_Warning_Yes_No>());
  EXPECT_EQ(first<obj_ChooseEgg_HUD>()->chosenEGG, -1);
  choose(6, true);
  EXPECT_FALSE(exists<obj_ChooseEgg>());
  read();
  ASSERT_TRUE(until([] { return room().number == mainRoom; }));
  EXPECT_EQ(global.slot[1].zuvo, 0.6);
}

// Whoever taps as fast as possible must not be left alone in the dark.
TEST_F(Newcomer, MayBeImpatient) {
  global.KelvarName = "Mira";
  for (const double x : {yesX, noX}) {
    global.Tutorial[0] = 3;
    enter(introRoom);
    for (int taps = 0; taps < 10 && global.Tutorial[0] < 4; taps++) tap(x, answersY), frames(readingPause);
    EXPECT_GE(global.Tutorial[0], 4);
    EXPECT_EQ(global.AgeEnabled, x == yesX);
  }
}

TEST_F(Newcomer, IsHeldBackUntilTheTraining) {
  global.Tutorial[1] = 20;
  active().zuvo = active().EvoStage = 1;
  hearLesson(trainingSetup);
  for (int taps = 0; taps < 3; taps++) tap(*first<obj_Back_Button>());
  EXPECT_LE(count<TalkBox>(), 2) << "one reminder is enough";
  frames(60);
  EXPECT_EQ(room().number, trainingSetup);
  global.Tutorial[2] = 5;
  tap(*first<obj_Back_Button>());
  EXPECT_TRUE(until([] { return room().number == mainRoom; }));
}

// Nobody waits at home for what he does there.
TEST_F(Newcomer, MayComeToTheOtherLessonsLater) {
  global.Tutorial[1] = 32;
  active().zuvo = active().EvoStage = 2;
  hearLesson(trainingSetup);
  tap(*first<obj_Training_Buttons>());
  train({perfect, perfect, perfect});
  EXPECT_EQ(lesson(), 32);
  active() = challenge_opponent_stats(706, 100);  // there is nothing that it could become
  hearLesson(evolutionRoom);
  tap(*first<obj_Back_Button>());
  EXPECT_TRUE(until([] { return room().number == evolutionMenu; }));
}

TEST_F(Newcomer, IsToldWhatToDoNext) {
  struct Case {
    double lesson, energy, sick, hurt, proteins;
    std::string_view told;
    double hunger = 0, meat = 3, bandages = 3, boredom = 0;
  };
  for (const Case& one : {Case{25, 100, 0, 0, 5, "Click Training until level 2"},
                          {25, 0, 0, 0, 5, "Tired: drag a Protein onto it"},
                          {25, 0, 15, 0, 4, "It rests. Its energy comes back by itself"},  // another would make it ill
                          {25, 0, 0, 0, 0, "It rests. Its energy comes back by itself"},
                          {25, 0, 30, 1, 5, "Sick: drag medicine onto it"},
                          {32, 100, 20, 1, 0, "Sick: drag medicine onto it"},
                          {32, 100, 0, 1, 0, "Hurt: drag a bandage onto it"},
                          {32, 100, 0, 1, 0, "Hurt: buy bandages at Items, Shop", 0, 3, 0},
                          {32, 100, 0, 0, 0, "Bored: drag the ball into the air", 0, 3, 3, 31},
                          {32, 100, 0, 0, 0, "Bored, it fights slowly:\ndrag the ball into the air", 0, 3, 3, 51},
                          {32, 100, 20, 1, 0, "Hungry: drag food onto it", 650},
                          {32, 100, 0, 0, 0, "Hungry: buy food at Items, Shop", 250, 0},
                          {32, 100, 0, 0, 0, "Click Zuvotize for your first fight"}}) {
    SCOPED_TRACE(one.told);
    global.Tutorial[1] = one.lesson;
    Monster& partner = active();
    partner.zuvo = partner.EvoStage = one.lesson < 32 ? 1 : 2, partner.level = 1, partner.fome = one.hunger;
    partner.HeldItem = 89;
    for (const int food : {1, 2, 14, 15, 16, 17, 18, 19, 20, 21, 22, 23, 24, 25}) global.Mitem[food] = 0;
    global.Mitem[Item::smallMeat] = one.meat, global.Mitem[Item::medicine] = 3;
    global.Mitem[Item::bandage] = one.bandages, partner.Bored = one.boredom;
    enter(mainRoom);
    for (obj_TutorialYelsi& guide : all<obj_TutorialYelsi>()) guide.destroy();
    for (obj_FoodBar& tray : all<obj_FoodBar>()) tray.Aberto = true;
    partner.Energy = one.energy, partner.doente = one.sick, partner.machucado = one.hurt;
    global.Mitem[Item::protein] = one.proteins;
    EXPECT_EQ(whatToDo(), one.told);
  }
  enter(firstVillageRoom);
  for (obj_Zuvo_HUNT& one : all<obj_Zuvo_HUNT>()) one.destroy();
  for (const auto value : Monster::stats) active().*value = active().hp = 200;  // no match for L60
  for (const auto& [level, away, told] :
       {std::tuple{60, 0, '1'}, {4, 0, '4'}, {2, 0, '2'}, {1, 2000, '2'}, {1, 0, '1'}}) {
    spawn<obj_Zuvo_HUNT>(view().x + 200 + away, view().y + 150, 2, level, 10);
    EXPECT_EQ(whatToDo(),
              std::string("Click one: is it L") + told + "? Click again to fight\nDrag the ground to look further");
  }
  active().maxhp = 50, active().hp = 5;
  EXPECT_EQ(whatToDo(), "Weak: at home it soon recovers") << "nobody is sent into a second defeat";
  global.CanMoveCam = 0;
  EXPECT_EQ(whatToDo(), "") << "a shop takes the whole screen";
  global.CanMoveCam = 1;
  global.EnemiesDefeated = 1;
  EXPECT_EQ(whatToDo(), "Weak: at home it soon recovers");
  global.medal[1] = 1;
  EXPECT_EQ(whatToDo(), "") << "by now one knows";
  active().fome = 300;
  EXPECT_EQ(whatToDo(), "Very hungry: take it home and feed it");
  enter(mainRoom);
  EXPECT_EQ(whatToDo(), "Hungry: drag food onto it") << "it may cost its life";
  active().fome = 0, active().doente = 20;
  EXPECT_EQ(whatToDo(), "Sick: drag medicine onto it");

  global.medal[1] = global.EnemiesDefeated = 0;
  active() = {}, active().zuvo = 0.1;
  enter(mainRoom);
  EXPECT_EQ(whatToDo(), "") << "an egg needs nothing";
  active().zuvo = active().EvoStage = active().level = 1, active().Energy = 100;
  EXPECT_EQ(whatToDo(), "Click Training until level 2") << "whoever begins again is led on again";
}

// Who cannot go out to earn its food or medicine must still be able to grow.
TEST_F(Newcomer, ALoneBabyRestsWhateverItLacks) {
  global.Tutorial[1] = 32;
  struct Case {
    double species, stage, hunger, sick, hurt;
    bool rests;
  };
  for (const Case& one : {Case{1, 1, 690, 40, 2, true},
                          {2, 2, 0, 40, 0, false},
                          {2, 2, 0, 0, 2, false},
                          {166, 7, 101, 0, 0, false},
                          {166, 7, 100, 0, 0, true}}) {
    SCOPED_TRACE(testing::Message() << one.species << ", hunger " << one.hunger);
    Monster& partner = active();
    partner.zuvo = one.species, partner.EvoStage = one.stage, partner.Energy = 0;
    partner.fome = one.hunger, partner.doente = one.sick, partner.machucado = one.hurt;
    enter(mainRoom);
    frames(40);
    EXPECT_EQ(partner.Energy > 0, one.rests);
  }
}

// Nobody is sent for what he cannot get, or need not.
TEST_F(Newcomer, IsToldOfWhatHelps) {
  global.Tutorial[1] = 32;
  Monster& partner = active();
  const auto hurt = [&partner] { partner.machucado = 1, global.Mitem[Item::bandage] = 0; };
  const auto poor = [&partner](int stage) {
    global.Money = 24, global.Mitem[Item::smallMeat] = 0;
    partner.fome = 150, partner.zuvo = partner.EvoStage = stage;
  };
  const auto litter = [&partner] {
    partner.Bored = 60;
    for (const double x : {100, 400}) spawn<obj_Coco>(x, 200);
  };
  struct Case {
    std::function<void()> happens;
    std::string_view told;
  };
  for (const Case& one : {
           Case{[&] { hurt(), global.Mitem[Item::syrup] = 1; }, "Drag the Healing Syrup onto it"},
           {[&] { hurt(), global.Money = 39; }, "Bandage: too few Bits.\nWin a fight to earn some"},
           {[&] { poor(2); }, "Small Meat: too few Bits.\nWin a fight to earn some"},
           {[&] { poor(1), give(Item::protein); }, "Small Meat: too few Bits.\nSell something: Database, Inventory"},
           {[&] { poor(1), partner.level = 1, partner.Energy = 100; }, "Click Training until level 2"},
           {[&] { litter(); }, "Drag the broom over the dropping"},
           {[&] { litter(), partner.Bored = 0; }, "Drag the broom over the dropping"},
           {[&] { litter(), spawn<obj_Ball>(200, 100); }, "Drag the broom over the dropping"},
           {[&] { litter(), global.medal[1] = 1; }, "Drag the broom over the dropping"},
           {[&] { partner.zuvo = 11; }, "A Novice Blade makes it hit harder:\nItems, Shop, at the end of the list"},
           {[&] { partner.zuvo = 11, give(88); }, "The Novice Blade wants to be held\nClick Items, then Equipment"},
           {[&] { partner.zuvo = 11, partner.HeldItem = 89; },
            "A Novice Blade makes it hit harder:\nItems, Shop, at the end of the list"},
           {[&] { partner.zuvo = 11, partner.HeldItem = 89, give(88); },
            "The Novice Blade suits it better now:\nEquipment: click the old, the new, Equip"},
           {[&] { partner.zuvo = 217; }, "A Baby Sling makes it hit harder:\nItems, Shop, at the end of the list"},
           {[&] { partner.zuvo = 217, partner.HeldItem = 89; }, "Click Zuvotize for your first fight"},
           {[&] { partner.zuvo = 217, partner.HeldItem = 90; }, "Click Zuvotize for your first fight"},
           {[&] { partner.zuvo = 2; }, "Click Zuvotize for your first fight"},  // nothing helps who only blows bubbles
       }) {
    SCOPED_TRACE(one.told);
    const GameState before = global;
    partner.zuvo = partner.EvoStage = 2, partner.level = 3, partner.hp = partner.maxhp = 90;
    enter(mainRoom);
    first<obj_Zuvo>()->acao = obj_Zuvo::idle;
    one.happens();
    EXPECT_EQ(whatToDo(), one.told);
    global = before;
  }
}

// Each is told at home until the player has been where it waits, and never again.
TEST_F(Newcomer, HearsWhatIsNew) {
  global.Tutorial[1] = 32;
  Monster& partner = active();
  partner.zuvo = partner.EvoStage = 2, partner.ZuvoName = "Momo", partner.level = 3;
  partner.hp = partner.maxhp = 90;
  const auto told = [this] {
    enter(mainRoom);
    first<obj_Zuvo>()->acao = obj_Zuvo::idle;
    return whatToDo();
  };
  const auto caught = [](int slot, std::string name, int species, double level) {
    Monster& one = global.slot[slot];
    one.ZuvoName = std::move(name), one.zuvo = species, one.level = level;
  };
  for (const int early : {storageRoom, equipmentRoom, mapChoice}) enter(early);  // the curious still hear of it later
  enter(firstVillageRoom);
  global.Money = 0, partner.derrota = 1;
  EXPECT_EQ(told(), "Click Zuvotize for your first fight");
  constexpr int bubbles = 2, shoots = 217, asksMore = 104;  // than levels, to evolve
  global.Money = 3000, partner.zuvo = shoots;
  EXPECT_EQ(told(), "A Baby Sling makes it hit harder:\nItems, Shop, at the end of the list")
      << "a lost fight calls for better gear";
  global.Money = 0, global.EnemiesDefeated = 1, partner.zuvo = bubbles;
  EXPECT_EQ(told(), "It is rested: click Training\nLittle ones grow fastest there");
  partner.Energy = 0;
  EXPECT_EQ(told(), "Win and train: in a few levels\nMomo can evolve");
  partner.CanEVOLVE = 0;
  EXPECT_EQ(told(), "Minutes until somebody asks for you: 30\nWin and train until then");
  partner.CanEVOLVE = 1;
  global.medal[1] = global.SkinUnlocked[0] = 1;
  std::ranges::fill(global.quest, 99), std::ranges::fill(global.quest_finished, 1);
  EXPECT_EQ(told(), "") << "everybody has come home";

  struct Case {
    std::function<void()> happens;
    std::string_view words;
    int room;
  };
  for (const Case& one : {
           Case{[&] { partner.level = 4; }, "Momo\ncan evolve! Click Evolution", evolutionRoom},
           {[&] { partner.level = 6, partner.defTRAIN = 30; }, "Momo\ncan evolve! Click Evolution", evolutionRoom},
           {[&] { caught(2, "Kiko", 3, 1); }, "Kiko\ncan be your partner: ZuvoVice, Storage", storageRoom},
           {[&] { caught(3, "Lulu", 2, 4); }, "Lulu, level 4,\ncan evolve, too: ZuvoVice, Storage", storageRoom},
           {[&] { global.KS_Points = 13, partner.zuvo = asksMore; },
            "What does it need to evolve? Learn\nEvolution Strategist: ZuvoVice, Kelvar", skillRoom},
           {[&] { global.Money = 1200, global.medal[1] = partner.CanEVOLVE = 0, partner.zuvo = shoots; },
            "A Baby Sling makes it hit harder:\nItems, Shop, at the end of the list", bitsShop},
           {[] { give(89); }, "The Baby Sling wants to be held\nClick Items, then Equipment", equipmentRoom},
           {[&] { global.MapUnlocked[18] = global.medal[1] = partner.CanEVOLVE = 1, partner.zuvo = bubbles; },
            "Zuvotize: a new place is open\nLog-In Village", logInVillageRoom},
           {[] { global.NPC_count++; }, "Zuvotize: somebody new lives\nin Log-In Village", logInVillageRoom},
       }) {
    SCOPED_TRACE(one.words);
    one.happens();
    EXPECT_EQ(told(), one.words);
    enter(one.room);
    EXPECT_EQ(told(), "");
  }
  std::ranges::fill(global.ToldToEvolve, 0);
  EXPECT_EQ(told(), "") << "nor after the next start";
  caught(4, "Nana", 9, 4);
  const GameState grown = global;
  partner.zuvo = 0;
  EXPECT_EQ(told(), "Nana, level 4,\ncan evolve, too: ZuvoVice, Storage");
  global = grown;
  enter(titleRoom);
  for (int cell = 20; cell < 100; cell++) global.Tutorial[cell] = 0;
  EXPECT_EQ(told(), "Momo\ncan evolve! Click Evolution");
  enter(evolutionRoom);
  EXPECT_EQ(told(), "") << "an older game has seen the rest long ago";

  global.quest_finished[4] = 0, global.NPC_count++, caught(5, "Rara", 10, 4);
  const std::string rara = "Rara, level 4,\ncan evolve, too: ZuvoVice, Storage",
                    lives = "Zuvotize: somebody new lives\nin Log-In Village",
                    asks = "Zuvotize: Chylbair asks for you\nin Log-In Village",
                    acorns = "Stay in Dina Plains: acorns ripen\nwhile you are there. Still missing: ";
  for (const auto& [words, elsewhere] : {std::pair{rara, mapChoice},
                                         {asks, trainingRoom},
                                         {lives, challengeBoard},
                                         {asks, endlessTower},
                                         {lives, mapChoice}}) {
    EXPECT_EQ(told(), words) << "who goes elsewhere hears of something else";
    enter(elsewhere);
  }
  enter(logInVillageRoom);
  EXPECT_EQ(told(), asks) << "he still does";

  global.NPC_count = 4, global.quest[16] = 1, global.quest_finished[16] = 0, global.MapUnlocked[dinaPlains] = 1;
  for (const int map : {logInVillage, dinaPlains}) enter(maps()[std::size_t(map)].room);
  EXPECT_EQ(told(), acorns + "3");
  partner.fome = 300;
  for (const int left : {mainRoom, mapChoice}) enter(left);
  partner.fome = 0;
  EXPECT_EQ(told(), acorns + "3") << "he has heard of nothing but its hunger";
  enter(mapChoice);
  EXPECT_EQ(told(), asks);
  for (const auto& [map, words] :
       {std::pair{dinaPlains, "Acorns ripen in Dina Plains, but not\nduring fights. Still missing: 3"},
        {bootJungle, ""}}) {
    enter(maps()[std::size_t(map)].room);
    EXPECT_EQ(whatToDo(), words) << "what he has left alone is told only where it is done";
  }
  give(81);
  EXPECT_EQ(told(), acorns + "2") << "who has begun goes on";
  enter(logInVillageRoom);
  EXPECT_EQ(whatToDo(), "Chylbair\nwants a word with you") << "while one is there";
  for (const bool found : {false, true}) {
    view().x = found ? 0 : 500;
    frames(400);
    Canvas canvas;
    world.draw(canvas);
    EXPECT_EQ(first<Reminder>()->shape == nullptr, found) << "the line stays until he is in sight";
  }
}

TEST_F(Newcomer, LearnsToAnswerSongsAndCurses) {
  global.Tutorial[1] = 32;
  active().EvoStage = active().zuvo = 2;
  enter(mainRoom);
  obj_Zuvo& pet = *first<obj_Zuvo>();
  for (const auto& [mood, words] : {std::pair{obj_Zuvo::singing, "It sings! Click it to praise it"},
                                    {obj_Zuvo::cursing, "It curses! Click it to scold it"}}) {
    pet.acao = mood;
    EXPECT_EQ(whatToDo(), words);
    pet.press(), pet.release();
    pet.acao = mood;
    EXPECT_NE(whatToDo(), words) << "it was done once";
  }
}

TEST_F(Newcomer, IsHelpedOnThreeScreens) {
  global.Tutorial[1] = 32;
  enter(mainRoom);
  for (const auto& [screen, lines, aside] :
       {std::tuple{1, 10, std::vector{3}}, {2, 12, std::vector{3}}, {3, 19, std::vector{4, 5, 10}}}) {
    auto& help = spawn<obj_Help_Button>(300, 150, screen);
    tap(help);
    ASSERT_TRUE(until([] { return shownLine() != nullptr; }));
    std::vector<int> away;
    const TalkBox* before = nullptr;
    for (int line = 0; shownLine(); frames(1)) {
      if (shownLine() != before) before = shownLine(), line++;
      frames(1);
      if (first<obj_TutorialYelsi>()->x == guideAside && (away.empty() || away.back() != line)) away.push_back(line);
      ASSERT_LE(line, lines);
      EXPECT_EQ(first<obj_TutorialYelsi>()->gesture, guidesGesture()) << screen << ", " << line;
      tap(269, 240);
    }
    EXPECT_EQ(away, aside);
    frames(1);
    EXPECT_FALSE(exists<obj_TutorialYelsi>());
    help.destroy();
  }
}

// ---- training

class TrainingTest : public Newcomer {
 protected:
  void SetUp() override {
    Newcomer::SetUp();
    beginAgain();
  }
  void beginAgain() {
    gameStartDefaults();
    global.Tutorial[1] = 32;
    global.Tutorial[2] = 5;
    Monster& partner = active();
    partner.zuvo = 29, partner.EvoStage = 3, partner.Energy = 100, partner.level = 20, partner.xp = 0;
  }
  void start(int stat) {
    enter(trainingSetup);
    for (obj_Training_Buttons& button : all<obj_Training_Buttons>())
      if (button.MyTraining == stat) return tap(button);
    FAIL() << "no such button";
  }
};

TEST_F(TrainingTest, PaysByGradeSkillAndBooster) {
  struct Case {
    int stat;
    std::initializer_list<int> grades;
    double lives, booster, bulk;
    std::vector<int> skills;
    double trained, xp;
  };
  const std::vector<int> all = {14, 15, 16, 17, 18, 19};
  for (const Case& one : {Case{1, {perfect, perfect, perfect}, 0, 0, 0, {}, 15, 150},
                          {1, {perfect, perfect, perfect}, 0, 9, 0, {}, 90, 150},
                          {3, {missed, missed, missed}, 45, 0, 1, {16, 19}, 360, 360},
                          {0, {perfect, good, missed}, 1, 0, 0, all, 9 + 3 + 24, 360},
                          {4, {good, good, good}, 0, 5, 0, {14}, 18, 90},
                          {spiritTraining, {missed, missed, missed}, 0, 0, 0, all, 0, 0},
                          {spiritTraining, {perfect, good, missed}, 21, 0, 0, {}, 9, 90},
                          {babyTraining, {perfect, good, missed}, 0, 0, 0, {}, 0, 90},
                          {babyTraining, {perfect, good, missed}, 0, 0, 1, {}, 0, 90},
                          {babyTraining, {missed, missed, missed}, 0, 0, 0, {}, 0, 30}}) {
    SCOPED_TRACE(testing::Message() << trainings[one.stat].name << ", expected " << one.trained);
    beginAgain();
    active().EvoStage = one.stat == babyTraining ? 1 : 3;
    active().Revert = one.lives;
    active().spirit = 10;
    global.BulkTraining = one.bulk;
    global.Money = 7000;
    for (const int skill : one.skills) global.KelvarSkill[skill] = 1;
    if (one.booster > 0) give(int(one.booster));
    enter(trainingSetup);
    for (obj_TrainingBoost& cell : ::all<obj_TrainingBoost>())
      if (cell.ID == one.booster) tap(cell);
    for (obj_Training_Buttons& button : ::all<obj_Training_Buttons>())
      if (button.MyTraining == one.stat) tap(button), tap(button);
    const double hunger = active().fome;
    train(one.grades);
    const auto trained = trainings[one.stat].trained;
    EXPECT_EQ(trained ? active().*trained : 0, one.trained);
    EXPECT_EQ(active().xp, one.xp);
    EXPECT_LT(active().Energy, 10);
    EXPECT_NEAR(active().fome, hunger + 25, 3);
    EXPECT_EQ(global.Money, one.bulk ? 0 : 7000);
    EXPECT_TRUE(!one.booster || !global.Mitem[one.booster]);
  }
}

TEST_F(TrainingTest, LaysItsZonesByMoodAndSkill) {
  struct Case {
    double bored, assertive;
    double middleLeast, middleMost, sideLeast, sideMost;  // pixels, from the second attempt on
  };
  for (const Case& one :
       {Case{30, 0, 10, 31, 10, 31}, {31, 0, 5, 5, 2, 2}, {0, 1, 30, 51, 10, 31}, {40, 1, 5, 11, 2, 2}}) {
    SCOPED_TRACE(one.bored);
    active().Bored = one.bored;
    global.KelvarSkill[22] = one.assertive;
    start(1);
    ASSERT_TRUE(until([] { return room().number == trainingRoom; }));
    for (int attempt = 0; attempt < 3; attempt++) {
      const double fresh = one.assertive ? 30 : 10;
      double middle = 0, from = 0, to = 0;
      for (const TrainingZone& zone : all<TrainingZone>()) {
        const Box box = zone.bounds();
        const double width = box.right - box.left;
        if (zone.part == TrainingZone::middle) {
          middle = width, from = box.left, to = box.right;
          EXPECT_GE(width, (attempt ? one.middleLeast : fresh) - 0.01);
          EXPECT_LE(width, (attempt ? one.middleMost : fresh + 21) + 0.01);
        } else {
          EXPECT_GE(width, (attempt ? one.sideLeast : 10) - 0.01);
          EXPECT_LE(width, (attempt ? one.sideMost : 31) + 0.01);
          EXPECT_NEAR(zone.part == TrainingZone::left ? box.right : box.left,
                      zone.part == TrainingZone::left ? from : to, 0.01);
        }
      }
      EXPECT_GT(middle, 0);
      stopArrow(attempt);
      frames(2);
      EXPECT_EQ(gradeOf(attempt), attempt);
      frames(62);
    }
  }
}

// However the arrow leaps and wherever it begins, it stands on the green in some frame.
TEST_F(TrainingTest, EveryAttemptCanBeHit) {
  constexpr double narrowest = 5;
  for (const double focus : {0, 1}) {
    global.KelvarSkill[int(Skill::focus)] = focus;
    start(1);
    ASSERT_TRUE(until([] { return exists<obj_TrainingArrow>(); }));
    auto& arrow = *first<obj_TrainingArrow>();
    const double pace = std::abs(arrow.hspeed);
    for (double from = 150; from <= 150 + 2 * pace; from += 0.5) {
      arrow.x = from, arrow.hspeed = std::fmod(from, 1) == 0 ? pace : -pace;
      std::vector<Box> stands;
      for (int frame = 0; frame < 60; frame++) frames(1), stands.push_back(arrow.bounds());
      for (double green = 245 - narrowest / 2; green <= 295.1 - narrowest / 2; green += 0.5)
        ASSERT_TRUE(std::ranges::any_of(
            stands, [green](const Box& at) { return at.left < green + narrowest && at.right > green; }))
            << pace << " a frame from " << from << ", green at " << green;
    }
  }
}

// Broad ones and tall ones, too, land on their feet and are back before the next attempt.
TEST_F(TrainingTest, WhoTumblesComesHome) {
  constexpr int untilNextAttempt = 130;
  for (const double species : {3, 58, 87, 151, 245, 356}) {
    active().zuvo = species;
    enter(trainingRoom);
    const auto& partner = *first<obj_Zuvo_in_Training>();
    const double home = partner.x;
    EXPECT_GT(gap(&partner, first<obj_ATK_Train_prop>()), 10) << species << " has no run-up";
    actOut(missed);
    frames(untilNextAttempt);
    EXPECT_EQ(partner.acao, obj_Zuvo_in_Training::home) << species;
    EXPECT_LE(partner.x, home + 10) << species;
  }
}

TEST_F(TrainingTest, TheKeyStopsOneStepLater) {
  for (const bool byKey : {false, true}) {
    start(1);
    ASSERT_TRUE(until([] { return exists<obj_TrainingArrow>(); }));
    auto& arrow = *first<obj_TrainingArrow>();
    arrow.x = 200, arrow.hspeed = 20;
    if (byKey) world.input.add({.kind = InputEvent::keyDown, .key = Key::Space});
    point(InputEvent::press, 0, 0);
    frames(3);
    EXPECT_EQ(arrow.x, 200);
    EXPECT_EQ(first<obj_Training_Main_HUD>()->Tentativa, 1) << "both at once count once";
  }
  start(1);
  ASSERT_TRUE(until([] { return exists<obj_TrainingArrow>(); }));
  auto& arrow = *first<obj_TrainingArrow>();
  arrow.x = 200, arrow.hspeed = 20;
  key(Key::Space);
  frames(3);
  EXPECT_EQ(arrow.x, 220);
}

TEST_F(TrainingTest, RefusesWhatCannotGrow) {
  constexpr int levelTooLow = 6, atMost = 7, noMoney = 1, tooYoung = 10;
  const auto refusal = [this](int stat) {
    global.Warning = 0;
    start(stat);
    frames(40);
    return room().number == trainingSetup ? int(global.Warning) : 0;
  };
  active().atkTRAIN = 99;
  EXPECT_EQ(refusal(1), 0);
  active().atkTRAIN = 100;
  EXPECT_EQ(refusal(1), levelTooLow);
  // It says from which level on it works, and from there on it does.
  const struct {
    int stat;
    double Monster::*trained, points;
    int level;
  } overfull[] = {{0, &Monster::hpTRAIN, 100, 21},
                  {2, &Monster::spatkTRAIN, 149, 30},
                  {4, &Monster::spdefTRAIN, 150, 31},
                  {3, &Monster::defTRAIN, 499, 100}};
  for (const auto& [stat, trained, points, level] : overfull) {
    active().level = 20, active().*trained = points;
    EXPECT_EQ(refusal(stat), levelTooLow);
    EXPECT_EQ(first<obj_Warning>()->more, ": it needs level " + std::to_string(level) + ".");
    active().level = level - 1;
    EXPECT_EQ(refusal(stat), levelTooLow);
    active().level = level;
    EXPECT_EQ(refusal(stat), 0);
  }
  active().level = 100, active().atkTRAIN = 500;
  EXPECT_EQ(refusal(1), atMost);
  active().spirit = 25, active().spiritTRAIN = 24;
  EXPECT_EQ(refusal(spiritTraining), 0);
  active().spiritTRAIN = 25;
  EXPECT_EQ(refusal(spiritTraining), atMost);
  global.BulkTraining = 1, global.Money = 6999;
  EXPECT_EQ(refusal(0), noMoney);
  EXPECT_EQ(global.Money, 6999);
  global.BulkTraining = 0, active().EvoStage = 1;
  enter(trainingSetup);
  EXPECT_EQ(count<obj_Training_Buttons>(), 1);
  tap(*first<obj_TrainingBoost>());
  EXPECT_EQ(global.Warning, tooYoung);
}
