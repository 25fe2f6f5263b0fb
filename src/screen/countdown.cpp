#include "screen/countdown.h"

#include "art/art.h"
#include "screen/sound.h"

namespace {

constexpr double three = 6, go = 9;  // frames of the picture
constexpr double beat = 15;          // between two numbers

}  // namespace

void Countdown::create() {
  onScreen = true;
  sprite = &art::sprite("spr_Battle_Countdown");
}

void Countdown::begin() { image_speed = 0.3; }

void Countdown::step() {
  if (image_speed == 0 || below(image_index, three)) return;
  image_index = three;
  image_speed = 0;
  alarm[0] = beat;
  PlaySoundFX("snd_CountDown_Beep");
}

void Countdown::ring(int) {
  if (image_index == go) return destroy();
  image_index++;
  alarm[0] = beat;
  PlaySoundFX(image_index == go ? "snd_CountDown_Go" : "snd_CountDown_Beep");
}
