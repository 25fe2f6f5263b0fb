#include "talk/people.h"

#include <utility>

#include "record/items.h"
#include "record/state.h"
#include "screen/controls.h"
#include "screen/dialogue.h"
#include "screen/sound.h"
#include "screen/toasts.h"
#include "tables/data.h"
#include "tables/species.h"
#include "tables/table.h"
#include "talk/answers.h"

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

void add(People& all, std::vector<Person>& rows, std::string_view kind, const std::string& voice) {
  for (Person& row : rows) {
    if (all.contains(row.id))
      complain(row.name, " and ", all.at(row.id).name, " are both ", kind, ' ', written(row.id),
               ": each needs a number of their own");
    row.voice = voice + written(row.id);
    all[row.id] = std::move(row);
  }
}

void toast(std::string text, int sound) {
  auto& message = spawn<obj_Give_Item_HUD>(screenWidth / 2, screenHeight / 2);
  message.Text = std::move(text);
  message.snd = sound;
}

}  // namespace

void addGivers(std::vector<Person> rows) { add(everybody().givers, rows, "giver", ""); }
void addResidents(std::vector<Person> rows) { add(everybody().residents, rows, "resident", "R"); }
void forgetPeople() { everybody() = {}; }
const People& givers() { return everybody().givers; }
const People& residents() { return everybody().residents; }

void reach(const Milestone& milestone) {
  if (milestone.opens >= 0) global.MapUnlocked[milestone.opens] = 1;
  if (milestone.quest == 0) return;
  double& stage = global.quest[milestone.quest];
  if (milestone.stage == onward)
    stage++;
  else if (milestone.stage != unchanged)
    stage = milestone.stage;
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

namespace {
// Does he say the passage of this stage, and not one that a row names?
bool needsWords(const Person& one, int stage) {
  const auto saysThem = [&](const Says& talk) { return talk.words.empty() && talk.when.allows(one.quest, stage); };
  return one.says.empty() || std::ranges::any_of(one.says, saysThem);
}

// Does his quest come to this stage while he stands there? Whoever has spoken stays until the place is entered again.
bool isHeard(const Person& one, int stage, const When& there) {
  if (!there.allows(one.quest, stage) && !there.allows(one.quest, stage - 1)) return false;
  const auto begins = [&](const When& when) {
    return when.allows(one.quest, stage) && !when.allows(one.quest, stage - 1);
  };
  if (stage == 0 || begins(there) || std::ranges::any_of(one.says, begins, &Says::when)) return true;
  const auto sets = [&](const Milestone& reached) { return reached.quest == one.quest && reached.stage == stage; };
  const auto stays = [&sets](const auto& talk) { return talk.then == Then::stays && sets(talk.sets); };
  for (const People* people : {&givers(), &residents()})
    for (const auto& [id, other] : *people)
      if ((&other != &one && sets(other.leaves.sets)) || std::ranges::any_of(other.says, stays)) return true;
  return std::ranges::any_of(answers(), [&stays](const auto& answer) { return stays(answer.second); });
}

void expectQuestion(std::string_view passage) {
  if (answersLeadingOn(passage).empty())
    complain(placeOf(passages().find(passage)->first), '[', passage, "] must end with a question that leads on");
}
}  // namespace

void expectWords(const People& all, double id, std::string_view place, const When& when) {
  const Person& leader = leaderOf(all, id);
  constexpr int lastStage = 50, patient = 50;  // who sleeps
  std::string before;                          // what he says until then
  for (int stage = 0; stage <= (leader.quest ? lastStage : 0); stage++) {
    const std::string words = leader.voice + '.' + std::to_string(stage);
    if (passages().contains(words)) {
      if (isHeard(leader, stage, when)) {
        expectPassage(words);
        // Whoever has said no, or failed, is asked again; whoever has given what was wanted is not.
        const Answer* yes = answerLeadingTo(before, leader.quest, stage);
        const bool given = yes && !yes->takes.empty();
        if (!given && !answersLeadingOn(before).empty()) expectQuestion(words);
        // And who is asked again was asked before.
        if (!before.empty() && answerLeadingTo(words, leader.quest, stage)) expectQuestion(before);
      }
      before = words;
    } else if (before.empty() && id != patient && when.allows(leader.quest, stage) && needsWords(leader, stage)) {
      expectPassage(words, place);
    }
  }
}

void Folk::create() {
  look = row.look, rest = row.rest;
  Character::create();
}

std::string_view nameOf(double look) {
  if (const std::string_view name = species(look).name; !name.empty()) return name;
  for (const People* people : {&residents(), &givers()})
    for (const auto& [id, person] : *people)
      if (person.look == look) return person.name;
  return {};
}

const Says* nextWords(const Person& leader) {
  const auto found = std::ranges::find_if(leader.says, [](const Says& one) { return one.when.holds(); });
  return found == leader.says.end() ? nullptr : &*found;
}

namespace {
std::string passageOf(const Person& leader, const Says* next) {
  if (next && !next->words.empty()) return std::string(next->words);
  return passageAt(leader.voice, leader.quest ? global.quest[leader.quest] : 0);
}
}  // namespace

std::string nextPassage(const Person& leader) { return passageOf(leader, nextWords(leader)); }

std::vector<Lacks> stepsWith(const Person& leader) {
  std::vector<Lacks> steps;
  const auto hear = [&](const Lacks& first, const Says* said) {
    if (said && (said->sets.movesOn() || said->then == Then::leaves)) {
      steps.push_back(first);
      // Whoever wants a fight at once is worth the way only when it can be won; and where a clock begins to run, only
      // with all that will be asked for.
      if (said->fight.species) std::ranges::copy(lacksAgainst(said->fight), std::back_inserter(steps.back()));
      const std::string words = said->hurries ? passageAt(leader.voice, said->sets.stage) : passageOf(leader, said);
      for (const Lacks& then : answersLeadingOn(words))
        std::ranges::copy_if(then, std::back_inserter(steps.back()),
                             [said](const Lack& one) { return said->hurries || one.word == "strength"; });
      return;
    }
    for (const std::string& words : {passageOf(leader, said), std::string(said ? said->adds : "")})
      for (const Lacks& then : answersLeadingOn(words)) {
        steps.push_back(first);
        steps.back().insert(steps.back().end(), then.begin(), then.end());
      }
  };
  for (const Says& one : leader.says) {
    Lacks lacks = one.when.lacks();
    if (lacks.empty() && !one.needs.empty()) {
      if (!one.isDone || !one.isDone()) lacks.push_back({one.needs});
      return {lacks};
    }
    hear(lacks, &one);
    if (lacks.empty()) return steps;  // nobody hears what comes after it
  }
  hear({}, nullptr);
  return steps;
}

namespace {
// A talk would move something on at once, and the line at the top names him.
bool wantsAWord(const Person& leader) { return std::ranges::any_of(stepsWith(leader), &Lacks::empty); }
}  // namespace

void Folk::talk() {
  static const Says justWords;
  const Says* next = nextWords(leader);
  const Says& said = next ? *next : justWords;
  if (const std::string words = passageOf(leader, next); !words.empty()) say(*this, words);
  if (!said.adds.empty()) say(*this, said.adds);
  reach(said.sets);
  if (said.then == Then::leaves) leave();
  if (said.fight.species) fight(said.fight);
  if (said.also) said.also(*this);
}

// ---- what follows

void Folk::leave() {
  for (Folk& one : all<Folk>())
    if (&one.leader == &leader) one.leaving = true;
}

bool Folk::calls() const { return Character::calls() || (waits && balloon() != silent && wantsAWord(leader)); }

void Folk::live() {
  if (const TalkBox* box = shownLine(); box && box->originInstance.get() == this) waits = !wantsAWord(leader);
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
  const std::string words = leader.voice + (result == won ? " won" : " lost");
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
  const std::string words = leader.voice + " gift";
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

void liesLikeRock(Character& shell) {
  shell.HasShadow = false;
  const bool asleep = shell.sprite->name.ends_with("sleep");
  shell.image_speed = asleep ? 0 : 0.3;
  if (asleep) shell.image_index = 1;
}

obj_Zuvo_QUEST_NPC::obj_Zuvo_QUEST_NPC(double id) : Folk(find(givers(), id), leaderOf(givers(), id), manner::giver) {}

obj_Zuvo_NPC::obj_Zuvo_NPC(double id) : Folk(find(residents(), id), leaderOf(residents(), id), manner::resident) {}
Character::Balloon obj_Zuvo_NPC::balloon() const {
  const Says* next = nextWords(leader);
  return wantsAWord(leader) || (next && next->news) ? news : silent;
}
