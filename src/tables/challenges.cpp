#include "tables/challenges.h"

#include <algorithm>
#include <map>

#include "tables/species.h"
#include "tables/table.h"

namespace {

int whole(const Table::Row& row, std::string_view column, std::string_view text) {
  const auto value = numberIn<int>(text);
  if (!value) row.wrong(column, "\"" + std::string(text) + "\" is no number");
  return *value;
}

// An opponent is written 78@26, species and level; what it has of its own follows: 78@26:name=Brevriur:stage=3
ChallengeOpponent readOpponent(const Table::Row& row, std::string_view text, int rank) {
  constexpr std::string_view column = "opponents";
  const auto parts = split(text, ':');
  const auto who = split(parts[0], '@');
  if (who.size() != 2) row.wrong(column, "an opponent is written species@level");
  ChallengeOpponent foe;
  foe.species = whole(row, column, who[0]);
  foe.level = whole(row, column, who[1]);
  const Species& kind = species(foe.species, Place::challenge);
  if (kind.id == 0) row.wrong(column, "there is no species " + std::string(who[0]));
  foe.name = kind.name;
  foe.stage = rank + 2;
  foe.family = kind.family, foe.attribute = kind.attribute, foe.element = kind.element;
  for (std::size_t i = 1; i < parts.size(); i++) {
    const auto pair = split(parts[i], '=');
    const std::string_view field = pair[0], value = pair.size() == 2 ? pair[1] : "";
    const std::map<std::string_view, int*> numbers = {
        {"stage", &foe.stage}, {"family", &foe.family}, {"attribute", &foe.attribute}, {"element", &foe.element}};
    if (field == "name")
      foe.name = value;
    else if (const auto found = numbers.find(field); found != numbers.end())
      *found->second = whole(row, column, value);
    else
      row.wrong(column, "an opponent has no " + std::string(field));
  }
  return foe;
}

// "L8" for a chain of one level, "L4-6" for one that rises.
std::string levelLabel(const std::vector<ChallengeOpponent>& opponents) {
  const auto [low, high] = std::ranges::minmax(opponents, {}, &ChallengeOpponent::level);
  const std::string first = "L" + std::to_string(low.level);
  return low.level == high.level ? first : first + "-" + std::to_string(high.level);
}

std::string filled(std::string text, std::string_view place, std::string_view word) {
  if (const auto at = text.find(place); at != std::string::npos) text.replace(at, place.size(), word);
  return text;
}

// One story may serve a whole series, whose numbers are written 1-9 33-41.
void readMedals(std::vector<Challenge>& all) {
  for (const auto& row : Table("medals.tsv"))
    for (const std::string_view numbers : split(row.text("challenges"), ' ')) {
      const auto ends = split(numbers, '-');
      const int from = whole(row, "challenges", ends.front()), to = whole(row, "challenges", ends.back());
      for (Challenge& one : all)
        if (one.id >= from && one.id <= to)
          one.medal = filled(filled(std::string(row.text("story")), "{family}", familyName(one.family)), "{stage}",
                             stageName(one.rank + 2));
    }
}

std::vector<Challenge> read() {
  std::vector<Challenge> all;
  for (const auto& row : Table("challenges.tsv")) {
    Challenge one;
    const std::string_view pool = row.text("pool");
    if (pool.size() != 2) row.wrong("pool", "a rank and a group, such as 2B");
    one.id = row.whole("id");
    one.rank = pool[0] - '0';
    one.group = pool[1];
    one.name = row.text("name");
    one.fee = row.number("fee");
    one.reward = row.number("reward");
    one.restriction = row.text("restriction").empty() ? "None" : row.text("restriction");
    one.family = row.whole("family");
    one.times = row.whole("times");
    one.pays = row.whole("pays") == 1;
    for (const std::string_view foe : split(row.text("opponents"), ' '))
      one.opponents.push_back(readOpponent(row, foe, one.rank));
    one.level = row.text("label").empty() ? levelLabel(one.opponents) : std::string(row.text("label"));
    if (row.text("icons").empty())
      for (const ChallengeOpponent& foe : one.opponents) one.icons.push_back(foe.species);
    else
      for (const std::string_view icon : split(row.text("icons"), ' ')) one.icons.push_back(whole(row, "icons", icon));
    all.push_back(std::move(one));
  }
  readMedals(all);
  return all;
}

}  // namespace

const std::vector<Challenge>& allChallenges() {
  static const std::vector<Challenge> all = read();
  return all;
}

const Challenge* challenge(int id) {
  const auto& all = allChallenges();
  const auto found = std::ranges::lower_bound(all, id, {}, &Challenge::id);
  return found != all.end() && found->id == id ? &*found : nullptr;
}
