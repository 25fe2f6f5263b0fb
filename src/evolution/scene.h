// The moment in which a monster becomes somebody else, alone or together with others.
#pragma once
#include "evolution/evolution.h"

// The same figure in one colour.
Picture filled(const Picture& picture, Colour colour);

class obj_Evo_Screen : public Instance {
 public:
  explicit obj_Evo_Screen(const Species& target) : target(target) {}

  void create() override;
  void ring(int moment) override;
  void step() override;
  void animationEnd() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override;
  double veil() const { return alph; }

 protected:
  enum Phase { clearing = 1, whitening, newForm, leaving };
  enum MonsterPhase { plain = 1, turningWhite, appearing };
  // What differs where several become one.
  virtual int chosen() const { return int(global.ZuvoInBattle); }
  virtual std::string title() const { return global.slot[DA].shownName() + " Zuvovolve to..."; }
  virtual void become() { evolve(global.slot[DA], target); }
  virtual void leave();
  virtual void drawBefore(Canvas& canvas) { drawMonster(canvas); }
  virtual std::string tunnel() const { return "spr_EvoBG_0"; }  // the light behind it: 1 on the way, 2 as it bursts

  void drawMonster(Canvas& canvas) const;
  const Species& target;  // what the monster turns into
  int DA = 0;             // the slot
  double scale = 3;       // of everybody who is shown, so that growing looks like it
  int Phase = clearing, ZuvoPhase = plain;
  double Zuvoalph = 0;  // of the white over the monster

 private:
  void change();
  double alph = 1;  // of the white over everything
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
