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

// Lines move as texts grow: "here" is where the mistake was made, and of other places only the file counts.
std::string withoutLine(const std::string& said, std::string_view file, long first, long more) {
  const std::size_t colon = said.find(':'), end = said.find(':', colon + 1);
  if (end == said.npos || !std::isdigit(static_cast<unsigned char>(said[colon + 1]))) return said;
  const long line = std::stol(said.substr(colon + 1));
  const bool here = said.substr(0, colon) == file && line >= first && line <= first + more;
  return (here ? "here" : said.substr(0, colon)) + said.substr(end);
}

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
    said = withoutLine(said, mistake.file, 1 + std::count(text.begin(), text.begin() + long(place), '\n'),
                       std::ranges::count(mistake.written, '\n'));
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
      {"species.tsv", "\n2\tVinkroar\t2", "\n2\tVinkroar\ttwo", "here: stage: \"two\" is none of 1..8"},
      {"shelves.tsv", "222 357", "222 357x", "here: things: \"357x\" is missing in items.tsv"},
      {"shelves.tsv", "222 357", "222 999", "here: things: \"999\" is missing in items.tsv"},
      {"shelves.tsv", "Special Food\trare", "Special Fod\trare",
       "here: screen: no item screen is called \"Special Fod\""},
      {"power-ups.tsv", "\n357\t", "\n999\t", "here: item: \"999\" is missing in items.tsv"},
      {"power-ups.tsv", "\n357\t", "\n#",
       "power-ups.tsv: item 357 is missing, but items/power-ups.cpp tells what it does"},
      {"gear.tsv", "\n2\t58", "\n2\t1",
       "gear.tsv: item 1 can be taken along in slot 2, but nothing in world/wild/ says what it does there"},
      {"leaders.tsv", "\n48\t", "\n50\t", "leaders.tsv: Trysheil must have the id 48, not 50"},
      {"abilities.tsv", "\n2\tPrimal Rage", "\n1\tPrimal Rage", "here: id is that of another row"},
      {"abilities.tsv", "Rage\tEach", "Rage\t\tEach", "here: text has too many fields behind it"},
      {"abilities.tsv", "\n1\tBurning", "\n999\tNap\n1\tBurning", "here: text is missing"},
      {"abilities.tsv", "\n1\tBurning", "\n999\tNap\tIt sleeps.\n1\tBurning",
       "here: id 999 is missing in battle/traits/, which says what it does"},
      {"species.tsv", "\t0\t1\t1\t3\t5", "\t23\t1\t1\t3\t5", "species.tsv: Jisniok (290) has the cell of Vinkroar"},
      {"skins.tsv", "44\t2", "44\t3", "here: skin must be 2"},
      {"skins.tsv", "d44_", "d999_", "here: strips must be d44_"},
      {"skins.tsv", "=413", "=999", "here: ending: creature 999 is missing in creatures.tsv"},
      {"skins.tsv", "\n44\t2\td44_\t=413", "\n44\t2\td44_\t_B",
       "here: ending: creature 44.2 is missing in creatures.tsv"},
      {"creatures.tsv", "\t19\tpearl", "\t3500\tpearl", "here: height must be from 10 to 200 pixels"},
      {"equipment.tsv", "\n88\tAtk +50\t", "\n88\tAtk +50\tBites",
       "equipment.tsv: Novice Blade (88) has an effect without a number or a row in battle/traits/held-things.cpp"},
      {"fusions.tsv", "226 233", "226 999", "here: members: \"999\" is missing in species.tsv"},
      {"skills.tsv", "", "99\t1\tNap\t3\t\tIt sleeps.\n",
       "skills.tsv: Nap is missing in art/interface/skills.cpp, where all have a spot in the same order"},
      {"challenges.tsv", "1A\tDragon", "1Z\tDragon",
       "here: pool must be a rank from 1 to 4 and a group from A to C, such as 2B"},
      {"challenges.tsv", "4@4 220", "4 220", "here: opponents: an opponent is written species@level"},
      {"medals.tsv", "\n122\t", "\n121\t",
       "challenges.tsv: Fallen Heroes (122) is missing in medals.tsv, which tells of its medal"},
      {"species.tsv", "\t7\t2\t1\t0", "\t7\t2\t999\t0", "here: ability: \"999\" is missing in abilities.tsv"},
      {"evolutions.txt", "\n1 Xultheova", "\n1 Xulteova", "here: species 1 is Xultheova, not \" Xulteova\""},
      {"evolutions.txt", "\n1 Xultheova", "\n1 Xultheova\n1 Xultheova",
       "here: the cards of 1 Xultheova stand above already"},
      {"equipment.tsv", "Rookie or above", "Rooky or above",
       "here: restriction: \"Rooky or above\" is missing in restrictions.tsv"},
      {"shops.tsv", "\t1*3", "\t1x3", "here: wares: \"1x3\" is missing in items.tsv"},
      {"wild.tsv", "28 246 240", "28 999 240", "here: day: \"999\" is missing in species.tsv"},
      {"wild.tsv", "3-5", "3 5", "here: level: \"3 5\" is none of 1..100"},
      {"wild.tsv", "3-5", "3-5 \r", "nothing"},
      {"wild.tsv", "3-5", "3-", "here: level: \"3-\" is none of 1..100"},
      {"maps.tsv", "\n1\t55", "\n1\t54", "here: room is that of Dina Plains"},
      {"maps.tsv", "Night\tgrass", "Night\tgras", "here: \"gras\" does not grow in world/gathering.cpp"},
      {"gathering.tsv", "grass\t0", "#", "maps.tsv: no row of gathering.tsv tells what \"grass\" holds on map 0"},
      {"maps.txt", "giver 3 288 432", "giver 3 288", "here: something is missing behind \"giver 3 288\""},
      {"maps.txt", "giver 3 288 432", "giver 3 28B 432", "here: \"28B\" is no number"},
      {"maps.txt", "giver 3 288", "giver 90 288", "here: no row of givers.tsv brings giver 90 here"},
      {"maps.txt", "beside 20 674", "beside 99 674", "here: no row of givers.tsv brings giver 99 here"},
      {"maps.txt", "trolley 7 72", "trolley 99 72", "here: maps.tsv has no place 99, to which this goes"},
      {"maps.txt", "station 2 874 208 mirrored", "", "maps.tsv: no station in maps.txt leads to Modular Forest"},
      {"maps.txt", "monster 5 ", "monster 99 ", "here: each monster has a number of its own here, from 1 to 14"},
      {"givers.tsv", "medal14 ", "medal4711 ", "here: when: nobody knows when it is medal4711"},
      {"maps.txt", "map 0 Dina", "map 99 Dina", "here: \"map 99 DinaPlains\" has no row in maps.tsv"},
      {"maps.txt", "map 1 ", "map 0 ", "here: Dina Plains has been drawn above already"},
      {"maps.txt", "theme plains", "theme planes",
       "maps.txt: Dina Plains has the theme \"planes\", which art/ground/themes.cpp does not know"},
      {"maps.txt", "tree02 581", "tree 581", "here: there is no picture of \"tree\""},
      {"maps.txt", ",....~~..;;;;;;;.##", ",....==..;;;;;;;.##",
       "maps.txt: Log-In Village has water where fish leap, but world/fishing.cpp does not tell which"},
      {"townsfolk.tsv", "resident\t1\t1\t", "resident\t1\t99\t",
       "here: addResidents() brings nobody with the number 99"},
      {"townsfolk.tsv", "shop\t7\t7\t", "shop\t6\t7\t", "here: shop 6 has no row in shops.tsv"},
      {"townsfolk.tsv", "shop\t20\t", "#", "maps.txt: no row of townsfolk.tsv tells who stands at shop 20"},
      {"townsfolk.tsv", "resident\t71\t", "#", "maps.txt: no row of townsfolk.tsv tells who stands at resident 71"},
      {"maps.txt", "resident 24 92 268", "", "townsfolk.tsv: resident 24 has no place in maps.txt"},
      {"maps.txt", "320 goat", "320 goatt", "here: there is no picture of \"goatt\""},
      {"buildings.tsv", "\nquarry", "\nquary", "here: \"quary\" stands nowhere in maps.txt"},
      {"shops.tsv", "Bey-est Item\t33", "Bey-est Item\t999", "here: species: \"999\" is missing in creatures.tsv"},
      {"dialogue/shops.txt", "[S41 greeting]", "[S42 greeting]",
       "here: nobody says [S42 greeting], but somebody must write [S41 greeting]"},
      {"dialogue/shops.txt", "[S41 no money]", "", "shops.tsv: somebody must write [S41 no money]"},
      {"dialogue/shops.txt", "@ 25 Nevskyul\n", "",
       "here: [S14 greeting] needs a line above it that tells who speaks: @ 25 name"},
      {"dialogue/recruits-1.txt", "@ 73 Pamtriel\n[24.0]", "[24.0]",
       "here: [24.0] needs a line above it that tells who speaks: @ 73 name"},
      {"dialogue/recruits-1.txt", "\n@ 72 Pamtriel", "",
       "dialogue/recruits-1.txt: Pamtriel speaks already, or somebody else is missing above"},
      {"dialogue/village.txt", "@ 9 Drosyix\n[O2 met]", "[O2 met]",
       "dialogue/village.txt: Griova speaks already, or somebody else is missing above"},
      {"portraits.tsv", "\n25\t", "\n#",
       "portraits.tsv: somebody must have the face 52, which belongs to [S14 greeting]"},
      {"recipes.tsv", "\n26\t", "\n#",
       "shops.tsv: Cardboard Creation Corner (8) makes item 26, but recipes.tsv does not tell out of what"},
      {"recipes.tsv", "\n26\t", "\n1\t183\t1\t184\t1\n26\t", "here: item is made by nobody in shops.tsv"},
      {"jobs.tsv", "\n1\t2\t", "\n1\t1\t", "jobs.tsv: job 1 must have row 1 once, with no more at least than at most"},
      {"dialogue/village.txt", "? 1:Face", "? 0:Face", "dialogue/village.txt: nobody says [a1]"},
      {"dialogue/village.txt", "? 2:Yes", "? 0:Yes",
       "dialogue/village.txt: [T0 ready] must end with a question that has the answer 2"},
      {"dialogue/story.txt", "[5.1]\nChanged your mind? Say yes.\n? 8", "[5.1]\nChanged your mind? Say yes.\n8",
       "here: [5.1] must end with a question that leads on"},
      {"dialogue/recruits-2.txt", "Fight me! Now! Please!\n? 122", "Fight me! Now! Please!\n122",
       "dialogue/recruits-2.txt: [51.0] must end with a question that leads on"},
      {"dialogue/story.txt",
       "Say yes.\n? 8:", "Say yes.\n? 0:", "dialogue/story.txt: [5.1] must end with a question that leads on"},
      {"dialogue/recruits-1.txt", "? 94:Yes", "? 0:Yes",
       "dialogue: no question has the answer 94, which does something"},
      {"maps.tsv", "\n1\t55", "\n1\t34", "here: room is that of a screen"},
      {"maps.tsv", "L3-15", "", "here: levels are missing"},
      {"maps.tsv", "\t17\t-14", "\t99\t-14", "here: pinTurn must be from 0 to 19"},
      {"wild.tsv", "3-5", "5-3", "here: level: \"5-3\" is no range like 3-5"},
      {"wild.tsv", "\n0\tmonster", "\n18\tmonster", "here: map is no place of maps.tsv where wild monsters live"},
      {"wild.tsv", "17\tbaby\twater", "17\tbaby\tland",
       "maps.txt: no row of wild.tsv tells who lives there: 17 baby water"},
      {"dialogue/guide.txt", "[greeting]", "[greeting]\n!tray", "here: there are no words behind !tray"},
      {"dialogue/story.txt", "? 8:Face", "? 999:Face", "here: somebody must write [a999]"},
      {"dialogue/guide.txt", "\n[egg]", "", "dialogue: somebody must write [egg]"},
      {"dialogue/guide.txt", "[hint tray]", "[hint trya]",
       "here: nobody says [hint trya], but somebody must write [hint tray]"},
      {"dialogue/recruits-2.txt", "[48 gone]", "[48 gnoe]",
       "here: nobody says [48 gnoe], but somebody must write [48 gone]"},
      {"dialogue/guide.txt", "~point !tray", "~point !trya", "here: nobody knows what happens on !trya"},
      {"dialogue/village.txt", "[R3", "[R3l", "here: [R3l.18] is no name for a passage"},
      {"dialogue/village.txt", "[R3 holds]", "", "dialogue: somebody must write [R3 holds]"},
      {"attack-pictures.tsv", "spr_fire03", "spr_fier03", "here: picture: \"spr_fier03\" is no picture"},
      {"maps.tsv", "L3-15", "3-15", "here: levels: \"3-15\" must be written like L3-15"},
      {"maps.txt", "giver 3 288 432", "giver 3 2880 432", "here: this is no place on the map"},
      {"dialogue/guide.txt", "@ 70", "@ 999", "here: portraits.tsv has no portrait 999"},
      {"dialogue/story.txt", "? 55:Give", "? 999:Give",
       "here: nobody takes what \"999:Give Povroix 1 Bandage ({own 3}/1)\" promises: addAnswers() must tell it"},
      {"dialogue/story.txt", "[a55 refused]", "[a55 refsued]",
       "here: nobody says [a55 refsued], but somebody must write [a55 refused]"},
      {"dialogue/story.txt", "[9.1]", "[9.2]", "here: nobody says [9.2]"},
      {"creatures.tsv", "match fluff spots", "match fluff sptos", "here: look: no creature knows \"sptos\""},
      {"creatures.tsv", "top=match", "top=macth", "here: look: creature-drawings.txt has no \"macth\""},
      {"creatures.tsv", "skull=1.5", "skull=big", "here: look: \"big\" is no number"},
      {"creatures.tsv", "shoulders=1.12", "sholders=1.12", "here: look: no creature knows \"sholders\""},
      {"creatures.tsv", "soot grey", "soot gray", "here: colours: no colour is called \"gray\""},
      {"creatures.tsv", "\n1\t-", "\n1\t2", "here: like must be \"-\" or a creature that stands above"},
      {"creature-builds.tsv", "baby\tball", "baby\tbal", "here: skeleton: no creature knows \"bal\""},
      {"creature-colours.tsv", "24406e", "24406g", "here: colour must be six hexadecimal digits, not \"24406g\""},
      {"creature-drawings.txt", ".o1o.", ".H1o.", "here: no material is written as \"H\""},
      {"pose-frames.tsv", "15\tatk02", "15\tattk02", "here: between: \"attk02\" is no pose"},
      {"art/recipes.txt", ":meat:bone", ":meat:bnoe", "here: \"bnoe\" is no colour or sign"},
      {"art/items.txt", "\n1 leg", "\n1 lge", "here: \"lge\" is no thing of recipes.txt"},
      {"art/effects.txt", "orb:$1 s8.5", "orb:$1 s8.5x", "art/effects.txt: \"8.5x\" is no number"},
      {"symbols.txt", "####........#### ", "", "here: a drawing is missing in this line, or there is one too many"},
      {"leaders.tsv", "\t33\t1\t\t", "\t33\t1\t", "here: text is missing"},
      {"art/ground.txt", ".+...+.", ".+...+", "here: this row of tuft.1 is not as long as the others"},
      {"maps.tsv", "68 51 25", "68 5l 25", "here: pinX: \"5l\" is no number"},
      {"maps.tsv", "BGM_DinaPlains", "BGM_DinaPlans", "here: tune: \"BGM_DinaPlans\" is missing in sounds.tsv"},
      {"sounds.tsv", "voice10_p", "voice99_p",
       "here: name voice99_pleased is missing in audio/effects.txt and voices.txt"},
      {"audio/effects.txt", "-7 pulse", "-7 pusle", "here: \"pusle\" means nothing"},
      {"audio/voices.txt", "\n1 0 pie", "\n1 0 pix", "here: \"x\" means nothing"},
      {"audio/tunes.txt", "lead chip", "lead chop", "audio/tunes.txt: BGM_Title: \"chop\" means nothing"},
      {"maps.txt", "villageprop 440 352 5", "villageprop 440 352 5 mirrored", "here: \"5 mirrored\" is no number"},
      {"maps.txt", "313 861 34", "313 861 34 mirrored", "here: \"34 mirrored\" is no number"},
      {"maps.txt", "giver 3 288 432", "giver 3 288 432 lfet", "here: nobody knows what \"lfet\" means here"},
      {"maps.txt", "#......###........###", "#......###....?...###", "here: no ground is drawn as \"?\""},
      {"maps.tsv", "\tDina Plains\t", "\t\t", "here: name is missing"},
      {"maps.tsv", "64\t30\t", "64\t-5\t", "here: most: \"-5\" is none of 0..200"},
      {"maps.tsv", "L3-15\t64", "L3-15\t999", "here: backdrop: \"999\" is missing in backgrounds.tsv"},
      {"gaits.tsv", "\n154\t", "\n154.1\t", "here: id: \"154.1\" is missing in species.tsv"},
      {"companions.tsv", "\n181\t", "\n181.1\t", "here: id: \"181.1\" is missing in species.tsv"},
      {"pose-frames.tsv", "1\twalk\t5", "1\twalk\t-5", "here: frames: \"-5\" is none of 1..200"},
      {"portraits.tsv", "\n0\t2\n", "\n0\t9999\n", "here: face: \"9999\" is missing in creatures.tsv"},
      {"species.tsv", "\t0\t1\t1\t3\t5", "\t0\t99\t1\t3\t5", "here: voice: \"99\" is none of 0..63"},
      {"species.tsv", "2\t0\t0\t0\t3", "2\t0\t0\t0\t99", "here: tech1: \"99\" is missing in techniques.tsv"},
      {"species.tsv", "\t0\t1\t1\t3\t5", "\t9999\t1\t1\t3\t5", "here: cell: \"9999\" is none of -1..199"},
      {"items.tsv", "\n1\t", "\n5001\t", "here: id: \"5001\" is none of 1..5000"},
      {"explosions.tsv", "SpAtkMASK", "SpAtkMSAK", "here: kind: \"SpAtkMSAK\" is none of SpAtkMASK|UltatkSpATK"},
      {"species.tsv", "\t1\t1\t3\t5", "\t1\t1\t-3\t5", "here: petwalk: \"-3\" is none of 0.1..20"},
      {"dialogue/recruits-2.txt", "~47:lose", "~4t:lose", "here: \"4t\" is no number"},
      {"dialogue/story.txt", "[7.0]", "", "givers.tsv: somebody must write [7.0]"},
      {"dialogue/city.txt", "{name}! At last", "{nmae}! At last", "here: nobody knows {nmae}"},
      {"dialogue/village.txt", "{way R23 17.1}", "{way R23 71.1}", "here: nobody knows {way R23 71.1}"},
      {"dialogue/village.txt", "{way R3}", "{way R99}", "here: nobody knows {way R99}"},
  };
  for (const Mistake& one : all) EXPECT_EQ(startWith(one), one.told) << one.file << ": " << one.written;
}
