// The board: eight challenges on offer, two of each rank.
#pragma once
#include "screen/list.h"
#include "tables/challenges.h"

void buildChallengeBoard();
// Draws two new offers for each rank.
void drawChallengeOffers();

class obj_Challange_Button : public ListItem {
 public:
  const int iAm;  // the challenge
  explicit obj_Challange_Button(int challenge);

  void act() override;
  void drawItem(Canvas& canvas) override;
  void tell(const Tell& tell) const override;

 private:
  void start();
  const Challenge& row;
};

// The bar beside the cards, and the money above it.
class obj_ChallengeHUD : public ScrollBar {
 public:
  obj_ChallengeHUD();
  void draw(Canvas& canvas) override;
};

// Brings other challenges, for a coin.
class obj_ReRoll_Challenge_Button : public Control {
 public:
  void create() override;
  void act() override;
  void draw(Canvas& canvas) override;
};

// Who would have to fight, and how they feel.
class obj_Challenge_Inspect_Menu : public Instance {
 public:
  void create() override;
  void draw(Canvas& canvas) override;
};
