// A tap on a creature chooses it; it then opens its own analysis.
#include "art/art.h"
#include "art/interface/panels.h"
#include "battle/battle.h"
#include "battle/controller.h"
#include "screen/controls.h"
#include "screen/pieces.h"
#include "screen/sound.h"
#include "tables/species.h"
#include "world/camera.h"
#include "world/maps.h"
#include "world/wild/picker.h"
#include "world/wild/wild.h"

namespace {

// Whoever drags the map, or taps a dialogue or the results away, means nobody behind them.
obj_Zuvo_HUNT* underPointer() {
  obj_Zuvo_HUNT* nearest = nullptr;
  for (obj_Zuvo_HUNT& one : all<obj_Zuvo_HUNT>())
    if (one.under(pointerX(), pointerY()) && (!nearest || one.depth <= nearest->depth)) nearest = &one;
  return roaming() && !input().dragged && !onControl() ? nearest : nullptr;
}

}  // namespace

void obj_Select_Zuvo_Master::pressAnywhere() {
  meant = {};
  if (obj_Zuvo_HUNT* one = underPointer()) meant = *one;
}

// If nobody stands there any more, it is whom the pointer went down on, who has walked on.
void obj_Select_Zuvo_Master::releaseAnywhere() {
  if (global.MouseID != 0 && !exists<obj_Target_Opponent>()) return;  // it carries something
  obj_Zuvo_HUNT* one = underPointer();
  if (!one && roaming() && !input().dragged) one = meant.get();
  for (obj_Zuvo_HUNT& other : all<obj_Zuvo_HUNT>())
    other.selected = &other == one && other.acao != obj_Zuvo_HUNT::beaten && other.render == 1;
}

bool obj_Zuvo_HUNT::tooStrong() const {
  Monster partner = active(), foe = expectedOpponent(ini, iniLv);
  partner.maxhp = partner.hp;
  foe.maxhp *= boss() ? healthByCard : (IniType == glitch ? healthOfAGlitch : 1) * (1 - MyDamage);
  return cost(partner, foe) >= 1;
}

void obj_Target_Opponent::create() {
  depth = layer::popup;
  global.MouseID = 1;
  PlaySoundFX("snd_Click05");
}

void obj_Target_Opponent::step() {
  const bool movedOn = view().x != from.x || view().y != from.y;
  if (!whom || movedOn || (input().pressed && input().dragged)) destroy();
}

void obj_Target_Opponent::destroyed() {
  global.MouseID = 0;
  if (whom) whom->leaveAnalysis();  // whoever was chosen by the same tap is next
}

// One plate over its head and one under its feet, and a third where a warning is due. Near an edge of the view all move
// to the side that has room.
void obj_Target_Opponent::draw(Canvas& canvas) {
  if (!whom) return;
  constexpr double plateHalf = 52, margin = 8, upperHalf = 13, lowerHalf = 10, away = 4, wide = 88;
  const double half = std::max(plateHalf, std::ceil(art::text().width(whom->kind.name) / 2.) + margin);
  constexpr double gearButtons = 50, partnerHigh = 48;  // what lies over the map
  const View& seen = view();
  const double middle = within(whom->x, seen.x + half, seen.x + seen.width - half - gearButtons);
  const double top = seen.y + partnerHigh;
  const double warning = whom->tooStrong() ? 2 * lowerHalf - 1 : 0;  // how much further the lower plates reach
  double name = whom->overhead() - away - upperHalf, marks = whom->y + away + lowerHalf;
  if (name - upperHalf < top)
    name = std::max(marks - lowerHalf, top) + upperHalf, marks = name + upperHalf + lowerHalf;
  else if (marks + lowerHalf + warning > seen.y + seen.height)
    marks = name + upperHalf - lowerHalf - warning, name = marks - upperHalf - lowerHalf;

  const Sprite& plates = art::sprite("spr_Target_Opponent");
  // The ends of the upper plate move apart for a long name.
  const double left = plates.originX - plateHalf, right = plates.originX + plateHalf, high = plates.height;
  canvas.drawPart(plates.frame(0), {left, 0, left + half, high}, middle - half, name - plates.originY);
  canvas.drawPart(plates.frame(0), {right - half, 0, right, high}, middle, name - plates.originY);
  canvas.draw(plates, 1, middle, marks);
  write(canvas, middle, name - 9, whom->kind.name, {.align = atMiddle});
  art::drawBar(canvas, int(middle) - 44, int(name) + 2, int(wide), 6, 1 - whom->MyDamage, art::LEAF);
  drawMarks(canvas, middle - 45, marks - 7, whom->kind);
  write(canvas, middle + 45, marks - 5, "L" + number(whom->iniLv), {.colour = yellow, .align = atEnd});
  if (warning == 0) return;
  canvas.draw(plates, 1, middle, marks + warning);
  write(canvas, middle, marks + warning, "Too strong for now", {.colour = red, .align = atMiddle, .upright = atMiddle});
}
