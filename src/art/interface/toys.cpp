// Small things that lie about: the ball, what must be swept away and the broom for it, the orbs of a fight.
#include <array>
#include <utility>

#include "art/interface/buttons.h"
#include "art/interface/pictures.h"

namespace art {
namespace {

Picture paintBall(int) {
  constexpr int size = 20;
  Picture picture(size, size);
  ball(picture, 9.5, 9.5, 8, 8, shades(SAND), 3, 7);
  ball(picture, 9.5, 9.5, 6.6, 6.6, shades(FIRE), 1.5, 4.6);
  const Shades band = shades(STEEL);
  for (int y = 8; y < 12; y++)
    for (int x = 3; x < 17; x++) picture.at(x, y) = pick(band, 8 - (x + y - 11) * .2, x, y);
  return outlined(picture);
}

Picture paintDropping(int frame) {  // three coils and a fly that will not leave
  Picture picture(24, 24);
  const Shades brown = shades(EARTH);
  for (const auto& [y, r] : {std::pair{19., 8.}, {14., 6.}, {9.5, 3.6}})
    ball(picture, 11, y, r, r * .5 + .4, brown, 1.6, 5.2);
  limb(picture, 12, 7, 1.6, 14, 4, .8, brown, 3, 5);
  picture = outlined(picture);
  constexpr std::array<std::pair<int, int>, 5> flight = {{{3, 6}, {5, 3}, {18, 4}, {20, 8}, {17, 11}}};
  const auto [x, y] = flight[frame];
  fill(picture, x, y, 2, 1, shade(INK));
  put(picture, x + frame % 2, y - 1, shade(STEEL + 6));
  return picture;
}

Picture paintBroom(int frame) {  // sweeps to and fro
  constexpr int lean[] = {-5, -1, 4, 7}, width = 44, height = 46;
  Picture picture(width, height);
  const int x = width / 2, slant = lean[frame], foot = height - 3;
  limb(picture, x - slant, 4, 1.4, x + slant * .4, foot - 13, 1.4, shades(EARTH), 3, 6);
  for (int i = -3; i <= 3; i++)
    limb(picture, x + slant * .4 + i, foot - 12, 1.4, x + slant + i * 2.4, foot - 1, 1.3, shades(SAND), 2.6 + (i & 1),
         6);
  limb(picture, x + slant * .4 - 4, foot - 11, 1.5, x + slant * .4 + 4, foot - 11, 1.5, shades(FIRE), 3, 5.4);
  if (frame > 1)
    for (int i = 0; i < 4; i++)
      ball(picture, x + slant + 9 + i * 3, foot - 2 - i % 2 * 3, 2, 1.6, shades(STONE), 4, 6.4);
  return outlined(picture);
}

// Small, medium and large, each for either side.
Picture paintSpecialOrb(int frame) {
  constexpr int size = 20;
  const double r = 3.6 + frame / 2 * 2;
  const Shades tone = shades(frame % 2 ? ROSE : TEAL);
  Picture picture(size, size);
  ball(picture, 10, 10, r, r, tone, 3, 7.4);
  put(picture, int(10 - r * .4), int(10 - r * .4), shade(INK + 7));
  return outlined(picture, .6);
}

Picture paintHealOrb(int frame) {
  constexpr int size = 20, breath[] = {0, 1, 2, 1};
  Picture picture(size, size);
  ball(picture, 10, 10, 6.6 + .5 * breath[frame], 6.6 + .5 * breath[frame], shades(LEAF), 3, 7);
  fill(picture, 9, 6, 2, 8, shade(INK + 7));
  fill(picture, 6, 9, 8, 2, shade(INK + 7));
  return outlined(picture, .6);
}

// What a stat marker tells: up or down, then which stats, by the first letters of their signs. Frames that no fight
// shows are an arrow alone.
constexpr std::string_view changes[] = {"+s",   "-s", "+o", "-o", "+g",  "-g",  "+w", "-w", "+so", "-so", "+gw", "-gw",
                                        "+s-g", "-",  "+",  "-",  "+sg", "-sg", "+m", "-m", "+sm", "+om", "-om", "+og"};

Picture paintArrow(bool up) {
  Picture picture(13, 16);
  const Shades tone = shades(up ? LEAF : FIRE);
  for (int row = 0; row < 11; row++) {
    const int half = row < 6 ? row : 2, y = up ? 2 + row : 12 - row;
    for (int i = -half; i <= half; i++) put(picture, 6 + i, y, tone[i < 0 ? 6 : 5]);
  }
  return outlined(picture);
}

Picture paintChange(int frame) {
  constexpr int width = 56, height = 16, pitch = 14;
  constexpr std::pair<std::string_view, Ramp> signs[] = {
      {"sword", FIRE}, {"orb", VIOLET}, {"guard", BLUE}, {"ward", TEAL}, {"mark", SAND}};
  Picture picture(width, height);
  int x = (width - pitch * int(changes[frame].size())) / 2;
  for (const char shown : changes[frame]) {
    if (shown == '+' || shown == '-') copy(picture, paintArrow(shown == '+'), x, 0);
    for (const auto& [sign, ramp] : signs)
      if (sign[0] == shown) copy(picture, badge(sign, ramp), x, 1);
    x += pitch;
  }
  return picture;
}

Picture paintTick(int frame, std::string_view symbol, Ramp ramp) {  // flickers
  Picture picture(12, 13);
  stamp(picture, 2, 2 + frame % 2, symbol, shade(ramp + 5 + frame % 2), shade(ramp + 3));
  return outlined(picture);
}

constexpr InterfacePicture pictures[] = {
    {"spr_Ball", 20, 20, 1, 10, 10, paintBall},
    {"spr_Coco", 24, 24, 5, 12, 23, paintDropping},
    {"spr_vassoura", 44, 46, 4, 22, 45, paintBroom},
    {"spr_SpecialBall", 20, 20, 6, 10, 10, paintSpecialOrb},
    {"spr_HealBall", 20, 20, 4, 10, 10, paintHealOrb},
    {"spr_StatIcons", 56, 16, 24, 28, 10, paintChange},
    {"spr_BurnIcon", 12, 13, 4, 6, 6, [](int frame) { return paintTick(frame, "burn", FIRE); }},
    {"spr_PoisonIcon", 12, 13, 4, 6, 6, [](int frame) { return paintTick(frame, "poison", VIOLET); }},
    {"spr_HACK", 14, 14, 1, 7, 13, [](int) { return badge("memory", TEAL); }},
};

}  // namespace

std::span<const InterfacePicture> toyPictures() { return pictures; }

}  // namespace art
