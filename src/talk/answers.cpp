#include "talk/answers.h"

#include "core/dialogue.h"

namespace {

std::map<int, Act>& deeds() {
  static std::map<int, Act> all;
  return all;
}

void answer(Instance& speaker, int number) {
  const std::string words = 'a' + std::to_string(number);
  if (passages().contains(words)) say(speaker, words);
  if (const auto deed = deeds().find(number); deed != deeds().end()) deed->second(speaker);
}

}  // namespace

void onAnswer(int number, Act does) { deeds()[number] = std::move(does); }

bool isAnswered(int number) {
  return number == 0 || deeds().contains(number) || passages().contains('a' + std::to_string(number));
}

void prepareTalk() { dialogue_responses = answer; }
