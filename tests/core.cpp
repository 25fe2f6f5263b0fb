// needs: shell
// Game state, saving, room changes, talk and time.

#include <filesystem>
#include <set>
#include <sstream>

#include "audio/audio.h"
#include "engine/files.h"
#include "play.h"
#include "record/clock.h"
#include "record/items.h"
#include "record/save.h"
#include "record/slots.h"
#include "screen/chrome.h"
#include "screen/dialogue.h"
#include "screen/prompts.h"
#include "screen/toasts.h"
#include "screen/transition.h"
#include "shell/options.h"
#include "shell/start.h"
#include "tables/rooms.h"
#include "tables/species.h"

namespace {

namespace fs = std::filesystem;
constexpr int storage = 6, shop = 8, outside = 57;
constexpr int hurried[] = {4, 8, 13, 19, 25};  // frames between the taps of somebody who does not read

class GameTest : public Play {
 protected:
  void SetUp() override {
    for (const int number : {mainRoom, storage, shop, 9, trainingRoom, outside})
      world.add({.number = number, .name = "room" + std::to_string(number)});
    addClocks(world);
    gameStartDefaults();
    awaitRestart(false);
    world.go(shop);
  }
};

class Speaker : public Instance {};
class Promise : public Talker {
  bool hasMoreToCome() const override { return true; }
};

// The keys that a save file holds.
std::set<std::string> keysOf(const std::string& json) {
  std::set<std::string> all;
  std::size_t from = 0;  // where the last text began
  bool inText = false;
  for (std::size_t i = 0; i < json.size(); i++) {
    if (inText && json[i] == '\\') {
      i++;
    } else if (json[i] == '"') {
      if (!inText) from = i + 1;
      inText = !inText;
    } else if (!inText && json[i] == ':') {
      const std::string key = json.substr(from, i - 1 - from);
      EXPECT_TRUE(all.insert(key).second) << key << " is there twice";
    }
  }
  return all;
}

// Every key under which players' files may hold something; [1..10] stands for ten keys that end in these numbers.
constexpr std::string_view keysOfTheRecord = R"(
music soundFX ZuvolingVoice AnimeVoice VariaveisSobressalentes[0..199] Lang TxtSpd CamMulti AgeEnabled LobbyMusic
TimePlayed PlayerName Money ZuvoCore NivelJogad JogadXP MAXJogadXP PontosHabilidadeVelkaro HabilidadeVelkaro[0..149]
EvoTimes EnemiesDefeated PeixesPescados GlitchesDerrotados RecompensaGlitch bios[0..4999] medal[1..3000]
SkinDesbloqueada[0..4999] LeadSkillUnlocked[1..2000] LeaderSkill_01 LeaderSkill_02 LeaderSkill_03 MapUnlocked[0..199]
quest[1..3000] quest_finished[1..3000] Tutoriais[0..99] Items[1..5000] Inventory[0..4999] ZuvoInBattle Box OpStats
LastEquipRoom BiosLastPage BabyI_X BabyII_X Rookie_X Champion_X Ultimate_X Mega_X Ultra_X NoLevel_X DesTimer
Chal_Lv01_[1..2] Chal_Lv02_[1..2] Chal_Lv03_[1..2] Chal_Lv04_[1..2] Chal_Lv05_[1..2] Chal_Lv06_[1..2] InfinityFee
Leaderboard[1..10] WinnerName[1..10] HuntGear[1..5] SpawnBass NPC_count NPCsCidadeGrande CityEscombros
AcaoNPC[0..1999] Wood_Timer Stone_Timer Loot_Timer Wood_Ongoing Stone_Ongoing Loot_Ongoing Wood[1..6] Stone[1..6]
Loot[1..6] Wood_Quantity[1..6] Stone_Quantity[1..6] Loot_Quantity[1..6] Wood_ODD[1..6] Stone_ODD[1..6] Loot_ODD[1..6]
MainRoomBG DecoFloor DecoLayer01 DecoLayer02 MainRoomBG_Xpos DecoFloor_Xpos DecoLayer01_Xpos DecoLayer02_Xpos
Deco_Xpos Deco[1..12] DecoX[1..12] DecoX_scale[1..12] DecoDepth[1..12] DecoCount MeatField[1..5] HaveCoco[1..10]
CocoX[1..10] Sickness ZuvoViceskin HabViceZuvo ZuvoAmigos[0..9] QualDungeon AndarMaximo QualAndarTa QualBoss
ChefeMaxHP ChefeHP QuantidadeTentativas BossRunRecord LootQuantity ResulGacha PlantaID[0..29]
PlantaTemporizador[0..29] CasaNivel[0..199] Zuvo_Card[1..5000] CardInUse Fisher_Timer Fisher_Ongoing Fisher[1..6]
Fisher_Quantity[1..6] Fisher_ODD[1..6] Sound01 Sound02 Sound03)";
constexpr std::string_view keysOfEverySlot = R"(
zuvo EvoStage ZuvoName OGName Size fome doente machucado CanEVOLVE Disponivel chanceToHurt lifespan age knowFAVE
knowHATE FavoriteFood HatedFood Belly Energy Revert MaxPacience Pacience Xingo Bored level FAMILY ATRIBUTE
ELEM_ATTRIBUTE xp MaxXP maxhpBASE atkBASE spatkBASE defBASE spdefBASE spirit AtkFX SpAtkFX hpIV atkIV spatkIV defIV
spdefIV hpTRAIN atkTRAIN spatkTRAIN defTRAIN spdefTRAIN spiritTRAIN HeldItem HI_HP_PLUS HI_Atk_PLUS HI_SpAtk_PLUS
HI_Def_PLUS HI_SpDef_PLUS maxhp atk spatk def spdef hp dr bt hl dk in mc br aq pl TotalBattles vitoria derrota
Friendship Skin IsGreane IsFavorite IsDisponivel)";

// The contents of all damaged saves that were put aside.
std::multiset<std::string> putAside() {
  std::multiset<std::string> all;
  for (const auto& file : fs::directory_iterator(savesFolder()))
    if (const std::string name = file.path().filename(); name.find(".damaged") != name.npos)
      all.insert(*readFile(name));
  return all;
}

}  // namespace

TEST_F(GameTest, StartsWithOneEggAndWholeSlots) {
  EXPECT_EQ(global.slot[1].zuvo, 0);
  EXPECT_EQ(global.slot[2].zuvo, -1);
  EXPECT_EQ(global.MapUnlocked[17], 1);
  for (const Monster& one : global.slot) {
    EXPECT_EQ(one.maxhp, 5 * (20 + one.hpIV));
    EXPECT_GE(one.FavoriteFood, 14);
    EXPECT_LE(one.HatedFood, 25);
    EXPECT_EQ(one.hp, one.maxhp);
  }
  *findField("slot[3].fome").number = 44;
  EXPECT_EQ(global.slot[3].fome, 44);
  EXPECT_TRUE(findField("side[1].BtlAtk"));
  EXPECT_TRUE(findField("Mitem[12]"));
  EXPECT_FALSE(findField("Mitem[5001]"));
  EXPECT_FALSE(findField("slot[3].nothing"));
}

TEST_F(GameTest, ASaveComesBackExactly) {
  global.KelvarName = "007";
  global.slot[7].ZuvoName = "\"Räuber\" \\ \xe2\x84\x96 5 \t";
  global.slot[7].age = 12.345678;
  global.slot[7].zuvo = lastSpecies();
  global.MeatField[2] = 33.3;
  global.WinnerName[1] = "1e3";
  global.side[0].Sound02 = 17;
  ASSERT_TRUE(SaveGame());
  const std::string file = *readFile("QK2_save0.sav");
  EXPECT_EQ(file.back(), '\0');
  EXPECT_EQ(file.find('\0'), file.size() - 1);

  const GameState before = global;
  gameStartDefaults();
  EXPECT_EQ(LoadGame(0), 1);
  EXPECT_EQ(global.KelvarName, "007");
  EXPECT_EQ(global.slot[7].ZuvoName, before.slot[7].ZuvoName);
  EXPECT_EQ(global.slot[7].age, 12.345678);
  EXPECT_EQ(global.slot[7].zuvo, lastSpecies());
  EXPECT_EQ(global.slot[720].hpIV, before.slot[720].hpIV);
  EXPECT_EQ(global.MeatField[2], 33.3);
  EXPECT_EQ(global.WinnerName[1], "1e3");
  EXPECT_EQ(global.side[0].Sound02, 17);
  EXPECT_GT(global.TimePlayed, -1);
}

// Players' files know these names; whatever stood under a renamed one would be lost.
TEST_F(GameTest, EveryKeyOfOlderFilesIsStillKnown) {
  SaveGame();
  const std::set<std::string> written = keysOf(*readFile("QK2_save0.sav"));
  const auto expect = [&](const std::string& key, int first, int last) {
    for (int cell = first; cell <= last; cell++)
      ASSERT_TRUE(written.contains(key + std::to_string(cell))) << key << cell;
  };
  std::string key;
  for (std::istringstream keys{std::string(keysOfTheRecord)}; keys >> key;) {
    int first = 0, last = 0;
    const std::size_t open = key.find('[');
    if (open == key.npos)
      EXPECT_TRUE(written.contains(key)) << key;
    else if (std::sscanf(key.c_str() + open, "[%d..%d]", &first, &last) == 2)
      expect(key.substr(0, open), first, last);
  }
  for (std::istringstream keys{std::string(keysOfEverySlot)}; keys >> key;) expect(key, 1, GameState::slots);
}

TEST_F(GameTest, ASaveFromBeforeAFieldWasAddedIsWhole) {
  global.Money = 77;
  SaveGame();
  std::string file = *readFile("QK2_save0.sav");
  const std::size_t at = file.find("\"ZuvoCore\":");
  file.erase(at, file.find(',', at) + 1 - at);
  writeFile("QK2_save0.sav", file);
  global.Money = 5;
  EXPECT_EQ(LoadGame(0), 1);
  EXPECT_EQ(global.Money, 77);
  EXPECT_TRUE(putAside().empty());
}

TEST_F(GameTest, DamagedAndForeignFilesHurtNobody) {
  global.Money = 77;
  SaveGame();
  const std::string whole = *readFile("QK2_save0.sav");
  struct Case {
    std::string content;
    int loaded;
    double money;
  };
  for (const auto& [content, loaded, money] :
       {Case{whole.substr(0, whole.size() / 2), 0, 5},
        {"", 0, 5},
        {"[1,2]", 0, 5},
        {"GIF89a", 0, 5},
        {"{\"Money\":\"much\",\"Box\":99,\"CamMulti\":0.6,\"slot\":{\"Money\":3}}", 1, 5},
        {"{\"Money\":1e999}", 0, 5}}) {
    writeFile("QK2_save0.sav", content);
    global.Money = 5;
    global.Box = 1;
    for (obj_Transition& one : all<obj_Transition>()) one.destroy();
    EXPECT_EQ(LoadGame(0), loaded) << content.substr(0, 20);
    EXPECT_EQ(global.Money, money);
    EXPECT_LE(global.Box, 12);
    EXPECT_EQ(global.CamMulti, 0.5);
    EXPECT_EQ(exists<obj_Transition>(), loaded == 1);
    EXPECT_EQ(putAside().count(content), 1u) << "for whoever may still rescue it";
    LoadGame(0);
  }
  EXPECT_EQ(putAside().size(), 6u) << "none in the place of another, and none twice";
}

// Files that somebody else's hand or a failing disk has touched.
TEST_F(GameTest, StrangeValuesFindTheirPlace) {
  writeFile("QK2_save0.sav",
            "{\"PlayerName\":100000,\"Items99999999999999\":5,\"Items30\":2,\"atkBASE1\":1e300,\"atkIV1\":1e308}");
  EXPECT_EQ(LoadGame(0), 1);
  EXPECT_EQ(global.KelvarName, "100000") << "a name of digits is still a name";
  EXPECT_EQ(global.Mitem[1], 0) << "no cell has that number";
  EXPECT_EQ(global.Mitem[30], 2);
  global.slot[1].computeStats();
  EXPECT_TRUE(std::isfinite(global.slot[1].atk * global.slot[1].atk));

  constexpr int deep = 300'000;
  writeFile("QK2_save0.sav", "{\"x\":" + std::string(deep, '[') + std::string(deep, ']') + ",\"Items30\":4}");
  EXPECT_EQ(LoadGame(0), 1);
  EXPECT_EQ(global.Mitem[30], 4);

  fs::resize_file(savesFolder() / "QK2_save0.sav", 1'000'000'000);
  EXPECT_EQ(LoadGame(0), 0);
  deleteFile("QK2_save0.sav");
  fs::create_directories(savesFolder() / "QK2_save0.sav");  // it opens, but nothing can be read from it
  EXPECT_EQ(LoadGame(0), 0);
  EXPECT_EQ(global.Mitem[30], 4);
}

TEST_F(GameTest, WhoLeavesHomeIsSaved) {
  struct Case {
    double autosaveOff, storyFight;
    bool saved;
  };
  for (const auto& [autosaveOff, storyFight, saved] : {Case{0, 0, true}, {1, 0, false}, {0, 1, false}}) {
    global.ExtraVAR[Extra::autosaveOff] = autosaveOff, global.NPC_battle_stage = storyFight;
    world.go(mainRoom);
    frames(1);
    deleteSave();
    RoomTransition(0, storage);
    frames(5);
    EXPECT_EQ(saveExists(), saved) << autosaveOff << storyFight;
    for (obj_Transition& one : all<obj_Transition>()) one.destroy();
  }
}

TEST_F(GameTest, ClosingTheWindowSavesWhereNothingIsHalfDone) {
  struct Case {
    std::string_view what;
    int room;
    bool saved;
    std::function<void()> begin = [] {};
  };
  const auto autosaveOff = [] { global.ExtraVAR[Extra::autosaveOff] = 1; };
  const Case cases[] = {
      {"at home, autosave or not", mainRoom, true, autosaveOff},
      {"in the storage", storage, true},
      {"a monster in the hand", storage, false, [] { global.held.zuvo = 3; }},
      {"something carried", storage, false, [] { input().pressed = true; }},
      {"an open question", shop, false, [] { askYesNo(evolveNow); }},
      {"a ceremony", shop, false, [] { global.butCanClick = 0; }},
      {"on the way home", shop, true, [] { RoomTransition(0, mainRoom); }},
      {"a training that is paid for", shop, false, [] { RoomTransition(0, trainingRoom); }},
      {"in a training", trainingRoom, false},
      {"out in the world", outside, true},
      {"the player does not want it", outside, false, autosaveOff},
      {"somebody speaks", outside, false, [] { NewTextBox(nullptr, 0, "", "Wait"); }},
      {"the words are said, but not the deed done", outside, false, [] { spawn<Promise>(); }},
      {"a fight of the story", outside, false, [] { global.NPC_battle_stage = 1; }},
  };
  for (const auto& [what, room, saved, begin] : cases) {
    gameStartDefaults();
    input().pressed = false;
    for (obj_Transition& one : all<obj_Transition>()) one.destroy();
    world.go(room);
    deleteSave();
    begin();
    EXPECT_TRUE(mayClose()) << what;
    EXPECT_EQ(saveExists(), saved) << what;
  }
}

TEST_F(GameTest, AFailedSaveKeepsTheOldOneAndSaysSo) {
  SaveGame();
  const auto old = readFile("QK2_save0.sav");
  // A folder in the way of the new file is as good as a full disk.
  fs::create_directories(savesFolder() / "QK2_save0.sav.new" / "x");
  EXPECT_FALSE(SaveGame());
  EXPECT_NE(lastLogged(), "Game Saved!");
  EXPECT_EQ(readFile("QK2_save0.sav"), old);
  spawn<obj_ForceSave_Icon>().acao = 1;
  frames(6);
  EXPECT_FALSE(device().quit);
  EXPECT_TRUE(exists<obj_Warning>());

  for (obj_Warning& told : all<obj_Warning>()) told.destroy();
  fs::create_directories(savesFolder() / "QK2_MusicSave0.sav.new" / "x");
  spawn<obj_Options_But02>(350, 70, Option::soundEffects).act();
  EXPECT_TRUE(exists<obj_Warning>()) << "a setting that will be forgotten";
}

// Nobody is locked in, and nobody loses anything without having been told just before.
TEST_F(GameTest, WhoeverMeansItMayLeaveWithoutSaving) {
  const auto byTheX = [this] {
    device().quit = false;
    spawn<obj_ForceSave_Icon>().acao = 1;
    frames(6);
    return device().quit;
  };
  const auto inTheWay = savesFolder() / "QK2_save0.sav.new";
  world.go(mainRoom);
  for (const std::function<bool()>& leaves : {std::function<bool()>(mayClose), std::function<bool()>(byTheX)}) {
    fs::create_directories(inTheWay / "x");
    EXPECT_FALSE(leaves());
    EXPECT_TRUE(leaves());
    fs::remove_all(inTheWay);
    autosave();
    frames(6);
    fs::create_directories(inTheWay / "x");
    EXPECT_FALSE(leaves()) << "there is something new to lose";
    frames(30 * 60 + 1);
    EXPECT_FALSE(leaves()) << "that was long ago";
    fs::remove_all(inTheWay);
    EXPECT_TRUE(leaves());
  }
}

TEST_F(GameTest, RoomsChangeBehindTheirCover) {
  struct Case {
    int style, change, gone;
  };
  for (const auto& [style, change, gone] :
       {Case{0, 13, 26}, {1, 13, 26}, {2, 13, 26}, {4, 17, 34}, {5, 17, 34}, {7, 13, 26}}) {
    world.go(shop);
    RoomTransition(style, 9);
    RoomTransition(style, mainRoom);  // dropped
    frames(change - 1);
    EXPECT_EQ(room().number, shop) << style;
    frames(1);
    EXPECT_EQ(room().number, 9) << style;
    RoomTransition(style, mainRoom);  // dropped as well
    frames(gone - change - 1);
    EXPECT_TRUE(exists<obj_Transition>()) << style;
    frames(1);
    EXPECT_FALSE(exists<obj_Transition>()) << style;
  }
  RoomTransition(0, 48);
  EXPECT_FALSE(exists<obj_Transition>());
  EXPECT_FALSE(saveExists());
  RoomTransition(0, mainRoom);
  frames(26);
  EXPECT_TRUE(saveExists());  // coming home saves
}

// What is not painted yet may be missing from a covered screen, so nothing at all may show through.
TEST_F(GameTest, ACoveredScreenIsTheSameWhateverLiesBehind) {
  struct Wall : Instance {
    Colour colour = white;
    bool covered = false;
    void create() override { lasting = true; }
    void draw(Canvas& canvas) override {
      covered = canvas.covered;
      canvas.rectangle({0, 0, screenWidth, screenHeight}, colour);
    }
  };
  auto& wall = spawn<Wall>();
  const auto drawn = [&](Colour colour) {
    Canvas canvas;
    wall.colour = colour;
    world.draw(canvas);
    return canvas.screen.pixels;
  };
  for (const int style : {0, 1, 2, 4, 5, 6, 7}) {
    int covered = 0;
    for (RoomTransition(style, room().number == shop ? 9 : shop); exists<obj_Transition>(); frames(1)) {
      const bool same = drawn(0xffc03030) == drawn(0xff30c030);
      covered += wall.covered;
      EXPECT_TRUE(same || !wall.covered) << style;
    }
    EXPECT_GT(covered, 0) << style;
  }
}

TEST_F(GameTest, LinesAreSaidOneAfterAnother) {
  std::vector<int> answered;
  dialogue_responses = [&](Instance&, int answer) {
    answered.push_back(answer);
    NewTextBox(nullptr, 0, "", "later");
  };
  auto& speaker = spawn<Speaker>();
  NewTextBox(&speaker, 70, "Guide", "Hello there");
  NewTextBox(&speaker, 70, "Guide", "", "901:Yes", "0:No").begins = [&] { answered.push_back(-1); };
  NewTextBox(&speaker, 70, "Guide", "Bye");
  frames(1);
  key(Key::Space);  // too early: only a beginning can be read
  EXPECT_TRUE(shownLine()->typing());
  frames(1);
  key(Key::Space);
  EXPECT_FALSE(shownLine()->typing());
  EXPECT_TRUE(answered.empty());
  world.input.x = 100, world.input.y = 268;
  key(Key::Space);
  EXPECT_TRUE(shownLine()->IsAsking);
  // Whoever reads on by Space or taps must not answer a question that nobody has read.
  for (const int pause : hurried)
    for (int i = 0; i < 9; i++) frames(pause), i % 2 ? key(Key::Space) : tap(100, 268);
  point(InputEvent::press, 100, 268);
  frames(readingPause);
  point(InputEvent::release, 100, 268);
  EXPECT_EQ(answered, std::vector{-1});
  point(InputEvent::press, 100, 274), point(InputEvent::release, 100, 277);  // a finger trembles
  EXPECT_EQ(answered, (std::vector{-1, 901}));
  EXPECT_EQ(shownLine()->message, "Bye");
  for (int i = 0; i < 4; i++) frames(readingPause), key(Key::Space);
  EXPECT_EQ(shownLine(), nullptr);
  EXPECT_EQ(global.Chat, 0);

  NewTextBox(&speaker, 0, "", "", "901:Yes", "0:No");
  frames(readingPause + 1);
  key(Key::Up), point(InputEvent::move, 100, 279), key(Key::Space);  // a hand leaves the mouse for the keys
  EXPECT_EQ(answered, (std::vector{-1, 901, 901}));
  for (int i = 0; i < 2; i++) frames(readingPause), key(Key::Space);

  NewTextBox(&speaker, 0, "", "", "901:Yes", "0:No");
  speaker.destroy();
  frames(readingPause + 1);
  key(Key::Space);
  EXPECT_EQ(shownLine(), nullptr);
  EXPECT_EQ(answered.size(), 3u) << "nobody is left to carry it out";
}

TEST_F(GameTest, TalkGoesOnWhereItWasLeft) {
  world.add({.number = 60, .name = "kept", .kept = true});
  world.go(60);
  NewTextBox(nullptr, 0, "", "First");
  NewTextBox(nullptr, 0, "", "Second");
  world.go(9);
  EXPECT_EQ(shownLine(), nullptr);
  EXPECT_EQ(global.Chat, 0);
  NewTextBox(nullptr, 0, "", "Elsewhere");
  world.go(60);
  ASSERT_NE(shownLine(), nullptr);
  EXPECT_EQ(shownLine()->message, "First");
  EXPECT_EQ(global.Chat, 1);
  frames(10), key(Key::Space);
  EXPECT_EQ(shownLine()->message, "Second");
  world.go(9);
  EXPECT_EQ(shownLine(), nullptr);
  EXPECT_EQ(global.Chat, 0);
}

TEST_F(GameTest, QuestionsWaitUntilTheyCanBeRead) {
  int evolved = 0;
  onYes(evolveNow, [&] { evolved++; });
  askYesNo(evolveNow);
  EXPECT_FALSE(askYesNo(exitGame));
  for (const int pause : hurried)
    for (int i = 0; i < 9; i++) frames(pause), i % 2 ? key(Key::Enter) : tap(203, 199);
  point(InputEvent::press, 203, 199);
  frames(readingPause);
  point(InputEvent::release, 203, 199);
  EXPECT_TRUE(exists<obj_Warning_Yes_No>()) << "this tap began before the question could be read";
  tap(203, 199);
  EXPECT_EQ(evolved, 1);
  EXPECT_EQ(global.YesNo, 2);
  EXPECT_FALSE(exists<obj_Yes_No_Button>());

  // By keys: the Enter that closed a line is still down when the question comes up.
  NewTextBox(nullptr, 0, "", "x");
  frames(10);
  world.input.add({.kind = InputEvent::keyDown, .key = Key::Enter});
  frames(1);
  EXPECT_EQ(shownLine(), nullptr);
  askYesNo(evolveNow);
  frames(5);
  world.input.add({.kind = InputEvent::keyUp, .key = Key::Enter});
  frames(1);
  EXPECT_TRUE(exists<obj_Warning_Yes_No>());
  frames(readingPause);
  key(Key::Right), key(Key::Enter);
  EXPECT_EQ(global.YesNo, 1);
  EXPECT_EQ(evolved, 1);

  for (const Question question : {keepRebirth, exitGame}) {
    askYesNo(question);
    frames(readingPause);
    key(Key::Escape), key(Key::Enter);
    EXPECT_EQ(exists<obj_Warning_Yes_No>(), question == keepRebirth) << "what cannot be changed wants a real answer";
    for (obj_Warning_Yes_No& open : all<obj_Warning_Yes_No>()) open.destroy();
  }
}

TEST_F(GameTest, WhatLiesBehindAQuestionOrATalkRests) {
  int taps = 0;
  constexpr Box face{-10, -10, 10, 10};
  for (const double y : {150., 265.}) spawn<Button>(300, y, [&] { taps++; }).shape = &face;
  NewTextBox(nullptr, 0, "", "Listen to me");
  tap(300, 265);
  EXPECT_EQ(taps, 0) << "this tap was for the speaker";
  tap(300, 150);
  EXPECT_EQ(taps, 1);
  for (TalkBox& box : all<TalkBox>()) box.destroy();
  tap(300, 265);
  EXPECT_EQ(taps, 2);

  spawn<obj_Back_Button>(519, 17);
  askYesNo(exitGame);
  tap(519, 17);
  EXPECT_FALSE(exists<obj_Transition>());

  NewTextBox(nullptr, 0, "", "Where were we?");
  frames(readingPause);
  tap(335, 199);
  EXPECT_FALSE(exists<obj_Warning_Yes_No>());
  askYesNo(exitGame);
  frames(readingPause);
  key(Key::Enter);
  EXPECT_FALSE(exists<obj_Warning_Yes_No>());
  EXPECT_TRUE(shownLine()) << "neither answer was for the speaker";
}

TEST_F(GameTest, ADeletedSaveStaysDeleted) {
  SaveGame();
  askYesNo(deleteSaveFile);
  frames(readingPause);
  tap(203, 199);
  EXPECT_FALSE(saveExists());
  RoomTransition(0, mainRoom);
  frames(30);
  EXPECT_FALSE(saveExists());
  EXPECT_EQ(room().number, shop);
  frames(15);
  EXPECT_TRUE(std::exchange(device().restart, false));

  awaitRestart(false);
  RoomTransition(0, mainRoom);
  addStartRooms(world);
  world.go(0);
  EXPECT_FALSE(exists<obj_Transition>());  // nothing of the old game goes along
}

TEST_F(GameTest, TimePassesForTheActiveMonster) {
  struct Case {
    int room;
    double fome, doente, hp;  // before
    double gained;            // hit points in 12 frames
  };
  for (const Case& one : {Case{mainRoom, 0, 0, 100, 10},
                          {mainRoom, 100, 0, 100, 5},
                          {mainRoom, 0, 20, 100, 3},
                          {storage, 0, 0, 100, 0}}) {
    world.go(one.room);
    Monster& monster = active();
    monster.maxhp = 1000, monster.hp = one.hp, monster.fome = one.fome, monster.doente = one.doente;
    frames(12);
    EXPECT_EQ(monster.hp - one.hp, one.gained) << one.room << " " << one.fome;
  }
  global.XpBooster = 3, global.XpBoosterTimer = 2;
  active().Pacience = 0, global.pacienceTimer = 3;
  active().level = 101;
  frames(2);
  EXPECT_EQ(global.XpBooster, 3);
  EXPECT_EQ(active().level, 100);
  frames(1);
  EXPECT_EQ(global.XpBooster, 1);
  EXPECT_EQ(active().Pacience, 1);
}

TEST_F(GameTest, ItemsKeepTheirCells) {
  for (const int item : {12, 30, 12}) EXPECT_TRUE(give(item));
  EXPECT_EQ(global.Mitem[12], 2);
  EXPECT_EQ(global.inventory[1], 30);
  EXPECT_FALSE(take(12, 3));  // all or nothing
  EXPECT_TRUE(take(12) && take(12));
  EXPECT_FALSE(take(12));
  EXPECT_EQ(global.Mitem[12], 0);
  EXPECT_EQ(global.inventory[0], 0);
  give(5);
  EXPECT_EQ(global.inventory[0], 5);
  for (double& cell : global.inventory) cell = 30;
  EXPECT_FALSE(give(30));
  EXPECT_EQ(global.Mitem[30], 1);
}

TEST_F(GameTest, EveryRoomHasAWayBackAndATuneThatIsThere) {
  for (const auto& [number, room] : allRooms()) {
    EXPECT_FALSE(roomFacts(room.back).name.empty()) << room.name;
    EXPECT_TRUE(room.tune.empty() || audio::number(room.tune) >= 0) << room.name;
  }
}

TEST_F(GameTest, NothingIsPaidWithTooLittle) {
  global.Money = 100, global.KS_Points = 2;
  EXPECT_FALSE(pay(101));
  EXPECT_FALSE(pay(3, global.KS_Points));
  EXPECT_EQ(global.Money, 100);
  EXPECT_TRUE(pay(100) && pay(2, global.KS_Points));
  EXPECT_EQ(global.Money + global.KS_Points, 0);
}

TEST_F(GameTest, MonstersChangePlacesThroughTheHand) {
  global.slot[5].zuvo = 3, global.slot[5].ZuvoName = "A";
  global.slot[12].zuvo = 0.4, global.slot[12].ZuvoName = "B";
  swapWithHand(5);
  EXPECT_EQ(global.slot[5].zuvo, -1);
  swapWithHand(12);
  EXPECT_EQ(global.slot[12].ZuvoName, "A");
  swapWithHand(9);
  EXPECT_EQ(global.slot[9].zuvo, 0.4);
  EXPECT_EQ(global.held.zuvo, -1);
}

TEST_F(GameTest, TheSnapshotBringsEverythingBack) {
  global.Money = 1234, global.BattleBG = 31, global.opponent.OGName = "Rival";
  ASSERT_TRUE(takeSnapshot());
  const double played = playTime();
  gameStartDefaults();
  device().microseconds += 5e6;
  ASSERT_TRUE(restoreSnapshot());
  EXPECT_EQ(global.Money, 1234);
  EXPECT_EQ(global.BattleBG, 31);
  EXPECT_EQ(global.opponent.OGName, "Rival");
  EXPECT_NEAR(playTime(), played, 1);
  EXPECT_EQ(room().number, mainRoom);
}
