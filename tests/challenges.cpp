// needs: game
// The board of challenges, a chain of fights from the fee to the medal, and the medals.

#include "challenges/challenges.h"

#include <set>

#include "battle/battle.h"
#include "battle/finish.h"
#include "battle/pause.h"
#include "challenges/board.h"
#include "challenges/chain.h"
#include "challenges/medals.h"
#include "game.h"
#include "play.h"
#include "record/growth.h"
#include "record/when.h"
#include "screen/toasts.h"
#include "screen/transition.h"

namespace {

constexpr int board = 31, arena = 34, medals = 22;

class ChallengeTest : public Play {
 protected:
  void SetUp() override {
    moveIn(world);
    world.go(0);
    Monster& partner = active();
    partner.zuvo = 3, partner.EvoStage = 3, partner.family = 1, partner.level = 20;
    partner.hp = partner.maxhp = 5000;
    global.CanRecover = 0;
  }
  // Opens the board with a challenge on its first card.
  void openBoard(int id) {
    global.Chal_Lv01[1] = id;
    global.DesafioTimer = 1000;
    world.go(board);
    frames(1);
  }
  void tapFirstCard() { tap(200, 70); }
  bool running() { return exists<obj_Transition>(); }

  // Ends the fight that is on, as a fighter's last blow would.
  void endFight(bool win) {
    frames(10);
    (win ? global.opponent.hp : active().hp) = 0;
    for (int i = 0; i < 80 && (i < 2 || battleOver()) && !exists<BattleResult>(); i++) frames(1);
  }
};

// Leaves the toast that was shown, or 0.
int refusal() {
  const int code = exists<obj_Warning>() ? int(global.Warning) : 0;
  for (obj_Warning& toast : all<obj_Warning>()) toast.destroy();
  return code;
}

}  // namespace

TEST_F(ChallengeTest, OffersFollowTheRules) {
  const auto offers = [] {
    return std::vector<std::pair<int, Cells<1, 2>>>{
        {1, global.Chal_Lv01}, {2, global.Chal_Lv02}, {3, global.Chal_Lv03}, {4, global.Chal_Lv04}};
  };
  std::set<int> seen;
  for (int i = 0; i < 3000; i++) {
    drawChallengeOffers();
    for (const auto& [rank, pair] : offers()) {
      ASSERT_NE(pair[1], pair[2]);
      for (const double id : pair) {
        ASSERT_TRUE(challenge(int(id)));
        ASSERT_EQ(challenge(int(id))->rank, rank);
        seen.insert(int(id));
      }
    }
  }
  for (const int waiting : {14, 55, 127, 80, 81, 92}) EXPECT_FALSE(seen.contains(waiting)) << waiting;
  EXPECT_EQ(seen.size(), allChallenges().size() - 6);
  global.quest_finished[1] = global.quest_finished[17] = global.medal[16] = 1;
  for (int i = 0; i < 3000; i++) {
    drawChallengeOffers();
    for (const auto& [rank, pair] : offers()) seen.insert(pair.begin(), pair.end());
  }
  EXPECT_EQ(seen.size(), allChallenges().size());
}

// As soon as the board is open, whoever has less than five medals finds one on it that the partner can win, or soon
// can.
TEST_F(ChallengeTest, TheFirstMedalsAreAlwaysWithinReach) {
  global.quest_finished[16] = 1;
  for (const int medal : {33, 34, 61, 62}) global.medal[medal] = 1;
  for (int i = 0; i < 200; i++) {
    active() = expectedOpponent(3, 6);
    drawChallengeOffers();
    EXPECT_EQ(challengeToWin(), nullptr);
    active().level = 8;
    const Challenge* easy = challengeToWin();
    ASSERT_NE(easy, nullptr);
    for (const ChallengeOpponent& foe : easy->opponents) EXPECT_LE(foe.level, 6);
  }
  active().level = 1;
  drawChallengeOffers();
  EXPECT_EQ(challengeToWin(), nullptr) << "there is none for everybody";
}

// Nobody grows beyond the highest level: what is too hard there stays so.
TEST_F(ChallengeTest, NobodyWaitsForMoreThanTheHighestLevel) {
  constexpr int soon = 5, grown = 170;
  global.quest_finished[16] = 1, global.Money = 1e6;
  active() = expectedOpponent(grown, int(highestLevel));
  for (const Challenge& one : allChallenges()) {
    global.Chal_Lv01[1] = one.id;
    EXPECT_EQ(challengeToWin(soon), challengeToWin()) << one.name;
  }
}

// Else he would look out for it for hours.
TEST_F(ChallengeTest, AMedalThatSomebodyAsksForCanBeWon) {
  constexpr int combinationPower = 14, grown = 170;
  active() = expectedOpponent(grown, 100);  // who can win it; nobody hears of what takes him days
  global.quest_finished[1] = global.quest_finished[16] = global.MapUnlocked[0] = 1;
  global.quest[3] = global.quest[5] = 9;  // those who would stand in his place have gone
  for (const int medal : {1, 2, 3, 4, 5}) global.medal[medal] = 1;
  for (int i = 0; i < 20; i++) {
    drawChallengeOffers();
    EXPECT_EQ(std::ranges::count(global.Chal_Lv01, combinationPower), 1);
  }
}

TEST_F(ChallengeTest, MedalsThatSeveralWaitForTakeTurns) {
  constexpr std::pair<int, int> awaited[] = {{55, 56}, {80, 18}, {81, 19}};  // and the quest of whoever waits
  constexpr int grown = 170;
  active() = expectedOpponent(grown, 100);
  std::ranges::fill(global.MapUnlocked, 1), std::ranges::fill(global.quest_finished, 1);
  std::ranges::fill(global.quest, 99), std::ranges::fill(global.medal, 1);
  for (const auto& [medal, quest] : awaited) global.medal[medal] = global.quest[quest] = 0;
  std::map<int, int> offered;
  for (int changes = 0; changes < 6; changes++) {
    drawChallengeOffers();
    for (const auto* offers : {&global.Chal_Lv01, &global.Chal_Lv02, &global.Chal_Lv03, &global.Chal_Lv04})
      for (const double id : *offers) offered[int(id)]++;
  }
  for (const auto& [medal, quest] : awaited) EXPECT_GE(offered[medal], 2) << medal;
}

TEST_F(ChallengeTest, ACardRefusesInOrder) {
  constexpr int tooPoor = 1, tooWeak = 20, notFit = 21;
  openBoard(20);  // for partners of fire
  Monster& partner = active();
  partner.hp = 10, partner.ElemAttribute = 1, global.Money = 549;
  tapFirstCard();
  EXPECT_EQ(refusal(), tooWeak);
  partner.hp = 11;
  tapFirstCard();
  EXPECT_EQ(refusal(), notFit);
  partner.ElemAttribute = 0;
  tapFirstCard();
  EXPECT_EQ(refusal(), tooPoor);
  EXPECT_EQ(global.IsInChallenge, 0);
  global.Money = 550;
  tapFirstCard();
  EXPECT_EQ(refusal(), 0);
  EXPECT_TRUE(running());
  EXPECT_EQ(global.Money, 0);
  EXPECT_EQ(global.IsInChallenge, 1);
  EXPECT_EQ(global.DesIniCount, 3);
  EXPECT_EQ(global.PreviousRoom, board);
}

TEST_F(ChallengeTest, RestrictionsOfThePartner) {
  struct Case {
    std::string_view label;
    double stage, family, attribute, element, friendship;
    bool met;
  };
  const Case cases[] = {
      {"None", 0, 0, 0, 10, 0, true},
      {"Baby II-level only", 2, 0, 0, 10, 0, true},
      {"Rookie only", 4, 1, 1, 0, 0, false},
      {"Wood Element only", 3, 1, 1, 9, 0, true},
      {"Wood Element only", 3, 1, 1, 10, 0, false},
      {"Insect-Species only", 3, 3, 1, 0, 0, true},
      {"Virus Attribute Only", 3, 1, 2, 0, 0, true},
      {"Virus Attribute Only", 3, 1, 4, 0, 0, false},
      {"No Wind element Dragon only", 5, 1, 1, 10, 0, true},
      {"No Wind element Dragon only", 5, 1, 1, 8, 0, false},
      {"No Wind element Dragon only", 5, 2, 1, 0, 0, false},
      {"Low Friendship Only", 6, 1, 1, 0, 10, true},
      {"Low Friendship Only", 6, 1, 1, 0, 10.5, false},
  };
  for (const Case& one : cases) {
    Monster& partner = active();
    partner.EvoStage = one.stage, partner.family = one.family, partner.atribute = one.attribute;
    partner.ElemAttribute = one.element, partner.Friendship = one.friendship;
    EXPECT_EQ(meetsRestriction(one.label), one.met) << one.label;
  }
  // Every label of the catalogue is known: an unknown one would let everybody in.
  active().EvoStage = active().family = active().atribute = active().ElemAttribute = -1, active().Friendship = 50;
  for (const Challenge& one : allChallenges()) EXPECT_EQ(meetsRestriction(one.restriction), one.restriction == "None");
}

TEST_F(ChallengeTest, OnlyCardsInFullViewArePressed) {
  openBoard(1);
  world.input.add({.kind = InputEvent::wheel, .steps = -2});  // the first card slides under the upper edge
  frames(3);
  const auto& card = *first<obj_Challange_Button>();
  EXPECT_NEAR(card.y, 48 - 204 * 40 / 189., 0.01);
  tap(200, 52);
  EXPECT_FALSE(running());
}

TEST_F(ChallengeTest, AChainIsWon) {
  global.Money = 1000;
  openBoard(1);
  tapFirstCard();
  frames(60);
  ASSERT_EQ(world.room().number, arena);
  Monster& partner = active();
  partner.MaxPacience = 3, partner.Friendship = 50, partner.level = 4;
  const int species[] = {4, 220, 21}, levels[] = {4, 5, 6};
  for (int fight = 0; fight < 3; fight++) {
    EXPECT_EQ(global.opponent.zuvo, species[fight]);
    EXPECT_EQ(global.opponent.level, levels[fight]);
    EXPECT_EQ(global.opponent.hpIV, 15);
    EXPECT_EQ(global.opponent.atkTRAIN, levels[fight] * 5);
    EXPECT_EQ(global.DesIniCount, 3 - fight);
    partner.hp = 4000 - fight;
    endFight(true);
    EXPECT_LE(partner.hp, 4000 - fight);  // nobody heals between the fights
  }
  ASSERT_TRUE(exists<obj_Win_Lose_CHALLENGE>());
  frames(200);
  EXPECT_EQ(global.Money, 1000 - 350 + 750);
  EXPECT_EQ(partner.dr, 6 * 6 * 3);
  EXPECT_EQ(partner.vitoria, 3);
  EXPECT_EQ(partner.Friendship, 51.5);
  EXPECT_EQ(global.medal[1], 1);
  // floor((6 x 10 x 3 + (6 - 4) x 5) x 1.5)
  EXPECT_EQ(partner.xp, 285);
}

TEST_F(ChallengeTest, AChainIsLost) {
  global.Money = 2000;
  openBoard(30);  // four opponents
  tapFirstCard();
  frames(60);
  Monster& partner = active();
  partner.level = 20, partner.Maxxp = 2500, partner.xp = 1000, partner.Friendship = 50, partner.Pacience = 2;
  endFight(true);
  endFight(false);
  ASSERT_TRUE(exists<obj_Win_Lose_CHALLENGE>());
  frames(200);
  EXPECT_EQ(global.Money, 2000 - 400 - 560);
  EXPECT_EQ(partner.xp, 1000 - 240);
  EXPECT_EQ(partner.TotalBattles, 4);
  EXPECT_EQ(partner.derrota, 3);
  EXPECT_EQ(partner.Friendship, 46);
  EXPECT_EQ(partner.Pacience, 0);
  EXPECT_EQ(global.medal[30], 0);
  world.input.add({.kind = InputEvent::keyUp, .key = Key::Space});
  frames(60);
  EXPECT_EQ(world.room().number, board);
  EXPECT_EQ(global.IsInChallenge, 0);
  EXPECT_EQ(global.SpBattleXPBoost, 1);
}

TEST_F(ChallengeTest, AChainIsLeft) {
  global.Money = 2000;
  openBoard(1);
  tapFirstCard();
  for (int i = 0; i < 300 && !(exists<obj_Pause_Button>() && first<obj_Pause_Button>()->ready()); i++) frames(1);
  tap(269, 18);
  for (const obj_Pause_Menu_Button& entry : all<obj_Pause_Menu_Button>())
    if (entry.entry == obj_Pause_Menu_Button::leave) tap(269, entry.y + 12);
  frames(readingPause);
  tap(203, 199);
  frames(300);
  ASSERT_TRUE(exists<obj_Win_Lose_CHALLENGE>());
  tap(269, 150);
  frames(60);
  EXPECT_EQ(world.room().number, board);
  EXPECT_EQ(global.IsInChallenge, 0);
  EXPECT_EQ(global.medal[1], 0);
  EXPECT_EQ(global.Money, 2000 - 350 - 20 * 7 * 3);
}

TEST_F(ChallengeTest, ACoinBringsOtherChallenges) {
  openBoard(1);
  tap(190, 270);
  EXPECT_FALSE(running());
  global.Mitem[364] = 2;
  const auto before = global.Chal_Lv04;
  tap(190, 270);
  EXPECT_TRUE(running());
  frames(60);
  EXPECT_EQ(global.Mitem[364], 1);
  EXPECT_EQ(world.room().number, board);
  EXPECT_GT(global.DesafioTimer, 26900);
  EXPECT_EQ(first<obj_Challange_Button>()->iAm, global.Chal_Lv01[1]);
  EXPECT_FALSE(before[1] == global.Chal_Lv04[1] && before[2] == global.Chal_Lv04[2] && global.Chal_Lv01[1] == 1);
}

TEST_F(ChallengeTest, SomeChallengesAreWonAgainstMoreThanTheirOpponents) {
  struct Case {
    int challenge;
    double attacks, burden, field = 0;
  };
  for (const Case& one : {Case{80, 4, 0}, Case{119, 0, 1}, Case{123, 0, 15}, Case{1, 0, 0}, Case{117, 0, 0, 6}}) {
    ASSERT_TRUE(startChallenge(*challenge(one.challenge)));
    while (exists<obj_Transition>()) frames(1);
    global.side[0].BtlExtraCOND = 0;  // cured: it is back at once
    frames(2);
    EXPECT_EQ(global.opponent.AtkFX, one.attacks) << one.challenge;
    EXPECT_EQ(global.side[0].BtlExtraCOND, one.burden) << one.challenge;
    EXPECT_EQ(global.Terrain, one.field) << one.challenge;
  }
}

TEST_F(ChallengeTest, MedalsTellOnlyWhatWasWon) {
  global.medal[10] = 1;
  world.go(medals);
  frames(1);
  EXPECT_EQ(count<obj_Medal>(), int(allChallenges().size()));
  tap(119, 62);
  EXPECT_EQ(first<obj_medalHUD>()->ID, 10);
  frames(1);
  EXPECT_EQ(first<obj_target>()->x, 119);
  tap(159, 62);
  EXPECT_EQ(first<obj_medalHUD>()->ID, 0);
  EXPECT_LT(first<obj_target>()->x, 0);  // the ring leaves with the choice
  world.input.add({.kind = InputEvent::wheel, .steps = -9});
  frames(3);
  EXPECT_NEAR(first<obj_Medal>()->y, 62 - 400, 0.01);
}

TEST(Medals, HaveShortStories) {
  std::set<std::string> different;
  for (const Challenge& one : allChallenges()) {
    EXPECT_LE(one.medal.size(), 168u) << one.name;
    EXPECT_EQ(one.medal.find('{'), std::string::npos) << one.name;
    different.insert(one.medal);
  }
  EXPECT_GE(different.size(), 86u);
}
