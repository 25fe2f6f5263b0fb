// Experience becomes levels.
#pragma once
#include "core/state.h"

// One level, when there is experience enough for it. Health grows with it.
bool levelUp(Monster& monster);
