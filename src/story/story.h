// The first hour: a signal in the dark, the guide, the first egg, and her lessons in five rooms. And how anybody talks.
#pragma once
#include "engine/world.h"

void addStoryRooms(World& world);

// Puts the teacher into a room that has lessons: the main room, the training set-up, the evolution screen, the choice
// of a map.
void placeLessons();
// The player did what the lesson of this room asks for: began a training, agreed to an evolution. Outside the lessons
// nothing happens.
void lessonDone();

// Queues lines of data/dialogue/ as boxes of talk: "guide/hungry" is the passage [hungry] of guide.txt. The speaker is
// the one whose answers a question calls for. `lines` limits them, beginning with the line `from`.
void say(Instance& speaker, std::string_view passage, int from = 0, int lines = 1000);
