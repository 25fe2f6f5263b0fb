#include "story/guide.h"

#include "art/art.h"
#include "screen/dialogue.h"
#include "screen/keyboard.h"
#include "screen/sound.h"
#include "talk/talk.h"

art::Gesture guidesGesture() {
  const std::string_view pose = poseOf([](const Stance& one) { return one.portrait == guidePortrait; });
  constexpr std::string_view names[art::gestures] = {"wave", "explain", "think", "cheer", "point"};
  const auto found = std::ranges::find(names, pose);
  return found == std::end(names) ? art::Gesture::explain : art::Gesture(found - std::begin(names));
}

// She makes room for what stands behind her while she speaks of it.
void prepareGuide() {
  expectPassages("help", "1,2,3");
  const auto stand = [](double place, int side) {
    return [=](Instance&) {
      for (obj_TutorialYelsi& guide : all<obj_TutorialYelsi>()) guide.standAt(place, side);
    };
  };
  onLine("aside", stand(guideAside, -1));
  onLine("back", stand(guidePlace, 1));
}

obj_TutorialYelsi& summonGuide(double place) { return spawn<obj_TutorialYelsi>(place, screenHeight); }

void dismissGuide() {
  for (obj_TutorialYelsi& guide : all<obj_TutorialYelsi>()) guide.destroy();
  for (GuideFace& part : all<GuideFace>()) part.destroy();
}

// Behind the panels that she shows, in front of everything else.
void obj_TutorialYelsi::create() {
  onScreen = true;
  depth = -250;
  sprite = &art::sprite("spr_TutorialYelsi");
  image_alpha = 0;
}

void obj_TutorialYelsi::step() {
  image_alpha = std::min(1., image_alpha + 0.02);
  if (atLeast(image_alpha, 1)) image_alpha = 1;
  if (exists<obj_PlayerTypeName>()) image_alpha = 0;  // she gives the player room to think
  if (shownLine()) gesture = guidesGesture();
  image_index = 2 * int(gesture) + shown();  // once she is there, her face moves by itself
  image_xscale = lado;
  if (shown() && !exists<GuideFace>())
    for (const auto part : {GuideFace::eyes, GuideFace::mouth}) spawn<GuideFace>(x, y, part);
}

// ---- her face

namespace {
constexpr double firstBlink = 65, nextBlink = 60;
struct Place {
  double ahead, up;
};
constexpr Place places[] = {{-20, 216}, {-9, 191}};
}  // namespace

void GuideFace::create() {
  onScreen = true;
  depth = -251;
  called = part == eyes ? "obj_Tut_Yelsi_Eyes" : "obj_Tut_Yelsi_Mouth";
  sprite = &art::sprite(part == eyes ? "spr_Tut_Yelsi_Eyes" : "spr_Tut_Yelsi_Mouth");
  if (part == eyes) alarm[0] = firstBlink;
  step();
}

void GuideFace::step() {
  const auto* guide = first<obj_TutorialYelsi>();
  if (!guide) return destroy();
  image_alpha = guide->shown() ? 1 : 0;
  x = guide->x + places[part].ahead * guide->lado;
  y = guide->y - places[part].up;
  image_xscale = guide->lado;
  if (part == eyes) {
    const bool beaming = guide->gesture == art::Gesture::cheer;
    sprite = &art::sprite(beaming ? "spr_Tut_Yelsi_Eyes_Happy" : "spr_Tut_Yelsi_Eyes");
    return;
  }
  const TalkBox* line = shownLine();
  image_speed = line && line->typing() ? 0.6 : 0;
  if (image_speed == 0) image_index = 0;
}

void GuideFace::ring(int) { image_speed = 0.5; }

void GuideFace::animationEnd() {
  if (part != eyes) return;
  image_index = image_speed = 0;
  alarm[0] = nextBlink;
}

// ---- the help button

void obj_Help_Button::create() {
  onScreen = true;
  depth = -200;
  sprite = &art::sprite("spr_Help_Button");
  blockedBy = guideThere;
}

void obj_Help_Button::act() {
  summonGuide();
  TutIsPlaying = true;
  PlaySoundFX("snd_Arrow");
}

void obj_Help_Button::step() {
  auto* guide = first<obj_TutorialYelsi>();
  if (!guide) return;
  if (TutIsPlaying && guide->shown()) {
    say(*this, "help " + std::to_string(ID));
    TutIsPlaying = false;
    acao = true;
  }
  if (acao && !shownLine()) {
    acao = false;
    dismissGuide();
  }
}

void obj_Help_Button::draw(Canvas& canvas) { canvas.draw(*sprite, 0, x, ImClicked ? y + 1 : y); }
