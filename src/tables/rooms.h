// Rooms are known by number everywhere, and some numbers are saved. What is the same in all of them stands in one
// table.
#pragma once
#include <map>
#include <string_view>

constexpr int gameStart = 0, logoRoom = 1, titleRoom = 2, introRoom = 3, mainRoom = 4;
constexpr int deviceMenu = 5, storageRoom = 6, recordsMenu = 7, bitsShop = 8, coreShop = 9;
constexpr int itemMenu = 10, powerUpRoom = 11, specialFoodRoom = 12, equipmentRoom = 13;
constexpr int evolutionMenu = 14, evolutionRoom = 15, fusionRoom = 16, trainingSetup = 17, trainingRoom = 18,
              rouletteRoom = 19;
constexpr int inventoryRoom = 21, medalRoom = 22, profileRoom = 23, skillRoom = 24, leaderRoom = 25, skinRoom = 26;
constexpr int optionsRoom = 27, creditsRoom = 28;
constexpr int battleMenu = 29, mapChoice = 30, challengeBoard = 31, endlessTower = 32, towerRest = 33, battleRoom = 34;
constexpr int firstSpeciesPage = 35, lastSpeciesPage = 42;  // one a stage, from Baby I to No Level
constexpr int backdropPage = 43, floorPage = 44, sceneryPage1 = 45, sceneryPage2 = 46, decorationPage = 47;
// The places of the world have a table of their own.
constexpr int logInVillageRoom = 49, cityRoom = 50, friendsRoom = 51, trenchRoom = 52, firstVillageRoom = 53;

struct RoomFacts {
  std::string_view name;   // room_MainRoom
  std::string_view title;  // on the plate at the top left, if it has one
  int plate = 0;           // the plate's picture
  int back = mainRoom;     // where the back button leads
  std::string_view tune;   // empty: whatever plays goes on
  double rests = -1;       // 1 the partner regains health and energy here, 0 it does not, -1 it goes on as before
};
const std::map<int, RoomFacts>& allRooms();  // by number
const RoomFacts& roomFacts(int number);      // an unknown one has no name
