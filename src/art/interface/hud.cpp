// The instruments of the main room and of the battle, and what lists and screens have in common.
#include "art/font.h"
#include "art/interface/buttons.h"
#include "art/interface/panels.h"
#include "art/interface/pictures.h"

namespace art {
namespace {

void centred(Picture& picture, int x, int y, std::string_view words) {
  text().drawCentred(picture, x + 1, y + 1, words, shade(INK));
  text().drawCentred(picture, x, y, words, shade(SAND + 6));
}

// ---- the main room

Picture paintRoomHeader(int) {
  constexpr int width = 148, height = 44;
  Picture picture = panel(width, height);
  copy(picture, slot(38), 3, 3);
  return picture;
}

// What the six buttons at the foot of the room open, by their frame.
struct Door {
  std::string_view symbol, name;
  Ramp ramp;
};
constexpr Door doors[] = {{"device", "ZuvoVice", VIOLET}, {"star", "", STEEL},        {"weights", "Training", SAND},
                          {"evolve", "Evolution", LEAF},  {"book", "Database", TEAL}, {"swords", "Zuvotize", FIRE},
                          {"bag", "Items", ROSE}};

Picture paintDoor(int frame, ButtonFrame state) {
  const Door& door = doors[frame];
  constexpr int middle = 32, radius = 18;
  const bool pressed = state == down;
  Picture picture(64, 52);
  for (const int aside : {-1, 0, 1})  // a rim, to be read on any floor
    for (const int down : {-1, 0, 1}) text().drawCentred(picture, middle + aside, 41 + down, door.name, shade(INK));
  text().drawCentred(picture, middle, 41, door.name, pressed ? shade(SAND + 6) : white);
  paintButton(picture, middle, radius + 1, {Shape::round, radius}, door.ramp, state);
  stamp(picture, middle - 8, radius - 7 + 2 * pressed, door.symbol, pressed ? shade(door.ramp + 6) : white,
        shade(door.ramp + 1));
  return picture;
}

// Small tabs at the right edge: closer, wider, save, and the way out.
Picture paintTab(std::string_view symbol, Ramp ramp, bool bright = false) {
  constexpr int width = 18, height = 15;
  const Shades tone = shades(ramp);
  Picture picture(width, height);
  paint(picture, 0, 0, width, height, [&](int x, int y) -> Colour {
    const int corner = x + std::min(y, height - 1 - y);
    if (corner < 2) return 0;
    if (x == 0 || y == 0 || y == height - 1 || corner == 2) return mix(tone[0], shade(INK), .5);
    return pick(tone, (x == 1 || y == 1 ? 5.6 : 4.4 - y * .1) + bright, x, y, .3);
  });
  stamp(picture, 6, 3, symbol, white, tone[1]);
  return picture;
}

// Three small arrows tell which way a panel slides next.
enum Way { downwards, upwards, leftwards, rightwards };
void arrows(Picture& picture, int x, int y, Way way) {
  for (int k = -1; k <= 1; k++)
    for (int i = 0; i < 3; i++) {
      const int half = way == upwards || way == leftwards ? i : 2 - i;
      if (way == upwards || way == downwards)
        fill(picture, x + k * 9 - half, y + i, 2 * half + 1, 1, shade(SAND + 6));
      else
        fill(picture, x + i, y + k * 9 - half, 1, 2 * half + 1, shade(SAND + 6));
    }
}

// When it is closed, only the last rows hang into the room.
Picture paintPartnerStats(int frame) {
  constexpr int width = 161, height = 216, hanging = 15;
  Picture picture = panel(width, height);
  fill(picture, 8, height - hanging - 3, width - 16, 1, shade(VIOLET + 3));
  centred(picture, width / 2, height - 14, "Partner Stats");
  for (const int x : {22, width - 23}) arrows(picture, x, height - 10, frame == 1 ? upwards : downwards);
  return picture;
}

Picture paintTray(int frame) {  // the last 18 columns stay in the room
  constexpr int width = 353, height = 74, handle = 18;
  Picture picture = panel(width, height, Frame::plain);
  fill(picture, width - handle - 1, 4, 1, height - 8, shade(STEEL + 2));
  arrows(picture, width - 12, height / 2, frame == 1 ? leftwards : rightwards);
  return picture;
}

Picture paintItemSlot(int frame) {  // care, the light around the chosen one, food, tool
  constexpr int size = 28;
  if (frame == 1) {
    Picture light(size, size);
    paint(light, 0, 0, size, size, [](int x, int y) -> Colour {
      const int edge = std::min({x, y, size - 1 - x, size - 1 - y});
      const int fromCorner = std::min(x, size - 1 - x) + std::min(y, size - 1 - y);
      return fromCorner < 2 || edge > 1 ? 0 : shade(SAND + (edge == 0 ? 6 : 4));
    });
    return light;
  }
  constexpr Ramp tints[] = {ROSE, SAND, LEAF, BLUE};
  Picture picture = slot(size);
  paint(picture, 2, 2, size - 4, size - 4,
        [&](int x, int y) { return withAlpha(shade(tints[frame] + 3), 20 + 8 * dither(y / 6., x, y, 1)); });
  return picture;
}

// ---- the battle

constexpr int commandRadius = 17, commandSize = 2 * commandRadius + 7;

// Jump, attack, shoot, block, the special that is not ready and the one that is; each up and pressed.
Picture paintCommand(int frame) {
  constexpr Door commands[] = {{"jump", "", LEAF},   {"claws", "", FIRE},  {"star", "", BLUE},
                               {"shield", "", TEAL}, {"crown", "", STEEL}, {"crown", "", SAND}};
  const Door& command = commands[frame / 2];
  return button(command.symbol, command.ramp, Shape::round, commandRadius).frame(frame % 2 ? down : up);
}

// Lies over a face that is not yet back.
Picture paintReload(int) {
  Picture picture = button("", INK, Shape::round, commandRadius).frame(up);
  for (Colour& pixel : picture.pixels)
    if (alpha(pixel)) pixel = withAlpha(shade(INK), 170);
  return picture;
}

// What the two thin bars of each side are for: the special move, the shield.
Picture paintGaugeSign(int frame) {
  Picture picture(7, 8);
  const Ramp ramp = frame == 0 ? SAND : BLUE;
  stamp(picture, 0, 0, frame == 0 ? "tinycrown" : "tinyshield", shade(ramp + 6), shade(ramp + 3));
  return picture;
}

Picture paintPause(int) { return button("pause", VIOLET, Shape::round, 13).frame(up); }

// A band unfolds across the screen and carries a word twice the usual size.
Picture band(double unfolded, std::string_view word, Colour colour) {
  constexpr int width = 300, height = 44;
  Picture picture(width, height);
  const int half = std::max(1, int(height * unfolded / 2));
  paint(picture, 0, height / 2 - half, width, 2 * half, [&](int x, int y) -> Colour {
    const double fade = std::min(1., 2.6 * (1 - std::abs(x - width / 2) / (width / 2.)));
    const bool edge = y == 0 || y == 2 * half - 1;
    return withAlpha(edge ? shade(SAND + 5) : shade(INK + 1), dither(fade * 6, x, y, 1) * (edge ? 42 : 36));
  });
  if (word.empty()) return picture;
  Picture small(display().width(word) + 4, 18);
  display().draw(small, 2, 0, word, colour);
  const int left = width / 2 - small.width, top = height / 2 - 15;
  paint(picture, left, top, 2 * small.width, 2 * small.height, [&](int x, int y) { return small.at(x / 2, y / 2); });
  return picture;
}

Picture paintCountdown(int frame) {  // the band opens, then 3, 2, 1 and go
  constexpr int first = 6;
  constexpr std::string_view words[] = {"3", "2", "1", "GO!"};
  if (frame < first) return band((frame + 1.) / first, "", 0);
  return band(1, words[frame - first], frame == 9 ? shade(FIRE + 4) : white);
}
Picture paintFinish(int frame) {
  constexpr int open = 5;
  return frame < open ? band((frame + 1.) / open, "", 0) : band(1, "FINISH!", white);
}

Picture paintContinue(int frame) {  // an arrow that nods until the player taps on
  constexpr int nod[] = {0, 1, 2, 1};
  Picture picture(70, 14);
  centred(picture, 20, 2, "Continue");
  for (int i = 0; i < 5; i++) fill(picture, 44 + i, 3 + i + nod[frame], 9 - 2 * i, 1, shade(SAND + (i < 2 ? 6 : 4)));
  return picture;
}

// ---- lists and screens

Picture paintKnob(int frame) {  // a light runs over the knob of a scroll bar
  Picture picture(18, 19);
  paintButton(picture, 9, 8, {Shape::square, 7}, VIOLET, up);
  for (int i = 0; i < 3; i++) fill(picture, 6, 5 + i * 3, 7, 1, shade(frame == i ? SAND + 7 : VIOLET + 1));
  return picture;
}

Picture paintLocked(int frame) {
  const Shades steel = shades(STEEL);
  Picture picture = slot(46);
  stamp(picture, 15, 14, "lock", steel[3 + (frame == 3)], steel[0]);
  return picture;
}

Picture paintChest(int frame) {  // the lid goes up and shows its inside, the light comes out
  const Shades wood = shades(EARTH), gold = shades(SAND);
  constexpr int width = 48, height = 44, rim = 22;
  Picture picture(width, height);
  slab(picture, 4, rim, 40, 18, wood, 3.6);
  slab(picture, 4, rim + 4, 40, 3, gold, 4.6);
  if (frame > 0) {
    slab(picture, 4, rim + 2 - 4 * frame, 40, 4 * frame - 2, wood, 1.8);
    fill(picture, 6, rim - 4, 36, 5, wood[0]);
    for (int i = 0; i < frame * 2; i++) ball(picture, 10 + i * 4, rim - 1 - i % 2, 2.4, 2.2, gold, 4, 7);
  }
  paint(picture, 4, rim - 10 - 2 * frame, 40, 12 - 2 * frame, [&](int x, int y) {
    const bool fitting = x % 36 < 4 || std::abs(x - 20) < 3;
    return pick(fitting ? gold : wood, 5 - y * .3 - x * .03, x, y, .3);
  });
  const int lock = rim + (frame > 0 ? 3 : -2);
  slab(picture, 20, lock, 8, 8, gold, 5);
  fill(picture, 23, lock + 3, 2, 3, wood[0]);
  return outlined(picture);
}

Picture paintWeights(int) {
  const Shades iron = shades(INK);
  Picture picture(64, 20);
  slab(picture, 4, 9, 56, 3, shades(STEEL), 5);
  for (const int x : {6, 52}) slab(picture, x, 4, 5, 13, iron, 3.2);
  for (const int x : {12, 46}) slab(picture, x, 1, 5, 18, iron, 3.2);
  return outlined(picture);
}

constexpr int commandMiddle = commandRadius + 3;
constexpr InterfacePicture pictures[] = {
    {"spr_MainHUD", 148, 44, 1, 0, 0, paintRoomHeader},
    {"spr_MainButtons_ENG", 64, 52, 7, 0, 0, [](int frame) { return paintDoor(frame, up); }},
    {"spr_MainButtons_SEL_ENG", 64, 52, 7, 0, 0, [](int frame) { return paintDoor(frame, down); }},
    {"spr_Side_Buttons", 18, 15, 3, 18, 0,
     [](int frame) {
       constexpr std::string_view symbols[] = {"near", "far", "disk"};
       return paintTab(symbols[frame], frame == 2 ? TEAL : VIOLET);
     }},
    {"spr_CloseGame_Button", 18, 15, 2, 18, 0, [](int frame) { return paintTab("no", FIRE, frame == 1); }},
    {"spr_Zuvo_Info", 161, 216, 2, 0, 0, paintPartnerStats},
    {"spr_FoodBar", 353, 74, 2, 0, 0, paintTray},
    {"spr_Food_Slot", 28, 28, 4, 14, 14, paintItemSlot},

    {"spr_Command_Buttons", commandSize, commandSize + 3, 12, commandMiddle, commandMiddle, paintCommand},
    {"spr_Commands_Reload", commandSize, commandSize + 3, 1, commandMiddle, commandMiddle, paintReload},
    {"spr_Gauge_Signs", 7, 8, 2, 0, 0, paintGaugeSign},
    {"spr_Pause_Button", 33, 36, 1, 16, 16, paintPause},
    {"spr_Battle_Countdown", 300, 44, 10, 150, 22, paintCountdown},
    {"spr_Battle_Finish", 300, 44, 7, 150, 22, paintFinish},
    {"spr_Tap_Continue", 70, 14, 4, 35, 7, paintContinue},

    {"spr_Scroll_Button", 18, 19, 4, 9, 8, paintKnob},
    {"spr_bg_LOCKED", 46, 46, 8, 23, 23, paintLocked},
    {"spr_KS_Bought", 14, 14, 1, 7, 7, [](int) { return badge("tick", LEAF); }},
    {"spr_Chest_Reward", 48, 44, 5, 24, 40, paintChest},
    {"spr_Barra_Peso", 64, 20, 1, 32, 10, paintWeights},
};

}  // namespace

std::span<const InterfacePicture> hudPictures() { return pictures; }

}  // namespace art
