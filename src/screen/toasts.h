// Short messages that go by themselves: in the middle of the screen, or floating beside what they tell of.
#pragma once
#include <string>

#include "engine/world.h"

// Why something is refused.
enum class Warning {
  none,
  notEnoughBits,
  notEnoughCores,
  restFirst,
  cannotConvertActive,
  alreadyHolding,
  levelTooLow,
  statAtMost,
  tooYoungToFight,
  eggCannotTrain,
  tooYoungForClones,
  noRoomForData,
  cannotHold,
  noPartner,
  cannotUse,
  cannotMoveActive,
  tooManyDecorations,
  noLeaderSlot,
  cannotConvertFavourite,
  notEnoughMaterial,
  tooWeak,
  unfitForChallenge,
  unfitForEvolution,
  notEnoughPoints,
  rearranging,
  cannotSell,
  cannotCollect,
  notEnoughEssence,
  saveDeleted,  // the game begins anew when this one goes
  saveFailed,
  loadFailed,
  deletionFailed,
};
// Tells it in a message with the warning sound; what is only known just now goes on after its words.
void warn(Warning reason, std::string more = {});

class obj_Warning : public Instance {
 public:
  std::string more;

  void create() override;
  void ring(int alarm) override;
  void draw(Canvas& canvas) override;
};

// Tells of something given (a little sound, under two seconds) or of somebody who joined.
class obj_Give_Item_HUD : public Instance {
 public:
  std::string Text;
  int snd = 0;  // 0 an item was given, 1 a resident joined

  void create() override;
  void ring(int alarm) override;
  void draw(Canvas& canvas) override;
};

// An item has just been taken: its picture and "+1" rise from the place.
class obj_OW_Item_Collect : public Instance {
 public:
  int item = 0;  // global.ItemCollected unless its maker says otherwise
  int _quantity = 1;

  void create() override;
  void ring(int alarm) override;
  void step() override { vspeed = -3; }
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override;
};
obj_OW_Item_Collect& showPickup(int item, int quantity, double x, double y);

// What was just paid or earned, near the top right of the screen.
class obj_bought_text : public Instance {
 public:
  double TotalPrice = 0;
  int isSell = 0;  // 1: earned

  void create() override;
  void ring(int alarm) override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override;
};
