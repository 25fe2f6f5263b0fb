// A map is first made of materials and light, a byte of each for every pixel; its colours come last. So a shadow or a
// tuft keeps the colours of the ground it lies on.
#pragma once
#include <array>

#include "art/ground/field.h"
#include "art/ground/ground.h"
#include "art/ground/theme.h"

namespace art::ground {

using Byte = std::uint8_t;
constexpr int shadeStep = 32;  // light of one shade; colours change every half shade
constexpr int brightest = 8 * shadeStep - 1;

enum Kind : Byte { mainKind, secondKind, thirdKind, waterKind, lavaKind, covered, faceKind, highKind, peakKind };
constexpr bool isWet(Byte kind) { return kind == waterKind || kind == lavaKind; }
constexpr bool isHigh(Byte kind) { return kind >= faceKind; }

// The twelve ramps come first, so that small things can use their own colours.
enum Material : Byte {
  ramps = 12,
  mainCover = ramps,
  secondCover,
  thirdCover,
  topCover,
  rock,
  bank,
  wet,
  hot,
  warm,
  wood,
  all
};
using Table = std::array<Colour, 16>;

constexpr auto cuts = [] {  // the dithered border between two tones
  std::array<std::array<Byte, 4>, 4> made{};
  constexpr int order[16] = {0, 8, 2, 10, 12, 4, 14, 6, 3, 11, 1, 9, 15, 7, 13, 5};
  for (int i = 0; i < 16; i++) made[i / 4][i % 4] = Byte(8 - (order[i] - 7) / 4);
  return made;
}();

struct Stamp {
  Picture picture;
  int shadow;
};

class Painter {
 public:
  Painter(Ground& ground, const Theme& theme, const Rows& rows, int seed);

  bool goOn();  // with the next portion of the work; false when that was the last

 private:
  struct Plant {
    int x, y;
    const Stamp* stamp;
    int hides = 0;  // so many of its rows can hide somebody
    int left() const { return x - stamp->picture.width / 2; }
    int top() const { return y - stamp->picture.height + 1; }
  };

  // How far up from its foot a column of high ground is painted. Whatever is high at the map's lower border goes on
  // below it.
  struct Column {
    int high = 99, peak = 99;
    int rise = 0;  // the height of its front: thin ground is lower
  };

  std::size_t index(int x, int y) const { return (std::size_t(y) * width + x) * sizeof(Colour); }
  bool holds(int x, int y) const { return x >= 0 && y >= 0 && x < width && y < height; }
  Byte kindAt(int x, int y) const { return kind[index(std::clamp(x, 0, width - 1), std::clamp(y, 0, height - 1))]; }
  char cell(int i, int j) const {
    return rows[std::clamp(j, 0, int(rows.size()) - 1)][std::clamp(i, 0, int(rows[0].size()) - 1)];
  }
  void lighten(int x, int y, int by) {
    if (!holds(x, y)) return;
    Byte& value = light[index(x, y)];
    value = Byte(std::clamp(value + by, 0, brightest));
  }
  void lay(std::size_t i, int itsMaterial, int itsLight) {
    material[i] = Byte(itsMaterial), light[i] = Byte(std::clamp(itsLight, 0, brightest));
  }
  void dot(int x, int y, int itsMaterial, int itsLight) {
    if (!holds(x, y)) return;
    const std::size_t i = index(x, y);
    if (isWet(kind[i])) kind[i] = covered;
    material[i] = Byte(itsMaterial), light[i] = Byte(itsLight);
  }

  void takeMemory();
  using Sweep = std::function<void(int line)>;  // what is done line by line, and may pause between two of them
  Sweep findKinds(), shadeRows(), colour();
  void shadeBank(int x, int y);
  void shadeHigh(int x, int y, float patch, Column& column);
  void shadeFront(int x, int y, int up, int down, bool overhung);
  void shadeTop(int x, int y, float patch, int behind);
  void shadeGround(int x, int y, float patch, int dusk, float heat, bool calm);
  int borderLight(int x, int y, Byte is) const;
  void mixColours();
  bool isCalm(int i, int j) const;
  bool isSeam(int x, int y) const;
  Colour water(int x, int y, std::size_t i, int frame) const;

  // in surfaces.cpp
  int surface(const Cover& cover, int x, int y, float patch) const;
  int face(int x, int y, int down, int tall) const;

  // in figure.cpp
  void findFigure();
  Kind figureAt(float x, float y, Kind otherwise) const;
  int figureLight(int x, int y, Byte is, int t) const;
  int whirl(float x, float y) const;
  int belt(float x, float y) const;

  // in bridges.cpp and growth.cpp
  void bridges();
  void sprinkle();
  void plant();
  void findTips();
  void drawPlants();

  Ground& ground;
  const Theme& theme;
  const Rows& rows;
  const int seed, width, height;
  Sweep sweep;
  int line = height, next = 0;  // of the sweep; the step that follows it
  // Open water has neither light nor material: until its colours are made, these are its depth and the way to the
  // northern bank.
  Byte *kind, *material, *light;
  Byte*& away = material;
  struct {
    float x = 0, y = 0, radius = 0;
  } figure;
  const Tile &grain = ground::grain(), &rough = ground::rough(), &plates = ground::plates();
  std::vector<Plant> plants;
  std::vector<Stamp> high, low;
  static constexpr int blockSize = 8;
  std::vector<Byte> blocks;    // the kind of so many pixels to each side; 255 where there are several
  std::vector<Byte> glitters;  // whether a cell does
  std::vector<int> pieceOf;    // the piece of ground.glitter for each cell, or -1
  std::array<Table, all> tables;
};

}  // namespace art::ground
