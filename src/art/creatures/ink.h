// How a creature's body is put on the canvas: rounded volumes that are lit from the top left, set into the five tones
// of their material, and parted by tinted lines and small shadows. Lengths are hundredths of the creature's height, y
// goes up and the feet stand at 0.
#pragma once
#include <array>
#include <cmath>
#include <string>
#include <string_view>
#include <vector>

#include "art/palette.h"
#include "engine/picture.h"

namespace art::creatures {

constexpr float PI = 3.14159265f;

struct V {
  float x = 0, y = 0;
};
inline V operator+(V a, V b) { return {a.x + b.x, a.y + b.y}; }
inline V operator-(V a, V b) { return {a.x - b.x, a.y - b.y}; }
inline V operator*(V a, float k) { return {a.x * k, a.y * k}; }
inline float dot(V a, V b) { return a.x * b.x + a.y * b.y; }
inline float length(V a) { return std::sqrt(dot(a, a)); }
inline V turned(V a, float angle) {
  const float c = std::cos(angle), s = std::sin(angle);
  return {a.x * c - a.y * s, a.x * s + a.y * c};
}
inline V polar(float angle, float l) { return {std::cos(angle) * l, std::sin(angle) * l}; }
inline float between(float a, float b, float t) { return a + (b - a) * t; }
inline V between(V a, V b, float t) { return a + (b - a) * t; }

enum Material { BODY, BELLY, ACCENT, HORN, METAL, CLOTH, GLOW, DARK, EYE, TRIM, SKIN, MOUTH, WHITE, MATERIALS };
using Palette = std::array<Tones, MATERIALS>;

// A small picture drawn by hand, in letters: each is a material and a tone. Digits mark its joints.
struct Drawing {
  int width = 0, height = 0;
  float fineness = 1;  // pixels drawn for one pixel of a Champion
  std::vector<std::string> rows;
  std::array<V, 10> joint{};
  std::array<bool, 10> has{};
};
const Drawing* drawing(std::string_view name);  // none: nullptr

// The tone of a surface that looks that way (y down, towards the viewer by the rest of a length of 1).
int litTone(V normal);

class Canvas {
 public:
  // A measuring canvas has no pixels: it only learns how much room the drawing takes, which is very quick.
  Canvas(const Palette& palette, float pixelsPerUnit) : palette(palette), scale(pixelsPerUnit), measuring(true) {}
  Canvas(const Palette& palette, float pixelsPerUnit, int width, int height, V feet);

  const Palette& palette;
  const float scale;
  V feet;              // the feet point in pixels
  Box extent;          // what has been touched, in pixels from the feet point, y down
  int lastVolume = 0;  // the number of the volume drawn last, to paint upon it

  float unit() const { return 1 / scale; }  // one pixel, in lengths of the creature
  V pixel(V p) const { return {feet.x + p.x * scale, feet.y - p.y * scale}; }
  void speck(V at, Material material, int tone);
  // A drawing as it is, pixel for pixel, its joint 1 at a place: eyes and mouths stay crisp at any size.
  void stamp(std::string_view name, V at);
  // A drawing as a body part: its joint 1 at a place, turned about it, enlarged, and lit as a relief.
  void carve(const Drawing& part, V at, float angle, float size, int shift = 0);
  // Where its joints then lie. Joint 0 is the tip of the nose.
  std::array<V, 10> places(const Drawing& part, V at, float angle, float size) const;
  Picture finish() const;

 private:
  friend class Volume;
  struct Pixel {
    bool filled = false, line = false, flat = false;  // flat: a fixed tone that no shadow changes
    std::uint8_t material = 0, tone = 0;
    std::int16_t volume = 0;
  };
  Pixel* at(int x, int y) { return x < 0 || y < 0 || x >= width || y >= height ? nullptr : &pixels[y * width + x]; }
  bool filled(int x, int y) const {
    return x >= 0 && y >= 0 && x < width && y < height && pixels[y * width + x].filled;
  }
  V root(V at, float& angle) const;
  void touch(V pixel, float radius);
  void dropShadow(Pixel& behind);

  const bool measuring = false;
  int width = 0, height = 0;
  std::vector<Pixel> pixels;
};

// One volume made of pieces that flow into each other. It is drawn when the statement ends.
class Volume {
 public:
  Volume(Canvas& canvas, Material material, int shift = 0) : canvas(canvas), material(material), shift(shift) {}
  Volume(const Volume&) = delete;
  ~Volume();
  Volume& limb(V from, V to, float startRadius, float endRadius);
  Volume& ball(V middle, float radiusX, float radiusY, float angle = 0);
  Volume& plate(std::vector<V> corners, float bevel = 3);
  Volume& bend(V from, V through, V to, float startRadius, float endRadius, int steps = 6);
  Volume& joint(V at, float radius);  // no line and no shadow here: the part grows out of what lies behind
  Volume& soft(float pixels) { return blend = pixels, *this; }  // how far the pieces flow into each other
  Volume& on(int volume) { return target = volume, *this; }     // only recolours that volume and keeps its light
  Volume& unlined() { return lined = false, *this; }

 private:
  struct Piece {
    enum Shape { LIMB, BALL, PLATE } shape;
    V a, b;
    float ra, rb;
    std::vector<V> corners;
    V least{}, most{};  // the box around it
    void measure();
  };
  struct Surface {
    float distance;
    V normal;
  };
  static Surface surface(const Piece& piece, V p);
  int toneAt(V p, const std::vector<const Piece*>& near) const;  // -1 outside
  float reach() const { return 4 * blend + 2; }                  // how far a piece is felt
  bool atJoint(int x, int y) const;

  Canvas& canvas;
  Material material;
  int shift;  // tones darker or lighter
  float blend = 1.2f;
  int target = 0;
  bool lined = true;
  std::vector<Piece> pieces, joints;
};

}  // namespace art::creatures
