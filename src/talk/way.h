// Somebody always knows the way: who has something for the player now, or what is still missing. Whoever is asked says
// it in words of his own. "{way R3}" in a text is one of these passages:
//
//   [R3 somebody]   one may go at once, to {place}
//   [R3 neighbour]  the same, but it is here, and {thing} is the name
//   [R3 foes]       {n} more wins; strong ones live in {place}. [R3 foes and more] if that will not be all
//   [R3 medal]      {n} more medals, for one {thing}; [R3 medal of another stage] if the partner must evolve first,
//                   [R3 medal for a stronger partner] if it cannot, [R3 medal for another partner] if that one is only
//                   for others: {source}
//   [R3 item]       {n} more of {thing}, which is {source}: "made by Zinpuax in Log-In Village" (items/sources.h)
//   [R3 strength]   not before level {n}; [R3 strength of another stage] if it evolves sooner
//   [R3 stage]      a partner of the stage {thing} or above; [R3 stage at most] or below
//
// and so on for every kind in the table of talk/lacks.cpp. He never speaks of anything else, and of what is missing
// only while nobody waits. "{way R23 17.1}" tells only of giver 17.1.
#pragma once
#include "record/when.h"
#include "talk/talk.h"

struct Map;
struct Person;

// A talk that would move something on, and what it still needs.
struct Aim {
  const Map* map = nullptr;  // none: anywhere in the wild
  Lacks lacks = {};
  const Person* who = nullptr;
  std::string_view kind = "somebody", name = {};

  Lack missing() const { return lacks.empty() ? Lack() : lacks[0]; }  // first; without a word if one may go at once
};

// Each folder brings those it knows of.
void tellAims(std::string_view whose, std::function<void(std::vector<Aim>&)> tell);
// All that a person has to say next. He stands in the place when this holds.
void addAims(std::vector<Aim>& aims, const Map& map, const When& there, const Person& who);

struct Way {
  Aim aim = {};
  std::string words;  // a passage
  Telling telling = {};
  const Map* where = nullptr;  // what is to be done is done there; none: at home, or anywhere

  bool isHere() const;
};
Way wayOn(std::string_view voice, double giver = 0);  // one of these:
// All that are equally near, of those that one asks for.
using Asked = std::function<bool(const Aim&)>;
std::vector<Way> waysOn(std::string_view voice, const Asked& asked);
std::vector<Way> waysOfEachKind(std::string_view voice);  // the nearest of all who lack the same first
Lacks missingFirst(std::string_view voice);               // for any of them

std::string whereToGet(int item);  // "made by Zinpuax in Log-In Village"; empty while it cannot be had
