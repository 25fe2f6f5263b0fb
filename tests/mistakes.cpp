// needs: game
// Whoever adds to data/ and forgets or misspells something reads at the start which row it is.
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include "game.h"
#include "tables/data.h"

namespace {

struct Mistake {
  std::string_view file, instead, written;  // empty: at the end of the file
  std::string_view told;
};

// Each start happens in a process of its own, as texts are read only once.
std::string startWith(const Mistake& mistake) {
  int ends[2];
  if (pipe(ends) != 0) return "no pipe";
  const pid_t child = fork();
  if (child == 0) {
    std::string said = "nothing";
    std::string text(dataFile(mistake.file));
    const std::size_t place = mistake.instead.empty() ? text.size() : text.find(mistake.instead);
    if (place == text.npos)
      said = "this text is no longer in the file";
    else
      text.replace(place, mistake.instead.size(), mistake.written);
    dataFiles()[mistake.file] = text;
    try {
      World world;
      moveIn(world);
    } catch (const std::exception& problem) {
      said = problem.what();
    }
    _exit(write(ends[1], said.data(), said.size()) < 0);
  }
  close(ends[1]);
  std::string said;
  char part[256];
  for (ssize_t size; (size = read(ends[0], part, sizeof part)) > 0;) said.append(part, std::size_t(size));
  close(ends[0]);
  int how = 0;
  waitpid(child, &how, 0);
  return WIFSIGNALED(how) ? "crashed" : said;
}

}  // namespace

TEST(Mistakes, AreNamedAtTheStart) {
  const Mistake all[] = {
      {"maps.tsv", "", "", "nothing"},
      {"species.tsv", "\n2\tVinkroar\t2", "\n2\tVinkroar\ttwo", "species.tsv:3: stage must be a number, not \"two\""},
      {"shelves.tsv", "222 357", "222 357x", "shelves.tsv:18: things: \"357x\" is no number"},
      {"shelves.tsv", "222 357", "222 999", "shelves.tsv:18: things: \"999\" is missing in items.tsv"},
      {"shelves.tsv", "Special Food\trare", "Special Fod\trare",
       "shelves.tsv:18: screen: no item screen is called \"Special Fod\""},
      {"power-ups.tsv", "\n357\t", "\n999\t", "power-ups.tsv:96: item: \"999\" is missing in items.tsv"},
      {"power-ups.tsv", "\n357\t", "\n#",
       "power-ups.tsv: item 357 is missing, but items/power-ups.cpp tells what it does"},
      {"gear.tsv", "\n2\t58", "\n2\t1",
       "gear.tsv: item 1 can be taken along in slot 2, but nothing in world/wild/ says what it does there"},
      {"leaders.tsv", "\n48\t", "\n50\t", "leaders.tsv: Trysheil must have the id 48, not 50"},
      {"abilities.tsv", "\n2\tPrimal Rage", "\n1\tPrimal Rage", "abilities.tsv:3: id is that of another row"},
      {"abilities.tsv", "Rage\tEach", "Rage\t\tEach", "abilities.tsv:3: text has too many fields behind it"},
      {"abilities.tsv", "\n1\tBurning", "\n999\tNap\n1\tBurning", "abilities.tsv:2: text is missing"},
      {"abilities.tsv", "\n1\tBurning", "\n999\tNap\tIt sleeps.\n1\tBurning",
       "abilities.tsv:2: id 999 is missing in battle/traits/, which says what it does"},
      {"species.tsv", "\t0\t1\t1\t3\t5", "\t23\t1\t1\t3\t5", "species.tsv: Jisniok (290) has the cell of Vinkroar"},
      {"skins.tsv", "44\t2", "44\t3", "skins.tsv:4: skin must be 2"},
      {"skins.tsv", "d44_", "d999_", "skins.tsv:4: strips must be d44_"},
      {"skins.tsv", "=413", "=999", "skins.tsv:4: ending: creature 999 is missing in creatures.tsv"},
      {"skins.tsv", "\n44\t2\td44_\t=413", "\n44\t2\td44_\t_B",
       "skins.tsv:4: ending: creature 44.2 is missing in creatures.tsv"},
      {"creatures.tsv", "\t19\tpearl", "\t3500\tpearl", "creatures.tsv:8: height must be from 10 to 200 pixels"},
      {"equipment.tsv", "\n88\tAtk +50\t", "\n88\tAtk +50\tBites",
       "equipment.tsv: Novice Blade (88) has an effect without a number or a row in battle/traits/held-things.cpp"},
      {"fusions.tsv", "226 233", "226 999", "fusions.tsv: Skubaisk has the member 999, who is missing in species.tsv"},
      {"skills.tsv", "", "99\t1\tNap\t3\t\tIt sleeps.\n",
       "skills.tsv: Nap is missing in art/interface/skills.cpp, where all have a spot in the same order"},
      {"challenges.tsv", "1A\tDragon", "1Z\tDragon",
       "challenges.tsv:2: pool must be a rank from 1 to 4 and a group from A to C, such as 2B"},
      {"challenges.tsv", "4@4 220", "4 220", "challenges.tsv:2: opponents: an opponent is written species@level"},
      {"medals.tsv", "\n122\t", "\n121\t",
       "challenges.tsv: Fallen Heroes (122) is missing in medals.tsv, which tells of its medal"},
      {"species.tsv", "\t7\t2\t1\t0", "\t7\t2\t999\t0", "species.tsv:4: ability: \"999\" is missing in abilities.tsv"},
      {"evolutions.txt", "\n1 Xultheova", "\n1 Xulteova",
       "evolutions.txt:15: species 1 is Xultheova, not \" Xulteova\""},
      {"evolutions.txt", "\n1 Xultheova", "\n1 Xultheova\n1 Xultheova",
       "evolutions.txt:16: the cards of 1 Xultheova stand above already"},
      {"equipment.tsv", "Rookie or above", "Rooky or above",
       "equipment.tsv:2: restriction: \"Rooky or above\" is missing in restrictions.tsv"},
      {"shops.tsv", "\t1*3", "\t1x3", "shops.tsv:5: wares: \"1x3\" is no number"},
      {"wild.tsv", "28 246 240", "28 999 240", "wild.tsv:5: day: \"999\" is missing in species.tsv"},
      {"wild.tsv", "3-5", "3 5", "wild.tsv:5: level: \"3 5\" is no number"},
      {"wild.tsv", "3-5", "3-5 \r", "nothing"},
      {"wild.tsv", "3-5", "3-", "wild.tsv:5: level: \"3-\" is no number"},
      {"maps.tsv", "\n1\t55", "\n1\t54", "maps.tsv:6: room is that of Dina Plains"},
      {"maps.tsv", "Night\tgrass", "Night\tgras",
       "maps.tsv: Dina Plains (map 0) has \"gras\" among its nodes, which world/gathering.cpp does not know"},
      {"gathering.tsv", "grass\t0", "#",
       "gathering.tsv: Dina Plains (map 0) has \"grass\" among its nodes, but no row tells what is found there"},
      {"maps.txt", "giver 3 288 432", "giver 3 288", "maps.txt:44: something is missing behind \"giver 3 288\""},
      {"maps.txt", "giver 3 288 432", "giver 3 28B 432", "maps.txt:44: \"28B\" is no number"},
      {"maps.txt", "map 0 Dina", "map 99 Dina", "maps.txt:8: \"map 99 DinaPlains\" has no row in maps.tsv"},
      {"maps.txt", "theme plains", "theme planes",
       "maps.txt: Dina Plains has the theme \"planes\", which art/ground/themes.cpp does not know"},
      {"maps.txt", "tree02 581", "tree 581", "maps.txt: Dina Plains has a \"tree\", of which there is no picture"},
      {"maps.txt", ",....~~..;;;;;;;.##", ",....==..;;;;;;;.##",
       "maps.txt: Log-In Village has water where fish leap, but world/fishing.cpp does not tell which"},
      {"townsfolk.tsv", "resident\t1\t1\t", "resident\t1\t99\t",
       "townsfolk.tsv: resident 1 waits for resident 99, but addResidents() brings nobody with that number"},
      {"townsfolk.tsv", "shop\t7\t7\t", "shop\t6\t7\t", "townsfolk.tsv: shop 6 has no row in shops.tsv"},
      {"townsfolk.tsv", "shop\t20\t", "#", "townsfolk.tsv: no row tells who stands at shop 20"},
      {"townsfolk.tsv", "resident\t71\t", "#", "townsfolk.tsv: no row tells who stands at resident 71"},
      {"maps.txt", "resident 24 92 268", "", "townsfolk.tsv: resident 24 has no place in maps.txt"},
      {"maps.txt", "320 goat", "320 goatt", "maps.txt: Log-In Village has a \"goatt\", of which there is no picture"},
      {"buildings.tsv", "\nquarry", "\nquary", "buildings.tsv: \"quary\" stands nowhere in maps.txt"},
      {"shops.tsv", "Bey-est Item\t33", "Bey-est Item\t999",
       "shops.tsv: Bey-est Item (12) is kept by somebody whom creatures.tsv does not have"},
      {"dialogue/shops.txt", "[S41 greeting]", "[S42 greeting]",
       "shops.tsv: The Holy Cathedral (41) has no words: somebody must write [S41 greeting]"},
      {"recipes.tsv", "\n26\t", "\n#",
       "shops.tsv: Cardboard Creation Corner (8) makes item 26, but recipes.tsv does not tell out of what"},
      {"recipes.tsv", "\n26\t", "\n1\t183\t1\t184\t1\n26\t", "recipes.tsv:2: item is made by nobody in shops.tsv"},
      {"jobs.tsv", "\n1\t2\t", "\n1\t1\t", "jobs.tsv: job 1 must have row 1 once, with no more at least than at most"},
      {"dialogue/village.txt", "? 1:Face", "? 0:Face",
       "maps.txt: Jagged Rocks has a station for map 0, but [T0 ask] must end with a question that has the answer 1"},
      {"maps.tsv", "\n1\t55", "\n1\t34", "maps.tsv:6: room is that of a screen"},
      {"maps.tsv", "L3-15", "", "maps.tsv:5: levels are missing"},
      {"maps.tsv", "\t17\t-14", "\t99\t-14", "maps.tsv:5: pinTurn must be from 0 to 19"},
      {"wild.tsv", "3-5", "5-3", "wild.tsv:5: level: \"5-3\" begins above its end"},
      {"wild.tsv", "\n0\tmonster", "\n18\tmonster", "wild.tsv:5: map is no place of maps.tsv where wild monsters live"},
      {"wild.tsv", "17\tbaby\twater", "17\tbaby\tland",
       "wild.tsv: Village of Ostrevel (map 17) has places for wild monsters, but no row \"baby water\" says who lives "
       "there"},
      {"dialogue/guide.txt", "[greeting]", "[greeting]\n!tray",
       "dialogue/guide.txt:20: there are no words behind !tray"},
      {"dialogue/guide.txt", "", "\n[late]\n? 999:Yes | 0:No\n",
       "dialogue: nothing follows \"999:Yes\" in [late]: somebody must write [a999]"},
      {"dialogue/guide.txt", "~point !tray", "~point !trya",
       "dialogue: nobody knows what happens on !trya in [hatched]"},
      {"dialogue/village.txt", "[R3", "[R3l", "dialogue/village.txt:48: [R3l.18] is no name for a passage"},
      {"dialogue/village.txt", "[R3 holds]", "[R3 hold]", "dialogue: somebody must write [R3 holds]"},
      {"attack-pictures.tsv", "spr_fire03", "spr_fier03",
       "attack-pictures.tsv:3: picture: there is no picture \"spr_fier03\""},
      {"maps.tsv", "L3-15", "3-15", "maps.tsv:5: levels: must be written like L3-15"},
      {"maps.txt", "giver 3 288 432", "giver 3 2880 432", "maps.txt:44: this is no place on the map"},
      {"dialogue/guide.txt", "@ 70", "@ 999", "dialogue/guide.txt:15: portraits.tsv has no portrait 999"},
      {"dialogue/story.txt", "? 55:Give", "? 999:Give",
       "dialogue: nothing follows \"999:Give Povroix 1 Bandage ({own 3}/1)\" in [14.0]: somebody must write [a999]"},
      {"dialogue/story.txt", "[a55 refused]", "[a55 refsued]",
       "dialogue: answer 55 asks for something, but who lacks it hears nothing: somebody must write [a55 refused]"},
      {"creatures.tsv", "match fluff spots", "match fluff sptos",
       "creatures.tsv:33: look: no creature knows \"sptos\""},
      {"creatures.tsv", "top=match", "top=macth", "creatures.tsv:33: look: creature-drawings.txt has no \"macth\""},
      {"creatures.tsv", "skull=1.5", "skull=big", "creatures.tsv:11: look: \"big\" is no number"},
      {"creatures.tsv", "soot grey", "soot gray", "creatures.tsv:33: colours: no colour is called \"gray\""},
      {"creatures.tsv", "\n1\t-", "\n1\t2", "creatures.tsv:8: like must be \"-\" or a creature that stands above"},
      {"creature-builds.tsv", "baby\tball", "baby\tbal", "creature-builds.tsv:3: skeleton: no creature knows \"bal\""},
      {"creature-colours.tsv", "24406e", "24406g",
       "creature-colours.tsv:2: colour must be six hexadecimal digits, not \"24406g\""},
      {"creature-drawings.txt", ".o1o.", ".H1o.", "creature-drawings.txt:11: no material is written as \"H\""},
      {"pose-frames.tsv", "15\tatk02", "15\tattk02", "pose-frames.tsv:5: between: no creature can \"attk02\""},
      {"art/recipes.txt", ":meat:bone", ":meat:bnoe", "art/recipes.txt:17: no such colour or sign: \"bnoe\""},
      {"art/items.txt", "\n1 leg", "\n1 lge", "art/items.txt:2: no such thing: \"lge\""},
      {"art/effects.txt", "orb:$1 s8.5", "orb:$1 s8.5x", "art/effects.txt:86: \"8.5x\" is no number"},
      {"art/ground.txt", ".+...+.", ".+...+", "art/ground.txt: tuft.1 has rows of different length"},
      {"maps.tsv", "68 51 25", "68 5l 25", "maps.tsv:5: pinX: \"5l\" is no number"},
      {"maps.tsv", "BGM_DinaPlains", "BGM_DinaPlans", "maps.tsv:5: tune: \"BGM_DinaPlans\" is missing in sounds.tsv"},
      {"sounds.tsv", "voice10_p", "voice99_p",
       "sounds.tsv:2: name voice99_pleased is missing in audio/effects.txt and voices.txt"},
      {"audio/effects.txt", "-7 pulse", "-7 pusle", "audio/effects.txt:4: \"pusle\" means nothing"},
      {"audio/voices.txt", "\n1 0 pie", "\n1 0 pix", "audio/voices.txt:5: \"x\" means nothing"},
      {"audio/tunes.txt", "lead chip", "lead chop", "audio/tunes.txt: BGM_Title: \"chop\" means nothing"},
  };
  for (const Mistake& one : all) EXPECT_EQ(startWith(one), one.told) << one.file << ": " << one.written;
}
