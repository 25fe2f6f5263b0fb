// Questions that are answered with Yes or No. Yes carries out what was asked; whoever asked watches global.YesNo (1 No,
// 2 Yes) only to take back a pending step.
#pragma once
#include <functional>
#include <optional>

#include "screen/controls.h"
#include "tables/named-passages.h"

enum Question {
  deleteForNewGame = 1,
  evolveNow,
  isThatYourName,
  keepRebirth,
  chooseThisEgg,
  leaveBattle,
  deleteSaveFile,
  exitGame
};

// Asks, unless a question is open already. Name is what the question speaks of: the player's name, an egg.
bool askYesNo(Question question, std::string name = "");
// What Yes does. The folder that a question belongs to says so once.
void onYes(Question question, std::function<void()> action);

class obj_Warning_Yes_No : public Instance {
 public:
  int ID = 0;
  std::string Text;
  // Left and Right choose. Whoever would lose something or leave begins with No, and what holds for ever has to be
  // chosen.
  std::optional<bool> yesChosen = true;
  bool byKeys = false;
  std::string_view help() const { return byKeys && !yesChosen ? "arrow"_hint : ""; }
  Reading reading;

  void create() override;
  void destroyed() override;
  void pressAnywhere() override { reading.disturb(); }
  void keyDown(Key key) override;
  void step() override { reading.goOn(); }
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override { tell("ID", ID); }
  bool uses(Key) override { return true; }
};

class obj_Yes_No_Button : public Control {
 public:
  const bool yes;
  explicit obj_Yes_No_Button(bool yes) : yes(yes) {}

  void create() override;
  void keyDown(Key key) override;
  void keyUp(Key key) override;
  void draw(Canvas& canvas) override;
  bool ready() override;
  void act() override;

 private:
  bool chosen() const;
  bool means(Key key) const;
};
