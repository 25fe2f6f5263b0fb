// Where a thing can be had now, if at all: who is sent for it hears this, and nobody is sent for what cannot be had.
// Each folder brings what it knows, from the rows that decide it in the game:
//
//   tellSources("fishing", {"fish"}, [](int item, std::vector<Source>& found) {
//     for (const Waters& one : waters()) ...  found.push_back({"fish", &maps()[one.map], {}, minutes});
//   });
//
// How one comes by it is a passage: [source fish] is "in the waters of {place}".
#pragma once
#include <functional>
#include <span>
#include <string_view>
#include <vector>

class Instance;
struct Map;
struct Material;

struct Source {
  std::string_view kind = {};    // empty: it cannot be had
  const Map* map = nullptr;      // none: at home, or anywhere in the wild
  std::string_view keeper = {};  // who sells, makes or brings it, or has to be beaten for it
  double minutes = 0;            // of play that one of it takes, more or less
  double price = 0;
  int with = 0;       // the lure or card that brings it,
  double brings = 1;  // and so many of it, on average
  double pieces = 0;  // that somebody has for the player, where they are counted
};

void tellSources(std::string_view whose, std::initializer_list<std::string_view> kinds,
                 std::function<void(int item, std::vector<Source>& found)> tell);
Source sourceOf(int item);  // the quickest of those in places that are open
int neededFor(int item);    // the lure or card that brings it, until the player has one
// That, or how many are missing of what it is made of, or whatever these need in turn; or else what is wanted itself.
// Of several parts, one that is to be had where the player is comes first.
Material firstNeeded(Material wanted);
double minutesToEarn(double bits);

// Whoever makes things names the first part that the player lacks, and where it is to be had, if it is.
void nameMissingPart(Instance& maker, std::string_view passage, std::span<const Material> parts);
