// The instruments of the main room and of the battle, and what lists and screens have in common.
#include "art/font.h"
#include "art/interface/buttons.h"
#include "art/interface/layout.h"
#include "art/interface/panels.h"
#include "art/interface/pictures.h"

namespace art {
namespace {

void shadowed(Picture& picture, int x, int y, std::string_view words, Colour colour = white) {
  text().draw(picture, x + 1, y + 1, words, shade(INK));
  text().draw(picture, x, y, words, colour);
}
void centred(Picture& picture, int x, int y, std::string_view words, Colour colour = white) {
  shadowed(picture, x - text().width(words) / 2, y, words, colour);
}

// A bar of colour that is stretched to its share by whoever draws it.
Picture paintFill(int width, int height, Ramp ramp) {
  Picture picture(width, height);
  for (int y = 0; y < height; y++)
    fill(picture, 0, y, width, 1, shade(ramp + (y == 0 ? 6 : y == height - 1 ? 3 : y * 2 > height ? 4 : 5)));
  return picture;
}
void groove(Picture& picture, int x, int y, int width, int height) {
  fill(picture, x, y, width, height, shade(INK));
  fill(picture, x + 1, y + 1, width - 2, height - 2, shade(INK + 2));
  fill(picture, x + 1, y + 1, width - 2, 1, shade(INK + 1));
}

// ---- the main room

Picture paintRoomHeader(int) {
  Picture picture(180, 44);
  copy(picture, panel(180, 44), 0, 0);
  copy(picture, slot(38), 4, 3);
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
  Picture picture(64, 52);
  constexpr int middle = 32, radius = 18;
  paintButton(picture, middle, radius + 1, {Shape::round, radius}, door.ramp, state);
  const int sink = state == down ? 2 : 0;
  stamp(picture, middle - 8, radius - 7 + sink, door.symbol, state == down ? shade(door.ramp + 6) : white,
        shade(door.ramp + 1));
  centred(picture, middle, 41, door.name, state == down ? shade(SAND + 6) : white);
  return picture;
}

Picture paintSideButton(int frame) {  // closer, wider, save
  constexpr std::string_view symbols[] = {"closer", "wider", "save"};
  Picture picture(24, 26);
  paintButton(picture, 12, 11, {Shape::square, 11}, frame == 2 ? TEAL : VIOLET, up);
  stamp(picture, 4, 3, symbols[frame], white, shade(frame == 2 ? TEAL + 1 : VIOLET + 1));
  return picture;
}

void handle(Picture& picture, int x, int y, bool open, bool upwards) {  // three arrows that tell where it slides
  for (int k = -1; k <= 1; k++)
    for (int i = 0; i < 3; i++) {
      const int along = upwards ? (open ? i : 2 - i) : (open ? i : 2 - i);
      if (upwards)
        fill(picture, x + k * 9 - along, y + i, 2 * along + 1, 1, shade(SAND + 6));
      else
        fill(picture, x + i, y + k * 9 - along, 1, 2 * along + 1, shade(SAND + 6));
    }
}

Picture paintPartnerStats(int frame) {
  using namespace layout::partnerStats;
  constexpr int width = 160, height = 222;
  Picture picture = panel(width, height);
  const auto label = [&](int y, std::string_view words) { shadowed(picture, 11, y, words, shade(INK + 6)); };
  label(health.y, "HP");
  groove(picture, health.x - 1, health.y - 1, barWidth + 2, 11);
  label(experience.y, "XP");
  groove(picture, experience.x - 1, experience.y - 1, barWidth + 2, 11);
  int y = firstStat;
  for (const std::string_view name : {"Atk", "Def", "SpAtk", "SpDef", "Spirit"}) {
    fill(picture, 9, y - 1, width - 18, 11, withAlpha(shade(INK), 110));
    label(y, name);
    y += pitch;
  }
  label(hearts.y + 3, "Friendship");
  label(age, "Age");
  label(hunger, "Hunger");
  label(healthWord, "Health");
  label(energy, "Energy");
  fill(picture, 9, 188, width - 18, 1, shade(VIOLET + 3));
  centred(picture, width / 2, 204, "Partner Stats", shade(SAND + 6));
  handle(picture, 24, 208, frame == 1, true);
  handle(picture, width - 24, 208, frame == 1, true);
  return picture;
}

Picture paintTray(int frame) {
  Picture picture(353, 74);
  copy(picture, panel(353, 74, Frame::plain), 0, 0);
  for (int x = 4; x < 336; x++) put(picture, x, 37, withAlpha(shade(INK), 120));
  handle(picture, 341, 37, frame == 1, false);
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
  Picture picture = slot(size);
  constexpr Ramp tints[] = {ROSE, SAND, LEAF, BLUE};
  paint(picture, 2, 2, size - 4, size - 4,
        [&](int x, int y) { return withAlpha(shade(tints[frame] + 3), 20 + 8 * dither(y / 6., x, y, 1)); });
  return picture;
}

// ---- the battle

Picture paintBattleBar(int frame) {
  using namespace layout::battleBar;
  constexpr int width = 538, height = 76, box = 242;
  Picture picture(width, height);
  for (const bool foe : {false, true}) {
    Picture half = panel(box, 48, foe ? Frame::foe : Frame::own);
    copy(half, slot(28), 6, 6);
    groove(half, health.x - 3, health.y - 1, 202, 11);
    copy(picture, half, foe ? width - box - 1 : 1, 1, foe);
  }
  if (frame == 1) copy(picture, panel(96, 30, Frame::speech), 221, 46);
  ball(picture, 269, 25, 21, 21, shades(INK), 0, 0);
  ball(picture, 269, 25, 19.6, 19.6, shades(SAND), 2.5, 6.4);
  ball(picture, 269, 25, 16.6, 16.6, shades(INK), 1, 2.6);
  stamp(picture, 261, 17, "swords", shade(SAND + 6), shade(EARTH + 1));
  return picture;
}

Picture paintGauges(int frame) {
  using namespace layout::gauges;
  constexpr int width = 126, height = 15;
  Picture picture(width, height);
  const bool own = frame == 0;
  // Dark ground, gold rim, and two windows through which the bars are seen.
  paint(picture, 0, 0, width, height, [&](int x, int y) -> Colour {
    const int fromCorner = std::min(x, width - 1 - x) + std::min(y, height - 1 - y);
    if (fromCorner < 3) return 0;
    const bool window = y >= left.y && y < left.y + 7 &&
                        ((x >= left.x - length && x < left.x) || (x >= right.x && x < right.x + length));
    if (window) return 0;
    const int edge = std::min({x, y, width - 1 - x, height - 1 - y, fromCorner - 3});
    return edge == 0 ? shade(INK) : edge == 1 ? shade((own ? TEAL : FIRE) + (y < 7 ? 5 : 3)) : shade(INK + 1);
  });
  const int middle = (left.x + right.x) / 2;
  stamp(picture, middle - 4, 3, own ? "bolt" : "guard", shade((own ? SAND : BLUE) + 6), shade(INK));
  return picture;
}

// Jump, melee and ranged attack: each a face that refills from the top, and the label that lies over it.
struct Command {
  std::string_view symbol, name;
  Ramp ramp;
};
constexpr int commandWidth = 50, commandHeight = 54, commandMiddle = 25, commandRadius = 18;
Picture paintCommandFace(int ramp, ButtonFrame state = up) {
  Picture picture(commandWidth, commandHeight);
  paintButton(picture, commandMiddle, commandRadius + 1, {Shape::round, commandRadius}, ramp, state);
  return picture;
}
Picture paintCommandLabel(const Command& command) {
  Picture picture(commandWidth, commandHeight);
  stamp(picture, commandMiddle - 8, commandRadius - 7, command.symbol, white, shade(command.ramp + 1));
  centred(picture, commandMiddle, 42, command.name);
  return picture;
}
Picture paintCommand(int frame) {
  constexpr Command jump{"jump", "Jump", LEAF}, melee{"claws", "Attack", FIRE}, ranged{"star", "Shoot", BLUE};
  const Command& command = frame < 2 ? jump : frame < 6 ? melee : ranged;
  const bool label = frame == 1 || frame == 5 || frame == 9;
  return label ? paintCommandLabel(command) : paintCommandFace(command.ramp);
}
Picture paintBlock(int frame) {
  return frame == 0 ? paintCommandFace(TEAL) : paintCommandLabel({"shield", "Block", TEAL});
}
Picture paintSpecial(int frame) {
  const bool ready = frame == 1;
  Picture picture(60, 62);
  if (ready) {  // rays of light around it
    paint(picture, 0, 0, 60, 62, [](int x, int y) -> Colour {
      const double far = std::hypot(x - 30, y - 26), ray = std::sin(std::atan2(y - 26, x - 30) * 12);
      return far < 29 && far + 5 * (1 - ray) < 32 ? withAlpha(shade(SAND + 5), far < 26 ? 230 : 150) : 0;
    });
  }
  paintButton(picture, 30, 25, {Shape::round, 22}, ready ? SAND : STEEL, ready ? up : disabled);
  stamp(picture, 22, 17, "crown", ready ? white : shade(STEEL + 4), shade(ready ? SAND + 1 : INK + 1));
  centred(picture, 30, 51, "Special", ready ? shade(SAND + 6) : shade(STEEL + 5));
  return picture;
}

// The count before a fight: nothing, then 3, 2, 1 and go.
Picture paintCountdown(int frame) {
  Picture picture(96, 60);
  if (frame < 1) return picture;
  constexpr int first = 6;
  const double grown = std::min(1., frame / double(first));
  const int half = int(44 * grown);
  paint(picture, 48 - half, 14, 2 * half, 32, [&](int x, int y) {
    return y < 2 || y > 29 ? shade(SAND + (y < 2 ? 6 : 3))
                           : withAlpha(pick(shades(VIOLET), 2.4 - y * .04, x, y, .6), 230);
  });
  if (frame < first) return picture;
  constexpr std::string_view words[] = {"3", "2", "1", "GO!"};
  const std::string_view word = words[std::min(3, frame - first)];
  Picture small(display().width(word) + 4, 18), large(small.width * 2, small.height * 2);
  display().draw(small, 2, 0, word, frame == 9 ? shade(FIRE + 4) : white);
  paint(large, 0, 0, large.width, large.height, [&](int x, int y) { return small.at(x / 2, y / 2); });
  copy(picture, large, 48 - large.width / 2, 15);
  return picture;
}

Picture paintContinue(int frame) {  // an arrow that nods until the player taps on
  Picture picture(70, 14);
  shadowed(picture, 0, 2, "Continue", shade(SAND + 6));
  constexpr int nod[] = {0, 1, 2, 1};
  for (int i = 0; i < 5; i++) fill(picture, 42 + i, 3 + i + nod[frame], 9 - 2 * i, 1, shade(SAND + (i < 2 ? 6 : 4)));
  return picture;
}

// ---- lists and screens

Picture paintKnob(int frame) {  // a light runs over the knob of a scroll bar
  Picture picture(16, 18);
  paintButton(picture, 8, 7, {Shape::square, 7}, VIOLET, up);
  for (int i = 0; i < 3; i++) fill(picture, 5, 4 + i * 3, 7, 1, shade(frame == i ? SAND + 7 : VIOLET + 1));
  return picture;
}

Picture paintLocked(int frame) {
  Picture picture = slot(44);
  const Shades steel = shades(STEEL);
  stamp(picture, 14, 13, "lock", steel[3 + (frame % 4 == 3)], steel[0]);
  return picture;
}

Picture paintSkillLight(int) {
  Picture picture(60, 60);
  paint(picture, 0, 0, 60, 60, [](int x, int y) -> Colour {
    const int edge = std::min({x, y, 59 - x, 59 - y}), fromCorner = std::min(x, 59 - x) + std::min(y, 59 - y);
    return fromCorner < 5 || edge > 4 ? 0 : withAlpha(shade(SAND + (edge < 2 ? 4 : 6)), edge == 0 ? 120 : 255);
  });
  return picture;
}

// A chest of three woods opens: lid up, light out.
Picture paintChest(int frame) {
  Picture picture(48, 44);
  const Shades wood = shades(EARTH), gold = shades(SAND);
  const int lid = 10 + 2 * frame;
  if (frame > 1) glow(picture, 24, 20, 10, 10, gold[6], 1);
  slab(picture, 4, 22, 40, 18, wood, 3.6);
  slab(picture, 4, 26, 40, 3, gold, 4.6);
  if (frame > 0) {
    fill(picture, 6, 18, 36, 5, shade(EARTH));
    for (int i = 0; i < frame * 2; i++) ball(picture, 10 + i * 4, 21 - i % 2, 2.4, 2.2, gold, 4, 7);
  }
  paint(picture, 4, 22 - lid, 40, std::max(4, 12 - 2 * frame), [&](int x, int y) {
    const bool band = x % 36 < 4 || std::abs(x - 20) < 3;
    return pick(band ? gold : wood, 5 - y * .3 - x * .03, x, y, .3);
  });
  slab(picture, 20, frame > 0 ? 25 : 20, 8, 8, gold, 5);
  fill(picture, 23, frame > 0 ? 28 : 23, 2, 3, shade(EARTH));
  return outlined(picture);
}

Picture paintWeights(int) {
  Picture picture(64, 20);
  const Shades steel = shades(STEEL), iron = shades(INK);
  slab(picture, 4, 9, 56, 3, steel, 5);
  for (const int x : {6, 12, 46, 52})
    slab(picture, x, x == 6 || x == 52 ? 4 : 1, 5, x == 6 || x == 52 ? 13 : 18, iron, 3.2);
  return outlined(picture);
}

Picture paintBarFill(int) { return paintFill(100, 7, SAND); }

constexpr InterfacePicture pictures[] = {
    {"spr_MainHUD", 180, 44, 1, 0, 0, paintRoomHeader},
    {"spr_MainButtons_ENG", 64, 52, 7, 0, 0, [](int frame) { return paintDoor(frame, up); }},
    {"spr_MainButtons_SEL_ENG", 64, 52, 7, 0, 0, [](int frame) { return paintDoor(frame, down); }},
    {"spr_Side_Buttons", 24, 26, 3, 0, 0, paintSideButton},
    {"spr_Zuvo_Info", 160, 222, 2, 0, 0, paintPartnerStats},
    {"spr_FoodBar", 353, 74, 2, 0, 0, paintTray},
    {"spr_Food_Slot", 28, 28, 4, 14, 14, paintItemSlot},

    {"spr_Btl_HealthBars", 538, 76, 2, 0, 0, paintBattleBar},
    {"spr_Btl_HealthBar", 198, 9, 1, 0, 0, [](int) { return paintFill(198, 9, LEAF); }},
    {"spr_SpecialHUD", 126, 15, 2, 0, 0, paintGauges},
    {"spr_SpecialBar", 48, 7, 1, 0, 0, [](int) { return paintFill(48, 7, SAND); }},
    {"spr_ShieldBar", 48, 7, 1, 0, 0, [](int) { return paintFill(48, 7, BLUE); }},
    {"spr_Commands", commandWidth, commandHeight, 10, commandMiddle, 19, paintCommand},
    {"spr_Commands_Reload", commandWidth, commandHeight, 1, commandMiddle, 19,
     [](int) { return paintCommandFace(STEEL, disabled); }},
    {"spr_Block_Button", commandWidth, commandHeight, 2, commandMiddle, 19, paintBlock},
    {"spr_Special_Button", 60, 62, 2, 30, 25, paintSpecial},
    {"spr_Countdown", 96, 60, 10, 48, 30, paintCountdown},
    {"spr_Tap_Continue", 70, 14, 4, 35, 7, paintContinue},

    {"spr_KelvarXp_Bar", 100, 7, 1, 0, 0, paintBarFill},
    {"spr_Win_Xp_Bar", 100, 7, 1, 0, 0, paintBarFill},
    {"spr_Scroll_Button", 16, 18, 4, 8, 7, paintKnob},
    {"spr_bg_LOCKED", 44, 44, 8, 22, 22, paintLocked},
    {"spr_KS_Icon_Selected", 60, 60, 1, 4, 4, paintSkillLight},
    {"spr_KS_Bought", 14, 14, 1, 7, 7, [](int) { return badge("tick", LEAF); }},
    {"spr_Chest_Reward", 48, 44, 5, 24, 40, paintChest},
    {"spr_Barra_Peso", 64, 20, 1, 32, 10, paintWeights},
};

}  // namespace

std::span<const InterfacePicture> hudPictures() { return pictures; }

}  // namespace art
