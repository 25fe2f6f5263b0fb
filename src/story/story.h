// The first hour: a signal in the dark, the guide, the first egg, and her lessons in five rooms.
#pragma once
#include "engine/world.h"

void addStoryRooms(World& world);
