// Rooms are known by number everywhere, and some numbers are saved.
#pragma once
#include <string_view>

std::string_view roomName(int number);  // empty when there is none

// Those that many lead to or ask for.
constexpr int introRoom = 3, mainRoom = 4, evolutionRoom = 15, trainingSetup = 17;
constexpr int battleMenu = 29, mapChoice = 30, challengeBoard = 31, battleRoom = 34;
