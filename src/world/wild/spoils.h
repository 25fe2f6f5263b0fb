// What one may fight for: who lives where, and leaves behind what.
#pragma once
#include "items/sources.h"

void tellWhatIsWon(int item, std::vector<Source>& found);
