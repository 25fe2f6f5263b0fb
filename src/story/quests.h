// Who asks the player for something, and what comes of it. What the rows of people often say:
#pragma once
#include "talk/people.h"

Says begins(int quest);        // the first talk brings it to stage 1
Says goes();                   // one talk is all it takes
void movesOn(Character& who);  // once its words were read; one will meet again
void addStory();               // the little one who wanted a friend
void addVillageQuests();       // the first people one meets
void addCityQuests();          // those for whom a city has room,
void addLatecomers();          // and those who wait until it shines
