// From the program's start to play: the maker's logo, the title, the main menu.
#pragma once
#include "engine/world.h"

void addStartRooms(World& world);

// Goes on with a saved game, in the main room. 0 when there is none or it cannot be read.
int LoadGame(int slot);
// Goes on where the main room was last opened.
bool restoreSnapshot();
// The player closes the window. At home and on its screens the game is saved first, and so is what was found out in the
// world, if nobody speaks and autosave is on. But while something is half done, a monster in the hand or a price paid,
// the last save is the better one. False when the save failed: the player is told.
bool mayClose();

class obj_Hesk_Logo : public Instance {
 public:
  void create() override;
  void ring(int alarm) override;
  void step() override;
  void releaseAnywhere() override;

 private:
  double imgAlpha = 0;
  bool sob = true;  // fading in
};

class obj_Game_Title : public Instance {
 public:
  enum { fadingIn, waiting, slidingUp, awaitingClick, menu };
  int Stage = fadingIn;

  void create() override;
  void ring(int alarm) override;
  void step() override;
  void releaseAnywhere() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override;

 private:
  void showMenu();
  bool pisc = false;  // the click prompt is in the dark part of its blinking
};

class obj_MainMenu_Buttons : public Instance {
 public:
  enum Entry { newGame, continueGame };
  const Entry entry;
  explicit obj_MainMenu_Buttons(Entry entry) : entry(entry) {}

  void create() override;
  void press() override;
  void pointerLeave() override;
  void release() override;
  void draw(Canvas& canvas) override;
  bool reachable() override;

 private:
  bool ImClicked = false;
};

// Held for 67 frames, it brings back the game as it was when the main room last opened.
class obj_Emergency_Button : public Instance {
 public:
  void create() override;
  void press() override;
  void release() override;
  void pointerLeave() override;
  void step() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override;
  bool reachable() override { return true; }

 private:
  bool clicked = false;
  int charge = 0;
};
