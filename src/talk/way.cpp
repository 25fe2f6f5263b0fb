#include "talk/way.h"

#include "items/sources.h"
#include "record/growth.h"
#include "record/items.h"
#include "screen/controls.h"
#include "tables/challenges.h"
#include "tables/items.h"
#include "tables/quests.h"
#include "tables/species.h"
#include "tables/table.h"
#include "talk/answers.h"
#include "talk/people.h"
#include "world/maps.h"

namespace {

auto& tellers() {
  static std::map<std::string_view, std::function<void(std::vector<Aim>&)>> all;
  return all;
}

bool open(const Map& map) { return global.MapUnlocked[map.id] > 0; }
std::string_view inASentence(const Map& map) {
  return map.id == villageOfOstrevel ? "the Village of Ostrevel" : map.name;
}

// The open place with the strongest who are no stronger than the partner.
const Map& huntingGround() {
  const Map* best = &maps()[villageOfOstrevel];
  for (const Map& map : maps())
    if (open(map) && map.weakest > best->weakest && map.weakest <= active().level) best = &map;
  return *best;
}

// On the rails to a place: the next line that a guardian keeps, and from where it runs.
struct Line {
  const Map *from = nullptr, *to = nullptr;
};
const std::vector<Line>& rails() {
  static const std::vector<Line> all = [] {
    std::vector<Line> all;
    for (const Map& from : maps())
      for (const Spot& station : from.spotsOf("station"))
        all.push_back({&from, &maps()[std::size_t(station.number())]});
    return all;
  }();
  return all;
}
Line lineTowards(const Map& goal) {
  if (!global.quest_finished[Quest::transport]) return {};
  std::vector<const Map*> way = {&goal};
  for (std::size_t i = 0; i < way.size(); i++)
    for (const Line& line : rails()) {
      if (line.to != way[i] || std::ranges::count(way, line.from)) continue;
      if (open(*line.from)) return line;
      way.push_back(line.from);
    }
  return {};
}

// Nobody is sent for what cannot be had yet, wins medals before the challenges are open, or clears a street whose
// mender lives elsewhere.
bool possible(const Lack& lack) {
  if (lack.word == "holds" && owned(lack.which) > 0) return true;
  if (lack.word == "item" || lack.word == "holds") return !sourceOf(lack.which).kind.empty();
  if (lack.word == "medal") return global.quest_finished[Quest::challenges] > 0;
  if (lack.word == "rubble") return global.quest_finished[Quest::roads] > 0;
  return !lack.word.empty();
}

// A closed place lacks the guardian of the next line, before all that is to be done behind him.
void addGuardian(Aim& aim) {
  const Line line = lineTowards(*aim.map);
  Lacks guardian;
  for (const auto& [number, answer] : answers())
    if (line.to && answer.fight.opensMap == line.to->id) guardian = lacksAgainst(answer.fight);
  guardian.push_back({line.to ? "map" : "", aim.map->id, line.to ? double(line.to->weakest) : 0});
  aim.lacks.insert(aim.lacks.begin(), guardian.begin(), guardian.end());
}

bool present(const Person& who) {
  for (const Folk& one : all<Folk>())
    if (&one.row == &who || &one.leader == &who) return true;
  return false;
}

// One kind of effort is named once: three medals, the first of them this.
Lacks summedUp(const Lacks& lacks) {
  Lacks sum;
  for (const Lack& one : lacks) {
    const auto same = std::ranges::find(sum, one.word, &Lack::word);
    if (same == sum.end())
      sum.push_back(one);
    else if (one.word == "medal")
      same->number += one.number;
  }
  return sum;
}

// Minutes of play, more or less.
double duration(const Lack& lack) {
  constexpr double hour = 60;
  constexpr std::pair<std::string_view, double> each[] = {{"foes", 1}, {"fish", 0.3}, {"medal", 20}};
  if (lack.word == "strength" || lack.word == "ageing" || lack.word == "seabass") return hour;
  if (lack.word == "map") return lack.number > active().level ? hour : 0;  // everybody there is too strong
  if (lack.word == "item") return lack.number * sourceOf(lack.which).minutes;
  const auto found = std::ranges::find(each, lack.word, &std::pair<std::string_view, double>::first);
  return found == std::end(each) ? 0 : lack.number * found->second;
}

// So many kinds of effort are missing. What takes long counts twice, so that nobody grows for a fight, or wins and
// wins, while something else is to be done.
int effort(const Aim& aim) {
  constexpr double patience = 30;
  return int(aim.lacks.size()) +
         std::ranges::any_of(aim.lacks, [](const Lack& lack) { return duration(lack) > patience; });
}

// Of one thing, the fewest are named first.
bool comesBefore(const Lack& one, const Lack& other) {
  const bool same = one.word == other.word && (one.word != "item" || one.which == other.which);
  return same && one.number < other.number;
}

// Whoever lacks least comes first. Of what is missing, one hears now this and now that.
void keepNearest(std::vector<Aim>& aims) {
  // Wins count for everybody who waits for them, even for those who lack more than that.
  const auto winsFor = [](const Aim& aim) {
    const auto wins = std::ranges::find(aim.lacks, "foes", &Lack::word);
    return wins == aim.lacks.end() ? 1e9 : wins->number;
  };
  Aim soonest = *std::ranges::min_element(aims, {}, winsFor);
  std::ranges::stable_partition(soonest.lacks, [](const Lack& lack) { return lack.word == "foes"; });

  const int least = effort(*std::ranges::min_element(aims, {}, effort));
  std::erase_if(aims, [least](const Aim& aim) { return effort(aim) > least; });
  if (least == 0) return;
  std::erase_if(aims, [all = aims](const Aim& aim) {
    return std::ranges::any_of(all, [&aim](const Aim& other) { return comesBefore(other.lacks[0], aim.lacks[0]); });
  });
  for (Aim& aim : aims)
    if (aim.lacks[0].word == "foes") aim = soonest;
}

Way tell(std::string_view voice, const Aim& aim) {
  Way way{aim, std::string(voice) + ' ', {}};
  if (aim.map) way.telling.place = inASentence(*aim.map);
  way.telling.thing = aim.who ? aim.who->name : aim.name;
  if (aim.lacks.empty()) {
    way.words += aim.map && aim.map == here() ? "neighbour" : aim.kind;
    return way;
  }
  const auto& [word, which, number] = aim.lacks[0];
  way.words += word;
  way.telling.n = std::ceil(number);
  if (word == "strength" && number > highestLevel) way.words += " of another stage";
  if (word == "stage") way.telling.thing = stageName(which);
  if (word == "stage" && active().EvoStage > which) way.words += " at most";
  if (word == "foes") way.telling.place = inASentence(huntingGround());
  if (word == "foes" && aim.lacks.size() > 1 && isSaid(way.words + " and more")) way.words += " and more";
  if (word == "item") way.telling.thing = item(which).name, way.telling.source = whereToGet(which);
  if (word == "medal") way.telling.thing = challenge(which)->name;
  if (const Line line = aim.map && !open(*aim.map) ? lineTowards(*aim.map) : Line(); line.to) {
    if (word == "map" || word == "strength") way.telling.place = inASentence(*line.from);
    if (word == "map") way.telling.thing = line.to->name;
  }
  return way;
}

}  // namespace

void tellAims(std::string_view whose, std::function<void(std::vector<Aim>&)> tell) {
  tellers()[whose] = std::move(tell);
}

void addAims(std::vector<Aim>& aims, const Map& map, const Lacks& there, const Person& who) {
  for (Lacks& step : stepsWith(who)) {
    step.insert(step.begin(), there.begin(), there.end());
    aims.push_back({.map = &map, .lacks = std::move(step), .who = &who});
  }
}

std::vector<Way> waysOn(std::string_view voice, const Asked& asked) {
  std::vector<Aim> aims;
  for (const auto& [whose, tell] : tellers()) tell(aims);
  for (Aim& aim : aims)
    if (aim.map && !open(*aim.map)) addGuardian(aim);
  const auto spokenOf = [voice](const Lack& lack) {
    return possible(lack) && isSaid(std::string(voice) + ' ' + std::string(lack.word));
  };
  std::erase_if(aims, [&](const Aim& aim) {
    // Who is called by what has just been said comes only when the map is entered again.
    const bool comesLater = aim.map && aim.map == here() && aim.who && aim.lacks.empty() && !present(*aim.who);
    return comesLater || (asked && !asked(aim)) || !std::ranges::all_of(aim.lacks, spokenOf);
  });
  if (aims.empty()) return {};
  for (Aim& aim : aims) aim.lacks = summedUp(aim.lacks);
  keepNearest(aims);
  std::vector<Way> ways;
  for (const Aim& aim : aims) ways.push_back(tell(voice, aim));
  return ways;
}

std::string whereToGet(int item) {
  const Source source = sourceOf(item);
  const auto found = passages().find("source " + std::string(source.kind));
  if (found == passages().end()) return "";
  const std::string_view place = source.map ? inASentence(*source.map) : "";
  return spoken(found->second[0].text, {.place = place, .thing = source.keeper});
}

Way wayOn(std::string_view voice, double giver) {
  const auto who = givers().find(giver);
  std::vector<Way> ways =
      waysOn(voice, [&](const Aim& aim) { return giver == 0 || (who != givers().end() && aim.who == &who->second); });
  if (ways.empty()) return {{}, std::string(voice) + " nobody", {}};
  return std::move(ways[std::size_t(randomWhole(0, int(ways.size()) - 1))]);
}
