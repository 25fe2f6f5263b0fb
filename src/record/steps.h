// How far the guide's lessons have come: global.Tutorial[section] is the step that a room has reached.
#pragma once

enum Section { intro, home, gym, evolution, world, sections };

// Those steps of story/lessons.cpp that others speak of, too, by their numbers in the save. A lesson that is put in
// between takes a fraction.
namespace Step {
constexpr double finished[sections] = {10, 32, 5, 5, 4};

// Before the first partner.
constexpr double named = 2, rebirthKept = 4, choosingEgg = 7, eggChosen = 8;

// At home.
constexpr double hungry = 3, feeding = 6;
constexpr double cleaning = 10;
constexpr double bored = 14, playing = 16;
constexpr double panel = 18, panelExplained = 19;
constexpr double training = 20, trained = 21;
constexpr double growing = 25;  // to level 2
constexpr double evolving = 28, evolved = 29;
constexpr double farewell = 31;

// In the gym and at the evolution: what the room is for is up to the player, and then done.
constexpr double practice = 3, done = 4;
}  // namespace Step
