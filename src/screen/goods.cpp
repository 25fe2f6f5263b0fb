#include "screen/goods.h"

#include "screen/sound.h"
#include "tables/items.h"

namespace {

constexpr double untilItRuns = 25;                               // frames that an arrow is held
constexpr double lessLeft = 20, moreLeft = 88, arrowsDown = 17;  // on the panel of a deal
constexpr Colour pale = 0xffe7ffff;

}  // namespace

void drawCell(Canvas& canvas, const ListItem& cell, std::string_view place, int frame, double item, bool chosen) {
  const double owned = item > 0 ? global.Mitem[int(item)] : 0;
  const Look tint{.blend = cell.ImClicked ? pressedTint : white};
  canvas.draw(art::sprite(place), frame, cell.x, cell.y, tint);
  drawItem(canvas, item, cell.x, cell.y - 2, {.look = owned > 0 ? tint : missing});
  if (owned > 0) drawAmount(canvas, cell.x + 16, cell.y + 4, "x" + number(owned));
  if (chosen) canvas.draw(art::sprite("spr_Item_Place_Light"), 0, cell.x, cell.y);
}

void drawRow(Canvas& canvas, const ListItem& row, double id, bool chosen, std::optional<double> stock) {
  const Item& thing = item(id);
  const bool soldOut = stock && *stock <= 0;
  const Look tint{.blend = row.ImClicked ? pressedTint : white};
  canvas.draw(art::sprite("spr_Store_Drawer"), chosen, row.x - 8, row.y - 1, tint);
  canvas.draw(art::sprite("spr_Store_Kinds"), thing.category, row.x - 3, row.y - 1, tint);
  write(canvas, row.x + 16, row.y + 2, soldOut ? "Out of stock..." : thing.name, {.colour = soldOut ? quiet : pale});
  if (stock && !soldOut) write(canvas, row.x + 184, row.y + 2, "X " + number(*stock), {.colour = pale, .align = atEnd});
}

void drawLabel(Canvas& canvas, double x, double y, int width, int height, double id, std::string_view told,
               std::string_view remark) {
  canvas.draw(art::paper(width, height), x, y);
  if (id <= 0) return;
  const double left = x + 13, right = x + width - 12;
  write(canvas, left, y + 9, item(id).name, {.colour = paleInk, .shadow = noShadow});
  write(canvas, right, y + 9, remark, {.colour = paleInk, .align = atEnd, .shadow = noShadow});
  canvas.rectangle({left, y + 20, right, y + 21}, art::shade(art::SAND + 4));
  write(canvas, left, y + 25, gameText(told), {.colour = ink, .shadow = noShadow, .width = int(right - left)});
}

void drawDeal(Canvas& canvas, double x, double y, int width, bool chosen, double unitPrice) {
  canvas.draw(art::panel(width, 36, art::Frame::speech), x, y);
  write(canvas, x + (lessLeft + moreLeft) / 2, y + 11, chosen ? number(global.amountToBuy) : "--",
        {.align = atMiddle, .font = art::display()});
  write(canvas, x + 108, y + 7, "Total", {.colour = quiet});
  write(canvas, x + width - 92, y + 18, chosen ? grouped(global.amountToBuy * unitPrice) : "---",
        {.colour = yellow, .align = atEnd});
}

// ---- how many

void AmountArrow::create() {
  called = kind.name;
  sprite = &art::sprite("spr_Arrows");
  image_index = more;
  image_alpha = ready();
}

double AmountArrow::most() const { return std::min<double>(kind.most(), mostAtOnce); }

bool AmountArrow::ready() { return more ? global.amountToBuy < most() : most() > 0 && global.amountToBuy > 1; }

void AmountArrow::press() {
  Control::press();
  if (ImClicked) alarm[0] = untilItRuns;
}

void AmountArrow::pointerLeave() {
  Control::pointerLeave();
  running = false;
}

void AmountArrow::release() {
  running = false;
  Control::release();
}

void AmountArrow::ring(int) { running = ImClicked; }

void AmountArrow::change() { global.amountToBuy = within(global.amountToBuy + (more ? 1 : -1), 1, most()); }

void AmountArrow::act() {
  if (!ready()) return;
  change();
  if (!kind.sound.empty()) PlaySoundFX(kind.sound);
}

// An amount is only kept in bounds while there is something to count.
void AmountArrow::step() {
  if (most() > 0) global.amountToBuy = within(global.amountToBuy, 1, most());
  if (running && ready()) {
    change();
    if (kind.ticks) PlaySoundFX(kind.sound);
  }
  image_alpha = ready();
}

void placeAmountArrows(double x, double y, const AmountArrow::Kind& kind) {
  spawn<AmountArrow>(x + lessLeft, y + arrowsDown, false, kind);
  spawn<AmountArrow>(x + moreLeft, y + arrowsDown, true, kind);
}
