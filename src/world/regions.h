// Which areas of a drawn ground the game knows as regions.
#pragma once
#include <string_view>
#include <vector>

struct Area {
  int x, y, width, height;
};

// The fewest large rectangles over all cells of these characters. They may overlap.
std::vector<Area> cover(const std::vector<std::string_view>& ground, std::string_view kinds);
// The same cells cut into blocks of at most so many cells to a side, so that the nearest block is really near.
std::vector<Area> blocks(const std::vector<std::string_view>& ground, std::string_view kinds, int most);
