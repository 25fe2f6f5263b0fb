#include "talk/answers.h"

#include "record/items.h"
#include "record/state.h"
#include "screen/dialogue.h"
#include "screen/sound.h"
#include "screen/toasts.h"
#include "tables/items.h"
#include "world/maps.h"

namespace {

std::map<int, Act>& deeds() {
  static std::map<int, Act> all;
  return all;
}
std::map<int, Answer>& rows() {
  static std::map<int, Answer> all;
  return all;
}

std::string wordsOf(int answer) { return 'a' + std::to_string(answer); }

// "1 Deluxe Mushroom and 1 ZuvoWater", "1 ZuvoCarp, 1 ZuvoTilapia, and 1 Black ZuvoTrout"
std::string listed(const std::vector<Goods>& goods) {
  std::string text;
  for (std::size_t i = 0; i < goods.size(); i++) {
    if (i > 0) text += goods.size() > 2 ? ", " : " ";
    if (i > 0 && i + 1 == goods.size()) text += "and ";
    text += std::to_string(goods[i].count) + ' ' + item(goods[i].item).name;
  }
  return text;
}

// Takes all that an answer costs, or nothing.
bool paid(const Answer& answer, const Character& receiver) {
  const auto enough = [](const Goods& one) { return owned(one.item) >= one.count; };
  if (!std::ranges::all_of(answer.takes, enough) || !pay(answer.bits)) return false;
  for (const Goods& one : answer.takes) take(one.item, one.count);
  if (!answer.takes.empty())
    give_item_NPC("You " + std::string(answer.given) + ' ' + listed(answer.takes) + " to " +
                  std::string(receiver.name()) + '.');
  if (answer.bits > 0 && answer.receipt != Receipt::none) {
    spawn<obj_bought_text>(525, 15).TotalPrice = answer.bits;
    if (answer.receipt == Receipt::full) PlaySoundFX("snd_buy");
  }
  return true;
}

void carryOut(int number, const Answer& answer, Character& asker) {
  const std::string words = wordsOf(number);
  if (!answer.when.holds() || !paid(answer, asker)) return say(asker, words + " refused");
  if (isSaid(words)) say(asker, words);
  reach(answer.sets);
  if (answer.then == Then::leaves) asker.leave();
  if (answer.fight.species) asker.fight(answer.fight);
  if (answer.also) answer.also(asker);
}

void respond(Instance& asker, int number) {
  if (const auto row = rows().find(number); row != rows().end())
    return carryOut(number, row->second, dynamic_cast<Character&>(asker));
  if (const auto deed = deeds().find(number); deed != deeds().end()) return deed->second(asker);
  if (isSaid(wordsOf(number))) say(asker, wordsOf(number));
}

}  // namespace

void addAnswers(const std::vector<std::pair<int, Answer>>& added) {
  for (const auto& [number, answer] : added) rows()[number] = answer;
}
const std::map<int, Answer>& answers() { return rows(); }

void onAnswer(int number, Act does) {
  deeds()[number] = [number, does = std::move(does)](Instance& asker) {
    if (isSaid(wordsOf(number))) say(asker, wordsOf(number));
    does(asker);
  };
}

bool isAnswered(int number) {
  return number == 0 || rows().contains(number) || deeds().contains(number) || isSaid(wordsOf(number));
}

void prepareTalk() {
  dialogue_responses = respond;
  comeWithClock("givers", placeGivers);
  furnish("balloons", [](const Map&) { placeBalloons(); });
}
