// The challenges of the board: chains of opponents, fought for a fee and a prize. Winning one earns the medal of the
// same number.
#pragma once
#include <string>
#include <vector>

struct ChallengeOpponent {
  int species = 0, level = 1;
  std::string name;
  int stage = 0, family = 0, attribute = 0, element = 0;
};

struct Challenge {
  int id = 0;
  int rank = 1;      // 1 to 4, also the stars of its medal
  char group = 'A';  // the offers of a rank are drawn from a group first
  std::string name, level, restriction;
  double fee = 0, reward = 0;
  int family = 0, times = 0;                 // whose experience the prize adds to, and how much of it
  bool pays = false;                         // only some do
  std::vector<ChallengeOpponent> opponents;  // the first fight first
  std::vector<int> icons;                    // their species as the card shows them
  std::string medal;                         // what its medal tells
};

const Challenge* challenge(int id);
const std::vector<Challenge>& allChallenges();  // by id
