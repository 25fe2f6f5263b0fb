// The player's own skills, bought once and kept for good.
#pragma once
#include "record/state.h"

enum class Skill {
  moodBoost,  // petting and favourite food please a little more
  eggPolish,
  renewing,  // a monster grows younger as it evolves; so do the next two
  rejuvenating,
  longLife,
  lifeBooster,
  muscleMemory,  // more training outlives the monster
  strategist,    // reads what an evolution asks before it is met
  savings,       // three tiers: more money for battles
  itemGetter,
  looter,
  dataCollector,
  dropMaster,
  dataExtractor,
  healthyTrainer,
  powerTrainer,
  toughnessTrainer,
  intellectTrainer,
  programmingTrainer,
  masterTrainer,
  fatigueCare,    // energy comes back faster
  focus,          // a slower arrow in training
  assertiveness,  // a wider "Perfect"
  wildFinder,
  fisherman,
  itemSeeder,
  wildScouter,
  explorer,          // four tiers: health comes back on the maps
  energyEfficiency,  // a battle tires less
  calorieSaver,      // a battle makes less hungry
};

// What is owned of a skill: 0 nothing, 1 all; `savings` 0.2, 0.6 or 1.5, `explorer` 0.25 to 1.
inline double tier(Skill skill) { return global.KelvarSkill[int(skill)]; }
inline bool has(Skill skill) { return tier(skill) != 0; }
