#include "story/news.h"

#include <map>

#include "challenges/challenges.h"
#include "evolution/evolution.h"
#include "record/items.h"
#include "tables/challenges.h"
#include "tables/items.h"
#include "tables/rooms.h"
#include "tables/species.h"
#include "talk/people.h"
#include "world/maps.h"

namespace {

constexpr double once = 0;  // told only to those who have never been there
struct Find {
  int room;
  double sign;  // all that waits in a room adds up to another number whenever it is something else
  Way way;
};

class Finds {
 public:
  std::vector<Find> all;
  std::map<int, double> waits;  // what does in each room, as such a number

  Finds() {
    const Monster& partner = active();
    if (const int forms = canEvolve(partner)) add(evolutionRoom, 20 * partner.zuvo + forms, "evolves", partner);
    lookIntoStorage();
    if (partner.EvoStage < Stage::babyII) return;  // too young to leave home
    lookForGear();
    if (newcomer()) lookAtBoard();
    lookAround();
    if (!newcomer()) lookAtBoard();
  }

 private:
  void add(int room, double sign, Way way) {
    waits[room] += sign;
    all.push_back({room, sign, std::move(way)});
  }
  void add(int room, double sign, std::string_view words, const Telling& telling = {}) {
    add(room, sign, {{}, "hint " + std::string(words), telling});
  }
  void add(int room, double sign, std::string_view words, const Monster& who) {
    add(room, sign, words, {.thing = who.shownName()});
  }

  // Whoever was caught last is named first.
  void lookIntoStorage() {
    const Monster* last = nullptr;
    for (int slot = GameState::slots; slot > 0; slot--) {
      const Monster& one = global.slot[slot];
      if (one.zuvo < 1 || &one == &active()) continue;
      if (!last) add(storageRoom, once, "caught", *(last = &one));
      if (canEvolve(one)) add(storageRoom, one.zuvo, "evolves in the storage", one);
    }
  }

  // A beginner can pay for it, and most of them shoot better than they bite.
  void lookForGear() {
    constexpr int sling = 89;
    if (active().HeldItem != 0 || !newcomer()) return;
    if (owned(sling) > 0)
      add(equipmentRoom, once, "sling");
    else if (global.Money >= item(sling).buy)
      add(bitsShop, once, "shop");
  }

  void lookAtBoard() {
    if (const Challenge* one = challengeToWin()) add(challengeBoard, one->id, "challenge", {.thing = one->name});
  }

  void lookAround() {
    for (Way& way : waysOn("hint"))
      if (way.aim.map && way.aim.lacks.empty())
        add(way.aim.map->room, way.aim.who ? way.aim.who->id : 0.5, std::move(way));
    for (const Map& map : maps()) {
      if (!global.MapUnlocked[map.id]) continue;
      add(map.room, once, "place", {.place = map.name});
      if (map.id == logInVillage) add(map.room, 100 * global.NPC_count, "neighbours", {.place = map.name});
    }
  }
};

// What waited in a room when the player left it; 0 before he has been there.
double& seen(int room) {
  constexpr int first = 20;
  return global.Tutorial[first + room];
}

bool isNew(const Find& one, const Finds& finds) {
  return seen(one.room) == 0 || (one.sign != once && seen(one.room) != 1 + finds.waits.at(one.room));
}

// At home everything has its turn. Whoever goes out into the world has left alone what was told last, and hears of it
// again when there is nothing else.
bool hasItsTurn(const Find& one) { return here() || global.LeftAlone[one.room] == 0; }
void nextTurn(const Finds& finds) {
  for (const Find& one : finds.all)
    if (isNew(one, finds) && hasItsTurn(one)) return void(global.LeftAlone[one.room] = 1);
  std::ranges::fill(global.LeftAlone, 0);
}

constexpr int soon = 5;  // levels
// It lacks nothing else.
bool evolvesSoon(Monster monster) {
  if (canEvolve(monster)) return false;  // the player has seen it, and thinks it over
  for (int more = 0; more < soon; more++)
    if (monster.level++; canEvolve(monster)) return true;
  return false;
}

// One who has asked for acorns opens the challenges, and those grow in one place only.
std::vector<Way> wayToTheChallenges() {
  const Person& opener = residents().at(24);
  const Map& acorns = maps()[dinaPlains];
  std::vector<Way> ways = waysOn("hint", [&](const Aim& aim) { return aim.who == &opener; });
  if (ways.empty() || ways[0].aim.lacks.empty()) return ways;
  ways[0].words = "hint acorns";
  return global.MapUnlocked[acorns.id] ? ways : waysOn("hint", [&](const Aim& aim) { return aim.map == &acorns; });
}

// What can be done at once comes before what takes its time. Who was left standing may have been so on purpose, so that
// he comes first only while little is known of the world; and then a new place helps more than an errand.
constexpr int anotherStage = 5;  // of evolution, which doubles the strength
int effort(const Way& way) {
  if (way.aim.lacks.empty()) return newcomer() && way.aim.map ? 0 : 2;
  const auto& [word, which, number] = way.aim.lacks[0];
  if (word == "strength") return number <= active().level + soon ? 3 : anotherStage;
  if (word == "foes" || word == "minutes") return 4;
  return newcomer() && word != "map" ? 2 : 1;
}

}  // namespace

std::vector<Way> news() {
  const Finds finds;
  std::vector<Way> told;
  for (const Find& one : finds.all)
    if (isNew(one, finds) && hasItsTurn(one)) told.push_back(one.way);
  return told;
}

std::vector<Way> wayOnwards() {
  constexpr int friendship = 17;
  const Monster& partner = active();
  if (global.quest_finished[friendship] || partner.EvoStage < Stage::babyII) return {};
  const Way grows = {{}, "hint grows", {.thing = partner.shownName()}};
  const bool growsSoon = evolvesSoon(partner);
  if (growsSoon && partner.EvoStage == Stage::babyII) return {grows};
  const Challenge *now = challengeToWin(), *later = now ? now : challengeToWin(soon);
  if (newcomer() && later) return {{{}, now ? "hint challenge" : "hint challenge later", {.thing = later->name}}};
  if (const std::vector<Way> ways = wayToTheChallenges(); !ways.empty()) return ways;
  std::vector<Way> ways;
  for (const bool waits : {true, false})
    std::ranges::move(waysOn("hint", [waits](const Aim& aim) { return aim.lacks.empty() == waits; }),
                      std::back_inserter(ways));
  if (now) ways.push_back({{}, "hint challenge", {.thing = now->name}});
  if (growsSoon) ways.push_back(grows);
  std::ranges::stable_sort(ways, {}, effort);
  for (Way& way : ways)
    if (effort(way) == anotherStage) way.words = "hint strength of another stage";
  return ways;
}

void leave(int room) {
  Finds finds;
  const bool fought = global.EnemiesDefeated > 0 || active().derrota > 0;  // before that, the way out is what was told
  if (room == mapChoice && fought) nextTurn(finds);
  if (const auto waiting = finds.waits.find(room); waiting != finds.waits.end()) seen(room) = 1 + waiting->second;
  global.LeftAlone[room] = 0;
}

void beginNews() {
  if (std::exchange(seen(mainRoom), 1) != 0 || global.EnemiesDefeated == 0) return;
  const Finds finds;
  for (const auto& [room, waiting] : finds.waits)
    if (room != evolutionRoom) seen(room) = 1 + waiting;
}
