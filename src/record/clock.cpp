#include "record/clock.h"

#include "record/skills.h"
#include "tables/rooms.h"
#include "tables/species.h"

namespace {

constexpr int boardTime = 27000, patienceTime = 9000;  // frames: 15 and 5 minutes
constexpr int farm = 79;
constexpr int energyPause = 35;

int healthPause() {
  const double tier = ::tier(Skill::explorer);
  return tier == 0.5 ? 10 : tier == 0.75 ? 8 : tier == 1 ? 6 : 12;
}

void lower(double& timer) {
  if (timer > 0) timer--;
}

}  // namespace

std::function<void()> obj_CTRL_persistent::redrawChallenges = [] {};

bool night() { return device().hour > 18 || device().hour < 6; }

void addClocks(World& world) {
  for (Room& room : world.everyRoom())
    room.build = [number = room.number, build = std::move(room.build)] {
      if (const double rests = roomFacts(number).rests; rests >= 0) global.CanRecover = rests;
      if (build) build();
      if (number >= mainRoom && number != battleRoom) spawn<obj_CTRL_persistent>();
    };
}

void obj_CTRL_persistent::create() {
  visible = false;
  for (const double decoration : global.Deco) CanGrow |= decoration == farm;
  alarm[0] = 12;
  alarm[1] = energyPause;
}

void obj_CTRL_persistent::step() {
  ageMonster();
  countDown();
  restorePatience();
}

void obj_CTRL_persistent::ageMonster() {
  Monster& monster = active();
  monster.level = std::min(monster.level, 100.);
  if (monster.level >= 100) monster.xp = 0;
  if (global.AgeEnabled == 1)
    monster.age += device().second / 5'000'000.;
  else
    monster.age = 0, monster.lifespan = 50;
}

void obj_CTRL_persistent::countDown() {
  if (CanGrow)
    for (double& field : global.MeatField) field = field < 100 ? field + device().second / 1500. : 100;
  for (double* timer : {&global.Wood_Timer, &global.Stone_Timer, &global.Loot_Timer, &global.DesafioTimer})
    lower(*timer);
  if (global.DesafioTimer <= 0) {
    global.DesafioTimer = boardTime;
    redrawChallenges();
  }
  // Its last frame counts, too.
  if (global.XpBoosterTimer <= 0) global.XpBoosterTimer = 0, global.XpBooster = 1;
  lower(global.XpBoosterTimer);
  for (int i = 0; i < 50; i++) {
    double& pause = global.OneTimeActionNPC[i];
    pause = std::max(0., pause - 1);
  }
}

void obj_CTRL_persistent::restorePatience() {
  Monster& monster = active();
  if (monster.Pacience <= 0 && --global.pacienceTimer <= 0) monster.Pacience = 1;
  if (monster.Pacience > 0) global.pacienceTimer = patienceTime;
}

// Both stay off for good once they have rung in a room without recovery.
void obj_CTRL_persistent::ring(int alarm) {
  if (global.CanRecover != 1) return;
  this->alarm[alarm] = alarm == 0 ? healthPause() : energyPause;
  alarm == 0 ? restoreHealth() : restoreEnergy();
}

void obj_CTRL_persistent::restoreHealth() {
  Monster& monster = active();
  if (monster.hp >= monster.maxhp) return;
  const auto part = [&](double factor, double low, double high) {
    return std::floor(within(monster.maxhp * factor, low, high));
  };
  if (room().number != mainRoom)
    monster.hp += part(0.001, 1, 100);
  else if (monster.fome >= 100)
    monster.hp += part(0.005, 2, 250);
  else if (monster.machucado > 0 || monster.doente >= 20)
    monster.hp += part(0.003, 1, 150);
  else
    monster.hp += part(0.01, 3, 500);
}

void obj_CTRL_persistent::restoreEnergy() {
  Monster& monster = active();
  const bool well = monster.machucado == 0 && monster.fome <= 100 && monster.doente < 20;
  const bool rests = well || monster.EvoStage == Stage::babyI;  // who cannot go out to earn its food or medicine
  if (monster.Energy < 100 && rests) monster.Energy += has(Skill::fatigueCare) ? 3 : 1;
}
