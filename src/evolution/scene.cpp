#include "evolution/scene.h"

#include "art/art.h"
#include "screen/controls.h"
#include "screen/pieces.h"
#include "screen/sound.h"
#include "screen/text.h"
#include "screen/transition.h"
#include "tables/rooms.h"

namespace {

// What happens when, in frames. The music rests on it.
enum Moment { glow, whiten, becomeNew, show, end, back };
constexpr double moments[] = {100, 150, 200, 250, 400, 420};

constexpr double feet = 260, tallest = 230;  // between the two bands; a picture is empty above the head

void approach(double& opacity, double by) { opacity = within(opacity + by, 0, 1); }

}  // namespace

Picture filled(const Picture& picture, Colour colour) {
  Picture all = picture;
  for (Colour& pixel : all.pixels) pixel = (pixel & 0xff000000) | (colour & 0xffffff);
  return all;
}

void obj_Evo_Screen::create() {
  onScreen = true;
  depth = -1000;
  sprite = &art::sprite(tunnel() + "1");
  image_speed = 0.4;
  DA = chosen();
  const Sprite& before = pictureOf(global.slot[DA], "home_idle");
  const Sprite& after = art::sprite("d" + std::to_string(target.id) + "_home_idle");
  scale = std::min(scale, std::floor(tallest / std::max(before.height, after.height)));
  global.TimesEvolved++;
  global.butCanClick = 0;
  for (const Moment moment : {glow, whiten, becomeNew, show, end, back}) alarm[moment] = moments[moment];
  spawn<EvolutionBanner>(0, 0, EvolutionBanner::fromLeft, title(),
                         [scene = Ref(*this)] { return scene ? scene->veil() : 0; });
  if (global.music != 1) return;
  loudspeaker().stopAll();
  loudspeaker().play(audio::number("BGM_Evo_Music"), false);
}

void obj_Evo_Screen::ring(int moment) {
  switch (moment) {
    case glow: ZuvoPhase = turningWhite; break;
    case whiten: Phase = whitening; break;
    case becomeNew: change(); break;
    case show:
      ZuvoPhase = appearing;
      spawn<EvolutionBanner>(0, 265, EvolutionBanner::fromRight, target.name + "!!!",
                             [scene = Ref(*this)] { return scene ? scene->veil() : 0; });
      break;
    case end: Phase = leaving; break;
    case back: over = true; break;
    default: break;
  }
}

void obj_Evo_Screen::change() {
  become();
  constexpr double middleOfTheRoom = 272;
  global.ZUVOpos = middleOfTheRoom;
  Phase = newForm;
  alph = 0;
  sprite = &art::sprite(tunnel() + "2");
  image_index = 0;
  for (EvolutionBanner& banner : all<EvolutionBanner>()) banner.destroy();
}

void obj_Evo_Screen::animationEnd() { sprite = &art::sprite(tunnel() + "1"); }

void obj_Evo_Screen::step() {
  if (Phase == clearing) approach(alph, -0.2);
  if (Phase == whitening || Phase == leaving) approach(alph, 0.2);
  if (ZuvoPhase == turningWhite) approach(Zuvoalph, 0.05);
  if (ZuvoPhase == appearing) approach(Zuvoalph, -0.05);
  if (over) leave();
}

// Another change of room may be under way; then the scene waits for its turn.
void obj_Evo_Screen::leave() {
  if (blocked(changingRoom)) return;
  over = false;
  global.butCanClick = 1;
  Monster& monster = global.slot[DA];
  monster.hp = monster.maxhp;
  RoomTransition(7, evolutionRoom);
  autosave();
}

void obj_Evo_Screen::draw(Canvas& canvas) {
  canvas.draw(sprite->frame(int(image_index)), 0, 0,
              {.xscale = double(screenWidth) / sprite->width, .yscale = double(screenHeight) / sprite->height});
  Phase < newForm ? drawBefore(canvas) : drawMonster(canvas);
  canvas.rectangle({0, 0, screenWidth, screenHeight}, white, alph);
}

void obj_Evo_Screen::drawMonster(Canvas& canvas) const {
  const Picture& picture = pictureOf(global.slot[DA], "home_idle").frame(int(World::current().frames / 3));
  const double left = screenWidth / 2 - picture.width * scale / 2, top = feet - picture.height * scale;
  canvas.ellipse(screenWidth / 2, feet - 1, picture.width * scale * 0.45, 9, white, 0.25);
  canvas.draw(picture, left, top, {.xscale = scale, .yscale = scale});
  if (Zuvoalph > 0)
    canvas.draw(filled(picture, white), left, top, {.xscale = scale, .yscale = scale, .alpha = Zuvoalph});
}

void obj_Evo_Screen::tell(const Tell& tell) const {
  tell("Phase", Phase);
  tell("ZuvoPhase", ZuvoPhase);
  tell("alph", alph);
  tell("Zuvoalph", Zuvoalph);
  tell("EvoInto", target.id);
}

// ---- the banners

EvolutionBanner::EvolutionBanner(Side side, std::string words, std::function<double()> veil)
    : side(side), words(std::move(words)), veil(std::move(veil)) {}

void EvolutionBanner::create() {
  called = side == fromLeft ? "obj_Evo_Label01" : "obj_Evo_Label02";
  onScreen = true;
  depth = -1100;
  x = side == fromLeft ? -700 : 600;
}

// Fast at first, slower as it comes near.
void EvolutionBanner::step() {
  if (!move) return;
  constexpr double near = 30;
  if (std::abs(x) > near)
    hspeed = (side == fromLeft ? 1 : -1) * (25 + std::abs(x) / 30);
  else
    hspeed = 0, x = 0, move = false;
}

void EvolutionBanner::draw(Canvas& canvas) {
  constexpr double height = 35;
  const Box band = side == fromLeft ? Box{0, y, x + 600, y + height} : Box{x, y, x + 600, y + height};
  canvas.rectangle(band, black);
  canvas.rectangle(band, white, veil());
  // The letters are painted once in their own size and shown twice as large, if there is room.
  const art::Font& font = art::display();
  Picture letters(font.width(words) + 2, font.height + 2);
  font.draw(letters, 1, 0, words, white);
  const double scale = letters.width * 2 <= screenWidth - 20 ? 2 : 1;
  const double left = x + (screenWidth - letters.width * scale) / 2;
  canvas.draw(letters, left, y + (height - letters.height * scale) / 2 + 2, {.xscale = scale, .yscale = scale});
}
