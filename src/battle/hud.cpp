#include "battle/hud.h"

#include <algorithm>
#include <array>

#include "art/art.h"
#include "art/interface/panels.h"
#include "battle/commands.h"
#include "battle/finish.h"
#include "screen/pieces.h"
#include "screen/text.h"

namespace {

constexpr int boxWidth = 240, boxHeight = 46, barWidth = 224;
constexpr double boxTop = 2, ownBox = 2, foeBox = screenWidth - boxWidth - 2;

void keepWithinBounds() {
  for (const BattleSide own : {playerSide, opponentSide})
    own.monster().hp = within(own.monster().hp, 0, own.monster().maxhp);
}

// Which of two equals is the stronger, as a frame of the small arrows: 0 and 1 even, 2 ahead, 3 behind.
int arrow(double own, double foe, bool player) { return own > foe ? 2 : own < foe ? 3 : player ? 0 : 1; }

art::Ramp healthColour(double full) { return full > 0.5 ? art::LEAF : full > 0.2 ? art::SAND : art::FIRE; }

}  // namespace

void obj_Top_Hud::create() {
  onScreen = true;
  depth = -1000;
}

// The end of the battle is judged by hit points of exactly 0.
void obj_Top_Hud::step() { keepWithinBounds(); }

void obj_Top_Hud::draw(Canvas& canvas) {
  keepWithinBounds();
  drawSide(canvas, playerSide);
  drawSide(canvas, opponentSide);
  if (const std::string advice = adviceForNewcomers(); !advice.empty()) {
    constexpr int width = 262, height = 20, top = 50;
    canvas.draw(art::panel(width, height, art::Frame::speech), (screenWidth - width) / 2, top);
    write(canvas, screenWidth / 2, top + height / 2, advice, {.align = atMiddle, .upright = atMiddle});
  }
  if (global.isInfinityMode != 1 || battleOver()) return;
  write(canvas, screenWidth / 2, 50, "Current Wave:", {.align = atMiddle});
  write(canvas, screenWidth / 2, 61, std::to_string(int(global.InfinityWaves) + 1),
        {.align = atMiddle, .font = art::display()});
}

// The opponent's half is the mirror image of the player's.
void obj_Top_Hud::drawSide(Canvas& canvas, BattleSide own) const {
  const bool player = own.player();
  const Monster& monster = own.monster();
  const double left = player ? ownBox : foeBox;
  canvas.draw(art::panel(boxWidth, boxHeight, player ? art::Frame::own : art::Frame::foe), left, boxTop);
  // Counted from the outer edge of the screen.
  const auto at = [&](double in) { return player ? left + in : left + boxWidth - in; };

  const double full = share(monster.hp, monster.maxhp);
  art::drawBar(canvas, left + 8, boxTop + 17, barWidth, 9, full, healthColour(full), !player);
  write(canvas, left + boxWidth / 2, boxTop + 17,
        number(std::ceil(monster.hp)) + " / " + number(std::floor(monster.maxhp)), {.align = atMiddle, .rimmed = true});

  const Sprite& icon = player && own->WhoIsPlayer == monster.zuvo
                           ? pictureOf(monster, "icon")
                           : art::sprite("d" + std::to_string(int(own->WhoIsPlayer)) + "_icon");
  canvas.draw(icon, 0, at(16), boxTop + 9, {.xscale = player ? 1. : -1.});
  write(canvas, at(28), boxTop + 5, fitting(art::text(), monster.shownName(), boxWidth - 74),
        {.align = player ? atStart : atEnd});
  write(canvas, at(boxWidth - 9), boxTop + 5, "Lv " + std::to_string(int(monster.level)),
        {.colour = 0xfff7e08a, .align = player ? atEnd : atStart});

  const BattleSide foe = own.foe();
  double in = 8;
  const auto badge = [&](std::string_view strip, double frame, double gap) {
    const Sprite& picture = art::sprite(strip);
    canvas.draw(picture, int(frame), at(in) - (player ? 0 : picture.width), boxTop + 29);
    in += picture.width + gap;
  };
  badge("spr_Family", own->BtlFamily, 1);
  badge("spr_EvoStage", monster.EvoStage, 3);
  badge("spr_ElemAttribute", own->BtlElem, 0);
  badge("spr_attri_Setas", arrow(own->ElemAtrDmgMod, foe->ElemAtrDmgMod, player), 2);
  badge("spr_Attribute", own->BtlAtt, 0);
  badge("spr_attri_Setas", arrow(own->AtrDmgMod, foe->AtrDmgMod, player), 4);
  std::array conditions{own->BtlAtkCOND, own->BtlSpAtkCOND, own->BtlExtraCOND};
  if (!player) std::ranges::reverse(conditions);  // these read from left to right on both sides
  for (const double condition : conditions)
    if (condition > 0) badge("spr_Status_Cond", condition, 1);

  // The gauge of the special move and the shield, each behind its sign.
  constexpr int gaugeWidth = 89;
  const Sprite& signs = art::sprite("spr_Gauge_Signs");
  const double gauges = at(player ? 143 : 143 + gaugeWidth), sign = at(player ? 134 : 134 + signs.width);
  canvas.draw(signs, 0, sign, boxTop + 27);
  art::drawBar(canvas, gauges, boxTop + 29, gaugeWidth, 5, own->Special / 100, art::SAND, player);
  canvas.draw(signs, 1, sign, boxTop + 35);
  art::drawBar(canvas, gauges, boxTop + 37, gaugeWidth, 5, own->Block / 100, art::BLUE, !player);
}
