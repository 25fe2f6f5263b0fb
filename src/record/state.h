// All that lasts, and what the screens and battles share while they run: one record called `global`.
//
// A field is one line: record/record.h tells how it is written, and whether it is saved. All keep the names under which
// saved games and tools know them, foreign as some are (`fome`, `machucado`).
//
// A number that says yes or no is 1 or 0, and a time is in frames, thirty a second. "None" is 0, but -1 for species,
// maps and the places of a fusion, and -4 for sounds. Stages, families, elements and attributes have their names in
// tables/species.h.
#pragma once

#include "record/record.h"

int lastSpecies();  // as the table of species tells it

// The cells of ExtraVAR that are in use.
namespace Extra {
constexpr int windowed = 0;     // 1 in a window, 0 full screen
constexpr int autosaveOff = 1;  // 1 the game saves only when it is told to
}  // namespace Extra

// A monster, wherever it is: in one of the 720 slots, in the player's hand, or as the opponent.
struct Monster : Record<Monster> {
  double zuvo = saved("zuvo", -1, {.low = -1, .last = lastSpecies});  // its species; an egg has its family / 10
  double EvoStage = saved("EvoStage", 0, {.low = 0, .high = 8});
  std::string ZuvoName = saved("ZuvoName", "");  // what its owner calls it
  std::string OGName = saved("OGName", "");      // what its species is called
  double Size = saved("Size", 1);                // nothing reads it
  double fome = saved("fome", 10);               // hunger: hungry from 100 on, never over 700
  double doente = saved("doente", 0);            // sick from 20 on, dying from 60; never over 80
  double machucado = saved("machucado", 0);      // how many wounds
  double CanEVOLVE = saved("CanEVOLVE", 1);
  double Disponivel = saved("Disponivel", 1);       // always 1
  double chanceToHurt = saved("chanceToHurt", 50);  // 10 to 200: the more, the fewer wounds fights leave
  double lifespan = saved("lifespan", 50);          // how old it gets
  double age = saved("age", 0);                     // grows by one in about an hour and a half of play
  double knowFAVE = saved("knowFAVE", 0);           // the player has found out what it loves
  double knowHATE = saved("knowHATE", 0);           // ... and what it hates
  double FavoriteFood = saved("FavoriteFood", 0, {.low = 14, .high = 25});
  double HatedFood = saved("HatedFood", 0, {.low = 14, .high = 25});
  double Belly = saved("Belly", 0);      // full from 200 on
  double Energy = saved("Energy", 100);  // of 100
  // The lives behind it, 150 at most; a good one counts for several. The more, the better it trains.
  double Revert = saved("Revert", 0);
  double MaxPacience = saved("MaxPacience", 0, {.low = 1, .high = 5});
  double Pacience = saved("Pacience", 0);  // how often it still likes to be petted
  double Xingo = saved("Xingo", 30);       // how readily it curses, of 100
  double Bored = saved("Bored", 0);        // of 100; from 30 on training suffers
  double level = saved("level", 5, {.low = 1, .high = 100});
  double family = saved("family", 0, {.key = "FAMILY", .low = 0, .high = 9});
  double atribute = saved("atribute", 0, {.key = "ATRIBUTE", .low = 0, .high = 4});
  double ElemAttribute = saved("ElemAttribute", 10, {.key = "ELEM_ATTRIBUTE", .low = 0, .high = 10});
  double xp = saved("xp", 0);                            // since its last level
  double Maxxp = saved("Maxxp", 625, {.key = "MaxXP"});  // what the next one takes: 125 a level
  // The five stats, maxhp to spdef, come from what its species gives it (BASE), what it was born with (IV), what it has
  // trained (TRAIN) and what it holds (HI).
  double maxhpBASE = saved("maxhpBASE", 20);
  double atkBASE = saved("atkBASE", 5);
  double spatkBASE = saved("spatkBASE", 5);
  double defBASE = saved("defBASE", 5);
  double spdefBASE = saved("spdefBASE", 5);
  double spirit = saved("spirit", 25);   // the more, the shorter it rests between its moves in a fight
  double AtkFX = saved("AtkFX", 0);      // the Ailment that its blows bring, and that of its shots
  double SpAtkFX = saved("SpAtkFX", 0);  // (battle/effects/conditions.h)
  double hpIV = saved("hpIV", 0);
  double atkIV = saved("atkIV", 0);
  double spatkIV = saved("spatkIV", 0);
  double defIV = saved("defIV", 0);
  double spdefIV = saved("spdefIV", 0);
  double hpTRAIN = saved("hpTRAIN", 0);  // up to 500 each
  double atkTRAIN = saved("atkTRAIN", 0);
  double spatkTRAIN = saved("spatkTRAIN", 0);
  double defTRAIN = saved("defTRAIN", 0);
  double spdefTRAIN = saved("spdefTRAIN", 0);
  double spiritTRAIN = saved("spiritTRAIN", 0);  // with spirit itself 50 at most
  double HeldItem = saved("HeldItem", 0, {.low = 0, .high = 5000, .whole = true});
  double HI_HP_PLUS = saved("HI_HP_PLUS", 0);
  double HI_Atk_PLUS = saved("HI_Atk_PLUS", 0);
  double HI_SpAtk_PLUS = saved("HI_SpAtk_PLUS", 0);
  double HI_Def_PLUS = saved("HI_Def_PLUS", 0);
  double HI_SpDef_PLUS = saved("HI_SpDef_PLUS", 0);
  double maxhp = saved("maxhp", 0);
  double atk = saved("atk", 0);
  double spatk = saved("spatk", 0);
  double def = saved("def", 0);
  double spdef = saved("spdef", 0);
  double hp = saved("hp", 0);
  double dr = saved("dr", 0);  // what it has learnt of each family: dragon,
  double bt = saved("bt", 0);  // beast,
  double hl = saved("hl", 0);  // holy,
  double dk = saved("dk", 0);  // dark,
  double in = saved("in", 0);  // insect,
  double mc = saved("mc", 0);  // machine,
  double br = saved("br", 0);  // bird,
  double aq = saved("aq", 0);  // aquatic
  double pl = saved("pl", 0);  // and plant
  double TotalBattles = saved("TotalBattles", 0);
  double vitoria = saved("vitoria", 0);        // of them won
  double derrota = saved("derrota", 0);        // and lost
  double Friendship = saved("Friendship", 0);  // of 100
  double Skin = saved("Skin", 1);              // which of its species' looks; 1 is the usual one
  double IsGreane = saved("IsGreane", 0);      // nothing reads it
  double IsFavorite = saved("IsFavorite", 0);

  Monster() {}  // or g++ 11 works out all 720 of them while it compiles, and never finishes

  // Health, attack, special attack, defence and special defence, for all that goes through the five of a kind.
  using Five = std::array<double Monster::*, 5>;
  static const Five stats, base, individual, trained, worn;  // worn: what the held item adds

  // The five computed stats from their base, individual, trained and held-item values at this level. Whoever changes
  // one of those calls it; spirit takes no part in it.
  void computeStats();
  double& familyExperience(int family);  // its counter of a family, 1 Dragon to 9 Plant
  double familyExperience(int family) const { return const_cast<Monster*>(this)->familyExperience(family); }
  bool egg() const { return zuvo >= 0 && zuvo < 1; }
  // What the screens call it: its nickname, or else its species.
  const std::string& shownName() const { return ZuvoName.empty() ? OGName : ZuvoName; }
};

// One side of a battle; side[0] is the player, side[1] the opponent.
struct Side : Record<Side> {
  double WhoIsPlayer = passing("WhoIsPlayer", 0);  // the species that fights; some become another meanwhile
  double BtlAtk = passing("BtlAtk", 0);            // its monster's stats as they are in this fight
  double BtlSpAtk = passing("BtlSpAtk", 0);
  double BtlDef = passing("BtlDef", 0);
  double BtlSpDef = passing("BtlSpDef", 0);
  double BtlFamily = passing("BtlFamily", 0);
  double BtlAtt = passing("BtlAtt", 0);
  double BtlElem = passing("BtlElem", 0);
  double AtrDmgMod = passing("AtrDmgMod", 1);          // its attacks are multiplied by this for its attribute,
  double ElemAtrDmgMod = passing("ElemAtrDmgMod", 0);  // and this is added for its element
  double AtkEXTRA = passing("AtkEXTRA", 0);            // what the thing that it holds adds for this fight
  double SpAtkEXTRA = passing("SpAtkEXTRA", 0);
  double DefEXTRA = passing("DefEXTRA", 0);
  double SpDefEXTRA = passing("SpDefEXTRA", 0);
  double Heavier = passing("Heavier", 0);                      // how much that thing weighs
  double FocusEnergy = passing("FocusEnergy", 0);              // makes critical hits likelier
  double AddStatusChance = passing("AddStatusChance", 0);      // makes ailments likelier, and blows that weaken stats;
  double AddStatusSpChance = passing("AddStatusSpChance", 0);  // only shots that weaken them
  double KnockStrenght = passing("KnockStrenght", 0);          // its blows throw back farther by this
  double ConsimeFRUIT = passing("ConsimeFRUIT", 0);            // it has eaten the fruit that it held
  double CanDecStats = passing("CanDecStats", 1);
  double CanCrit = passing("CanCrit", 1);
  double Crit = passing("Crit", 0);      // it has just hit critically
  double Block = passing("Block", 100);  // what is left of its shield, of 100
  double IsBlocking = passing("IsBlocking", 0);
  double Special = passing("Special", 0);  // at 100 its special move is ready
  double ActivateSpecial = passing("ActivateSpecial", 0);
  double Player_COMBO = passing("Player_COMBO", 0);
  double BtlAtkCOND = passing("BtlAtkCOND", 0);      // the Ailments that it suffers from: by a blow,
  double BtlSpAtkCOND = passing("BtlSpAtkCOND", 0);  // by a shot
  double BtlExtraCOND = passing("BtlExtraCOND", 0);  // and by all else
  double TERR_Atk = passing("TERR_Atk", 0);          // what the field in force adds
  double TERR_SpAtk = passing("TERR_SpAtk", 0);
  double TERR_Def = passing("TERR_Def", 0);
  double TERR_SpDef = passing("TERR_SpDef", 0);
  // Its monster's three cries: pleased, calling, displeased.
  double Sound01 = saved("Sound01", -4);
  double Sound02 = saved("Sound02", -4);
  double Sound03 = saved("Sound03", -4);
};

struct GlobalFields : Record<GlobalFields> {
  // Settings and options.
  double music = saved("music", 1);
  double soundFX = saved("soundFX", 1);
  double ZuvolingVoice = saved("ZuvolingVoice", 1);
  double AnimeVoice = saved("AnimeVoice", 0);  // other cries, for those who have them
  Cells<0, 199> ExtraVAR = saved("ExtraVAR", 0, {.key = "VariaveisSobressalentes"});  // by the names in Extra
  double Language = saved("Language", 0, {.key = "Lang"});                            // always 0, English
  // Letters a frame in a dialogue.
  double textSpeed = saved("textSpeed", 0.75, {.key = "TxtSpd", .low = 0.05, .high = 100});
  double CamMulti = saved("CamMulti", 0.5, {.low = 0.5, .high = 1});  // the main room from nearby, or all of it at 1
  double AgeEnabled = saved("AgeEnabled", 1);                         // monsters grow old, and die
  double gameSaveSlot = passing("gameSaveSlot", 0);                   // always 0
  double LobbyMusic = saved("LobbyMusic", 287);                       // the tune of the main room

  // Time played, in microseconds: up to the save that was loaded, and in all when the game was last saved.
  double TimePlayed = saved("TimePlayed", 0, {.high = 1e15});
  double section_time = passing("section_time", 0);

  // The player.
  std::string KelvarName = saved("KelvarName", "", {.key = "PlayerName"});
  double Money = saved("Money", 3000, {.high = 1e15});
  double ZuvoCore = saved("ZuvoCore", 0);  // the other currency
  double PlayerLv = saved("PlayerLv", 1, {.key = "NivelJogad", .low = 1});
  double PlayerXp = saved("PlayerXp", 0, {.key = "JogadXP"});                         // since his last level
  double PlayerXpMax = saved("PlayerXpMax", 210, {.key = "MAXJogadXP"});              // what the next one takes
  double KS_Points = saved("KS_Points", 0, {.key = "PontosHabilidadeVelkaro"});       // to buy skills with
  Cells<0, 149> KelvarSkill = saved("KelvarSkill", 0, {.key = "HabilidadeVelkaro"});  // see record/skills.h
  double TimesEvolved = saved("TimesEvolved", 0, {.key = "EvoTimes"});
  double EnemiesDefeated = saved("EnemiesDefeated", 0);
  double PeixesPescados = saved("PeixesPescados", 0);          // fish caught
  double GlitchesDerrotados = saved("GlitchesDerrotados", 0);  // glitches beaten since he was last paid for them,
  double RecompensaGlitch = saved("RecompensaGlitch", 0);      // and what he gets for them

  // What he has found, won and done, by the number of each.
  Cells<0, 4999> bios = saved("bios", 0, {.low = 0, .high = 2});  // species: 1 seen, 2 owned
  Cells<1, 3000> medal = saved("medal", 0);                       // by its challenge
  Cells<0, 4999> SkinUnlocked = saved("SkinUnlocked", 0, {.key = "SkinDesbloqueada"});
  Cells<1, 2000> LeadSkillUnlocked = saved("LeadSkillUnlocked", 0);  // leaders
  double LeaderSkill_01 = saved("LeaderSkill_01", 0);                // the three that are plugged in
  double LeaderSkill_02 = saved("LeaderSkill_02", 0);
  double LeaderSkill_03 = saved("LeaderSkill_03", 0);
  Cells<0, 199> MapUnlocked = saved("MapUnlocked", 0);
  Cells<1, 3000> quest = saved("quest", 0, {.low = 0, .high = 99});  // how far it has come; 0 not begun
  Cells<1, 3000> quest_finished = saved("quest_finished", 0);
  // How far the lessons have come (record/steps.h); 1 once the player has praised a song (10) or scolded a curse (11);
  // from 20 on, what waited in each room when he left it (story/news.h).
  Cells<0, 99> Tutorial = saved("Tutorial", 0, {.key = "Tutoriais"});
  // What the player was told last at home, and what he has left alone (story/news.h), the latest last.
  std::string Told = passing("Told", "");
  Cells<0, 99, std::string> LeftAlone = passing("LeftAlone", "");
  // By species: 1 once the player has heard that some in the storage can evolve, and it was among them.
  Cells<0, 999> ToldToEvolve = passing("ToldToEvolve", 0);
  // By species: how strong the partner was that lost to one. Nobody is sent into the same defeat.
  Cells<0, 999> LostAt = passing("LostAt", 0);

  // Things.
  Cells<1, 5000> Mitem = saved("Mitem", 0, {.key = "Items", .low = 0});  // how many he has of each
  // Which of them lies where in the bag.
  Cells<0, 4999> inventory = saved("inventory", 0, {.key = "Inventory", .low = 0, .high = 5000, .whole = true});
  double amountToBuy = passing("amountToBuy", 1);  // or to sell
  double CanArrange = passing("CanArrange", 0);    // the bag or the storage is being rearranged

  // The partner, and the storage.
  double ZuvoInBattle = saved("ZuvoInBattle", 1, {.low = 1, .high = 720, .whole = true});  // the partner's slot
  double Box = saved("Box", 1, {.low = 1, .high = 12});                                    // seen last
  double ZuvoSelecionado = passing("ZuvoSelecionado", 0);                                  // the slot that is looked at
  double ZUVOpos = passing("ZUVOpos", 272);               // where the partner stands at home
  double pacienceTimer = passing("pacienceTimer", 9000);  // until a partner without any patience has some again
  double CanRecover = passing("CanRecover", 1);           // it gets back energy and health in this room

  // What the screens share.
  double YesNo = passing("YesNo", 0);  // the last answer: 1 no, 2 yes
  double Warning = passing("Warning", 0);
  double butCanClick = passing("butCanClick", 1);  // 0 while something covers the screen's buttons
  double scrollPerc = passing("scrollPerc", 0);    // how far a list is scrolled, 0 to 1
  double Chat = passing("Chat", 0);                // somebody talks, or a window like a shop's is open
  double CanMoveCam = passing("CanMoveCam", 1);    // 0 while such a window is open
  double StatsAberto = saved("StatsAberto", 0, {.key = "OpStats"});            // the main room's stats panel is open
  double PreviousRoom = passing("PreviousRoom", 4);                            // where one gets back to after a fight
  double LastEquipRoom = saved("LastEquipRoom", 11, {.low = 10, .high = 13});  // nothing reads it
  double BiosLastPage = saved("BiosLastPage", 35, {.low = 35, .high = 42});    // the book's page seen last,
  double BabyI_X = saved("BabyI_X", 0);                                        // and how far each is scrolled
  double BabyII_X = saved("BabyII_X", 0);
  double Rookie_X = saved("Rookie_X", 0);
  double Champion_X = saved("Champion_X", 0);
  double Ultimate_X = saved("Ultimate_X", 0);
  double Mega_X = saved("Mega_X", 0);
  double Ultra_X = saved("Ultra_X", 0);
  double NoLevel_X = saved("NoLevel_X", 0);
  double EvoConfirmStep = passing("EvoConfirmStep", 0);  // 1 the player is asked whether it shall evolve, 2 he wants it
  double EvoIDselected = passing("EvoIDselected", 0);    // by this card

  // Training.
  double TraningWhat = passing("TraningWhat", 0);  // see training/kinds.h, also for the grades
  double TrainBoost = passing("TrainBoost", 1);    // multiplies what it brings
  double TrainingItemInUse = passing("TrainingItemInUse", 0);
  double BulkTraining = passing("BulkTraining", 0);
  double Step01 = passing("Step01", -1);  // the grades of the three attempts
  double Step02 = passing("Step02", -1);
  double Step03 = passing("Step03", -1);
  double TrArrowSpeed = passing("TrArrowSpeed", 20);     // in pixels a frame
  double TrBarExtraSize = passing("TrBarExtraSize", 0);  // by how much it is easier to hit

  // Fusion: whom it takes, who has been chosen, and from which slots.
  Cells<0, 8> KavrulMat = passing("KavrulMat", -1);
  Cells<0, 8> KavrulMatSelected = passing("KavrulMatSelected", -1);
  Cells<0, 8> BoxSelectedToKavrul = passing("BoxSelectedToKavrul", -1);
  double KavrulTotalMons = passing("KavrulTotalMons", 0);  // how many it takes

  // The next fight, or the one that runs; startBattle() (battle/battle.h) sets most of it.
  double SpBattleXPBoost = passing("SpBattleXPBoost", 1);  // multiplies what it brings; 1 in an ordinary fight
  double BattleBG = passing("BattleBG", 22);
  double BattleMusic = passing("BattleMusic", -4);
  double Win = passing("Win", 0);
  double Terrain = passing("Terrain", 0);              // the field in force (battle/fields/fields.h)
  double OW_dmg = passing("OW_dmg", 0);                // what share of its health the opponent lost before
  double MonsterCardLv = passing("MonsterCardLv", 0);  // 1 to 4 when a card has called the opponent
  double IsGlitch = passing("IsGlitch", 0);
  double IsUnlockMapBattle = passing("IsUnlockMapBattle", 0);               // the opponent guards a station,
  double WhichMapIsBeingUnlocked = passing("WhichMapIsBeingUnlocked", -1);  // and the way to this map
  double NPC_battle_stage = passing("NPC_battle_stage", 0);  // somebody's quest asks for it: 1 it runs, 2 won, 3 lost
  double CanDropData = passing("CanDropData", 1);
  double DropExtra = passing("DropExtra", 0);          // makes loot likelier,
  double DropDATAExtra = passing("DropDATAExtra", 0);  // and data
  double HasDataDropped = passing("HasDataDropped", 0);
  double HasDataCollected = passing("HasDataCollected", 0);
  double DropAmount = passing("DropAmount", 0);   // how many things have dropped, 16 at most,
  Cells<1, 16> DropID = passing("DropID", 0);     // and what has been picked up
  Cells<1, 3> TimerAtk = passing("TimerAtk", 0);  // until the player can jump, attack and shoot again

  // Challenges: what the board offers in each rank, and the one that runs.
  double DesafioTimer = saved("DesafioTimer", 0, {.key = "DesTimer"});  // until there are new offers
  Cells<1, 2> Chal_Lv01 = saved("Chal_Lv01", 0, {.key = "Chal_Lv01_"});
  Cells<1, 2> Chal_Lv02 = saved("Chal_Lv02", 0, {.key = "Chal_Lv02_"});
  Cells<1, 2> Chal_Lv03 = saved("Chal_Lv03", 0, {.key = "Chal_Lv03_"});
  Cells<1, 2> Chal_Lv04 = saved("Chal_Lv04", 0, {.key = "Chal_Lv04_"});
  Cells<1, 2> Chal_Lv05 = saved("Chal_Lv05", 0, {.key = "Chal_Lv05_"});  // there are no such ranks
  Cells<1, 2> Chal_Lv06 = saved("Chal_Lv06", 0, {.key = "Chal_Lv06_"});
  double IsInChallenge = passing("IsInChallenge", 0);
  double Desafio = passing("Desafio", 0);                // which one
  double DesMAXIniCount = passing("DesMAXIniCount", 0);  // how many opponents it has,
  double DesIniCount = passing("DesIniCount", 0);        // and how many are left
  double DesReward = passing("DesReward", 0);            // in Bits
  double SpXpMultiplier = passing("SpXpMultiplier", 0);  // experience for each fight and level of the last opponent,
  double HasSpXpReward = passing("HasSpXpReward", 0);    // if it brings any,
  double SpXpReward = passing("SpXpReward", 0);          // about this family

  // The endless tower.
  double isInfinityMode = passing("isInfinityMode", 0);  // somebody climbs it
  double InfinityFee = saved("InfinityFee", 15000);
  double InfinityWaves = passing("InfinityWaves", 0);   // won so far,
  double NextPrize = passing("NextPrize", 0);           // and since the last terrace
  double WavesTilPrize = passing("WavesTilPrize", 15);  // from one terrace to the next
  Cells<1, 3> ChestRew = passing("ChestRew", 0);
  Cells<1, 10> Leaderboard = saved("Leaderboard", 0);  // nothing reads these two: tower/table.cpp keeps the best runs
  Cells<1, 10, std::string> WinnerName = saved("WinnerName", "");

  // The maps.
  // By the slots of gear.tsv; the fifth is free.
  Cells<1, 5> HuntGear = saved("HuntGear", 0, {.low = 0, .high = 5000, .whole = true});
  double MaxMonsOnMap = passing("MaxMonsOnMap", 40);
  double MapMusic = passing("MapMusic", -4);
  double ItemCollected = passing("ItemCollected", 0);  // what was found last
  double MouseID = passing("MouseID", 0);              // 1 while the pointer carries some gear or has chosen a wild one
  double Incense = passing("Incense", 0);              // draws rare ones: the more, the rarer
  double ZuvoSeabass_Spawn = saved("ZuvoSeabass_Spawn", 0.02, {.key = "SpawnBass"});  // how often it bites, in percent
  double XpBooster = passing("XpBooster", 1);                                         // multiplies experience,
  double XpBoosterTimer = passing("XpBoosterTimer", 0);                               // and for how long

  // The village and the city.
  double NPC_count = saved("NPC_count", 0);  // how many have come to live in the village, and in the city
  double City_NPC_count = saved("City_NPC_count", 0, {.key = "NPCsCidadeGrande"});
  double escombros = saved("escombros", 38, {.key = "CityEscombros", .low = 0, .high = 38});  // heaps of rubble left
  Cells<0, 1999> OneTimeActionNPC = saved("OneTimeActionNPC", 0, {.key = "AcaoNPC"});  // see Pause (tables/quests.h)
  // The jobs of three workers (village/jobs.cpp): how long they are still away, whether they are hired, and what, how
  // much and with what luck they bring in each of six rows.
  double Wood_Timer = saved("Wood_Timer", 0);
  double Stone_Timer = saved("Stone_Timer", 0);
  double Loot_Timer = saved("Loot_Timer", 0);
  double Wood_Ongoing = saved("Wood_Ongoing", 0);
  double Stone_Ongoing = saved("Stone_Ongoing", 0);
  double Loot_Ongoing = saved("Loot_Ongoing", 0);
  Cells<1, 6> Wood = saved("Wood", 0, {.low = 0, .high = 5000, .whole = true});
  Cells<1, 6> Stone = saved("Stone", 0, {.low = 0, .high = 5000, .whole = true});
  Cells<1, 6> Loot = saved("Loot", 0, {.low = 0, .high = 5000, .whole = true});
  Cells<1, 6> Wood_Quantity = saved("Wood_Quantity", 0);
  Cells<1, 6> Stone_Quantity = saved("Stone_Quantity", 0);
  Cells<1, 6> Loot_Quantity = saved("Loot_Quantity", 0);
  Cells<1, 6> Wood_ODD = saved("Wood_ODD", 0);
  Cells<1, 6> Stone_ODD = saved("Stone_ODD", 0);
  Cells<1, 6> Loot_ODD = saved("Loot_ODD", 0);

  // The main room: its wall, its floor and two layers of scenery, how far the pages are scrolled where they are chosen,
  // and the furniture in its twelve places.
  double MainRoomBG = saved("MainRoomBG", 22, {.low = 22, .high = 50});
  double DecoFloor = saved("DecoFloor", 0, {.low = 0, .high = 19});
  double DecoLayer01 = saved("DecoLayer01", 0, {.low = 0, .high = 19});
  double DecoLayer02 = saved("DecoLayer02", 0, {.low = 0, .high = 16});
  double MainRoomBG_Xpos = saved("MainRoomBG_Xpos", 0);
  double DecoFloor_Xpos = saved("DecoFloor_Xpos", 0);
  double DecoLayer01_Xpos = saved("DecoLayer01_Xpos", 0);
  double DecoLayer02_Xpos = saved("DecoLayer02_Xpos", 0);
  double Deco_Xpos = saved("Deco_Xpos", 0);
  Cells<1, 12> Deco = saved("Deco", 0, {.low = 0, .high = 5000, .whole = true});
  Cells<1, 12> DecoX = saved("DecoX", 0, {.low = 0, .high = 538});
  Cells<1, 12> DecoX_scale = saved("DecoX_scale", 1, {.low = -1, .high = 1});  // -1 mirrored
  Cells<1, 12> DecoDepth = saved("DecoDepth", 50);                             // nothing reads it
  double DecoCount = saved("DecoCount", 0, {.low = 0, .high = 12});            // nothing reads it
  Cells<1, 5> MeatField = saved("MeatField", 0);  // ripe at 100; they grow while there is a farm
  Cells<1, 10> HaveCoco = saved("HaveCoco", 0);   // the droppings on the floor: which of ten there are,
  Cells<1, 10> CocoX = saved("CocoX", 0);         // where each lies,
  double Sickness = saved("Sickness", 0);         // and how many there are

  // Nothing reads these, but save files have them.
  double ZuvoVice = saved("ZuvoVice", 0, {.key = "ZuvoViceskin"});
  double ZuvoViceSkill = saved("ZuvoViceSkill", 0, {.key = "HabViceZuvo"});
  Cells<0, 9> ZuvoFriend = saved("ZuvoFriend", 0, {.key = "ZuvoAmigos"});
  double DungType = saved("DungType", 0, {.key = "QualDungeon"});
  double DungMaxFloor = saved("DungMaxFloor", 0, {.key = "AndarMaximo"});
  double Dung_Floor = saved("Dung_Floor", 0, {.key = "QualAndarTa"});
  double Boss_ID = saved("Boss_ID", 0, {.key = "QualBoss"});
  double Boss_MaxHP = saved("Boss_MaxHP", 999900, {.key = "ChefeMaxHP"});
  double Boss_HP = saved("Boss_HP", 999900, {.key = "ChefeHP"});
  double Boss_runs = saved("Boss_runs", 0, {.key = "QuantidadeTentativas"});
  double Boss_Record = saved("Boss_Record", 50000, {.key = "BossRunRecord"});
  double LootQuantity = saved("LootQuantity", 0);  // how much the player took last of what a worker brought
  double gacha = saved("gacha", 5, {.key = "ResulGacha"});
  Cells<0, 29> PlantID = saved("PlantID", 0, {.key = "PlantaID"});
  Cells<0, 29> PlantTimer = saved("PlantTimer", 0, {.key = "PlantaTemporizador"});
  Cells<0, 199> BuildingLevel = saved("BuildingLevel", 1, {.key = "CasaNivel"});
  Cells<1, 5000> Zuvo_Card = saved("Zuvo_Card", 0);
  double CardInUse = saved("CardInUse", -1);
  double Fisher_Timer = saved("Fisher_Timer", 0);
  double Fisher_Ongoing = saved("Fisher_Ongoing", 0);
  Cells<1, 6> Fisher = saved("Fisher", 0);
  Cells<1, 6> Fisher_Quantity = saved("Fisher_Quantity", 0);
  Cells<1, 6> Fisher_ODD = saved("Fisher_ODD", 0);
};

struct GameState : GlobalFields {
  static constexpr int slots = 720;
  Cells<1, slots, Monster> slot;
  Monster held;      // in the player's hand while the storage is rearranged; its zuvo is -1 when the hand is empty
  Monster opponent;  // of the next or running battle
  std::array<Side, 2> side;
};

extern GameState global;

// The monster that lives in the main room and goes to battle.
inline Monster& active() { return global.slot[global.ZuvoInBattle]; }

// What makes one monster unlike another of its kind: the food it loves and hates, and its patience.
void drawCharacter(Monster& monster);

// Gives every field its value at game start, draws what is random, and puts the first egg into slot 1.
void gameStartDefaults();

// A field and all its cells, as it lies in the record: the monsters' fields have one cell a slot.
struct FieldCells {
  std::string name;  // Money, slot.fome, opponent.hp, side.BtlAtk
  const Field* field;
  char* at;
  std::size_t stride;
  int first, count;
  std::string key;

  double& number(int cell) const { return *reinterpret_cast<double*>(at + cell * stride); }
  std::string& text(int cell) const { return *reinterpret_cast<std::string*>(at + cell * stride); }
};
std::vector<FieldCells> savedCells(GameState& state);

// One value by the name one would write in code: Money, Mitem[12], slot[1].fome, opponent.hp, side[0].BtlAtk,
// active.level. Both pointers are empty when there is no such field.
struct FieldValue {
  double* number = nullptr;
  std::string* text = nullptr;
  explicit operator bool() const { return number || text; }
};
FieldValue findField(std::string_view name);
