// The active monster at home. It wanders, grows hungry and bored, asks for what it needs, answers every touch, and one
// day turns back into an egg.
#pragma once
#include <optional>

#include "pet/balloons.h"
#include "record/state.h"

class obj_Ball;
struct PetLook;

class obj_Zuvo : public Instance {
 public:
  enum Action {
    idle = 1,
    walking,
    eating,
    isPleased,
    scolded,
    knockedOut,
    toiletWalk,
    angry,
    dying,
    singing,
    cursing,
    playing
  };
  enum Clock { wander, timer, check, care, dropping, hatching, mood, eggReset };  // its alarms

  int acao = idle;
  int lado = 1;          // the side it faces: 1 right, -1 left
  double IsComendo = 0;  // the item it eats
  Ref<obj_Ball> Target;  // the ball it is after
  double AtkFrame = 0;   // the frame of its kick
  double FrPlus = 0;     // added to every gain of friendship by touch or favourite food
  int UsedBandage = 0;   // bandages in a row that failed during this visit

  // The two standard reactions: a hop, a heart and a happy balloon; or a hop, a scribble and a cross one.
  void pleased();
  void refuse();
  // A single reaction put together by hand: the action starts anew.
  void react(Action action, double hop);

  bool calm() const { return acao == idle || acao == walking; }
  // It sings or curses, and the player has yet to learn that a tap praises or scolds it.
  bool wantsAnAnswer() const { return (acao == singing || acao == cursing) && !global.Tutorial[acao]; }
  // Screens open only while it does nothing that would be cut short.
  bool mayLeave() const { return calm() || acao == singing || acao == cursing; }
  double headY() const { return y - spriteHeight(); }

  void create() override;
  void ring(int clock) override;
  void draw(Canvas& canvas) override;
  void step() override;
  void contacts() override;
  void press() override;
  void pointerLeave() override { Tapped = false; }
  void release() override;
  bool reachable() override { return active().EvoStage != 0; }
  void tell(const Tell& tell) const override;

 private:
  // The frame, in its order.
  void fall();
  void chooseImageSpeed();
  void watchFood();
  void feelBody();
  void testKnockOut();
  void testToilet();
  void hurryOut();
  void avoidWalls();
  void testDeath();
  void testEgg();
  void wishForBall();
  void chaseBall();
  void beEgg();
  void beSpecies();
  void showNeeds();

  void wanderOn();
  void careTick();
  void moodTick();
  void leaveDropping();
  void endAction();
  void finishMeal();
  void tellOfTheEnd();
  void die();
  void hatch();
  void resetEgg();
  void time(double frames);  // starts the action's timer unless it runs
  double walk(const PetLook& look, double speed);
  void markOwned();

  bool ImEGG = false, FollowTarget = false, Tapped = false;
  double SpdMOD = 0;
  std::string_view diesOf;  // "hunger", "illness", "age" or "defeats": its last words are told under this name
  bool neglected() const { return diesOf == "hunger" || diesOf == "illness"; }
  bool mayComeBack = false;
  Box body;
};

std::optional<Balloon> gravestNeed(const Monster& monster);  // it has a balloon for no other

// Takes the ball back into the tray. A pet that was after it is cross.
void takeBallBack();

void expectLastWords();  // that are said when a life ends

// A meal is taken out of the tray when it begins: nobody may leave before it has been eaten.
void eatUp();

// A small friend that some species keep above their heads.
class obj_Player_Bird : public Instance {
 public:
  void create() override;
  void step() override;

 private:
  int lado = 1;
};

// Hatching writes a new baby of the egg's family into the active slot.
void hatchActive();
// The egg codes 0 to 0.9: whose family they hold, 0 for any, and what they are called.
int eggFamily(double code);
std::string eggName(double code);
const Sprite& eggPicture(double code);  // as it waits
