// The screens for things: to use, to wear, to buy and to sell.
#pragma once
#include "engine/world.h"

void addItemRooms(World& world);
