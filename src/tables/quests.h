// The quests that rules speak of, by their numbers in the save.
#pragma once

namespace Quest {
constexpr int transport = 2;                             // the trolley line runs
constexpr int lumber = 5, quarry = 9, expeditions = 10;  // their people work for hire
constexpr int challenges = 16;                           // opens the challenge board and the medals
constexpr int glitch = 26;                               // once it is done, monsters on the maps may glitch
constexpr int fusion = 22, leaders = 23, tower = 62;
constexpr int skills = 64;  // the player has heard of them
}  // namespace Quest
