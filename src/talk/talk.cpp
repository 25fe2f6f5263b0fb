#include "talk/talk.h"

#include <cassert>
#include <ranges>

#include "art/creatures/creatures.h"
#include "record/state.h"
#include "screen/controls.h"
#include "screen/dialogue.h"
#include "tables/data.h"
#include "tables/items.h"
#include "tables/table.h"
#include "talk/lacks.h"
#include "talk/people.h"
#include "talk/way.h"
#include "world/maps.h"

namespace {

std::map<std::string, Act, std::less<>>& deeds() {
  static std::map<std::string, Act, std::less<>> all;
  return all;
}

std::map<std::string, double (*)(), std::less<>>& marks() {
  static std::map<std::string, double (*)(), std::less<>> all;
  return all;
}

// Where there is no "chatter", but "chatter 1", "chatter 2" and so on, it is any of them.
auto choose(std::string_view passage) {
  if (const auto exactly = passages().find(passage); exactly != passages().end()) return exactly;
  const auto numbered = [passage](int i) { return std::string(passage) + ' ' + std::to_string(i); };
  int several = 0;
  while (passages().contains(numbered(several + 1))) several++;
  return passages().find(numbered(randomWhole(1, several)));
}

// Nobody calls a town by its name while he stands in it.
std::string saidHere(std::string text) {
  const Map* town = here();
  if (!town || (town->id != logInVillage && town->id != bralkenCity)) return text;
  const std::string_view kind = town->id == bralkenCity ? "the city" : "the village";
  for (const auto& [in, hereIn] : {std::pair{"in ", "here in "}, std::pair{"In ", "Here in "}}) {
    const std::string name = in + std::string(town->name), shorter = hereIn + std::string(kind);
    for (std::size_t at = text.find(name); at != text.npos; at = text.find(name))
      text.replace(at, name.size(), shorter);
  }
  return text;
}

// "R3", or "R23 17.1" for one who speaks of somebody.
std::string sentenceOfWay(std::string_view asked) {
  const auto words = wordsOf(asked);
  const Way way = wayOn(words[0], words.size() > 1 ? numberIn<double>(words[1]).value_or(0) : 0);
  return isSaid(way.words) ? saidHere(spoken(choose(way.words)->second[0].text, way.telling)) : "";
}

std::string shown(double number) { return std::to_string(std::llround(number)); }

constexpr std::pair<std::string_view, std::string (*)(const Telling&)> meanings[] = {
    {"name", [](const Telling&) { return global.KelvarName; }},
    {"partner", [](const Telling&) { return active().OGName; }},
    {"nick", [](const Telling&) { return active().shownName(); }},
    {"tap", [](const Telling&) -> std::string { return device().touch ? "tap" : "click"; }},
    {"Tap", [](const Telling&) -> std::string { return device().touch ? "Tap" : "Click"; }},
    {"n", [](const Telling& telling) { return shown(telling.n); }},
    {"place", [](const Telling& telling) { return std::string(telling.place); }},
    {"thing", [](const Telling& telling) { return std::string(telling.thing); }},
    {"source", [](const Telling& telling) { return telling.source; }}};
constexpr std::string_view way = "way ", own = "own ";

std::string meaning(std::string_view mark, const Telling& telling) {
  if (mark.starts_with(way)) return sentenceOfWay(mark.substr(way.size()));
  if (mark.starts_with(own)) return shown(global.Mitem[numberOf<int>(mark.substr(own.size()))]);
  if (const auto number = marks().find(mark); number != marks().end()) return shown(number->second());
  for (const auto& [name, text] : meanings)
    if (name == mark) return text(telling);
  return '{' + std::string(mark) + '}';
}

bool isMark(std::string_view mark) {
  if (mark.starts_with(own)) return item(numberIn<int>(mark.substr(own.size())).value_or(0)).id > 0;
  if (mark.starts_with(way)) {
    const auto words = split(mark, ' ');
    return knowsTheWay(words[1]) && (words.size() == 2 || givers().contains(numberIn<double>(words[2]).value_or(0)));
  }
  return marks().contains(mark) || std::ranges::any_of(meanings, [mark](const auto& one) { return one.first == mark; });
}

}  // namespace

// Reads the text once, from left to right: a player called {partner} keeps that name.
std::string spoken(std::string_view text, const Telling& telling) {
  std::string said;
  while (!text.empty()) {
    const std::size_t mark = text.find('{'), end = text.find('}', mark);
    said += text.substr(0, end == text.npos ? text.npos : mark);
    if (end == text.npos) break;
    said += meaning(text.substr(mark + 1, end - mark - 1), telling);
    text.remove_prefix(end + 1);
  }
  return said;
}

void expectMarks(std::string_view text) {
  for (std::size_t at = text.find('{'); at != text.npos; at = text.find('{', at + 1)) {
    const std::string_view mark = text.substr(at + 1, text.find('}', at) - at - 1);
    if (!isMark(mark)) complain(placeOf(text), "nobody knows {", mark, '}');
  }
}

void say(Instance& speaker, std::string_view passage, const Telling& telling) {
  const auto found = choose(passage);
  assert(found != passages().end());
  if (found == passages().end()) return;
  Telling told = telling;
  told.source = saidHere(telling.source);
  const auto words = [&told](const std::string& text) { return spoken(text, told); };
  for (const SpokenLine& line : found->second | std::views::drop(telling.from) | std::views::take(telling.lines)) {
    const bool asks = !line.answers[0].empty();
    TalkBox& box =
        asks ? NewTextBox(&speaker, line.portrait, line.speaker, "", words(line.answers[0]), words(line.answers[1]))
             : NewTextBox(&speaker, line.portrait, line.speaker, words(line.text));
    box.line = &line;
    for (const Stance& one : line.stances)
      if (one.portrait == line.portrait) box.feeling = art::feelingOf(one.pose);
    if (line.deeds.empty()) continue;
    box.begins = [&line, who = Ref<Instance>(speaker)] {
      for (const std::string_view deed : line.deeds)
        if (const auto does = deeds().find(deed); who && does != deeds().end()) does->second(*who);
    };
  }
}

std::string_view poseOf(const std::function<bool(const Stance&)>& theirs) {
  const TalkBox* box = shownLine();
  if (!box || !box->line) return {};
  const auto latest = box->line->stances | std::views::reverse;
  const auto found = std::ranges::find_if(latest, theirs);
  return found == latest.end() ? std::string_view() : found->pose;
}

void onLine(std::string_view deed, Act does) { deeds()[std::string(deed)] = std::move(does); }
void onMark(std::string_view mark, double (*number)()) { marks()[std::string(mark)] = number; }
bool happensOnLine(std::string_view deed) { return deeds().contains(deed); }

bool mayTalk() { return global.CanMoveCam == 1 && global.Chat == 0 && !blocked(changingRoom | talking); }
