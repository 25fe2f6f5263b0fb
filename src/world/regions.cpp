#include "world/regions.h"

#include <algorithm>
#include <set>

namespace {

using Left = std::set<std::pair<int, int>>;  // the cells that nobody covers yet

Left cellsOf(const std::vector<std::string_view>& ground, std::string_view kinds) {
  Left cells;
  for (int y = 0; y < int(ground.size()); y++)
    for (int x = 0; x < int(ground[y].size()); x++)
      if (kinds.find(ground[y][x]) != kinds.npos) cells.insert({x, y});
  return cells;
}

template <class F>
void eachCell(const Area& area, F call) {
  for (int y = area.y; y < area.y + area.height; y++)
    for (int x = area.x; x < area.x + area.width; x++) call(std::pair(x, y));
}

// The rectangle within an area that covers most of what is left.
Area largest(const Left& area, const Left& left, int width, int height) {
  Area best{};
  int most = 0;
  std::vector<int> tall(width);  // how many cells of the area stand above one another, up to this row
  for (int y = 0; y < height; y++)
    for (int x = 0; x < width; x++) {
      tall[x] = area.contains({x, y}) ? tall[x] + 1 : 0;
      int low = tall[x];
      for (int from = x; from >= 0 && low > 0; from--) {
        low = std::min(low, tall[from]);
        const Area one{from, y - low + 1, x - from + 1, low};
        if (one.width * one.height <= most) continue;
        int fresh = 0;
        eachCell(one, [&](auto cell) { fresh += left.contains(cell); });
        if (fresh > most) best = one, most = fresh;
      }
    }
  return best;
}

}  // namespace

std::vector<Area> cover(const std::vector<std::string_view>& ground, std::string_view kinds) {
  const Left area = cellsOf(ground, kinds);
  std::vector<Area> all;
  for (Left left = area; !left.empty();) {
    all.push_back(largest(area, left, int(ground[0].size()), int(ground.size())));
    eachCell(all.back(), [&](auto cell) { left.erase(cell); });
  }
  return all;
}

std::vector<Area> blocks(const std::vector<std::string_view>& ground, std::string_view kinds, int most) {
  Left left = cellsOf(ground, kinds);
  std::vector<Area> all;
  for (int y = 0; y < int(ground.size()); y++)
    for (int x = 0; x < int(ground[0].size()); x++) {
      const auto whole = [&](const Area& area) {
        bool all = true;
        eachCell(area, [&](auto cell) { all &= left.contains(cell); });
        return all;
      };
      Area block{x, y, 1, 1};
      if (!whole(block)) continue;
      while (block.width < most && whole({x, y, block.width + 1, 1})) block.width++;
      while (block.height < most && whole({x, y, block.width, block.height + 1})) block.height++;
      all.push_back(block);
      eachCell(block, [&](auto cell) { left.erase(cell); });
    }
  return all;
}
