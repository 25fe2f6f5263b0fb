// The first people one meets on the maps, who come home to Log-In Village.
#include "story/quests.h"
#include "talk/answers.h"
#include "talk/people.h"

void addVillageQuests() {
  using enum Town;
  using enum Then;

  addGivers({
      {.id = 2,
       .name = "Honshyith",
       .look = 583,
       .rest = "lose",
       .quest = 2,
       .says = {{.then = leaves}},
       .leaves = {.sets = {2, 1}, .joins = village}},
      {.id = 5,
       .name = "Kivruax",
       .look = 586,
       .quest = 5,
       .says = {{.when = "quest5=0", .sets = {5, 1}}},
       .leaves = {.sets = {5, 4}, .joins = village}},
  });

  addAnswers({
      {8, {.sets = {5, 2}, .fight = {.species = 586, .level = 12, .reward = 5}}},
  });
}
