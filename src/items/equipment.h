// What a monster holds: it may be given one thing, if it is fit for it, and gives it back when asked.
#pragma once
#include "record/state.h"

bool canHold(int item, const Monster& monster);
void putOn(int item, Monster& monster);  // out of the bag
void takeOff(Monster& monster);          // back into it
