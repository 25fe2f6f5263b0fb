#include "story/news.h"

#include <iterator>
#include <map>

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
#include "tables/rooms.h"
#include "tables/species.h"
#include "tables/table.h"
#include "talk/lacks.h"
#include "talk/people.h"
#include "talk/roads.h"
#include "world/hunting.h"
#include "world/maps.h"

namespace {

Way hint(std::string_view words, const Telling& telling = {}, const Map* where = nullptr) {
  return {{}, "hint " + std::string(words), telling, where};
}
Way hint(std::string_view words, const Monster& who) { return hint(words, {.n = who.level, .thing = who.shownName()}); }

// ---- what is new

constexpr double once = 0;  // told only to those who have never been there
// Whoever else waits in the village makes nobody new there: its neighbours count under a number where nothing waits.
constexpr int neighbourhood = gameStart;
struct Find {
  int room;
  double sign;  // all that waits in a room adds up to another number whenever it is something else
  Way way;
};

// Levels alone will never make it evolve.
bool asksForMore(Monster partner) {
  partner.level = highestLevel;
  return partner.CanEVOLVE && !evolutions(partner.zuvo).empty() && !canEvolve(partner);
}

// The player can pay for the skill that reads what else it asks for.
bool canLearnToRead() {
  const double price = has(Skill::moodBoost) ? 10 : 13;  // it asks for that one
  return global.quest_finished[Quest::skills] && !has(Skill::strategist) && global.KS_Points >= price;
}

constexpr std::string_view ripeness = "evolves in the storage"_hint;

class Finds {
 public:
  std::vector<Find> all;
  std::map<int, double> waits;  // what does in each room, as such a number
  const Lacks awaited = missingFirst("hint");
  // The partner is to win a challenge for little ones before it evolves.
  const bool staysSmall =
      std::ranges::any_of(awaited, [](const Lack& lack) { return isTakenFor(lack) && isSmallFor(lack, active()); });

  Finds() {
    const Monster& partner = active();
    if (const int forms = staysSmall ? 0 : canEvolve(partner))
      add(evolutionRoom, 20 * partner.zuvo + forms, hint("evolves"_hint, partner));
    lookIntoStorage();
    if (partner.EvoStage < Stage::babyII) return;  // too young to leave home
    if (partner.EvoStage <= Stage::rookie) lookForGear();
    if (canLearnToRead() && asksForMore(partner)) add(skillRoom, partner.zuvo, hint("strategist"_hint));
    if (const Challenge* one = challengeToWin())
      add(challengeBoard, one->id, hint("challenge"_hint, {.thing = one->name}));
    lookAround();
  }

 private:
  void add(int room, double sign, Way way) {
    waits[room] += sign;
    all.push_back({room, sign, std::move(way)});
  }

  // Whoever was caught last is named first.
  void lookIntoStorage() {
    const Monster* last = nullptr;
    for (int slot = GameState::slots; slot > 0; slot--) {
      const Monster& one = global.slot[slot];
      if (one.zuvo < 1 || &one == &active()) continue;
      if (!last) add(storageRoom, once, hint("caught"_hint, *(last = &one)));
      const auto wants = [&one](const Lack& lack) { return isSmallFor(lack, one); };
      if (!canEvolve(one) || std::ranges::any_of(awaited, wants)) continue;
      // After the next start nobody knows who was told of, only what they add up to.
      if (global.ToldToEvolve[one.zuvo])
        waits[storageRoom] += one.zuvo;
      else
        add(storageRoom, one.zuvo, hint(ripeness, one));
    }
  }

  // A beginner can pay for it. Another form may want the other.
  void lookForGear() {
    constexpr int blade = 88, sling = 89;
    const auto power = mainPower(active());
    const double held = active().HeldItem;
    if (!power || (held != 0 && held != blade && held != sling)) return;
    const Item& gear = item(power == &Monster::atk ? blade : sling);
    if (held == gear.id) return;
    if (owned(gear.id) > 0)
      add(equipmentRoom, gear.id, hint(held == 0 ? "gear"_hint : "gear instead"_hint, {.thing = gear.name}));
    else if (global.Money >= gear.buy)
      add(bitsShop, gear.id, hint("shop"_hint, {.thing = gear.name}));
  }

  void lookAround() {
    for (Way& way : waysOn("hint", [](const Aim& aim) { return aim.map && aim.lacks.empty(); }))
      add(way.aim.map->room, way.aim.who ? way.aim.who->id : 0.5, std::move(way));
    for (const Map& map : maps()) {
      if (!global.MapUnlocked[map.id]) continue;
      add(map.room, once, hint("place"_hint, {.place = map.name}));
      if (map.id == logInVillage) add(neighbourhood, global.NPC_count, hint("neighbours"_hint, {.place = map.name}));
    }
  }
};

// What waited in a room when the player left it; 0 before he has been there.
constexpr int firstSeen = 20;
double& seen(int room) { return global.Tutorial[firstSeen + room]; }

bool isNew(const Find& one, const Finds& finds) {
  return seen(one.room) == 0 || (one.sign != once && seen(one.room) != 1 + finds.waits.at(one.room));
}

// ---- what takes longer

// Little ones grow fastest at home.
void addTraining(std::vector<Way>& ways) {
  constexpr double sick = 20, proteinHarms = 15;  // a second one would make it ill
  const Monster& partner = active();
  if (partner.egg() || partner.EvoStage > Stage::babyII) return;
  if (partner.Energy >= 100)
    ways.push_back(hint(partner.level < 2 ? "growing"_hint : "training"_hint));
  else if (owned(Item::protein) > 0 && partner.doente + proteinHarms < sick)
    ways.push_back(hint("tired"_hint));
  else if (partner.EvoStage < Stage::babyII)
    ways.push_back(hint("resting"_hint));
}

constexpr int soon = 5;  // levels
// Levels alone bring the next stage soon; or it is near, and asks for more than that. Only whoever can read what it
// asks hears of wins over a family.
void addEvolution(std::vector<Way>& ways) {
  const auto after = [](double levels) {
    Monster grown = active();
    grown.level = std::min(grown.level + levels, highestLevel);
    return grown;
  };
  if (canEvolve(active())) return;  // the player has seen it, and thinks it over
  if (canEvolve(after(soon))) return ways.push_back(hint("grows"_hint, active()));
  constexpr double near = 15;
  const Monster grown = after(near);
  if (canEvolve(grown)) return;
  if (const int thessarks = missingToEvolve(grown).thessarks) {
    const auto [thing, count] = firstNeeded({Item::thessark, thessarks});
    if (const std::string source = whereToGet(thing); !source.empty())
      ways.push_back(hint("grows by things"_hint, {.n = double(count), .thing = item(thing).name, .source = source},
                          sourceOf(thing).map));
  } else if (has(Skill::strategist)) {
    for (int family = Family::dragon; family <= Family::plant; family++) {
      constexpr double plenty = 1e6;
      Monster taught = grown;
      taught.familyExperience(family) = plenty;
      if (const Map* home = canEvolve(taught) ? homeOfFamily(family) : nullptr)
        ways.push_back(hint("grows by wins"_hint, {.place = inASentence(*home), .thing = familyName(family)}, home));
    }
  }
}

// To everybody who waits for the player, and to those who would, the nearest of each kind. Whoever opens the challenges
// comes first, and last what nobody can hurry. Once all have come home, no guide is needed.
void addWaysOn(std::vector<Way>& ways, bool staysSmall) {
  std::vector<Way> people = waysOfEachKind("hint");
  if (people.empty()) return;
  const Challenge *now = challengeToWin(), *later = now ? nullptr : challengeToWin(soon);
  const auto far = [](const Way& way) { return isFar(way.aim.missing()) && !way.isHere(); };
  // Whoever leaves a stronger one in the storage has taken this partner for something that only it can do.
  const auto waits = [&far](const Way& way) { return far(way) || way.words.starts_with("hint growth or"); };
  if (now || later || !std::ranges::all_of(people, waits)) std::erase_if(people, far);
  std::ranges::stable_partition(people,
                                [&](const Way& way) { return way.aim.who && way.aim.who->quest == Quest::challenges; });
  const auto quick = [](const Way& way) { return !takesLong(way.aim.missing()); };
  const auto slow = std::ranges::stable_partition(people, quick);
  if (now) ways.push_back(hint("challenge"_hint, {.thing = now->name}));
  ways.insert(ways.end(), people.begin(), slow.begin());
  if (later) ways.push_back(hint("challenge later"_hint, {.thing = later->name}));
  if (!staysSmall) addEvolution(ways);
  ways.insert(ways.end(), slow.begin(), slow.end());
}

// ---- whose turn it is

// By what the box says: two fights in one place have one turn. Whoever has gathered some of a thing has not left it
// alone, but a few wins more, or one more in the storage, are no news.
std::string nameOf(const Way& way) {
  Telling telling = way.telling;
  if (way.aim.missing().word != "item") telling.n = 0;
  if (way.words == hint("caught"_hint).words) telling.thing = {};
  std::string name = way.words;
  if (const auto found = passages().find(way.words); found != passages().end())
    for (const SpokenLine& line : found->second) name += ' ' + spoken(line.text, telling);
  return name;
}

// What was never left alone comes first, and then what was longest ago.
auto turn(const Way& way) {
  const auto& all = global.LeftAlone;
  const auto left = std::ranges::find(all, nameOf(way));
  return left == all.end() ? -1 : left - all.begin();
}

// Whoever goes out into the world, or fights or trains at home, leaves alone what was told there. What is no longer
// ahead may be told anew later.
void nextTurn() {
  std::vector<Way> ways = whatIsAhead();
  std::ranges::move(waysOfEachKind("hint"), std::back_inserter(ways));  // some are not told while others are nearer
  auto& all = global.LeftAlone;
  const auto end = std::remove_if(all.begin(), all.end(), [&ways](const std::string& left) {
    return left == global.Told || std::ranges::find(ways, left, nameOf) == ways.end();
  });
  std::fill(end, all.end(), "");
  if (end != all.end()) *end = global.Told;
}

}  // namespace

void expectNews() {
  const int last = global.Tutorial.last - firstSeen;
  for (const Map& map : maps())
    if (map.room > last)
      complain("maps.tsv: ", map.name, " has room ", map.room,
               ", but what the player has seen is remembered up to room ", last, " only");
}

std::vector<Way> whatIsAhead() {
  const Monster& partner = active();
  const bool young = partner.EvoStage < Stage::babyII, unproven = !young && global.EnemiesDefeated == 0;
  const Way firstFight = hint(partner.hp < partner.maxhp / 2 ? "weak"_hint : "first fight"_hint);
  const bool untried = unproven && partner.derrota == 0;  // it only needs to hear of what helps it to win

  std::vector<Way> ways;
  const Finds finds;
  for (const Find& one : finds.all)
    if (isNew(one, finds) && (!untried || one.room == bitsShop || one.room == equipmentRoom)) ways.push_back(one.way);
  if (unproven)
    ways.push_back(firstFight);
  else
    addTraining(ways);
  if (!unproven && !young) addWaysOn(ways, finds.staysSmall);
  if (here()) {  // what is to be done there comes first, and nobody needs to hear what else he has left alone at home
    std::erase_if(ways, [](const Way& way) { return !way.isHere() && turn(way) >= 0; });
    const auto distance = [](const Way& way) {
      return !way.isHere() ? 2 : way.aim.map && way.aim.lacks.empty() ? 0 : 1;
    };
    std::ranges::stable_sort(ways, {}, distance);
  } else {
    std::ranges::stable_sort(ways, {}, turn);
  }
  return ways;
}

void leave(int room) {
  if (room == mainRoom) {
    const std::vector<Way> ways = whatIsAhead();
    global.Told = ways.empty() ? "" : nameOf(ways[0]);
  }
  constexpr int awayFromHome[] = {mapChoice, challengeBoard, endlessTower, trainingRoom, rouletteRoom};
  const bool away = std::ranges::count(awayFromHome, room) > 0;
  if (away) nextTurn();
  // One name stands for all who can evolve in the storage just then. The one who was named may be the partner by now.
  const bool toldOfOne = global.Told.starts_with(hint(ripeness).words);
  if (away && toldOfOne) leave(storageRoom);
  if (room == storageRoom && toldOfOne) global.ToldToEvolve[active().zuvo] = 1;
  if (room == logInVillageRoom) leave(neighbourhood);
  const Finds finds;
  for (const Find& one : finds.all)
    if (room == storageRoom && one.room == room) global.ToldToEvolve[one.sign] = 1;
  if (const auto waiting = finds.waits.find(room); waiting != finds.waits.end()) seen(room) = 1 + waiting->second;
}

void beginNews() {
  const bool knowsThem = seen(logInVillageRoom) != 0;  // from an older game
  if (knowsThem && seen(neighbourhood) == 0) leave(neighbourhood);
  if (std::exchange(seen(mainRoom), 1) != 0 || global.EnemiesDefeated == 0) return;
  leave(storageRoom);
  const Finds finds;
  for (const auto& [room, waiting] : finds.waits)
    if (room != evolutionRoom) seen(room) = 1 + waiting;
}
