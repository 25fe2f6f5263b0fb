// The spoken lines of the game, read once from data/dialogue/. The head of guide.txt tells how they are written.
#pragma once
#include <array>
#include <map>
#include <string>
#include <vector>

struct SpokenLine {
  int portrait = 0;
  std::string speaker, text;
  std::array<std::string, 2> answers;  // of a question; empty otherwise
};

const std::map<std::string, std::vector<SpokenLine>, std::less<>>& passages();  // by file and name: "guide/hungry"

// Puts the names of player and partner into a line.
std::string spoken(std::string_view text);
