// The people on the roads who move to Bralken City once it is free again. Most of them only miss some little thing.
#include "art/art.h"
#include "audio/audio.h"
#include "record/items.h"
#include "record/state.h"
#include "screen/dialogue.h"
#include "screen/effects.h"
#include "screen/sound.h"
#include "screen/toasts.h"
#include "story/quests.h"
#include "tables/items.h"
#include "tables/quests.h"
#include "talk/answers.h"
#include "talk/way.h"
#include "world/maps.h"

namespace {

// What they miss, and what they give for it.
constexpr int zuvostalk = 21, deluxeMushroom = 197, frogLure = 259, carp = 264, tilapia = 265, blackTrout = 266,
              onionJuice = 301, booster = 343, frogOil = 422, blackPearl = 436;

// ---- five bunches of bananas, lost in a hurry

constexpr int bunches = 5;

class obj_Bripaos_Bananas : public Instance {
 public:
  void create() override {
    sprite = &art::sprite("bunch");
    depth = layer::standing(*this) - 16;
  }
  void press() override {
    effect("obj_CollectItem", x, y);
    PlaySoundFX("snd_ItemDrop_Collect");
    destroy();
  }
  bool reachable() override { return true; }
};

void dropBunches(const Map& map) {
  for (const Spot& spot : map.spotsOf("banana")) spawn<obj_Bripaos_Bananas>(spot.x, spot.y);
}

bool allFound() { return here() && !here()->spotsOf("banana").empty() && !exists<obj_Bripaos_Bananas>(); }

void takesBunches(Character& bripaos) {
  if (exists<obj_Bripaos_Bananas>()) return say(bripaos, "29 some missing"_said);
  say(bripaos, "29 found"_said);
  reach({53, 2});
  bripaos.leave();
}

// ---- people with moods

// Lies about until somebody has fed him.
void starves(Character& bomskuen) { bomskuen.rest = global.quest[33] >= 2 ? "idle" : "lose"; }

void wantsToBeAlone(Character& grinshios) {
  constexpr double fiveMinutes = 5 * 60 * 30;
  global.OneTimeActionNPC[Pause::sulking] = fiveMinutes;
  movesOn(grinshios);
}

const char* const sober =
    "quest21<2 done17 city28 foes5000 done25 done41 done52 medal102 medal103 medal104 medal105 medal106 medal107 "
    "medal108 "
    "medal109 medal110 medal111";
void drinks(Character& zerkraos) {
  static const When isSober = sober;
  zerkraos.rest = global.quest[21] >= 2 || isSober.holds() ? "idle" : "drunk";
}

}  // namespace

void addCityQuests() {
  using enum Town;
  using enum Then;

  addGivers({
      {.id = 19, .name = "Varpear", .look = 606, .quest = 18, .says = {begins(18)}, .leaves = {{18, 3}, city}},
      {.id = 20,
       .name = "Nevskyul",
       .look = 52,
       .quest = 19,
       .says = {{.when = "quest19<5", .sets = {19, onward}, .also = movesOn},  // to study in peace, in six places
                {.sets = {19, 6}, .then = leaves}},
       .leaves = {{19, 7}, city}},
      {.id = 21,
       .name = "Quelvaka",
       .look = 350,
       .quest = 22,
       .says = {{.when = "quest22=0 done17 done14 city18", .sets = {22, 1}},
                {.when = "quest22=0", .words = "21.0 not ready"}},
       .leaves = {{22, 4}, city}},
      {.id = 22,
       .name = "Thoxzuane",
       .look = 37,
       .quest = 29,
       .says = {{.when = "quest29=0 done17 medal20 medal42", .sets = {29, 1}},
                {.when = "quest29=0", .words = "22.0 not ready"}},
       .leaves = {{29, 4}, city}},
      {.id = 23,
       .name = "Gimhien",
       .look = 602,
       .quest = 30,
       .says = {{.when = "quest30=0 family=5", .sets = {30, 1}},
                {.when = "quest30=0 family=6", .sets = {30, 1}},
                {.when = "quest30=0", .words = "23.0 other partner"}},
       .leaves = {{30, 3}, city}},
      {.id = 24,
       .name = "Pamtriel",
       .look = 609,
       .quest = 31,
       .says = {begins(31), {.when = "item301"}, {.words = "24.1 no juice"}},
       .leaves = {{31, 3}, city, 2, "The Pamtriel couple joins"}},
      {.id = 25, .name = "Pamtriel", .look = 608, .follows = 24},
      {.id = 26, .name = "Jekvruos", .look = 252, .quest = 35, .says = {begins(35)}, .leaves = {{35, 3}, city}},

      // One owes the other money.
      {.id = 27,
       .name = "Xarchyos",
       .look = 604,
       .quest = 38,
       .says = {{.when = "quest38=0 done17 medal11 city5", .sets = {38, 1}},
                {.when = "quest38=0", .words = "27.0 not ready"}},
       .leaves = {{38, 7}, city}},
      {.id = 28,
       .name = "Drepaka",
       .look = 221,
       .quest = 38,
       .says = {{.when = "quest38=1", .sets = {38, 2}}},
       .leaves = {{38, 5}}},

      {.id = 29,
       .name = "Bripaos",
       .look = 469,
       .quest = 53,
       .says = {{.when = "quest53=0", .sets = {53, 1}, .also = [](Character&) { dropBunches(*here()); }},
                {.needs = "find", .isDone = allFound}},
       .leaves = {.sets = {53, unchanged, true}, .gives = {booster, 3}}},
      {.id = 30,
       .name = "Dineane",
       .look = 45,
       .quest = 36,
       .leaves = {.sets = {36, 3}, .joins = city, .gives = {frogLure, 10}}},
      {.id = 31, .name = "Bomskuen", .look = 33, .quest = 33, .leaves = {{33, 4}, city}, .lives = starves},
      {.id = 32,
       .name = "Dreszyix",
       .look = 605,
       .quest = 40,
       .says = {begins(40), {.when = "holds346", .then = leaves}, {.words = "32.1 no torch"}},
       .leaves = {{40, 2}, city}},
      {.id = 33,
       .name = "Shonuova",
       .look = 125,
       .quest = 45,
       .says = {{.when = "quest45=0", .sets = {45, 1}, .also = movesOn}, {.sets = {45, 2}, .then = leaves}},
       .leaves = {{45, 3}, city}},
      {.id = 34,
       .name = "Junheka",
       .look = 88,
       .quest = 41,
       .says = {{.when = "quest41=0 trained300", .sets = {41, 1}}, {.when = "quest41=0", .words = "34.0 not ready"}},
       .leaves = {{41, 4}, city}},

      {.id = 35, .name = "Tildiur", .look = 610, .says = {goes()}, .leaves = {{32, 1}, city}},
      {.id = 36, .name = "Brikleoth", .look = 565.2, .says = {goes()}, .leaves = {{42, 1}, city}},
      {.id = 37, .name = "Chunoka", .look = 564, .says = {goes()}, .leaves = {{43, 1}, city}},
      {.id = 38, .name = "Grinshios", .look = 447, .leaves = {{20, 2}, city}},

      // A collector, and somebody who has what he collects without ever thinking of it.
      {.id = 39,
       .name = "Niroix (Violet)",
       .look = 612,
       .quest = 24,
       .says = {begins(24)},
       .leaves = {.sets = {24, 3}, .joins = city, .gives = {Item::zuvoCloneS, 20}}},
      {.id = 40,
       .name = "Chorbiar",
       .look = 611,
       .rest = "sleep",
       .quest = 24,
       .says = {{.when = "quest24=1", .sets = {24, 1.5}, .then = leaves}},
       .leaves = {.sets = {.opens = deepTrench}, .gives = {blackPearl}},
       .lives = liesLikeRock},

      {.id = 41,
       .name = "Dreoth",
       .look = 613,
       .quest = 25,
       .says = {begins(25),
                {.when = "quest25=1 item422>=20", .adds = "41.1 oil"},
                {.when = "quest25=1", .adds = "41.1 no oil"}},
       .leaves = {{25, 3}, city}},
      {.id = 42,
       .name = "Mirwyen",
       .look = 227,
       .quest = 34,
       .says = {{.sets = {34, 2}, .then = leaves}},
       .leaves = {{34, 3}, city}},
      {.id = 43,
       .name = "Zerkraos",
       .look = 614,
       .quest = 21,
       .says = {{.when = sober, .words = "43 sober", .sets = {21, 2}, .then = leaves}, {.words = "43 drunk"}},
       .leaves = {{21, 3}, city},
       .lives = drinks},
      {.id = 44, .name = "Nivreova", .look = 616, .quest = 52, .says = {begins(52)}, .leaves = {{52, 3}, city}},
  });

  addAnswers({
      {62, {.takes = {{deluxeMushroom, 5}}, .sets = {18, 2}, .then = leaves}},
      {64, {.sets = {22, 2}, .fight = {.species = 350, .level = 55, .reward = 5, .health = 0.2}}},
      {66, {.sets = {29, 2}, .fight = {.species = 37, .level = 40, .reward = 3}}},
      {70, {.sets = {30, 2}, .then = leaves}},
      {71, {.sets = {30, 0}}},
      {72, {.takes = {{onionJuice}}, .sets = {31, 2}, .then = leaves}},
      {81, {.sets = {35, 2}}},
      {88, {.then = leaves}},
      {89,
       {.sets = {38, 3}, .fight = {.species = 221, .level = 65, .reward = 5, .tune = audio::number("BGM_Battle01")}}},
      {90, {.bits = 5000, .receipt = Receipt::withoutSound, .sets = {38, 6}, .then = leaves}},
      {96, {.sets = {36, 1}}},
      {98, {.takes = {{carp}, {tilapia}, {blackTrout}}, .sets = {36, 2}, .then = leaves}},
      {100, {.fight = {.species = 33, .level = 5, .reward = 2}}},
      {101, {.takes = {{zuvostalk, 5}}, .sets = {33, 2}, .fight = {.species = 33, .level = 5, .reward = 2}}},
      {102, {.sets = {41, 2}, .fight = {.species = 88, .level = 75, .reward = 7}}},
      {105, {.also = wantsToBeAlone}},
      {106, {.sets = {20, 1}, .then = leaves}},
      {107, {.takes = {{blackPearl}}, .sets = {24, 2}, .then = leaves}},
      {113, {.takes = {{frogOil, 20}}, .sets = {25, 2}, .then = leaves}},
      {115, {.takes = {{Item::accelerator}}, .sets = {52, 2}, .then = leaves}},
  });
  onAnswer(94, [](Instance& asker) { takesBunches(dynamic_cast<Character&>(asker)); });

  // Whoever has caught it once meets the one who looks after it.
  tellAims("golden fish", [](std::vector<Aim>& aims) {
    if (global.quest_finished[Quest::story] && global.quest[34] == 0)
      aims.push_back({.map = &maps()[velmOcean], .lacks = {{"seabass"}}});
  });

  onMark("bunches", [] { return double(bunches - count<obj_Bripaos_Bananas>()); });
  onLine("pays", [](Instance&) { payPlayer(5000); });
  furnish("lost bunches", [](const Map& map) {
    if (global.quest[53] >= 1 && !global.quest_finished[53]) dropBunches(map);
  });
}
