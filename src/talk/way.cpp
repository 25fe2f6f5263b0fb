#include "talk/way.h"

#include "items/sources.h"
#include "record/growth.h"
#include "tables/species.h"
#include "talk/answers.h"
#include "talk/lacks.h"
#include "talk/people.h"
#include "talk/roads.h"

namespace {

auto& tellers() {
  static std::map<std::string_view, std::function<void(std::vector<Aim>&)>> all;
  return all;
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

// So many kinds of effort are missing. What takes long comes later, so that nobody grows for a fight, or wins and wins,
// while something else is to be done; what cannot even be begun at once comes after that, and last what takes days.
auto effort(const Aim& aim) {
  const Lack first = aim.missing();
  return std::tuple(takesDays(first), takesLong(first), isFar(first), std::ranges::any_of(aim.lacks, takesLong),
                    aim.lacks.size());
}

// Whoever lacks least comes first. Of what is missing, one hears now this and now that, and of one thing the fewest.
void keepNearest(std::vector<Aim>& aims) {
  // Wins count for everybody who waits for them, even for those who lack more than that. Whoever stands behind a
  // guardian could not be met then.
  const auto winsFor = [](const Aim& aim) {
    const auto wins = std::ranges::find(aim.lacks, "foes", &Lack::word);
    return wins == aim.lacks.end() || (aim.map && !isOpen(*aim.map)) ? 1e9 : wins->number;
  };
  Aim soonest = *std::ranges::min_element(aims, {}, winsFor);
  std::ranges::stable_partition(soonest.lacks, [](const Lack& lack) { return lack.word == "foes"; });
  // Levels bring one fight after another, and the first opens its place, whatever is missing behind that.
  const auto levelFor = [](const Aim& aim) { return aim.missing().word == "strength" ? aim.missing().number : 1e9; };
  const Aim easiest = *std::ranges::min_element(aims, {}, levelFor);

  const auto least = effort(*std::ranges::min_element(aims, {}, effort));
  std::erase_if(aims, [&least](const Aim& aim) { return effort(aim) > least; });
  if (aims[0].lacks.empty()) return;
  std::erase_if(aims, [all = aims](const Aim& aim) {
    return std::ranges::any_of(all, [first = aim.lacks[0]](const Aim& other) {
      return alike(other.lacks[0], first) && other.lacks[0].number < first.number;
    });
  });
  for (Aim& aim : aims) {
    if (aim.lacks[0].word == "foes") aim = soonest;
    if (aim.lacks[0].word == "strength") aim = easiest;
  }
}

Way tell(std::string_view voice, const Aim& aim) {
  Way way{aim, std::string(voice) + ' ', {}};
  if (aim.map) way.telling.place = inASentence(*aim.map);
  way.telling.thing = aim.who ? aim.who->name : aim.name;
  if (aim.lacks.empty())
    way.where = aim.map, way.words += way.isHere() ? "neighbour" : aim.kind;
  else
    tellFirst(voice, way);
  return way;
}

// All that this voice may speak of.
std::vector<Aim> aimsFor(std::string_view voice) {
  std::vector<Aim> aims;
  for (const auto& [whose, tell] : tellers()) tell(aims);
  for (Aim& aim : aims)
    if (aim.map && !isOpen(*aim.map)) addGuardian(aim);
  const auto spokenOf = [voice](const Lack& lack) { return speaksOf(voice, lack); };
  std::erase_if(aims, [&](const Aim& aim) {
    // Who is called by what has just been said comes only when the map is entered again.
    const bool comesLater = aim.map && aim.map == here() && aim.who && aim.lacks.empty() && !present(*aim.who);
    return comesLater || !std::ranges::all_of(aim.lacks, spokenOf);
  });
  // Nobody is sent for what cannot be done yet. While all wait for that, it takes a larger partner.
  const bool known = !aims.empty();
  std::erase_if(aims, [](const Aim& aim) { return !std::ranges::all_of(aim.lacks, isPossible); });
  const bool isInVain = known && aims.empty() && voice != "hint";
  // While somebody waits, a new place is worth a fight, too. Little ones have enough to do.
  const bool awaited = std::ranges::any_of(aims, [](const Aim& aim) { return aim.who; });
  const bool isTaken = std::ranges::any_of(aims, [](const Aim& aim) { return isTakenFor(aim.missing()); });
  if (voice == "hint" && awaited && active().EvoStage > Stage::rookie)
    for (const Map& map : maps())
      if (!isOpen(map) && lineTowards(map).to == &map && std::ranges::find(aims, &map, &Aim::map) == aims.end())
        addGuardian(aims.emplace_back(Aim{.map = &map}));
  // While somebody waits, a little partner had better grow first, unless there is something that it can do sooner. Only
  // the line at the top also knows a better one than a large partner.
  const bool mayGrow = voice == "hint" || active().EvoStage < Stage::champion;
  if (const Lack growth = {"growth"}; isInVain || (awaited && !isTaken && mayGrow && isPossible(growth)))
    aims.push_back({.lacks = {growth}});
  for (Aim& aim : aims) aim.lacks = summedUp(aim.lacks);
  return aims;
}

std::vector<Way> nearest(std::string_view voice, std::vector<Aim> aims) {
  std::vector<Way> ways;
  if (!aims.empty()) keepNearest(aims);
  for (const Aim& aim : aims) ways.push_back(tell(voice, aim));
  return ways;
}

}  // namespace

bool Way::isHere() const { return where && where == here(); }

void tellAims(std::string_view whose, std::function<void(std::vector<Aim>&)> tell) {
  tellers()[whose] = std::move(tell);
}

void addAims(std::vector<Aim>& aims, const Map& map, const When& there, const Person& who) {
  for (const Lacks& step : stepsWith(who)) {
    // Whom the partner can beat only once it has evolved may not want to see it any more.
    const bool evolves =
        std::ranges::any_of(step, [](const Lack& one) { return one.word == "strength" && one.number > highestLevel; });
    Monster partner = active();
    partner.EvoStage += evolves;
    Aim& aim = aims.emplace_back(Aim{.map = &map, .lacks = there.lacks(partner), .who = &who});
    // Whoever stands there needs no more luck to come.
    if (present(who)) std::erase_if(aim.lacks, [](const Lack& one) { return one.word == "oneIn"; });
    aim.lacks.insert(aim.lacks.end(), step.begin(), step.end());
  }
}

std::vector<Way> waysOn(std::string_view voice, const Asked& asked) {
  std::vector<Aim> aims = aimsFor(voice);
  std::erase_if(aims, std::not_fn(asked));
  return nearest(voice, std::move(aims));
}

std::vector<Way> waysOfEachKind(std::string_view voice) {
  std::vector<Way> ways;
  for (std::vector<Aim> aims = aimsFor(voice); !aims.empty();) {
    std::ranges::move(nearest(voice, aims), std::back_inserter(ways));
    std::erase_if(aims, [&ways](const Aim& aim) {
      return std::ranges::any_of(ways, [&aim](const Way& told) { return alike(told.aim.missing(), aim.missing()); });
    });
  }
  return ways;
}

Lacks missingFirst(std::string_view voice) {
  Lacks all;
  for (const Aim& aim : aimsFor(voice)) all.push_back(aim.missing());
  return all;
}

std::string whereToGet(int item) {
  const Source source = sourceOf(item);
  const auto found = passages().find("source " + std::string(source.kind));
  if (found == passages().end()) return "";
  const std::string_view place = source.map ? inASentence(*source.map) : "";
  const std::string where = spoken(found->second[0].text, {.n = source.pieces, .place = place, .thing = source.keeper});
  const int first = neededFor(item);
  return first ? where + ", " + whereToGet(first) : where;
}

Way wayOn(std::string_view voice, double giver) {
  const auto who = givers().find(giver);
  std::vector<Way> ways =
      waysOn(voice, [&](const Aim& aim) { return giver == 0 || (who != givers().end() && aim.who == &who->second); });
  if (ways.empty()) return {{}, std::string(voice) + " nobody", {}};
  return std::move(ways[std::size_t(randomWhole(0, int(ways.size()) - 1))]);
}
