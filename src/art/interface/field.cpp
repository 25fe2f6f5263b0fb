// What maps, hunts, leaders and the storage need: balloons over heads, rings, map pictures, plugs and folders.
#include "art/art.h"
#include "art/font.h"
#include "art/interface/buttons.h"
#include "art/interface/panels.h"
#include "art/interface/pictures.h"

namespace art {
namespace {

// ---- on the map

Picture paintCall(int frame) {  // has something to say, asks, is there to talk, sells
  constexpr std::string_view symbols[] = {"shout", "ask", "wait", "love"};
  constexpr Ramp ramps[] = {FIRE, VIOLET, BLUE, ROSE};
  Picture picture(18, 20);
  paint(picture, 1, 1, 16, 18, [](int x, int y) -> Colour {
    const double dx = std::max(0., std::fabs(x - 7.5) - 3), dy = std::max(0., std::fabs(y - 6.5) - 2.5);
    const bool tail = y >= 12 && std::abs(x - 7) <= 15 - y;
    return std::hypot(dx, dy) > 4.6 && !tail ? 0 : shade(STONE + (y > 9 ? 6 : 7));
  });
  stamp(picture, 5, 4, symbols[frame], shade(ramps[frame] + 4), shade(ramps[frame] + 2));
  return outlined(picture, .9);
}

Picture paintAim(int frame) {  // four corners that turn around whoever is looked at
  constexpr int size = 46, middle = size / 2;
  Picture picture(size, size);
  paint(picture, 0, 0, size, size, [frame](int x, int y) -> Colour {
    const double dx = x - middle + .5, dy = y - middle + .5, far = std::hypot(dx, dy);
    const double arc = std::fmod(std::atan2(dy, dx) / 1.5708 + frame / 8. + 8, 1.);
    if (far < 16 || far > 21 || arc > .62) return 0;
    return far > 20 || far < 17 || arc < .05 || arc > .57 ? shade(INK) : shade(TEAL + (far > 18.5 ? 6 : 5));
  });
  return picture;
}

Picture paintRipple(int frame) {  // rings that spread on water, wide and flat
  constexpr int width = 120, height = 44, frames = 6;
  Picture picture(width, height);
  paint(picture, 0, 0, width, height, [frame](int x, int y) -> Colour {
    const double far = std::hypot((x - width / 2.) / (width / 2.), (y - height / 2.) / (height / 2.));
    const double ring = std::fmod(far * 2 - double(frame) / frames + 4, 1.);
    return far < 1 && far > .25 && ring < .2 ? withAlpha(shade(BLUE + 7), int(230 * (1 - far * .7))) : 0;
  });
  return picture;
}

// ---- the book of species

Picture paintStageTitle(int frame) {
  constexpr std::string_view names[] = {"Baby I",   "Baby II", "Rookie", "Champion",
                                        "Ultimate", "Mega",    "Ultra",  "No Level"};
  Picture picture = plate(110, 24);
  display().draw(picture, (110 - display().width(names[frame])) / 2, 5, names[frame], white);
  return picture;
}

// In the order of data/techniques.tsv; none of them looks like an element.
Picture paintTechnique(int frame) {
  constexpr std::string_view symbols[] = {"none",  "sword", "orb",      "beam",    "surge", "bomb",
                                          "shots", "combo", "bothways", "scratch", "blast", "hurled"};
  constexpr Ramp ramps[] = {STONE, ROSE, VIOLET, VIOLET, SAND, STEEL, VIOLET, ROSE, SAND, ROSE, SAND, STEEL};
  return badge(symbols[frame], ramps[frame]);
}

constexpr InterfacePicture pictures[] = {
    {"spr_OW_Balloons", 18, 20, 4, 9, 20, paintCall},
    {"spr_target", 46, 46, 8, 23, 23, paintAim},
    {"spr_water_ripple", 120, 44, 6, 60, 22, paintRipple},
    {"spr_Hunt_Buttons_ENG", 84, 25, 2, 42, 11,
     [](int frame) { return button(frame == 0 ? "Let's go!" : "Close", frame == 0 ? LEAF : FIRE, 84, 22).frame(up); }},
    {"spr_FolderMARKS", 10, 10, 2, 0, 0,
     [](int frame) {
       Picture picture(10, 10);
       const Ramp ramp = frame == 0 ? SAND : ROSE;
       stamp(picture, 1, 1, frame == 0 ? "ball8" : "love", shade(ramp + 5), shade(ramp + 3));
       return outlined(picture);
     }},
    {"spr_EvoRoom_Name", 110, 24, 8, 0, 0, paintStageTitle},
    {"spr_AtkTypes_icon", 14, 14, 12, 0, 0, paintTechnique},
};

}  // namespace

std::span<const InterfacePicture> fieldPictures() { return pictures; }

}  // namespace art
