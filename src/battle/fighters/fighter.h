// A monster in battle. Both sides are one class: what differs between them is said in one line where it matters.
//
// It minds itself: it walks up to its foe, picks its attacks, jumps away from shots. Its master's commands, hits and
// conditions only write its values. In every frame come first the rules for all (behaviour.cpp), then what its species
// does in its present state (move-set.h).
#pragma once
#include <array>
#include <string>

#include "battle/side.h"

class MoveSet;

class Fighter : public SideObject {
 public:
  // What it does. Between the melee and the ranged attack lie two states of those who burrow; one species has a second
  // strike there, and a barrage behind its shots.
  static constexpr double wake = 0, idle = 1, walk = 2, recover = 3, jump = 4, block = 5, flinch = 6, melee = 7,
                          burrow = 7.5, burrowMove = 7.6, secondMelee = 7.5, ranged = 8, barrage = 8.5, ability = 9,
                          special = 10, knockout = 11, victory = 12;
  // Alarm 0 ends every pause; alarm 5 ends the pulse of a hit.
  enum Clock { wait = 0, armour, blockEnd, newForm = 4, hitPulse, flicker };

  static constexpr int mostSpecialBlows = 3;

  double acao = idle;
  int lado = 1;              // 1 faces right, -1 left
  double iAm = 0;            // the species whose moves it uses
  bool StartingPose = true;  // until the countdown is over
  double WaitTimer = 60;     // frames of a pause after an attack
  bool CanJump = true, CanShoot = true, CanCreateMask = true, cry = true;
  bool WasHit = false;
  bool toldToJump = false;                  // by its master: then it jumps at the foe
  bool underground = false, faded = false;  // nothing touches it; who digs or fades says so in every frame
  bool holding = false;                     // it keeps its foe on the ground
  double BossDef = 0;                       // armour: hits that it takes without flinching; -1 none
  int specialBlows = mostSpecialBlows;      // so often its special move may still hurt
  double imgSpd = 0.4;
  double Strenght = 0;  // how far its hits throw the other
  double Heavy = 0;
  double Sound01 = -4, Sound02 = -4, Sound03 = -4;
  double hurtCry = -4;
  double timer = 0;       // for moves that count frames
  double sizeAdjust = 0;  // how far below its middle the camera aims during its special move
  double shSize = 0;      // half the width of its shadow
  Colour shColor = black;

  using SideObject::SideObject;
  BattleSide own() const { return BattleSide(owner); }
  BattleSide foe() const { return BattleSide(1 - owner); }

  // Begins an action from its first frame, any pause cut short.
  void begin(double action);
  // Ends an attack: a pause follows, and all is ready for the next.
  void rest();
  // Makes it stagger: thrown against its facing, for half a pause.
  void stagger(double push);
  void takeHit(double push);  // the same under a blow, which others may answer
  // The foe that it held on the ground gets up, staggering.
  void letGo();
  bool touches(const Instance& thing) const;
  void battle_voice(double sound);  // once for each cry that is due
  void battle_voice(std::string_view sound);
  // Shows a strip of its species, such as "atk01", in the look that its owner chose. True when it is a new one.
  bool pose(std::string_view name);
  // The row of its moves, pictures and shots: the dark looks of two species fight in ways of their own.
  double row() const;

  void create() override;
  void ring(int clock) override;
  void step() override;
  void contacts() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override;

 private:
  void takeSpecies();
  void changeForm();
  void flickerLikeAGlitch();
  void drawShield(Canvas& canvas) const;

  void stayInTheArena();
  void obeyFate();
  void mindTheFoe(const Fighter& foe);
  void dodge();
  void blockByItself(const Fighter& foe);

  const MoveSet* moves = nullptr;
  Box body;                       // the one box that counts, in every pose
  std::array<double, 3> trail{};  // where it stood in the last frames
  bool sndPlayJump = true;
  std::string strips, ending, shown;  // the names of its pictures: d41_ and so on
};

// A monster's pause after an attack: short for a lively spirit, longer for a bored one.
double pauseOf(const Monster& monster);
double calmPauseOf(const Monster& monster);  // the same while it is not bored
