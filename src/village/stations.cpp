// Whoever beats the guardian of a station may ride from there for good, and from every other station to the same place.
// The line runs as soon as somebody in the village sells tickets.
#include "village/stations.h"

#include "art/art.h"
#include "art/creatures/creatures.h"
#include "battle/battle.h"
#include "screen/controls.h"
#include "screen/sound.h"
#include "screen/transition.h"
#include "tables/data.h"
#include "tables/quests.h"
#include "tables/table.h"
#include "talk/answers.h"
#include "world/maps.h"
#include "world/scenery.h"

namespace {

struct Guardian {
  int map = 0, species = 0;
  int answer = 0, level = 0;  // of the challenge to it
};
constexpr Guardian guardians[] = {{dinaPlains, 67, 1, 3},      {bootJungle, 259, 19, 7},   {modularForest, 111, 26, 45},
                                  {snowLand, 145, 31, 36},     {bridgeValley, 68, 32, 18}, {waveCoast, 251, 30, 20},
                                  {clearOasis, 466, 21, 24},   {jaggedRocks, 377, 20, 17}, {slipperySwamp, 260, 29, 36},
                                  {driveSavanna, 92, 23, 45},  {chromeMines, 106, 22, 36}, {linkRuins, 105, 25, 45},
                                  {sewerRoad, 59, 27, 14},     {mechaPlant, 123, 28, 36},  {sizzlingDesert, 35, 24, 26},
                                  {magmaMountain, 91, 33, 45}, {velmOcean, 144, 34, 45},   {villageOfOstrevel, 28}};

class obj_Transport_NPC : public Character {
 public:
  obj_Transport_NPC(const Guardian& guardian, bool left)
      : Character(guardian.map, manner::station), guardian(guardian) {
    look = guardian.species;
    image_xscale = left ? -1 : 1;
  }

  void create() override {
    constexpr double fiveSeconds = 150;
    Character::create();
    alarm[trolley] = fiveSeconds;
  }
  void ring(int clock) override {
    if (clock == trolley) TrainCanGo = true;
    Character::ring(clock);
  }
  bool locked() const { return guardian.level > 0 && global.MapUnlocked[ID] == 0; }
  Balloon balloon() const override { return locked() ? news : talks; }
  bool calls() const override { return locked() && Character::calls(); }  // nobody has to travel
  void talk() override {
    std::string passage = 'T' + std::to_string(guardian.map) + (locked() ? " ask" : TrainCanGo ? " ready" : " wait");
    if (here()->id == velmOcean && isSaid(passage + " ocean")) passage += " ocean";  // another vehicle
    say(*this, passage);
  }
  void travel() const {
    if (blocked(changingRoom)) return;
    leaveForGood(4, maps()[std::size_t(guardian.map)].room);
    loudspeaker().stopAll();
    PlaySoundFX("snd_Trolley");
  }
  void live() override { image_speed = 0.3; }  // on duty one breathes calmly
  void tell(const Tell& tell) const override {
    Character::tell(tell);
    tell("TrainCanGo", TrainCanGo);
  }

 private:
  enum Clock { trolley = 1 };
  const Guardian& guardian;
  bool TrainCanGo = false;
};

// What carries the travellers; on the sea it swims. It comes once its line is open.
class obj_Train : public Scenery {
 public:
  const int iAm;
  obj_Train(int map, bool swims) : Scenery(swims ? "carriage" : "trolley"), iAm(map) {}
  void step() override { visible = global.MapUnlocked[iAm] == 1; }
};

void placeLine(const Map& map) {
  if (global.quest_finished[Quest::transport] == 0) return;
  for (const Spot& spot : map.spotsOf("station"))
    for (const Guardian& one : guardians)
      if (one.map == spot.number()) spawn<obj_Transport_NPC>(spot.x, spot.y, one, spot.left());
  for (const Spot& spot : map.spotsOf("trolley")) {
    const bool swims = spot.says("sea");
    // The arrow under its roof points out of the map.
    if (!swims) spawn<Scenery>(spot.x, spot.y - 10, "station").image_xscale = spot.x < room().width / 2 ? -1 : 1;
    spawn<obj_Train>(spot.x, spot.y, spot.number(), swims).image_xscale = spot.left() ? -1 : 1;
  }
}

constexpr int ride = 2;  // the answer

// Nobody shall wait for a trolley that never comes, or for an answer.
void expectGuardians() {
  for (const Map& map : maps()) {
    const auto leadsThere = [&map](const Map& from) {
      return std::ranges::count(from.spotsOf("station"), map.id, &Spot::number) > 0;
    };
    if (map.hunting() && std::ranges::none_of(maps(), leadsThere))
      complain(placeOf(map.name), "no station in maps.txt leads to ", map.name);
    for (const Spot& trolley : map.spotsOf("trolley"))
      if (trolley.number() >= int(maps().size()))
        complain(placeOf(trolley.kind), "maps.tsv has no place ", trolley.name, ", to which this goes");
    for (const Spot& station : map.spotsOf("station")) {
      const auto wrong = [&station](const auto&... what) { complain(placeOf(station.kind), what...); };
      const auto guardian = std::ranges::find(guardians, station.number(), &Guardian::map);
      if (guardian == std::end(guardians)) wrong("village/stations.cpp has no guardian for station ", station.name);
      if (!art::hasLook(guardian->species)) wrong("its guardian is missing in creatures.tsv");
      const std::string voice = 'T' + std::string(station.name);
      expectFace(voice, guardian->species);
      expectPassages(voice, guardian->level > 0 ? "ready,wait,ask,won,lost" : "ready,wait", station.kind);
      if (map.id == velmOcean) expectPassages(voice, "ready ocean,wait ocean", station.kind);
    }
  }
  for (const auto& [name, lines] : passages())
    if (name[0] == 'T' && name.find(" ready") != name.npos &&
        !lines.back().answers[0].starts_with(std::to_string(ride) + ':'))
      complain(placeOf(name), '[', name, "] must end with a question that has the answer ", ride);
}

}  // namespace

void addStations() {
  expectGuardians();
  for (const Guardian& one : guardians)
    if (one.answer > 0)
      addAnswers(
          {{one.answer,
            {.fight = {.species = double(one.species), .level = one.level, .reward = 1.2, .opensMap = one.map}}}});
  onAnswer(ride, [](Instance& station) { dynamic_cast<obj_Transport_NPC&>(station).travel(); });
  lastWord = [](Instance& results, int map, bool won) {
    say(results, 'T' + std::to_string(map) + (won ? " won" : " lost"));
  };
  furnish("stations", placeLine);
}
