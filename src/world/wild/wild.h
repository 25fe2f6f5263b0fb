// A creature that lives on a map. It strolls, rests, cheers and sulks. A tap takes a closer look at it, a second one
// begins the fight.
//
//   spawn<obj_Zuvo_HUNT>(x, y, 253, 70, 10000, obj_Zuvo_HUNT::glitch);
#pragma once
#include "engine/world.h"
#include "world/stroll.h"

class obj_Hunt_Food;
struct Species;

class obj_Zuvo_HUNT : public Instance {
 public:
  enum Acao { idle, walks, seeks, eats, happy, angry, hit, beaten, frozen, fed };
  enum Status { healthy, burnt, iced, poisoned, paralysed };  // as in battle
  static constexpr int ordinary = 0, glitch = 10;             // and 1 to 4: called by a monster card of that level

  const double ini;             // its species
  const int iniLv;              // its level
  double CaptureLevel;          // once fed it is caught one time in so many
  int IniType;                  // ordinary, glitch or the level of its card
  double MyDamage = 0;          // the share of its hit points that it has lost; at 1 it falls
  Status MyStats = healthy;     // it takes this into the fight
  bool GlitchInfected = false;  // nothing will be left of it
  bool selected = false;        // the player's choice, and
  bool InAnalysis = false;      // under analysis
  double render = 1;            // how much of it has appeared
  Acao acao = idle;

  obj_Zuvo_HUNT(double ini, int iniLv, double CaptureLevel, int IniType = ordinary);
  bool boss() const { return IniType >= 1 && IniType <= 4; }
  bool tooStrong() const;                          // for the partner, as it is now: who fights it will hardly win
  double Height() const { return -body.top / 2; }  // of its middle over the ground
  double overhead() const;                         // where there is room for a sign
  Box ground() const;                              // where it stands: there it meets rocks, traps and food
  void leaveAnalysis();

  // What food and gear do to it.
  void feed();
  void sulk(double frames);
  void stun(double frames, bool shaking = false);
  void afflict(Status status);

  void create() override;
  void ring(int alarm) override;
  void release() override;
  void step() override;
  void contacts() override;
  void outside() override;
  void roomEnd() override;
  void destroyed() override;
  void draw(Canvas& canvas) override;
  bool reachable() override;
  void tell(const Tell& tell) const override;

  const Species& kind;

 private:
  enum Clock { decision = 0, timedState = 2, shake = 3, removal = 4, sparks = 6, flicker = 7 };

  // What it does in every frame, in this order.
  using Part = void (obj_Zuvo_HUNT::*)();
  static const Part everyFrame[];
  void standAmongOthers();
  void keepSomeCaution();
  void lookWhereItGoes();
  void shrugOffStatus();
  void appear();
  void stroll();
  void rest();
  void holdStillForAnalysis();
  void stride();
  void goToBait();
  void biteBait();
  void fall();
  void suffer();
  void digest();
  void stayFrozen();
  void smellBait();
  void openAnalysis();
  void strikePose();
  void hideFromStrangers();

  void decide();
  void endState();
  bool caught();
  void turnGlitch();
  void leaveData();
  void drawFeet(Canvas& canvas) const;

  Box body, feet;
  Stroll way;
  Ref<obj_Hunt_Food> Target;  // the bait that it goes to
  std::string_view pose;
  bool fought = false;
};

// The closer look: name, strength and nature of one creature, and a ring that turns behind it. It holds the pointer for
// as long as it is open; the next tap closes it or goes on to another, and whatever moves the map closes it too.
class obj_Target_Opponent : public Instance {
 public:
  explicit obj_Target_Opponent(obj_Zuvo_HUNT& whom) : whom(whom) {}
  void create() override;
  void step() override;
  void releaseAnywhere() override { destroy(); }
  void destroyed() override;
  void draw(Canvas& canvas) override;

 private:
  Ref<obj_Zuvo_HUNT> whom;
  const View from = view();  // where one stood when it opened
};

void prepareWild();  // they move in wherever a map is opened
