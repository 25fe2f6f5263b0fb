#include "story/intro.h"

#include "art/art.h"
#include "pet/pet.h"
#include "record/state.h"
#include "record/steps.h"
#include "screen/dialogue.h"
#include "screen/prompts.h"
#include "screen/scenery.h"
#include "screen/sound.h"
#include "screen/text.h"
#include "story/guide.h"
#include "story/story.h"
#include "talk/talk.h"

namespace {

constexpr double outOfSight = -500;
constexpr double besideTheEggs = 450;

}  // namespace

void buildIntroRoom() {
  loudspeaker().stopAll();
  spawn<Backdrop>(0, 0, art::sprite("bg_Intro")).hspeed = -0.4;
  spawn<obj_Intro_Connect>(screenWidth / 2, 130);
  spawn<obj_target>(outOfSight, 0).sprite = &art::sprite("spr_Egg_Chosen");
  placeLessons();
}

// ---- the signal

void obj_Intro_Connect::create() {
  onScreen = true;
  sprite = &art::sprite("spr_Intro_Connect");
  image_alpha = 0;
  alarm[0] = 45;
}

void obj_Intro_Connect::ring(int) {
  constexpr int blinks = 3, connected = 5;
  if (cont == connected) {
    destroy();
    summonGuide(352);
    return PlayMusic("BGM_Connection");
  }
  image_alpha = 1 - image_alpha;
  if (image_alpha == 0) {
    alarm[0] = 12;
  } else if (cont < blinks) {
    cont++;
    alarm[0] = 30;
    PlaySoundFX("snd_warning02");
  } else {
    cont = connected;
    image_index = 1;
    alarm[0] = 90;
    PlaySoundFX("snd_Message");
  }
}

// ---- the choice of an egg

void obj_ChooseEgg_HUD::create() {
  onScreen = true;
  depth = -300;
  sprite = &art::sprite("spr_ChooseEgg_HUD");
  if (auto* guide = first<obj_TutorialYelsi>()) guide->x = besideTheEggs;
  global.YesNo = 0;
  constexpr int columns = 5;
  for (int id = 0; id < 10; id++) spawn<obj_ChooseEgg>(x + 40 + id % columns * 74, y + 71 + id / columns * 80, id);
}

void obj_ChooseEgg_HUD::step() {
  if (chosenEGG >= 0 && global.YesNo == 0 && !blocked(asking | talking)) askYesNo(chooseThisEgg, EggName);
  if (global.YesNo != 1) return;
  global.YesNo = 0;
  chosenEGG = -1;
  for (obj_target& marker : all<obj_target>()) marker.x = outOfSight;
}

void obj_ChooseEgg_HUD::destroyed() {
  for (obj_ChooseEgg& egg : all<obj_ChooseEgg>()) egg.destroy();
  for (obj_target& marker : all<obj_target>()) marker.destroy();
}

void obj_ChooseEgg::create() {
  onScreen = true;
  depth = -301;
  sprite = &eggPicture(ID / 10.);
  image_xscale = image_yscale = 2;
  image_speed = 0.3;
  look = sunk;
  blockedBy = talking | asking;
}

void obj_ChooseEgg::act() {
  auto* chooser = first<obj_ChooseEgg_HUD>();
  if (!chooser) return;
  for (obj_target& marker : all<obj_target>()) marker.x = x, marker.y = y - 29;
  chooser->chosenEGG = ID / 10.;
  chooser->EggName = ID == 0 ? "Regular ZuvoBrell" : eggName(ID / 10.);
  say(*this, "egg " + std::to_string(ID));
}

void obj_ChooseEgg::draw(Canvas& canvas) {
  Control::draw(canvas);
  const std::string name = ID == 0 ? "Regular" : eggName(ID / 10.);
  write(canvas, x, y + 3, name.substr(0, name.find(' ')), {.align = atMiddle});
}

void takeChosenEgg() {
  auto* chooser = first<obj_ChooseEgg_HUD>();
  if (!chooser) return;
  global.slot[1].zuvo = chooser->chosenEGG;
  global.Tutorial[intro] = Step::eggChosen;
  chooser->destroy();
  for (obj_TutorialYelsi& guide : all<obj_TutorialYelsi>()) guide.x = guide.xstart;
}

void obj_Chosen_Egg::create() {
  onScreen = true;
  sprite = &eggPicture(global.slot[1].zuvo);
  image_xscale = image_yscale = 3;
  image_speed = 0.3;
  image_alpha = 0;
}

void obj_Chosen_Egg::step() { image_alpha = std::min(1., image_alpha + 0.02); }
