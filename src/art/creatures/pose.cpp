#include "art/creatures/pose.h"

#include <algorithm>
#include <cmath>

namespace art::creatures {
namespace {

constexpr float circle = 6.2831853f;

float ease(float from, float to, float t) {
  const float k = std::clamp((t - from) / (to - from), 0.f, 1.f);
  return k * k * (3 - 2 * k);
}
// Up from `from` to `top`, and down again until `to`.
float swell(float from, float top, float to, float t) { return ease(from, top, t) * (1 - ease(top, to, t)); }

Pose idle(float t) {
  Pose p;
  // Two breaths and one blink in a round.
  const float s = std::sin(2 * circle * t), breath = 1 - std::cos(2 * circle * t);
  p.ease = 1, p.bob = -breath * .9f, p.crouch = breath * .03f, p.nod = -.03f * breath;
  p.sway = s, p.flap = s * .5f;
  p.nearArm += .1f * s, p.farArm -= .1f * s;
  if (t > .7f && t < .76f) p.mood = Mood::BLINK;
  return p;
}

// The body drops on every footfall and is carried over the leg that stands.
Pose walk(float t) {
  Pose p;
  const float s = std::sin(circle * t), c = std::cos(circle * t);
  p.step = t, p.stride = 1.3f, p.lift = 1, p.bob = std::fabs(s) * 3.4f - 2.2f, p.lean = .1f - .04f * std::fabs(s);
  p.ease = .5f, p.crouch = .1f * std::fabs(c), p.nod = -.05f * std::fabs(c);
  p.nearArm = .15f - .85f * c, p.farArm = .15f + .85f * c;
  p.sway = s, p.flap = c * .4f;
  return p;
}

Pose run(float t) {
  Pose p = walk(t);
  p.stride = 1.8f, p.lean = .28f, p.bob *= 1.4f, p.ease = 0;
  return p;
}

Pose flee(float t) {
  Pose p = run(t);
  p.mood = Mood::HURT, p.jaw = .5f, p.nearArm = p.farArm = 2.2f + .3f * std::sin(circle * t);
  return p;
}

// The fighter itself is carried up and down; the picture only shows rising and falling.
Pose jump(float t) {
  Pose p;
  const bool rising = t < .5f;
  p.tuck = rising ? .7f : .45f, p.nod = rising ? .14f : -.06f, p.lean = rising ? .06f : -.05f;
  p.nearArm = rising ? -.7f : -1.5f, p.farArm = rising ? 1.3f : 2;
  p.flap = rising ? -1 : 1.3f, p.sway = rising ? -1 : 1, p.mood = rising ? Mood::HAPPY : Mood::CALM;
  return p;
}

// From the top of a beat to the next. The body is borne up as the wings come down, and they are drawn in on their way
// back.
Pose fly(float t) {
  Pose p;
  const float s = std::sin(circle * t), c = std::cos(circle * t);
  p.airborne = true, p.hop = 6 - 3 * c, p.tuck = .5f, p.lean = .22f, p.flap = 1.7f * c, p.sway = s;
  p.nearArm = -.5f, p.farArm = .9f, p.nearReach = p.farReach = .85f + .15f * s;
  return p;
}

Pose swim(float t) {
  Pose p = fly(t);
  p.airborne = false, p.hop = 4, p.lean = .45f, p.nod = .2f;
  p.nearArm = 1 + 1.3f * std::sin(circle * t), p.farArm = 1 - 1.3f * std::sin(circle * t);
  return p;
}

Pose block(float t) {
  Pose p;
  const float hit = t > .5f ? 1 : 0;
  p.crouch = .34f + .08f * hit, p.lean = -.1f - .08f * hit, p.nod = -.2f, p.forward = -3 * hit;
  p.nearArm = 1.45f, p.farArm = 1.95f, p.nearReach = .68f, p.farReach = .7f;
  p.stride = .5f, p.flap = -.8f, p.paw = .8f, p.weapon = .9f, p.mood = Mood::FIERCE;
  return p;
}

Pose hurt(float t) {
  Pose p;
  const float k = t < .5f ? 1 : .6f;
  p.lean = -.46f * k, p.forward = -10 * k, p.nod = .5f * k, p.crouch = .26f * k, p.sway = 1.6f * k, p.flap = 1.2f * k;
  p.nearArm = -1.2f * k, p.farArm = 2.1f * k, p.stride = -.8f * k, p.jaw = k, p.mood = Mood::HURT;
  return p;
}

Pose stun(float t) {
  Pose p;
  const float s = std::sin(circle * t);
  p.lean = .1f * s, p.nod = -.3f + .12f * s, p.crouch = .2f, p.nearArm = .1f, p.farArm = .2f, p.jaw = .3f;
  p.sway = s, p.flap = -1.5f, p.mood = Mood::HURT;
  return p;
}

// A blow with claw, fist or weapon: drawn back, struck through, and back into stance.
Pose strike(float t) {
  Pose p;
  const float back = ease(0, .18f, t) * (1 - ease(.36f, .44f, t)), hit = ease(.37f, .46f, t) * (1 - ease(.7f, 1, t));
  p.lean = -.3f * back + .42f * hit, p.forward = -9 * back + 20 * hit, p.nod = .2f * back - .16f * hit;
  p.nearArm = .15f - 1.9f * back + 1.35f * hit, p.nearReach = .92f + .2f * hit;
  p.farArm = .3f + 1.8f * back + .9f * hit, p.farReach = .92f + .22f * hit;
  p.weapon = .9f * back - 1.5f * hit, p.crouch = .3f * back + .2f * hit, p.stride = -.5f * back + 1.7f * hit;
  p.jaw = hit, p.sway = 1.5f * (back - hit), p.flap = 1.4f * back - hit, p.paw = std::max(1.1f * back, hit * .8f);
  p.swipe = hit > .3f && t < .72f ? (t < .62f ? 1 : .5f) : 0, p.ease = 1 - std::max(back, hit), p.mood = Mood::FIERCE;
  return p;
}

// A shot from mouth, hand or barrel. It leaves low, at the height of the other fighter's chest: mouths bend down to it
// and weapons point straight ahead.
Pose shoot(float t) {
  Pose p;
  const float back = ease(0, .2f, t) * (1 - ease(.38f, .5f, t)), hit = ease(.4f, .5f, t) * (1 - ease(.7f, 1, t));
  p.lean = -.3f * back + .24f * hit, p.nod = .42f * back - .14f * hit, p.forward = -7 * back - 11 * hit;
  p.nearArm = .15f - .9f * back + 1.1f * hit, p.farArm = .3f + .7f * back + .45f * hit, p.nearReach = p.farReach = 1;
  p.weapon = .3f * back - 1.5f * hit, p.jaw = .2f * back + hit, p.crouch = .16f * back + .24f * hit;
  p.stride = .9f * hit, p.flap = 1.4f * back - 1.2f * hit, p.sway = back - hit, p.ease = 1 - std::max(back, hit);
  p.mood = Mood::FIERCE;
  return p;
}

// The whole body thrown at the foe.
Pose charge(float t) {
  Pose p;
  const float back = ease(0, .18f, t) * (1 - ease(.32f, .42f, t)), hit = ease(.34f, .46f, t) * (1 - ease(.75f, 1, t));
  p.lean = -.32f * back + .6f * hit, p.forward = -12 * back + 22 * hit, p.nod = .1f * back - .35f * hit;
  p.step = t * 2, p.stride = 1.7f * hit, p.lift = 1, p.nearArm = .15f - 1.3f * hit, p.farArm = .3f - 1.1f * hit;
  p.crouch = .4f * back + .1f * hit, p.flap = 1.4f * back - hit, p.sway = -1.5f * hit, p.weapon = -.55f * hit;
  p.ease = 1 - std::max(back, hit), p.mood = Mood::FIERCE;
  return p;
}

// Both arms up, then down upon the ground.
Pose slam(float t) {
  Pose p;
  const float up = ease(0, .3f, t) * (1 - ease(.42f, .5f, t)), hit = ease(.44f, .5f, t) * (1 - ease(.75f, 1.1f, t));
  p.nearArm = .15f + 2.6f * up + .75f * hit, p.farArm = .3f + 2.5f * up + .75f * hit;
  p.nearReach = p.farReach = .92f + .16f * (up + hit);
  p.lean = -.26f * up + .5f * hit, p.crouch = .5f * hit, p.hop = 13 * up, p.paw = 1.2f * up, p.stride = hit;
  p.nod = .3f * up - .3f * hit, p.jaw = .4f * up + .6f * hit, p.flap = 1.6f * up - hit, p.forward = 8 * hit;
  p.swipe = hit > .3f && t < .7f ? (t < .58f ? 1 : .5f) : 0, p.ease = 1 - std::max(up, hit), p.mood = Mood::FIERCE;
  return p;
}

// Power is gathered low to the ground, trembling, and then bursts out with open arms.
Pose special(float t) {
  Pose p;
  const float load = ease(0, .2f, t) * (1 - ease(.66f, .72f, t)), hit = ease(.67f, .73f, t) * (1 - ease(.88f, 1.1f, t));
  p.crouch = .42f * load + .1f * hit, p.lean = .2f * load - .2f * hit, p.nod = -.3f * load + .4f * hit;
  p.nearArm = .15f - .8f * load - 1.3f * hit, p.farArm = .3f + .5f * load + 1.7f * hit;
  p.nearReach = p.farReach = .92f - .15f * load + .12f * hit;
  p.forward = load * std::sin(t * 60) * 1.8f + 5 * hit, p.jaw = hit, p.hop = 6 * hit, p.stride = .6f * (load + hit);
  p.flap = -1.3f * load + 2 * hit, p.sway = 1.5f * hit, p.weapon = -.3f * hit, p.paw = hit, p.mood = Mood::FIERCE;
  return p;
}

Pose lose(float t) {
  Pose p;
  const float k = ease(0, .85f, t);
  p.fall = k, p.nod = .3f * swell(0, .4f, 1, t) - .16f * k, p.nearArm = .15f - 1.5f * k, p.farArm = .3f + 1.1f * k;
  p.sway = -k, p.flap = -k, p.weapon = -1.7f * k, p.mood = t < .6f ? Mood::HURT : Mood::ASLEEP;
  return p;
}

Pose win(float t) {
  Pose p;
  const float up = std::fabs(std::sin(circle * t / 2));
  p.hop = 13 * up, p.crouch = .26f * (1 - up), p.nod = .1f + .1f * up, p.jaw = up, p.tuck = .35f * up;
  p.nearArm = -1.9f - .6f * up, p.farArm = 1.9f + .6f * up, p.flap = std::sin(circle * t), p.sway = 1.5f * p.flap;
  p.weapon = .8f, p.paw = .9f * up, p.mood = Mood::HAPPY;
  return p;
}

Pose play(float t) {
  Pose p = win(t);
  p.step = t, p.stride = .8f, p.lean = .12f * std::sin(circle * t), p.nearArm = .9f + .7f * p.flap;
  p.farArm = 1.2f - .7f * p.flap;
  return p;
}

Pose eat(float t) {
  Pose p;
  const float s = std::sin(circle * t), chew = std::fabs(std::sin(circle * t));
  p.nod = -.12f + .1f * s, p.jaw = chew * .9f, p.nearArm = p.farArm = 1.5f, p.nearReach = p.farReach = .6f;
  p.crouch = .05f, p.sway = s, p.graze = .75f - .25f * s, p.mood = Mood::HAPPY;
  return p;
}

Pose angry(float t) {
  Pose p;
  const float s = std::sin(circle * t);
  p.lean = .1f, p.forward = int(t * 12) % 2 * 1.6f, p.nod = .06f, p.crouch = .1f + .05f * s, p.jaw = .45f + .35f * s;
  p.nearArm = -.35f + .15f * s, p.farArm = .9f - .15f * s, p.nearReach = p.farReach = .85f;
  p.flap = 1 + s * .3f, p.sway = s * 1.5f, p.mood = Mood::FIERCE;
  return p;
}

Pose roar(float t) {
  Pose p = angry(t);
  const float k = swell(0, .35f, 1.2f, t);
  p.lean = -.15f * k, p.nod = .4f * k, p.jaw = k, p.nearArm = -.7f * k, p.farArm = 1.3f * k;
  return p;
}

Pose cure(float t) {
  Pose p;
  const float k = swell(0, .4f, 1.1f, t);
  p.nod = .15f * k, p.nearArm = 2.4f * k, p.farArm = 2.4f * k, p.flap = k, p.bob = 2 * k,
  p.mood = k > .2f ? Mood::HAPPY : Mood::CALM;
  return p;
}

Pose counter(float t) {
  Pose p = strike(.3f + .6f * t);
  p.lean += .05f;
  return p;
}

Pose posing(float t) {
  Pose p = idle(t);
  p.nearArm = -2.2f, p.farArm = 1.2f, p.lean = -.08f, p.weapon = .6f, p.mood = Mood::FIERCE;
  return p;
}

Pose burrow(float t) {
  Pose p;
  p.sink = 110 * ease(.1f, .9f, t), p.nearArm = 1.6f + std::sin(t * 25), p.farArm = 1.6f - std::sin(t * 25);
  p.lean = .15f, p.mood = Mood::FIERCE;
  return p;
}

// It has looked out of the ground before.
Pose unburrow(float t) {
  Pose p = burrow(1 - t);
  p.sink /= 2;
  return p;
}

Pose underground(float) {
  Pose p;
  p.sink = 55;
  return p;
}

Pose fade(float t) {
  Pose p = idle(0);
  p.fade = ease(0, 1, t);
  return p;
}

Pose sleep(float t) {
  Pose p;
  p.fall = 1, p.bob = std::sin(circle * t), p.nearArm = .4f, p.weapon = .9f, p.mood = Mood::ASLEEP;
  return p;
}

Pose gossip(float t) {
  Pose p = idle(t);
  p.farArm = 1.5f + .4f * std::sin(circle * t), p.farReach = .7f, p.lean = .08f,
  p.jaw = std::fabs(std::sin(circle * t)) * .5f;
  return p;
}

Pose bored(float t) {
  Pose p = idle(t);
  p.nod = -.25f, p.lean = .1f, p.crouch = .15f, p.mood = Mood::BLINK;
  return p;
}

Pose scared(float t) {
  Pose p;
  p.crouch = .3f, p.lean = -.15f, p.forward = int(t * 8) % 2 * 1.4f, p.nearArm = 1.6f, p.farArm = 1.9f;
  p.nearReach = p.farReach = .55f, p.jaw = .35f, p.mood = Mood::HURT;
  return p;
}

// Down on the ground with closed eyes and folded hands. Only the breath moves.
Pose zen(float t) {
  Pose p;
  const float breath = 1 - std::cos(circle * t);
  p.crouch = .85f - .06f * breath, p.nod = -.08f, p.nearArm = .95f, p.farArm = 1.1f, p.nearReach = p.farReach = .6f;
  p.mood = Mood::ASLEEP;
  return p;
}

// Head and arms hang, and every breath is a sigh.
Pose sad(float t) {
  Pose p;
  const float sigh = swell(0, .3f, .8f, t);
  p.nod = -.42f + .1f * sigh, p.lean = .16f - .05f * sigh, p.crouch = .16f - .06f * sigh, p.bob = -.8f * sigh;
  p.nearArm = .02f, p.farArm = .1f, p.flap = -1.3f, p.sway = -.8f, p.weapon = -.9f;
  p.mood = t < .5f ? Mood::CALM : Mood::BLINK;
  return p;
}

// Down on its knees and out of breath, but awake.
Pose weary(float t) {
  Pose p;
  const float pant = std::fabs(std::sin(circle * t));
  p.crouch = .72f - .05f * pant, p.lean = .34f - .04f * pant, p.nod = -.3f + .06f * pant, p.jaw = .5f * pant;
  p.nearArm = .35f, p.farArm = .5f, p.flap = -1.5f, p.sway = -1, p.weapon = -1.2f, p.mood = Mood::HURT;
  return p;
}

// Longer names stand before their beginnings: a name takes the first row that it begins with.
constexpr PoseKind kinds[] = {
    {"idle_Scared", 4, true, Course::LOOP, scared},
    {"idle", 32, true, Course::LOOP, idle},
    {"walk", 4, true, Course::LOOP, walk},
    {"run", 4, false, Course::LOOP, run},
    {"flee", 4, false, Course::LOOP, flee},
    {"jump", 2, true, Course::HOLD, jump},
    {"block", 2, true, Course::HOLD, block},
    {"dmg", 2, true, Course::HOLD, hurt},
    {"stun", 4, false, Course::LOOP, stun},
    {"atk01", 6, false, Course::ONCE, strike, .46f, .7f},
    {"atk02", 6, false, Course::ONCE, shoot, .5f, .7f},
    {"atk03", 6, false, Course::ONCE, charge, .46f, .75f},
    {"atk04", 6, false, Course::ONCE, slam, .5f, .75f},
    {"atkSP_underground", 4, false, Course::LOOP, underground},
    {"atkSP", 12, false, Course::ONCE, special, .73f, .88f},
    {"atk", 6, false, Course::ONCE, strike},
    {"lose", 3, false, Course::ONCE, lose},
    {"win", 4, false, Course::LOOP, win},
    {"eat", 4, false, Course::LOOP, eat},
    {"angry", 4, false, Course::LOOP, angry},
    {"play", 4, false, Course::LOOP, play},
    {"fly", 4, false, Course::LOOP, fly},
    {"swim", 4, false, Course::LOOP, swim},
    {"roar", 6, false, Course::ONCE, roar},
    {"cure", 6, false, Course::ONCE, cure},
    {"counter", 4, false, Course::ONCE, counter},
    {"show", 4, false, Course::LOOP, posing},
    {"pose", 4, false, Course::LOOP, posing},
    {"zen", 4, false, Course::LOOP, zen},
    {"Exercise", 6, false, Course::LOOP, slam},
    {"sleep", 8, false, Course::LOOP, sleep},
    {"gossip", 4, false, Course::LOOP, gossip},
    {"bully", 4, false, Course::LOOP, angry},
    {"bored", 4, false, Course::LOOP, bored},
    {"scared", 4, false, Course::LOOP, scared},
    {"sad", 16, false, Course::LOOP, sad},
    {"weary", 16, false, Course::LOOP, weary},
    {"drunk", 4, false, Course::LOOP, stun},
    {"dig_Down", 6, false, Course::ONCE, burrow},
    {"dig_Up", 6, false, Course::ONCE, unburrow},
    {"dug", 2, false, Course::LOOP, underground},
    {"burry", 6, false, Course::ONCE, burrow},
    {"fade", 6, false, Course::ONCE, fade},
};

}  // namespace

Pose inStance(Pose p, Stance stance) {
  struct Habit {
    float crouch, lean, nod, nearArm, nearReach, farArm, farReach, stride, paw;
  };
  static constexpr Habit habits[] = {{0, 0, 0, 0, 0, 0, 0, 0, 0},
                                     {.14f, .07f, 0, 1, -.2f, 1, -.14f, .45f, .35f},
                                     {0, -.13f, .06f, -.5f, -.3f, .12f, 0, .15f, .85f},
                                     {.2f, .12f, .1f, -.55f, -.12f, .45f, -.08f, .7f, 0},
                                     {.14f, .06f, .08f, -1.15f, -.1f, 1.25f, -.1f, .5f, .55f},
                                     {.06f, .04f, -.1f, .75f, -.32f, .35f, -.3f, -.2f, .2f}};
  const Habit& habit = habits[int(stance)];
  const float k = p.ease;
  p.crouch += habit.crouch * k, p.lean += habit.lean * k, p.nod += habit.nod * k;
  p.nearArm += habit.nearArm * k, p.nearReach += habit.nearReach * k;
  p.farArm += habit.farArm * k, p.farReach += habit.farReach * k;
  if (p.lift == 0) p.stride += habit.stride * k, p.paw += habit.paw * k;
  return p;
}

const PoseKind* poseKind(std::string_view name) {
  for (const PoseKind& kind : kinds)
    if (name.starts_with(kind.name)) return &kind;
  return nullptr;
}

Pose poseAt(std::string_view name, float t) {
  const PoseKind* kind = poseKind(name);
  return kind ? kind->at(t) : idle(t);
}

}  // namespace art::creatures
