// Every line that people say, read once from data/dialogue/. The head of guide.txt tells how the lines are written.
#pragma once
#include <array>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "tables/named-passages.h"

// What somebody does from a line on, to the end of the passage. It is the speaker's own, unless the text names another
// character by its number.
struct Stance {
  int portrait = 0;  // of the speaker; 0 where a character is named
  double character = 0;
  std::string_view pose;
};

struct SpokenLine {
  std::string_view written;  // as it stands in its file
  int portrait = 0;
  std::string speaker, text;
  bool announced = false;               // the line above tells who speaks
  std::array<std::string, 2> answers;   // of a question; empty otherwise
  std::vector<Stance> stances;          // of everybody who has taken one, the latest last
  std::vector<std::string_view> deeds;  // what happens as it is said
};

using Passages = std::map<std::string_view, std::vector<SpokenLine>>;
const Passages& passages();             // by name: "hungry"
bool isSaid(std::string_view passage);  // is there such a passage?
Passages readPassages(std::string_view text);

// The passage of a character at a stage of its quest: "5.2", or the nearest lower one. Empty where it has nothing to
// say.
std::string passageAt(std::string_view character, double stage);

// At the start everybody names what he may say, and the text that calls for it, if there is one. Then it is told which
// passage is missing, and which one nobody says, for its name may be misspelt.
void expectPassage(std::string_view name, std::string_view because = {});
void expectPassages(std::string_view voice, std::string_view words, std::string_view because = {});  // "W1", "ask,back"
void expectNoOtherPassage();
// A voice is how the passages of somebody begin: "5", "S7". Where the line with his name is forgotten, he would speak
// with the face of whoever stands above.
void expectFace(std::string_view voice, double look);
