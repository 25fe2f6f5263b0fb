// The fight that is under way, for the battle itself.
#pragma once
#include "battle/battle.h"

void openFight();  // whoever comes next is brought
bool endFight();   // true if its mode goes on by itself
void forgetFight();
