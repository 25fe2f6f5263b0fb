// What can be trained. The order is that of global.TraningWhat and of the buttons' frames.
#pragma once
#include <string_view>

#include "record/skills.h"
#include "record/state.h"
#include "tables/rooms.h"

struct Training {
  std::string_view name;
  double Monster::*trained;  // none for babies, who only gain experience
  Skill trainer = {};        // adds to it
};
constexpr Training trainings[] = {
    {"HP", &Monster::hpTRAIN, Skill::healthyTrainer},
    {"Attack", &Monster::atkTRAIN, Skill::powerTrainer},
    {"Sp. Attack", &Monster::spatkTRAIN, Skill::intellectTrainer},
    {"Defense", &Monster::defTRAIN, Skill::toughnessTrainer},
    {"Sp. Defense", &Monster::spdefTRAIN, Skill::programmingTrainer},
    {"Spirit", &Monster::spiritTRAIN},
    {"Baby", nullptr},
};
constexpr int spiritTraining = 5, babyTraining = 6;

inline const Training& currentTraining() { return trainings[int(within(global.TraningWhat, 0, babyTraining))]; }

enum Grade { notMade = -1, perfect, good, missed };
// The grades of the three attempts.
inline double& gradeOf(int attempt) {
  return attempt == 0 ? global.Step01 : attempt == 1 ? global.Step02 : global.Step03;
}

inline int homeRoom() { return global.BulkTraining == 1 ? cityRoom : mainRoom; }
