#include "battle/leaders/plugs.h"

#include "art/art.h"
#include "battle/fighters/fighter.h"
#include "battle/finish.h"
#include "tables/leaders.h"

namespace {

constexpr double hidden = -165;
constexpr double firstBanner = 84, bannerHeight = 48;  // where they leap in
constexpr double firstRow = 55, rowHeight = 22;        // where their plugs rest
constexpr Colour dark = 0xff222222;

}  // namespace

void placeLeaders() {
  int port = 0;
  for (const double one : {global.LeaderSkill_01, global.LeaderSkill_02, global.LeaderSkill_03})
    if (port++; leader(one)) spawn<obj_LeaderSkill>(hidden, firstBanner + bannerHeight * (port - 1), int(one), port);
}

void obj_LeaderSkill::create() {
  constexpr double firstLeap = 50;
  onScreen = true;
  depth = -900;
  sprite = &art::sprite("spr_Leader_FX_tab");
  image_index = iAm;
  alarm[slide] = Count;
  alarm[leap] = firstLeap + Count;
}

void obj_LeaderSkill::ring(int clock) {
  if (clock == slide) {
    Go = true;
    return;
  }
  stage = morph;
  sprite = &art::sprite("spr_Leader_FX_morph");
  image_index = 0;
  image_speed = 0.5;
  x = 0;
  Acting = true;
  if (const LeaderTrait* row = traitOfLeader(iAm)) begin(&row->trait);
}

void obj_LeaderSkill::step() {
  constexpr double gliding = 15, settling = 5;
  if (stage == tab && Go) x = std::min(0., x + gliding);
  if (stage == plug) y = std::max(firstRow + rowHeight * (Count - 1), y - settling);
  const LeaderTrait* row = traitOfLeader(iAm);
  if (!row) return;
  const BattleSide own(owner);
  if (stage == plug && row->rests && own.fighter() && row->rests({own, *this}, own.foe())) image_blend = dark;
  act(&row->trait);
}

void obj_LeaderSkill::animationEnd() {
  if (stage != morph) return;
  stage = plug;
  sprite = &art::sprite("spr_Leader_plugs");
  image_speed = 0;
  image_index = iAm;
}

// The results need the room.
void obj_LeaderSkill::draw(Canvas& canvas) {
  if (!battleOver()) canvas.draw(*sprite, int(image_index), x, y, {.blend = image_blend});
}

void obj_LeaderSkill::tell(const Tell& tell) const {
  Bearer::tell(tell);
  tell("iAm", iAm);
  tell("Acting", Acting);
}
