// How each species looks and moves at home, in the look its owner chose.
#pragma once

#include "engine/picture.h"
#include "record/state.h"

enum class Gait { smooth, stepping, heavySteps, heavierSteps, stride };

struct PetLook {
  double walkSpeed = 3, toiletSpeed = 4;
  double scoldedTime = 30;
  double kickFrame = 4;        // of the ball play
  double playEnd = -1;         // frame past which the play ends; -1 with its last one
  double starFront = 1;        // where the knock-out stars stand: ahead of the middle or behind it
  double companionHeight = 0;  // above the pet; 0 none
  Gait gait = Gait::smooth;
  int voice = 0, animeVoice = 0;
  const Sprite* poses[13] = {};  // by action
  double imageSpeeds[13] = {};   // by action; 0 the usual
  const Sprite* afterPlay = nullptr;
};

// None for eggs, for codes that name no species, and for a look that the species does not have.
const PetLook* petLook(const Monster& monster);

// The three cries of a voice, for one side.
void voice_pack(int pack, Side& side);
void voice_Anime_pack(int set, Side& side);
