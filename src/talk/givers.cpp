// Who stands on a map with something to ask: data/givers.tsv, tested whenever a map is opened afresh.
#include <sstream>
#include <stdexcept>

#include "art/creatures/creatures.h"
#include "record/state.h"
#include "screen/effects.h"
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
      Rule rule{row.text("map"), {}, !row.text("alone").empty(), row.text("when")};
      for (const std::string_view giver : wordsOf(row.text("givers")))
        rule.givers.push_back(numberIn<double>(giver).value());
      read.push_back(std::move(rule));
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
      const auto expect = [&person](bool holds, std::string_view otherwise) {
        if (!holds)
          throw std::runtime_error(std::string(person.name) + " (" + person.voice + ") " + std::string(otherwise));
      };
      expect(person.look == 0 || art::hasLook(person.look), "looks like somebody whom creatures.tsv does not have");
      expect(art::creaturesCan(person.rest), "rests in a pose that no creature can");
      expect(person.follows == 0 || people->contains(person.follows), "follows somebody who does not exist");
      for (const Says& one : person.says) {
        const std::string words = one.words.empty() ? person.voice + ".0" : std::string(one.words);
        expect(one.words.empty() ? !passageAt(person.voice, lastStage).empty() : isSaid(words),
               "has no words: somebody must write [" + words + "] in data/dialogue/");
      }
    }
  for (const Rule& rule : rules()) {
    const auto wrong = [&rule](const std::string& what) {
      throw std::runtime_error("givers.tsv: " + std::string(rule.map) + ' ' + what);
    };
    const auto map = std::ranges::find(maps(), rule.map, &Map::name);
    if (map == maps().end()) wrong("is no place of maps.tsv");
    for (const double giver : rule.givers) {
      std::ostringstream number;
      number << giver;
      if (!givers().contains(giver))
        wrong("waits for giver " + number.str() + ", but addGivers() brings nobody with that number");
      if (std::ranges::count(map->spotsOf("giver"), giver, placeNumber) == 0)
        wrong("has no place for giver " + number.str() + " in maps.txt");
    }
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
      const Lacks lacks = rule.when.lacks();
      somebody |= lacks.empty();
      for (const double giver : rule.givers) addAims(aims, map, lacks, givers().at(giver));
    }
  }
}
