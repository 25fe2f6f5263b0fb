/*
 * Turns the text of the evolution cards into lists by species and keeps those of the game's own
 * file after the first request. A line without a leading blank names who evolves, and the indented
 * lines below it each add a card to that species. Line is a cursor that readCard, readVariant and
 * counted pass along by reference, each going on where the last one stopped. Anything unexpected
 * ends in a complaint that quotes what was still unread.
 */
#include "tables/evolutions.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <map>

#include "tables/challenges.h"
#include "tables/data.h"
#include "tables/items.h"
#include "tables/species.h"
#include "tables/table.h"

namespace {

using enum RequirementKind;

// The words of the file: what they count, and the kinds of asking for at least and for at most so much of it.
struct Word {
  std::string_view word;
  // Both are the same where the file makes no difference: f50 and f<=50 each ask for friendship of
  // at most 50.
  RequirementKind atLeast, atMost;
  int parameter = 0;
};
// For the words that ask for experience the parameter is the family's number as familyName()
// counts it, so hl is 4, Holy, and dk is 8, Dark.
constexpr Word words[] = {
    {"L", level, level},
    {"F", friendshipAtLeast, friendshipAtMost},
    {"f", friendshipAtMost, friendshipAtMost},
    {"W", winsAtLeast, winsAtMost},
    {"w", winsAtMost, winsAtMost},
    {"T", thessark, thessark},
    {"B", accelerator, accelerator},
    {"atk", trainingAtLeast, trainingAtMost, 0},
    {"def", trainingAtLeast, trainingAtMost, 1},
    {"foes", foes, foes},
    {"money", money, money},
    {"dr", experienceAtLeast, experienceAtMost, 1},
    {"bt", experienceAtLeast, experienceAtMost, 2},
    {"in", experienceAtLeast, experienceAtMost, 3},
    {"hl", experienceAtLeast, experienceAtMost, 4},
    {"br", experienceAtLeast, experienceAtMost, 5},
    {"aq", experienceAtLeast, experienceAtMost, 6},
    {"mc", experienceAtLeast, experienceAtMost, 7},
    {"dk", experienceAtLeast, experienceAtMost, 8},
    {"pl", experienceAtLeast, experienceAtMost, 9},
};
// These name a thing instead of a number.
constexpr std::pair<std::string_view, RequirementKind> things[] = {
    {"H", heldItem}, {"own", speciesOwned}, {"medal", RequirementKind::medal}};

// One line of the file while it is read from left to right.
class Line {
 public:
  explicit Line(std::string_view text) : rest(text) {}

  // The cursor moves only on a match, so callers can try one spelling after another.
  bool take(std::string_view expected) {
    if (!rest.starts_with(expected)) return false;
    rest.remove_prefix(expected.size());
    return true;
  }
  // With nothing but blanks left the search gives npos, and the minimum turns that into the whole
  // rest.
  void skipBlanks() { rest.remove_prefix(std::min(rest.find_first_not_of(' '), rest.size())); }
  // Stops at the first character that is no letter, so L20 is read as L and leaves 20. The result
  // may be empty.
  std::string_view letters() {
    const auto end = std::ranges::find_if_not(rest, [](unsigned char c) { return std::isalpha(c); });
    return cut(std::size_t(end - rest.begin()));
  }
  // Neither a blank nor a plus may stand before the digits. A number too large for an int is
  // refused like a missing one.
  int whole() {
    int value = 0;
    const auto [end, problem] = std::from_chars(rest.data(), rest.data() + rest.size(), value);
    if (problem != std::errc()) wrong("a number is missing before");
    cut(std::size_t(end - rest.data()));
    return value;
  }
  // The words between quotation marks, if any follow.
  std::string quoted() {
    if (!take("\"")) return {};
    const std::string text(cut(std::min(rest.find('"'), rest.size())));
    if (!take("\"")) wrong("a quotation mark is missing before");
    return text;
  }
  // Number and name are both written and must agree, so a mistyped number is noticed instead of
  // quietly meaning another species.
  const Species& who() {
    const int id = whole();
    const Species& one = species(id);
    if (one.id == 0) wrong("there is no species ", id, " before");
    if (!take(" " + one.name)) wrong("species ", id, " is ", one.name, ", not");
    skipBlanks();
    return one;
  }
  bool atEnd() const { return rest.empty(); }
  template <class... Words>
  [[noreturn]] void wrong(const Words&... what) const {
    complain(what..., " \"", rest, '"');
  }

 private:
  // The size must not go beyond the rest, which is why quoted() takes the minimum when no closing
  // mark is found.
  std::string_view cut(std::size_t size) {
    const std::string_view part = rest.substr(0, size);
    rest.remove_prefix(size);
    return part;
  }
  std::string_view rest;
};

// The comparisons with another value are tried first, because whole() would refuse their >= as no
// number. A bare number means at least for most words: F10 is at least 10, F<=10 at most 10, F=10
// exactly 10, and F10..20 sets a to 10 and b to 20.
Requirement counted(Line& line, const Word& word) {
  if (word.word == "dk" && line.take(">=hl")) return {experienceOver};
  if (word.word == "def" && line.take(">=spdef")) return {trainingOver};
  if (line.take("<=")) return {word.atMost, word.parameter, double(line.whole())};
  if (word.word == "F" && line.take("=")) return {friendshipExactly, 0, double(line.whole())};
  Requirement asked{word.atLeast, word.parameter, double(line.whole())};
  if (word.word == "F" && line.take("..")) asked.kind = friendshipBetween, asked.b = line.whole();
  return asked;
}

// Everything up to the end of the line or to a parenthesis.
EvolutionVariant readVariant(Line& line) {
  EvolutionVariant variant;
  // The loop condition itself consumes the closing parenthesis, and an opening one is consumed at
  // the end of the loop. The caller therefore goes on right behind it.
  while (!line.atEnd() && !line.take(")")) {
    const std::string_view word = line.letters();
    if (word == "x") {
      variant.takesItem = true;
    } else if (const auto known = std::ranges::find(words, word, &Word::word); known != std::end(words)) {
      variant.requirements.push_back(counted(line, *known));
      // The label must follow its number without a blank, for blanks are skipped only afterwards.
      variant.requirements.back().label = line.quoted();
    } else if (const auto thing = std::ranges::find(things, word, &std::pair<std::string_view, RequirementKind>::first);
               thing != std::end(things)) {
      const int id = line.whole();
      const bool known = thing->second == heldItem       ? item(id).id > 0
                         : thing->second == speciesOwned ? species(id).id > 0
                                                         : challenge(id) != nullptr;
      if (!known) line.wrong("there is no ", word, id, " before");
      variant.requirements.push_back({thing->second, id});
      // H57x asks for item 57 and takes it away; a lone x takes whatever is held.
      if (line.take("x")) variant.takesItem = true;
    } else {
      line.wrong("nobody knows what \"", word, "\" asks before");
    }
    line.skipBlanks();
    if (line.take("(")) break;
  }
  return variant;
}

Evolution readCard(Line& line) {
  Evolution card;
  card.into = line.who().id;
  // The usual variant is written first but stored last, because the first one that holds counts.
  // Behind it may follow a special one, as in (owned: L20) or (holding 57: L20).
  const EvolutionVariant usual = readVariant(line);
  if (!line.atEnd()) {
    const bool owned = line.take("owned: ");
    const int held = owned || !line.take("holding ") ? 0 : line.whole();
    // A held item of 0 is refused too, since 0 in ifHeld stands for no such condition.
    if (!owned && (held == 0 || !line.take(": "))) line.wrong("it is not said when this is asked:");
    EvolutionVariant special = readVariant(line);
    special.ifOwned = owned, special.ifHeld = held;
    card.variants.push_back(std::move(special));
  }
  card.variants.push_back(usual);
  return card;
}

}  // namespace

std::vector<std::pair<int, std::vector<Evolution>>> readEvolutions(std::string_view file, std::string_view text) {
  std::vector<std::pair<int, std::vector<Evolution>>> all;
  readLines(file, text, [&all](std::string_view content) {
    Line line(content);
    if (line.take("#")) return;
    if (line.take(" ")) {
      line.skipBlanks();
      if (all.empty()) line.wrong("it is not said who evolves by");
      all.back().second.push_back(readCard(line));
    } else {
      all.push_back({line.who().id, {}});
      // The new entry is already in the list, so one match is itself and a second is a repetition.
      if (std::ranges::count(all, all.back().first, &decltype(all)::value_type::first) > 1)
        complain("the cards of ", content, " stand above already");
    }
  });
  return all;
}

const std::vector<Evolution>& evolutions(double id) {
  static const std::vector<Evolution> none;
  static const auto all = [] {
    std::map<double, std::vector<Evolution>> cards;
    // The keys come from whole numbers, so an id with a fraction finds no cards.
    for (auto& [who, row] : readEvolutions("evolutions.txt", dataFile("evolutions.txt"))) cards[who] = std::move(row);
    return cards;
  }();
  const auto found = all.find(id);
  return found == all.end() ? none : found->second;
}
