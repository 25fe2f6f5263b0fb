// The ten best runs, in a file of their own beside the save.
#pragma once
#include <array>
#include <string>

struct TowerRun {
  std::string name = "None";
  double waves = 0;
};
using BestRuns = std::array<TowerRun, 10>;  // the best first

BestRuns readScores();  // whatever is missing or damaged is "None" and 0
bool writeScores(const BestRuns& runs);
// Below all that came as far. A run that beats nobody, or won nothing, changes nothing.
void insertRun(BestRuns& runs, const TowerRun& run);
