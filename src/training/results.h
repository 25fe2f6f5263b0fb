// What a training brought, line by line. It is paid out once; the price is a tired and hungry partner.
#pragma once
#include "engine/world.h"

class obj_Training_Result_Screen : public Instance {
 public:
  int Etapa = 0;  // lines shown so far
  bool CanLeave = false;

  void create() override;
  void ring(int alarm) override;
  void step() override;
  void releaseAnywhere() override { leave(); }
  void keyDown(Key key) override;
  bool uses(Key key) override { return key == Key::Space; }
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override;

 private:
  double gain(int attempt) const;
  double sum() const { return gain(0) + gain(1) + gain(2); }
  double ResultXp() const;
  double FinalResult() const;
  void leave();
};
