// The words in which attacks are written: where the strip stands, how the fighter moves, what it lets loose.
//
// A move runs in every frame of its attack. Its strip tells the time: m.in(8, 10) is true while pictures 8 and 9 show.
// Places are given as (ahead, down) of the fighter's feet: 20 pixels ahead and 30 up is (20, -30).
#pragma once
#include <initializer_list>
#include <utility>
#include <vector>

#include "battle/attacks/attack.h"
#include "battle/fields/fields.h"
#include "battle/fighters/fighter.h"
#include "screen/camera.h"

// The fields of a battle on which somebody is at home.
using Terrain::aquatic, Terrain::cold, Terrain::natural, Terrain::stony, Terrain::arid, Terrain::swampy;

enum Cry { Sound01, Sound02, Sound03 };  // pleased, calling, displeased

// The scatter of a stream of particles, in pixels a frame.
struct Scatter {
  double slowest = 6, fastest = 8, top = -3, bottom = 3;
  bool rises = true;
};

class Move {
 public:
  Fighter& me;
  Fighter& foe;
  Move(Fighter& me, Fighter& foe) : me(me), foe(foe) {}

  // ---- when
  bool from(double a) const { return atLeast(me.image_index, a); }
  bool before(double a) const { return below(me.image_index, a); }
  bool after(double a) const { return below(a, me.image_index); }
  bool at(double a) const { return same(me.image_index, a); }  // exactly; most strips pass over most positions
  bool in(double a, double b) const { return from(a) && before(b); }
  bool past(double a, double b) const { return after(a) && before(b); }
  bool reaches(double picture) const { return from(picture) && below(me.image_index - me.image_speed, picture); }
  bool last() const { return after(me.sprite->frames - 1) || from(me.sprite->frames - me.image_speed); }
  // One thing for each time that it is armed: in the window, and only the first time.
  bool once(double a, double b) const { return in(a, b) && std::exchange(me.CanCreateMask, false); }
  bool shoot(double a, double b) const { return in(a, b) && std::exchange(me.CanShoot, false); }
  void rearm(double a, double b) const {
    if (in(a, b)) me.CanCreateMask = me.CanShoot = true;
  }

  // Every so many frames within the window, counted from a picture on; some have a head start.
  bool every(int frames, double since, double a, double b, double head = 0) const;
  bool standing() const;
  void skipTo(double picture) const { me.image_index = picture; }
  // As soon as it stands on the ground again, it skips the rest of the window.
  void land(double a, double b) const;
  void finish() const { me.rest(); }  // before its strip is over
  void endInJump() const;             // still in the air, it comes down as from a jump

  // ---- how it moves
  void forward(double speed) const { me.hspeed = speed * me.lado; }
  void back(double speed) const { forward(-speed); }
  void up(double speed) const { me.vspeed = -speed; }
  void down(double speed) const { me.vspeed = speed; }
  void kick(double upwards) const { me.vspeed -= upwards; }  // adds to its speed
  void rise(double speed) const { me.vspeed = -me.gravity - speed; }
  void hover() const { rise(0); }
  void pace(double picturesAFrame) const { me.imgSpd = picturesAFrame; }
  void pace(double first, double until, double then) const { pace(before(until) ? first : then); }
  void pose(std::string_view name) const { me.pose(name); }
  void turn() const { me.lado = me.x < foe.x ? 1 : -1; }
  void turnAtWalls(double near) const;
  void approach(double speed, double near = 20) const;  // and strikes from that distance
  void seek(double speed, double near = 20) const;      // also a foe that is behind it
  void chase(double speed, double near = 20) const;     // the same, and runs on when it has it
  void riseTo(double height, double speed) const;       // a height of the room, and hovers there
  void dashes(std::initializer_list<double> starts, double pictures, double speed) const;  // stands still between them
  // On every frame with one chance in so many: goes over into another attack, or does this one again from a picture on.
  enum Facing { turning, asItStands };
  void chain(double after, double action, Facing facing = turning, int odds = 6) const;
  void again(double a, double b, double picture = 0) const;

  // ---- what it lets loose
  template <class T>
  T& spawn(double ahead = 0, double down = 0) const {
    return ::spawn<T>(me.x + ahead * me.lado, me.y + down, me.owner);
  }
  template <class T, class F>
  void each(F f) const {
    for (T* one : me.own().all<T>()) f(*one);
  }
  // Its blow, on the first frame of each of these pictures: a strike, or the ram or breath of a special move.
  void hit(const std::vector<double>& pictures) const;
  void hit(double picture) const { hit(std::vector{picture}); }
  void shot(double a, double b, double ahead, double down) const;
  void dip(SpAtkMASK& shot) const;  // from high up it flies at a smaller foe on the ground, not over it
  // One particle of a stream; those of a special move are only to be seen.
  BarrageAtk& particle(double ahead, double down, Scatter scatter = {}) const;
  void stream(double a, double b, double ahead, double down, Scatter scatter = {}) const;
  // The breath of a special move: a stream to be seen, and the blow in it.
  void breath(double a, double b, double ahead, double down, Scatter scatter = {}) const;
  void wideBreath(double a, double b, double ahead, double down, Scatter slow = {8, 12, -3, 3},
                  Scatter fast = {10, 14, -6, 5}) const;  // of two streams
  // A beam, a pillar, a storm, at a picture.
  void burst(double picture, double ahead, double down) const;
  void floorBurst(double picture, double ahead) const;  // on the ground, wherever it is itself
  void bothSides(double picture, double away) const;    // one before it and one behind it; then it may burst again
  UltatkBomb& bomb(double ahead, double down) const;    // bursts on the ground alone
  UltatkBomb& bombFromTheSky(double x) const;
  void rainABomb() const;  // anywhere in the arena
  // Bursts out of the ground one after the other, away from it.
  void row(double picture, int bursts, double nearest = 40, double apart = 35) const;
  void strikeFrom(double distance) const;  // its special blow reaches so far
  // A beam throws it back, and it holds it all the same, in the air too.
  void recoil(double a, double b, double speed) const;
  // All of them keep up with it.
  template <class T>
  void carry() const {
    each<T>([this](T& one) { one.hspeed = me.hspeed; });
  }
  // All of them stay at this place of it.
  template <class T>
  void hold(double ahead, double down) const {
    each<T>([&](T& one) { one.x = me.x + ahead * me.lado, one.y = me.y + down; });
  }
  // Hangs in the air and bursts on whoever touches it.
  void hangABomb(double ahead, double down) const;
  void steer(double speed) const;   // its bursts go after the foe
  void spread(double speed) const;  // its bursts run away from it on both sides

  // ---- aiming
  double distance() const { return gap(&me, &foe); }
  void aim(Instance& shot, double above = 0, double speed = 10) const;  // at the foe's middle
  // Further, the further the foe is away: a pixel a frame for every so many pixels.
  void lob(Instance& bomb, double upwards, double reach = 25, double shortest = 4, double longest = 15) const;
  // Aimed shots of a special move.
  void volley(std::initializer_list<double> pictures, double ahead, double down) const;
  void burstOnFloor() const;  // all of them, which else go through it

  // ---- what it does to a foe that staggers
  bool staggers() const { return foe.acao == Fighter::flinch; }
  void drag() const;                                // takes it along
  void push(double speed) const;                    // against its facing
  void lift(double speed) const;                    // into the air
  void takeUp(double faster = 0) const;             // with it
  void liftInBursts(double speed) const;            // only where one of its bursts is
  void hold(double ahead, double down = 0) const;   // staggering, until it lets go or is hit itself
  void seize(double ahead, double down = 0) const;  // puts it there, between the walls
  void layDown() const;                             // and holds it on the ground, until it lets go or is hit itself
  void letGo() const { me.letGo(); }

  // ---- what one hears
  double sound(Cry cry) const;
  void voice(Cry cry, double a, double b) const;
  void voice(std::string_view sound, double a, double b) const;
  void speak(double a, double b) const;    // words that go with an attack, of the few who speak
  void breathe(double a, double b) const;  // for another cry

  // ---- what it may depend on
  double health() const;  // of its own, 0 to 1
  bool ails() const;      // whatever condition holds it
  static bool night();    // outside the player's window
  double onField(Terrain field, double there, double elsewhere) const { return inForce(field) ? there : elsewhere; }
};
