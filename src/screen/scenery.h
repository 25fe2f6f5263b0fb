// What a room stands on: its backdrop, and the solid floor and walls.
#pragma once
#include "engine/world.h"

// A painted place behind everything. It may drift sideways for ever.
class Backdrop : public Instance {
 public:
  explicit Backdrop(const Sprite& picture) { sprite = &picture; }
  void create() override;
  void draw(Canvas& canvas) override;
};

class Block : public Instance {
 public:
  Block(double width, double height) : size{0, 0, width, height} {}
  void create() override;

 private:
  Box size;
};
class obj_Floor : public Block {
 public:
  using Block::Block;
};
class obj_Wall : public Block {
 public:
  using Block::Block;
};

// Does it stand on the floor, or on anything else that carries?
bool grounded(const Instance& one);

constexpr double floorTop = 224;  // where everybody stands, in the main room and in battle

void drawShadow(Canvas& canvas, Box body);  // on the floor, smaller the higher the body is above it

// The floor and the walls just outside the room.
void placeFloorAndWalls();
