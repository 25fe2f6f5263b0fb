// What strengthens, heals or gladdens a monster for good: mods, gems, pastilles and special food.
#pragma once
#include "record/state.h"

bool hasEffect(int item);
bool canUse(int item, const Monster& monster);
// Uses up one of them.
void use(int item, Monster& monster);
