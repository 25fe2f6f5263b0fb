// The moment in which a monster becomes somebody else.
#pragma once
#include "evolution/evolution.h"

class obj_Evo_Screen : public Instance {
 public:
  const Species* target = nullptr;  // whoever begins the scene says what the monster turns into

  void create() override;
  void ring(int moment) override;
  void step() override;
  void animationEnd() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override;
  double veil() const { return alph; }

 private:
  enum Phase { clearing = 1, whitening, newForm, leaving };
  enum MonsterPhase { plain = 1, turningWhite, appearing };
  void change();
  void leave();
  int DA = 0;  // the slot
  int Phase = clearing, ZuvoPhase = plain;
  double alph = 1;      // of the white over everything
  double Zuvoalph = 0;  // of the white over the monster
  bool over = false;
};

// A black band that slides in from one side with a few large words.
class EvolutionBanner : public Instance {
 public:
  enum Side { fromLeft, fromRight };
  EvolutionBanner(Side side, std::string words, std::function<double()> veil);

  void create() override;
  void step() override;
  void draw(Canvas& canvas) override;

 private:
  const Side side;
  const std::string words;
  const std::function<double()> veil;  // how white the scene is that it belongs to
  bool move = true;
};
