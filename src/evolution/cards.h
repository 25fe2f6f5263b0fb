// The screen on which the next shapes of a monster wait.
#pragma once
#include "evolution/evolution.h"
#include "evolution/requirements.h"
#include "screen/list.h"

void buildEvolutionRoom();
void addEvolutionQuestion();  // whether to go on: Yes begins it

// One thing that the monster may become. It is read anew in every frame, for what is asked may be met at any time.
class obj_EvoCards : public ListItem {
 public:
  const int ID;         // its number among the cards of a species
  bool CanEvo = false;  // the player has said Yes to it
  explicit obj_EvoCards(int number);

  void create() override;
  void step() override;
  void act() override;
  void drawItem(Canvas& canvas) override;
  void tell(const Tell& tell) const override;

 private:
  bool isReady() const;
  void begin();
  const Species* target = nullptr;
  const EvolutionVariant* offer = nullptr;  // what is asked for it just now
};

// The monster as the requirements see it.
class obj_CurrentZuvo : public Instance {
 public:
  void create() override;
  void draw(Canvas& canvas) override;
};
