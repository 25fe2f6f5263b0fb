// What the answers to questions do. An answer has a number, the same in the text and here: "8:Face Kivruax!" says the
// passage [a8], if there is one, and does what its row tells. 0 only closes the question, and an answer without a row
// is nothing but its words.
//
//   {8, {.sets = {5, 2}, .fight = {.species = 586, .level = 12}}},       quest 5 is at stage 2, and Kivruax fights
//   {55, {.takes = {{3, 1}}, .sets = {15, 2}, .then = Then::leaves}},    takes a bandage, or says [a55 refused]
#pragma once
#include <vector>

#include "talk/people.h"

enum class Receipt { full, withoutSound, none };  // the sum that falls from the purse, and the coins that are heard

struct Answer {
  When when = {};  // else it is refused, too
  std::vector<Goods> takes = {};
  std::string_view given = "gave";  // "You gave 1 Bandage to Povroix."
  double bits = 0;                  // what it costs
  Receipt receipt = Receipt::full;
  Milestone sets = {};
  Then then = Then::stays;             // once the words were read
  Opponent fight = {};                 // the same
  void (*also)(Character&) = nullptr;  // whatever else, at once; person.afterwards(...) waits for the last word
};
void addAnswers(const std::vector<std::pair<int, Answer>>& rows);  // by number, which nobody else may have
const std::map<int, Answer>& answers();

// For answers to somebody who is no character, such as the guide.
void onAnswer(int number, Act does);
void expectAnswers();  // refuses to begin with one that nobody knows, or that somebody cannot be refused

// The level from which the partner, with its gear and training, wins against somebody, and is stronger than when it
// lost; empty if it has it. Above the highest level: it never will as the species that it is.
Lacks lacksAgainst(const Opponent& foe);

// What the question of a passage still needs before an answer to it moves something on, one way after another. What is
// only heard on the way does not count.
std::vector<Lacks> answersLeadingOn(std::string_view passage);
// The one of them that brings this stage of a quest, if there is one.
const Answer* answerLeadingTo(std::string_view passage, int quest, int stage);
