// The medals: one for every challenge that was ever won.
#pragma once
#include "screen/list.h"
#include "tables/challenges.h"

void buildMedalRoom();

// Its metal tells the rank, its face is that of the last opponent. Without a win it hangs dark and locked.
void drawMedal(Canvas& canvas, const Challenge& row, double x, double y, const Look& look = {});

class obj_Medal : public ListItem {
 public:
  const int ID;
  explicit obj_Medal(const Challenge& row);

  void step() override;
  void endStep() override;
  void act() override;
  void drawItem(Canvas& canvas) override;
  void tell(const Tell& tell) const override;

 private:
  const Challenge& row;
};

// Tells of the chosen medal.
class obj_medalHUD : public Instance {
 public:
  int ID = 0;  // 0 none

  void create() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override { tell("ID", ID); }
};
