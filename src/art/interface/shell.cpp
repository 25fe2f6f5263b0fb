// The pictures of title, menus, options, keyboard, prompts and speech.
#include "art/art.h"
#include "art/font.h"
#include "art/interface/buttons.h"
#include "art/interface/panels.h"
#include "art/interface/pictures.h"
#include "art/interface/title.h"

namespace art {
namespace {

// ---- speech: a sheet of paper for the words, a tab for the name, a corner for the face

Picture paintTextbox(int) {
  constexpr int width = 538, height = 66, top = 20, tab = 128;
  Picture picture(width, height);
  copy(picture, part(plate(tab, 40), 0, 0, tab, top + 4), 0, 0);
  copy(picture, part(paper(width, 60), 0, 0, width, height - top), 0, top);
  // The face stands in the lower left corner, on its own dark ground.
  fill(picture, 1, top + 2, 45, height - top - 2, shade(EARTH + 1));
  fill(picture, 45, top + 2, 1, height - top - 2, shade(SAND + 4));
  return picture;
}

// ---- prompts and toasts

Picture paintNotice(int height, Ramp ramp, std::string_view sign) {
  Picture picture(290, height);
  copy(picture, paper(290, height - 12), 0, 12);
  paintButton(picture, 145, 12, {Shape::round, 9}, ramp, up);
  display().drawCentred(picture, 146, 5, sign, shade(SAND + 5));
  return picture;
}

Picture paintGift(int) {
  Picture picture(280, 62);
  copy(picture, panel(280, 50, Frame::own), 0, 12);
  paintButton(picture, 140, 12, {Shape::round, 10}, SAND, up);
  stamp(picture, 136, 8, "love", white, shade(SAND + 1));
  return picture;
}

// ---- menus

// A soft band across the screen with a word in its middle; the light of a pressed entry shines through it.
Picture paintMenuEntry(int frame) {
  constexpr std::string_view words[] = {"New Game", "Continue", "Resume", "Leave"};
  constexpr int width = 538, height = 25, reach = 190;
  Picture picture(width, height);
  paint(picture, 0, 0, width, height, [&](int x, int y) -> Colour {
    const double fade = 1 - std::abs(x - width / 2) / double(reach);
    if (fade <= 0) return 0;
    const bool edge = y == 0 || y == height - 1;
    const int steps = dither(std::min(1., fade * 1.6) * 5, x, y, .9);
    return withAlpha(shade(edge ? SAND + 5 : INK), (edge ? 44 : 26) * steps);
  });
  display().drawCentred(picture, 271, 5, words[frame], white);
  return picture;
}

Picture paintRestore(int) {  // for when the game ended all of a sudden
  Picture picture(82, 13);
  paint(picture, 0, 0, 82, 13, [](int x, int y) -> Colour {
    if (x + y < 3 || (x < 3 && 12 - y + x < 3)) return 0;
    return x < 2 || y == 0 || y == 12 ? shade(FIRE + 4) : withAlpha(shade(INK + 1), 170);
  });
  stamp(picture, 6, 2, "plaster", shade(FIRE + 6), shade(FIRE + 1));
  text().draw(picture, 18, 2, "Backup: hold", shade(SAND + 7));
  return picture;
}

Picture paintBack(int frame) {
  Picture picture(30, 34);
  paintButton(picture, 15, 15, {Shape::round, 13}, FIRE, ButtonFrame(frame));
  stamp(picture, 7, 7 + 2 * frame, "back", white, shade(FIRE + 1));
  return picture;
}

// What shows where the keys are: a glove that points, or holds what it has taken.
Picture paintHand(int frame) {
  Picture picture(18, 18);
  stamp(picture, 1, 1, frame == 0 ? "hand" : "grip", shade(SAND + 7), shade(SAND + 3));
  return outlined(picture);
}

// Three tall cards: a view of the place, and its name below.
struct Card {
  int background, from;  // which part of which place
  std::string_view symbol, name;
  Ramp ramp;
};
constexpr Card cards[] = {
    {64, 20, "map", "Maps", LEAF}, {103, 220, "swords", "Challenges", FIRE}, {104, 220, "tower", "The Tower", VIOLET}};

Picture paintCard(int frame) {
  constexpr int width = 90, height = 156;
  const Card& card = cards[frame];
  Picture picture = part(background(card.background).frame(0), card.from, 66, width, height);
  paint(picture, 0, height - 56, width, 56,
        [](int x, int y) { return withAlpha(shade(INK), std::min(4, dither(y / 10., x, y, 1)) * 52); });
  paintButton(picture, width / 2, 96, {Shape::round, 19}, card.ramp, up);
  stamp(picture, width / 2 - 8, 88, card.symbol, white, shade(card.ramp + 1));
  text().drawCentred(picture, width / 2 + 1, 131, card.name, shade(INK));
  text().drawCentred(picture, width / 2, 130, card.name, shade(SAND + 7));
  const Shades rim = shades(card.ramp);
  for (int i = 0; i < 3; i++) {
    const Colour light = i == 1 ? rim[6] : rim[i == 0 ? 1 : 3], dark = i == 1 ? rim[4] : rim[1];
    fill(picture, i, i, width - 2 * i, 1, light);
    fill(picture, i, i, 1, height - 2 * i, light);
    fill(picture, i, height - 1 - i, width - 2 * i, 1, dark);
    fill(picture, width - 1 - i, i, 1, height - 2 * i, dark);
  }
  return picture;
}

Picture paintCardLock(int) {
  Picture picture(90, 156, withAlpha(shade(INK), 170));
  paintButton(picture, 45, 96, {Shape::round, 19}, STEEL, disabled);
  stamp(picture, 37, 88, "lock", shade(SAND + 6), shade(INK));
  return picture;
}

// Wide buttons that lead from menu to menu. Their numbers are those of the places they open.
struct Way {
  std::string_view symbol, name;
  Ramp ramp;
};
constexpr Way ways[] = {
    {"box", "Storage", BLUE},       {"", "", STEEL},
    {"bag", "Inventory", SAND},     {"book", "Database", TEAL},
    {"medal", "Medals", FIRE},      {"person", "Kelvar", VIOLET},
    {"evolve", "Zuvovolve", LEAF},  {"fusion", "Kavrul", ROSE},
    {"brush", "Decoration", ROSE},  {"crown", "Leaders", SAND},
    {"food", "Special Food", FIRE}, {"shield", "Equipment", BLUE},
    {"star", "Power-Up", LEAF},     {"gear", "Options", STEEL},
    {"coin", "Shop", SAND},
};

constexpr int wayWidth = 170, wayHeight = 44;
Picture paintWay(int number, ButtonFrame state, std::string_view symbol, std::string_view name) {
  Picture picture(wayWidth, wayHeight);
  const int sink = state == down ? 2 : 0, ramp = state == disabled ? STEEL : ways[number].ramp;
  constexpr int radius = 19;
  paintButton(picture, wayWidth / 2, radius + 1, {Shape::square, radius, wayWidth / 2 - radius - 1}, ramp, state);
  const Shades tone = shades(ramp);
  paint(picture, 7, 7 + sink, 27, 27, [&](int x, int y) -> Colour {
    return std::min(x, 26 - x) + std::min(y, 26 - y) < 2 ? 0 : tone[x == 0 || y == 0 ? 0 : state == up ? 2 : 1];
  });
  stamp(picture, 12, 12 + sink, symbol, white, tone[0]);
  display().draw(picture, 42, 13 + sink, name, shade(state == up ? STEEL + 6 : STEEL + 5));
  return picture;
}
Picture paintWayUp(int frame) { return paintWay(frame, up, ways[frame].symbol, ways[frame].name); }
Picture paintWayDown(int frame) { return paintWay(frame, down, ways[frame].symbol, ways[frame].name); }
Picture paintWayLocked(int) { return paintWay(0, disabled, "lock", "???"); }

// ---- options

Picture paintSwitch(int frame) {
  const bool on = frame == 0;
  Picture picture(26, 13);
  const Shades groove = shades(on ? LEAF : STEEL), knob = shades(STEEL);
  paint(picture, 0, 0, 26, 13, [&](int x, int y) -> Colour {
    const double fromEnd = std::hypot(std::max({0., 6.0 - x, x - 19.0}), y - 6);
    if (fromEnd > 6.4) return 0;
    return fromEnd > 5.4 ? shade(INK) : pick(groove, (on ? 3.2 : 1.6) + y * .12, x, y, .4);
  });
  ball(picture, on ? 19 : 6, 6, 5.4, 5.4, knob, 3.5, 7.4);
  return picture;
}

// ---- the keyboard

Picture paintKey(int width, int height, int ramp) {
  Picture picture(width, height);
  const int radius = (height - 4) / 2;
  paintButton(picture, width / 2, radius, {Shape::square, radius, (width - 2 * radius - 1) / 2}, ramp, up);
  return picture;
}
Picture paintNormalKey(int frame) { return paintKey(30, 30, frame == 0 ? INK + 0 : VIOLET); }
Picture paintWideKey(int) { return paintKey(62, 28, TEAL); }
Picture paintSpaceKey(int) { return paintKey(190, 30, INK); }

// ---- changes of room

// Closing in: arms of light wind inwards until nothing is left of the old place.
constexpr int coverWidth = 269, coverHeight = 150, lastCover = 12;
Picture paintSwirl(int frame) {
  Picture picture(coverWidth, coverHeight);
  const Shades tone = shades(VIOLET);
  const double share = double(frame) / lastCover;
  paint(picture, 0, 0, coverWidth, coverHeight, [&](int x, int y) -> Colour {
    const double dx = x - coverWidth / 2., dy = (y - coverHeight / 2.) * 1.25;
    const double far = std::hypot(dx, dy) / 165;
    const double arm = std::atan2(dy, dx) * 4 / 6.2832 + far * 2.6 - share * 2.2;
    const double within = arm - wholeBelow(arm), reach = share * 2.4 + far - 1.25;
    if (within > reach) return 0;
    const double edge = reach - within;
    return edge < .08 && share < 1 ? tone[7] : pick(tone, 1 + 5 * within, x, y, .6);
  });
  return picture;
}

// The gate between places: two steel wings that meet in the middle, a lamp on the lock.
Picture paintGate(int frame) {
  Picture picture(coverWidth, coverHeight);
  constexpr int wing = coverWidth / 2 + 1;
  const int reach = wing * frame / lastCover;
  const Shades steel = shades(STEEL), lamp = shades(TEAL);
  for (const bool right : {false, true})
    paint(picture, right ? coverWidth - reach : 0, 0, reach, coverHeight, [&](int i, int y) {
      const int fromEdge = right ? i : reach - 1 - i;  // 0 where the wings meet
      const int along = fromEdge % 34, row = y % 50;
      const double bolt = std::hypot(along - 5., row - 5.);
      if (fromEdge < 2) return steel[0];
      if (fromEdge < 8) return std::abs((y + fromEdge) % 16 - 8) < 4 ? shade(SAND + 4) : shade(INK + 1);
      if (std::abs(y - coverHeight / 2) < 3) return lamp[5 - std::abs(y - coverHeight / 2)];
      if (bolt < 2) return steel[bolt < 1 ? 6 : 2];
      return pick(steel, 3.2 + groove(along, 34) + groove(row, 50) - y * .006, i, y, .35);
    });
  if (frame == lastCover) {
    paintButton(picture, coverWidth / 2, coverHeight / 2, {Shape::cog, 19}, STEEL, up);
    ball(picture, coverWidth / 2, coverHeight / 2, 9, 9, lamp, 3, 7);
  }
  return picture;
}

Picture paintSaving(int) {
  Picture picture(14, 14);
  paint(picture, 0, 0, 14, 14, [](int x, int y) -> Colour {
    if (x + y == 0 || x + y == 26 || (x == 13 && y < 2) || (x == 0 && y == 13)) return 0;
    if (x == 0 || y == 0 || x == 13 || y == 13) return shade(INK);
    const bool shutter = y < 6 && x > 3 && x<10, label = y> 7 && x > 2 && x < 11;
    if (shutter) return shade(x == 7 || x == 8 ? INK + 2 : STEEL + 6);
    if (label) return shade(y == 10 ? STEEL + 4 : STEEL + 7);
    return shade(BLUE + (x == 1 || y == 1 ? 5 : 4));
  });
  return picture;
}

constexpr InterfacePicture pictures[] = {
    {"spr_Textbox", 538, 66, 1, 0, 0, paintTextbox},
    {"spr_Warning", 290, 74, 1, 145, 43, [](int) { return paintNotice(74, FIRE, "!"); }},
    {"spr_Warning_Yes_No", 290, 130, 1, 145, 54, [](int) { return paintNotice(130, VIOLET, "?"); }},
    {"spr_Give_Item_HUD", 280, 62, 1, 140, 37, paintGift},

    {"spr_Halvesk_Logo", logoWidth, logoHeight, 1, logoWidth / 2, logoHeight / 2,
     [](int) { return paintMakersLogo(); }},
    {"spr_Game_Title", titleWidth, titleHeight, 1, titleWidth / 2, 62, [](int) { return paintTitle(); }},
    {"spr_MainMenu_Buttons", 538, 25, 4, 0, 0, paintMenuEntry},
    {"spr_Emergency_Button", 82, 13, 1, 82, 0, paintRestore},

    {"spr_Room_Label", 150, 26, 1, 0, 0, [](int) { return plate(150, 26); }},
    {"spr_Back_Button", 30, 34, 2, 15, 15, paintBack},
    {"spr_Hand", 18, 18, 2, 6, 1, paintHand},
    {"spr_Big_Buttons_ENG", 90, 156, 3, 45, 78, paintCard},
    {"spr_BigButton_ENG_locked", 90, 156, 1, 45, 78, paintCardLock},
    {"spr_Long_Button_ENG", wayWidth, wayHeight, int(std::size(ways)), wayWidth / 2, 20, paintWayUp},
    {"spr_Long_Button_SEL_ENG", wayWidth, wayHeight, int(std::size(ways)), wayWidth / 2, 20, paintWayDown},
    {"spr_Long_Button_LOCKED", wayWidth, wayHeight, 1, wayWidth / 2, 20, paintWayLocked},

    {"spr_OptionBut01", 136, 24, 1, 68, 12, [](int) { return panel(136, 24); }},
    {"spr_Options_But02", 84, 24, 1, 40, 12, [](int) { return panel(84, 24, Frame::plain); }},
    {"spr_switch", 26, 13, 2, 6, 6, paintSwitch},

    {"spr_Keyboard", 500, 222, 1, 0, 0, [](int) { return panel(500, 222); }},
    {"spr_Key", 30, 30, 2, 0, 0, paintNormalKey},
    {"spr_Key_Wide", 62, 28, 1, 0, 0, paintWideKey},
    {"spr_Key_Space", 190, 30, 1, 0, 0, paintSpaceKey},
    {"spr_PlayerTypeName", 200, 28, 1, 100, 8, [](int) { return paper(200, 28); }},

    {"spr_Battle_Transition", coverWidth, coverHeight, lastCover + 1, 0, 0, paintSwirl},
    {"spr_Gate", coverWidth, coverHeight, lastCover + 1, 0, 0, paintGate},
    {"spr_Save_Icon", 14, 14, 1, 0, 0, paintSaving},
};

}  // namespace

std::span<const InterfacePicture> shellPictures() { return pictures; }

}  // namespace art
