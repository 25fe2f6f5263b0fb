// The options: five switches and two commands. And the credits that one of them rolls.
#pragma once
#include "screen/controls.h"

void addOptionRooms(World& world);
void turnFullScreen();  // on or off, wherever the player is

enum class Option { music = 1, soundEffects, voices, credits, deleteSave, autoSave, fullScreen };

class obj_OptionBut01 : public Control {
 public:
  const Option iAm;
  explicit obj_OptionBut01(Option option) : iAm(option) {}
  void create() override;
  bool ready() override;
  void act() override;
  void draw(Canvas& canvas) override;
};

class obj_Options_But02 : public Control {
 public:
  const Option iAm;
  explicit obj_Options_But02(Option option) : iAm(option) {}
  void create() override;
  void act() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override { tell("_switch", on() ? 0 : 1); }

 private:
  bool on() const;
};

class obj_credits : public Instance {
 public:
  void create() override;
  void pressAnywhere() override { spd = 0; }
  void putDown() override { spd = 2; }
  void step() override;
  void endStep() override { YY -= spd; }
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override { tell("YY", YY); }

 private:
  double spd = 2, YY = screenHeight;
  std::vector<std::string> lines;
};
