#include "art/items/items.h"

#include <cmath>
#include <map>
#include <numbers>
#include <string>

#include "art/font.h"
#include "art/shapes.h"
#include "tables/data.h"
#include "tables/table.h"

namespace art {
namespace {

constexpr int iconSize = 24;

const std::map<int, Script>& scripts() {
  static const auto all = [] {
    std::map<int, Script> made;
    readLines("art/items.txt", dataFile("art/items.txt"), [&made](std::string_view line) {
      if (line[0] == '#') return;
      const std::string_view item = line.substr(0, line.find(' '));
      if (item == line) complain("there is nothing to paint behind ", item);
      if (!made.emplace(numberOf<int>(item), Script(line.substr(item.size()))).second) complain(item, " stands twice");
    });
    return made;
  }();
  return all;
}

// A strip whose frames are items. Some are thrown or swim and are turned.
struct Strip {
  std::string_view name;
  int size, foot;  // how large a thing is, and how far below its middle it is held
  float turn;
  std::vector<int> items;
};

const std::vector<Strip>& strips() {
  static const std::vector<Strip> all = {
      // The hunter's belt: healing and lures, mines, traps, bombs, boosters.
      {"spr_Items_MINI", 18, 0, 0, {26,  27,  28,  29,  57,  58,  59,  60,  61,  62,  63,  64,  65,  66,
                                    67,  68,  69,  70,  71,  72,  73,  82,  86,  87,  168, 169, 170, 171,
                                    172, 173, 174, 175, 200, 201, 202, 256, 257, 258, 259, 280, 281, 282,
                                    283, 284, 285, 286, 333, 334, 335, 336, 337, 343, 344, 345, 442, 444,
                                    452, 453, 454, 455, 456, 457, 458, 459, 460, 461, 462, 463}},
      {"spr_Hunt_Trap", 24, 6, 0, {63, 64, 65, 66, 67, 68, 69, 444}},
      {"spr_Incense", 24, 10, 0, {168, 169, 170, 171}},
      {"spr_ovw_PelloFish", 24, 0, 90, {217, 218, 219, 220, 221}},
      {"spr_ovw_Fish", 24, 0, 90, {14}},
      {"spr_Trout", 26, 9, 0, {16}},
      {"spr_SeaBass", 26, 9, 0, {222}},
      {"spr_BlackTrout", 26, 9, 0, {266}},
      {"spr_Catfish", 26, 9, 0, {18}},
      {"spr_Pelloruk_Atk", 22, 0, 0, {217, 218, 219, 220, 221}},
      {"spr_Trash", 20, 0, 0, {338, 176, 232}},
  };
  return all;
}

// Food for wild monsters: whole, and with one, two and three bites gone.
struct Bait {
  std::string_view name;
  int item;
};
constexpr Bait baits[] = {{"spr_poison_food", 58},     {"spr_para_food", 59},         {"spr_Bomb_Chicken", 60},
                          {"spr_HappyCake", 82},       {"spr_Snack_Meat", 200},       {"spr_Square_Meat", 201},
                          {"spr_Sirloin", 202},        {"spr_Fish_Baits", 285},       {"spr_Liver_Sticks", 286},
                          {"spr_Star_Cookies", 452},   {"spr_Petit_Tartelette", 453}, {"spr_SpecialCake_Dr", 454},
                          {"spr_SpecialCake_Bt", 455}, {"spr_SpecialCake_In", 456},   {"spr_SpecialCake_Hl", 457},
                          {"spr_SpecialCake_Br", 458}, {"spr_SpecialCake_Aq", 459},   {"spr_SpecialCake_Mc", 460},
                          {"spr_SpecialCake_Dk", 461}, {"spr_SpecialCake_Pl", 462},   {"spr_Jumbo_Cake", 463}};
constexpr int baitSize = 28, bites = 4;

Picture paintBait(int item, int eaten) {
  Picture picture = itemScript(item).thing(baitSize);
  if (eaten == 0) return picture;
  const auto [left, top, right, bottom] = picture.visible();
  constexpr double tooth = 4;
  // Eaten from the right; round tooth marks are left in the edge.
  for (int y = 0; y < picture.height; y++) {
    const double mark = std::fabs(std::sin(y * std::numbers::pi / (2 * tooth))) * tooth * .7;
    for (int x = int(right - (right - left) * eaten / bites - mark); x < picture.width; x++) picture.at(x, y) = 0;
  }
  return outlined(picture);
}

// A picture of the given size with another one in its middle.
Picture framed(const Picture& thing, int width, int height) {
  Picture picture(width, height);
  copy(picture, thing, (width - thing.width) / 2, (height - thing.height) / 2);
  return picture;
}

// Dark things lie on dark trays: a second, light rim on the side of the light sets them off.
Picture setOff(Picture icon) {
  double light = 0;
  int seen = 0;
  for (const Colour colour : icon.pixels)
    if (alpha(colour)) light += (colour >> 16 & 255) * .3 + (colour >> 8 & 255) * .6 + (colour & 255) * .1, seen++;
  constexpr double dark = 78;
  if (seen == 0 || light / seen > dark) return icon;
  const Picture thing = icon;
  const auto filled = [&](int x, int y) { return thing.holds(x, y) && alpha(thing.at(x, y)); };
  for (int y = 0; y < icon.height; y++)
    for (int x = 0; x < icon.width; x++)
      if (!filled(x, y) && (filled(x + 1, y) || filled(x, y + 1))) icon.at(x, y) = shade(STEEL + 5);
  return icon;
}

std::map<std::string_view, Sprite> makeSprites() {
  std::map<std::string_view, Sprite> made;
  const auto add = [&](std::string_view name, int size, int frames, int foot, Sprite::Painter paint) {
    made.emplace(name, Sprite(std::string(name), size, size, frames, size / 2, size / 2 + foot, std::move(paint)));
  };
  add("spr_Items", iconSize, scripts().rbegin()->first + 1, 0,
      [](int frame) { return setOff(itemScript(frame).picture(iconSize, iconSize)); });
  for (const Strip& strip : strips()) {
    const int size = strip.size + 2;
    add(strip.name, size, int(strip.items.size()), strip.foot, [&strip, size](int frame) {
      return framed(itemScript(strip.items[frame]).thing(strip.size, strip.turn), size, size);
    });
  }
  for (const Bait& bait : baits) {
    const int size = baitSize + 2;
    add(bait.name, size, bites, 8, [&bait](int frame) { return framed(paintBait(bait.item, frame), size, size); });
  }
  return made;
}

}  // namespace

const Script& itemScript(int item) {
  static const Script nothing("");
  const auto found = scripts().find(item);
  return found == scripts().end() ? nothing : found->second;
}

const Sprite* itemSprite(std::string_view name) {
  static const auto sprites = makeSprites();
  const auto found = sprites.find(name);
  return found == sprites.end() ? nullptr : &found->second;
}

const Sprite& largeItem(int item, int size) {
  static std::map<std::pair<int, int>, Sprite> known;
  const auto [place, fresh] = known.try_emplace({item, size});
  if (fresh) {
    Picture picture = itemScript(item).thing(float(size));
    const int side = picture.width;
    place->second = {"", side, side, 1, side / 2, side / 2, [picture = std::move(picture)](int) { return picture; }};
  }
  return place->second;
}

Picture itemSheet() {
  constexpr int columns = 24, cell = iconSize + 4, label = 10;
  const Sprite& icons = *itemSprite("spr_Items");
  const int rows = (icons.frames + columns - 1) / columns;
  Picture sheet(columns * cell, rows * (cell + label), shade(STEEL + 3));
  for (int item = 0; item < icons.frames; item++) {
    const int x = item % columns * cell + 2, y = item / columns * (cell + label) + 2;
    copy(sheet, icons.frame(item), x, y);
    text().draw(sheet, x, y + iconSize, std::to_string(item), shade(STEEL + 7));
  }
  return sheet;
}

}  // namespace art
