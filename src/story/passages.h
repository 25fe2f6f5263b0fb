// The spoken lines of the game, read once from data/dialogue/. The head of guide.txt tells how they are written.
#pragma once
#include <array>
#include <map>
#include <string>
#include <vector>

#include "art/interface/guide.h"

class TalkBox;

struct SpokenLine {
  int portrait = 0;
  std::string speaker, text;
  std::array<std::string, 2> answers;  // of a question; empty otherwise
  art::Gesture gesture = art::Gesture::explain;
};

const std::map<std::string, std::vector<SpokenLine>, std::less<>>& passages();  // by file and name: "guide/hungry"

// Puts the names of player and partner into a line.
std::string spoken(std::string_view text);

// What the guide does with her arms while a box is shown.
art::Gesture gestureFor(const TalkBox& box);
