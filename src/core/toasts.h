// Short messages in the middle of the screen that go by themselves.
#pragma once
#include <string>

#include "engine/world.h"

// Refuses something: the message of a number, with the warning sound.
void warn(int code);
constexpr int saveDeleted = 28;  // the game begins anew when this one goes
constexpr int saveFailed = 29;

class obj_Warning : public Instance {
 public:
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
