// What can be trained. The order is that of global.TraningWhat and of the buttons' frames.
#pragma once
#include <string_view>

#include "core/state.h"
#include "tables/rooms.h"

struct Training {
  std::string_view name;
  double Monster::*trained;  // none for babies, who only gain experience
  int trainerSkill;          // the player's skill that adds to it
};
constexpr Training trainings[] = {
    {"HP", &Monster::hpTRAIN, 14},
    {"Attack", &Monster::atkTRAIN, 15},
    {"Sp. Attack", &Monster::spatkTRAIN, 17},
    {"Defense", &Monster::defTRAIN, 16},
    {"Sp. Defense", &Monster::spdefTRAIN, 18},
    {"Spirit", &Monster::spiritTRAIN, -1},
    {"Baby", nullptr, -1},
};
constexpr int spiritTraining = 5, babyTraining = 6;

inline const Training& currentTraining() { return trainings[int(within(global.TraningWhat, 0, babyTraining))]; }

enum Grade { notMade = -1, perfect, good, missed };
// The grades of the three attempts.
inline double& gradeOf(int attempt) {
  return attempt == 0 ? global.Step01 : attempt == 1 ? global.Step02 : global.Step03;
}

enum { trainingRoom = 18, city = 50 };
inline int homeRoom() { return global.BulkTraining == 1 ? city : mainRoom; }
