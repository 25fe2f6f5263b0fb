#include "talk/passages.h"

#include <algorithm>
#include <utility>

#include "tables/data.h"
#include "tables/portraits.h"
#include "tables/table.h"

namespace {

// The word behind a sign at the head of a line, taken off the line: "~wave Hello" is "wave" and leaves "Hello".
std::string_view markAt(std::string_view& row, char sign) {
  if (row.empty() || row[0] != sign) return {};
  const std::size_t end = row.find(' ');
  if (end == row.npos) complain("there are no words behind ", row);
  const std::string_view mark = row.substr(1, end - 1);
  row.remove_prefix(end + 1);
  return mark;
}

// "win" is the speaker's own pose, "47:lose" that of character 47.
Stance stance(std::string_view mark, int speaker) {
  const std::size_t colon = mark.find(':');
  if (colon == mark.npos) return {.portrait = speaker, .pose = mark};
  return {.character = numberOf<double>(mark.substr(0, colon)), .pose = mark.substr(colon + 1)};
}

// "[19.1 won]": what has a number has no letters behind it.
std::string_view nameIn(std::string_view row) {
  const std::string_view name = row.substr(1, row.size() - 2);
  constexpr std::string_view digits = "0123456789", number = "0123456789.";
  const bool sound = std::ranges::none_of(wordsOf(name), [=](std::string_view word) {
    return word.find_first_of(digits) != word.npos && word.find_first_not_of(number, 1) != word.npos;
  });
  if (row.back() != ']' || !sound) complain(row, " is no name for a passage");
  return name;
}

void readInto(Passages& all, std::string_view file, std::string_view text) {
  SpokenLine voice;
  std::vector<SpokenLine>* passage = nullptr;
  readLines(file, text, [&](std::string_view row) {
    if (row[0] == '#') return;
    if (row[0] == '@') {
      const auto words = wordsOf(row);
      if (words.size() < 3) complain("who speaks is written \"@ portrait name\"");
      const int portrait = numberOf<int>(words[1]);
      const std::string_view speaker = row.substr(std::size_t(words[2].data() - row.data()));
      if (portrait >= portraits()) complain("portraits.tsv has no portrait ", words[1]);
      if (portrait == voice.portrait && speaker == voice.speaker)
        complain(speaker, " speaks already, or somebody else is missing above");
      voice.portrait = portrait, voice.speaker = speaker, voice.announced = true;
    } else if (row[0] == '[') {
      const auto [place, isNew] = all.try_emplace(nameIn(row));
      if (!isNew) complain(row, " is written twice");
      passage = &place->second;
      voice.stances.clear();
    } else {
      if (!passage) complain("words need a [passage] above them");
      if (voice.speaker.empty()) complain("a line above must tell who speaks: @ portrait name");
      if (!passage->empty() && !passage->back().answers[0].empty()) complain("a question comes last");
      for (auto pose = markAt(row, '~'); !pose.empty(); pose = markAt(row, '~'))
        voice.stances.push_back(stance(pose, voice.portrait));
      SpokenLine line = voice;
      line.written = row;
      for (auto deed = markAt(row, '!'); !deed.empty(); deed = markAt(row, '!')) line.deeds.push_back(deed);
      if (row.starts_with("? ")) {
        const std::size_t middle = row.find(" | ");
        if (middle == row.npos || middle != row.rfind(" | ")) complain("a question has two answers, with | in between");
        line.answers = {std::string(row.substr(2, middle - 2)), std::string(row.substr(middle + 3))};
        for (const std::string_view answer : line.answers) numberOf<int>(answer.substr(0, answer.find(':')));
      } else {
        line.text = row;
      }
      passage->push_back(std::move(line));
      voice.announced = false;
    }
  });
}

}  // namespace

Passages readPassages(std::string_view text) {
  Passages all;
  readInto(all, "dialogue", text);
  return all;
}

const Passages& passages() {
  static const Passages all = [] {
    Passages read;
    for (const auto& [name, text] : dataFiles())
      if (name.starts_with("dialogue/")) readInto(read, name, text);
    for (const auto& [name, lines] : read)
      if (lines.empty()) complain(placeOf(name), "nothing is said in [", name, ']');
    return read;
  }();
  return all;
}

bool isSaid(std::string_view passage) {
  return passages().contains(passage) || passages().contains(std::string(passage) + " 1");
}

std::string passageAt(std::string_view character, double stage) {
  for (int at = int(stage); at >= 0; at--)
    if (std::string name = std::string(character) + '.' + std::to_string(at); passages().contains(name)) return name;
  return "";
}

namespace {
using Expected = std::map<std::string, std::string_view, std::less<>>;  // and what calls for it
Expected& expected() {
  static Expected all;
  return all;
}

// Whoever says "chatter" may find it written as "chatter 1", "chatter 2" and so on, without a gap.
bool isExpected(const Expected& all, std::string_view name) {
  if (all.contains(name)) return true;
  const std::size_t end = name.rfind(' ');
  const int number = end == name.npos ? 0 : numberIn<int>(name.substr(end + 1)).value_or(0);
  const std::string several(name.substr(0, end));
  return number > 0 && all.contains(several) && !passages().contains(several) &&
         (number == 1 || passages().contains(several + ' ' + std::to_string(number - 1)));
}
}  // namespace

void expectPassage(std::string_view name, std::string_view because) { expected().emplace(name, because); }

void expectPassages(std::string_view voice, std::string_view words, std::string_view because) {
  for (const std::string_view one : split(words, ','))
    expectPassage(std::string(voice) + ' ' + std::string(one), because);
}

void expectNoOtherPassage() {
  for (const std::string& name : namedPassages()) expectPassage(name);
  const Expected all = std::exchange(expected(), {});
  std::string_view unsaid;  // the first one in its file
  for (const auto& [name, lines] : passages())
    if (!isExpected(all, name) && (unsaid.empty() || name.data() < unsaid.data())) unsaid = name;
  const auto missing = std::ranges::find_if(all, [&all](const auto& one) {
    const bool isAnothers = all.contains(one.first + " 1");  // which then does not stand for this one
    return isAnothers ? !passages().contains(one.first) : !isSaid(one.first);
  });
  const std::string wish = missing == all.end() ? "" : "somebody must write [" + missing->first + ']';
  if (!unsaid.empty()) complain(placeOf(unsaid), "nobody says [", unsaid, wish.empty() ? "]" : "], but ", wish);
  if (!wish.empty()) complain(missing->second.empty() ? "dialogue: " : placeOf(missing->second), wish);
}

void expectFace(std::string_view voice, double look) {
  const auto theirs = [look](const SpokenLine& line) { return int(faceOf(line.portrait)) == int(look); };
  const auto end = passages().lower_bound(std::string(voice) + '/');  // behind blanks and dots
  bool speaks = false;
  auto first = end;  // in its file
  for (auto one = passages().lower_bound(std::string(voice) + ' '); one != end; one++) {
    speaks |= std::ranges::any_of(one->second, theirs);
    if (first == end || one->first.data() < first->first.data()) first = one;
  }
  if (first == end) return;
  const SpokenLine& opening = first->second[0];
  if (speaks && (opening.announced || theirs(opening))) return;
  for (int portrait = 0; portrait < portraits(); portrait++)
    if (int(faceOf(portrait)) == int(look))
      complain(placeOf(first->first), '[', first->first, "] needs a line above it that tells who speaks: @ ", portrait,
               " name");
  complain("portraits.tsv: somebody must have the face ", look, ", which belongs to [", first->first, ']');
}
