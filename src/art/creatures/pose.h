// What a moment asks of any body: some twenty numbers that every skeleton reads in its own way.
#pragma once
#include <string_view>

namespace art::creatures {

enum class Mood { CALM, BLINK, HAPPY, FIERCE, HURT, ASLEEP };

struct Pose {
  float bob = 0, crouch = 0, lean = 0,
        nod = 0;                           // breathing, bent knees 0..1, body and head in radians, forward counts up
  float hop = 0, forward = 0;              // off the ground and ahead, in hundredths of the height
  float nearArm = .15f, nearReach = .92f;  // radians from hanging; forward and up is positive. Reach: 1 is stretched
  float farArm = .3f, farReach = .92f;
  float weapon = 0;            // turns the weapon in the hand
  float step = 0, stride = 0;  // where in the step, and how long it is
  float lift = 0;              // how high the feet are raised in it
  float tuck = 0;              // legs drawn up in the air
  float sway = 0, flap = 0;    // tail, cloth and wings
  bool airborne = false;       // on open wings, also of those who keep them folded
  float jaw = 0, paw = 0;      // open mouth; a raised forepaw
  float graze = 0;             // head to the ground
  float fall = 0;              // lying on the ground when 1
  float swipe = 0;             // the bright arc that a blow leaves in the air, 1 as it lands
  float ease = 0;              // how far the creature stands as is its habit, 1 when nothing happens
  float sink = 0;              // under the ground, in hundredths of the height
  float fade = 0;              // share of the pixels gone
  Mood mood = Mood::CALM;
};

// How a creature stands when nothing happens: at ease, fists up, chest out, crouched to spring, claws spread, or shy.
enum class Stance { PLAIN, GUARD, PROUD, PROWL, WILD, SHY };
Pose inStance(Pose pose, Stance stance);

// The moment t, 0 to 1, of a pose such as "idle" or "atk01"; variants of a name ("walk02", "atkSP_start") move alike.
Pose poseAt(std::string_view name, float t);

// How a strip is cut into moments: loops come round, blows end at their last frame, holds show the middle of each half.
enum class Course { LOOP, ONCE, HOLD };
struct PoseKind {
  std::string_view name;
  int frames;  // when no move asks for a certain number
  bool even;   // a walk goes on from the frame of the pose before it, so these need an even number
  Course course;
  Pose (*at)(float t);
  float hit = 0, over = 1;  // the moments of a blow at which it lands and at which the body draws back
};
const PoseKind* poseKind(std::string_view name);  // nullptr when no creature can do it

}  // namespace art::creatures
