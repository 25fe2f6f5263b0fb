// Battles, for whoever starts one.
//
//   startBattle({.foe = wildOpponent(28, 12), .alreadyHurt = 0.4});
#pragma once
#include "engine/world.h"
#include "record/state.h"

struct Mode;

struct Fight {
  Monster foe = {};      // complete; whoever wants another name or attacks that poison writes it over
  double reward = 1;     // of money and experience; only at 1, in the wild, things are dropped
  double condition = 0;  // what it suffers from already, and the share of its hit points that it has lost
  double alreadyHurt = 0;
  int card = 0;         // 1 to 4: called by a monster card of that level
  bool glitch = false;  // a glitched monster, with another nature every time
  int opensMap = -1;    // a guardian's fight: what a win opens
  bool quest = false;   // somebody on the map waits to hear how it ended
  int place = 0;        // the backdrop; 0 the one that belongs to where one comes from
  int tune = 0;         // 0 one that fits the opponent
  int backTo = 0;       // the room to which the results lead; 0 the one that is open
  const Mode* mode = nullptr;
};

// What makes several fights one: the chains of the challenges, the tower.
struct Mode {
  // Each time that the arena opens, before anybody stands in it: brings the next opponent, and an instance of its own
  // if something is to happen in every frame.
  void (*opens)(Fight& fight) = nullptr;
  // When the banner of the end has folded away. True if it goes on by itself, with nextFight() or results of its own;
  // else the usual results follow.
  bool (*ends)() = nullptr;
};

// Sets out for the arena. False, and nothing has happened, while another change of room runs.
bool startBattle(const Fight& fight);
void nextFight();   // the partner goes on with the health that it has left
void leaveArena();  // back to where it began
// After a fight that can open a map, its guardian has a word to say.
extern void (*lastWord)(Instance& results, int map, bool won);

// Opponents of a species at a level. Those of challenges, quests and the tower have trained and have middling
// individual values. In the wild nobody trains, and these are drawn anew; whom one expects there has middling ones,
// too.
Monster challenge_opponent_stats(double species, int level);
Monster wildOpponent(double species, int level);
Monster expectedOpponent(double species, int level);

// Writes the data of somebody met into the first free slot of the storage. False when there is none.
bool storeData(const Monster& foe);

void addBattleRooms(World& world);
