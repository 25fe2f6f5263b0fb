// Numbers and icons that fly up from whoever was struck, strengthened or weakened.
#pragma once
#include "battle/side.h"

class obj_DmgMarker : public Instance {
 public:
  double dmg = 0;
  bool CRITICAL = false;
  void create() override;
  void ring(int alarm) override;
  void draw(Canvas& canvas) override;
};

// A stat's change, or a condition's bite, over one side's fighter.
class obj_StatDmgMarker : public SideObject {
 public:
  enum Icon { statIcon, burnIcon, poisonIcon };
  const Icon icon;
  double dmg = -1;  // below 0: no number
  obj_StatDmgMarker(int side, Icon icon, int frame) : SideObject(side), icon(icon) { image_index = frame; }
  void create() override;
  void ring(int alarm) override;
  void step() override;
  void draw(Canvas& canvas) override;

 private:
  bool falls() const;
};

void showDamage(double x, double y, double damage, bool critical);
// At the feet of a side's fighter: a frame of the stat icons, such as 5 for a weaker defence.
void showStatChange(BattleSide side, int frame);
