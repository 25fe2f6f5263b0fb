// How far the player has come: a pass with a photograph of the partner, and the way to the skills.
#include <algorithm>

#include "art/art.h"
#include "art/places/scenery.h"
#include "home/home.h"
#include "screen/chrome.h"
#include "screen/pieces.h"
#include "screen/sound.h"
#include "screen/transition.h"
#include "tables/challenges.h"
#include "tables/quests.h"
#include "tables/rooms.h"
#include "tables/species.h"

namespace {

// One comes only when a card calls it, another only to a challenge: nobody can have them.
bool canBeHad(const Species& one) {
  constexpr int calledByCard = 71, challenger = 435;
  return one.id != calledByCard && one.id != challenger;
}

class obj_Kelvar_Info : public Instance {
 public:
  void create() override {
    onScreen = true;
    for (const Species& one : allSpecies())
      if (canBeHad(one)) everySpecies++, species += global.bios[one.id] == 2;
    medals = int(std::ranges::count(global.medal, 1));
  }
  void draw(Canvas& canvas) override {
    canvas.draw(art::sprite("spr_Kelvar_Info"), 0, x, y);
    const std::string level = "Lv " + number(global.PlayerLv);
    write(canvas, x + 16, y + 14, fitting(art::display(), global.KelvarName, 300 - art::display().width(level)),
          {.font = art::display()});
    write(canvas, x + 320, y + 14, level, {.align = atEnd, .font = art::display()});
    drawPhotograph(canvas);
    const std::string values[] = {grouped(global.Money) + " Bits",
                                  std::to_string(species) + " / " + std::to_string(everySpecies),
                                  std::to_string(medals) + " / " + std::to_string(allChallenges().size()),
                                  grouped(global.TimesEvolved), grouped(global.EnemiesDefeated)};
    for (int i = 0; i < 5; i++) write(canvas, x + 318, y + 50 + 23 * i, values[i], {.align = atEnd});
    write(canvas, x + 16, y + 187, "To the next level", {.colour = 0xffd7c7f5});
    write(canvas, x + 320, y + 187, number(std::floor(global.PlayerXp)) + " / " + number(global.PlayerXpMax),
          {.align = atEnd});
    art::drawBar(canvas, x + 16, y + 200, 304, 9, share(global.PlayerXp, global.PlayerXpMax), art::SAND);
  }

 private:
  // The partner in the room that the player has furnished.
  void drawPhotograph(Canvas& canvas) const {
    const Monster& partner = active();
    canvas.drawPart(art::background(int(global.MainRoomBG)).frame(0), {212, 126, 312, 226}, x + 20, y + 50);
    if (partner.zuvo < 0) return;
    canvas.ellipse(x + 70, y + 140, 32, 5, black, .35);
    const Sprite& body = pictureOf(partner, "stature");
    canvas.draw(body, 0, x + 70, y + 141 + body.originY - body.height);
    write(canvas, x + 70, y + 157, fitting(art::text(), partner.shownName(), 104),
          {.colour = art::shade(art::STONE + 2), .align = atMiddle, .shadow = noShadow});
  }
  int species = 0, everySpecies = 0, medals = 0;
};

class obj_Unlock_KS_Button : public Control {
 public:
  void create() override {
    onScreen = true;
    sprite = &art::sprite("spr_Unlock_KS");
    image_index = !open();
  }
  static bool open() { return global.quest_finished[Quest::skills] == 1; }
  void act() override {
    if (!open()) return PlaySoundFX("snd_Locked");
    RoomTransition(0, skillRoom);
    PlaySoundFX("snd_Tree_Open");
  }
};

void build() {
  placeMenuFrame();
  spawn<obj_Kelvar_Info>(12, 46);
  spawn<obj_Unlock_KS_Button>(364, 46);
}

}  // namespace

void addProfile(World& world) { addRoom(world, profileRoom, build); }
