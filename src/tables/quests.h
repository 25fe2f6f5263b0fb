// The quests that rules speak of, by their numbers in the save.
#pragma once

namespace Quest {
constexpr int transport = 2;                             // the trolley line runs
constexpr int lumber = 5, quarry = 9, expeditions = 10;  // their people work for hire
constexpr int challenges = 16;                           // opens the challenge board and the medals
constexpr int story = 17;                                // the little one who wanted a friend
constexpr int glitch = 26;                               // once it is done, monsters on the maps may glitch
constexpr int fusion = 22, leaders = 23, tower = 62;
constexpr int roads = 45;   // its mender clears the rubble of the city
constexpr int skills = 64;  // the player has heard of them
constexpr int last = 66;    // of all that anybody has for the player
}  // namespace Quest

// What lasts for some minutes of play, by its clock in the save.
namespace Pause {
constexpr int sulking = 0;       // a thinker wants to be alone
constexpr int pearlGrowing = 1;  // in the deep trench
constexpr int singing = 2;       // a keeper has left his shop
constexpr int hiding = 3;        // a liar who was not found out
constexpr int offended = 4;      // two who were told off
constexpr int patientsLast = 5;  // what a doctor needs helps nobody afterwards
constexpr int drivesGiven = 6;   // by the hospital
constexpr int thanked = 7;       // by its patient
constexpr int fruitsGiven = 8;   // by the friend
constexpr int chatted = 9;       // in the deep trench
constexpr int digging = 10;      // the digger looks for his next find
}  // namespace Pause
