// How the player steers the fighter: three commands that need time to come back, a shield that is held, and the special
// move once its gauge is full. And the countdown before which nothing of this works.
#pragma once
#include "battle/side.h"
#include "screen/controls.h"
#include "screen/countdown.h"

constexpr double commandTop = 268;  // the middle of the command buttons

// The one rule that wins fights, said during the first; later empty.
std::string adviceForNewcomers();

// Pressed by the pointer or held by its key; what it asks for happens when it is let go.
class FightButton : public SideObject {
 public:
  FightButton(int owner, Key key) : SideObject(owner), key(key) {}
  void press() override;
  void pointerLeave() override { pressed = false; }
  void release() override;
  void keyDown(Key down) override;
  void keyUp(Key up) override;

 protected:
  virtual bool mayPress() const = 0;
  virtual void act() = 0;
  const Key key;
  bool pressed = false;
};

class obj_Command_Button : public FightButton {
 public:
  enum Command { jump = 1, melee, ranged };
  const Command ID;
  explicit obj_Command_Button(Command command);

  void create() override;
  void step() override;
  void keyDown(Key down) override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override { tell("ID", ID); }
  bool uses(Key one) override { return Active && one != Key::Escape; }

 private:
  bool mayPress() const override;
  void act() override;
  bool Active = true;  // until somebody has fallen
};

// Held, it keeps the fighter behind its shield. It also runs both sides' shields.
class obj_BLOCK_button : public Instance {
 public:
  void create() override;
  void step() override;
  void press() override { raise(); }
  void release() override { lower(); }
  void pointerLeave() override { lower(); }
  void keyDown(Key key) override;
  void keyUp(Key key) override;
  void draw(Canvas& canvas) override;

 private:
  void runShields();
  void raise();
  void lower();
  bool pressed = false;
  bool waiting = false;  // it is held, and the shield rises as soon as it may
  bool ran = false;      // the shields, in this frame
  double rest[2] = {};   // of both sides' shields: frames below 0 until they fill again
};

// A side's special move: the player asks for it, the opponent takes it when it stands close.
class SpecialTrigger : public FightButton {
 public:
  explicit SpecialTrigger(int owner) : FightButton(owner, Key::Space) {}
  void create() override;
  void step() override;
  void draw(Canvas& canvas) override;

 private:
  bool ready() const { return BattleSide(owner)->Special == 100; }
  bool mayPress() const override;
  bool seesItsChance() const;
  void act() override;
  void fire();
};

class obj_Battle_Countdown : public Countdown {
 public:
  void create() override;
  void destroyed() override;
};
