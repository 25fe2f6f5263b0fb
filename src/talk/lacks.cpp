#include "talk/lacks.h"

#include "battle/controller.h"
#include "challenges/challenges.h"
#include "evolution/evolution.h"
#include "items/shop.h"
#include "items/sources.h"
#include "record/growth.h"
#include "record/items.h"
#include "record/skills.h"
#include "tables/challenges.h"
#include "tables/evolutions.h"
#include "tables/items.h"
#include "tables/quests.h"
#include "tables/species.h"
#include "tables/table.h"
#include "talk/people.h"
#include "talk/roads.h"

namespace {

// Minutes of play, more or less.
constexpr double aMoment = 5, patience = 30, hour = 60, anEvening = 2.5 * hour, aLife = 78 * hour;
constexpr double aLevel = 8, aMedal = 20;

double growingInto(double stage) {
  constexpr double usualLevel[] = {1, 1, 3, 6, 17, 48, 78, 85, 85, 1};  // nobody waits for what follows the last stage
  return aLevel * std::max(1., usualLevel[int(stage)] - active().level);
}

// Somebody from the storage may take the partner's place. Of those who have left it, some traits remain.
bool stored(const Monster& one) { return one.zuvo >= 1 && &one != &active(); }
template <class Fits>
double takingAnother(const Fits& fits, double otherwise) {
  const auto may = [&fits](const Monster& one) { return stored(one) && fits(one); };
  return std::ranges::any_of(global.slot, may) ? aMoment : otherwise;
}

bool isSmall() { return active().EvoStage < Stage::champion; }
bool isStronger(const Monster& one) { return cost(one, active()) < winnable; }

// Of all in the storage who have grown further than the partner, whom it would beat least; or itself, if there is none.
// They must surely beat it, or soon will, as whoever has evolved further outgrows a little one. Elements turn many a
// fight round: three may beat each other in a ring, and nobody is sent round in it.
const Monster& strongest() {
  const Monster& partner = active();
  const auto hardness = [&partner](const Monster& one) {
    if (!stored(one) || strength(one.EvoStage, one.level) <= strength(partner.EvoStage, partner.level)) return 0.;
    return isStronger(one) || (isSmall() && one.EvoStage > partner.EvoStage) ? cost(partner, one) : 0;
  };
  const Monster& hardest = *std::ranges::max_element(global.slot, {}, hardness);
  return hardness(hardest) > 0 ? hardest : partner;
}
bool hasBetter() { return &strongest() != &active(); }

// Can the partner win it at the highest level, without evolving?
bool couldWin(const Challenge& one) {
  Monster trained = active();
  trained.level = highestLevel;
  trained.computeStats();
  return mayWin(one, trained);
}

// The partner never can, for there is nothing left that it could become.
bool isTooMuch(const Challenge& one) { return evolutions(active().zuvo).empty() && !couldWin(one); }

bool admitsTheNextStage(const Challenge& one, Monster monster) {
  monster.EvoStage++;
  return !evolutions(monster.zuvo).empty() && meetsRestriction(one.restriction, monster);
}

// Only such a partner may win it, as it is or once it has evolved; and a better one waits in the storage.
bool isTakenFor(const Challenge& one) {
  return hasBetter() && meetsRestriction(one.restriction) && !meetsRestriction(one.restriction, strongest()) &&
         (couldWin(one) || admitsTheNextStage(one, active()));
}

// Until the partner can win it, or one who takes its place.
double preparingFor(const Challenge& one) {
  const int level = one.opponents.back().level;
  if (mayWin(one)) return 0;
  if (isTakenFor(one)) return aMoment;
  if (!meetsRestriction(one.restriction) || isTooMuch(one))
    return takingAnother([&one](const Monster& other) { return mayWin(one, other); }, aLevel * level);
  return std::max({hour, growingInto(active().EvoStage + 1), aLevel * (level - active().level)});
}

// It never wins as it is, or evolves before it is strong enough. Whoever could evolve already thinks it over. Levels
// bring nothing else that an evolution asks, but whoever can read what that is finds it in so many fights.
bool evolvesFirst(const Aim&, const Lack& fight) {
  Monster grown = active();
  grown.level = fight.number - 1;
  if (has(Skill::strategist) && takesLong(fight)) {
    constexpr double friends = 100, enough = 1e6;
    for (int family = Family::dragon; family <= Family::plant; family++) grown.familyExperience(family) = enough;
    grown.Friendship = friends;
  }
  return fight.number > highestLevel || (missingToEvolve(grown).others == 0 && !canEvolve(active()));
}

// Who waits in a closed place can only be met once its guardian is beaten.
void tellOfTheGuardian(const Aim& aim, const Lack&, Telling& telling) {
  const Line line = isOpen(*aim.map) ? Line() : lineTowards(*aim.map);
  if (line.to) telling.place = inASentence(*line.from), telling.thing = line.to->name;
}

Material firstFor(const Lack& thing) { return firstNeeded({thing.which, int(std::ceil(thing.number))}); }
const Map* whereItLies(const Aim&, const Lack& thing) { return sourceOf(firstFor(thing).item).map; }
const Map* wherePeopleWait(const Aim& aim, const Lack&) { return aim.map; }
void tellWhatComesFirst(const Lack& lack, Telling& telling) {
  const Material first = firstFor(lack);
  telling.n = first.count, telling.thing = item(first.item).name, telling.source = whereToGet(first.item);
}

constexpr int goldenAcorn = 81;

// Those who know the way: the line at the top, the elder, the guide, and the friend, who speaks only of his own fights.
constexpr std::string_view everybody = "hint R3 R25", elders = "R3 R25", friendToo = "hint R3 R25 R23";

// Words that fit better follow the name of the passage: [R3 stage at most].
struct Otherwise {
  std::string_view words;
  bool (*fits)(const Aim& aim, const Lack& lack);
  std::string_view told = {};                                  // by these voices only
  void (*tell)(const Lack& lack, Telling& telling) = nullptr;  // and these tell something else, too
};

struct Kind {
  std::string_view word;
  std::string_view told;                // by these voices, each of which has a passage for it
  double (*minutes)(const Lack& lack);  // that it takes
  const Map* (*where)(const Aim& aim, const Lack& lack) = nullptr;             // one does it in that place
  void (*tell)(const Aim& aim, const Lack& lack, Telling& telling) = nullptr;  // more than {n} and {place}
  std::vector<Otherwise> otherwise = {};                                       // the first that fits
  bool (*possible)(const Lack& lack) = nullptr;                                // else nobody is sent for it yet
  enum { once, inAll, each } named = once;  // of several: one; their sum and the quickest; every single thing
};
const Kind kinds[] = {
    {.word = "foes",
     .told = friendToo,
     .minutes = [](const Lack& lack) { return lack.number; },
     .tell = [](const Aim&, const Lack&, Telling& telling) { telling.place = inASentence(huntingGround()); },
     .otherwise = {{" and more", [](const Aim& aim, const Lack&) { return aim.lacks.size() > 1; }}}},
    {.word = "strength",
     .told = friendToo,
     .minutes =
         [](const Lack& lack) {
           const double next = std::max<double>(Stage::ultimate, active().EvoStage + 1);
           return lack.number > highestLevel ? std::max(hour, growingInto(next))
                                             : aLevel * (lack.number - active().level);
         },
     .tell = tellOfTheGuardian,
     .otherwise = {{" of another stage to get further",
                    [](const Aim& aim, const Lack& lack) { return evolvesFirst(aim, lack) && !isOpen(*aim.map); },
                    "hint"},
                   {" of another stage", evolvesFirst},
                   {" to get further", [](const Aim& aim, const Lack&) { return !isOpen(*aim.map); }, "hint"}}},
    {.word = "map",
     .told = friendToo,
     .minutes = [](const Lack& lack) { return lack.number > active().level ? hour : 0; },  // all there are too strong
     .where = [](const Aim& aim, const Lack&) { return lineTowards(*aim.map).from; },
     .tell = tellOfTheGuardian},
    {.word = "medal",
     .told = everybody,
     .minutes = [](const Lack& lack) { return aMedal * lack.number + preparingFor(*challenge(lack.which)); },
     .tell =
         [](const Aim&, const Lack& lack, Telling& telling) {
           telling.thing = challenge(lack.which)->name;
           telling.source = challenge(lack.which)->restriction;
         },
     .otherwise =
         {{" for another partner",
           [](const Aim&, const Lack& lack) { return !meetsRestriction(challenge(lack.which)->restriction); }},
          {" for a stronger partner", [](const Aim&, const Lack& lack) { return isTooMuch(*challenge(lack.which)); }},
          {" of another stage", [](const Aim&, const Lack& lack) { return !couldWin(*challenge(lack.which)); }},
          {" of another level", [](const Aim&, const Lack& lack) { return !mayWin(*challenge(lack.which)); }, "hint"}},
     .possible = [](const Lack&) { return global.quest_finished[Quest::challenges] > 0; },
     .named = Kind::inAll},
    {.word = "item",
     .told = everybody,
     .minutes = [](const Lack& lack) { return lack.number * sourceOf(lack.which).minutes; },
     .where = whereItLies,
     .tell =
         [](const Aim&, const Lack& lack, Telling& telling) {
           telling.thing = item(lack.which).name;
           telling.source = whereToGet(lack.which);
         },
     .otherwise = {{" that ripens", [](const Aim&, const Lack& lack) { return lack.which == goldenAcorn; }, "hint",
                    [](const Lack&, Telling& telling) { telling.place = inASentence(maps()[dinaPlains]); }},
                   {" too dear", [](const Aim&, const Lack& lack) { return sourceOf(lack.which).price > global.Money; },
                    "hint"},
                   {" after another", [](const Aim&, const Lack& lack) { return firstFor(lack).item != lack.which; },
                    "hint", tellWhatComesFirst}},
     .possible = [](const Lack& lack) { return !sourceOf(lack.which).kind.empty(); },
     .named = Kind::each},
    {.word = "holds",
     .told = everybody,
     .minutes = [](const Lack& lack) { return owned(lack.which) > 0 ? 0 : sourceOf(lack.which).minutes; },
     .where = [](const Aim& aim, const Lack& lack) { return owned(lack.which) > 0 ? nullptr : whereItLies(aim, lack); },
     .otherwise = {{" but has it not", [](const Aim&, const Lack& lack) { return owned(lack.which) == 0; }, "hint",
                    tellWhatComesFirst}},
     .possible = [](const Lack& lack) { return owned(lack.which) > 0 || !sourceOf(lack.which).kind.empty(); }},
    {.word = "money", .told = everybody, .minutes = [](const Lack& lack) { return minutesToEarn(lack.number); }},
    {.word = "rubble",
     .told = everybody,
     .minutes =
         [](const Lack& lack) {
           constexpr double fee = 15000;
           return minutesToEarn(std::max(0., fee * lack.number - global.Money));
         },
     .where = [](const Aim&, const Lack&) { return &maps()[bralkenCity]; },
     .possible = [](const Lack&) { return global.quest_finished[Quest::roads] > 0; }},  // who clears it lives elsewhere
    {.word = "fish",
     .told = everybody,
     .minutes = [](const Lack& lack) { return 0.3 * lack.number; },
     .where = [](const Aim&, const Lack&) { return &maps()[villageOfOstrevel]; }},
    {.word = "seabass", .told = everybody, .minutes = [](const Lack&) { return hour; }, .where = wherePeopleWait},
    {.word = "find", .told = everybody, .minutes = [](const Lack&) { return aMoment; }, .where = wherePeopleWait},
    {.word = "catch", .told = "hint R3", .minutes = [](const Lack&) { return aMoment; }, .where = wherePeopleWait},
    {.word = "level", .told = everybody, .minutes = [](const Lack& lack) { return aLevel * lack.number; }},
    {.word = "trained", .told = everybody, .minutes = [](const Lack& lack) { return 0.5 * lack.number; }},
    {.word = "stage",
     .told = everybody,
     .minutes =
         [](const Lack& lack) {
           if (active().EvoStage < lack.which) return growingInto(lack.which);
           return takingAnother([&lack](const Monster& one) { return one.EvoStage <= lack.which; }, hour);
         },
     .tell = [](const Aim&, const Lack& lack, Telling& telling) { telling.thing = stageName(lack.which); },
     .otherwise = {{" at most", [](const Aim&, const Lack& lack) { return active().EvoStage >= lack.which; }}}},
    {.word = "growth",
     .told = everybody,
     .minutes = [](const Lack&) { return hasBetter() ? aMoment : growingInto(active().EvoStage + 1); },
     .tell = [](const Aim&, const Lack&, Telling& telling) { telling.thing = strongest().shownName(); },
     .otherwise = {{" or a stronger one", [](const Aim&, const Lack&) { return isStronger(strongest()); }, "hint"},
                   {" or another", [](const Aim&, const Lack&) { return hasBetter(); }}},
     .possible =
         [](const Lack&) {
           constexpr double twiceItsWins = 20;  // a level: they were those of a larger partner
           constexpr double late = 20;          // most are Champions by then; it asks for what levels do not bring
           return (isSmall() && global.EnemiesDefeated > twiceItsWins * active().level) ||
                  ((!isSmall() || active().level >= late) && hasBetter());
         }},
    {.word = "family",
     .told = everybody,
     .minutes =
         [](const Lack& lack) {
           return takingAnother([&lack](const Monster& one) { return one.family == lack.which; }, hour);
         }},
    {.word = "lives",
     .told = everybody,
     .minutes =
         [](const Lack& lack) {
           return takingAnother([&lack](const Monster& one) { return one.Revert >= lack.which; }, aLife);
         }},
    {.word = "dragon",
     .told = everybody,
     .minutes = [](const Lack&) { return hour; },
     .where = [](const Aim&, const Lack&) { return &maps()[magmaMountain]; }},
    {.word = "skill", .told = everybody, .minutes = [](const Lack&) { return hour; }},
    {.word = "oneIn", .told = everybody, .minutes = [](const Lack&) { return aMoment; }},
    // Nobody can hurry these, or ever change the last of them.
    {.word = "minutes", .told = "hint", .minutes = [](const Lack& lack) { return patience + lack.number; }},
    {.word = "wait", .told = elders, .minutes = [](const Lack&) { return patience + aMoment; }},
    {.word = "ageing", .told = elders, .minutes = [](const Lack&) { return aLife; }},
};

// None for what nobody can work towards.
const Kind* kindOf(const Lack& lack) {
  const auto found = std::ranges::find(kinds, lack.word, &Kind::word);
  return found == std::end(kinds) ? nullptr : &*found;
}

double minutes(const Lack& lack) {
  const Kind* kind = kindOf(lack);
  return kind ? kind->minutes(lack) : 0;
}

}  // namespace

void expectLacks() {
  std::set<std::string_view> words = allLacks();
  for (const People* people : {&givers(), &residents()})
    for (const auto& [id, person] : *people)
      for (const Says& one : person.says)
        if (!one.needs.empty()) words.insert(one.needs);
  for (const std::string_view word : words)
    if (!kindOf({word})) complain("talk/lacks.cpp does not tell how long it takes when \"", word, "\" is missing");
  for (const Kind& kind : kinds) {
    const auto expect = [&kind](std::string_view voices, std::string_view end) {
      for (const std::string_view voice : wordsOf(voices))
        expectPassage(std::string(voice) + ' ' + std::string(kind.word) + std::string(end));
    };
    expect(kind.told, "");
    for (const Otherwise& one : kind.otherwise) expect(one.told.empty() ? kind.told : one.told, one.words);
  }
  for (const std::string_view voice : wordsOf(elders)) expectPassages(voice, "somebody,neighbour,merchant,nobody");
  expectPassages("hint", "somebody,merchant"), expectPassage("R23 somebody");
}

bool knowsTheWay(std::string_view voice) { return std::ranges::count(wordsOf(friendToo), voice) > 0; }

bool speaksOf(std::string_view voice, const Lack& lack) {
  const Kind* kind = kindOf(lack);
  return kind && std::ranges::count(wordsOf(kind->told), voice);
}

bool isPossible(const Lack& lack) {
  const auto possible = kindOf(lack)->possible;
  return !possible || possible(lack);
}

bool isTakenFor(const Lack& lack) { return lack.word == "medal" && isTakenFor(*challenge(lack.which)); }
bool isSmallFor(const Lack& lack, const Monster& monster) {
  if (lack.word != "medal") return false;
  const Challenge& one = *challenge(lack.which);
  return meetsRestriction(one.restriction, monster) && !admitsTheNextStage(one, monster);
}
bool takesLong(const Lack& lack) { return minutes(lack) > patience; }
bool takesDays(const Lack& lack) { return minutes(lack) > anEvening; }
bool isFar(const Lack& lack) {
  const Kind* kind = kindOf(lack);
  return takesDays(lack) || (kind && kind->named == Kind::inAll && takesLong({lack.word, lack.which, 1}));
}

bool alike(const Lack& one, const Lack& other) {
  const Kind* kind = kindOf(one);
  return one.word == other.word && (!kind || kind->named != Kind::each || one.which == other.which);
}

Lacks summedUp(const Lacks& lacks) {
  Lacks sum;
  for (const Lack& one : lacks) {
    const auto same = std::ranges::find(sum, one.word, &Lack::word);
    if (same == sum.end()) {
      sum.push_back(one);
    } else if (kindOf(one)->named == Kind::inAll) {
      if (minutes(one) < minutes({one.word, same->which, one.number})) same->which = one.which;
      same->number += one.number;
    }
  }
  return sum;
}

void tellFirst(std::string_view voice, Way& way) {
  const Lack& lack = way.aim.lacks[0];
  const Kind& kind = *kindOf(lack);
  way.words += kind.word;
  way.telling.n = std::ceil(lack.number);
  if (kind.where) way.where = kind.where(way.aim, lack);
  if (kind.tell) kind.tell(way.aim, lack, way.telling);
  const auto better = std::ranges::find_if(kind.otherwise, [&](const Otherwise& one) {
    return (one.told.empty() || one.told == voice) && one.fits(way.aim, lack);
  });
  if (better == kind.otherwise.end()) return;
  way.words += better->words;
  if (better->tell) better->tell(lack, way.telling);
}
