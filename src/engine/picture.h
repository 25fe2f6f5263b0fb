// Pictures: still pixels, and sprites, which are named strips of frames painted when they are first seen.
#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

// A colour is 0xAARRGGBB with straight alpha.
using Colour = std::uint32_t;

struct Box {
  double left = 0, top = 0, right = 0, bottom = 0;  // right and bottom lie just outside
};

struct Picture {
  int width = 0, height = 0;
  std::vector<Colour> pixels;  // row by row

  Picture() = default;
  Picture(int w, int h, Colour fill = 0) : width(w), height(h), pixels(std::size_t(w) * h, fill) {}
  bool holds(int x, int y) const { return x >= 0 && y >= 0 && x < width && y < height; }
  Colour& at(int x, int y) { return pixels[std::size_t(y) * width + x]; }
  Colour at(int x, int y) const { return pixels[std::size_t(y) * width + x]; }
  Box visible() const;  // the smallest box around the pixels that can be seen; empty when there are none
};

// A strip of frames of one size. Its size and number of frames are known before anything is painted.
class Sprite {
 public:
  using Painter = std::function<Picture(int frame)>;
  Sprite() = default;
  Sprite(std::string name, int width, int height, int frames, int originX, int originY, Painter paint)
      : name(std::move(name)),
        width(width),
        height(height),
        frames(frames),
        originX(originX),
        originY(originY),
        paint(std::move(paint)) {}

  std::string name;
  int width = 0, height = 0;
  int frames = 1;
  int originX = 0, originY = 0;  // the point of the picture that stands at an instance's x and y
  Painter paint;

  // The frame at a position of the animation; any number will do, it wraps.
  const Picture& frame(int index) const;
  // The same, or the last one before it that is painted already; nullptr when none is.
  const Picture* atHand(int index) const;
  // The visible pixels of a frame, measured from the origin.
  Box box(int index) const;
  void forget() const;  // gives the memory back; the frames are painted again when needed

 private:
  struct Frame {
    Picture picture;
    Box box;
  };
  int wrapped(int index) const { return (index % frames + frames) % frames; }
  const Frame& made(int index) const;
  mutable std::vector<std::unique_ptr<Frame>> painted;
};
