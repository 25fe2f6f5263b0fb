// The first hour: a signal in the dark, the guide, the first egg, and her lessons in five rooms.
#pragma once
#include "engine/world.h"

void addStoryRooms(World& world);

// Puts the teacher into a room that has lessons: the main room, the training set-up, the evolution screen, the choice
// of a map.
void placeLessons();
// The player did what the lesson of this room asks for: began a training, agreed to an evolution. Outside the lessons
// nothing happens.
void lessonDone();
