// The quiet half of the game: in every room but the battle, time passes for the active monster, the jobs, the meat
// fields and the challenge board.
#pragma once
#include "engine/world.h"

class obj_CTRL_persistent : public Instance {
 public:
  // Draws two new challenges for each rank. The challenge board brings its own way of doing it.
  static std::function<void()> redrawChallenges;

  void create() override;
  void step() override;
  void ring(int alarm) override;

 private:
  void ageMonster();
  void countDown();
  void restorePatience();
  void restoreHealth();
  void restoreEnergy();
  bool CanGrow = false;  // a farm stood in the main room when the clock began
};

// From seven in the evening until six in the morning, by the clock on the player's wall.
bool night();

// Gives every room its clock, and says in which of them the active monster recovers.
void addClocks(World& world);
