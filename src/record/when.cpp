/*
 * Turns short condition texts such as "level10 !medal5" into terms and tests them against the
 * global state of the game and a partner. The table of words ties each name to a function that
 * counts something. The constructor looks a name up there once and keeps the function in the term,
 * so that later questions only call it and compare the count with the term's number. The same
 * terms answer whether all holds now, whether a stage of a quest would fit, and what is still
 * lacking. Restrictions, read from a table by their wording, go the same way.
 */
#include "record/when.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "record/clock.h"
#include "record/save.h"
#include "tables/quests.h"
#include "tables/table.h"

namespace {

// The weakest of the trained values decides, so "trained5" holds only once hpTRAIN and all that
// Monster::trained points to have reached 5.
double leastTrained(const Monster& monster) {
  double least = monster.hpTRAIN;
  for (const auto value : Monster::trained) least = std::min(least, monster.*value);
  return least;
}

// The pause is a template parameter because the table of words holds plain function pointers,
// which cannot carry a value of their own.
template <int pause>
double lasts(const Monster&, int) {
  return global.OneTimeActionNPC[pause];
}

// These two have names, unlike most entries of the table, because When::allows recognises their
// terms by comparing the function pointers.
double stageOf(const Monster&, int quest) { return global.quest[quest]; }
double never(const Monster&, int) { return 0; }

// Only what exists can be asked for.
bool isRow(std::string_view file, std::string_view column, int number) {
  // Each file is read once, when it is first asked for. The key is the file alone, so a file has
  // to be asked for by the same column every time. The keys are views and need names that last, as
  // the literals below do.
  static std::map<std::string_view, std::set<int>> known;
  const auto [rows, isNew] = known.try_emplace(file);
  if (isNew)
    for (const auto& row : Table(file)) rows->second.insert(numberIn<int>(row.text(column)).value_or(0));
  return rows->second.contains(number);
}
bool isQuest(int number) {
  if (number > Quest::last) complain("tables/quests.h counts the quests up to ", Quest::last, ", not ", number);
  return number > 0;
}
bool isMedal(int number) { return isRow("challenges.tsv", "id", number); }
bool isItem(int number) { return isRow("items.tsv", "id", number); }
bool isMap(int number) { return isRow("maps.tsv", "id", number); }
bool isSkill(int number) { return isRow("skills.tsv", "skill", number); }
bool isSkin(int number) { return number == 0 || number == 1; }
bool isLeader(int number) { return isRow("leaders.tsv", "id", number); }
bool isSpecies(int number) { return isRow("species.tsv", "id", number); }

constexpr std::string_view others = "";  // it comes of what somebody else waits for, or by itself
struct Word {
  std::string_view name;
  bool numbered;  // the number behind it says which one
  double (*counted)(const Monster& partner, int which);
  // Left out, it is the name itself. When::lacks relies on that for "oneIn".
  std::string_view lack = name;         // what is missing until then, in the words of those who know the way
  bool (*exists)(int which) = nullptr;  // where none is given, every number means something
};
// A name must not contain a digit or one of < > =, since the parser ends the name there. Yes-or-no
// words count 0 or 1, which suits the default of "at least 1".
constexpr Word words[] = {
    {"quest", true, stageOf, others, isQuest},
    {"done", true, [](const Monster&, int quest) { return global.quest_finished[quest]; }, others, isQuest},
    {"medal", true, [](const Monster&, int medal) { return global.medal[medal]; }, "medal", isMedal},
    {"item", true, [](const Monster&, int item) { return global.Mitem[item]; }, "item", isItem},
    {"map", true, [](const Monster&, int map) { return global.MapUnlocked[map]; }, "map", isMap},
    {"skill", true, [](const Monster&, int skill) { return global.KelvarSkill[skill]; }, "skill", isSkill},
    {"skin", true, [](const Monster&, int skin) { return global.SkinUnlocked[skin]; }, others, isSkin},
    {"leader", true, [](const Monster&, int leader) { return global.LeadSkillUnlocked[leader]; }, others, isLeader},
    {"never", false, never, others},
    // For how many frames still?
    {"sulking", false, lasts<Pause::sulking>, "wait"},
    {"pearlGrowing", false, lasts<Pause::pearlGrowing>, "wait"},
    {"singing", false, lasts<Pause::singing>, "wait"},
    {"hiding", false, lasts<Pause::hiding>, "wait"},
    {"offended", false, lasts<Pause::offended>, "wait"},
    {"patientsLast", false, lasts<Pause::patientsLast>, "wait"},
    {"fruitsGiven", false, lasts<Pause::fruitsGiven>, "wait"},
    {"chatted", false, lasts<Pause::chatted>, "wait"},
    {"oneIn", true, [](const Monster&, int times) { return double(randomWhole(1, times) == 1); }},
    {"night", false, [](const Monster&, int) { return double(night()); }, others},
    {"foes", false, [](const Monster&, int) { return global.EnemiesDefeated; }},
    {"village", false, [](const Monster&, int) { return global.NPC_count; }, others},  // people who have come home
    {"city", false, [](const Monster&, int) { return global.City_NPC_count; }, others},
    {"rubble", false, [](const Monster&, int) { return global.escombros; }},
    {"quarrying", false, [](const Monster&, int) { return global.Stone_Timer; }, others},  // for how long still
    {"fish", false, [](const Monster&, int) { return global.PeixesPescados; }},
    {"seabass", false, [](const Monster&, int) { return global.ZuvoSeabass_Spawn; }},
    {"glitches", false, [](const Monster&, int) { return global.GlitchesDerrotados; }, others},
    {"player", false, [](const Monster&, int) { return global.PlayerLv; }, others},
    {"ageing", false, [](const Monster&, int) { return global.AgeEnabled; }},
    {"minutes", false, [](const Monster&, int) { return playTime() / 60e6; }},
    {"stage", false, [](const Monster& m, int) { return m.EvoStage; }},  // of the partner, like all that follow
    {"level", false, [](const Monster& m, int) { return m.level; }},
    {"family", false, [](const Monster& m, int) { return m.family; }},
    {"species", false, [](const Monster& m, int) { return m.zuvo; }, others, isSpecies},
    {"element", false, [](const Monster& m, int) { return m.ElemAttribute; }, others},
    {"attribute", false, [](const Monster& m, int) { return m.atribute; }, others},
    {"energy", false, [](const Monster& m, int) { return m.Energy; }, others},
    {"patience", false, [](const Monster& m, int) { return m.MaxPacience; }, others},
    {"friendship", false, [](const Monster& m, int) { return m.Friendship; }, others},
    {"trained", false, [](const Monster& m, int) { return leastTrained(m); }},
    {"atkTraining", false, [](const Monster& m, int) { return m.atkTRAIN; }, others},
    {"holds", true, [](const Monster& m, int item) { return double(m.HeldItem == item); }, "holds", isItem},
    {"lives", false, [](const Monster& m, int) { return m.Revert; }},
};

}  // namespace

When::When(std::string_view text) {
  for (const std::string_view asked : wordsOf(text)) {
    // The lines after a call count on complain not coming back: they use the word that was found
    // and the value that was read without asking again.
    const auto wrong = [asked] { complain("nobody knows when it is ", asked); };
    std::string_view rest = asked;
    // Without a sign and a number a term asks for at least 1: "medal5" means that medal[5] is 1 or
    // more.
    Term term{{}, nullptr, 0, Term::atLeast, 1, !rest.starts_with('!')};
    if (!term.wanted) rest.remove_prefix(1);

    const std::size_t letters = std::min(rest.find_first_of("0123456789<>="), rest.size());
    const auto word = std::ranges::find(words, rest.substr(0, letters), &Word::name);
    if (word == std::end(words)) wrong();
    rest.remove_prefix(letters);
    term.word = word->lack, term.counted = word->counted;
    // Takes the number up to the next sign: of "12>=3" it returns 12 and leaves ">=3" for the
    // comparison.
    const auto number = [&] {
      const std::size_t end = std::min(rest.find_first_of("<>="), rest.size());
      const auto value = numberIn<double>(rest.substr(0, end));
      if (!value) wrong();
      rest.remove_prefix(end);
      return *value;
    };
    if (word->numbered) term.which = int(number());

    // The signs of two characters come first. Otherwise "<=3" would match "<" and leave "=3" where
    // a number is expected.
    constexpr std::pair<std::string_view, Term::Sign> signs[] = {
        {"<=", Term::atMost}, {">=", Term::atLeast}, {"<", Term::below}, {"=", Term::exactly}};
    for (const auto& [sign, meaning] : signs)
      if (rest.starts_with(sign)) {
        term.sign = meaning;
        rest.remove_prefix(sign.size());
        break;
      }
    // A number without a sign keeps "at least": "level10" is a level of 10 or more.
    if (!rest.empty()) term.number = number();
    if (!rest.empty()) wrong();
    // For a word without a number of its own, the compared number also says which one, so that
    // "species=12" can be checked for existence and reported by lacks.
    if (!word->numbered) term.which = int(term.number);
    if (word->exists && !word->exists(term.which)) wrong();
    terms.push_back(term);
  }
}

// With level 9, "level10" is not held, so it is not met, while "!level10" is.
bool When::Term::met(double count) const {
  const bool held = sign == atLeast  ? count >= number
                    : sign == atMost ? count <= number
                    : sign == below  ? count < number
                                     : count == number;
  return held == wanted;
}

// A When without terms always holds. The terms are tried in order up to the first that fails, and
// "oneIn4" draws anew on every call, with one chance in four.
bool When::holds(const Monster& partner) const {
  return std::ranges::all_of(terms,
                             [&partner](const Term& term) { return term.met(term.counted(partner, term.which)); });
}

// Asks about a supposed stage instead of the present one. Terms on other things pass, since they
// may still come true, except for "never". With "quest3=2 level10", stage 2 of quest 3 is allowed
// at any level and stage 1 is not.
bool When::allows(int quest, double stage) const {
  return std::ranges::all_of(terms, [=](const Term& term) {
    return term.counted == stageOf && term.which == quest ? term.met(stage) : term.counted != never;
  });
}

Lacks When::lacks(const Monster& partner) const {
  Lacks all;
  for (const Term& term : terms) {
    const double count = term.counted(partner, term.which);
    // Luck is listed whatever this draw gave, as the next one may differ.
    const bool luck = term.word == "oneIn";
    if (!luck && term.met(count)) continue;
    // An unwanted term gets no word, because there is nothing to go and find. The last value is
    // the distance: "level10" at level 7 gives 3.
    all.push_back({term.wanted ? term.word : "", term.which, std::abs(term.number - count)});
  }
  return all;
}

// The set merges words that share a lack, such as the many with "wait", and the empty one is taken
// out as it names nothing to look for.
std::set<std::string_view> allLacks() {
  std::set<std::string_view> all;
  for (const Word& word : words) all.insert(word.lack);
  all.erase(others);
  return all;
}

namespace {
// Parsed once, at the first call. The keys are views into the table's text, which has to outlast
// the Table object of the loop. If the same words come twice, the first row stays.
const std::map<std::string_view, When>& restrictions() {
  static const auto all = [] {
    std::map<std::string_view, When> meanings;
    for (const auto& row : Table("restrictions.tsv")) meanings.emplace(row.text("words"), row.text("when"));
    return meanings;
  }();
  return all;
}
}  // namespace

// Words without a row in the table restrict nothing, so any monster meets them. They must match
// the row exactly.
bool meetsRestriction(std::string_view words, const Monster& monster) {
  const auto found = restrictions().find(words);
  return found == restrictions().end() || found->second.holds(monster);
}
