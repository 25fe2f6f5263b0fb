// Who asks the player for something, and what comes of it. What the rows of people often say:
#pragma once
#include "talk/people.h"

Says begins(int quest);  // the first talk brings it to stage 1
Says goes();             // one talk is all it takes

void addVillageQuests();
void addFriend();  // the story of the little one who wanted a friend
