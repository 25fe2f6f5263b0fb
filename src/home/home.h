// The screens of the player's home: the storage, the player's own page and skills, looks for the partner, and
// furniture.
#pragma once
#include "engine/world.h"

void addHomeRooms(World& world);

void addStorage(World& world);
void addProfile(World& world);
void addSkills(World& world);
void addSalon(World& world);
void addDecorating(World& world);
