// The course of a battle: both sides' values at its beginning, and who has won at its end.
#pragma once
#include "battle/side.h"

// What an element gains over another, for an attacker of a level: a bonus, a loss, or nothing.
double elementBonus(double attacker, double defender, double level);

// Who would win? What it costs to beat somebody, as a share of one's own health: at 1 one falls first. Both are taken
// as they are, with the health that they have in that fight.
double cost(const Monster& own, const Monster& foe);
constexpr double winnable = 0.5;  // just below it one still loses a fight in six, below 0.1 hardly any
bool hasLostTo(double species, const Monster& own);  // though it should have won, and has hardly grown since
// What helps it to win: special attack, or attack if it only bites. Nothing does if it only breathes, for its particles
// hurt as little as a hit can.
double Monster::*mainPower(const Monster& one);
constexpr double healthByCard = 6, healthOfAGlitch = 10;  // so many times the usual

class obj_Battle_CTRL : public Instance {
 public:
  enum Clock { reckon, identity, multiply };  // its alarms

  void create() override;
  void ring(int clock) override;
  void step() override;
  void draw(Canvas& canvas) override;
  void formChanged();  // somebody fights on as another species
  // Are both sides' values still to come? Whatever changed them now would be lost.
  bool reckoning() const { return alarm.running(reckon) || alarm.running(multiply); }

 private:
  void takeIdentity();
  void reckonStats();
  void multiplyOpponent();
  void glow();
  void darken();
  void judge();
  void learn() const;
  bool playerFell = false;
  double health = 1;  // the share of it that the player's partner came with
  double dusk = 0;    // how dark the place is
};
