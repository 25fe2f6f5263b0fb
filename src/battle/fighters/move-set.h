// How a species fights: one row each, of plain numbers where it does what others do, and small functions where it does
// something of its own.
//
//   set(41).quietRecover()
//       .melee(dash(8, 2, 5, 3))
//       .ranged(shot(26, -23))
//       .special({.speed = 0.4, .K = 8, .endCry = true}, [](Move& m) {
//         m.burst(10, 2, -29);
//         if (m.in(10, 23)) m.back(0.4), m.hover(), m.carry<UltatkBurstAtk>();
//         m.voice(Sound01, 9, 11);
//       });
//
// What a row does not name is as usual. Around each function stands the frame of its attack: the pose, standing still,
// the pause at the end. Functions run in every frame of the attack, in the words of move.h.
#pragma once
#include <concepts>
#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "battle/fighters/move.h"

// What runs in every frame of an attack, and what it strikes with. A function of a row's own strikes as usual, with the
// body in a melee attack, else with shots; or else it is given as with(Strike::ground, [](Move& m) { ... }).
class Action {
 public:
  Action() = default;
  template <std::invocable<Move&> F>
  Action(F run, std::optional<Strike::Kind> with = {}) : with(with), run(std::move(run)) {}
  void operator()(Move& m) const { run(m); }
  std::optional<Strike::Kind> with;

 private:
  std::function<void(Move&)> run;
};
template <std::invocable<Move&> F>
Action with(Strike::Kind kind, F run) {
  return {std::move(run), kind};
}

// A number, or a way to reckon it: 4, onField(aquatic, 6, 4), or [](Move& m) { return 7 * m.health(); }.
class Amount {
 public:
  Amount(double number) : number(number) {}
  template <std::invocable<Move&> F>
  Amount(F reckon) : reckon(std::move(reckon)) {}
  double operator()(Move& m) const { return reckon ? reckon(m) : number; }

 private:
  double number = 0;
  std::function<double(Move&)> reckon;
};
Amount onField(Terrain field, double there, double elsewhere);
Amount atNight(double then, double byDay);
// The earth shakes under its feet, and it stands still at every step.
constexpr std::string_view heavy = "snd_Heavy_Step1", heaviest = "snd_Heavy_Step2";
Amount stomp(double speed, std::string_view sound);

// A melee attack: it rushes forward while its strip is between two pictures, and strikes at one picture or several.
Action dash(Amount speed, double from, double until, std::vector<double> hits);
inline Action dash(Amount speed, double from, double until, double hit) {
  return dash(std::move(speed), from, until, std::vector{hit});
}
Action dashes(Amount speed, std::vector<std::pair<double, double>> windows, std::vector<double> hits);
Action strike(double hit);  // without a step
// Up and down upon the foe: faster by a pixel a frame for every so many pixels in between.
Action pounce(double least, double reach, double from, double falls, double hit);

// A ranged attack: one shot, from this place, at this picture.
Action shot(double ahead, double down, double picture = 4);
Action spit(double ahead, double down, double sinks = 0);  // bursts after a few steps: babies have no more breath
// Several at once, some of which sink by so many pixels a frame, or climb.
struct Muzzle {
  double ahead, down, sinks = 0;
};
Action shots(std::vector<Muzzle> places, double picture = 4);
// At the foe's middle.
Action aimed(std::vector<Muzzle> places, double picture = 4);
inline Action aimed(double ahead, double down, double picture = 4) { return aimed({{ahead, down}}, picture); }
// Fire, bubbles or smoke, which push it back a little, with a sound.
Action barrage(double ahead, double down, double from, double until, double recoil, std::string_view sound,
               Scatter scatter);
Action bubbles(double ahead, double down, double from, double until);  // a few, as babies blow them
// Out of the ground, or hanging in the air where it began.
Action surge(double ahead, double down = 0, double picture = 4);
Action hangingSurge(double ahead, double down, double picture = 4);
Action heldSurge(double ahead, double down, double picture = 4);  // it keeps it there, wherever it goes
// A bomb: in an arc, straight ahead, or straight at the foe. Some burst on the foe, too, not on the ground alone.
struct Arc {
  double upwards = 6, reach = 25, shortest = 4, longest = 15;
  bool midAir = false;
};
Action lob(double ahead, double down, Arc arc = {}, double picture = 4);
struct Throw {
  double ahead, down, upwards, forward;
  std::string_view picture = {};  // none: as the species' bombs look
};
Action bombs(std::vector<Throw> throws, double picture = 4);
Action levelBomb(double ahead, double down, double picture = 4);
Action aimedBomb(double ahead, double down, double picture = 4);

// The special move of many small ones, who hover while they breathe.
Action breathInTheAir(double from, double until, double ahead, double down);

// Such attacks are put together: pace(0.5) + dash(12, 3, 6, 4) + chain(5, Fighter::ranged).
Action operator+(Action first, Action then);
Action pace(double picturesAFrame);                                             // the usual one is 0.4
Action pace(double from, double until, double within, double otherwise = 0.4);  // another one between two pictures
Action forward(Amount speed, double from, double until);
Action back(double speed, double from, double until);
Action up(double speed, double from, double until);
Action rise(double speed, double from, double until);  // whatever pulls it down
Action sound(std::string_view sound, double picture);
Action sound(Cry cry, double picture);
Action rearm(double from, double until);  // then it may let something loose again
Action chain(double after, double action, Move::Facing facing = Move::turning);
Action again(double from, double until, double picture = 0);  // perhaps
Action finish(double after);                                  // before its strip is over

// What it may do next: {.melee = 2, .ranged = 1} strikes twice as often as it shoots.
struct Picks {
  int secondMelee = 0, melee = 0, ranged = 0, barrage = 0, ability = 0, recover = 0, jump = 0;
  double draw() const;
};

struct SpecialTerms {
  double speed = 0.3;   // pictures a frame
  double K = 6;         // the picture that releases the foe, who was held until then
  bool endCry = false;  // it may cry again at once
  double aimLower = 0;  // how far below its middle the camera looks
  double end = -1;      // the picture that ends it; -1 the last
};

class MoveSet {
 public:
  // ---- what it does when it is free: from far away it walks, below that it picks one of these actions
  MoveSet& distances(double far, double near);
  MoveSet& mid(Picks picks);
  MoveSet& close(Picks picks);
  MoveSet& band(double distance, Picks picks);  // one more, between the two
  // What many have in common: babies come close, brawlers strike twice as often as they shoot, shooters keep away.
  MoveSet& baby();
  MoveSet& brawler();
  MoveSet& shooter();

  // ---- how it moves
  MoveSet& walk(Amount speed, std::string pose = "walk");
  MoveSet& walkShot(Amount action);  // what it may break into while it walks
  MoveSet& neverShootsWalking() { return walkShot(Fighter::walk); }
  MoveSet& jump(Amount impulse, double least = 6);
  MoveSet& hops(Amount back, Amount forward);
  MoveSet& flies(std::string pose);  // jumps far and flat while it is in good health
  // Without a new cry in its pauses. Some are so only as opponents.
  enum Whose { everybody, opponents };
  MoveSet& quietRecover(Whose whose = everybody);

  // ---- its attacks
  MoveSet& melee(Action move) { return attack(Fighter::melee, "atk01", std::move(move)); }
  MoveSet& ranged(Action move) { return attack(Fighter::ranged, "atk02", std::move(move)); }
  MoveSet& both(const Action& move);  // one attack in place of two, as babies have
  MoveSet& special(SpecialTerms terms, Action move);
  MoveSet& attack(double state, std::string pose, Action move);
  // Its ability starts this one.
  MoveSet& ability(std::string pose, Action move) { return attack(Fighter::ability, std::move(pose), std::move(move)); }
  // Something more in one state, such as the armour that comes back when it staggers, or in all of them.
  MoveSet& also(double state, Action extra);
  MoveSet& always(Action extra);
  MoveSet& throws(double further);  // its hits throw the foe so much further
  MoveSet& shadow(double halfWidth);
  MoveSet& steeled(Amount hits);           // armour against so many hits comes back whenever it staggers
  MoveSet& cheers(double picturesAFrame);  // how lively, when it has won
  MoveSet& burstsHang();                   // its bursts stay in the air where they began
  // What it holds in its hands, or lets circle around it, vanishes with the attack that made it.
  MoveSet& endsWith(double state);
  MoveSet& songEnds(std::string_view sound);  // a long cry that its special move alone may sing
  // Its ability lets it dig in; it comes up under the foe's feet, in a burst.
  MoveSet& burrows();

  bool knows(double state) const;  // not every species has a move for its ability
  Strike::Kind strikesWith(double state) const;
  // One frame of it.
  void play(Fighter& me, Fighter& foe) const;

 private:
  void choose(Move& m) const;
  void stepOut(Move& m) const;
  void leap(Move& m) const;
  void runSpecial(Move& m) const;

  struct Band {
    double from;
    Picks picks;
  };
  double far = 50;
  std::vector<Band> bands{{20, {.melee = 3, .ranged = 3, .jump = 2}}, {0, {.melee = 3, .jump = 1}}};
  Amount walkSpeed = 3, strollAction = Fighter::ranged;
  std::string walkPose = "walk", flightPose;
  Amount impulse = 10, hopBack = 2, hopForward = 4;
  double leastImpulse = 6;
  bool quiet[2] = {false, false};  // by side

  struct Attack {
    double state;
    std::string pose;
    Action move;
  };
  std::vector<Attack> attacks;  // in the order of their states: one may go over into a later one at once
  SpecialTerms terms;
  Action specialMove;
  bool holdsBeam = false;                         // to its very end, before it rests
  std::vector<std::pair<double, Action>> extras;  // by state; -1 all
};

// Begins the row of a species; the dark looks and the opponents' own variants are 4.1, 34.1 and 86.1.
MoveSet& set(double species);
MoveSet& amend(double species);  // adds to a row that stands already

// None for eggs and the smallest babies, who do not fight.
const MoveSet* movesOf(double species);
