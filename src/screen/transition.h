// Every change of screen: an overlay covers it, the room changes behind, the overlay lifts. While it exists, buttons
// and keys rest.
#pragma once
#include "engine/world.h"

// Styles: 0 black bars, 1 black fade, 2 white fade, 3 white circle, 4 swirl into a white fade, 5 gate, 6 side bars,
// 7 white fade. A call while a change runs is dropped; so is one to a room that does not exist.
void RoomTransition(int style, int room);
// The same, and the maps that waited for the player are built afresh when they are entered again.
void leaveForGood(int style, int room);

class obj_Transition : public Instance {
 public:
  int type = 0, target = 0;
  double percent = 0;           // how much is covered, 0 to 1
  bool forGood = false;         // kept rooms are forgotten
  int leading = 0;              // 0 covering the old room, 1 uncovering the new one
  bool canSave = true;          // until it has started an autosave
  bool CreateSaveIcon = false;  // a battle's results ask for an autosave on arrival

  void create() override;
  void beginStep() override;
  void drawOverlay(Canvas& canvas) override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override;

 private:
  void prepare() const;
  void saveOnArrival();
  double transSpeed = 0.08;
};

bool autosaves();  // it is switched on, and no fight of the story is still to be settled
void autosave();   // in a moment, if so

// Saves. When that fails, the player is told.
bool keepGame();
// The same for whoever wants to end the program. If they ask again within a minute of being told, they mean it and may
// go without.
bool mayLeave();

// Saves two frames after it appears.
class obj_Save_Icon : public Instance {
 public:
  void create() override;
  void ring(int alarm) override;
  void draw(Canvas&) override {}
};

// Saves whatever the autosave switch says, and may end the program afterwards.
class obj_ForceSave_Icon : public Instance {
 public:
  int acao = 0;  // 1: end the program once the game is saved

  void create() override;
  void ring(int alarm) override;
  void draw(Canvas& canvas) override;

 private:
  bool settled = false;
};
