// What may be missing until somebody has something for the player. Each kind of it is one row of a table: how long it
// takes, whether it can be done yet, who speaks of it and how, and whether it adds up.
#pragma once
#include "talk/way.h"

void expectLacks();  // refuses to begin with a kind that has no row, or that somebody has no words for

bool knowsTheWay(std::string_view voice);
bool speaksOf(std::string_view voice, const Lack& lack);
bool isPossible(const Lack& lack);                          // nobody is sent for what cannot be done yet
bool takesLong(const Lack& lack);                           // more than half an hour
bool takesDays(const Lack& lack);                           // more than an evening
bool isFar(const Lack& lack);                               // that, or the first of several alone takes long
bool isTakenFor(const Lack& lack);                          // a challenge that this partner is to win, not a better one
bool isSmallFor(const Lack& lack, const Monster& monster);  // a challenge that it may no longer win when it has evolved
bool alike(const Lack& one, const Lack& other);             // one effort serves both
Lacks summedUp(const Lacks& lacks);                // each kind of effort once: three medals, the quickest of them this
void tellFirst(std::string_view voice, Way& way);  // adds the words for what its aim lacks first
