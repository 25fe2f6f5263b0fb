// The first people one meets on the maps, who come home to Log-In Village.
#include "record/state.h"
#include "screen/controls.h"
#include "screen/dialogue.h"
#include "screen/sound.h"
#include "screen/toasts.h"
#include "screen/transition.h"
#include "story/quests.h"
#include "talk/answers.h"
#include "talk/people.h"
#include "world/maps.h"

namespace {

constexpr int anchovy = 14, medaka = 15, snapper = 17, goldenAcorn = 81, pixelFish = 339, wormLure = 256;
constexpr int hiddenItem = 12, tenFish = 13;  // quests

// How many of them have been picked up in this frame, while nobody speaks: their pictures have not begun to rise.
int justPicked(bool (*wanted)(int item)) {
  int count = 0;
  for (const obj_OW_Item_Collect& one : all<obj_OW_Item_Collect>())
    count += !shownLine() && same(one.y, one.ystart) && wanted(one.item);
  return count;
}

void goesHomeWithThePlayer(Character& wanderer) {
  wanderer.afterwards([](Character&) {
    leaveForGood(4, maps()[logInVillage].room);
    loudspeaker().stopAll();
  });
}

// The bully runs, and her sister has heard the noise.
void reunites(Character& mostraoth) {
  constexpr double skumzyur = 3.2, timdruane = 3.1;
  if (auto* bully = person<obj_Zuvo_QUEST_NPC>(skumzyur)) bully->vanish();
  spawn<obj_Zuvo_QUEST_NPC>(mostraoth.x - 50, mostraoth.y, timdruane);
  mostraoth.image_xscale = -1;
  mostraoth.rest = "idle";
  mostraoth.leave();
}

// Whoever owns three fruits that ran away is cross until he has sent somebody after them.
void sulks(Character& shyxgiun) { shyxgiun.rest = global.quest[8] > 0 ? "idle" : "angry"; }

void waitsForAFind(Character&) {
  const auto hidden = [](int item) {
    return item != anchovy && item != medaka && item != snapper && item != goldenAcorn;
  };
  if (global.quest[hiddenItem] == 1 && justPicked(hidden)) global.quest[hiddenItem] = 2;
}

// The stage is one more than the fish caught. Whoever fights or leaves begins again.
void countsFish(Character&) {
  const auto fish = [](int item) { return item == anchovy || item == medaka || item == snapper || item == pixelFish; };
  double& stage = global.quest[tenFish];
  if (stage >= 1 && stage <= 10) stage += justPicked(fish);
  if (stage > 1 && blocked(changingRoom)) stage = 1;
}

}  // namespace

Says begins(int quest) { return {.when = When("quest" + std::to_string(quest) + "=0"), .sets = {quest, 1}}; }
Says goes() { return {.then = Then::leaves}; }
void movesOn(Character& who) {
  who.afterwards([](Character& one) { one.vanish(); });
}

void addVillageQuests() {
  using enum Town;
  using enum Then;

  addGivers({
      {.id = 1, .name = "Grivbriova", .look = 584, .rest = "lose", .quest = 1, .says = {begins(1)}},
      {.id = 2, .name = "Honshyith", .look = 583, .rest = "lose", .says = {goes()}, .leaves = {{2, 1}, village}},

      // One sister looks for the other, who is not alone.
      {.id = 3, .name = "Timdruane", .look = 246, .rest = "idle_Scared", .quest = 3, .says = {begins(3)}},
      {.id = 3.5,
       .name = "Mostraoth",
       .look = 241,
       .rest = "scared",
       .quest = 3,
       .says = {{.when = "quest3=1", .sets = {3, 2}}},
       .leaves = {{3, 5}, village, 2, "Timdruane and Mostraoth join"},
       .won = reunites},
      {.id = 3.1, .name = "Timdruane", .look = 246, .rest = "win", .follows = 3.5},
      {.id = 3.2, .name = "Skumzyur", .look = 19, .rest = "angry", .follows = 3.5},

      {.id = 4, .name = "Chylbair", .look = 36, .says = {goes()}, .leaves = {{4, 1}, village}},
      {.id = 5, .name = "Kivruax", .look = 586, .quest = 5, .says = {begins(5)}, .leaves = {{5, 4}, village}},
      {.id = 6, .name = "Zinpuax", .look = 587, .says = {goes()}, .leaves = {{7, 1}, village}},
      {.id = 7, .name = "Shomraen", .look = 402, .rest = "atk01", .leaves = {{9, 1}, village}},

      // Three fruits have run away from their owner.
      {.id = 8,
       .name = "Shyxgiun",
       .look = 79,
       .quest = 8,
       .says = {begins(8)},
       .leaves = {{8, 5}, village},
       .lives = sulks},
      {.id = 8.1, .name = "Xagrien", .look = 593, .quest = 8, .says = {goes()}, .leaves = {{8, 2}}},
      {.id = 8.2, .name = "Xagrien", .look = 593, .quest = 8, .says = {goes()}, .leaves = {{8, 3}}},
      {.id = 8.3, .name = "Xagrien", .look = 593, .quest = 8, .says = {goes()}, .leaves = {{8, 4}}},

      {.id = 9,
       .name = "Griova",
       .look = 579,
       .rest = "dug",
       .quest = 10,
       .says = {begins(10)},
       .leaves = {{10, 3}, village}},
      {.id = 10,
       .name = "Vinkroar",
       .look = 2,
       .rest = "lose",
       .quest = 11,
       .says = {begins(11)},
       .leaves = {{11, unchanged, true}, village}},
      {.id = 11,
       .name = "Drosyix",
       .look = 29,
       .quest = hiddenItem,
       .says = {begins(hiddenItem), {.when = "quest12=1", .needs = "find"}, {.when = "quest12=2", .then = leaves}},
       .leaves = {{hiddenItem, unchanged, true}, village},
       .lives = waitsForAFind},
      {.id = 12,
       .name = "Pinaisk",
       .look = 229,
       .quest = tenFish,
       .says = {begins(tenFish), {.when = "quest13>=11", .then = leaves}, {.needs = "catch"}},
       .leaves = {.sets = {tenFish, unchanged, true}, .joins = village, .gives = {wormLure, 5}},
       .lives = countsFish},
      {.id = 13,
       .name = "Faevthiax",
       .look = 41,
       .quest = 14,
       .says = {begins(14)},
       .leaves = {{14, 4, true}, village}},

      // Two friends who lost each other.
      {.id = 14,
       .name = "Povroix",
       .look = 237,
       .rest = "lose",
       .quest = 15,
       .says = {begins(15)},
       .leaves = {{15, 3}, village}},
      {.id = 15,
       .name = "Bajaoth",
       .look = 280,
       .rest = "lose",
       .quest = 15,
       .says = {{.when = "quest15=3", .sets = {15, 4}}},
       .leaves = {{15, unchanged, true}, village}},
  });

  addAnswers({
      {4, {.sets = {.opens = logInVillage}, .also = goesHomeWithThePlayer}},
      {8, {.sets = {5, 2}, .fight = {.species = 586, .level = 12, .reward = 5}}},
      {9, {.sets = {3, 3}, .fight = {.species = 19, .level = 10, .reward = 3}}},
      {46, {.then = leaves}},
      {48, {.when = "quest8=4", .then = leaves}},
      {49, {.takes = {{197}, {254}}, .sets = {10, 2}, .then = leaves}},
      {52, {.takes = {{247}}, .sets = {11, 2}, .then = leaves}},
      {53, {.when = "item22"}},  // the wrong snack
      {54, {.sets = {14, 2}, .fight = {.species = 41, .level = 30, .reward = 5}}},
      {55, {.takes = {{3}}, .sets = {15, 2}, .then = leaves}},
      {56, {.takes = {{57}}, .sets = {15, 5}, .then = leaves}},
  });
  onMark("caught", [] { return global.quest[tenFish] - 1; });
}
