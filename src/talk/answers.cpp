#include "talk/answers.h"

#include <iterator>
#include <set>

#include "art/creatures/creatures.h"
#include "battle/battle.h"
#include "battle/controller.h"
#include "record/growth.h"
#include "record/items.h"
#include "record/state.h"
#include "screen/dialogue.h"
#include "screen/sound.h"
#include "screen/toasts.h"
#include "tables/data.h"
#include "tables/evolutions.h"
#include "tables/items.h"
#include "tables/table.h"
#include "talk/way.h"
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

void claim(int number) {
  if (rows().contains(number) || deeds().contains(number))
    complain("two answers have the number ", number, ": each needs its own");
}

std::string wordsOf(int answer) { return 'a' + std::to_string(answer); }

// Of an answer as the dialogues write it: "8:Face Kivruax!"
int answerNumber(std::string_view answer) { return numberIn<int>(answer.substr(0, answer.find(':'))).value_or(0); }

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

// What the player would have to bring.
Lacks wanted(const Answer& answer) {
  Lacks lacks = answer.when.lacks();
  for (const Goods& one : answer.takes)
    if (const int own = owned(one.item); own < one.count) lacks.push_back({"item", one.item, double(one.count - own)});
  if (global.Money < answer.bits) lacks.push_back({"money", 0, answer.bits - global.Money});
  return lacks;
}

void takePayment(const Answer& answer, const Character& receiver) {
  for (const Goods& one : answer.takes) take(one.item, one.count);
  if (!answer.takes.empty())
    give_item_NPC("You " + std::string(answer.given) + ' ' + listed(answer.takes) + " to " +
                  std::string(receiver.name()) + '.');
  if (answer.bits > 0 && pay(answer.bits) && answer.receipt != Receipt::none) {
    spawn<obj_bought_text>(525, 15).TotalPrice = answer.bits;
    if (answer.receipt == Receipt::full) PlaySoundFX("snd_buy");
  }
}

void carryOut(int number, const Answer& answer, Character& asker) {
  const std::string words = wordsOf(number);
  if (!wanted(answer).empty()) return say(asker, words + " refused");
  takePayment(answer, asker);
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
  for (const auto& [number, answer] : added) claim(number), rows()[number] = answer;
}
const std::map<int, Answer>& answers() { return rows(); }

void onAnswer(int number, Act does) {
  claim(number);
  deeds()[number] = [number, does = std::move(does)](Instance& asker) {
    if (isSaid(wordsOf(number))) say(asker, wordsOf(number));
    does(asker);
  };
}

void expectAnswers() {
  std::set<int> asked;
  for (const auto& [name, lines] : passages()) {
    for (const SpokenLine& line : lines) {
      expectMarks(line.written);
      for (const std::string_view deed : line.deeds)
        if (!happensOnLine(deed)) complain(placeOf(deed), "nobody knows what happens on !", deed);
    }
    const std::string_view question = lines.back().written;
    for (const std::string& text : lines.back().answers) {
      const int number = answerNumber(text);
      if (number == 0) continue;
      const auto row = rows().find(number);
      const bool known = row != rows().end(), acts = known || deeds().contains(number);
      const bool needsWords = known ? row->second.fight.species == 0 : !acts;
      if (needsWords || isSaid(wordsOf(number))) expectPassage(wordsOf(number), question);
      asked.insert(number);
      if (!acts && text.find("{own") != text.npos)
        complain(placeOf(question), "nobody takes what \"", text, "\" promises: addAnswers() must tell it");
    }
  }
  const auto expectQuestion = [&asked](int number) {  // if it has words, these are told as what nobody says
    if (!asked.contains(number) && !isSaid(wordsOf(number)))
      complain("dialogue: no question has the answer ", number, ", which does something");
  };
  for (const auto& [number, deed] : deeds()) expectQuestion(number);
  constexpr int askedOfOwners[] = {72, 113};  // who has nothing to give hears another question
  for (const auto& [number, answer] : rows()) {
    expectQuestion(number);
    const bool asks = answer.when.asks() || !answer.takes.empty() || answer.bits > 0;
    if (asks && std::ranges::count(askedOfOwners, number) == 0) expectPassage(wordsOf(number) + " refused");
    for (const Goods& one : answer.takes)
      if (item(one.item).id == 0)
        complain("answer ", number, " takes item ", one.item, ", which is missing in items.tsv");
    if (answer.fight.species > 0 && !art::hasLook(answer.fight.species))
      complain("answer ", number, " leads to a fight against ", answer.fight.species,
               ", who is missing in creatures.tsv");
  }
}

Lacks lacksAgainst(const Opponent& foe) {
  const Monster its = challenge_opponent_stats(foe.species, foe.level);
  Monster partner = active();  // as it is: out there, a new level does not make it stronger yet
  const auto wins = [&] {
    Monster fighter = partner;
    fighter.maxhp *= foe.health;
    const double price = cost(fighter, its);
    if (partner.level == highestLevel) return price < 1;  // nobody can do more
    return price < winnable && !hasLostTo(foe.species, partner);
  };
  const double most = evolutions(partner.zuvo).empty() ? highestLevel : highestLevel + 1;  // most end as Mega
  while (partner.level < most && !wins()) partner.level++, partner.computeStats();
  if (partner.level == active().level) return {};
  return {{"strength", 0, partner.level}};
}

namespace {
void follow(std::string_view passage, const Lacks& sofar, std::set<std::string, std::less<>>& heard,
            std::vector<Lacks>& ways) {
  const auto found = passages().find(passage);
  if (found == passages().end() || !heard.emplace(passage).second) return;
  for (const std::string& text : found->second.back().answers) {
    const int number = answerNumber(text);
    if (number == 0) continue;
    const auto row = rows().find(number);
    Lacks lacks = sofar;
    if (row != rows().end()) {
      std::ranges::copy(wanted(row->second), std::back_inserter(lacks));
      if (row->second.fight.species > 0) std::ranges::copy(lacksAgainst(row->second.fight), std::back_inserter(lacks));
    }
    const bool movesOn = row == rows().end() ? deeds().contains(number)
                                             : row->second.sets.movesOn() || row->second.then == Then::leaves ||
                                                   row->second.fight.species > 0;
    if (movesOn)
      ways.push_back(std::move(lacks));
    else
      follow(wordsOf(number), lacks, heard, ways);
  }
}
}  // namespace

std::vector<Lacks> answersLeadingOn(std::string_view passage) {
  std::vector<Lacks> ways;
  std::set<std::string, std::less<>> heard;
  follow(passage, {}, heard, ways);
  return ways;
}

const Answer* answerLeadingTo(std::string_view passage, int quest, int stage) {
  const auto found = passages().find(passage);
  if (found == passages().end()) return nullptr;
  for (const std::string& text : found->second.back().answers)
    if (const auto row = rows().find(answerNumber(text)); row != rows().end())
      if (row->second.sets.quest == quest && row->second.sets.stage == stage) return &row->second;
  return nullptr;
}

void prepareTalk() {
  rows().clear(), deeds().clear();
  forgetPeople();
  dialogue_responses = respond;
  comeWithClock("givers", placeGivers);
  tellAims("givers", tellOfGivers);
  furnish("balloons", [](const Map&) { placeBalloons(); });
}
