// needs: game
// Life with the pet, by the clock and by hand.
#include "pet/pet.h"

#include "hub/hub.h"
#include "hub/main-room.h"
#include "pet/balloons.h"
#include "pet/care.h"
#include "pet/looks.h"
#include "pet/toys.h"
#include "play.h"
#include "record/items.h"
#include "record/save.h"
#include "screen/dialogue.h"
#include "screen/prompts.h"
#include "screen/scenery.h"
#include "screen/transition.h"
#include "shell/start.h"
#include "tables/rooms.h"
#include "tables/species.h"

namespace {

constexpr int elsewhere = 7;

class PetTest : public Play {
 protected:
  void SetUp() override {
    device().chance.seed(3);
    addHubRooms(world);
    world.add({.number = elsewhere, .name = "elsewhere"});
    gameStartDefaults();
    global.Tutorial[1] = 32;
    global.CamMulti = 1;
  }

  // A grown monster without a care, in the main room.
  Monster& home(double id, int stage) {
    Monster& monster = active();
    monster.zuvo = id, monster.EvoStage = stage;
    monster.fome = monster.doente = monster.machucado = monster.Bored = monster.Belly = 0;
    monster.lifespan = 999;
    monster.computeStats();
    monster.hp = monster.maxhp;
    world.go(elsewhere);
    world.go(mainRoom);
    return monster;
  }
  obj_Zuvo& pet() { return *first<obj_Zuvo>(); }
  std::string balloon() {
    const auto* shown = first<obj_Balloon_MASTER>();
    return shown ? std::string(shown->called) : "";
  }
  // Lets go of a thing over the pet.
  void give(int item) {
    global.Mitem[item] = 5;
    pet().acao = obj_Zuvo::idle;
    removeBalloons();
    world.input.add({.kind = InputEvent::move, .x = pet().x, .y = pet().y - 8});
    frames(1);
    world.input.pressed = true;  // since it was in the tray
    spawn<obj_Food>(pointerX(), pointerY(), item);
    world.input.add({.kind = InputEvent::release, .x = world.input.x, .y = world.input.y});
    frames(1);
  }
};

}  // namespace

TEST_F(PetTest, CareClocksByStageAndState) {
  struct Case {
    int stage;
    double doente, machucado, droppings;
    bool focused;
    double fome, sickness, boredom;  // gained in a minute
  };
  for (const Case& one : {Case{1, 0, 0, 0, true, 36, 0, 24},
                          {3, 0, 0, 0, false, 48, 0, 48},
                          {4, 0, 2, 0, true, 60, 1.2, 24},
                          {6, 20, 0, 0, true, 96, 6, 24},
                          {7, 0, 0, 3, true, 0, 7.2, 24}}) {
    Monster& monster = home(3, one.stage);
    monster.doente = one.doente, monster.machucado = one.machucado, global.Sickness = one.droppings;
    device().focused = one.focused;
    // The ball's wish and the clamps of the header must not disturb the counting.
    for (obj_MainHUD& hud : all<obj_MainHUD>()) hud.destroy();
    pet().alarm[obj_Zuvo::mood] = -1;
    frames(1800);
    EXPECT_NEAR(monster.fome, one.fome, 0.4) << one.stage;
    EXPECT_NEAR(monster.doente - one.doente, one.sickness, 0.1) << one.stage;
    EXPECT_NEAR(monster.Bored, one.boredom, 0.5) << one.stage;
  }
}

TEST_F(PetTest, AnEggHatchesIntoABabyOfItsFamily) {
  world.go(mainRoom);
  Monster& monster = active();
  monster.zuvo = 0.4;
  monster.Revert = 150;
  monster.atkTRAIN = 500;
  frames(149);
  EXPECT_EQ(monster.ZuvoName, "Holy ZuvoBrell");
  frames(3);
  EXPECT_EQ(monster.zuvo, 454);
  EXPECT_EQ(monster.family, 4);
  EXPECT_EQ(monster.EvoStage, 1);
  EXPECT_EQ(monster.atkTRAIN, 50);
  for (const double value : {monster.hpIV, monster.atkIV, monster.spatkIV, monster.defIV, monster.spdefIV}) {
    EXPECT_GE(value, 25);
    EXPECT_LE(value, 45);
  }
  frames(10);
  EXPECT_EQ(global.bios[454], 2);
}

TEST_F(PetTest, ALifeEndsInAnEggThatRemembers) {
  struct Case {
    int stage;
    double family, level, friendship, hunger;
    double egg, rebirths, life;
    std::string_view why;
  };
  const auto mayComeBack = [] {
    bool said = false;
    for (const TalkBox& line : all<TalkBox>()) said |= line.message.find("Backup: hold") != std::string::npos;
    return said;
  };
  for (const Case& one : {Case{4, 1, 100, 80, 0, 0, 5, 5, "old"},
                          {5, 1, 100, 80, 700, 0.1, 5, -5, "hungry"},
                          {6, 8, 14, 100, 700, 0.8, 0, -1, "hungry"}}) {
    Monster& monster = home(5, one.stage);
    monster.OGName = "Lemreira", monster.ZuvoName = "Toast";
    monster.family = one.family, monster.level = one.level, monster.Friendship = one.friendship;
    monster.Revert = 0, monster.lifespan = 50, monster.age = one.hunger > 0 ? 0 : 50, monster.fome = one.hunger;
    monster.HeldItem = 30, global.Mitem[30] = 0;
    frames(160);
    EXPECT_NEAR(monster.zuvo, one.egg, 1e-9);
    EXPECT_EQ(monster.Revert, one.rebirths);
    EXPECT_EQ(monster.lifespan, 50 + one.life);
    EXPECT_EQ(global.Mitem[30], 1);
    ASSERT_TRUE(shownLine());
    EXPECT_EQ(shownLine()->message.find("Toast"), 0);
    EXPECT_NE(shownLine()->message.find(one.why), std::string::npos);
    EXPECT_EQ(mayComeBack(), one.hunger > 0);
    frames(5);
    EXPECT_EQ(pet().acao, obj_Zuvo::idle);  // and not dying still
    frames(160);
    EXPECT_EQ(monster.EvoStage, 1);
    EXPECT_NE(pet().acao, obj_Zuvo::dying);
    const int words = count<TalkBox>();
    monster.fome = 700, frames(160);
    EXPECT_TRUE(monster.egg());
    EXPECT_EQ(count<TalkBox>(), words) << "nobody has read the first ones yet";
  }
  constexpr int withABird = 354;
  home(withABird, 6).fome = 700;
  world.go(elsewhere), world.go(mainRoom);
  frames(2);
  EXPECT_TRUE(exists<obj_Player_Bird>());
  frames(158);
  EXPECT_FALSE(exists<obj_Player_Bird>()) << "it does not wait for the next one";
  EXPECT_LT(global.side[0].Sound03, 0) << "nor does the egg speak with the voice of the last";
  ASSERT_TRUE(shownLine());
  EXPECT_FALSE(mayComeBack()) << "it came home starving";
}

TEST_F(PetTest, AGraverNeedTakesTheBalloonOfALesserOne) {
  Monster& monster = home(3, 3);
  const struct {
    double bored, fome, machucado, doente;
    std::string_view balloon;
  } needs[] = {{31, 0, 0, 0, "obj_balloon12"},    {31, 150, 0, 0, "obj_balloon01"},  {31, 150, 1, 0, "obj_balloon03"},
               {31, 150, 1, 20, "obj_balloon02"}, {31, 601, 1, 20, "obj_balloon01"}, {31, 150, 1, 20, "obj_balloon02"},
               {31, 150, 0, 0, "obj_balloon01"}};
  for (const auto& need : needs) {
    monster.Bored = need.bored, monster.fome = need.fome, monster.machucado = need.machucado;
    monster.doente = need.doente;
    frames(2);
    EXPECT_EQ(balloon(), need.balloon);
  }
  // But what it thinks of a meal is seen to the end.
  showBalloon(happy);
  monster.doente = 20;
  frames(28);
  EXPECT_EQ(balloon(), "obj_balloon07");
  frames(4);
  EXPECT_EQ(balloon(), "obj_balloon02");
}

TEST_F(PetTest, EverythingThatIsGivenByHand) {
  struct Case {
    int item;
    double fome, doente, machucado, hurtHp;
    int left;  // of five
    std::string_view balloon;
  };
  for (const Case& one : {Case{1, 100, 0, 0, 0, 5, "obj_balloon06"},
                          {1, 101, 0, 0, 0, 4, "obj_balloon01"},
                          {12, 0, 0, 0, 0, 5, "obj_balloon06"},
                          {12, 0, 0, 0, 50, 4, ""},
                          {3, 0, 0, 1, 0, 4, "obj_balloon07"},
                          {4, 0, 10, 0, 0, 5, "obj_balloon06"},
                          {57, 0, 60, 2, 0, 4, "obj_balloon07"},
                          {57, 0, 10, 0, 0, 5, "obj_balloon06"},
                          {10, 0, 0, 0, 0, 5, ""},
                          {11, 0, 0, 0, 0, 5, ""}}) {
    Monster& monster = home(3, 3);
    monster.FavoriteFood = monster.HatedFood = 99;
    monster.fome = one.fome, monster.doente = one.doente, monster.machucado = one.machucado;
    monster.hp -= one.hurtHp;
    give(one.item);
    EXPECT_EQ(global.Mitem[one.item], one.left) << one.item;
    EXPECT_EQ(balloon(), one.balloon) << one.item;
    EXPECT_FALSE(exists<obj_Food>());
  }
  Monster& monster = home(3, 3);
  monster.fome = 300, monster.FavoriteFood = 20, monster.HatedFood = 21, monster.Friendship = 10;
  give(20);
  frames(32);
  EXPECT_EQ(balloon(), "obj_balloon07");
  EXPECT_NEAR(monster.fome, 230, 2);
  EXPECT_NEAR(monster.Friendship, 11, 0.01);
  EXPECT_EQ(monster.knowFAVE, 1);

  monster.fome = 699.9;
  give(20);
  frames(32);
  EXPECT_NEAR(monster.fome, 630, 2) << "a meal that was begun in time counts";

  monster.fome = 300;
  give(20);
  ASSERT_TRUE(mayClose() && readSave(0));
  EXPECT_NEAR(monster.fome, 230, 2) << "whoever closes the game has paid for the meal, too";
}

TEST_F(PetTest, TheThirdBandageHolds) {
  Monster& monster = home(3, 3);
  monster.level = 100, monster.machucado = 1;
  int used = 0;
  while (monster.machucado > 0 && used < 9) give(3), used++;
  EXPECT_LE(used, 3);
}

TEST_F(PetTest, TwoDroppingsInOnePlaceAreTwo) {
  global.HaveCoco[1] = global.HaveCoco[2] = 1;
  global.CocoX[1] = global.CocoX[2] = 300;
  global.Sickness = 2;
  home(3, 3);
  for (obj_Coco& one : all<obj_Coco>()) one.limpo = true;
  frames(2);
  EXPECT_EQ(global.HaveCoco[1] + global.HaveCoco[2], 0);
  EXPECT_EQ(global.Sickness, 0);
}

TEST_F(PetTest, DroppingsCostTheirFriendshipOnce) {
  for (int i = 1; i <= 5; i++) global.HaveCoco[i] = 1, global.CocoX[i] = 100 + 50 * i;
  active().Friendship = 60;
  home(3, 3);
  frames(20);
  const double left = active().Friendship;
  EXPECT_LT(left, 60);
  ASSERT_TRUE(restoreSnapshot());
  frames(3);
  EXPECT_NEAR(active().Friendship, left, 0.5) << "who picks the game up again pays nothing twice";
}

TEST_F(PetTest, PettingUntilPatienceEnds) {
  Monster& monster = home(3, 3);
  monster.Pacience = monster.MaxPacience = 2, monster.Friendship = 10;
  const auto touch = [&] {
    pet().acao = obj_Zuvo::idle;
    pet().press(), pet().release();
  };
  touch(), touch();
  EXPECT_EQ(monster.Friendship, 11);
  EXPECT_EQ(balloon(), "obj_balloon07");
  touch();
  EXPECT_EQ(monster.Friendship, 10);
  EXPECT_EQ(balloon(), "obj_balloon06");
  pet().acao = obj_Zuvo::cursing;
  pet().press(), pet().release();
  EXPECT_EQ(monster.Friendship, 13);
}

TEST_F(PetTest, ATapOnThePanelIsNotForThePetBehindIt) {
  global.StatsAberto = 1;
  Monster& monster = home(3, 3);
  monster.Pacience = monster.MaxPacience = 2;
  pet().x = 450;
  tap(450, 213);
  EXPECT_EQ(global.StatsAberto, 0);
  EXPECT_EQ(monster.Pacience, 2);
  frames(10);
  pet().x = 450;
  tap(450, 213);
  EXPECT_EQ(monster.Pacience, 1);
}

TEST_F(PetTest, WhoAsksForTheWayOutHasNotReadOn) {
  home(41, 4);
  NewTextBox(nullptr, 0, "", "One moment");
  frames(30);
  tap(530, 20);
  EXPECT_TRUE(exists<obj_Warning_Yes_No>());
  EXPECT_TRUE(shownLine());
}

TEST_F(PetTest, ATapTurnsTheTrayRoundWhileItSlides) {
  home(41, 4);
  const obj_FoodBar& tray = *first<obj_FoodBar>();
  tap(9, 80);
  frames(3);
  const double way = tray.XX, handle = way + 9;
  point(InputEvent::press, handle, 80);
  frames(2);
  point(InputEvent::release, handle, 80);
  EXPECT_LT(tray.XX, way);
}

TEST_F(PetTest, LevelsRiseOneAFrameUpToAHundred) {
  Monster& monster = home(3, 3);
  monster.level = 2, monster.Maxxp = 250, monster.xp = 750;
  frames(1);
  EXPECT_EQ(monster.level, 3);
  EXPECT_EQ(monster.Maxxp, 375);
  frames(1);
  EXPECT_EQ(monster.level, 4);
  EXPECT_EQ(monster.xp, 125);
  monster.level = 100, monster.xp = monster.Maxxp = 0;
  frames(1);
  EXPECT_EQ(monster.level, 100);
}

TEST_F(PetTest, ATappedBallFliesAndComesToRestOnTheFloor) {
  home(3, 3).fome = 200;  // nobody runs after it
  const obj_Ball& ball = spawn<obj_Ball>(200, 150);
  frames(90);
  tap(ball.x - 3, ball.y);
  frames(90);
  EXPECT_GT(ball.x, 240);
  EXPECT_EQ(ball.speed(), 0);
  EXPECT_NEAR(ball.bounds().bottom, floorTop, 1);
}

// Refusing a bite must not cut the way out short, nor may a pet without strength get up for it.
TEST_F(PetTest, AFullBellyEmptiesInTime) {
  Monster& monster = home(3, 3);
  monster.Belly = 200;
  pet().refuse();
  frames(32);
  int walked = 0;
  for (int i = 0; i < 65; i++) frames(1), walked += pet().acao == obj_Zuvo::toiletWalk;
  EXPECT_GE(walked, 55);
  EXPECT_EQ(monster.Belly, 0);
  monster.Belly = 200, monster.hp = 0;
  removeBalloons();
  frames(1);
  EXPECT_EQ(pet().acao, obj_Zuvo::knockedOut);
  frames(62);
  EXPECT_EQ(monster.Belly, 0);
}

// Every species walks, plays and is drawn at home without a missing picture, whatever look its former life had.
TEST_F(PetTest, EverySpeciesCanLiveHere) {
  for (const Species& kind : allSpecies()) {
    active().Skin = kind.skins.empty() ? 2 : 1;
    home(kind.id, kind.stage);
    frames(3);
    ASSERT_NE(pet().sprite->name, "missing") << kind.id;
    ASSERT_NE(pet().sprite->name, "spr_egg01") << kind.id;
  }
}

// Close up, the line at the top covers neither the tallest nor what they need nor their small friends.
TEST_F(PetTest, TheLineAtTheTopHidesNobody) {
  constexpr double oneRow = 23, twoRows = 33;
  const auto onScreen = [](double y) { return (y - view().y) * screenHeight / view().height; };
  global.CamMulti = 0.5;
  for (const Species& kind : allSpecies()) {
    if (kind.stage < Stage::ultimate) continue;
    SCOPED_TRACE(kind.id);
    home(kind.id, kind.stage).fome = 150;
    frames(3);
    EXPECT_GE(onScreen(pet().y + petLook(active())->poses[obj_Zuvo::idle]->box(0).top), oneRow);
    const auto* hunger = first<obj_Balloon_MASTER>();
    ASSERT_TRUE(hunger);
    EXPECT_GE(onScreen(hunger->y) - hunger->sprite->height, twoRows);
    if (!exists<obj_Player_Bird>()) continue;
    frames(60);
    int seen = 0;
    for (int frame = 0; frame < 100; frame++) {
      frames(1);
      const Box bird = first<obj_Player_Bird>()->bounds();
      seen += onScreen((bird.top + bird.bottom) / 2) > oneRow;
    }
    EXPECT_GE(seen, 95);
  }
}

TEST_F(PetTest, EverybodyCanKickTheBall) {
  for (const Species& kind : allSpecies()) {
    std::vector<int> skins = {1};
    for (const Skin& skin : kind.skins) skins.push_back(skin.number);
    for (const int skin : skins) {
      active().zuvo = kind.id, active().Skin = skin;
      const PetLook& look = *petLook(active());
      const double last = look.playEnd > 0 ? look.playEnd : look.poses[obj_Zuvo::playing]->frames - 1;
      EXPECT_LT(look.kickFrame, last) << kind.id << ", look " << skin;
    }
  }
}

TEST_F(PetTest, HopsForJoy) {
  home(3, 1);
  pet().pleased();
  for (const double height : {5, 9, 12, 14, 15, 15, 14, 12, 9, 5, 0}) {
    frames(1);
    EXPECT_EQ(floorTop - pet().y, height);
  }
}
