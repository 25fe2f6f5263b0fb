/*
 * Reads the challenge and medal tables into one list the first time anybody asks, and serves that
 * list unchanged from then on. An opponent starts from its species as that stands for challenges,
 * and what is written after it then overrides single fields. The medal stories come last, because
 * they are filled with the family and rank of challenges already read. Looking one up by number is
 * a binary search, so the list has to be sorted by id.
 */
#include "tables/challenges.h"

#include <algorithm>
#include <map>

#include "tables/species.h"
#include "tables/table.h"

namespace {

// An opponent is written 78@26, species and level; what it has of its own follows: 78@26:name=Brevriur:stage=3
ChallengeOpponent readOpponent(std::string_view text, int rank) {
  // The defaults are set first and the written fields overwrite them, so these steps must keep
  // their order. 78@26:stage=3 gives species 78 at level 26 with the name, family, attribute and
  // element of its table, but stage 3 whatever the rank says.
  const auto parts = split(text, ':');
  const auto who = split(parts[0], '@');
  if (who.size() != 2) complain("an opponent is written species@level");
  ChallengeOpponent foe;
  foe.species = numberOf<int>(who[0]);
  foe.level = numberOf<int>(who[1]);
  const Species& kind = species(foe.species, Place::challenge);
  if (kind.id == 0) complain("there is no species ", who[0]);
  foe.name = kind.name;
  // Stages count from Egg at 0, so rank 1 gives 3, Rookie, and rank 4 gives 6, Mega.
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
      *found->second = numberOf<int>(value);
    else
      complain("an opponent has no ", field);
  }
  return foe;
}

// "L8" for a chain of one level, "L4-6" for one that rises.
std::string levelLabel(const std::vector<ChallengeOpponent>& opponents) {
  // There must be at least one opponent, since an empty list has no lowest or highest level.
  const auto [low, high] = std::ranges::minmax(opponents, {}, &ChallengeOpponent::level);
  const std::string first = "L" + std::to_string(low.level);
  return low.level == high.level ? first : first + "-" + std::to_string(high.level);
}

// Only the first occurrence is replaced; a text without the placeholder comes back as it was.
std::string filled(std::string text, std::string_view place, std::string_view word) {
  if (const auto at = text.find(place); at != std::string::npos) text.replace(at, place.size(), word);
  return text;
}

// One story may serve a whole series, whose numbers are written 1-9 33-41.
void readMedals(std::vector<Challenge>& all) {
  for (const auto& row : Table("medals.tsv"))
    row.read("challenges", [&](std::string_view series) {
      for (const std::string_view numbers : split(series, ' ')) {
        // Both ends belong to the range. Where two rows cover the same challenge, the later story
        // replaces the earlier.
        const Range range = rangeOf(numbers);
        for (Challenge& one : all)
          if (one.id >= range.least && one.id <= range.most)
            one.medal = filled(filled(std::string(row.text("story")), "{family}", familyName(one.family)), "{stage}",
                               stageName(one.rank + 2));
      }
    });
}

std::vector<Challenge> read() {
  std::vector<Challenge> all;
  for (const auto& row : Table("challenges.tsv")) {
    Challenge one;
    const std::string_view pool = row.text("pool");
    // The size is tested first, so a shorter text is never indexed. 2B becomes rank 2 and group B.
    if (pool.size() != 2 || pool[0] < '1' || pool[0] > '4' || pool[1] < 'A' || pool[1] > 'C')
      row.wrong("pool", "must be a rank from 1 to 4 and a group from A to C, such as 2B");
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
    row.read("opponents", [&one](std::string_view foes) {
      for (const std::string_view foe : split(foes, ' ')) one.opponents.push_back(readOpponent(foe, one.rank));
    });
    one.level = row.text("label").empty() ? levelLabel(one.opponents) : std::string(row.text("label"));
    one.icons = row.read("icons", numbersOf<int>);
    if (one.icons.empty())
      for (const ChallengeOpponent& foe : one.opponents) one.icons.push_back(foe.species);
    all.push_back(std::move(one));
  }
  // The binary search in challenge() relies on this order.
  std::ranges::sort(all, {}, &Challenge::id);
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
  // This finds the first id that is not less. With 3 and 5 in the list, asking for 4 finds 5,
  // which the comparison below turns into nullptr.
  const auto found = std::ranges::lower_bound(all, id, {}, &Challenge::id);
  return found != all.end() && found->id == id ? &*found : nullptr;
}
