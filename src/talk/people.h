// The people of the game as rows: quest givers on the maps, residents of village and city. What they say stands in
// data/dialogue/, so a row tells only what comes of it:
//
//   {.id = 5, .name = "Kivruax", .look = 586, .quest = 5,
//    .says = {{.when = "quest5=0", .sets = {5, 1}}},                 // after the first talk, its quest is at stage 1
//    .leaves = {.sets = {5, 4}, .joins = Town::village}},            // and so it goes once it was beaten
//
// A tap takes the first of `says` that holds. What it says is the passage named there, else that of the quest's stage:
// [5.0], [5.1] of a giver, [R12.3] of a resident. Where none holds, the passage of the stage is all there is.
#pragma once
#include <map>
#include <vector>

#include "record/when.h"
#include "talk/character.h"

struct Map;

// A quest comes to a stage, or is finished, or the way to another place is found.
constexpr double unchanged = -1, onward = -2;  // onward: to its next stage
struct Milestone {
  int quest = 0;
  double stage = unchanged;
  bool finished = false;
  int opens = -1;  // a map

  bool movesOn() const { return quest > 0 || opens >= 0; }
};
void reach(const Milestone& milestone);

struct Goods {
  int item = 0, count = 1;
};

enum class Town { none, village, city };

// How somebody goes away for good: in a flash, once its last words are read. It does so as well if the player walks off
// before that.
struct Leaving {
  Milestone sets = {};
  Town joins = Town::none;
  int people = 1;              // how many more live there now
  std::string_view news = {};  // "Timdruane and Mostraoth join"; usually its name and "joins"
  Goods gives = {};            // a farewell present; [30 gift] tells what it is
};

enum class Then { stays, leaves };

struct Says {
  When when = {};
  std::string_view words = {};  // a passage
  std::string_view adds = {};   // and another one after it
  Milestone sets = {};          // at once
  Then then = Then::stays;      // once it was read
  Opponent fight = {};          // then, too, and nobody asks the player
  std::string_view needs = {};  // what is to be done on the spot before anything follows; the elder's word for it
  bool (*isDone)() = nullptr;   // it is, and one only has to say so
  bool hurries = false;         // a clock begins to run: whoever comes had better bring what is asked for next
  bool news = false;            // a balloon calls the player to a resident, even if nothing moves on yet
  void (*also)(Character&) = nullptr;  // whatever else, at once; person.afterwards(...) waits for the last word
};

struct Person {
  double id = 0;
  std::string_view name;           // as it stands over its words
  double look = 0;                 // a species
  std::string_view rest = "idle";  // its pose
  int quest = 0;                   // which has its passages
  std::vector<Says> says = {};
  Leaving leaves = {};
  double follows = 0;                   // another one, whose words it shares, and with whom it leaves
  void (*lives)(Character&) = nullptr;  // in every frame, for those few who do something that no one else does
  // After a fight that it asked for, [5 won] or [5 lost] is said. Then a beaten one leaves and a victor stays, unless
  // these do something else.
  void (*won)(Character&) = nullptr, (*lost)(Character&) = nullptr;
  std::string voice = {};  // how its passages begin: "5", "R5"
};

// Each folder brings its people once, each with a number that nobody else has.
void addGivers(std::vector<Person> rows);
void addResidents(std::vector<Person> rows);
using People = std::map<double, Person>;  // by number
const People& givers();
const People& residents();
void forgetPeople();

// Whoever stands somewhere has something to say, at every stage of his quest at which he stands there.
void expectWords(const People& all, double id, std::string_view place, const When& when);

// What anybody of this look is called: his species, or else the person himself.
std::string_view nameOf(double look);
// What somebody says to the next tap: none of his rows may hold. A passage is empty when he has nothing to say.
const Says* nextWords(const Person& leader);
std::string nextPassage(const Person& leader);
// The talks that would move something on, and what each of them still needs.
std::vector<Lacks> stepsWith(const Person& leader);

// Places the givers of a map as data/givers.tsv tells.
void placeGivers(const Map& map);
struct Aim;
void tellOfGivers(std::vector<Aim>& aims);
// Somebody turns up in a flash, at the place that the open map has for it.
class obj_Zuvo_QUEST_NPC;
obj_Zuvo_QUEST_NPC& callGiver(double id);

// A character with a row of its own.
class Folk : public Character {
 public:
  const Person &row, &leader;  // the leader is the one whose words it speaks, mostly itself

  Folk(const Person& row, const Person& leader, const Manner& manner)
      : Character(row.id, manner), row(row), leader(leader) {}

  void create() override;
  std::string_view name() const override { return leader.name; }
  void talk() override;
  void leave() override;
  void live() override;
  void roomEnd() override;
  bool hasMoreToCome() const override { return leaving || fighting || Character::hasMoreToCome(); }
  bool calls() const override;

 private:
  void hearHowItEnded();
  bool handsPresent();
  void settle();
  bool leaving = false, presented = false;
  bool waits = false;  // for something that the player has yet to do
};

class obj_Zuvo_QUEST_NPC : public Folk {
 public:
  explicit obj_Zuvo_QUEST_NPC(double id);
  Balloon balloon() const override { return listens() && !nextPassage(leader).empty() ? talks : silent; }
};

class obj_Zuvo_NPC : public Folk {
 public:
  explicit obj_Zuvo_NPC(double id);
  Balloon balloon() const override;
};

// For the `lives` of somebody as large as a reef: asleep, nothing of it moves, and the sea floor is its bed.
void liesLikeRock(Character& shell);

// "You gave 5 ZuvoWood to Timdruane.", "Kivruax joins Log-In Village!"
void give_item_NPC(std::string text);
void join_city_NPC(std::string text);
void payPlayer(double bits);  // one sees and hears it
