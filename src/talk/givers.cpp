// Who stands on a map with something to ask: data/givers.tsv, tested whenever a map is opened afresh.
#include "art/creatures/creatures.h"
#include "record/state.h"
#include "screen/effects.h"
#include "tables/data.h"
#include "tables/table.h"
#include "talk/answers.h"
#include "talk/lacks.h"
#include "talk/people.h"
#include "talk/way.h"
#include "world/maps.h"
#include "world/scenery.h"

namespace {

struct Rule {
  std::string_view map;
  std::vector<double> givers;
  bool alone;
  When when;
};

const std::vector<Rule>& rules() {
  static const auto all = [] {
    std::vector<Rule> read;
    for (const auto& row : Table("givers.tsv")) {
      read.push_back(
          {row.text("map"), numbersOf<double>(row.text("givers")), !row.text("alone").empty(), row.text("when")});
      if (std::ranges::count(maps(), row.text("map"), &Map::name) == 0) row.wrong("map", "is no place of maps.tsv");
      for (const double giver : read.back().givers)
        if (!givers().contains(giver)) row.wrong("givers", "must be some that addGivers() brings, not ", giver);
    }
    return read;
  }();
  return all;
}

// What stands beside somebody while he is there.
class Belonging : public Scenery {
 public:
  Belonging(std::string_view picture, Character& owner) : Scenery(picture), owner(owner) {}
  void step() override {
    if (!owner) destroy();
  }

 private:
  Ref<Character> owner;
};

double placeNumber(const Spot& spot) { return numberIn<double>(spot.name).value_or(0); }

obj_Zuvo_QUEST_NPC& place(double giver, const Map& map) {
  for (const Spot& spot : map.spotsOf("giver"))
    if (placeNumber(spot) == giver) {
      auto& placed = spawn<obj_Zuvo_QUEST_NPC>(spot.x, spot.y, giver);
      placed.image_xscale = spot.left() ? -1 : 1;
      for (const Spot& thing : map.spotsOf("beside"))
        if (thing.name == spot.name) spawn<Belonging>(thing.x, thing.y, thing.words, placed);
      return placed;
    }
  throw std::logic_error("there is no place for giver " + std::to_string(giver) + " in " + std::string(map.name));
}

}  // namespace

void expectGivers() {
  expectAnswers();
  expectLacks();
  constexpr double lastStage = 99;
  for (const People* people : {&givers(), &residents()})
    for (const auto& [id, person] : *people) {
      const auto wrong = [&person](const auto&... what) { complain(person.name, " (", person.voice, ") ", what...); };
      if (person.look > 0 && !art::hasLook(person.look))
        wrong("has the look ", person.look, ", which creatures.tsv lacks");
      if (!art::creaturesCan(person.rest)) wrong("rests in a pose that no creature can: ", person.rest);
      if (person.follows > 0 && !people->contains(person.follows)) wrong("follows somebody who does not exist");
      expectFace(person.voice, person.look);
      for (const Says& one : person.says) {
        if (!one.words.empty()) expectPassage(one.words);
        if (!one.adds.empty()) expectPassage(one.adds);
        if (one.words.empty() && passageAt(person.voice, lastStage).empty()) expectPassage(person.voice + ".0");
      }
      const std::string won = person.voice + " won", lost = person.voice + " lost", gift = person.voice + " gift";
      if (isSaid(won) || isSaid(lost)) expectPassage(won), expectPassage(lost);
      if (person.leaves.gives.item && isSaid(gift)) expectPassage(gift);
    }
  for (const Map& map : maps()) {
    const auto comes = [&map](const Spot& spot) {
      return std::ranges::any_of(rules(), [&](const Rule& rule) {
        return rule.map == map.name && std::ranges::count(rule.givers, placeNumber(spot)) > 0;
      });
    };
    for (const Spot& spot : map.spots)
      if ((spot.kind == "giver" || spot.kind == "beside") && !comes(spot))
        complain(placeOf(spot.kind), "no row of givers.tsv brings giver ", spot.name, " here");
  }
  for (const Rule& rule : rules())
    for (const double giver : rule.givers) {
      const Map& map = *std::ranges::find(maps(), rule.map, &Map::name);
      if (std::ranges::count(map.spotsOf("giver"), giver, placeNumber) == 0)
        complain(placeOf(rule.map), "maps.txt has no place for giver ", giver, " there");
      expectWords(givers(), giver, rule.map, rule.when);
    }
}

obj_Zuvo_QUEST_NPC& callGiver(double id) {
  auto& called = place(id, *here());
  effect("obj_TeleportFX", called.x, called.y + 1).depth = layer::lights;
  return called;
}

void placeGivers(const Map& map) {
  bool somebody = false;
  for (const Rule& rule : rules()) {
    if (rule.map != map.name || (rule.alone && somebody) || !rule.when.holds()) continue;
    somebody = true;
    for (const double giver : rule.givers) place(giver, map);
  }
}

void tellOfGivers(std::vector<Aim>& aims) {
  for (const Map& map : maps()) {
    bool somebody = false;
    for (const Rule& rule : rules()) {
      if (rule.map != map.name || (rule.alone && somebody)) continue;
      somebody |= rule.when.lacks().empty();
      for (const double giver : rule.givers) addAims(aims, map, rule.when, givers().at(giver));
    }
  }
}
