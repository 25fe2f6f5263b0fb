// Numbers and icons that fly up from whoever was struck, strengthened or weakened.
#pragma once
#include "battle/side.h"

// The frames of the stat icons. Whatever goes down falls, all others rise.
enum StatIcon {
  atkUp,
  atkDown,
  spAtkUp,
  spAtkDown,
  defUp,
  defDown,
  spDefUp,
  spDefDown,
  attacksUp,
  attacksDown,
  defencesUp,
  defencesDown,
  atkUpDefDown,
  atkAndDefUp = 16,
  atkAndDefDown,
  focusUp,
  atkByCriticalUp = 20,
  spAtkByCriticalUp,
  spAtkAndFocusDown,
  spAtkAndDefUp
};
bool falls(StatIcon icon);

class obj_DmgMarker : public SideObject {
 public:
  using SideObject::SideObject;  // of whoever was struck
  double dmg = 0;
  bool CRITICAL = false;
  void create() override;
  void ring(int alarm) override;
  void step() override;
  void draw(Canvas& canvas) override;

  double top() const;  // the middle of its highest line
  bool beside(double place) const { return std::abs(x - place) < 40; }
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
  bool sinks() const { return icon == statIcon && falls(StatIcon(image_index)); }
};

void showDamage(BattleSide victim, double x, double y, double damage, bool critical);
void showDamage(BattleSide victim, double damage, bool critical = false);  // over its head
// At the feet of a side's fighter.
void showStatChange(BattleSide side, StatIcon change);
