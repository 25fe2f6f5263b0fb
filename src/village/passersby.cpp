// Two who are met on the way, once: one has dug up what is of no use to a digger, the other gives a word of advice.
#include "tables/data.h"
#include "tables/quests.h"
#include "tables/table.h"
#include "talk/people.h"
#include "village/town.h"
#include "world/maps.h"

namespace {

constexpr int digger = 1, traveller = 2;
double lookOf(int id) { return id == digger ? 579 : 29; }
std::string voiceOf(int id) { return 'O' + std::to_string(id); }

class obj_Zuvo_NPC_some : public Character {
 public:
  explicit obj_Zuvo_NPC_some(int id) : Character(id, manner::passerby) { look = lookOf(id); }

  Balloon balloon() const override { return met ? silent : news; }
  void talk() override {
    if (met) return;
    met = true;
    say(*this, voiceOf(int(ID)) + " met");
    if (ID == traveller) return leave();
    afterwards([](Character& one) {
      constexpr int spiritOfFire = 140;
      constexpr double anHour = 60 * 60 * 30;
      one.hand(spiritOfFire);
      one.rest = "dig_Down";
      global.OneTimeActionNPC[Pause::digging] = anHour;
    });
  }
  void animationEnd() override {
    if (sprite->name.ends_with("dig_Down")) destroy();
  }

 private:
  bool met = false;
};

// Until they have a home in the village.
bool isAbout(int id) {
  if (id == traveller) return When("!done12").holds();
  return When("quest10<3 !done10").holds() && global.OneTimeActionNPC[Pause::digging] <= 0;
}

}  // namespace

void addPassersby() {
  for (const int id : {digger, traveller}) {
    expectPassage(voiceOf(id) + " met");
    expectFace(voiceOf(id), lookOf(id));
  }
  for (const Map& map : maps())
    for (const Spot& spot : map.spotsOf("character"))
      if (spot.number() != digger && spot.number() != traveller)
        complain(placeOf(spot.kind), "village/passersby.cpp knows no character ", spot.name);
  furnish("passersby", [](const Map& map) {
    for (const Spot& spot : map.spotsOf("character"))
      if (isAbout(spot.number()))
        spawn<obj_Zuvo_NPC_some>(spot.x, spot.y, spot.number()).image_xscale = spot.left() ? -1 : 1;
  });
}
