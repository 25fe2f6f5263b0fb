// How anybody speaks. The words stand in data/dialogue/; whoever opens a passage says it:
//
//   say(*this, "hungry"_said);                     all boxes of [hungry], one after another
//   say(*this, passageAt("5", global.quest[5]));   what giver 5 says at this stage of its quest
//   say(*this, "R1 chatter"_said);                 one of [R1 chatter 1], [R1 chatter 2], ...
//
// With _said behind it, the start knows of the name; of one that is put together, expectPassage() tells it.
//
// What happens while a line is said stands in the text. `~win` is a pose: characters ask for theirs with poseOf.
// `!tray` is a deed: the folder that it belongs to tells once what it does.
#pragma once
#include <functional>

#include "engine/world.h"
#include "talk/passages.h"

struct Telling {
  int from = 0, lines = 1000;  // a part of the passage
  double n = 0;                // the number that stands for {n}
  std::string_view place = {}, thing = {};
  std::string source = {};  // where that thing is to be had, or whom it admits
};
// The speaker is the one whose answers a question calls for.
void say(Instance& speaker, std::string_view passage, const Telling& telling = {});

// A text with the names and numbers of this game in the place of its marks.
std::string spoken(std::string_view text, const Telling& telling = {});

// A number that the text names in braces. Its folder tells once what {minutes left} are.
void onMark(std::string_view mark, double (*number)());
void expectMarks(std::string_view text);  // complains of those that mean nothing

// What somebody does while a line is shown; empty where the text tells nothing.
std::string_view poseOf(const std::function<bool(const Stance&)>& theirs);

using Act = std::function<void(Instance& speaker)>;
void onLine(std::string_view deed, Act does);
bool happensOnLine(std::string_view deed);

// Anybody's talk may begin: nobody speaks, no window is open, and the player is not on the way to another room.
bool mayTalk();

// To be called once, before anybody answers.
void prepareTalk();
// And once when everybody is known: refuses to begin where data/givers.tsv expects somebody who is not.
void expectGivers();
