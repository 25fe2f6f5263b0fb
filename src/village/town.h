// Two towns that grow: who stands where, which houses have walls, and the shops that newcomers open.
#pragma once
#include "talk/people.h"

void addTowns();

// ---- words for the rows of residents

// It opens its shop where it stands, and whoever belongs to it opens another beside it.
void opensShop(Character& resident);
// Behind a dark screen the builders finish their work: whatever has its quest behind it stands now.
void rebuilds(Character& resident);
// Something small after the last word, and then a few words more. Nothing more from them until so many minutes of play
// have passed.
void gives(Character& resident, int pause, double minutes, std::initializer_list<int> oneOf, int count,
           std::string_view thenSays);

void addVillagePeople();
void addCityPeople();
void addShops();
void addPassersby();
Character& openCounter(int shop, double x, double y, bool left);  // its keeper stands there from now on
// The town where a place of data/townsfolk.tsv is taken by its keeper, or by a resident; none while it is not.
const Map* townOf(std::string_view place, int number, double who = 0);
