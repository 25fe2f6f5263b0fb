// The table of the best ten. At the end of a run it takes the run in, and leads back to the lobby.
#pragma once
#include "engine/world.h"
#include "tower/scores.h"

class obj_Leaderboards_HUD : public Instance {
 public:
  void create() override;
  void ring(int alarm) override;
  void releaseAnywhere() override { leave(); }
  void keyUp(Key key) override;
  bool uses(Key key) override { return key == Key::Space && CanLeave; }
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override { tell("CanLeave", CanLeave); }

 private:
  void leave();
  BestRuns runs;
  bool CanLeave = false;
  int prompt = 0;
};

void placeTable(double aside = 0);  // to the left, where somebody stands beside it
