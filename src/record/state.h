// All that lasts, and what the screens and battles share while they run: one record called `global`.
//
// Fields keep the names under which saved games and tools know them, foreign as some are (`acao`, `machucado`).
// A number that says yes or no is 1 or 0. "None" is -1 for slots, species and held things, -4 for sounds and pictures.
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
  // species code - -1 none, 0 to 0.9 an egg (its family / 10), 1 and above a species
  double zuvo = saved("zuvo", -1, {.low = -1, .last = lastSpecies});
  // stage: 0 egg, 1 Baby I, 2 Baby II, 3 Rookie, 4 Champion, 5 Ultimate, 6 Mega, 7 Ultra, 8 No Level
  double EvoStage = saved("EvoStage", 0, {.low = 0, .high = 8});
  std::string ZuvoName = saved("ZuvoName", "");  // the monster's nickname
  std::string OGName = saved("OGName", "");      // the species name as shown
  double Size = saved("Size", 1);                // size, never changed
  double fome = saved("fome", 10);               // hunger counter: 100 and above is hungry, 700 the most
  double doente = saved("doente", 0);            // sickness 0..80: 20 and above is sick
  double machucado = saved("machucado", 0);      // number of injuries; 0 is unhurt
  double CanEVOLVE = saved("CanEVOLVE", 1);      // 1 the monster may evolve, 0 it may not
  double Disponivel = saved("Disponivel", 1);    // availability flag; always 1
  // injury resistance 10..200: the higher, the rarer an injury after a lost battle
  double chanceToHurt = saved("chanceToHurt", 50);
  double lifespan = saved("lifespan", 50);  // length of life in age units, 10..999
  double age = saved("age", 0);             // age in age units
  double knowFAVE = saved("knowFAVE", 0);   // 1 once the player knows the favourite food
  double knowHATE = saved("knowHATE", 0);   // 1 once the player knows the hated food
  double FavoriteFood = saved("FavoriteFood", 0, {.low = 14, .high = 25});  // favourite food: a food item id 14..25
  double HatedFood = saved("HatedFood", 0, {.low = 14, .high = 25});        // hated food: a food item id 14..25
  double Belly = saved("Belly", 0);                                     // fullness from eating: 200 and above is full
  double Energy = saved("Energy", 100);                                 // energy 0..100
  double Revert = saved("Revert", 0);                                   // rebirth count 0..150
  double MaxPacience = saved("MaxPacience", 0, {.low = 1, .high = 5});  // patience limit 1..5
  double Pacience = saved("Pacience", 0);                               // patience left, 0..MaxPacience
  double Xingo = saved("Xingo", 30);                                    // tendency to curse, 0..100
  double Bored = saved("Bored", 0);                                     // boredom 0..100
  double level = saved("level", 5, {.low = 1, .high = 100});            // level 1..100
  double family = saved("family", 0, {.key = "FAMILY", .low = 0, .high = 9});        // family
  double atribute = saved("atribute", 0, {.key = "ATRIBUTE", .low = 0, .high = 4});  // attribute code 0..4
  // element code 0..10 (10 neutral)
  double ElemAttribute = saved("ElemAttribute", 10, {.key = "ELEM_ATTRIBUTE", .low = 0, .high = 10});
  double xp = saved("xp", 0);  // experience towards the next level
  // experience needed for the next level: floor(25 × level × 50 ÷ 10), that is 125 × level
  double Maxxp = saved("Maxxp", 625, {.key = "MaxXP"});
  double maxhpBASE = saved("maxhpBASE", 20);  // base value of maximum HP
  double atkBASE = saved("atkBASE", 5);       // base values of attack, special attack, defence and special defence
  double spatkBASE = saved("spatkBASE", 5);
  double defBASE = saved("defBASE", 5);
  double spdefBASE = saved("spdefBASE", 5);
  double spirit = saved("spirit", 25);   // spirit (shortens the fighter's pauses in battle)
  double AtkFX = saved("AtkFX", 0);      // ConditionCode carried by the monster's melee attacks; 0 none
  double SpAtkFX = saved("SpAtkFX", 0);  // ConditionCode carried by its ranged attacks; 0 none
  double hpIV = saved("hpIV", 0);        // individual values of the five stats
  double atkIV = saved("atkIV", 0);
  double spatkIV = saved("spatkIV", 0);
  double defIV = saved("defIV", 0);
  double spdefIV = saved("spdefIV", 0);
  double hpTRAIN = saved("hpTRAIN", 0);  // trained points of the five stats, 0..500 each
  double atkTRAIN = saved("atkTRAIN", 0);
  double spatkTRAIN = saved("spatkTRAIN", 0);
  double defTRAIN = saved("defTRAIN", 0);
  double spdefTRAIN = saved("spdefTRAIN", 0);
  double spiritTRAIN = saved("spiritTRAIN", 0);                      // trained spirit points, 0..(50 − spirit)
  double HeldItem = saved("HeldItem", 0, {.low = 0, .high = 5000});  // item id of the held item; 0 none
  double HI_HP_PLUS = saved("HI_HP_PLUS", 0);                        // stat bonuses of the held item
  double HI_Atk_PLUS = saved("HI_Atk_PLUS", 0);
  double HI_SpAtk_PLUS = saved("HI_SpAtk_PLUS", 0);
  double HI_Def_PLUS = saved("HI_Def_PLUS", 0);
  double HI_SpDef_PLUS = saved("HI_SpDef_PLUS", 0);
  double maxhp = saved("maxhp", 0);  // the five computed stats
  double atk = saved("atk", 0);
  double spatk = saved("spatk", 0);
  double def = saved("def", 0);
  double spdef = saved("spdef", 0);
  double hp = saved("hp", 0);  // current HP, 0..maxhp
  // family experience counters of the families 1 Dragon, 2 Beast, 4 Holy, 8 Dark, 3 Insect, 7 Machine, 5 Bird, 6
  // Aquatic and 9 Plant
  double dr = saved("dr", 0);
  double bt = saved("bt", 0);
  double hl = saved("hl", 0);
  double dk = saved("dk", 0);
  double in = saved("in", 0);
  double mc = saved("mc", 0);
  double br = saved("br", 0);
  double aq = saved("aq", 0);
  double pl = saved("pl", 0);
  double TotalBattles = saved("TotalBattles", 0);  // battles fought, won and lost
  double vitoria = saved("vitoria", 0);
  double derrota = saved("derrota", 0);
  double Friendship = saved("Friendship", 0);  // friendship 0..100
  double Skin = saved("Skin", 1);          // look: 1 the species' own look, other values an unlocked alternative look
  double IsGreane = saved("IsGreane", 0);  // flag of one species' gimmick
  double IsFavorite = saved("IsFavorite", 0);  // 1 marks the monster as a favourite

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
  double WhoIsPlayer = passing("WhoIsPlayer", 0);  // species id the fighter plays
  double BtlAtk = passing("BtlAtk", 0);            // running attack, special attack, defence and special defence
  double BtlSpAtk = passing("BtlSpAtk", 0);
  double BtlDef = passing("BtlDef", 0);
  double BtlSpDef = passing("BtlSpDef", 0);
  double BtlFamily = passing("BtlFamily", 0);  // family, attribute and element in this battle
  double BtlAtt = passing("BtlAtt", 0);
  double BtlElem = passing("BtlElem", 0);
  double AtrDmgMod = passing("AtrDmgMod", 1);          // attribute factor
  double ElemAtrDmgMod = passing("ElemAtrDmgMod", 0);  // element bonus
  double AtkEXTRA = passing("AtkEXTRA", 0);            // held-item stat terms
  double SpAtkEXTRA = passing("SpAtkEXTRA", 0);
  double DefEXTRA = passing("DefEXTRA", 0);
  double SpDefEXTRA = passing("SpDefEXTRA", 0);
  double Heavier = passing("Heavier", 0);                  // weight level from equipment
  double FocusEnergy = passing("FocusEnergy", 0);          // critical-hit focus
  double AddStatusChance = passing("AddStatusChance", 0);  // bonuses to the odds of status effects and of stat drops
  double AddStatusSpChance = passing("AddStatusSpChance", 0);
  double KnockStrenght = passing("KnockStrenght", 0);      // knock-back strength of hits
  double ConsimeFRUIT = passing("ConsimeFRUIT", 0);        // 1 once the side's held fruit was eaten
  double CanDecStats = passing("CanDecStats", 1);          // 1 the side's stats may be lowered
  double CanCrit = passing("CanCrit", 1);                  // 1 the side's hits may be critical
  double Crit = passing("Crit", 0);                        // 1 after a critical hit of the side
  double Block = passing("Block", 100);                    // shield gauge 0..100
  double IsBlocking = passing("IsBlocking", 0);            // 1 while the side blocks
  double Special = passing("Special", 0);                  // special gauge 0..100
  double ActivateSpecial = passing("ActivateSpecial", 0);  // 1 while the side's special move runs
  double DrawDmg = passing("DrawDmg", 0);                  // damage of the side's last hit, for its marker
  double Player_COMBO = passing("Player_COMBO", 0);        // combo count
  double BtlAtkCOND = passing("BtlAtkCOND", 0);            // the three condition slots
  double BtlSpAtkCOND = passing("BtlSpAtkCOND", 0);
  double BtlExtraCOND = passing("BtlExtraCOND", 0);
  double TERR_Atk = passing("TERR_Atk", 0);  // field terms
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
  double music = saved("music", 1);                  // music on (1) or off (0)
  double soundFX = saved("soundFX", 1);              // sound effects on (1) or off (0)
  double ZuvolingVoice = saved("ZuvolingVoice", 1);  // monster cries on (1) or off (0)
  double AnimeVoice = saved("AnimeVoice", 0);        // 1 selects the alternative cry set for the species that have one
  Cells<0, 199> ExtraVAR = saved("ExtraVAR", 0, {.key = "VariaveisSobressalentes"});  // by the names in Extra
  double Language = saved("Language", 0, {.key = "Lang"});  // interface language; 0 English, the only value used
  // typing speed of dialogue boxes in characters per frame
  double textSpeed = saved("textSpeed", 0.75, {.key = "TxtSpd", .low = 0.05, .high = 100});
  // main-room zoom factor: 0.5 zoomed in (view 269 × 150), 1 whole screen (538 × 300)
  double CamMulti = saved("CamMulti", 0.5, {.low = 0.5, .high = 1});
  double AgeEnabled = saved("AgeEnabled", 1);        // 1 monsters age and their life can end; 0 ageing is off
  double gameSaveSlot = passing("gameSaveSlot", 0);  // number of the save slot used for both files; always 0
  double LobbyMusic = saved("LobbyMusic", 287);      // sound id of the main-room music

  // Time played.
  double TimePlayed = saved("TimePlayed", 0, {.high = 1e15});  // up to the loaded save, in microseconds
  // total play time in microseconds: time since the program started plus TimePlayed; computed when saving and by the
  // screens that need it
  double section_time = passing("section_time", 0);
  // microseconds since the program started, refreshed every frame by the background clock
  double SectionTimePlayed = passing("SectionTimePlayed", 0);

  // Player record.
  std::string KelvarName = saved("KelvarName", "", {.key = "PlayerName"});  // the player's name
  double Money = saved("Money", 3000, {.high = 1e15});                      // money, shown as Bits
  double ZuvoCore = saved("ZuvoCore", 0);                                   // the second currency
  double PlayerLv = saved("PlayerLv", 1, {.key = "NivelJogad", .low = 1});  // the player's level
  double PlayerXp = saved("PlayerXp", 0, {.key = "JogadXP"});  // the player's experience towards the next level
  // experience needed for the next player level: floor(30 × PlayerLv × 50 ÷ 10 × 1.4), evaluated left to right in
  // double precision, so that at some levels the result is one below the exact product (210 at level 1; at level 9
  // one less than 30 × 9 × 50 ÷ 10 × 1.4)
  double PlayerXpMax = saved("PlayerXpMax", 210, {.key = "MAXJogadXP"});
  double KS_Points = saved("KS_Points", 0, {.key = "PontosHabilidadeVelkaro"});  // unspent player-role skill points
  // owned player-role skills by skill id (KelvarSkill; ids 0..29 used): 0 not owned, otherwise owned or the tier
  // reached
  Cells<0, 149> KelvarSkill = saved("KelvarSkill", 0, {.key = "HabilidadeVelkaro"});
  double TimesEvolved = saved("TimesEvolved", 0, {.key = "EvoTimes"});  // evolutions performed by the player
  double EnemiesDefeated = saved("EnemiesDefeated", 0);                 // opponents beaten
  double PeixesPescados = saved("PeixesPescados", 0);                   // fish caught
  double GlitchesDerrotados = saved("GlitchesDerrotados", 0);           // glitch opponents beaten since the last payout
  double RecompensaGlitch = saved("RecompensaGlitch", 0);               // Bits owed for beaten glitch opponents

  // Collections.
  // by species: 0 never met, 1 seen, 2 owned
  Cells<0, 4999> bios = saved("bios", 0, {.low = 0, .high = 2});
  Cells<1, 3000> medal = saved("medal", 0);  // 1 when the medal with that id (a challenge id) is earned
  // 1 when the alternative look with that number is unlocked
  Cells<0, 4999> SkinUnlocked = saved("SkinUnlocked", 0, {.key = "SkinDesbloqueada"});
  Cells<1, 2000> LeadSkillUnlocked = saved("LeadSkillUnlocked", 0);  // 1 when the leader with that id is unlocked
  double LeaderSkill_01 = saved("LeaderSkill_01", 0);  // leader id plugged into leader slot 1, 2, 3; 0 empty
  double LeaderSkill_02 = saved("LeaderSkill_02", 0);
  double LeaderSkill_03 = saved("LeaderSkill_03", 0);
  Cells<0, 199> MapUnlocked = saved("MapUnlocked", 0);               // 1 when the map with that id is unlocked
  Cells<1, 3000> quest = saved("quest", 0, {.low = 0, .high = 99});  // stage of each quest by quest id; 0 not started
  Cells<1, 3000> quest_finished = saved("quest_finished", 0);        // 1 when the quest with that id is done
  // how far the lessons have come (record/steps.h); 1 once the player has praised a song (10), scolded a curse (11);
  // from 20 on, what waited in each room when the player left it (story/news.h)
  Cells<0, 99> Tutorial = saved("Tutorial", 0, {.key = "Tutoriais"});
  // what the player was told last at home, and what he has left alone since (story/news.h), the latest last
  std::string Told = passing("Told", "");
  Cells<0, 99, std::string> LeftAlone = passing("LeftAlone", "");
  // by species: 1 once the player has heard that some in the storage can evolve, and it was among them
  Cells<0, 999> ToldToEvolve = passing("ToldToEvolve", 0);
  // by species: how strong the partner was that lost to one; nobody is sent into the same defeat
  Cells<0, 999> LostAt = passing("LostAt", 0);

  // Item store.
  Cells<1, 5000> Mitem = saved("Mitem", 0, {.key = "Items", .low = 0});  // owned count per item id
  // the item id shown in each inventory cell, in display order; 0 an empty cell
  Cells<0, 4999> inventory = saved("inventory", 0, {.key = "Inventory", .low = 0, .high = 5000});
  double amountToBuy = passing("amountToBuy", 1);  // quantity chosen in the open buy, sell or store panel
  double CanArrange = passing("CanArrange", 0);    // 1 while the storage or the inventory is in rearrange mode

  // Active monster and storage.
  double ZuvoInBattle = saved("ZuvoInBattle", 1, {.low = 1, .high = 720});  // slot of the active monster
  double Box = saved("Box", 1, {.low = 1, .high = 12});                     // storage box 1..12 shown last
  double ZuvoSelecionado = passing("ZuvoSelecionado", 0);  // slot selected on the storage screen; 0 none
  double ZUVOpos = passing("ZUVOpos", 272);  // x position of the active monster in the main room, kept across rooms
  // frames left until an active monster without patience gets one point back
  double pacienceTimer = passing("pacienceTimer", 9000);
  // 1 the background clock regenerates energy and HP in this room, 0 it does not
  double CanRecover = passing("CanRecover", 1);

  // Shared screen values.
  double YesNo = passing("YesNo", 0);              // answer of the last yes/no prompt: 0 open or none, 1 No, 2 Yes
  double Warning = passing("Warning", 0);          // WarningCode of the warning toast to show next
  double butCanClick = passing("butCanClick", 1);  // 1 screen buttons accept clicks; 0 while a modal panel is open
  double scrollPerc = passing("scrollPerc", 0);    // position 0..1 of the scroll bar on screen
  double Chat = passing("Chat", 0);                // 1 while a dialogue box or a shop, crafting or job window is open
  // 1 the field camera and the field controls react; 0 while such a window is open
  double CanMoveCam = passing("CanMoveCam", 1);
  // 1 while the stats panel of the main room is open
  double StatsAberto = saved("StatsAberto", 0, {.key = "OpStats"});
  double PreviousRoom = passing("PreviousRoom", 4);  // room that the battle result screens return to
  double LastEquipRoom = saved("LastEquipRoom", 11, {.low = 10, .high = 13});  // room of the item screen visited last
  // room of the species-database page shown last
  double BiosLastPage = saved("BiosLastPage", 35, {.low = 35, .high = 42});
  double BabyI_X = saved("BabyI_X", 0);  // scroll position of each stage page of the species database
  double BabyII_X = saved("BabyII_X", 0);
  double Rookie_X = saved("Rookie_X", 0);
  double Champion_X = saved("Champion_X", 0);
  double Ultimate_X = saved("Ultimate_X", 0);
  double Mega_X = saved("Mega_X", 0);
  double Ultra_X = saved("Ultra_X", 0);
  double NoLevel_X = saved("NoLevel_X", 0);
  double EvoConfirmStep = passing("EvoConfirmStep", 0);  // evolution confirmation: 0 idle, 1 asked, 2 confirmed
  double EvoIDselected = passing("EvoIDselected", 0);    // evolution card waiting for confirmation; 0 none

  // Training values.
  double TraningWhat = passing("TraningWhat", 0);              // the TrainingStat being trained
  double TrainBoost = passing("TrainBoost", 1);                // multiplier of the training result
  double TrainingItemInUse = passing("TrainingItemInUse", 0);  // item id of the training booster chosen; 0 none
  double BulkTraining = passing("BulkTraining", 0);            // 1 while a bulk training runs
  double Step01 = passing("Step01", -1);                       // TrainingGrade of the three attempts; -1 not made
  double Step02 = passing("Step02", -1);
  double Step03 = passing("Step03", -1);
  double TrArrowSpeed = passing("TrArrowSpeed", 20);     // speed of the training arrow in pixels per frame
  double TrBarExtraSize = passing("TrBarExtraSize", 0);  // widening of the training zones

  // Fusion selection.
  Cells<0, 8> KavrulMat = passing("KavrulMat", -1);  // species required in each material slot; -1 not needed
  Cells<0, 8> KavrulMatSelected = passing("KavrulMatSelected", -1);  // species placed in each material slot; -1 empty
  // storage slot placed in each material slot; -1 empty
  Cells<0, 8> BoxSelectedToKavrul = passing("BoxSelectedToKavrul", -1);
  double KavrulTotalMons = passing("KavrulTotalMons", 0);  // number of monsters the chosen fusion needs

  // Battle context.
  double SpBattleXPBoost = passing("SpBattleXPBoost", 1);  // battle kind and reward factor; 1 an ordinary battle
  double BattleBG = passing("BattleBG", 22);               // background of the battle room
  double BattleMusic = passing("BattleMusic", -4);         // music of the battle; -4 none
  double Win = passing("Win", 0);                          // outcome of the current battle: 1 won, 0 not won
  double Terrain = passing("Terrain", 0);                  // battle field in force; 0 none
  double OW_dmg = passing("OW_dmg", 0);  // share 0..1 of its HP that the opponent lost on the map before the battle
  double MonsterCardLv = passing("MonsterCardLv", 0);          // level 1..4 of a summoned card opponent; 0 none
  double IsGlitch = passing("IsGlitch", 0);                    // 1 the opponent is a glitch monster
  double IsUnlockMapBattle = passing("IsUnlockMapBattle", 0);  // 1 the battle is a station guardian's battle
  // map id that the guardian's battle unlocks; -1 none
  double WhichMapIsBeingUnlocked = passing("WhichMapIsBeingUnlocked", -1);
  double NPC_battle_stage = passing("NPC_battle_stage", 0);  // NPC battle stage of a quest character's battle; 0 none
  double CanDropData = passing("CanDropData", 1);            // 1 the opponent may leave a data drop
  double DropExtra = passing("DropExtra", 0);                // bonuses that make item drops and data drops likelier
  double DropDATAExtra = passing("DropDATAExtra", 0);
  // 1 once the battle's data drop has appeared, has been collected
  double HasDataDropped = passing("HasDataDropped", 0);
  double HasDataCollected = passing("HasDataCollected", 0);
  double DropAmount = passing("DropAmount", 0);    // item drops made in the battle, at most 16
  Cells<1, 16> DropID = passing("DropID", 0);      // item ids collected from drops, in pick-up order; 0 empty
  Cells<1, 3> TimerAtk = passing("TimerAtk", 0);   // cooldowns of the player's jump, melee and ranged commands
  double DrawStatDmg = passing("DrawStatDmg", 0);  // last condition or drain damage, for its marker

  // Challenge board and the running challenge.
  // frames until the challenge board is redrawn; 0 makes the first clock frame redraw it
  double DesafioTimer = saved("DesafioTimer", 0, {.key = "DesTimer"});
  Cells<1, 2> Chal_Lv01 = saved("Chal_Lv01", 0, {.key = "Chal_Lv01_"});  // the two challenge ids offered in rank 1
  Cells<1, 2> Chal_Lv02 = saved("Chal_Lv02", 0, {.key = "Chal_Lv02_"});  // the two challenge ids offered in rank 2
  Cells<1, 2> Chal_Lv03 = saved("Chal_Lv03", 0, {.key = "Chal_Lv03_"});  // the two challenge ids offered in rank 3
  Cells<1, 2> Chal_Lv04 = saved("Chal_Lv04", 0, {.key = "Chal_Lv04_"});  // the two challenge ids offered in rank 4
  Cells<1, 2> Chal_Lv05 = saved("Chal_Lv05", 0, {.key = "Chal_Lv05_"});  // ranks 5 and 6; never drawn or read
  Cells<1, 2> Chal_Lv06 = saved("Chal_Lv06", 0, {.key = "Chal_Lv06_"});
  double IsInChallenge = passing("IsInChallenge", 0);    // 1 while a challenge chain runs
  double Desafio = passing("Desafio", 0);                // id of the running challenge
  double DesMAXIniCount = passing("DesMAXIniCount", 0);  // number of opponents of the running challenge
  double DesIniCount = passing("DesIniCount", 0);        // opponents still to beat
  double DesReward = passing("DesReward", 0);            // money reward of the running challenge
  // family-experience reward of the running challenge: multiplier, flag, family
  double SpXpMultiplier = passing("SpXpMultiplier", 0);
  double HasSpXpReward = passing("HasSpXpReward", 0);
  double SpXpReward = passing("SpXpReward", 0);

  // Endless tower.
  double isInfinityMode = passing("isInfinityMode", 0);  // 1 while a tower run is under way
  double InfinityFee = saved("InfinityFee", 15000);      // entry fee in Bits
  double InfinityWaves = passing("InfinityWaves", 0);    // waves won in the current run
  double WavesTilPrize = passing("WavesTilPrize", 15);   // waves between two prize stops
  double NextPrize = passing("NextPrize", 0);            // waves won since the last prize stop
  Cells<1, 3> ChestRew = passing("ChestRew", 0);         // item id in each of the three prize chests
  Cells<1, 10> Leaderboard = saved("Leaderboard", 0);    // an older top-ten list of wave counts; nothing reads it
  Cells<1, 10, std::string> WinnerName = saved("WinnerName", "");  // the names of that older list

  // World maps and the field.
  // item id equipped in each hunting-gear slot: 1 healing, 2 lure, 3 trap, 4 mine, bomb or booster; slot 5 holds no
  // gear
  Cells<1, 5> HuntGear = saved("HuntGear", 0, {.low = 0, .high = 5000});
  double MaxMonsOnMap = passing("MaxMonsOnMap", 40);   // most wild monsters alive on the current map
  double MapMusic = passing("MapMusic", -4);           // music of the current map; -4 none
  double ItemCollected = passing("ItemCollected", 0);  // item id shown by the pick-up popup
  // 0 the pointer is free on a map, 1 taken by a gear item being placed or an open popup
  double MouseID = passing("MouseID", 0);
  double Incense = passing("Incense", 0);  // rarity bonus of a placed incense
  // percent chance that a fishing spot yields the special quest fish
  double ZuvoSeabass_Spawn = saved("ZuvoSeabass_Spawn", 0.02, {.key = "SpawnBass"});
  double XpBooster = passing("XpBooster", 1);  // experience multiplier of a running experience booster; 1 none
  double XpBoosterTimer = passing("XpBoosterTimer", 0);  // frames left of the experience booster

  // Village and city.
  double NPC_count = saved("NPC_count", 0);  // residents recruited to the village
  double City_NPC_count = saved("City_NPC_count", 0, {.key = "NPCsCidadeGrande"});  // residents recruited to the city
  // rubble piles left in the city
  double escombros = saved("escombros", 38, {.key = "CityEscombros", .low = 0, .high = 38});
  // cooldowns of residents and quest characters in frames (cells 0..10 used)
  Cells<0, 1999> OneTimeActionNPC = saved("OneTimeActionNPC", 0, {.key = "AcaoNPC"});
  double ExpeditionMarket = passing("ExpeditionMarket", 0);  // which job's result window is open
  // frames left of the lumber job, the quarry job and the treasure expedition
  double Wood_Timer = saved("Wood_Timer", 0);
  double Stone_Timer = saved("Stone_Timer", 0);
  double Loot_Timer = saved("Loot_Timer", 0);
  double Wood_Ongoing = saved("Wood_Ongoing", 0);  // 1 while that job runs
  double Stone_Ongoing = saved("Stone_Ongoing", 0);
  double Loot_Ongoing = saved("Loot_Ongoing", 0);
  Cells<1, 6> Wood = saved("Wood", 0, {.low = 0, .high = 5000});  // result rows of each job: item id per row
  Cells<1, 6> Stone = saved("Stone", 0, {.low = 0, .high = 5000});
  Cells<1, 6> Loot = saved("Loot", 0, {.low = 0, .high = 5000});
  Cells<1, 6> Wood_Quantity = saved("Wood_Quantity", 0);  // result rows: quantity per row
  Cells<1, 6> Stone_Quantity = saved("Stone_Quantity", 0);
  Cells<1, 6> Loot_Quantity = saved("Loot_Quantity", 0);
  Cells<1, 6> Wood_ODD = saved("Wood_ODD", 0);  // result rows: odds roll per row
  Cells<1, 6> Stone_ODD = saved("Stone_ODD", 0);
  Cells<1, 6> Loot_ODD = saved("Loot_ODD", 0);

  // Main room.
  double MainRoomBG = saved("MainRoomBG", 22, {.low = 22, .high = 50});  // background id of the main room
  double DecoFloor =
      saved("DecoFloor", 0, {.low = 0, .high = 19});  // floor decoration and the two layer decorations; 0 none
  double DecoLayer01 = saved("DecoLayer01", 0, {.low = 0, .high = 19});
  double DecoLayer02 = saved("DecoLayer02", 0, {.low = 0, .high = 16});
  double MainRoomBG_Xpos = saved("MainRoomBG_Xpos", 0);  // scroll positions of the five lists of the decoration shop
  double DecoFloor_Xpos = saved("DecoFloor_Xpos", 0);
  double DecoLayer01_Xpos = saved("DecoLayer01_Xpos", 0);
  double DecoLayer02_Xpos = saved("DecoLayer02_Xpos", 0);
  double Deco_Xpos = saved("Deco_Xpos", 0);
  // decoration id placed in each decoration slot; 0 empty (id 79 is the farm that makes the meat fields grow)
  Cells<1, 12> Deco = saved("Deco", 0, {.low = 0, .high = 5000});
  Cells<1, 12> DecoX = saved("DecoX", 0, {.low = 0, .high = 538});             // x position of each placed decoration
  Cells<1, 12> DecoX_scale = saved("DecoX_scale", 1, {.low = -1, .high = 1});  // -1 where one is mirrored
  Cells<1, 12> DecoDepth = saved("DecoDepth", 50);  // a depth value per decoration slot; always 50 and never read
  double DecoCount = saved("DecoCount", 0, {.low = 0, .high = 12});  // number of placed decorations, at most 12
  Cells<1, 5> MeatField = saved("MeatField", 0);                     // growth 0..100 of each meat field
  Cells<1, 10> HaveCoco = saved("HaveCoco", 0);                      // 1 where a dropping lies in the main room
  Cells<1, 10> CocoX = saved("CocoX", 0);                            // x position of each dropping
  double Sickness = saved("Sickness", 0);                            // number of droppings lying in the main room

  // Older things that save files know; nothing reads or changes them.
  double ZuvoVice = saved("ZuvoVice", 0, {.key = "ZuvoViceskin"});  // a device look and its skill
  double ZuvoViceSkill = saved("ZuvoViceSkill", 0, {.key = "HabViceZuvo"});
  Cells<0, 9> ZuvoFriend = saved("ZuvoFriend", 0, {.key = "ZuvoAmigos"});  // a list of ten monster friends
  double DungType = saved("DungType", 0, {.key = "QualDungeon"});  // a dungeon's kind, deepest floor and current floor
  double DungMaxFloor = saved("DungMaxFloor", 0, {.key = "AndarMaximo"});
  double Dung_Floor = saved("Dung_Floor", 0, {.key = "QualAndarTa"});
  // a boss's id, maximum and current HP, attempts and record
  double Boss_ID = saved("Boss_ID", 0, {.key = "QualBoss"});
  double Boss_MaxHP = saved("Boss_MaxHP", 999900, {.key = "ChefeMaxHP"});
  double Boss_HP = saved("Boss_HP", 999900, {.key = "ChefeHP"});
  double Boss_runs = saved("Boss_runs", 0, {.key = "QuantidadeTentativas"});
  double Boss_Record = saved("Boss_Record", 50000, {.key = "BossRunRecord"});
  double LootQuantity = saved("LootQuantity", 0);                   // how much of a find was taken last
  double gacha = saved("gacha", 5, {.key = "ResulGacha"});          // a lottery result
  Cells<0, 29> PlantID = saved("PlantID", 0, {.key = "PlantaID"});  // thirty plant plots: plant id and timer
  Cells<0, 29> PlantTimer = saved("PlantTimer", 0, {.key = "PlantaTemporizador"});
  Cells<0, 199> BuildingLevel = saved("BuildingLevel", 1, {.key = "CasaNivel"});  // building levels
  Cells<1, 5000> Zuvo_Card = saved("Zuvo_Card", 0);                               // monster cards owned
  double CardInUse = saved("CardInUse", -1);                                      // the card in use; -1 none
  double Fisher_Timer = saved("Fisher_Timer", 0);  // a fishing job of the job record form that is never started
  double Fisher_Ongoing = saved("Fisher_Ongoing", 0);
  Cells<1, 6> Fisher = saved("Fisher", 0);  // its result rows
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
