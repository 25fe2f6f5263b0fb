#include "talk/people.h"

#include <map>
#include <stdexcept>

#include "record/items.h"
#include "record/state.h"
#include "screen/controls.h"
#include "screen/dialogue.h"
#include "screen/sound.h"
#include "screen/toasts.h"

namespace {

struct Everybody {
  People givers, residents;
};
Everybody& everybody() {
  static Everybody all;
  return all;
}
const Person& find(const People& rows, double id) {
  const auto found = rows.find(id);
  if (found == rows.end()) throw std::logic_error("nobody has the number " + std::to_string(id));
  return found->second;
}
const Person& leaderOf(const People& rows, double id) {
  const Person& row = find(rows, id);
  return row.follows ? find(rows, row.follows) : row;
}

// 5 or 3.5, as the passages are called.
std::string written(double id) {
  const int tenths = int(std::lround(id * 10));
  return std::to_string(tenths / 10) + (tenths % 10 ? '.' + std::to_string(tenths % 10) : "");
}

void toast(std::string text, int sound) {
  auto& message = spawn<obj_Give_Item_HUD>(screenWidth / 2, screenHeight / 2);
  message.Text = std::move(text);
  message.snd = sound;
}

}  // namespace

void addGivers(std::vector<Person> rows) {
  for (Person& row : rows) everybody().givers[row.id] = std::move(row);
}
void addResidents(std::vector<Person> rows) {
  for (Person& row : rows) everybody().residents[row.id] = std::move(row);
}
const People& givers() { return everybody().givers; }
const People& residents() { return everybody().residents; }

void reach(const Milestone& milestone) {
  if (milestone.opens >= 0) global.MapUnlocked[milestone.opens] = 1;
  if (milestone.quest == 0) return;
  if (milestone.stage != unchanged) global.quest[milestone.quest] = milestone.stage;
  if (milestone.finished) global.quest_finished[milestone.quest] = 1;
}

void give_item_NPC(std::string text) { toast(std::move(text), 0); }
void join_city_NPC(std::string text) { toast(std::move(text), 1); }

void payPlayer(double bits) {
  earn(bits);
  auto& earned = spawn<obj_bought_text>(525, 15);
  earned.TotalPrice = bits, earned.isSell = 1;
  PlaySoundFX("snd_buy");
}

// ---- talking

void Folk::create() {
  look = row.look, rest = row.rest;
  Character::create();
}

const Says* Folk::nextWords() const {
  const auto found = std::ranges::find_if(leader.says, [](const Says& one) { return one.when.holds(); });
  return found == leader.says.end() ? nullptr : &*found;
}

std::string Folk::nextPassage() const {
  const Says* next = nextWords();
  return next && !next->words.empty() ? std::string(next->words) : passageAt(voice(), global.quest[leader.quest]);
}

void Folk::talk() {
  static const Says justWords;
  const Says* next = nextWords();
  const Says& said = next ? *next : justWords;
  if (const std::string words = nextPassage(); !words.empty()) say(*this, words);
  reach(said.sets);
  if (said.then == Then::leaves) leave();
  if (said.also) said.also(*this);
}

// ---- what follows

void Folk::leave() {
  for (Folk& one : all<Folk>())
    if (&one.leader == &leader) one.leaving = true;
}

void Folk::live() {
  if (!shownLine() && !blocked(changingRoom)) {
    if (fighting)
      hearHowItEnded();
    else if (leaving && !handsPresent())
      settle(), vanish();
  }
  if (!gone() && row.lives) row.lives(*this);
}

// The map has waited while they fought. Only the one who asked for the fight has something to say about it.
void Folk::hearHowItEnded() {
  constexpr double won = 2, lost = 3;
  const double result = std::exchange(global.NPC_battle_stage, 0);
  fighting = false;
  if (result != won && result != lost) return;
  const std::string words = voice() + (result == won ? " won" : " lost");
  if (isSaid(words)) say(*this, words);
  if (const auto then = result == won ? leader.won : leader.lost)
    then(*this);
  else if (result == won)
    leave();
}

// True while there is something to say about it.
bool Folk::handsPresent() {
  const auto& [item, count] = row.leaves.gives;
  if (!item || std::exchange(presented, true)) return false;
  hand(item, count);
  const std::string words = voice() + " gift";
  if (!isSaid(words)) return false;
  say(*this, words);
  return true;
}

void Folk::settle() {
  leaving = false;
  if (&row != &leader) return;
  const Leaving& way = row.leaves;
  reach(way.sets);
  handsPresent();
  if (way.joins == Town::none) return;
  (way.joins == Town::village ? global.NPC_count : global.City_NPC_count) += way.people;
  const std::string news = way.news.empty() ? std::string(row.name) + " joins" : std::string(way.news);
  join_city_NPC(news + (way.joins == Town::village ? " Log-In Village!" : " Bralken City!"));
}

// Whoever has made up its mind goes, even if the player does not wait for its last words.
void Folk::roomEnd() {
  if (leaving) settle(), destroy();
}

// ---- givers and residents

obj_Zuvo_QUEST_NPC::obj_Zuvo_QUEST_NPC(double id) : Folk(find(givers(), id), leaderOf(givers(), id), manner::giver) {}
std::string obj_Zuvo_QUEST_NPC::voice() const { return written(leader.id); }

obj_Zuvo_NPC::obj_Zuvo_NPC(double id) : Folk(find(residents(), id), leaderOf(residents(), id), manner::resident) {}
std::string obj_Zuvo_NPC::voice() const { return 'R' + written(leader.id); }
Character::Balloon obj_Zuvo_NPC::balloon() const {
  const Says* next = nextWords();
  return next && next->news ? news : silent;
}
