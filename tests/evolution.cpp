// needs: game
// What the evolution cards ask, how they say it, and what becomes of a monster that takes one.

#include <map>

#include "evolution/cards.h"
#include "evolution/scene.h"
#include "game.h"
#include "play.h"
#include "record/save.h"
#include "screen/hand.h"
#include "screen/prompts.h"
#include "screen/toasts.h"
#include "screen/transition.h"
#include "tables/rooms.h"

namespace {

// Drives the evolution room as a player would, by taps, keys and passing frames, and calls the
// rules beneath it directly where no screen is needed. SetUp gives the tests the same partner, at
// level 2 and stage 1. A test changes that partner first and then calls open, which enters the
// room and lets two frames pass. Tapping a card leads to a toast or to a question, and a yes
// starts the scene that changes the partner in place and saves it.
class EvolutionTest : public Play {
 protected:
  void SetUp() override {
    moveIn(world);
    world.go(0);
    // Xultheova: Vinkroar asks for level 2 and nothing else.
    Monster& partner = active();
    partner.zuvo = 1, partner.EvoStage = 1, partner.level = 2;
    partner.OGName = partner.ZuvoName = "Xultheova";
    global.Tutorial[3] = 5;  // the guide has gone
  }
  void open() {
    world.go(evolutionRoom);
    frames(2);
  }
  void tapFirstCard() { tap(100, 150); }
  // Waits readingPause before the tap, as the question is given time to be read. Yes lies at x 203
  // and no at x 335, 66 pixels either side of 269; the last frame lets the tap take effect.
  void answer(bool yes) {
    frames(readingPause);
    tap(269 + (yes ? -66 : 66), 199);
    frames(1);
  }
};

}  // namespace

TEST_F(EvolutionTest, Requirements) {
  using enum RequirementKind;
  Monster m;
  // The values sit on or near the limits asked below. Level 16 passes 16+ and fails 17+,
  // Friendship 40 passes both at least 40 and at most 40, and 2 wins in 3 battles give 66.7%,
  // between 65 and 69. defTRAIN and spdefTRAIN are equal, and trainingOver is still met: a tie
  // passes.
  m.level = 16, m.Friendship = 40, m.HeldItem = 80, m.dk = m.hl = 70, m.dr = 500;
  m.vitoria = 2, m.TotalBattles = 3, m.defTRAIN = m.spdefTRAIN = 30, m.atkTRAIN = 15;
  global.Mitem[205] = 5, global.Mitem[207] = 2, global.EnemiesDefeated = 7999, global.bios[182] = 2, global.bios[6] = 1;
  global.Money = 10000000, global.medal[127] = 1;
  struct Case {
    Requirement asked;
    bool met;
    std::string label;
  };
  // Labels are compared to the letter. A heart stands for 20 points of Friendship, so 90 reads 4½
  // and 10 reads ½. Foes are shortened to 8k, but money is written out in full. A bios value of 2
  // counts as owned, 1 does not.
  const Case cases[] = {
      {{level, 0, 16}, true, "Lv. 16+"},
      {{level, 0, 17}, false, "Lv. 17+"},
      {{experienceAtLeast, 1, 500}, true, "500+☺Xp"},
      {{experienceAtMost, 8, 65}, false, "65-○Xp"},
      {{experienceOver}, true, "○Xp > ♦Xp"},
      {{friendshipAtLeast, 0, 90}, false, "♥4½+"},
      {{friendshipAtLeast, 0, 40}, true, "♥2+"},
      {{friendshipAtMost, 0, 40}, true, "♥2-"},
      {{friendshipAtLeast, 0, 10}, true, "♥½+"},
      {{friendshipBetween, 0, 40, 80}, true, "♥2+ / ♥4-"},
      {{friendshipExactly, 0, 100}, false, "♥5"},
      {{winsAtLeast, 0, 65}, true, "65%+ Win Ratio"},
      {{winsAtLeast, 0, 69}, false, "69%+ Win Ratio"},
      {{winsAtMost, 0, 30}, false, "30%- Win Ratio"},
      {{thessark, 0, 5}, true, "♫5"},
      {{accelerator, 0, 3}, false, "☼3"},
      {{heldItem, 208}, false, "Hold Mode Selector"},
      {{trainingAtLeast, 1, 30}, true, "30+ Def. Train."},
      {{trainingAtLeast, 0, 30}, false, "30+ Atk. Train."},
      {{trainingAtMost, 0, 15}, true, "15- Atk. Train."},
      {{trainingOver}, true, "Def. Train. > SpDef. Train."},
      {{foes, 0, 8000}, false, "Foes defeat.: 8k+"},
      {{speciesOwned, 182}, true, "Have Lukbryor"},
      {{speciesOwned, 6}, false, "Have Skemdyoth"},
      {{medal, 127}, true, "Have ''The Masked Five'' medal"},
      {{money, 0, 10000000}, true, "10000000+ Bits"},
  };
  for (const Case& one : cases) {
    EXPECT_EQ(meets(one.asked, m), one.met) << one.label;
    EXPECT_EQ(label(one.asked), one.label);
  }
  // Fresh from an evolution, nobody has won or lost.
  m.vitoria = m.TotalBattles = 0;
  // With no battles there is nothing to divide by; the ratio must then count as low, so that "at
  // most" passes and "at least" fails.
  EXPECT_TRUE(meets({winsAtMost, 0, 30}, m));
  EXPECT_FALSE(meets({winsAtLeast, 0, 30}, m));
  // A text given as the fifth value replaces the built label, which would have been "Lv. 2+".
  EXPECT_EQ(label({level, 0, 2, 0, "Lv. 2"}), "Lv. 2");
}

TEST_F(EvolutionTest, AMonsterTakesItsNewShape) {
  Monster m;
  m.zuvo = 3, m.level = 20, m.hpIV = 4, m.atkTRAIN = 30, m.HI_Atk_PLUS = 7, m.xp = 44, m.Energy = 31;
  m.OGName = m.ZuvoName = "Shegoar";
  m.dr = 11, m.pl = 10, m.Friendship = 55, m.TotalBattles = 9, m.vitoria = 8, m.derrota = 1, m.age = 37, m.Skin = 4;
  global.KelvarSkill[2] = global.KelvarSkill[3] = 1;
  const Species& lemreira = species(5);
  evolve(m, lemreira);
  EXPECT_EQ(m.zuvo, 5);
  EXPECT_EQ(m.ZuvoName, "Lemreira");
  EXPECT_EQ(m.EvoStage, 4);
  // hpIV is added to the base before multiplying by level 20, whereas atkTRAIN 30 and HI_Atk_PLUS
  // 7 come on top afterwards, as the 37 in the next line.
  EXPECT_EQ(m.maxhp, (lemreira.base.hp + 4) * 20);
  EXPECT_EQ(m.atk, lemreira.base.atk * 20 + 37);
  EXPECT_EQ(m.hp, m.maxhp);
  EXPECT_EQ(m.dr, 3);
  EXPECT_EQ(m.pl, 3);
  // 55 becomes 27 and age 37 becomes 19: half is rounded down for the one and up for the other.
  EXPECT_EQ(m.Friendship, 27);
  EXPECT_EQ(m.TotalBattles + m.vitoria + m.derrota, 0);
  EXPECT_EQ(m.age, 19);
  EXPECT_EQ(m.Skin, 1);
  EXPECT_EQ(m.xp + m.Energy + m.level, 44 + 31 + 20);
  EXPECT_EQ(global.bios[5], 2);

  // Before, ZuvoName equalled OGName and followed the species. A name that differs from it was
  // given by the player and must survive.
  m.ZuvoName = "Toast";
  evolve(m, species(330, Place::evolution));
  EXPECT_EQ(m.ZuvoName, "Toast");
  EXPECT_EQ(m.EvoStage, 6);  // the database shows it a stage higher
}

TEST_F(EvolutionTest, FromTheCardToTheNewShape) {
  // Level 1 misses the first card's demand for level 2, so the tap must end in warning 22 and not
  // in a question.
  active().level = 1;
  open();
  EXPECT_EQ(count<obj_EvoCards>(), 5);
  tapFirstCard();
  EXPECT_EQ(global.Warning, 22);
  for (obj_Warning& toast : all<obj_Warning>()) toast.destroy();

  active().level = 2;
  tapFirstCard();
  ASSERT_TRUE(exists<obj_Warning_Yes_No>());
  answer(false);
  // Back at step 0, the same card can ask again, which the next tap relies on.
  EXPECT_EQ(global.EvoConfirmStep, 0);
  EXPECT_FALSE(exists<obj_Evo_Screen>());

  tapFirstCard();
  global.Tutorial[1] = 28, global.Tutorial[3] = 3;  // this is the lesson
  answer(true);
  ASSERT_TRUE(exists<obj_Evo_Screen>());
  EXPECT_EQ(global.Tutorial[1], 29);
  EXPECT_EQ(global.butCanClick, 0);
  EXPECT_EQ(global.TimesEvolved, 1);
  // The evolution was counted at the yes, but the shape changes only between frames 190 and 205 of
  // the scene.
  frames(190);
  EXPECT_EQ(active().zuvo, 1);
  frames(15);
  EXPECT_EQ(active().zuvo, 2);
  EXPECT_EQ(active().ZuvoName, "Vinkroar");

  // Another change of room is under way when the scene ends: it waits, and the screen is not locked for ever.
  frames(200);
  RoomTransition(3, evolutionRoom);
  first<obj_Transition>()->percent = 0.5;
  frames(30);
  EXPECT_EQ(global.butCanClick, 0);
  first<obj_Transition>()->destroy();
  frames(2);
  EXPECT_EQ(global.butCanClick, 1);
  frames(40);
  // Spoils the shape in memory, so that the 2 can only come from the save. readSave has to stand
  // left of the && to run before zuvo is read.
  active().zuvo = 1;
  EXPECT_TRUE(readSave(0) && active().zuvo == 2) << "the new shape is saved at once";
  EXPECT_FALSE(exists<obj_Evo_Screen>());
  EXPECT_EQ(world.room().number, evolutionRoom);
}

// While the figure is all white one sees best how large it is, before and after.
TEST_F(EvolutionTest, WhoGrowsLooksLarger) {
  constexpr int underTheTitle = 36, overTheName = 264;
  Canvas canvas;
  const auto height = [&] {
    world.draw(canvas);
    int rows = 0;
    for (int y = underTheTitle; y < overTheName; y++) {
      const Colour* row = &canvas.screen.at(0, y);
      // More than five white pixels make a row part of the figure; fewer are taken for stray
      // specks.
      rows += std::count(row, row + screenWidth, white) > 5;
    }
    return rows;
  };
  for (const auto& [from, into] : {std::pair{1, 8}, {100, 172}, {93, 161}, {342, 343}}) {
    active().zuvo = from;
    open();
    spawn<obj_Evo_Screen>(0, 0, species(into));
    // Frame 140 still shows the old shape in white. Ninety frames later the change is past and the
    // new one is white, so both numbers depend on the timing of the scene.
    frames(140);
    const int before = height();
    frames(90);
    EXPECT_EQ(active().zuvo, into);
    EXPECT_GT(height(), before * 1.1) << from << " becomes " << into;
  }
}

TEST_F(EvolutionTest, CardsThatAreReadyComeFirst) {
  const auto order = [] {
    // The map sorts by x and then y, so places are read column by column. Two cards on one spot
    // would leave a single entry and fail the comparison.
    std::map<std::pair<double, double>, int> places;
    for (const obj_EvoCards& card : all<obj_EvoCards>()) places[{card.x, card.y}] = card.ID;
    std::vector<int> ids;
    for (const auto& [place, id] : places) ids.push_back(id);
    return ids;
  };
  active().level = 1;
  EXPECT_FALSE(canEvolve(active()));
  open();
  EXPECT_EQ(order(), (std::vector{1, 2, 3, 4, 5}));
  active().level = 2, active().br = 15;  // the first may be taken now, and Laewuen, the last
  EXPECT_TRUE(canEvolve(active()));
  open();
  // Cards 1 and 5 move to the front; within the ready ones and the others the old order stays.
  EXPECT_EQ(order(), (std::vector{1, 5, 2, 3, 4}));

  // By keys, the hand begins at the first, also with the new shape.
  spawn<Hand>();
  const auto rest = [] {
    for (const obj_EvoCards& card : all<obj_EvoCards>())
      if (card.under(input().x, input().y)) return card.ID;
    return 0;
  };
  key(Key::Down);
  EXPECT_EQ(rest(), 1);
  // Down leads to the second place, now held by card 5, Laewuen, and not by card 2.
  key(Key::Down), key(Key::Enter), frames(1);
  ASSERT_TRUE(exists<obj_Warning_Yes_No>());
  frames(readingPause), key(Key::Enter);
  frames(460);
  EXPECT_EQ(active().ZuvoName, "Laewuen");
  EXPECT_EQ(world.room().number, evolutionRoom);
  // Compared with order() and not with a fixed number, because the new shape brings its own cards.
  EXPECT_EQ(rest(), order()[0]);
}

TEST_F(EvolutionTest, WhoCannotEvolveSeesNoCards) {
  active().CanEVOLVE = 0;
  EXPECT_FALSE(canEvolve(active()));
  open();
  EXPECT_FALSE(exists<obj_EvoCards>());
  // CanEVOLVE is allowed again, so that only the zuvo below 1 can keep the cards away.
  active().CanEVOLVE = 1, active().zuvo = 0.3;
  open();
  EXPECT_FALSE(exists<obj_EvoCards>());
}
