// Things for use or for sale, as every list shows them: in cells, in rows, on a label of paper; and the two arrows that
// choose how many.
#pragma once
#include "screen/list.h"
#include "screen/pieces.h"

// A cell of 37 pixels on its own place (a frame of spr_Item_Place or spr_Bag_Pocket). What is not owned is a shadow.
void drawCell(Canvas& canvas, const ListItem& cell, std::string_view place, int frame, double item, bool chosen);
// A drawer, 16 pixels high, with the kind of the thing and its name. A merchant's stock stands at its end.
void drawRow(Canvas& canvas, const ListItem& row, double item, bool chosen, std::optional<double> stock = {});
// Paper with the name of a thing, a remark such as "Has: 3" beside it, and what is told of it below.
void drawLabel(Canvas& canvas, double x, double y, int width, int height, double item, std::string_view told,
               std::string_view remark);
// A panel, 36 pixels high, with the amount between its two arrows and what it comes to; room for a button at its end.
void drawDeal(Canvas& canvas, double x, double y, int width, bool chosen, double unitPrice);

constexpr int mostAtOnce = 99;  // of one thing, in one deal

// Less or more of global.amountToBuy. A tap changes it by one; held, an arrow runs after a moment, and letting it go
// counts once more. It is gone where it leads nowhere.
class AmountArrow : public Control {
 public:
  struct Kind {
    std::string_view name;                            // whoever asks for the arrow knows it by that of its screen
    std::function<double()> most = [] { return 0; };  // how many there may be; 0 while nothing is chosen
    std::string_view sound{};
    bool ticks = false;  // the sound is heard at each step of a running arrow
  };
  AmountArrow(bool more, const Kind& kind) : more(more), kind(kind) { onScreen = true; }

  void create() override;
  void press() override;
  void pointerLeave() override;
  void release() override;
  void ring(int alarm) override;
  void step() override;
  bool ready() override;
  void act() override;

 private:
  double most() const;
  void change();
  const bool more;
  const Kind kind;
  bool running = false;
};
// Both arrows of a panel drawn by drawDeal at the same place.
void placeAmountArrows(double x, double y, const AmountArrow::Kind& kind);
