// Several lights meet, and one shape stands there. It takes 14 seconds and cannot be broken off.
#pragma once
#include "evolution/scene.h"
#include "fusion/recipes.h"

class obj_KavrulEvo_Screen : public obj_Evo_Screen {
 public:
  explicit obj_KavrulEvo_Screen(const Fusion& fusion) : obj_Evo_Screen(*fusion.into), fusion(fusion) {
    scale = 2;  // several share the screen
  }

  void create() override;

 protected:
  int chosen() const override { return int(global.BoxSelectedToKavrul[0]); }
  std::string title() const override { return "Kavrul Evolution!"; }
  void become() override;
  void leave() override;
  void drawBefore(Canvas& canvas) override;
  std::string tunnel() const override { return "spr_KavBG_0"; }

 private:
  const Fusion& fusion;
};

void forgetFusion();  // nobody is chosen any more
